/** Out onto the map of the province, and what can be done there. */
import { nearestLordId } from '../../rules/crime/crime-record';
import { enterEstate } from '../../rules/game/whereabouts';
import { renderHud } from '../shell/game-screen';
import { installed } from '../shell/installed';
import { isAtLeisure } from '../shell/matters';
import { commonSceneOptions, enterScene, go, mountScene } from '../shell/scenes';
import { enterVillage } from '../towns/enter';

export function enterWorldMapScene(): Promise<void> {
  return mountScene(
    'worldMap',
    'Tap to travel · tap a nearby entrance again or press Enter to explore · WASD / arrows and E also work',
    async () => (await import('./scene')).runWorldMapScene,
    (run, canvas, running) => {
      const { homestead } = running;
      let lordId = nearestLordId(running);
      return run(canvas, running, {
        ...commonSceneOptions,
        ...installed.road,
        onFrame(dt) {
          commonSceneOptions.onFrame(dt);
          // With a new rank a lord may grant land overnight, which the map must show.
          if (running.homestead !== homestead && isAtLeisure()) void enterScene();
        },
        onMoved() {
          commonSceneOptions.onMoved();
          // Another lord has another price on the head, or none.
          if (nearestLordId(running) === lordId) return;
          lordId = nearestLordId(running);
          renderHud();
        },
        onEnterVillage: enterVillage,
        onEnterEstate: () => go(enterEstate),
      });
    },
  );
}
