/** Members of the player's house: their six skills, the five attributes beneath them, and how both grow. */
import { isFeatureOn } from '../base/flags';
import { clampBetween, round } from '../base/rng';
import type { AttributeBlock, AttributeKey, Person, SkillBlock, SkillKey, Trait } from '../records/people';
import { attributeEnvelope, bloodOf, primaryLine, primaryPurity } from './blood';

export const SKILL_KEYS: readonly SkillKey[] = [
  'kenjutsu',
  'strategy',
  'politics',
  'charisma',
  'constitution',
  'learning',
];
export const ATTRIBUTE_KEYS: readonly AttributeKey[] = ['strength', 'agility', 'constitution', 'intelligence', 'charm'];
export const MAX_SKILL = 255;
export const FULL_HEALTH = 100;

export type TraitLookup = (id: string) => Trait | undefined;

export type PersonFields = Pick<Person, 'id' | 'name' | 'gender' | 'ageYears' | 'baseStats'> & Partial<Person>;

/**
 * A living person. The blood stays the very record that was given; latent traits and counted deeds are for the maker
 * to set afterwards.
 */
export function createPerson(fields: PersonFields): Person {
  return {
    id: fields.id,
    name: fields.name,
    gender: fields.gender,
    ageYears: fields.ageYears,
    baseStats: { ...fields.baseStats },
    statXp: fields.statXp ? { ...fields.statXp } : zeroSkillBlock(),
    traitIds: [...(fields.traitIds ?? [])],
    honor: fields.honor ?? 50,
    renown: fields.renown ?? 0,
    health: fields.health ?? 100,
    alive: true,
    illegitimate: fields.illegitimate ?? false,
    adopted: fields.adopted ?? false,
    ...(fields.blood && { blood: fields.blood }),
    ...(fields.attributes && { attributes: { ...fields.attributes } }),
    ...(fields.level !== undefined && { level: fields.level }),
    ...(fields.levelXp !== undefined && { levelXp: fields.levelXp }),
    ...(fields.attrXp && { attrXp: { ...fields.attrXp } }),
    ...(fields.trade && { trade: fields.trade }),
  };
}

export function zeroSkillBlock(): SkillBlock {
  return { kenjutsu: 0, strategy: 0, politics: 0, charisma: 0, constitution: 0, learning: 0 };
}

/** Renown knows no upper bound. Returns the change that was really made, which is what the player is told. */
export function adjustClamped(person: Person, key: 'honor' | 'renown' | 'health', delta: number): number {
  const before = person[key];
  person[key] = clampBetween(before + delta, 0, key === 'renown' ? Number.POSITIVE_INFINITY : 100);
  return person[key] - before;
}

/** The skills that checks read; nothing is clamped. */
export function statsWithTraits(person: Pick<Person, 'baseStats' | 'traitIds'>, traitLookup: TraitLookup): SkillBlock {
  const stats = { ...person.baseStats };
  for (const id of person.traitIds) {
    const mods = traitLookup(id)?.statMods;
    if (mods) for (const skill of SKILL_KEYS) stats[skill] += mods[skill] ?? 0;
  }
  return stats;
}

/** Constitution and charisma are the attributes themselves; the others are blends. */
export function skillFromAttributes(skill: SkillKey, a: AttributeBlock): number {
  switch (skill) {
    case 'constitution':
      return a.constitution;
    case 'charisma':
      return a.charm;
    case 'kenjutsu':
      return round(0.5 * a.strength + 0.5 * a.agility);
    case 'strategy':
      return round(0.7 * a.intelligence + 0.3 * a.agility);
    case 'politics':
      return round(0.6 * a.charm + 0.4 * a.intelligence);
    case 'learning':
      return round(0.8 * a.intelligence + 0.2 * a.charm);
  }
}

export function attributesFromSkills(skills: SkillBlock): AttributeBlock {
  return {
    strength: round(0.6 * skills.kenjutsu + 0.4 * skills.constitution),
    agility: round((skills.kenjutsu + skills.strategy) / 2),
    constitution: skills.constitution,
    intelligence: round((skills.learning + skills.strategy) / 2),
    charm: skills.charisma,
  };
}

export function getAttributes(person: Person): AttributeBlock {
  return person.attributes ?? attributesFromSkills(person.baseStats);
}

/** From the first change on the stored attributes are the truth. */
function ensureAttributes(person: Person): AttributeBlock {
  person.attributes ??= attributesFromSkills(person.baseStats);
  return person.attributes;
}

export function syncSkillsFromAttributes(person: Person): void {
  const attributes = getAttributes(person);
  person.baseStats.constitution = attributes.constitution;
  person.baseStats.charisma = attributes.charm;
}

/** The points really gained: constitution and charisma grow through their attribute, at the price the blood sets. */
export function addSkillPoints(person: Person, skill: SkillKey, points: number): number {
  if (skill === 'constitution') return addAttributePoints(person, 'constitution', points, 'training');
  if (skill === 'charisma') return addAttributePoints(person, 'charm', points, 'training');
  if (points <= 0) return 0;
  person.baseStats[skill] += points;
  return points;
}

/** A bump changes the attribute outright, up or down; training pays the price of every point. */
export function addAttributePoints(
  person: Person,
  attribute: AttributeKey,
  points: number,
  mode: 'training' | 'bump',
): number {
  const attributes = ensureAttributes(person);
  if (points === 0 || (mode === 'training' && points < 0)) return 0;
  let gained = 0;
  if (mode === 'training') {
    person.attrXp ??= {};
    let xp = (person.attrXp[attribute] ?? 0) + points;
    for (let cost = attributeXpCost(person, attribute); xp >= cost; cost = attributeXpCost(person, attribute)) {
      xp -= cost;
      attributes[attribute] += 1;
      gained += 1;
    }
    person.attrXp[attribute] = xp;
  } else {
    attributes[attribute] += points;
    gained = points;
  }
  if (gained !== 0) syncSkillsFromAttributes(person);
  return gained;
}

/** How fast training sinks in: by the attributes beneath the skill, and slower once the skill has outrun them. */
export function bloodTrainingRate(person: Person, skill: SkillKey): number {
  if (!isFeatureOn('talvo.bloodrates')) return 1;
  const rate = 0.5 + skillFromAttributes(skill, getAttributes(person)) / 100;
  return rate * levelGainRate(person, skill);
}

/** 1 while a skill stands near its attributes, a half from 60 points above them, a quarter from 90. */
export function levelGainRate(person: Person, skill: SkillKey): number {
  if (!bloodCapsActive()) return 1;
  const ahead = person.baseStats[skill] - skillFromAttributes(skill, getAttributes(person));
  if (ahead < 60) return 1;
  return ahead < 90 ? 0.5 : 0.25;
}

export function attributeCeiling(person: Person, attribute: AttributeKey): number {
  const blood = bloodOf(person);
  return attributeEnvelope(primaryLine(blood), attribute, primaryPurity(blood)).max;
}

export function attributeXpCost(person: Person, attribute: AttributeKey): 1 | 2 | 4 {
  if (!bloodCapsActive()) return 1;
  const above = getAttributes(person)[attribute] - attributeCeiling(person, attribute);
  if (above < 0) return 1;
  return above < 10 ? 2 : 4;
}

function bloodCapsActive(): boolean {
  return isFeatureOn('talvo.bloodrates') && isFeatureOn('talvo.bloodcaps');
}
