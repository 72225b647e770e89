/** Measures and small geometry of all maps. Lengths are pixels unless a name says tiles; y grows southward. */
import type { Point, Rect } from '../records/world';

/** The side of a map tile. */
export const TILE = 32;

/** True when a, widened by pad on every side, and b share some area; merely touching is not overlapping. */
export function rectsOverlap(a: Rect, b: Rect, pad = 0): boolean {
  return a.x - pad < b.x + b.w && a.x + a.w + pad > b.x && a.y - pad < b.y + b.h && a.y + a.h + pad > b.y;
}

/** A rectangle given in tiles, in pixels. */
export function tileRect(x: number, y: number, w: number, h: number): Rect {
  return { x: TILE * x, y: TILE * y, w: TILE * w, h: TILE * h };
}

export function distanceBetween(p: Point, q: Point): number {
  const dx = p.x - q.x;
  const dy = p.y - q.y;
  return Math.sqrt(dx * dx + dy * dy);
}

/** To the nearest point of a rectangle; 0 inside it. */
export function distanceToRect({ x, y }: Point, area: Rect): number {
  const besides = Math.max(area.x - x, 0, x - area.x - area.w);
  const aboveOrBelow = Math.max(area.y - y, 0, y - area.y - area.h);
  return Math.hypot(besides, aboveOrBelow);
}

/** The eight directions a river can flow in, clockwise from the east. */
export const OCTANT_STEPS = [
  { x: 1, y: 0 },
  { x: 1, y: 1 },
  { x: 0, y: 1 },
  { x: -1, y: 1 },
  { x: -1, y: 0 },
  { x: -1, y: -1 },
  { x: 0, y: -1 },
  { x: 1, y: -1 },
] as const;

/** The index in `OCTANT_STEPS` closest to a direction. */
export function octantOf(dx: number, dy: number): number {
  return ((Math.round(Math.atan2(dy, dx) / (Math.PI / 4)) % 8) + 8) % 8;
}

/** The angle a share t of the shorter way from one angle to another. */
export function turnToward(from: number, to: number, t: number): number {
  let turn = to - from;
  while (turn > Math.PI) turn -= 2 * Math.PI;
  while (turn < -Math.PI) turn += 2 * Math.PI;
  return from + turn * t;
}

/** Where the segment from a1 to a2 crosses the one from b1 to b2, ends included; parallel segments never do. */
export function segmentIntersection(a1: Point, a2: Point, b1: Point, b2: Point): Point | undefined {
  const dx = a2.x - a1.x;
  const dy = a2.y - a1.y;
  const ex = b2.x - b1.x;
  const ey = b2.y - b1.y;
  const den = dx * ey - dy * ex;
  if (den === 0) return undefined;
  const t = ((b1.x - a1.x) * ey - (b1.y - a1.y) * ex) / den;
  const u = ((b1.x - a1.x) * dy - (b1.y - a1.y) * dx) / den;
  if (t < 0 || t > 1 || u < 0 || u > 1) return undefined;
  return { x: a1.x + t * dx, y: a1.y + t * dy };
}
