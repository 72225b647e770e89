/** The peopling of a settlement: first residents, households, keepers, and those who come later. */
import { SURNAMES } from '../../data/people/names';
import {
  ARCHETYPE_ROLES,
  FEMALE_ONLY_ROLES,
  KEEPER_VENUES,
  REQUIRED_ROLES,
  ROLE_AGE_RANGES,
  VENUE_KEEPER_ROLES,
} from '../../data/people/npc-roles';
import { STARTING_NPCS } from '../../data/people/starting-npcs';
import { DAY_SLOTS, yearOfDay } from '../base/calendar';
import { clampBetween, hashString32, type Rng } from '../base/rng';
import type { Gender, Npc, NpcRole } from '../records/people';
import type { Archetype, StructureId, Village } from '../records/world';
import { ADULT_AGE } from './bonds';
import {
  assignHomes,
  ensureNightShelter,
  houseIdsOfVillage,
  houseRulers,
  livingCount,
  villageNpcCapacity,
} from './homes';
import { callApart } from './namesakes';
import {
  createAdultNpc,
  createFounderNpc,
  createKeeperNpc,
  createRandomNpc,
  givenNamesOf,
  normalizeNpc,
} from './npc-factory';
import { createChildNpc, marryNpcs } from './npc-families';
import { uniqueNpcId } from './npc-lookup';
import { assignNpcBlood, familyNameOf } from './npc-stats';
import { assignNpcTraits } from './npc-traits';
import { keepsVenue, makeSchedule } from './schedules';

const LAST_WEDDING_AGE = 52;
/**
 * In years, either way round: husband or wife may be the older.
 */
const WIDEST_AGE_GAP = 20;
/**
 * Also keeps children made here below the age of marriage, however old their parents are.
 */
const OLDEST_CHILD = 14;
const SETTLERS_A_SEASON = 2;
/**
 * A floor for small places; one with more houses than this wants as many people as it has houses.
 */
const SETTLERS_WANTED_BELOW = 10;

/** The people of the home settlement. */
export function createStartingNpcs(): Npc[] {
  const npcs = STARTING_NPCS.map(normalizeNpc);
  assignNpcBlood(npcs);
  assignNpcTraits(npcs);
  return npcs;
}

/** The people of any other new settlement. */
export function generateVillageNpcs(rng: Rng, archetype: Archetype, villageId: string): Npc[] {
  const npcs: Npc[] = [];
  const count = rng.int(6, 9);
  for (let index = 0; index < count; index++) {
    npcs.push(createRandomNpc(rng, archetype, villageId, `${villageId}-n${index}`));
  }
  // Children get ids with the same -k from 0 upwards, so starting at 100 keeps the two series
  // apart: nine or so couples with two children at most never get that far.
  let serial = 100;
  for (const role of REQUIRED_ROLES[archetype]) {
    // A role that the dice have already filled is not added a second time.
    if (npcs.some((npc) => npc.role === role)) continue;
    npcs.push(createRandomNpc(rng, archetype, villageId, `${villageId}-k${serial++}`, undefined, role));
  }
  // Comes after the required roles are filled, so those people can marry too.
  marryVillagers(rng, npcs, villageId);
  for (const npc of npcs) callApart(npc, npcs);
  return npcs;
}

/**
 * Both age limits are included. The test is repeated for every bride sought, so a woman wed
 * earlier in the same pass is not chosen again.
 */
function isFreeToWed(npc: Npc): boolean {
  return npc.alive && !npc.spouseId && npc.age >= ADULT_AGE && npc.age <= LAST_WEDDING_AGE;
}

/** Weds residents of a fresh list and adds their children to it. */
function marryVillagers(rng: Rng, npcs: Npc[], villageId: string): void {
  // Counts across all couples, since the ids carry the village and not the parents.
  let children = 0;
  // The filter makes a list of its own, so children pushed onto npcs during the loop are not
  // visited.
  for (const man of npcs.filter((npc) => npc.gender === 'male' && isFreeToWed(npc))) {
    if (!rng.chance(0.55)) continue;
    // Takes the first woman in list order who fits, not the nearest in age.
    const wife = npcs.find(
      (npc) => npc.gender === 'female' && isFreeToWed(npc) && Math.abs(npc.age - man.age) <= WIDEST_AGE_GAP,
    );
    if (!wife) continue;
    marryNpcs(man, wife);
    // Both parents must have been of age at the birth: a wife of 20 and a man of 30 give min(14,
    // 2, 12) = 2, so their children are 0 to 2 years old.
    const oldest = Math.min(OLDEST_CHILD, wife.age - ADULT_AGE, man.age - ADULT_AGE);
    for (let left = rng.int(0, 2); left > 0; left--) {
      const age = rng.int(0, oldest);
      npcs.push(callApart(createChildNpc(rng, man, wife, `${villageId}-k${children++}`, age), npcs));
    }
  }
}

/** Ends the ids of those who come in a later year: nobody bears the id, and with it the face, of one long gone. */
export const arrivedIn = (day: number): string => `-y${yearOfDay(day)}`;

/** Sees that every shop and hall has somebody who never leaves it; returns the keepers who had to be made. */
export function ensureVenueKeepers(
  npcs: Npc[],
  villageId: string,
  structureIds: readonly StructureId[],
  arrived = '',
): Npc[] {
  const made: Npc[] = [];
  for (const venue of structureIds) {
    if (!KEEPER_VENUES.includes(venue)) continue;
    if (npcs.some((npc) => npc.alive && keepsVenue(npc, venue))) continue;
    const regular = findRegular(npcs, venue);
    // A regular is turned into the keeper in place, so he is missing from the returned list, which
    // holds only new people. Giving up his home frees it for assignHomes, which has to run later.
    if (regular) {
      regular.schedule = makeSchedule(venue, venue, venue, venue);
      regular.homeId = null;
      continue;
    }
    const id = uniqueNpcId(npcs, `${villageId}-keeper-${venue}${arrived}`);
    const keeper = callApart(createKeeperNpc(villageId, venue, id), npcs);
    // Added at once, so that the id and name of the next keeper are checked against this one.
    npcs.push(keeper);
    made.push(keeper);
  }
  return made;
}

/** Somebody of a fitting trade who spends most of the day there already. */
function findRegular(npcs: readonly Npc[], venue: StructureId): Npc | undefined {
  // The order of the roles is the order of preference: anybody of the first trade goes before all
  // of the second.
  for (const role of VENUE_KEEPER_ROLES[venue]) {
    const regular = npcs.find(
      (npc) =>
        npc.alive &&
        npc.role === role &&
        npc.homeId !== venue &&
        DAY_SLOTS.filter((slot) => npc.schedule[slot] === venue).length >= 3,
    );
    if (regular) return regular;
  }
  return undefined;
}

/** Keepers for the shops, a home for everybody, and somebody in every house. */
export function peopleSettlement(
  npcs: Npc[],
  village: Pick<Village, 'id' | 'archetype' | 'props' | 'structures'>,
  arrived = '',
): void {
  const venues = village.structures.map(({ id }) => id);
  // The order counts. Keepers may give up homes, so they come first; founders go by the homes
  // handed out; shelter comes last so that it covers the founders too.
  ensureVenueKeepers(npcs, village.id, venues, arrived);
  assignHomes(npcs, houseIdsOfVillage(village));
  // A lord may have been driven out to here before anybody met him.
  const rulers = npcs.filter(({ role }) => role === 'lord' || role === 'emperor');
  houseRulers(
    village,
    npcs.filter((npc) => rulers.some(({ houseId }) => houseId === npc.houseId)),
  );
  settleHouseFounders(npcs, village, arrived);
  ensureNightShelter(npcs);
}

/** Puts a household into every house that nobody lives in; returns the people added. */
export function settleHouseFounders(
  npcs: Npc[],
  village: Pick<Village, 'id' | 'archetype' | 'props'>,
  arrived = '',
): Npc[] {
  // The dead do not hold a house, so one whose people have all died is filled again. The set need
  // not be updated in the loop, as each household moves only into its own house.
  const occupied = new Set(npcs.filter((npc) => npc.alive).map((npc) => npc.homeId));
  const added: Npc[] = [];
  for (const house of houseIdsOfVillage(village)) {
    if (occupied.has(house)) continue;
    const household = foundHousehold(npcs, village, house, arrived);
    // Added before the names are checked, so each member is compared with the whole settlement and
    // with the family.
    npcs.push(...household);
    for (const person of household) callApart(person, npcs);
    added.push(...household);
  }
  return added;
}

function foundHousehold(
  npcs: readonly Npc[],
  { id: villageId, archetype }: Pick<Village, 'id' | 'archetype'>,
  house: string,
  arrived: string,
): Npc[] {
  // No dice here: village, house and arrival suffix fix the household, so the same three give the
  // same hash. Different shifts draw the separate traits from different bits of it.
  const hash = hashString32(`${villageId}/${house}/founders${arrived}`);
  const roles = ARCHETYPE_ROLES[archetype].filter((role) => role !== 'monk');
  // Were monk the only role, the remainder by zero would be NaN and the lookup undefined, which
  // makes a peasant.
  const role: NpcRole = roles[hash % roles.length] ?? 'peasant';
  const isFemale = FEMALE_ONLY_ROLES.includes(role) || (hash >>> 2) % 2 === 1;
  const gender: Gender = isFemale ? 'female' : 'male';
  const familyName = SURNAMES[(hash >>> 4) % SURNAMES.length]!;
  const [youngest, oldest] = ROLE_AGE_RANGES[role];
  // Both ends of the range can come up: for 20 to 60, a shifted hash of 100 gives 20 + 100 % 41 =
  // 38.
  const age = Math.max(ADULT_AGE, youngest + ((hash >>> 8) % (oldest - youngest + 1)));
  const household = `${villageId}-${house}${arrived}`;
  const join = (suffix: string, as: NpcRole, sex: Gender, nameHash: number, years: number): Npc => {
    const givenNames = givenNamesOf(sex);
    const name = `${familyName} ${givenNames[nameHash % givenNames.length]}`;
    // The id is checked only against people already in the settlement; within the family the
    // suffixes a, b, c0 and c1 keep ids apart.
    return createFounderNpc(uniqueNpcId(npcs, `${household}-${suffix}`), as, sex, name, years, household, house);
  };

  const founder = join('a', role, gender, hash >>> 12, age);
  // A woman who founds a house lives alone, and so does a man whose hash divides by three.
  if (gender === 'female' || hash % 3 === 0) return [founder];
  // Up to eight years younger, then held within the marrying ages: 22 - 7 = 15 becomes 18, and 70
  // - 5 = 65 becomes 52.
  const wifeAge = clampBetween(age - ((hash >>> 16) % 9), ADULT_AGE, LAST_WEDDING_AGE);
  const wife = join('b', 'peasant', 'female', hash >>> 20, wifeAge);
  marryNpcs(founder, wife);

  const family = [founder, wife];
  const oldestChild = Math.min(OLDEST_CHILD, wifeAge - ADULT_AGE);
  // A wife of 18 leaves no room for a child of one year, and stopping here also keeps the
  // remainder below from dividing by zero.
  const children = oldestChild < 1 ? 0 : (hash >>> 24) % 3;
  for (let index = 0; index < children; index++) {
    const childHash = hashString32(`${villageId}/${house}/kid${index}${arrived}`);
    const sex: Gender = childHash % 2 === 1 ? 'female' : 'male';
    // From 1 to oldestChild: with a wife of 21 that is 3, and a shifted hash of 10 gives 1 + 10 %
    // 3 = 2.
    const childAge = 1 + ((childHash >>> 8) % oldestChild);
    // Compared with the family alone at this point; settleHouseFounders does the same against
    // everybody.
    const child = callApart(join(`c${index}`, 'peasant', sex, childHash >>> 3, childAge), family);
    child.title = `A child of the ${familyNameOf(founder)} house`;
    child.schedule = makeSchedule('roam', 'roam', 'home', 'home');
    // The link is written on both sides by hand, child to parents here and parents to child below;
    // family checks rely on the two agreeing.
    child.parentIds = [founder.id, wife.id];
    founder.childIds.push(child.id);
    wife.childIds.push(child.id);
    family.push(child);
  }
  return family;
}

/** Up to two newcomers for a settlement that has grown thin. */
export function addSettlers(rng: Rng, village: Village, serial: number | string): Npc[] {
  const houses = houseIdsOfVillage(village);
  // At least ten people or one for each house, but never more than the houses can hold.
  const wanted = Math.min(Math.max(SETTLERS_WANTED_BELOW, houses.length), villageNpcCapacity(houses.length));
  const added: Npc[] = [];
  for (let living = livingCount(village.npcs); living < wanted && added.length < SETTLERS_A_SEASON; living++) {
    // Built without a check against other ids, so each call for a village needs a serial not used
    // there before.
    const id = `${village.id}-new${serial}-${added.length}`;
    added.push(callApart(createAdultNpc(rng, village.archetype, village.id, id), village.npcs));
    village.npcs.push(added.at(-1)!);
  }
  // Runs over the whole village once all have arrived, and is skipped when nobody came.
  if (added.length > 0) assignHomes(village.npcs, houses);
  return added;
}
