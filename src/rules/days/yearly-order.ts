/** What is put in order once a year in every settlement, so that the province stays peopled and forgets its dead. */
import { DAYS_PER_YEAR, yearOfDay } from '../base/calendar';
import { residentIdOf } from '../family/kinship';
import { pruneLineage } from '../family/lineage';
import { copyTraitsToSpouseNpc } from '../people/bonds';
import { allNpcLists } from '../people/npc-lookup';
import { arrivedIn, peopleSettlement } from '../people/population';
import type { GameState } from '../state';

/** Days for which the dead are remembered by the settlement they lived in. */
const GENERATION = 20 * DAYS_PER_YEAR;

/**
 * On the first day of the year, or at the first load when an older version had left it undone. Draws nothing, so a
 * game that was loaded goes on exactly like one that was not.
 */
export function keepYearlyOrder(state: GameState): void {
  const year = yearOfDay(state.day);
  if (state.orderedYear === year) return;
  state.orderedYear = year;
  forgetTheDead(state);
  for (const village of Object.values(state.villages)) {
    peopleSettlement(village.npcs, village, arrivedIn(state.day));
    copyTraitsToSpouseNpc(village.npcs, state.spouse);
  }
  pruneLineage(state);
}

/** Parents of the living stay, by whom kin is known, and whoever the book of the house speaks of. */
function forgetTheDead(state: GameState): void {
  const lists = allNpcLists(state);
  const kept = new Set(Object.keys(state.lineage).map(residentIdOf));
  for (const { lordNpcId } of state.factions) kept.add(lordNpcId);
  for (const npcs of lists) {
    for (const { alive, parentIds } of npcs) if (alive) for (const id of parentIds) kept.add(id);
  }
  for (const npcs of lists) {
    for (const npc of npcs) if (!npc.alive) npc.diedDay ??= state.day;
    const staying = npcs.filter(({ id, diedDay }) => {
      return diedDay === undefined || state.day - diedDay < GENERATION || kept.has(id);
    });
    // The list of the current settlement is known to others: it stays the same list.
    npcs.splice(0, npcs.length, ...staying);
  }
}
