/** Colours as the eye measures them: lightness, and the two axes of hue. */
import type { Rgb } from '../../../data/looks/portrait-colours';
import { clampBetween } from '../../base/rng';

/**
 * Readonly, because labToSrgb and labDistance read the three numbers by position.
 */
export type Lab = readonly [lightness: number, a: number, b: number];

/** The white of daylight. */
const [WHITE_X, WHITE_Z] = [0.95047, 1.08883];

/**
 * The straight piece near black and the power curve are the two halves of the sRGB transfer curve;
 * c runs from 0 to 1.
 */
const toLinear = (c: number): number => (c > 0.04045 ? ((c + 0.055) / 1.055) ** 2.4 : c / 12.92);

/**
 * Stays undefined until the first call of linear, which fills it once for the life of the module.
 */
let linearOfByte: Float64Array | undefined;

/** Every pixel asks; there are only 256 answers. */
function linear(byte: number): number {
  linearOfByte ??= Float64Array.from({ length: 256 }, (_, i) => toLinear(i / 255));
  // Only whole numbers from 0 to 255 have an entry; 12.5 would give undefined and turn the sums
  // that use it into NaN.
  return linearOfByte[byte]!;
}

/**
 * Colours that sRGB cannot show are cut off channel by channel here, so a trip through Lab and
 * back need not return the same colour.
 */
function companded(c: number): number {
  const v = c > 0.0031308 ? 1.055 * c ** (1 / 2.4) - 0.055 : 12.92 * c;
  return clampBetween(Math.round(v * 255), 0, 255);
}

const bend = (t: number): number => (t > 0.008856 ? Math.cbrt(t) : 7.787 * t + 16 / 116);
/**
 * Undoes bend by testing the cube against the same limit, so a value returns by the branch it came
 * by: bend(0) is 16/116, whose cube is about 0.0026, and the straight piece brings it back to 0.
 */
const unbend = (t: number): number => (t ** 3 > 0.008856 ? t ** 3 : (t - 16 / 116) / 7.787);

export function srgbToLab([red, green, blue]: Rgb): Lab {
  const [r, g, b] = [linear(red), linear(green), linear(blue)];
  // Each row's weights add up to the white it is measured against, so equal channels give x = y =
  // z and both hue axes come out at about 0.
  const x = bend((0.4124564 * r + 0.3575761 * g + 0.1804375 * b) / WHITE_X);
  const y = bend(0.2126729 * r + 0.7151522 * g + 0.072175 * b);
  const z = bend((0.0193339 * r + 0.119192 * g + 0.9503041 * b) / WHITE_Z);
  return [116 * y - 16, 500 * (x - y), 200 * (y - z)];
}

export function labToSrgb([lightness, a, b]: Lab): Rgb {
  const fy = (lightness + 16) / 116;
  const [x, y, z] = [unbend(fy + a / 500) * WHITE_X, unbend(fy), unbend(fy - b / 200) * WHITE_Z];
  return [
    companded(3.2404542 * x - 1.5371385 * y - 0.4985314 * z),
    companded(-0.969266 * x + 1.8760108 * y + 0.041556 * z),
    companded(0.0556434 * x - 0.2040259 * y + 1.0572252 * z),
  ];
}

/** 0 black to 100 white. */
export function srgbLightness(red: number, green: number, blue: number): number {
  const y = 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
  // The two pieces meet at a lightness of about 8, so dark tones do not jump.
  return y > 0.008856 ? 116 * Math.cbrt(y) - 16 : 903.3 * y;
}

export function labDistance(one: Lab, other: Lab): number {
  return Math.hypot(one[0] - other[0], one[1] - other[1], one[2] - other[2]);
}
