/** Who lives in which house of a settlement, and where the homeless sleep. */
import { DAY_SLOTS } from '../base/calendar';
import type { Npc, NpcRole } from '../records/people';
import type { Village } from '../records/world';
import { isChildAge } from './npc-stats';
import { isFixedVenueNpc } from './schedules';

/** They live in the manor or the shrine. */
const UNHOUSED_ROLES: readonly NpcRole[] = ['lord', 'emperor', 'monk'];

const PEOPLE_PER_HOUSE = 3;
const SMALLEST_CAPACITY = 22;

export function houseIdsOfVillage(village: Pick<Village, 'props'>): string[] {
  return village.props.filter((prop) => prop.kind === 'house').map((_, index) => `house-${index}`);
}

/** The living residents a settlement takes before it turns newcomers away. */
export function villageNpcCapacity(houses: number): number {
  return Math.max(SMALLEST_CAPACITY, houses * PEOPLE_PER_HOUSE);
}

export function livingCount(npcs: readonly Npc[]): number {
  return npcs.reduce((count, npc) => count + (npc.alive ? 1 : 0), 0);
}

/** A monk's children have their father's role but grow up with their mother. */
function needsNoHouse(npc: Npc): boolean {
  return isFixedVenueNpc(npc) || (UNHOUSED_ROLES.includes(npc.role) && !isChildAge(npc));
}

/** Households move in together; once every house is taken they share. */
export function assignHomes(npcs: readonly Npc[], houseIds: readonly string[]): void {
  if (houseIds.length === 0) return;
  const homeOf = new Map<string, string>();
  for (const npc of npcs) {
    if (npc.homeId && !homeOf.has(npc.houseId)) homeOf.set(npc.houseId, npc.homeId);
  }
  let next = homeOf.size;
  for (const npc of npcs) {
    if (npc.homeId || needsNoHouse(npc)) continue;
    let home = homeOf.get(npc.houseId);
    if (home === undefined) {
      home = houseIds[next++ % houseIds.length]!;
      homeOf.set(npc.houseId, home);
    }
    npc.homeId = home;
  }
}

const hasManor = ({ structures }: Pick<Village, 'structures'>): boolean => structures.some(({ id }) => id === 'manor');

function spendDaysAt({ schedule }: Npc, place: string, insteadOf: string): void {
  for (const slot of DAY_SLOTS) if (schedule[slot] === insteadOf) schedule[slot] = place;
}

/** Where no manor stands, a ruler and the family take a house. */
export function houseRulers(village: Pick<Village, 'props' | 'structures'>, household: readonly Npc[]): void {
  if (hasManor(village)) return;
  const home = household.find(({ homeId }) => homeId)?.homeId ?? houseIdsOfVillage(village)[0] ?? null;
  for (const npc of household) {
    npc.homeId ??= home;
    spendDaysAt(npc, 'home', 'manor');
  }
}

/** A family that had a house in a village follows its ruler into the manor. */
export function moveIntoManor(village: Pick<Village, 'structures'>, household: readonly Npc[]): void {
  if (hasManor(village)) for (const npc of household) spendDaysAt(npc, 'manor', 'home');
}

/** Nobody spends the night in the street. */
export function ensureNightShelter(npcs: readonly Npc[]): void {
  for (const npc of npcs) {
    if (npc.schedule.night !== 'roam') continue;
    if (npc.homeId) npc.schedule.night = 'home';
    else if (!needsNoHouse(npc)) npc.schedule.night = 'inn';
  }
}
