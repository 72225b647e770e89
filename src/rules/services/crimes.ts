/*
 * Answers with a new empty list and reads neither argument.
 */
import type { GameState } from '../state';
export function decayCrime(_state: GameState, _seasonStart: boolean): string[] {
  return [];
}
