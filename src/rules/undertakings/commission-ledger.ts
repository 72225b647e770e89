/** What the patrons have on their books. Nobody hands out commissions or raises the head in rank by himself so far. */
import type { Rng } from '../base/rng';
import type { TraitLookup } from '../people/person';
import type { GameState } from '../state';

/** Notices are notes that are also shown to the player at once. */
export interface PatronNews {
  notes: string[];
  notices: string[];
}

/** Daily: reminders, and what was not done in time. */
export function commissionTick(_state: GameState): PatronNews {
  return { notes: [], notices: [] };
}

/** At each season start: patrons raise those who have earned it. */
export function seasonalPromotionNotes(_state: GameState, _rng: Rng, _traitLookup: TraitLookup): PatronNews {
  return { notes: [], notices: [] };
}

/** Open commissions are dropped, and their hunts with them: nobody holds a new head to the last one's work. */
export function clearCommissions(state: GameState): void {
  const open = state.commissions.filter(({ status }) => status === 'active' || status === 'ready');
  const questIds = new Set(open.map((commission) => commission.questId));
  state.quests = state.quests.filter((quest) => !questIds.has(quest.id));
  state.commissions = [];
}
