/** The mountains of the province and the rivers that rise in them. */
import { distanceBetween, OCTANT_STEPS, octantOf, rectsOverlap, TILE, turnToward } from '../base/geometry';
import type { Rng } from '../base/rng';
import type { MapProp, Point, Rect } from '../records/world';
import { type Coastline, isNearSea, isSeaTile, nearestCoastDirection } from './coast';
import { indexRects, overlapsAny } from './rect-index';

/** Tiles that a ridge advances with each step. */
const RIDGE_STEP = 2.2;

/** Pixels that a river advances with each step. */
const RIVER_STEP = 24;
const RIVER_MAX_STEPS = 700;
const RIVER_MIN_POINTS = 40;
const RIVER_MAX_ATTEMPTS = 44;
/** Tiles between a river's source and the sea, so that there is land to run through. */
const SOURCE_INLAND = 18;
/** Rivers begin to bend away from a settlement at this distance. */
const RIVER_SHYNESS = 256;
/** A river that comes this close to a settlement after all is given up. */
const RIVER_MIN_NODE_DISTANCE = 144;

/**
 * Raises the ridges: overlapping rectangles of mountain along a wandering spine, with peaks on its middle half.
 * Adds them to the props and returns the rectangles of each ridge.
 */
export function placeMountainRanges(
  rng: Rng,
  coast: Coastline,
  nodeSquares: readonly Rect[],
  props: MapProp[],
): Rect[][] {
  const ridges: Rect[][] = [];
  const wanted = rng.int(28, 36);
  for (let r = 0; r < wanted; r++) {
    const start = findRidgeStart(rng, coast, nodeSquares);
    if (!start) continue;
    const ridge = raiseRidge(rng, coast, nodeSquares, start, props);
    if (ridge.length > 0) ridges.push(ridge);
  }
  return ridges;
}

function findRidgeStart(rng: Rng, coast: Coastline, nodeSquares: readonly Rect[]): Point | undefined {
  for (let tries = 0; tries < 60; tries++) {
    const x = rng.int(24, coast.tilesX - 24);
    const y = rng.int(18, coast.tilesY - 18);
    if (isNearSea(coast, x, y, 6)) continue;
    const ground = { x: TILE * (x - 2), y: TILE * (y - 2), w: 4 * TILE, h: 4 * TILE };
    if (!nodeSquares.some((square) => rectsOverlap(ground, square, TILE))) return { x, y };
  }
  return undefined;
}

function raiseRidge(rng: Rng, coast: Coastline, nodeSquares: readonly Rect[], start: Point, props: MapProp[]): Rect[] {
  const ridge: Rect[] = [];
  let heading = rng.next() * 2 * Math.PI;
  const length = rng.int(20, 46);
  let { x, y } = start;
  for (let i = 0; i < length; i++) {
    heading += (rng.next() - 0.5) * 0.7;
    x += Math.cos(heading) * RIDGE_STEP;
    y += Math.sin(heading) * RIDGE_STEP;
    if (isNearSea(coast, Math.round(x), Math.round(y), 4)) break;
    const isMiddle = i > 0.25 * length && i < 0.75 * length;
    const count = rng.chance(0.5) ? 3 : rng.chance(0.7) ? 2 : 1;
    for (let k = 0; k < count; k++) {
      const side = k === 0 ? 0 : (k === 1 ? 1 : -1) * (2 + rng.next() * 1.5);
      const w = rng.int(3, 6);
      const h = rng.int(2, 4);
      const cx = x + Math.cos(heading + Math.PI / 2) * side;
      const cy = y + Math.sin(heading + Math.PI / 2) * side;
      const rect = { x: TILE * Math.round(cx - w / 2), y: TILE * Math.round(cy - h / 2), w: TILE * w, h: TILE * h };
      if (!isInsideRim(rect, coast)) continue;
      if (nodeSquares.some((square) => rectsOverlap(rect, square, 2 * TILE))) continue;
      if (k > 0 && isNearSea(coast, Math.round(cx), Math.round(cy), 4)) continue;
      props.push({ kind: 'mountain', ...rect, variant: isMiddle && k === 0 ? 1 : 0 });
      ridge.push(rect);
    }
  }
  return ridge;
}

/** True when at least two tiles remain between the rectangle and every edge of the map. */
function isInsideRim(rect: Rect, map: { tilesX: number; tilesY: number }): boolean {
  return (
    rect.x >= 2 * TILE &&
    rect.y >= 2 * TILE &&
    rect.x + rect.w <= TILE * (map.tilesX - 2) &&
    rect.y + rect.h <= TILE * (map.tilesY - 2)
  );
}

interface Rivers {
  /** The water above ground; none where a river runs under a mountain. */
  waters: MapProp[];
  /** Each river from its source to just beyond the coast. */
  courses: Point[][];
}

interface RiverPoint extends Point {
  flow: number;
}

/** Lets rivers rise in the mountains and wind down to the nearest coast, bending away from settlements. */
export function traceRivers(
  rng: Rng,
  coast: Coastline,
  ridges: readonly Rect[][],
  nodePositions: readonly Point[],
): Rivers {
  const rivers: Rivers = { waters: [], courses: [] };
  if (ridges.length === 0) return rivers;
  const mountains = indexRects(ridges.flat());
  const wanted = rng.int(4, 6);
  for (let attempt = 0; attempt < RIVER_MAX_ATTEMPTS && rivers.courses.length < wanted; attempt++) {
    const rise = rng.pick(ridges[attempt % ridges.length]!);
    const source = { x: rise.x + rise.w / 2, y: rise.y + rise.h / 2 };
    if (isNearSea(coast, Math.floor(source.x / TILE), Math.floor(source.y / TILE), SOURCE_INLAND)) continue;
    const river = traceRiver(rng, coast, source, nodePositions);
    if (!river) continue;
    rivers.courses.push(river.map(({ x, y }) => ({ x, y })));
    for (const { x, y, flow } of river) {
      if (overlapsAny(mountains, x, y, 0, 0)) continue;
      rivers.waters.push({ kind: 'water', x: Math.round(x) - TILE, y: Math.round(y) - TILE, w: 64, h: 64, flow });
    }
  }
  return rivers;
}

function traceRiver(
  rng: Rng,
  coast: Coastline,
  source: Point,
  nodePositions: readonly Point[],
): RiverPoint[] | undefined {
  const points: RiverPoint[] = [];
  let { x, y } = source;
  let heading = angleToCoast(coast, x, y) + (rng.next() - 0.5) * 0.8;
  let phase = rng.next() * 2 * Math.PI;
  const wiggle = 0.45 + rng.next() * 0.4;
  let hasReachedSea = false;
  for (let step = 0; step < RIVER_MAX_STEPS; step++) {
    if (isSeaTile(coast, Math.floor(x / TILE), Math.floor(y / TILE))) {
      hasReachedSea = true;
      break;
    }
    heading = turnToward(heading, angleToCoast(coast, x, y), 0.12);
    phase += 0.22 + rng.next() * 0.08;
    let direction = heading + Math.sin(phase) * wiggle;
    for (const node of nodePositions) {
      const distance = distanceBetween(node, { x, y });
      if (distance >= RIVER_SHYNESS) continue;
      direction = turnToward(direction, Math.atan2(y - node.y, x - node.x), (RIVER_SHYNESS - distance) / RIVER_SHYNESS);
    }
    x += Math.cos(direction) * RIVER_STEP;
    y += Math.sin(direction) * RIVER_STEP;
    points.push({ x, y, flow: octantOf(Math.cos(direction), Math.sin(direction)) });
  }
  if (!hasReachedSea || points.length < RIVER_MIN_POINTS) return undefined;
  if (points.some((p) => nodePositions.some((node) => distanceBetween(p, node) < RIVER_MIN_NODE_DISTANCE))) {
    return undefined;
  }
  const mouth = points[points.length - 1]!;
  const current = OCTANT_STEPS[mouth.flow]!;
  for (const reach of [RIVER_STEP, 2 * RIVER_STEP]) {
    points.push({ x: mouth.x + current.x * reach, y: mouth.y + current.y * reach, flow: mouth.flow });
  }
  return points;
}

function angleToCoast(coast: Coastline, x: number, y: number): number {
  const step = nearestCoastDirection(coast, Math.floor(x / TILE), Math.floor(y / TILE));
  return Math.atan2(step.y, step.x);
}
