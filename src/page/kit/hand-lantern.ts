/** After dark grown people carry a paper lantern, and light the road around them. */
import { VILLAGE_PALETTE as INK } from '../../data/towns/village-palette';
import { glow } from './soft-spot';

/** As dark as it has to be before somebody lights one. */
const DUSK = 0.3;
/** From the middle of the body to the hand, and from the ground to the flame. */
const HAND = 9;
export const LANTERN_RISE = 17;
/** World pixels of road that it lights. */
export const LANTERN_REACH = 62;

export const needsLantern = (night: number): boolean => night > DUSK;

/** In world pixels, over whoever holds it; `x` is the middle of the body. */
export function drawHandLantern(
  ctx: CanvasRenderingContext2D,
  x: number,
  feet: number,
  isRight: boolean,
  night: number,
  time: number,
): void {
  const left = x + (isRight ? HAND : -HAND) - 2.5;
  const top = feet - LANTERN_RISE - 4 + 0.5 * Math.sin(2.3 * time + x / 40);
  const box = (colour: string, dx: number, dy: number, w: number, h: number): void => {
    ctx.fillStyle = colour;
    ctx.fillRect(left + dx, top + dy, w, h);
  };
  box(INK.timber, 2, -4, 1, 4);
  box(INK.door, 0.5, 0, 4, 8);
  box(INK.lanternLit, 0, 1, 5, 6);
  box('#ffe9b0', 1.5, 2, 2, 4);
  glow(ctx, left + 2.5, top + 4, 13, 0.4 * night);
}
