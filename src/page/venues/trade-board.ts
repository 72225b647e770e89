/** The market of a settlement: what goods cost here, where they are wanted, and what a load of them would earn. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { HUNT_GOODS, type TradeGood } from '../../data/holdings/trade-goods';
import { daysText } from '../../rules/base/calendar';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { BASE_STAT_XP } from '../../rules/game/experience';
import {
  cargoCapacity,
  cargoLoad,
  isFromElsewhere,
  sellGoods,
  setOutCost,
  takeOnGoods,
} from '../../rules/holdings/cargo';
import { energyCost } from '../../rules/holdings/energy';
import { findHorse } from '../../rules/holdings/horses';
import { type MarketQuote, marketQuotes, type PriceLevel, sellPriceAt } from '../../rules/holdings/prices';
import { bestOutlet, fullLoad, PACKHORSE } from '../../rules/holdings/trade-routes';
import type { Village } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { nodeOf, windTo } from '../../rules/world/places';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { Redraw } from '../shell/installed';
import { energyCostBadge, energyShortReason, shopRow } from './rows';

const PRICE_LABELS: Readonly<Record<PriceLevel, string>> = {
  cheap: 'cheap here — buy',
  fair: 'a fair price',
  dear: 'sells dear here',
};
/** What a good sale teaches of people. */
const SALE_XP = Math.round(BASE_STAT_XP / 3);

/** How many change hands with one press. */
const AMOUNTS = { one: 'By the piece', load: 'By the load' } as const;
export type Amount = keyof typeof AMOUNTS;

interface Market {
  state: GameState;
  village: Village;
  amount: Amount;
  choose(amount: Amount): void;
  show: Redraw;
}

export function tradeBoard(market: Market): TemplateResult {
  const { state, village, amount, choose } = market;
  const horse = findHorse(state.mount);
  const load = cargoLoad(state);
  const capacity = cargoCapacity(state);
  return html`<h3 class="shop-group" data-way="Trade goods">Trade goods — ${village.name} prices</h3>
    <p class="hint">
      Buy where a good is cheap, sell where it is dear. Setting out with cargo takes
      ${energyCostBadge(energyCost('trade-run'))} for the run; selling is free. Cargo: <b>${load}/${capacity}</b>.
      ${horse ? `Your ${horse.name.toLowerCase()} shares the load.` : 'A mount would carry more — the packhorse most of all.'}
    </p>
    <div class="load">
      ${hold(load, capacity)}
      <div class="segmented" data-group="amount">
      ${Object.entries(AMOUNTS).map(
        ([id, label]) =>
          html`<button aria-pressed=${id === amount} @click=${() => choose(id as Amount)}>${label}</button>`,
      )}
      </div>
    </div>
    ${marketQuotes(village, state.day, state.seed, state.person).map((quote) => goodRow(market, quote))}
    ${huntSpoils(market)}`;
}

/** The room for cargo, a place for each unit; those that only a packhorse brings are empty frames. */
function hold(load: number, capacity: number): TemplateResult {
  const most = Math.max(capacity, cargoCapacity({ mount: PACKHORSE.id }));
  const places = Array.from({ length: most }, (_, place) => (place < load ? 'full' : place < capacity ? 'free' : ''));
  return html`<div class="hold" aria-hidden="true">${places.map((place) => html`<i class=${place}></i>`)}</div>`;
}

function goodRow(market: Market, { good, buy, sell, level }: MarketQuote): TemplateResult {
  const { state, village, amount, show } = market;
  const weary = energyShortReason(state, setOutCost(state));
  const room = Math.floor((cargoCapacity(state) - cargoLoad(state)) / good.bulk);
  const most = Math.min(room, Math.floor(state.coin / buy));
  const count = amount === 'load' ? Math.max(1, most) : 1;
  const take = (): void => {
    const bought = takeOnGoods(state, village, good.id, count);
    if (bought.ok) conclude({ journal: [`Bought ${counted(good, count)} for ${formatMon(bought.total)}.`] });
    show(bought.reason);
  };
  const cost = setOutCost(state);
  return shopRow({
    ware: good.id,
    name: html`${good.name}${carrying(state, good)}`,
    mods: html`<span class=${level}>bulk ${good.bulk} · ${PRICE_LABELS[level]}</span>`,
    desc: good.blurb,
    note: wayOut(state, village, good, most),
    why: weary ?? (room < 1 ? 'No room for more.' : purseShortReason(state, buy)),
    action: html`<div class="trade-btns">
      <button class="buy" data-tradebuy=${good.id} ?disabled=${weary !== null || most < 1} @click=${take}>
        <small>Buy${count > 1 ? ` ${count}` : ''} ${cost ? energyCostBadge(cost) : nothing}</small> ${formatMon(buy * count)}
      </button>
      ${sellButton(market, good, sell)}
    </div>`,
  });
}

const counted = ({ name }: TradeGood, count: number): string => (count === 1 ? name : `${count} ${name}`);

function carrying({ cargo }: GameState, { id }: TradeGood): TemplateResult | typeof nothing {
  return cargo[id] ? html` — <b>carrying ${cargo[id]}</b>` : nothing;
}

/** Where the keeper would take it, and what that earns somebody who has room and money for so many. */
function wayOut(state: GameState, village: Village, good: TradeGood, most: number): TemplateResult | typeof nothing {
  const outlet = bestOutlet(state, village, good);
  if (!outlet) return nothing;
  const { market, days, pays, gain } = outlet;
  const wind = windTo(nodeOf(state, village.id)!.pos, market.pos);
  const load = fullLoad(good, state.mount);
  const horseLoad = fullLoad(good, PACKHORSE.id);
  const count = most > 0 ? Math.min(most, load) : 1;
  return html`<div class="way-out">
    <b>${market.name}</b>, ${daysText(days)} ${wind}, pays ${formatMon(pays)}:
    <b class="gain">+${formatMon(count * gain)}</b> ${count === load ? 'a load' : count === 1 ? 'a piece' : `for ${count}`}${
      count === load && horseLoad > load
        ? html`, <b class="gain">+${formatMon(horseLoad * gain)}</b> by packhorse`
        : nothing
    }
  </div>`;
}

function sellButton({ state, village, amount, show }: Market, good: TradeGood, price: number): TemplateResult {
  const held = state.cargo[good.id] ?? 0;
  const count = amount === 'load' ? Math.max(1, held) : 1;
  const sell = (): void => {
    const sold = sellGoods(state, village, good.id, count);
    if (sold.ok) {
      if (isFromElsewhere(state, village, good.id)) grantStatXp(state.person, 'charisma', SALE_XP * count);
      conclude({ journal: [`Sold ${counted(good, count)} for ${formatMon(sold.total)}.`] });
    }
    show(sold.reason);
  };
  return html`<button class="buy" data-tradesell=${good.id} ?disabled=${held === 0} @click=${sell}>
    <small>Sell${count > 1 ? ` ${count}` : ''}</small> ${formatMon(price * count)}
  </button>`;
}

function huntSpoils(market: Market): TemplateResult | typeof nothing {
  const { state, village } = market;
  const spoils = HUNT_GOODS.filter(({ id }) => state.cargo[id]);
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
