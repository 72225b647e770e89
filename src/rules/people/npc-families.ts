/** Families of residents: their children, their weddings, and the household of a ruler. The order of the draws is part of the rules here, too. */
import { FEMALE_GIVEN_NAMES } from '../../data/people/names';
import { clampBetween, type Rng, round } from '../base/rng';
import type { Gender, Npc, NpcRole } from '../records/people';
import type { GameState } from '../state';
import { ensureNightShelter } from './homes';
import { callApart } from './namesakes';
import {
  endIntroduction,
  givenNamesOf,
  inbornFromRole,
  newNpc,
  pickRoleSchedule,
  RULERS_WIDOW_TITLE,
  roleWays,
} from './npc-factory';
import { findNpcAnywhere } from './npc-lookup';
import { childNpcBlood, childNpcCon, familyNameOf, givenNameOf, NPC_STAT_KEYS, npcAgeFactor } from './npc-stats';
import { npcChildTraits } from './npc-traits';
import { makeSchedule } from './schedules';

const YOUNGEST_WIFE = 18;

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
  const isCalledChild = npc.title === childTitle(familyNameOf(npc)) || /^The \S+ (?:boy|girl)\b/.test(npc.title);
  if (!isCalledChild || npc.schedule.night === 'manor') return;
  npc.title = roleWays(npc.role).title;
  npc.schedule = pickRoleSchedule(npc.role, npc.id);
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

const LORDS_WIFE = "The lord's wife, mistress of the keep";
const IMPERIAL_CONSORT = 'The imperial consort';
const FORMER_CONSORT = 'The wife of the former ruler';

/** When somebody rules no more: his wife is not called that of whoever comes after him, perhaps her own daughter. */
export function endConsort(state: GameState, { alive, spouseId }: Npc): void {
  const wife = spouseId === null ? undefined : findNpcAnywhere(state, spouseId);
  if (!wife || ![LORDS_WIFE, IMPERIAL_CONSORT, FORMER_CONSORT].includes(wife.title)) return;
  wife.title = alive ? FORMER_CONSORT : RULERS_WIDOW_TITLE;
}

/** Her husband has won land again. */
export function resumeConsort(npc: Npc, isImperial: boolean): void {
  if (npc.title === FORMER_CONSORT) npc.title = isImperial ? IMPERIAL_CONSORT : LORDS_WIFE;
}

interface RulerGivens {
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
    title: isEmperor ? IMPERIAL_CONSORT : LORDS_WIFE,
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

/** The wife joins the husband's household and takes his family name. */
export function marryNpcs(husband: Npc, wife: Npc): void {
  husband.spouseId = wife.id;
  wife.spouseId = husband.id;
  wife.houseId = husband.houseId;
  for (const npc of [husband, wife]) endIntroduction(npc);
  wife.name = `${familyNameOf(husband)} ${givenNameOf(wife)}`;
}
