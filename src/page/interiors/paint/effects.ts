/** Small things in the air: steam over the bath, sparks over a brazier, dust in the light. */
import type { MapProp } from '../../../rules/records/world';
import { drawSpot, type Fading, softSpot } from '../../kit/soft-spot';
import { BACK_FOOT } from '../projection';
import type { Room } from '../room';
import type { Piece } from './furniture';

type Ctx = CanvasRenderingContext2D;

/**
 * Rounding down keeps the result from 0 to just under 1 for negative input too: -0.25 gives 0.75.
 */
const fraction = (n: number): number => n - Math.floor(n);

/** A fleck in the world's pixels, at the scale of the row on which its source stands. */
function fleck(ctx: Ctx, { view }: Room, row: number, x: number, y: number, w: number, h: number): void {
  const scale = view.s(row);
  // The height over the row, `row - y`, is only scaled and not projected, so a fleck rises
  // straight up from its source instead of moving back into the room. Colour and alpha are the
  // caller's.
  ctx.fillRect(view.X(x, row), view.Y(row) - (row - y) * scale, w * scale, h * scale);
}

export function drawPropEffects(ctx: Ctx, room: Room, pieces: readonly Piece[], time: number): void {
  for (const { prop } of pieces) {
    if (prop.kind === 'tub') drawBath(ctx, room, prop, time);
    else if (prop.kind === 'brazier' || prop.kind === 'hibachi') drawSparks(ctx, room, prop, time);
    else if (prop.kind === 'censer') drawIncense(ctx, room, prop, time);
  }
  // Each helper leaves its last alpha on the context; without this, whatever is drawn next would
  // be faint.
  ctx.globalAlpha = 1;
}

const STEAM: Fading = [
  [0, 'rgb(232, 236, 240)'],
  [1, 'rgba(232, 236, 240, 0)'],
];

/** Light wanders over the water, and steam rises from its edge. */
function drawBath(ctx: Ctx, room: Room, { x, y, w, h }: MapProp, time: number): void {
  const { view } = room;
  const foot = y + h;
  const scale = view.s(foot);
  const step = Math.floor(2 * time) % 3;
  ctx.globalAlpha = 0.45;
  ctx.fillStyle = 'rgb(160, 190, 210)';
  fleck(ctx, room, foot, x + 6 + (step * (w - 14)) / 3, y + (h + step) / 2, 6, 1);
  for (let k = 0; k < 5; k++) {
    // Five puffs follow one another a fifth of a cycle apart, each taking about 4.5 seconds (1 /
    // 0.22); the share of `x` lets tubs in different places differ.
    const rise = 0.22 * time + 0.2 * k + 0.04 * x;
    const t = fraction(rise);
    const px = x + w / 2 - 14 + 7 * k + 3 * Math.sin(5 * t + k);
    const top = view.Y(foot) - (h - 2 + 26 * t) * scale;
    // The sine is 0 at both ends of the cycle, so a puff does not jump when `t` falls back to 0.
    drawSpot(ctx, softSpot(STEAM), view.X(px, foot), top, (4 + 7 * t) * scale, 0.34 * Math.sin(Math.PI * t));
  }
}

/** They grow yellow as they rise. */
const SPARKS = Array.from({ length: 9 }, (_, i) => `rgb(255, ${150 + 10 * i}, 60)`);

function drawSparks(ctx: Ctx, room: Room, { x, y, w, h }: MapProp, time: number): void {
  for (let k = 0; k < 3; k++) {
    const rise = 2.4 * time + 2.1 * k + 0.05 * x;
    const t = fraction(rise);
    ctx.fillStyle = SPARKS[Math.floor(SPARKS.length * t)]!;
    ctx.globalAlpha = 0.8 * (1 - t);
    fleck(ctx, room, y + h, x + w / 2 + 5 * Math.sin(3 * rise + k), y + 0.35 * h - 16 * t, 2, 2);
  }
}

function drawIncense(ctx: Ctx, room: Room, { x, y, w, h }: MapProp, time: number): void {
  ctx.fillStyle = 'rgb(214, 210, 204)';
  for (let k = 0; k < 6; k++) {
    const t = fraction(0.16 * time + k / 6);
    ctx.globalAlpha = 0.3 * (1 - t);
    // Neighbouring flecks stand 30 / 6 = 5 pixels apart in height. The sway grows with `t`, so the
    // thread is still at the censer and loose at the top.
    fleck(ctx, room, y + h, x + w / 2 + 3 * t * Math.sin(2 * time + 5 * t), y + 4 - 30 * t, 1 + t, 3);
  }
}

export interface DustMote {
  x: number;
  y: number;
  drift: number;
  /** World pixels a second. */
  speed: number;
}

const MOTES = 14;

export function makeDust({ width, height }: Room): DustMote[] {
  return Array.from({ length: MOTES }, () => ({
    x: Math.random() * width,
    y: Math.random() * height,
    drift: Math.random() * 2 * Math.PI,
    speed: 2 + 4 * Math.random(),
  }));
}

export function drawDustMotes(ctx: Ctx, room: Room, dust: readonly DustMote[], dt: number, isPaused: boolean): void {
  ctx.fillStyle = 'rgba(232, 224, 208, 0.18)';
  for (const mote of dust) {
    if (!isPaused) {
      mote.drift += 0.8 * dt;
      mote.x += 6 * Math.sin(mote.drift) * dt;
      mote.y += mote.speed * dt;
      // A mote that has sunk past the front starts again at the back, so the list keeps its
      // length.
      if (mote.y > room.front) {
        mote.y = BACK_FOOT;
        mote.x = BACK_FOOT + Math.random() * (room.width - 2 * BACK_FOOT);
      }
    }
    // Motes may start behind this line, and stay unseen until they have drifted down to it.
    if (mote.y >= BACK_FOOT) fleck(ctx, room, mote.y, mote.x, mote.y, 1, 1);
  }
}
