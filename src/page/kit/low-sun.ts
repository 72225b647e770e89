/** Low sun over town and land: gold from the east in the morning, amber from the west in the evening. */
import { daySineWindow } from './ground-detail';
import type { Fading } from './soft-spot';
import { wholeView } from './whole-view';

const MORNING_SUN: Fading = [
  [0, 'rgba(255,216,140,0.66)'],
  [0.5, 'rgba(255,196,120,0.36)'],
  [1, 'rgba(255,180,110,0)'],
];
const EVENING_SUN: Fading = [
  [0, 'rgba(255,184,104,0.34)'],
  [0.5, 'rgba(246,150,92,0.16)'],
  [1, 'rgba(230,130,90,0)'],
];

/** Snow takes colour more readily than earth. */
const ON_SNOW = 0.55;

const sunlight = wholeView<Fading>((ctx, w, h, colours) => {
  const x = colours === MORNING_SUN ? w : 0;
  const soft = ctx.createRadialGradient(x, 0, 0, x, 0, 1.2 * Math.max(w, h));
  for (const [place, colour] of colours) soft.addColorStop(place, colour);
  ctx.fillStyle = soft;
  ctx.fillRect(0, 0, w, h);
});

/** Over a picture of w × h that is finished but for its air. */
export function drawLowSun(ctx: CanvasRenderingContext2D, w: number, h: number, day: number, isSnowy: boolean): void {
  const isMorning = day < 0.5;
  const warmth = isMorning ? daySineWindow(day, 0.2, 0.4) : daySineWindow(day, 0.62, 0.8);
  const strength = isSnowy ? ON_SNOW * warmth : warmth;
  if (strength < 0.02) return;
  // Lit ground grows warm, and the inked lines stay dark.
  ctx.globalCompositeOperation = 'overlay';
  ctx.globalAlpha = strength;
  sunlight(ctx, w, h, isMorning ? MORNING_SUN : EVENING_SUN);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
