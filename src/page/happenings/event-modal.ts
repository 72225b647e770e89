/** A turn of events: what happens, what the head of the house can do about it, and what comes of that. */
import { html, nothing, render, type TemplateResult } from 'lit-html';
import { EVENT_PICTURES } from '../../data/events/event-pictures';
import { LIVE_CHOICES, type LiveChoice } from '../../data/events/live-choices';
import { TIER_LABELS } from '../../data/events/outcome-labels';
import { findEvent } from '../../rules/days/events/all-events';
import { isChoiceOpen, tellPrompt } from '../../rules/days/events/choices';
import { type ChoiceSettlement, settleChoice } from '../../rules/game/event-choice';
import type { EventChoice, GameEvent } from '../../rules/records/events';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { ceremonyContinue, ceremonyOutcome } from '../kit/ceremony';
import { ceremonyDieReveal } from '../kit/ceremony-die';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { type Challenge, installed, type PlaySitting } from '../shell/installed';
import { live } from '../shell/live';
import { letGoOnce } from '../shell/matters';
import { dismissModal, openModal, removeModal } from '../shell/modals';
import { prefersReducedMotion } from '../shell/page-mode';
import { sitDown } from '../shell/sittings';
import { eventPicture } from './event-picture';

/** The next of those that the days have brought. It waits, also through a reload, until it is answered or put aside. */
export function openWaitingEvent(state: GameState): boolean {
  // The id is only looked at here, not taken out; the callback from letGoOnce does that once the
  // event is answered or put aside. An id without an event is let go at once, so that it cannot
  // block those behind it, and the answer is then false, as for an empty queue.
  const id = state.news?.events[0];
  if (id === undefined) return false;
  const event = findEvent(id);
  const onAnswered = letGoOnce(state, 'events');
  if (event) openEventModal(event, onAnswered);
  else onAnswered();
  return event !== undefined;
}

/**
 * onAnswered goes both to the modal, for an event that is closed unanswered, and to each choice,
 * which calls it before anything else. Whoever opens an event that did not come from the news can
 * leave it out.
 */
export function openEventModal(event: GameEvent, onAnswered = (): void => {}): void {
  const state = live.gameState;
  if (!state) return;
  const picture = EVENT_PICTURES[event.id];
  const modal = openModal(
    typeset(event.title),
    html`${picture ? eventPicture(state, picture) : nothing}
      <div class="event-words"></div>`,
    { seal: '報', subtitle: 'A turn of events', onClosed: onAnswered },
  );
  // Only this part is replaced by the result later; the picture above it stays.
  const words = modal.querySelector<HTMLElement>('.event-words')!;
  render(
    html`<p class="event-prompt">${typeset(tellPrompt(state, event))}</p>
      <div class="event-choices">
        ${event.choices.map((choice) => choiceButton(state, choice, () => choose(event, choice, modal, words, onAnswered)))}
      </div>`,
    words,
  );
  holdTaps(words);
  hearPage('knock');
}

/**
 * The key under which live choices are listed and challenges are accepted: event "a" with choice
 * "b" gives "a/b".
 */
const pathOf = (event: GameEvent, choice: EventChoice): string => `${event.id}/${choice.id}`;

/**
 * A closed choice stays visible but disabled, with the reason in place of its detail and without
 * its data-choice mark.
 */
function choiceButton(state: GameState, choice: EventChoice, pick: () => void): TemplateResult {
  const { id, label, detail, unavailableReason = 'Unavailable' } = choice;
  const isOpen = isChoiceOpen(state, choice);
  const below = isOpen ? detail : unavailableReason;
  return html`<button class="event-choice" data-choice=${isOpen ? id : nothing} ?disabled=${!isOpen} @click=${pick}>
    <span class="choice-label">${typeset(label)}</span>
    ${below ? html`<span class="choice-detail">${below}</span>` : nothing}
  </button>`;
}

/**
 * Null means that the choice has to be rolled, either because it is not listed as live or because
 * no scene for its kind is installed. The challenge is built only when the returned function is
 * called, so choose can use this as a mere test.
 */
function playOf(event: GameEvent, choice: EventChoice): (() => void) | null {
  const challenge: LiveChoice | undefined = (LIVE_CHOICES as Record<string, LiveChoice>)[pathOf(event, choice)];
  const play = challenge && installed.challenges[challenge.kind];
  return play ? () => play(challengeOf(event, choice, challenge)) : null;
}

/**
 * Starts the scene from the two ids alone, so nothing of the event sheet has to survive until
 * then. Unknown ids, or a kind without a scene, do nothing.
 */
export const playEventChoice: PlaySitting<'event'> = (_, { eventId, choiceId }) => {
  const event = findEvent(eventId);
  const choice = event?.choices.find(({ id }) => id === choiceId);
  if (choice) playOf(event!, choice)?.();
};

/**
 * The ways are tried in a fixed order: an accepted challenge first, then a scene of its own, and
 * the roll last. Only the roll settles the choice here; a scene settles it later through its
 * report.
 */
function choose(
  event: GameEvent,
  choice: EventChoice,
  modal: HTMLElement,
  words: HTMLElement,
  onAnswered: () => void,
): void {
  const state = live.gameState;
  // Checked again at the click, because the state may have changed since the buttons were drawn.
  if (!state || !isChoiceOpen(state, choice)) return;
  // Let go before any conclude below, so that an event already answered is not still waiting when
  // its outcome is concluded.
  onAnswered();
  if (installed.acceptChallenge?.(state, pathOf(event, choice))) {
    conclude();
    dismissModal();
    return;
  }
  if (playOf(event, choice)) {
    removeModal(modal);
    sitDown(state, 'event', { eventId: event.id, choiceId: choice.id });
    return;
  }
  // If nothing could be settled, the sheet stays as it is. If the outcome killed the head, it
  // closes without telling the result.
  const settled = settle(event, choice);
  if (settled && state.person.alive) reveal(settled, words);
  else if (settled) dismissModal();
}

/**
 * Shared by the roll and the played scene, which differ only in the score: without one,
 * settleChoice gets undefined. Null comes back if there is no game or the choice was not settled,
 * and then nothing is concluded.
 */
function settle(event: GameEvent, choice: EventChoice, score?: number): ChoiceSettlement | null {
  const settled = live.gameState && settleChoice(live.gameState, event, choice, score);
  if (!settled) return null;
  conclude(settled);
  return settled;
}

function challengeOf(event: GameEvent, choice: EventChoice, challenge: LiveChoice): Challenge {
  return {
    ...challenge,
    eventId: event.id,
    title: typeset(event.title),
    label: typeset(choice.label),
    // The heading is the tier if there was a check, else the title of the event. The last journal
    // line is left out, as in reveal: of three lines the first two are shown. Empty texts are
    // dropped.
    report(score) {
      const settled = settle(event, choice, score);
      if (!settled) return { heading: event.title, lines: ['The encounter is complete.'] };
      const { narration, effects, check } = settled.outcome;
      const heading = check ? TIER_LABELS[check.tier] : event.title;
      return { heading, lines: [narration, effects, ...settled.journal.slice(0, -1)].filter(Boolean) };
    },
    // Closing settles nothing; a scene left without a report leaves the choice without an outcome.
    close() {
      dismissModal();
    },
  };
}

function reveal({ outcome, journal }: ChoiceSettlement, words: HTMLElement): void {
  const { narration, effects, check } = outcome;
  const story = html`${typeset(narration)}${effects ? html`<b class="effects">${typeset(effects)}</b>` : nothing}
    ${journal.slice(0, -1).map((line) => html`<b class="effects">${typeset(line)}</b>`)}`;
  // Keeps the height that the choices had, so that the sheet does not shrink and jump while the
  // shorter result is drawn. onRevealed lifts it again.
  words.style.minHeight = `${words.offsetHeight}px`;
  // On a low screen the choice stood further down than the result begins.
  if (words.getBoundingClientRect().top < words.parentElement!.getBoundingClientRect().top) words.scrollIntoView();
  const onRevealed = (): void => {
    words.style.minHeight = '';
    words.querySelector<HTMLElement>('[data-close]')?.focus({ preventScroll: true });
  };
  // With a check, the die calls onRevealed when it has come to rest; without one, it is called
  // directly after drawing. Leaving it out on either path would keep the fixed height and the
  // focus where they were.
  if (check) {
    const { tier, roll, total } = check;
    const result = ceremonyOutcome({ tier, roll, total, flavour: story });
    ceremonyDieReveal(words, result, { tier, reducedMotion: prefersReducedMotion(), seed: roll, onRevealed });
    return;
  }
  render(html`<div class="result"><div class="flavor">${story}</div></div>${ceremonyContinue()}`, words);
  onRevealed();
}
