/** A shower, as it falls over streets and fields. */
import type { Anchor } from '../../rules/view/tilt';
import type { Tint } from './ground-detail';
import { hashCell } from './hashes';
import { anchorAt, type MapView } from './view';

const CLOUDS = { r: 62, g: 74, b: 92, a: 0.3 };

/** Mixes the grey of rain clouds into the tint of the hour. */
export function overcast(tint: Tint, strength: number): void {
  // Lays the clouds over the tint as one translucent layer over another. With a tint of 0.2 and
  // full strength, 0.3 is added, the total is 0.44 and the clouds get 0.68 of the colour. The tint
  // is changed in place, so a second call darkens it further.
  const added = CLOUDS.a * strength;
  const total = tint.a + added * (1 - tint.a);
  // Two clear layers would mean dividing by zero.
  if (total <= 0) return;
  const share = added / total;
  tint.r += (CLOUDS.r - tint.r) * share;
  tint.g += (CLOUDS.g - tint.g) * share;
  tint.b += (CLOUDS.b - tint.b) * share;
  tint.a = total;
}

/** Of the heaviest rain. */
const STREAKS = 270;

/** On the screen; `wind` is 1 in a breeze, `rain` from 0 to 1. */
export function drawRain(
  ctx: CanvasRenderingContext2D,
  { w, h }: MapView,
  time: number,
  wind: number,
  rain: number,
): void {
  const lean = 0.12 + 0.1 * wind;
  ctx.strokeStyle = 'rgba(206,220,232,0.34)';
  ctx.lineWidth = 1;
  ctx.beginPath();
  const count = Math.round(rain * STREAKS);
  for (let i = 0; i < count; i++) {
    // One hash gives three independent traits: the low 8 bits the depth, the next 11 a head start
    // in falling, the top 13 the starting column. Nothing is stored between frames, and heavier
    // rain only adds streaks.
    const whim = hashCell(i, 7);
    const depth = (whim & 255) / 255;
    const length = 9 + 11 * depth;
    const fallen = (time * (620 + 380 * depth) + ((whim >>> 8) & 2047)) % (h + 40);
    const from = ((whim >>> 19) / 8191) * (w + 40);
    // The remainder of a negative number is negative, so the width is added and the remainder
    // taken again: -32 comes back in at the right edge.
    const x = (((from - fallen * lean) % (w + 40)) + w + 40) % (w + 40);
    ctx.moveTo(x, fallen - 20);
    ctx.lineTo(x - length * lean, fallen - 20 + length);
  }
  ctx.stroke();
}

const DROP_CELL = 88;
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** Rings where drops meet the ground, under everything that stands on it. */
export function drawRainRings(ctx: CanvasRenderingContext2D, view: MapView, time: number, rain: number): void {
  const { x, y, w, h } = view.ground;
  ctx.strokeStyle = 'rgba(214,226,236,0.42)';
  ctx.lineWidth = 1;
  ctx.beginPath();
  // Cells are fixed to the world, so rings stay on their spot while the view moves.
  for (let row = Math.floor(y / DROP_CELL); row * DROP_CELL < y + h; row++) {
    for (let column = Math.floor(x / DROP_CELL); column * DROP_CELL < x + w; column++) {
      const beat = 1.9 * time + (hashCell(column, row) % 100) / 100;
      // Each whole beat, about half a second, draws a new spot; the fraction in `beat` keeps
      // neighbours out of step.
      const drop = hashCell(column + 7 * Math.floor(beat), row);
      if (drop % 100 > 100 * rain) continue;
      const share = beat % 1;
      const spotX = column * DROP_CELL + ((drop >>> 8) % DROP_CELL);
      const { sx, sy, sc } = anchorAt(view, spotX, row * DROP_CELL + ((drop >>> 16) % DROP_CELL), place);
      const radius = (1 + 4 * share) * sc;
      // Moves to where the ellipse begins, or a line would join it to the ring before.
      ctx.moveTo(sx + radius, sy);
      ctx.ellipse(sx, sy, radius, 0.45 * radius, 0, 0, 2 * Math.PI);
    }
  }
  ctx.stroke();
}
