/** Clouds and their shadows, which drift over the land and not over the screen. */
import { type MapView, scaleAt, screenX, screenY } from './view';

const CLOUD_SIDE = 448;
/**
 * The pattern of banks repeats after this distance on both axes; the widest bank, 448 × 1.5 = 672,
 * stays well below it.
 */
const SKY_REPEAT = 2600;
/** World pixels a second. */
const WIND = { x: 9, y: 3.2 };
const BANKS = [
  { x: 400, y: 500, size: 1.5 },
  { x: 1700, y: 1200, size: 1.2 },
  { x: 1100, y: 2100, size: 1.35 },
];
/**
 * Offset from the picture's centre, then radius. Each puff must end within 224 of the centre, half
 * of `CLOUD_SIDE`, or its soft edge is cut off straight.
 */
const PUFFS = [
  [0, 0, 150],
  [-90, 20, 110],
  [95, 30, 120],
  [30, -60, 100],
  [-40, -40, 90],
  [130, -10, 80],
] as const;

type Stops = readonly (readonly [at: number, colour: string])[];

function makeCloud(stops: Stops): HTMLCanvasElement {
  const cloud = document.createElement('canvas');
  cloud.width = CLOUD_SIDE;
  cloud.height = CLOUD_SIDE;
  const ctx = cloud.getContext('2d')!;
  for (const [dx, dy, radius] of PUFFS) {
    const x = CLOUD_SIDE / 2 + dx;
    const y = CLOUD_SIDE / 2 + dy;
    const soft = ctx.createRadialGradient(x, y, 0, x, y, radius);
    for (const [at, colour] of stops) soft.addColorStop(at, colour);
    ctx.fillStyle = soft;
    // Filling the whole square is harmless, since the last stop is fully transparent and holds
    // beyond the radius; overlapping puffs add up to a denser middle.
    ctx.fillRect(0, 0, CLOUD_SIDE, CLOUD_SIDE);
  }
  return cloud;
}

const SHADE: Stops = [
  [0, 'rgba(16,20,38,0.55)'],
  [0.6, 'rgba(16,20,38,0.26)'],
  [1, 'rgba(16,20,38,0)'],
];
const VAPOUR: Stops = [
  [0, 'rgba(248,249,252,0.85)'],
  [0.6, 'rgba(226,230,238,0.45)'],
  [1, 'rgba(226,230,238,0)'],
];
/** Seen from above, a shadow lies this far beside its cloud. */
const SHADOW_OFFSET = { x: 42, y: 58 };

/**
 * Each picture is painted at its first use and then shared by all later draws.
 */
let shade: HTMLCanvasElement | undefined;
let vapour: HTMLCanvasElement | undefined;

/** `light` is 1 by day and 0 at night, when clouds cast no shadow. */
export function drawCloudShadows(ctx: CanvasRenderingContext2D, view: MapView, time: number, light: number): void {
  if (light <= 0.02) return;
  shade ??= makeCloud(SHADE);
  const { x, y } = view.tilt.enabled ? { x: 0, y: 0 } : SHADOW_OFFSET;
  drawBanks(ctx, view, time, shade, 0.26 * light, x, y);
}

/** Whoever looks straight down sees the clouds themselves, too. */
export function drawClouds(ctx: CanvasRenderingContext2D, view: MapView, time: number): void {
  vapour ??= makeCloud(VAPOUR);
  drawBanks(ctx, view, time, vapour, 0.5, 0, 0);
}

function drawBanks(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  time: number,
  picture: HTMLCanvasElement,
  alpha: number,
  dx: number,
  dy: number,
): void {
  const { x, y, w, h } = view.ground;
  ctx.globalAlpha = alpha;
  for (const bank of BANKS) {
    const side = CLOUD_SIDE * bank.size;
    // The remainder keeps the offset bounded as time grows. The wrap is invisible, because the
    // copies lie exactly one repeat apart.
    const u = dx + ((bank.x + WIND.x * time) % SKY_REPEAT);
    const v = dy + ((bank.y + WIND.y * time) % SKY_REPEAT);
    // Starts at or before the first copy that can touch the ground. With y = 0, h = 600, v = 500
    // and side = 672, j runs from -1 to 0; the screen test below drops the copy centred at -2100.
    for (let j = Math.floor((y - v - side) / SKY_REPEAT); j * SKY_REPEAT + v - side < y + h; j++) {
      for (let i = Math.floor((x - u - side) / SKY_REPEAT); i * SKY_REPEAT + u - side < x + w; i++) {
        const cy = v + j * SKY_REPEAT;
        const cx = u + i * SKY_REPEAT;
        // One scale, taken at the centre's row, serves the whole picture, so a cloud stays square
        // even in a tilted view.
        const scale = scaleAt(view, cy);
        if (scale <= 0) continue;
        const wide = side * scale;
        const left = screenX(view, cx, cy) - wide / 2;
        const top = screenY(view, cy) - wide / 2;
        if (left < view.w && left + wide > 0 && top < view.h && top + wide > 0) {
          ctx.drawImage(picture, left, top, wide, wide);
        }
      }
    }
  }
  // Set to 1, not to the earlier value: a caller with its own alpha must set it again.
  ctx.globalAlpha = 1;
}
