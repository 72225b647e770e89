/** What one comes to know of somebody: whose they are, and what is not for them. */
import type { GiftGood } from '../../data/holdings/counter-goods';
import { capital } from '../base/words';
import { isParentOfHead } from '../family/kinship';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { npcFamily } from './bonds';
import { familyNameOf, givenNameOf, isChildAge } from './npc-stats';

/** "House of Minase — wed to Minase Heiji (41) · children: Okichi (22)" */
export function familyLine(
  state: Pick<GameState, 'npcs' | 'pregnancy' | 'children' | 'lineage' | 'person'>,
  npc: Npc,
): string {
  const { npcs, pregnancy } = state;
  const { spouse, children, parents } = npcFamily(npcs, npc);
  const childOfHouse = state.children.find(({ id, alive }) => alive && id === npc.spouseId);
  const ties: string[] = [];
  if (isParentOfHead(state, npc)) ties.push(npc.gender === 'female' ? 'your mother' : 'your father');
  if (npc.spouse) ties.push('wed to you');
  else if (childOfHouse) ties.push(`wed to ${childOfHouse.name} (${childOfHouse.ageYears})`);
  else if (spouse?.alive) ties.push(`wed to ${spouse.name} (${spouse.age})`);
  const isOfHouse = npc.spouse && npc.gender === 'female';
  if (npc.pregnantSince !== null || (isOfHouse && pregnancy)) ties.push('with child');
  if (children.length > 0) {
    ties.push(`children: ${children.map((child) => `${givenNameOf(child)} (${child.age})`).join(', ')}`);
  }
  if (parents.length > 0) ties.push(`child of ${parents.map(givenNameOf).join(' & ')}`);
  const line = ties.join(' · ') || 'keeps their own counsel';
  // Whoever has a single name has founded no house.
  return npc.name.includes(' ') ? `House of ${familyNameOf(npc)} — ${line}` : capital(line);
}

/** Sake is for grown people. */
export const isTooStrongFor = (npc: Pick<Npc, 'age'>, { tag }: Pick<GiftGood, 'tag'>): boolean =>
  isChildAge(npc) && tag === 'sake';
