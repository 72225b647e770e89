/** What opens a bout and what closes it: a band with its name, and ink running over the picture. */
import { clampBetween } from '../../rules/base/rng';
import type { DuelMode } from '../../rules/records/duel';
import { fitTextEllipsis } from '../kit/canvas-hud';
import { taleFont, washi } from '../kit/lettering';
import { STAGE, wordScale } from '../stage/size';
import { DUEL_PALETTE } from './looks';

type Ctx = CanvasRenderingContext2D;

const TERMS: Readonly<Record<DuelMode | 'beast', string>> = {
  beast: 'The beast will not yield — it is you or it (F to flee)',
  yield: 'A safe bout — fight until one yields (C to concede)',
  spar: 'A hard sparring bout — bokken to the brink, no killing blow',
  steel: 'Steel is drawn — this ends when one yields, or falls (C concede · F flee)',
};

const KEYS = / \([^)]*\)$/;
let touch: MediaQueryList | undefined;

/** A touch screen has buttons that say the same as the keys. */
function termsOf(bout: DuelMode | 'beast'): string {
  touch ??= matchMedia('(pointer: coarse)');
  return touch.matches ? TERMS[bout].replace(KEYS, '') : TERMS[bout];
}

/** The middle of the band, on which it grows. */
const BAND = { x: 480, share: 0.42, height: 120 };
const WIDEST = 880;

/** `t` is the time since the bout was opened, in seconds. On a small stage the band grows as far as its words fit. */
export function drawEntryCard(
  ctx: Ctx,
  title: string,
  terms: DuelMode | 'beast',
  t: number,
  displayScale: number,
  height: number,
): void {
  const shown = clampBetween(1 - (t - 1.9) / 0.5, 0, 1);
  const [titleFont, termsFont] = [taleFont(30, 800), taleFont(16)];
  const told = termsOf(terms);
  ctx.save();
  ctx.font = titleFont;
  const titleWidth = ctx.measureText(title).width;
  ctx.font = termsFont;
  const widest = Math.max(titleWidth, ctx.measureText(told).width);
  const k = Math.max(1, Math.min(wordScale(displayScale), WIDEST / widest));
  ctx.translate(BAND.x, BAND.share * height);
  ctx.scale(k, k);
  ctx.globalAlpha = shown;
  ctx.fillStyle = 'rgba(20,17,15,0.72)';
  ctx.fillRect(-BAND.x, -BAND.height / 2, 2 * BAND.x, BAND.height);

  ctx.globalAlpha = shown;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.font = titleFont;
  ctx.fillStyle = DUEL_PALETTE.washi;
  ctx.fillText(fitTextEllipsis(ctx, title, WIDEST / k), 0, -14);
  ctx.font = termsFont;
  ctx.fillStyle = washi(0.85);
  ctx.fillText(told, 0, 16);
  if (t >= 1.4) {
    // Stamped down, not faded in.
    const pressed = 1 + 1.4 * Math.max(0, 1 - (t - 1.4) / 0.12);
    ctx.font = taleFont(26, 800);
    ctx.fillStyle = DUEL_PALETTE.vermillionBright;
    ctx.translate(0, 41);
    ctx.scale(pressed, pressed);
    ctx.fillText('始め', 0, 9);
  }
  ctx.restore();
}

const BAR_HEIGHT = 56;

/** Bars that close over the picture when nothing is left to be done; `share` grows to 1. */
export function drawLetterbox(ctx: Ctx, share: number, stageHeight: number): void {
  const height = BAR_HEIGHT * share;
  ctx.fillStyle = DUEL_PALETTE.ink;
  ctx.fillRect(0, 0, STAGE.width, height);
  ctx.fillRect(0, stageHeight - height, STAGE.width, height);
}

export interface InkBlot {
  x: number;
  y: number;
  r: number;
  turn: number;
  /** How fast it grows, in pixels a second. */
  pace: number;
}

/** A drop that has burst on paper: a ragged edge, and small ones thrown out of it. Its radius is 1. */
function burstDrop(): Path2D {
  const path = new Path2D();
  const points = 56;
  for (let n = 0; n < points; n++) {
    const angle = (2 * Math.PI * n) / points;
    // Two waves that never meet in the same place look like chance and stay the same.
    const rim = 1 + 0.035 * Math.sin(7 * angle) + 0.03 * Math.sin(17 * angle + 1) + (n % 5 === 0 ? 0.05 : 0);
    path.lineTo(rim * Math.cos(angle), rim * Math.sin(angle));
  }
  path.closePath();
  for (let n = 0; n < 14; n++) {
    const angle = 2.4 * n;
    const [away, r] = [1.14 + 0.05 * (n % 5), 0.012 + 0.011 * (n % 4)];
    const [x, y] = [away * Math.cos(angle), away * Math.sin(angle)];
    path.moveTo(x + r, y);
    path.arc(x, y, r, 0, 2 * Math.PI);
  }
  return path;
}

let drop: Path2D | undefined;

export function drawInkWipe(ctx: Ctx, blots: readonly InkBlot[]): void {
  drop ??= burstDrop();
  ctx.fillStyle = DUEL_PALETTE.ink;
  for (const { x, y, r, turn } of blots) {
    ctx.save();
    ctx.translate(x, y);
    ctx.rotate(turn);
    ctx.scale(r, r);
    ctx.fill(drop);
    ctx.restore();
  }
}

/** Seconds, and the share of the ink that is left. */
const DRYING = { takes: 1.1, leaves: 0.68 };

/** The ink has run over everything, and dries: the ground shows through behind the words of the end. */
export function drawDryingInk(ctx: Ctx, t: number, stageHeight: number): void {
  ctx.save();
  ctx.globalAlpha = 1 - (1 - DRYING.leaves) * clampBetween(t / DRYING.takes, 0, 1);
  ctx.fillStyle = DUEL_PALETTE.ink;
  ctx.fillRect(0, 0, STAGE.width, stageHeight);
  ctx.restore();
}
