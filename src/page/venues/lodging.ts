/** A bed for the night: a room at the inn, or the open sky. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { CAMP_REST, INN_REST, INN_STAYS, type InnStay } from '../../data/venues/lodging';
import { formatMon, purseShortReason, spendCoin } from '../../rules/base/money';
import { bountyIn, currentLordId } from '../../rules/crime/crime-record';
import { rewriteJournal } from '../../rules/game/journal';
import { MAX_ENERGY } from '../../rules/holdings/energy';
import type { GameState } from '../../rules/state';
import { lieLow, mendAtHome, restForNights } from '../../rules/venues/lodging';
import { passDays, spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { renderHud } from '../shell/game-screen';
import { addJournal, live, MORNING } from '../shell/live';
import { queueNews } from '../shell/matters';
import { closeModals, openModal } from '../shell/modals';
import { showRestOverlay } from '../shell/pause';
import { saveGame } from '../shell/saves';
import { purseLine, shopRow } from './rows';
import { openVenue } from './venue';

/**
 * Lets the player rest at an inn, in a camp or at home. Inn and camp both go through `sleep`,
 * which passes the nights, calls back with the number slept, then saves and shows the rest
 * overlay. The callback gives the recovery and writes the journal, so the save already holds both.
 * The inn takes its payment before that; home skips `sleep` and simply spends one day.
 */
export function openInn(): void {
  openVenue('inn', {
    title: 'The Inn',
    subtitle: 'A bed, a hearth, and a quiet night',
    seal: '宿',
    body(state) {
      const { person, energy } = state;
      const hint = hidingHint(state);
      return html`<p class="hint">
          A clean room, a futon, and a banked hearth. Health ${person.health}/100 · Energy ${energy}/${MAX_ENERGY}.
          ${purseLine(state)}
        </p>
        ${INN_STAYS.map((stay) => stayRow(state, stay))} ${hint ? html`<p class="hint after">${hint}</p>` : nothing}`;
    },
  });
}

function stayRow(state: GameState, { id, name, nights, cost }: InnStay): TemplateResult {
  const why = purseShortReason(state, cost);
  // The gain is per night times nights: 20 a night over 3 nights reads "up to +60". Longer stays
  // say "up to" because sleep can end early, and recovery is counted by nights slept.
  const health = INN_REST.healthPerNight * nights;
  const energy = INN_REST.energyPerNight * nights;
  const gain =
    nights === 1
      ? `+${health} health · +${energy} energy · 1 day passes`
      : `up to +${health} health · +${energy} energy · ${nights} days pass`;
  return shopRow({
    name,
    desc: gain,
    why,
    action: html`<button class="buy" data-inn=${id} ?disabled=${why !== null} @click=${() => restAtInn(nights, cost)}>
      <small>Rest</small> ${formatMon(cost)}
    </button>`,
  });
}

function hidingHint(state: GameState): string {
  const bounty = bountyIn(state, currentLordId(state));
  // A bounty in this place matters more than general infamy, so only the first is mentioned when
  // both apply. With neither, the text is empty and the inn leaves the paragraph out.
  if (bounty > 0) {
    return `You are wanted here (bounty ${formatMon(bounty)}). Keep your head down and it will cool a little each night — but the guards may come looking.`;
  }
  return state.crime.infamy > 0 ? 'A quiet night here lets your notoriety fade a little.' : '';
}

/**
 * Used twice, as the start of the sentence and as the text by which `rewriteJournal` knows an
 * earlier stay, so the sentence must go on beginning with it.
 */
const STAY = 'You take a room and sleep';

function restAtInn(nights: number, cost: number): void {
  const state = live.gameState;
  // Nobody sleeps unless the payment went through. The price covers the nights booked, even if
  // fewer are slept.
  if (!state || !spendCoin(state, cost).ok) return;
  // The room is paid for before anybody sleeps in it.
  renderHud();
  sleep(state, nights, (slept) => {
    // One night reads "1 night" and three read "3 nights". The number is that of nights slept, not
    // booked.
    const stay = `${STAY} ${slept} ${slept === 1 ? 'night' : 'nights'}. ${restForNights(state, slept, INN_REST)}`;
    // Weeks of sleep in a row are one line: the journal has better things to keep.
    rewriteJournal(state, STAY, `${stay} ${lieLow(state, slept)}`.trim(), 0);
  });
}

/**
 * Only asks. Time does not pass until the player chooses to sleep, and the other choice just
 * closes the prompt.
 */
export function openCampPrompt(): void {
  openModal(
    'Make Camp',
    html`<p class="event-prompt">
        Make camp and sleep the night in the open. It costs nothing, but a cold, watchful sleep on the hard ground mends
        you slower than an inn’s bed.
      </p>
      <p class="hint">+${CAMP_REST.healthPerNight} health · +${CAMP_REST.energyPerNight} energy · 1 day passes</p>
      <div class="event-choices">
        <button class="event-choice" data-camp @click=${sleepInCamp}><span class="choice-label">Sleep until dawn</span></button>
        <button class="event-choice" data-close><span class="choice-label">Not yet</span></button>
      </div>`,
    { seal: '野', subtitle: 'A night under the stars' },
  );
}

function sleepInCamp(): void {
  const state = live.gameState;
  if (!state) return;
  // A camp is for one night, and its recovery uses the camp's own rates instead of the inn's.
  sleep(state, 1, (slept) => {
    addJournal(`You make camp and sleep under the stars. ${restForNights(state, slept, CAMP_REST)}`);
  });
}

export function restAtHome(): void {
  const state = live.gameState;
  if (!state) return;
  closeModals();
  spendDays(1);
  // The day just spent may have brought death, so this is checked before any healing is given.
  if (!state.person.alive) return;
  mendAtHome(state);
  conclude({ toast: 'A night at home restores your energy and helps your wounds heal.' });
}

/** Until the morning after so many nights, or after the first that brings something; `wake` is told how many it were. */
function sleep(state: GameState, nights: number, wake: (slept: number) => void): void {
  closeModals();
  // Read before the days pass, because `state.day` moves on in the next step and the overlay needs
  // both ends.
  const from = state.day;
  const news = passDays(nights, true);
  // If the head died, the news is concluded at once: `wake` is not called, so there is no
  // recovery, and no overlay is shown.
  if (news.headDied) {
    conclude({ news });
    return;
  }
  live.dayFraction = MORNING;
  // Waking counts at least one night, even if no full day elapsed. Of 7 nights booked and
  // interrupted after 3, `wake` is told 3.
  wake(Math.max(1, news.elapsed));
  // It waits for whoever closes the page in their sleep, too.
  queueNews(news);
  // Saved after the recovery and the queued news, but before the overlay, so closing the page
  // during it loses neither.
  saveGame();
  // `conclude` is handed over and not called here; the overlay gets it as its callback.
  showRestOverlay(from, state.day, conclude);
}
