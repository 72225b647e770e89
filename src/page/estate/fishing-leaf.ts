/** The leaf of the angler: the water at hand, bait and depth, the catch, and the record of all that was ever landed. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { FISH_SPECIES, type FishSpecies } from '../../data/holdings/fish';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { freshDaysLeft, freshFish } from '../../rules/holdings/fish';
import {
  CAST_ENERGY,
  castLine,
  findFishingSpot,
  findSpecies,
  fishPrice,
  isInStore,
  saleRefusal,
  sellFish,
  smokeFish,
  smokingRefusal,
  unfinishedCast,
  waitingCatch,
} from '../../rules/holdings/fishing';
import { ensureLife } from '../../rules/holdings/life-record';
import { held } from '../../rules/holdings/pantry';
import { buySupply, SUPPLY_PRICES, type Supply } from '../../rules/holdings/provisions';
import type { BaitKind, FishCatch, FishingDepth, HouseholdLife } from '../../rules/records/province';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import type { Redraw, Section } from '../shell/installed';
import { live } from '../shell/live';
import { onDemand } from '../shell/on-demand';
import { energyCostBadge, shopRow } from '../venues/rows';
import type { LifeLeaf, Tell } from './life-leaf';

const openFishingBank = onDemand(async () => (await import('./fishing-bank')).openFishingBank);

const BAITS: readonly BaitKind[] = ['worm', 'rice', 'fly'];
const DOZENS: Readonly<Record<BaitKind, string>> = { worm: '12 worms', rice: '12 grains of rice', fly: '12 flies' };
const DEPTHS = ['Surface', 'Midwater', 'Deep'];
const NOT_CAST = 'Check your energy and bait, or return to the fishing place where you left your line.';

/** As the angler last chose. */
const tackle: { bait: BaitKind; depth: FishingDepth } = { bait: 'worm', depth: 0 };

export const fishingLeaf: LifeLeaf = (state, tell) => {
  const life = ensureLife(state);
  const spot = findFishingSpot(state);
  const fish = freshFish(state);
  const cast = (): void => {
    const line =
      waitingCatch(state) ??
      withChance(state, (rng) => castLine(state, tackle.bait, tackle.depth, 24 * live.dayFraction, rng));
    tell(line ? undefined : NOT_CAST);
    if (line) openFishingBank(state, line, (told) => tell(told));
  };
  return html`<div class="place" style="background-image:url(./activity/fishing-bank-v1.png)">
      <div class="greeting">
        <p>
          ${
            spot
              ? html`Fishing place: <b>${spot.water}</b>. Each cast costs ${CAST_ENERGY} energy and one bait.`
              : 'Approach a riverbank, a fishing-village shore, a wilderness river landing, or your estate pond.'
          }
        </p>
      </div>
    </div>
    <p class="hint">
      Read the water, choose bait and depth, and guide the rod against the fish’s pull. Seasons and the hour change what
      feeds here.
    </p>
    <div class="tackle">
      <label
        >Bait
        <select
          data-bait
          @change=${({ target }: Event) => {
            tackle.bait = (target as HTMLSelectElement).value as BaitKind;
          }}
        >
          ${BAITS.map((bait) => html`<option value=${bait} .selected=${bait === tackle.bait}>${bait} (${life.bait[bait]})</option>`)}
        </select></label
      >
      <label
        >Depth
        <select
          data-depth
          @change=${({ target }: Event) => {
            tackle.depth = Number((target as HTMLSelectElement).value) as FishingDepth;
          }}
        >
          ${DEPTHS.map((name, depth) => html`<option value=${depth} .selected=${depth === tackle.depth}>${name}</option>`)}
        </select></label
      >
      <button class="primary" data-cast ?disabled=${!spot} @click=${cast}>
        ${unfinishedCast(state) ? 'Resume your line' : html`Cast your line ${energyCostBadge(CAST_ENERGY)}`}
      </button>
    </div>
    ${isInStore(state) ? supplies(state, tell) : nothing}
    <h3 class="shop-group">Your catch</h3>
    ${
      fish.length > 0
        ? fish.map((one) => catchRow(state, one, tell))
        : html`<p class="hint">No fresh catch. Spoiled fish are discarded when the household is reviewed.</p>`
    }
    ${journal(life)}`;
};

const overTheCounter =
  (redraw: Redraw): Tell =>
  (told) => {
    conclude();
    redraw(told);
  };

export const tackleForSale: Section = (state, redraw) =>
  html`<h3 class="shop-group" data-way="Tackle">For anglers and cooks</h3>
    ${supplies(state, overTheCounter(redraw))}`;

/** What was caught, where stores take it. */
export const catchForSale = (state: GameState, redraw: Redraw): TemplateResult[] =>
  freshFish(state).map((fish) =>
    shopRow({ ...aboutCatch(state, fish), action: sellButton(state, fish, overTheCounter(redraw)) }),
  );

function supplies(state: GameState, tell: Tell): TemplateResult {
  const supply = (item: Supply, label: string): TemplateResult => {
    const price = SUPPLY_PRICES[item];
    return html`<button
      class="buy"
      data-buy-bait=${item === 'salt' ? nothing : item}
      ?data-buy-salt=${item === 'salt'}
      ?disabled=${state.coin < price}
      @click=${() => tell(buySupply(state, item), 'bowl')}
    >
      ${label} <small>${formatMon(price)}</small>
    </button>`;
  };
  return html`<p class="hint">Buy twelve bait for 24 mon, or salt for preserving and cooking.</p>
    <div class="buttons after">${BAITS.map((bait) => supply(bait, DOZENS[bait]))} ${supply('salt', 'Salt')}</div>`;
}

function aboutCatch(state: GameState, fish: FishCatch): { name: string; mods: string } {
  const { species, cm, preserved } = fish;
  return {
    name: `${findSpecies(species)?.name ?? species} · ${cm} cm`,
    mods: `${preserved ? 'Smoked' : 'Fresh'} · ${daysText(freshDaysLeft(state, fish))} remaining`,
  };
}

const sellButton = (state: GameState, fish: FishCatch, tell: Tell): TemplateResult =>
  html`<button
    class="buy"
    data-sell-fish=${fish.id}
    ?disabled=${saleRefusal(state) !== null}
    @click=${() => tell(sellFish(state, fish.id), 'bowl')}
  >
    Sell at store <small>${formatMon(fishPrice(fish))}</small>
  </button>`;

function catchRow(state: GameState, fish: FishCatch, tell: Tell): TemplateResult {
  const { id, preserved } = fish;
  const notSmoked = preserved
    ? null
    : (smokingRefusal(state) ?? (held(state, 'salt') ? null : 'One measure of salt is needed.'));
  return shopRow({
    ...aboutCatch(state, fish),
    why: [notSmoked, saleRefusal(state)].filter(Boolean).join(' ') || null,
    action: html`<div class="trade-btns">
      <button
        class="buy"
        data-smoke=${id}
        ?disabled=${preserved || notSmoked !== null}
        @click=${() => tell(smokeFish(state, id), 'breath')}
      >
        Preserve <small>1 salt</small>
      </button>
      ${sellButton(state, fish, tell)}
    </div>`,
  });
}

function journal({ records, released }: HouseholdLife): TemplateResult {
  const entry = ({ id, name, waters, bait }: FishSpecies): TemplateResult => {
    const best = records[id];
    return html`<li class=${best ? '' : 'unknown'}>
      <b>${name}</b> ${best ? `${best} cm best` : 'not yet recorded'} · ${waters.join('/')} · favors ${bait}
    </li>`;
  };
  return html`<details>
    <summary>
      Fishing journal · ${Object.keys(records).length}/${FISH_SPECIES.length} species · ${released} released
    </summary>
    <ul class="species">
      ${FISH_SPECIES.map(entry)}
    </ul>
  </details>`;
}
