/** What traits leave on a face: the scars of a plague, and eyes of unusual colour. */
import type { Rgb } from '../../../data/looks/portrait-colours';
import { createRng } from '../../base/rng';
import { eachIn, isSkinAt, lumaAt, type Mask, type Pixels, type Rect, rgbAt, SIZE, setRgb } from './pixels';

const POCK_CLUSTERS = 26;

const isSpared = (x: number, y: number) =>
  (y >= 38 && y <= 59 && x >= 38 && x <= 90) || (y >= 76 && y <= 93 && x >= 48 && x <= 80);

/** Scatters scars over bare skin, clear of eyes and mouth; one seed always gives the same ones. */
export function paintPocks(pixels: Pixels, covered: Mask, seed: number): void {
  const rng = createRng(seed);
  const mark = (x: number, y: number) => {
    const i = y * SIZE + x;
    if (isSpared(x, y) || covered[i] || !isSkinAt(pixels, i) || lumaAt(pixels, i) < 90) return;
    const [r, g, b] = rgbAt(pixels, i);
    setRgb(pixels, i, [Math.round(r * 0.62 + 16), Math.round(g * 0.55 + 8), Math.round(b * 0.55 + 8)]);
  };
  for (let n = 0; n < POCK_CLUSTERS; n++) {
    const x = 34 + Math.floor(rng.next() * 61);
    const y = 26 + Math.floor(rng.next() * 75);
    mark(x, y);
    mark(x + 1, y);
    mark(x, y + 1);
    if (rng.next() < 0.6) mark(x + 1, y + 1);
    if (rng.next() < 0.35) mark(x - 1, y);
    if (rng.next() < 0.35) mark(x, y - 1);
  }
}

/** The two colours in which irises are painted, and how much of a tint each takes. */
const IRIS_TONES: readonly (readonly [Rgb, number])[] = [
  [[57, 38, 42], 0.62],
  [[88, 57, 47], 1],
];

export function paintIris(pixels: Pixels, rect: Rect, tint: Rgb): void {
  eachIn(rect, (i) => {
    const own = rgbAt(pixels, i);
    const tone = IRIS_TONES.find(([colour]) => colour.every((c, k) => Math.abs(c - own[k]!) <= 2));
    if (tone) setRgb(pixels, i, [tint[0] * tone[1], tint[1] * tone[1], tint[2] * tone[1]]);
  });
}
