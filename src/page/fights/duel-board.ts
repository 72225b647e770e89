/** Whoever asks for a bout before witnesses this season, and the lists of the autumn tournament. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { formatMon } from '../../rules/base/money';
import { duelTemperament } from '../../rules/combat/duel-mind';
import { energyCost } from '../../rules/holdings/energy';
import { findUniqueBlade, ownsItem } from '../../rules/holdings/equipment';
import { hasDefeated } from '../../rules/holdings/sword-career';
import type { GameState } from '../../rules/state';
import { type Duelist, duelBoard } from '../../rules/venues/duel-board';
import {
  ENTRY_FEE,
  hasEnteredTournament,
  prizeBladeName,
  tournamentHere,
  tournamentOfYear,
} from '../../rules/venues/tournament';
import type { Section } from '../shell/installed';
import { wayButton, wayWords } from '../undertakings/promises';
import { energyCostBadge, energyShortReason, settled, wordyRow } from '../venues/rows';
import { joinTournament, startFormalDuel } from './deeds';

/**
 * The rows come in the order in which duelBoard gives them; nothing is sorted or filtered here,
 * and beaten duelists keep their place.
 */
export const duelingBoard: Section = (state) =>
  html`<h3 class="shop-group">The dueling board</h3>
    <p class="hint">
      Formal challenges, fought live before witnesses. Sending your name costs energy; answering a challenge pressed on
      you costs none.
    </p>
    ${duelBoard(state).map((duelist) => duelistRow(state, duelist))}`;

function duelistRow(state: GameState, duelist: Duelist): TemplateResult {
  const { id, name, epithet, role, kenjutsu, toTheDeath, challenger, renown, prestige, purse, bladeId } = duelist;
  // Being beaten settles the whole row: the button gives way to a settled mark, the weary reason
  // is dropped and the row is styled as owned.
  const isBeaten = hasDefeated(state, duelist);
  // Whoever challenges the head is answered for nothing, so the button then reads "Answer" and
  // shows no energy badge.
  const cost = challenger ? 0 : energyCost('formal-duel');
  // Null means the bout can be had. The same reason disables the button and is printed in the row,
  // so the two cannot disagree. For a beaten duelist it is left null, or the row would explain a
  // button that is not there.
  const weary = isBeaten ? null : energyShortReason(state, cost);
  // The danger of death comes first: a challenger who fights to the death gets the fatal mark and
  // not the seeking one. After a defeat the seeking mark goes, but the fatal one stays.
  const mark = toTheDeath
    ? html`<em class="fatal">— to the death</em>`
    : challenger && !isBeaten
      ? html`<em class="seeks">— they seek YOU out</em>`
      : nothing;
  // Kept as a list so that the blade can be added below before everything is joined with dots.
  const rewards = [`renown +${renown}`, `prestige +${prestige}`, `purse ${formatMon(purse)}`];
  // The house cannot win a blade that hangs on its own wall.
  if (bladeId && !ownsItem(state, bladeId))
    rewards.push(`carries ${findUniqueBlade(bladeId)?.name ?? 'a named blade'}`);
  // Tells the terms in words for every duelist, also where no mark stands beside the name.
  const terms = toTheDeath ? 'steel until one falls' : 'to the yield or first blood';
  const button = html`<button class="buy" data-fduel=${id} ?disabled=${!!weary} @click=${() => startFormalDuel(duelist)}>
    ${challenger ? 'Answer' : html`Challenge ${energyCostBadge(cost)}`}
  </button>`;
  return html`<div class=${isBeaten ? 'is-owned' : ''}>
    ${wordyRow(
      html`<span class="shop-name">${name}, ${epithet}</span> ${mark}
        <div class="shop-desc">a ${duelTemperament(role, kenjutsu)} blade · ${terms}<br />${rewards.join(' · ')}</div>`,
      isBeaten ? settled('Defeated') : button,
      weary,
    )}
  </div>`;
}

export const grandTournament: Section = (state) => {
  // Without a tournament for this year there is no host, prize or bracket to name, so only the
  // general notice is drawn.
  const held = tournamentOfYear(state);
  if (!held) {
    return html`<h3 class="shop-group">The grand tournament</h3>
      <p class="hint">
        Held each autumn at a castle town of the realm — coin, renown, and a named blade for the champion. Listen for the
        host when the season turns.
      </p>`;
  }
  // This is the tournament only if the head is where it is held; otherwise the section shows the
  // way to the host instead of the button.
  const here = tournamentHere(state);
  const cost = energyCost('tournament');
  // Coin is looked at before strength, and one reason is shown at a time: whoever lacks both reads
  // of the entry fee first. Coin exactly equal to the fee is enough.
  const why = state.coin < ENTRY_FEE ? `The entry fee is ${formatMon(ENTRY_FEE)}.` : energyShortReason(state, cost);
  // The order matters: having entered is asked first, so that somebody who stands in the host's
  // town with a place on the rolls is not offered the entry again. Only then does it count whether
  // the head is here or must still travel.
  const words = hasEnteredTournament(state, held)
    ? html`<p class="hint">You have already taken your place on this year’s rolls.</p>`
    : here
      ? html`<p class="after">
            <button class="buy" data-tourney ?disabled=${!!why} @click=${() => joinTournament(here)}>
              Enter the lists <small>${formatMon(ENTRY_FEE)}</small> ${energyCostBadge(cost)}
            </button>
          </p>
          ${why ? html`<p class="why">${why}</p>` : nothing}`
      : html`<p class="hint">
            The lists are drawn in ${held.hostName} — be there before the season turns.
            ${wayWords(state, held.hostVillageId)}
          </p>
          <p class="after">${wayButton(state, held.hostVillageId)}</p>`;
  // The number of bouts is the length of the bracket itself, so a change in the number of rounds
  // shows here without further work.
  return html`<h3 class="shop-group">The grand tournament — this autumn</h3>
    <p class="hint">
      ${held.hostName} hosts: a bracket of ${held.rounds.length} bouts to first blood. The champion takes
      ${formatMon(held.prizeMon)}, renown, and ${prizeBladeName(held)}. Between rounds the host’s physicians restore you
      fully.
    </p>
    ${words}`;
};
