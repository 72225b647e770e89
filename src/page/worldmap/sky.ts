/** What passes over the land: the shadows of clouds, and petals, leaves or snow in the air. */
import type { Season } from '../../data/world-palette';
import { getGfxSettings } from '../kit/gfx-settings';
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

const PARTICLES = 44;

/** How the air of a season moves: fall and sway in pixels a second, and the colours of large and small pieces. */
const AIR: Partial<Record<Season, { fall: number; sway: number; turn: number; large: string; small: string }>> = {
  Spring: { fall: 1, sway: 12, turn: 2, large: '#f7d0e2', small: '#e59ab8' },
  Autumn: { fall: 0.8, sway: 22, turn: 2.6, large: '#c1802e', small: '#a03c28' },
  Winter: { fall: 0.75, sway: 20, turn: 2, large: '#eef4f8', small: '#eef4f8' },
};

export type SeasonDrift = (
  ctx: CanvasRenderingContext2D,
  view: MapView,
  season: Season,
  dt: number,
  moving: boolean,
) => void;

export function makeSeasonDrift(view: MapView): SeasonDrift {
  const pieces = Array.from({ length: PARTICLES }, () => ({
    x: Math.random() * view.w,
    y: Math.random() * view.h,
    sway: Math.random() * 2 * Math.PI,
    speed: 12 + Math.random() * 24,
    size: Math.random() < 0.5 ? 2 : 3,
  }));
  return (ctx, { w, h }, season, dt, moving) => {
    const air = AIR[season];
    if (!air || !getGfxSettings().seasonDrift) return;
    for (const piece of pieces) {
      if (moving) {
        piece.y += piece.speed * air.fall * dt;
        piece.sway += air.turn * dt;
        piece.x += Math.sin(piece.sway) * air.sway * dt;
        if (piece.y > h + 4) {
          piece.y = -4;
          piece.x = Math.random() * w;
        }
        if (piece.x < -4) piece.x = w;
        else if (piece.x > w + 4) piece.x = 0;
      }
      ctx.fillStyle = piece.size === 3 ? air.large : air.small;
      // A petal or leaf turns its edge to the eye now and then.
      const thin = season !== 'Winter' && Math.sin(piece.sway * 1.7) > 0.3 ? 1 : piece.size - 0.5;
      ctx.fillRect(Math.round(piece.x * 2) / 2, Math.round(piece.y * 2) / 2, piece.size, thin);
    }
  };
}
