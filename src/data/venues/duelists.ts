/** How opponents in formal duels are announced, by how far they have come, and what a tournament pays. */

export const DUELIST_EPITHETS_LOW: readonly string[] = [
  'the Young Blade',
  'of the River Crossing',
  'the Post-Road Duelist',
  'the Unproven',
];

export const DUELIST_EPITHETS_MID: readonly string[] = [
  'the Twice-Victorious',
  'of the Willow Style',
  'the Cold-Eyed',
  'the Wave-Cutter',
];

export const DUELIST_EPITHETS_HIGH: readonly string[] = [
  'the Undefeated',
  'the Demon of the West Road',
  'of the Hundred Duels',
  'the Saint of Steel',
];

/** The grand tournament's purse. */
export const TOURNAMENT_PRIZE_MON = 1000;
