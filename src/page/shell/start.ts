/** From the opened page to the first screen, and between one life and the next. */
import { html } from 'lit-html';
import { loadFeatureOverrides } from '../../rules/core/flags';
import { makeSeededRng } from '../../rules/core/rng';
import { useSettingsStore } from '../../rules/core/settings-store';
import { rollFateDraft } from '../../rules/game/fate-draft';
import { firstJournalLines, welcomeWords } from '../../rules/game/first-words';
import { newGameState } from '../../rules/game/new-game';
import { testAccessGate } from '../devtools/test-access';
import { memberFaceUrl } from '../people/faces';
import { startFpsMeterIfOn } from './fps-meter';
import { addJournal, live, MORNING } from './live';
import { askPlayer, closeModals, openModal } from './modals';
import { setMusicBaseForScene } from './music-base';
import { isAppWrapper, isBattleTest, leaveBattleTest } from './page-mode';
import { appRoot, clearScreen } from './page-root';
import { startPresence } from './presence';
import { enterScene, enterVillageScene, sceneHandles, stopActiveScenes } from './scenes';
import { mountCharacterCreation } from './screens/creation';
import { handleHeadDeath } from './screens/fate';
import { showMainMenu } from './screens/menu';
import { showStudioSplash } from './screens/splash';
import {
  hasRunningSave,
  loadRunningSave,
  removeRunningSave,
  saveBeforeHiding,
  saveGame,
  watchOtherWindows,
} from './storage';
import {
  openBastardChoice,
  openBirthNaming,
  openConquestJudgment,
  openTestGrounds,
  runCombatEncounter,
} from './yet-to-come';

const RESUME_KEY = 'talvo.resume';
/** A page that was away longer begins anew from its save. */
const AWAY_MS = 2000;
/** For browsers that do not tell when they are idle. */
const NO_IDLE_WAIT_MS = 1200;
const LARGEST_SEED = 4294967295;

/**
 * Settings and overrides are read first, then the page's listeners are set, and only then is a
 * screen chosen.
 */
export async function startPage(): Promise<void> {
  useSettingsStore({
    getItem: (key) => localStorage.getItem(key),
    setItem: (key, text) => localStorage.setItem(key, text),
  });
  loadFeatureOverrides((key) => localStorage.getItem(key));
  guardGestures();
  watchVisibility();
  watchOtherWindows(tellTaken);
  // Read once, ahead of the choice of screen, because reading it also clears it.
  const resumed = takeResumeFlag();
  startFpsMeterIfOn();
  startPresence();

  // The battle test comes before everything else. An app that was opened afresh shows the splash
  // and then the menu. Otherwise the running save is taken up, and if there is none, the app shows
  // its menu and a browser goes straight to a new game.
  if (isBattleTest()) {
    if (await testAccessGate(appRoot())) openTestGrounds();
  } else if (isAppWrapper() && !resumed) showStudioSplash({ onDone: showMainMenu });
  else if (!resumeRunningGame()) {
    if (isAppWrapper()) showMainMenu();
    else startNewGame();
  }
}

/** The game is touched and clicked everywhere: the browser's own gestures would tear it out of the hand. */
function guardGestures(): void {
  const refuse = (event: Event): void => event.preventDefault();
  addEventListener('contextmenu', (event) => {
    // Text fields keep their context menu, for pasting and the like. The event's target can be the
    // document, which has no closest; the optional call then counts it as outside a field.
    if (!(event.target as Element).closest?.('input, textarea')) event.preventDefault();
  });
  addEventListener('gesturestart', refuse);
  addEventListener('dblclick', refuse);
}

/**
 * Saves when the page is hidden, and loads the page anew when it comes back after too long. An
 * absence of 1500 ms simply goes on; one of 5000 ms reloads, unless there is no game or the player
 * is busy.
 */
function watchVisibility(): void {
  let hiddenAt: number | null = null;
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') {
      hiddenAt = performance.now();
      saveBeforeHiding();
      return;
    }
    // Becoming visible without having been seen to hide counts as no absence at all.
    const away = hiddenAt === null ? 0 : performance.now() - hiddenAt;
    hiddenAt = null;
    // What is being fought, answered or founded is not in the save, and would be lost.
    const busy = live.gameState?.scene === 'battlefield' || document.querySelector('.modal, .creation') !== null;
    if (away <= AWAY_MS || !live.gameState || busy) return;
    try {
      // Session storage outlives the reload, so startPage can tell this return from a fresh
      // opening and leave out the splash.
      sessionStorage.setItem(RESUME_KEY, '1');
    } catch {
      // The page then starts as if it had just been opened.
    }
    location.reload();
  });
  // A page can also be left for good, so the save is made on this event as well.
  addEventListener('pagehide', saveBeforeHiding);
}

/**
 * Takes the flag away as it reads it, so that a later reload by the player counts as a fresh
 * opening. Where session storage is refused, the answer is false.
 */
function takeResumeFlag(): boolean {
  try {
    const resumed = sessionStorage.getItem(RESUME_KEY) === '1';
    sessionStorage.removeItem(RESUME_KEY);
    return resumed;
  } catch {
    return false;
  }
}

/**
 * The scene is stopped before the notice opens, so that play does not go on behind it. Its button
 * reloads the page, which then starts from the save as it is by that time.
 */
function tellTaken(): void {
  stopActiveScenes();
  const modal = openModal(
    'Played Elsewhere',
    html`<p class="event-prompt">This game goes on in another window, and only one of them can keep its record.</p>
      <div class="event-choices">
        <button class="event-choice" data-take><span class="choice-label">Play on here</span></button>
      </div>`,
    { seal: '別', required: true, blockMovement: true },
  );
  modal.querySelector('[data-take]')?.addEventListener('click', () => location.reload());
}

/**
 * Puts the saved game in place and begins its scene. False means that there was no save and
 * nothing was touched, so the caller must show a screen of its own.
 */
function resumeRunningGame(): boolean {
  const state = loadRunningSave();
  if (!state) return false;
  live.gameState = state;
  saveGame();
  // Not waited for: the scene may still be on its way when the next line looks for unfinished
  // events.
  enterScene();
  resumePendingFate();
  // With the first face the painter reads the whole set, so that a stranger's is there at once.
  whenIdle(() => memberFaceUrl(state, state.person));
  return true;
}

function whenIdle(run: () => void): void {
  // The typeof test above is needed because calling a global that does not exist would throw.
  if (typeof requestIdleCallback === 'function') requestIdleCallback(run);
  else setTimeout(run, NO_IDLE_WAIT_MS);
}

export function continueGame(): void {
  if (!resumeRunningGame()) showMainMenu();
}

/** After a load: the first thing that had begun and was not ended. */
export function resumePendingFate(): void {
  // Opens one thing at most, and the order of the tests is the order of precedence: with both an
  // encounter and a birth pending, only the encounter is taken up here.
  const state = live.gameState;
  if (!state) return;
  if (state.combatEncounter) runCombatEncounter();
  else if (state.conquest?.pending) openConquestJudgment();
  else if (!state.person.alive) handleHeadDeath();
  else if (state.pendingBastard) openBastardChoice();
  else if (state.pendingBirths?.length) openBirthNaming();
}

/**
 * Clears away the old life and shows the creation of a founder. The seed and the generator's state
 * are shared between deal and onBegin, so the new game is built from whichever fate was dealt
 * last.
 */
export function startNewGame(): void {
  stopActiveScenes();
  // mountScene does not begin a scene that arrives while there is no game.
  live.gameState = null;
  setMusicBaseForScene();
  const root = clearScreen();
  let seed = 0;
  let rngState = 0;
  const deal = () => {
    // Gives whole numbers from 0 to 4294967294, as Math.random stays below 1.
    seed = Math.floor(Math.random() * LARGEST_SEED);
    const rng = makeSeededRng(seed);
    const fate = rollFateDraft(rng);
    // Taken after the draft has been rolled, so that the game goes on from there and does not draw
    // the same numbers again.
    rngState = rng.getState();
    return fate;
  };
  mountCharacterCreation(root, deal(), {
    dealAgain: deal,
    async onBegin(founder, draft) {
      const state = newGameState(seed, rngState, founder, draft);
      live.dayFraction = MORNING;
      // Must be set before the lines below: addJournal and saveGame are not handed the state.
      live.gameState = state;
      for (const line of firstJournalLines(state)) addJournal(line);
      saveGame();
      // Waited for, because the village handle that speaks the welcome is null until the scene has
      // begun.
      await enterVillageScene();
      sceneHandles.village?.welcome(welcomeWords(state));
    },
  });
}

/**
 * Asks only when there is a running save to lose. That save is not removed here; the new game is
 * first saved when the founder is chosen.
 */
export async function confirmNewLife(): Promise<void> {
  const question = 'Begin a new life? Your current game will be replaced (any games you saved to a slot are kept).';
  if (hasRunningSave() && !(await askPlayer(question, { yes: 'Begin anew', no: 'Not yet', danger: true }))) return;
  startNewGame();
}

/**
 * A battle test is left without a question, as no life is lost with it.
 */
export async function abandonLife(): Promise<void> {
  if (isBattleTest()) {
    leaveBattleTest();
    return;
  }
  const question = 'Abandon this talvo and start over? Your progress is lost.';
  if (!(await askPlayer(question, { yes: 'Abandon', no: 'Live on', danger: true }))) return;
  closeModals();
  // Removed before creation opens, so that a page closed halfway through it does not bring the
  // abandoned life back.
  removeRunningSave();
  startNewGame();
}
