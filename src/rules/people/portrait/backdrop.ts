/** The ground behind a portrait: a dim halo in the colour of the line, which always parts from the figure's edge. */
import { LINE_GROUND_COLOURS, type Rgb } from '../../../data/portrait-colours';
import { clampBetween } from '../../core/rng';
import { labToSrgb, srgbLightness, srgbToLab } from './lab';
import { AREA, isOpaque, type Pixels, SIZE } from './pixels';

/** Lightness of the ground, and of the halo's middle. */
const [DARKEST, LIGHTEST, HALO] = [14, 44, 30];
const HALO_CENTRE_ROW = 54;
/** How much lighter or darker than the figure the ground beside it is. */
const CONTRAST = 22.8;
/** Pixels from the figure at which the contrast is still full, and at which it ends. */
const [CONTRAST_FULL, CONTRAST_END] = [6, 14];
const RAMP_LENGTH = 64;
/** Dye in deep shade loses some of its strength. */
const SHADE_FADE = 0.65;

export function groundRamp(colour: Rgb, low: number, high: number): Rgb[] {
  const [own, a, b] = srgbToLab(colour);
  return Array.from({ length: RAMP_LENGTH }, (_, i) => {
    const lightness = low + ((high - low) * i) / (RAMP_LENGTH - 1);
    const strength = (lightness / own) ** SHADE_FADE;
    return labToSrgb([lightness, a * strength, b * strength]);
  });
}

const line = new Float32Array(SIZE);

/** Running means along rows and then columns; the window ends at the edge of the plate. */
export function boxBlurSquare(field: Float32Array, radius: number): void {
  for (const [step, stride] of [
    [1, SIZE],
    [SIZE, 1],
  ] as const) {
    for (let start = 0; start < SIZE * stride; start += stride) {
      let sum = 0;
      for (let k = 0; k < radius; k++) sum += field[start + k * step]!;
      for (let k = 0; k < SIZE; k++) {
        if (k + radius < SIZE) sum += field[start + (k + radius) * step]!;
        if (k - radius > 0) sum -= field[start + (k - radius - 1) * step]!;
        line[k] = sum / (Math.min(SIZE - 1, k + radius) - Math.max(0, k - radius) + 1);
      }
      for (let k = 0; k < SIZE; k++) field[start + k * step] = line[k]!;
    }
  }
}

const FAR = 16384;

/** Distance of every pixel to the figure, by handing the nearest offset on from neighbour to neighbour. */
export function distanceToFigure(pixels: Pixels): Float32Array {
  const dx = new Int32Array(AREA).fill(FAR);
  const dy = new Int32Array(AREA).fill(FAR);
  for (let i = 0; i < AREA; i++) if (isOpaque(pixels, i)) dx[i] = dy[i] = 0;
  const offer = (x: number, y: number, ox: number, oy: number) => {
    if (x + ox < 0 || x + ox >= SIZE || y + oy < 0 || y + oy >= SIZE) return;
    const i = y * SIZE + x;
    const from = i + oy * SIZE + ox;
    const [nx, ny] = [dx[from]! + ox, dy[from]! + oy];
    if (nx * nx + ny * ny >= dx[i]! * dx[i]! + dy[i]! * dy[i]!) return;
    dx[i] = nx;
    dy[i] = ny;
  };
  /** `back` is the side that the sweep comes from. */
  const sweepRow = (y: number, back: -1 | 1) => {
    const [first, last] = back < 0 ? [0, SIZE - 1] : [SIZE - 1, 0];
    for (let x = first; x !== last - back; x -= back) {
      offer(x, y, back, back);
      offer(x, y, 0, back);
      offer(x, y, -back, back);
      offer(x, y, back, 0);
    }
    for (let x = last; x !== first + back; x += back) offer(x, y, -back, 0);
  };
  for (let y = 0; y < SIZE; y++) sweepRow(y, -1);
  for (let y = SIZE - 1; y >= 0; y--) sweepRow(y, 1);
  return Float32Array.from(dx, (x, i) => Math.sqrt(x * x + dy[i]! * dy[i]!));
}

/** The figure's lightness, carried a little beyond its edge; `weight` tells where it reaches. */
export function figureLightnessField(pixels: Pixels): { value: Float32Array; weight: Float32Array } {
  const value = new Float32Array(AREA);
  const weight = new Float32Array(AREA);
  for (let i = 0; i < AREA; i++) {
    if (!isOpaque(pixels, i)) continue;
    value[i] = srgbLightness(pixels[i * 4]!, pixels[i * 4 + 1]!, pixels[i * 4 + 2]!);
    weight[i] = 1;
  }
  for (const field of [value, weight]) for (let pass = 0; pass < 2; pass++) boxBlurSquare(field, 6);
  for (let i = 0; i < AREA; i++) value[i] = weight[i]! > 1e-6 ? value[i]! / weight[i]! : 0;
  return { value, weight };
}

function groundLightness(pixels: Pixels): Float32Array {
  const distance = distanceToFigure(pixels);
  const { value, weight } = figureLightnessField(pixels);
  const light = new Float32Array(AREA);
  for (let i = 0; i < AREA; i++) {
    const [x, y] = [(i % SIZE) - SIZE / 2, Math.floor(i / SIZE) - HALO_CENTRE_ROW];
    const far = (4 * (x * x + y * y)) / AREA;
    const halo = DARKEST + (HALO - DARKEST) * Math.max(0, 1 - far);
    light[i] = halo;
    if (weight[i]! <= 1e-6 || distance[i]! > CONTRAST_END) continue;
    const lighter = value[i]! + CONTRAST;
    const target = lighter <= LIGHTEST ? lighter : Math.max(DARKEST, Math.min(halo, value[i]! - CONTRAST));
    const w = 1 - Math.max(0, distance[i]! - CONTRAST_FULL) / (CONTRAST_END - CONTRAST_FULL);
    light[i] = halo + (target - halo) * w * w * (3 - 2 * w);
  }
  for (let pass = 0; pass < 2; pass++) boxBlurSquare(light, 5);
  return light;
}

const ramps = new Map<string, readonly Rgb[]>();

function rampOf(line: string): readonly Rgb[] {
  const known =
    ramps.get(line) ?? groundRamp(LINE_GROUND_COLOURS[line] ?? LINE_GROUND_COLOURS.shomin!, DARKEST, LIGHTEST);
  ramps.set(line, known);
  return known;
}

/** Fills everything around the figure, and shines through its soft edges. */
export function paintGroundBackdrop(pixels: Pixels, line: string): void {
  const ramp = rampOf(line);
  const light = groundLightness(pixels);
  for (let i = 0; i < AREA; i++) {
    const alpha = pixels[i * 4 + 3]! / 255;
    if (alpha === 1) continue;
    const step = Math.round(((light[i]! - DARKEST) / (LIGHTEST - DARKEST)) * (RAMP_LENGTH - 1));
    const ground = ramp[clampBetween(step, 0, RAMP_LENGTH - 1)]!;
    for (const c of [0, 1, 2] as const) {
      pixels[i * 4 + c] = Math.round(pixels[i * 4 + c]! * alpha + ground[c] * (1 - alpha));
    }
    pixels[i * 4 + 3] = 255;
  }
}
