/** Portrait plates as bytes, and what a pixel's colour tells: bare skin, skin in shade, or something else. */
import { FACE_TEMPLATE } from '../../../data/looks/face-registry';
import type { Rgb } from '../../../data/looks/portrait-colours';

/** RGBA, row by row from the top. */
export type Pixels = Uint8ClampedArray<ArrayBuffer>;
/** One byte for each pixel; 1 is in the mask. */
export type Mask = Uint8Array;

export interface Plate {
  width: number;
  height: number;
  data: Pixels;
}

/** How the passes come by a picture; null for one that is not there. */
export type PlateSource = (file: string) => Plate | null;

export interface Rect {
  x: number;
  y: number;
  w: number;
  h: number;
}

export const SIZE = FACE_TEMPLATE.size;
export const AREA = SIZE * SIZE;

export const emptyMask = (): Mask => new Uint8Array(AREA);
export const plateOf = (data: Pixels): Plate => ({ width: SIZE, height: SIZE, data });

export const luma = (r: number, g: number, b: number): number => 0.299 * r + 0.587 * g + 0.114 * b;
export const lumaOf = ([r, g, b]: Rgb): number => luma(r, g, b);

export function isOpaque(pixels: Pixels, i: number): boolean {
  return pixels[i * 4 + 3]! > 8;
}

export function lumaAt(pixels: Pixels, i: number): number {
  return luma(pixels[i * 4]!, pixels[i * 4 + 1]!, pixels[i * 4 + 2]!);
}

export function rgbAt(pixels: Pixels, i: number): Rgb {
  return [pixels[i * 4]!, pixels[i * 4 + 1]!, pixels[i * 4 + 2]!];
}

export function setRgb(pixels: Pixels, i: number, [r, g, b]: Rgb): void {
  pixels[i * 4] = r;
  pixels[i * 4 + 1] = g;
  pixels[i * 4 + 2] = b;
}

export function isSkinAt(pixels: Pixels, i: number): boolean {
  const at = i * 4;
  const r = pixels[at]!;
  const g = pixels[at + 1]!;
  const b = pixels[at + 2]!;
  return pixels[at + 3]! > 8 && r > 90 && g > 0.8 * b && r - b >= 22 && r + g + b < 720;
}

/** A dark reddish pixel: skin in shade. */
export function isShadowAt(pixels: Pixels, i: number): boolean {
  return isRosyAt(pixels, i, 12) && lumaAt(pixels, i) < 90;
}

export function isRosyAt(pixels: Pixels, i: number, least: number): boolean {
  return isOpaque(pixels, i) && pixels[i * 4]! - pixels[i * 4 + 2]! >= least;
}

/** The white of eyes and teeth, and glints: never taken for lit skin. */
const HIGHLIGHT_WHITE: Rgb = [241, 233, 228];
const HIGHLIGHT_WHITE_RADIUS = 28;

export function isHighlightAt(pixels: Pixels, i: number): boolean {
  const [r, g, b] = HIGHLIGHT_WHITE;
  const far = Math.hypot(pixels[i * 4]! - r, pixels[i * 4 + 1]! - g, pixels[i * 4 + 2]! - b);
  return far <= HIGHLIGHT_WHITE_RADIUS;
}

/** The first of the rows above `end` that passes, or -1. */
export function firstRow(end: number, test: (y: number) => boolean): number {
  for (let y = 0; y < end; y++) if (test(y)) return y;
  return -1;
}

export function eachIn({ x, y, w, h }: Rect, visit: (i: number) => void): void {
  for (let row = Math.max(0, y); row < Math.min(SIZE, y + h); row++) {
    for (let column = Math.max(0, x); column < Math.min(SIZE, x + w); column++) visit(row * SIZE + column);
  }
}

/** The upper median, or null when there are fewer than `least` values. */
export function median(values: readonly number[], least = 1): number | null {
  return values.length < least ? null : Float64Array.from(values).sort()[values.length >> 1]!;
}
