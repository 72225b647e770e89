/** What opens a bout and what closes it: a band with its name, and ink running over the picture. */
import { clampBetween } from '../../rules/base/rng';
import type { DuelMode } from '../../rules/records/duel';
import { fitTextEllipsis } from '../kit/canvas-hud';
import { taleFont, washi } from '../kit/lettering';
import { wordScale } from '../stage/size';
import { DUEL_PALETTE } from './looks';

type Ctx = CanvasRenderingContext2D;

const TERMS: Readonly<Record<DuelMode | 'beast', string>> = {
  beast: 'The beast will not yield — it is you or it (F to flee)',
  yield: 'A safe bout — fight until one yields (C to concede)',
  spar: 'A hard sparring bout — bokken to the brink, no killing blow',
  steel: 'Steel is drawn — this ends when one yields, or falls (C concede · F flee)',
};

/** The middle of the band, on which it grows. */
const BAND = { x: 480, y: 268, height: 120 };
const WIDEST = 880;

/** `t` is the time since the bout was opened, in seconds. On a small stage the band grows as far as its words fit. */
export function drawEntryCard(
  ctx: Ctx,
  title: string,
  terms: DuelMode | 'beast',
  t: number,
  displayScale: number,
): void {
  const shown = clampBetween(1 - (t - 1.9) / 0.5, 0, 1);
  const termsFont = taleFont(16);
  ctx.save();
  ctx.font = termsFont;
  const k = Math.max(1, Math.min(wordScale(displayScale), WIDEST / ctx.measureText(TERMS[terms]).width));
  ctx.translate(BAND.x, BAND.y);
  ctx.scale(k, k);
  ctx.globalAlpha = 0.85 * shown;
  ctx.fillStyle = 'rgba(20,17,15,0.65)';
  ctx.fillRect(-BAND.x, -BAND.height / 2, 2 * BAND.x, BAND.height);

  ctx.globalAlpha = shown;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.font = taleFont(30, 800);
  ctx.fillStyle = DUEL_PALETTE.washi;
  ctx.fillText(fitTextEllipsis(ctx, title, WIDEST / k), 0, -14);
  ctx.font = termsFont;
  ctx.fillStyle = washi(0.85);
  ctx.fillText(TERMS[terms], 0, 16);
  if (t >= 1.4) {
    ctx.font = taleFont(26, 800);
    ctx.fillStyle = DUEL_PALETTE.vermillionBright;
    ctx.fillText('始め', 0, 50);
  }
  ctx.restore();
}

export interface InkBlot {
  x: number;
  y: number;
  r: number;
}

export function drawInkWipe(ctx: Ctx, blots: readonly InkBlot[]): void {
  ctx.fillStyle = DUEL_PALETTE.ink;
  for (const { x, y, r } of blots) {
    ctx.beginPath();
    ctx.arc(x, y, r, 0, 2 * Math.PI);
    ctx.fill();
  }
}
