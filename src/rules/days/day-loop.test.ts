import { describe, expect, it, test } from 'vitest';
import { createRng } from '../base/rng';
import { samplePerson } from '../family/sample-house';
import { adjustClamped } from '../people/person';
import { getTrait } from '../people/traits';
import { frontierTargets } from '../province/armies';
import { launchCampaign } from '../province/campaigns';
import { setFactionRelation } from '../province/relations';
import type { GameEvent } from '../records/events';
import type { GameState } from '../state';
import { simulateDays, simulateDaysUnseen } from './day-loop';
import { eventCheck, pickEvent, pickMonthlyEvent } from './event-kit';
import { isPressing } from './pressing';
import { sampleRealm } from './sample-realm';

const EVENT: GameEvent = { id: 'test', title: 'Test', texts: { prompt: [''], choices: {} }, weight: 1, choices: [] };

/** At home on the estate, where no festival is held. */
function quietLife(seed = 1): GameState {
  return Object.assign(sampleRealm(seed), { scene: 'estate' });
}

const context = (seed = 1, catalogue: readonly GameEvent[] = []) => {
  return { rng: createRng(seed), catalogue, traitLookup: getTrait };
};

describe('several days', () => {
  it('end with the one that brings something', () => {
    const state = quietLife();
    state.day = 29;
    const seed = Array.from({ length: 50 }, (_, i) => i).find((i) => {
      const result = simulateDays(structuredClone(state), 30, context(i, [EVENT]));
      return result.event !== null;
    })!;
    const result = simulateDays(state, 30, context(seed, [EVENT]));
    expect(result).toMatchObject({ day: 30, elapsed: 1, event: EVENT, crimeEncounter: null });
    expect(result.notes).toContain('The season turns — Summer · Year 1.');
  });

  it.each([0, -3, 0.9, Number.NaN])('do not begin when asked for %f', (days) => {
    const state = quietLife();
    expect(simulateDays(state, days, context())).toMatchObject({ day: 0, elapsed: 0, notes: [] });
  });

  it('end with the death of the head, of which nothing more is asked', () => {
    const state = quietLife();
    state.day = 119;
    state.person = samplePerson({ id: 'player', ageYears: 120 });
    const result = simulateDays(state, 30, context(1, [EVENT]));
    expect(result).toMatchObject({ elapsed: 1, headDied: true, event: null });
  });

  it('end for a sleeper when his banner fought without him', () => {
    const state = quietLife();
    const [liege] = state.factions;
    state.service = { factionId: liege!.id, rank: 0, favor: 0 };
    const sleep = () => simulateDays(state, 7, { ...context(), isUrgent: isPressing });
    const rival = state.factions.find(
      ({ id }) => id !== liege!.id && frontierTargets(state, id).includes(liege!.seatId),
    );
    setFactionRelation(state, rival!.id, liege!.id, 'war', 'Test.');
    launchCampaign(state, rival!.id, liege!.seatId);
    const battle = sleep();
    expect(battle.elapsed).toBe(5);
    expect(battle.notes.some((note) => / wins at .* you were not\.$/.test(note))).toBe(true);
  });

  it('are served to the last one by a prisoner, whom nothing reaches', () => {
    const state = sampleRealm(2);
    const lord = state.villages[state.currentVillageId]!.lordId;
    state.crime.bounties[lord] = 5000;
    state.crime.lastCrimeDay = 0;
    state.person.baseStats.constitution = 100;
    expect(simulateDays(structuredClone(state), 364, context()).elapsed).toBeLessThan(364);
    expect(simulateDaysUnseen(state, 364, context())).toMatchObject({ elapsed: 364, headDied: false });
  });
});

test('a season start takes its chance also when nothing could happen', () => {
  const rng = createRng(4);
  const state = quietLife();
  const never = { ...EVENT, eligible: () => false };
  expect(pickMonthlyEvent([never], { state, rng, traitLookup: getTrait })).toBeNull();
  const expected = createRng(4);
  expected.next();
  expect(rng.getState()).toBe(expected.getState());
});

test('what happened in the last seasons does not come again while there is something else', () => {
  const given = { state: quietLife(), rng: createRng(4), traitLookup: getTrait };
  const catalogue = [1, 2, 3, 4, 5].map((id) => ({ ...EVENT, id: `event-${id}`, weight: id === 1 ? 20 : 1 }));
  const came = Array.from({ length: 40 }, () => pickEvent(catalogue, given)!.id);
  expect(came.filter((id, i) => came.slice(Math.max(0, i - 3), i).includes(id))).toEqual([]);
  expect([pickEvent([EVENT], given), pickEvent([EVENT], given)]).toEqual([EVENT, EVENT]);
});

test('a scene of skill decides a check without a roll', () => {
  const rng = createRng(4);
  const given = { state: quietLife(), rng, traitLookup: getTrait, performanceTier: 'failure' as const };
  expect(eventCheck(given, 'kenjutsu', 55)).toEqual({ tier: 'failure', margin: -20, total: 35, roll: 50 });
  expect(rng.getState()).toBe(createRng(4).getState());
});

test.each([
  ['honor', 98, 5, 2],
  ['health', 3, -10, -3],
  ['renown', 140, 5, 5],
  ['renown', 2, -4, -2],
] as const)('%s %i changed by %i reads %i', (key, before, delta, applied) => {
  const person = { ...samplePerson(), [key]: before };
  expect(adjustClamped(person, key, delta)).toBe(applied);
  expect(person[key]).toBe(before + applied);
});
