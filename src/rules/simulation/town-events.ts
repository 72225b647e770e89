/** What befalls whole settlements. */
import type { GameState } from '../state';

/**
 * The unrest after a ruler's death, once for each ruler; the line to report, if any. Settlements keep no treasury or
 * garrison so far, so nothing in them can be shaken.
 */
export function rulerDeathUnrest(
  _state: GameState,
  _factionId: string,
  _rulerNpcId: string,
  _violent: boolean,
  _imperial = false,
  _extraVillageIds: readonly string[] = [],
): string[] {
  return [];
}
