/** The book of the house's own land: what stands on it, what can be built next, its name and its worth. */
import { html, nothing, type TemplateResult } from 'lit-html';
import type { HomesteadTier } from '../../data/holdings/homestead-tiers';
import { formatMon } from '../../rules/base/money';
import { capital } from '../../rules/base/words';
import { livingChildren, livingSpouse } from '../../rules/family/household';
import { standBeforeHouse, takeToTheRoad } from '../../rules/game/whereabouts';
import {
  homesteadSalePrice,
  homesteadTierLabel,
  homesteadWorth,
  nextHomesteadTier,
} from '../../rules/holdings/homestead';
import {
  buildingRefusal,
  buildNextTier,
  LONGEST_ESTATE_NAME,
  renameEstate,
  saleWords,
  sellEstate,
} from '../../rules/holdings/land-deeds';
import { isAtEstate } from '../../rules/holdings/life-record';
import { isOwnVillage } from '../../rules/province/domain-record';
import type { Homestead } from '../../rules/records/house';
import type { GameState } from '../../rules/state';
import { nodeOf } from '../../rules/world/places';
import { typeset } from '../kit/typeset';
import { workThrough } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { live } from '../shell/live';
import { askPlayer, askText, closeModals, dismissModal, openModal, redrawModal } from '../shell/modals';
import { showToast } from '../shell/notices';
import { enterScene, go } from '../shell/scenes';
import { openHouseholdLife } from './household-life';

/** What stands on the plot, step by step. */
const DWELLINGS = [
  'props/noticeboard',
  'buildings/house-estate-md-0',
  'buildings/house-estate-lg-0',
  'buildings/house-estate-lg-0',
];

/**
 * Without a homestead nothing opens. The book holds on to the homestead object found here, so
 * whatever builds or renames must change that object in place for a redraw to show it.
 */
export function openEstateBook(): void {
  const state = live.gameState;
  const homestead = state?.homestead;
  if (!homestead) return;
  const modal = openModal('Your Estate', '', { seal: '家', subtitle: 'A home of your own' });

  // `build`, `rename` and `sell` may name `show` before it is defined, because they run only on a
  // click, after the first `show()` has drawn their buttons.
  const build = (): void => {
    // The deed is asked for again at the click, whatever the button showed; without one, no days
    // pass and nothing is written down.
    const deed = buildNextTier(state);
    if (!deed) return;
    const { built, journal, outcome } = deed;
    // The journal entry is concluded before the days go by, so the building is on record ahead of
    // whatever those days bring.
    conclude({ journal: [journal!] });
    workThrough(built.days);
    // The working days can end the player's life, so this is checked before anything more is drawn
    // or entered.
    if (!state.person.alive) {
      dismissModal();
      return;
    }
    // Built from afar, the book stays open and tells the outcome. Built on the spot, it closes,
    // the player is set before the new house, and a toast tells it instead.
    if (!isAtEstate(state)) {
      show(outcome);
      return;
    }
    closeModals();
    go(standBeforeHouse);
    showToast(`${capital(built.name)} now stands at your estate.`);
  };
  // The current name is read at each click, so a second renaming starts from the first. If
  // `renameEstate` returns nothing, there is neither a conclusion nor a redraw.
  const rename = async (): Promise<void> => {
    const options = { value: homestead.name, maxLength: LONGEST_ESTATE_NAME };
    const told = renameEstate(state, (await askText('Name your estate:', options)) ?? '');
    if (!told) return;
    conclude();
    show(told);
  };
  const sell = async (): Promise<void> => {
    // The price is worded before the question is put, while the homestead is still there to be
    // valued.
    const price = formatMon(homesteadSalePrice(homestead));
    const question = `Sell ${saleWords(state, homestead)} for ${price}? Your family will have nowhere to live.`;
    if (!(await askPlayer(question, { seal: '売', danger: true, yes: 'Sell it', no: 'Keep it' }))) return;
    // The order matters: the book closes before its homestead is gone, and a player standing on
    // the land is put on the road before the deed passes, not left in a place that is no longer
    // his.
    closeModals();
    if (isAtEstate(state)) takeToTheRoad(state);
    const told = sellEstate(state);
    if (told) conclude({ journal: [told], toast: told });
    // The map shows the house as long as it is open.
    if (state.scene === 'worldmap') await enterScene();
  };

  // Everything is read afresh at each call, so tier, worth and sale price follow the last deed.
  // Called without an outcome, it clears the message of the deed before.
  const show = (outcome: unknown = nothing): void => {
    redrawModal(
      modal,
      html`${picture(state, homestead)} ${nextStep(state, homestead, build)}
        <p class="hint">Reach your estate through its entrance on the world map.</p>
        <p class="after">
          <button class="ghost wide-btn" data-life @click=${() => openHouseholdLife('estate')}>
            Kitchen, grounds and estate improvements
          </button>
        </p>
        <h3 class="shop-group">The deed</h3>
        <p class="hint">Sunk into it so far: <b>${formatMon(homesteadWorth(homestead))}</b>.</p>
        <div class="buttons">
          <button class="ghost" data-rename @click=${rename}>Rename the estate</button>
          <button class="ghost danger" data-sell-estate @click=${sell}>
            ${isOwnVillage(state, homestead.villageId) ? 'Sell the estate' : 'Sell back to the lord'}
            <small>${formatMon(homesteadSalePrice(homestead))}</small>
          </button>
        </div>
        <div class="outcome-slot" role="status">${outcome}</div>`,
    );
  };
  // Fills the modal, which was opened with an empty body; it has to come after `show` is defined.
  show();
}

/**
 * Only exactly one takes the singular; an empty house reads "0 of your house live here."
 */
const residents = (count: number): string => `${count} of your house ${count === 1 ? 'lives' : 'live'} here.`;

function picture(state: GameState, { name, tier, villageId }: Homestead): TemplateResult {
  // The house that granted the plot may have lost the land since.
  const ruler = nodeOf(state, villageId)?.lordId;
  // The fallback serves three cases: no such place on the map, a place without a lord, and a lord
  // who is not among the factions.
  const lands = state.factions.find(({ id }) => id === ruler)?.name ?? 'distant lands';
  // The player is not counted: a living spouse and two living children make 3.
  const family = livingChildren(state).length + (livingSpouse(state) ? 1 : 0);
  // `DWELLINGS` is indexed by tier, so a new tier needs its own picture there. Tier 0 is bare
  // ground and gets the pegs in place of a count of residents.
  return html`<div class="place ${tier >= 2 ? 'mansion' : ''}" style="background-image:url(./duel-bg/paddy.png)">
    <img src="./${DWELLINGS[tier]}.png" alt="" />
    <div class="greeting">
      <b>${name}</b>
      <p>
        ${typeset(`${homesteadTierLabel(tier)}, in ${lands}.`)}
        ${tier === 0 ? 'Only a surveyor’s pegs, so far.' : residents(family)}
      </p>
    </div>
  </div>`;
}

function nextStep(state: GameState, homestead: Homestead, build: () => void): TemplateResult {
  const next: HomesteadTier | undefined = nextHomesteadTier(homestead);
  // At the highest tier there is no next step, and so no button and no refusal to work out.
  if (!next) {
    return html`<p class="event-prompt">The estate is built to its finest — a walled seat for your house.</p>`;
  }
  const { name, blurb, costMon, days } = next;
  // `null` means that building is allowed; otherwise the reason both disables the button and is
  // printed beneath it.
  const why = buildingRefusal(state, next);
  return html`<h3 class="shop-group">${capital(name)}</h3>
    <p class="event-prompt">${blurb}</p>
    <p class="after">
      <button class="primary wide-btn" data-build ?disabled=${why !== null} @click=${build}>
        Build ${name} <small>${formatMon(costMon)} · ${days} days</small>
      </button>
    </p>
    ${why ? html`<p class="why">${why}</p>` : nothing}`;
}
