/** The numbers of a resident: what blood and work give, how years change them, and how people address them. */
import { BLOOD_LINE_IDS } from '../../data/people/blood-lines';
import { ROLE_BASE_STATS, ROLE_TRAINING_RATES } from '../../data/people/npc-roles';
import { seasonSerial } from '../base/calendar';
import { isFeatureOn } from '../base/flags';
import { clampBetween, hashMixed32, hashString32, round } from '../base/rng';
import type { AttributeBlock, Blood, BloodLineId, Gender, Npc, NpcRole, NpcStats } from '../records/people';
import type { GameState } from '../state';
import { attributeEnvelope, isNobleBlood, npcBlood, primaryLine, primaryPurity } from './blood';
import { ATTRIBUTE_KEYS, skillFromAttributes } from './person';
import { epithetTrait, getTrait, withHonorific } from './traits';

type NpcStatKey = keyof NpcStats;
export const NPC_STAT_KEYS: readonly NpcStatKey[] = ['kenjutsu', 'charisma', 'politics'];

const LOWEST_STAT = 3;
const LOWEST_CON = 10;
const HIGHEST_CON = 90;
/** How far one person strays from what role and blood would give: a share of it, within bounds. */
const SPREAD_SHARE = 0.18;
export const CHILD_LINE_SPREAD = 4;
const CHILD_CON_SPREAD = 8;
/** Points a season of the hardest training at the best age. */
const SEASON_DRIFT = 0.25;
const LONGEST_DRIFT_SEASONS = 400;

export function npcBloodOrDefault(npc: Pick<Npc, 'id' | 'role' | 'blood'>): Blood {
  return npc.blood ?? npcBlood(npc.role, npc.id);
}

/** The share of its full strength that a skill has at an age. */
export function npcAgeFactor(age: number): number {
  if (age <= 15) return 0.6;
  if (age < 36) return 0.6 + (0.4 * (age - 15)) / 21;
  if (age <= 50) return 1;
  if (age < 80) return 1 - (0.22 * (age - 50)) / 30;
  return 0.78;
}

function bloodEnvelopeAttributes(blood: Blood, mode: 'max' | 'mid'): AttributeBlock {
  const line = primaryLine(blood);
  const purity = primaryPurity(blood);
  const attributes = {} as AttributeBlock;
  for (const key of ATTRIBUTE_KEYS) {
    const { min, max } = attributeEnvelope(line, key, purity);
    attributes[key] = mode === 'max' ? max : (min + max) / 2;
  }
  return attributes;
}

/** Nobody trains a skill beyond what the blood allows. */
export function npcStatCap(blood: Blood, stat: NpcStatKey): number {
  return round(skillFromAttributes(stat, bloodEnvelopeAttributes(blood, 'max')));
}

function npcStatAptitude(blood: Blood, stat: NpcStatKey): number {
  return 0.5 + skillFromAttributes(stat, bloodEnvelopeAttributes(blood, 'mid')) / 100;
}

function spreadAmplitude(around: number): number {
  return clampBetween(round(around * SPREAD_SHARE), 2, 8);
}

/** From -1 to 1 in steps of a thousandth. */
function swing(hash: number): number {
  return (hash % 2001) / 1000 - 1;
}

/** The skills of a new resident. They follow the blood of the role, also where another blood is given later. */
export function npcBaseStats(role: NpcRole, id: string, age: number): NpcStats {
  const blood = npcBlood(role, id);
  const factor = npcAgeFactor(age);
  const stats = {} as NpcStats;
  for (const stat of NPC_STAT_KEYS) {
    const base = ROLE_BASE_STATS[role][stat];
    const spread = spreadAmplitude(base) * swing(hashString32(`npcstat:${id}:${stat}`));
    const value = Math.max(LOWEST_STAT, round(base * factor + spread));
    stats[stat] = Math.min(value, npcStatCap(blood, stat));
  }
  return stats;
}

export function npcConFromBlood(blood: Blood, id: string): number {
  const { min, max } = attributeEnvelope(primaryLine(blood), 'constitution', primaryPurity(blood));
  const middle = round((min + max) / 2);
  const spread = spreadAmplitude(middle) * swing(hashMixed32(`npccon:${id}`));
  return clampBetween(round(middle + spread), LOWEST_CON, HIGHEST_CON);
}

function npcCon(npc: Npc): number {
  return npc.con ?? npcConFromBlood(npcBloodOrDefault(npc), npc.id);
}

/** A whole number from -n to n that a key always gives. */
function hashSpread(key: string, n: number): number {
  return (hashMixed32(key) % (2 * n + 1)) - n;
}

/** The lines of a child. The jitter is asked once for each line of either parent, in the order of the lines. */
export function mixBloodLines(a: Blood, b: Blood, jitter: (line: BloodLineId) => number): Blood['lines'] {
  const mixed: Blood['lines'] = {};
  let sum = 0;
  for (const line of BLOOD_LINE_IDS) {
    if (!a.lines[line] && !b.lines[line]) continue;
    const mean = round(((a.lines[line] ?? 0) + (b.lines[line] ?? 0)) / 2);
    const value = Math.max(0, mean + jitter(line));
    if (value === 0) continue;
    mixed[line] = value;
    sum += value;
  }
  return sum > 100 ? scaledToHundred(mixed, sum) : mixed;
}

/** What rounding leaves over goes to the strongest line. */
function scaledToHundred(lines: Blood['lines'], sum: number): Blood['lines'] {
  const scaled: Blood['lines'] = {};
  let total = 0;
  let strongest: BloodLineId | null = null;
  for (const line of BLOOD_LINE_IDS) {
    const value = lines[line];
    if (value === undefined) continue;
    const share = round((value * 100) / sum);
    scaled[line] = share;
    total += share;
    if (strongest === null || share > scaled[strongest]!) strongest = line;
  }
  if (strongest !== null) scaled[strongest] = Math.max(0, scaled[strongest]! + 100 - total);
  return scaled;
}

export function childNpcBlood(childId: string, father: Npc, mother: Npc): Blood {
  const jitter = (line: BloodLineId): number => hashSpread(`npckidline:${childId}:${line}`, CHILD_LINE_SPREAD);
  return { lines: mixBloodLines(npcBloodOrDefault(father), npcBloodOrDefault(mother), jitter), genes: null };
}

export function childNpcCon(childId: string, father: Npc, mother: Npc, childBlood: Blood): number {
  const mean = round((npcCon(father) + npcCon(mother)) / 2);
  const { min, max } = attributeEnvelope(primaryLine(childBlood), 'constitution', primaryPurity(childBlood));
  const value = clampBetween(mean + hashSpread(`npckidcon:${childId}`, CHILD_CON_SPREAD), min, max);
  return clampBetween(value, LOWEST_CON, HIGHEST_CON);
}

/** Gives blood and constitution to everybody who lacks them, parents before their children. */
export function assignNpcBlood(npcs: readonly Npc[]): void {
  const byId = new Map(npcs.map((npc) => [npc.id, npc]));
  const underVisit = new Set<Npc>();
  const parentOf = (npc: Npc, gender: Gender): Npc | undefined => {
    const id = npc.parentIds.find((parentId) => byId.get(parentId)?.gender === gender);
    return id === undefined ? undefined : byId.get(id);
  };
  const visit = (npc: Npc): void => {
    if ((npc.blood && npc.con !== undefined) || npc.spouse) return;
    underVisit.add(npc);
    const father = parentOf(npc, 'male');
    const mother = parentOf(npc, 'female');
    const couple = father && mother ? { father, mother } : null;
    if (couple && !underVisit.has(couple.father) && !underVisit.has(couple.mother)) {
      visit(couple.father);
      visit(couple.mother);
    }
    const blood =
      npc.blood ?? (couple ? childNpcBlood(npc.id, couple.father, couple.mother) : npcBlood(npc.role, npc.id));
    npc.con ??= couple ? childNpcCon(npc.id, couple.father, couple.mother, blood) : npcConFromBlood(blood, npc.id);
    npc.blood = blood;
    underVisit.delete(npc);
  };
  for (const npc of npcs) visit(npc);
}

/** 1 while people grow by their work, falling to -1 as age takes it back. */
function npcGrowthFactor(age: number): number {
  if (age < 10) return 0;
  if (age <= 40) return 1;
  if (age < 50) return 1 - (age - 40) / 10;
  if (age < 80) return -(age - 50) / 30;
  return -1;
}

/** How much a role's work uses a skill, against the one it uses most. */
function roleStatShare(role: NpcRole, stat: NpcStatKey): number {
  const base = ROLE_BASE_STATS[role];
  return base[stat] / Math.max(1, base.kenjutsu, base.charisma, base.politics);
}

/** One point on a beat of the resident's own, the slower the rate the rarer. */
function npcStatDriftStep(npc: Npc, stat: NpcStatKey, season: number): -1 | 0 | 1 {
  const growth = npcGrowthFactor(npc.age);
  const pace = SEASON_DRIFT * roleStatShare(npc.role, stat);
  let rate = 0;
  if (growth > 0) {
    const blood = npcBloodOrDefault(npc);
    const cap = npcStatCap(blood, stat);
    if (npc.stats[stat] >= cap) return 0;
    const room = clampBetween((cap - npc.stats[stat]) / 40, 0, 1);
    rate = pace * ROLE_TRAINING_RATES[npc.role] * npcStatAptitude(blood, stat) * growth * room;
  } else if (npc.stats[stat] > LOWEST_STAT) {
    rate = pace * -growth;
  }
  if (rate <= 0) return 0;
  const period = clampBetween(round(1 / rate), 1, LONGEST_DRIFT_SEASONS);
  const phase = hashString32(`npctrain:${npc.id}:${stat}`) % period;
  if ((season + phase) % period !== 0) return 0;
  return growth > 0 ? 1 : -1;
}

/** The step of every season start, for all residents of the province. */
export function driftNpcStatsMonthly(npcLists: readonly (readonly Npc[])[], day: number): void {
  if (!isFeatureOn('talvo.npctrain')) return;
  const season = seasonSerial(day);
  for (const npcs of npcLists) {
    for (const npc of npcs) {
      if (!npc.alive || npc.spouse) continue;
      for (const stat of NPC_STAT_KEYS) {
        const step = npcStatDriftStep(npc, stat, season);
        if (step !== 0) npc.stats[stat] = Math.max(LOWEST_STAT, npc.stats[stat] + step);
      }
    }
  }
}

export function npcEffectiveStats(npc: Npc): NpcStats {
  const stats = { ...npc.stats };
  if (!npc.traitIds?.length || !isFeatureOn('talvo.npctraitfx')) return stats;
  for (const stat of NPC_STAT_KEYS) {
    for (const id of npc.traitIds) stats[stat] += getTrait(id)?.statMods[stat] ?? 0;
    stats[stat] = Math.max(LOWEST_STAT, stats[stat]);
  }
  return stats;
}

export function npcTraitConstitution(npc: Npc): number {
  if (!isFeatureOn('talvo.npctraitfx')) return 0;
  return (npc.traitIds ?? []).reduce((sum, id) => sum + (getTrait(id)?.statMods.constitution ?? 0), 0);
}

export type Honorific = 'Emperor' | 'Empress' | 'Lord' | 'Lady';

export function npcHonorific(npc: Npc, state?: GameState): Honorific | null {
  const factions = state?.factions ?? [];
  const ruled = factions.find((faction) => faction.lordNpcId === npc.id);
  const female = npc.gender === 'female';
  if (npc.role === 'emperor' || ruled?.kind === 'court') return female ? 'Empress' : 'Emperor';
  if (npc.role === 'lord' || ruled) return female ? 'Lady' : 'Lord';
  const isGentle = npc.role === 'lady' || npc.role === 'courtesan';
  const spouseId = npc.spouse ? state?.person.id : npc.spouseId;
  const weddedLord = factions.some((faction) => faction.lordNpcId === spouseId);
  return female && (isGentle || weddedLord) ? 'Lady' : null;
}

export function npcPrefixedName(npc: Npc, state?: GameState): string {
  return withHonorific(npc.name, npcHonorific(npc, state));
}

function npcEpithet(npc: Npc): string | null {
  if (!isFeatureOn('talvo.npctraits')) return null;
  const trait = epithetTrait(npc.traitIds ?? []);
  if (!trait) return null;
  return isNobleBlood(npcBloodOrDefault(npc)) ? trait.epithet.noble : trait.epithet.common;
}

export function npcFullName(npc: Npc, state?: GameState): string {
  const epithet = npcEpithet(npc);
  return epithet ? `${npcPrefixedName(npc, state)}, ${epithet}` : npcPrefixedName(npc, state);
}

/** Family name first: a person of a single name is a family of their own. */
export function familyNameOf(holder: { readonly name: string }): string {
  return holder.name.split(' ')[0]!;
}

export function givenNameOf(holder: { readonly name: string }): string {
  return holder.name.split(' ').at(-1)!;
}

export function genderSymbol(gender: Gender): '♂' | '♀' {
  return gender === 'male' ? '♂' : '♀';
}

export function isInfant(npc: { readonly age: number }): boolean {
  return npc.age <= 2;
}

export function isChildAge(npc: { readonly age: number }): boolean {
  return npc.age <= 15;
}
