/**
 * The people of a settlement in motion. Their schedules say in which building they belong, if in any; here they leave
 * it, walk on, run errands, meet and go in again. Nothing of it is kept when the player leaves.
 */
import { npcReleaseTime } from '../people/schedules';
import type { Npc } from '../records/people';
import type { Point } from '../records/world';
import type { TownDoor } from './doors';
import type { Yard } from './free-ground';
import type { TownGround } from './ground';
import { chooseGoal, endTalk, findErrands, findYardWork, stroll, walkToward } from './strolling';
import {
  isOutdoors,
  openSpot,
  type StreetMoment,
  stand,
  standingVillager,
  type Townsfolk,
  type Villager,
} from './villagers';

/** Nobody else comes out of a door while so many are about. */
const MOST_OUTDOORS = 6;
const AT_DOOR = 6;
const PATIENCE_S = 2;

/** Everybody is where the schedule has them, without having walked there. */
export function gatherTownsfolk(ground: TownGround, moment: StreetMoment, yards: readonly Yard[] = []): Townsfolk {
  const errands = [...findErrands(ground), ...findYardWork(ground, yards)];
  const folk: Townsfolk = { ground, all: [], byId: new Map(), errands };
  for (const npc of moment.npcs) settleIn(folk, npc, moment);
  return folk;
}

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
  if (folk.all.length > moment.npcs.length) forgetTheGone(folk, moment.npcs);
}

/** A sworn retainer, an adopted child or a guest who has travelled on no longer belongs to the settlement. */
function forgetTheGone({ all, byId }: Townsfolk, npcs: readonly Npc[]): void {
  const staying = new Set(npcs.map(({ id }) => id));
  for (const villager of [...all]) {
    if (staying.has(villager.npc.id)) continue;
    endTalk(villager);
    all.splice(all.indexOf(villager), 1);
    byId.delete(villager.npc.id);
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
