/** Pictures in another colour, made once for each picture, colour and strength. */

export type Picture = HTMLImageElement | HTMLCanvasElement;

/**
 * Held weakly, so the copies can go once nothing else holds the picture they were made from.
 */
const coloured = new WeakMap<Picture, Map<string, HTMLCanvasElement>>();

export function pictureWidth(picture: Picture): number {
  // An image element's `width` follows the page's layout; its natural width counts the picture's
  // own pixels and is 0 until it has loaded.
  return 'naturalWidth' in picture ? picture.naturalWidth : picture.width;
}

export function pictureHeight(picture: Picture): number {
  return 'naturalHeight' in picture ? picture.naturalHeight : picture.height;
}

type Colouring = (ctx: CanvasRenderingContext2D, picture: Picture, colour: string, alpha: number) => void;

function colouredCopy(picture: Picture, key: string, colouring: Colouring, colour: string, alpha: number): Picture {
  let copies = coloured.get(picture);
  const known = copies?.get(key);
  if (known) return known;
  const w = pictureWidth(picture);
  const h = pictureHeight(picture);
  // Without a size there is nothing to colour yet. The plain picture goes back unstored, so a
  // later call tries again.
  if (w === 0 || h === 0) return picture;
  const canvas = document.createElement('canvas');
  canvas.width = w;
  canvas.height = h;
  const ctx = canvas.getContext('2d');
  if (!ctx) return picture;
  ctx.drawImage(picture, 0, 0);
  colouring(ctx, picture, colour, alpha);
  if (!copies) {
    copies = new Map();
    coloured.set(picture, copies);
  }
  copies.set(key, canvas);
  return canvas;
}

function wash(ctx: CanvasRenderingContext2D, _picture: Picture, colour: string, alpha: number): void {
  // Paints only where the picture has pixels, in proportion to their opacity, so its outline
  // stays.
  ctx.globalCompositeOperation = 'source-atop';
  ctx.globalAlpha = alpha;
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, ctx.canvas.width, ctx.canvas.height);
}

function dye(ctx: CanvasRenderingContext2D, picture: Picture, colour: string): void {
  // White takes the whole colour and black stays black. The fill also covers the empty
  // surroundings, so the second step cuts the picture's shape out again.
  ctx.globalCompositeOperation = 'multiply';
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, ctx.canvas.width, ctx.canvas.height);
  ctx.globalCompositeOperation = 'destination-in';
  ctx.drawImage(picture, 0, 0);
}

/** The picture with the colour laid over its opaque pixels. */
export function tintedImage(picture: Picture | undefined, colour: string, alpha: number): Picture | undefined {
  return picture && colouredCopy(picture, colour + alpha, wash, colour, alpha);
}

/** Undyed cloth in a colour: its folds and inked edges stay dark. */
export function dyedImage(cloth: Picture, colour: string): Picture {
  return colouredCopy(cloth, colour, dye, colour, 1);
}
