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

/** Bodies of a head with a beard, scars or white hair: a founder may choose them, no heir of sixteen is dealt one. */
export const WEATHERED_HEADS: Readonly<Record<string, readonly number[]>> = {
  hero: [2, 4, 5],
  'hero-f': [5],
};

/** Which of them are drawn with white hair, by their place among the bodies of the kind, from 0. */
export const AGED_MODELS: Readonly<Record<string, readonly number[]>> = {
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
