/** Onto the player's own land, where the house stands among its fields. */
import { retainerWalkers } from '../../rules/game/indoors';
import { takeToTheRoad } from '../../rules/game/whereabouts';
import type { GameState } from '../../rules/state';
import { buildEstateMap } from '../../rules/world/estate';
import { enterBuilding } from '../interiors/enter';
import { openNpcPanel } from '../people/npc-panel';
import { installed } from '../shell/installed';
import { commonSceneOptions, go, mountScene } from '../shell/scenes';

export async function enterEstateScene(state: GameState): Promise<void> {
  const map = buildEstateMap(state);
  if (!map) return go(takeToTheRoad);
  for (const structure of map.structures) if (!installed.estate[structure.id]) structure.verb = '';
  map.npcs = retainerWalkers(state).map((retainer) => ({ ...retainer, homeId: null }));
  await mountScene(
    'village',
    'Walk to your home, steward, fields or drill yard · E / action to use · Leave returns to the road',
    async () => (await import('../towns/scene')).mountVillageScene,
    (run, canvas, running) =>
      run(canvas, running, {
        ...commonSceneOptions,
        map,
        fortified: (running.homestead?.tier ?? 0) >= 3,
        onInteract: ({ id }) => installed.estate[id]?.(),
        onInteractNpc: openNpcPanel,
        onEnterHouse: () => enterBuilding('homestead'),
        onLeaveVillage: () => go(takeToTheRoad),
      }),
  );
}
