/** Into a building, and what can be done there. */
import { distanceBetween } from '../../rules/base/geometry';
import { extraOccupants, interiorLayoutFor, isPlayerHome } from '../../rules/game/indoors';
import { findFooting, returnToSettlement, stepInto, stepOut } from '../../rules/game/whereabouts';
import type { Point } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { openNpcPanel } from '../people/npc-panel';
import { installed } from '../shell/installed';
import { isGamePaused } from '../shell/pause';
import { commonSceneOptions, go, mountScene } from '../shell/scenes';
import { openBuilding } from '../shell/venues';

/** "homestead", "house-" and an index, or a structure id. */
export async function enterBuilding(key: string): Promise<void> {
  if (!isGamePaused()) await go((state) => stepInto(state, key));
}

export async function enterInteriorScene(state: GameState): Promise<void> {
  const layout = interiorLayoutFor(state, state.inside ?? '');
  if (!layout) return go(returnToSettlement);
  findFooting(state, layout);
  layout.stations = layout.stations.filter(({ id }) => installed.stations[id]);
  const isOwnManor = layout.kind === 'manor' && isPlayerHome(state, layout);
  const lordsPlace = layout.anchors.find(({ role }) => role === 'keeper')?.pos ?? null;
  /** Where the player sat down in the lord's place. */
  let seatedAt: Point | null = null;
  const holdCouncil = (): void => {
    seatedAt = { ...state.pos };
    installed.holdCouncil?.();
  };
  const isServed = isOwnManor ? installed.holdCouncil : installed.services[layout.kind];
  await mountScene(
    'interior',
    'WASD / arrows or tap to move · E to speak or use · the door (or Leave) steps out',
    async () => (await import('./scene')).runInteriorScene,
    (run, canvas, running) =>
      run(canvas, running, layout, {
        ...commonSceneOptions,
        onInteractNpc: (npc) => openNpcPanel(npc),
        onFixture: isServed && (isOwnManor ? holdCouncil : () => openBuilding(layout.kind)),
        onStation: (id) => installed.stations[id]?.(),
        onLeave: () => go(stepOut),
        extraOccupants: () => extraOccupants(state, layout),
        isPlayerResidence: isOwnManor,
        playerSeat: () => (seatedAt && distanceBetween(state.pos, seatedAt) <= 1 ? lordsPlace : null),
      }),
  );
}
