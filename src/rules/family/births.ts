/** Children of the house: when a couple may have one, and what it inherits. The order of the draws is part of the rules. */
import { HOUSE_BOY_NAMES, HOUSE_GIRL_NAMES } from '../../data/family/house';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { FLAW_TRAIT_IDS } from '../../data/people/techniques';
import { LATENT_ONSET_TRAITS } from '../../data/people/traits';
import { clampBetween, type Rng, round } from '../base/rng';
import { nextFree } from '../base/words';
import { attributeEnvelope, bloodOf, primaryLine, primaryPurity } from '../people/blood';
import { ADULT_AGE } from '../people/bonds';
import { genesOf, inheritChildGenes } from '../people/genes';
import { CHILD_LINE_SPREAD, familyNameOf, givenNameOf, mixBloodLines } from '../people/npc-stats';
import {
  ATTRIBUTE_KEYS,
  createPerson,
  getAttributes,
  skillFromAttributes,
  syncSkillsFromAttributes,
} from '../people/person';
import { inbreedingRisk } from '../people/prospects';
import { MAX_INBORN_TRAITS, MAX_TRAITS } from '../people/trait-growth';
import { getTrait, isInbornTrait, knownTraits, sortTraitIds, traitInheritWeight } from '../people/traits';
import type { AttributeBlock, AttributeKey, Blood, BloodLineId, Gender, Person, SkillBlock } from '../records/people';
import type { GameState } from '../state';
import { livingChildren, livingSpouse, MAX_LIVING_CHILDREN, spouseResentment } from './household';

/** From conception to birth; nine of the short months that are the game's seasons. */
export const GESTATION_DAYS = 270;

/**
 * The chance before age, crowding and fertility bring it down. FERTILE_UNTIL is the last age
 * without loss; from there the chance falls in a straight line to nothing at LAST_FERTILE_AGE.
 */
const CONCEPTION_CHANCE = 0.35;
const FERTILE_UNTIL = 28;
const LAST_FERTILE_AGE = 45;
/** What each child already there does to the chance of another. */
const CROWDING = 0.65;

/**
 * The remaining 0.4 comes from the child's own attributes.
 */
const PARENTS_SHARE_OF_SKILL = 0.6;
const NEW_LATENT_CHANCE = 0.08;
const OMEN_CHANCE = 0.25;
const OMEN_TRAIT = 'ill-starred';

/** The chance of one season; the age is that of the older partner. */
export function conceptionChance(age: number, childrenBorn: number, fertility = 1): number {
  if (age > LAST_FERTILE_AGE) return 0;
  const youth = age <= FERTILE_UNTIL ? 1 : (LAST_FERTILE_AGE - age) / (LAST_FERTILE_AGE - FERTILE_UNTIL);
  const room = CROWDING ** Math.max(0, childrenBorn);
  return clampBetween(CONCEPTION_CHANCE * youth * room * Math.max(0, fertility), 0, 1);
}

/** Whether the head's couple may have a child now. */
export function canConceive(state: GameState): boolean {
  const { person: head } = state;
  const spouse = livingSpouse(state);
  // The spouse must be tested first, since the age checks below read from it. Any resentment at
  // all rules out a child.
  if (!spouse || !head.alive || spouseResentment(state) > 0) return false;
  // The younger of the two must be grown and the older not past the limit, so both checks are
  // needed. Only living children count towards the ceiling, so a death makes room again.
  if (Math.min(head.ageYears, spouse.ageYears) < ADULT_AGE) return false;
  if (Math.max(head.ageYears, spouse.ageYears) > LAST_FERTILE_AGE) return false;
  return livingChildren(state).length < MAX_LIVING_CHILDREN;
}

/** One draw for each line that either parent has. */
function mixBloodJittered(a: Blood, b: Blood, rng: Rng): Blood['lines'] {
  return mixBloodLines(a, b, () => rng.int(-CHILD_LINE_SPREAD, CHILD_LINE_SPREAD));
}

/** How far a child's gifts stray from its parents' mean: less within one line. */
export function childAttributeSpread(a: Blood, b: Blood): number {
  return primaryLine(a) === primaryLine(b) ? 8 : 12;
}

/** What the blood adds to the attributes it favours. */
export function favouredAttributeBonus(purity: number): number {
  // A purity of 60 adds 3 and 120 would reach the ceiling of 6.
  return Math.min(6, round(purity / 20));
}

export function parentsMean(attribute: AttributeKey, a: AttributeBlock, b: AttributeBlock): number {
  return round((a[attribute] + b[attribute]) / 2);
}

interface BirthCircumstances {
  /** An omened house may pass its bad star on. */
  omen?: boolean;
  /** The children of the house; no two who live are called alike. */
  siblings?: readonly Person[];
}

/** The family name comes from the first parent. */
export function createChildOfHouse(
  parentA: Person,
  parentB: Person,
  rng: Rng,
  id: string,
  { omen = false, siblings = [] }: BirthCircumstances = {},
): Person {
  const gender: Gender = rng.chance(0.5) ? 'male' : 'female';
  const names = gender === 'male' ? HOUSE_BOY_NAMES : HOUSE_GIRL_NAMES;
  // One name is picked by a draw; if a living sibling bears it, nextFree looks further along the
  // list without drawing again. Given names are compared, since the family name would match
  // anyway.
  const givenName = nextFree(names, rng.pick(names), (name) =>
    siblings.some((sibling) => sibling.alive && givenNameOf(sibling) === name),
  );
  const bloods = [bloodOf(parentA), bloodOf(parentB)] as const;
  // The genes stay null until the last draw, because inheriting them needs the mixed lines.
  // Attributes and traits read the lines of this same object.
  const blood: Blood = { lines: mixBloodJittered(...bloods, rng), genes: null };
  const spread = childAttributeSpread(...bloods);
  const attributes = drawAttributes(parentA, parentB, blood, spread, rng);
  const baseStats = drawSkills(parentA, parentB, attributes, spread, rng);
  const { traitIds, latentTraitIds } = drawTraits(parentA, parentB, primaryPurity(blood), omen, rng);
  // Genes are inherited by father and mother, not by order of arguments. A woman given first with
  // a man second is swapped; two of one gender keep the order given. The family name is untouched
  // by this and stays with parentA.
  const isFatherFirst = parentA.gender === parentB.gender || parentA.gender === 'male';
  const [father, mother] = isFatherFirst ? [parentA, parentB] : [parentB, parentA];
  blood.genes = inheritChildGenes(genesOf(father), genesOf(mother), gender, blood, rng);
  const child = createPerson({
    id,
    name: `${familyNameOf(parentA)} ${givenName}`,
    gender,
    ageYears: 0,
    baseStats,
    traitIds,
    honor: 50,
    blood,
    attributes,
    level: 1,
    levelXp: 0,
    attrXp: {},
  });
  // The field is left off when nothing is hidden, so readers must allow for its absence, as
  // drawLatentTraits does.
  if (latentTraitIds.length > 0) child.latentTraitIds = latentTraitIds;
  syncSkillsFromAttributes(child);
  return child;
}

/**
 * Each attribute is the parents' mean, plus a bonus where the leading line favours it, plus a
 * stray within the spread. With parents at 40 and 50, a bonus of 3 and a stray of −8 the result is
 * 40.
 */
function drawAttributes(a: Person, b: Person, blood: Blood, spread: number, rng: Rng): AttributeBlock {
  const line: BloodLineId = primaryLine(blood);
  const purity = primaryPurity(blood);
  const [ofA, ofB] = [getAttributes(a), getAttributes(b)];
  const attributes = {} as AttributeBlock;
  for (const key of ATTRIBUTE_KEYS) {
    const bonus = BLOOD_LINES[line].favoredAttrs.includes(key) ? favouredAttributeBonus(purity) : 0;
    // The limits depend on the child's own line and purity, not the parents', and are applied
    // last, so neither bonus nor stray can carry it outside them.
    const { min, max } = attributeEnvelope(line, key, purity);
    attributes[key] = clampBetween(parentsMean(key, ofA, ofB) + bonus + rng.int(-spread, spread), min, max);
  }
  return attributes;
}

function drawSkills(a: Person, b: Person, attributes: AttributeBlock, spread: number, rng: Rng): SkillBlock {
  // These two are copied straight from the attributes and take no draw; the loop below fills in
  // the other four, which makes the cast true.
  const skills = { charisma: attributes.charm, constitution: attributes.constitution } as SkillBlock;
  for (const skill of ['kenjutsu', 'strategy', 'politics', 'learning'] as const) {
    const learned = (a.baseStats[skill] + b.baseStats[skill]) / 2;
    const gifted = skillFromAttributes(skill, attributes);
    // Parents averaging 50 with a gift of 70 give 0.6 × 50 + 0.4 × 70 = 58, before the stray and
    // the limits of 5 and 95.
    const expected = round(PARENTS_SHARE_OF_SKILL * learned + (1 - PARENTS_SHARE_OF_SKILL) * gifted);
    skills[skill] = clampBetween(expected + rng.int(-spread, spread), 5, 95);
  }
  return skills;
}

interface ChildTraits {
  traitIds: string[];
  latentTraitIds: string[];
}

/**
 * Settles the forced traits first, then the latent ones, and the shown ones last, because the
 * shown must fit in the room that the forced leave.
 */
function drawTraits(a: Person, b: Person, purity: number, omen: boolean, rng: Rng): ChildTraits {
  const forced: string[] = [];
  const latent: string[] = [];
  const risk = inbreedingRisk(purity);
  // The risk is a percentage. At zero no draw is taken, so the stream of draws differs between
  // houses with and without the risk.
  if (risk > 0 && rng.chance(risk / 100)) {
    const flaw = rng.pick(FLAW_TRAIT_IDS);
    // A flaw of the 'ao' category lies hidden in the child; the others show from birth and use up
    // room.
    (getTrait(flaw)?.category === 'ao' ? latent : forced).push(flaw);
  }
  // The omen's draw is taken even when the flaw was already the bad star; the last test merely
  // stops it being listed twice.
  if (omen && rng.chance(OMEN_CHANCE) && !forced.includes(OMEN_TRAIT)) forced.push(OMEN_TRAIT);
  drawLatentTraits(a, b, latent, rng);
  return { traitIds: [...drawShownTraits(a, b, forced, rng), ...forced], latentTraitIds: latent };
}

/**
 * Adds to the caller's array, which may already hold a flaw. First comes the chance of something
 * new, which costs a second draw for the pick, then what the parents carry.
 */
function drawLatentTraits(a: Person, b: Person, latent: string[], rng: Rng): void {
  if (rng.chance(NEW_LATENT_CHANCE)) {
    const fresh = rng.pick(LATENT_ONSET_TRAITS);
    if (!latent.includes(fresh)) latent.push(fresh);
  }
  // A parent passes on what still lies hidden and also any 'ao' trait that has already come on;
  // either way it starts hidden in the child.
  const hidden = [...(a.latentTraitIds ?? []), ...(b.latentTraitIds ?? [])];
  const comeOn = knownTraits([...a.traitIds, ...b.traitIds]).filter((trait) => trait.category === 'ao');
  for (const trait of knownTraits(sortTraitIds([...hidden, ...comeOn.map(({ id }) => id)]))) {
    const weight = traitInheritWeight(trait);
    // The chance comes last in the test, so a trait that cannot be passed on or is already held
    // takes no draw.
    if (weight > 0 && !latent.includes(trait.id) && rng.chance(weight)) latent.push(trait.id);
  }
}

/** A trait for which there is no room left takes no draw. */
function drawShownTraits(a: Person, b: Person, forced: readonly string[], rng: Rng): string[] {
  const shown: string[] = [];
  // Forced inborn traits count against the inborn limit from the start, though they are not in the
  // returned list; the caller appends them.
  let inborn = forced.filter(isInbornTrait).length;
  for (const trait of knownTraits(sortTraitIds([...a.traitIds, ...b.traitIds]))) {
    const weight = traitInheritWeight(trait);
    // The 'ao' traits are left to drawLatentTraits and must not show at birth.
    if (trait.category === 'ao' || weight <= 0) continue;
    // A full list ends the loop, whereas a full inborn quota only skips the trait, since a later
    // one that is not inborn may still fit. With one forced trait and a limit of four, three more
    // can be drawn.
    if (shown.length + forced.length >= MAX_TRAITS) break;
    const isInborn = isInbornTrait(trait.id);
    if (forced.includes(trait.id) || (isInborn && inborn >= MAX_INBORN_TRAITS)) continue;
    if (!rng.chance(weight)) continue;
    shown.push(trait.id);
    if (isInborn) inborn += 1;
  }
  return shown;
}
