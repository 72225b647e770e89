/** The people in the streets as the scene knows them for as long as it is open. */
import type { DaySlot, Npc } from '../records/people';
import type { Point } from '../records/world';
import type { TownDoor } from './doors';
import { type Route, startRoute, type TownGround } from './ground';

export interface Villager {
  npc: Npc;
  /** The feet are 12 pixels below. */
  pos: Point;
  /** Inside and not seen, out and about, or on the way to a door. */
  mode: 'in' | 'out' | 'enter';
  /** Where the villager is, or is going in; null while out and about. */
  door: TownDoor | null;
  /** Where a walk through the streets leads. */
  goal: Point;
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
  isSeen(point: Point): boolean;
  random(): number;
}

export interface Townsfolk {
  ground: TownGround;
  all: Villager[];
  byId: Map<string, Villager>;
}

export const isOutdoors = (villager: Villager): boolean => villager.mode !== 'in' && villager.npc.alive;

/** Somebody who stands in the street and has nowhere to go yet. */
export const standingVillager = (npc: Npc, { x, y }: Point): Villager => ({
  npc,
  pos: { x, y },
  mode: 'out',
  door: null,
  goal: { x, y },
  idle: 0,
  stalled: 0,
  release: null,
  route: startRoute(),
  moving: false,
  looksRight: false,
  looksAway: false,
});
