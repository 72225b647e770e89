/** Tasks beyond the settlements that a patron sets the head. Nobody hands them out so far. */
import type { GameState } from '../state';

/** Daily: what was not done in time is taken back. */
export function lapseFieldAssignments(_state: GameState): string[] {
  return [];
}
