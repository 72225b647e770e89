/** The hours on the map: dusk and dark, lamps in the settlements, morning mist and the strength of shadows. */
import { type ColorStop, DAY_TINT_STOPS, NIGHT_LAYER_STOPS } from '../../data/world/world-palette';
import type { WorldNode } from '../../rules/records/world';
import type { Anchor } from '../../rules/view/tilt';
import { hasCastle, nodeEntryBox, nodeHubs } from '../../rules/world/node-sizes';
import { getGfxSettings } from '../kit/gfx-settings';
import { daySineWindow, sampleColorStops, type Tint } from '../kit/ground-detail';
import { nightFactor } from '../kit/night';
import { type Fading, HOLE, softSpot } from '../kit/soft-spot';
import { anchorAt, type MapView } from '../kit/view';
import { mapSwitches } from './settings';

const tint: Tint = { r: 0, g: 0, b: 0, a: 0 };
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

const NOON_SHADOW = 0.3;
const DEEPEST_SHADOW = 0.55;
/** Steps in which the shadows deepen and fade: each of them paints the ground anew. */
const SHADOW_STEP = (DEEPEST_SHADOW - NOON_SHADOW) / 3;

/** The opacity of the cast shadows: deep toward evening and morning, none in the dark of the night. */
export function shadowStrengthNow(day: number): number {
  const wanted = getGfxSettings().shadowStrength;
  if (!mapSwitches().lights) return NOON_SHADOW * wanted;
  const night = nightFactor(day);
  if (night === 1) return 0;
  const strength = night < 0.5 ? NOON_SHADOW + 0.5 * night : DEEPEST_SHADOW * (2 - 2 * night);
  const steps = Math.round((Math.max(0.1, strength) - NOON_SHADOW) / SHADOW_STEP);
  return (NOON_SHADOW + steps * SHADOW_STEP) * wanted;
}

/** A light that burns after dark. */
export interface MapLamp {
  x: number;
  /** The ground under it, and how high it burns above that. */
  row: number;
  rise: number;
  /** World pixels. */
  reach: number;
  flame: 'hearth' | 'campfire' | 'lantern';
}

/** How far the lamps of a settlement reach, in world pixels. */
function glowRadius(node: WorldNode): number {
  const rank = node.isCapital ? 1.6 : hasCastle(node) ? 1.3 : 1;
  return Math.min(150, 48 + 8 * rank * nodeHubs(node));
}

export function lampOfSettlement(node: WorldNode): MapLamp {
  const box = nodeEntryBox(node);
  return { x: node.pos.x, row: box.y + box.h / 2, rise: 0, reach: glowRadius(node), flame: 'hearth' };
}

/** Visits every lamp whose light reaches the screen. */
function eachGlow(
  view: MapView,
  lamps: readonly MapLamp[],
  visit: (x: number, y: number, radius: number, flame: MapLamp['flame']) => void,
): void {
  for (const { x, row, rise, reach, flame } of lamps) {
    const { sx, sy, sc } = anchorAt(view, x, row, place);
    const radius = reach * sc;
    const cy = sy - rise * sc;
    if (radius <= 2 || sx + radius < 0 || sx - radius > view.w || cy + radius < 0 || cy - radius > view.h) continue;
    visit(sx, cy, radius, flame);
  }
}

/** For players who switched the lights off: one colour over everything. */
export function drawDayTint(ctx: CanvasRenderingContext2D, view: MapView, day: number): void {
  const { r, g, b, a } = sampleColorStops(DAY_TINT_STOPS, day, tint);
  if (a <= 0.004) return;
  ctx.fillStyle = `rgba(${r},${g},${b},${a})`;
  ctx.fillRect(0, 0, view.w, view.h);
}

/** The dark is soft everywhere, so half the pixels are enough. */
const NIGHT_SCALE = 0.5;

export type NightLayer = (ctx: CanvasRenderingContext2D, view: MapView, lamps: readonly MapLamp[], day: number) => void;

const FLAMES: Readonly<Record<MapLamp['flame'], Fading>> = {
  hearth: [
    [0.1, 'rgba(248,196,110,0.3)'],
    [1, 'rgba(248,196,110,0)'],
  ],
  campfire: [
    [0.06, 'rgba(255,150,62,0.5)'],
    [1, 'rgba(235,110,40,0)'],
  ],
  lantern: [
    [0.08, 'rgba(255,138,66,0.2)'],
    [1, 'rgba(255,120,50,0)'],
  ],
};

export function makeNightLayer(): NightLayer {
  const dark = document.createElement('canvas').getContext('2d');
  return (ctx, view, lamps, day) => {
    const night = nightFactor(day);
    sampleColorStops(NIGHT_LAYER_STOPS, day, tint);
    if (tint.a <= 0.004) return;
    const colour = `rgba(${Math.round(tint.r)},${Math.round(tint.g)},${Math.round(tint.b)},${tint.a.toFixed(3)})`;
    if (!dark || night <= 0.02) {
      ctx.fillStyle = colour;
      ctx.fillRect(0, 0, view.w, view.h);
      return;
    }
    const w = Math.ceil(view.w * NIGHT_SCALE);
    const h = Math.ceil(view.h * NIGHT_SCALE);
    if (dark.canvas.width !== w || dark.canvas.height !== h) {
      dark.canvas.width = w;
      dark.canvas.height = h;
    }
    dark.setTransform(NIGHT_SCALE, 0, 0, NIGHT_SCALE, 0, 0);
    dark.globalAlpha = 1;
    dark.globalCompositeOperation = 'copy';
    // Far away the moon lies on the land, and the dark is blue.
    const moonlit = dark.createLinearGradient(0, 0, 0, view.h);
    const blue = [tint.r + 22 * night, tint.g + 34 * night, tint.b + 66 * night].map(Math.round);
    moonlit.addColorStop(0, `rgba(${blue.join()},${(tint.a + 0.1 * night).toFixed(3)})`);
    moonlit.addColorStop(0.8, colour);
    dark.fillStyle = moonlit;
    dark.fillRect(0, 0, view.w, view.h);
    dark.globalCompositeOperation = 'destination-out';
    dark.globalAlpha = Math.min(0.92, 1.05 * night);
    const hole = softSpot(HOLE);
    eachGlow(view, lamps, (x, y, reach) => {
      const radius = 0.8 * reach;
      dark.drawImage(hole, x - radius, y - radius, 2 * radius, 2 * radius);
    });
    ctx.drawImage(dark.canvas, 0, 0, view.w, view.h);
  };
}

/** Warm light around every flame after dark. */
export function drawLampGlows(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  lamps: readonly MapLamp[],
  day: number,
  time: number,
): void {
  const night = nightFactor(day);
  if (night < 0.04) return;
  ctx.globalCompositeOperation = 'lighter';
  ctx.imageSmoothingEnabled = true;
  eachGlow(view, lamps, (x, y, radius, flame) => {
    ctx.globalAlpha = night * (flame === 'campfire' ? 0.85 + 0.15 * Math.sin(7 * time + x / 90) : 1);
    ctx.drawImage(softSpot(FLAMES[flame]), x - radius, y - radius, 2 * radius, 2 * radius);
  });
  ctx.globalAlpha = 1;
  ctx.imageSmoothingEnabled = false;
  ctx.globalCompositeOperation = 'source-over';
}

const MIST_FROM = 0.2;
const MIST_UNTIL = 0.34;
/** World pixels in one pixel of the mist. */
const MIST_GRAIN = 32;
const MIST_SIDE = 64;
/** World pixels to each side. */
const MIST_STIR = 8;
/** Painted beyond the sides for the stretching, which blends neighbours: without it the joints would show. */
const MIST_MARGIN = 2;
/** The texture is stretched so far once, smoothly, and only the rest of the way in every frame. */
const MIST_STRETCH = 8;

let mist: HTMLCanvasElement | undefined;

/** Soft uneven white that joins with itself on all sides. */
function mistTexture(): HTMLCanvasElement {
  if (mist) return mist;
  const small = document.createElement('canvas');
  small.width = small.height = MIST_SIDE + 2 * MIST_MARGIN;
  const ctx = small.getContext('2d')!;
  ctx.translate(MIST_MARGIN, MIST_MARGIN);
  for (let i = 0; i < 22; i++) {
    const x = (i * 37) % MIST_SIDE;
    const y = (i * 23 + (i % 5) * 7) % MIST_SIDE;
    const radius = 7 + (i % 6) * 2.4;
    for (const dx of [-MIST_SIDE, 0, MIST_SIDE]) {
      for (const dy of [-MIST_SIDE, 0, MIST_SIDE]) {
        const puff = ctx.createRadialGradient(x + dx, y + dy, 0, x + dx, y + dy, radius);
        puff.addColorStop(0, 'rgba(236,240,244,0.5)');
        puff.addColorStop(1, 'rgba(236,240,244,0)');
        ctx.fillStyle = puff;
        ctx.fillRect(-MIST_MARGIN, -MIST_MARGIN, small.width, small.height);
      }
    }
  }
  mist = document.createElement('canvas');
  mist.width = mist.height = MIST_SIDE * MIST_STRETCH;
  const outside = MIST_MARGIN * MIST_STRETCH;
  mist.getContext('2d')!.drawImage(small, -outside, -outside, mist.width + 2 * outside, mist.height + 2 * outside);
  return mist;
}

/** Mist over the fields at dawn: it lies on the land, not on the screen, and stirs a little. */
export function drawDawnFog(ctx: CanvasRenderingContext2D, view: MapView, day: number, time: number): void {
  if (day <= MIST_FROM || day >= MIST_UNTIL) return;
  const strength = Math.sin(((day - MIST_FROM) / (MIST_UNTIL - MIST_FROM)) * Math.PI);
  const side = MIST_SIDE * MIST_GRAIN;
  const { w, h } = view.ground;
  const x = view.ground.x + MIST_STIR * Math.sin(0.3 * time);
  const y = view.ground.y + MIST_STIR * Math.cos(0.25 * time);
  ctx.globalAlpha = 0.42 * strength;
  for (let my = Math.floor(y / side) * side; my < y + h; my += side) {
    for (let mx = Math.floor(x / side) * side; mx < x + w; mx += side) {
      // Between whole pixels the edge of the texture would show as a line across the land.
      ctx.drawImage(mistTexture(), Math.round(mx - x), Math.round(my - y), side, side);
    }
  }
  ctx.globalAlpha = 1;
}

/** The far land pales into the air over this share of the screen. */
const HAZE = 0.18;
const HAZE_STOPS: readonly ColorStop[] = [
  { f: 0, c: [74, 98, 158], a: 0.34 },
  { f: 0.2, c: [84, 100, 156], a: 0.34 },
  { f: 0.34, c: [196, 206, 220], a: 0.3 },
  { f: 0.66, c: [196, 206, 220], a: 0.3 },
  { f: 0.86, c: [92, 92, 158], a: 0.34 },
  { f: 1, c: [74, 98, 158], a: 0.34 },
];
/** A low sun reaches farther into the land than the haze. */
const SUNLIT = 0.46;

function paintSky(ctx: CanvasRenderingContext2D, { w }: MapView, depth: number, colour: string, alpha: number): void {
  const sky = ctx.createLinearGradient(0, 0, 0, depth);
  sky.addColorStop(0, `rgba(${colour},${alpha.toFixed(3)})`);
  sky.addColorStop(1, `rgba(${colour},0)`);
  ctx.fillStyle = sky;
  ctx.fillRect(0, 0, w, depth);
}

/** Grey by day and blue under the moon; at both ends of the day the sun shines through it. */
export function drawHaze(ctx: CanvasRenderingContext2D, view: MapView, day: number): void {
  const { r, g, b, a } = sampleColorStops(HAZE_STOPS, day, tint);
  paintSky(ctx, view, view.h * HAZE, `${r},${g},${b}`, a);
  const morning = daySineWindow(day, 0.2, 0.36);
  const evening = daySineWindow(day, 0.66, 0.87);
  const sun = Math.max(morning, evening);
  if (sun < 0.03) return;
  ctx.globalCompositeOperation = 'lighter';
  paintSky(ctx, view, view.h * SUNLIT, morning > 0 ? '255,168,128' : '255,128,62', 0.34 * sun);
  ctx.globalCompositeOperation = 'source-over';
}
