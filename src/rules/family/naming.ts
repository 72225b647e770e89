/** The naming of the house's newborn, one after another, and the child's place among the heirs. */
import type { PendingBirth, Person } from '../records/people';
import type { GameState } from '../state';
import { heirsInOrder, livingChildren } from './household';
import { getLineageRecord } from './lineage';

/** In characters. */
export const GIVEN_NAME_MAX = 12;

export interface Unnamed {
  notice: PendingBirth;
  child: Person;
}

/** Who has waited longest for a name. Notices of children who have died or left are dropped. */
export function nextUnnamed(state: GameState): Unnamed | null {
  const births = state.pendingBirths ?? [];
  for (let notice = births[0]; notice; notice = births[0]) {
    const child = livingChildren(state).find(({ id }) => id === notice.childId);
    if (child) return { notice, child };
    births.shift();
  }
  return null;
}

/** The family name is the first word, and stays. */
export function namePartsOf({ name }: Pick<Person, 'name'>): { family: string; given: string } {
  const [family = '', ...given] = name.split(' ');
  return { family, given: given.join(' ').trim() };
}

/** Once for each birth. Nothing is changed by a name that is empty or too long, or when another child is next. */
export function nameNewborn(state: GameState, notice: PendingBirth, givenName: string): Person | null {
  const given = givenName.trim();
  const next = nextUnnamed(state);
  if (next?.notice !== notice || given === '' || [...given].length > GIVEN_NAME_MAX) return null;
  const { child } = next;
  child.name = `${namePartsOf(child).family} ${given}`;
  const record = getLineageRecord(state, child.id);
  if (record) record.name = child.name;
  state.pendingBirths!.shift();
  return child;
}

export function heirRankLabel(state: GameState, child: Pick<Person, 'id'>): string {
  const rank = heirsInOrder(state).findIndex(({ id }) => id === child.id);
  return ['Heir apparent', 'Second of the line'][rank] ?? 'A sword of the house';
}
