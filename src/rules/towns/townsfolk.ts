/**
 * The people of a settlement in motion. Their schedules say in which building they belong, if in any; here they leave
 * it, walk on, run errands, meet and go in again. Nothing of it is kept when the player leaves.
 */
import type { ErrandWay } from '../../data/towns/errands';
import { npcReleaseTime } from '../people/schedules';
import type { DaySlot, Npc } from '../records/people';
import type { Point } from '../records/world';
import { isWalkable } from '../world/collision';
import type { TownDoor } from './doors';
import { type Route, startRoute, type TownGround } from './ground';
import { chooseGoal, endTalk, findErrands, stroll, walkToward } from './strolling';

/** Nobody else comes out of a door while so many are about. */
const MOST_OUTDOORS = 6;
const AT_DOOR = 6;
const PATIENCE_S = 2;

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

/** Everybody is where the schedule has them, without having walked there. */
export function gatherTownsfolk(ground: TownGround, moment: StreetMoment): Townsfolk {
  const folk: Townsfolk = { ground, all: [], byId: new Map(), errands: findErrands(ground) };
  for (const npc of moment.npcs) settleIn(folk, npc, moment);
  return folk;
}

/** Somebody who stands in the street and has nothing to do yet. */
export const standingVillager = (npc: Npc, { x, y }: Point): Villager => ({
  npc,
  pos: { x, y },
  mode: 'out',
  door: null,
  goal: { x, y },
  errand: null,
  partner: null,
  pace: 1,
  idle: 0,
  stalled: 0,
  release: null,
  route: startRoute(),
  moving: false,
  looksRight: false,
  looksAway: false,
});

function settleIn(folk: Townsfolk, npc: Npc, moment: StreetMoment): Villager {
  const door = moment.doorOf(npc);
  const villager = standingVillager(npc, door ? door.point : firstSpot(folk, moment));
  villager.mode = door ? 'in' : 'out';
  villager.door = door;
  villager.looksRight = moment.random() < 0.5;
  folk.all.push(villager);
  folk.byId.set(npc.id, villager);
  return villager;
}

/** Whoever is about when the player arrives is rather near, at something worth doing. */
function firstSpot(folk: Townsfolk, moment: StreetMoment): Point {
  const { errands, all } = folk;
  let nearest: Point | null = null;
  let least = Infinity;
  for (let look = 0; look < 6 && errands.length > 0; look++) {
    const { point } = errands[Math.floor(moment.random() * errands.length)]!;
    const distance = Math.hypot(point.x - moment.player.x, point.y - moment.player.y);
    const isTaken = all.some(({ pos }) => Math.hypot(pos.x - point.x, pos.y - point.y) < 40);
    if (distance < 60 || distance >= least || isTaken) continue;
    nearest = point;
    least = distance;
  }
  return nearest ?? openSpot(folk, moment);
}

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
    if (isWalkable(spot, map)) return spot;
  }
  return village.spawn;
}

export function stepTownsfolk(folk: Townsfolk, moment: StreetMoment, dt: number): void {
  let outdoors = 0;
  for (const villager of folk.all) if (isOutdoors(villager)) outdoors++;
  for (const npc of moment.npcs) {
    const villager = folk.byId.get(npc.id) ?? settleIn(folk, npc, moment);
    villager.npc = npc;
    villager.moving = false;
    if (!npc.alive) continue;
    villager.route.rest -= dt;
    const wasOut = villager.mode !== 'in';
    const due = moment.doorOf(npc);
    if (villager.mode === 'in') considerLeaving(folk, villager, due, moment, outdoors);
    else if (due) considerGoingIn(villager, due, moment);
    else if (villager.mode === 'enter') goOut(folk, villager, moment);
    if (villager.mode === 'enter') walkIn(folk, villager, moment, dt);
    else if (villager.mode === 'out') stroll(folk, villager, moment, dt);
    outdoors += Number(villager.mode !== 'in') - Number(wasOut);
  }
}

function considerLeaving(
  folk: Townsfolk,
  villager: Villager,
  due: TownDoor | null,
  moment: StreetMoment,
  outdoors: number,
): void {
  if (due === villager.door) {
    villager.release = null;
    return;
  }
  // Whoever goes from one house to another where nobody looks is there at once.
  if (due && !moment.isSeen(villager.pos) && !moment.isSeen(due.point)) {
    goInside(villager, due);
    return;
  }
  if (outdoors >= MOST_OUTDOORS || !isReleased(villager, moment)) return;
  if (due) headIn(villager, due);
  else goOut(folk, villager, moment);
}

function considerGoingIn(villager: Villager, due: TownDoor, moment: StreetMoment): void {
  if (villager.mode === 'enter') {
    if (villager.door !== due) headIn(villager, due);
  } else if (!moment.isSeen(villager.pos)) goInside(villager, due);
  else if (isReleased(villager, moment)) headIn(villager, due);
}

/** People set out one after another when the hour calls them, not all at once. */
function isReleased(villager: Villager, { time, day, slot }: StreetMoment): boolean {
  villager.release ??= time + npcReleaseTime(villager.npc, day, slot);
  return time >= villager.release;
}

function headIn(villager: Villager, door: TownDoor): void {
  endTalk(villager);
  villager.mode = 'enter';
  villager.door = door;
  villager.errand = null;
  villager.release = null;
  villager.stalled = 0;
}

function goInside(villager: Villager, door: TownDoor): void {
  headIn(villager, door);
  villager.mode = 'in';
  stand(villager.pos, door.point);
}

function goOut(folk: Townsfolk, villager: Villager, moment: StreetMoment): void {
  villager.mode = 'out';
  villager.door = null;
  villager.release = null;
  chooseGoal(folk, villager, moment);
}

function walkIn(folk: Townsfolk, villager: Villager, moment: StreetMoment, dt: number): void {
  const door = villager.door!;
  const left = Math.hypot(door.point.x - villager.pos.x, door.point.y - villager.pos.y);
  const isUnseen = !moment.isSeen(villager.pos) && !moment.isSeen(door.point);
  if (left < AT_DOOR || isUnseen) {
    goInside(villager, door);
    return;
  }
  if (walkToward(folk, villager, door.point, left, moment, dt, false)) {
    villager.stalled = 0;
    return;
  }
  villager.stalled += dt;
  if (villager.stalled > PATIENCE_S) goInside(villager, door);
}
