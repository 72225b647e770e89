/** The street at dusk, and the purse of somebody who walks ahead. */
import { loadImage } from '../../kit/image-cache';
import { drawSpot, type Fading, softSpot } from '../../kit/soft-spot';

type Ctx = CanvasRenderingContext2D;

const LAMP: Fading = [
  [0, 'rgb(255, 206, 128)'],
  [1, 'rgba(240, 150, 60, 0)'],
];
const LAMPS = [
  [75, 232, 70],
  [253, 292, 44],
  [722, 288, 52],
] as const;

export const STREET = 'scene-bg/street-dusk.png';
/** Where the mark's feet are, and how tall he stands. */
export const MARK = { x: 480, foot: 470, height: 175 };
const PURSE = { x: 500, y: 400 };

export function drawStreet(ctx: Ctx, time: number): boolean {
  const street = loadImage(STREET);
  if (!street) return false;
  ctx.drawImage(street, 0, 0, 960, 640);
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  for (const [x, y, radius] of LAMPS) {
    drawSpot(ctx, softSpot(LAMP), x, y, radius, 2.4 * (0.09 + 0.045 * Math.sin(2.4 * time + x)));
  }
  ctx.restore();
  return true;
}

export function drawMarkShadow(ctx: Ctx): void {
  for (const [rx, ry, alpha] of [
    [64, 12, 0.2],
    [48, 9, 0.34],
  ] as const) {
    ctx.fillStyle = `rgba(12, 8, 16, ${alpha})`;
    ctx.beginPath();
    ctx.ellipse(MARK.x + 4, MARK.foot - 1, rx, ry, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
}

/** Swings at the hip, and glows while the hand is at it. */
export function drawPurse(ctx: Ctx, time: number, wanted: boolean): void {
  const [x, y] = [PURSE.x + Math.round(Math.sin(5 * time)), PURSE.y];
  if (wanted) {
    ctx.save();
    ctx.globalCompositeOperation = 'lighter';
    drawSpot(ctx, softSpot(LAMP), x, y, 20, 0.4 + 0.35 * Math.sin(5 * time));
    ctx.restore();
  }
  const box = (colour: string, dx: number, dy: number, w: number, h: number) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x + dx, y + dy, w, h);
  };
  box('#1b1209', -1, -16, 2, 9);
  box('#1b1209', -5, -8, 10, 16);
  box('#1b1209', -7, -5, 14, 12);
  box('#c9902e', -5, -5, 10, 11);
  box('#ecc566', -4, -4, 3, 8);
  box('#7c4a1c', -4, -7, 8, 2);
  box('#b23c27', -5, -3, 10, 2);
}
