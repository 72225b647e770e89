/** Where a promise leads: whom the head should see in the settlement where he is, and where else he is awaited. */
import { SMITH_QUEST_MATERIALS } from '../../data/holdings/materials';
import { hasMaterials } from '../holdings/materials';
import { playerWarSide } from '../province/relations';
import type { Commission, FieldAssignment, Quest } from '../records/undertakings';
import type { GameState } from '../state';
import { storyPlaces, storySites } from '../stories/ways';
import { isInVillage } from '../world/places';
import { activeCommissions, patronNpc, patronSeat } from './commission-ledger';
import { canReportCommission } from './commission-work';
import { activeAssignments, assignmentObjectivesDone } from './field-assignments';
import { lettersAwaiting, wherePlotLeads } from './imperial-ways';
import {
  activeQuests,
  bringsSmithSteel,
  canCompleteQuest,
  hasStandingFoe,
  questGiverNpc,
  questReportVillage,
  whatIsWanting,
} from './quests';

/** What can be settled now with whoever takes it. */
const questsToReport = (state: GameState): Quest[] =>
  activeQuests(state).filter((quest) => canCompleteQuest(state, quest).ok || bringsSmithSteel(state, quest));

export const commissionsToReport = (state: GameState): Commission[] =>
  activeCommissions(state).filter((commission) => canReportCommission(state, commission).ok);

export function questContacts(state: GameState): string[] {
  const givers = questsToReport(state).map((quest) => questGiverNpc(state, quest)?.id);
  const patrons = commissionsToReport(state).map((commission) => patronNpc(state, commission)?.id);
  const employers = activeAssignments(state)
    .filter((task) => isInVillage(state, task.origin) && awaitsWord(state, task))
    .map((task) => (task.stage === 'briefing' ? task.contactId : task.giverId));
  return [...givers, ...patrons, ...employers].filter((id) => id !== undefined);
}

/** Somebody is to be heard first, or told that all is done. */
const awaitsWord = (state: GameState, task: FieldAssignment): boolean =>
  task.stage === 'briefing' || assignmentObjectivesDone(state, task) === task.objectives.length;

/** The wild places where something is still to be done for others. */
export function sitesAwaiting(state: GameState): string[] {
  const expeditions = activeQuests(state).filter(({ stage, steps }) => stage < steps.length - 1);
  const tasks = activeAssignments(state).filter((task) => !awaitsWord(state, task));
  const searches = expeditions.flatMap(({ expedition }) => expedition?.siteId ?? []);
  return [...searches, ...tasks.map(({ siteId }) => siteId), ...storySites(state), ...lettersAwaiting(state)];
}

/** The other settlements to which a promise leads, and the fields to which the banner calls. */
export function placesAwaiting(state: GameState): string[] {
  const quests = activeQuests(state).map((quest) => whereQuestLeads(state, quest));
  const commissions = activeCommissions(state).map((commission) => whereCommissionLeads(state, commission));
  const assignments = activeAssignments(state).map((task) => (awaitsWord(state, task) ? task.origin : null));
  const fields = (state.politics?.campaigns ?? [])
    .filter((campaign) => campaign.status === 'marching' && playerWarSide(state, campaign))
    .map(({ target }) => target);
  return [...quests, ...commissions, ...assignments, ...storyPlaces(state), wherePlotLeads(state), ...fields].filter(
    (id) => id !== null,
  );
}

/** Null while something has to be found, bought or waited for first. */
export function whereQuestLeads(state: GameState, quest: Quest): string | null {
  const { kind, stage, targetVillageId, forgeReadyDay = 0 } = quest;
  if (kind === 'gather-goods') return whatIsWanting(state, quest) ? null : questReportVillage(quest);
  if (kind === 'explore-site' && stage < quest.steps.length - 1) return null;
  if (stage === 0 || hasStandingFoe(quest)) return targetVillageId;
  if (
    kind === 'forge-blade' &&
    (stage === 1 ? !hasMaterials(state, SMITH_QUEST_MATERIALS) : state.day < forgeReadyDay)
  ) {
    return null;
  }
  return questReportVillage(quest);
}

/** The hunt of a commission leads by itself. */
export function whereCommissionLeads(state: GameState, commission: Commission): string | null {
  if (commission.status === 'ready') return patronSeat(state, commission);
  return commission.kind === 'clear-bandits' ? null : commission.targetVillageId;
}
