/** Where the ground lies in a duel's backdrop and how it looks, in pixels of the 960 x 640 stage. */
export interface ArenaLayout {
  /** Depth scale 0 lies here, and 1 at `groundY`, the middle row of the ground. */
  horizonY: number;
  groundY: number;
  /** The vanishing point on the backdrop, which is wider than the stage. */
  vpX: number;
  /** The farthest and the nearest place for a fighter's feet. */
  backY: number;
  frontY: number;
  /** Height of a standing figure at depth scale 1. */
  baseH: number;
  surface: ArenaSurface;
  shadowA: number;
  /** How far cast shadows lean, as a share of their size; to the left below 0. */
  shadowDX: number;
  /** Strength of the ground's mirror image. */
  refl: number;
  /** Height of one depth row. */
  dRow: number;
}

export type ArenaSurface =
  'polished' | 'stone' | 'earth' | 'moss' | 'water' | 'gravel' | 'litter' | 'rubble' | 'wetsand' | 'wetstone';

/** The twelve places where duels are fought; each has a backdrop of its name, painted to these numbers. */
export const DUEL_ARENAS = {
  dojo: {
    horizonY: 330,
    vpX: 60,
    groundY: 560,
    backY: 470,
    frontY: 626,
    baseH: 176,
    surface: 'polished',
    shadowA: 0.3,
    shadowDX: -0.3,
    refl: 0.16,
    dRow: 23,
  },
  shrine: {
    horizonY: 505,
    vpX: 540,
    groundY: 600,
    backY: 562,
    frontY: 628,
    baseH: 150,
    surface: 'stone',
    shadowA: 0.28,
    shadowDX: 0.05,
    refl: 0.05,
    dRow: 10,
  },
  road: {
    horizonY: 495,
    vpX: 540,
    groundY: 580,
    backY: 528,
    frontY: 630,
    baseH: 176,
    surface: 'earth',
    shadowA: 0.26,
    shadowDX: -0.18,
    refl: 0,
    dRow: 9,
  },
  street: {
    horizonY: 487,
    vpX: 600,
    groundY: 568,
    backY: 522,
    frontY: 630,
    baseH: 176,
    surface: 'earth',
    shadowA: 0.34,
    shadowDX: -0.26,
    refl: 0,
    dRow: 8,
  },
  grove: {
    horizonY: 455,
    vpX: 540,
    groundY: 578,
    backY: 524,
    frontY: 630,
    baseH: 176,
    surface: 'moss',
    shadowA: 0.24,
    shadowDX: 0.1,
    refl: 0,
    dRow: 12,
  },
  riverbank: {
    horizonY: 310,
    vpX: 545,
    groundY: 592,
    backY: 546,
    frontY: 630,
    baseH: 176,
    surface: 'water',
    shadowA: 0.14,
    shadowDX: -0.16,
    refl: 0.2,
    dRow: 28,
  },
  castle: {
    horizonY: 500,
    vpX: 540,
    groundY: 612,
    backY: 578,
    frontY: 632,
    baseH: 150,
    surface: 'gravel',
    shadowA: 0.26,
    shadowDX: -0.1,
    refl: 0,
    dRow: 11,
  },
  forest: {
    horizonY: 470,
    vpX: 540,
    groundY: 588,
    backY: 534,
    frontY: 630,
    baseH: 176,
    surface: 'litter',
    shadowA: 0.16,
    shadowDX: 0.06,
    refl: 0,
    dRow: 12,
  },
  pass: {
    horizonY: 500,
    vpX: 560,
    groundY: 620,
    backY: 596,
    frontY: 634,
    baseH: 150,
    surface: 'rubble',
    shadowA: 0.22,
    shadowDX: -0.06,
    refl: 0,
    dRow: 12,
  },
  shore: {
    horizonY: 338,
    vpX: 520,
    groundY: 600,
    backY: 562,
    frontY: 632,
    baseH: 176,
    surface: 'wetsand',
    shadowA: 0.16,
    shadowDX: -0.1,
    refl: 0.28,
    dRow: 26,
  },
  paddy: {
    horizonY: 150,
    vpX: 520,
    groundY: 614,
    backY: 584,
    frontY: 634,
    baseH: 176,
    surface: 'earth',
    shadowA: 0.28,
    shadowDX: -0.12,
    refl: 0,
    dRow: 46,
  },
  night: {
    horizonY: 420,
    vpX: 565,
    groundY: 570,
    backY: 526,
    frontY: 630,
    baseH: 176,
    surface: 'wetstone',
    shadowA: 0.34,
    shadowDX: 0,
    refl: 0.24,
    dRow: 15,
  },
} as const satisfies Record<string, ArenaLayout>;

export type ArenaId = keyof typeof DUEL_ARENAS;

/** The night as it is in the innermost rooms of the palace. */
export const CHAMBER: ArenaLayout = { ...DUEL_ARENAS.night, surface: 'polished' };

/** What a duel is seen in: its arena, or that room. */
export type DuelPlace = ArenaId | 'chamber';
