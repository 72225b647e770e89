/*
 * Checks the two effects of nights spent away from home: what rest mends, and how infamy and the
 * local bounty shrink. Each table row sets up a state, runs one function on it and compares both
 * the returned journal text and the changed state. The rows sit at the limits, where the text must
 * tell the real change and not the nominal one.
 */
import { expect, test } from 'vitest';
import { CAMP_REST, INN_REST, type Rest } from '../../data/venues/lodging';
import { samplePerson, sampleState } from '../family/sample-house';
import type { Village } from '../records/world';
import { lieLow, restForNights } from './lodging';

// Two inn nights would give 40 health and 6 energy, but from 95 and 19 only 5 and 1 fit below the
// ceilings of 100 and 20, and those are the numbers told.
test.each<[nights: number, rest: Rest, health: number, energy: number, after: [number, number], told: string]>([
  [1, INN_REST, 50, 10, [70, 13], 'Health +20, energy +3.'],
  [2, INN_REST, 95, 19, [100, 20], 'Health +5, energy +1.'],
  [1, CAMP_REST, 50, 10, [58, 12], 'Health +8, energy +2.'],
  [1, CAMP_REST, 100, 10, [100, 12], 'Health +0, energy +2.'],
])('%i nights of %j mend a head of health %i and energy %i', (nights, rest, health, energy, after, told) => {
  const state = sampleState({ person: { ...samplePerson(), health }, energy });
  expect(restForNights(state, nights, rest)).toBe(told);
  expect([state.person.health, state.energy]).toEqual(after);
});

// One night is too short to shed infamy, as the division is floored. Seven nights take 7 × 15 =
// 105 off a bounty; one of 40 is used up, so its entry is deleted and reads as undefined.
test.each<[nights: number, infamy: number, bounty: number, after: [number, number | undefined], told: string]>([
  [1, 30, 100, [30, 85], 'Lying low, your local bounty falls 15 文.'],
  [7, 30, 250, [27, 145], 'Lying low, infamy −3 and your local bounty falls 105 文.'],
  [7, 2, 40, [0, undefined], 'Lying low, infamy −2 and your local bounty falls 40 文.'],
  [7, 0, 0, [0, undefined], ''],
])('%i quiet nights at infamy %i and a bounty of %i', (nights, infamy, bounty, after, told) => {
  const state = sampleState();
  state.villages['hojo-seat'] = { ...(state.villages['hojo-seat'] as Village), lordId: 'hojo' };
  state.crime.infamy = infamy;
  // The second lord's 500 is there to show that only the bounty of the local lord falls.
  state.crime.bounties = bounty > 0 ? { hojo: bounty, asano: 500 } : { asano: 500 };
  expect(lieLow(state, nights)).toBe(told);
  expect([state.crime.infamy, state.crime.bounties.hojo]).toEqual(after);
  expect(state.crime.bounties.asano).toBe(500);
});
