/** A battle after dusk: the dark over the field, and the fires by which it is fought. */
import type { Rect } from '../../rules/records/world';
import { pixelStamp } from '../kit/pixel-stamp';
import { drawSpot, type Fading, softSpot } from '../kit/soft-spot';
import type { Battleground } from './ground';

type Ctx = CanvasRenderingContext2D;

const DARK = [14, 20, 52] as const;
const FIRE: Fading = [
  [0, 'rgba(255,190,96,0.55)'],
  [0.35, 'rgba(255,150,60,0.22)'],
  [1, 'rgba(255,130,40,0)'],
];
/** Baskets of burning pine before the wall and behind the armies, as shares of the field. */
const FIRES = [
  [0.12, 0.08],
  [0.34, 0.07],
  [0.56, 0.07],
  [0.68, 0.09],
  [0.8, 0.09],
  [0.93, 0.08],
  [0.06, 0.45],
  [0.94, 0.45],
  [0.06, 0.85],
  [0.94, 0.85],
] as const;

const BASKET = { w: 20, h: 36 };

/** An iron basket on three legs, and pine burning in it. */
function fireBasket(flame: number): HTMLCanvasElement {
  const { w, h } = BASKET;
  return pixelStamp(`fire basket ${flame}`, [w, h], ['#1b1512', '#e8632a', '#ffc65a'], (pen) => {
    pen.fillStyle = '#e8632a';
    pen.fillRect(4, 6 - 2 * flame, 12, 12);
    pen.fillRect(flame ? 10 : 6, 0, 4, 8);
    pen.fillStyle = '#ffc65a';
    pen.fillRect(8, 10, 6, 8);
    pen.fillStyle = '#1b1512';
    pen.fillRect(2, 16, 16, 6);
    for (const x of [2, 9, 16]) pen.fillRect(x, 20, 2, 16);
  });
}

/** Laid over everybody on the field; whoever fights by night sees by fires. `time` in seconds. */
export function drawNight(
  ctx: Ctx,
  { night, isWild }: Battleground,
  view: Rect,
  field: Pick<Rect, 'w' | 'h'>,
  time: number,
): void {
  if (night <= 0) return;
  ctx.save();
  ctx.fillStyle = `rgba(${DARK.join()},${0.42 * night})`;
  ctx.fillRect(view.x, view.y, view.w, view.h);
  const spot = softSpot(FIRE);
  ctx.globalCompositeOperation = 'lighter';
  if (isWild) drawSpot(ctx, spot, view.x + view.w / 2, view.y + view.h / 2, 0.4 * view.w, 0.5 * night);
  else {
    for (const [i, [x, y]] of FIRES.entries()) {
      const [left, foot] = [Math.round(x * field.w), Math.round(y * field.h)];
      ctx.globalCompositeOperation = 'source-over';
      ctx.globalAlpha = 1;
      ctx.drawImage(fireBasket(Math.floor(7 * time + i) % 2), left - BASKET.w / 2, foot - BASKET.h);
      ctx.globalCompositeOperation = 'lighter';
      drawSpot(ctx, spot, left, foot - 26, 150, night * (0.8 + 0.12 * Math.sin(7 * time + 2 * i)));
    }
  }
  ctx.restore();
}
