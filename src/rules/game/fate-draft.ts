/** The founding of a house: what fate deals, what the player chooses, and the person it makes. */
import {
  CREATION_TRAIT_IDS,
  DEFAULT_ORIGIN_ID,
  FOUNDER_AGE,
  FOUNDER_NAME_LENGTH,
  ORIGIN_CARDS,
  type OriginCard,
  STARTING_HONOR,
} from '../../data/family/founding';
import { FOUNDER_FAMILY_NAMES, FOUNDER_FEMALE_NAMES, FOUNDER_MALE_NAMES } from '../../data/people/names';
import { clampBetween, type Rng } from '../base/rng';
import { hashedGenes } from '../people/genes';
import { attributesFromSkills, createPerson, SKILL_KEYS } from '../people/person';
import type { FaceGenes, Gender, Person, SkillBlock } from '../records/people';

export interface FateDraft {
  stats: SkillBlock;
  traitIds: string[];
}

export interface CreationDraft extends FateDraft {
  /** Family name, a space, given name. */
  name: string;
  gender: Gender;
  originId: string;
  /** Null while fate decides the face. */
  portraitIdx: number | null;
  /** The name that the face was drawn for, where the player has since typed another. */
  faceName?: string | null;
  modelIdx: number;
  /** Null while the crest follows the house name. */
  mon: string | null;
}

const FLOOR_SKILL = 15;
const DEALT_POINTS = 45;
const MOST_BY_FATE = 60;
const FATE_TRAITS = 2;
/** Faces a founder can choose from; the genes repeat after them. */
export const FOUNDER_FACES = 12;

function flatSkills(value: number): SkillBlock {
  return Object.fromEntries(SKILL_KEYS.map((skill) => [skill, value])) as SkillBlock;
}

export function rollFateDraft(rng: Rng): FateDraft {
  const stats = flatSkills(FLOOR_SKILL);
  const weights = flatSkills(0);
  for (const skill of SKILL_KEYS) weights[skill] = rng.next() ** 2 + 0.05;

  for (let point = 0; point < DEALT_POINTS; point++) {
    const open = SKILL_KEYS.filter((skill) => stats[skill] < MOST_BY_FATE);
    if (open.length === 0) break;
    let rest = rng.next() * open.reduce((sum, skill) => sum + weights[skill], 0);
    const hit = open.find((skill) => {
      rest -= weights[skill];
      return rest <= 0;
    });
    stats[hit ?? open[open.length - 1]!] += 1;
  }

  const traitIds: string[] = [];
  for (let draw = 0; draw < 100 && traitIds.length < FATE_TRAITS; draw++) {
    const id = rng.pick(CREATION_TRAIT_IDS);
    if (!traitIds.includes(id)) traitIds.push(id);
  }
  return { stats, traitIds };
}

export function originById(id: string | null): OriginCard {
  return ORIGIN_CARDS.find((card) => card.id === id) ?? ORIGIN_CARDS[0]!;
}

/** Names are not part of the world's seed. */
export function randomFounderName(gender: Gender): string {
  const pick = (names: readonly string[]): string => names[Math.floor(Math.random() * names.length)]!;
  return `${pick(FOUNDER_FAMILY_NAMES)} ${pick(gender === 'male' ? FOUNDER_MALE_NAMES : FOUNDER_FEMALE_NAMES)}`;
}

export function emptyCreationDraft(fate: FateDraft): CreationDraft {
  return {
    ...fate,
    name: randomFounderName('male'),
    gender: 'male',
    originId: DEFAULT_ORIGIN_ID,
    portraitIdx: null,
    modelIdx: 0,
    mon: null,
  };
}

/** What stands in the way of the name, or nothing. */
export function validateFounderName(draft: Pick<CreationDraft, 'name'>): string | null {
  const name = draft.name.trim();
  if (!name) return 'Your name, talvo.';
  return name.length > FOUNDER_NAME_LENGTH ? 'That name is too long.' : null;
}

export const originName = ({ name, nameOfWoman }: OriginCard, gender: Gender): string =>
  (gender === 'female' && nameOfWoman) || name;

export function originStats(stats: SkillBlock, origin: OriginCard): SkillBlock {
  const shifted = { ...stats };
  for (const skill of SKILL_KEYS) shifted[skill] = clampBetween(stats[skill] + (origin.statDelta[skill] ?? 0), 5, 90);
  return shifted;
}

export function founderTraitIds(traitIds: readonly string[], origin: OriginCard): string[] {
  return origin.traitId && !traitIds.includes(origin.traitId) ? [...traitIds, origin.traitId] : [...traitIds];
}

/** The same name, bearing and face always give the same features. */
function founderGenes(draft: Pick<CreationDraft, 'name' | 'gender' | 'portraitIdx' | 'faceName'>): FaceGenes {
  const face = draft.portraitIdx === null ? 'fate' : draft.portraitIdx % FOUNDER_FACES;
  return hashedGenes(`founder:${(draft.faceName ?? draft.name).trim()}:${draft.gender}:${face}`);
}

export function createFounder(draft: CreationDraft): Person {
  const origin = originById(draft.originId);
  const baseStats = originStats(draft.stats, origin);
  return createPerson({
    id: 'player',
    name: draft.name.trim(),
    gender: draft.gender,
    ageYears: FOUNDER_AGE,
    baseStats,
    traitIds: founderTraitIds(draft.traitIds, origin),
    honor: STARTING_HONOR + origin.honorDelta,
    renown: origin.renownDelta,
    blood: { lines: { [origin.line]: origin.purity }, genes: founderGenes(draft) },
    attributes: attributesFromSkills(baseStats),
    level: 1,
    levelXp: 0,
    attrXp: {},
  });
}
