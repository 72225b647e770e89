/*
 * Checks that a teacher is only assigned while `checkTutor` and the pupil's age allow it, and that
 * the cost is worked out afresh from whoever lives here now.
 */
import { expect, it } from 'vitest';
import { sampleNpc, samplePerson, sampleState } from './sample-house';
import { assignedMethodId, effectiveTrainingMethod, setAssignedMethod, tutorCostPerSeason } from './schooling';

it('teachers are chosen, and paid for, only where they live and are willing', () => {
  const child = samplePerson({ id: 'child-1' });
  // One point short of the bond of 50 at which this teacher agrees below.
  const state = sampleState({ children: [child], npcs: [sampleNpc({ role: 'monk', bond: 49 })] });
  expect(setAssignedMethod(state, child.id, 'lea-tutor')).toBe(false);
  state.npcs[0]!.bond = 50;
  expect(setAssignedMethod(state, child.id, 'lea-tutor')).toBe(true);
  expect([assignedMethodId(state, child.id), tutorCostPerSeason(state)]).toEqual(['lea-tutor', 250]);
  // The assignment itself stays; it costs nothing because nobody here can fulfil it.
  state.npcs = [];
  expect(tutorCostPerSeason(state)).toBe(0);
  expect(setAssignedMethod(state, child.id, 'idle')).toBe(true);
  expect(effectiveTrainingMethod(state, child).id).toBe('ken-drill');
});

it('nobody under 18 is sent to a salon of the quarter', () => {
  const child = samplePerson({ id: 'child-1', ageYears: 17 });
  // The bond is high, so that age alone can be the reason for the refusal.
  const state = sampleState({ children: [child], npcs: [sampleNpc({ role: 'courtesan', bond: 90 })] });
  expect(setAssignedMethod(state, child.id, 'cha-tutor')).toBe(false);
  child.ageYears = 18;
  expect(setAssignedMethod(state, child.id, 'cha-tutor')).toBe(true);
});
