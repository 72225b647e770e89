/** What the patrons have on their books: who charged the head with what, until when, and what it costs to fail them. */
import { COURT_RANKS, SERVICE_RANKS } from '../../data/lords/service';
import { statsWithGear } from '../holdings/stat-bonus';
import { addCourtFavor, investCourtRank } from '../lords/court';
import { genderOfRuler, wordsOf } from '../lords/ruler-words';
import { addServiceFavor, adjustStanding, liegeFaction, promoteInService } from '../lords/service';
import { findNpcAnywhere } from '../people/npc-lookup';
import { npcPrefixedName } from '../people/npc-stats';
import type { Npc } from '../records/people';
import type { Commission } from '../records/undertakings';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';

/** Notices are notes that are also shown to the player at once. */
export interface PatronNews {
  notes: string[];
  notices: string[];
}

const REMINDER_DAYS = 5;
const FORFEIT_STANDING = 2;

const isOpen = ({ status }: Commission): boolean => status === 'active' || status === 'ready';

export const activeCommissions = ({ commissions }: Pick<GameState, 'commissions'>): Commission[] =>
  commissions.filter(isOpen);

export const commissionOnTrack = (
  state: Pick<GameState, 'commissions'>,
  track: Commission['track'],
): Commission | undefined => activeCommissions(state).find((commission) => commission.track === track);

/** Negative when it is past due. */
export const commissionDaysLeft = ({ dueDay }: Pick<Commission, 'dueDay'>, day: number): number => dueDay - day;

const patronFaction = ({ factions }: Pick<GameState, 'factions'>, { factionId }: Pick<Commission, 'factionId'>) =>
  factions.find(({ id }) => id === factionId);

export function patronName(state: GameState, commission: Commission): string {
  const patron = findNpcAnywhere(state, commission.patronNpcId);
  if (patron?.alive) return npcPrefixedName(patron, state);
  return patronFaction(state, commission)?.lordName ?? 'your patron';
}

/** Who takes the report: whoever gave the charge, or who rules after them. */
export function patronNpc(state: GameState, commission: Commission): Npc | null {
  const ids = [commission.patronNpcId, patronFaction(state, commission)?.lordNpcId ?? ''];
  return ids.map((id) => findNpcAnywhere(state, id)).find((npc) => npc?.alive) ?? null;
}

export const patronSeat = (state: Pick<GameState, 'factions'>, commission: Commission): string | null =>
  patronFaction(state, commission)?.seatId || null;

/** The last step of a hunt. */
export const wayBack = (state: Pick<GameState, 'overworld'>, { lordName, seatId }: Faction): string =>
  `Return to ${lordName} in ${nodeNameOrId(state, seatId)}`;

/** A patron who has lost his seat hears of the hunt where he rules from now, not his conqueror. */
function followPatrons(state: GameState): void {
  for (const commission of activeCommissions(state)) {
    const quest = state.quests.find(({ id }) => id === commission.questId);
    const patron = patronFaction(state, commission);
    if (!quest || !patron?.seatId || quest.originVillageId === patron.seatId) continue;
    quest.originVillageId = patron.seatId;
    quest.steps = [...quest.steps.slice(0, -1), wayBack(state, patron)];
  }
}

/** A hunt is done once it has been reported; returns lines for the journal. */
export function markBanditCommissionsReady(state: GameState): string[] {
  const hunted = state.commissions.filter(
    ({ kind, status, questId }) =>
      kind === 'clear-bandits' &&
      status === 'active' &&
      state.quests.some((quest) => quest.id === questId && quest.status === 'done'),
  );
  return hunted.map((commission) => {
    commission.fulfilled = true;
    commission.status = 'ready';
    return `${commission.title}: the work is done — report back to ${patronName(state, commission)}.`;
  });
}

/** Daily: reminders, and what was not done in time. */
export function commissionTick(state: GameState): PatronNews {
  followPatrons(state);
  const news: PatronNews = { notes: markBanditCommissionsReady(state), notices: [] };
  for (const commission of activeCommissions(state)) {
    const oathBroken = commission.track === 'service' && state.service.factionId !== commission.factionId;
    const left = commissionDaysLeft(commission, state.day);
    if (oathBroken || left < 0) {
      const word = forfeitCommission(state, commission, oathBroken);
      news.notes.push(word);
      news.notices.push(word);
    } else if (commission.status === 'active' && left === REMINDER_DAYS) {
      const patron = patronName(state, commission);
      news.notes.push(`${commission.title}: ${REMINDER_DAYS} days remain before ${patron} expects it done.`);
    }
  }
  return news;
}

/** Returns what the patron lets the head know. */
function forfeitCommission(state: GameState, commission: Commission, oathBroken: boolean): string {
  const { title, track, factionId, penaltyFavor, questId } = commission;
  commission.status = 'forfeited';
  state.quests = state.quests.filter(({ id }) => id !== questId);
  adjustStanding(state, factionId, -FORFEIT_STANDING);
  const patron = patronName(state, commission);
  if (oathBroken) return `Your commission — ${title} — dies with your oath. ${patron} will remember it.`;
  if (track === 'service') {
    addServiceFavor(state, -penaltyFavor);
    return `The deadline passes. ${patron} strikes ${title} from the rolls — favor −${penaltyFavor}.${demote(state)}`;
  }
  addCourtFavor(state, -penaltyFavor);
  return `The deadline passes. The court strikes ${title} from its rolls — court favor −${penaltyFavor}.${stripTitle(state)}`;
}

function demote(state: Pick<GameState, 'service' | 'factions'>): string {
  const { service } = state;
  if (service.rank <= 0 || service.favor >= (SERVICE_RANKS[service.rank]?.favor ?? 0)) return '';
  service.rank -= 1;
  return ` Displeased, ${wordsOf(genderOfRuler(liegeFaction(state)), 'he')} reduces you to ${SERVICE_RANKS[service.rank]?.name}.`;
}

function stripTitle({ court }: Pick<GameState, 'court'>): string {
  const rank = COURT_RANKS[court.rank - 1];
  if (!rank || court.favor >= rank.favor) return '';
  court.rank -= 1;
  const lower = COURT_RANKS[court.rank - 1];
  return lower
    ? ` Your title is stripped — you stand ${lower.name} now.`
    : ' Your title is stripped — you hold no court rank now.';
}

/** Lord and court raise whoever has earned it; what a good meal adds does not count. */
export function checkAutoPromotions(state: GameState): string[] {
  const stats = statsWithGear(state);
  const lines: string[] = [];
  const promotion = promoteInService(state, stats);
  if (promotion.ok)
    lines.push(`For your service, ${liegeFaction(state)?.lordName ?? 'the lord'} raises you. ${promotion.note}`);
  const investiture = investCourtRank(state, stats);
  if (investiture.ok) lines.push(investiture.note);
  return lines;
}

/** At each season start. */
export function seasonalPromotionNotes(state: GameState): PatronNews {
  const notes = checkAutoPromotions(state);
  return { notes, notices: notes };
}

/** Open commissions are dropped, and their hunts with them: nobody holds a new head to the last one's work. */
export function clearCommissions(state: GameState): void {
  const questIds = new Set(activeCommissions(state).map(({ questId }) => questId));
  state.quests = state.quests.filter(({ id }) => !questIds.has(id));
  state.commissions = [];
}
