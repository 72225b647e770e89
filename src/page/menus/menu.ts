/** The main menu: a picture of the province that slowly comes to life. */
import { html } from 'lit-html';
import { styleMap } from 'lit-html/directives/style-map.js';
import { EMBLEM, pictureAddress } from '../kit/emblem';
import { live } from '../shell/live';
import { setMusicBaseForScene } from '../shell/music-base';
import { exitApp, prefersReducedMotion } from '../shell/page-mode';
import { clearScreen, showScreen } from '../shell/page-root';
import { hasRunningSave } from '../shell/saves';
import { stopActiveScenes } from '../shell/scenes';
import { confirmNewLife, continueGame } from './lives';

/** Ends the running game on the page; returns the style that lays the picture of the menu behind what comes. */
export function clearForMenu() {
  // Scenes are stopped while the game state is still there, so none of them runs on with a null
  // state.
  stopActiveScenes();
  live.gameState = null;
  clearScreen();
  // Comes after the state is cleared, so the music is set for a page without a running game.
  setMusicBaseForScene();
  return styleMap({
    '--menu-bg': `url("${pictureAddress('menu/bg.png')}")`,
    '--menu-bg-portrait': `url("${pictureAddress('menu/bg-portrait.png')}")`,
  });
}

/**
 * Continue falls back on this function when the save cannot be read. Drawing the menu again asks
 * hasRunningSave anew, so the button shows how things stand now.
 */
export function showMainMenu(): void {
  const pictures = clearForMenu();
  const root = showScreen(html`<main class="menu" style=${pictures}>
    <header class="menu-title">
      <span class="emblem" aria-hidden="true">${EMBLEM}</span>
      <div>
        <h1>Talvo</h1>
        <p>A house forged across generations</p>
      </div>
    </header>
    <nav>
      <button class="primary" data-mm="continue" ?disabled=${!hasRunningSave()} @click=${() => continueGame() || showMainMenu()}>Continue</button>
      <button data-mm="new" @click=${confirmNewLife}>New Game</button>
      <button data-mm="exit" @click=${exitApp}>Exit</button>
    </nav>
  </main>`);
  attachMenuFilm(root);
}

function savesData(): boolean {
  // The connection is not known to every browser, nor to the TypeScript type, hence the cast and
  // the optional steps. Where it is missing the answer is false and the film may play.
  return (navigator as Navigator & { connection?: { saveData?: boolean } }).connection?.saveData === true;
}

/** A silent film over the picture. It lives exactly as long as the menu and then gives its memory back. */
function attachMenuFilm(root: HTMLElement): void {
  const menu = root.querySelector('.menu');
  // Whoever asks for less motion or less data keeps the still picture, and the film is not even
  // requested.
  if (!menu || prefersReducedMotion() || savesData()) return;
  const film = document.createElement('video');
  film.className = 'menu-film';
  // Browsers let a film start without a click when it is muted, and playsInline keeps phones from
  // opening it full screen. The tabIndex keeps it out of the keyboard's way.
  Object.assign(film, { muted: true, loop: true, playsInline: true, preload: 'metadata', tabIndex: -1 });
  film.ariaHidden = 'true';
  film.src = pictureAddress('menu/journey-v2.mp4');
  menu.prepend(film);

  const halt = (): void => film.classList.remove('playing');
  // Serves the first start, the return to a visible tab and a change of the motion setting, so it
  // checks the conditions afresh at each call. When they fail it just pauses; the "playing" class
  // stays on, which is why changeMotion takes it off itself.
  const play = async (): Promise<void> => {
    if (document.visibilityState !== 'visible' || prefersReducedMotion()) {
      film.pause();
      return;
    }
    try {
      // The promise resolves once playback has really begun, so the class is not set for a film
      // that never moves. It rejects when the browser refuses to play or a pause cuts in; the menu
      // then goes on with its picture.
      await film.play();
      film.classList.add('playing');
    } catch {
      halt();
    }
  };
  const motion = matchMedia('(prefers-reduced-motion: reduce)');
  const changeMotion = (): void => {
    // When reduced motion is switched on, the class goes and play() then pauses the film; when it
    // is switched off, play() starts it again.
    if (motion.matches) halt();
    play();
  };
  film.addEventListener('error', halt);
  document.addEventListener('visibilitychange', play);
  motion.addEventListener('change', changeMotion);
  play();

  const watcher = new MutationObserver(() => {
    // The observer reports every change below the root, so most reports mean nothing. It acts
    // once, when the menu itself has left the page.
    if (menu.isConnected) return;
    watcher.disconnect();
    // The document and the media query outlive the menu. Their listeners would keep the film alive
    // and start it again on a later change.
    document.removeEventListener('visibilitychange', play);
    motion.removeEventListener('change', changeMotion);
    film.pause();
    // Dropping the source alone does not let go of what is loaded; the load() after it resets the
    // element, and the browser can free the film.
    film.removeAttribute('src');
    film.load();
  });
  watcher.observe(root, { childList: true, subtree: true });
}
