/** What one comes to know of somebody: how they are placed, what they like, and whose they are. */
import type { GiftGood } from '../../data/holdings/counter-goods';
import { CHILD_DISLIKES, CHILD_LIKES } from '../../data/people/child-tastes';
import { hashString32 } from '../base/rng';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { npcFamily } from './bonds';
import { familyNameOf, isChildAge } from './npc-stats';

export type Tastes = Pick<Npc, 'likes' | 'dislikes'>;

/** A child has its parents' tastes in its blood and not yet on its tongue. */
export function tastesOf(npc: Tastes & Pick<Npc, 'id' | 'age'>): Tastes {
  if (!isChildAge(npc)) return npc;
  const childish = (tastes: readonly string[], known: readonly string[]): string[] => [
    ...new Set(
      tastes.map((taste) =>
        known.includes(taste) ? taste : known[hashString32(`${npc.id}#${taste}`) % known.length]!,
      ),
    ),
  ];
  return { likes: childish(npc.likes, CHILD_LIKES), dislikes: childish(npc.dislikes, CHILD_DISLIKES) };
}

/** Children have no rank of their own yet. */
export function rankOf(npc: Npc): string {
  return isChildAge(npc) ? 'Child' : npc.role[0]!.toUpperCase() + npc.role.slice(1);
}

/** People met in passing go by what they are, as "a travelling talvo". */
export const hasFamilyName = ({ name }: Pick<Npc, 'name'>): boolean => /^\p{Lu}/u.test(name);

const givenNameOf = ({ name }: Pick<Npc, 'name'>): string => name.split(' ').at(-1)!;

/** "House of Minase — wed to Minase Heiji (41) · children: Okichi (22)" */
export function familyLine({ npcs }: Pick<GameState, 'npcs'>, npc: Npc): string {
  const { spouse, children, parents } = npcFamily(npcs, npc);
  const ties: string[] = [];
  if (npc.spouse) ties.push('wed to you');
  else if (spouse?.alive) ties.push(`wed to ${spouse.name} (${spouse.age})`);
  if (npc.pregnantSince !== null) ties.push('with child');
  if (children.length > 0) {
    ties.push(`children: ${children.map((child) => `${givenNameOf(child)} (${child.age})`).join(', ')}`);
  }
  if (parents.length > 0) ties.push(`child of ${parents.map(givenNameOf).join(' & ')}`);
  return `House of ${familyNameOf(npc)} — ${ties.join(' · ') || 'keeps their own counsel'}`;
}

/** Sake is for grown people. */
export const isTooStrongFor = (npc: Pick<Npc, 'age'>, { tag }: Pick<GiftGood, 'tag'>): boolean =>
  isChildAge(npc) && tag === 'sake';
