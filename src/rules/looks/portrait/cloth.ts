/** Robes: toned like undyed cloth, or dyed in the colour of the wearer's line. */
import { CLOTH_TONES, LINE_GROUND_COLOURS, type Rgb } from '../../../data/looks/portrait-colours';
import { clampBetween } from '../../base/rng';
import { labToSrgb, srgbToLab } from './lab';
import { AREA, isOpaque, lumaAt, lumaOf, type Mask, median, type Pixels, rgbAt, setRgb } from './pixels';
import { blendRgb } from './skin';

export function maskedMedianLuma(pixels: Pixels, mask: Mask): number | null {
  const lumas: number[] = [];
  for (let i = 0; i < AREA; i++) if (mask[i] && isOpaque(pixels, i)) lumas.push(lumaAt(pixels, i));
  return median(lumas, 200);
}

export function nearestClothTone(value: number): Rgb {
  const far = (tone: Rgb) => Math.abs(lumaOf(tone) - value);
  return CLOTH_TONES.reduce((best, tone) => (far(tone) < far(best) ? tone : best));
}

/** A line's ground colour, strong enough for silk. */
export function lineClothColour(line: string): Rgb {
  const [lightness, a, b] = srgbToLab(LINE_GROUND_COLOURS[line] ?? LINE_GROUND_COLOURS.shomin!);
  return labToSrgb([lightness + 8, a * 1.2, b * 1.2]);
}

/** From here on cloth counts as white: linings and collars only take a breath of the colour. */
const WHITE_FROM = 150;
/** What stays of the painted colour, so that patterns do not drown. */
const DYE_STRENGTH = 0.85;

/** No cloth shines more than this against its middle tone. */
const MOST_LIT = 1.35;

/** Dyes the robe and keeps its folds and patterns; `med` is its middle brightness. */
export function dyeGarment(pixels: Pixels, dye: Rgb, med: number, garment: Mask): void {
  for (let i = 0; i < AREA; i++) {
    if (!garment[i] || !isOpaque(pixels, i)) continue;
    const own = rgbAt(pixels, i);
    const value = lumaOf(own);
    const share = DYE_STRENGTH * (1 - 0.85 * clampBetween((value - WHITE_FROM) / 40, 0, 1));
    const depth = Math.min(MOST_LIT, value / med);
    const dyed: Rgb = [dye[0] * depth, dye[1] * depth, dye[2] * depth];
    setRgb(pixels, i, blendRgb(own, dyed, share));
  }
}
