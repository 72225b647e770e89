/** From the opened page to the first screen, and between one life and the next. */
import { html } from 'lit-html';
import { loadFeatureOverrides } from '../../rules/base/flags';
import { useSettingsStore } from '../../rules/base/settings-store';
import { startFpsMeterIfOn } from '../kit/fps-meter';
import { watchPresses } from '../kit/presses';
import { areasToCome, type Contents, installed, installLater } from '../shell/installed';
import { live } from '../shell/live';
import { openModal } from '../shell/modals';
import { isAppWrapper, isBattleTest } from '../shell/page-mode';
import { appRoot } from '../shell/page-root';
import { startPresence } from '../shell/presence';
import { saveBeforeHiding, watchOtherWindows } from '../shell/saves';
import { stopActiveScenes } from '../shell/scenes';
import { testAccessGate } from '../shell/test-access';
import { continueGame, startNewGame } from './lives';
import { showMainMenu } from './menu';
import { showStudioSplash } from './splash';

const RESUME_KEY = 'talvo.resume';
/** A page that was away longer begins anew from its save. */
const AWAY_MS = 2000;

export async function startPage(fetchContents: () => Promise<Contents>): Promise<void> {
  installLater(fetchContents);
  useSettingsStore({
    getItem: (key) => localStorage.getItem(key),
    setItem: (key, text) => localStorage.setItem(key, text),
  });
  loadFeatureOverrides((key) => localStorage.getItem(key));
  guardGestures();
  watchPresses();
  watchVisibility();
  watchOtherWindows(tellTaken);
  const resumed = takeResumeFlag();
  startFpsMeterIfOn();
  startPresence();

  if (isBattleTest()) {
    if (!(await testAccessGate(appRoot()))) return;
    await areasToCome();
    installed.openTestGrounds?.();
  } else if (isAppWrapper() && !resumed) showStudioSplash({ onDone: showMainMenu });
  else if (!continueGame()) {
    if (isAppWrapper()) showMainMenu();
    else startNewGame();
  }
}

/** The game is touched and clicked everywhere: the browser's own gestures would tear it out of the hand. */
function guardGestures(): void {
  const refuse = (event: Event): void => event.preventDefault();
  addEventListener('contextmenu', (event) => {
    if (!(event.target as Element).closest?.('input, textarea')) event.preventDefault();
  });
  addEventListener('gesturestart', refuse);
  addEventListener('dblclick', refuse);
}

function watchVisibility(): void {
  let hiddenAt: number | null = null;
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') {
      hiddenAt = performance.now();
      saveBeforeHiding();
      return;
    }
    const away = hiddenAt === null ? 0 : performance.now() - hiddenAt;
    hiddenAt = null;
    // What is being fought, answered or founded is not in the save, and would be lost.
    const busy = live.gameState?.scene === 'battlefield' || document.querySelector('.modal, .creation') !== null;
    if (away <= AWAY_MS || !live.gameState || busy) return;
    try {
      sessionStorage.setItem(RESUME_KEY, '1');
    } catch {
      // The page then starts as if it had just been opened.
    }
    location.reload();
  });
  addEventListener('pagehide', saveBeforeHiding);
}

function takeResumeFlag(): boolean {
  try {
    const resumed = sessionStorage.getItem(RESUME_KEY) === '1';
    sessionStorage.removeItem(RESUME_KEY);
    return resumed;
  } catch {
    return false;
  }
}

function tellTaken(): void {
  stopActiveScenes();
  const modal = openModal(
    'Played Elsewhere',
    html`<p class="event-prompt">This game goes on in another window, and only one of them can keep its record.</p>
      <div class="event-choices">
        <button class="event-choice" data-take><span class="choice-label">Play on here</span></button>
      </div>`,
    { seal: '別', required: true },
  );
  modal.querySelector('[data-take]')?.addEventListener('click', () => location.reload());
}
