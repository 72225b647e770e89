/** The dead of the house and the tablets kept for them. */
import { adjustClamped } from '../people/person';
import { addPiety } from '../people/pursuits';
import type { Ancestor, Person } from '../records/people';
import type { GameState } from '../state';
import { householdRelation } from './household';

export function recordAncestor(state: GameState, person: Person, cause: string): Ancestor {
  const { id, name, gender, ageYears } = person;
  const relation = householdRelation(state, person);
  const ancestor: Ancestor = { id, name, gender, relation, diedDay: state.day, ageAtDeath: ageYears, cause };
  state.ancestors.push(ancestor);
  return ancestor;
}

/** The line to show; nothing happens in a house without dead. */
export function tendAncestorTablets(state: GameState): string | null {
  const newest = state.ancestors.at(-1);
  if (!newest) return null;
  adjustClamped(state.person, 'honor', 1);
  addPiety(state, 1);
  return `You tend the tablets of the ${state.ancestors.length} who came before — ${newest.name} not least. Honor +1, Piety +1.`;
}
