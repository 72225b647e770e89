/** In the hall of a lord, or of the emperor: the charge he has for the head this season, and the head's report. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { currentLordId } from '../../rules/crime/crime-record';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import type { Commission } from '../../rules/records/undertakings';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { commissionDaysLeft, commissionOnTrack, patronName } from '../../rules/undertakings/commission-ledger';
import { previewCommission, requestCommission } from '../../rules/undertakings/commission-offers';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import type { Redraw, Section } from '../shell/installed';
import { hearPromise, reportButtons, told } from './reports';
import { taskRow } from './task-row';

/** Who rules the settlement where the head is: the clerks of every manor know what their lord wants done. */
export const rulerHere = (state: GameState): Faction | undefined =>
  state.factions.find(({ id }) => id === currentLordId(state));

export const patronsCharge: Section = (state, redraw) => {
  // Three cases end here without a section: no ruler, a lord whom the head does not serve, and
  // nothing else. The court is exempt from the test of service, so its part appears to anybody who
  // stands before it.
  const ruler = rulerHere(state);
  if (!ruler) return nothing;
  const isCourt = ruler.kind === 'court';
  if (!isCourt && state.service.factionId !== ruler.id) return nothing;
  return html`<h3 class="shop-group" data-way="Commission">
      ${isCourt ? 'The court’s commission' : wordsOf(genderOfRuler(ruler), 'The lord’s commission')}
    </h3>
    ${commissionOffer(state, isCourt ? 'court' : 'service', redraw)}`;
};

export const reportToRuler: Section = (state, redraw) => {
  // With no ruler the search compares ids with undefined and finds nobody, so `lord` and the
  // buttons stay empty without a test of their own.
  const ruler = rulerHere(state);
  const lord = state.npcs.find(({ id }) => id === ruler?.lordNpcId);
  const buttons = lord ? reportButtons(state, lord, redraw) : [];
  // The heading depends on there being a button, so a ruler to whom nothing can be reported adds
  // no empty section. The test of `ruler` also lets the lines below read `lordName`.
  if (!ruler || buttons.length === 0) return nothing;
  return html`<h3 class="shop-group" data-way="Your report">Your report</h3>
    <p class="hint">The work is done — lay it before ${ruler.lordName}.</p>
    <div class="deeds one after">${buttons}</div>`;
};

/**
 * One of three things is shown, in this order: the commission already carried on this track, the
 * reason why there is none, or the offer. Because the carried one returns first, a second offer on
 * the same track is not shown beside it.
 */
function commissionOffer(state: GameState, track: Commission['track'], redraw: Redraw): TemplateResult {
  const carried = commissionOnTrack(state, track);
  if (carried) {
    // Held at zero for a commission past its day. Only 1 takes "remains", so zero is worded like
    // the larger numbers.
    const left = Math.max(0, commissionDaysLeft(carried, state.day));
    return html`<p class="hint">
      You carry ${patronName(state, carried)}’s commission — <b>${carried.title}</b>: ${typeset(carried.task)}. ${daysText(left)} ${left === 1 ? 'remains' : 'remain'}. Track it
      under Duties in the Journal.
    </p>`;
  }
  // A preview is enough to draw the row, and it is given no source of chance. The dice come in
  // with `requestCommission`, so that redrawing the hall does not pass through `withChance`.
  const offer = previewCommission(state, track);
  if (!offer) {
    // Without one nothing is offered, however often one returns.
    const needsRank = track === 'court' && state.court.rank === 0;
    // The extra sentence is for the court alone, and just while the head's rank in it is 0. A
    // lord's hall, or a ranked head at court, gets the general words.
    return html`<p class="hint">
      No task stands against your name this season. Return at the turn of the season.
      ${needsRank ? 'The court charges only those who hold a rank in it.' : nothing}
    </p>`;
  }
  // Both outcomes are told through `redraw`, but only a granted request is written down and heard
  // as a promise; a refusal shows its reason and leaves the journal alone.
  const accept = (): void => {
    const answer = withChance(state, (rng) => requestCommission(state, track, rng));
    if (answer.ok) {
      conclude({ journal: [answer.note] });
      hearPromise();
    }
    redraw(told(answer.ok ? answer.note : answer.reason));
  };
  // These figures come from the preview. Acceptance sends just the track, so the offer itself is
  // not passed back to the rules.
  const { title, task, dueDays, rewardMon, rewardFavor, penaltyFavor } = offer;
  return taskRow({
    title,
    terms: `${daysText(dueDays)} to see it done · pays ${formatMon(rewardMon)}, favor +${rewardFavor} · fail costs favor −${penaltyFavor}`,
    task,
    action: html`<button class="buy" data-acceptcommission=${track} @click=${accept}>Accept the commission</button>`,
  });
}
