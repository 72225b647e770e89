/** The fish of rivers, ponds and the coast. */
import type { BaitKind, FishingDepth, WaterKind } from '../../rules/records/province';

/**
 * Water, season, bait, depth and hours say where and when a fish belongs; size, power and value
 * describe the fish itself. Hours need two ways of testing. For the eel, [18, 5] takes in 23 and 3
 * but not 12, so an hour fits when it is after the first or before the second; asking for both at
 * once, as for [6, 18], would never succeed.
 */
export interface FishSpecies {
  readonly id: string;
  readonly name: string;
  /**
   * A species may live in several waters, as carp and eel do in both pond and river, so ask
   * whether the list contains the water rather than comparing with one value.
   */
  readonly waters: readonly WaterKind[];
  /** 0 spring to 3 winter. */
  readonly seasons: readonly number[];
  /**
   * One bait for each species, unlike waters and seasons, which are lists.
   */
  readonly bait: BaitKind;
  /**
   * The entries below use 0, 1 and 2.
   */
  readonly depth: FishingDepth;
  /** The usual length in cm. */
  readonly size: number;
  /**
   * Set by hand and not worked out from size: the eel of 80 cm has 1.15, the sea bream of 60 cm
   * has 1.35. The values run from 0.4 for the smelt to 1.5 for the sea bass.
   */
  readonly power: number;
  /** Mon for a fish of the usual length. */
  readonly value: number;
  /** Hours of the day between which it feeds; past midnight when the first is the later. */
  readonly hours: readonly [number, number];
}

/** The order counts: a bite is drawn along it. */
export const FISH_SPECIES: readonly FishSpecies[] = [
  {
    id: 'ayu',
    name: 'Sweetfish',
    waters: ['river'],
    seasons: [0, 1],
    bait: 'fly',
    depth: 0,
    size: 24,
    power: 0.6,
    value: 45,
    hours: [6, 18],
  },
  {
    id: 'yamame',
    name: 'Cherry salmon',
    waters: ['river'],
    seasons: [0, 2],
    bait: 'fly',
    depth: 1,
    size: 32,
    power: 0.85,
    value: 85,
    hours: [5, 11],
  },
  {
    id: 'iwana',
    name: 'Mountain char',
    waters: ['river'],
    seasons: [0, 1, 2],
    bait: 'worm',
    depth: 2,
    size: 38,
    power: 1,
    value: 100,
    hours: [5, 19],
  },
  {
    id: 'ugui',
    name: 'Japanese dace',
    waters: ['river'],
    seasons: [0, 1, 2, 3],
    bait: 'rice',
    depth: 1,
    size: 26,
    power: 0.55,
    value: 35,
    hours: [6, 20],
  },
  {
    id: 'koi',
    name: 'Common carp',
    waters: ['pond', 'river'],
    seasons: [0, 1, 2],
    bait: 'rice',
    depth: 2,
    size: 65,
    power: 1.25,
    value: 120,
    hours: [4, 10],
  },
  {
    id: 'funa',
    name: 'Crucian carp',
    waters: ['pond'],
    seasons: [0, 1, 2, 3],
    bait: 'worm',
    depth: 1,
    size: 30,
    power: 0.6,
    value: 45,
    hours: [6, 19],
  },
  {
    id: 'unagi',
    name: 'Freshwater eel',
    waters: ['river', 'pond'],
    seasons: [1, 2],
    bait: 'worm',
    depth: 2,
    size: 80,
    power: 1.15,
    value: 160,
    hours: [18, 5],
  },
  {
    id: 'wakasagi',
    name: 'Pond smelt',
    waters: ['pond'],
    seasons: [2, 3],
    bait: 'worm',
    depth: 2,
    size: 16,
    power: 0.4,
    value: 30,
    hours: [7, 16],
  },
  {
    id: 'aji',
    name: 'Horse mackerel',
    waters: ['coast'],
    seasons: [0, 1, 2],
    bait: 'worm',
    depth: 1,
    size: 35,
    power: 0.8,
    value: 65,
    hours: [5, 20],
  },
  {
    id: 'saba',
    name: 'Mackerel',
    waters: ['coast'],
    seasons: [1, 2, 3],
    bait: 'fly',
    depth: 1,
    size: 45,
    power: 1.05,
    value: 85,
    hours: [5, 12],
  },
  {
    id: 'tai',
    name: 'Sea bream',
    waters: ['coast'],
    seasons: [0, 1, 2, 3],
    bait: 'worm',
    depth: 2,
    size: 60,
    power: 1.35,
    value: 190,
    hours: [5, 19],
  },
  {
    id: 'suzuki',
    name: 'Sea bass',
    waters: ['coast'],
    seasons: [0, 1, 2, 3],
    bait: 'fly',
    depth: 0,
    size: 85,
    power: 1.5,
    value: 170,
    hours: [17, 7],
  },
];
