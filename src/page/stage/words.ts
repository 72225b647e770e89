/** Words over the picture of a scene. On a stage shown small they grow, as far as their places allow. */
import { clampBetween } from '../../rules/base/rng';
import { drawParchmentPanel, fitTextEllipsis, fontPixelSize } from '../kit/canvas-hud';
import { taleFont, washi } from '../kit/lettering';
import { STAGE, wordsOnPaper } from './size';

type Ctx = CanvasRenderingContext2D;

/** Enlarges what `paint` draws; the point given stays where it is. */
export function growFrom(ctx: Ctx, x: number, y: number, scale: number, paint: () => void): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  ctx.translate(-x, -y);
  paint();
  ctx.restore();
}

/** Measured in the context's present font. */
export function wrapLines(ctx: Ctx, text: string, width: number): string[] {
  const lines: string[] = [];
  let line = '';
  for (const word of text.split(' ')) {
    const longer = line ? `${line} ${word}` : word;
    if (line && ctx.measureText(longer).width > width) {
      lines.push(line);
      line = word;
    } else line = longer;
  }
  return line ? [...lines, line] : lines;
}

/** Writes a line smaller before it cuts it. */
export function writeFitted(ctx: Ctx, text: string, x: number, y: number, width: number, font: string): void {
  const size = fontPixelSize(font);
  ctx.font = font;
  const fitting = Math.max(0.8 * size, size * Math.min(1, width / ctx.measureText(text).width));
  ctx.font = font.replace(`${size}px`, `${Math.floor(10 * fitting) / 10}px`);
  ctx.fillText(fitTextEllipsis(ctx, text, width), x, y);
}

const TOLD = `italic ${taleFont(15)}`;

/** The teller's voice at the foot of the picture. Its last line stands on `baseline`, others above it. */
export function drawNarration(ctx: Ctx, text: string, baseline: number, scale: number, font = TOLD): void {
  if (!text) return;
  const size = fontPixelSize(font);
  ctx.save();
  ctx.font = font;
  const lines = wrapLines(ctx, text, 860 / scale);
  const widest = Math.max(...lines.map((line) => ctx.measureText(line).width));
  const height = lines.length * (size + 5) + 6;
  // Where the words grow, they keep clear of the edge.
  ctx.translate(STAGE.width / 2, Math.min(baseline, STAGE.height - 3 - 8 * scale));
  ctx.scale(scale, scale);
  drawParchmentPanel(ctx, -widest / 2 - 16, 8 - height, widest + 32, height, { alpha: 0.82 });
  ctx.textAlign = 'center';
  ctx.fillStyle = washi(1);
  ctx.font = font;
  for (const [i, line] of lines.entries()) ctx.fillText(line, 0, -(lines.length - 1 - i) * (size + 5));
  ctx.restore();
}

/** The dark band on which a scene gives its name, `t` seconds after it could first be seen; not where the paper does. */
export function drawOpeningBand(ctx: Ctx, title: string, lines: readonly string[], t: number, scale: number): void {
  if (wordsOnPaper()) return;
  const shown = clampBetween(1 - (t - 1.5) / 0.4, 0, 1);
  const font = taleFont(16);
  ctx.save();
  ctx.font = font;
  const widest = Math.max(...lines.map((line) => ctx.measureText(line).width));
  const k = Math.max(1, Math.min(scale, 900 / widest));
  ctx.globalAlpha = shown;
  ctx.translate(STAGE.width / 2, 273);
  ctx.scale(k, k);
  ctx.fillStyle = 'rgba(16,13,11,0.9)';
  ctx.fillRect(-480, -65, 960, 130);
  ctx.fillStyle = washi(0.3);
  for (const y of [-61, 60]) ctx.fillRect(-480, y, 960, 1);
  ctx.textAlign = 'center';
  ctx.fillStyle = washi(1);
  writeFitted(ctx, title, 0, lines.length > 1 ? -21 : -10, 880 / k, taleFont(30, 800));
  for (const [i, line] of lines.entries()) {
    ctx.font = font;
    ctx.fillStyle = washi(i === lines.length - 1 ? 0.82 : 1);
    ctx.fillText(fitTextEllipsis(ctx, line, 900 / k), 0, (lines.length > 1 ? 9 : 24) + 24 * i);
  }
  ctx.restore();
}
