/** What the effortful actions of a day cost the head, out of the energy of a month. */
export const ENERGY_COSTS = {
  talk: 1,
  gift: 1,
  outing: 1,
  propose: 1,
  spar: 2,
  court: 2,
  affair: 2,
  /** A stat drill at a venue. */
  train: 2,
  /** Paid lessons offered by a village event. */
  lesson: 2,
  'school-train': 2,
  'formal-duel': 2,
  tournament: 3,
  /** A job paying under 250 mon. */
  'job-modest': 2,
  /** A job paying 250 mon or more. */
  'job-lucrative': 3,
  /** Setting out on a trade run with cargo. */
  'trade-run': 2,
  /** Demanding protection money. */
  extort: 2,
  rob: 3,
  hunt: 1,
  pan: 1,
  'practice-art': 2,
  zen: 1,
  pilgrimage: 2,
  drink: 1,
  gamble: 1,
} as const;

export type EnergyKind = keyof typeof ENERGY_COSTS;

export const TOO_WEARY_TEXT = 'Too weary — rest until next month.';
/** Follows it where there is room: nobody has to wait so long. */
export const SLEEP_HELPS_TEXT = 'A bed at an inn helps sooner.';
