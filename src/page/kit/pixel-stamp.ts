/** Things drawn by code that lie among the printed pictures: made once, of hard pixels in a handful of colours. */
import { hardenPixels, PIXEL } from './hard-pixels';

const stamps = new Map<string, HTMLCanvasElement>();

/** `paint` draws in canvas pixels, from (0, 0) to the given size; it runs once for each name. */
export function pixelStamp(
  name: string,
  [width, height]: readonly [number, number],
  colours: readonly string[],
  paint: (ctx: CanvasRenderingContext2D) => void,
  outline?: string,
): HTMLCanvasElement {
  const known = stamps.get(name);
  if (known) return known;
  const plate = document.createElement('canvas');
  plate.width = Math.ceil(width / PIXEL);
  plate.height = Math.ceil(height / PIXEL);
  const pen = plate.getContext('2d', { willReadFrequently: true });
  const done = document.createElement('canvas');
  done.width = plate.width * PIXEL;
  done.height = plate.height * PIXEL;
  const ctx = done.getContext('2d');
  if (pen && ctx) {
    pen.save();
    pen.scale(1 / PIXEL, 1 / PIXEL);
    paint(pen);
    pen.restore();
    const pixels = pen.getImageData(0, 0, plate.width, plate.height);
    hardenPixels(pixels, colours, outline);
    pen.putImageData(pixels, 0, 0);
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(plate, 0, 0, done.width, done.height);
  }
  stamps.set(name, done);
  return done;
}
