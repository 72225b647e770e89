/** Into the streets of a settlement, and what can be done there. */
import { arriveInVillage } from '../../rules/game/arrival';
import { ensureVillage, takeToTheRoad } from '../../rules/game/whereabouts';
import { campaignsAt, standsAlone } from '../../rules/province/campaign-battle';
import { foeQuestInVillage } from '../../rules/undertakings/quests';
import { enterBuilding } from '../interiors/enter';
import { openNpcPanel } from '../people/npc-panel';
import { installed } from '../shell/installed';
import { addJournal, live } from '../shell/live';
import { whenAtLeisure } from '../shell/matters';
import { showToast } from '../shell/notices';
import { commonSceneOptions, go, mountScene } from '../shell/scenes';

/** From the road into the settlement. */
export async function enterVillage(villageId: string): Promise<void> {
  // Without a running game or a settlement of this id nothing happens, and no scene is changed.
  const state = live.gameState;
  const village = state && ensureVillage(state, villageId);
  if (!village) return;
  await go(() => {
    for (const line of arriveInVillage(state, village)) addJournal(line);
    // Battles are looked up just where a battlefield scene is installed; otherwise the toast would
    // offer a command that leads nowhere.
    const campaigns = installed.scenes.battlefield ? campaignsAt(state, villageId) : [];
    if (campaigns.length > 0) {
      // One campaign in which the player does not stand alone is enough for the message about the
      // gathering army.
      const isAlone = campaigns.every((campaign) => standsAlone(state, campaign));
      showToast(
        isAlone
          ? 'No garrison stands here. Choose Join battle to take the field alone.'
          : 'Your army is gathering here. Choose Join battle to take the field.',
      );
    }
  });
  // Asked after `go` has been awaited, so the arrival comes before the foe. The meeting itself
  // waits for leisure, and without a handler for it nothing follows.
  const foe = foeQuestInVillage(state);
  if (foe) whenAtLeisure(state, () => installed.road.onQuestBandit?.(foe.id));
}

/**
 * The scene's code is loaded on demand. `onWater` is left out entirely when no fishing is
 * installed, instead of being passed as undefined.
 */
export function enterSettlementScene(): Promise<void> {
  return mountScene(
    'village',
    'WASD / arrows or tap to move · E to enter · Leave to travel · time flows below',
    async () => (await import('./scene')).mountVillageScene,
    (run, canvas, running) =>
      run(canvas, running, {
        ...commonSceneOptions,
        onInteract: ({ id }) => enterBuilding(id),
        onInteractNpc: openNpcPanel,
        onEnterHouse: enterBuilding,
        onLeaveVillage: () => go(takeToTheRoad),
        ...(installed.fish && { onWater: installed.fish }),
      }),
  );
}
