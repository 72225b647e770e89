/** The magistrate of a lord's manor strikes names from the rolls of the wanted, for the full sum. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { bountyIn, clearBounty, currentLordId } from '../../rules/crime/crime-record';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { wordyRow } from './rows';

/** A section of the manor's window. */
export function bountyPayoff(state: GameState, show: Redraw): TemplateResult | typeof nothing {
  const lordId = currentLordId(state);
  const bounty = bountyIn(state, lordId);
  // At zero bounty there is no section at all, while openManor prints its own line for that same
  // case, so the two tests have to stay opposites.
  if (bounty <= 0) return nothing;
  const why = purseShortReason(state, bounty);
  const pay = (): void => {
    // Whether the sum is paid is settled here at the click, not by the disabled button, which only
    // knows the purse as it stood at the last drawing.
    const paid = clearBounty(state, lordId);
    // Only a paid bounty reaches the journal. A refusal is merely shown, in the same place as the
    // good news.
    if (paid.ok) conclude({ journal: [paid.note] });
    show(paid.ok ? paid.note : paid.reason);
  };
  return html`<h3 class="shop-group">The magistrate</h3>
    ${wordyRow(
      html`<p class="hint">
        You are wanted in these lands — bounty <b>${typeset(formatMon(bounty))}</b>. The magistrate will strike your name from the
        rolls, for the full sum.
      </p>`,
      html`<button class="buy" data-payoff ?disabled=${why !== null} @click=${pay}>
        Pay off your bounty <small>${formatMon(bounty)}</small>
      </button>`,
      why,
    )}`;
}
