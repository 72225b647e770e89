/*
 * Shrinks a 2 × 2 block with one empty pixel to a single pixel: three reds win, and 765 / 4 rounds
 * to alpha 191.
 */
import { expect, test } from 'vitest';
import { modeDownscale } from './sprite-pixels';

test('shrinking keeps the commonest colour whole', () => {
  const red = [200, 10, 10, 255];
  const data = Uint8ClampedArray.from([...red, ...red, 0, 0, 0, 0, ...red]);
  const into = { width: 1, height: 1, data: new Uint8ClampedArray(4) };
  modeDownscale({ width: 2, height: 2, data }, into);
  expect([...into.data]).toEqual([200, 10, 10, 191]);
});
