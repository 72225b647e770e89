/** Where the neck and the robe of a bare head lie. */
import type { Rgb } from '../../../data/looks/portrait-colours';
import { type Lab, labDistance, srgbToLab } from './lab';
import { AREA, emptyMask, isOpaque, isShadowAt, isSkinAt, type Mask, median, type Pixels, rgbAt, SIZE } from './pixels';

/** The row from which skin may be neck or chest. */
const NECK_ROW = 100;
/** Folds and shadow lines this high do not end the neck. */
const NECK_GAP = 2;

/** Bare skin below the chin, followed down each column until cloth begins. */
export function neckSkinMask(pixels: Pixels): Mask {
  const mask = emptyMask();
  const isFlesh = (i: number) => isSkinAt(pixels, i) || isShadowAt(pixels, i);
  for (let x = 0; x < SIZE; x++) {
    if (!isSkinAt(pixels, NECK_ROW * SIZE + x)) continue;
    let gap = 0;
    for (let i = (NECK_ROW + 1) * SIZE + x; i < AREA && gap <= NECK_GAP && isOpaque(pixels, i); i += SIZE) {
      gap = isFlesh(i) ? 0 : gap + 1;
      if (gap === 0 && isSkinAt(pixels, i)) mask[i] = 1;
    }
  }
  return mask;
}

/** The face is followed down from here. */
const FACE_ROW = 80;
/** The neck is narrowest between these rows. */
const [NECK_FROM, NECK_TO] = [96, 112];
/** Colours nearer than this to the neck's own belong to it. */
const NECK_LIKENESS = 20;
const SHADOW_ROUNDS = 3;
const ROBE_ROW = 88;

const touchesRow = (region: Mask, i: number) => region[i - 1] === 1 || region[i] === 1 || region[i + 1] === 1;
const touches = (region: Mask, i: number) =>
  touchesRow(region, i - SIZE) || touchesRow(region, i) || touchesRow(region, i + SIZE);

/** Joins pixels below the region to it, row by row, and tells how many joined in each row. */
function growDown(region: Mask, from: number, joins: (i: number) => boolean): number[] {
  const joined: number[] = [];
  for (let row = from; row < SIZE; row++) {
    let count = 0;
    for (let i = row * SIZE; i < (row + 1) * SIZE; i++) {
      if (region[i] || !touchesRow(region, i - SIZE) || !joins(i)) continue;
      region[i] = 1;
      count++;
    }
    joined[row] = count;
    if (count === 0) break;
  }
  return joined;
}

/** The skin of the lower face down to the narrowest row of the neck. */
function faceRegion(pixels: Pixels): Mask {
  const region = emptyMask();
  for (let i = FACE_ROW * SIZE; i < (FACE_ROW + 1) * SIZE; i++) region[i] = isSkinAt(pixels, i) ? 1 : 0;
  const joined = growDown(region, FACE_ROW + 1, (i) => isSkinAt(pixels, i));
  let cut = joined.length - 1;
  for (let row = NECK_FROM, fewest = AREA; row <= Math.min(NECK_TO, joined.length - 1); row++) {
    if (joined[row]! >= fewest) continue;
    fewest = joined[row]!;
    cut = row;
  }
  return region.fill(0, (cut + 1) * SIZE);
}

function medianColour(pixels: Pixels, region: Mask, row: number): Lab {
  const colours: Rgb[] = [];
  for (let i = row * SIZE; i < (row + 1) * SIZE; i++) if (region[i]) colours.push(rgbAt(pixels, i));
  const middle = (c: 0 | 1 | 2) => median(colours.map((colour) => colour[c]))!;
  return srgbToLab([middle(0), middle(1), middle(2)]);
}

/** Neck and chest below the narrowest row, as long as their colour goes on. */
function continueNeck(pixels: Pixels, region: Mask): void {
  const row = Math.floor(region.lastIndexOf(1) / SIZE);
  if (row < 0) return;
  const own = medianColour(pixels, region, row);
  const isAlike = (i: number) => isOpaque(pixels, i) && labDistance(srgbToLab(rgbAt(pixels, i)), own) <= NECK_LIKENESS;
  growDown(region, row + 1, isAlike);
}

function growIntoShadow(pixels: Pixels, region: Mask): void {
  let span: readonly [number, number] | null = null;
  const spans = Array.from({ length: SIZE }, (_, y) => {
    const row = region.subarray(y * SIZE, (y + 1) * SIZE);
    if (row.includes(1)) span = [row.indexOf(1), row.lastIndexOf(1)];
    return span;
  });
  for (let round = 0; round < SHADOW_ROUNDS; round++) {
    const fresh: number[] = [];
    for (let y = FACE_ROW; y < SIZE; y++) {
      const [left, right] = spans[y] ?? [0, -3];
      for (let x = Math.max(0, left - 2); x <= Math.min(SIZE - 1, right + 2); x++) {
        const i = y * SIZE + x;
        if (!region[i] && isShadowAt(pixels, i) && touches(region, i)) fresh.push(i);
      }
    }
    if (fresh.length === 0) return;
    for (const i of fresh) region[i] = 1;
  }
}

/** Everything from the collar down that is neither face nor neck. */
export function garmentMask(pixels: Pixels): Mask {
  const region = faceRegion(pixels);
  continueNeck(pixels, region);
  growIntoShadow(pixels, region);
  const garment = emptyMask();
  for (let i = ROBE_ROW * SIZE; i < AREA; i++) {
    const x = i % SIZE;
    const isChin = i < 96 * SIZE && x >= 50 && x < 80;
    if (!isChin && isOpaque(pixels, i) && !touches(region, i)) garment[i] = 1;
  }
  return garment;
}
