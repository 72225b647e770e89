/*
 * Answers null for every state and draws nothing from the generator.
 */
import type { Rng } from '../core/rng';
import type { CrimeEncounter } from '../records/events';
import type { GameState } from '../state';
export function rollCrimeEncounter(_state: GameState, _rng: Rng): CrimeEncounter | null {
  return null;
}
