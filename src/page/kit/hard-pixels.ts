/** Makes a soft drawing as hard as the game's pictures: a handful of colours, whole pixels, a line of ink. */
import { rgbOf } from './pixel-brush';

/** Pixels of the canvas to one pixel of a picture. */
export const PIXEL = 2;
const LEAST_ALPHA = 110;

/**
 * Every drawn pixel takes the nearest of the colours, every other one becomes empty. With `outline`, the outermost
 * drawn pixels are inked; `around` lays that line about the drawing instead, which needs a free pixel on every side.
 */
export function hardenPixels(
  { data, width, height }: ImageData,
  colours: readonly string[],
  outline?: string,
  around = false,
): void {
  const inks = colours.map(rgbOf);
  const edge = outline && rgbOf(outline);
  const drawn = new Uint8Array(width * height);
  for (let at = 0; at < drawn.length; at++) drawn[at] = data[4 * at + 3]! > LEAST_ALPHA ? 1 : 0;
  const isDrawn = (x: number, y: number) => x >= 0 && y >= 0 && x < width && y < height && drawn[y * width + x] === 1;

  for (let at = 0; at < drawn.length; at++) {
    const i = 4 * at;
    const [x, y] = [at % width, Math.floor(at / width)];
    const beside = [isDrawn(x - 1, y), isDrawn(x + 1, y), isDrawn(x, y - 1), isDrawn(x, y + 1)];
    const isEdge = edge && (drawn[at] ? !around && beside.includes(false) : around && beside.includes(true));
    data[i + 3] = drawn[at] || isEdge ? 255 : 0;
    if (isEdge) data.set(edge, i);
    else if (drawn[at]) data.set(nearest(inks, data[i]!, data[i + 1]!, data[i + 2]!), i);
  }
}

type Rgb = readonly [number, number, number];

/** The eye tells greens apart best, so they count double. */
function nearest(inks: readonly Rgb[], red: number, green: number, blue: number): Rgb {
  let best = inks[0]!;
  let least = Number.POSITIVE_INFINITY;
  for (const ink of inks) {
    const distance = (ink[0] - red) ** 2 + 2 * (ink[1] - green) ** 2 + (ink[2] - blue) ** 2;
    if (distance < least) [best, least] = [ink, distance];
  }
  return best;
}
