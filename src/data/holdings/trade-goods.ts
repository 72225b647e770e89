/** What the player can buy cheap in one settlement and sell dear in another, and what hunters bring to market. */
import type { Archetype } from '../../rules/records/world';

/**
 * Shared by goods that stores stock and by the hunters' goods they only buy. No field tells the
 * two apart; that depends on which list holds the row, so code that joins the lists loses the
 * difference unless it looks at the id.
 */
export interface TradeGood {
  /**
   * The price factors are looked up by this key, and some produce follows a good through it. Both
   * hold it as a plain string: a misspelt key in the factors compiles and merely leaves the good
   * at its ordinary price.
   */
  readonly id: string;
  /**
   * Not a key: 'Rice' is also the name of a pantry item with another id and a price of 22 for a
   * portion, against 40 here.
   */
  readonly name: string;
  /** Mon. */
  readonly basePrice: number;
  /** The room one of it takes among the cargo. */
  readonly bulk: number;
  readonly blurb: string;
}

/**
 * Ordered from cheapest to dearest. Each good has a factor in at least one kind of settlement, so
 * each can be traded at a gain. Dried fish costs 55 × 0.55 = 30.25 in a fishing village and 55 ×
 * 1.25 = 68.75 in a farming hamlet, before any rounding. Bulk matters as much as the price: rice
 * goes from 24 to 48, a gain of 24 for two units of room or 12 for each, while silk goes from 336
 * to 588, a gain of 252 for a single unit.
 */
export const TRADE_GOODS: readonly TradeGood[] = [
  {
    id: 'trade-rice',
    name: 'Rice',
    basePrice: 40,
    bulk: 2,
    blurb: 'A straw bale of hulled rice — the coin the countryside actually thinks in.',
  },
  {
    id: 'trade-fish',
    name: 'Dried Fish',
    basePrice: 55,
    bulk: 1,
    blurb: 'Racks of salted bonito and sardine, light to carry and wanted inland.',
  },
  {
    id: 'trade-salt',
    name: 'Salt',
    basePrice: 70,
    bulk: 1,
    blurb: 'Sea salt in woven sacks. Every kitchen and every pickle barrel needs it.',
  },
  {
    id: 'trade-tea',
    name: 'Tea',
    basePrice: 130,
    bulk: 1,
    blurb: 'Chests of hillside leaf, bound for anyone with pretensions to taste.',
  },
  {
    id: 'trade-sake',
    name: 'Sake',
    basePrice: 160,
    bulk: 2,
    blurb: 'Casks of clear brew. Post-station innkeepers pay whatever it takes.',
  },
  {
    id: 'trade-iron',
    name: 'Iron',
    basePrice: 180,
    bulk: 2,
    blurb: 'Ingots of mountain tatara iron — hoes, nails, and sword steel alike.',
  },
  {
    id: 'trade-indigo',
    name: 'Indigo Dye',
    basePrice: 220,
    bulk: 1,
    blurb: 'Jars of fermented aizome paste from the dye villages. Towns crave the blue.',
  },
  {
    id: 'trade-incense',
    name: 'Incense',
    basePrice: 240,
    bulk: 1,
    blurb: 'Sandalwood and aloeswood blends rolled at the temple towns.',
  },
  {
    id: 'trade-lacquer',
    name: 'Lacquerware',
    basePrice: 300,
    bulk: 1,
    blurb: 'Nested bowls and trays in black and vermillion, packed in straw.',
  },
  {
    id: 'trade-silk',
    name: 'Silk',
    basePrice: 420,
    bulk: 1,
    blurb: 'Bolts of woven silk — the one cargo every castle-town door opens for.',
  },
];

/** Stores buy these but never stock them. */
export const HUNT_GOODS: readonly TradeGood[] = [
  {
    id: 'hunt-meat',
    name: 'Game Meat',
    basePrice: 30,
    bulk: 1,
    blurb: 'Fresh-butchered wild meat, packed in leaves for the market block.',
  },
  {
    id: 'hunt-wolf-pelt',
    name: 'Wolf Pelt',
    basePrice: 95,
    bulk: 1,
    blurb: 'A grey wolf’s hide, thick at the ruff — worth a fair sum to a furrier.',
  },
  {
    id: 'hunt-boar-hide',
    name: 'Boar Hide',
    basePrice: 140,
    bulk: 2,
    blurb: 'A bristled boar hide, tough as a board and prized for armour lacing.',
  },
  {
    id: 'hunt-bear-pelt',
    name: 'Bear Pelt',
    basePrice: 320,
    bulk: 2,
    blurb: 'A great bear’s pelt — a castle-town treasure for the floor of a hall.',
  },
];

/** Where a good is plentiful it is cheap; whatever is not listed costs what it costs anywhere. */
export const ARCHETYPE_PRICE_FACTORS: Readonly<Record<Archetype, Readonly<Record<string, number>>>> = {
  'castle-town': {
    'trade-silk': 1.4,
    'trade-lacquer': 1.35,
    'trade-incense': 1.25,
    'trade-tea': 1.2,
    'trade-indigo': 1.2,
    'trade-sake': 1.1,
    'trade-rice': 1.1,
  },
  'market-town': { 'trade-silk': 0.8, 'trade-lacquer': 0.85, 'trade-sake': 0.85, 'trade-indigo': 1.1 },
  'post-town': { 'trade-iron': 0.75, 'trade-sake': 1.25, 'trade-rice': 1.15, 'trade-tea': 1.1 },
  'shrine-town': {
    'trade-incense': 0.65,
    'trade-lacquer': 0.9,
    'trade-tea': 1.15,
    'trade-fish': 1.15,
    'trade-rice': 1.1,
  },
  'fishing-village': {
    'trade-fish': 0.55,
    'trade-salt': 0.65,
    'trade-rice': 1.2,
    'trade-iron': 1.2,
    'trade-silk': 1.25,
    'trade-tea': 1.1,
  },
  'farming-hamlet': {
    'trade-rice': 0.6,
    'trade-indigo': 0.75,
    'trade-tea': 0.85,
    'trade-fish': 1.25,
    'trade-salt': 1.2,
    'trade-iron': 1.2,
  },
};
