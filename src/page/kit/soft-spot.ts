/** Soft round pictures of light and shade, made once and drawn at any size and strength. */

/** Colours from the middle to the rim. */
export type Fading = readonly (readonly [place: number, colour: string])[];

/** The shadow that something casts on the ground. */
export const CAST_SHADE: Fading = [
  [0, 'rgba(16,20,38,0.85)'],
  [0.6, 'rgba(16,20,38,0.42)'],
  [1, 'rgba(16,20,38,0)'],
];

/** What a lamp takes out of the dark. */
export const HOLE: Fading = [
  [0.1, 'rgba(0,0,0,1)'],
  [1, 'rgba(0,0,0,0)'],
];

const SIDE = 128;
const spots = new WeakMap<Fading, HTMLCanvasElement>();

export function softSpot(fading: Fading): HTMLCanvasElement {
  let spot = spots.get(fading);
  if (spot) return spot;
  spot = document.createElement('canvas');
  spot.width = spot.height = SIDE;
  const ctx = spot.getContext('2d')!;
  const half = SIDE / 2;
  const soft = ctx.createRadialGradient(half, half, 0, half, half, half);
  for (const [place, colour] of fading) soft.addColorStop(place, colour);
  ctx.fillStyle = soft;
  ctx.fillRect(0, 0, SIDE, SIDE);
  spots.set(fading, spot);
  return spot;
}

/** Soft patches look the same however carefully they are stretched, but care takes many times as long. */
export function stretchSoftly(ctx: CanvasRenderingContext2D): void {
  ctx.imageSmoothingEnabled = true;
  ctx.imageSmoothingQuality = 'low';
}

/** Leaves its strength in `globalAlpha`. */
export function drawSpot(
  ctx: CanvasRenderingContext2D,
  spot: HTMLCanvasElement,
  x: number,
  y: number,
  radius: number,
  alpha: number,
): void {
  if (radius <= 0 || alpha <= 0) return;
  ctx.globalAlpha = Math.min(1, alpha);
  ctx.drawImage(spot, x - radius, y - radius, 2 * radius, 2 * radius);
}

const AMBER: Fading = [
  [0, 'rgba(248, 196, 104, 1)'],
  [0.4, 'rgba(224, 169, 74, 0.55)'],
  [1, 'rgba(224, 169, 74, 0)'],
];

/** The warm air around a flame. */
export function glow(ctx: CanvasRenderingContext2D, x: number, y: number, radius: number, strength: number): void {
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * strength;
  ctx.drawImage(softSpot(AMBER), x - radius, y - radius, 2 * radius, 2 * radius);
  ctx.globalAlpha = before;
}
