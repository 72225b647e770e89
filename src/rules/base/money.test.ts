/*
 * Pins how amounts are split at 4000, grouped, rounded down and held at zero.
 */
import { expect, test } from 'vitest';
import { formatMon } from './money';

test.each([
  [0, '0 文'],
  [3999, '3,999 文'],
  [4000, '1 両'],
  [4001, '1 両 1 文'],
  [12345678, '3,086 両 1,678 文'],
  [-5, '0 文'],
  [99.9, '99 文'],
])('%d mon is told as %s', (amount, text) => {
  expect(formatMon(amount)).toBe(text);
});
