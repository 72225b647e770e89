/** Numbers of the duel. */

/** From the weakest to the best. */
export type DuelTemperament = 'clumsy' | 'wary' | 'fierce' | 'master';

/** How a foe fights. */
export interface FoeAiProfile {
  /** Seconds between two thoughts. */
  thinkMin: number;
  thinkMax: number;
  /** Chance at a thought to cut when nothing invites it. */
  aggression: number;
  /** Chance that such a cut is only feigned. */
  feint: number;
  /** The distance it likes, as a share of its reach. */
  press: number;
  /** Chance at a thought to use an opening. */
  punish: number;
  /** Chance to see a cut coming. */
  readWindup: number;
  /** Chance at a thought to move the guard. */
  guardShift: number;
  /** The share of life below which it yields; 0 never. */
  yieldAt: number;
  windupMult: number;
}
