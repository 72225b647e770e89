/** How bodies move on the screen: steps that follow the ground, the sway of a stroke, a quick side-step. */
import { clampBetween } from '../../rules/base/rng';
import type { Point } from '../../rules/records/world';

/** Ground covered by one full cycle of eight frames. */
export const STRIDE_ON_FOOT = 100;
export const STRIDE_OF_CHILD = 66;
export const STRIDE_MOUNTED = 160;

/** An older sample says nothing about the step between: the figure was out of sight. */
const STALE_AFTER_S = 0.15;
const FRAMES = 8;

interface WalkSample extends Point {
  time: number;
  phase: number;
}

export interface WalkPhaseTracker {
  /** The walk frame in [0, 8) of one walker, from the distance covered since the last call. */
  sample(id: string, position: Point, moving: boolean, time: number, stride?: number): number;
}

export function createWalkPhaseTracker(): WalkPhaseTracker {
  const samples = new Map<string, WalkSample>();
  return {
    sample(id, position, moving, time, stride = STRIDE_ON_FOOT) {
      const last = samples.get(id);
      if (!last) {
        samples.set(id, { x: position.x, y: position.y, time, phase: 0 });
        return 0;
      }
      if (!moving) {
        last.phase = 0;
      } else if (time - last.time <= STALE_AFTER_S) {
        const distance = Math.hypot(position.x - last.x, position.y - last.y);
        // A jump of half a stride is no step.
        if (distance < stride / 2) last.phase = (last.phase + (FRAMES * distance) / stride) % FRAMES;
      }
      last.x = position.x;
      last.y = position.y;
      last.time = time;
      return last.phase;
    },
  };
}

/** How far a fighter's body leans, in pixels sideways for each pixel of height. */
export function actLeanShear(act: string, progress: number): number {
  const p = clampBetween(progress, 0, 1);
  const eased = p * p * (3 - 2 * p);
  switch (act) {
    case 'windup':
      return 0.025 * eased;
    case 'swing':
      return 0.025 - 0.065 * (1 - (1 - p) ** 3);
    case 'recover':
      return -0.04 * (1 - eased);
    case 'hitstun':
    case 'parried':
      return 0.045 * Math.sin(Math.PI * p);
    default:
      return 0;
  }
}
