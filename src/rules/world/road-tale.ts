/** What there is to tell of some days on the road: which way it went, and what was seen from it. */
import { ROAD_DAYS, ROAD_FIELDS, type RoadSight } from '../../data/world/road-days';
import { seasonName } from '../base/calendar';
import { distanceBetween } from '../base/geometry';
import { hashWithSeed } from '../base/rng';
import { tellAfresh } from '../days/telling';
import type { MapProp, Point, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { rainAt } from '../towns/weather';
import { isSea } from './coast';
import { pointAlongRoute, polylineLength } from './journeys';
import { distanceToNode } from './node-sizes';
import { wayByRoad } from './way-by-road';

/** A settlement this near to the road was passed through. */
const THROUGH = 40;
/** From here the land is seen. */
const SIGHT = 260;
/** Up to so many days have one thing to tell, and then two, and then three. */
const SHORT = 1;
const LONG = 5;

interface RoadDay {
  /** 1 for the first day of the journey. */
  day: number;
  text: string;
}

export interface RoadTale {
  way: readonly Point[];
  /** Passed through, in this order. */
  stations: readonly WorldNode[];
  days: readonly RoadDay[];
}

/**
 * `setOut` is the day on which the journey began, `from` the place. Nothing of it is drawn by lot; whoever goes up and
 * down one road remembers something else each time.
 */
export function roadTale(state: GameState, from: Point, goal: WorldNode, setOut: number, length: number): RoadTale {
  const { overworld, seed } = state;
  const way = [from, ...wayByRoad(overworld, from, goal.villageId), goal.pos];
  const route = { points: way, length: polylineLength(way) };
  const stations = stationsOf(overworld.nodes, way).filter(
    (node) => node !== goal && distanceToNode(node, from) > 2 * THROUGH,
  );

  const told = new Set<RoadSight>();
  const days: RoadDay[] = [];
  const count = length <= SHORT ? 1 : length <= LONG ? 2 : 3;
  for (let part = 0; part < count; part++) {
    const first = 1 + Math.floor((part * length) / count);
    const last = Math.floor(((part + 1) * length) / count);
    const whim = hashWithSeed(`road:${setOut}:${goal.villageId}:${part}`, seed);
    const day = first + (whim % (last - first + 1));
    const place = pointAlongRoute(route, ((day - 0.5) / length) * route.length);
    const nearest = overworld.nodes.reduce((one, other) =>
      distanceBetween(other.pos, place) < distanceBetween(one.pos, place) ? other : one,
    );
    const sights = sightsAt(state, place, setOut + day - 1, stations.includes(nearest)).filter(
      (sight) => !told.has(sight),
    );
    // What the sky did is remembered first, and then whatever it was.
    const sight = ['rain', 'snow'].includes(sights[0]!) ? sights[0]! : sights[(whim >>> 8) % sights.length]!;
    told.add(sight);
    const season = seasonName(setOut + day - 1);
    const [what, texts] =
      sight === 'fields' ? [`road-${season}`, ROAD_FIELDS[season]] : [`road-${sight}`, ROAD_DAYS[sight]];
    const named = sight === 'company' ? nextAhead(stations, way, place, goal) : nearest;
    days.push({ day, text: tellAfresh(state, what, texts, { place: named.name }) });
  }
  return { way, stations, days };
}

function stationsOf(nodes: readonly WorldNode[], way: readonly Point[]): WorldNode[] {
  const passed: WorldNode[] = [];
  for (const point of way) {
    const node = nodes.find((each) => distanceToNode(each, point) < THROUGH);
    if (node && !passed.includes(node)) passed.push(node);
  }
  return passed;
}

/** The settlement that somebody on the road comes to next. */
function nextAhead(stations: readonly WorldNode[], way: readonly Point[], place: Point, goal: WorldNode): WorldNode {
  const nearestTo = (point: Point): number =>
    way.reduce((best, each, i) => (distanceBetween(each, point) < distanceBetween(way[best]!, point) ? i : best), 0);
  const here = nearestTo(place);
  return stations.find(({ pos }) => nearestTo(pos) > here) ?? goal;
}

/** Everything that the day could be remembered for; never empty. */
function sightsAt(
  { seed, overworld }: Pick<GameState, 'seed' | 'overworld'>,
  place: Point,
  day: number,
  isStation: boolean,
): RoadSight[] {
  const near = (range: number, isWanted: (prop: MapProp) => boolean): boolean =>
    overworld.props.some((prop) => isWanted(prop) && isNear(prop, place, range));
  const sights: RoadSight[] = [];
  if ([0.3, 0.45, 0.6].some((hour) => rainAt(seed, day, hour) > 0.3)) sights.push('rain');
  if (seasonName(day) === 'Winter' && hashWithSeed(`snow:${day}`, seed) % 3 === 0) sights.push('snow');
  if (near(SIGHT, isSea)) sights.push('sea');
  if (near(SIGHT / 2, ({ kind }) => kind === 'mountain')) sights.push('mountains');
  if (near(SIGHT, ({ kind }) => kind === 'bridge')) sights.push('river');
  if (near(SIGHT / 4, ({ kind }) => kind === 'forest')) sights.push('woods');
  if (near(SIGHT, ({ kind }) => kind === 'paddy')) sights.push('fields');
  if (isStation) sights.push('lodging');
  return [...sights, 'company', 'fields'];
}

const isNear = ({ x, y, w, h }: MapProp, point: Point, range: number): boolean =>
  point.x > x - range && point.x < x + w + range && point.y > y - range && point.y < y + h + range;
