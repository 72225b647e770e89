/** What never moves in a picture: painted once for the canvas as it is, and laid down in one stroke from then on. */
import { loadImage } from '../kit/image-cache';
import { STAGE, stageDensity } from './size';

type Ctx = CanvasRenderingContext2D;

let name = '';
let kept: HTMLCanvasElement | undefined;

/** `what` names all that is to be seen, so that pictures that arrive late are painted in. The last one is kept. */
export function layBackdrop(ctx: Ctx, what: string, paint: (ctx: Ctx) => void): void {
  const density = stageDensity();
  const wanted = `${what} ${density}`;
  if (!kept || name !== wanted) {
    kept = document.createElement('canvas');
    kept.width = STAGE.width * density;
    kept.height = STAGE.height * density;
    const pen = kept.getContext('2d', { alpha: false });
    if (!pen) {
      paint(ctx);
      return;
    }
    pen.scale(density, density);
    pen.imageSmoothingEnabled = false;
    paint(pen);
    name = wanted;
  }
  ctx.drawImage(kept, 0, 0, STAGE.width, STAGE.height);
}

/**
 * A picture painted for duels, raised until its ground lies under the feet; below it the ground goes on. `band` are rows of
 * the picture that hold nothing but ground.
 */
export function layLand(ctx: Ctx, path: string, raised: number, [top, bottom]: readonly [number, number]): void {
  const land = loadImage(path);
  layBackdrop(ctx, `${path} ${!!land}`, (pen) => {
    pen.fillStyle = '#6b5238';
    pen.fillRect(0, 0, STAGE.width, STAGE.height);
    if (!land) return;
    const left = (land.naturalWidth - STAGE.width) / 2;
    pen.drawImage(land, -left, -raised);
    const deep = bottom - top;
    for (let y = bottom - raised; y < STAGE.height; y += deep) {
      pen.drawImage(land, left, top, STAGE.width, deep, 0, y, STAGE.width, deep);
    }
  });
}
