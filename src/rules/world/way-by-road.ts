/** The way to a distant place: by the roads, or across the country and around what is in the way. */
import { distanceBetween, OCTANT_STEPS } from '../base/geometry';
import type { Overworld, Point } from '../records/world';
import { buildRouteGraph, findRoute, polylineLength } from './journeys';

/** How far apart the spots are at which a way across country is looked at: a walker is caught by a thin edge of rock. */
const LOOK_EVERY = 4;

/** Whether nothing stands between two points; `isFree` says so of a spot. */
export function isOpenCountry(from: Point, to: Point, isFree: (spot: Point) => boolean): boolean {
  const looks = Math.ceil(distanceBetween(from, to) / LOOK_EVERY);
  for (let look = 1; look < looks; look++) {
    const share = look / looks;
    if (!isFree({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share })) return false;
  }
  return true;
}

/** Its turning points, from the nearest spot of a road that can be reached; empty where no road leads there. */
export function wayByRoad(
  { nodes, routes }: Pick<Overworld, 'nodes' | 'routes'>,
  from: Point,
  villageId: string,
  isFree: (spot: Point) => boolean = () => true,
): Point[] {
  const goal = nodes.findIndex((node) => node.villageId === villageId);
  const spots = routes
    .flatMap(({ a, b, points }) => points.map((spot, at) => ({ a, b, points, at, away: distanceBetween(spot, from) })))
    .sort((one, other) => one.away - other.away);
  const nearest = spots.find(({ points, at }) => isOpenCountry(from, points[at]!, isFree)) ?? spots[0];
  if (!nearest || goal < 0) return [];
  const { a, b, points, at } = nearest;
  const graph = buildRouteGraph(routes);
  const goOn = (stretch: readonly Point[], end: number): Point[] => {
    const rest = end === goal ? [] : findRoute(graph, end, goal)?.points;
    return rest ? [...stretch, ...rest] : [];
  };
  const ways = [goOn(points.slice(0, at + 1).reverse(), a), goOn(points.slice(at), b)];
  const [way = []] = ways
    .filter(({ length }) => length > 0)
    .sort((one, other) => polylineLength(one) - polylineLength(other));
  return aroundObstacles(way, withRoom(isFree));
}

/** The turning points for somebody who goes straight to a place in the open; empty where nothing is in the way. */
export function wayAcross(from: Point, to: Point, isFree: (spot: Point) => boolean): Point[] {
  const isClear = withRoom(isFree);
  if (isOpenCountry(from, to, isClear)) return [];
  const steps = Math.ceil(distanceBetween(from, to) / FEELING);
  const line = Array.from({ length: steps }, (_, step) => ({
    x: from.x + ((to.x - from.x) * step) / steps,
    y: from.y + ((to.y - from.y) * step) / steps,
  }));
  const way = aroundObstacles(line, isClear);
  const last = way.at(-1) ?? from;
  return distanceBetween(last, to) < CLOSE ? way : [...way, ...wayAround(last, to, isClear, CLOSE)];
}

/** Even a road touches the water in places that it runs along or is about to cross: there a walker goes around. */
function aroundObstacles(way: readonly Point[], isClear: (spot: Point) => boolean): Point[] {
  const clear: Point[] = [];
  for (const spot of way) {
    const last = clear.at(-1);
    const gap = last ? distanceBetween(last, spot) : STRIDE;
    if (gap < STRIDE || !isClear(spot)) continue;
    // Nothing that bars the way is so small that it fits into a stride.
    const isBarred = last && gap > 2 * STRIDE && !isOpenCountry(last, spot, isClear);
    if (isBarred) clear.push(...wayAround(last, spot, isClear, FEELING));
    clear.push(spot);
  }
  return clear;
}

/** Between two turning points, in pixels. */
const STRIDE = 10;
/** Nobody walks so exactly that he could turn at the very edge of a pond. */
const ROOM = 5;

const withRoom =
  (isFree: (spot: Point) => boolean) =>
  ({ x, y }: Point): boolean =>
    [-ROOM, ROOM].every((aside) => isFree({ x: x + aside, y: y - ROOM }) && isFree({ x: x + aside, y: y + ROOM }));

/** The way around is felt out in steps of this many pixels, and no farther off than this. */
const FEELING = 8;
const DETOUR = 320;
/** As near as one has to come to the entrance of a wild place. */
const CLOSE = 40;

/** To somewhere nearer than `near`; empty where there is no way. */
function wayAround(from: Point, to: Point, isClear: (spot: Point) => boolean, near: number): Point[] {
  const keyOf = ({ x, y }: Point): string => `${Math.round(x - from.x)},${Math.round(y - from.y)}`;
  const cameFrom = new Map<string, Point | null>([[keyOf(from), null]]);
  const felt = [from];
  for (const at of felt) {
    if (distanceBetween(at, to) < near) {
      const way: Point[] = [];
      for (let back: Point | null = at; back; back = cameFrom.get(keyOf(back)) ?? null) way.push(back);
      return way.reverse();
    }
    for (const { x, y } of OCTANT_STEPS) {
      const next = { x: at.x + x * FEELING, y: at.y + y * FEELING };
      const key = keyOf(next);
      if (cameFrom.has(key) || distanceBetween(next, from) > DETOUR || !isClear(next)) continue;
      cameFrom.set(key, at);
      felt.push(next);
    }
  }
  return [];
}
