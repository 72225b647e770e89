/*
 * Follows one state through two heads of a house, checking the cause of death and the three lines
 * for each. `mournHead` has to run first, because the obituary takes the cause, and the day an
 * heir's years begin, from the recorded ancestors.
 */
import { expect, test } from 'vitest';
import { createRng } from '../base/rng';
import { mournHead } from './deaths';
import { causeOfDeath, lifeInThreeLines } from './obituary';
import { samplePerson, sampleState } from './sample-house';

test('a founder and an heir are each remembered for their own years, kin and deeds', () => {
  const wife = samplePerson({ id: 'spouse-yae', name: 'Sato Yae', gender: 'female' });
  const state = sampleState({
    day: 1290,
    person: samplePerson({ id: 'player', name: 'Sato Ren' }),
    spouse: wife,
    children: [samplePerson({ id: 'riku' }), samplePerson({ id: 'emi' })],
  });
  state.person.alive = false;
  state.house.foundedDay = 40;
  state.duelRecord.wins = 1;
  mournHead(state, 'illness', createRng(1));
  expect(causeOfDeath(state)).toBe('died of an illness');
  // Days 40 to 1290 make 1250 days, rounded down to ten years.
  expect(lifeInThreeLines(state)).toEqual([
    'Founded the house of Sato in the summer of Year 1, and led it for ten years.',
    'Leaves a wife, Sato Yae, and two children.',
    'Won one duel.',
  ]);

  state.service.factionId = 'oda';
  expect(lifeInThreeLines(state)[2]).toMatch(/^Served as .+; won one duel\.$/);
  state.service.factionId = null;

  state.person = samplePerson({ id: 'riku', name: 'Sato Riku' });
  // The heir's time starts at the founder's death on day 1290, not at the founding: 120 days, one
  // year.
  Object.assign(state, { spouse: null, children: [], day: 1410 });
  state.duelRecord.wins = 0;
  expect(lifeInThreeLines(state).slice(0, 2)).toEqual(['Led the house of Sato for one year.', 'Leaves nobody behind.']);
  state.person.alive = false;
  mournHead(state, 'combat', createRng(1), 'Mori Genba');
  expect(causeOfDeath(state)).toBe('killed by Mori Genba');
});
