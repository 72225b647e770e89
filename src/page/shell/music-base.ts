/** The theme that lies under a scene, until something louder is laid over it. */
import { seasonName } from '../../rules/base/calendar';
import { nodeOf } from '../../rules/world/places';
import { musicEngine } from '../audio/music-engine';
import { live } from './live';

type PlaceKind = 'capital' | 'castle' | 'town';

function placeKind(villageId: string): PlaceKind {
  const node = live.gameState && nodeOf(live.gameState, villageId);
  // A capital that is also a castle seat counts as 'capital', since this test comes first. Without
  // a running game, or when no node is found, the answer falls through to 'town'.
  if (node?.isCapital) return 'capital';
  return node?.isCastleSeat ? 'castle' : 'town';
}

export function setMusicBaseForScene(): void {
  const state = live.gameState;
  // The order matters: being inside a building is tested before the scene, so indoors the village
  // theme plays whatever state.scene says.
  if (!state) musicEngine.setBase('menu');
  else if (state.inside || state.scene === 'village') {
    const seed = state.currentVillageId;
    musicEngine.setBase('village', { seed, kind: placeKind(seed) });
  } else if (state.scene === 'battlefield') musicEngine.setBase('battle');
  else if (state.scene === 'estate') musicEngine.setBase('menu');
  else musicEngine.setBase('worldmap', { season: seasonName(state.day).toLowerCase() });
}
