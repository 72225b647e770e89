/** What holds the game: dialogs, the sign of a new season and the night's rest. */
import { html, render } from 'lit-html';
import { dateLabel, type SeasonName } from '../../rules/base/calendar';
import { hearPage } from '../audio/page-sounds';
import { SEASON_KANJI } from './clock-face';

const REST_MS = 1500;
const REST_FADE_MS = 450;
const SPLASH_MS = 1900;
const SPLASH_FADE_MS = 700;
/** Petals, fireflies, leaves or flakes that drift over the sign of a season. */
const DRIFTING = 26;

/** The season sign or the night's rest lies over the scene. */
let splashTimer = 0;
let resting = false;

let openModals: HTMLCollectionOf<Element> | undefined;

/** Asked in every frame. */
export const isGamePaused = (): boolean => splashTimer !== 0 || isMovementBlocked();

/** Nobody walks on beneath a dialog, where the hour stands still, or in their sleep. Under the sign of a season one may. */
export function isMovementBlocked(): boolean {
  openModals ??= document.getElementsByClassName('modal');
  return resting || openModals.length > 0;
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
  hearPage('farBell');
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
  hearPage('bell');
  render(
    html`<span>${SEASON_KANJI[season]}</span><span>${season}</span><span>Year ${year}</span>
      <div class="drift" aria-hidden="true">${Array.from({ length: DRIFTING }, (_, place) => html`<i style="--place:${place}"></i>`)}</div>`,
    sign,
  );
  clearTimeout(splashTimer);
  splashTimer = window.setTimeout(() => {
    sign.classList.remove('show');
    splashTimer = window.setTimeout(() => {
      sign.remove();
      splashTimer = 0;
    }, SPLASH_FADE_MS);
  }, SPLASH_MS);
}
