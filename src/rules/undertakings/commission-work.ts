/** Doing what a patron has charged the head with, and telling him of it. */
import { XP_AWARDS } from '../../data/people/training';
import { type GateResult, refuse } from '../base/answers';
import { formatMon } from '../base/money';
import { capital } from '../base/words';
import { findGiftGood } from '../holdings/counter-goods';
import { addCourtFavor } from '../lords/court';
import { addServiceFavor, adjustStanding } from '../lords/service';
import { addLevelXp } from '../people/levels';
import type { OutcomeTier } from '../records/people';
import type { Commission } from '../records/undertakings';
import type { GameState } from '../state';
import { isInVillage, nodeNameOrId } from '../world/places';
import { checkAutoPromotions, patronName, patronSeat } from './commission-ledger';

/**
 * Paid on both ledgers, whatever the kind of work. The standing gained equals what a forfeited
 * commission costs.
 */
const REPORT_RENOWN = 2;
const REPORT_STANDING = 2;

/**
 * Both fields go together: canReportCommission asks for the two of them, and a commission with
 * only one set could not be reported.
 */
function fulfil(commission: Commission): void {
  commission.fulfilled = true;
  commission.status = 'ready';
}

/** Whoever comes to the right place hands over what he carries; returns lines for the journal. */
export function deliverDispatches(state: GameState, villageId: string): string[] {
  // Once delivered, a letter is no longer active, so coming back to the same place yields no
  // second line. Several letters for one place are handed over together.
  const carried = state.commissions.filter(
    ({ kind, status, fulfilled, targetVillageId }) =>
      kind === 'deliver-dispatch' && status === 'active' && !fulfilled && targetVillageId === villageId,
  );
  return carried.map((commission) => {
    fulfil(commission);
    const place = nodeNameOrId(state, villageId);
    const patron = patronName(state, commission);
    return `${commission.title}: the seal passes into the right hands in ${place}. Report back to ${patron}.`;
  });
}

/**
 * Being fulfilled is tested before the status, because a collected debt is already 'ready' and
 * would otherwise get the answer meant for the wrong kind of work.
 */
export function canCollectDebt(
  state: Pick<GameState, 'scene' | 'currentVillageId' | 'overworld'>,
  { kind, status, fulfilled, debtorName, targetVillageId }: Commission,
): GateResult {
  if (kind !== 'collect-debt') return refuse('Not that kind of work.');
  if (fulfilled) return refuse('The sum is already in hand.');
  if (status !== 'active') return refuse('Not that kind of work.');
  if (isInVillage(state, targetVillageId)) return { ok: true };
  return refuse(`${debtorName ?? 'The debtor'} is in ${nodeNameOrId(state, targetVillageId)}.`);
}

interface DebtResult {
  note: string;
  done: boolean;
}

/** The sum goes to the patron, not into the head's own purse. */
export function resolveDebtCollection(state: GameState, commission: Commission, tier: OutcomeTier): DebtResult {
  const name = commission.debtorName ?? 'The debtor';
  const debtor = capital(name);
  // Costs a point of standing with the patron's faction. As after a plain failure, the commission
  // stays active, so the head may try again until the term runs out.
  if (tier === 'disaster') {
    adjustStanding(state, commission.factionId, -1);
    return { note: 'Voices rise, doors close, and the whole village hears of it. The debt stands.', done: false };
  }
  if (tier === 'failure') {
    return { note: 'Excuses, ledgers, an empty strongbox — you leave without the sum. The debt stands.', done: false };
  }
  // Any tier other than disaster or failure brings in the full sum. A mixed outcome changes the
  // wording alone.
  fulfil(commission);
  const pays =
    tier === 'mixed'
      ? `${debtor} pays, grudging every mon of it.`
      : `${debtor} counts out the full sum without meeting your eye.`;
  return {
    note: `${pays} ${formatMon(commission.debtMon)} for ${patronName(state, commission)} — report back.`,
    done: true,
  };
}

export function canReportCommission(state: GameState, commission: Commission): GateResult {
  const { status, fulfilled } = commission;
  if (status === 'done' || status === 'forfeited') return refuse('Already settled.');
  if (!fulfilled || status !== 'ready') return refuse('The work is not yet done.');
  // A faction that is missing or has no seat leaves nobody to report to, and the commission then
  // stays open until its term ends.
  const seat = patronSeat(state, commission);
  if (!seat) return refuse('The patron is gone.');
  if (isInVillage(state, seat)) return { ok: true };
  return refuse(`Report to ${patronName(state, commission)} in ${nodeNameOrId(state, seat)}.`);
}

/** Returns lines for the journal: the patron's thanks, what it taught, and whether it has raised the head in rank. */
export function reportCommission(state: GameState, commission: Commission): string[] {
  // The gate is asked again here, so a call at the wrong time or place changes nothing and returns
  // the reason as its one line.
  const gate = canReportCommission(state, commission);
  if (!gate.ok) return [gate.reason];
  const { track, factionId, title, rewardMon, rewardFavor, rewardGiftId } = commission;
  // Closed before anything is paid; a second report stops at the gate.
  commission.status = 'done';
  state.coin += rewardMon;
  state.person.renown += REPORT_RENOWN;
  adjustStanding(state, factionId, REPORT_STANDING);
  const paid = [formatMon(rewardMon)];
  if (track === 'court') {
    addCourtFavor(state, rewardFavor);
    paid.push(`court favor +${rewardFavor}`);
  } else if (state.service.factionId === factionId) {
    // Service favor counts with the present liege, so it is given only while the head still serves
    // the faction that gave the charge. Otherwise coin, renown and standing are paid, and the
    // thanks mention no favor.
    addServiceFavor(state, rewardFavor);
    paid.push(`favor +${rewardFavor}`);
  }
  paid.push(`renown +${REPORT_RENOWN}`);
  const gift = findGiftGood(rewardGiftId ?? '');
  if (gift) state.gifts.push(gift.id);
  const token = gift ? ` As a token of regard, you are given ${portionOf(gift.name.toLowerCase())}.` : '';
  const thanks = `${patronName(state, commission)} hears your report of ${title} and is satisfied — ${paid.join(', ')}.`;
  // The entries are evaluated from left to right: experience is added first and ranks are checked
  // last, when the favor from this very report already counts.
  return [thanks + token, ...addLevelXp(state.person, XP_AWARDS['commission-done']), ...checkAutoPromotions(state)];
}

/** "a bolt of silk", but "fine tea" and "poem slips". */
const portionOf = (goods: string): string => (goods.includes(' of ') ? `a ${goods}` : goods);
