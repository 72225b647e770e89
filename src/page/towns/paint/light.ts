/** The hour on a settlement: dusk and dark, lit windows and lanterns, mist, and shafts of low sun. */
import { type ColorStop, DAY_TINT_STOPS } from '../../../data/world/world-palette';
import type { Point, Rect } from '../../../rules/records/world';
import { capitalLanternPosts } from '../../../rules/towns/forts-layout';
import type { Anchor } from '../../../rules/view/tilt';
import { FEET } from '../../kit/character-sprites';
import { getGfxSettings } from '../../kit/gfx-settings';
import { daySineWindow, drawLightShafts, sampleColorStops, type Tint } from '../../kit/ground-detail';
import { LANTERN_REACH, LANTERN_RISE } from '../../kit/hand-lantern';
import { type Fading, HOLE, softSpot } from '../../kit/soft-spot';
import { anchorAt } from '../../kit/view';
import { wholeView } from '../../kit/whole-view';
import { chochinAnchors } from './buildings';
import type { TownPicture } from './town-picture';
import { saltHearths } from './yards';

/** Laid over the settlement by the hour: a blue night, a warm noon, and a dusk from red over purple to violet. */
const HOUR_LIGHT: readonly ColorStop[] = [
  { f: 0, c: [10, 14, 40], a: 0.5 },
  { f: 0.16, c: [16, 18, 46], a: 0.42 },
  { f: 0.24, c: [44, 36, 58], a: 0.24 },
  { f: 0.36, c: [44, 52, 74], a: 0.08 },
  { f: 0.54, c: [255, 234, 194], a: 0.055 },
  { f: 0.66, c: [58, 36, 44], a: 0.14 },
  { f: 0.76, c: [70, 30, 60], a: 0.3 },
  { f: 0.86, c: [40, 26, 64], a: 0.4 },
  { f: 1, c: [10, 14, 40], a: 0.5 },
];

type Flame = 'hearth' | 'forge' | 'lantern' | 'chochin';

interface Lamp {
  x: number;
  /** The row that its owner stands on, and its height above that. */
  row: number;
  rise: number;
  radius: number;
  flame: Flame;
}

export interface TownLight {
  /** Those of the settlement, `fixed` in number, then those that people carry. */
  lamps: Lamp[];
  fixed: number;
  /** Used again in every frame. */
  carried: Lamp[];
  layer: CanvasRenderingContext2D;
  hole: HTMLCanvasElement;
  glows: Record<Flame, HTMLCanvasElement>;
  mist: HTMLCanvasElement;
}

const AMBER: Fading = [
  [0.12, 'rgba(224,169,74,1)'],
  [1, 'rgba(224,169,74,0)'],
];
const EMBERS: Fading = [
  [0.12, 'rgba(235,120,40,1)'],
  [1, 'rgba(235,120,40,0)'],
];
const PAPER_LAMP: Fading = [
  [0.12, 'rgba(255,180,90,1)'],
  [1, 'rgba(255,180,90,0)'],
];

/** A ragged bank of mist that joins with itself at the sides. */
function mistBank(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = 512;
  canvas.height = 96;
  const ctx = canvas.getContext('2d')!;
  for (let i = 0; i < 24; i++) {
    const x = (i * 157) % 512;
    const y = 48 + ((i * 31) % 41) - 20;
    const radius = 44 + ((i * 53) % 62);
    for (const shift of [-512, 0, 512]) {
      ctx.save();
      ctx.translate(x + shift, y);
      ctx.scale(1, 0.26);
      const puff = ctx.createRadialGradient(0, 0, 0, 0, 0, radius);
      puff.addColorStop(0, 'rgba(224,216,208,0.2)');
      puff.addColorStop(1, 'rgba(224,216,208,0)');
      ctx.fillStyle = puff;
      ctx.fillRect(-radius, -radius, 2 * radius, 2 * radius);
      ctx.restore();
    }
  }
  return canvas;
}

/** The light of the capital's two great lanterns burns this high above the square. */
const GREAT_LANTERN = 54;

export function lightTown(town: TownPicture): TownLight {
  const lamps: Lamp[] = [];
  const add = ({ x, y, w, h }: Rect, below: number, radius: number, flame: Flame) =>
    lamps.push({ x: x + w / 2, row: y + h, rise: (1 - below) * h, radius, flame });
  const { structures, props } = town.village;
  for (const prop of props) {
    if (prop.kind === 'house') add(prop, 0.3, Math.max(48, 0.95 * prop.w), 'hearth');
    else if (prop.kind === 'lantern') add(prop, 0.3, 42, 'lantern');
  }
  for (const structure of structures) {
    const isForge = structure.id === 'blacksmith';
    if (isForge) add(structure, 0.55, Math.max(64, 0.8 * structure.w), 'forge');
    else add(structure, 0.4, Math.max(64, structure.w), 'hearth');
    const foot = structure.y + structure.h;
    for (const { x, y } of chochinAnchors(town, structure)) {
      lamps.push({ x, row: foot, rise: foot - y, radius: 30, flame: 'chochin' });
    }
  }
  for (const { x, y } of capitalLanternPosts(town.village, town.stature)) {
    lamps.push({ x, row: y, rise: GREAT_LANTERN, radius: 72, flame: 'lantern' });
  }
  for (const { x, y } of saltHearths(town)) lamps.push({ x, row: y, rise: 16, radius: 78, flame: 'forge' });
  return {
    lamps,
    fixed: lamps.length,
    carried: [],
    layer: document.createElement('canvas').getContext('2d')!,
    hole: softSpot(HOLE),
    glows: {
      hearth: softSpot(AMBER),
      lantern: softSpot(AMBER),
      forge: softSpot(EMBERS),
      chochin: softSpot(PAPER_LAMP),
    },
    mist: mistBank(),
  };
}

const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** Writes into `place` where the lamp is on the screen; false when its light does not reach it. */
function findLamp({ view }: TownPicture, lamp: Lamp, reach: number): boolean {
  anchorAt(view, lamp.x, lamp.row, place);
  place.sy -= lamp.rise * place.sc;
  const radius = reach * place.sc;
  return (
    radius >= 2 && place.sx > -radius && place.sx < view.w + radius && place.sy > -radius && place.sy < view.h + radius
  );
}

const tint: Tint = { r: 0, g: 0, b: 0, a: 0 };
const colourOf = ({ r, g, b, a }: Tint): string => `rgba(${r},${g},${b},${a.toFixed(3)})`;

/** The light of the hour, with the holes that lamps leave in the dark. */
export function drawLightMask(town: TownPicture, { lamps, layer, hole }: TownLight): void {
  const { ctx, view, day, night } = town;
  const colour = colourOf(sampleColorStops(HOUR_LIGHT, day, tint));
  if (night <= 0.02) {
    ctx.fillStyle = colour;
    ctx.fillRect(0, 0, view.w, view.h);
    return;
  }
  // In the size of the picture: stretching it would take longer than all the holes.
  const { width, height } = ctx.canvas;
  if (layer.canvas.width !== width || layer.canvas.height !== height) {
    layer.canvas.width = width;
    layer.canvas.height = height;
  }
  layer.setTransform(width / view.w, 0, 0, height / view.h, 0, 0);
  layer.globalAlpha = 1;
  layer.globalCompositeOperation = 'copy';
  layer.fillStyle = colour;
  layer.fillRect(0, 0, view.w, view.h);
  layer.globalCompositeOperation = 'destination-out';
  const depth = Math.min(0.92, 1.05 * night);
  for (const lamp of lamps) {
    const reach = 0.8 * lamp.radius;
    if (!findLamp(town, lamp, reach)) continue;
    const radius = reach * place.sc;
    layer.globalAlpha = depth;
    layer.drawImage(hole, place.sx - radius, place.sy - radius, 2 * radius, 2 * radius);
  }
  ctx.drawImage(layer.canvas, 0, 0, view.w, view.h);
}

/** Without the lights only this one colour tells the hour. */
export function drawDayTint({ ctx, view, day }: TownPicture): void {
  ctx.fillStyle = colourOf(sampleColorStops(DAY_TINT_STOPS, day, tint));
  ctx.fillRect(0, 0, view.w, view.h);
}

const corners = wholeView((ctx, w, h) => {
  // Painted as a picture of 96 × 64 that is stretched over the view.
  ctx.scale(w / 96, h / 64);
  const soft = ctx.createRadialGradient(48, 29, 20, 48, 32, 67);
  soft.addColorStop(0, 'rgba(8,6,14,0)');
  soft.addColorStop(1, 'rgba(8,6,14,1)');
  ctx.fillStyle = soft;
  ctx.fillRect(0, 0, 96, 64);
});

/** The corners of the picture lie in the dark, deeper at night. */
export function drawDarkCorners({ ctx, view, day }: TownPicture): void {
  ctx.globalAlpha = 0.4 - 0.24 * daySineWindow(day, 0.24, 0.76);
  corners(ctx, view.w, view.h, undefined);
  ctx.globalAlpha = 1;
}

function glowStrength({ flame, x }: Lamp, { time, night }: TownPicture): number {
  switch (flame) {
    case 'forge': {
      const flicker = 0.6 + 0.4 * Math.abs(Math.sin(7 * time + x));
      return (0.16 + 0.12 * flicker) * Math.max(night, 0.55);
    }
    case 'lantern':
      return night > 0.03 ? 0.22 * (0.72 + 0.28 * Math.sin(5 * time + 0.3 * x)) * Math.max(night, 0.35) : 0;
    case 'chochin':
      return night > 0.03 ? 0.2 * (0.7 + 0.3 * Math.sin(5 * time + 0.5 * x)) * night : 0;
    case 'hearth':
      return night > 0.03 ? 0.21 * night : 0;
  }
}

/** Warm light in the air around every flame. */
export function drawLampGlows(town: TownPicture, { lamps, glows }: TownLight): void {
  const { ctx } = town;
  ctx.globalCompositeOperation = 'lighter';
  ctx.imageSmoothingEnabled = true;
  for (const lamp of lamps) {
    const alpha = glowStrength(lamp, town);
    if (alpha < 0.01 || !findLamp(town, lamp, lamp.radius)) continue;
    const radius = lamp.radius * place.sc;
    ctx.globalAlpha = alpha;
    ctx.drawImage(glows[lamp.flame], place.sx - radius, place.sy - radius, 2 * radius, 2 * radius);
  }
  ctx.globalAlpha = 1;
  ctx.imageSmoothingEnabled = false;
  ctx.globalCompositeOperation = 'source-over';
}

const MIST_ROWS = 150;
const MIST_WIDTH = 760;

/** Banks of mist at dawn and at dusk, lying over the ground and drifting with the breeze. */
export function drawMistBands({ ctx, view, day, time }: TownPicture, { mist }: TownLight): void {
  const strength = Math.max(daySineWindow(day, 0.18, 0.34), 0.9 * daySineWindow(day, 0.66, 0.82));
  if (strength < 0.02) return;
  const { ground } = view;
  for (let y = Math.floor(ground.y / MIST_ROWS) * MIST_ROWS; y < ground.y + ground.h + MIST_ROWS; y += MIST_ROWS) {
    const drift = 6 * time + ((((y * 37) % MIST_WIDTH) + MIST_WIDTH) % MIST_WIDTH);
    const first = Math.floor((ground.x - drift) / MIST_WIDTH) * MIST_WIDTH + drift;
    ctx.globalAlpha = Math.min(0.34, 0.34 * strength * (0.75 + 0.25 * Math.sin(0.6 * time + 0.01 * y)));
    for (let x = first; x < ground.x + ground.w; x += MIST_WIDTH) {
      const { sx, sy, sc } = anchorAt(view, x, y, place);
      const h = 170 * sc;
      if (sc > 0 && sy > -h && sy < view.h + h) ctx.drawImage(mist, sx, sy - h / 2, MIST_WIDTH * sc, h);
    }
  }
  ctx.globalAlpha = 1;
}

export function drawVillageLightShafts({ ctx, view, day, time }: TownPicture): void {
  if (getGfxSettings().godrays) drawLightShafts(ctx, view.w, view.h, day, time);
}

/** The share of the picture's height over which distance pales the ground. */
const HAZE = 0.28;
let haze: HTMLCanvasElement | undefined;

export function drawFarHaze({ ctx, view }: TownPicture): void {
  if (!haze) {
    haze = document.createElement('canvas');
    haze.width = 1;
    haze.height = 128;
    const own = haze.getContext('2d')!;
    const soft = own.createLinearGradient(0, 0, 0, 128);
    soft.addColorStop(0, 'rgba(156,170,178,0.24)');
    soft.addColorStop(0.55, 'rgba(156,170,178,0.09)');
    soft.addColorStop(1, 'rgba(156,170,178,0)');
    own.fillStyle = soft;
    own.fillRect(0, 0, 1, 128);
  }
  ctx.drawImage(haze, 0, 0, view.w, HAZE * view.h);
}

/** Puts the lanterns of `people` in the place of those that were carried in the last frame. */
export function carryLamps({ lamps, carried, fixed }: TownLight, people: readonly Point[]): void {
  lamps.length = fixed;
  for (const [i, { x, y }] of people.entries()) {
    carried[i] ??= { x, row: y, rise: LANTERN_RISE, radius: LANTERN_REACH, flame: 'chochin' };
    const lamp = carried[i];
    lamp.x = x;
    lamp.row = y + FEET;
    lamps.push(lamp);
  }
}
