/** Lists that spare the player looking for people and buildings. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { daySlotAt, seasonName } from '../../rules/base/calendar';
import { currentVillage, stepOut } from '../../rules/game/whereabouts';
import { genderOfLordIn, wordsUnder } from '../../rules/lords/ruler-words';
import { relationshipLabel } from '../../rules/people/bonds';
import { familyNameOf, genderSymbol, npcPrefixedName } from '../../rules/people/npc-stats';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { personMet } from '../../rules/stories/company';
import { listInteriorOccupants } from '../../rules/towns/interior/occupants';
import { nodeOf } from '../../rules/world/places';
import { builtAs } from '../../rules/world/village';
import { enterBuilding } from '../interiors/enter';
import { typeset } from '../kit/typeset';
import { openNpcPanel } from '../people/npc-panel';
import { metFaceUrl } from '../shell/faces';
import { contactsIn } from '../shell/installed';
import { live } from '../shell/live';
import { closeModals, openModal } from '../shell/modals';
import { go, sceneHandles } from '../shell/scenes';
import { buildingFront } from '../towns/paint/building-styles';

/**
 * Splits the living into quest contacts and others, contacts on top; within each group the order
 * of `state.npcs` stays. The rows show the state as it was on opening, while a click passes on
 * just the id, and `visitPerson` looks everything up afresh.
 */
export function openPeopleList(): void {
  const state = live.gameState;
  if (!state) return;
  // A set, because it is asked twice for every living person.
  const contacts = new Set(contactsIn(state));
  const people = state.npcs.filter(({ alive }) => alive);
  const first = people.filter(({ id }) => contacts.has(id));
  const others = people.filter(({ id }) => !contacts.has(id));
  openModal(
    'The People',
    html`<div class="offers">
      ${first.map((npc) => personRow(state, npc, true))} ${others.map((npc) => personRow(state, npc, false))}
    </div>`,
    { seal: '衆', subtitle: 'Citizens of the village — visit any of them', wide: true },
  );
}

/**
 * The row is one button, so a click anywhere on it sets out. Without a face the span stays empty
 * but in place, which keeps the columns of the row.
 */
function personRow(state: GameState, npc: Npc, isContact: boolean): TemplateResult {
  const face = metFaceUrl(state, npc);
  return html`<button class="offer ${isContact ? 'contact' : ''}" data-visit=${npc.id} @click=${() => visitPerson(npc.id)}>
    <span class="face">${face ? html`<img src=${face} alt="" />` : nothing}</span>
    <span>
      <b>
        ${npcPrefixedName(npc, state)} ${genderSymbol(npc.gender)}${npc.spouse ? ' · your spouse' : nothing}
        ${isContact ? html`<span class="flag">⚑ quest contact</span>` : nothing}
      </b>
      <small>${npc.age} yrs · House of ${familyNameOf(npc)} · ${typeset(wordsUnder(genderOfLordIn(state, state.currentVillageId), npc.title))}</small>
    </span>
    <span><small>${relationshipLabel(npc)}</small>Visit ›</span>
  </button>`;
}

/** Somebody who is in the same building as the player: seen there, or due there by now. */
function personInRoom(state: GameState, npcId: string): Npc | undefined {
  // Gives the record only if the person is alive and the player is inside a building; otherwise
  // undefined, and the caller goes by way of the street.
  const { inside, npcs, day, currentVillageId } = state;
  const npc = npcs.find(({ id, alive }) => alive && id === npcId);
  if (!inside || !npc) return undefined;
  // Both ids go through `personMet` before they are compared, so two ids that it resolves to the
  // same person count as a match. Without an interior scene this is undefined and the timetable
  // below decides.
  const isSeen = sceneHandles.interior?.isHere(({ id }) => personMet(state, id) === personMet(state, npcId));
  const slot = daySlotAt(live.dayFraction);
  // Being due here in this part of the day is enough, even if the scene does not show the person.
  // `includes` compares by reference, so the occupants have to be the very records of
  // `state.npcs`.
  return isSeen || listInteriorOccupants(npcs, inside, slot, day, currentVillageId).includes(npc) ? npc : undefined;
}

/** Walks up to somebody in the settlement, out of the building first. */
export async function visitPerson(npcId: string): Promise<void> {
  // The list closes first, so that it does not lie over the panel or the street.
  closeModals();
  const state = live.gameState;
  // Has to be asked before stepping out, since the answer depends on `inside`. Somebody in the
  // same room is spoken to on the spot and the player stays indoors.
  const roommate = state && personInRoom(state, npcId);
  if (roommate) {
    openNpcPanel(roommate);
    return;
  }
  // Awaited, so that the player is out before the village is told to walk; its handle is read only
  // afterwards. Where there is no village scene, nothing more happens.
  if (state?.inside) await go(stepOut);
  sceneHandles.village?.goToNpc(npcId);
}

/** Out of whatever house the head is in, and into another one of the settlement. */
async function visitBuilding(structureId: string): Promise<void> {
  closeModals();
  // Whoever is already in that building stays there, and only the list closes.
  if (live.gameState?.inside === structureId) return;
  // From another house the way leads through the street first, and the step out has to be finished
  // before the walk begins.
  if (live.gameState?.inside) await go(stepOut);
  sceneHandles.village?.goToStructure(structureId);
  enterBuilding(structureId);
}

/**
 * Opens nothing without a game or outside a settlement. Each structure gets a row in the village's
 * own order, and a click hands its id to `visitBuilding`.
 */
export function openPlacesList(): void {
  const state = live.gameState;
  const village = state && currentVillage(state);
  if (!village) return;
  const node = nodeOf(state, village.id);
  // What `buildingFront` needs to choose the picture of a front. A village without a node on the
  // map counts as a town; `as const` keeps that word a literal type instead of a plain string.
  const town = { village, stature: node ? builtAs(node) : 'town', season: seasonName(state.day) } as const;
  openModal(
    'Places',
    html`<div class="offers">
      ${village.structures.map(
        (structure) => html`<button class="offer" data-goto=${structure.id} @click=${() => visitBuilding(structure.id)}>
          <img class="front" src="./${buildingFront(town, structure)}" alt="" />
          <span><b>${typeset(structure.name)}</b><small>${structure.verb}</small></span>
          <span>Go ›</span>
        </button>`,
      )}
    </div>`,
    { seal: '町', subtitle: 'Walk to a hub building — you enter on arrival', wide: true },
  );
}
