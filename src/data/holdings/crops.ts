/** What the fields of an estate bear, and what eating it does. */
import type { SkillKey } from '../../rules/records/people';

/**
 * Joins the two lists below: what is sown under an id is eaten under the same id. Both lists are
 * arrays, so the compiler does not notice when a new id is missing from one of them; add it to
 * both by hand.
 */
export type CropId = 'rice' | 'daikon' | 'soybean' | 'herb' | 'tea' | 'chili' | 'ginseng';

/**
 * The sowing side of a crop: what it costs, how long it takes and how much it bears. What a
 * portion does when eaten is kept in PantryFood.
 */
export interface Crop {
  readonly id: CropId;
  readonly name: string;
  /**
   * A single character that stands for the crop; the pantry entry repeats it and should show the
   * same one.
   */
  readonly glyph: string;
  /** In mon. */
  readonly seedCost: number;
  readonly growDays: number;
  /** Portions from one field. */
  readonly yield: number;
  readonly blurb: string;
}

/**
 * Rice is the cheapest by the portion, 40 mon for 3 or about 13, against 15 for daikon and 220 for
 * ginseng, whose one portion also takes 16 days. Weigh cost, days and yield together when changing
 * one of them, along with the effect in PANTRY_FOODS.
 */
export const FARM_CROPS: readonly Crop[] = [
  {
    id: 'rice',
    name: 'Rice',
    glyph: '米',
    seedCost: 40,
    growDays: 8,
    yield: 3,
    blurb: 'The staple of every table — quick, filling, and cheap to sow.',
  },
  {
    id: 'daikon',
    name: 'Daikon',
    glyph: '大',
    seedCost: 30,
    growDays: 6,
    yield: 2,
    blurb: 'A hardy radish — a fast, honest crop for the pantry.',
  },
  {
    id: 'soybean',
    name: 'Soybean',
    glyph: '豆',
    seedCost: 55,
    growDays: 9,
    yield: 2,
    blurb: 'Beans for miso and tofu — protein that keeps a body strong.',
  },
  {
    id: 'herb',
    name: 'Medicinal herb',
    glyph: '薬',
    seedCost: 90,
    growDays: 10,
    yield: 2,
    blurb: 'A physician’s garden herb — steeped, it knits wounds.',
  },
  {
    id: 'tea',
    name: 'Green tea',
    glyph: '茶',
    seedCost: 130,
    growDays: 12,
    yield: 2,
    blurb: 'Leaves for the finest chadō — a cup composes the mind and the manner.',
  },
  {
    id: 'chili',
    name: 'Chili pepper',
    glyph: '辛',
    seedCost: 110,
    growDays: 7,
    yield: 2,
    blurb: 'Fire on the tongue — the blood runs hot and the blade runs bold.',
  },
  {
    id: 'ginseng',
    name: 'Ginseng',
    glyph: '参',
    seedCost: 220,
    growDays: 16,
    yield: 1,
    blurb: 'The slow root of vigor — rare, dear, and worth every day it takes.',
  },
];

/**
 * Not exported; other modules can reach this type through PantryFood['buff'].
 */
interface FoodBuff {
  readonly label: string;
  /**
   * One buff touches one skill, so a food that should raise two would need a change to this type.
   */
  readonly stat: SkillKey;
  readonly amount: number;
  readonly days: number;
  readonly note: string;
}

/**
 * The three effects are optional and can stand side by side: daikon gives 3 energy and 4 health.
 * The type would also accept a food with none of them, which would then do nothing.
 */
export interface PantryFood {
  readonly id: CropId;
  readonly name: string;
  readonly glyph: string;
  /**
   * Left out where a food gives none, not set to 0. Use a default when adding it up, since a
   * number plus undefined is NaN; the same holds for health.
   */
  readonly energy?: number;
  readonly health?: number;
  /**
   * Tea, chili and ginseng have this and neither energy nor health, so code that handles only
   * those two numbers would find nothing in them.
   */
  readonly buff?: FoodBuff;
}

/**
 * Name and glyph are written out again rather than taken from FARM_CROPS, so a renamed crop has to
 * be changed in both places. Soybean gives more energy than rice, 8 against 6, but its seed costs
 * 27.5 mon a portion against about 13. The buffs trade strength for time: chili adds 10 for 6
 * days, tea 8 for 12.
 */
export const PANTRY_FOODS: readonly PantryFood[] = [
  { id: 'rice', name: 'Rice', glyph: '米', energy: 6 },
  { id: 'daikon', name: 'Daikon', glyph: '大', energy: 3, health: 4 },
  { id: 'soybean', name: 'Soybean', glyph: '豆', energy: 8 },
  { id: 'herb', name: 'Medicinal herb', glyph: '薬', health: 14 },
  {
    id: 'tea',
    name: 'Green tea',
    glyph: '茶',
    buff: {
      label: 'Composed',
      stat: 'charisma',
      amount: 8,
      days: 12,
      note: 'The tea’s calm lends you poise at court and table.',
    },
  },
  {
    id: 'chili',
    name: 'Chili pepper',
    glyph: '辛',
    buff: {
      label: 'Firebrand',
      stat: 'kenjutsu',
      amount: 10,
      days: 6,
      note: 'The heat in your blood makes the blade bolder.',
    },
  },
  {
    id: 'ginseng',
    name: 'Ginseng',
    glyph: '参',
    buff: {
      label: 'Vigor',
      stat: 'constitution',
      amount: 12,
      days: 10,
      note: 'The old root’s strength runs deep and steady in you.',
    },
  },
];
