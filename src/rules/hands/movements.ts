/** Deeds that wait for one moment, and a tray that follows the water: how near the right moment, or the right tilt, is. */
import { clampBetween } from '../base/rng';

/** A movement swells and ebbs once in this time. */
export const MOVEMENT_S = 3;
export const MOVEMENT_COUNT = 6;
export const PANNING_S = 18;

/** Where the mover is, from 0 to 1 and back; the right moment is half-way. */
export function moverAt(phase: number): number {
  return (Math.sin((phase * 2 * Math.PI) / MOVEMENT_S - Math.PI / 2) + 1) / 2;
}

/** A practised hand is given a wider window. */
const practised = (skill: number, window: number, more: number): number =>
  window + more * clampBetween(skill / 100, 0, 1);

/** `offset` is how far the mover was from half-way. */
export function timingScore(offset: number, skill: number): number {
  return clampBetween(1 - Math.abs(offset) / practised(skill, 0.19, 0.14), 0, 1);
}

/** The tilt that the water wants at that time, in -1..1. */
export function panTargetOffset(seconds: number): number {
  return Math.sin(0.8 * seconds) * 0.55;
}

export function panScore(tilt: number, seconds: number, skill: number): number {
  return clampBetween(1 - Math.abs(tilt - panTargetOffset(seconds)) / practised(skill, 0.38, 0.3), 0, 1);
}
