/** How many people the buildings and the streets of a settlement hold at one time. */

export const SHOP_VENUES = ['store', 'blacksmith', 'bookshop', 'stable'] as const;

/** Keepers, and guests without another bed, are not counted. */
export const VENUE_CAPS = {
  store: 2,
  blacksmith: 2,
  bookshop: 2,
  stable: 2,
  shrine: 3,
  dojo: 3,
  inn: 3,
  tavern: 4,
  manor: 8,
} as const;

/** Where the capital has more room. */
export const CAPITAL_VENUE_CAPS = { manor: 12 } as const;

/** Residents out in the streets at one time. */
export const STREET_CAP = 6;
