/*
 * Pins the sequence, the cost of each draw and the text hashes, so that a kept state or key goes
 * on giving the same results.
 */
import { expect, test } from 'vitest';
import { createRng, hashMixed32, hashString32, pickWeightedByHash } from './rng';

test('the generator gives the reference sequence and resumes from its state', () => {
  const rng = createRng(0);
  expect([rng.next(), rng.next(), rng.next()].map((x) => x.toFixed(10))).toEqual([
    '0.2664292087',
    '0.0003297457',
    '0.2232720274',
  ]);
  const rolls = createRng(12345);
  expect([1, 2, 3, 4, 5].map(() => rolls.d100())).toEqual([98, 31, 49, 82, 51]);
  // The state is read before `rolls.next()` moves it, so both sides draw from the same point.
  expect(createRng(rolls.getState()).next()).toBe(rolls.next());
});

test('every draw costs one step, also one whose result is certain', () => {
  const rng = createRng(7);
  rng.int(5, 5);
  expect(rng.chance(0)).toBe(false);
  expect(rng.chance(1)).toBe(true);
  rng.pick(['only']);
  // Four draws: `int`, `chance` twice and `pick`.
  expect(rng.getState()).toBe((7 + 4 * 1831565813) % 2 ** 32);
  expect(() => rng.pick([])).toThrow('Rng.pick called on empty array');
});

test('text hashes match their reference values', () => {
  expect([hashString32(''), hashString32('a'), hashString32('abc')]).toEqual([2166136261, 3826002220, 440920331]);
  expect(hashMixed32('abc')).toBe(482950588);
  expect(pickWeightedByHash([0, -1], (w) => w, 'k')).toBeUndefined();
  // The hash modulo 3 is 0, 1 or 2; the first weight takes nothing off, the 3 brings the rest
  // below 0.
  expect(pickWeightedByHash([0, 3, 0], (w) => w, 'k')).toBe(3);
});
