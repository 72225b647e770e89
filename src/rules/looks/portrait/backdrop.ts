/** The ground behind a portrait: a dim halo in the colour of the line, which always parts from the figure's edge. */
import { LINE_GROUND_COLOURS, type Rgb } from '../../../data/looks/portrait-colours';
import { clampBetween } from '../../base/rng';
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

function groundRamp(colour: Rgb, low: number, high: number): Rgb[] {
  const [own, a, b] = srgbToLab(colour);
  return Array.from({ length: RAMP_LENGTH }, (_, i) => {
    const lightness = low + ((high - low) * i) / (RAMP_LENGTH - 1);
    const strength = (lightness / own) ** SHADE_FADE;
    return labToSrgb([lightness, a * strength, b * strength]);
  });
}

/** Running means along one line of the plate; the window ends at its edges. */
function blurLine(field: Float32Array, start: number, step: number, radius: number, line: Float32Array): void {
  let sum = 0;
  for (let k = 0; k < SIZE; k++) line[k] = field[start + k * step]!;
  for (let k = 0; k < radius; k++) sum += line[k]!;
  for (let k = 0; k < SIZE; k++) {
    if (k + radius < SIZE) sum += line[k + radius]!;
    if (k - radius > 0) sum -= line[k - radius - 1]!;
    field[start + k * step] = sum / (Math.min(SIZE - 1, k + radius) - Math.max(0, k - radius) + 1);
  }
}

function boxBlurSquare(field: Float32Array, radius: number): void {
  const line = new Float32Array(SIZE);
  for (let n = 0; n < SIZE; n++) blurLine(field, n * SIZE, 1, radius, line);
  for (let n = 0; n < SIZE; n++) blurLine(field, n, SIZE, radius, line);
}

/** Offsets are kept with a margin of one pixel, so that every pixel has eight neighbours. */
const WIDE = SIZE + 2;
const FAR = 16384;

/** Distance of every pixel to the figure, by handing the nearest offset on from neighbour to neighbour. */
function distanceToFigure(pixels: Pixels): Float32Array {
  const dx = new Int32Array(WIDE * WIDE).fill(FAR);
  const dy = new Int32Array(WIDE * WIDE).fill(FAR);
  for (let i = 0; i < AREA; i++) {
    if (!isOpaque(pixels, i)) continue;
    const at = (Math.floor(i / SIZE) + 1) * WIDE + (i % SIZE) + 1;
    dx[at] = dy[at] = 0;
  }
  const offer = (at: number, ox: number, oy: number): void => {
    const from = at + oy * WIDE + ox;
    const nx = dx[from]! + ox;
    const ny = dy[from]! + oy;
    const x = dx[at]!;
    const y = dy[at]!;
    if (nx * nx + ny * ny >= x * x + y * y) return;
    dx[at] = nx;
    dy[at] = ny;
  };
  /** `back` is the side that the sweep comes from. */
  const sweepRow = (y: number, back: -1 | 1): void => {
    const start = y * WIDE;
    for (let n = 1; n <= SIZE; n++) {
      const at = start + (back < 0 ? n : WIDE - 1 - n);
      if (dx[at] === 0 && dy[at] === 0) continue;
      offer(at, back, back);
      offer(at, 0, back);
      offer(at, -back, back);
      offer(at, back, 0);
    }
    for (let n = 1; n <= SIZE; n++) offer(start + (back < 0 ? WIDE - 1 - n : n), -back, 0);
  };
  for (let y = 1; y <= SIZE; y++) sweepRow(y, -1);
  for (let y = SIZE; y >= 1; y--) sweepRow(y, 1);
  const distance = new Float32Array(AREA);
  for (let i = 0; i < AREA; i++) {
    const at = (Math.floor(i / SIZE) + 1) * WIDE + (i % SIZE) + 1;
    distance[i] = Math.sqrt(dx[at]! * dx[at]! + dy[at]! * dy[at]!);
  }
  return distance;
}

/** The figure's lightness, carried a little beyond its edge; `weight` tells where it reaches. */
function figureLightnessField(pixels: Pixels): { value: Float32Array; weight: Float32Array } {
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
    const x = (i % SIZE) - SIZE / 2;
    const y = Math.floor(i / SIZE) - HALO_CENTRE_ROW;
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
