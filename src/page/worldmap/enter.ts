/** Out onto the map of the province, and what can be done there. */
import { enterEstate } from '../../rules/game/whereabouts';
import { installed } from '../shell/installed';
import { commonSceneOptions, go, mountScene } from '../shell/scenes';
import { enterVillage } from '../towns/enter';

export function enterWorldMapScene(): Promise<void> {
  return mountScene(
    'worldMap',
    'Tap to travel · tap a nearby entrance again or press Enter to explore · WASD / arrows and E also work',
    async () => (await import('./scene')).runWorldMapScene,
    (run, canvas, running) =>
      run(canvas, running, {
        ...commonSceneOptions,
        ...installed.road,
        onEnterVillage: enterVillage,
        onEnterEstate: () => go(enterEstate),
      }),
  );
}
