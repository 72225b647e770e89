/** What befalls the towns of the head's own domain is not left to the journal: somebody comes and tells it, once. */
import { TOWN_TIDINGS } from '../../data/province/town-tidings';
import { tellAfresh } from '../days/telling';
import type { TownEconomy, TownPlight } from '../records/province';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { ownVillages } from './domain-record';

/** Older news has gone stale on the road. */
const FRESH_DAYS = 10;

export function sendWord(state: GameState, { lordId }: WorldNode, town: TownEconomy, plight: TownPlight): void {
  // A town holds a single piece of untold news, so a later plight replaces one not yet told.
  if (lordId === state.ownedFaction) town.untold = { plight, day: state.day };
}

function untoldTown(state: GameState): { villageId: string; town: TownEconomy } | null {
  for (const { villageId } of ownVillages(state)) {
    const town = state.economy?.towns[villageId];
    // News exactly ten days old still counts; at eleven it is passed over but stays on the record
    // until sendWord overwrites it.
    if (town?.untold && state.day - town.untold.day <= FRESH_DAYS) return { villageId, town };
  }
  return null;
}

/**
 * Looks without using up the news, so it can be asked repeatedly before nextWordFromTown.
 */
export const hasWordFromTown = (state: GameState): boolean => untoldTown(state) !== null;

export interface WordFromTown {
  villageId: string;
  plight: TownPlight;
  title: string;
  words: string;
}

/** Told once. */
export function nextWordFromTown(state: GameState): WordFromTown | null {
  const found = untoldTown(state);
  if (!found) return null;
  const { villageId, town } = found;
  const { plight } = town.untold!;
  // The plight is read out before this removal. Without the removal, the next call would find the
  // same town again and never reach another.
  delete town.untold;
  const { title, words, seen } = TOWN_TIDINGS[plight];
  // On the world map the player counts as absent, even if the current village is this town.
  const isThere = villageId === state.currentVillageId && state.scene !== 'worldmap';
  // The search must succeed, as untoldTown took the id from this same list.
  const { name } = ownVillages(state).find((node) => node.villageId === villageId)!;
  return {
    villageId,
    plight,
    title: title.replace('{town}', name),
    words: tellAfresh(state, `town/${plight}${isThere ? '/seen' : ''}`, isThere ? seen : words, { town: name }),
  };
}
