/** One canvas scene runs at a time. The game's state says which is wanted; it is written and saved before the scene begins. */
import { html } from 'lit-html';
import { interiorLayoutFor } from '../../rules/game/indoors';
import type { RoadActor, Village } from '../../rules/records/world';
import { nodeOf } from '../../rules/simulation/town-record';
import type { GameState } from '../../rules/state';
import { isWalkable, sceneHeight, sceneWidth } from '../../rules/world/collision';
import { buildEstateMap, findEstateSite } from '../../rules/world/estate';
import { buildVillage } from '../../rules/world/village';
import { openNpcPanel } from '../people/npc-panel';
import { isGamePaused, isMovementBlocked, tickClock } from './clock';
import type { SceneHandle, SceneOptions, VillageSceneHandle, WorldMapSceneHandle } from './contract';
import { live } from './live';
import { closeModals, openModal } from './modals';
import { enterBuilding, enterEstateScene, enterInteriorScene, enterVillage, leaveBuilding } from './places';
import { mountGameScreen } from './screens/game-screen';
import { saveGame, saveStep } from './storage';
import {
  enterExplorationScene,
  enterFieldBattleScene,
  openIronSandPanning,
  openQuestFoeConfrontation,
  openRoadActorMeeting,
  openSite,
  startBanditAmbush,
  startBeastHunt,
} from './yet-to-come';

/** The scenes are files of their own, fetched when somebody goes there. */
const SCENES = {
  village: async () => (await import('../towns/scene')).mountVillageScene,
  worldMap: async () => (await import('../worldmap/scene')).runWorldMapScene,
};

/** The handle of the scene that runs, under its kind; the others are null. */
export const sceneHandles: {
  exploration: SceneHandle | null;
  fieldBattle: SceneHandle | null;
  /** Also the estate's. */
  village: VillageSceneHandle | null;
  worldMap: WorldMapSceneHandle | null;
  interior: SceneHandle | null;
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
};

/** A settlement is built when somebody first needs it. Null where the map shows none of that id. */
export function ensureVillage(villageId: string): Village | null {
  const state = live.gameState;
  if (!state) return null;
  const node = nodeOf(state, villageId);
  if (!state.villages[villageId] && node) {
    state.villages[villageId] = buildVillage(state.seed, node, state.factions);
  }
  return state.villages[villageId] ?? null;
}

export function currentVillage(): Village | null {
  const state = live.gameState;
  return state?.villages[state.currentVillageId] ?? null;
}

/** Begins whatever scene the game is in. */
export function enterScene(): void {
  if (live.gameState?.scene === 'worldmap') enterWorldMapScene();
  else enterVillageScene();
}

/** Every scene but the world map. Who waits for it may speak to the scene through its handle. */
export async function enterVillageScene(): Promise<void> {
  const state = live.gameState;
  if (!state) return;
  if (state.scene === 'estate' && !state.inside) await enterEstateScene();
  else if (state.scene === 'exploration') enterExplorationScene();
  else if (state.scene === 'battlefield') enterFieldBattleScene();
  else if (!resumeInside(state)) await mountVillage();
}

/** Into the building that the player is in. One that is gone leaves the player in the settlement. */
function resumeInside(state: GameState): boolean {
  if (!state.inside) return false;
  const layout = interiorLayoutFor(state, state.inside);
  if (!layout) {
    state.inside = null;
    state.scene = 'village';
    state.pos = { ...(currentVillage()?.spawn ?? state.pos) };
    return false;
  }
  const { x, y } = state.pos;
  const within = x > 0 && y > 0 && x < sceneWidth(layout) && y < sceneHeight(layout);
  if (!within || !isWalkable(state.pos, layout)) state.pos = { ...layout.spawn };
  enterInteriorScene(layout);
  return true;
}

function mountVillage(): Promise<void> {
  return mountScene(
    'village',
    'WASD / arrows or tap to move · E to enter · Leave to travel · time flows below',
    SCENES.village,
    (run, canvas, running) =>
      run(canvas, running, {
        ...commonSceneOptions,
        onInteract: (structure) => {
          if (!isGamePaused()) enterBuilding(structure.id);
        },
        onInteractNpc: openNpcPanel,
        onEnterHouse: enterBuilding,
        onLeaveVillage: leaveVillageToMap,
      }),
  );
}

export async function enterWorldMapScene(): Promise<void> {
  if (!live.gameState) return;
  await mountScene(
    'worldMap',
    'Tap to travel · tap a nearby entrance again or press Enter to explore · WASD / arrows and E also work',
    SCENES.worldMap,
    (run, canvas, running) =>
      run(canvas, running, {
        ...commonSceneOptions,
        onEnterVillage: enterVillage,
        onEnterEstate: enterEstateFromMap,
        onEnterSite: openSite,
        onActorInteract: (actor: RoadActor) => openRoadActorMeeting(actor),
        onBeastEncounter: (actor: RoadActor, hunted: boolean) => startBeastHunt(actor, hunted),
        onBanditEncounter: (actor: RoadActor) => startBanditAmbush(actor),
        onQuestBandit: (questId) => {
          const quest = live.gameState?.quests.find(({ id }) => id === questId);
          if (quest) openQuestFoeConfrontation(quest);
        },
        onPan: openIronSandPanning,
      }),
  );
}

/** Out of the building, out of the estate or out of the settlement. */
export function leavePlace(): void {
  const state = live.gameState;
  if (!state) return;
  if (state.inside) leaveBuilding();
  else if (state.scene === 'estate') goToWorldMap();
  else leaveVillageToMap();
}

export async function leaveVillageToMap(): Promise<void> {
  const state = live.gameState;
  if (!state) return;
  const node = nodeOf(state, state.currentVillageId);
  if (node) state.worldPos = { ...node.pos };
  state.scene = 'worldmap';
  saveGame();
  await enterWorldMapScene();
}

/** From the estate to its place on the map. */
export async function goToWorldMap(): Promise<void> {
  const state = live.gameState;
  if (!state) return;
  state.worldPos = { ...(findEstateSite(state) ?? state.worldPos) };
  state.inside = null;
  state.scene = 'worldmap';
  saveGame();
  await enterWorldMapScene();
}

export function enterEstateFromMap(): void {
  const state = live.gameState;
  const village = state?.homestead && ensureVillage(state.homestead.villageId);
  if (!state || !village) return;
  const estate = buildEstateMap(state);
  state.currentVillageId = village.id;
  state.npcs = village.npcs;
  state.scene = 'estate';
  state.inside = null;
  state.pos = { ...(estate?.spawn ?? state.pos) };
  closeModals();
  saveGame();
  enterEstateScene();
}
