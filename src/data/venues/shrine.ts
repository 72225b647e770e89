/** What a shrine asks, and what it gives. */
import type { OutcomeTier } from '../../rules/records/people';

/** Prayer, rites for the dead and atonement take as long. */
export const RITE_DAYS = 2;

export const PRAYER_DIFFICULTY = 50;
export const PRAYER_OFFERING = { coin: 10, piety: 1, modifier: 8 } as const;
export const PRAYER_HONOR: Readonly<Record<OutcomeTier, number>> = {
  'critical-success': 4,
  success: 2,
  mixed: 0,
  failure: 0,
  disaster: -3,
};

/** For those whose piety is known. */
export const BLESSING = {
  piety: 40,
  coin: 20,
  id: 'monks-blessing',
  label: "The monk's blessing",
  modifier: 4,
  days: 20,
} as const;

/** The hall of a shrine helps whoever sits in it. */
export const SHRINE_HALL_BONUS = 5;
export const ZAZEN_DAYS = 1;
