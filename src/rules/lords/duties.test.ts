/*
 * Checks what a finished duty and a petition leave behind: coin, favor, renown, wounds and the
 * lines written of them. Each case starts from a head sworn to a house at rank 3 without favor,
 * and hands the outcome straight to settleDuty or settlePetition, so no scene has to be played.
 * Chance enters through seeded generators, which makes the wounds repeatable.
 */
import { expect, test } from 'vitest';
import { SERVICE_DUTIES } from '../../data/lords/service';
import { createRng } from '../base/rng';
import { samplePerson, sampleState } from '../family/sample-house';
import { settleDuty } from './duties';
import { settlePetition } from './petition';

const sworn = (health = 100) =>
  sampleState({ person: samplePerson({ health }), service: { factionId: 'hojo', rank: 3, favor: 0 } });
const duty = (id: string) => SERVICE_DUTIES.find((one) => one.id === id)!;

test('a failed duty is written down without a sum', () => {
  const state = sworn();
  const options = { mayHarm: true, rng: createRng(1) };
  expect(settleDuty(state, duty('duty-taxes'), 'success', options).journal).toEqual([
    'Collect the Rice Tax: Success (+160, favor +6)',
  ]);
  // The failure is settled on the same state as the success, so the totals below also show that it
  // added nothing to the 160 coin and 6 favor.
  expect(settleDuty(state, duty('duty-taxes'), 'failure', options).journal).toEqual(['Collect the Rice Tax: Failure']);
  expect([state.coin, state.service.favor]).toEqual([160, 6]);
});

test('a disaster hurts, unless the blades have done so already', () => {
  // Both runs use the same seed and a new state, so mayHarm alone makes the difference: 100 − 12 =
  // 88, or 100 untouched.
  const settle = (mayHarm: boolean) => {
    const state = sworn();
    const { note } = settleDuty(state, duty('duty-command'), 'disaster', { mayHarm, rng: createRng(1) });
    return [state.person.health, note.includes('Health −12.')];
  };
  expect(settle(true)).toEqual([88, true]);
  expect(settle(false)).toEqual([100, false]);
});

test('a mortal wound ends a life in service', () => {
  // Somebody so weak may cling to life: the seed is one of those that let him go.
  const state = sworn(5);
  // Health 5 cannot cover a loss of 12, so chance decides between death and survival. Each seed
  // gets its own clone, because settling changes the state, and the thirty seeds must contain both
  // endings for the lookups below to find one.
  const seeds = Array.from({ length: 30 }, (_, seed) => {
    const fresh = structuredClone(state);
    const { note, journal } = settleDuty(fresh, duty('duty-command'), 'disaster', {
      mayHarm: true,
      rng: createRng(seed),
    });
    return { alive: fresh.person.alive, note, journal };
  });
  const lost = seeds.find(({ alive }) => !alive)!;
  expect(lost.note).toContain('Health −12. The wound is mortal.');
  // The first journal line names the duty and its outcome, so the death stands second.
  expect(lost.journal[1]).toBe("Sato Ichiro dies of wounds taken in the lord's service.");
  expect(seeds.find(({ alive }) => alive)!.note).toContain('you cling to life');
});

// The second row sits exactly on the bound: a degree of 0.6 is still the lesser win, worth 4 and
// not 8. That row is also heard by a lord who is not the liege, so it brings no favor.
test.each([
  [{ won: true, degree: 0.7, alarmed: false }, true, 8, 8],
  [{ won: true, degree: 0.6, alarmed: false }, false, 4, 0],
  [{ won: false, degree: 0.2, alarmed: true }, true, 0, 0],
  [{ won: false, degree: 0.2, alarmed: false }, true, 1, 0],
])('a petition that ends as %o', (end, isLiege, renown, favor) => {
  const state = sworn();
  const before = state.person.renown;
  settlePetition(state, { ...end, rounds: 5 }, isLiege);
  expect([state.person.renown - before, state.service.favor]).toEqual([renown, favor]);
});
