/** The colours of a building's own wood and plaster, lighter or darker. */
import type { Rgb } from '../../../data/towns/interior-looks';

/** Brighter than white is no colour: then all channels are held back alike, so that wood does not turn yellow. */
export function lit([red, green, blue]: Rgb, gain: number): Rgb {
  const held = gain * Math.min(1, 255 / (gain * Math.max(red, green, blue)));
  return [red * held, green * held, blue * held];
}

const css = (colour: Rgb): string => `rgb(${colour.map(Math.round).join(', ')})`;

export const toned = (colour: Rgb, gain: number): string => css(lit(colour, gain));

/** Colours from one to another, ends included. */
export function colourRamp(from: Rgb, to: Rgb, count: number): string[] {
  return Array.from({ length: count }, (_, i) => {
    const t = count === 1 ? 0 : i / (count - 1);
    const between = (a: number, b: number) => a + (b - a) * t;
    return css([between(from[0], to[0]), between(from[1], to[1]), between(from[2], to[2])]);
  });
}
