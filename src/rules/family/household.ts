/** Who lives in the house at this moment, and what each of them is to its head. */
import type { HouseholdRelation, Person } from '../records/people';
import type { GameState } from '../state';
import { spousePersonId } from './house-person';

/** No more children are conceived or adopted while this many live. */
export const MAX_LIVING_CHILDREN = 6;

/** The head, the spouse and the children, the dead among them too. */
export function householdMembers(state: GameState): Person[] {
  return [state.person, ...(state.spouse ? [state.spouse] : []), ...state.children];
}

export function livingHousehold(state: GameState): Person[] {
  return householdMembers(state).filter((person) => person.alive);
}

export function livingSpouse(state: GameState): Person | null {
  return state.spouse?.alive ? state.spouse : null;
}

/** The wife, or the head herself when she is the wife. */
export function motherOfHouse(state: GameState): Person {
  const spouse = livingSpouse(state);
  return spouse?.gender === 'female' ? spouse : state.person;
}

/** Of her husband's or another man's. */
export function isHeadWithChild({ person, pregnancy, affair }: GameState): boolean {
  return person.gender === 'female' && (pregnancy !== null || affair !== null);
}

export function livingChildren(state: GameState): Person[] {
  return state.children.filter((child) => child.alive);
}

export function livingChildById(state: GameState, id: string | undefined): Person | undefined {
  return livingChildren(state).find((child) => child.id === id);
}

/** An heir's children were born as grandchildren of the house, and become its children with the headship. */
export function isGrandchild({ lineage, person }: GameState, { id }: Pick<Person, 'id'>): boolean {
  return id.startsWith('gchild-') && !lineage[id]?.parentIds?.includes(person.id);
}

/** "two children", "a child and two grandchildren"; empty without any. */
export function offspringInWords(state: GameState, count: (n: number, one: string, many: string) => string): string {
  const all = livingChildren(state);
  const grandchildren = all.filter((child) => isGrandchild(state, child)).length;
  const children = all.length - grandchildren;
  return [
    children > 0 && count(children, 'child', 'children'),
    grandchildren > 0 && count(grandchildren, 'grandchild', 'grandchildren'),
  ]
    .filter(Boolean)
    .join(' and ');
}

/** In the order in which they stand to inherit: the eldest first, whether grown or not. */
export function heirsInOrder(state: GameState): Person[] {
  return livingChildren(state).sort((a, b) => b.ageYears - a.ageYears);
}

export function livingRetainers(state: GameState): Person[] {
  return state.retainers.filter((retainer) => retainer.alive);
}

export function householdRelation(state: GameState, person: Person): HouseholdRelation {
  if (person.id === state.person.id) return 'head';
  if (person.id === state.spouse?.id) return 'spouse';
  if (state.children.some((child) => child.id === person.id)) return 'child';
  return state.retainers.some((retainer) => retainer.id === person.id) ? 'retainer' : 'kin';
}

/** The age from which a child can take the headship. */
const HEIR_AGE = 16;

/** Those who can take the headship, the eldest first. */
export function adultChildrenByAge(state: GameState): Person[] {
  return heirsInOrder(state).filter((child) => child.ageYears >= HEIR_AGE);
}

/** 0..100, of a spouse married by decree; the couple stays childless while it is above 0. */
export function spouseResentment(state: GameState): number {
  const { marriageTerms: terms, person } = state;
  const spouse = livingSpouse(state);
  const isTheirs = terms?.headId === person.id && spouse?.id === spousePersonId({ id: terms.spouseNpcId });
  return isTheirs ? terms.resentment : 0;
}
