/** What the buildings of a settlement do for those who come in. One whose service is not built has none. */
import { daySlotOfFraction } from '../../rules/base/calendar';
import type { InteriorKind } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { StructureId } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { listInteriorOccupants, pickInteriorKeeper } from '../../rules/towns/interior/occupants';
import { installed, type Redraw, type Service } from './installed';
import { live } from './live';
import { isGamePaused } from './pause';

export const hasService = (kind: InteriorKind): boolean => installed.services[kind] !== undefined;

export function openBuilding(kind: InteriorKind): void {
  if (!isGamePaused()) installed.services[kind]?.open();
}

/** What other areas have brought to the screen of a building. */
export const boardsOf = (kind: InteriorKind, state: GameState, redraw: Redraw): unknown[] =>
  (installed.boards[kind] ?? []).map((board) => board(state, redraw));

/** What somebody offers as the keeper of the building that the player is in; null when they keep none. */
export function serviceOf(npc: Npc): Service | null {
  const state = live.gameState;
  if (!state?.inside || state.inside.startsWith('house-') || state.inside === 'homestead') return null;
  const kind = state.inside as StructureId;
  const slot = daySlotOfFraction(live.dayFraction);
  const occupants = listInteriorOccupants(state.npcs, kind, slot, state.day, state.currentVillageId);
  return pickInteriorKeeper(kind, occupants)?.id === npc.id ? (installed.services[kind] ?? null) : null;
}
