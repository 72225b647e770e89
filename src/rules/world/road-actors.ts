/** Whom the player can meet between the settlements today: travellers on the roads, beasts and bandits off them. */
import { distanceBetween } from '../base/geometry';
import { hashWithSeed, makeSeededRng, type Rng } from '../base/rng';
import { beastEncounterMult } from '../people/techniques';
import type { Person } from '../records/people';
import type { Point, Rect, RoadActor } from '../records/world';
import { ACTOR_CELL_SIZE, actorCellKey, BEAST_KINDS, distanceToNearestNode } from './actor-motion';
import { isNearRect, type RectIndex, rectAt } from './rect-index';

/** Squares looked at on each side of the player's own; the four corners are left out. */
const ACTOR_SPAWN_RADIUS = 3;
const ACTOR_CELL_CHANCE = 0.15;
/** How far from every settlement bandits lurk, and how far beyond them the beasts take over. */
const BANDIT_MIN_NODE_DISTANCE = 400;
const BEAST_MIN_NODE_DISTANCE = 660;
/** The longest way along the road to each side of where a traveller stands. */
const TRAVELLER_MAX_REACH = 220;
const WILD_ACTOR_RANGE = 90;

const WORLD_RIM = 20;
/** A point this far beside a road still counts as on it. */
const ROAD_MARGIN = 6;
const TRAVELLER_STEP = 10;

export interface RoadActorSpawnInput {
  seed: number;
  day: number;
  /** Where the player is. */
  center: Point;
  /** The world map's `path` props. */
  roads: RectIndex;
  /** Where the settlements lie. */
  nodes: readonly Point[];
  world: { w: number; h: number };
  isWalkable: (p: Point) => boolean;
  clearedSpots?: Readonly<Record<string, number>>;
  /** The head of the house, whom some beasts avoid. */
  traveler: Pick<Person, 'blood'>;
}

/** The day's actors around the player, row by row from the north. The same day always has the same ones. */
export function spawnRoadActors(input: RoadActorSpawnInput): RoadActor[] {
  const day = Math.floor(input.day);
  const column = Math.floor(input.center.x / ACTOR_CELL_SIZE);
  const row = Math.floor(input.center.y / ACTOR_CELL_SIZE);
  const actors: RoadActor[] = [];
  for (let dy = -ACTOR_SPAWN_RADIUS; dy <= ACTOR_SPAWN_RADIUS; dy++) {
    for (let dx = -ACTOR_SPAWN_RADIUS; dx <= ACTOR_SPAWN_RADIUS; dx++) {
      if (Math.abs(dx) === ACTOR_SPAWN_RADIUS && Math.abs(dy) === ACTOR_SPAWN_RADIUS) continue;
      const actor = spawnInCell(input, column + dx, row + dy, day);
      if (actor) actors.push(actor);
    }
  }
  return actors;
}

function spawnInCell(input: RoadActorSpawnInput, cx: number, cy: number, day: number): RoadActor | undefined {
  const rng = makeSeededRng(hashWithSeed(`actor:${cx}:${cy}:${day}`, input.seed));
  if (!rng.chance(ACTOR_CELL_CHANCE)) return undefined;
  const spot = { x: (cx + rng.next()) * ACTOR_CELL_SIZE, y: (cy + rng.next()) * ACTOR_CELL_SIZE };
  const { w, h } = input.world;
  if (spot.x < WORLD_RIM || spot.y < WORLD_RIM || spot.x > w - WORLD_RIM || spot.y > h - WORLD_RIM) return undefined;

  const id = `a-${cx}-${cy}-${day}`;
  const road = rectAt(input.roads, spot.x, spot.y);
  if (road) return makeTravellerActor(rng, id, spot, road, input.roads);
  if (!input.isWalkable(spot) || isNearRoad(spot, input.roads)) return undefined;
  const clearedAt = input.clearedSpots?.[actorCellKey(spot)];
  if (clearedAt !== undefined && day < clearedAt + 1) return undefined;

  const distance = distanceToNearestNode(spot, input.nodes);
  if (distance >= BEAST_MIN_NODE_DISTANCE) {
    const beastFactor = beastEncounterMult(input.traveler);
    if (beastFactor < 1 && !rng.chance(beastFactor)) return undefined;
    return makeBeastActor(rng, id, spot, input.roads, input.isWalkable);
  }
  if (distance < BANDIT_MIN_NODE_DISTANCE) return undefined;
  return makeBanditActor(rng, id, spot, input.roads, input.isWalkable);
}

export function isNearRoad(p: Point, roads: RectIndex): boolean {
  return isNearRect(roads, p.x, p.y, ROAD_MARGIN);
}

/** A traveller or a caravan that paces the road on which it stands. */
export function makeTravellerActor(rng: Rng, id: string, spot: Point, road: Rect, roads: RectIndex): RoadActor {
  const isCaravan = rng.chance(0.3);
  const along = isRoadHorizontal(spot, road, roads) ? { x: 1, y: 0 } : { x: 0, y: 1 };
  const endOf = (sign: number) => {
    let end = { ...spot };
    for (let reach = TRAVELLER_STEP; reach <= TRAVELLER_MAX_REACH; reach += TRAVELLER_STEP) {
      const next = { x: spot.x + along.x * reach * sign, y: spot.y + along.y * reach * sign };
      if (!isNearRoad(next, roads)) break;
      end = next;
    }
    return end;
  };
  const a = endOf(-1);
  const b = endOf(1);
  const speed = isCaravan ? 26 : 40;
  const length = Math.max(24, distanceBetween(a, b));
  const phase = rng.next();
  const guards = isCaravan ? rng.int(1, 2) : 0;
  const packs = isCaravan ? rng.int(1, 2) : 0;
  return {
    id,
    kind: isCaravan ? 'caravan' : 'traveler',
    a,
    b,
    period: Math.max(6, (length * 2) / speed),
    phase,
    pos: { ...a },
    face: 1,
    guards,
    packs,
    menace: 0,
  };
}

function isRoadHorizontal(spot: Point, road: Rect, roads: RectIndex): boolean {
  const goes = (dx: number, dy: number) =>
    isNearRoad({ x: spot.x + dx, y: spot.y + dy }, roads) || isNearRoad({ x: spot.x - dx, y: spot.y - dy }, roads);
  const eastWest = goes(36, 0);
  const northSouth = goes(0, 36);
  return eastWest === northSouth ? road.w >= road.h : eastWest;
}

function makeBeastActor(
  rng: Rng,
  id: string,
  spot: Point,
  roads: RectIndex,
  isWalkable: (p: Point) => boolean,
): RoadActor {
  const kind = rng.pick(BEAST_KINDS);
  const menace = rng.next();
  return { ...roamAround(rng, spot, roads, isWalkable, { speed: 34, shortest: 5, idle: 8 }), id, kind, menace };
}

function makeBanditActor(
  rng: Rng,
  id: string,
  spot: Point,
  roads: RectIndex,
  isWalkable: (p: Point) => boolean,
): RoadActor {
  const menace = 0.25 + rng.next() * 0.5;
  const pace = { speed: 30, shortest: 6, idle: 9 };
  return { ...roamAround(rng, spot, roads, isWalkable, pace), id, kind: 'bandit', menace };
}

/** A patrol from the spot to some place near by, or none when that place is no open ground. */
function roamAround(
  rng: Rng,
  spot: Point,
  roads: RectIndex,
  isWalkable: (p: Point) => boolean,
  /** Pixels a second, and the periods in seconds of the shortest patrol and of standing still. */
  pace: { speed: number; shortest: number; idle: number },
): Omit<RoadActor, 'id' | 'kind' | 'menace'> {
  const angle = rng.next() * 2 * Math.PI;
  const radius = WILD_ACTOR_RANGE * (0.4 + rng.next() * 0.6);
  const target = { x: spot.x + Math.cos(angle) * radius, y: spot.y + Math.sin(angle) * radius };
  const b = isWalkable(target) && !isNearRoad(target, roads) ? target : { ...spot };
  const distance = distanceBetween(spot, b);
  const period = distance === 0 ? pace.idle : Math.max(pace.shortest, (distance * 2) / pace.speed);
  const phase = rng.next();
  const face = rng.chance(0.5) ? 1 : -1;
  return { a: { ...spot }, b, period, phase, pos: { ...spot }, face, guards: 0, packs: 0 };
}
