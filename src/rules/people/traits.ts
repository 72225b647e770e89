/** Reading the trait table: what is inborn, what passes to children, and the names people earn by their traits. */
import { CHAIN_ONLY_TRAITS, FACE_GENE_PRIORITIES, TRAIT_TABLE } from '../../data/people/traits';
import { round } from '../base/rng';
import type { Person, Trait, TraitCategory } from '../records/people';
import type { GameState } from '../state';
import { bloodOf, isNobleBlood } from './blood';

const INHERIT_WEIGHT_BY_CATEGORY: Readonly<Record<TraitCategory, number>> = { cp: 0.5, ct: 0.5, ao: 0.45, aq: 0 };

/** Titles at which a woman of the house is addressed as a lady. */
const LADY_COURT_RANK = 1;
const LADY_SERVICE_RANK = 3;

export function getTrait(id: string): Trait | undefined {
  return Object.hasOwn(TRAIT_TABLE, id) ? TRAIT_TABLE[id] : undefined;
}

export function knownTraits(ids: readonly string[]): Trait[] {
  return ids.map(getTrait).filter((trait) => trait !== undefined);
}

export function isInbornTrait(id: string): boolean {
  const category = getTrait(id)?.category;
  return category !== undefined && category !== 'aq';
}

export function isPositiveTrait(trait: Trait): boolean {
  return traitSum(trait) > 0;
}

/** All that a trait gives and takes, added up. */
export function traitSum(trait: Trait): number {
  return Object.values(trait.statMods).reduce((sum, mod) => sum + mod, 0);
}

/** How much a trait makes of its bearer, for better or worse. */
export function traitMagnitude(trait: Trait): number {
  return Object.values(trait.statMods).reduce((sum, mod) => sum + Math.abs(mod), 0);
}

/** The chance of passing to a child. */
export function traitInheritWeight(trait: Trait): number {
  if (CHAIN_ONLY_TRAITS.includes(trait.id)) return 0;
  return trait.inheritWeight ?? INHERIT_WEIGHT_BY_CATEGORY[trait.category];
}

export function traitPickWeight(trait: Trait): number {
  return round(traitInheritWeight(trait) * 100);
}

/** Without repeats, in the order of the table; unknown ids last. */
export function sortTraitIds(ids: readonly string[]): string[] {
  const order = Object.keys(TRAIT_TABLE);
  const place = (id: string) => (getTrait(id) ? order.indexOf(id) : order.length);
  return [...new Set(ids)].sort((a, b) => place(a) - place(b));
}

export function faceGenePriority(id: string): number {
  return Object.hasOwn(FACE_GENE_PRIORITIES, id) ? FACE_GENE_PRIORITIES[id]! : 0;
}

/** The trait a bearer is named after: inborn before acquired, then the one that makes the most of them. */
export function epithetTrait(traitIds: readonly string[]): Trait | undefined {
  return knownTraits(traitIds).sort(
    (a, b) =>
      Number(isInbornTrait(b.id)) - Number(isInbornTrait(a.id)) ||
      traitMagnitude(b) - traitMagnitude(a) ||
      (a.id < b.id ? -1 : 1),
  )[0];
}

export function personEpithetTrait(person: Pick<Person, 'traitIds'>): Trait | undefined {
  return epithetTrait(person.traitIds);
}

export function personEpithet(person: Pick<Person, 'traitIds' | 'blood'>): string | undefined {
  const epithet = personEpithetTrait(person)?.epithet;
  return isNobleBlood(bloodOf(person)) ? epithet?.noble : epithet?.common;
}

/** Where titles come from. */
export type TitleSources = Pick<GameState, 'factions' | 'person' | 'spouse' | 'court' | 'service'>;

export function personHonorific(holder: Pick<Person, 'id' | 'gender'>, state: TitleSources): string | undefined {
  const woman = holder.gender === 'female';
  const ruled = state.factions.find((faction) => faction.lordNpcId === holder.id && faction.settlementIds.length > 0);
  if (ruled?.kind === 'court') return woman ? 'Empress' : 'Emperor';
  if (ruled) return woman ? 'Lady' : 'Lord';
  const ofTheHouse = holder.id === state.person.id || holder.id === state.spouse?.id;
  const { service, court } = state;
  const titled = court.rank >= LADY_COURT_RANK || (service.factionId !== null && service.rank >= LADY_SERVICE_RANK);
  return woman && ofTheHouse && titled ? 'Lady' : undefined;
}

export function withHonorific(name: string, honorific: string | null | undefined): string {
  if (!honorific || name === honorific || name.startsWith(`${honorific} `)) return name;
  return `${honorific} ${name}`;
}

export function personFullName(person: Person, state: TitleSources): string {
  const name = withHonorific(person.name, personHonorific(person, state));
  const epithet = personEpithet(person);
  return epithet ? `${name}, ${epithet}` : name;
}

/** Multiplies the chance of conception of everybody who has a part in it. */
export function fertilityFactor(...persons: ({ traitIds?: readonly string[] } | null | undefined)[]): number {
  return persons
    .flatMap((person) => knownTraits(person?.traitIds ?? []))
    .reduce((factor, trait) => factor * (trait.fertilityMod ?? 1), 1);
}
