/** The tavern: something warm for whoever is not whole, and a counter to fall under. */
import { html, type TemplateResult } from 'lit-html';
import { DRINKING_STAKE, type Drink, TAVERN_DRINKS } from '../../data/venues/tavern';
import { formatMon } from '../../rules/base/money';
import { beginContest } from '../../rules/games/drinking';
import { drinkingRegular, openWager, settleDrinking, stakeShortReason } from '../../rules/games/wagers';
import { energyCost } from '../../rules/holdings/energy';
import { isLike } from '../../rules/saves/likeness';
import type { GameState } from '../../rules/state';
import { drinkRefusal, orderDrink } from '../../rules/venues/tavern';
import { hearPage } from '../audio/page-sounds';
import { conclude } from '../shell/conclude';
import { grantStatXp, tallyCount } from '../shell/experience';
import type { Redraw } from '../shell/installed';
import { closeModals } from '../shell/modals';
import { openDrinkingScene } from '../skill/enter';
import { headFigure } from '../stage/cast';
import { energyCostBadge, energyShortReason, purseLine, shopRow } from './rows';
import { openVenue } from './venue';

/**
 * Draws the tavern window from the current state and runs what is bought there. A drink is settled
 * on the spot and reported through `show`, while the contest closes the window and goes on in a
 * scene of its own. The contest lives in `state.wager`: it is opened, then played, then settled in
 * `onEnd`, so `playDrinkingContest` works just as well on a wager that is open already. Reasons
 * for refusal are worked out while drawing, yet `orderDrink` and `openWager` can still turn a
 * click down.
 */
export function openTavern(): void {
  openVenue('tavern', {
    title: 'The Tavern',
    subtitle: 'Sake, dice, and hired steel',
    seal: '酒',
    wide: true,
    isShort: true,
    body: (state, show) => html`<p class="hint">
        Smoke, spilled sake, and low talk of work. Health ${state.person.health}/100. ${purseLine(state)}
      </p>
      <h3 class="shop-group">A drink and a meal</h3>
      ${TAVERN_DRINKS.map((drink) => drinkRow(state, drink, show))} ${contestRow(state)}
      <h3 class="shop-group">The gaming tables</h3>
      <p class="hint">
        The gaming tables are along the wall — <b>walk up to one</b> to throw dice at chō-han or set stones at gomoku.
      </p>`,
  });
}

function drinkRow(state: GameState, drink: Drink, show: Redraw): TemplateResult {
  const { id, name, price, heal, note } = drink;
  const cost = energyCost('drink');
  // A refusal of the drink itself comes before a lack of energy, so only one reason is told. Null
  // from both is what enables the button.
  const why = drinkRefusal(state, drink) ?? energyShortReason(state, cost);
  const order = (): void => {
    const gain = orderDrink(state, drink);
    // Null means that nothing was ordered: no sound, no journal entry, no redraw. The test is for
    // null and not for falsiness, so a gain of 0 would still count as an order.
    if (gain === null) return;
    hearPage('cup');
    conclude({ journal: [`${name} at the tavern (health +${gain}).`] });
    // A note without the phrase passes through unchanged.
    const felt = state.person.gender === 'female' ? note.replace('a new man', 'a new woman') : note;
    // Because the outcome is not empty, `redrawing` draws at once instead of waiting behind the
    // news.
    show(`${felt} Health +${gain}.`);
  };
  return shopRow({
    name,
    mods: `${formatMon(price)} · +${heal} health`,
    why,
    action: html`<button class="buy" data-drink=${id} ?disabled=${why !== null} @click=${order}>
      Order ${energyCostBadge(cost)}
    </button>`,
  });
}

/**
 * No `show` is needed here, since a click that succeeds closes the window instead of redrawing it.
 */
function contestRow(state: GameState): TemplateResult {
  const cost = energyCost('gamble');
  const why = stakeShortReason(state, DRINKING_STAKE) ?? energyShortReason(state, cost);
  return shopRow({
    name: 'A drinking contest',
    mods: `wager ${formatMon(DRINKING_STAKE)}`,
    desc: 'mash to out-drink a regular',
    why,
    action: html`<button
      class="buy"
      data-drinkcontest
      ?disabled=${why !== null}
      @click=${() => startDrinkingContest(state)}
    >
      Sit down ${energyCostBadge(cost)}
    </button>`,
  });
}

/** Whoever sits down to it has left the counter. */
function startDrinkingContest(state: GameState): void {
  // When the wager is not opened the window stays as it is, and no contest begins.
  if (!openWager(state, { game: 'drinking', stake: DRINKING_STAKE })) return;
  conclude();
  closeModals();
  playDrinkingContest(state);
}

/** For a wager that is open. */
export function playDrinkingContest(state: GameState): void {
  const { wager } = state;
  if (wager?.game !== 'drinking') return;
  const { name, role, strength } = drinkingRegular(state.currentVillageId);
  const fresh = beginContest(strength);
  // A contest already stored in the wager is carried on if it passes `isLike` against a fresh one;
  // otherwise the fresh one replaces it. The scene gets the stored object itself, so whatever it
  // changes there is changed in the state too.
  if (!wager.contest || !isLike(wager.contest, fresh)) wager.contest = fresh;
  openDrinkingScene({
    title: `Drinking contest — ${name}`,
    foeName: name,
    contest: wager.contest,
    you: headFigure(state),
    // These are seen with a cup.
    them: { name, gender: 'male', role, spriteKey: `${role}-m` },
    onEnd(won) {
      const end = settleDrinking(state, won);
      // Without a settlement there is no experience, tally or journal entry.
      if (!end) return;
      // Experience is granted for a loss as well; only the tally below asks for a win.
      grantStatXp(state.person, 'constitution', end.xp);
      if (won) tallyCount('drinkingWins');
      conclude({ journal: [end.journal] });
    },
  });
}
