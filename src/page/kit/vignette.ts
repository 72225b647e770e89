/** The far and the near edge of a scene go soft, and the eye rests on the band between. */
import { clampBetween } from '../../rules/base/rng';

/** Lays the soft edges over the finished picture; `focus` is the height (0..1) that stays clear. */
export type Vignette = (ctx: CanvasRenderingContext2D, w: number, h: number, focus: number, strength?: number) => void;

const FOCUS_STEPS = 32;

function createVignette(): Vignette {
  const copy = document.createElement('canvas').getContext('2d');
  const mask = document.createElement('canvas').getContext('2d');
  let paintedFocus = -1;

  const paintMask = (w: number, h: number, focus: number) => {
    if (!copy || !mask) return;
    copy.canvas.width = mask.canvas.width = w;
    copy.canvas.height = mask.canvas.height = h;
    paintedFocus = focus;
    const shade = mask.createLinearGradient(0, 0, 0, h);
    shade.addColorStop(0, 'rgba(0,0,0,.65)');
    shade.addColorStop(Math.max(0.05, focus - 0.3), 'rgba(0,0,0,0)');
    shade.addColorStop(Math.min(0.95, focus + 0.28), 'rgba(0,0,0,0)');
    shade.addColorStop(1, 'rgba(0,0,0,.38)');
    mask.fillStyle = shade;
    mask.fillRect(0, 0, w, h);
  };

  return (ctx, w, h, focus, strength = 0.45) => {
    if (w < 1 || h < 1 || !copy || !mask) return;
    const halfW = Math.ceil(w / 2);
    const halfH = Math.ceil(h / 2);
    const stepped = Math.round(FOCUS_STEPS * clampBetween(focus, 0.32, 0.7)) / FOCUS_STEPS;
    if (copy.canvas.width !== halfW || copy.canvas.height !== halfH || stepped !== paintedFocus) {
      paintMask(halfW, halfH, stepped);
    }
    copy.imageSmoothingEnabled = true;
    copy.globalCompositeOperation = 'copy';
    copy.drawImage(ctx.canvas, 0, 0, halfW, halfH);
    copy.globalCompositeOperation = 'destination-in';
    copy.drawImage(mask.canvas, 0, 0);
    copy.globalCompositeOperation = 'source-over';
    ctx.save();
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    ctx.globalAlpha = strength;
    ctx.imageSmoothingEnabled = true;
    ctx.drawImage(copy.canvas, 0, 0, ctx.canvas.width, ctx.canvas.height);
    ctx.restore();
  };
}

const CHEAP_MS = 2;
const TRIALS = 3;
let tooDear = 0;

/** Soft edges copy the whole picture, which takes longer than all the rest where no graphics chip helps. */
export function softenWhereCheap(): Vignette {
  const vignette = createVignette();
  return (...picture) => {
    if (tooDear >= TRIALS) return;
    const start = performance.now();
    vignette(...picture);
    if (performance.now() - start > CHEAP_MS) tooDear++;
  };
}
