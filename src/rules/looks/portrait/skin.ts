/** Complexions: every painted skin colour has its like in each of them, found by its brightness. */
import { BASE_SKIN_RAMP, PALE_SKIN_RAMP, type Rgb, SICKLY_SKIN_RAMP } from '../../../data/looks/portrait-colours';
import { clampBetween } from '../../base/rng';
import {
  AREA,
  eachIn,
  isHighlightAt,
  isOpaque,
  isRosyAt,
  isSkinAt,
  lumaAt,
  lumaOf,
  type Mask,
  median,
  type Pixels,
  type Rect,
  SIZE,
  setRgb,
} from './pixels';

const LAST_STEP = 11;

/** The plain complexion moved by some steps towards light or dark. */
function shiftedSkinRamp(by: number): readonly Rgb[] {
  return BASE_SKIN_RAMP.map((_, i) => BASE_SKIN_RAMP[clampBetween(i + by, 0, LAST_STEP)]!);
}

const PLAIN_SKIN = 1;

/** By the value of the face gene `skin`: fair, plain, weathered; then the two that only traits give. */
function skinPalette(skin: number): readonly Rgb[] {
  if (skin === 0) return shiftedSkinRamp(1);
  if (skin === 2) return shiftedSkinRamp(-2);
  if (skin === 3) return PALE_SKIN_RAMP;
  return skin === 4 ? SICKLY_SKIN_RAMP : BASE_SKIN_RAMP;
}

/** The brightness of the first and the last painted skin colour. */
const SKIN_RAMP_MIN_LUMA = 59.391;
const SKIN_RAMP_MAX_LUMA = 228.837;

const onRamp = (value: number) => Math.round(clampBetween(value, SKIN_RAMP_MIN_LUMA, SKIN_RAMP_MAX_LUMA));

function lerpRounded(a: number, b: number, t: number): number {
  return Math.round(a + (b - a) * t);
}

export function blendRgb(a: Rgb, b: Rgb, t: number): Rgb {
  return [lerpRounded(a[0], b[0], t), lerpRounded(a[1], b[1], t), lerpRounded(a[2], b[2], t)];
}

const lookups = new Map<number, readonly (Rgb | undefined)[]>();

/** The colour of a complexion for every brightness that painted skin can have. */
function skinRampLookup(skin: number): readonly (Rgb | undefined)[] {
  const known = lookups.get(skin);
  if (known) return known;
  const palette = skinPalette(skin);
  const lumas = BASE_SKIN_RAMP.map(lumaOf);
  const table: (Rgb | undefined)[] = Array(256).fill(undefined);
  for (let value = Math.floor(SKIN_RAMP_MIN_LUMA); value <= Math.ceil(SKIN_RAMP_MAX_LUMA); value++) {
    const above = lumas.findIndex((step, i) => i > 0 && step >= value);
    const upper = above < 0 ? LAST_STEP : above;
    const t = clampBetween((value - lumas[upper - 1]!) / (lumas[upper]! - lumas[upper - 1]!), 0, 1);
    table[value] = blendRgb(palette[upper - 1]!, palette[upper]!, t);
  }
  lookups.set(skin, table);
  return table;
}

/** Forehead and cheeks, where the brightness of a face is measured. */
const FACE_SAMPLE_RECTS: readonly Rect[] = [
  { x: 44, y: 30, w: 40, h: 12 },
  { x: 36, y: 62, w: 14, h: 22 },
  { x: 78, y: 62, w: 14, h: 22 },
];
/** Skin darker than this lies in shade and is not measured. */
const LIT_FROM = 90;

function litSkin(pixels: Pixels, rects: readonly Rect[], counts: (i: number) => boolean): number[] {
  const lumas: number[] = [];
  for (const rect of rects) {
    eachIn(rect, (i) => {
      if (isSkinAt(pixels, i) && lumaAt(pixels, i) >= LIT_FROM && counts(i)) lumas.push(lumaAt(pixels, i));
    });
  }
  return lumas;
}

export function faceSkinLuma(pixels: Pixels): number | null {
  return median(
    litSkin(pixels, FACE_SAMPLE_RECTS, () => true),
    40,
  );
}

export function partSkinLuma(pixels: Pixels, rect: Rect): number | null {
  return median(
    litSkin(pixels, [rect], (i) => !isHighlightAt(pixels, i)),
    12,
  );
}

/** The skin of a child's portrait, found by its mask. */
export function maskedSkinMedian(pixels: Pixels, mask: Mask): number | null {
  const lumas: number[] = [];
  for (let i = 0; i < AREA; i++) {
    if (mask[i] && isRosyAt(pixels, i, 14) && lumaAt(pixels, i) >= LIT_FROM) lumas.push(lumaAt(pixels, i));
  }
  return median(lumas, 40);
}

/** The brightness that a well-lit face has. */
const USUAL_LUMA = 200;
const [GAIN_MIN, GAIN_MAX] = [0.55, 1.9];

/** How much brighter skin must be read than it is painted, for a measured brightness. */
export function gainFor(measured: number | null): number {
  return measured === null ? 1 : clampBetween(USUAL_LUMA / measured, GAIN_MIN, GAIN_MAX);
}

interface SkinTone {
  skin: number;
  gain?: number;
  neck?: Mask;
  garment?: Mask;
}

/** Rows below this one hold skin only where the neck is, and only clearly red skin. */
const CHEST_ROW = 100;
const CHEST_REDNESS = 26;

export function applySkinTone(pixels: Pixels, { skin, gain = 1, neck, garment }: SkinTone, skip?: Mask): void {
  const table = skinRampLookup(skin);
  for (let i = 0; i < AREA; i++) {
    if (skip?.[i] || garment?.[i] || !isSkinAt(pixels, i)) continue;
    if (i >= (CHEST_ROW + 1) * SIZE) {
      if (neck?.[i] === 0 || pixels[i * 4]! - pixels[i * 4 + 1]! <= CHEST_REDNESS) continue;
    }
    const own = lumaAt(pixels, i);
    const tone = table[gain === 1 ? Math.round(own) : onRamp(own * gain)];
    if (tone) setRgb(pixels, i, tone);
  }
}

export interface Relight {
  rect: Rect;
  /** Darker pixels are drawn lines and stay. */
  floor: number;
  /** Brows and noses are modelled by deep shade, which must not lift as much as the skin around it. */
  deepShade: boolean;
}

const DEEP_SHADE_POWER = 0.65;

/** Shades a part's own skin like the head on which it is laid. */
export function relightPart(pixels: Pixels, how: Relight, partMed: number, baseMed: number): void {
  const table = skinRampLookup(PLAIN_SKIN);
  eachIn(how.rect, (i) => {
    const own = lumaAt(pixels, i);
    const isPartSkin = how.deepShade ? isRosyAt(pixels, i, 12) : isSkinAt(pixels, i);
    if (!isOpaque(pixels, i) || !isPartSkin || own < how.floor || isHighlightAt(pixels, i)) return;
    const share = own / partMed;
    setRgb(pixels, i, table[onRamp(baseMed * (how.deepShade ? share ** DEEP_SHADE_POWER : share))]!);
  });
}
