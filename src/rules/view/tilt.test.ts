/*
 * Checks that the tilted projection and the camera origin agree with each other. Most cases go
 * through `viewOf`, which builds the projection, places the camera and feeds that camera back with
 * `update`; only then do `s`, `SX`, `SY` and `invert` give usable numbers.
 */
import { expect, test } from 'vitest';
import { makeTiltProjection, projectAnchor, tiltCameraOrigin, WORLD_TILT_FAR_SCALE, WORLD_TILT_ZOOM } from './tilt';

const VIEW = { w: 960, h: 640 };
const WORLD = { w: 15360, h: 10880 };

function viewOf(player: { x: number; y: number }) {
  const tilt = makeTiltProjection(true, WORLD_TILT_FAR_SCALE, WORLD_TILT_ZOOM);
  // The bias is about -35 here, so the camera follows a point above the player.
  const followed = { x: player.x, y: player.y + tilt.camBias(VIEW.h) };
  const cam = tiltCameraOrigin(tilt, followed, WORLD.w, WORLD.h, VIEW.w, VIEW.h);
  tilt.update(cam, VIEW.w, VIEW.h);
  return { tilt, cam };
}

test('the player stands in the middle of the screen at full size, far from the edges of the map', () => {
  const player = { x: 7000, y: 5000 };
  const { tilt } = viewOf(player);
  expect(tilt.SX(player.x, player.y)).toBeCloseTo(VIEW.w / 2, 0);
  expect(Math.abs(tilt.SY(player.y) - VIEW.h / 2)).toBeLessThan(1);
  expect(tilt.s(player.y)).toBeCloseTo(1, 2);
});

test('the far rows have the promised scale, and a tap finds the ground under it', () => {
  const { tilt, cam } = viewOf({ x: 7000, y: 5000 });
  const bottom = cam.y + VIEW.h;
  expect(tilt.s(bottom)).toBeCloseTo(1.27, 2);
  // Exact, because the logarithm in `SY` is 0 on the bottom row.
  expect(tilt.SY(bottom)).toBe(VIEW.h);
  const top = tilt.invert(0, 0);
  expect(tilt.s(top.y) / tilt.s(bottom)).toBeCloseTo(WORLD_TILT_FAR_SCALE);
  // Precision -1 allows a difference of up to 5, enough for the floor in `vhEff`.
  expect(bottom - top.y).toBeCloseTo(tilt.vhEff(VIEW.h), -1);
  const place = tilt.invert(tilt.SX(6800, 4900), tilt.SY(4900));
  expect(place.x).toBeCloseTo(6800);
  expect(place.y).toBeCloseTo(4900);
});

test('the view stops at the edges of the map', () => {
  for (const corner of [
    { x: 0, y: 0 },
    { x: WORLD.w, y: WORLD.h },
  ]) {
    const { tilt, cam } = viewOf(corner);
    // `vhEff` rounds 646.1 down to 646, so the top row may lie a fraction of a pixel above the
    // map.
    expect(tilt.invert(0, 0).y).toBeGreaterThanOrEqual(-1);
    expect(cam.y + VIEW.h).toBeLessThanOrEqual(WORLD.h);
    expect(cam.x).toBeGreaterThanOrEqual(0);
  }
});

test('what lies behind the eye is not drawn', () => {
  const { tilt, cam } = viewOf({ x: 7000, y: 5000 });
  const out = { sx: 0, sy: 0, sc: 1 };
  // That far below the bottom row the divisor in `s` is about -1.8, and a negative scale becomes
  // 0.
  expect(projectAnchor(tilt, cam, 7000, cam.y + VIEW.h + 3000, out).sc).toBe(0);
});

test('without tilt every operation gives back what it was given', () => {
  const flat = makeTiltProjection(false);
  expect(flat.invert(3, 4)).toEqual({ x: 3, y: 4 });
  expect([flat.s(9), flat.SX(5, 9), flat.SY(9), flat.vwEff(7), flat.camBias(640), flat.params()]).toEqual([
    1,
    5,
    9,
    7,
    0,
    null,
  ]);
});
