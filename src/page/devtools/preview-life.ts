/** A life to try scenes in: a young province with its people, of which nothing is kept. */
import { sampleRealm } from '../../rules/days/sample-realm';
import type { GameState } from '../../rules/state';
import { live } from '../shell/live';
import { PREVIEW_PLAYER } from './mock-people';
import { previewSeed } from './preview-stage';

export function beginPreviewLife(): GameState {
  // As in practice fights, the player's own game is left alone.
  const address = new URL(location.href);
  address.searchParams.set('battleTest', '');
  history.replaceState(null, '', address);
  document.body.classList.add('ingame');
  document.body.classList.toggle('touch-capable', navigator.maxTouchPoints > 0);
  const state = sampleRealm(previewSeed());
  state.coin = 900;
  Object.assign(state.person, { name: PREVIEW_PLAYER.name, gender: PREVIEW_PLAYER.gender });
  state.heroModel = 0;
  live.gameState = state;
  return state;
}
