/** What a settlement is made of: its kind, its rank, its buildings and the things that dress its streets. */
import type { Archetype, StructureId } from '../../rules/records/world';

/**
 * Record over Archetype makes the compiler ask for an entry in this table, in TOWN_ARCHETYPES and
 * in ARCHETYPE_PROPS as soon as a new archetype is added. The hyphenated keys are the ids that the
 * other tables share, so a label may be reworded freely but a key may not.
 */
export const ARCHETYPE_LABELS: Readonly<Record<Archetype, string>> = {
  'castle-town': 'Castle town',
  'market-town': 'Market town',
  'farming-hamlet': 'Farming hamlet',
  'fishing-village': 'Fishing village',
  'post-town': 'Post town',
  'shrine-town': 'Shrine town',
};

/** Least and most, both included. */
type Span = readonly [number, number];

/** What gives an archetype its look beside the houses. Counts are pieces, flags are sets of things. */
interface ArchetypeDressing {
  /**
   * Flags are left out rather than set to false, so a missing one reads as undefined and counts as
   * no.
   */
  marketRows?: boolean;
  guardposts?: boolean;
  noticeboard?: boolean;
  milestones?: boolean;
  /**
   * A count, where its neighbours are flags. Left out, it is undefined and not 0, so a sum needs a
   * fallback or it turns into NaN.
   */
  hitching?: number;
  sando?: boolean;
  ema?: boolean;
  temizuya?: boolean;
  /**
   * The farming hamlet alone sets this count and the three after it: 3, 1, 2 and 1, which makes
   * seven pieces in all.
   */
  hasa?: number;
  shed?: number;
  haystack?: number;
  scarecrow?: number;
}

export interface ArchetypeRow {
  /**
   * Each id must have its footprint in STRUCTURE_KINDS and its place in STRUCTURE_SLOTS; both are
   * complete records, so the compiler sees to that. No id stands twice in a row of the table.
   * Store, shrine and inn are in every archetype, while manor and dojo belong to the castle town
   * alone.
   */
  structures: readonly StructureId[];
  /** Tiles: least and most width, least and most height. */
  size: readonly [number, number, number, number];
  /**
   * The span holds before rank is added. A castle town draws 18 to 26 houses, and the 4 of a
   * castle seat make that 22 to 30.
   */
  houses: Span;
  wells: Span;
  stalls: Span;
  /** Rice fields among the houses. */
  rice: number;
  /**
   * Required, unlike hasShore, so each archetype has to say yes or no.
   */
  hasTorii: boolean;
  treeBands: number;
  /**
   * The fishing village has none, so a reader must allow for undefined before it asks for a flag
   * or a count.
   */
  dressing?: ArchetypeDressing;
  /**
   * Set for the fishing village only; elsewhere it is undefined, which counts as no.
   */
  hasShore?: boolean;
}

/**
 * The four numbers of a size are two spans in a row, width first, so swapping the middle two would
 * still compile and give wrong maps. A castle town runs from 70 by 46 tiles (3220) to 84 by 56
 * (4704), a farming hamlet from 32 by 25 (800) to 44 by 34 (1496). When a map is made smaller, its
 * buildings and houses must still fit: the nine structures of a castle town cover 198 tiles by
 * themselves, the three of a hamlet 64.
 */
export const TOWN_ARCHETYPES: Readonly<Record<Archetype, ArchetypeRow>> = {
  'castle-town': {
    structures: ['manor', 'dojo', 'store', 'blacksmith', 'bookshop', 'stable', 'shrine', 'tavern', 'inn'],
    size: [70, 84, 46, 56],
    houses: [18, 26],
    wells: [2, 3],
    stalls: [4, 6],
    rice: 0,
    hasTorii: true,
    treeBands: 6,
    dressing: { guardposts: true },
  },
  'market-town': {
    structures: ['store', 'blacksmith', 'bookshop', 'shrine', 'tavern', 'inn'],
    size: [50, 64, 36, 46],
    houses: [14, 20],
    wells: [1, 2],
    stalls: [5, 7],
    rice: 0,
    hasTorii: true,
    treeBands: 5,
    dressing: { marketRows: true },
  },
  'post-town': {
    structures: ['store', 'stable', 'shrine', 'tavern', 'inn'],
    size: [44, 58, 28, 40],
    houses: [12, 18],
    wells: [1, 2],
    stalls: [3, 5],
    rice: 0,
    hasTorii: false,
    treeBands: 5,
    dressing: { noticeboard: true, milestones: true, hitching: 2 },
  },
  'shrine-town': {
    structures: ['shrine', 'bookshop', 'store', 'inn'],
    size: [40, 52, 36, 46],
    houses: [10, 16],
    wells: [1, 2],
    stalls: [2, 4],
    rice: 0,
    hasTorii: true,
    treeBands: 6,
    dressing: { sando: true, ema: true, temizuya: true },
  },
  'fishing-village': {
    structures: ['store', 'shrine', 'inn'],
    size: [36, 48, 26, 36],
    houses: [9, 14],
    wells: [1, 2],
    stalls: [2, 4],
    rice: 0,
    hasTorii: false,
    treeBands: 4,
    hasShore: true,
  },
  'farming-hamlet': {
    structures: ['store', 'shrine', 'inn'],
    size: [32, 44, 25, 34],
    houses: [7, 12],
    wells: [2, 3],
    stalls: [1, 2],
    rice: 3,
    hasTorii: false,
    treeBands: 5,
    dressing: { hasa: 3, shed: 1, haystack: 2, scarecrow: 1 },
  },
};

/**
 * One footprint serves a building in every settlement, whatever the archetype or rank.
 */
export interface StructureKind {
  /** What the player does at the door. */
  verb: string;
  name: string;
  /** Tiles. */
  w: number;
  h: number;
}

/**
 * Slots are fractions of the map but these sizes are fixed, so a wider building takes room from
 * its neighbour first on the narrowest map. At 44 tiles, the least width of a post town, the
 * tavern's slot at 0.6 and the store's at 0.85 lie 11 tiles apart; each is 5 wide, so 6 tiles
 * remain. Store, stable and blacksmith share the verb Trade, so a building has to be told by its
 * id and not by its verb.
 */
export const STRUCTURE_KINDS: Readonly<Record<StructureId, StructureKind>> = {
  manor: { verb: 'Petition', name: "Lord's Manor", w: 8, h: 6 },
  inn: { verb: 'Rest', name: 'Inn', w: 6, h: 4 },
  dojo: { verb: 'Train', name: 'Dojo', w: 6, h: 4 },
  tavern: { verb: 'Enter', name: 'Tavern', w: 5, h: 4 },
  shrine: { verb: 'Pray', name: 'Shrine', w: 5, h: 4 },
  store: { verb: 'Trade', name: 'General Store', w: 5, h: 4 },
  stable: { verb: 'Trade', name: 'Stable', w: 6, h: 3 },
  blacksmith: { verb: 'Trade', name: 'Blacksmith', w: 4, h: 3 },
  bookshop: { verb: 'Browse', name: 'Bookshop', w: 4, h: 3 },
};

/**
 * The palace is no StructureId, so it has no verb, footprint or slot in these tables, and its name
 * has to stand alone.
 */
export const PALACE_NAME = "Emperor's Palace";

/**
 * Rank is a second choice beside the archetype, and the two must not be mixed up: castle-seat is a
 * rank, castle-town an archetype. A farming hamlet counts as open country in isOpenCountry only
 * while its rank is town.
 */
export type Stature = 'capital' | 'castle-seat' | 'town';

/** What a settlement's rank adds to its archetype's draws. */
export interface StatureRow {
  /** Tiles. */
  sizeX: number;
  /**
   * Added to the height as sizeX is to the width. For a capital, a castle town's 70 to 84 by 46 to
   * 56 becomes 86 to 100 by 56 to 66.
   */
  sizeY: number;
  /**
   * Houses, wells and stalls are flat additions, the same whether the archetype's draw came out
   * low or high.
   */
  houses: number;
  wells: number;
  stalls: number;
  /** Tiles between two lanterns of the main street. */
  lanternStep: number;
  bannerRows: number;
  /** Tiles that the free ground around the crossing gains. */
  reserveW: number;
  reserveH: number;
}

/**
 * The town row is the neutral one: its additions are all 0, so the archetype's draws stand as they
 * are. Its lanternStep is still 7, because that field is a distance and not an addition; it must
 * stay above zero, and it shrinks as rank rises. Along 70 tiles a step of 5 gives 14 gaps between
 * lanterns, a step of 7 gives 10.
 */
export const STATURES: Readonly<Record<Stature, StatureRow>> = {
  capital: {
    sizeX: 16,
    sizeY: 10,
    houses: 8,
    wells: 1,
    stalls: 3,
    lanternStep: 5,
    bannerRows: 3,
    reserveW: 2,
    reserveH: 2,
  },
  'castle-seat': {
    sizeX: 6,
    sizeY: 4,
    houses: 4,
    wells: 0,
    stalls: 1,
    lanternStep: 6,
    bannerRows: 2,
    reserveW: 1,
    reserveH: 1,
  },
  town: { sizeX: 0, sizeY: 0, houses: 0, wells: 0, stalls: 0, lanternStep: 7, bannerRows: 0, reserveW: 0, reserveH: 0 },
};

/** Where a building likes to stand, as fractions of the map's width and height. The order takes part in the shuffle. */
export const STRUCTURE_SLOTS: Readonly<Record<StructureId, { fx: number; fy: number }>> = {
  manor: { fx: 0.15, fy: 0.16 },
  bookshop: { fx: 0.35, fy: 0.2 },
  tavern: { fx: 0.6, fy: 0.17 },
  store: { fx: 0.85, fy: 0.18 },
  dojo: { fx: 0.13, fy: 0.8 },
  inn: { fx: 0.26, fy: 0.83 },
  blacksmith: { fx: 0.39, fy: 0.78 },
  shrine: { fx: 0.62, fy: 0.82 },
  stable: { fx: 0.9, fy: 0.84 },
};

/** No building's roof reaches above this tile row. */
export const MIN_BUILDING_ROW = 4;

/** Tiles that each decorative thing takes. */
export const PROP_SIZES = {
  hachiue: { w: 1, h: 1 },
  wildflowers: { w: 1, h: 1 },
  kiku: { w: 1, h: 1 },
  ajisai: { w: 2, h: 1 },
  asagao: { w: 1, h: 2 },
  flowerbed: { w: 2, h: 1 },
  vegpatch: { w: 3, h: 2 },
  barrels: { w: 1, h: 1 },
  firewood: { w: 2, h: 1 },
  bench: { w: 2, h: 1 },
  watertrough: { w: 2, h: 1 },
  strawbags: { w: 2, h: 1 },
  oxcart: { w: 3, h: 2 },
  plow: { w: 2, h: 1 },
  komainu: { w: 1, h: 2 },
  offeringbox: { w: 1, h: 1 },
  hangingwares: { w: 2, h: 2 },
  producesacks: { w: 2, h: 1 },
  palanquin: { w: 3, h: 2 },
  monument: { w: 1, h: 2 },
  topiary: { w: 2, h: 2 },
  crabpots: { w: 2, h: 1 },
  buoys: { w: 2, h: 2 },
  handcart: { w: 2, h: 2 },
} as const;
/**
 * Taken from the keys of PROP_SIZES, so a new prop needs its size first, and the prop lists cannot
 * name one that has none.
 */
export type DecorKind = keyof typeof PROP_SIZES;

/**
 * Some of these also stand in ARCHETYPE_PROPS, such as monument and topiary for the castle town.
 * Where the two lists are joined for one draw, such a kind counts twice.
 */
export const COMMON_PROPS: readonly DecorKind[] = [
  'barrels',
  'firewood',
  'bench',
  'handcart',
  'strawbags',
  'hachiue',
  'flowerbed',
  'wildflowers',
  'monument',
  'topiary',
];

/**
 * The shrine town shares no kind with COMMON_PROPS; the other five archetypes share at least two
 * each. The type rejects unknown kinds but would accept an empty list, so keep at least one kind
 * in each row for a draw to find.
 */
export const ARCHETYPE_PROPS: Readonly<Record<Archetype, readonly DecorKind[]>> = {
  'castle-town': ['palanquin', 'monument', 'topiary', 'bench', 'hachiue', 'komainu'],
  'market-town': ['producesacks', 'hangingwares', 'handcart', 'oxcart', 'barrels', 'strawbags'],
  'shrine-town': ['komainu', 'offeringbox', 'kiku', 'ajisai', 'asagao'],
  'post-town': ['watertrough', 'handcart', 'oxcart', 'plow', 'firewood'],
  'fishing-village': ['crabpots', 'buoys', 'strawbags', 'barrels'],
  'farming-hamlet': ['plow', 'oxcart', 'watertrough', 'strawbags', 'producesacks', 'vegpatch', 'firewood'],
};
