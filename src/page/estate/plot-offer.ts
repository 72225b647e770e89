/** A lord grants land to those who have served him well: the section of his manor that offers it. */
import { html, nothing } from 'lit-html';
import { HOMESTEAD_PLOT_VALUE } from '../../data/holdings/homestead-tiers';
import { formatMon } from '../../rules/base/money';
import { homesteadTierLabel } from '../../rules/holdings/homestead';
import { buyPlot, canBuyPlot, PLOT_FAVOR } from '../../rules/holdings/land-deeds';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import { nodeOf } from '../../rules/world/places';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import type { Section } from '../shell/installed';

/**
 * Shows the land section for the lord of the current village, in one of three forms: nothing, a
 * word about the homestead already held, or the offer of a plot. The purchase is left to
 * `buyPlot`, and the section is then redrawn with its outcome, so the next drawing follows from
 * the changed state.
 */
export const plotOffer: Section = (state, redraw) => {
  const { homestead, factions, currentVillageId } = state;
  const ruler = factions.find(({ id }) => id === nodeOf(state, currentVillageId)?.lordId);
  // Also covers a village without a lord: a missing ruler has no kind, which is not 'house', so
  // the section stays empty. Past this line `ruler` is known to exist.
  if (ruler?.kind !== 'house' || ruler.isPlayer) return nothing;
  const { name, lordName, id } = ruler;
  if (homestead) {
    // Compares lords, not villages. With the homestead in one village and the head in another
    // under the same lord, this is still "Your estate".
    const isHere = nodeOf(state, homestead.villageId)?.lordId === id;
    return html`<h3 class="shop-group" data-way="Land">${isHere ? 'Your estate' : 'A plot of your own'}</h3>
      <p class="hint">
        ${
          isHere
            ? html`<b>${homestead.name}</b> stands in these lands — ${homesteadTierLabel(homestead.tier)}. Manage it from the
                House menu.`
            : html`You already hold <b>${homestead.name}</b> in another lord’s lands. A house keeps one seat.`
        }
      </p>`;
  }
  const price = typeset(formatMon(HOMESTEAD_PLOT_VALUE));
  // Decides both the reason shown and whether the button is open, so the two cannot disagree
  // within one drawing.
  const gate = canBuyPlot(state, ruler);
  // Concludes only when the purchase yields a journal line, but redraws in either case, so a
  // refusal is told as well. Concluding comes first, so the section is drawn from the settled
  // state.
  const buy = (): void => {
    const { journal, outcome } = buyPlot(state, ruler);
    if (journal) conclude({ journal: [journal] });
    redraw(outcome);
  };
  return html`<h3 class="shop-group" data-way="Land">A plot of your own</h3>
    <p class="hint">
      ${lordName} will grant a proven retainer leave to settle a plot in ${wordsOf(genderOfRuler(ruler), 'his')} lands — ${price} and ${PLOT_FAVOR} favor. A
      home of your own is the making of a house.
    </p>
    ${gate.ok ? nothing : html`<p class="why">${typeset(gate.reason)}</p>`}
    <p class="after">
      <button class="buy wide-btn" data-buyplot ?disabled=${!gate.ok} @click=${buy}>
        Buy a plot in ${name} <small>${price} · ${PLOT_FAVOR} favor</small>
      </button>
    </p>`;
};
