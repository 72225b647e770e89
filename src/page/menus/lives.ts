/** A life begins, is taken up again and is left. */
import { makeSeededRng } from '../../rules/base/rng';
import { rollFateDraft } from '../../rules/game/fate-draft';
import { newGameState } from '../../rules/game/new-game';
import { memberFaceUrl } from '../shell/faces';
import { live, MORNING } from '../shell/live';
import { askPlayer, closeModals } from '../shell/modals';
import { setMusicBaseForScene } from '../shell/music-base';
import { isBattleTest, leaveBattleTest } from '../shell/page-mode';
import { clearScreen } from '../shell/page-root';
import { hasRunningSave, loadRunningSave, removeRunningSave, saveGame } from '../shell/saves';
import { enterScene, stopActiveScenes } from '../shell/scenes';
import { whenIdle } from '../shell/when-idle';
import { mountCharacterCreation } from './creation';

const LARGEST_SEED = 4294967295;

/** False when there is none that can be read. */
export function continueGame(): boolean {
  const state = loadRunningSave();
  // Nothing has been touched up to here, so a failed load leaves the page as it was. The main menu
  // relies on the false to draw itself again.
  if (!state) return false;
  live.gameState = state;
  // saveGame takes no state, so the loaded one has to be in live before this call.
  saveGame();
  enterScene();
  // With the first face the painter reads the whole set, so that a stranger's is there at once.
  whenIdle(() => memberFaceUrl(state, state.person));
  return true;
}

export function startNewGame(): void {
  stopActiveScenes();
  live.gameState = null;
  setMusicBaseForScene();
  const root = clearScreen();
  // Math.random stays below 1, so the seed runs from 0 to one less than LARGEST_SEED and fits into
  // 32 unsigned bits.
  const seed = Math.floor(Math.random() * LARGEST_SEED);
  const rng = makeSeededRng(seed);
  // The callback runs when the player begins; until then gameState stays null and nothing is
  // saved. The rolls for fate have moved the generator on, and newGameState receives its state
  // after them together with the seed.
  mountCharacterCreation(root, rollFateDraft(rng), (founder, draft) => {
    const state = newGameState(seed, rng.getState(), founder, draft);
    live.dayFraction = MORNING;
    live.gameState = state;
    saveGame();
    enterScene();
  });
}

export async function confirmNewLife(): Promise<void> {
  const question = 'Begin a new life? Your current game will be replaced (any games you saved to a slot are kept).';
  // The question is asked just when there is a running game to lose; otherwise the new life starts
  // straight away. The old save is not removed here, so it is there until the new founder sets out
  // and is saved over it.
  if (hasRunningSave() && !(await askPlayer(question, { yes: 'Begin anew', no: 'Not yet', danger: true }))) return;
  startNewGame();
}

export async function abandonLife(): Promise<void> {
  // A practice fight is left without a question and before anything is removed, so the player's
  // own life stays untouched.
  if (isBattleTest()) {
    leaveBattleTest();
    return;
  }
  const question = 'Abandon this talvo and start over? Your progress is lost.';
  if (!(await askPlayer(question, { yes: 'Abandon', no: 'Live on', danger: true }))) return;
  closeModals();
  // Unlike in confirmNewLife, the save goes before the creation page opens: a player who leaves
  // that page early has no old life to continue.
  removeRunningSave();
  startNewGame();
}
