/** Pure blood: the marks it leaves on a face, and the one technique that each line commands. */
import {
  MARK_ORDERS,
  MARK_PURITIES,
  SIGNATURE_MARKS,
  SIGNATURE_TECHNIQUES,
  type SignatureMark,
  type SignatureTechnique,
  type TechniqueId,
} from '../../data/people/techniques';
import { isFeatureOn } from '../base/flags';
import { round } from '../base/rng';
import type { Blood, FaceGenes, Person } from '../records/people';
import { bloodOf, primaryLine, primaryPurity } from './blood';

/** How much stronger a technique is in the purest blood. */
const POTENCY_BONUS = 0.5;

type Bearer = Pick<Person, 'blood'> | null | undefined;

export function signatureMarks(blood: Blood, genes: FaceGenes): SignatureMark[] {
  const purity = primaryPurity(blood);
  const shown = MARK_PURITIES.filter((at) => purity >= at).length;
  const marks = SIGNATURE_MARKS[primaryLine(blood)];
  return MARK_ORDERS[genes.marks % MARK_ORDERS.length]!.slice(0, shown).map((place) => marks[place]);
}

/** Only the primary line counts, and only when it runs pure enough. */
export function activeTechnique(person: Bearer): SignatureTechnique | undefined {
  if (!person || !isFeatureOn('talvo.sigtech')) return undefined;
  const blood = bloodOf(person);
  const technique = SIGNATURE_TECHNIQUES[primaryLine(blood)];
  return primaryPurity(blood) >= technique.purityThreshold ? technique : undefined;
}

function activeTechniqueId(person: Bearer): TechniqueId | undefined {
  return activeTechnique(person)?.id;
}

export function hasTechnique(person: Bearer, id: TechniqueId): boolean {
  return activeTechniqueId(person) === id;
}

/** 0 without the technique, 1 with it, 1.5 in the purest blood. */
function techniquePotency(person: Bearer, id: TechniqueId): number {
  const technique = activeTechnique(person);
  if (!person || technique?.id !== id) return 0;
  return primaryPurity(bloodOf(person)) >= technique.potencyPurity ? 1 + POTENCY_BONUS : 1;
}

/** 1 without the technique, else the base moved further from 1 by its potency. */
function techniqueMultiplier(person: Bearer, id: TechniqueId, base: number): number {
  return 1 + (base - 1) * techniquePotency(person, id);
}

/** For the first strike of a duel with steel. */
export function firstStrikeBonus(person: Bearer, steelDuel: boolean): { damage: number; unparryable: true } | null {
  if (!steelDuel || !hasTechnique(person, 'saya-no-uchi')) return null;
  return { damage: techniqueMultiplier(person, 'saya-no-uchi', 1.5), unparryable: true };
}

export function armyStrengthMult(person: Bearer): number {
  return techniqueMultiplier(person, 'voice-of-the-war-camp', 1.15);
}

/** Whether every courtier is known from the start, and the favour the audience begins with. */
export function courtStartBonus(person: Bearer): { known: boolean; favor: number } {
  const potency = techniquePotency(person, 'the-old-etiquette');
  return { known: potency > 0, favor: round(10 * potency) };
}

export function buyPriceFor(person: Bearer, price: number): number {
  return adjustedPrice(price, techniqueMultiplier(person, 'the-ledger-eye', 0.9));
}

export function sellPriceFor(person: Bearer, price: number): number {
  return adjustedPrice(price, techniqueMultiplier(person, 'the-ledger-eye', 1.1));
}

function adjustedPrice(price: number, multiplier: number): number {
  return multiplier === 1 ? price : Math.max(1, round(price * multiplier));
}

export function overworldSpeedMult(person: Bearer): number {
  return techniqueMultiplier(person, 'mountain-stride', 1.15);
}

export function beastEncounterMult(person: Bearer): number {
  return techniqueMultiplier(person, 'mountain-stride', 0.5);
}

export function healRateMult(person: Bearer): number {
  return techniqueMultiplier(person, 'ox-blood', 2);
}

export function duelStaminaMult(person: Bearer): number {
  return techniqueMultiplier(person, 'ox-blood', 1.2);
}

/** The palace gate is never shut to such a head. */
export function hasImperialRegard(person: Bearer): boolean {
  return hasTechnique(person, 'imperial-regard');
}

export function courtFavorMult(person: Bearer): number {
  return techniqueMultiplier(person, 'imperial-regard', 1.25);
}

export function studyMult(person: Bearer): number {
  return techniqueMultiplier(person, 'continental-learning', 1.3);
}

/** For blows at beasts only. */
export function beastHuntBonus(person: Bearer): { reachBonus: number; damageMult: number } | null {
  const potency = techniquePotency(person, 'the-long-hunt');
  if (potency === 0) return null;
  return { reachBonus: round(2 * potency), damageMult: techniqueMultiplier(person, 'the-long-hunt', 1.2) };
}

/** Once a duel: close to measure in an instant. */
export function hasTenguLeap(person: Bearer): boolean {
  return hasTechnique(person, 'tengu-leap');
}
