/** The leaf of the angler: the water at hand, bait and depth, the catch, and the record of all that was ever landed. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { live as asShown } from 'lit-html/directives/live.js';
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
import { ensureLife, POND_SPOT } from '../../rules/holdings/life-record';
import { held } from '../../rules/holdings/pantry';
import { buySupply, SUPPLY_PRICES, type Supply } from '../../rules/holdings/provisions';
import type { BaitKind, FishCatch, FishingDepth, HouseholdLife } from '../../rules/records/province';
import type { GameState } from '../../rules/state';
import { findWildSite } from '../../rules/undertakings/site-list';
import { nodeNameOrId } from '../../rules/world/places';
import { live } from '../shell/live';
import { onDemand } from '../shell/on-demand';
import { energyCostBadge, shopRow } from '../venues/rows';
import type { LifeLeaf, Tell } from './life-leaf';

/**
 * The dynamic import keeps the bank and its scene out of what this leaf loads from the start.
 */
const openFishingBank = onDemand(async () => (await import('./fishing-bank')).openFishingBank);

/**
 * Serves the choice of bait as well as the buttons of the store, and the words themselves are
 * shown to the player.
 */
const BAITS: readonly BaitKind[] = ['worm', 'rice', 'fly'];
/**
 * The position in this list is the depth handed to `castLine`: 0 for the surface, 2 for the deep.
 * Reordering the names would change what is fished.
 */
const DEPTHS = ['Surface', 'Midwater', 'Deep'];
const NOT_CAST = 'Check your energy and bait, or return to the fishing place where you left your line.';

/**
 * Draws the leaf from the state and wires its buttons. A cast leads to the bank, and what is told
 * there on closing comes back here through `tell`.
 */
export const fishingLeaf: LifeLeaf = (state, tell) => {
  const life = ensureLife(state);
  const spot = findFishingSpot(state);
  const fish = freshFish(state);
  // Chosen anew for every cast.
  const tackle: { bait: BaitKind; depth: FishingDepth } = { bait: 'worm', depth: 0 };
  // A waiting catch comes before a new cast; `castLine` and its chance are reached only when there
  // is none. The hour is taken from the part of the day that has passed, so 0.25 becomes 6
  // o'clock.
  const cast = (): void => {
    const line =
      waitingCatch(state) ??
      withChance(state, (rng) => castLine(state, tackle.bait, tackle.depth, 24 * live.dayFraction, rng));
    // Speaks at once, with the reason if there is no line and without words if there is one. After
    // a successful cast `tell` is called a second time when the bank closes, again without words
    // if nothing was landed.
    tell(line ? undefined : whyNotCast(state));
    if (line) openFishingBank(state, line, (told) => tell(told));
  };
  // The tackle starts again at worm and surface with each drawing, while the select on the page
  // may still show an older choice. The `live` directive compares with the page itself and sets it
  // back; a plain binding would see the same value as last time and leave it. The cast button
  // needs a fishing place at hand, even to resume a line.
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
          .value=${asShown(tackle.bait)}
          @change=${({ target }: Event) => {
            tackle.bait = (target as HTMLSelectElement).value as BaitKind;
          }}
        >
          ${BAITS.map((bait) => html`<option value=${bait}>${bait} (${life.bait[bait]})</option>`)}
        </select></label
      >
      <label
        >Depth
        <select
          data-depth
          .value=${asShown(String(tackle.depth))}
          @change=${({ target }: Event) => {
            tackle.depth = Number((target as HTMLSelectElement).value) as FishingDepth;
          }}
        >
          ${DEPTHS.map((name, depth) => html`<option value=${depth}>${name}</option>`)}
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

/** A line may have been left in any water of the province, and long ago. */
function whyNotCast(state: GameState): string {
  // Without a line left behind, the general advice is all there is to say.
  const left = unfinishedCast(state)?.spot;
  if (!left) return NOT_CAST;
  // The pond is known by the beginning of its id, so whatever follows the prefix does not matter.
  // Other ids are looked up among the wild sites first, and what is not found there is named as a
  // place of the map.
  const place = left.startsWith(POND_SPOT) ? 'the pond of your estate' : findWildSite(state, left)?.name;
  return `${NOT_CAST} It still lies at ${place ?? nodeNameOrId(state, left)}.`;
}

function supplies(state: GameState, tell: Tell): TemplateResult {
  const supply = (item: Supply, label: string): TemplateResult => {
    const price = SUPPLY_PRICES[item];
    // Bait and salt are marked by different attributes: `nothing` removes `data-buy-bait` from the
    // salt button, and `data-buy-salt` is present on that one alone.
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
  // The figures in this sentence are written out, whereas the buttons read `SUPPLY_PRICES`.
  // Whoever changes the prices has to change the words, too.
  return html`<p class="hint">Buy twelve bait for 24 mon, or salt for preserving and cooking.</p>
    <div class="buttons after">${BAITS.map((bait) => supply(bait, `12 ${bait}`))} ${supply('salt', 'Salt')}</div>`;
}

function catchRow(state: GameState, fish: FishCatch, tell: Tell): TemplateResult {
  const { id, species, cm, preserved } = fish;
  // Smoked fish gives no reason here, since its button is disabled by `preserved` itself. For
  // fresh fish the refusal of the rules goes first, and missing salt is mentioned only if they
  // have none.
  const notSmoked = preserved
    ? null
    : (smokingRefusal(state) ?? (held(state, 'salt') ? null : 'One measure of salt is needed.'));
  const notSold = saleRefusal(state);
  // Both reasons may stand together, joined by a space. With neither, the empty text becomes null,
  // so the row gets no reason at all.
  return shopRow({
    name: `${findSpecies(species)?.name ?? species} · ${cm} cm`,
    mods: `${preserved ? 'Smoked' : 'Fresh'} · ${daysText(freshDaysLeft(state, fish))} remaining`,
    why: [notSmoked, notSold].filter(Boolean).join(' ') || null,
    action: html`<div class="trade-btns">
      <button
        class="buy"
        data-smoke=${id}
        ?disabled=${preserved || notSmoked !== null}
        @click=${() => tell(smokeFish(state, id), 'breath')}
      >
        Preserve <small>1 salt</small>
      </button>
      <button
        class="buy"
        data-sell-fish=${id}
        ?disabled=${notSold !== null}
        @click=${() => tell(sellFish(state, id), 'bowl')}
      >
        Sell at store <small>${formatMon(fishPrice(fish))}</small>
      </button>
    </div>`,
  });
}

/**
 * The records hold the best length in cm under the id of the species. One without an entry is
 * still listed, marked as unknown, with its waters and favourite bait as a hint for the angler.
 */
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
