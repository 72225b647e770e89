/** The general store: charms, food and gifts over the counter, the market of the settlement, and a keeper who can be leaned on. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { TIER_LABELS } from '../../data/events/outcome-labels';
import { FOOD_GOODS, type FoodGood, GIFT_GOODS, type GiftGood } from '../../data/holdings/counter-goods';
import { NOISE_APPROACHES } from '../../data/venues/jobs';
import { formatMon, purseShortReason } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { applyNoiseApproach, currentLordId } from '../../rules/crime/crime-record';
import { resolveExtortion } from '../../rules/crime/crimes';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { buyFood, buyGift } from '../../rules/holdings/counter-goods';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import { shopItemsForSlot } from '../../rules/holdings/equipment';
import { FULL_HEALTH } from '../../rules/people/person';
import { buyPriceFor, hasTechnique } from '../../rules/people/techniques';
import type { OutcomeTier } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { techniqueLine } from '../people/marks';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting, Redraw } from '../shell/installed';
import { addJournal } from '../shell/live';
import { keeperHere } from '../shell/venues';
import { type ApproachCheckOptions, openApproachCheck, playApproach } from './approach-check';
import { gearForSale } from './gear-rows';
import { energyCostBadge, energyShortReason, purseLine, shopRow } from './rows';
import { tradeBoard } from './trade-board';
import { openVenue } from './venue';

/** How stubborn shopkeepers are. */
const NERVE = 55;

/**
 * Puts charms, food and gifts in one column and the trade board in the other. The demand for
 * protection money goes in the foot, outside the body. The rows get `show` so that a purchase can
 * redraw the page with the new purse.
 */
export function openGeneralStore(): void {
  openVenue('store', {
    title: 'The General Store',
    subtitle: 'Goods, gifts & the notice board',
    seal: '店',
    wide: true,
    body(state, show) {
      // The current village id must name an entry in `villages`; the `!` merely quiets the type
      // checker and does not test it.
      const village = state.villages[state.currentVillageId]!;
      return html`<p class="hint">Sundries, charms, gifts — and work posted by the door. ${purseLine(state)}</p>
        ${hasTechnique(state.person, 'the-ledger-eye') ? techniqueLine(state.person) : nothing}
        <div class="columns">
          <div>
            <h3 class="shop-group" data-way="Charms">Charms</h3>
            ${shopItemsForSlot('charm').map((item) => gearForSale(state, item, show))}
            <h3 class="shop-group" data-way="Provisions">Provisions</h3>
            ${FOOD_GOODS.map((food) => foodRow(state, food, show))}
            <h3 class="shop-group" data-way="Gifts">Gifts</h3>
            ${GIFT_GOODS.map((gift) => giftRow(state, gift, show))}
          </div>
          <div>${tradeBoard({ state, village, show })}</div>
        </div>`;
    },
    foot: darkerDealings,
  });
}

/**
 * The price asked depends on who is buying. The same `asked` feeds both the test of the purse and
 * the button, so the two cannot disagree.
 */
function foodRow(state: GameState, { id, name, price, heal, blurb }: FoodGood, show: Redraw): TemplateResult {
  const asked = buyPriceFor(state.person, price);
  // Health is tested before the purse, so someone unhurt is told so whatever they carry, and the
  // button is disabled for either reason.
  const why = state.person.health >= FULL_HEALTH ? 'You are in perfect health.' : purseShortReason(state, asked);
  const eat = (): void => {
    // `buyFood` gets the id and not the price shown, so a change to how prices are worked out has
    // to hold in both places.
    const eaten = buyFood(state, id);
    if (eaten.ok) conclude();
    // The page is redrawn with the reason whether or not the food was eaten, but only a meal that
    // was eaten is concluded.
    show(eaten.reason);
  };
  return shopRow({
    ware: id,
    name,
    mods: `Health +${heal}`,
    desc: blurb,
    why,
    action: html`<button class="buy" data-buyeat=${id} ?disabled=${why !== null} @click=${eat}>${formatMon(asked)}</button>`,
  });
}

function giftRow(state: GameState, { id, name, price, tag, blurb }: GiftGood, show: Redraw): TemplateResult {
  const asked = buyPriceFor(state.person, price);
  const why = purseShortReason(state, asked);
  // Gifts are a plain list of ids in which duplicates count as separate pieces. A list of comb,
  // fan, comb gives 2 on the comb's row; a count of 0 leaves the note out.
  const held = state.gifts.filter((gift) => gift === id).length;
  const buy = (): void => {
    // A refused purchase ends here, without a journal line or a redraw.
    if (!buyGift(state, id).ok) return;
    conclude({ journal: [`Bought ${name} as a gift.`] });
    show();
  };
  return shopRow({
    ware: id,
    name,
    mods: `A gift — for those who like ${tag}${held ? ` · carrying ${held}` : ''}`,
    desc: blurb,
    why,
    action: html`<button class="buy" data-buygift=${id} ?disabled=${why !== null} @click=${buy}>${formatMon(asked)}</button>`,
  });
}

function darkerDealings(state: GameState, show: Redraw): TemplateResult | typeof nothing {
  // A keeper marked as spouse is not threatened, so the whole section disappears. Where no keeper
  // is found it is still shown.
  if (keeperHere(state)?.spouse) return nothing;
  const cost = energyCost('extort');
  // The energy is compared here to disable the button; it is spent in `extort`, once the outcome
  // is known.
  const weary = energyShortReason(state, cost);
  return html`<h3 class="shop-group" data-way="Darker dealings">Darker dealings</h3>
    <p class="hint">
      Lean on the shopkeeper for “protection” money. Frightened silence pays; a scene brings the law. A day passes.
    </p>
    ${weary ? html`<p class="why">${weary}</p>` : nothing}
    <p class="after">
      <button class="ghost danger" data-extort ?disabled=${weary !== null} @click=${() => demandProtection(state, show)}>
        Demand protection money ${energyCostBadge(cost)}
      </button>
    </p>`;
}

/**
 * Opens the check with the approaches to choose from. After it is done, `show` redraws the store.
 */
const demandProtection = (state: GameState, show: Redraw): void => openApproachCheck(protection(state, show));

/**
 * Plays the demand with an approach that has already been chosen. It builds its options through
 * `protection` just as the button does, so both ways share one difficulty and one set of
 * consequences.
 */
export const playProtection: PlaySitting<'protection'> = (state, { approachId }, onDone) =>
  playApproach(protection(state, onDone), approachId);

/**
 * Describes the check and changes nothing itself. The skill tested is kenjutsu, against the
 * stubbornness fixed above, and the consequences wait in `apply`.
 */
function protection(state: GameState, onDone: () => void): ApproachCheckOptions {
  return {
    sitting: 'protection',
    title: 'Demand Protection Money',
    seal: '脅',
    flavor:
      'You lean on the counter and let your sword hand do the talking. Frightened silence pays; a scene brings the law.',
    stakes: `A day passes and ${energyCost('extort')} energy is spent. Infamy follows such work, and a botch may be witnessed.`,
    stat: 'kenjutsu',
    difficulty: NERVE,
    against: keeperHere(state),
    about: 'protection',
    approaches: NOISE_APPROACHES,
    // Receives the outcome tier and the approach, and returns the text to be told.
    apply: ({ tier }, approachId) => extort(state, tier, approachId),
    onDone,
  };
}

/**
 * Carries out the consequences in order: energy, the extortion itself, experience, the noise made,
 * the journal and lastly the day. Energy, experience and the day are dealt with alike for each
 * tier.
 */
function extort(state: GameState, tier: OutcomeTier, approachId: string): string {
  spendEnergy(state, energyCost('extort'));
  const { note, took } = withChance(state, (rng) => resolveExtortion(state, currentLordId(state), tier, rng));
  grantStatXp(state.person, 'kenjutsu', BASE_STAT_XP);
  // The approach has consequences of its own, apart from the tier, and its text is joined directly
  // to the note.
  const told = note + applyNoiseApproach(state, approachId);
  // The sum is added only when something was taken: 30 gives "(+30)", while 0 leaves just the
  // label of the outcome.
  addJournal(`Leaned on the shopkeeper: ${TIER_LABELS[tier]}${took > 0 ? ` (+${took})` : ''}`);
  // The day passes after the journal line is written, so the deed is recorded before anything that
  // the new day brings.
  spendDays(1);
  return told;
}
