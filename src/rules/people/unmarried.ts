/** The young and unmarried of a settlement: there is always somebody to court, for the player and for the neighbours. */
import { SURNAMES } from '../../data/people/names';
import { ARCHETYPE_ROLES, FEMALE_ONLY_ROLES } from '../../data/people/npc-roles';
import { hashString32 } from '../base/rng';
import type { Gender, Npc, NpcRole } from '../records/people';
import type { Village } from '../records/world';
import { ADULT_AGE } from './bonds';
import { assignHomes, ensureNightShelter, houseIdsOfVillage, livingCount, villageNpcCapacity } from './homes';
import { createFounderNpc, givenNamesOf } from './npc-factory';

/** Of each sex, in every settlement. */
const KEPT_UNMARRIED = 2;
const PEOPLE_PER_CHILD = 8;
const SEXES: readonly Gender[] = ['female', 'male'];
const OLDEST = 30;
/** Where a settlement is full, no child is conceived. */
const ROOM_FOR_CHILDREN = 4;
const OLDEST_NEWCOMER = 24;
/** Rulers wed among their own; monks and courtesans do not. */
export const UNWED_ROLES: readonly NpcRole[] = ['lord', 'emperor', 'monk', 'courtesan'];

function unmarriedOf(npcs: readonly Npc[], gender: Gender): Npc[] {
  return npcs.filter(
    (npc) =>
      npc.alive &&
      npc.gender === gender &&
      npc.age >= ADULT_AGE &&
      npc.age <= OLDEST &&
      !npc.spouse &&
      !npc.spouseId &&
      !UNWED_ROLES.includes(npc.role),
  );
}

/** A wedding leaves somebody for the player's house; fewer where the streets are without children. */
export function canSpareCouple(npcs: readonly Npc[]): boolean {
  const children = npcs.filter(({ alive, age }) => alive && age < ADULT_AGE).length;
  const kept = children * PEOPLE_PER_CHILD < livingCount(npcs) ? 1 : KEPT_UNMARRIED;
  return SEXES.every((gender) => unmarriedOf(npcs, gender).length > kept);
}

/** At each year's start one young man and one young woman come where those are few. Draws nothing. */
export function welcomeUnmarried(village: Pick<Village, 'id' | 'archetype' | 'props' | 'npcs'>, arrived: string): void {
  const { id: villageId, archetype, npcs } = village;
  const houses = houseIdsOfVillage(village);
  const room = villageNpcCapacity(houses.length) - ROOM_FOR_CHILDREN;
  for (const gender of SEXES) {
    const here = unmarriedOf(npcs, gender).length;
    if (here >= KEPT_UNMARRIED || (here > 0 && livingCount(npcs) >= room)) continue;
    const id = `${villageId}-young-${gender}${arrived}`;
    const hash = hashString32(id);
    const roles = ARCHETYPE_ROLES[archetype].filter(
      (role) => !UNWED_ROLES.includes(role) && (gender === 'female' ? isWomansTrade(role) : role !== 'lady'),
    );
    const names = givenNamesOf(gender);
    const name = `${SURNAMES[(hash >>> 4) % SURNAMES.length]} ${names[(hash >>> 8) % names.length]}`;
    const age = ADULT_AGE + ((hash >>> 12) % (OLDEST_NEWCOMER - ADULT_AGE + 1));
    const npc = createFounderNpc(id, roles[hash % roles.length]!, gender, name, age, id, null);
    npc.title += ' — lately come to settle here';
    npcs.push(npc);
  }
  assignHomes(npcs, houses);
  ensureNightShelter(npcs);
}

const isWomansTrade = (role: NpcRole): boolean =>
  FEMALE_ONLY_ROLES.includes(role) || role === 'peasant' || role === 'merchant';
