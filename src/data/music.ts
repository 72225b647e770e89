/** What the game's music is made of where no recording plays: the themes, their scales and their patterns. */

export type MusicTheme = 'worldmap' | 'village' | 'interior' | 'battle' | 'parley' | 'menu' | 'court';

/** Semitones above the root. */
export const MUSIC_SCALES = {
  hirajoshi: [0, 2, 3, 7, 8],
  in: [0, 1, 5, 7, 8],
  yo: [0, 2, 5, 7, 9],
  kumoi: [0, 2, 3, 7, 9],
} as const;

type MusicScale = keyof typeof MUSIC_SCALES;

export interface ThemeSettings {
  /** MIDI note. */
  root: number;
  scale: MusicScale;
  /** Quarter notes a minute. */
  bpm: number;
  /** Loudness of the held tone under the players, and of the whole theme. */
  drone: number;
  gain: number;
}

/** A village's own root, scale and pace come from its name. */
export const THEME_SETTINGS: Readonly<Record<MusicTheme, ThemeSettings>> = {
  worldmap: { root: 50, scale: 'hirajoshi', bpm: 56, drone: 0.05, gain: 0.9 },
  village: { root: 55, scale: 'yo', bpm: 90, drone: 0.03, gain: 0.85 },
  interior: { root: 57, scale: 'yo', bpm: 80, drone: 0.03, gain: 0.7 },
  battle: { root: 50, scale: 'in', bpm: 138, drone: 0.07, gain: 1 },
  parley: { root: 45, scale: 'in', bpm: 50, drone: 0.09, gain: 0.85 },
  menu: { root: 50, scale: 'hirajoshi', bpm: 60, drone: 0.05, gain: 0.9 },
  court: { root: 50, scale: 'hirajoshi', bpm: 66, drone: 0.05, gain: 0.9 },
};

export const VILLAGE_ROOTS = [55, 57, 60, 62, 53] as const;
export const VILLAGE_SCALES = ['yo', 'hirajoshi', 'kumoi'] as const satisfies readonly MusicScale[];
/** Villages keep to this many paces, one beat a minute apart. */
export const VILLAGE_PACES = 12;

export type Instrument = 'softString' | 'brightString' | 'deepDrum' | 'lightDrum' | 'flute' | 'bell';

/** How a player finds the next tone: a few steps along the scale from the last one, that one again, or a fixed tune by eighths. */
export type Melody = { walk: readonly [low: number, high: number] } | { tune: readonly number[] } | 'same';

export interface Phrase {
  instrument: Instrument;
  /** Drums have none. */
  melody?: Melody;
  octave?: number;
  /** Eighths that the note is held; one of several is drawn. */
  length?: number | readonly number[];
  gain: number;
}

interface PatternRow {
  /** Eighths of the bar, from 0. */
  at: readonly number[];
  /** Only in bars whose number leaves this rest. */
  bars?: { every: number; rest: number };
  /** Played always when there is none. */
  chance?: number;
  /** One of several is drawn. */
  play: readonly [Phrase, ...Phrase[]];
}

const EVERY_EIGHTH = [0, 1, 2, 3, 4, 5, 6, 7] as const;

export const THEME_PATTERNS: Readonly<Record<MusicTheme, readonly PatternRow[]>> = {
  worldmap: [
    {
      at: [0],
      chance: 0.55,
      play: [{ instrument: 'flute', melody: { walk: [0, 8] }, octave: 1, length: [2, 3, 4], gain: 0.11 }],
    },
    { at: [4], chance: 0.4, play: [{ instrument: 'softString', melody: 'same', length: 2, gain: 0.09 }] },
    {
      at: [6],
      bars: { every: 2, rest: 1 },
      chance: 0.5,
      play: [{ instrument: 'softString', melody: { tune: [0] }, length: 3, gain: 0.08 }],
    },
  ],
  village: [
    { at: [0], play: [{ instrument: 'deepDrum', gain: 0.12 }] },
    { at: [3, 4, 6], play: [{ instrument: 'lightDrum', gain: 0.06 }] },
    {
      at: [0, 2, 3, 5, 6],
      chance: 0.85,
      play: [{ instrument: 'brightString', melody: { walk: [0, 9] }, length: 1.4, gain: 0.1 }],
    },
    {
      at: [5],
      bars: { every: 2, rest: 0 },
      chance: 0.5,
      play: [{ instrument: 'flute', melody: { walk: [2, 7] }, octave: 1, length: 3, gain: 0.08 }],
    },
  ],
  interior: [
    {
      at: [0, 2, 5],
      chance: 0.7,
      play: [{ instrument: 'softString', melody: { walk: [0, 7] }, length: 2, gain: 0.085 }],
    },
    {
      at: [4],
      chance: 0.35,
      play: [{ instrument: 'flute', melody: { walk: [2, 6] }, octave: 1, length: 3, gain: 0.06 }],
    },
  ],
  battle: [
    { at: [0, 4], play: [{ instrument: 'deepDrum', gain: 0.16 }] },
    { at: [1, 2, 3, 5, 6, 7], play: [{ instrument: 'lightDrum', gain: 0.08 }] },
    {
      at: EVERY_EIGHTH,
      chance: 0.96,
      play: [{ instrument: 'brightString', melody: { tune: [0, 0, 1, 0, 4, 3, 0, 1] }, length: 0.9, gain: 0.09 }],
    },
    {
      at: [0],
      bars: { every: 4, rest: 3 },
      play: [{ instrument: 'flute', melody: { tune: [0] }, octave: 2, length: 2, gain: 0.1 }],
    },
  ],
  parley: [
    {
      at: [0],
      chance: 0.5,
      play: [
        { instrument: 'softString', melody: { walk: [0, 6] }, length: 2, gain: 0.09 },
        { instrument: 'flute', melody: { walk: [0, 5] }, octave: 1, length: 3, gain: 0.09 },
      ],
    },
    {
      at: [2],
      bars: { every: 3, rest: 0 },
      chance: 0.6,
      play: [{ instrument: 'bell', melody: { tune: [0] }, octave: 1, gain: 0.06 }],
    },
  ],
  menu: [
    {
      at: [0, 3, 5],
      chance: 0.8,
      play: [{ instrument: 'softString', melody: { walk: [0, 7] }, length: 2, gain: 0.1 }],
    },
    {
      at: [0],
      chance: 0.6,
      play: [{ instrument: 'flute', melody: { walk: [2, 6] }, octave: 1, length: 4, gain: 0.09 }],
    },
  ],
  court: [
    {
      at: [0, 3, 6],
      chance: 0.8,
      play: [{ instrument: 'softString', melody: { walk: [0, 6] }, length: 2, gain: 0.1 }],
    },
    {
      at: [0],
      chance: 0.5,
      play: [{ instrument: 'flute', melody: { walk: [2, 6] }, octave: 1, length: 4, gain: 0.09 }],
    },
    {
      at: [4],
      bars: { every: 4, rest: 0 },
      chance: 0.6,
      play: [{ instrument: 'bell', melody: { tune: [0] }, octave: 1, gain: 0.05 }],
    },
  ],
};

/** The themes that have been recorded, by the names of their files. All others are played live. */
export const RECORDED_THEMES: readonly string[] = [
  'menu',
  'worldmap-spring',
  'worldmap-summer',
  'worldmap-autumn',
  'worldmap-winter',
  'village-town',
  'village-castle',
  'village-capital',
  'court',
  'parley',
  'battle',
  'battle-noble',
  'battle-beast',
  'battle-emperor',
];
