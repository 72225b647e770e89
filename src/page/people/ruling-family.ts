/** Marriages of state: what a lord offers for long service, and what a ruler may command. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { livingSpouse, spouseResentment } from '../../rules/family/household';
import { arrangedMatchOffers, commandMarriageBlocker, marryHead } from '../../rules/family/marriage-terms';
import { wordsUnder } from '../../rules/lords/ruler-words';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import type { Section } from '../shell/installed';
import { askPlayer } from '../shell/modals';
import { listenButton } from './member-panel';

/**
 * Gathers up to three slips for one person: offers of marriage, the resentment of a wedded spouse,
 * and the decree a ruler may issue; with none of them due, nothing is drawn. An offer and a decree
 * each pass through a question to the player, and a yes leads to the shared last step, which
 * marries, reports the words and redraws. State and redraw are handed down as arguments, so
 * nothing is remembered here between two drawings.
 */
export const rulingFamily: Section<[npc: Npc]> = (state, redraw, npc) => {
  const offers = arrangedMatchOffers(state, npc);
  // The slip needs three things at once: this person is marked as spouse, the household has a
  // living one, and the resentment is above 0. The resentment is asked of the state and not of
  // this person, so without the first test it would show on other people's pages too.
  const isEstranged = npc.spouse && livingSpouse(state) !== null && spouseResentment(state) > 0;
  const mayCommand = commandMarriageBlocker(state, npc) === null;
  if (offers.length === 0 && !isEstranged && !mayCommand) return nothing;
  return html`${offers.length > 0 ? offersOf(state, npc, offers, redraw) : nothing}
    ${
      isEstranged
        ? html`<article class="slip errand">
            <p class="hint">
              Your spouse remembers the decree with resentment (${spouseResentment(state)}/100). Marriage has not made
              them affectionate.
            </p>
            ${listenButton(state, redraw)}
          </article>`
        : nothing
    }
    ${mayCommand ? decreeFor(state, npc, redraw) : nothing}`;
};

/**
 * Here `lord` is the person whose page is open, while the `npc` of the inner functions is the
 * candidate, so the two must not be swapped.
 */
function offersOf(state: GameState, lord: Npc, offers: readonly Npc[], redraw: () => void): TemplateResult {
  // The word follows from the head's own gender and is not read from the offers: a female head is
  // offered a son, otherwise a daughter.
  const child = state.person.gender === 'female' ? 'son' : 'daughter';
  const consider = async (npc: Npc): Promise<void> => {
    const isAccepted = await askPlayer(
      `Accept the offered marriage with ${npc.name}, age ${npc.age}? This is a household alliance; affection develops through your relationship.`,
      { seal: '縁', subtitle: 'An offered alliance', yes: 'Accept the alliance', no: 'Decline' },
    );
    // The lord goes along as the last argument, which the decree leaves out. Declining changes
    // nothing, so the offer can be considered again.
    if (isAccepted) wed(state, npc, 'arranged', redraw, lord);
  };
  return html`<article class="slip errand">
    <h4>A place in the ruling family</h4>
    <p class="hint">
      Your rank has earned an offer of alliance. ${wordsUnder(lord.gender, 'The lord')} proposes a marriage with an
      eligible adult ${child}.
    </p>
    ${offers.map(
      (npc) => html`<button class="offer" data-offer=${npc.id} @click=${() => consider(npc)}>
        <span><b>${npc.name}</b><small>${npc.age} years</small></span><span>Consider the marriage</span>
      </button>`,
    )}
  </article>`;
}

function decreeFor(state: GameState, npc: Npc, redraw: () => void): TemplateResult {
  const demand = async (): Promise<void> => {
    // The terms named in the question (80, 0, −20, −5) are plain text, while the marriage itself
    // is carried out by `marryHead`. Whoever changes the terms there must change the sentence by
    // hand.
    const isIssued = await askPlayer(
      `Issue a marriage decree to ${npc.name}? They enter under protest with resentment 80 and bond 0. Honor −20; house prestige −5.`,
      { seal: '令', subtitle: 'A household decree', yes: 'Issue the decree', no: 'Decline', danger: true },
    );
    if (isIssued) wed(state, npc, 'command', redraw);
  };
  return html`<article class="slip errand">
    <button class="ghost danger" data-deed="decree" @click=${demand}>Demand a political marriage</button>
    <p class="hint">
      Uses your authority as ruler. They begin resentful; your honor and household prestige suffer.
    </p>
  </article>`;
}

/**
 * Both ways into marriage end here. `marryHead` must come first, since its words are what gets
 * reported and `npc.spouse` is read after it: the journal gets an entry if the person is then a
 * spouse, otherwise the words are just a toast. The redraw comes last so that the page shows the
 * new state.
 */
function wed(state: GameState, npc: Npc, mode: 'arranged' | 'command', redraw: () => void, lord?: Npc): void {
  const words = marryHead(state, npc, mode, lord);
  conclude({ toast: words, ...(npc.spouse && { journal: [words] }) });
  redraw();
}
