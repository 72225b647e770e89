/** What never moves in a picture: painted once for the canvas as it is, and laid down in one stroke from then on. */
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
