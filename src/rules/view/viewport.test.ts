/*
 * Pins the picture size for several window shapes and the camera's clamping on both axes.
 */
import { expect, it } from 'vitest';
import { cameraOrigin, viewportSize } from './viewport';

// In the last row 520 gives 4338 x 347, which the longest side of 2400 shrinks to 2400 x 192.
it.each([
  [1920, 1080, 1138, 640],
  [1280, 1024, 960, 768],
  [390, 844, 507, 1097],
  [3840, 1200, 2048, 640],
  [5000, 400, 2400, 192],
])('shows a window of %i x %i as %i x %i', (width, height, w, h) => {
  expect(viewportSize(width, height)).toEqual({ w, h });
});

it('centres small maps and stops at the edges of large ones', () => {
  expect(cameraOrigin({ x: 0, y: 0 }, 640, 480)).toEqual({ x: -160, y: -80 });
  expect(cameraOrigin({ x: 100, y: 1990 }, 4000, 2000)).toEqual({ x: 0, y: 1360 });
  expect(cameraOrigin({ x: 2000.6, y: 1000 }, 4000, 2000)).toEqual({ x: 1521, y: 680 });
});
