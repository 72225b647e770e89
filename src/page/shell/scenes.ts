/** One canvas scene runs at a time. The game's state says which is wanted; it is written and saved before the scene begins. */
import { html } from 'lit-html';
import { returnToSettlement } from '../../rules/game/whereabouts';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { tickClock } from './clock';
import type {
  InteriorSceneHandle,
  SceneHandle,
  SceneOptions,
  VillageSceneHandle,
  WorldMapSceneHandle,
} from './contract';
import { mountGameScreen } from './game-screen';
import { areasToCome, contactsIn, installed } from './installed';
import { live } from './live';
import { openModal } from './modals';
import { bringTheRest } from './on-demand';
import { isGamePaused, isMovementBlocked } from './pause';
import { saveGame, saveStep } from './saves';

/** The handle of the scene that runs, under its kind; the others are null. */
export const sceneHandles: {
  exploration: SceneHandle | null;
  fieldBattle: SceneHandle | null;
  /** Also the estate's. */
  village: VillageSceneHandle | null;
  worldMap: WorldMapSceneHandle | null;
  interior: InteriorSceneHandle | null;
} = { exploration: null, fieldBattle: null, village: null, worldMap: null, interior: null };

/** Counts changes of scene, so that one which arrives late is not begun. */
let changes = 0;

export function stopActiveScenes(): void {
  changes += 1;
  for (const kind of Object.keys(sceneHandles) as (keyof typeof sceneHandles)[]) {
    sceneHandles[kind]?.stop();
    sceneHandles[kind] = null;
  }
}

/** Ends the scene that runs, writes the game screen, fetches the new scene and begins it there. */
export async function mountScene<Kind extends keyof typeof sceneHandles, Run>(
  kind: Kind,
  hint: string,
  fetchScene: () => Promise<Run>,
  begin: (run: Run, canvas: HTMLCanvasElement, state: GameState) => (typeof sceneHandles)[Kind],
): Promise<void> {
  stopActiveScenes();
  const change = changes;
  const canvas = mountGameScreen(hint);
  try {
    const run = await fetchScene();
    if (change !== changes || !live.gameState) return;
    sceneHandles[kind] = begin(run, canvas, live.gameState);
  } catch (fault) {
    console.error(`[scene] ${kind}`, fault);
    if (change === changes) tellUnreached();
  }
}

/** Most often the connection is gone, or the site has been renewed since the page was opened. */
function tellUnreached(): void {
  const modal = openModal(
    'The Way Is Closed',
    html`<p class="event-prompt">This place could not be fetched. Your game is saved as it stands.</p>
      <div class="event-choices">
        <button class="event-choice" data-again><span class="choice-label">Set out again</span></button>
      </div>`,
    { seal: '道', required: true },
  );
  modal.querySelector('[data-again]')?.addEventListener('click', () => location.reload());
}

export const commonSceneOptions: SceneOptions = {
  onFrame: (dt) => tickClock(dt),
  onMoved: () => saveStep(),
  getDayFraction: () => Math.min(0.999, Math.max(0, live.dayFraction)),
  isPaused: () => isGamePaused(),
  isMovementLocked: () => isMovementBlocked(),
  contacts: () => (live.gameState ? contactsIn(live.gameState) : []),
};

/** Begins the scene in which the state says that the player is. Who waits for it may speak to it through its handle. */
export async function enterScene(): Promise<void> {
  const state = live.gameState;
  const areas = areasToCome();
  if (areas) {
    try {
      await areas;
    } catch (fault) {
      console.error('[scene] the areas of the game', fault);
      tellUnreached();
      return;
    }
  }
  if (!state || state !== live.gameState) return;
  if (!installed.scenes[state.scene]) returnToSettlement(state);
  await installed.scenes[state.inside ? 'interior' : state.scene]?.(state);
  bringTheRest();
}

/** Every change of place: it is made and saved, and then the new scene begins. One that returns false has come to nothing. */
export async function go(change: (state: GameState) => unknown): Promise<void> {
  const state = live.gameState;
  const indoors = state?.inside;
  if (!state || change(state) === false) return;
  if (state.inside !== indoors) hearPage('door');
  saveGame();
  await enterScene();
}
