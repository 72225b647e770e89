/** The household of a settlement: who lives there, what it lacks, what it builds, and what its lord can order. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { TOWN_GOOD_PRICES, TOWN_IMPROVEMENTS, TOWN_WORKS } from '../../data/province/town-works';
import { daysText } from '../../rules/base/calendar';
import { round } from '../../rules/base/rng';
import { capital } from '../../rules/base/words';
import { HIGHEST_WORK_LEVEL } from '../../rules/province/domain-record';
import { ensureEconomy, ensureTownEconomy, townFoodDays } from '../../rules/province/town-record';
import { dispatchShipment } from '../../rules/province/town-trade';
import {
  CONTRIBUTION,
  DRILL_COST,
  drillGarrison,
  fundTownTreasury,
  improvementCost,
  startImprovement,
} from '../../rules/province/town-works';
import type { Shipment, TownEconomy, TownGood } from '../../rules/records/province';
import type { GameState } from '../../rules/state';
import { nodeNameOrId } from '../../rules/world/places';

/** A full bar of food lasts through a season and its end. */
const FULL_STORE_DAYS = 60;
const LARGEST_ORDER = 100;
const GOODS: readonly TownGood[] = ['food', 'timber', 'ore', 'cloth'];

/** Given what came of a command of the ruler, also when it was refused. */
export type Order = (result: string) => void;

/** Commands that are folded away until somebody wants to give one: a domain has many villages. */
interface FoldedOrders {
  isOpen: boolean;
  /**
   * Called with the new state when the fold is toggled. The caller has to remember it and draw the
   * card again, because the body is filled only while `isOpen` is true.
   */
  turn(isOpen: boolean): void;
  /** Others, above those of the village treasury. */
  more(): TemplateResult;
}

/** With `order` the ruler's commands are shown. */
export function townCard(state: GameState, villageId: string, order?: Order, folded?: FoldedOrders): TemplateResult {
  const town = ensureTownEconomy(state, villageId);
  return html`<article class="council-card town-card">
    <h4>${nodeNameOrId(state, villageId)}</h4>
    ${gauges(town)} ${troubles(state, town)} ${works(state, town)} ${shipments(state, villageId)}
    ${order && !folded ? orders(state, villageId, town, order) : nothing}
    ${order && folded ? foldedOrders(folded, () => orders(state, villageId, town, order)) : nothing}
  </article>`;
}

/**
 * `own` is a function and not a finished template, so a closed fold builds neither the extra
 * orders nor the buttons and seller list of its village. Browsers also fire `toggle` when a redraw
 * changes the `open` attribute, so `turn` may be told the state it already has.
 */
function foldedOrders({ isOpen, turn, more }: FoldedOrders, own: () => TemplateResult): TemplateResult {
  return html`<details
    class="village-orders"
    ?open=${isOpen}
    @toggle=${({ target }: Event) => turn((target as HTMLDetailsElement).open)}
  >
    <summary>Your orders</summary>
    ${isOpen ? html`${more()} <p class="purse-of">The village treasury</p> ${own()}` : nothing}
  </details>`;
}

function gauge(value: number | string, label: string, share: number, tone = ''): TemplateResult {
  // `share` is a fraction, with 1 for a full bar. Food for 45 days gives 45 / 60 = 0.75 and a
  // width of 75%; food for 90 days gives 1.5, which is cut from 150% to 100%. A negative share
  // ends at 0, since CSS takes no negative width.
  const width = Math.min(100, Math.max(0, 100 * share));
  return html`<div>
    <b>${value}</b> ${label}
    <div class="mtr ${tone}"><i style="width:${width}%"></i></div>
  </div>`;
}

/**
 * Stores and gold are rounded down, so that no unit is shown before it is whole: 12.9 timber reads
 * as 12. The food bar takes its other tone as soon as `hunger` is above zero, however long the bar
 * is.
 */
function gauges(town: TownEconomy): TemplateResult {
  const foodDays = townFoodDays(town);
  const { timber, ore, cloth } = town.goods;
  return html`<div class="economy-stats">
      ${gauge(Math.floor(town.food).toLocaleString('en-US'), `food · ${daysText(foodDays)}`, foodDays / FULL_STORE_DAYS, town.hunger > 0 ? 'health' : 'talent')}
      ${gauge(`${round(town.security)}/100`, 'road security', town.security / 100)}
      ${gauge(`${round(town.training)}/100`, 'training', town.training / 100)}
      <div><b>${round(town.population).toLocaleString('en-US')}</b> residents</div>
      <div><b>${town.troops}</b> garrison troops</div>
      <div><b>${Math.floor(town.gold).toLocaleString('en-US')}</b> mon in treasury</div>
    </div>
    <p class="hint">Stores: ${Math.floor(timber)} timber · ${Math.floor(ore)} ore · ${Math.floor(cloth)} cloth.</p>`;
}

function troubles(state: GameState, town: TownEconomy): TemplateResult {
  // Days left, not a date: unrest until day 130, seen on day 120, leaves 10. On day 130 itself the
  // result is 0 and later it is negative, and in both cases the notice is left out.
  const unrest = town.unrestUntil - state.day;
  return html`${
    town.hunger > 0
      ? html`<p class="warning">
          Food shortage: civilians have missed rations for ${town.hunger} day(s). ${town.deaths} total famine deaths.
        </p>`
      : nothing
  }
  ${
    unrest > 0
      ? html`<p class="hint">
          Succession or occupation unrest: ${daysText(unrest)}. Revenue and trade security are reduced.
        </p>`
      : nothing
  }
  ${town.lastEvent ? html`<p class="hint">${town.lastEvent}</p>` : nothing}`;
}

function works(state: GameState, { project }: TownEconomy): TemplateResult | typeof nothing {
  if (!project) return nothing;
  // A project that is still in the record after its due day reads as zero days, not as a negative
  // number.
  return html`<p class="hint">
    ${TOWN_IMPROVEMENTS[project.kind].name}: ${daysText(Math.max(0, project.due - state.day))} to completion.
  </p>`;
}

function shipments(state: GameState, villageId: string): TemplateResult | typeof nothing {
  // A shipment is one record with both its ends, so the same one reads as outgoing on the seller's
  // card and as incoming on the buyer's.
  const here = ensureEconomy(state).shipments.filter(({ from, to }) => from === villageId || to === villageId);
  if (here.length === 0) return nothing;
  const row = ({ to, quantity, good, due, price }: Shipment): TemplateResult => html`<li>
    ${to === villageId ? 'Incoming' : 'Outgoing'} ${quantity} ${good}, ${daysText(Math.max(0, due - state.day))} ·
    ${round(price)} mon in transit
  </li>`;
  return html`<ul class="hint shipments">${here.map(row)}</ul>`;
}

/**
 * Each click runs its rule at once and hands the resulting text to `order`. Contributing is barred
 * beforehand when `state.coin` is too low; training is not, so a refusal of it is learned only
 * from that text. A running project bars the improvements of every kind, not just its own, and a
 * work at the highest level shows a dash in place of a cost.
 */
function orders(state: GameState, villageId: string, town: TownEconomy, order: Order): TemplateResult {
  return html`<div class="buttons">
      <button
        class="ghost"
        data-town-fund=${villageId}
        ?disabled=${state.coin < CONTRIBUTION}
        @click=${() => order(fundTownTreasury(state, villageId))}
      >
        Contribute ${CONTRIBUTION} mon
      </button>
      <button
        class="ghost"
        data-town-train=${villageId}
        @click=${() => order(drillGarrison(state, villageId))}>
        Train garrison · ${DRILL_COST} mon
      </button>
    </div>
    <div class="improvements">
      ${TOWN_WORKS.map((kind) => {
        const { name, benefit } = TOWN_IMPROVEMENTS[kind];
        const level = town.works[kind];
        return html`<button
          class="offer"
          data-civic=${kind}
          data-town=${villageId}
          ?disabled=${!!town.project || level >= HIGHEST_WORK_LEVEL}
          @click=${() => order(startImprovement(state, villageId, kind))}
        >
          <span><b>${name} · ${level}/${HIGHEST_WORK_LEVEL}</b><small>${benefit}</small></span>
          <span>${level < HIGHEST_WORK_LEVEL ? `${improvementCost(town, kind)} local mon` : '—'}</span>
        </button>`;
      })}
    </div>
    ${importForm(state, villageId, order)}`;
}

function importForm(state: GameState, villageId: string, order: Order): TemplateResult {
  const send = (event: Event): void => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    // The selects are read by their `name`, so `from` and `good` must match the names in the form
    // below.
    const choice = new FormData(event.target as HTMLFormElement);
    const from = String(choice.get('from'));
    order(dispatchShipment(state, from, villageId, choice.get('good') as TownGood, LARGEST_ORDER));
  };
  // `filter` makes a new array, so `sort` leaves the order of the world's own nodes alone. The
  // village is left out so that it is never offered as its own seller.
  const sellers = state.overworld.nodes
    .filter((node) => node.villageId !== villageId)
    .sort((a, b) => a.name.localeCompare(b.name));
  return html`<details>
    <summary>Arrange a trade shipment</summary>
    <p class="hint">
      Imports use this village’s treasury. Cargo travels for several days; blocked borders delay deliveries. Exporters
      retain twenty days of food.
    </p>
    <form class="import" @submit=${send}>
      <label>Buy from <select name="from" data-import-from=${villageId}>${sellers.map((node) => html`<option value=${node.villageId}>${node.name}</option>`)}</select></label>
      <label>Commodity <select name="good" data-import-good=${villageId}>${GOODS.map((good) => html`<option value=${good}>${capital(good)} · ${TOWN_GOOD_PRICES[good]} mon each</option>`)}</select></label>
      <button class="ghost" data-import=${villageId}>Order up to ${LARGEST_ORDER} units</button>
    </form>
  </details>`;
}
