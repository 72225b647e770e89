/** Taking to one's heels before a guard or on the road. */
import { withChance } from '../core/rng';
import { getTrait } from '../core/traits';
import type { CheckResult } from '../records/house';
import { type EscapeResult, resolveEscape } from '../services/crimes';
import { eventCheck } from '../simulation/event-kit';
import type { GameState } from '../state';

/**
 * The check's tier decides how resolveEscape goes, and both draw from the one rng of withChance,
 * so swapping them would change the outcome for a given state.
 */
export function takeFlight(state: GameState, difficulty: number): EscapeResult & { check: CheckResult } {
  return withChance(state, (rng) => {
    const check = eventCheck({ state, rng, traitLookup: getTrait }, 'constitution', difficulty);
    // Spread first, so the check made here stands.
    return { ...resolveEscape(state, check.tier, rng), check };
  });
}
