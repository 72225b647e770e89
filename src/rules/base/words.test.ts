/*
 * Pins both sides of each change of form: single words, tens, hyphens and figures.
 */
import { expect, test } from 'vitest';
import { inWords } from './words';

test.each([
  [0, 'no'],
  [12, 'twelve'],
  [19, 'nineteen'],
  [20, 'twenty'],
  [99, 'ninety-nine'],
  [100, '100'],
])('%i is said as %s', (count, words) => {
  expect(inWords(count)).toBe(words);
});
