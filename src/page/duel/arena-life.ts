/** What moves in a painted land: lamps that flicker, light on water, dust in the sun, fireflies. All of it follows the clock. */
import type { DuelPlace } from '../../data/combat/duel-arenas';
import type { SeasonName } from '../../rules/base/calendar';
import { nightFactor } from '../kit/night';
import { drawSpot, type Fading, softSpot } from '../kit/soft-spot';

type Ctx = CanvasRenderingContext2D;
type Place = readonly [x: number, y: number];

/** In the pixels of the painted pictures. */
const LAMPS: Readonly<Partial<Record<DuelPlace, readonly Place[]>>> = {
  chamber: [[888, 450]],
  night: [
    [148, 364],
    [306, 378],
    [400, 402],
    [824, 383],
    [995, 359],
  ],
  shrine: [
    [230, 481],
    [319, 465],
    [766, 465],
    [850, 476],
  ],
};

interface Region {
  x: number;
  y: number;
  w: number;
  h: number;
}

const WATERS: Readonly<Partial<Record<DuelPlace, Region>>> = {
  riverbank: { x: 60, y: 330, w: 960, h: 210 },
  shore: { x: 0, y: 352, w: 1080, h: 130 },
  paddy: { x: 0, y: 190, w: 1080, h: 370 },
  night: { x: 330, y: 440, w: 440, h: 170 },
};

/** Where the sun falls in slanting beams. */
const SUNLIT: Readonly<Partial<Record<DuelPlace, Region>>> = {
  dojo: { x: 60, y: 230, w: 960, h: 330 },
  forest: { x: 230, y: 60, w: 620, h: 450 },
  grove: { x: 160, y: 60, w: 760, h: 430 },
  shrine: { x: 260, y: 60, w: 560, h: 420 },
};

const LAMPLIGHT: Fading = [
  [0, 'rgba(255,214,140,0.9)'],
  [0.35, 'rgba(255,176,92,0.36)'],
  [1, 'rgba(240,150,70,0)'],
];
const FIREFLY: Fading = [
  [0, 'rgba(244,255,170,1)'],
  [0.2, 'rgba(214,240,110,0.6)'],
  [1, 'rgba(170,210,80,0)'],
];

/**
 * One drifting point of light; x and y are its home, and drawing adds the movement without writing
 * anything back.
 */
interface Speck {
  x: number;
  y: number;
  /** Radians, so that no two do the same. */
  phase: number;
  /**
   * From 0.6 up to 1.6. It multiplies the clock, and for a glint also sets the width: 4 + 8 * pace
   * gives about 9 to 17 pixels.
   */
  pace: number;
}

export interface ArenaLife {
  readonly lamps: readonly Place[];
  /** 1 by day, more in the dark. */
  readonly glow: number;
  readonly glints: readonly Speck[];
  readonly dust: readonly Speck[];
  readonly fireflies: readonly Speck[];
}

/**
 * A place missing from the table arrives as undefined and simply gets no specks. Positions are
 * random, so the result has to be kept between frames, or the specks would jump about.
 */
function scatter(region: Region | undefined, count: number): Speck[] {
  if (!region) return [];
  const { x, y, w, h } = region;
  return Array.from({ length: count }, () => ({
    x: x + w * Math.random(),
    y: y + h * Math.random(),
    phase: 2 * Math.PI * Math.random(),
    pace: 0.6 + Math.random(),
  }));
}

const MEADOW: Region = { x: 40, y: 380, w: 1000, h: 190 };
/**
 * One threshold serves both: dust needs night at or below it and fireflies need night above it, so
 * the two never appear together.
 */
const DARK = 0.5;

/** It is always night there. */
const DARK_PLACES: readonly DuelPlace[] = ['night', 'chamber'];

export function createArenaLife(place: DuelPlace, season: SeasonName, dayFraction: number): ArenaLife {
  const night = DARK_PLACES.includes(place) ? 1 : nightFactor(dayFraction);
  // The dark places count as full night, so they must be ruled out by name here, or fireflies
  // would fill them in summer.
  const hasFireflies = season === 'Summer' && night > DARK && place !== 'dojo' && !DARK_PLACES.includes(place);
  return {
    lamps: LAMPS[place] ?? [],
    glow: 0.45 + 0.55 * night,
    glints: scatter(WATERS[place], 46),
    dust: night > DARK ? [] : scatter(SUNLIT[place], 34),
    fireflies: hasFireflies ? scatter(MEADOW, 16) : [],
  };
}

/**
 * Flicker runs between 0.76 and 1, so the reach passed on breathes between about 56 and 74.
 */
const LAMP_REACH = 74;

/**
 * Each position and brightness is worked out from the clock alone, so a stopped clock freezes the
 * scene.
 */
export function drawArenaLife(ctx: Ctx, { lamps, glow, glints, dust, fireflies }: ArenaLife, clock: number): void {
  ctx.fillStyle = '#f4f8f2';
  for (const { x, y, phase, pace } of glints) {
    const shine = Math.sin(1.7 * pace * clock + phase);
    // Only the crest of the wave shows, a little under a third of the time. Subtracting the same
    // 0.6 below lets a glint start from nothing and peak at 0.72 instead of popping in.
    if (shine < 0.6) continue;
    ctx.globalAlpha = 1.8 * (shine - 0.6);
    ctx.fillRect(x, y, 4 + 8 * pace, 2);
  }
  ctx.fillStyle = '#fff2cf';
  for (const { x, y, phase, pace } of dust) {
    ctx.globalAlpha = 0.28 + 0.24 * Math.sin(0.8 * clock + phase);
    ctx.fillRect(x + 16 * Math.sin(0.21 * pace * clock + phase), y + 12 * Math.cos(0.17 * pace * clock + phase), 2, 2);
  }
  // From here on colours add up, so lamps and fireflies brighten what lies beneath; the glints and
  // dust above are painted plainly.
  ctx.globalCompositeOperation = 'lighter';
  for (let n = 0; n < lamps.length; n++) {
    const [x, y] = lamps[n]!;
    // The index shifts both waves, so that neighbouring lamps don't flicker in step.
    const flicker = 0.88 + 0.08 * Math.sin(7 * clock + 2 * n) + 0.04 * Math.sin(17 * clock + n);
    drawSpot(ctx, softSpot(LAMPLIGHT), x, y, LAMP_REACH * flicker, 0.6 * glow * flicker);
  }
  for (const { x, y, phase, pace } of fireflies) {
    const shine = Math.sin(1.1 * pace * clock + 3 * phase);
    // A firefly is dark for half of each wave, while its drift goes on unseen.
    if (shine <= 0) continue;
    const [dx, dy] = [40 * Math.sin(0.3 * pace * clock + phase), 24 * Math.sin(0.43 * pace * clock + 2 * phase)];
    drawSpot(ctx, softSpot(FIREFLY), x + dx, y + dy, 9, shine);
  }
  // Without this reset whatever is drawn next would be added as light, at the last alpha used.
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
}
