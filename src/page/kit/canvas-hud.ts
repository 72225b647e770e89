/**
 * Ink and paper for what is written over a canvas: panels with a torn edge, bars laid on with a brush, plates.
 * Everything leaves its colour, font and alignment in the context; callers set their own before drawing.
 */
import { clampBetween } from '../../rules/base/rng';
import { textFont } from './lettering';

type Ctx = CanvasRenderingContext2D;

const SEAL = '#c1362f';
const TRACK = 'rgba(20,17,15,0.75)';
const SHADE = 'rgba(10,8,7,';
const LABEL_FONT = textFont(11, 800);

/** Steps of -2 to 2 that always fall the same way in the same place: a torn edge must not flicker. */
const tear = (n: number): number => (n % 5) - 2;

interface PanelOptions {
  alpha?: number;
  /** A red stripe at the left edge: this panel is the player's. */
  seal?: boolean;
}

export function drawParchmentPanel(
  ctx: Ctx,
  left: number,
  top: number,
  width: number,
  height: number,
  { alpha = 0.78, seal = false }: PanelOptions = {},
): void {
  const [x, y, w, h] = [Math.round(left), Math.round(top), Math.round(width), Math.round(height)];
  ctx.fillStyle = `rgba(16,13,11,${alpha.toFixed(2)})`;
  ctx.fillRect(x, y, w, h);
  for (let a = 0; a < w; a += 6) {
    const above = tear(31 * a + 7 * x);
    const below = tear(47 * a + 11 * x);
    if (above > 0) ctx.fillRect(x + a, y - above, 5, above);
    if (below > 0) ctx.fillRect(x + a, y + h, 5, below);
  }
  for (let a = 0; a < h; a += 6) {
    const before = tear(37 * a + 5 * y);
    const after = tear(53 * a + 13 * y);
    if (before > 0) ctx.fillRect(x - before, y + a, before, 5);
    if (after > 0) ctx.fillRect(x + w, y + a, after, 5);
  }
  ctx.fillStyle = 'rgba(232,224,208,0.07)';
  ctx.fillRect(x, y, w, 1);
  if (!seal) return;
  ctx.fillStyle = SEAL;
  ctx.fillRect(x + 2, y + 4, 3, Math.max(8, h - 8));
}

interface BarOptions {
  h?: number;
  track?: string;
  /** A mark where the bar ends, as of a lifted brush. */
  tip?: boolean;
}

export function drawRaggedBar(
  ctx: Ctx,
  x: number,
  y: number,
  w: number,
  fraction: number,
  colour: string,
  rightToLeft = false,
  { h = 9, track = TRACK, tip = true }: BarOptions = {},
): void {
  ctx.fillStyle = track;
  ctx.fillRect(x, y, w, h);
  for (let i = 0; i < w; i += 7) {
    const r = tear(31 * i);
    ctx.fillRect(x + i, r > 0 ? y - 1 : y, 6, h + Math.abs(r) - 1);
  }

  const filled = Math.round(w * clampBetween(fraction, 0, 1));
  const start = rightToLeft ? x + w - filled : x;
  ctx.fillStyle = colour;
  for (let j = 0; j < filled; j += 5) {
    const q = tear(53 * j + Math.round(x));
    ctx.fillRect(start + j, q < 0 ? y + 1 : y, 4, h - 2 + (q % 2));
  }
  if (!tip || filled <= 4 || filled >= w) return;
  const end = rightToLeft ? start - 3 : start + filled - 1;
  ctx.fillRect(end, y + 2, 4, 4);
  ctx.fillRect(rightToLeft ? end - 2 : end + 3, y + 3, 2, 2);
}

interface LabelledBarOptions {
  labelColor?: string;
  /** The share at which things become serious. */
  danger?: number;
}

export function drawLabelledBar(
  ctx: Ctx,
  x: number,
  y: number,
  w: number,
  label: string,
  fraction: number,
  colour: string,
  { labelColor, danger }: LabelledBarOptions = {},
): void {
  ctx.font = LABEL_FONT;
  ctx.textAlign = 'left';
  ctx.fillStyle = labelColor ?? colour;
  ctx.fillText(label, x, y + 9);
  drawRaggedBar(ctx, x, y + 14, w, fraction, colour);
  if (danger === undefined) return;
  ctx.fillStyle = 'rgba(232,224,208,0.55)';
  ctx.fillRect(Math.round(x + w * danger), y + 12, 1, 13);
}

interface LabelPlateLine {
  text: string;
  font: string;
  color: string;
}

export const fontPixelSize = (font: string): number => Number(/([\d.]+)px/.exec(font)?.[1] ?? 14);

/** To both sides of the words on a plate. */
const MARGIN = 14;

/** Lines of text on a panel that fits them, `y` being the baseline of the first. */
export function drawLabelPlate(
  ctx: Ctx,
  centre: number,
  y: number,
  lines: readonly LabelPlateLine[],
  { alpha = 0.78 }: { alpha?: number } = {},
): void {
  if (lines.length === 0) return;
  let widest = 0;
  let height = -8;
  for (const { text, font } of lines) {
    ctx.font = font;
    widest = Math.max(widest, ctx.measureText(text).width);
    height += fontPixelSize(font) + 8;
  }
  const first = fontPixelSize(lines[0]!.font);
  drawParchmentPanel(ctx, centre - widest / 2 - MARGIN, y - first - 5, widest + 2 * MARGIN, height + 14, { alpha });
  ctx.textAlign = 'center';
  let baseline = y - first - 8;
  for (const { text, font, color } of lines) {
    baseline += fontPixelSize(font) + 8;
    ctx.font = font;
    ctx.fillStyle = color;
    ctx.fillText(text, centre, baseline);
  }
}

/** Darkens the upper and the lower edge, so that pale words stand on any sky. */
export function drawEdgeVignette(ctx: Ctx, width: number, height: number, top = 116, bottom = 58): void {
  const band = (y: number, h: number, from: number, to: number) => {
    if (h <= 0) return;
    const shade = ctx.createLinearGradient(0, y, 0, y + h);
    shade.addColorStop(0, `${SHADE}${from})`);
    shade.addColorStop(1, `${SHADE}${to})`);
    ctx.fillStyle = shade;
    ctx.fillRect(0, y, width, h);
  };
  band(0, top, 0.52, 0);
  band(height - bottom, bottom, 0, 0.5);
}

/** Words without a plate, on a soft shadow of their own. */
export function drawHaloText(ctx: Ctx, x: number, y: number, text: string, colour: string, font: string): void {
  const size = fontPixelSize(font);
  ctx.font = font;
  const reach = Math.max(80, 0.85 * ctx.measureText(text).width);
  ctx.save();
  ctx.translate(x, y - 0.34 * size);
  ctx.scale(1, 0.5);
  const halo = ctx.createRadialGradient(0, 0, 0.3 * size, 0, 0, reach);
  halo.addColorStop(0, `${SHADE}0.6)`);
  halo.addColorStop(1, `${SHADE}0)`);
  ctx.fillStyle = halo;
  ctx.fillRect(-reach, -reach, 2 * reach, 2 * reach);
  ctx.restore();
  ctx.textAlign = 'center';
  ctx.fillStyle = `${SHADE}0.8)`;
  ctx.fillText(text, x + 2, y + 2);
  ctx.fillStyle = colour;
  ctx.fillText(text, x, y);
}

/** The text, or as much of its beginning as fits with an ellipsis; measured in the context's present font. */
export function fitTextEllipsis(ctx: Ctx, text: string, maxWidth: number): string {
  if (ctx.measureText(text).width <= maxWidth) return text;
  const shortened = (length: number) => `${text.slice(0, length).trimEnd()}…`;
  let lo = 0;
  let hi = text.length - 1;
  while (lo < hi) {
    const mid = Math.floor((lo + hi + 1) / 2);
    if (ctx.measureText(shortened(mid)).width <= maxWidth) lo = mid;
    else hi = mid - 1;
  }
  return shortened(lo);
}
