/*
 * Checks the projection at the edges of a room, there and back through X, Y and invert, and with
 * depth switched off.
 */
import { expect, it } from 'vitest';
import { makeDioramaProjection } from './projection';

it.each([
  [320, 256, 890, 814],
  [448, 320, 1246, 967],
])('shows a room of %i × %i as a picture of %i × %i', (w, h, Wd, Hd) => {
  const room = makeDioramaProjection(w, h, true);
  expect([room.Wd, room.Hd]).toEqual([Wd, Hd]);
  // 2.78 × 0.74 = 2.0572, whatever the size of the room.
  expect(room.s(32)).toBeCloseTo(2.0572);
  expect(room.s(h)).toBeCloseTo(2.78);
});

it('finds the floor under a finger, and only floor', () => {
  const room = makeDioramaProjection(448, 320, true);
  for (const [x, y] of [
    [60, 40],
    [224, 160],
    [400, 300],
  ] as const) {
    const back = room.invert(room.X(x, y), room.Y(y));
    expect(back.x).toBeCloseTo(x);
    expect(back.y).toBeCloseTo(y);
  }
  // Rows beyond the floor are held at its back edge, 32, or its front edge, the room's height.
  expect(room.invert(600, 10).y).toBe(32);
  expect(room.invert(600, 960).y).toBe(320);
});

it('leaves the view from above as it is', () => {
  const room = makeDioramaProjection(448, 320, false);
  expect(room.invert(17, 400)).toEqual({ x: 17, y: 400 });
  expect([room.Wd, room.Hd, room.s(50), room.X(3, 9), room.Y(9)]).toEqual([448, 320, 1, 3, 9]);
});
