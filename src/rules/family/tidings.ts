/** What has befallen the house and must not be left to its journal: its dead, and the weddings of its children. */
import { MOURNING } from '../../data/family/mourning';
import { DAYS_PER_SEASON } from '../base/calendar';
import { hashString32 } from '../base/rng';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { Ancestor, Betrothal, Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { livingChildren } from './household';

const isFresh = ({ day }: GameState, since: number | null): boolean => since !== null && day - since < DAYS_PER_SEASON;

const unmourned = (state: GameState): Ancestor | undefined =>
  state.ancestors.find(({ relation, diedDay, told }) => !told && relation !== 'head' && isFresh(state, diedDay));

const isUnseenWedding = (state: GameState, { told, status, weddedDay }: Betrothal): boolean =>
  !told && status === 'wed' && isFresh(state, weddedDay);

/** Whether something of the house is about to be told on a page of its own. */
export function hasTidings(state: GameState): boolean {
  return (
    state.pendingBastard !== null ||
    (state.pendingBirths ?? []).length > 0 ||
    unmourned(state) !== undefined ||
    state.betrothals.some((match) => isUnseenWedding(state, match))
  );
}

/** Whoever died last of those whom the head has not mourned yet; told once. */
export function nextToMourn(state: GameState): { dead: Ancestor; words: string } | null {
  const dead = unmourned(state);
  if (!dead || dead.relation === 'head') return null;
  dead.told = true;
  const words = MOURNING[dead.relation];
  return { dead, words: words[hashString32(dead.id) % words.length]! };
}

/** A child of the house who has just been wed; told once. */
export function nextToCelebrate(state: GameState): { child: Person; spouse: Npc } | null {
  for (const match of state.betrothals) {
    if (!isUnseenWedding(state, match)) continue;
    match.told = true;
    const child = livingChildren(state).find(({ id }) => id === match.childId);
    const spouse = findNpcAnywhere(state, match.npcId);
    if (child && spouse?.alive) return { child, spouse };
  }
  return null;
}
