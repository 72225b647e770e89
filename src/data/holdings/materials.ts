/** Forging materials: fights and streams yield them, no market sells them. */

export interface Material {
  /**
   * Drop tables and quest costs name a material by this key alone. They hold it as a plain string,
   * so a misspelt id still compiles and has to be checked against the list by hand.
   */
  readonly id: string;
  readonly name: string;
  readonly blurb: string;
  /** Where it is found, told to the player. */
  readonly source: string;
  /**
   * There is no 'common' step: 'uncommon' is the lowest, held by the two irons.
   */
  readonly rarity: 'uncommon' | 'rare' | 'legendary';
}

/**
 * Each id used in the smith's price and in the drop tables has its row here, so a new drop needs a
 * row first. No row has a price.
 */
export const MATERIALS: readonly Material[] = [
  {
    id: 'mat-iron-sand',
    name: 'Fine Iron-Sand',
    blurb: 'Black river sand, heavy in the palm — the raw flesh of every blade ever folded.',
    source: "Panned from mountain streams, or shaken out of a road bandit's hoard.",
    rarity: 'uncommon',
  },
  {
    id: 'mat-banner-iron',
    name: "War-Banner's Iron",
    blurb: 'The battle-scarred iron fitting of a standard pole. Old soldiers swear it remembers.',
    source: 'Stripped from a fallen guard or a licensed sword.',
    rarity: 'uncommon',
  },
  {
    id: 'mat-tamahagane',
    name: 'Tamahagane',
    blurb: 'Jewel-steel, smelted from iron-sand in a clay furnace. Smiths have killed for less.',
    source: 'Carried by the bandit chiefs who haunt the highways — never sold at any market.',
    rarity: 'rare',
  },
  {
    id: 'mat-blade-shard',
    name: 'Shard of a Named Blade',
    blurb: 'A finger of broken steel that still holds its temper line — memory for a new blade.',
    source: 'Taken from a named outlaw or a killer of reputation. It cannot be bought.',
    rarity: 'legendary',
  },
];

/**
 * A fixed quantity, unlike a drop, which has a range and a chance.
 */
export interface MaterialAmount {
  readonly id: string;
  readonly qty: number;
}

/** What the hermit smith asks for his last blade. */
export const SMITH_QUEST_MATERIALS: readonly MaterialAmount[] = [
  { id: 'mat-tamahagane', qty: 3 },
  { id: 'mat-blade-shard', qty: 1 },
];

/** How dangerous a beaten foe was. */
export type FoeRank = 'footpad' | 'brigand' | 'guard' | 'hunter' | 'outlaw' | 'chief';

/**
 * One row of a foe's table, to be judged by itself. The chances are not shares of a single roll:
 * those of a chief add up to 0.6 + 0.7 + 0.3 = 1.6, so one fight can yield several materials or
 * none.
 */
interface MaterialDrop {
  readonly id: string;
  /**
   * A fraction from 0 to 1: 0.08 means about 8 brigands in 100.
   */
  readonly chance: number;
  /**
   * Lowest and highest quantity, both included: [1, 1] is exactly one, [1, 2] one or two. Keep the
   * first no larger than the second.
   */
  readonly qty: readonly [number, number];
}

/** Tried in this order. */
export const MATERIAL_DROPS: Readonly<Record<FoeRank, readonly MaterialDrop[]>> = {
  footpad: [{ id: 'mat-iron-sand', chance: 0.35, qty: [1, 1] }],
  brigand: [
    { id: 'mat-iron-sand', chance: 0.6, qty: [1, 2] },
    { id: 'mat-tamahagane', chance: 0.08, qty: [1, 1] },
  ],
  guard: [
    { id: 'mat-banner-iron', chance: 0.5, qty: [1, 1] },
    { id: 'mat-iron-sand', chance: 0.25, qty: [1, 1] },
  ],
  hunter: [
    { id: 'mat-banner-iron', chance: 0.35, qty: [1, 1] },
    { id: 'mat-tamahagane', chance: 0.15, qty: [1, 1] },
    { id: 'mat-blade-shard', chance: 0.12, qty: [1, 1] },
  ],
  outlaw: [
    { id: 'mat-iron-sand', chance: 0.5, qty: [1, 2] },
    { id: 'mat-tamahagane', chance: 0.35, qty: [1, 1] },
    { id: 'mat-blade-shard', chance: 0.55, qty: [1, 1] },
  ],
  chief: [
    { id: 'mat-iron-sand', chance: 0.6, qty: [1, 2] },
    { id: 'mat-tamahagane', chance: 0.7, qty: [1, 2] },
    { id: 'mat-blade-shard', chance: 0.3, qty: [1, 1] },
  ],
};

/** What the shadow network sells, and from which of its ranks on. */
export const NETWORK_GEAR = [
  { id: 'shinobi-shozoku', rank: 1 },
  { id: 'kunai', rank: 1 },
  { id: 'grapple', rank: 2 },
  { id: 'kusarigama', rank: 3 },
] as const;
