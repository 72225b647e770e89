/** What a deed that waits for its moment looks like: a mover on its way to a gold mark, and what came of the last tries. */
import type { HandSound } from '../../audio/hand-sounds';

type Ctx = CanvasRenderingContext2D;

/** One that was done, in time or not. */
export interface Deed {
  /** Where the mover was, from 0 to 1. */
  p: number;
  score: number;
  /** Seconds since then. */
  age: number;
}

export interface Movement {
  /** Where the mover is, from 0 to 1. */
  p: number;
  /** Seconds since the movement began. */
  phase: number;
  /** What acting now would score. */
  near: number;
  clock: number;
  /** A finger lies on the picture. */
  isHeld: boolean;
  /** The oldest first. */
  deeds: readonly Deed[];
}

export interface MovementLook {
  /** The character on its seal and stamps. */
  sign: string;
  place: string;
  /** The row of that picture with which it begins. */
  top: number;
  /** On its button. */
  deed: string;
  /** On the picture itself it is done when the finger comes down, when it is let go, or with a flick upward. */
  gesture: 'press' | 'release' | 'flick';
  /** How, before anything has been tried. */
  opening: string;
  /** When it was in time, and when it was not. */
  sounds: readonly [HandSound, HandSound];
  draw(ctx: Ctx, movement: Movement): void;
}

/** A score from which something was done well enough to come to something. */
export const FAIR = 0.35;

/** From 0 to 1 in so many seconds, slow at the end. */
export const ease = (age: number, seconds: number): number => 1 - (1 - Math.min(1, age / seconds)) ** 2;
