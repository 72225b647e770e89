/** The market of a settlement: what goods cost here, and what hunters get for their spoils. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { HUNT_GOODS, type TradeGood } from '../../data/holdings/trade-goods';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { cargoCapacity, cargoLoad, sellGoods, setOutCost, takeOnGoods } from '../../rules/holdings/cargo';
import { energyCost } from '../../rules/holdings/energy';
import { findHorse } from '../../rules/holdings/horses';
import { type MarketQuote, marketQuotes, type PriceLevel, sellPriceAt } from '../../rules/holdings/prices';
import type { Village } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { Redraw } from '../shell/installed';
import { energyCostBadge, energyShortReason, shopRow } from './rows';

/**
 * Draws the market as a template: a row with Buy and Sell for each quote, then the hunt goods that
 * are carried, which can only be sold. Prices are asked anew from village, day, seed and person at
 * each drawing, and none are kept here. A click trades one unit through `takeOnGoods` or
 * `sellGoods`, concludes only if the trade went through, and calls `show` either way.
 */
const PRICE_LABELS: Readonly<Record<PriceLevel, string>> = {
  cheap: 'cheap here — buy',
  fair: 'a fair price',
  dear: 'sells dear here',
};
/** What a sale teaches of people. */
const SALE_XP = Math.round(BASE_STAT_XP / 3);

/**
 * Handed whole to the row builders. Clicks change `state` itself, so a row shows old figures until
 * `show` draws it again.
 */
interface Market {
  state: GameState;
  village: Village;
  show: Redraw;
}

export function tradeBoard(market: Market): TemplateResult {
  const { state, village } = market;
  const horse = findHorse(state.mount);
  // `data-way` puts this heading among those that `openVenue` gathers for its index; the heading
  // of the trophies has none and is not listed.
  return html`<h3 class="shop-group" data-way="Trade goods">Trade goods — ${village.name} prices</h3>
    <p class="hint">
      Buy where a good is cheap, sell where it is dear. Setting out with cargo takes
      ${energyCostBadge(energyCost('trade-run'))} for the run; selling is free. Cargo:
      <b>${cargoLoad(state)}/${cargoCapacity(state)}</b>.
      ${horse ? `Your ${horse.name.toLowerCase()} shares the load.` : 'A mount would carry more — the packhorse most of all.'}
    </p>
    ${marketQuotes(village, state.day, state.seed, state.person).map((quote) => goodRow(market, quote))}
    ${huntSpoils(market)}`;
}

function goodRow(market: Market, { good, buy, sell, level }: MarketQuote): TemplateResult {
  const { state, village, show } = market;
  // At 0 the Buy button carries no energy badge.
  const cost = setOutCost(state);
  // Filling the last space is allowed: with a load of 18 and a capacity of 20, a bulk of 2 fits
  // and a bulk of 3 does not.
  const hasRoom = cargoLoad(state) + good.bulk <= cargoCapacity(state);
  // Energy is asked first, then room, then money. Somebody with a full load and an empty purse is
  // therefore told only about the room.
  const why = energyShortReason(state, cost) ?? (hasRoom ? purseShortReason(state, buy) : 'No room for more.');
  const take = (): void => {
    const bought = takeOnGoods(state, village, good.id, 1);
    if (bought.ok) conclude({ journal: [`Bought ${good.name} for ${formatMon(bought.total)}.`] });
    // Called after a failed purchase too, which is how the player learns why it failed. The
    // journal above names `bought.total`, the sum of the trade itself, and not the price on the
    // button.
    show(bought.reason);
  };
  return shopRow({
    ware: good.id,
    name: html`${good.name}${carrying(state, good)}`,
    mods: html`<span class=${level}>bulk ${good.bulk} · ${PRICE_LABELS[level]}</span>`,
    desc: good.blurb,
    why,
    action: html`<div class="trade-btns">
      <button class="buy" data-tradebuy=${good.id} ?disabled=${why !== null} @click=${take}>
        <small>Buy ${cost ? energyCostBadge(cost) : nothing}</small> ${formatMon(buy)}
      </button>
      ${sellButton(market, good, sell)}
    </div>`,
  });
}

/**
 * A count of 0 and a good without any entry in the cargo look alike: neither adds anything to the
 * name.
 */
function carrying({ cargo }: GameState, { id }: TradeGood): TemplateResult | typeof nothing {
  return cargo[id] ? html` — <b>carrying ${cargo[id]}</b>` : nothing;
}

/**
 * Shared by market goods and trophies. `price` only labels the button; what was really paid is
 * read from `sold.total`.
 */
function sellButton({ state, village, show }: Market, { id, name }: TradeGood, price: number): TemplateResult {
  const sell = (): void => {
    const sold = sellGoods(state, village, id, 1);
    if (sold.ok) {
      // Granted for each unit, since a click sells one: five pelts sold bring five grants.
      grantStatXp(state.person, 'charisma', SALE_XP);
      conclude({ journal: [`Sold ${name} for ${formatMon(sold.total)}.`] });
    }
    show(sold.reason);
  };
  // Only an empty stock disables the button; neither energy nor purse is asked about.
  return html`<button class="buy" data-tradesell=${id} ?disabled=${!state.cargo[id]} @click=${sell}>
    <small>Sell</small> ${formatMon(price)}
  </button>`;
}

function huntSpoils(market: Market): TemplateResult | typeof nothing {
  const { state, village } = market;
  // A trophy leaves the list at the first redraw after its last unit is sold.
  const spoils = HUNT_GOODS.filter(({ id }) => state.cargo[id]);
  // This drops the heading and the hint as well, not just the rows.
  if (spoils.length === 0) return nothing;
  return html`<h3 class="shop-group">Hunt trophies — pelts &amp; meat</h3>
    <p class="hint">Spoils of the wild — the store pays for these, but never stocks them.</p>
    ${spoils.map((good) =>
      shopRow({
        ware: good.id,
        name: html`${good.name}${carrying(state, good)}`,
        mods: `bulk ${good.bulk} · a hunter's spoils`,
        desc: good.blurb,
        action: sellButton(market, good, sellPriceAt(good, village, state.day, state.seed, state.person)),
      }),
    )}`;
}
