/** Taking to one's heels before a guard or on the road. */
import { killHouseholdMember } from '../core/deaths';
import { rngFromState } from '../core/rng';
import { getTrait } from '../core/traits';
import type { CheckResult } from '../records/house';
import { type EscapeResult, resolveEscape } from '../services/crimes';
import { eventCheck } from '../simulation/event-kit';
import type { GameState } from '../state';

export interface Flight extends EscapeResult {
  check: CheckResult;
  /** Of the head's death, if it came to that. */
  journal: string[];
}

export function takeFlight(state: GameState, difficulty: number): Flight {
  const rng = rngFromState(state.rngState);
  const check = eventCheck({ state, rng, traitLookup: getTrait }, 'constitution', difficulty);
  const flight = resolveEscape(state, check.tier, rng);
  const journal = flight.playerDied ? killHouseholdMember(state, state.person, 'combat', rng) : [];
  state.rngState = rng.getState();
  return { ...flight, check, journal };
}
