/** What all quiet activities share: the place behind them, the count at the top, the stamps that tell how it goes. */
import { drawParchmentPanel } from '../../kit/canvas-hud';
import { sealFont, textFont } from '../../kit/lettering';
import { drawTeahouseTree } from './teahouse-tree';

type Ctx = CanvasRenderingContext2D;

export const HANDS_WIDTH = 900;
export const HANDS_HEIGHT = 440;

export const GOLD = '#e2bd62';
export const PALE = '#f3ead6';
export const SEAL = '#b23c27';
export const DARK = '#1b1512';

/** Pictures not yet there are left out. */
export type Loaded = HTMLImageElement | undefined;

/** The place, pixel for pixel: of its 640 rows, the 440 from `top` down. */
export function drawPlace(ctx: Ctx, picture: Loaded, top: number, veil = 0.44): void {
  ctx.fillStyle = DARK;
  ctx.fillRect(0, 0, HANDS_WIDTH, HANDS_HEIGHT);
  if (picture) {
    const left = (picture.naturalWidth - HANDS_WIDTH) / 2;
    ctx.drawImage(picture, left, top, HANDS_WIDTH, HANDS_HEIGHT, 0, 0, HANDS_WIDTH, HANDS_HEIGHT);
    drawTeahouseTree(ctx, picture, -left, -top);
  }
  ctx.fillStyle = `rgba(20,17,15,${veil})`;
  ctx.fillRect(0, 0, HANDS_WIDTH, HANDS_HEIGHT);
}

/** Letters that are at least 14 pixels high on the screen, however small the canvas is shown. */
export const readableSize = (least: number, shownWidth: number): number =>
  Math.max(least, Math.round((14 * HANDS_WIDTH) / Math.max(1, shownWidth)));

export function drawHeading(ctx: Ctx, text: string, shownWidth: number): void {
  const size = readableSize(20, shownWidth);
  ctx.font = textFont(size, 800);
  ctx.textAlign = 'left';
  ctx.textBaseline = 'alphabetic';
  drawParchmentPanel(ctx, 12, 35 - size, ctx.measureText(text).width + 24, size + 12, { alpha: 0.72 });
  ctx.fillStyle = PALE;
  ctx.fillText(text, 24, 35);
}

/** Scores from which a movement is clean, and from which it still counts for something. */
const CLEAN = 0.8;
const FAIR = 0.35;

/** One stamp for each step: red when clean, drawn on paper when fair, bare when missed; a point for those to come. */
export function drawStamps(ctx: Ctx, sign: string, marks: readonly number[], count: number, shownWidth: number): void {
  const size = readableSize(20, shownWidth);
  const side = size + 6;
  const top = 42 - side;
  ctx.font = sealFont(size);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  for (let i = 0; i < count; i++) {
    const x = HANDS_WIDTH - 14 - (count - i) * (side + 5);
    const mark = marks[i];
    const inked = mark !== undefined && mark > FAIR;
    ctx.fillStyle = inked ? DARK : 'rgba(20,17,15,0.55)';
    ctx.fillRect(x - 2, top - 2, side + 4, side + 4);
    if (inked) {
      ctx.fillStyle = mark > CLEAN ? SEAL : PALE;
      ctx.fillRect(x, top, side, side);
    }
    if (mark === undefined) {
      ctx.fillStyle = 'rgba(243,234,214,0.6)';
      ctx.fillRect(x + side / 2 - 2, top + side / 2 - 2, 4, 4);
      continue;
    }
    ctx.fillStyle = mark > CLEAN ? PALE : inked ? DARK : 'rgba(243,234,214,0.38)';
    ctx.fillText(sign, x + side / 2, top + side / 2 + size * 0.37);
  }
}

/** The gold mark that everything moves towards; it fills as the mover comes near (0 to 1). */
export function drawGoldRing(ctx: Ctx, x: number, y: number, radius: number, near: number): void {
  ctx.beginPath();
  ctx.arc(x, y, radius, 0, 2 * Math.PI);
  if (near > 0) {
    ctx.fillStyle = `rgba(226,189,98,${0.3 * near})`;
    ctx.fill();
  }
  ctx.strokeStyle = DARK;
  ctx.lineWidth = 12;
  ctx.stroke();
  ctx.strokeStyle = near > CLEAN ? '#f7dc92' : GOLD;
  ctx.lineWidth = 7;
  ctx.stroke();
}

/** A thread of steam or smoke from its foot up; it sways with the clock. */
export function drawWisp(ctx: Ctx, x: number, foot: number, top: number, clock: number, strength = 0.6): void {
  const height = foot - top;
  for (let i = 0; i < height; i += 4) {
    const up = i / height;
    const width = 3 + 9 * Math.sin(Math.PI * Math.min(1, up * 1.1));
    const sway = Math.sin(up * 7 - clock * 1.6 + x) * (3 + 11 * up);
    ctx.fillStyle = `rgba(243,238,224,${(strength * (1 - up) ** 0.7).toFixed(2)})`;
    ctx.fillRect(Math.round((x + sway - width / 2) / 2) * 2, foot - i - 4, Math.round(width / 2) * 2, 4);
  }
}

export function drawPaused(ctx: Ctx, text: string, shownWidth: number): void {
  ctx.fillStyle = 'rgba(0,0,0,0.75)';
  ctx.fillRect(0, 0, HANDS_WIDTH, HANDS_HEIGHT);
  ctx.font = textFont(readableSize(26, shownWidth), 800);
  ctx.textAlign = 'center';
  ctx.fillStyle = PALE;
  ctx.fillText(text, HANDS_WIDTH / 2, HANDS_HEIGHT / 2);
}
