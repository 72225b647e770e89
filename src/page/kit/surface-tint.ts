/** Pictures washed with a colour, made once for each picture, colour and strength. */

export type Picture = HTMLImageElement | HTMLCanvasElement;

const washed = new WeakMap<Picture, Map<string, HTMLCanvasElement>>();

export function pictureWidth(picture: Picture): number {
  return 'naturalWidth' in picture ? picture.naturalWidth : picture.width;
}

export function pictureHeight(picture: Picture): number {
  return 'naturalHeight' in picture ? picture.naturalHeight : picture.height;
}

/** The picture with the colour laid over its opaque pixels. */
export function tintedImage(picture: Picture | undefined, colour: string, alpha: number): Picture | undefined {
  if (!picture) return undefined;
  const key = colour + alpha;
  let copies = washed.get(picture);
  const known = copies?.get(key);
  if (known) return known;
  const w = pictureWidth(picture);
  const h = pictureHeight(picture);
  if (w === 0 || h === 0) return picture;
  const canvas = document.createElement('canvas');
  canvas.width = w;
  canvas.height = h;
  const ctx = canvas.getContext('2d');
  if (!ctx) return picture;
  ctx.drawImage(picture, 0, 0);
  ctx.globalCompositeOperation = 'source-atop';
  ctx.globalAlpha = alpha;
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, w, h);
  if (!copies) {
    copies = new Map();
    washed.set(picture, copies);
  }
  copies.set(key, canvas);
  return canvas;
}
