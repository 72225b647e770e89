/** Hair and beards drawn on one head, made to sit on another. */
import type { Rgb } from '../../../data/looks/portrait-colours';
import { clampBetween } from '../../base/rng';
import { AREA, firstRow, isOpaque, isSkinAt, type Mask, type Pixels, rgbAt, SIZE, setRgb } from './pixels';

const MIDDLE = SIZE / 2;
const EYE_ROW = 52;

/** Copies every pixel from where `source` says it comes from; what comes from off the plate stays clear. */
function warp(pixels: Pixels, source: (x: number, y: number) => number): Pixels {
  const from = new Uint32Array(pixels.buffer, pixels.byteOffset, AREA);
  const to = new Uint32Array(AREA);
  for (let y = 0; y < SIZE; y++) {
    for (let x = 0; x < SIZE; x++) {
      const i = source(x, y);
      if (i >= 0) to[y * SIZE + x] = from[i]!;
    }
  }
  return new Uint8ClampedArray(to.buffer);
}

const placeOf = (x: number, y: number) => (x < 0 || y < 0 || x >= SIZE || y >= SIZE ? -1 : y * SIZE + x);

/** Stretches hair about the middle of the face and the eye line. Long hair goes on to the edge of the plate. */
export function fitScaleWarp(pixels: Pixels, [sx, sy]: readonly [number, number]): Pixels {
  return warp(pixels, (x, y) => {
    const row = Math.min(SIZE - 1, Math.round(EYE_ROW + (y - EYE_ROW) / sy));
    return placeOf(Math.round(MIDDLE + (x - MIDDLE) / sx), row);
  });
}

/** Makes a figure narrower or wider, and taller from the crown down. */
export function pinchStretch(pixels: Pixels, pinchX: number, stretchY: number): Pixels {
  return warp(pixels, (x, y) => placeOf(Math.round(MIDDLE + (x - MIDDLE) / pinchX), Math.round(y / stretchY)));
}

interface HalfWidths {
  left: Int16Array;
  right: Int16Array;
}

const measured = new WeakMap<Pixels, HalfWidths>();

/** How far the figure reaches to both sides of the middle in every row; -1 where there is none. */
function rowHalfWidths(pixels: Pixels): HalfWidths {
  const known = measured.get(pixels);
  if (known) return known;
  const reach = (step: number) =>
    Int16Array.from({ length: SIZE }, (_, y) => {
      if (!isOpaque(pixels, y * SIZE + MIDDLE)) return -1;
      let x = MIDDLE + step;
      while (x >= 0 && x < SIZE && isOpaque(pixels, y * SIZE + x)) x += step;
      return Math.abs(x - MIDDLE) - 1;
    });
  const widths = { left: reach(-1), right: reach(1) };
  measured.set(pixels, widths);
  return widths;
}

/** The middle of a beard keeps its width on every jaw. */
const BEARD_CORE = 12;

export function retargetBeardWidth(beard: Pixels, donor: Pixels, base: Pixels): Pixels {
  const [from, to] = [rowHalfWidths(donor), rowHalfWidths(base)];
  return warp(beard, (x, y) => {
    const side = x < MIDDLE ? 'left' : 'right';
    const [drawn, wanted] = [from[side][y]!, to[side][y]!];
    const off = Math.abs(x - MIDDLE);
    if (off <= BEARD_CORE || drawn <= BEARD_CORE || wanted <= BEARD_CORE) return y * SIZE + x;
    const factor = clampBetween((wanted - BEARD_CORE) / (drawn - BEARD_CORE), 0.75, 1.35);
    const reach = BEARD_CORE + (off - BEARD_CORE) / factor;
    return placeOf(Math.round(side === 'left' ? MIDDLE - reach : MIDDLE + reach), y);
  });
}

const isSolid = (pixels: Pixels, feature: Mask, i: number) => feature[i] === 1 && pixels[i * 4 + 3]! > 128;

function erase(pixels: Pixels, feature: Mask, i: number): void {
  pixels.fill(0, i * 4, i * 4 + 4);
  feature[i] = 0;
}

/** The skull's top lies above this row. */
const SKULL_ROWS = 40;

const headTop = (base: Pixels, x: number) => firstRow(SKULL_ROWS, (y) => isOpaque(base, y * SIZE + x));
const hairTop = (pixels: Pixels, feature: Mask, x: number) =>
  firstRow(SIZE, (y) => isSolid(pixels, feature, y * SIZE + x));

const eachColumn = <T>(value: (x: number) => T): T[] => Array.from({ length: SIZE }, (_, x) => value(x));

/** Hair that begins higher than this may have been cut off by the edge of the plate. */
const EDGE_ROWS = 8;
const FLAT_RUN = 8;
const HAIR_OVER_SKULL = 3;

function isFlatTopped(tops: readonly number[], highest: number): boolean {
  let run = 0;
  return tops.some((y) => {
    run = y >= 0 && y <= highest + 1 ? run + 1 : 0;
    return run >= FLAT_RUN;
  });
}

/** Cuts hair that the edge of the plate has flattened down to the round of the skull. */
export function trimHairCrown(pixels: Pixels, feature: Mask, base: Pixels): void {
  const tops = eachColumn((x) => hairTop(pixels, feature, x));
  const highest = Math.min(...tops.filter((y) => y >= 0));
  if (!(highest <= EDGE_ROWS) || !isFlatTopped(tops, highest)) return;
  const heads = eachColumn((x) => headTop(base, x));
  const first = heads.findIndex((y) => y >= 0);
  const last = heads.findLastIndex((y) => y >= 0);
  if (first < 0) return;
  const limits = heads.map((y) => (y < 0 ? Number.POSITIVE_INFINITY : y - HAIR_OVER_SKULL));
  for (let x = first + 1; x <= last; x++) limits[x] = Math.min(limits[x]!, limits[x - 1]! + 1);
  for (let x = last - 1; x >= first; x--) limits[x] = Math.min(limits[x]!, limits[x + 1]! + 1);
  limits.fill(limits[first]!, 0, first).fill(limits[last]!, last + 1);
  limits.forEach((limit, x) => {
    for (let y = 0; y < limit; y++) erase(pixels, feature, y * SIZE + x);
  });
}

/** Locks that hang below this row may be strands; they are measured a little further down. */
const STRANDS_FROM = 72;
const STRAND_ROW = 76;
const STRAND_WIDTH = 7;

/** All hair that hangs together with the pixel, marked as seen. */
function lockAt(start: number, pixels: Pixels, feature: Mask, seen: Mask): number[] {
  const lock = [start];
  seen[start] = 1;
  for (const i of lock) {
    const [x, y] = [i % SIZE, Math.floor(i / SIZE)];
    for (let v = Math.max(STRANDS_FROM, y - 1); v <= Math.min(SIZE - 1, y + 1); v++) {
      for (let u = Math.max(0, x - 1); u <= Math.min(SIZE - 1, x + 1); u++) {
        const next = v * SIZE + u;
        if (seen[next] || !isSolid(pixels, feature, next)) continue;
        seen[next] = 1;
        lock.push(next);
      }
    }
  }
  return lock;
}

/** Removes thin locks that would lie across cheek or neck like stray lines. */
export function removeHangingStrands(pixels: Pixels, feature: Mask, face: Pixels): void {
  const isStrandAt = (i: number) => {
    const row = i - (i % SIZE);
    let [left, right] = [i, i];
    while (left > row && isSolid(pixels, feature, left - 1)) left--;
    while (right < row + SIZE - 1 && isSolid(pixels, feature, right + 1)) right++;
    const isInside = left > row && right < row + SIZE - 1;
    return right - left < STRAND_WIDTH && isInside && isSkinAt(face, left - 1) && isSkinAt(face, right + 1);
  };
  const seen = new Uint8Array(AREA);
  for (let start = STRANDS_FROM * SIZE; start < AREA; start++) {
    if (seen[start] || !isSolid(pixels, feature, start)) continue;
    const lock = lockAt(start, pixels, feature, seen);
    const rows = new Map<number, boolean>();
    for (const i of lock) {
      const y = Math.floor(i / SIZE);
      if (y >= STRAND_ROW && !rows.get(y)) rows.set(y, isStrandAt(i));
    }
    const strands = [...rows.values()].filter(Boolean).length;
    if (strands >= 3 && strands >= rows.size / 4) for (const i of lock) erase(pixels, feature, i);
  }
}

export interface Crown {
  row: number;
  colour: Rgb;
}

/** Where the hair begins in each column, and its colour there; null for a column without hair. */
export function hairCrowns(pixels: Pixels, feature: Mask): (Crown | null)[] {
  return eachColumn((x) => {
    const row = hairTop(pixels, feature, x);
    if (row < 0) return null;
    const end = Math.min(SIZE, row + 8);
    const full = firstRow(
      end,
      (y) => y >= row && feature[y * SIZE + x] === 1 && pixels[(y * SIZE + x) * 4 + 3]! >= 200,
    );
    return { row, colour: rgbAt(pixels, (full < 0 ? row : full) * SIZE + x) };
  });
}

/** A wider band of skin above the hair is a shaven crown. */
const SCALP_GAP = 14;

/** Closes a narrow band of bare scalp between the top of the skull and the hair. */
export function closeScalp(canvas: Pixels, base: Pixels, crowns: readonly (Crown | null)[], owned: Mask): void {
  crowns.forEach((crown, x) => {
    const head = headTop(base, x);
    if (!crown || head < 0 || crown.row - head > SCALP_GAP) return;
    for (let y = head; y < crown.row; y++) {
      const i = y * SIZE + x;
      if (!isSkinAt(canvas, i)) continue;
      setRgb(canvas, i, crown.colour);
      owned[i] = 1;
    }
  });
}
