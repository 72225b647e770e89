/** Lifting bales to a beat: a striker runs to and fro along a track, and strength counts when it crosses the middle. */
import { clampBetween } from '../base/rng';

export type HeaveGrade = 'perfect' | 'good' | 'miss';

export const HEAVE_WORTH: Readonly<Record<HeaveGrade, number>> = { perfect: 1, good: 0.6, miss: 0 };

interface HeaveTask {
  /** Times that the striker runs to and fro in a second. */
  speed: number;
  /** Half of each window, as a share of the track. */
  goodHalf: number;
  perfectHalf: number;
}

/** `difficulty` from 0 to 100. */
export function heaveTask(difficulty: number): HeaveTask {
  const hard = clampBetween(difficulty / 100, 0, 1);
  return { speed: 0.3 + 0.32 * hard, goodHalf: 0.27 - 0.11 * hard, perfectHalf: 0.14 - 0.055 * hard };
}

/** From 0 to 1 along the track. It never begins anew. */
export function strikerAt({ speed }: HeaveTask, clock: number): number {
  const run = (clock * speed) % 1;
  return run < 0.5 ? 2 * run : 2 - 2 * run;
}

export function gradeHeave({ goodHalf, perfectHalf }: HeaveTask, striker: number): HeaveGrade {
  const off = Math.abs(striker - 0.5);
  if (off <= perfectHalf) return 'perfect';
  return off <= goodHalf ? 'good' : 'miss';
}

/** Counted in tenths: else the order of the heaves would decide whether the last bale is full. */
export const heavedLoad = (grades: readonly HeaveGrade[]): number =>
  grades.reduce((tenths, grade) => tenths + 10 * HEAVE_WORTH[grade], 0) / 10;
