/** Whom the head should see in the settlement where he is, because something is settled with them. */
import type { Commission, Quest } from '../records/undertakings';
import type { GameState } from '../state';
import { activeCommissions, patronNpc } from './commission-ledger';
import { canReportCommission } from './commission-work';
import { activeQuests, bringsSmithSteel, canCompleteQuest, questGiverNpc } from './quests';

/** What can be settled now with whoever takes it. */
export const questsToReport = (state: GameState): Quest[] =>
  activeQuests(state).filter((quest) => canCompleteQuest(state, quest).ok || bringsSmithSteel(state, quest));

export const commissionsToReport = (state: GameState): Commission[] =>
  activeCommissions(state).filter((commission) => canReportCommission(state, commission).ok);

export function questContacts(state: GameState): string[] {
  const givers = questsToReport(state).map((quest) => questGiverNpc(state, quest)?.id);
  const patrons = commissionsToReport(state).map((commission) => patronNpc(state, commission)?.id);
  return [...givers, ...patrons].filter((id) => id !== undefined);
}
