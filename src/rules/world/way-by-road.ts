/** The way to a distant settlement, for somebody who keeps to the roads. */
import { distanceBetween } from '../base/geometry';
import type { Overworld, Point } from '../records/world';
import { buildRouteGraph, findRoute, polylineLength } from './journeys';

/** How far apart the spots are at which a way across country is looked at: less than a walker is wide. */
const LOOK_EVERY = 12;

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
  return (
    ways.filter((way) => way.length > 0).sort((one, other) => polylineLength(one) - polylineLength(other))[0] ?? []
  );
}
