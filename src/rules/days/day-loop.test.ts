/*
 * Lives through whole days on a sample realm and checks where a run of days stops, what a prisoner
 * misses and what the turn of a year passes on to a later spouse. The tests after those call the
 * season draw, the check of an event and the clamped change of a person directly. Runs start from
 * seeded generators, so comparing generator states shows how many draws a step took.
 */
import { describe, expect, it, test } from 'vitest';
import { createRng } from '../base/rng';
import { createBetrothal } from '../family/betrothals';
import { samplePerson } from '../family/sample-house';
import { succeedByHeir } from '../family/succession';
import { adjustClamped } from '../people/person';
import { getTrait } from '../people/traits';
import type { GameEvent } from '../records/events';
import type { GameState } from '../state';
import { simulateDays, simulateDaysUnseen } from './day-loop';
import { eventCheck, pickMonthlyEvent } from './event-kit';
import { sampleRealm } from './sample-realm';

/**
 * No `eligible` is given, so pickEvent counts it as possible in whatever state. It is only drawn
 * here, never resolved, so it needs no choices.
 */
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
    // A new season brings an event only with a chance of 0.6, so a seed that yields one is
    // searched for first. The tries live on clones, which leaves `state` at day 29 for the run
    // below.
    const seed = Array.from({ length: 50 }, (_, i) => i).find((i) => {
      const result = simulateDays(structuredClone(state), 30, context(i, [EVENT]));
      return result.event !== null;
    })!;
    const result = simulateDays(state, 30, context(seed, [EVENT]));
    expect(result).toMatchObject({ day: 30, elapsed: 1, event: EVENT, crimeEncounter: null });
    expect(result.notes).toContain('The season turns — Summer · Year 1.');
  });

  // Math.floor turns 0.9 into 0, and NaN > 0 is false, so the loop of days is not entered.
  it.each([0, -3, 0.9, Number.NaN])('do not begin when asked for %f', (days) => {
    const state = quietLife();
    expect(simulateDays(state, days, context())).toMatchObject({ day: 0, elapsed: 0, notes: [] });
  });

  it('end with the death of the head, of which nothing more is asked', () => {
    const state = quietLife();
    // The next day, 120, begins a year and brings the old-age roll. It begins a season too, so the
    // null event shows that a death withholds the season draw.
    state.day = 119;
    state.person = samplePerson({ id: 'player', ageYears: 120 });
    state.service = { factionId: state.villages[state.currentVillageId]!.lordId, rank: 0, favor: 900 };
    const result = simulateDays(state, 30, context(1, [EVENT]));
    expect(result).toMatchObject({ elapsed: 1, headDied: true, event: null });
    expect(result.patronNotices.join(), 'the day is lived to its end').toContain('raises you');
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

test('what the years show on a daughter-in-law is known when she becomes the wife of the new head', () => {
  const state = quietLife();
  const son = samplePerson({ id: 'son', gender: 'male', ageYears: 25 });
  const bride = state.npcs.find(({ gender, role }) => gender === 'female' && role === 'peasant')!;
  Object.assign(bride, { age: 25, spouseId: null, traitIds: [], latentTraitIds: ['late-bloomer'] });
  // Two days lead through 119, where advanceBetrothals runs, to 120, where turnYear lets latent
  // traits show and then copies them to the in-laws.
  Object.assign(state, { day: 118, coin: 900, children: [son] });
  createBetrothal(state, son, bride);
  simulateDays(state, 2, context());
  succeedByHeir(state, 'son');
  expect(bride.traitIds).toEqual(['late-bloomer']);
  expect(state.spouse?.traitIds).toEqual(['late-bloomer']);
});

test('a season start takes its chance also when nothing could happen', () => {
  const rng = createRng(4);
  const state = quietLife();
  const never = { ...EVENT, eligible: () => false };
  expect(pickMonthlyEvent([never], { state, rng, traitLookup: getTrait })).toBeNull();
  // The chance takes one number, so a twin of the same seed moved on by one must stand at the same
  // place.
  const expected = createRng(4);
  expected.next();
  expect(rng.getState()).toBe(expected.getState());
});

test('a scene of skill decides a check without a roll', () => {
  const rng = createRng(4);
  const given = { state: quietLife(), rng, traitLookup: getTrait, performanceTier: 'failure' as const };
  expect(eventCheck(given, 'kenjutsu', 55)).toEqual({ tier: 'failure', margin: -20, total: 35, roll: 50 });
  expect(rng.getState()).toBe(createRng(4).getState());
});

// The last number is what really changed: honor 98 + 5 stops at 100 and reads 2, health 3 − 10
// stops at 0 and reads −3, while renown passes 100 in full.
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
