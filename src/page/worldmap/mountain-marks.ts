/** A look at what the mountains bar: set `__mtnDebug` in the browser's console. */
import { type MapView, screenX, screenY } from '../kit/view';
import { isInMountain, type Land } from './land';

declare global {
  interface Window {
    __mtnDebug?: unknown;
  }
}

const STEP = 6;

/** A red mark on every point in sight where nobody can walk. */
export function markMountains(ctx: CanvasRenderingContext2D, view: MapView, land: Land): void {
  const { x: left, y: top, w, h } = view.ground;
  ctx.fillStyle = 'rgba(255,0,0,0.30)';
  for (let y = Math.floor(top / STEP) * STEP; y < top + h; y += STEP) {
    for (let x = Math.floor(left / STEP) * STEP; x < left + w; x += STEP) {
      if (isInMountain(land, x, y)) ctx.fillRect(screenX(view, x, y) - 2, screenY(view, y) - 2, 4, 4);
    }
  }
}
