/** Figures drawn much smaller than they were painted: reduced once and smoothly, so that no outline is lost. */
import type { Picture } from './surface-tint';

const reduced = new WeakMap<Picture, Map<string, HTMLCanvasElement>>();

export function reducedPicture(image: Picture, width: number, height: number, density: number): CanvasImageSource {
  const [w, h] = [Math.max(1, Math.round(width * density)), Math.max(1, Math.round(height * density))];
  const sizes = reduced.get(image) ?? new Map<string, HTMLCanvasElement>();
  reduced.set(image, sizes);
  const key = `${w} ${h}`;
  let canvas = sizes.get(key);
  if (canvas) return canvas;
  canvas = document.createElement('canvas');
  canvas.width = w;
  canvas.height = h;
  const ctx = canvas.getContext('2d');
  if (!ctx) return image;
  ctx.imageSmoothingQuality = 'high';
  ctx.drawImage(image, 0, 0, w, h);
  sizes.set(key, canvas);
  return canvas;
}
