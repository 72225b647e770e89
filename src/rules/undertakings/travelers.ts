/** Strangers who stay for a while at an inn and have something to tell. None is on the way so far. */
import type { GameState } from '../state';

/** Daily: guests come and go. */
export function tickTravelerVisits(_state: GameState): string[] {
  return [];
}
