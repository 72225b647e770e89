/** Soft round pictures of light and shade, made once and drawn at any size and strength. */
type Ctx = CanvasRenderingContext2D;
export type Stops = readonly (readonly [place: number, alpha: number])[];

const SIDE = 128;
const spots = new Map<string, HTMLCanvasElement>();

export const FADING: Stops = [
  [0, 1],
  [1, 0],
];

/**
 * The canvas is kept and shared between calls, so it is only to be drawn from. `rgb` holds bare
 * channels, such as '0, 0, 0'.
 */
export function softSpot(rgb: string, stops = FADING): HTMLCanvasElement {
  const key = `${rgb}/${stops.length}`;
  let spot = spots.get(key);
  if (spot) return spot;
  spot = document.createElement('canvas');
  spot.width = spot.height = SIDE;
  const ctx = spot.getContext('2d')!;
  const half = SIDE / 2;
  // Beyond its radius a gradient goes on in its last colour, so the last stop needs alpha 0, or
  // the corners would show.
  const shade = ctx.createRadialGradient(half, half, 0, half, half, half);
  for (const [place, alpha] of stops) shade.addColorStop(place, `rgba(${rgb}, ${alpha})`);
  ctx.fillStyle = shade;
  ctx.fillRect(0, 0, SIDE, SIDE);
  spots.set(key, spot);
  return spot;
}

/**
 * Leaves globalAlpha changed, so callers save and restore around it.
 */
export function drawSpot(ctx: Ctx, spot: HTMLCanvasElement, x: number, y: number, radius: number, alpha: number): void {
  if (radius <= 0 || alpha <= 0) return;
  ctx.globalAlpha = Math.min(1, alpha);
  ctx.drawImage(spot, x - radius, y - radius, 2 * radius, 2 * radius);
}
