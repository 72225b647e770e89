/*
 * Answers with a new empty list and draws nothing from the generator.
 */
import type { Rng } from '../core/rng';
import type { GameState } from '../state';
export function tickEconomy(_state: GameState, _rng: Rng): string[] {
  return [];
}
