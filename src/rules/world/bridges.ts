/** Which settlements a road joins, and where the rivers in between are bridged. */
import { distanceBetween, OCTANT_STEPS, octantOf, segmentIntersection } from '../base/geometry';
import type { MapProp, Point } from '../records/world';
import { isSea } from './coast';
import { indexRects, overlapsAny, type RectIndex } from './rect-index';

/** Degrees that the river may bend at a good site. */
const BRIDGE_MAX_DEVIATION = 20;
/** Degrees that the river may run off the nearest compass axis at a good site. */
const BRIDGE_MAX_CARDINAL_OFF = 15;
/** River points looked at on each side of a crossing. */
const BRIDGE_SEARCH_RADIUS = 16;
const BRIDGE_SPACING = 256;
/** A river with a bridge this close to its course counts as bridged. */
const BRIDGE_ON_RIVER_DISTANCE = 192;
const BRIDGE_SIZE = 192;
/** The side of the square around a bridge that must be free of obstacles, by `BRIDGE_OBSTACLE_GAP` more. */
const BRIDGE_CLEARING = 144;
const BRIDGE_OBSTACLE_GAP = 32;

interface BridgeSite extends Point {
  /** The octant in which the river flows under the bridge. */
  flow: number;
}

/**
 * The roads to build, as pairs of node indices in the order of building: the shortest tree that joins all
 * settlements, then a road from every seat to its two nearest neighbours.
 */
export function chooseRoutePairs(positions: readonly Point[], isMajor: readonly boolean[]): [number, number][] {
  const pairs: [number, number][] = [];
  const add = (i: number, j: number) => {
    if (!pairs.some(([a, b]) => (a === i && b === j) || (a === j && b === i))) pairs.push([i, j]);
  };
  if (positions.length < 2) return pairs;

  const distances = positions.map((_, i) => (i === 0 ? 0 : Infinity));
  const parents = positions.map(() => -1);
  const isJoined = positions.map(() => false);
  for (let round = 0; round < positions.length; round++) {
    let nearest = -1;
    for (let i = 0; i < positions.length; i++) {
      if (!isJoined[i] && (nearest < 0 || distances[i]! < distances[nearest]!)) nearest = i;
    }
    isJoined[nearest] = true;
    if (parents[nearest]! >= 0) add(parents[nearest]!, nearest);
    for (let i = 0; i < positions.length; i++) {
      const distance = distanceBetween(positions[nearest]!, positions[i]!);
      if (isJoined[i] || distance >= distances[i]!) continue;
      distances[i] = distance;
      parents[i] = nearest;
    }
  }

  positions.forEach((from, i) => {
    if (!isMajor[i]) return;
    const others = positions.map((to, j) => ({ j, distance: distanceBetween(from, to) })).filter(({ j }) => j !== i);
    others.sort((a, b) => a.distance - b.distance);
    for (const { j } of others.slice(0, 2)) add(i, j);
  });
  return pairs;
}

/** A bridge near every place where the straight way between two joined settlements crosses a river. */
export function placeRiverBridges(
  positions: readonly Point[],
  pairs: readonly [number, number][],
  courses: readonly Point[][],
  props: readonly MapProp[],
): MapProp[] {
  const obstacles = indexRects(props.filter(isBridgeObstacle));
  const sites: BridgeSite[] = [];
  const keep = (site: BridgeSite | undefined) => {
    if (site && !sites.some((other) => distanceBetween(site, other) < BRIDGE_SPACING)) sites.push(site);
  };

  const crossings: { at: Point; course: Point[]; index: number }[] = [];
  for (const [i, j] of pairs) {
    for (const course of courses) {
      for (let k = 1; k < course.length; k++) {
        const before = course[k - 1]!;
        const after = course[k]!;
        const at = segmentIntersection(positions[i]!, positions[j]!, before, after);
        if (!at) continue;
        const nearest = distanceBetween(at, before) <= distanceBetween(at, after) ? k - 1 : k;
        crossings.push({ at, course, index: Math.max(1, nearest) });
      }
    }
  }
  crossings.sort((a, b) => a.at.x - b.at.x || a.at.y - b.at.y);
  for (const { course, index } of crossings) keep(findBridgeSite(course, index, obstacles));

  for (const course of courses) {
    const isBridged = sites.some((site) => course.some((p) => distanceBetween(site, p) < BRIDGE_ON_RIVER_DISTANCE));
    if (!isBridged) keep(findBridgeSite(course, Math.floor(course.length / 2), obstacles, course.length));
  }
  return sites.map((site) => makeBridgeProp(site.x, site.y, site.flow));
}

/** Bridges keep off mountains, and off the sea: rivers run straightest at their mouths, where no bridge helps. */
export function isBridgeObstacle(prop: MapProp): boolean {
  return prop.kind === 'mountain' || isSea(prop);
}

/**
 * The place nearest to a river point where the river runs straight along a compass axis with no obstacle by;
 * when there is none, the straightest free place within the radius.
 */
export function findBridgeSite(
  course: readonly Point[],
  index: number,
  obstacles: RectIndex,
  radius = BRIDGE_SEARCH_RADIUS,
): BridgeSite | undefined {
  let best: BridgeSite | undefined;
  let bestScore = Infinity;
  for (let n = 0; n <= 2 * radius; n++) {
    const i = index + (n % 2 === 0 ? n / 2 : -(n + 1) / 2);
    const point = course[i];
    if (i < 1 || !point || !isClear(point, obstacles)) continue;
    const { dev, cardinalOff } = pathStraightness(course, i);
    const isGood = dev < BRIDGE_MAX_DEVIATION && cardinalOff < BRIDGE_MAX_CARDINAL_OFF;
    if (!isGood && dev + cardinalOff >= bestScore) continue;
    const before = course[i - 1]!;
    best = { x: point.x, y: point.y, flow: octantOf(point.x - before.x, point.y - before.y) };
    bestScore = dev + cardinalOff;
    if (isGood) return best;
  }
  return best;
}

function isClear(p: Point, obstacles: RectIndex): boolean {
  const half = BRIDGE_CLEARING / 2;
  return !overlapsAny(obstacles, p.x - half, p.y - half, BRIDGE_CLEARING, BRIDGE_CLEARING, BRIDGE_OBSTACLE_GAP);
}

/** How far the line around point i bends, and how far it runs off the nearest compass axis; both in degrees. */
export function pathStraightness(
  points: readonly Point[],
  i: number,
  window = 4,
): { dev: number; cardinalOff: number } {
  const angles: number[] = [];
  for (let k = Math.max(1, i - window); k <= Math.min(points.length - 1, i + window); k++) {
    const dx = points[k]!.x - points[k - 1]!.x;
    const dy = points[k]!.y - points[k - 1]!.y;
    if (dx !== 0 || dy !== 0) angles.push(Math.atan2(dy, dx));
  }
  if (angles.length === 0) return { dev: 0, cardinalOff: 0 };
  let sines = 0;
  let cosines = 0;
  for (const angle of angles) {
    sines += Math.sin(angle);
    cosines += Math.cos(angle);
  }
  const mean = Math.atan2(sines, cosines);
  let dev = 0;
  for (const angle of angles) {
    const apart = Math.abs(angle - mean);
    dev = Math.max(dev, apart > Math.PI ? 2 * Math.PI - apart : apart);
  }
  let off = mean % (Math.PI / 2);
  if (off < 0) off += Math.PI / 2;
  const degrees = 180 / Math.PI;
  return { dev: dev * degrees, cardinalOff: Math.min(off, Math.PI / 2 - off) * degrees };
}

/** Over a river that runs mostly north or south the deck lies west-east (variant 0), else north-south (1). */
export function makeBridgeProp(x: number, y: number, flow: number): MapProp {
  const step = OCTANT_STEPS[flow]!;
  return bridgeProp(x, y, Math.abs(step.y) >= Math.abs(step.x) ? 0 : 1, flow);
}

export function bridgeProp(x: number, y: number, variant: number, flow: number): MapProp {
  const half = BRIDGE_SIZE / 2;
  return {
    kind: 'bridge',
    x: Math.round(x) - half,
    y: Math.round(y) - half,
    w: BRIDGE_SIZE,
    h: BRIDGE_SIZE,
    variant,
    flow,
  };
}
