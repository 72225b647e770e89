/** What the days have brought while a dialog was open. It is shown one thing at a time, and forgotten by a reload. */
import type { CrimeEncounter } from '../../rules/records/combat';
import type { DayAdvanceResult, GameEvent } from '../../rules/records/events';
import type { GameState } from '../../rules/state';
import { installed } from './installed';
import { live } from './live';

const nothingNew = () => ({
  events: [] as GameEvent[],
  crimeEncounters: [] as CrimeEncounter[],
  patronNotices: [] as string[],
});

export const pending = nothingNew();

/** Whose news they are. */
let house: GameState | null = null;

/** Events, encounters and notices were meant for a head who is no more. */
export function forgetNews(): void {
  Object.assign(pending, nothingNew());
}

/** A game that was begun or loaded meanwhile has nothing to do with them. */
function dropOldNews(): void {
  if (house !== live.gameState) forgetNews();
  house = live.gameState;
}

export function queueNews({ event, crimeEncounter, patronNotices }: DayAdvanceResult): void {
  dropOldNews();
  if (event) pending.events.push(event);
  if (crimeEncounter) pending.crimeEncounters.push(crimeEncounter);
  pending.patronNotices.push(...patronNotices);
}

/** Whether days that passed under an open dialog have brought something that is not told yet. */
export function somethingWaits(): boolean {
  dropOldNews();
  return Object.values(pending).some((news) => news.length > 0);
}

/** Opens the most urgent thing that waits. Only the clock asks for it, when nothing else is open. */
export function openNextPending(state: GameState): boolean {
  dropOldNews();
  return installed.matters.some((open) => open(state));
}
