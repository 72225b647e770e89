/** The house's memory, made whole after a load. */
import type { GameState } from '../state';
import { getLineageRecord, linkSpouses, recordAdoption, recordLineageMember } from './lineage';

/** Makes the house's memory agree with the people who are in it. */
export function rebuildFamilyTree(state: GameState): void {
  const { person, spouse, ancestors } = state;
  if (!getLineageRecord(state, person.id)) recordLineageMember(state, person, 'head');
  if (spouse) {
    if (!getLineageRecord(state, spouse.id)) recordLineageMember(state, spouse, 'spouse');
    linkSpouses(state, person.id, spouse.id);
  }
  // A child may also come from a marriage that ended; then nobody can tell any more.
  const onlyMarriage = spouse && !ancestors.some((ancestor) => ancestor.relation === 'spouse');
  for (const child of state.children) {
    if (getLineageRecord(state, child.id)) continue;
    if (child.adopted) {
      recordAdoption(state, child, spouse ? [person, spouse] : [person]);
      continue;
    }
    const record = recordLineageMember(state, child, 'child');
    if (onlyMarriage && !child.illegitimate && !child.id.startsWith('gchild-'))
      record.parentIds = [person.id, spouse.id];
  }
  for (const { status, inLaw, childId } of state.betrothals) {
    if (status === 'wed' && inLaw && !getLineageRecord(state, inLaw.id)) {
      recordLineageMember(state, inLaw, 'in-law', { spouseOfId: childId });
    }
  }
  for (const { id, name, gender, diedDay, cause, relation } of ancestors) {
    // Retainers have their tablet, but no place in the line.
    if (relation === 'retainer') continue;
    state.lineage[id] ??= {
      id,
      name,
      gender,
      diedDay,
      cause,
      relation,
      status: 'dead',
      parentIds: null,
      adoptiveParentIds: null,
      spouseIds: [],
      bornDay: null,
      retiredDay: null,
      illegitimate: false,
      adopted: false,
      snapshot: null,
    };
  }
}
