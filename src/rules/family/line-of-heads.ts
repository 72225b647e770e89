/** The line of heads through which the house came down to today, and the blood it carried. */
import { bloodOf, primaryLine, primaryPurity } from '../people/blood';
import type { BloodLineId, LineageRecord, LineageRelation, Person } from '../records/people';
import type { GameState } from '../state';

/** Of two parents, the one who headed the house carries the line, then the one born into it. */
const LINE_ORDER: readonly LineageRelation[] = ['head', 'child', 'kin', 'spouse', 'in-law'];

/** The founder first. */
export function lineOfHeads(state: Pick<GameState, 'person' | 'lineage'>): LineageRecord[] {
  const line: LineageRecord[] = [];
  let record: LineageRecord | undefined = state.lineage[state.person.id];
  while (record) {
    line.unshift(record);
    const parents = (record.parentIds ?? record.adoptiveParentIds ?? [])
      .map((id) => state.lineage[id])
      .filter((parent) => parent !== undefined && !line.includes(parent));
    record = parents.sort((a, b) => LINE_ORDER.indexOf(a!.relation) - LINE_ORDER.indexOf(b!.relation))[0];
  }
  return line;
}

type House = Pick<GameState, 'person' | 'spouse' | 'children' | 'betrothals'>;

/** The head, the spouse, a child, or somebody married into the house by a child. */
export function householdPersonById(state: House, id: string): Person | undefined {
  const inLaws = state.betrothals.map((betrothal) => betrothal.inLaw);
  return [state.person, state.spouse, ...state.children, ...inLaws].find((person) => person?.id === id) ?? undefined;
}

interface HeadBlood {
  name: string;
  line: BloodLineId;
  purity: number;
}

/** For each head of whom the blood is still known. */
export function headLineBlood(state: House & Pick<GameState, 'lineage'>): HeadBlood[] {
  return lineOfHeads(state).flatMap(({ id, name, snapshot }) => {
    const person = householdPersonById(state, id);
    const blood = person ? bloodOf(person) : snapshot?.blood;
    return blood ? [{ name, line: primaryLine(blood), purity: primaryPurity(blood) }] : [];
  });
}
