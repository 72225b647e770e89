/** How much of a map is seen: the size of the picture for a window, and where the camera stands. */
import { clampBetween } from '../base/rng';
import type { Point } from '../records/world';

const VIEW_WIDTH = 960;
const VIEW_HEIGHT = 640;
const WIDE_ASPECT = 1.5;
const LONGEST_SIDE = 2400;
/** Windows whose short side is below this many pixels are phones and get a closer view. */
const SMALL_WINDOW = 600;

function cameraAxis(target: number, mapSize: number, viewSize: number): number {
  const spare = mapSize - viewSize;
  // The sum turns a rounded negative zero into a plain one.
  if (spare <= 0) return Math.round(spare / 2) + 0;
  return clampBetween(Math.round(target - viewSize / 2), 0, spare);
}

/** The map point in the view's top-left corner; a map smaller than the view stands in its middle. */
export function cameraOrigin(
  target: Point,
  mapWidth: number,
  mapHeight: number,
  viewWidth = VIEW_WIDTH,
  viewHeight = VIEW_HEIGHT,
): Point {
  return { x: cameraAxis(target.x, mapWidth, viewWidth), y: cameraAxis(target.y, mapHeight, viewHeight) };
}

/** The size of the picture in pixels: wide windows see more to the sides, narrow ones more above and below. */
export function viewportSize(windowWidth: number, windowHeight: number, atLeast600 = false): { w: number; h: number } {
  const width = Math.max(1, windowWidth);
  const height = Math.max(1, windowHeight);
  const aspect = width / height;
  const shortSide = Math.min(width, height);
  const base =
    shortSide >= SMALL_WINDOW
      ? VIEW_WIDTH
      : Math.max(atLeast600 ? 600 : 480, Math.min(800, Math.round(1.3 * shortSide)));
  const isWide = aspect >= WIDE_ASPECT;
  const h = Math.round(base / (isWide ? WIDE_ASPECT : aspect));
  const w = isWide ? Math.round(h * aspect) : base;
  const scale = Math.min(1, LONGEST_SIDE / Math.max(w, h));
  return { w: Math.round(w * scale), h: Math.round(h * scale) };
}
