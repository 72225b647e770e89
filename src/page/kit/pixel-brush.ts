/** Ground that is coloured pixel by pixel, one for each pixel of the world, and then laid over a painted chunk. */
import { readPixels } from './read-pixels';

export const PATCH_SIDE = 128;

export interface Patch {
  /** The world position of the first pixel. */
  x: number;
  y: number;
  /** Red, green, blue and opacity of each pixel. */
  data: Uint8ClampedArray;
}

let scratch: { ctx: CanvasRenderingContext2D; image: ImageData } | undefined;

/** Colours a square of the world with the given rule, which returns false when it left the square empty. */
export function paintPatch(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  colour: (patch: Patch) => boolean,
): void {
  if (!scratch) {
    const canvas = document.createElement('canvas');
    canvas.width = PATCH_SIDE;
    canvas.height = PATCH_SIDE;
    const own = canvas.getContext('2d', { willReadFrequently: true })!;
    scratch = { ctx: own, image: own.createImageData(PATCH_SIDE, PATCH_SIDE) };
  }
  const { data } = scratch.image;
  data.fill(0);
  if (!colour({ x, y, data })) return;
  scratch.ctx.putImageData(scratch.image, 0, 0);
  ctx.drawImage(scratch.ctx.canvas, x, y, PATCH_SIDE, PATCH_SIDE);
}

/** A picture's pixels for use as a repeated texture; its sides are powers of two. */
export interface Texture {
  side: number;
  data: Uint8ClampedArray;
}

export function textureOf(picture: HTMLImageElement | undefined): Texture | undefined {
  const pixels = picture && readPixels(picture);
  return pixels ? { side: pixels.width, data: pixels.data } : undefined;
}

/** Red, green and blue of "#rrggbb" in one number each. */
export function rgbOf(hex: string): [number, number, number] {
  const value = Number.parseInt(hex.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
}
