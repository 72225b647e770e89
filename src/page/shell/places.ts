/** Walking into settlements, buildings and the estate, and out again. */
import { ensureVenueKeepers } from '../../rules/core/population';
import { arriveInVillage, isWarGathering } from '../../rules/game/arrival';
import { welcomeWords } from '../../rules/game/first-words';
import {
  doorPosition,
  extraOccupants,
  interiorLayoutFor,
  isPlayerHome,
  retainerWalkers,
} from '../../rules/game/indoors';
import type { InteriorLayout } from '../../rules/records/interior';
import type { Point, Structure } from '../../rules/records/world';
import { MAX_ENERGY } from '../../rules/simulation/energy';
import { buildEstateMap } from '../../rules/world/estate';
import { distanceBetween } from '../../rules/world/geometry';
import { openNpcPanel } from '../people/npc-panel';
import { sleep } from '../services/lodging';
import { isGamePaused } from './clock';
import { addJournal, live } from './live';
import { showToast } from './notices';
import {
  commonSceneOptions,
  currentVillage,
  ensureVillage,
  enterVillageScene,
  enterWorldMapScene,
  goToWorldMap,
  mountScene,
  sceneHandles,
  stopActiveScenes,
} from './scenes';
import { saveGame } from './storage';
import { hasService, openBuilding } from './venues';
import { canTakeTheField, openDomainCouncil, openEstateModal, openFieldsModal } from './yet-to-come';

/** The yard before the house of the estate. */
const ESTATE_DOOR: Point = { x: 512, y: 375 };
const REST_HEALTH = 8;

export async function enterVillage(villageId: string): Promise<void> {
  const state = live.gameState;
  const village = ensureVillage(villageId);
  if (!state || !village) return;
  stopActiveScenes();
  // Taken before arriveInVillage receives the state, so nothing the arrival writes there can
  // change the answer used for the welcome below.
  const isStranger = !state.visitedIds.includes(villageId);
  for (const line of arriveInVillage(state, village)) addJournal(line);
  if (canTakeTheField() && isWarGathering(state, villageId)) {
    showToast('Your army is gathering here. Choose Join battle to take the field.');
  }
  // Written before the scene is awaited, so a reload while it is still loading already finds the
  // arrival in the save.
  saveGame();
  await enterVillageScene();
  if (isStranger) sceneHandles.village?.welcome(welcomeWords(state));
}

/** "homestead", "house-" and an index, or a structure id. */
export function enterBuilding(key: string): void {
  const state = live.gameState;
  if (!state || isGamePaused()) return;
  const village = currentVillage();
  // Plain houses are passed over. This runs before the layout is asked for, so the layout and the
  // scene both work from the npcs as this call leaves them.
  if (village && !key.startsWith('house-')) {
    const venues = village.structures.map(({ id }) => id);
    ensureVenueKeepers(state.npcs, village.id, venues);
  }
  const layout = interiorLayoutFor(state, key);
  // Nothing has been stopped or moved yet, so a key without a layout leaves the player in the
  // running scene.
  if (!layout) return;
  stopActiveScenes();
  state.inside = key;
  // A copy, so that later changes to the player's position cannot write into the layout's own
  // spawn point.
  state.pos = { ...layout.spawn };
  saveGame();
  enterInteriorScene(layout);
}

/** What can be done at the places of a building besides its service. */
const STATION_DEEDS: Partial<Record<string, () => void>> = { 'home-rest': restAtHome };

/** Where the player sat down in the lord's place. */
let seatedAt: Point | null = null;

export function enterInteriorScene(layout: InteriorLayout): void {
  // Stations without a deed are dropped from the layout that was handed in, so the scene offers
  // none that would do nothing.
  layout.stations = layout.stations.filter(({ id }) => STATION_DEEDS[id]);
  // In the player's own manor the fixture opens the council, even where the building has a
  // service.
  const isOwnManor = layout.kind === 'manor' && live.gameState !== null && isPlayerHome(live.gameState, layout);
  const service = hasService(layout.kind) ? () => openBuilding(layout.kind) : undefined;
  const lordsPlace = layout.anchors.find(({ role }) => role === 'keeper')?.pos ?? null;
  // A seat taken in the building before must not count in this one, where the same coordinates
  // mean another spot.
  seatedAt = null;
  mountScene(
    'interior',
    'WASD / arrows or tap to move · E to speak or use · the door (or Leave) steps out',
    async () => (await import('../interiors/scene')).runInteriorScene,
    (run, canvas, state) =>
      run(canvas, state, layout, {
        ...commonSceneOptions,
        onInteractNpc: (npc) => openNpcPanel(npc),
        onFixture: isOwnManor ? holdCouncil : service,
        onStation: (id) => STATION_DEEDS[id]?.(),
        onLeave: leaveBuilding,
        extraOccupants: () => extraOccupants(state, layout),
        isPlayerResidence: isOwnManor,
        // The player is seated while within 1 of the spot where the council was called. Called at
        // (5, 5), it still holds at (5, 6) but gives null at (5, 7). Walking away does not clear
        // seatedAt, so coming back seats the player again.
        playerSeat: () => (seatedAt && distanceBetween(state.pos, seatedAt) <= 1 ? lordsPlace : null),
      }),
  );
}

function holdCouncil(): void {
  const state = live.gameState;
  if (!state || isGamePaused()) return;
  // Copied, because a shared object would follow the player and the distance in playerSeat would
  // stay 0.
  seatedAt = { ...state.pos };
  openDomainCouncil();
}

function restAtHome(): void {
  const state = live.gameState;
  if (!state || isGamePaused()) return;
  const wake = (): void => {
    state.energy = MAX_ENERGY;
    // Energy is filled outright, but health only gains REST_HEALTH up to 100: 60 becomes 68, and
    // 95 becomes 100.
    state.person.health = Math.min(100, state.person.health + REST_HEALTH);
  };
  sleep(state, 1, wake, () => showToast('A night at home restores your energy and helps your wounds heal.'));
}

export async function leaveBuilding(): Promise<void> {
  const state = live.gameState;
  if (!state?.inside) return;
  // This and the door below are worked out from state.inside, so both must come before it is
  // cleared. A homestead key without a homestead on record leads out to the village.
  const isEstate = state.inside === 'homestead' && state.homestead !== null;
  const village = currentVillage();
  const door = village && doorPosition(village, state.inside);
  stopActiveScenes();
  state.inside = null;
  state.scene = isEstate ? 'estate' : 'village';
  // Outside the estate the building's door is tried first, then the village's spawn, and last the
  // player stays at the present position.
  state.pos = { ...(isEstate ? ESTATE_DOOR : (door ?? village?.spawn ?? state.pos)) };
  saveGame();
  await enterVillageScene();
}

export async function enterEstateScene(): Promise<void> {
  const state = live.gameState;
  const map = state && buildEstateMap(state);
  if (!state) return;
  // Without an estate to build, the player is put on the world map and saved there, so that a
  // reload does not lead back to a scene that cannot be shown.
  if (!map) {
    state.inside = null;
    state.scene = 'worldmap';
    saveGame();
    enterWorldMapScene();
    return;
  }
  // Each walker is a copy, so clearing homeId for this map leaves the objects from retainerWalkers
  // as they were.
  map.npcs = retainerWalkers(state).map((retainer) => ({ ...retainer, homeId: null }));
  const tier = state.homestead?.tier ?? 0;
  await mountScene(
    'village',
    'Walk to your home, steward, fields or drill yard · E / action to use · Leave returns to the road',
    async () => (await import('../towns/scene')).mountVillageScene,
    (run, canvas, running) =>
      run(canvas, running, {
        ...commonSceneOptions,
        map,
        fortified: tier >= 3,
        onInteract: usePlaceOfEstate,
        onInteractNpc: openNpcPanel,
        // Tier 0 also stands for no homestead at all; there is no house to enter then, so the
        // estate dialog opens instead.
        onEnterHouse: () => (tier > 0 ? enterBuilding('homestead') : openEstateModal()),
        onLeaveVillage: goToWorldMap,
      }),
  );
}

/**
 * Structures without a branch of their own lead to the council, so a new kind of place needs its
 * case added here.
 */
function usePlaceOfEstate({ id }: Structure): void {
  if (id === 'store') openEstateModal();
  else if (id === 'stable') openFieldsModal();
  else openDomainCouncil();
}
