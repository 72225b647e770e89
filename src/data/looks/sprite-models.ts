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

/** Which of them are drawn with white hair, by their place among the bodies of the kind, from 0. */
export const AGED_MODELS: Readonly<Record<string, readonly number[]>> = {
  hero: [4],
  'hero-f': [5],
  'blacksmith-m': [2],
  'emperor-f': [2],
  'emperor-m': [1],
  'lady-f': [4],
  'lord-f': [2],
  'lord-m': [2],
  'merchant-f': [2],
  'merchant-m': [2],
  'monk-m': [2],
  'officer-m': [1],
  'peasant-f': [2],
  'peasant-m': [2],
  'physician-m': [1],
  'samurai-f': [2],
  'talvo-f': [2],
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
