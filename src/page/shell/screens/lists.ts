/** Lists that spare the player looking for people and buildings. */
import { html, nothing } from 'lit-html';
import { relationshipLabel } from '../../../rules/core/bonds';
import { familyNameOf, genderSymbol, npcPrefixedName } from '../../../rules/core/npc-stats';
import { live } from '../live';
import { closeModals, openModal } from '../modals';
import { enterBuilding, leaveBuilding } from '../places';
import { currentVillage, sceneHandles } from '../scenes';

/**
 * Lists only the living, each as a button that carries the person's id in data-visit, which the
 * listener below passes to visitPerson. Without a running game no window opens.
 */
export function openPeopleList(): void {
  const state = live.gameState;
  if (!state) return;
  const modal = openModal(
    'The People',
    html`<div class="offers">
      ${state.npcs
        .filter(({ alive }) => alive)
        .map(
          (npc) => html`<button class="offer" data-visit=${npc.id}>
            <span>
              <b>${npcPrefixedName(npc, state)} ${genderSymbol(npc.gender)}${npc.spouse ? ' · your spouse' : nothing}</b>
              <small>${npc.age} yrs · House of ${familyNameOf(npc)} · ${npc.title}</small>
            </span>
            <span>${relationshipLabel(npc)} · Visit ›</span>
          </button>`,
        )}
    </div>`,
    { seal: '衆', subtitle: 'Citizens of the village — visit any of them', wide: true },
  );
  // One listener on the window serves every row. A click may land on the name or the small print
  // inside a button, so closest climbs to the row that holds the id; a click beside the rows finds
  // none, and the empty object keeps the destructuring from throwing.
  modal.addEventListener('click', (event) => {
    const { visit } = (event.target as Element).closest<HTMLElement>('[data-visit]')?.dataset ?? {};
    if (visit) visitPerson(visit);
  });
}

/**
 * The order matters: the window is closed, then a building is left and waited for, and only then
 * is the village handle read. Stopping a scene clears its handle, so one read before the wait
 * could be null or out of date.
 */
async function visitPerson(npcId: string): Promise<void> {
  closeModals();
  if (live.gameState?.inside) await leaveBuilding();
  // When no village scene runs, the visit ends here without a word.
  sceneHandles.village?.goToNpc(npcId);
}

/**
 * Needs a current village, for its structures are the rows; without one nothing opens.
 */
export function openPlacesList(): void {
  const village = currentVillage();
  if (!village) return;
  const modal = openModal(
    'Places',
    html`<div class="offers">
      ${village.structures.map(
        ({ id, name, verb }) => html`<button class="offer" data-goto=${id}>
          <span><b>${name}</b><small>${verb}</small></span>
          <span>Go ›</span>
        </button>`,
      )}
    </div>`,
    { seal: '町', subtitle: 'Walk to a hub building — you enter on arrival' },
  );
  modal.addEventListener('click', (event) => {
    const { goto } = (event.target as Element).closest<HTMLElement>('[data-goto]')?.dataset ?? {};
    // A click between the rows carries no id and leaves the window open.
    if (!goto) return;
    closeModals();
    sceneHandles.village?.goToStructure(goto);
    enterBuilding(goto);
  });
}
