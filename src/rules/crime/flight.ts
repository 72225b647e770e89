/** Taking to one's heels before a guard or on the road. */
import { withChance } from '../base/rng';
import { eventCheck } from '../days/event-kit';
import { getTrait } from '../people/traits';
import type { CheckResult } from '../records/house';
import type { GameState } from '../state';
import { type EscapeResult, resolveEscape } from './crimes';

/**
 * The constitution check and the escape draw from the same rng inside one withChance, check first,
 * because its tier decides how resolveEscape goes. The whole check is handed back beside the
 * result.
 */
export function takeFlight(state: GameState, difficulty: number): EscapeResult & { check: CheckResult } {
  return withChance(state, (rng) => {
    const check = eventCheck({ state, rng, traitLookup: getTrait }, 'constitution', difficulty);
    return { ...resolveEscape(state, check.tier, rng), check };
  });
}
