/** The way to a distant place: by the roads, or across the country and around what is in the way. */
import { distanceBetween, OCTANT_STEPS } from '../base/geometry';
import type { Overworld, Point } from '../records/world';
import { buildRouteGraph, findRoute, polylineLength } from './journeys';

type Tells = (spot: Point) => boolean;

/** How far apart the spots are at which a way across country is looked at: a walker is caught by a thin edge of rock. */
const LOOK_EVERY = 4;

/** Whether nothing stands between two points; `isFree` says so of a spot. */
export function isOpenCountry(from: Point, to: Point, isFree: Tells): boolean {
  const looks = Math.ceil(distanceBetween(from, to) / LOOK_EVERY);
  for (let look = 1; look < looks; look++) {
    const share = look / looks;
    if (!isFree({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share })) return false;
  }
  return true;
}

/** Its turning points, first to a road and then along it; empty where no road leads there. */
export function wayByRoad(
  { nodes, routes }: Pick<Overworld, 'nodes' | 'routes'>,
  from: Point,
  villageId: string,
  isFree: Tells = () => true,
): Point[] {
  const goal = nodes.findIndex((node) => node.villageId === villageId);
  const isClear = withRoom(isFree);
  const { toRoad, first } = joinRoad(routes, from, isFree, isClear);
  if (!first || goal < 0) return [];
  const { a, b, points, at } = first;
  const graph = buildRouteGraph(routes);
  const goOn = (stretch: readonly Point[], end: number): Point[] => {
    const rest = end === goal ? [] : findRoute(graph, end, goal)?.points;
    return rest ? [...stretch, ...rest] : [];
  };
  const ways = [goOn(points.slice(0, at + 1).reverse(), a), goOn(points.slice(at), b)];
  const [way = []] = ways
    .filter(({ length }) => length > 0)
    .sort((one, other) => polylineLength(one) - polylineLength(other));
  return [...toRoad, ...(aroundObstacles(way, isClear) ?? way)];
}

/** Of all spots of roads so many are looked at, the nearest first. */
const ROAD_IN_VIEW = 200;
/** Whoever stands between mountains feels his way out of them, no farther than this. */
const FAR = 1200;

/** The first spot of a road that one comes to, and the turning points before it. */
function joinRoad(routes: Overworld['routes'], from: Point, isFree: Tells, isClear: Tells) {
  const near = routes
    .flatMap(({ a, b, points }) => points.map((spot, at) => ({ a, b, points, at, spot })))
    .sort((one, other) => distanceBetween(one.spot, from) - distanceBetween(other.spot, from))
    .slice(0, ROAD_IN_VIEW);
  const inSight = near.find(({ spot }) => isOpenCountry(from, spot, isFree));
  if (inSight) return { toRoad: [], first: inSight };
  const isByRoad = (at: Point): boolean => near.some(({ spot }) => distanceBetween(spot, at) < FEELING);
  const toRoad = feelOut(from, isByRoad, isClear, FAR);
  const end = toRoad.at(-1);
  return { toRoad, first: (end && near.find(({ spot }) => distanceBetween(spot, end) < FEELING)) ?? near[0] };
}

/**
 * The turning points for somebody who goes straight to a place in the open: none where nothing is in the way, null where
 * he would not get there.
 */
export function wayAcross(from: Point, to: Point, isFree: Tells): Point[] | null {
  const isClear = withRoom(isFree);
  if (isOpenCountry(from, to, isClear)) return [];
  const steps = Math.ceil(distanceBetween(from, to) / FEELING);
  const line = Array.from({ length: steps }, (_, step) => ({
    x: from.x + ((to.x - from.x) * step) / steps,
    y: from.y + ((to.y - from.y) * step) / steps,
  }));
  const way = aroundObstacles(line, isClear);
  if (!way) return null;
  const last = way.at(-1) ?? from;
  if (distanceBetween(last, to) < CLOSE) return way;
  const rest = wayAround(last, to, isClear, CLOSE);
  return rest.length > 0 ? [...way, ...rest] : null;
}

/** Null where there is no way around. */
function aroundObstacles(way: readonly Point[], isClear: Tells): Point[] | null {
  const clear: Point[] = [];
  for (const spot of way) {
    const last = clear.at(-1);
    const gap = last ? distanceBetween(last, spot) : STRIDE;
    if (gap < STRIDE || !isClear(spot)) continue;
    if (last && !isOpenCountry(last, spot, isClear)) {
      const around = wayAround(last, spot, isClear, FEELING);
      if (around.length === 0) return null;
      clear.push(...around);
    }
    clear.push(spot);
  }
  return clear;
}

/** Between two turning points, in pixels. */
const STRIDE = 10;
/** Nobody walks so exactly that he could turn at the very edge of a pond. */
const ROOM = 5;

const withRoom =
  (isFree: Tells): Tells =>
  ({ x, y }) =>
    [-ROOM, ROOM].every((aside) => isFree({ x: x + aside, y: y - ROOM }) && isFree({ x: x + aside, y: y + ROOM }));

/** A way around something is felt out in steps of this many pixels, and no farther off than this. */
const FEELING = 8;
const DETOUR = 320;
/** As near as one has to come to the entrance of a wild place. */
const CLOSE = 40;

/** To somewhere nearer than `near`. */
const wayAround = (from: Point, to: Point, isClear: Tells, near: number): Point[] =>
  feelOut(from, (at) => distanceBetween(at, to) < near, isClear, DETOUR);

/** To the nearest place of which `isThere` is true; empty where there is no way. */
function feelOut(from: Point, isThere: Tells, isClear: Tells, farthest: number): Point[] {
  const keyOf = ({ x, y }: Point): string => `${Math.round(x - from.x)},${Math.round(y - from.y)}`;
  const cameFrom = new Map<string, Point | null>([[keyOf(from), null]]);
  const felt = [from];
  for (const at of felt) {
    if (isThere(at)) {
      const way: Point[] = [];
      for (let back: Point | null = at; back; back = cameFrom.get(keyOf(back)) ?? null) way.push(back);
      return way.reverse();
    }
    for (const { x, y } of OCTANT_STEPS) {
      const next = { x: at.x + x * FEELING, y: at.y + y * FEELING };
      const key = keyOf(next);
      if (cameFrom.has(key) || distanceBetween(next, from) > farthest || !isClear(next)) continue;
      cameFrom.set(key, at);
      felt.push(next);
    }
  }
  return [];
}
