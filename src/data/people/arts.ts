/** The refined arts, and the names that fame and piety go by. */
import type { OutcomeTier, SkillKey } from '../../rules/records/people';

/**
 * One art that can be practised: the skill behind it, and the place that favours it.
 */
export interface CulturalArt {
  id: string;
  name: string;
  kanji: string;
  /**
   * Several arts may rest on one skill: poetry and calligraphy both use learning, tea and Noh both
   * use charisma.
   */
  stat: SkillKey;
  /** The building in whose settlement practice goes better. */
  venue?: string;
  /**
   * Written by hand, not built from the venue, so a change of venue needs a new note. It is
   * required even where an art has no venue.
   */
  venueNote: string;
  blurb: string;
}

export const CULTURAL_ARTS: readonly CulturalArt[] = [
  {
    id: 'chado',
    name: 'Tea ceremony (chadō)',
    kanji: '茶',
    stat: 'charisma',
    venue: 'manor',
    venueNote: 'best served at a manor',
    blurb: 'The whisk, the bowl, the pause — hospitality made ritual.',
  },
  {
    id: 'poetry',
    name: 'Poetry (haiku & waka)',
    kanji: '歌',
    stat: 'learning',
    venue: 'manor',
    venueNote: 'best read in a manor’s company',
    blurb: 'Seventeen syllables to hold a season. Festivals feed this art.',
  },
  {
    id: 'shodo',
    name: 'Calligraphy (shodō)',
    kanji: '筆',
    stat: 'learning',
    venue: 'bookshop',
    venueNote: 'best studied at a bookshop',
    blurb: 'The character is the man — one stroke, no corrections.',
  },
  {
    id: 'go',
    name: 'Go & shōgi',
    kanji: '碁',
    stat: 'strategy',
    venue: 'manor',
    venueNote: 'best contested at a manor',
    blurb: 'War on a wooden board, and no one bleeds but pride.',
  },
  {
    id: 'falconry',
    name: 'Falconry (takagari)',
    kanji: '鷹',
    stat: 'constitution',
    venue: 'stable',
    venueNote: 'best flown from a stable yard',
    blurb: 'A lord’s pastime: patience, weather, and a killer on your wrist.',
  },
  {
    id: 'noh',
    name: 'Noh chant & drum',
    kanji: '能',
    stat: 'charisma',
    venue: 'shrine',
    venueNote: 'best performed on a shrine stage',
    blurb: 'Ghosts and gods in slow procession — the oldest stage there is.',
  },
];

/**
 * The rank is the index, counted from 0: rank 0 is Novice, rank 2 is Adept.
 */
export const ART_RANK_NAMES = ['Novice', 'Student', 'Adept', 'Accomplished', 'Master'] as const;
/**
 * The index of the last name above, not the number of names; a sixth name would make it 5.
 */
export const MAX_ART_RANK = 4;

/**
 * Failure still teaches: five failures give 5 × 8 = 40, as much as one critical success. Only a
 * disaster gives nothing.
 */
export const ART_XP: Readonly<Record<OutcomeTier, number>> = {
  'critical-success': 40,
  success: 28,
  mixed: 16,
  failure: 8,
  disaster: 0,
};

/**
 * Stricter than the experience: a mixed result earns 16 experience but no fame.
 */
export const ART_FAME: Readonly<Record<OutcomeTier, number>> = {
  'critical-success': 2,
  success: 1,
  mixed: 0,
  failure: 0,
  disaster: 0,
};

/** A label and the least value that earns it, the lowest first. */
export type LabelTiers = readonly (readonly [label: string, from: number])[];

/**
 * The last tier whose least value is reached gives the label: 39 is Cultivated, 40 is Refined. The
 * first starts at 0, so a newcomer has a label too.
 */
export const FAME_TIERS: LabelTiers = [
  ['Unlettered', 0],
  ['Cultivated', 15],
  ['Refined', 40],
  ['Celebrated', 80],
  ['Illustrious', 150],
];

/**
 * The same steps as fame up to 80, but nothing lies beyond Blessed.
 */
export const PIETY_TIERS: LabelTiers = [
  ['Worldly', 0],
  ['Observant', 15],
  ['Devout', 40],
  ['Blessed', 80],
];
