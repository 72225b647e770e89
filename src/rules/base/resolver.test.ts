/*
 * Pins the least margin of each result, and the sum and single draw of a check.
 */
import { expect, test } from 'vitest';
import { samplePerson } from '../family/sample-house';
import { getTrait } from '../people/traits';
import { resolveStatCheck, tierOfMargin } from './resolver';
import { createRng } from './rng';

test.each([
  [40, 'critical-success'],
  [39.9, 'success'],
  [10, 'success'],
  [9, 'mixed'],
  [-10, 'mixed'],
  [-11, 'failure'],
  [-40, 'failure'],
  [-41, 'disaster'],
])('a margin of %d is a %s', (margin, tier) => {
  expect(tierOfMargin(margin)).toBe(tier);
});

test('a check adds the effective skill, the modifier and one roll', () => {
  const rng = createRng(12345);
  const person = samplePerson({ traitIds: ['craven'] });
  const options = { modifier: 5 };
  // The roll of 98 counts as 98 - 50 = 48, so the total is 94, and 94 - 50 leaves the margin of
  // 44.
  expect(resolveStatCheck(person, 'kenjutsu', 50, rng, getTrait, options)).toEqual({
    roll: 98,
    total: 50 - 9 + 5 + 48,
    margin: 44,
    tier: 'critical-success',
  });
  // The second roll of this seed: the check took just one.
  expect(rng.d100()).toBe(31);
});
