/** The people in the streets as the scene knows them for as long as it is open. */
import type { ErrandWay } from '../../data/towns/errands';
import type { Burden } from '../../data/towns/passers-by';
import type { DaySlot, Npc } from '../records/people';
import type { Point } from '../records/world';
import { isWalkable } from '../world/collision';
import type { TownDoor } from './doors';
import { isWithinReach, type Route, startRoute, type TownGround } from './ground';

export interface Errand {
  way: ErrandWay;
  point: Point;
}

export interface Villager {
  npc: Npc;
  /** The feet are 12 pixels below. */
  pos: Point;
  /** Inside and not seen, out and about, or on the way to a door. */
  mode: 'in' | 'out' | 'enter';
  /** Where the villager is, or is going in; null while out and about. */
  door: TownDoor | null;
  goal: Point;
  errand: Errand | null;
  /** Whom the villager is talking to. */
  partner: Villager | null;
  burden: Burden | null;
  /** Against the pace of other villagers. */
  pace: number;
  /** Seconds left to stand, and seconds without getting on. */
  idle: number;
  stalled: number;
  /** The moment of the scene from which the villager may leave a place; null while nothing calls. */
  release: number | null;
  route: Route;
  moving: boolean;
  looksRight: boolean;
  looksAway: boolean;
}

/** What the scene tells in every frame. */
export interface StreetMoment {
  npcs: readonly Npc[];
  /** The door behind which somebody belongs now; null in the streets. */
  doorOf(npc: Npc): TownDoor | null;
  day: number;
  slot: DaySlot;
  /** Seconds since the scene began. */
  time: number;
  player: Point;
  playerMoves: boolean;
  isSeen(point: Point): boolean;
  random(): number;
}

export interface Townsfolk {
  ground: TownGround;
  all: Villager[];
  byId: Map<string, Villager>;
  errands: readonly Errand[];
}

export const isOutdoors = (villager: Villager): boolean => villager.mode !== 'in' && villager.npc.alive;

/** Somebody who stands in the street and has nothing to do yet. */
export const standingVillager = (npc: Npc, { x, y }: Point): Villager => ({
  npc,
  pos: { x, y },
  mode: 'out',
  door: null,
  goal: { x, y },
  errand: null,
  partner: null,
  burden: null,
  pace: 1,
  idle: 0,
  stalled: 0,
  release: null,
  route: startRoute(),
  moving: false,
  looksRight: false,
  looksAway: false,
});

export function stand(pos: Point, place: Point): void {
  pos.x = place.x;
  pos.y = place.y;
}

/** Somewhere in the open, `away` from a point when one is given. */
export function openSpot({ ground }: Townsfolk, { random }: StreetMoment, away?: Point): Point {
  const { width, height, map, village } = ground;
  const least = 0.28 * Math.min(width, height);
  for (let attempt = 0; attempt < 24; attempt++) {
    const spot = { x: 64 + random() * (width - 128), y: 64 + random() * (height - 128) };
    if (away && Math.hypot(spot.x - away.x, spot.y - away.y) < least) continue;
    if (isWithinReach(spot, ground) && isWalkable(spot, map)) return spot;
  }
  return village.spawn;
}
