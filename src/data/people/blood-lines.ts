/** The ten lines of blood: how far they reach, what they favour, and how they show in a face as they run purer. */
import type { AttributeKey, BloodLineId, FaceGenes, GeneSlot, NpcRole, SkillKey } from '../../rules/records/people';

/** The order of every walk over lines; of equally strong lines the earlier is the primary one. */
export const BLOOD_LINE_IDS: readonly BloodLineId[] = [
  'kuge',
  'buke',
  'kenkaku',
  'chonin',
  'yamabito',
  'nomin',
  'miya',
  'tojin',
  'emishi',
  'tengusuji',
];

/** The other four turn up only in a few carriers at a time. */
export const COMMON_LINE_IDS: readonly BloodLineId[] = ['kuge', 'buke', 'kenkaku', 'chonin', 'yamabito', 'nomin'];

export interface AttributeRange {
  min: number;
  max: number;
}

interface BloodLine {
  name: string;
  /** The line's emblem. */
  kanji: string;
  /** 0..100 */
  nobility: number;
  favoredAttrs: readonly [AttributeKey, AttributeKey];
  /** The skills that grow with the level, one step further each time. */
  levelCycle: readonly [SkillKey, SkillKey, SkillKey];
  /** What attributes can reach when the blood is pure. */
  env: Readonly<Record<AttributeKey, AttributeRange>>;
}

export const BLOOD_LINES: Readonly<Record<BloodLineId, BloodLine>> = {
  kuge: {
    name: 'Kuge',
    kanji: '公',
    nobility: 95,
    favoredAttrs: ['intelligence', 'charm'],
    levelCycle: ['politics', 'learning', 'politics'],
    env: {
      strength: { min: 5, max: 50 },
      agility: { min: 10, max: 65 },
      constitution: { min: 5, max: 55 },
      intelligence: { min: 45, max: 95 },
      charm: { min: 40, max: 90 },
    },
  },
  buke: {
    name: 'Buke',
    kanji: '武',
    nobility: 80,
    favoredAttrs: ['strength', 'intelligence'],
    levelCycle: ['strategy', 'politics', 'kenjutsu'],
    env: {
      strength: { min: 30, max: 95 },
      agility: { min: 25, max: 80 },
      constitution: { min: 25, max: 80 },
      intelligence: { min: 30, max: 90 },
      charm: { min: 20, max: 75 },
    },
  },
  kenkaku: {
    name: 'Kenkaku',
    kanji: '剣',
    nobility: 45,
    favoredAttrs: ['agility', 'strength'],
    levelCycle: ['kenjutsu', 'strategy', 'kenjutsu'],
    env: {
      strength: { min: 30, max: 90 },
      agility: { min: 40, max: 95 },
      constitution: { min: 25, max: 80 },
      intelligence: { min: 10, max: 65 },
      charm: { min: 5, max: 60 },
    },
  },
  chonin: {
    name: 'Chōnin',
    kanji: '町',
    nobility: 40,
    favoredAttrs: ['charm', 'intelligence'],
    levelCycle: ['learning', 'politics', 'learning'],
    env: {
      strength: { min: 10, max: 65 },
      agility: { min: 15, max: 70 },
      constitution: { min: 15, max: 70 },
      intelligence: { min: 35, max: 90 },
      charm: { min: 40, max: 95 },
    },
  },
  yamabito: {
    name: 'Yamabito',
    kanji: '山',
    nobility: 30,
    favoredAttrs: ['constitution', 'agility'],
    levelCycle: ['strategy', 'kenjutsu', 'strategy'],
    env: {
      strength: { min: 30, max: 85 },
      agility: { min: 30, max: 90 },
      constitution: { min: 40, max: 95 },
      intelligence: { min: 10, max: 60 },
      charm: { min: 5, max: 55 },
    },
  },
  nomin: {
    name: 'Nōmin',
    kanji: '農',
    nobility: 15,
    favoredAttrs: ['constitution', 'strength'],
    levelCycle: ['kenjutsu', 'kenjutsu', 'strategy'],
    env: {
      strength: { min: 35, max: 90 },
      agility: { min: 15, max: 70 },
      constitution: { min: 45, max: 95 },
      intelligence: { min: 5, max: 55 },
      charm: { min: 10, max: 65 },
    },
  },
  miya: {
    name: 'Miya',
    kanji: '宮',
    nobility: 98,
    favoredAttrs: ['intelligence', 'charm'],
    levelCycle: ['politics', 'learning', 'politics'],
    env: {
      strength: { min: 5, max: 45 },
      agility: { min: 10, max: 60 },
      constitution: { min: 5, max: 50 },
      intelligence: { min: 45, max: 95 },
      charm: { min: 45, max: 90 },
    },
  },
  tojin: {
    name: 'Tōjin',
    kanji: '唐',
    nobility: 55,
    favoredAttrs: ['intelligence', 'charm'],
    levelCycle: ['learning', 'politics', 'strategy'],
    env: {
      strength: { min: 10, max: 65 },
      agility: { min: 15, max: 70 },
      constitution: { min: 15, max: 70 },
      intelligence: { min: 40, max: 95 },
      charm: { min: 25, max: 80 },
    },
  },
  emishi: {
    name: 'Emishi',
    kanji: '夷',
    nobility: 25,
    favoredAttrs: ['constitution', 'agility'],
    levelCycle: ['kenjutsu', 'strategy', 'kenjutsu'],
    env: {
      strength: { min: 30, max: 85 },
      agility: { min: 35, max: 90 },
      constitution: { min: 45, max: 95 },
      intelligence: { min: 10, max: 60 },
      charm: { min: 5, max: 55 },
    },
  },
  tengusuji: {
    name: 'Tengu-suji',
    kanji: '天',
    nobility: 35,
    favoredAttrs: ['agility', 'intelligence'],
    levelCycle: ['kenjutsu', 'strategy', 'learning'],
    env: {
      strength: { min: 15, max: 70 },
      agility: { min: 40, max: 95 },
      constitution: { min: 20, max: 75 },
      intelligence: { min: 20, max: 75 },
      charm: { min: 10, max: 65 },
    },
  },
};

/** The nameless rest of everybody's blood. */
export const COMMON_STOCK = { id: 'shomin', name: 'Shomin', kanji: '庶', label: 'common stock' } as const;

/** What attributes can reach without any line at all. */
export const COMMON_STOCK_RANGE: AttributeRange = { min: 5, max: 75 };

/** The parts of a face, in the order in which they are inherited. */
export const GENE_SLOTS: readonly GeneSlot[] = [
  'shape',
  'skin',
  'eyes',
  'brows',
  'nose',
  'mouth',
  'hair',
  'beard',
  'hairColor',
  'marks',
  'faceVariant',
];

/** Variants that birth can give; traits and the ladder may name others beyond them. */
export const GENE_VARIANT_COUNTS: Readonly<FaceGenes> = {
  shape: 3,
  skin: 3,
  eyes: 4,
  brows: 3,
  nose: 3,
  mouth: 3,
  hair: 7,
  beard: 4,
  hairColor: 3,
  marks: 6,
  faceVariant: 6,
};

/** Values of the slot `shape`. */
export const FACE_SHAPE = { fine: 0, heavy: 1, middling: 2 } as const;

/** The purities at which a line fixes one more part of the face. */
export const FACE_LADDER_STEPS = [12, 25, 37, 50, 62, 75, 87, 100] as const;

/** One rung for each step: the slot and its variant, or "sig" for the line's own part of the portrait set. */
type FaceRung = readonly [slot: GeneSlot, value: number | 'sig'];

export const FACE_LADDER: Readonly<Record<BloodLineId, readonly FaceRung[]>> = {
  kuge: [
    ['skin', 0],
    ['hairColor', 0],
    ['shape', 0],
    ['hair', 3],
    ['eyes', 2],
    ['mouth', 1],
    ['nose', 0],
    ['brows', 'sig'],
  ],
  buke: [
    ['skin', 1],
    ['hairColor', 0],
    ['shape', 1],
    ['hair', 0],
    ['brows', 0],
    ['eyes', 0],
    ['mouth', 0],
    ['hair', 'sig'],
  ],
  kenkaku: [
    ['hairColor', 0],
    ['skin', 1],
    ['hair', 1],
    ['shape', 2],
    ['eyes', 0],
    ['brows', 2],
    ['mouth', 0],
    ['hairColor', 'sig'],
  ],
  chonin: [
    ['skin', 1],
    ['hairColor', 1],
    ['hair', 2],
    ['shape', 2],
    ['mouth', 1],
    ['eyes', 1],
    ['brows', 1],
    ['mouth', 'sig'],
  ],
  yamabito: [
    ['skin', 2],
    ['hairColor', 0],
    ['hair', 1],
    ['shape', 1],
    ['brows', 0],
    ['eyes', 3],
    ['nose', 2],
    ['hair', 'sig'],
  ],
  nomin: [
    ['skin', 2],
    ['hairColor', 2],
    ['shape', 1],
    ['hair', 2],
    ['eyes', 3],
    ['brows', 0],
    ['mouth', 2],
    ['eyes', 'sig'],
  ],
  miya: [
    ['skin', 0],
    ['hairColor', 0],
    ['shape', 0],
    ['hair', 3],
    ['eyes', 2],
    ['mouth', 1],
    ['nose', 0],
    ['brows', 'sig'],
  ],
  tojin: [
    ['skin', 2],
    ['hairColor', 2],
    ['shape', 2],
    ['hair', 1],
    ['eyes', 1],
    ['brows', 1],
    ['mouth', 1],
    ['eyes', 'sig'],
  ],
  emishi: [
    ['skin', 2],
    ['hairColor', 2],
    ['shape', 1],
    ['hair', 4],
    ['brows', 0],
    ['eyes', 3],
    ['nose', 2],
    ['hair', 'sig'],
  ],
  tengusuji: [
    ['skin', 1],
    ['hairColor', 0],
    ['shape', 0],
    ['hair', 1],
    ['eyes', 0],
    ['brows', 2],
    ['nose', 1],
    ['eyes', 'sig'],
  ],
};

/** The hair a line prefers where the portrait set has no hair of its own for it. */
export const LINE_HAIR_VARIANTS: Readonly<Record<BloodLineId, readonly [number, number, number]>> = {
  kuge: [3, 4, 0],
  buke: [0, 5, 4],
  kenkaku: [1, 6, 2],
  chonin: [0, 2, 1],
  yamabito: [6, 1, 3],
  nomin: [6, 1, 3],
  miya: [3, 4, 0],
  tojin: [4, 3, 1],
  emishi: [3, 5, 6],
  tengusuji: [1, 6, 2],
};

/** What a resident without recorded blood is taken to be. */
export const ROLE_BLOODS: Readonly<Record<NpcRole, { line: BloodLineId; purity: number }>> = {
  emperor: { line: 'kuge', purity: 90 },
  lady: { line: 'kuge', purity: 55 },
  lord: { line: 'buke', purity: 80 },
  samurai: { line: 'buke', purity: 55 },
  officer: { line: 'buke', purity: 45 },
  talvo: { line: 'kenkaku', purity: 45 },
  monk: { line: 'nomin', purity: 35 },
  merchant: { line: 'chonin', purity: 60 },
  physician: { line: 'chonin', purity: 45 },
  blacksmith: { line: 'chonin', purity: 40 },
  courtesan: { line: 'chonin', purity: 50 },
  peasant: { line: 'nomin', purity: 70 },
};

/** One in six of these humble folk came down from the mountains. */
export const MOUNTAIN_BLOOD = {
  roles: ['peasant', 'monk', 'blacksmith'],
  oneIn: 6,
  line: 'yamabito',
  purity: 50,
} as const;

/** From the best grade down, with the least value of each; below the last it is an F. */
export const GRADES = [
  ['SSS', 91],
  ['SS', 84],
  ['S', 77],
  ['A', 65],
  ['B', 53],
  ['C', 41],
  ['D', 29],
  ['E', 17],
] as const;
