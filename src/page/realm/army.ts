/** The men under the head's own banner: how many they are, what more would cost, and where they could march. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { formatMon } from '../../rules/base/money';
import { counted } from '../../rules/base/words';
import { currentLordId } from '../../rules/crime/crime-record';
import { livingRetainers } from '../../rules/family/household';
import { currentServiceRank } from '../../rules/lords/service';
import { borderTownsOf, MEN_PER_RETAINER } from '../../rules/province/armies';
import { promisedPeace } from '../../rules/province/assault';
import { riceTaxAmount } from '../../rules/province/domain';
import { isRetainerAway, ruledDomain } from '../../rules/province/domain-record';
import {
  headStrategy,
  LEVY_COST,
  MAX_LEVIES,
  MIN_SIEGE_TROOPS,
  musterLevies,
  playerArmyStrength,
} from '../../rules/province/muster';
import { factionName } from '../../rules/province/relations';
import type { GameState } from '../../rules/state';
import { nodeNameOrId } from '../../rules/world/places';
import { conclude } from '../shell/conclude';
import { closeModals } from '../shell/modals';
import { showToast } from '../shell/notices';
import { openRoadList } from '../travel/road-list';
import { launchAssault } from './assault';
import { openDomainCouncil } from './domain-council';

/**
 * Draws what the head commands: the army with its buttons for raising levies, the domain with its
 * towns, and the border towns of a foreign house that can be marched on. Each part works out its
 * figures from the state when it is drawn and keeps none of them. Raising levies changes the
 * state, writes the journal and redraws. Marching begins the assault at once if the head stands in
 * that town, and otherwise leads to the list of roads.
 */
const SMALL_DRAFT = 10;
const LARGE_DRAFT = 50;

/** Whoever serves a lord fights with that lord's soldiers. */
export const leadsOwnArmy = (state: GameState): boolean =>
  state.service.factionId === null || ruledDomain(state) !== undefined;

/**
 * The head's strength and its sources, with two buttons for more. The total comes from
 * `playerArmyStrength`, while the parts in the sentence are put together here from rank, retainers
 * and levies, so a new source of men has to be added to the text as well.
 */
export function ownArmy(state: GameState, redraw: (outcome?: unknown) => void): TemplateResult {
  const { troops } = playerArmyStrength(state);
  const { retinue } = currentServiceRank(state);
  const retainers = livingRetainers(state).length;
  // Retainers on a mission are still counted in `retainers`, and so in the product with
  // `MEN_PER_RETAINER`; that is why the sentence names them separately as not being with the head.
  const away = livingRetainers(state).filter(({ id }) => isRetainerAway(state, id)).length;
  const { levies, coin } = state;
  // Returns the handler for one button, with the number wanted already bound. Without a line from
  // `musterLevies` it stops before the journal and the redraw.
  const raise = (wanted: number) => () => {
    const line = musterLevies(state, wanted);
    if (!line) return;
    conclude({ journal: [line] });
    // The strength is asked for again, because `troops` still holds the number from before the
    // levies joined.
    redraw(`Your banner now musters ${playerArmyStrength(state).troops} men.`);
  };
  // `wanted` is the number asked for and priced on the button, `needs` the coin at which the
  // button opens. The small draft opens with the price of a single levy, the large one with the
  // price of all fifty. The limit closes both once `MAX_LEVIES` is reached; with one place left
  // they can still be pressed, and how many men come is up to `musterLevies`.
  const draft = (wanted: number, needs: number): TemplateResult => html`<button
    class="buy"
    data-muster=${wanted}
    ?disabled=${coin < needs || levies >= MAX_LEVIES}
    @click=${raise(wanted)}
  >
    Raise ${wanted} <small>${formatMon(wanted * LEVY_COST)}</small>
  </button>`;
  return html`<section class="own-army">
    <div class="strength"><b>${troops}</b>${troops === 1 ? 'man' : 'men'}</div>
    <div>
      <h3>Muster levies</h3>
      <p>
        Your banner musters ${troops} ${troops === 1 ? 'man' : 'men'} — ${retinue} from your rank, ${MEN_PER_RETAINER * retainers} from
        ${counted(retainers, 'retainer')}, and ${levies} standing levies. Command draws on your strategy (${headStrategy(state)}).
        ${away > 0 ? `Not with you: ${counted(away, 'retainer')} on a mission, and their men.` : nothing}
      </p>
      <p class="hint">Spears cost ${formatMon(LEVY_COST)} a head; up to ${MAX_LEVIES} may stand under your banner.</p>
    </div>
    <div class="buttons">${draft(SMALL_DRAFT, LEVY_COST)} ${draft(LARGE_DRAFT, LARGE_DRAFT * LEVY_COST)}</div>
  </section>`;
}

/**
 * Without a ruled domain this explains how to win one; otherwise it shows the towns, the tax and
 * the way to the council.
 */
export function ownDomain(state: GameState): TemplateResult {
  const domain = ruledDomain(state);
  if (!domain) {
    return html`<h3 class="shop-group">A domain of your own</h3>
      <p class="hint">
        You rule no land yet. Take a rival lord’s town by force — the first city founds your own house-domain, and every
        town after grows it. A domain pays tax each season and passes to your heirs.
      </p>`;
  }
  const { name, seatId, settlementIds: towns } = domain;
  return html`<h3 class="shop-group">Your domain — ${name}</h3>
    <p class="hint">
      You hold ${towns.length} town${towns.length === 1 ? '' : 's'}, your seat at ${nodeNameOrId(state, seatId)}. Its rice tax
      yields ${formatMon(riceTaxAmount(state))} each season, and the whole domain passes to your heir.
    </p>
    <p class="own-towns"><span class="seal-mark" aria-hidden="true">城</span> ${towns.map((id) => nodeNameOrId(state, id)).join(' · ')}</p>
    <div class="buttons">
      <button class="ghost" data-open="domain-council" @click=${() => openDomainCouncil()}>Your council ›</button>
    </div>`;
}

/** The towns of the house in whose lands the head stands, but for its seat. */
export function marchOn(state: GameState): TemplateResult | typeof nothing {
  // This may be empty where no lord holds the land, so it is tested again below before a name or a
  // peace is looked up.
  const house = currentLordId(state);
  // Neither the head's own house nor the one he serves counts as a foe. In their lands the list of
  // towns stays empty and the whole part is left out.
  const isFoe = house !== state.ownedFaction && house !== state.service.factionId;
  const towns = house && isFoe ? borderTownsOf(state, house) : [];
  if (!house || towns.length === 0) return nothing;
  const { troops } = playerArmyStrength(state);
  const name = factionName(state, house);
  const peace = promisedPeace(state, house);
  // Both tests are needed: the village may still be the current one while another scene is
  // showing, and then the button must offer the journey and not the assault.
  const isHere = (town: string): boolean => town === state.currentVillageId && state.scene === 'village';
  // The place is checked when the button is pressed, not when it is drawn.
  const march = (town: string) => () => {
    if (isHere(town)) {
      launchAssault(town);
      return;
    }
    // From elsewhere nothing is attacked yet: the player gets the road to the town and is told
    // what to choose on arrival.
    closeModals();
    openRoadList(town);
    showToast(`Travel to ${nodeNameOrId(state, town)} and choose Assault when you arrive.`);
  };
  // Too few men or a promised peace closes every button, those for travelling included. Both
  // reasons are also written out above the buttons, since a closed button does not explain itself.
  return html`<h3 class="shop-group">March on ${name}</h3>
    <p class="hint">
      You stand in the lands of ${name}. With an army you may take its <b>border towns</b> one by one — its seat is stormed
      at the lord’s Manor with a full army.
      ${troops < MIN_SIEGE_TROOPS ? html`<br />You need at least ${MIN_SIEGE_TROOPS} men (muster above). Yours: ${troops}.` : nothing}
    </p>
    ${peace ? html`<p class="why">${peace}</p>` : nothing}
    <div class="buttons">
      ${towns.map(
        (town) => html`<button
          class="ghost"
          data-march=${town}
          ?disabled=${troops < MIN_SIEGE_TROOPS || peace !== null}
          @click=${march(town)}
        >
          ${isHere(town) ? 'Assault' : 'Travel to'} ${nodeNameOrId(state, town)} <small>${troops} ${troops === 1 ? 'man' : 'men'}</small>
        </button>`,
      )}
    </div>`;
}
