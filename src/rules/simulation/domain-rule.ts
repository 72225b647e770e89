/*
 * Answers with a new empty list and leaves the state untouched.
 */
import type { GameState } from '../state';
export function tickDomain(_state: GameState): string[] {
  return [];
}
