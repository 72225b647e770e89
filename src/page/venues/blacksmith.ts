/** The smith sells weapons and armour, and takes back steel at half its price. */
import { html, nothing, type TemplateResult } from 'lit-html';
import type { Item } from '../../data/holdings/items';
import { formatMon } from '../../rules/base/money';
import {
  findItem,
  resalePrice,
  SLOT_LABELS,
  sellItem,
  shopItemsForSlot,
  statModsText,
} from '../../rules/holdings/equipment';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { gearForSale } from './gear-rows';
import { purseLine, shopRow } from './rows';
import { openVenue } from './venue';

/**
 * The order here is the order of the columns. `as const` keeps the two names as exact slot names
 * instead of plain strings.
 */
const SOLD_HERE = ['weapon', 'armor'] as const;

export function openBlacksmith(): void {
  openVenue('blacksmith', {
    title: 'The Blacksmith',
    subtitle: 'Steel, armor & honest weight',
    seal: '鍛',
    wide: true,
    // The body is a function of `state`, so the purse and the rows are worked out anew whenever it
    // is drawn. The rows receive `show` to ask for that after a deal.
    body: (state, show) => html`<p class="hint">Steel bought and sold, honest weight. ${purseLine(state)}</p>
      <div class="columns">
        ${SOLD_HERE.map(
          (slot) => html`<div>
            <h3 class="shop-group">${SLOT_LABELS[slot]}s</h3>
            ${shopItemsForSlot(slot).map((item) => gearForSale(state, item, show))}
            ${slot === 'armor' ? buyBack(state, show) : nothing}
          </div>`,
        )}
      </div>`,
  });
}

function buyBack(state: GameState, show: Redraw): TemplateResult | typeof nothing {
  // Charms are left out, as are ids that match no item. The type does not record the second part,
  // so the `!` below depends on this filter. Someone who owns only charms sees no selling section
  // at all.
  const steel = state.inventory.map(findItem).filter((item) => item !== undefined && item.slot !== 'charm');
  if (steel.length === 0) return nothing;
  return html`<h3 class="shop-group">Sell (half price)</h3>
    ${steel.map((item) => offerRow(state, item!, show))}`;
}

function offerRow(state: GameState, item: Item, show: Redraw): TemplateResult {
  const { id, name, slot, statMods } = item;
  // Worked out before the sale, so the button and the journal name the same price.
  const price = formatMon(resalePrice(item));
  const isWorn = state.equipped[slot] === id;
  const sell = (): void => {
    // A refused sale ends here, with no journal line and no redraw.
    if (!sellItem(state, id).ok) return;
    conclude({ journal: [`Sold ${name} for ${price}.`] });
    show();
  };
  return shopRow({
    ware: id,
    name,
    mods: statModsText(statMods),
    why: isWorn ? 'You wear it.' : null,
    action: html`<button class="buy" data-sell=${id} @click=${sell}>${price}</button>`,
  });
}
