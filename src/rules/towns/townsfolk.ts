/**
 * The people of a settlement in motion. Their schedules say in which building they belong, if in any; here they leave
 * it, wander, and go in again. Nothing of it is kept when the player leaves.
 */
import { npcReleaseTime } from '../people/schedules';
import type { Npc } from '../records/people';
import type { TownDoor } from './doors';
import type { TownGround } from './ground';
import { openSpot, stroll, walkToward } from './strolling';
import { isOutdoors, type StreetMoment, standingVillager, type Townsfolk, type Villager } from './villagers';

/** Nobody else sets out while so many are about. */
const MOST_OUTDOORS = 6;
const AT_DOOR = 6;
const PATIENCE_S = 2;

/** Everybody is where the schedule has them, without having walked there. */
export function gatherTownsfolk(ground: TownGround, moment: StreetMoment): Townsfolk {
  const folk: Townsfolk = { ground, all: [], byId: new Map() };
  for (const npc of moment.npcs) settleIn(folk, npc, moment);
  return folk;
}

function settleIn(folk: Townsfolk, npc: Npc, moment: StreetMoment): Villager {
  const door = moment.doorOf(npc);
  const villager = standingVillager(npc, door ? door.point : openSpot(folk, moment));
  villager.mode = door ? 'in' : 'out';
  villager.door = door;
  folk.all.push(villager);
  folk.byId.set(npc.id, villager);
  return villager;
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
    if (due === villager.door) villager.release = null;
    else if (villager.mode === 'enter') setOut(folk, villager, due, moment);
    else if (due && villager.mode === 'out' && !moment.isSeen(villager.pos)) goInside(villager, due);
    else if (outdoors < MOST_OUTDOORS && isReleased(villager, moment)) setOut(folk, villager, due, moment);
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
    all.splice(all.indexOf(villager), 1);
    byId.delete(villager.npc.id);
  }
}

/** People set out one after another when the hour calls them, not all at once. */
function isReleased(villager: Villager, { time, day, slot }: StreetMoment): boolean {
  villager.release ??= time + npcReleaseTime(villager.npc, day, slot);
  return time >= villager.release;
}

/** To a door, or just out into the streets. */
function setOut(folk: Townsfolk, villager: Villager, due: TownDoor | null, moment: StreetMoment): void {
  villager.mode = due ? 'enter' : 'out';
  villager.door = due;
  villager.release = null;
  villager.stalled = 0;
  villager.idle = 0;
  if (!due) villager.goal = openSpot(folk, moment, villager.pos);
}

function goInside(villager: Villager, door: TownDoor): void {
  villager.mode = 'in';
  villager.door = door;
  villager.release = null;
  villager.pos.x = door.point.x;
  villager.pos.y = door.point.y;
}

function walkIn(folk: Townsfolk, villager: Villager, moment: StreetMoment, dt: number): void {
  const door = villager.door!;
  const left = Math.hypot(door.point.x - villager.pos.x, door.point.y - villager.pos.y);
  if (left < AT_DOOR || !moment.isSeen(villager.pos)) {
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
