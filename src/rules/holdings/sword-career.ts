/** What the province tells of the head's sword: bouts won and lost, and the named blades of the house. */
import { UNIQUE_BLADES } from '../../data/holdings/blades';
import type { Item } from '../../data/holdings/items';
import { DUELIST_FAMILY_NAMES, DUELIST_GIVEN_NAMES } from '../../data/people/names';
import type { Rng } from '../base/rng';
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

/**
 * No two that hang at one board are of one family, nor called the same: they are spoken of by either name. Where the dead
 * hung, a kinsman does.
 */
export function randomDuelistName(rng: Rng, others: readonly string[], dead: readonly string[] = []): string {
  const isFree = (name: string) => !others.some((other) => other.split(' ').includes(name));
  const family = rng.pick(DUELIST_FAMILY_NAMES.filter(isFree));
  const given = DUELIST_GIVEN_NAMES.filter(isFree);
  const drawn = `${family} ${rng.pick(given)}`;
  if (!dead.includes(drawn)) return drawn;
  return given.map((name) => `${family} ${name}`).find((name) => !dead.includes(name)) ?? drawn;
}
