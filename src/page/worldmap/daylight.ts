/** The hours on the map: dusk and dark, lamps in the settlements, morning mist and the strength of shadows. */
import { DAY_TINT_STOPS, NIGHT_LAYER_STOPS } from '../../data/world/world-palette';
import type { WorldNode } from '../../rules/records/world';
import type { Anchor } from '../../rules/view/tilt';
import { nodeEntryBox, nodeHubs } from '../../rules/world/node-sizes';
import { getGfxSettings } from '../kit/gfx-settings';
import { sampleColorStops, type Tint } from '../kit/ground-detail';
import { nightFactor } from '../kit/night';
import { anchorAt, type MapView } from '../kit/view';
import { mapSwitches } from './settings';

const tint: Tint = { r: 0, g: 0, b: 0, a: 0 };
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** Steps in which the shadows deepen and fade: each of them paints the ground anew. */
const SHADOW_STEP = 0.08;
const NOON_SHADOW = 0.3;

/** The opacity of the cast shadows: deep toward evening and morning, faint at night. */
export function shadowStrengthNow(day: number): number {
  const wanted = getGfxSettings().shadowStrength;
  if (!mapSwitches().lights) return NOON_SHADOW * wanted;
  const night = nightFactor(day);
  const strength = night < 0.5 ? NOON_SHADOW + 0.5 * night : 0.55 * (2 - 2 * night);
  return Math.round(Math.max(0.1, strength) / SHADOW_STEP) * SHADOW_STEP * wanted;
}

/** How far the lamps of a settlement reach, in world pixels. */
function glowRadius(node: WorldNode): number {
  const rank = node.isCapital ? 1.6 : node.isCastleSeat ? 1.3 : 1;
  return Math.min(150, 48 + 8 * rank * nodeHubs(node));
}

/** Visits every settlement whose lamps reach the screen. */
function eachGlow(
  view: MapView,
  nodes: readonly WorldNode[],
  visit: (x: number, y: number, radius: number) => void,
): void {
  for (const node of nodes) {
    const box = nodeEntryBox(node);
    const { sx, sy, sc } = anchorAt(view, node.pos.x, box.y + box.h / 2, place);
    const radius = glowRadius(node) * sc;
    if (radius <= 2 || sx + radius < 0 || sx - radius > view.w || sy + radius < 0 || sy - radius > view.h) continue;
    visit(sx, sy, radius);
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

export type NightLayer = (
  ctx: CanvasRenderingContext2D,
  view: MapView,
  nodes: readonly WorldNode[],
  day: number,
) => void;

export function makeNightLayer(): NightLayer {
  const dark = document.createElement('canvas').getContext('2d');
  return (ctx, view, nodes, day) => {
    const { r, g, b, a } = sampleColorStops(NIGHT_LAYER_STOPS, day, tint);
    if (a <= 0.004) return;
    const night = nightFactor(day);
    if (!dark || night <= 0.02) {
      ctx.fillStyle = `rgba(${r},${g},${b},${a})`;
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
    dark.globalCompositeOperation = 'copy';
    dark.fillStyle = `rgba(${r},${g},${b},${a.toFixed(3)})`;
    dark.fillRect(0, 0, view.w, view.h);
    dark.globalCompositeOperation = 'destination-out';
    eachGlow(view, nodes, (x, y, radius) => {
      const lamp = dark.createRadialGradient(x, y, 0.08 * radius, x, y, 0.8 * radius);
      lamp.addColorStop(0, `rgba(0,0,0,${Math.min(0.92, 1.05 * night).toFixed(3)})`);
      lamp.addColorStop(1, 'rgba(0,0,0,0)');
      dark.fillStyle = lamp;
      dark.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
    });
    ctx.drawImage(dark.canvas, 0, 0, view.w, view.h);
  };
}

/** Warm light over the settlements after dark. */
export function drawSettlementGlow(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  nodes: readonly WorldNode[],
  day: number,
): void {
  const night = nightFactor(day);
  if (night < 0.04) return;
  ctx.globalCompositeOperation = 'lighter';
  eachGlow(view, nodes, (x, y, radius) => {
    const glow = ctx.createRadialGradient(x, y, 0.1 * radius, x, y, radius);
    glow.addColorStop(0, `rgba(248,196,110,${(0.3 * night).toFixed(3)})`);
    glow.addColorStop(1, 'rgba(248,196,110,0)');
    ctx.fillStyle = glow;
    ctx.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
  });
  ctx.globalCompositeOperation = 'source-over';
}

const MIST_FROM = 0.2;
const MIST_UNTIL = 0.34;
/** World pixels in one pixel of the mist. */
const MIST_GRAIN = 32;
const MIST_SIDE = 64;

let mist: HTMLCanvasElement | undefined;

/** Soft uneven white that joins with itself on all sides. */
function mistTexture(): HTMLCanvasElement {
  if (mist) return mist;
  mist = document.createElement('canvas');
  mist.width = MIST_SIDE;
  mist.height = MIST_SIDE;
  const ctx = mist.getContext('2d')!;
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
        ctx.fillRect(0, 0, MIST_SIDE, MIST_SIDE);
      }
    }
  }
  return mist;
}

/** Mist over the fields at dawn, drifting with the land and not with the screen. */
export function drawDawnFog(ctx: CanvasRenderingContext2D, view: MapView, day: number, time: number): void {
  if (day <= MIST_FROM || day >= MIST_UNTIL) return;
  const strength = Math.sin(((day - MIST_FROM) / (MIST_UNTIL - MIST_FROM)) * Math.PI);
  const side = MIST_SIDE * MIST_GRAIN;
  const drift = 12 * time;
  const { x, y, w, h } = view.ground;
  ctx.globalAlpha = 0.42 * strength;
  ctx.imageSmoothingEnabled = true;
  const left = Math.floor((x - drift) / side) * side + drift;
  for (let my = Math.floor(y / side) * side; my < y + h; my += side) {
    for (let mx = left; mx < x + w; mx += side) ctx.drawImage(mistTexture(), mx - x, my - y, side, side);
  }
  ctx.imageSmoothingEnabled = false;
  ctx.globalAlpha = 1;
}
