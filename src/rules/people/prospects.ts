/** Weighing a match: what is known of a candidate, and what its blood would bring into the house. */
import { personFromNpc } from '../family/house-person';
import type { AttributeBlock, Blood, BloodLineId, Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { bloodOf } from './blood';
import { CHILD_LINE_SPREAD, mixBloodLines } from './npc-stats';
import { getAttributes } from './person';
import { knownTraits, sortTraitIds, traitInheritWeight, traitSum } from './traits';

const SAFE_PURITY = 79;
const HIGHEST_RISK = 35;
const OMENED_HONOR = 25;
const OMENED_PIETY = 5;

export interface Prospect {
  blood: Blood;
  attributes: AttributeBlock;
  /** True for a resident, whose attributes are only guessed at. */
  estimated: boolean;
  traitIds: string[];
}

/** The percent chance that a child of such pure blood is born with a flaw. */
export function inbreedingRisk(purity: number): number {
  return purity <= SAFE_PURITY ? 0 : Math.min(HIGHEST_RISK, (purity - SAFE_PURITY) * 1.5);
}

/** The blood is given for those whose true line is not the one they are taken for. */
export function prospectFromNpc(npc: Npc, blood?: Blood): Prospect {
  const person = personFromNpc(npc, `spouse-${npc.id}`, blood);
  return { ...prospectFromPerson(person), estimated: true };
}

export function prospectFromPerson(person: Person): Prospect {
  return {
    blood: bloodOf(person),
    attributes: getAttributes(person),
    estimated: false,
    traitIds: [...person.traitIds],
  };
}

export function expectedChildLines(a: Blood, b: Blood): Blood['lines'] {
  return mixBloodLines(a, b, () => 0);
}

/** Between the least and the most lucky child. */
export function childPurityRange(a: Blood, b: Blood, line: BloodLineId): { lo: number; hi: number } {
  const share = (jitter: number) => mixBloodLines(a, b, (id) => (id === line ? jitter : -jitter))[line] ?? 0;
  const [one, other] = [share(-CHILD_LINE_SPREAD), share(CHILD_LINE_SPREAD)];
  return { lo: Math.max(0, Math.min(one, other)), hi: Math.min(100, Math.max(one, other)) };
}

export interface ProspectTrait {
  id: string;
  name: string;
  heritable: boolean;
  flaw: boolean;
}

export function prospectTraits(traitIds: readonly string[]): ProspectTrait[] {
  return knownTraits(sortTraitIds(traitIds)).map((trait) => ({
    id: trait.id,
    name: trait.name,
    heritable: traitInheritWeight(trait) > 0,
    flaw: traitSum(trait) < 0 || (trait.fertilityMod ?? 1) < 1,
  }));
}

/** A house without honour or piety brings its newborn under a bad star, unless a boon, even a past one, shields it. */
export function isOmenedHouse(state: Pick<GameState, 'boon' | 'person' | 'piety'>): boolean {
  if (state.boon && state.boon.modifier > 0) return false;
  return state.person.honor < OMENED_HONOR || state.piety <= OMENED_PIETY;
}
