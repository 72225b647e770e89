/** Sea, beaches, rivers and their banks, and the lines of surf that run up the shore. */
import type { SeasonLook } from '../../data/world/world-palette';
import { detailCellHash, shoreNoise } from '../../rules/base/hash';
import { SHORE_CELL, type ShoreField } from '../../rules/world/shoreline';
import { PATCH_SIDE, type Patch, rgbOf, type Texture } from '../kit/pixel-brush';

type Mix = [red: number, green: number, blue: number];

/** Heights of the field at which the colour of the sea changes, from the open water to the beach. */
const SEA_STEPS = [-0.95, -0.74, -0.45, -0.16] as const;
const WATERLINE = 0;
/** Where sand is dry, where it begins to thin out, and where grass has won. */
const WET_SAND = 0.1;
const BEACH = 0.24;
const LAST_GRAIN = 0.5;
/** Between water and grass on a river's bank. */
const MUD = 0.22;
const STONES = 0.36;
const DAMP_GRASS = 0.5;
/** Water this near under a bank (pixels) lies in its shade. */
const BANK_SHADE = 5;

const mix = (from: readonly number[], to: readonly number[], t: number): Mix => [
  from[0]! + (to[0]! - from[0]!) * t,
  from[1]! + (to[1]! - from[1]!) * t,
  from[2]! + (to[2]! - from[2]!) * t,
];

export interface WaterInks {
  /** From the open sea to the beach, one more than there are steps. */
  sea: readonly Mix[];
  river: Mix;
  riverLit: Mix;
  foam: Mix;
  mud: Mix;
  stone: Mix;
  frozen: boolean;
}

const known = new Map<SeasonLook, WaterInks>();

export function waterInks(look: SeasonLook): WaterInks {
  let inks = known.get(look);
  if (!inks) {
    inks = mixInks(look);
    known.set(look, inks);
  }
  return inks;
}

function mixInks(look: SeasonLook): WaterInks {
  const base = rgbOf(look.water.base);
  const deep = rgbOf(look.water.deep);
  const lit = rgbOf(look.water.lit);
  const foam = rgbOf(look.water.foam);
  return {
    sea: [mix(base, deep, 0.35), base, mix(base, lit, 0.7), mix(lit, foam, 0.16), mix(lit, foam, 0.34)],
    river: base,
    riverLit: mix(lit, foam, 0.1),
    foam,
    mud: rgbOf(look.path.rut),
    stone: rgbOf(look.path.stone),
    frozen: look.snowAll,
  };
}

/** The colour of the water far from every coast. */
export function openSea(look: SeasonLook): string {
  const [r, g, b] = waterInks(look).sea[0]!;
  return `rgb(${r},${g},${b})`;
}

/** The field at a point, by its grid coordinates. */
function sample(grid: Float32Array, columns: number, column: number, row: number): number {
  const c = Math.floor(column);
  const r = Math.floor(row);
  const fx = column - c;
  const at = r * columns + c;
  const north = grid[at]! + (grid[at + 1]! - grid[at]!) * fx;
  const south = grid[at + columns]! + (grid[at + columns + 1]! - grid[at + columns]!) * fx;
  return north + (south - north) * (row - r);
}

/** Colours one patch; false when it lies far from all water. */
export function paintWater(patch: Patch, field: ShoreField, inks: WaterInks, sand: Texture | undefined): boolean {
  const { data } = patch;
  const { columns, height, sea } = field;
  let painted = false;
  for (let cellY = 0; cellY < PATCH_SIDE; cellY += SHORE_CELL) {
    for (let cellX = 0; cellX < PATCH_SIDE; cellX += SHORE_CELL) {
      const column = (patch.x + cellX - field.x) / SHORE_CELL;
      const row = (patch.y + cellY - field.y) / SHORE_CELL;
      const at = Math.floor(row) * columns + Math.floor(column);
      const highest = Math.max(
        height[at]!,
        height[at + 1]!,
        height[at + 2]!,
        height[at + columns]!,
        height[at + columns + 1]!,
        height[at + columns + 2]!,
      );
      const lowest = Math.min(
        height[at]!,
        height[at + 1]!,
        height[at + 2]!,
        height[at + columns]!,
        height[at + columns + 1]!,
        height[at + columns + 2]!,
        height[at + 2 * columns]!,
        height[at + 2 * columns + 1]!,
        height[at + 2 * columns + 2]!,
      );
      if (lowest > LAST_GRAIN) continue;
      painted = true;
      const swell = highest < -0.9 ? shoreNoise(0.5 * (patch.x + cellX) + 77, 0.8 * (patch.y + cellY) - 31) : 0;
      const lastY = Math.min(PATCH_SIDE, cellY + SHORE_CELL);
      const lastX = Math.min(PATCH_SIDE, cellX + SHORE_CELL);
      for (let y = cellY; y < lastY; y++) {
        for (let x = cellX; x < lastX; x++) {
          const c = (patch.x + x - field.x) / SHORE_CELL;
          const r = (patch.y + y - field.y) / SHORE_CELL;
          colourPixel(patch, x, y, sample(height, columns, c, r), sea[at]!, swell, field, r, c, inks, sand, data);
        }
      }
    }
  }
  return painted;
}

function colourPixel(
  patch: Patch,
  x: number,
  y: number,
  smoothHeight: number,
  sea: number,
  swell: number,
  field: ShoreField,
  row: number,
  column: number,
  inks: WaterInks,
  sand: Texture | undefined,
  data: Uint8ClampedArray,
): void {
  const wx = patch.x + x;
  const wy = patch.y + y;
  const grain = detailCellHash(wx, wy);
  // The grain breaks up the borders between the inks like the fibres of paper.
  const h = smoothHeight + (((grain >>> 8) & 255) / 255 - 0.5) * 0.05;
  const at = (y * PATCH_SIDE + x) * 4;
  const put = (ink: readonly number[], alpha: number, light = 1) => {
    data[at] = ink[0]! * light;
    data[at + 1] = ink[1]! * light;
    data[at + 2] = ink[2]! * light;
    data[at + 3] = alpha;
  };
  if (h < WATERLINE) {
    const isSea = sea > 0.55;
    const bankAbove =
      smoothHeight > -0.6 && sample(field.height, field.columns, column, row - BANK_SHADE / SHORE_CELL) > WATERLINE;
    let ink: readonly number[];
    if (isSea) {
      let step = 0;
      const depth = h + (smoothHeight < -0.9 ? swell * 0.09 : 0);
      while (step < SEA_STEPS.length && depth > SEA_STEPS[step]!) step++;
      ink = inks.sea[step]!;
    } else {
      ink = h > -0.4 ? inks.riverLit : inks.river;
    }
    if (inks.frozen && h > -0.3 && (grain & 7) > 0) put(mix(ink, inks.foam, 0.5), 255);
    else put(ink, 255, bankAbove ? 0.72 : 1);
    return;
  }
  if (sea > 0.55 && sand) {
    const texel = (((wy & (sand.side - 1)) * sand.side + (wx & (sand.side - 1))) * 4) | 0;
    const share = (LAST_GRAIN - h) / (LAST_GRAIN - BEACH);
    if (h > BEACH && (grain & 255) / 255 > share * share) return;
    const light = h < WET_SAND ? 0.62 : 0.86;
    // Snow stays where no wave reaches.
    const snow = inks.frozen ? Math.min(0.86, Math.max(0.12, (h - WET_SAND) * 7)) : 0;
    data[at] = sand.data[texel]! * light * (1 - snow) + 214 * snow;
    data[at + 1] = sand.data[texel + 1]! * light * (1 - snow) + 221 * snow;
    data[at + 2] = sand.data[texel + 2]! * light * (1 - snow) + 228 * snow;
    data[at + 3] = 255;
  } else if (h < STONES && detailCellHash(Math.floor(wx / 3), wy >> 1) % 60 === 0) {
    put(inks.stone, 255);
  } else if (h < MUD) {
    put(inks.mud, 235, (grain & 15) === 0 ? 1.5 : 0.82 + ((grain >>> 16) & 3) * 0.06);
  } else if (h < DAMP_GRASS && (grain & 255) / 255 < (DAMP_GRASS - h) * 2.2) {
    put([18, 26, 16], 70);
  }
}

/** Heights along which the surf breaks, from the sea toward the beach. */
export const SURF_LEVELS = [-0.62, -0.4, -0.22, -0.07] as const;

/** For each level the pieces of its line as x0, y0, x1, y1 in world pixels. */
export type SurfLines = readonly Float32Array[];

/** The contour lines of the sea inside a rectangle, from the cells of the field. */
export function surfLines(field: ShoreField, x: number, y: number, w: number, h: number): SurfLines {
  const { columns, rows, height, sea } = field;
  return SURF_LEVELS.map((level) => {
    const pieces: number[] = [];
    for (let row = 0; row + 1 < rows; row++) {
      const wy = field.y + row * SHORE_CELL;
      if (wy < y || wy >= y + h) continue;
      for (let column = 0; column + 1 < columns; column++) {
        const wx = field.x + column * SHORE_CELL;
        const at = row * columns + column;
        if (wx < x || wx >= x + w || sea[at]! < 0.7) continue;
        contourOfCell(
          pieces,
          wx,
          wy,
          level,
          height[at]!,
          height[at + 1]!,
          height[at + columns + 1]!,
          height[at + columns]!,
        );
      }
    }
    return Float32Array.from(pieces);
  });
}

/** Adds the piece of line that crosses a cell, given the heights of its corners clockwise from the north-west. */
function contourOfCell(
  pieces: number[],
  x: number,
  y: number,
  level: number,
  nw: number,
  ne: number,
  se: number,
  sw: number,
): void {
  const ends: number[] = [];
  const cross = (from: number, to: number, x0: number, y0: number, dx: number, dy: number) => {
    if (from < level === to < level) return;
    const t = ((level - from) / (to - from)) * SHORE_CELL;
    ends.push(x0 + dx * t, y0 + dy * t);
  };
  cross(nw, ne, x, y, 1, 0);
  cross(ne, se, x + SHORE_CELL, y, 0, 1);
  cross(sw, se, x, y + SHORE_CELL, 1, 0);
  cross(nw, sw, x, y, 0, 1);
  if (ends.length >= 4) pieces.push(ends[0]!, ends[1]!, ends[2]!, ends[3]!);
}
