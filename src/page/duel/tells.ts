/** What a trained eye sees in the air between two fighters: where a blade will come from, and where two have met. */
import type { CutLine } from '../../data/combat/cut-lines';
import type { DuelFighter } from '../../rules/combat/duel-bout';
import type { Body } from './body';

type Ctx = CanvasRenderingContext2D;

/** Heights at which cuts arrive, as shares of a standing body. */
export const LINE_HEIGHTS: Readonly<Record<CutLine, number>> = { high: 0.8, mid: 0.5, low: 0.2 };

export const lineY = ({ feet, wardrobe }: Body, line: CutLine | null): number =>
  feet.y - LINE_HEIGHTS[line ?? 'mid'] * wardrobe.baseH * feet.scale;

const isComing = ({ act, line, feint }: DuelFighter): boolean => act === 'windup' && line !== null && !feint;

/** How a cut bends on its way, from where the blade is drawn back: over the head, level, or from the ground. */
const RISES: Readonly<Record<CutLine, number>> = { high: -62, mid: -10, low: 44 };

/**
 * A stroke of red ink that grows towards whoever is meant, at the height at which the blade will come; doubled for one
 * that no guard stops. A feint leaves no trace.
 */
export function drawComingCut(ctx: Ctx, from: Body, to: Body): void {
  const { fighter, feet } = from;
  if (!isComing(fighter)) return;
  const { actT, windupUsed, line, heavy, dir } = fighter;
  const progress = Math.min(1, Math.max(0, 1 - actT / Math.max(0.05, windupUsed)));
  const y = lineY(to, line);
  const start = feet.x + dir * 20 * feet.scale;
  const end = to.feet.x - dir * 4 * to.feet.scale;
  const reach = start + (end - start) * (0.3 + 0.7 * progress);
  const rise = RISES[line!] * feet.scale;
  ctx.fillStyle = '#e0402f';
  ctx.globalAlpha = 0.35 + 0.6 * progress;
  brush(ctx, start, y + rise, reach, y, heavy ? 7 : 4.5);
  if (heavy) {
    ctx.globalAlpha *= 0.6;
    brush(ctx, start, y + rise - 13, reach - dir * 16, y - 11, 4);
  }
  ctx.globalAlpha = 1;
}

/** Thin where it begins, full towards its end. */
function brush(ctx: Ctx, x1: number, y1: number, x2: number, y2: number, thick: number): void {
  const bendX = x1 + 0.45 * (x2 - x1);
  const bendY = y1 + 0.1 * (y2 - y1);
  ctx.beginPath();
  ctx.moveTo(x1, y1);
  ctx.quadraticCurveTo(bendX, bendY - thick, x2, y2);
  ctx.quadraticCurveTo(bendX + 0.2 * (x2 - x1), bendY + 2.2 * thick, x1, y1);
  ctx.fill();
}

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
