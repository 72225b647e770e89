/** Small things in people's hands, painted once and as finely as people are. */
import type { Tool } from '../../data/towns/errands';
import { VILLAGE_PALETTE as INK } from '../../data/towns/village-palette';
import { box } from './brush';

type Ctx = CanvasRenderingContext2D;

export interface Load {
  w: number;
  h: number;
  paint(ctx: Ctx): void;
}

/** Painted once, as finely as people are. */
const FINENESS = 4;
export const LINE = '#1d1712';
export const EDGE = 0.8;

/**
 * Keyed by the object itself, not its contents: a load must be a lasting constant, since one built
 * anew for each frame would add another canvas each time.
 */
const painted = new Map<Load, HTMLCanvasElement>();

function pictureOf(load: Load): HTMLCanvasElement {
  let canvas = painted.get(load);
  if (!canvas) {
    // The canvas is four times the load's size, 40 × 128 for the broom, and the scaled context
    // lets `paint` keep to the load's own units.
    canvas = document.createElement('canvas');
    canvas.width = load.w * FINENESS;
    canvas.height = load.h * FINENESS;
    const ctx = canvas.getContext('2d')!;
    ctx.scale(FINENESS, FINENESS);
    load.paint(ctx);
    painted.set(load, canvas);
  }
  return canvas;
}

/** `x` is the middle of the load and `y` its top. */
export const lay = (ctx: Ctx, load: Load, x: number, y: number): void =>
  ctx.drawImage(pictureOf(load), x - load.w / 2, y, load.w, load.h);

/**
 * The ink reaches `EDGE` beyond the given box on every side, so a stick 1.2 wide covers 2.8; a
 * load needs that much room at its borders.
 */
export function outlined(ctx: Ctx, colour: string, x: number, y: number, w: number, h: number): void {
  box(ctx, LINE, x - EDGE, y - EDGE, w + 2 * EDGE, h + 2 * EDGE);
  box(ctx, colour, x, y, w, h);
}

const BROOM: Load = {
  w: 10,
  h: 32,
  paint(ctx) {
    outlined(ctx, INK.rope, 4.4, 1, 1.2, 21);
    // The same shape twice: first in ink, then drawn in by `EDGE` so that a rim stays. The foot
    // shrinks from 0.6–9.4 to 1.4–8.6.
    for (const [colour, edge] of [
      [LINE, 0],
      [INK.thatch, EDGE],
    ] as const) {
      ctx.fillStyle = colour;
      ctx.beginPath();
      ctx.moveTo(3.4 + edge / 2, 20 + edge);
      ctx.lineTo(6.6 - edge / 2, 20 + edge);
      ctx.lineTo(9.4 - edge, 31.5 - edge);
      ctx.lineTo(0.6 + edge, 31.5 - edge);
      ctx.fill();
    }
    box(ctx, INK.sash, 3.6, 22, 2.8, 1);
  },
};

const MALLET: Load = {
  w: 12,
  h: 16,
  paint(ctx) {
    outlined(ctx, INK.rope, 5.4, 5, 1.2, 10);
    outlined(ctx, INK.woodWallLit, 1.5, 1.5, 9, 4.5);
    box(ctx, INK.woodDark, 1.5, 1.5, 1.4, 4.5);
  },
};

const PAIL: Load = {
  w: 12,
  h: 14,
  paint(ctx) {
    ctx.strokeStyle = LINE;
    ctx.lineWidth = 0.9;
    ctx.beginPath();
    // The upper half of a circle, as the handle; the body painted next covers its ends.
    ctx.arc(6, 6, 4.4, Math.PI, 0);
    ctx.stroke();
    outlined(ctx, INK.woodWallLit, 1.6, 6, 8.8, 6.6);
    box(ctx, INK.kawaraLit, 1.6, 6, 8.8, 1.2);
    box(ctx, INK.woodDark, 1.6, 9.4, 8.8, 0.9);
  },
};

/** In the hands of somebody at work. */
export function drawTool(ctx: Ctx, tool: Tool, x: number, feet: number, looksRight: boolean, time: number): void {
  const side = looksRight ? 1 : -1;
  const hand = x + 9 * side;
  if (tool === 'pail') {
    // The negative half of the sine is cut off, so the pail rests half the time and rises by up to
    // 5 in between. Adding `x` keeps people in different places out of step.
    lay(ctx, PAIL, hand, feet - 19 - 5 * Math.max(0, Math.sin(1.6 * time + x)));
    return;
  }
  ctx.save();
  if (tool === 'broom') {
    // The origin moves to the hand first, so the broom swings about a point 4 below its top.
    ctx.translate(hand, feet - 26);
    ctx.rotate(0.3 * Math.sin(3.4 * time + x));
    lay(ctx, BROOM, 0, -4);
  } else {
    // Slowly up, and down at once.
    const beat = (1.1 * time + x / 50) % 1;
    ctx.translate(hand, feet - 17);
    // The angle falls from 1.2 to about 0.1 over three quarters of the beat and returns to 1.2 in
    // the last; `side` mirrors it. The pivot is the lower end of the handle.
    ctx.rotate(side * (beat < 0.75 ? 1.2 - 1.5 * beat : 0.1 + 4.4 * (beat - 0.75)));
    lay(ctx, MALLET, 0, -15);
  }
  ctx.restore();
}
