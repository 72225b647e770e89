/** What the buildings of a settlement do for those who come in. One whose service is not built has none. */
import { daySlotAt } from '../../rules/base/calendar';
import { isOwnVillage } from '../../rules/province/domain-record';
import type { InteriorKind } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { StructureId } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { listInteriorOccupants, pickInteriorKeeper } from '../../rules/towns/interior/occupants';
import { installed, type Redraw, type Service } from './installed';
import { live } from './live';
import { isAtLeisure } from './matters';

export const hasService = (kind: InteriorKind): boolean => installed.services[kind] !== undefined;

export function openBuilding(kind: InteriorKind): void {
  if (isAtLeisure()) installed.services[kind]?.open();
}

/** What happens at the place from which a building is kept, given who is there. */
export function approachKeeper(kind: InteriorKind, keeper: Npc | null): void {
  const approach = installed.services[kind]?.approach;
  const isRuler = keeper?.role === 'lord' || keeper?.role === 'emperor';
  if (!approach || !isRuler) openBuilding(kind);
  else if (isAtLeisure()) approach(keeper, kind);
}

/** What other areas have brought to the screen of a building. */
export const boardsOf = (kind: InteriorKind, state: GameState, redraw: Redraw): unknown[] =>
  (installed.boards[kind] ?? []).map((board) => board(state, redraw));

/** Whoever receives people in the building that the player is in; nobody does in a house that is somebody's home. */
export function keeperHere(state: GameState): Npc | null {
  const { inside, npcs, day, currentVillageId } = state;
  if (!inside || inside.startsWith('house-') || inside === 'homestead') return null;
  const kind = inside as StructureId;
  const occupants = listInteriorOccupants(npcs, kind, daySlotAt(live.dayFraction), day, currentVillageId);
  return pickInteriorKeeper(kind, occupants) ?? null;
}

/** Whoever rules from a place without a hall, as after the loss of a castle, and so receives people at home. */
export function rulerWithoutHall({ factions, npcs, villages, currentVillageId }: GameState): Npc | null {
  const village = villages[currentVillageId];
  if (!village || village.structures.some(({ id }) => id === 'manor')) return null;
  const ruler = factions.find(({ id }) => id === village.lordId);
  return npcs.find(({ id, alive }) => alive && id === ruler?.lordNpcId) ?? null;
}

/** What somebody offers as the keeper of the building that the player is in; null when they keep none. */
export function serviceOf(npc: Npc): Service | null {
  const state = live.gameState;
  if (!state) return null;
  if (rulerWithoutHall(state)?.id === npc.id) return installed.services.manor ?? null;
  if (keeperHere(state)?.id !== npc.id) return null;
  // In the player's own hall nobody receives anybody in the ruler's place.
  if (state.inside === 'manor' && isOwnVillage(state, state.currentVillageId)) return null;
  return installed.services[state.inside as StructureId] ?? null;
}
