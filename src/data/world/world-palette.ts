/** The colours of the land through the year, its hours and its ground. */

export type Season = 'Spring' | 'Summer' | 'Autumn' | 'Winter';

/**
 * Channels as numbers, so that they can be blended by arithmetic, where most of the colours here
 * are hex strings. '#c9a227' would be [201, 162, 39] in this form. The tuple fixes the length at
 * three but not the range, and opacity is kept beside it, not in it.
 */
export type Rgb = readonly [red: number, green: number, blue: number];

/** A colour at a moment of the day (0 and 1 are midnight). */
export interface ColorStop {
  /**
   * Fraction of the day, so f times 24 gives the hour: 0.24 is about a quarter to six in the
   * morning. Both lists below run in ascending order from 0 to 1, and their first and last stops
   * carry the same colour and opacity. Change one end without the other and the look jumps at
   * midnight. Halfway between the day tint's stops at 0.36 and 0.54, a linear blend of opacity
   * gives 0.04.
   */
  f: number;
  c: Rgb;
  a: number;
}

/**
 * Colours that do not ask for the season. Some repeat the Summer look by value: plains is the same
 * four shades, forest is its dark tone, water its base. They are copies, so a change to one table
 * does not reach the other. `as const` makes the nested list readonly as well and keeps each
 * string as its own literal type.
 */
export const WORLD_PALETTE = {
  plains: ['#3a4a2c', '#40512f', '#354528', '#43552f'],
  forest: '#25401f',
  nodeWall: '#d9cfbb',
  nodeRoof: '#7a2f28',
  nodeRoofLit: '#9a3c33',
  water: '#2f5a74',
  keep: '#33384a',
  keepLit: '#49516b',
  gold: '#c9a227',
  text: '#e8e0d0',
} as const;

/** The banner of a settlement that belongs to nobody. */
export const UNAFFILIATED_NODE_COLOR = '#9c9284';

/**
 * The optional colours mean that a season goes without that thing, so whoever draws must test for
 * undefined. Summer has no forest bloom, Winter no flowers or blooms at all, and only Spring and
 * Winter give the paddy a glint.
 */
export interface SeasonLook {
  /** Four shades of open ground. */
  plains: readonly string[];
  /**
   * Not the same colour as the tuft in GroundDetailLook, which has its own value in each season:
   * Spring has '#6a8a40' here and '#4f7a34' there. The reed stalks repeat this one by hand in
   * every season but Winter.
   */
  tuft: string;
  flower?: string;
  forest: { dark: string; mid: string; bloom?: string };
  water: { base: string; deep: string; lit: string; foam: string };
  snowAll: boolean;
  path: { edge: string; rut: string; stone: string };
  meadow: { grass: string; bloomA?: string; bloomB?: string };
  paddy: { water: string; plant: string; ridge: string; glint?: string };
  reeds: { stalk: string; head: string };
  pond: { base: string; lit: string; frozen: boolean };
}

/**
 * Winter alone sets snowAll and pond.frozen. They are two separate flags and neither is worked out
 * from the other. The pond shares base and lit with the open water in the other three seasons; in
 * Winter it turns pale as ice while the water stays dark and keeps its foam. Retuning the water of
 * a warmer season therefore means changing its pond as well.
 */
export const SEASON_LOOKS: Readonly<Record<Season, SeasonLook>> = {
  Spring: {
    plains: ['#3d5230', '#445a34', '#38492b', '#4a6136'],
    tuft: '#6a8a40',
    flower: '#e8a8c8',
    forest: { dark: '#2b4a26', mid: '#3d6332', bloom: '#e59ab8' },
    water: { base: '#2f5a74', deep: '#284d64', lit: '#3f7290', foam: '#9fc4d0' },
    snowAll: false,
    path: { edge: '#6f5c42', rut: '#4a3c2a', stone: '#8a7a62' },
    meadow: { grass: '#4a6136', bloomA: '#e8a8c8', bloomB: '#f0e4b0' },
    paddy: { water: '#4a7a8c', plant: '#5a8a44', ridge: '#6b5a3c', glint: '#b8dce8' },
    reeds: { stalk: '#6a8a40', head: '#c9b45c' },
    pond: { base: '#2f5a74', lit: '#3f7290', frozen: false },
  },
  Summer: {
    plains: ['#3a4a2c', '#40512f', '#354528', '#43552f'],
    tuft: '#556b34',
    flower: '#c9b45c',
    forest: { dark: '#25401f', mid: '#2e4f26' },
    water: { base: '#2f5a74', deep: '#284d64', lit: '#3f7290', foam: '#9fc4d0' },
    snowAll: false,
    path: { edge: '#6d5a40', rut: '#463826', stone: '#87765c' },
    meadow: { grass: '#48602f', bloomA: '#c9b45c', bloomB: '#c86a8a' },
    paddy: { water: '#3a5f4a', plant: '#3f7a34', ridge: '#6b5a3c' },
    reeds: { stalk: '#556b34', head: '#a89454' },
    pond: { base: '#2f5a74', lit: '#3f7290', frozen: false },
  },
  Autumn: {
    plains: ['#4a4426', '#544a2a', '#443f22', '#5a5230'],
    tuft: '#8a7434',
    flower: '#b5732a',
    forest: { dark: '#5a3418', mid: '#8a5222', bloom: '#a03c28' },
    water: { base: '#2c5266', deep: '#254556', lit: '#3a6a82', foam: '#9fc4d0' },
    snowAll: false,
    path: { edge: '#74604a', rut: '#4a3a28', stone: '#8f7c5f' },
    meadow: { grass: '#6a5c2e', bloomA: '#b5732a', bloomB: '#a04f2f' },
    paddy: { water: '#4a5540', plant: '#c9a23c', ridge: '#6b5a3c' },
    reeds: { stalk: '#8a7434', head: '#a08a4c' },
    pond: { base: '#2c5266', lit: '#3a6a82', frozen: false },
  },
  Winter: {
    plains: ['#5f6a67', '#6a756f', '#576260', '#717c76'],
    tuft: '#8a949a',
    forest: { dark: '#3a3f3c', mid: '#4d5a52' },
    water: { base: '#33525e', deep: '#2a4550', lit: '#4a7080', foam: '#c9dde4' },
    snowAll: true,
    path: { edge: '#dce4e8', rut: '#57504a', stone: '#8f8a80' },
    meadow: { grass: '#77827c' },
    paddy: { water: '#5f707a', plant: '#8a8272', ridge: '#6f665a', glint: '#dce4e8' },
    reeds: { stalk: '#8a8272', head: '#b8b0a0' },
    pond: { base: '#9fb8c4', lit: '#dce8f0', frozen: true },
  },
};

/** The small things that lie on open ground, and the large soft patches of colour under them. */
interface GroundDetailLook {
  /**
   * The order is middle tone, dark, light in all four seasons, and the type checks only that there
   * are three. One modAlpha serves them all and stays near a tenth, so they shift the ground
   * without hiding it: Spring's light tone, blended at 0.1 over '#3d5230', moves red from 61 to
   * about 76.
   */
  mod: readonly [Rgb, Rgb, Rgb];
  modAlpha: number;
  tuft: string;
  tuftLit: string;
  flower?: readonly string[];
  fleck?: string;
}

/**
 * The flower lists differ in length, with four colours in Spring, one in Summer and two in Autumn,
 * so a pick must go by the length of the list. Winter has no flower list and is the only season
 * with a fleck. In each season tuftLit is the lighter of the two tuft colours.
 */
export const GROUND_DETAIL_LOOKS: Readonly<Record<Season, GroundDetailLook>> = {
  Spring: {
    mod: [
      [96, 150, 74],
      [16, 30, 14],
      [206, 222, 150],
    ],
    modAlpha: 0.1,
    tuft: '#4f7a34',
    tuftLit: '#7cad4c',
    flower: ['#f7d0e2', '#eae2d2', '#e6c65a', '#d98cc0'],
  },
  Summer: {
    mod: [
      [74, 112, 52],
      [14, 26, 12],
      [176, 188, 108],
    ],
    modAlpha: 0.09,
    tuft: '#4a6f2c',
    tuftLit: '#6e9a3e',
    flower: ['#e6c65a'],
  },
  Autumn: {
    mod: [
      [120, 96, 40],
      [18, 16, 8],
      [200, 170, 90],
    ],
    modAlpha: 0.1,
    tuft: '#7a6a2e',
    tuftLit: '#a58c3a',
    flower: ['#c98a3a', '#b5602c'],
  },
  Winter: {
    mod: [
      [120, 134, 144],
      [24, 30, 34],
      [232, 240, 246],
    ],
    modAlpha: 0.12,
    tuft: '#6a747a',
    tuftLit: '#c9d3da',
    fleck: '#eef4f8',
  },
};

/** One tint over town and land, for players who switched the lights off. */
export const DAY_TINT_STOPS: readonly ColorStop[] = [
  { f: 0, c: [34, 44, 86], a: 0.36 },
  { f: 0.16, c: [46, 50, 92], a: 0.26 },
  { f: 0.24, c: [255, 178, 120], a: 0.17 },
  { f: 0.36, c: [255, 244, 214], a: 0.05 },
  { f: 0.54, c: [255, 246, 224], a: 0.03 },
  { f: 0.66, c: [255, 168, 96], a: 0.15 },
  { f: 0.76, c: [232, 130, 96], a: 0.22 },
  { f: 0.86, c: [96, 74, 120], a: 0.28 },
  { f: 1, c: [34, 44, 86], a: 0.36 },
];

/** The dark that is laid over the land, in which lamps cut holes. */
export const NIGHT_LAYER_STOPS: readonly ColorStop[] = [
  { f: 0, c: [10, 14, 40], a: 0.42 },
  { f: 0.16, c: [16, 18, 46], a: 0.36 },
  { f: 0.24, c: [44, 36, 58], a: 0.24 },
  { f: 0.36, c: [44, 52, 74], a: 0.08 },
  { f: 0.54, c: [255, 234, 194], a: 0.055 },
  { f: 0.66, c: [58, 36, 44], a: 0.14 },
  { f: 0.76, c: [70, 30, 60], a: 0.3 },
  { f: 0.86, c: [40, 26, 64], a: 0.4 },
  { f: 1, c: [10, 14, 40], a: 0.42 },
];
