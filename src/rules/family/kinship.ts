/** Who is too near in blood to marry, wherever the two of them live now. */
import { allNpcLists, findNpcAnywhere } from '../people/npc-lookup';
import type { LineageRecord, Npc } from '../records/people';
import type { GameState } from '../state';

export const CLOSE_KIN_TEXT = 'This person is a close relative.';

/** A resident who joined the house is known there by one of these before the old id. */
const HOUSE_PREFIXES = ['spouse-', 'adopt-', 'retainer-', 'affair-'] as const;

/** The id that somebody of the house bore in the settlement; anybody else's own id. */
export function residentIdOf(id: string): string {
  const prefix = HOUSE_PREFIXES.find((start) => id.startsWith(start));
  return prefix ? id.slice(prefix.length) : id;
}

/** By which the street knows somebody who walks about at home as a figure of the house. */
export const streetIdOf = (figureId: string): string => residentIdOf(figureId.replace(/^(?:family|retainer)-/, ''));

const recordsOf = (state: GameState, id: string): LineageRecord[] =>
  [id, ...HOUSE_PREFIXES.map((prefix) => prefix + id)].flatMap((key) => state.lineage[key] ?? []);

export function isParentOfHead({ lineage, person }: Pick<GameState, 'lineage' | 'person'>, { id }: Npc): boolean {
  const { parentIds, adoptiveParentIds } = lineage[person.id] ?? {};
  return (parentIds ?? adoptiveParentIds)?.some((parentId) => residentIdOf(parentId) === id) ?? false;
}

function parentIdsOf(state: GameState, id: string): string[] {
  const resident = findNpcAnywhere(state, id);
  const recorded = recordsOf(state, id).flatMap(({ parentIds, adoptiveParentIds }) => [
    ...(parentIds ?? []),
    ...(adoptiveParentIds ?? []),
  ]);
  const known = resident?.parentIds ?? (state.lineage[`adopt-${id}`] ? parentsLeftBehind(state, id) : []);
  return [...known, ...recorded].filter((parentId) => parentId !== '').map(residentIdOf);
}

/** An adopted child has left the settlement's list, but the parents there still count it as theirs. */
function parentsLeftBehind(state: GameState, id: string): string[] {
  const everybody = allNpcLists(state).flat();
  return everybody.filter((npc) => npc.childIds.includes(id)).map((npc) => npc.id);
}

/** The person, the parents and the grandparents, each by the id they bore as residents. */
function kinWithinTwoGenerations(state: GameState, id: string): Set<string> {
  const kin = new Set([residentIdOf(id)]);
  let generation = [...kin];
  for (let depth = 0; depth < 2; depth++) {
    generation = generation.flatMap((member) => parentIdsOf(state, member));
    for (const parentId of generation) kin.add(parentId);
  }
  return kin;
}

/** Whoever has wed the father or the mother may have brought the child up. */
function isStepParent(state: GameState, id: string, childId: string): boolean {
  const spouses = parentIdsOf(state, residentIdOf(childId)).flatMap((parentId) =>
    recordsOf(state, parentId).flatMap(({ spouseIds }) => spouseIds),
  );
  return spouses.map(residentIdOf).includes(residentIdOf(id));
}

/** Siblings, cousins, parent and child, grandparent and grandchild, uncle or aunt and their sibling's child. */
export function areCloseKin(state: GameState, idA: string, idB: string): boolean {
  const kin = kinWithinTwoGenerations(state, idA);
  if ([...kinWithinTwoGenerations(state, idB)].some((id) => kin.has(id))) return true;
  return isStepParent(state, idA, idB) || isStepParent(state, idB, idA);
}
