/** What the leaves of the book of daily life have in common. */
import type { GameState } from '../../rules/state';
import type { HandSound } from '../audio/hand-sounds';

/** Writes the leaf anew, and at its foot what came of a deed. */
export type Tell = (told?: string, sound?: HandSound) => void;
export type LifeLeaf = (state: GameState, tell: Tell) => unknown;

/** What stands in the way of every deed alike is told once, above them all. */
export function commonReason(reasons: readonly (string | null)[]): string | null {
  const [first = null] = reasons;
  return reasons.every((reason) => reason === first) ? first : null;
}
