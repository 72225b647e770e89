/** What the head has taken upon himself: from the word given to the pay, for every kind of quest alike. */
import { SMITH_QUEST_MATERIALS } from '../../data/holdings/materials';
import { XP_AWARDS } from '../../data/people/training';
import { ARRIVAL_QUEST_KINDS, FOE_QUEST_KINDS, QUEST_REPORT_ROLES } from '../../data/undertakings/quests';
import { SMITH_NAME } from '../../data/undertakings/undertaking-texts';
import { type GateResult, refuse } from '../base/answers';
import { formatMon } from '../base/money';
import { counted } from '../base/words';
import { findItem, ownsItem } from '../holdings/equipment';
import { consumeMaterials, hasMaterials, materialsText, missingMaterials } from '../holdings/materials';
import { findGood } from '../holdings/prices';
import { grantUniqueBlade } from '../holdings/sword-career';
import { addServiceFavor, adjustStanding } from '../lords/service';
import { adjustBond } from '../people/bonds';
import { addLevelXp } from '../people/levels';
import { findNpcAnywhere } from '../people/npc-lookup';
import { adjustClamped } from '../people/person';
import { addSkillXp } from '../people/training';
import type { Npc } from '../records/people';
import type { Quest } from '../records/undertakings';
import type { GameState } from '../state';
import { isInVillage, nodeNameOrId } from '../world/places';

/** Nobody younger sends strangers about or takes a report. */
export const GROWN_ENOUGH = 16;

type QuestGivens = Pick<Quest, 'id' | 'kind' | 'title' | 'giver' | 'originVillageId' | 'steps' | 'takenDay'>;

export const newQuest = (givens: QuestGivens & Partial<Quest>): Quest => ({
  giverNpcId: null,
  factionId: null,
  targetVillageId: null,
  foeName: null,
  foeKenjutsu: 0,
  foeHealth: 0,
  goodId: null,
  goodQty: 0,
  stage: 0,
  rewardMon: 0,
  rewardFavor: 0,
  rewardStanding: 0,
  rewardRenown: 0,
  rewardHonor: 0,
  status: 'active',
  ...givens,
});

export const activeQuests = ({ quests }: Pick<GameState, 'quests'>): Quest[] =>
  quests.filter(({ status }) => status === 'active');

export const isKnownQuest = ({ quests }: Pick<GameState, 'quests'>, id: string): boolean =>
  quests.some((quest) => quest.id === id);

/** Nobody is wanted again whom the head has taken, or is after: one of those who come later is. */
export function wantedNow({ quests }: Pick<GameState, 'quests'>, foe: string, later: readonly string[]): string {
  const isMet = (name: string): boolean => quests.some(({ foeName }) => foeName === name);
  return isMet(foe) ? (later.find((name) => !isMet(name)) ?? foe) : foe;
}

/** What is to be done next; past the last step it stays the last. */
export const currentStep = ({ steps, stage }: Quest): string | undefined => steps[stage] ?? steps.at(-1);

export const hasStandingFoe = ({ kind, foeHealth }: Quest): boolean => FOE_QUEST_KINDS.includes(kind) && foeHealth > 0;

/** The first whose foe is still to be found near a settlement. */
export const activeFoeQuest = (state: Pick<GameState, 'quests'>): Quest | null =>
  activeQuests(state).find((quest) => hasStandingFoe(quest) && quest.targetVillageId !== null) ?? null;

/** The first whose foe has been tracked down to the settlement where the head is. */
export const foeQuestInVillage = (state: GameState): Quest | null =>
  activeQuests(state).find(
    (quest) => hasStandingFoe(quest) && quest.stage === 1 && isInVillage(state, quest.targetVillageId ?? ''),
  ) ?? null;

/** The request that somebody waits to see done. */
export const requestInHand = (state: Pick<GameState, 'quests'>, npcId: string): Quest | undefined =>
  activeQuests(state).find(({ giverNpcId, personalRequest }) => giverNpcId === npcId && personalRequest);

/** Returns what the journal says of it, or why the quest is not entrusted. */
export function acceptQuest(state: GameState, quest: Quest): string {
  if (quest.personalRequest) {
    const refusal = whyNotEntrusted(state, quest);
    if (refusal) return refusal;
  }
  if (!isKnownQuest(state, quest.id)) state.quests.push(quest);
  return `Undertaken: ${quest.title} — ${ended(currentStep(quest) ?? 'see it done')}`;
}

/** Some steps are whole sentences, some are not. */
export const ended = (step: string): string => (step.endsWith('.') ? step : `${step}.`);

function whyNotEntrusted(state: GameState, { giverNpcId, originVillageId, requiredBond = 0 }: Quest): string | null {
  const giver = giverNpcId === null ? undefined : findNpcAnywhere(state, giverNpcId);
  if (!giver?.alive || giver.grudge || !isInVillage(state, originVillageId)) {
    return 'Speak to the requester in their village.';
  }
  if (giver.bond < requiredBond) return `Requires bond ${requiredBond} with ${giver.name}.`;
  return requestInHand(state, giver.id) ? 'Finish their current request first.' : null;
}

/** Whoever comes to where a quest leads has made a step; returns lines for the journal. */
export function advanceArrivalQuests(state: Pick<GameState, 'quests'>, villageId: string): string[] {
  const reached = activeQuests(state).filter(
    ({ kind, stage, targetVillageId }) =>
      stage === 0 && targetVillageId === villageId && ARRIVAL_QUEST_KINDS.includes(kind),
  );
  return reached.map((quest) => {
    quest.stage = 1;
    return `${quest.title}: ${ended(quest.steps[1] ?? 'you have arrived')}`;
  });
}

/** Letters and companions are handed over where they were going, and the smith keeps to his forge. */
export function questReportVillage({ kind, originVillageId, targetVillageId }: Quest): string {
  const endsThere = kind === 'deliver-letter' || kind === 'escort-pilgrim' || kind === 'forge-blade';
  return (endsThere ? targetVillageId : null) ?? originVillageId;
}

/** Who takes the report: the one who asked, as long as they live there, and otherwise somebody who fits. */
export function questGiverNpc(state: GameState, quest: Quest): Npc | null {
  const villageId = questReportVillage(quest);
  const all = (state.villages[villageId]?.npcs ?? []).filter(({ alive }) => alive);
  // Whoever has sworn vengeance hears no report.
  const living = all.some(({ grudge }) => !grudge) ? all.filter(({ grudge }) => !grudge) : all;
  const giver = villageId === quest.originVillageId && living.find(({ id }) => id === quest.giverNpcId);
  if (giver) return giver;
  const grown = living.filter(({ age }) => age >= GROWN_ENOUGH);
  for (const role of QUEST_REPORT_ROLES[quest.kind]) {
    const found = grown.find((npc) => npc.role === role);
    if (found) return found;
  }
  return grown[0] ?? living[0] ?? null;
}

/** What was asked for and is not yet there, in words; null when nothing is wanting. */
export function whatIsWanting(state: GameState, { kind, materialNeeds, goodId, goodQty }: Quest): string | null {
  if (materialNeeds) {
    const missing = missingMaterials(state, materialNeeds);
    return missing.length > 0 ? `Still needed: ${materialsText(missing)}.` : null;
  }
  const carried = carriedOf(state, goodId);
  if (kind !== 'gather-goods' || carried >= goodQty) return null;
  return `You carry ${carried} of ${goodQty}× ${findGood(goodId ?? '')?.name ?? 'the goods'}.`;
}

export function canCompleteQuest(state: GameState, quest: Quest): GateResult {
  const { kind, status, stage, steps, forgeReadyDay } = quest;
  if (status !== 'active') return refuse('Already settled.');
  const reportVillage = questReportVillage(quest);
  if (!isInVillage(state, reportVillage)) return refuse(`Report in ${nodeNameOrId(state, reportVillage)}.`);
  if (kind === 'gather-goods') {
    const wanting = whatIsWanting(state, quest);
    return wanting ? refuse(wanting) : { ok: true };
  }
  if (hasStandingFoe(quest) || stage < steps.length - 1) return refuse(steps[stage] ?? 'The work is not done.');
  if (kind === 'forge-blade' && forgeReadyDay !== undefined && state.day < forgeReadyDay) {
    return refuse(`${SMITH_NAME} still folds the steel — ${forgeReadyDay - state.day} days yet.`);
  }
  return { ok: true };
}

const carriedOf = ({ cargo }: Pick<GameState, 'cargo'>, goodId: string | null): number =>
  goodId === null ? 0 : (cargo[goodId] ?? 0);

type QuestResult = { ok: true; note: string; levelNotes: string[] } | { ok: false; reason: string };

export function completeQuest(state: GameState, quest: Quest): QuestResult {
  const gate = canCompleteQuest(state, quest);
  if (!gate.ok) return gate;
  const { person } = state;
  handOver(state, quest);
  state.coin += quest.rewardMon;
  adjustClamped(person, 'renown', quest.rewardRenown);
  adjustClamped(person, 'honor', quest.rewardHonor);
  const levelNotes = addLevelXp(person, quest.rewardXp ?? XP_AWARDS['quest-done']);
  quest.status = 'done';
  const note = quest.kind === 'forge-blade' ? claimBlade(state, quest) : payOut(state, quest);
  return { ok: true, note, levelNotes };
}

function handOver(state: GameState, { kind, goodId, goodQty, materialNeeds }: Quest): void {
  if (materialNeeds) consumeMaterials(state, materialNeeds);
  if (kind !== 'gather-goods' || goodId === null) return;
  const left = carriedOf(state, goodId) - goodQty;
  if (left > 0) state.cargo[goodId] = left;
  else delete state.cargo[goodId];
}

function claimBlade(state: GameState, { rewardRenown }: Quest): string {
  const blade = grantUniqueBlade(state, 'blade-kumokiri') ?? 'The blade already hangs in your house.';
  return `${SMITH_NAME} lays the finished blade across both palms. ${blade} Renown +${rewardRenown}.`;
}

function payOut(state: GameState, quest: Quest): string {
  const { rewardSkill, rewardSkillXp, rewardItem, rewardBond, rewardXp, rewardRenown, rewardHonor } = quest;
  const paid = [formatMon(quest.rewardMon)];
  if (rewardSkill && rewardSkillXp) {
    const points = addSkillXp(state.person, rewardSkill, rewardSkillXp);
    paid.push(`${rewardSkill} training +${rewardSkillXp}${points > 0 ? ` (${counted(points, 'point')} gained)` : ''}`);
  }
  if (rewardItem) paid.push(giveItem(state, rewardItem));
  const giver = quest.giverNpcId === null ? undefined : findNpcAnywhere(state, quest.giverNpcId);
  if (giver && rewardBond) {
    adjustBond(giver, rewardBond);
    paid.push(`bond +${rewardBond}`);
  }
  if (rewardXp) paid.push(`${rewardXp} experience`);
  if (quest.factionId) paid.push(...pleaseFaction(state, quest.factionId, quest));
  if (rewardRenown > 0) paid.push(`renown +${rewardRenown}`);
  if (rewardHonor > 0) paid.push(`honor +${rewardHonor}`);
  return `${quest.title} is done — ${quest.giver} pays out ${paid.join(', ')}.`;
}

/** Whoever has it already is given half of its worth. */
function giveItem(state: GameState, itemId: string): string {
  const item = findItem(itemId);
  if (!item || !ownsItem(state, itemId)) {
    state.inventory.push(itemId);
    return item?.name ?? itemId;
  }
  const worth = Math.floor(item.price / 2);
  state.coin += worth;
  return `${formatMon(worth)} instead of duplicate ${item.name}`;
}

function pleaseFaction(state: GameState, factionId: string, { rewardStanding, rewardFavor }: Quest): string[] {
  if (rewardStanding !== 0) adjustStanding(state, factionId, rewardStanding);
  if (rewardFavor <= 0 || state.service.factionId !== factionId) return [];
  addServiceFavor(state, rewardFavor);
  return [`favor +${rewardFavor}`];
}

/** The smith asks for more than he was told to; whoever has it all can lay it down. */
export const bringsSmithSteel = (state: GameState, quest: Quest): boolean =>
  quest.kind === 'forge-blade' &&
  quest.stage === 1 &&
  isInVillage(state, quest.targetVillageId ?? '') &&
  hasMaterials(state, SMITH_QUEST_MATERIALS);
