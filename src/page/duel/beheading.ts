/** The last cut: a kneeling body without its head, the head that flies, and what runs from both. */
import type { BeheadCut } from '../../data/combat/duel-sprites';
import { beheadCutFor } from '../../rules/looks/duel-sprites';
import { oval } from '../kit/brush';
import { drawSeveredHead } from '../kit/sprite-placement';
import type { Body } from './body';
import { emitBloodBurst, emitBloodDrops, emitNeckSpray, type Flecks } from './flecks';
import { DUEL_PALETTE } from './looks';
import { type Garb, garbFor, shapeOf } from './wardrobe';

type Ctx = CanvasRenderingContext2D;

/**
 * Made once by behead; after that moveBeheading changes head, spray, dripT and pool in place,
 * while the neck stays where the cut was made.
 */
export interface Beheading {
  /**
   * Undefined where the wardrobe has no kneeling picture; the flying head is then drawn from plain
   * blocks.
   */
  readonly garb: Garb | undefined;
  readonly cut: BeheadCut;
  /**
   * The angle of the cut in radians; the cut itself holds degrees.
   */
  readonly slant: number;
  /** Where the neck is. */
  readonly neck: { readonly x: number; readonly y: number };
  readonly head: { x: number; y: number; vx: number; vy: number; turn: number; spin: number };
  /** The next of the later sprays, and the time until the next drop. */
  spray: number;
  dripT: number;
  /**
   * Radius of the pool: it starts at 6 and grows by 30 a second, so it reaches its limit of 58
   * after about 1.7 seconds.
   */
  pool: number;
}

/**
 * Seconds after the cut, then the strength of the spray, where behead's first one has 1. Times
 * must rise, because only the next entry in line is ever looked at.
 */
const SPRAYS = [
  [0.34, 0.72],
  [0.66, 0.5],
  [0.98, 0.34],
  [1.34, 0.22],
] as const;
const DRIPS_UNTIL_S = 1.3;
const DRIP_EVERY_S = 0.07;
const WIDEST_POOL = 58;

const around = (width: number): number => width * (2 * Math.random() - 1);

export function behead(flecks: Flecks, foe: Body): Beheading {
  const { fighter, wardrobe, feet } = foe;
  const cut = beheadCutFor(fighter);
  const garb = garbFor(wardrobe, 'kneel');
  // Without a picture a box 60 wide stands in, with its lower edge at the feet, so the neck can
  // still be placed.
  const { x, y, w, h } = garb ?? { x: -30, y: -wardrobe.baseH * 0.74, w: 60, h: wardrobe.baseH * 0.74 };
  // The picture faces right, so the sideways part is mirrored by dir. With x -30, w 60, cx 0.6 and
  // scale 1 the neck lies 6 to the right of the feet, or 6 to the left when dir is -1.
  const neck = { x: feet.x + fighter.dir * feet.scale * (x + cut.cx * w), y: feet.y + feet.scale * (y + cut.cut * h) };
  const slant = (cut.ang * Math.PI) / 180;
  emitBloodBurst(flecks, neck.x, neck.y + 6, fighter.dir, feet.y, 52);
  emitNeckSpray(flecks, neck.x, neck.y, fighter.dir, 1, feet.y, slant);
  return {
    garb,
    cut,
    slant,
    neck,
    head: {
      x: neck.x,
      y: neck.y - 14 * feet.scale,
      vx: fighter.dir * 66 + around(17),
      vy: -200 - 60 * Math.random(),
      turn: 0,
      spin: around(8),
    },
    spray: 0,
    dripT: 0,
    pool: 6,
  };
}

/** `since` and `dt` are true seconds, `step` the time of the fight. */
export function moveBeheading(
  end: Beheading,
  { fighter, feet }: Body,
  flecks: Flecks,
  since: number,
  dt: number,
  step: number,
): void {
  const { neck, head, slant } = end;
  const next = SPRAYS[end.spray];
  // At most one spray leaves per call; after a long frame the missed ones follow in the next
  // calls.
  if (next && since >= next[0]) {
    end.spray++;
    emitNeckSpray(flecks, neck.x, neck.y, fighter.dir, next[1], feet.y, slant);
  }
  // The countdown starts at 0, so the first drops fall on the first call.
  end.dripT -= dt;
  if (since < DRIPS_UNTIL_S && end.dripT <= 0) {
    end.dripT = DRIP_EVERY_S;
    emitBloodDrops(flecks, neck.x, neck.y + 6, fighter.dir, feet.y, 5);
  }
  // The pool uses true time and goes on spreading while the fight stands still; the head below
  // moves with the time of the fight.
  end.pool = Math.min(WIDEST_POOL, end.pool + 30 * dt);

  const rest = feet.y - 18 * feet.scale;
  head.vy += 620 * step;
  head.x += head.vx * step;
  head.y += head.vy * step;
  head.turn += head.spin * step;
  if (head.y < rest) {
    // With a step of 0 the head hangs still, and drops on every frame would pile up in one spot.
    if (step > 0 && Math.random() < 0.6) emitBloodDrops(flecks, head.x, head.y, fighter.dir, feet.y, 1);
    return;
  }
  head.y = rest;
  head.vy = 0;
  // Exponential braking slows the head equally at any frame rate: a step of 1/60 leaves about 67%
  // of the speed.
  head.vx *= Math.exp(-24 * step);
  head.spin *= Math.exp(-35 * step);
  // The decay alone never quite reaches zero, so a slow turn is stopped outright.
  if (Math.abs(head.spin) < 0.5) head.spin = 0;
}

export function drawBloodPool(ctx: Ctx, { feet: { x, y, scale } }: Body, radius: number): void {
  const r = radius * scale;
  oval(ctx, 'rgba(88,12,10,0.55)', x, y + 3 * scale, r, 0.3 * r);
  oval(ctx, 'rgba(46,6,6,0.6)', x, y + 3 * scale, 0.58 * r, 0.18 * r);
}

/** Around the feet, `since` seconds after the cut; with a `colour` only its shape. */
export function drawBeheaded(ctx: Ctx, garb: Garb, cut: BeheadCut, since: number, colour?: string): void {
  const { picture, x: left, w, h } = garb;
  // Nothing sinks for the first half second; then the body drops 9 a second until it is 7 lower,
  // at about 1.3 seconds.
  const slump = Math.min(7, Math.max(0, (since - 0.5) * 9));
  const fall = Math.tan((cut.ang * Math.PI) / 180);
  const middle = left + w / 2;
  const pivot = middle + (cut.cx - 0.5) * w;
  // The cut is a share measured from the top: with h 100 and cut 0.2 the neck starts at -80. It
  // sinks with the picture, so the line stays on the same spot of the body.
  const neck = -h * (1 - cut.cut) + slump;
  const lineAt = (x: number) => neck + fall * (x - pivot);
  const from = middle + (cut.hcx - 0.5 - cut.hw) * w;
  const to = middle + (cut.hcx - 0.5 + cut.hw) * w;

  ctx.save();
  ctx.beginPath();
  // The outer box reaches 12 below the feet, which leaves room for the slump of up to 7.
  ctx.rect(-w - 4, -h - 30, 2 * w + 8, h + 42);
  ctx.moveTo(from, lineAt(from));
  ctx.lineTo(to, lineAt(to));
  ctx.lineTo(to, -h - 30);
  ctx.lineTo(from, -h - 30);
  // Box and head area share one path; what lies in both counts twice and is left out, so
  // everything but the head above the slanted line is drawn.
  ctx.clip('evenodd');
  ctx.drawImage(colour ? shapeOf(garb, colour) : picture, left, -h + slump, w, h);
  ctx.restore();
  // A plain shape needs no wound.
  if (colour) return;

  drawStump(ctx, pivot, neck, fall, cut.w * w);
  const side = pivot - 0.34 * cut.w * w;
  ctx.fillStyle = '#5a1712';
  ctx.fillRect(side, lineAt(side), 2, 6 + Math.min(10, 14 * since));
  ctx.fillStyle = '#7d1913';
  ctx.fillRect(pivot, lineAt(pivot) + 1, 2, 4 + Math.min(8, 10 * since));
}

function drawStump(ctx: Ctx, x: number, y: number, fall: number, wide: number): void {
  // The stump is never flatter than 4, so it stays visible on a narrow neck: 8 wide would
  // otherwise give about 3.5.
  const high = Math.max(4, 0.44 * wide);
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(Math.atan(fall));
  oval(ctx, '#3a0b08', 0, 0, wide / 2, high / 2);
  oval(ctx, '#7d1913', 0, 0, 0.4 * wide, 0.4 * high);
  oval(ctx, DUEL_PALETTE.vermillion, 0, 0.06 * high, 0.3 * wide, 0.3 * high);
  oval(ctx, '#4a0f0b', 0, 0.24 * high, 0.3 * wide, 0.16 * high);
  ctx.fillStyle = '#c9b79a';
  ctx.fillRect(-0.1 * wide - 1, -1, 3, 2);
  ctx.restore();
}

export function drawFlyingHead(ctx: Ctx, { garb, cut, head }: Beheading, { fighter, feet }: Body): void {
  ctx.save();
  ctx.translate(head.x, head.y);
  ctx.rotate(head.turn);
  // The mirroring comes after the turn, so it flips the picture but not the direction in which the
  // head spins.
  ctx.scale(fighter.dir, 1);
  if (garb) drawSeveredHead(ctx, garb.picture, cut, garb.h * feet.scale);
  else drawPlainHead(ctx, feet.scale);
  ctx.restore();
}

/** For whoever has no picture. */
function drawPlainHead(ctx: Ctx, scale: number): void {
  const parts: readonly (readonly [string, ...Parameters<CanvasRect['fillRect']>])[] = [
    [DUEL_PALETTE.outline, -6, -7, 13, 15],
    [DUEL_PALETTE.skin, -5, -6, 11, 12],
    [DUEL_PALETTE.hair, -6, -8, 13, 4],
    [DUEL_PALETTE.vermillion, -4, 6, 9, 3],
  ];
  ctx.scale(2 * scale, 2 * scale);
  // Order matters: the outline goes first and the rest is painted over it.
  for (const [colour, x, y, w, h] of parts) {
    ctx.fillStyle = colour;
    ctx.fillRect(x, y, w, h);
  }
}
