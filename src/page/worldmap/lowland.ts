/** Meadows, rice fields, ponds and reeds: the small painted places of the plain. */
import type { SeasonLook } from '../../data/world/world-palette';
import { cellHash } from '../../rules/base/hash';
import type { MapProp, Rect } from '../../rules/records/world';
import { spatialHash } from '../kit/hashes';

type Ink = CanvasRenderingContext2D;

const plantHash = (x: number, y: number) => (Math.imul(x, 2654435761) ^ Math.imul(y, 40503)) >>> 0;

/** The grass of a meadow fades over this many pixels on both sides of its edge. */
const MEADOW_FEATHER = 26;
const MEADOW_CORNER = 60;

/** A place of long grass and flowers; under snow only the longest blades show. */
export function drawMeadow(ctx: Ink, prop: Rect, look: SeasonLook): void {
  const { x, y, w, h } = prop;
  const { grass, bloomA, bloomB } = look.meadow;
  for (let py = y - MEADOW_FEATHER; py < y + h + MEADOW_FEATHER; py += 5) {
    for (let px = x - MEADOW_FEATHER; px < x + w + MEADOW_FEATHER; px += 5) {
      const hash = spatialHash(px, py);
      const inside = insideRounded(px, py, prop, MEADOW_CORNER);
      const share = Math.min(0.86, (MEADOW_FEATHER + inside) / (2 * MEADOW_FEATHER));
      if ((hash % 100) / 100 > share) continue;
      const bx = px + ((hash >>> 7) % 5);
      const by = py + ((hash >>> 10) % 5);
      const height = 3 + ((hash >>> 13) % 3);
      if (look.snowAll) {
        if ((hash >>> 16) % 7 > 0) continue;
        ctx.fillStyle = look.tuft;
        ctx.fillRect(bx, by - height, 1, height);
        continue;
      }
      ctx.fillStyle = (hash >>> 16) % 3 === 0 ? look.tuft : grass;
      ctx.fillRect(bx, by - height, 1, height);
      ctx.fillRect(bx + 2, by - height + 1, 1, height - 1);
      // Flowers grow in company: some corners of a meadow are full of them.
      const company = spatialHash(px >> 5, py >> 5) % 5;
      if (bloomA && (hash >>> 18) % 8 < company) {
        ctx.fillStyle = (hash >>> 22) % 3 > 0 ? bloomA : (bloomB ?? bloomA);
        ctx.fillRect(bx, by - height - 1, 2, 2);
      }
    }
  }
}

/** How far a point lies inside a rectangle with round corners; negative outside. */
function insideRounded(px: number, py: number, r: Rect, corner: number): number {
  const radius = Math.min(corner, r.w / 2, r.h / 2);
  const dx = Math.max(r.x + radius - px, px - (r.x + r.w - radius), 0);
  const dy = Math.max(r.y + radius - py, py - (r.y + r.h - radius), 0);
  if (dx > 0 || dy > 0) return radius - Math.hypot(dx, dy);
  return Math.min(px - r.x, py - r.y, r.x + r.w - px, r.y + r.h - py);
}

/** Over the water of a field: young green, old green, and nothing yet but the sky. */
const GROWTH = ['rgba(160,182,84,0.24)', 'rgba(160,182,84,0.1)', 'rgba(10,30,26,0.12)', 'rgba(140,186,204,0.16)'];
const RIDGE = 3;
/** One field of a terrace is about this long. */
const FIELD = 48;

/** No field is laid out where `isTaken` says that a road or an entrance is. */
export function drawPaddy(ctx: Ink, prop: MapProp, look: SeasonLook, isTaken: (field: Rect) => boolean): void {
  const { x, y, w, h } = prop;
  const { water, plant, ridge, glint } = look.paddy;
  const across = Math.max(1, Math.round(w / FIELD));
  const down = Math.max(1, Math.round(h / FIELD));
  for (let row = 0; row < down; row++) {
    // Every terrace is shifted a little, as the slope asked for it.
    const shift = ((cellHash(x, y + row) >>> 5) % 13) - 6;
    const top = y + Math.round((h * row) / down);
    const bottom = y + Math.round((h * (row + 1)) / down);
    for (let column = 0; column < across; column++) {
      const left = x + shift + Math.round((w * column) / across);
      const right = x + shift + Math.round((w * (column + 1)) / across);
      const field = { x: left, y: top, w: right - left, h: bottom - top };
      if (isTaken(field)) continue;
      drawField(ctx, field, water, plant, ridge, glint);
      if (look.snowAll) {
        ctx.fillStyle = 'rgba(226,233,238,0.5)';
        ctx.fillRect(left + 2, top + 3, right - left - 3, bottom - top - 4);
      }
    }
  }
}

function drawField(ctx: Ink, { x, y, w, h }: Rect, water: string, plant: string, ridge: string, glint?: string): void {
  ctx.fillStyle = ridge;
  ctx.fillRect(x - RIDGE, y - RIDGE + 1, w + 2 * RIDGE, h + 2 * RIDGE - 2);
  ctx.fillRect(x - RIDGE + 1, y - RIDGE, w + 2 * RIDGE - 2, h + 2 * RIDGE);
  ctx.fillStyle = 'rgba(255,236,190,0.16)';
  ctx.fillRect(x - RIDGE + 1, y - RIDGE, w + 2 * RIDGE - 2, 1);
  ctx.fillStyle = water;
  ctx.fillRect(x, y, w, h);
  // No two farmers plant on the same day.
  ctx.fillStyle = GROWTH[cellHash(x, y) % GROWTH.length]!;
  ctx.fillRect(x, y, w, h);
  // The near side of each dyke lies in shade.
  ctx.fillStyle = 'rgba(12,18,20,0.28)';
  ctx.fillRect(x, y, w, 2);
  ctx.fillRect(x, y, 1, h);
  if (glint) {
    ctx.fillStyle = glint;
    for (let py = y + 8; py < y + h - 3; py += 14) {
      for (let px = x + 6 + (py % 9); px < x + w - 7; px += 22) ctx.fillRect(px, py, 5, 1);
    }
  }
  for (let py = y + 4; py < y + h - 3; py += 6) {
    for (let px = x + 3; px < x + w - 4; px += 6) {
      const hash = plantHash(px, py);
      const sx = px + (hash % 2);
      const sy = py + ((hash >>> 2) % 2);
      ctx.fillStyle = plant;
      ctx.fillRect(sx, sy - 1, 1, 3);
      ctx.fillRect(sx + 2, sy, 1, 2);
    }
  }
}

/** How far the outline of a pond lies from its middle in a direction, in halves of its width and height. */
function pondReach(hash: number, angle: number): number {
  return (
    1 +
    (0.14 + ((hash >>> 3) % 10) / 100) * Math.sin(2 * angle + ((hash >>> 2) % 628) / 100) +
    (0.1 + ((hash >>> 9) % 8) / 100) * Math.sin(3 * angle + ((hash >>> 7) % 628) / 100) +
    (0.07 + ((hash >>> 15) % 6) / 100) * Math.sin(angle + ((hash >>> 13) % 628) / 100)
  );
}

/** Whether a point lies on the water of a pond. */
export function isInPond({ x, y, w, h }: Rect, px: number, py: number): boolean {
  const dx = (2 * (px - x)) / w - 1;
  const dy = (2 * (py - y)) / h - 1;
  return Math.hypot(dx, dy) < pondReach(cellHash(x, y), Math.atan2(dy, dx));
}

/** A closed wobbling outline around a point, wider by `pad`. */
function pondBlob(cx: number, cy: number, rx: number, ry: number, hash: number, pad: number): Path2D {
  const outline = new Path2D();
  for (let i = 0; i <= 30; i++) {
    const angle = (i / 30) * 2 * Math.PI;
    const m = pondReach(hash, angle);
    outline.lineTo(cx + Math.cos(angle) * (rx * m + pad), cy + Math.sin(angle) * (ry * m + pad));
  }
  outline.closePath();
  return outline;
}

const BANK_SHADE = 6;

export function drawPond(ctx: Ink, { x, y, w, h }: Rect, look: SeasonLook): void {
  const cx = x + w / 2;
  const cy = y + h / 2;
  const hash = cellHash(x, y);
  const shape = (pad: number) => pondBlob(cx, cy, w / 2, h / 2, hash, pad);
  const { frozen, base, lit } = look.pond;
  const layers: [pad: number, colour: string][] = [
    [11, frozen ? '#a9b0ac' : '#5d5539'],
    [5, '#4f4630'],
    [2, frozen ? 'rgba(210,225,232,0.5)' : 'rgba(176,204,214,0.5)'],
    [0, frozen ? base : look.water.base],
  ];
  for (const [pad, colour] of layers) {
    ctx.fillStyle = colour;
    ctx.fill(shape(pad));
  }
  ctx.save();
  ctx.clip(shape(0));
  if (frozen) {
    ctx.strokeStyle = lit;
    ctx.lineWidth = 1.5;
    for (let i = 0; i < 5; i++) {
      const crack = (hash >>> (3 * i)) % 628;
      ctx.beginPath();
      ctx.moveTo(cx, cy);
      ctx.lineTo(cx + Math.cos(crack / 100) * w * 0.3, cy + Math.sin(crack / 100) * h * 0.3);
      ctx.stroke();
    }
  } else {
    ctx.fillStyle = lit;
    ctx.fill(shape(0));
    ctx.fillStyle = look.water.base;
    ctx.fill(pondBlob(cx, cy + 2, w * 0.43, h * 0.41, hash, 0));
    ctx.fillStyle = look.water.deep;
    ctx.fill(pondBlob(cx, cy + 4, w * 0.28, h * 0.24, hash, 0));
    // The water under the far bank lies in its shade.
    const shade = new Path2D();
    shade.rect(x - w, y - h, 3 * w, 3 * h);
    shade.addPath(pondBlob(cx, cy + BANK_SHADE, w / 2, h / 2, hash, 0));
    ctx.fillStyle = 'rgba(12,18,30,0.28)';
    ctx.fill(shade, 'evenodd');
  }
  ctx.restore();
  for (let i = 0; i < 26; i++) {
    const angle = ((hash >>> (i % 12)) % 97) / 15 + i * 1.3;
    const m = pondReach(hash, angle);
    const rx = Math.round(cx + Math.cos(angle) * ((w / 2) * m + 6));
    const ry = Math.round(cy + Math.sin(angle) * ((h / 2) * m + 7));
    drawReed(ctx, rx, ry, look);
    if (i % 3 > 0) continue;
    ctx.fillStyle = look.path.stone;
    ctx.fillRect(rx + 3, ry + 1, 3, 2);
  }
}

function drawReed(ctx: Ink, x: number, y: number, look: SeasonLook): void {
  const hash = (Math.imul(x, 2654435761) ^ Math.imul(y, 19349663)) >>> 0;
  const height = 6 + (hash % 5);
  const lean = ((hash >>> 6) % 3) - 1;
  ctx.fillStyle = look.reeds.stalk;
  ctx.fillRect(x, y - height, 1, height);
  ctx.fillRect(x + lean, y - height - 2, 1, 3);
  ctx.fillRect(x + 2, y - height + 3, 1, height - 3);
  ctx.fillStyle = look.reeds.head;
  ctx.fillRect(x + lean, y - height - 4, 2, 3);
}

export function drawReedBed(ctx: Ink, bed: Rect, look: SeasonLook): void {
  const { x, y, w, h } = bed;
  for (let py = y + 2; py <= y + h + 4; py += 5) {
    for (let px = x - 4; px < x + w + 4; px += 5) {
      const hash = spatialHash(px, py);
      const inside = insideRounded(px, py, bed, Math.min(w, h) / 2);
      if (inside < -4 || (hash % 100) / 100 > 0.35 + inside / 24) continue;
      drawReed(ctx, px + ((hash >>> 7) % 6), py + ((hash >>> 10) % 5), look);
    }
  }
}
