/*
 * Pins how a bounty turns into a spoken term, and what a served sentence leaves behind in the
 * state.
 */
import { expect, it } from 'vitest';
import { sampleRealm } from '../days/sample-realm';
import { jailSentenceDays } from './crime-record';
import { serveSentence, termText } from './jail';

// 150 mon already makes two weeks, so a started hundred counts in full; 5101 reaches the 52 weeks
// that termText calls a full year.
it.each([
  [100, 'a week'],
  [150, '2 weeks'],
  [5100, '51 weeks'],
  [5101, 'a full year'],
])('a bounty of %i mon means %s', (bounty, term) => {
  expect(termText(jailSentenceDays(bounty))).toBe(term);
});

it('a term is served to its last day, festivals or not, and pays for one house only', () => {
  const state = sampleRealm(1);
  const [here, elsewhere] = state.factions.map(({ id }) => id) as [string, string];
  // Serving takes 15 off an infamy of 10, and the result is expected at 0, not −5.
  state.crime = { infamy: 10, bounties: { [here]: 800, [elsewhere]: 300 }, standing: {}, lastCrimeDay: 3 };
  Object.assign(state, { energy: 1 });
  state.person.health = 5;
  state.person.baseStats.constitution = 90;
  serveSentence(state, here, 56);
  expect(state.day).toBe(56);
  expect(state.crime).toMatchObject({ infamy: 0, lastCrimeDay: -1 });
  expect(Object.keys(state.crime.bounties)).toEqual([elsewhere]);
  expect(state.person.health).toBeGreaterThanOrEqual(50);
  expect(state.energy).toBe(20);
});
