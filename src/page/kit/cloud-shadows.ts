/** The shadows of clouds, which drift over the land and not over the screen. */
import { type MapView, scaleAt, screenX, screenY } from './view';

const CLOUD_SIDE = 448;
const SKY_REPEAT = 2600;
/** World pixels a second. */
const WIND = { x: 9, y: 3.2 };
const BANKS = [
  { x: 400, y: 500, size: 1.5 },
  { x: 1700, y: 1200, size: 1.2 },
  { x: 1100, y: 2100, size: 1.35 },
];
const PUFFS = [
  [0, 0, 150],
  [-90, 20, 110],
  [95, 30, 120],
  [30, -60, 100],
  [-40, -40, 90],
  [130, -10, 80],
] as const;

let shade: HTMLCanvasElement | undefined;

function cloudShade(): HTMLCanvasElement {
  if (shade) return shade;
  shade = document.createElement('canvas');
  shade.width = CLOUD_SIDE;
  shade.height = CLOUD_SIDE;
  const ctx = shade.getContext('2d')!;
  for (const [dx, dy, radius] of PUFFS) {
    const x = CLOUD_SIDE / 2 + dx * 0.6;
    const y = CLOUD_SIDE / 2 + dy * 0.6;
    const soft = ctx.createRadialGradient(x, y, 0, x, y, radius);
    soft.addColorStop(0, 'rgba(16,20,38,0.55)');
    soft.addColorStop(0.6, 'rgba(16,20,38,0.26)');
    soft.addColorStop(1, 'rgba(16,20,38,0)');
    ctx.fillStyle = soft;
    ctx.fillRect(0, 0, CLOUD_SIDE, CLOUD_SIDE);
  }
  return shade;
}

/** `light` is 1 by day and 0 at night, when clouds cast no shadow. */
export function drawCloudShadows(ctx: CanvasRenderingContext2D, view: MapView, time: number, light: number): void {
  if (light <= 0.02) return;
  const { x, y, w, h } = view.ground;
  ctx.globalAlpha = 0.26 * light;
  for (const bank of BANKS) {
    const side = CLOUD_SIDE * bank.size;
    const u = (bank.x + WIND.x * time) % SKY_REPEAT;
    const v = (bank.y + WIND.y * time) % SKY_REPEAT;
    for (let j = Math.floor((y - v - side) / SKY_REPEAT); j * SKY_REPEAT + v - side < y + h; j++) {
      for (let i = Math.floor((x - u - side) / SKY_REPEAT); i * SKY_REPEAT + u - side < x + w; i++) {
        const cy = v + j * SKY_REPEAT;
        const cx = u + i * SKY_REPEAT;
        const scale = scaleAt(view, cy);
        if (scale <= 0) continue;
        const wide = side * scale;
        const left = screenX(view, cx, cy) - wide / 2;
        const top = screenY(view, cy) - wide / 2;
        if (left < view.w && left + wide > 0 && top < view.h && top + wide > 0) {
          ctx.drawImage(cloudShade(), left, top, wide, wide);
        }
      }
    }
  }
  ctx.globalAlpha = 1;
}
