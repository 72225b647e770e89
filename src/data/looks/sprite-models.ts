/** The people who have been drawn, and how many bodies each kind has. */

/** A kind that is not listed has one body. */
export const MODEL_VARIANT_COUNTS: Readonly<Record<string, number>> = {
  hero: 6,
  'hero-f': 6,
  'bandit-m': 3,
  'blacksmith-m': 3,
  'child-f': 3,
  'child-m': 3,
  'courtesan-f': 3,
  'emperor-f': 3,
  'emperor-m': 3,
  'lady-f': 6,
  'lord-f': 3,
  'lord-m': 3,
  'merchant-f': 3,
  'merchant-m': 3,
  'monk-m': 3,
  'officer-m': 3,
  'peasant-f': 3,
  'peasant-m': 3,
  'physician-m': 3,
  'samurai-f': 3,
  'samurai-m': 3,
  'talvo-f': 3,
  'talvo-m': 3,
};

/** A correction for one sheet; every field may be left out. Distances are in pixels of the sheet. */
export interface SpriteTuning {
  scale?: number;
  dx?: number;
  dy?: number;
  /** The sheet faces right instead of left. */
  mirror?: boolean;
  /** Empty rows under the feet, when measuring them would go wrong. */
  feetPad?: number;
  anim?: WalkTiming;
  /** Pairs of colours, "#rrggbb" to "#rrggbb". */
  palette?: readonly (readonly [from: string, to: string])[];
}

export interface WalkTiming {
  rate?: number;
  order?: readonly number[];
  /** One for each place in the order. */
  durations?: readonly number[];
  bob?: readonly number[];
}

/** By sheet ("hero", "hero-walk"). All sheets stand right by themselves so far. */
export const SPRITE_TUNING: Readonly<Record<string, SpriteTuning>> = {};
