/** Below ground one sees as far as the torch reaches, and the day at the way out. */
import type { Point } from '../../rules/records/world';
import { drawSpot, type Fading, softSpot } from '../kit/soft-spot';

type Ctx = CanvasRenderingContext2D;

/** Pixels: clear up to the first, dark from the second on. */
const TORCH = { clear: 110, dark: 420 };
const DARK = 'rgba(6, 9, 10, 0.78)';
/** The dark is soft everywhere, so a small picture of it is enough. */
const LAYER_SCALE = 0.25;

const HOLE: Fading = [
  [0, 'rgb(0, 0, 0)'],
  [0.4, 'rgba(0, 0, 0, 0.6)'],
  [1, 'rgba(0, 0, 0, 0)'],
];
const FLAME: Fading = [
  [0, 'rgb(255, 190, 104)'],
  [0.4, 'rgba(226, 132, 52, 0.5)'],
  [1, 'rgba(200, 96, 32, 0)'],
];
const DAY: Fading = [
  [0, 'rgb(214, 226, 214)'],
  [0.5, 'rgba(150, 180, 190, 0.45)'],
  [1, 'rgba(120, 150, 180, 0)'],
];

export interface SiteLight extends Point {
  radius: number;
  kind: 'day' | 'flame';
}

export type Torchlight = (
  ctx: Ctx,
  view: { cam: Point; w: number; h: number },
  player: Point,
  lights: readonly SiteLight[],
  time: number,
) => void;

export function makeTorchlight(): Torchlight {
  const layer = document.createElement('canvas').getContext('2d');
  return (ctx, { cam, w, h }, player, lights, time) => {
    if (!layer) return;
    const { canvas } = layer;
    const [lw, lh] = [Math.ceil(w * LAYER_SCALE), Math.ceil(h * LAYER_SCALE)];
    if (canvas.width !== lw || canvas.height !== lh) [canvas.width, canvas.height] = [lw, lh];
    const [px, py] = [player.x - cam.x, player.y - 24 - cam.y];
    const flicker = 1 + 0.02 * Math.sin(7.3 * time) + 0.015 * Math.sin(11.9 * time);

    layer.setTransform(LAYER_SCALE, 0, 0, LAYER_SCALE, 0, 0);
    layer.globalAlpha = 1;
    layer.globalCompositeOperation = 'copy';
    const night = layer.createRadialGradient(px, py, TORCH.clear * flicker, px, py, TORCH.dark * flicker);
    night.addColorStop(0, 'rgba(6, 9, 10, 0)');
    night.addColorStop(1, DARK);
    layer.fillStyle = night;
    layer.fillRect(0, 0, w + 4, h + 4);
    layer.globalCompositeOperation = 'destination-out';
    for (const { x, y, radius } of lights) drawSpot(layer, softSpot(HOLE), x - cam.x, y - cam.y, radius, 0.75);

    ctx.save();
    ctx.imageSmoothingEnabled = true;
    ctx.drawImage(canvas, 0, 0, lw / LAYER_SCALE, lh / LAYER_SCALE);
    ctx.globalCompositeOperation = 'lighter';
    drawSpot(ctx, softSpot(FLAME), px, py, 260 * flicker, 0.22);
    drawSpot(ctx, softSpot(FLAME), px, py, 90 * flicker, 0.07);
    for (const { x, y, radius, kind } of lights) {
      drawSpot(ctx, softSpot(kind === 'day' ? DAY : FLAME), x - cam.x, y - cam.y, radius, kind === 'day' ? 0.22 : 0.16);
    }
    ctx.restore();
  };
}
