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
import { clampBetween, hashString32, type Rng, round } from '../base/rng';
import type { Gender, Npc, NpcRole, Person, Schedule } from '../records/people';
import type { Archetype, StructureId } from '../records/world';
import { copyBlood, npcBlood } from './blood';
import { ensureNightShelter } from './homes';
import {
  childNpcBlood,
  childNpcCon,
  familyNameOf,
  NPC_STAT_KEYS,
  npcAgeFactor,
  npcBaseStats,
  npcConFromBlood,
} from './npc-stats';
import { npcChildTraits, npcTraitsByRole } from './npc-traits';
import { makeSchedule } from './schedules';

export const STRANGER_BOND = 30;
const YOUNGEST_WIFE = 18;

type NpcGivens = Pick<Npc, 'id' | 'name' | 'gender' | 'role' | 'stats' | 'age' | 'houseId'> & Partial<Npc>;

function roleWays(role: NpcRole): RoleWays {
  return NPC_ROLES[role] ?? NPC_ROLES.peasant;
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
function inbornFromRole(role: NpcRole, id: string, age: number): Pick<Npc, 'blood' | 'con' | 'traitIds'> {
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

export interface NewcomerOptions {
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

function childTitle(familyName: string): string {
  return `A child of the ${familyName} house`;
}

/** Only the ruler rules: children of a seat are of rank, and sleep in the manor. */
function raiseAsHeir(child: Npc): void {
  child.role = child.gender === 'female' ? 'lady' : 'samurai';
  child.schedule = makeSchedule('roam', 'roam', 'manor', 'manor');
}

/** A child born to residents while the game runs. */
export function createNewbornNpc(rng: Rng, father: Npc, mother: Npc, id: string): Npc {
  const child = createChildNpc(rng, father, mother, id);
  if (father.role === 'lord' || father.role === 'emperor') raiseAsHeir(child);
  else ensureNightShelter([child]);
  return child;
}

/** At sixteen a villager's child takes up the trade it was born to. Heirs of a seat stay about the manor. */
export function takeUpTrade(npc: Npc): void {
  if (npc.title !== childTitle(familyNameOf(npc)) || npc.schedule.night === 'manor') return;
  npc.title = roleWays(npc.role).title;
  npc.schedule = pickRoleSchedule(npc.role, npc.id);
}

/** The given name itself, or the next of the list that nobody has. */
export function freeGivenName(names: readonly string[], wanted: string, isTaken: (name: string) => boolean): string {
  const next = names.indexOf(wanted) + 1;
  return [wanted, ...names.slice(next), ...names.slice(0, next)].find((name) => !isTaken(name)) ?? wanted;
}

/** Nobody is called like somebody else of the house. */
export function callApart(child: Npc, people: readonly Npc[]): Npc {
  const family = familyNameOf(child);
  const given = freeGivenName(givenNamesOf(child.gender), child.name.slice(family.length + 1), (name) =>
    people.some((npc) => npc.name === `${family} ${name}` && npc.houseId === child.houseId && npc.id !== child.id),
  );
  child.name = `${family} ${given}`;
  return child;
}

export function createChildNpc(rng: Rng, father: Npc, mother: Npc, id: string, age = 0): Npc {
  const gender: Gender = rng.chance(0.5) ? 'male' : 'female';
  const givenName = rng.pick(givenNamesOf(gender));
  const familyName = familyNameOf(father);
  const stats = { kenjutsu: 0, charisma: 0, politics: 0 };
  for (const stat of NPC_STAT_KEYS) {
    const mean = (father.stats[stat] + mother.stats[stat]) / 2;
    stats[stat] = clampBetween(round(mean * npcAgeFactor(age) + rng.int(-8, 8)), 3, 90);
  }
  const likes = new Set([...father.likes, ...mother.likes]);
  const dislikes = new Set([...father.dislikes, ...mother.dislikes]);
  const like = likes.size > 0 ? rng.pick([...likes]) : 'sweets';
  const dislike = dislikes.size > 0 ? rng.pick([...dislikes]) : 'thunder';
  const blood = childNpcBlood(id, father, mother);
  father.childIds.push(id);
  mother.childIds.push(id);
  return newNpc({
    id,
    name: `${familyName} ${givenName}`,
    gender,
    role: father.role,
    title: childTitle(familyName),
    stats,
    likes: like === 'sweets' ? ['sweets'] : [like, 'sweets'],
    dislikes: [dislike],
    schedule: makeSchedule('roam', 'roam', 'roam', 'roam'),
    age,
    houseId: father.houseId,
    homeId: father.homeId ?? mother.homeId,
    parentIds: [father.id, mother.id],
    blood,
    con: childNpcCon(id, father, mother, blood),
    ...npcChildTraits(id, father, mother, age),
  });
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
  homeId: string,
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

export interface RulerGivens {
  npcId: string;
  name: string;
  /** True for the court. */
  emperor: boolean;
}

/** The ruler of a seat with wife and children. Rulers live in the manor and are given no house. */
export function createLordHousehold(rng: Rng, lord: RulerGivens, villageId: string): Npc[] {
  const isEmperor = lord.emperor;
  const familyName = familyNameOf(lord);
  const houseId = familyName.toLowerCase();
  const age = rng.int(38, 58);
  const role: NpcRole = isEmperor ? 'emperor' : 'lord';
  const ruler = newNpc({
    id: lord.npcId,
    name: lord.name,
    gender: 'male',
    role,
    title: isEmperor ? 'The Son of Heaven, throned in the capital' : 'Daimyō of the province, whose word is law here',
    stats: { kenjutsu: rng.int(35, 60), charisma: rng.int(50, 78), politics: rng.int(72, 94) },
    likes: isEmperor ? ['poetry', 'decorum', 'offerings'] : ['service', 'strength', 'decorum'],
    dislikes: ['insolence', 'weakness'],
    schedule: makeSchedule('manor', 'manor', 'manor', 'manor'),
    age,
    houseId,
    ...inbornFromRole(role, lord.npcId, age),
  });

  const wifeId = `${lord.npcId}-wife`;
  const wifeName = `${familyName} ${rng.pick(FEMALE_GIVEN_NAMES)}`;
  const wifeStats = { kenjutsu: rng.int(8, 20), charisma: rng.int(55, 80), politics: rng.int(40, 70) };
  const wifeAge = clampBetween(age - rng.int(2, 12), 20, 52);
  const wife = newNpc({
    id: wifeId,
    name: wifeName,
    gender: 'female',
    role: 'lady',
    title: isEmperor ? 'The imperial consort' : "The lord's wife, mistress of the keep",
    stats: wifeStats,
    likes: ['poetry', 'silk', 'order'],
    dislikes: ['crudeness', 'gossip'],
    schedule: makeSchedule('manor', 'shrine', 'manor', 'manor'),
    age: wifeAge,
    houseId,
    ...inbornFromRole('lady', wifeId, wifeAge),
  });
  ruler.spouseId = wifeId;
  wife.spouseId = lord.npcId;

  const household = [ruler, wife];
  const count = rng.int(1, 3);
  for (let index = 0; index < count; index++) {
    const childAge = rng.int(1, Math.max(1, Math.min(17, wifeAge - YOUNGEST_WIFE)));
    const child = createChildNpc(rng, ruler, wife, `${villageId}-heir${index}`, childAge);
    callApart(child, household);
    raiseAsHeir(child);
    if (isEmperor) child.title = 'A child of the imperial house';
    household.push(child);
  }
  return household;
}

export interface HouseFigureOptions {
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

/** The wife joins the husband's household and takes his family name. */
export function marryNpcs(husband: Npc, wife: Npc): void {
  husband.spouseId = wife.id;
  wife.spouseId = husband.id;
  wife.houseId = husband.houseId;
  wife.name = `${familyNameOf(husband)} ${wife.name.split(' ').at(-1)}`;
}
