/** A small red pennant: here somebody waits for the head. The same stands in the list of people. */
import { wordScale } from './scene-density';

const POLE = 24;
const CLOTH = { w: 18, h: 13 };
const INK = '#1b1512';
const SEAL = '#c23f28';
const PAPER = '#f8f2e2';

/** From the foot of its pole up to where a name may stand, in pixels of the screen. */
export const pennantRoom = (): number => (POLE - 3) * wordScale();

/** From the pole to the tip of the cloth, in pixels of the screen. */
export const pennantReach = (size: number): number => (CLOTH.w + 2) * size * wordScale();

/** `x` and `y` are the foot of its pole on the screen; it sways with the time, in seconds. */
export function drawPennant(ctx: CanvasRenderingContext2D, x: number, y: number, time: number, size = 1): void {
  const scale = size * wordScale();
  const sway = Math.round(Math.sin(3 * time));
  ctx.save();
  ctx.translate(Math.round(x), Math.round(y));
  ctx.scale(scale, scale);
  ctx.fillStyle = INK;
  ctx.fillRect(-2, -POLE - 1, 4, POLE + 2);
  ctx.fillStyle = PAPER;
  ctx.fillRect(-1, -POLE, 2, POLE);
  ctx.beginPath();
  ctx.moveTo(1, -POLE);
  ctx.lineTo(1 + CLOTH.w, -POLE + sway);
  ctx.lineTo(1 + CLOTH.w - 4, -POLE + CLOTH.h / 2 + sway);
  ctx.lineTo(1 + CLOTH.w, -POLE + CLOTH.h + sway);
  ctx.lineTo(1, -POLE + CLOTH.h);
  ctx.closePath();
  ctx.fillStyle = SEAL;
  ctx.strokeStyle = INK;
  ctx.lineWidth = 2;
  ctx.stroke();
  ctx.fill();
  ctx.restore();
}

const ASKED_EVERY_S = 1;

/** Whoever is awaited changes rarely: a scene asks once in a second. */
export function makeWatch(ask: () => readonly string[]): (time: number) => readonly string[] {
  let ids: readonly string[] = [];
  let askedAt = Number.NEGATIVE_INFINITY;
  return (time) => {
    if (time - askedAt >= ASKED_EVERY_S) {
      ids = ask();
      askedAt = time;
    }
    return ids;
  };
}
