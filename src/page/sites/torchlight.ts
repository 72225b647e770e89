/** Below ground, and anywhere at night, one sees as far as the torch reaches; the day shows at the way out of a cave. */
import { NIGHT_LAYER_STOPS } from '../../data/world/world-palette';
import type { Point } from '../../rules/records/world';
import { sampleColorStops, type Tint } from '../kit/ground-detail';
import { nightFactor } from '../kit/night';
import { drawSpot, type Fading, softSpot } from '../kit/soft-spot';

type Ctx = CanvasRenderingContext2D;

/** Pixels: clear up to the first, dark from the second on. */
const TORCH = { clear: 110, dark: 420 };
const BELOW_GROUND: Tint = { r: 6, g: 9, b: 10, a: 0.78 };
/** In the woods the night is deeper than over the open land. */
const DEEPER = 1.45;
/** So much of the moon falls into a cave, where the day would. */
const MOON = 0.3;
const tint: Tint = { r: 0, g: 0, b: 0, a: 0 };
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
  hour: { day: number; isBelowGround: boolean },
) => void;

export function makeTorchlight(): Torchlight {
  const layer = document.createElement('canvas').getContext('2d');
  return (ctx, { cam, w, h }, player, lights, time, { day, isBelowGround }) => {
    if (!layer) return;
    const night = nightFactor(day);
    const { r, g, b, a } = isBelowGround ? BELOW_GROUND : sampleColorStops(NIGHT_LAYER_STOPS, day, tint);
    const torch = isBelowGround ? 1 : night;
    if (torch <= 0.02) {
      ctx.fillStyle = `rgba(${r},${g},${b},${a})`;
      ctx.fillRect(0, 0, w, h);
      return;
    }
    const dark = isBelowGround ? a : a * (1 + (DEEPER - 1) * night);
    const { canvas } = layer;
    const [lw, lh] = [Math.ceil(w * LAYER_SCALE), Math.ceil(h * LAYER_SCALE)];
    if (canvas.width !== lw || canvas.height !== lh) [canvas.width, canvas.height] = [lw, lh];
    const [px, py] = [player.x - cam.x, player.y - 24 - cam.y];
    const flicker = 1 + 0.02 * Math.sin(7.3 * time) + 0.015 * Math.sin(11.9 * time);

    layer.setTransform(LAYER_SCALE, 0, 0, LAYER_SCALE, 0, 0);
    layer.globalAlpha = 1;
    layer.globalCompositeOperation = 'copy';
    const shade = layer.createRadialGradient(px, py, TORCH.clear * flicker, px, py, TORCH.dark * flicker);
    shade.addColorStop(0, `rgba(${r},${g},${b},${dark * (1 - torch)})`);
    shade.addColorStop(1, `rgba(${r},${g},${b},${dark})`);
    layer.fillStyle = shade;
    layer.fillRect(0, 0, w + 4, h + 4);
    layer.globalCompositeOperation = 'destination-out';
    const strength = ({ kind }: SiteLight): number => (kind === 'flame' ? torch : 1 - (1 - MOON) * night);
    for (const light of lights) {
      drawSpot(layer, softSpot(HOLE), light.x - cam.x, light.y - cam.y, light.radius, 0.75 * strength(light));
    }

    ctx.save();
    ctx.imageSmoothingEnabled = true;
    ctx.drawImage(canvas, 0, 0, lw / LAYER_SCALE, lh / LAYER_SCALE);
    ctx.globalCompositeOperation = 'lighter';
    drawSpot(ctx, softSpot(FLAME), px, py, 260 * flicker, 0.22 * torch);
    drawSpot(ctx, softSpot(FLAME), px, py, 90 * flicker, 0.07 * torch);
    for (const light of lights) {
      const { x, y, radius, kind } = light;
      const [spot, glow] = kind === 'day' ? ([DAY, 0.22] as const) : ([FLAME, 0.16] as const);
      drawSpot(ctx, softSpot(spot), x - cam.x, y - cam.y, radius, glow * strength(light));
    }
    ctx.restore();
  };
}
