/** What one comes to know of somebody: how they are placed, what they like, and whose they are. */
import type { GiftGood } from '../../data/holdings/counter-goods';
import { CHILD_DISLIKES, CHILD_LIKES, OWN_LIKES } from '../../data/people/tastes';
import { hashString32 } from '../base/rng';
import { capital } from '../base/words';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { npcFamily } from './bonds';
import { familyNameOf, givenNameOf, isChildAge, isInfant } from './npc-stats';

type Tastes = Pick<Npc, 'likes' | 'dislikes'>;

/** With so many likes somebody is known for them already. */
const WELL_KNOWN = 3;

/** What somebody cares for today: a child has its parents' tastes in its blood and not yet on its tongue. */
export function tastesOf(npc: Tastes & Pick<Npc, 'id' | 'age' | 'role'>): Tastes {
  if (isInfant(npc)) return { likes: [], dislikes: [] };
  if (!isChildAge(npc)) return { likes: [...npc.likes, ...ownLike(npc)], dislikes: npc.dislikes };
  const childish = (tastes: readonly string[], known: readonly string[]): string[] => [
    ...new Set(
      tastes.map((taste) =>
        known.includes(taste) ? taste : known[hashString32(`${npc.id}#${taste}`) % known.length]!,
      ),
    ),
  ];
  return { likes: childish(npc.likes, CHILD_LIKES), dislikes: childish(npc.dislikes, CHILD_DISLIKES) };
}

/** The one thing that tells somebody from the others of their trade. */
function ownLike({ id, role, likes, dislikes }: Tastes & Pick<Npc, 'id' | 'role'>): string[] {
  if (likes.length === 0 || likes.length >= WELL_KNOWN) return [];
  const unfit = [...likes, ...dislikes];
  if (likes.includes('gossip')) unfit.push('quiet');
  if (likes.includes('rice wine') || role === 'monk') unfit.push('sake');
  if (role === 'monk') unfit.push('silk');
  const open = OWN_LIKES.filter((like) => !unfit.includes(like));
  return [open[hashString32(`${id}#own`) % open.length]!];
}

/** Children have no rank of their own yet. */
export function rankOf(npc: Npc): string {
  return isChildAge(npc) ? 'Child' : capital(npc.role);
}

/** "House of Minase — wed to Minase Heiji (41) · children: Okichi (22)" */
export function familyLine({ npcs, pregnancy }: Pick<GameState, 'npcs' | 'pregnancy'>, npc: Npc): string {
  const { spouse, children, parents } = npcFamily(npcs, npc);
  const ties: string[] = [];
  if (npc.spouse) ties.push('wed to you');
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
