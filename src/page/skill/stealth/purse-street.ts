/** The street or the road at dusk, and the purse of somebody who walks ahead. */
import { loadImage } from '../../kit/image-cache';
import { drawSpot, type Fading, softSpot } from '../../kit/soft-spot';
import { STAGE } from '../../stage/size';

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

/** Where a purse is lifted. */
export type LiftPlace = 'street' | 'road';
export const liftPicture = (place: LiftPlace): string => `scene-bg/${place}-dusk.png`;
/** Where the mark's feet are, and how tall he stands. */
export const MARK = { x: 480, foot: 470, height: 175 };
const PURSE = { x: 500, y: 400 };

export function drawLiftPlace(ctx: Ctx, place: LiftPlace, time: number): void {
  const picture = loadImage(liftPicture(place));
  if (picture) ctx.drawImage(picture, 0, 0, STAGE.width, STAGE.height);
  else paintStreet(ctx);
  if (place === 'road') return;
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  for (const [x, y, radius] of LAMPS) {
    drawSpot(ctx, softSpot(LAMP), x, y, radius, 2.4 * (0.09 + 0.045 * Math.sin(2.4 * time + x)));
  }
  ctx.restore();
}

const HORIZON = 340;
/** How far the street draws in towards the horizon, on each side. */
const NARROWING = 90;

/** The same street in a few strokes, where its painting has not arrived. */
function paintStreet(ctx: Ctx): void {
  const sky = ctx.createLinearGradient(0, 0, 0, HORIZON);
  for (const [n, colour] of ['#2b2440', '#7a4a62', '#e0925a'].entries()) sky.addColorStop(n / 2, colour);
  ctx.fillStyle = sky;
  ctx.fillRect(0, 0, STAGE.width, HORIZON);
  ctx.fillStyle = '#2a2030';
  for (let n = 0; n < 8; n++) {
    const x = 120 * n;
    const eaves = HORIZON - 96 - 22 * (n % 3);
    ctx.fillRect(x + 8, eaves, 104, HORIZON - eaves);
    ctx.beginPath();
    for (const [dx, y] of [
      [-4, eaves],
      [60, eaves - 44],
      [124, eaves],
    ] as const) {
      ctx.lineTo(x + dx, y);
    }
    ctx.fill();
  }
  for (let y = HORIZON; y < STAGE.height; y += 24) {
    const near = (y - HORIZON) / (STAGE.height - HORIZON);
    const side = NARROWING * (1 - near);
    ctx.fillStyle = '#33283a';
    ctx.fillRect(0, y, STAGE.width, 24);
    ctx.fillStyle = (y / 24) % 2 < 1 ? '#5b4653' : '#55414e';
    ctx.fillRect(side, y, STAGE.width - 2 * side, 24);
  }
  ctx.fillStyle = '#1d1622';
  for (const x of [0.22, 0.78]) ctx.fillRect(x * STAGE.width, 220, 6, 200);
  for (const [x, height] of [
    [180, 62],
    [716, 70],
    [770, 58],
  ] as const) {
    ctx.fillRect(x, 396 - height, 20, height);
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
