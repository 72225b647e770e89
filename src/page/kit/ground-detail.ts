/** What breaks up a plain of grass, and the slanting light of morning and evening. */
import { type ColorStop, GROUND_DETAIL_LOOKS, type Rgb, type Season } from '../../data/world/world-palette';
import { detailCellHash } from '../../rules/base/hash';

const BLOB_CELL = 150;
const DETAIL_CELL = 20;
/** A blob's offset can be negative and its radius reaches past one cell: look this many cells further. */
const BLOB_REACH = 3;
const PEBBLE = 'rgba(122,112,96,0.55)';

/**
 * Draws over a rectangle of the world, in world coordinates. The same place always gets the same things,
 * so that pieces painted one by one join without a seam.
 */
export function drawGroundDetail(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  w: number,
  h: number,
  season: string,
): void {
  const look = GROUND_DETAIL_LOOKS[season as Season] ?? GROUND_DETAIL_LOOKS.Summer;
  for (let col = Math.floor(x / BLOB_CELL) - BLOB_REACH; col < Math.ceil((x + w) / BLOB_CELL) + BLOB_REACH; col++) {
    for (let row = Math.floor(y / BLOB_CELL) - BLOB_REACH; row < Math.ceil((y + h) / BLOB_CELL) + BLOB_REACH; row++) {
      const hash = detailCellHash(col * 3 + 11, row * 3 + 7);
      if (hash % 4 === 0) continue;
      const cx = col * BLOB_CELL + (hash % 150);
      const cy = row * BLOB_CELL + ((hash >> 8) % 150);
      const radius = 127.5 + ((hash >> 4) % 70);
      if (cx + radius <= x || cx - radius >= x + w || cy + radius <= y || cy - radius >= y + h) continue;
      drawBlob(ctx, cx, cy, radius, look.mod[hash % 3]!, look.modAlpha);
    }
  }
  for (let col = Math.floor(x / DETAIL_CELL) - 1; col < Math.ceil((x + w) / DETAIL_CELL) + 1; col++) {
    for (let row = Math.floor(y / DETAIL_CELL) - 1; row < Math.ceil((y + h) / DETAIL_CELL) + 1; row++) {
      const hash = detailCellHash(col * 7 + 1, row * 7 + 3);
      // Thicker and thinner patches, each four cells wide.
      const density = detailCellHash(col >> 2, row >> 2) % 5;
      if (hash % 10 >= density + 4) continue;
      const px = col * DETAIL_CELL + (hash % DETAIL_CELL);
      const py = row * DETAIL_CELL + ((hash >> 7) % DETAIL_CELL);
      const kind = (hash >> 3) % 12;
      if (look.fleck && kind < 3) {
        ctx.fillStyle = look.fleck;
        ctx.fillRect(px, py, 2, 2);
      } else if (look.flower && kind === 0) {
        ctx.fillStyle = look.flower[(hash >>> 11) % look.flower.length]!;
        ctx.fillRect(px, py - 1, 2, 2);
      } else if (kind === 1) {
        ctx.fillStyle = PEBBLE;
        ctx.fillRect(px, py, 2, 2);
      } else {
        ctx.fillStyle = hash & 8 ? look.tuftLit : look.tuft;
        ctx.fillRect(px, py, 1, 3);
        ctx.fillRect(px + 2, py + 1, 1, 2);
      }
    }
  }
}

function drawBlob(
  ctx: CanvasRenderingContext2D,
  cx: number,
  cy: number,
  radius: number,
  [r, g, b]: Rgb,
  alpha: number,
): void {
  const soft = ctx.createRadialGradient(cx, cy, 0, cx, cy, radius);
  soft.addColorStop(0, `rgba(${r},${g},${b},${alpha})`);
  soft.addColorStop(1, `rgba(${r},${g},${b},0)`);
  ctx.fillStyle = soft;
  ctx.fillRect(cx - radius, cy - radius, 2 * radius, 2 * radius);
}

export interface Tint {
  r: number;
  g: number;
  b: number;
  a: number;
}

/** The blend of the two stops around a fraction of the day. */
export function sampleColorStops(stops: readonly ColorStop[], f: number, out: Tint = { r: 0, g: 0, b: 0, a: 0 }): Tint {
  let from = stops[0]!;
  let to = stops[stops.length - 1]!;
  for (let i = 0; i + 1 < stops.length; i++) {
    if (f >= stops[i]!.f && f <= stops[i + 1]!.f) {
      from = stops[i]!;
      to = stops[i + 1]!;
      break;
    }
  }
  const t = to.f === from.f ? 0 : (f - from.f) / (to.f - from.f);
  out.r = Math.round(from.c[0] + (to.c[0] - from.c[0]) * t);
  out.g = Math.round(from.c[1] + (to.c[1] - from.c[1]) * t);
  out.b = Math.round(from.c[2] + (to.c[2] - from.c[2]) * t);
  out.a = from.a + (to.a - from.a) * t;
  return out;
}

/** A bump: 0 at both ends of the window and 1 in its middle. */
export function daySineWindow(x: number, lo: number, hi: number): number {
  return x <= lo || x >= hi ? 0 : Math.sin(((x - lo) / (hi - lo)) * Math.PI);
}

const SHAFTS = 4;
const SHAFT_LEAN = -0.38;

/** Warm shafts across a screen of w × h; `time` is the scene's running time in seconds. */
export function drawLightShafts(
  ctx: CanvasRenderingContext2D,
  w: number,
  h: number,
  dayFraction: number,
  time: number,
): void {
  const strength = Math.max(daySineWindow(dayFraction, 0.2, 0.36), daySineWindow(dayFraction, 0.64, 0.8));
  if (strength < 0.03) return;
  const reach = 1.7 * Math.max(w, h);
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  ctx.translate(w / 2, h / 2);
  ctx.rotate(SHAFT_LEAN);
  for (let i = 0; i < SHAFTS; i++) {
    const phase = time * 0.15 + i * 1.7;
    const half = 54 + 28 * Math.sin(phase);
    const middle = -reach / 2 + ((i + 0.5) / SHAFTS) * reach + 44 * Math.sin(0.7 * phase);
    const alpha = (0.05 + 0.03 * (0.5 + 0.5 * Math.sin(1.3 * phase))) * strength;
    const light = ctx.createLinearGradient(middle - half, 0, middle + half, 0);
    light.addColorStop(0, 'rgba(255,210,140,0)');
    light.addColorStop(0.5, `rgba(255,216,152,${alpha.toFixed(3)})`);
    light.addColorStop(1, 'rgba(255,210,140,0)');
    ctx.fillStyle = light;
    ctx.fillRect(middle - half, -reach / 2, 2 * half, reach);
  }
  ctx.restore();
}
