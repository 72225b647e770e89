/** What the days have brought while a dialog was open. The game holds it until it is answered; it is shown one thing at a time. */
import type { CrimeEncounter } from '../../rules/records/combat';
import type { DayAdvanceResult } from '../../rules/records/events';
import type { WaitingNews } from '../../rules/records/news';
import type { GameState } from '../../rules/state';
import { installed } from './installed';
import { live } from './live';
import { closeModals, putAside } from './modals';
import { isGamePaused } from './pause';

export const newsOf = (state: GameState): WaitingNews =>
  (state.news ??= { events: [], crimeEncounters: [], patronNotices: [] });

export function queueNews({ event, crimeEncounter, patronNotices }: DayAdvanceResult): void {
  if (!live.gameState) return;
  const news = newsOf(live.gameState);
  if (event) news.events.push(event.id);
  if (crimeEncounter) news.crimeEncounters.push(crimeEncounter);
  news.patronNotices.push(...patronNotices);
}

/** Before anybody else who waits. */
export function meetAgain(state: GameState, encounter: CrimeEncounter): void {
  newsOf(state).crimeEncounters.unshift(encounter);
}

/** Whether days that passed under an open dialog have brought something that is not told yet. */
function somethingWaits(): boolean {
  return Object.values(live.gameState?.news ?? {}).some((news) => news.length > 0);
}

/** For whoever shows the first of a kind: to be called with the answer, and again when its dialog goes. It is let go once. */
export function letGoOnce(state: GameState, kind: keyof WaitingNews): () => void {
  let isLetGo = false;
  return () => {
    if (!isLetGo) state.news?.[kind]?.shift();
    isLetGo = true;
  };
}

/** Opens the most urgent thing that waits, if nothing else is open. */
function openNextPending(state: GameState): boolean {
  if (isGamePaused()) return false;
  return installed.matters.some((open) => open(state)) || goOn(state);
}

/** True when something has waited for the player: it is open now, and whatever else was wanted has to wait in its turn. */
export const comesFirst = (): boolean => live.gameState !== null && openNextPending(live.gameState);

/** True when nothing lies over the scene and nothing waits. What waits is opened instead: a duel that a reload has broken off comes before a night's rest. */
export function isAtLeisure(): boolean {
  return live.gameState !== null && !isGamePaused() && !openNextPending(live.gameState);
}

/** What comes after the news, and where. */
let left: { state: GameState; place: string; goOn(): void }[] = [];

const placeOf = ({ scene, inside, currentVillageId }: GameState): string => `${scene} ${inside} ${currentVillageId}`;

/** For what the player goes on to here, as soon as nothing else is open or waits. */
export function whenAtLeisure(state: GameState, then: () => void): void {
  left.push({ state, place: placeOf(state), goOn: then });
}

/** Whoever was led away meanwhile, or has died, finds nothing to go on with. */
function goOn(state: GameState): boolean {
  if (left.length === 0) return false;
  const isHere = (each: (typeof left)[number]): boolean =>
    each.state === state && each.place === placeOf(state) && state.person.alive;
  const [next, ...others] = left.filter(isHere);
  left = others;
  next?.goOn();
  return next !== undefined;
}

/**
 * After a deed that took days: `show` draws the open dialog anew, or opens one. If the days have brought something, that is
 * told first; then the same dialog lies there again.
 */
export function afterNews(show: () => void): void {
  const state = live.gameState;
  if (!state?.person.alive) closeModals();
  else if (!somethingWaits()) show();
  else {
    const layAgain = putAside();
    whenAtLeisure(state, () => {
      layAgain();
      show();
    });
  }
}
