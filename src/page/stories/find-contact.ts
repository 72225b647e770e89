/** The way to whoever has to be spoken to next. */
import { stepOut } from '../../rules/game/whereabouts';
import type { StoryContact } from '../../rules/records/stories';
import type { GameState } from '../../rules/state';
import { personMet } from '../../rules/stories/company';
import { isInVillage, nodeNameOrId } from '../../rules/world/places';
import { enterBuilding } from '../interiors/enter';
import { closeModals } from '../shell/modals';
import { showToast } from '../shell/notices';
import { go, sceneHandles } from '../shell/scenes';
import { visitPerson } from '../travel/lists';
import { openRoadList } from '../travel/road-list';

/** `journey` is said to whoever has to travel there first. */
export async function findContact(
  state: GameState,
  { id, name, villageId, meeting }: StoryContact,
  journey = `Travel to ${nodeNameOrId(state, villageId)} to meet ${name}.`,
): Promise<void> {
  // Done before the cases part, so that it cannot shut what one of them opens afterwards.
  closeModals();
  if (meeting === 'homestead') {
    // A meeting at the homestead is only described, wherever the player is; nobody is walked
    // there.
    showToast(wayHome(state, name, nodeNameOrId(state, villageId)));
  } else if (state.scene !== 'village' || !isInVillage(state, villageId)) {
    // Also reached inside the right village's bounds when the scene is another one, since the
    // steps below need the village scene.
    openRoadList(villageId);
    showToast(journey);
  } else if (!meeting) {
    await visitPerson(id);
  } else {
    // Whoever already stands in the right building skips this. From another building the way leads
    // out first, and each change is awaited because the next step needs the scene it brings.
    if (state.inside !== meeting) {
      if (state.inside) await go(stepOut);
      sceneHandles.village?.goToStructure(meeting);
      await enterBuilding(meeting);
    }
    // People are compared by what `personMet` gives for them, not by their raw `npc.id`.
    sceneHandles.interior?.goToNpc((npc) => personMet(state, npc.id) === id);
  }
}

/**
 * Being inside is asked before the scene, so the nearest direction wins.
 */
function wayHome({ scene, inside }: GameState, name: string, village: string): string {
  if (inside === 'homestead') return `Walk up to ${name} inside your home and use the action control.`;
  if (scene === 'estate') {
    return `Enter the main house north of the estate courtyard, then speak with ${name}.`;
  }
  return `Visit your estate outside ${village} through its world-map entrance, then enter the main house to meet ${name}.`;
}
