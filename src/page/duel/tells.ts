/** What a trained eye sees in the air between two fighters: where a blade will come from, and where two have met. */
import { type CutLine, DUEL_LINE_GLYPHS } from '../../data/combat/cut-lines';
import { comingCut } from '../../rules/combat/duel-timing';
import { sealFont } from '../kit/lettering';
import type { Body } from './body';

type Ctx = CanvasRenderingContext2D;

/** Heights at which cuts arrive, as shares of a standing body. */
const LINE_HEIGHTS: Readonly<Record<CutLine, number>> = { high: 0.8, mid: 0.5, low: 0.2 };

export const lineY = ({ feet, wardrobe, upright }: Body, line: CutLine | null): number =>
  feet.y - LINE_HEIGHTS[line ?? 'mid'] * upright * wardrobe.tall * feet.scale;

/** From where a cut comes, above the line at which it arrives: over the head, level, or up from the ground. */
const RISES: Readonly<Record<CutLine, number>> = { high: 74, mid: 0, low: -26 };
/** How far its way is bent. */
const BENDS: Readonly<Record<CutLine, number>> = { high: 46, mid: 12, low: -20 };
const SEAL = 24;

/**
 * A stroke of red ink that grows towards whoever is meant, and behind him the sign of the line on which the blade will
 * come: red while it is open, paper once it is guarded. No guard answers a heavy cut, and a feint leaves no trace.
 */
export function drawComingCut(ctx: Ctx, from: Body, to: Body, signScale: number): void {
  const { fighter, feet } = from;
  const coming = comingCut(fighter);
  if (!coming) return;
  const { line, heavy, progress } = coming;
  const { dir } = fighter;
  const y = lineY(to, line);
  const startX = feet.x - dir * 26 * feet.scale;
  const startY = y - RISES[line] * feet.scale;
  const side = SEAL * signScale;
  const endX = to.feet.x - dir * 22 * to.feet.scale;
  ctx.fillStyle = '#e0402f';
  ctx.globalAlpha = 0.45 + 0.5 * progress;
  stroke(ctx, startX, startY, endX, y, BENDS[line] * feet.scale, progress, heavy ? 13 : 8);
  // Behind his back nothing hides it, however close they are.
  const signX = to.feet.x + dir * (38 + side / 2) * to.feet.scale;
  drawSign(ctx, heavy ? '剛' : DUEL_LINE_GLYPHS[line], signX, y, side, !heavy && to.fighter.guard === line, progress);
  ctx.globalAlpha = 1;
}

const STEPS = 14;

/** The first part of a bent way, thin where it began and full at its point. */
function stroke(
  ctx: Ctx,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  bend: number,
  share: number,
  thick: number,
): void {
  const reach = 0.35 + 0.65 * share;
  const middle = (x1 + x2) / 2;
  const top = (y1 + y2) / 2 - bend;
  const along = (a: number, b: number, c: number, t: number) => (1 - t) ** 2 * a + 2 * (1 - t) * t * b + t * t * c;
  ctx.beginPath();
  for (let i = 0; i <= 2 * STEPS; i++) {
    const isBack = i > STEPS;
    const t = (isBack ? 2 * STEPS - i : i) / STEPS;
    const width = thick * t ** 0.8 * (t > 0.86 ? (1 - t) / 0.14 : 1) * (isBack ? 0.5 : -0.5);
    const at = t * reach;
    ctx.lineTo(along(x1, middle, x2, at), along(y1, top, y2, at) + width);
  }
  ctx.fill();
}

function drawSign(ctx: Ctx, glyph: string, x: number, y: number, side: number, met: boolean, share: number): void {
  const grown = side * (1.25 - 0.25 * Math.min(1, 4 * share));
  ctx.globalAlpha = Math.min(1, 0.4 + 3 * share);
  ctx.fillStyle = '#17120e';
  ctx.fillRect(x - grown / 2 - 2, y - grown / 2 - 2, grown + 4, grown + 4);
  ctx.fillStyle = met ? '#e8e0d0' : '#c1362f';
  ctx.fillRect(x - grown / 2, y - grown / 2, grown, grown);
  ctx.fillStyle = met ? '#17120e' : '#fffaf0';
  ctx.font = SIGN_FONT;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'alphabetic';
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(grown / SEAL, grown / SEAL);
  ctx.fillText(glyph, 0, 7);
  ctx.restore();
}

const SIGN_FONT = sealFont(20);

const RING_S = 0.35;

/** Blades that met. */
export interface Clash {
  x: number;
  y: number;
  age: number;
  scale: number;
}

export const createClash = (): Clash => ({ x: 0, y: 0, age: RING_S, scale: 1 });

export function drawClash(ctx: Ctx, { x, y, age, scale }: Clash): void {
  if (age >= RING_S) return;
  const e = age / RING_S;
  ctx.globalAlpha = 1 - e;
  ctx.strokeStyle = '#f2f5fa';
  ctx.lineWidth = 1 + 3 * (1 - e);
  ctx.beginPath();
  ctx.arc(x, y, (4 + 34 * e) * scale, 0, 2 * Math.PI);
  ctx.stroke();
  // Four rays, as a painter sets down a flash.
  ctx.fillStyle = '#f2f5fa';
  const long = (26 + 40 * e) * scale;
  const thin = 3 * (1 - e) * scale;
  for (const [dx, dy] of RAYS) {
    ctx.beginPath();
    ctx.moveTo(x + dx * long, y + dy * long);
    ctx.lineTo(x - dy * thin, y + dx * thin);
    ctx.lineTo(x + dy * thin, y - dx * thin);
    ctx.fill();
  }
  ctx.globalAlpha = 1;
}

const RAYS = [
  [1, -0.35],
  [-1, 0.35],
  [0.3, 0.9],
  [-0.3, -0.9],
] as const;

const GASH_S = 0.2;
/** How the stroke of each line falls, in radians, seen from the left. */
const FALLS: Readonly<Record<CutLine, number>> = { high: 0.95, mid: 0.08, low: -0.6 };

/** The way of a blade that went through somebody. */
export interface Gash {
  x: number;
  y: number;
  angle: number;
  age: number;
  size: number;
  bleeds: boolean;
}

export const createGash = (): Gash => ({ x: 0, y: 0, angle: 0, age: GASH_S, size: 1, bleeds: false });

export function openGash(gash: Gash, by: Body, of: Body, bleeds: boolean): void {
  const { line, heavy, dir } = by.fighter;
  gash.x = of.feet.x;
  gash.y = lineY(of, line);
  gash.angle = dir * FALLS[line ?? 'mid'];
  gash.age = 0;
  gash.size = of.feet.scale * (heavy ? 1.5 : 1);
  gash.bleeds = bleeds;
}

/** White while it is fresh, then red where blood may flow; it closes from both ends. */
export function drawGash(ctx: Ctx, { x, y, angle, age, size, bleeds }: Gash): void {
  if (age >= GASH_S) return;
  const e = age / GASH_S;
  const half = (70 + 40 * e) * size;
  const thick = 7 * (1 - e) * size;
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(angle);
  ctx.fillStyle = bleeds && e >= 0.35 ? '#d2382c' : '#fffaf0';
  ctx.beginPath();
  ctx.moveTo(-half, 0);
  ctx.quadraticCurveTo(0, -2 * thick, half, 0);
  ctx.quadraticCurveTo(0, thick, -half, 0);
  ctx.fill();
  ctx.restore();
}
