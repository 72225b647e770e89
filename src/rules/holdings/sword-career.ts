/** What the province tells of the head's sword: bouts won and lost, and the named blades of the house. */
import { UNIQUE_BLADES } from '../../data/holdings/blades';
import type { Item } from '../../data/holdings/items';
import { DUELIST_FAMILY_NAMES, DUELIST_GIVEN_NAMES } from '../../data/people/names';
import type { Rng } from '../base/rng';
import { nextFree } from '../base/words';
import type { GameState } from '../state';
import { findUniqueBlade, ownsItem } from './equipment';

interface DuelEnd {
  won: boolean;
  killed: boolean;
  foeId?: string;
}

export function recordDuel(state: Pick<GameState, 'duelRecord'>, { won, killed, foeId }: DuelEnd): void {
  const record = state.duelRecord;
  if (won) record.wins++;
  else record.losses++;
  if (killed) record.kills++;
  if (won && foeId && !record.defeated.includes(foeId)) record.defeated.push(foeId);
}

export function hasDefeated(state: Pick<GameState, 'duelRecord'>, foe: { readonly id: string }): boolean {
  return state.duelRecord.defeated.includes(foe.id);
}

export function ownedUniqueBlades(state: Pick<GameState, 'inventory'>): Item[] {
  return UNIQUE_BLADES.filter((blade) => ownsItem(state, blade.id));
}

/** Null when the house has it already. */
export function grantUniqueBlade(state: Pick<GameState, 'inventory'>, id: string): string | null {
  const blade = findUniqueBlade(id);
  if (!blade || ownsItem(state, id)) return null;
  state.inventory.push(id);
  return `${blade.name} passes into the house — ${blade.description}`;
}

/** No two on one list are called the same: where the name is `taken`, the next given name is theirs, without another draw. */
export function randomDuelistName(rng: Rng, taken: Set<string>): string {
  const family = rng.pick(DUELIST_FAMILY_NAMES);
  const isTaken = (given: string): boolean => taken.has(`${family} ${given}`);
  const name = `${family} ${nextFree(DUELIST_GIVEN_NAMES, rng.pick(DUELIST_GIVEN_NAMES), isTaken)}`;
  taken.add(name);
  return name;
}
