/** The counter of a store as whoever works the land or the water sees it: what the keeper pays for the harvest and the catch. */
import { html, type TemplateResult } from 'lit-html';
import type { Produce } from '../../data/holdings/produce';
import { formatMon } from '../../rules/base/money';
import { held } from '../../rules/holdings/pantry';
import { produceHeld, producePrice, sellProduce } from '../../rules/holdings/produce';
import type { Village } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import type { Redraw, Section } from '../shell/installed';
import { keeperSays, shopRow } from '../venues/rows';
import { catchForSale } from './fishing-leaf';

/**
 * Puts the harvest and the catch into one list. The heading stays even when the list is empty; the
 * hint then says so.
 */
export const harvestForSale: Section = (state, redraw) => {
  // Takes for granted that the current village exists, so this section may be drawn only where
  // there is one.
  const village = state.villages[state.currentVillageId]!;
  const rows = [
    ...produceHeld(state).map((produce) => produceRow(state, village, produce, redraw)),
    ...catchForSale(state, redraw),
  ];
  return html`<h3 class="shop-group" data-way="Your harvest">From your fields and nets</h3>
    <p class="hint">
      The store takes what you have grown, gathered or caught.
      ${rows.length ? 'What you sell is gone from your pantry.' : 'You have brought nothing of the kind.'}
    </p>
    ${rows}`;
};

/**
 * The price is fetched once per drawing and used for the row and its buttons alike; the redraw
 * after a sale fetches it anew.
 */
function produceRow(state: GameState, village: Village, produce: Produce, redraw: Redraw): TemplateResult {
  const { id, name } = produce;
  const portions = held(state, id);
  const price = producePrice(state, produce, village);
  const sell = (count: number): void => {
    const sold = sellProduce(state, village, id, count);
    // Nothing sold means nothing to record, and the counter stays as it is.
    if (!sold) return;
    conclude({ journal: [sold] });
    redraw(keeperSays(state, 'harvest', id));
  };
  // At a price of 12 with three portions held, the buttons offer one for 12 and all three for 36.
  // A single portion gets one button, as the second would merely repeat it.
  const button = (count: number): TemplateResult =>
    html`<button class="buy" data-sell-produce=${id} @click=${() => sell(count)}>
      <small>Sell ${count}</small> ${formatMon(price * count)}
    </button>`;
  return shopRow({
    ware: id,
    name: html`${name} <b>×${portions}</b>`,
    mods: `${formatMon(price)} a portion`,
    action: html`<div class="trade-btns">${button(1)} ${portions > 1 ? button(portions) : ''}</div>`,
  });
}
