/** What the patrons have on their books. */
import type { GameState } from '../state';

/** For a new head: nobody holds them to the last one's work. */
export function clearCommissions(state: GameState): void {
  const open = state.commissions.filter(({ status }) => status === 'active' || status === 'ready');
  const questIds = new Set(open.map((commission) => commission.questId));
  state.quests = state.quests.filter((quest) => !questIds.has(quest.id));
  state.commissions = [];
}
