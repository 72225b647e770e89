/** What has befallen the house and must not be left to its journal: its dead, and the weddings of its children. */
import { MOURNING } from '../../data/family/mourning';
import { DAYS_PER_SEASON } from '../base/calendar';
import { hashString32 } from '../base/rng';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { Ancestor, Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { livingChildren } from './household';

const isFresh = ({ day }: GameState, since: number | null): boolean => since !== null && day - since < DAYS_PER_SEASON;

/** Whoever died last of those whom the head has not mourned yet; told once. */
export function nextToMourn(state: GameState): { dead: Ancestor; words: string } | null {
  const dead = state.ancestors.find(
    ({ relation, diedDay, told }) => !told && relation !== 'head' && isFresh(state, diedDay),
  );
  if (!dead || dead.relation === 'head') return null;
  dead.told = true;
  const words = MOURNING[dead.relation];
  return { dead, words: words[hashString32(dead.id) % words.length]! };
}

/** A child of the house who has just been wed; told once. */
export function nextToCelebrate(state: GameState): { child: Person; spouse: Npc } | null {
  for (const match of state.betrothals) {
    if (match.told || match.status !== 'wed' || !isFresh(state, match.weddedDay)) continue;
    match.told = true;
    const child = livingChildren(state).find(({ id }) => id === match.childId);
    const spouse = findNpcAnywhere(state, match.npcId);
    if (child && spouse?.alive) return { child, spouse };
  }
  return null;
}
