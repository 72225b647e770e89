/** The roads as a network, and who travels them: everyone's place follows from the world's seed and the time. */
import { distanceBetween } from '../base/geometry';
import { hashWithSeed, makeSeededRng, type Rng } from '../base/rng';
import type { Point, WorldRoute } from '../records/world';
import type { GameState } from '../state';

type TravellerKind = 'samurai' | 'monk' | 'peasant' | 'caravan';

/** Pixels on the world map in a game day. */
export const TRAVELLER_SPEEDS: Readonly<Record<TravellerKind, number>> = {
  samurai: 66000,
  monk: 50000,
  peasant: 58000,
  caravan: 38000,
};

/** One road as seen from one of its ends. */
interface RouteLink {
  to: number;
  edge: WorldRoute;
  /** True when the road is walked from its `a` to its `b`. */
  forward: boolean;
}

/** The roads that leave each settlement, by its node index. */
export type RouteGraph = Map<number, RouteLink[]>;

interface RoutePath {
  from: number;
  to: number;
  points: Point[];
  length: number;
}

export interface NodeTravelInfo {
  seat: boolean;
  shrine: boolean;
}

export interface Journey {
  id: string;
  origin: number;
  dest: number;
  kind: TravellerKind;
  route: RoutePath;
  /** The day of departure with its fraction. */
  depart: number;
  durationDays: number;
  /** Of a caravan; 0 for everybody else. */
  guards: number;
  packs: number;
}

/** Whole days before today on which somebody still on the road may have left. */
export const JOURNEY_LOOKBACK_DAYS = 2;
const CONSUMED_JOURNEY_DAYS = 3;

export function buildRouteGraph(routes: readonly WorldRoute[]): RouteGraph {
  const graph: RouteGraph = new Map();
  const link = (from: number, to: number, edge: WorldRoute, forward: boolean) => {
    const links = graph.get(from);
    if (links) links.push({ to, edge, forward });
    else graph.set(from, [{ to, edge, forward }]);
  };
  for (const route of routes) {
    if (route.points.length < 2) continue;
    link(route.a, route.b, route, true);
    link(route.b, route.a, route, false);
  }
  return graph;
}

function routePoints(route: WorldRoute, forward: boolean): Point[] {
  return forward ? route.points : route.points.toReversed();
}

export function polylineLength(points: readonly Point[]): number {
  let length = 0;
  for (let i = 1; i < points.length; i++) length += distanceBetween(points[i - 1]!, points[i]!);
  return length;
}

/** The way with the fewest roads, which need not be the shortest; of equal ones that by the oldest roads. */
export function findRoute(graph: RouteGraph, from: number, to: number): RoutePath | null {
  if (from === to) return null;
  const reachedBy = new Map<number, { from: number; link: RouteLink }>();
  const queue = [from];
  for (const node of queue) {
    if (node === to) break;
    for (const link of graph.get(node) ?? []) {
      if (link.to === from || reachedBy.has(link.to)) continue;
      reachedBy.set(link.to, { from: node, link });
      queue.push(link.to);
    }
  }
  const hops: RouteLink[] = [];
  for (let node = to; node !== from; ) {
    const hop = reachedBy.get(node);
    if (!hop) return null;
    hops.push(hop.link);
    node = hop.from;
  }
  const points: Point[] = [];
  for (const { edge, forward } of hops.reverse()) {
    const stretch = routePoints(edge, forward);
    const last = points[points.length - 1];
    const repeatsLast = last && distanceBetween(last, stretch[0]!) <= 0.5;
    points.push(...(repeatsLast ? stretch.slice(1) : stretch));
  }
  return { from, to, points, length: polylineLength(points) };
}

export function pointAlongRoute({ points, length }: Pick<RoutePath, 'points' | 'length'>, distance: number): Point {
  const first = points[0];
  if (!first) return { x: 0, y: 0 };
  if (points.length === 1 || distance <= 0) return { ...first };
  if (distance < length) {
    let walked = 0;
    for (let i = 1; i < points.length; i++) {
      const p = points[i - 1]!;
      const q = points[i]!;
      const segment = distanceBetween(p, q);
      if (walked + segment >= distance) {
        const f = segment === 0 ? 0 : (distance - walked) / segment;
        return { x: p.x + (q.x - p.x) * f, y: p.y + (q.y - p.y) * f };
      }
      walked += segment;
    }
  }
  return { ...points[points.length - 1]! };
}

/** The direction of travel at a distance along a route, as a unit vector. */
export function headingAlongRoute(path: Pick<RoutePath, 'points' | 'length'>, distance: number): Point {
  if (path.points.length < 2) return { x: 1, y: 0 };
  const behind = pointAlongRoute(path, Math.max(0, distance - 4));
  const ahead = pointAlongRoute(path, Math.min(path.length, distance + 4));
  const apart = distanceBetween(behind, ahead);
  if (apart === 0) return { x: 0, y: 0 };
  return { x: (ahead.x - behind.x) / apart, y: (ahead.y - behind.y) / apart };
}

/** Who sets out, for a draw u in [0, 1): samurai and caravans above all from the castle seats. */
function pickTravellerKind(u: number, seat: boolean): TravellerKind {
  const [samurai, caravan, peasant] = seat ? [0.4, 0.65, 0.9] : [0.1, 0.4, 0.85];
  if (u < samurai!) return 'samurai';
  if (u < caravan!) return 'caravan';
  return u < peasant! ? 'peasant' : 'monk';
}

/** Everybody who leaves a settlement on a day, each for a settlement one road away. */
export function planJourneys(
  worldSeed: number,
  origin: number,
  day: number,
  graph: RouteGraph,
  nodeInfo: readonly NodeTravelInfo[],
): Journey[] {
  const links = graph.get(origin);
  if (!links?.length) return [];
  const rng = makeSeededRng(hashWithSeed(`jny:${origin}:${day}`, worldSeed));
  const count = rng.int(6, 14);
  const journeys: Journey[] = [];
  for (let index = 0; index < count; index++) {
    let kind = pickTravellerKind(rng.next(), nodeInfo[origin]?.seat ?? false);
    const shrines = kind === 'monk' ? links.filter((link) => nodeInfo[link.to]?.shrine) : [];
    if (kind === 'monk' && shrines.length === 0) kind = 'peasant';
    const dest = pickLink(rng, kind === 'monk' ? shrines : links).to;
    const route = findRoute(graph, origin, dest);
    if (!route || route.length <= 0) continue;
    const depart = day + rng.next();
    const guards = kind === 'caravan' ? rng.int(1, 2) : 0;
    const packs = kind === 'caravan' ? rng.int(1, 2) : 0;
    const durationDays = route.length / TRAVELLER_SPEEDS[kind];
    journeys.push({
      id: `jny:${origin}:${day}:${index}`,
      origin,
      dest,
      kind,
      route,
      depart,
      durationDays,
      guards,
      packs,
    });
  }
  return journeys;
}

const pickLink = (rng: Rng, links: readonly RouteLink[]): RouteLink => links[rng.int(0, links.length - 1)]!;

export function isJourneyActive(journey: Journey, t: number): boolean {
  return journey.depart <= t && t <= journey.depart + journey.durationDays;
}

/** Where a traveller is at a time in days, or null when not on the road. */
export function journeyPositionAt(journey: Journey, t: number): { pos: Point; heading: Point } | null {
  if (!isJourneyActive(journey, t)) return null;
  const distance = (t - journey.depart) * TRAVELLER_SPEEDS[journey.kind];
  return { pos: pointAlongRoute(journey.route, distance), heading: headingAlongRoute(journey.route, distance) };
}

/** Remembers that the player has dealt with a traveller, and forgets those of days long past. */
export function consumeJourney(state: Pick<GameState, 'day' | 'consumedJourneys'>, id: string): void {
  const oldest = Math.floor(state.day) - CONSUMED_JOURNEY_DAYS;
  const ids = new Set([...state.consumedJourneys, id]);
  state.consumedJourneys = [...ids].filter((known) => !(Number(known.split(':')[2]) < oldest));
}
