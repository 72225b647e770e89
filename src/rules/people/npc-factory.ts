/** Makers of residents. The order of the draws is part of the rules: one more or less changes everybody after. */
import { FEMALE_GIVEN_NAMES, MALE_GIVEN_NAMES, SURNAMES } from '../../data/people/names';
import {
  ARCHETYPE_ROLES,
  FEMALE_ONLY_ROLES,
  NPC_ROLES,
  OTHER_KEEPER,
  ROLE_AGE_RANGES,
  type RoleWays,
  VENUE_KEEPERS,
} from '../../data/people/npc-roles';
import type { StartingNpc } from '../../data/people/starting-npcs';
import { hashString32, type Rng } from '../base/rng';
import type { Gender, Npc, NpcRole, Person, Schedule } from '../records/people';
import type { Archetype, StructureId } from '../records/world';
import { copyBlood, npcBlood } from './blood';

import { familyNameOf, npcBaseStats, npcConFromBlood } from './npc-stats';
import { npcTraitsByRole } from './npc-traits';
import { makeSchedule } from './schedules';

export const STRANGER_BOND = 30;

type NpcGivens = Pick<Npc, 'id' | 'name' | 'gender' | 'role' | 'stats' | 'age' | 'houseId'> & Partial<Npc>;

export function roleWays(role: NpcRole): RoleWays {
  return NPC_ROLES[role] ?? NPC_ROLES.peasant;
}

/** What is said of somebody whom the go-between brought and nobody has wed. */
export const UNMATCHED_TITLE = 'Lately introduced, and still unmatched';
/** Of the one whom the head has wed; it ends with the head. */
export const INTRODUCED_SPOUSE_TITLE = 'Wed to you, by the go-between of this district';

/** Of the wife of a ruler who has died, until somebody weds her. */
export const RULERS_WIDOW_TITLE = 'The widow of the late ruler';

/** Whoever is wed is spoken of by what they do. */
export function endIntroduction(npc: Npc): void {
  if (npc.title === UNMATCHED_TITLE || npc.title === RULERS_WIDOW_TITLE) npc.title = roleWays(npc.role).title;
}

/** One of the day plans of the role, settled by the id. */
export function pickRoleSchedule(role: NpcRole, id: string): Schedule {
  const { schedules } = roleWays(role);
  return makeSchedule(...schedules[hashString32(id) % schedules.length]!);
}

/** A stranger to the player, with the ways of the role wherever nothing else is given. */
export function newNpc(givens: NpcGivens): Npc {
  const ways = roleWays(givens.role);
  return {
    title: ways.title,
    likes: [...ways.likes],
    dislikes: [...ways.dislikes],
    schedule: givens.schedule ?? pickRoleSchedule(givens.role, givens.id),
    bond: STRANGER_BOND,
    spouse: false,
    alive: true,
    health: 100,
    homeId: null,
    spouseId: null,
    childIds: [],
    parentIds: [],
    courting: false,
    courtStage: 0,
    lastGiftDay: -1,
    lastTalkDay: -1,
    pregnantSince: null,
    ...givens,
  };
}

/** Somebody for one fight or one talk, who belongs to no settlement. */
export function makeStandInNpc(id: string, name: string, role: NpcRole, kenjutsu: number, age: number): Npc {
  return newNpc({
    id,
    name,
    gender: 'male',
    role,
    title: '',
    stats: { kenjutsu, charisma: 40, politics: 30 },
    likes: [],
    dislikes: [],
    schedule: makeSchedule('roam', 'roam', 'roam', 'roam'),
    bond: 30,
    age,
    houseId: `duel-${id}`,
  });
}

/** What the role and the id alone settle: blood, constitution and traits. */
export function inbornFromRole(role: NpcRole, id: string, age: number): Pick<Npc, 'blood' | 'con' | 'traitIds'> {
  const blood = npcBlood(role, id);
  return { blood, con: npcConFromBlood(blood, id), ...npcTraitsByRole(role, id, age) };
}

/** A resident of the hand-written table; blood and traits are given to the whole list afterwards. */
export function normalizeNpc(entry: StartingNpc): Npc {
  return newNpc({
    ...entry,
    stats: { ...entry.stats },
    likes: [...entry.likes],
    dislikes: [...entry.dislikes],
    schedule: { ...entry.schedule },
    spouseId: entry.spouseId ?? null,
    childIds: [...(entry.childIds ?? [])],
    parentIds: [...(entry.parentIds ?? [])],
  });
}

/** For residents of old saves that have no age: always the same one for the same id. */
export function npcAgeFromId(npc: Pick<Npc, 'id' | 'role'>): number {
  let hash = 0;
  for (let i = 0; i < npc.id.length; i++) hash = (Math.imul(hash, 31) + npc.id.charCodeAt(i)) >>> 0;
  const [youngest, oldest] = ROLE_AGE_RANGES[npc.role];
  return youngest + (hash % (oldest - youngest + 1));
}

export function givenNamesOf(gender: Gender): readonly string[] {
  return gender === 'female' ? FEMALE_GIVEN_NAMES : MALE_GIVEN_NAMES;
}

export function randomNpcName(rng: Rng, gender: Gender): string {
  const family = rng.pick(SURNAMES);
  return `${family} ${rng.pick(givenNamesOf(gender))}`;
}

function drawGender(rng: Rng, role: NpcRole): Gender {
  if (FEMALE_ONLY_ROLES.includes(role)) return 'female';
  if (role === 'peasant' || role === 'merchant') return rng.chance(0.5) ? 'female' : 'male';
  return 'male';
}

export function createRandomNpc(
  rng: Rng,
  archetype: Archetype,
  villageId: string,
  id: string,
  ageRange?: readonly [number, number],
  givenRole?: NpcRole,
  givenGender?: Gender,
): Npc {
  const role = givenRole ?? rng.pick(ARCHETYPE_ROLES[archetype]);
  const gender = givenGender ?? drawGender(rng, role);
  const name = randomNpcName(rng, gender);
  const age = rng.int(...(ageRange ?? ROLE_AGE_RANGES[role]));
  return newNpc({
    id,
    name,
    gender,
    role,
    stats: npcBaseStats(role, id, age),
    age,
    houseId: `${villageId}-${familyNameOf({ name }).toLowerCase()}`,
    ...inbornFromRole(role, id, age),
  });
}

interface NewcomerOptions {
  role?: NpcRole;
  gender?: Gender;
  title?: string;
}

/** Somebody of 18 to 40 who has come to live here. */
export function createAdultNpc(
  rng: Rng,
  archetype: Archetype,
  villageId: string,
  id: string,
  options: NewcomerOptions = {},
): Npc {
  const npc = createRandomNpc(rng, archetype, villageId, id, [18, 40], options.role, options.gender);
  npc.title = options.title ?? `${npc.title} — lately come to settle here`;
  return npc;
}

/** The keeper of a venue, always the same person for the same settlement and id. */
export function createKeeperNpc(villageId: string, venue: StructureId, id: string): Npc {
  const { role, title } = VENUE_KEEPERS[venue] ?? OTHER_KEEPER;
  const hash = hashString32(`${villageId}/${id}`);
  const eitherGender = role === 'merchant' || role === 'peasant';
  const isFemale = FEMALE_ONLY_ROLES.includes(role) || (eitherGender && hash % 2 === 1);
  const gender: Gender = isFemale ? 'female' : 'male';
  const givenNames = givenNamesOf(gender);
  const [youngest, oldest] = ROLE_AGE_RANGES[role];
  const age = youngest + ((hash >>> 11) % (oldest - youngest + 1));
  return newNpc({
    id,
    name: `${SURNAMES[(hash >>> 7) % SURNAMES.length]} ${givenNames[(hash >>> 3) % givenNames.length]}`,
    gender,
    role,
    title,
    stats: npcBaseStats(role, id, age),
    schedule: makeSchedule(venue, venue, venue, venue),
    age,
    houseId: id,
    ...inbornFromRole(role, id, age),
  });
}

export function createFounderNpc(
  id: string,
  role: NpcRole,
  gender: Gender,
  name: string,
  age: number,
  houseId: string,
  homeId: string | null,
): Npc {
  return newNpc({
    id,
    name,
    gender,
    role,
    stats: npcBaseStats(role, id, age),
    age,
    houseId,
    homeId,
    ...inbornFromRole(role, id, age),
  });
}

interface HouseFigureOptions {
  title?: string;
  spouse?: boolean;
  houseId?: string;
  homeId?: string | null;
}

/** The resident that shows a person of the house in a settlement. */
export function npcFromPerson(person: Person, role: NpcRole, id: string, options: HouseFigureOptions = {}): Npc {
  const { kenjutsu, charisma, politics, constitution } = person.baseStats;
  const isSpouse = options.spouse === true;
  return newNpc({
    id,
    name: person.name,
    gender: person.gender,
    role,
    title: options.title ?? roleWays(role).title,
    stats: { kenjutsu, charisma, politics },
    schedule: isSpouse ? makeSchedule('roam', 'roam', 'roam', 'home') : pickRoleSchedule(role, id),
    bond: isSpouse ? 100 : STRANGER_BOND,
    spouse: isSpouse,
    health: person.health,
    age: person.ageYears,
    houseId: options.houseId ?? id,
    homeId: options.homeId ?? null,
    traitIds: [...person.traitIds],
    latentTraitIds: [...(person.latentTraitIds ?? [])],
    ...(person.blood && { blood: copyBlood(person.blood) }),
    con: constitution,
  });
}
