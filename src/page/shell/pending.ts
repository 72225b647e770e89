/** What the days have brought while a dialog was open. It is shown one thing at a time, and forgotten by a reload. */
import { html } from 'lit-html';
import type { CrimeEncounter, DayAdvanceResult, GameEvent } from '../../rules/records/events';
import type { GameState } from '../../rules/state';
import { isSeasonTurning } from './clock';
import { live } from './live';
import { openModal } from './modals';
import { dispatchCrimeEncounter } from './screens/confrontations';
import { openEventModal } from './screens/event-modal';
import { openBastardChoice, openBirthNaming } from './yet-to-come';

export const pending: {
  events: GameEvent[];
  crimeEncounters: CrimeEncounter[];
  patronNotices: string[];
} = { events: [], crimeEncounters: [], patronNotices: [] };

/** Whose news they are. */
let house: GameState | null = null;

/** A game that was begun or loaded meanwhile has nothing to do with them. */
function dropOldNews(): void {
  if (house !== live.gameState) Object.assign(pending, { events: [], crimeEncounters: [], patronNotices: [] });
  house = live.gameState;
}

export function queueNews({ event, crimeEncounter, patronNotices }: DayAdvanceResult): void {
  dropOldNews();
  if (event) pending.events.push(event);
  if (crimeEncounter) pending.crimeEncounters.push(crimeEncounter);
  pending.patronNotices.push(...patronNotices);
}

/** Opens the first thing that waits. Its own end calls this again. */
export function openNextPending(): boolean {
  const state = live.gameState;
  if (!state || isSeasonTurning()) return false;
  dropOldNews();
  const event = pending.events.shift();
  const crimeEncounter = event ? undefined : pending.crimeEncounters.shift();
  if (event) openEventModal(event);
  else if (crimeEncounter) dispatchCrimeEncounter(crimeEncounter);
  else if (state.pendingBastard) openBastardChoice();
  else if (state.pendingBirths?.length) openBirthNaming();
  else if (pending.patronNotices.length) showPatronNotices();
  else return false;
  return true;
}

export function showPatronNotices(): void {
  const notices = pending.patronNotices;
  if (!live.gameState || notices.length === 0) return;
  pending.patronNotices = [];
  openModal(
    'Word from Your Patron',
    html`${notices.map((notice) => html`<p class="event-prompt">${notice}</p>`)}
      <div class="event-choices">
        <button class="event-choice" data-close><span class="choice-label">So be it</span></button>
      </div>`,
    { seal: '命', subtitle: 'Rank and duty are the lord’s to bestow', blockMovement: true },
  );
}
