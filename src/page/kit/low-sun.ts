/** Low sun over town and land: gold from the east in the morning, amber from the west in the evening. */
import { daySineWindow } from './ground-detail';
import { drawSpot, type Fading, softSpot } from './soft-spot';

const MORNING_SUN: Fading = [
  [0, 'rgba(255,216,140,0.66)'],
  [0.5, 'rgba(255,196,120,0.36)'],
  [1, 'rgba(255,180,110,0)'],
];
const EVENING_SUN: Fading = [
  [0, 'rgba(255,184,104,0.4)'],
  [0.5, 'rgba(246,150,92,0.24)'],
  [1, 'rgba(230,130,90,0)'],
];

/** Snow takes colour more readily than earth. */
const ON_SNOW = 0.55;

/** Over a picture of w × h that is finished but for its air. */
export function drawLowSun(ctx: CanvasRenderingContext2D, w: number, h: number, day: number, isSnowy: boolean): void {
  const isMorning = day < 0.5;
  const warmth = isMorning ? daySineWindow(day, 0.2, 0.4) : daySineWindow(day, 0.62, 0.8);
  const strength = isSnowy ? ON_SNOW * warmth : warmth;
  if (strength < 0.02) return;
  // Lit ground grows warm, and the inked lines stay dark.
  ctx.globalCompositeOperation = 'overlay';
  ctx.imageSmoothingEnabled = true;
  const reach = 1.2 * Math.max(w, h);
  drawSpot(ctx, softSpot(isMorning ? MORNING_SUN : EVENING_SUN), isMorning ? w : 0, 0, reach, strength);
  ctx.imageSmoothingEnabled = false;
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
