/** Two narrow gauges beside the stage: how far apart the fighters stand, and where the foe's blade will come. */
import { CUT_LINES, type CutLine, DUEL_LINE_GLYPHS } from '../../data/combat/cut-lines';
import { clampBetween } from '../../rules/base/rng';
import type { DuelFighter } from '../../rules/combat/duel-bout';
import { type ComingCut, comingCut, reachOf } from '../../rules/combat/duel-timing';
import { sealFont, washi } from '../kit/lettering';
import { DUEL_PALETTE } from './looks';

type Ctx = CanvasRenderingContext2D;

const WARM = 'rgba(224,85,74,';
const DEEP = 'rgba(193,54,47,';
const warm = (alpha: number) => `${WARM}${alpha.toFixed(2)})`;

/** Fighters never stand closer than the one, and distances past the other look alike. */
const NEAREST = 72;
const FARTHEST = 230;

interface Rail {
  ctx: Ctx;
  w: number;
  h: number;
}

/** Wide rails hang on large screens, which are looked at from farther away. */
const WIDE = 180;
const WIDE_SCALE = 1.4;

/** Fits the canvas to its box on the page and clears it; nothing when the box is too small to read. */
function prepareRailCanvas(canvas: HTMLCanvasElement): Rail | undefined {
  const { clientWidth, clientHeight } = canvas;
  if (clientWidth < 20 || clientHeight < 46) return undefined;
  const grown = clientWidth < WIDE ? 1 : WIDE_SCALE;
  const [w, h] = [clientWidth / grown, clientHeight / grown];
  const ctx = canvas.getContext('2d');
  if (!ctx) return undefined;
  const density = grown * Math.min(2, window.devicePixelRatio || 1);
  const [across, down] = [Math.round(w * density), Math.round(h * density)];
  if (canvas.width !== across) canvas.width = across;
  if (canvas.height !== down) canvas.height = down;
  ctx.setTransform(density, 0, 0, density, 0, 0);
  ctx.clearRect(0, 0, w, h);
  return { ctx, w, h };
}

/** The title from top to bottom, where the rail is long enough; returns where the gauge begins. */
function drawRailTitle(ctx: Ctx, w: number, h: number, title: string): number {
  if (h < 150) return 6;
  ctx.font = sealFont(12);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillStyle = washi(0.6);
  let y = 12;
  for (const glyph of title) {
    ctx.fillText(glyph, w / 2, y);
    y += 16;
  }
  return y + 6;
}

/** A stroke that swells towards its middle. */
function drawRailLens(ctx: Ctx, x1: number, x2: number, y: number, bulge: number, colour: string): void {
  const middle = (x1 + x2) / 2;
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.moveTo(x1, y);
  // A curve passes at half the height of its control point.
  ctx.quadraticCurveTo(middle, y - 2 * bulge, x2, y);
  ctx.quadraticCurveTo(middle, y + 2 * bulge, x1, y);
  ctx.fill();
}

function rule(ctx: Ctx, x1: number, x2: number, y: number, colour: string): void {
  ctx.strokeStyle = colour;
  ctx.lineWidth = 1;
  ctx.beginPath();
  ctx.moveTo(x1, y);
  ctx.lineTo(x2, y);
  ctx.stroke();
}

type Reaching = Pick<DuelFighter, 'x' | 'p' | 'spec'>;

interface DistanceView {
  player: Reaching;
  foe: Reaching;
  clock: number;
}

/** Far above, near below. Left of the spine lies the player's reach, right of it the foe's. */
export function drawMaaiGauge(canvas: HTMLCanvasElement, { player, foe, clock }: DistanceView): void {
  const rail = prepareRailCanvas(canvas);
  if (!rail) return;
  const { ctx, w, h } = rail;
  const top = drawRailTitle(ctx, w, h, '間合');
  const bottom = h - 6;
  if (bottom - top < 46) return;

  const far = top + 15;
  const near = bottom - 15;
  const centre = Math.round(w / 2) + 0.5;
  const inset = Math.min(20, Math.round(0.2 * w));
  const place = (distance: number) =>
    near - clampBetween((distance - NEAREST) / (FARTHEST - NEAREST), 0, 1) * (near - far);
  const distance = Math.abs(player.x - foe.x);
  const reach = reachOf(player);
  const inReach = distance <= reach;
  const reachY = place(reach);

  const fading = ctx.createLinearGradient(0, far, 0, Math.max(far + 1, reachY));
  fading.addColorStop(0, washi(0.2));
  fading.addColorStop(1, washi(0.45));
  ctx.fillStyle = fading;
  ctx.fillRect(centre - 0.5, far, 1, reachY - far);
  ctx.fillStyle = inReach ? warm(0.8) : `${DEEP}0.34)`;
  ctx.fillRect(centre - 1, reachY, 2, near - reachY);

  ctx.font = sealFont(11);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillStyle = washi(0.6);
  ctx.fillText('遠', centre, top + 6);
  ctx.fillStyle = inReach ? warm(0.66) : washi(0.6);
  ctx.fillText('近', centre, bottom - 6);

  rule(ctx, inset, centre - 2, reachY, inReach ? warm(0.85) : `${DEEP}0.55)`);
  rule(ctx, centre + 2, w - inset, Math.round(place(reachOf(foe))), washi(0.6));

  const y = place(distance);
  drawRailLens(ctx, inset, w - inset, y, 2.6, inReach ? warm(0.72 + 0.28 * Math.sin(5 * clock)) : washi(0.78));
  if (inReach) drawRailLens(ctx, inset + 6, w - inset - 6, y, 1.2, 'rgba(246,236,224,0.6)');
}

interface BladeLineView {
  player: { guard: CutLine | null };
  foe: DuelFighter;
}

/** On the gauge a cut stays until it has passed. */
function telegraph(foe: BladeLineView['foe']): ComingCut | null {
  const { act, line, feint, heavy } = foe;
  return act === 'swing' && line && !feint ? { line, heavy, progress: 1 } : comingCut(foe);
}

/** The coming cut grows from the foe's side; a heavy one is doubled. */
function drawCut(ctx: Ctx, right: number, room: number, y: number, rise: number, { heavy, progress }: ComingCut): void {
  const length = room * (0.18 + 0.82 * progress);
  const alpha = 0.45 + 0.55 * progress;
  drawRailLens(ctx, right - length, right, y, heavy ? 3.4 : 2.2, warm(alpha));
  if (heavy) drawRailLens(ctx, right - 0.7 * length, right, y - rise, 2, warm(0.7 * alpha));
}

function drawBladeLineCompact(
  ctx: Ctx,
  w: number,
  top: number,
  bottom: number,
  left: number,
  right: number,
  foe: BladeLineView['foe'],
): void {
  const coming = telegraph(foe);
  const titled = bottom - top >= 40;
  ctx.textBaseline = 'middle';
  if (titled) {
    ctx.font = sealFont(9);
    ctx.textAlign = 'center';
    ctx.fillStyle = washi(0.32);
    ctx.fillText('太刀筋', w / 2, top + 5);
  }
  const y = Math.round(((titled ? top + 13 : top) + bottom) / 2) + 0.5;
  rule(ctx, left + 16, right, y, coming ? warm(0.32) : washi(0.28));
  if (coming) drawCut(ctx, right, right - left - 18, y, 4.5, coming);
  ctx.font = sealFont(15);
  ctx.textAlign = 'left';
  ctx.fillStyle = coming ? warm(0.95) : washi(0.6);
  ctx.fillText(DUEL_LINE_GLYPHS[coming?.line ?? foe.guard ?? 'mid'], left, y);
}

/** Three lines, high to low: the player's guard stamped at the left, the foe's guard or cut coming from the right. */
export function drawBladeLineGauge(canvas: HTMLCanvasElement, { player, foe }: BladeLineView): void {
  const rail = prepareRailCanvas(canvas);
  if (!rail) return;
  const { ctx, w, h } = rail;
  const short = h < 150;
  const top = short ? 6 : drawRailTitle(ctx, w, h, '太刀筋');
  const bottom = h - 6;
  if (bottom - top < 34) return;
  const left = Math.min(14, Math.round(0.14 * w));
  const right = w - left;
  if (bottom - top < 84) {
    drawBladeLineCompact(ctx, w, top, bottom, left, right, foe);
    return;
  }

  const coming = telegraph(foe);
  const spacing = Math.min(72, (bottom - top) / 3);
  const first = (top + bottom) / 2 - 1.5 * spacing;
  ctx.fillStyle = washi(0.1);
  ctx.fillRect(left + 6.5, first + 0.5 * spacing, 1, 2 * spacing);
  ctx.textBaseline = 'middle';
  for (const [row, line] of CUT_LINES.entries()) {
    const y = Math.round(first + spacing * (row + 0.5)) + 0.5;
    const threatened = coming?.line === line;
    rule(ctx, left + 14, right, y, threatened ? warm(0.3) : washi(0.28));
    if (threatened) {
      drawCut(ctx, right, right - left - 16, y, 4, coming);
    } else if (line === (foe.guard ?? 'mid')) {
      ctx.fillStyle = washi(foe.guard ? 0.44 : 0.24);
      ctx.fillRect(right - 5, y - 3.5, 5, 7);
    }
    ctx.font = sealFont(11);
    ctx.textAlign = 'center';
    if (line === player.guard) {
      ctx.fillStyle = DUEL_PALETTE.washi;
      ctx.fillRect(left, y - 7, 14, 14);
      ctx.fillStyle = DUEL_PALETTE.ink;
    } else {
      ctx.fillStyle = threatened ? warm(0.85) : washi(0.6);
    }
    ctx.fillText(DUEL_LINE_GLYPHS[line], left + 7, y);
  }
}
