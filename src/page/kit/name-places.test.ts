/*
 * Lays out one crowded row of guests and checks the result by its geometry, then shifts the same
 * crowd by fractions of a pixel and expects an identical arrangement relative to the heads.
 */
import { expect, test } from 'vitest';
import { arrangeNames, type NamePlace } from './name-places';

/** An evening at the counter of a tavern, as wide as a phone. */
const guests = [
  [158, 70, 66],
  [77, 190, 62],
  [74, 290, 61],
  [142, 290, 48],
  [207, 290, 117],
  [274, 290, 92],
  [278, 292, 60],
] as const;

/**
 * Fresh records for each call; arrangeNames fills in the zeros from width and head.
 */
const over = (dx: number, dy: number): NamePlace[] =>
  guests.map(([headX, headY, w]) => ({
    name: '',
    isSpouse: false,
    w,
    headX: headX + dx,
    headY: headY + dy,
    x: 0,
    least: 0,
    most: 0,
    y: 0,
  }));

test('in a crowd every name can be read, stays over its head, and keeps its place there as the view moves', () => {
  const still = over(0, 0);
  arrangeNames(still, still.length, 0, 500);
  for (const [i, a] of still.entries()) {
    expect(Math.abs(a.x - a.headX)).toBeLessThan(a.w / 2);
    for (const b of still.slice(i + 1)) {
      const isBeside = Math.abs(a.x - b.x) > (a.w + b.w) / 2 - 4;
      expect(isBeside || Math.abs(a.y - b.y) > 14).toBe(true);
    }
  }
  // The shift stays below 37 pixels, so no name reaches the edges at 0 and 500, where clamping
  // would change its place.
  for (let step = 1; step < 100; step++) {
    const moved = over(step * 0.37, step * 0.13);
    arrangeNames(moved, moved.length, 0, 500);
    for (const [i, { x, headX, y, headY }] of moved.entries()) {
      expect(x - headX).toBeCloseTo(still[i]!.x - still[i]!.headX, 3);
      expect(y - headY).toBeCloseTo(still[i]!.y - still[i]!.headY, 3);
    }
  }
});
