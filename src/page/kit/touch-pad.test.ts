/*
 * Checks thumb directions on a pad reaching 75 pixels each way: (50, 45) holds two, while (5, -4)
 * lies within the idle middle of 12.
 */
import { expect, test } from 'vitest';
import { waysOfThumb } from './touch-pad';

test('a thumb points along four ways, and between two of them along both', () => {
  expect(waysOfThumb(0, -50, 75)).toEqual(['up']);
  expect(waysOfThumb(-60, 20, 75)).toEqual(['left']);
  expect(waysOfThumb(50, 45, 75)).toEqual(['right', 'down']);
  expect(waysOfThumb(-40, -60, 75)).toEqual(['left', 'up']);
  expect(waysOfThumb(300, 10, 75)).toEqual(['right']);
  expect(waysOfThumb(5, -4, 75)).toEqual([]);
});
