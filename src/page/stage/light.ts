/** Light and air over a painted stage: lamps, smoke and mist, slanting sun, dark corners. */
import { drawSpot, type Fading, softSpot } from '../kit/soft-spot';
import { STAGE } from './size';

type Ctx = CanvasRenderingContext2D;

const LAMPLIGHT: Fading = [
  [0, 'rgba(255,214,140,1)'],
  [0.35, 'rgba(255,176,92,0.5)'],
  [1, 'rgba(240,150,70,0)'],
];
const SMOKE: Fading = [
  [0, 'rgba(214,196,172,1)'],
  [0.5, 'rgba(190,170,148,0.42)'],
  [1, 'rgba(170,150,130,0)'],
];
const MIST: Fading = [
  [0, 'rgba(236,243,240,1)'],
  [0.55, 'rgba(226,237,236,0.45)'],
  [1, 'rgba(220,233,233,0)'],
];

export function drawLamplight(ctx: Ctx, x: number, y: number, radius: number, alpha: number): void {
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  drawSpot(ctx, softSpot(LAMPLIGHT), x, y, radius, alpha);
  ctx.restore();
}

/** A soft cloud, `flat` times as high as it is wide. */
export function drawCloud(
  ctx: Ctx,
  kind: 'smoke' | 'mist',
  x: number,
  y: number,
  radius: number,
  alpha: number,
  flat: number,
): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(1, flat);
  drawSpot(ctx, softSpot(kind === 'smoke' ? SMOKE : MIST), 0, 0, radius, alpha);
  ctx.restore();
}

const CORNERS: Fading = [
  [0, 'rgba(12,10,12,0)'],
  [0.62, 'rgba(12,10,12,0)'],
  [1, 'rgba(12,10,12,1)'],
];

/** Darkens the corners, so that the eye goes to the middle. */
export function drawCorners(ctx: Ctx, alpha: number): void {
  ctx.save();
  ctx.globalAlpha = alpha;
  ctx.imageSmoothingEnabled = true;
  ctx.drawImage(softSpot(CORNERS), -150, -130, STAGE.width + 300, STAGE.height + 260);
  ctx.restore();
}

/** Slanting light between trees or rocks; `at` gives the upper ends. */
export function drawShafts(ctx: Ctx, at: readonly number[], wide: number, floor: number, alpha: number): void {
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  ctx.fillStyle = `rgba(255,244,206,${alpha})`;
  for (const x of at) {
    ctx.beginPath();
    ctx.moveTo(x, 0);
    ctx.lineTo(x + wide, 0);
    ctx.lineTo(x + wide - 0.42 * floor, floor);
    ctx.lineTo(x - 0.42 * floor - 0.5 * wide, floor);
    ctx.fill();
  }
  ctx.restore();
}
