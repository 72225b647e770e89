/** Play time becomes days: a second is a minute of the game, and a day that ends lets the province live on. */
import { html, render } from 'lit-html';
import { dateLabel, type SeasonName, seasonName, yearOfDay } from '../../rules/core/calendar';
import { clampBetween, rngFromState } from '../../rules/core/rng';
import { getTrait } from '../../rules/core/traits';
import type { DayAdvanceResult, GameEvent } from '../../rules/records/events';
import { simulateDays } from '../../rules/simulation/day-loop';
import { OMEN_EVENTS } from '../../rules/simulation/events/omens';
import { VILLAGE_EVENTS } from '../../rules/simulation/events/village-events';
import { addJournal, live, runningGame } from './live';
import { setMusicBaseForScene } from './music-base';
import { showToast } from './notices';
import { openNextPending, queueNews } from './pending';
import { handleHeadDeath } from './screens/fate';
import { renderHud } from './screens/game-screen';
import { saveGame, saveSoon } from './storage';

/** What a new season can bring. */
const eventCatalogue = (): GameEvent[] => [...VILLAGE_EVENTS, ...OMEN_EVENTS];

const MINUTES_PER_DAY = 1440;
const MOST_DAYS_PER_FRAME = 60;
const REST_MS = 1500;
const REST_FADE_MS = 450;
const SPLASH_MS = 1900;
const SPLASH_FADE_MS = 700;

export const SEASON_KANJI: Readonly<Record<SeasonName, string>> = {
  Spring: '春',
  Summer: '夏',
  Autumn: '秋',
  Winter: '冬',
};

/** The season sign or the night's rest lies over the scene. */
let splashTimer = 0;
let resting = false;

let openModals: HTMLCollectionOf<Element> | undefined;
let blockingModals: HTMLCollectionOf<Element> | undefined;

/** Asked in every frame. */
export function isGamePaused(): boolean {
  openModals ??= document.getElementsByClassName('modal');
  return splashTimer !== 0 || resting || openModals.length > 0;
}

/** What the season has brought waits until its sign has been read. */
export const isSeasonTurning = (): boolean => splashTimer !== 0;

export function isMovementBlocked(): boolean {
  blockingModals ??= document.getElementsByClassName('modal blocks-move');
  return blockingModals.length > 0;
}

export function tickClock(dt: number): void {
  if (!live.gameState || isGamePaused()) return;
  live.dayFraction += dt / MINUTES_PER_DAY;
  updateClockText();
  let days = 0;
  while (live.dayFraction >= 1 && days < MOST_DAYS_PER_FRAME && !isGamePaused()) {
    live.dayFraction -= 1;
    days += 1;
    const news = passDays(1);
    if (news.headDied) {
      saveGame();
      handleHeadDeath();
      break;
    }
    queueNews(news);
    if (openNextPending()) break;
  }
  if (days === 0) return;
  renderHud();
  saveSoon();
}

/** Lets days go by, fewer when one of them brings something. `quiet` leaves out the sign of a new season. */
export function passDays(days: number, quiet = false): DayAdvanceResult {
  const state = runningGame();
  const from = state.day;
  const rng = rngFromState(state.rngState);
  const news = simulateDays(state, days, { rng, catalogue: eventCatalogue(), traitLookup: getTrait });
  state.rngState = rng.getState();

  for (const note of news.notes) addJournal(note);
  const callToArms = news.notes.find((note) => note.includes('Your banner is involved'));
  if (callToArms) showToast(callToArms);
  if (seasonName(state.day) !== seasonName(from)) setMusicBaseForScene();
  if (!quiet && !news.headDied) announceSeason(from);
  return news;
}

/** Shows the sign of the season when another one has begun since that day. */
export function announceSeason(since: number): void {
  const { day, person } = runningGame();
  if (!person.alive || (seasonName(day) === seasonName(since) && yearOfDay(day) === yearOfDay(since))) return;
  showSeasonSplash(seasonName(day), yearOfDay(day));
}

/** For actions that take days. What the days bring is shown when the dialog of the action is closed. */
export function spendDays(days: number): void {
  const news = passDays(days);
  saveGame();
  renderHud();
  if (news.headDied) {
    handleHeadDeath();
    return;
  }
  queueNews(news);
}

export function clockText(fraction: number): string {
  const minutes = Math.floor(clampBetween(fraction, 0, 0.99999) * MINUTES_PER_DAY);
  const hour = Math.floor(minutes / 60);
  const twoDigits = (n: number): string => String(n).padStart(2, '0');
  return `${hour >= 6 && hour < 18 ? '☀' : '☾'} ${twoDigits(hour)}:${twoDigits(minutes % 60)}`;
}

let shownMinute = -1;

export function updateClockText(): void {
  const minute = Math.floor(live.dayFraction * MINUTES_PER_DAY);
  if (minute === shownMinute) return;
  shownMinute = minute;
  const clock = document.getElementById('game-clock');
  if (clock) clock.textContent = clockText(live.dayFraction);
}

/** Lays a sign over the scene; the element appears one frame later so that it can fade in. */
function layOver(id: string, className: string): HTMLElement {
  document.getElementById(id)?.remove();
  const sign = document.createElement('div');
  sign.id = id;
  sign.className = className;
  (document.querySelector('.game') ?? document.body).append(sign);
  requestAnimationFrame(() => sign.classList.add('show'));
  return sign;
}

/** The dates run by from the old day to the new one; then `done` goes on. */
export function showRestOverlay(fromDay: number, toDay: number, done: () => void): void {
  resting = true;
  const sign = layOver('rest-overlay', 'rest-overlay');
  const show = (glyph: string, day: number | null): void => {
    render(html`<span>${glyph}</span><span>${day === null ? '' : dateLabel(day)}</span><span>Resting…</span>`, sign);
  };
  show('☾', null);

  let start = 0;
  requestAnimationFrame(function run(now) {
    start ||= now;
    const passed = now - start;
    if (passed < REST_MS) {
      show(Math.floor(passed / 200) % 2 ? '☀' : '☾', Math.round(fromDay + ((toDay - fromDay) * passed) / REST_MS));
      requestAnimationFrame(run);
      return;
    }
    show('☀', toDay);
    sign.classList.remove('show');
    setTimeout(() => {
      sign.remove();
      resting = false;
      done();
    }, REST_FADE_MS);
  });
}

export function showSeasonSplash(season: SeasonName, year: number): void {
  const sign = layOver('season-splash', `season-splash season-${season.toLowerCase()}`);
  render(html`<span>${SEASON_KANJI[season]}</span><span>${season}</span><span>Year ${year}</span>`, sign);
  clearTimeout(splashTimer);
  splashTimer = window.setTimeout(() => {
    sign.classList.remove('show');
    splashTimer = window.setTimeout(() => {
      sign.remove();
      splashTimer = 0;
      if (!isGamePaused()) openNextPending();
    }, SPLASH_FADE_MS);
  }, SPLASH_MS);
}
