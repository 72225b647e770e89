/**
 * The map's water is made of rectangles; this turns their edges into coasts. The land is a field of heights, below
 * 0 under water, softened over the width of a beach and then disturbed, so that no shore is straight.
 */
import { shoreNoise } from '../base/hash';
import type { MapProp, Rect } from '../records/world';
import { type RectIndex, rectsIn } from './rect-index';

export const SHORE_CELL = 6;
/** Cells around a region whose water still reaches into it. */
const REACH = 22;
const SEA_BLUR = { radius: 4, passes: 5 };
const RIVER_BLUR = { radius: 2, passes: 2 };

/** Values at the corners of a grid of cells, row by row. */
export interface ShoreField {
  /** The world position of the first value. */
  x: number;
  y: number;
  columns: number;
  rows: number;
  /** About -1 far out on the water, 0 at its edge, 1 on land. */
  height: Float32Array;
  /** 1 on the shore of the sea, 0 on the bank of a river. */
  sea: Float32Array;
}

/** Replaces every value by the mean of those around it, along the rows and then along the columns. */
function boxBlur(grid: Float32Array, width: number, height: number, radius: number): void {
  const line = new Float32Array(Math.max(width, height));
  const share = 1 / (2 * radius + 1);
  const blurLine = (start: number, step: number, length: number) => {
    for (let i = 0; i < length; i++) line[i] = grid[start + i * step]!;
    let sum = line[0]! * radius;
    for (let i = 0; i <= radius; i++) sum += line[Math.min(i, length - 1)]!;
    for (let i = 0; i < length; i++) {
      grid[start + i * step] = sum * share;
      sum += line[Math.min(length - 1, i + radius + 1)]! - line[Math.max(0, i - radius)]!;
    }
  };
  for (let row = 0; row < height; row++) blurLine(row * width, 1, width);
  for (let column = 0; column < width; column++) blurLine(column, width, height);
}

const found: MapProp[] = [];

/** The field over a region, or nothing when no water is near. The same place has the same shore in every region. */
export function shoreField(
  waters: RectIndex<MapProp>,
  region: Rect,
  map: { width: number; height: number },
): ShoreField | undefined {
  const firstColumn = Math.floor(region.x / SHORE_CELL) - 1;
  const firstRow = Math.floor(region.y / SHORE_CELL) - 1;
  const columns = Math.ceil((region.x + region.w) / SHORE_CELL) + 2 - firstColumn;
  const rows = Math.ceil((region.y + region.h) / SHORE_CELL) + 2 - firstRow;
  const wideColumns = columns + 2 * REACH;
  const wideRows = rows + 2 * REACH;
  const left = firstColumn - REACH;
  const top = firstRow - REACH;

  rectsIn(waters, left * SHORE_CELL, top * SHORE_CELL, wideColumns * SHORE_CELL, wideRows * SHORE_CELL, found);
  const wet = found.filter((prop) => prop.kind === 'water');
  if (wet.length === 0) return undefined;

  const coast = new Float32Array(wideColumns * wideRows).fill(1);
  const seaWater = new Float32Array(coast.length);
  for (const prop of wet) {
    const x0 = Math.max(0, Math.floor(prop.x / SHORE_CELL) - left);
    const x1 = Math.min(wideColumns - 1, Math.ceil((prop.x + prop.w) / SHORE_CELL) - left);
    const y1 = Math.min(wideRows - 1, Math.ceil((prop.y + prop.h) / SHORE_CELL) - top);
    const isSea = prop.flow === undefined;
    for (let row = Math.max(0, Math.floor(prop.y / SHORE_CELL) - top); row <= y1; row++) {
      coast.fill(-1, row * wideColumns + x0, row * wideColumns + x1 + 1);
      if (isSea) seaWater.fill(1, row * wideColumns + x0, row * wideColumns + x1 + 1);
    }
  }
  floodBeyondMap(coast, seaWater, left, top, wideColumns, map);
  closeGaps(coast, wideColumns, wideRows);
  const bank = coast.slice();
  const anyWater = coast.map((value) => (value < 0 ? 1 : 0));
  for (let i = 0; i < SEA_BLUR.passes; i++) boxBlur(coast, wideColumns, wideRows, SEA_BLUR.radius);
  for (let i = 0; i < RIVER_BLUR.passes; i++) boxBlur(bank, wideColumns, wideRows, RIVER_BLUR.radius);
  for (let i = 0; i < 3; i++) {
    boxBlur(anyWater, wideColumns, wideRows, SEA_BLUR.radius);
    boxBlur(seaWater, wideColumns, wideRows, SEA_BLUR.radius);
  }

  const field: ShoreField = {
    x: firstColumn * SHORE_CELL,
    y: firstRow * SHORE_CELL,
    columns,
    rows,
    height: new Float32Array(columns * rows),
    sea: new Float32Array(columns * rows),
  };
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const from = (row + REACH) * wideColumns + column + REACH;
      const to = row * columns + column;
      const share = anyWater[from]! > 0.01 ? Math.min(1, seaWater[from]! / anyWater[from]!) : 1;
      const raw = bank[from]! + (coast[from]! - bank[from]!) * share;
      field.sea[to] = share;
      field.height[to] = raw > -0.97 && raw < 0.97 ? raw + swell(field, column, row, share) : raw;
    }
  }
  return field;
}

/** The sea goes on where the map ends. */
function floodBeyondMap(
  coast: Float32Array,
  seaWater: Float32Array,
  left: number,
  top: number,
  columns: number,
  { width, height }: { width: number; height: number },
): void {
  const lastColumn = width / SHORE_CELL;
  const lastRow = height / SHORE_CELL;
  for (let i = 0; i < coast.length; i++) {
    const column = left + (i % columns);
    const row = top + Math.floor(i / columns);
    if (column < 0 || row < 0 || column >= lastColumn || row >= lastRow) {
      coast[i] = -1;
      seaWater[i] = 1;
    }
  }
}

/** Slivers of land between two pieces of a river are no islands. */
function closeGaps(coast: Float32Array, columns: number, rows: number): void {
  const share = coast.slice();
  boxBlur(share, columns, rows, 3);
  for (let i = 0; i < coast.length; i++) if (share[i]! < -0.2) coast[i] = -1;
}

/** How far the waterline wanders at a corner of the field; rivers keep closer to their bed. */
function swell(field: ShoreField, column: number, row: number, sea: number): number {
  const x = field.x + column * SHORE_CELL;
  const y = field.y + row * SHORE_CELL;
  return 0.19 * shoreNoise(x, y) + 0.16 * sea * shoreNoise(0.4 * x + 900, 0.4 * y + 900);
}
