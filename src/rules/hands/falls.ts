/** Breathing under a waterfall: a ring closes with every breath, and the breath is held when it lies over the circle. */

export type BreathGrade = 'perfect' | 'good' | 'shallow' | 'miss';

export const BREATH_WORTH: Readonly<Record<BreathGrade, number>> = { perfect: 1, good: 0.7, shallow: 0.3, miss: 0 };

/** Radii in pixels. */
const OPEN_RING = 300;
export const HELD_RING = 78;
const PERFECT_WITHIN = 10;
export const GOOD_WITHIN = 32;
/** Below this the breath is over. */
const CLOSED_RING = 2;
const BREATH_S = 1.7;

/** `breath` is in seconds since it began. */
export const ringAt = (breath: number): number => OPEN_RING * (1 - Math.min(1, breath / BREATH_S));

export const isBreathLost = (breath: number): boolean => ringAt(breath) < CLOSED_RING;

export function gradeBreath(ring: number): BreathGrade {
  const off = Math.abs(ring - HELD_RING);
  if (off <= PERFECT_WITHIN) return 'perfect';
  return off <= GOOD_WITHIN ? 'good' : 'shallow';
}

/** 0 to 1 */
export const meanBreath = (grades: readonly BreathGrade[]): number =>
  grades.reduce((sum, grade) => sum + BREATH_WORTH[grade], 0) / Math.max(1, grades.length);

export const cleanBreaths = (grades: readonly BreathGrade[]): number =>
  grades.filter((grade) => BREATH_WORTH[grade] >= BREATH_WORTH.good).length;
