/** What is in the air: petals, leaves or snow. */
import type { Season } from '../../data/world/world-palette';
import { getGfxSettings } from '../kit/gfx-settings';
import type { MapView } from '../kit/view';
import { mapSwitches } from './settings';

const PARTICLES = 44;

/** How the air of a season moves: fall and sway in pixels a second, and the colours of large and small pieces. */
const AIR: Partial<Record<Season, { fall: number; sway: number; turn: number; large: string; small: string }>> = {
  Spring: { fall: 1, sway: 12, turn: 2, large: '#f7d0e2', small: '#e59ab8' },
  Autumn: { fall: 0.8, sway: 22, turn: 2.6, large: '#c1802e', small: '#a03c28' },
  Winter: { fall: 0.75, sway: 20, turn: 2, large: '#eef4f8', small: '#eef4f8' },
};

type SeasonDrift = (ctx: CanvasRenderingContext2D, view: MapView, season: Season, dt: number, moving: boolean) => void;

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
    if (!air || !getGfxSettings().seasonDrift || (season === 'Autumn' && !mapSwitches().lights)) return;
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
