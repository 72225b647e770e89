/** The way to a distant settlement, for somebody who keeps to the roads. */
import { distanceBetween } from '../base/geometry';
import type { Overworld, Point } from '../records/world';
import { buildRouteGraph, findRoute, polylineLength } from './journeys';

/** Its turning points, from the nearest spot of a road on; empty where no road leads there. */
export function wayByRoad(
  { nodes, routes }: Pick<Overworld, 'nodes' | 'routes'>,
  from: Point,
  villageId: string,
): Point[] {
  const goal = nodes.findIndex((node) => node.villageId === villageId);
  let nearest: { a: number; b: number; points: readonly Point[]; at: number } | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const { a, b, points } of routes) {
    for (let at = 0; at < points.length; at++) {
      const away = distanceBetween(points[at]!, from);
      if (away >= least) continue;
      least = away;
      nearest = { a, b, points, at };
    }
  }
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
