/** Every fight of the head begins where the clock finds it in the game: just begun, or left by a page that was closed. */
import { layDownArms } from '../../rules/combat/duels';
import type { GameState } from '../../rules/state';
import { runDuel } from './duels';
import { runCombatEncounter } from './encounter';

export function takeUpFight(state: GameState): boolean {
  const { combatEncounter, duel, person } = state;
  // Nobody fights on for the dead.
  if (!person.alive) {
    layDownArms(state);
    return false;
  }
  if (combatEncounter) {
    runCombatEncounter(state, combatEncounter);
    return true;
  }
  if (!duel) return false;
  if (runDuel(state, duel)) return true;
  layDownArms(state);
  return false;
}
