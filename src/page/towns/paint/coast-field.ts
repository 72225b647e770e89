/** Where the sea, the surf and the sands of a fishing village lie, cell by cell. */
import type { MapProp, Rect, Village } from '../../../rules/records/world';
import { sceneHeight, sceneWidth } from '../../../rules/world/collision';
import { hashCell, valueNoise } from './hashes';

/** Side of a cell in pixels. */
export const COAST_CELL = 6;

export const LAND = 0;
export const SEA = 1;
export const SURF = 2;
export const WET_SAND = 3;
export const DRY_SAND = 4;

export type CoastSide = 'south' | 'east';

export interface CoastField {
  side: CoastSide;
  columns: number;
  rows: number;
  /** LAND, SEA, SURF, WET_SAND or DRY_SAND for each cell, row by row. */
  cls: Uint8Array;
  /** How deep each cell of the sea is, 0 to 6. */
  sea: Uint8Array;
  /** Pixels: everything that is not land. */
  bounds: Rect;
  /** Where the surf runs: its y for each column of cells on a south coast, its x for each row on an east coast; -1 without surf. */
  shoreline: Float32Array;
}

/** Values of the field at which one ground gives way to the next, from the land to the deep. */
const LAST_GRAINS = 0.66;
const DRY_ABOVE_GRAINS = 0.42;
const DRY_FROM = 0.2;
const WET_FROM = 0.04;
const SURF_FROM = -0.05;
const DEPTHS = 7;

const BLUR_PASSES = 5;
const BLUR_RADIUS = 9;

/** Averages every cell with its neighbours up to `radius` away, first along the rows, then along the columns. */
export function boxBlurField(field: Float32Array, columns: number, rows: number, radius: number): void {
  const line = new Float32Array(Math.max(columns, rows));
  const blurLine = (start: number, step: number, count: number) => {
    for (let i = 0; i < count; i++) line[i] = field[start + i * step]!;
    const at = (i: number) => line[i < 0 ? 0 : i >= count ? count - 1 : i]!;
    let sum = 0;
    for (let i = -radius; i <= radius; i++) sum += at(i);
    for (let i = 0; i < count; i++) {
      field[start + i * step] = sum / (2 * radius + 1);
      sum += at(i + radius + 1) - at(i - radius);
    }
  };
  for (let row = 0; row < rows; row++) blurLine(row * columns, 1, columns);
  for (let column = 0; column < columns; column++) blurLine(column, columns, rows);
}

function classify(field: number, column: number, row: number): number {
  if (field > 0.5) return LAND;
  const x = column * COAST_CELL;
  const y = row * COAST_CELL;
  const wavy = field + 0.19 * valueNoise(x, y) + 0.16 * valueNoise(0.4 * x + 900, 0.4 * y + 900);
  if (wavy > LAST_GRAINS) return LAND;
  if (wavy > DRY_ABOVE_GRAINS) {
    const chance = ((LAST_GRAINS - wavy) / (LAST_GRAINS - DRY_ABOVE_GRAINS)) ** 2;
    return (hashCell(column, row) & 255) / 255 < chance ? DRY_SAND : LAND;
  }
  if (wavy > DRY_FROM) return DRY_SAND;
  if (wavy > WET_FROM) return WET_SAND;
  return wavy > SURF_FROM ? SURF : SEA;
}

function layCoast(village: Village, waters: readonly MapProp[]): CoastField {
  const width = sceneWidth(village);
  const height = sceneHeight(village);
  const side: CoastSide = waters[0]!.y + waters[0]!.h >= height - 1 ? 'south' : 'east';
  const columns = Math.ceil(width / COAST_CELL) + 1;
  const rows = Math.ceil(height / COAST_CELL) + 1;

  const field = new Float32Array(columns * rows).fill(1);
  for (const { x, y, w, h } of waters) {
    const right = Math.min(columns - 1, Math.ceil((x + w) / COAST_CELL));
    const bottom = Math.min(rows - 1, Math.ceil((y + h) / COAST_CELL));
    for (let row = Math.max(0, Math.floor(y / COAST_CELL)); row <= bottom; row++) {
      field.fill(-1, row * columns + Math.max(0, Math.floor(x / COAST_CELL)), row * columns + right + 1);
    }
  }
  for (let pass = 0; pass < BLUR_PASSES; pass++) boxBlurField(field, columns, rows, BLUR_RADIUS);

  const cls = new Uint8Array(columns * rows);
  const sea = new Uint8Array(columns * rows);
  const shoreline = new Float32Array(side === 'south' ? columns : rows);
  const surfCells = new Uint16Array(shoreline.length);
  let [left, top, right, bottom] = [columns, rows, -1, -1];
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const cell = row * columns + column;
      const kind = classify(field[cell]!, column, row);
      cls[cell] = kind;
      if (kind === LAND) continue;
      left = Math.min(left, column);
      right = Math.max(right, column);
      top = Math.min(top, row);
      bottom = Math.max(bottom, row);
      if (kind === SEA) {
        const depth = Math.min(1, Math.max(0, -field[cell]!));
        sea[cell] = Math.min(DEPTHS - 1, Math.floor(DEPTHS * depth));
      } else if (kind === SURF) {
        const place = side === 'south' ? column : row;
        shoreline[place]! += (side === 'south' ? row : column) * COAST_CELL;
        surfCells[place]!++;
      }
    }
  }
  for (let i = 0; i < shoreline.length; i++) shoreline[i] = surfCells[i] ? shoreline[i]! / surfCells[i]! : -1;
  const bounds = {
    x: left * COAST_CELL,
    y: top * COAST_CELL,
    w: (right - left + 1) * COAST_CELL,
    h: (bottom - top + 1) * COAST_CELL,
  };
  return { side, columns, rows, cls, sea, bounds, shoreline };
}

const fields = new WeakMap<Village, CoastField | null>();

/** Worked out once for each settlement; nothing for one without a sea. */
export function coastFieldOf(village: Village): CoastField | null {
  let field = fields.get(village);
  if (field === undefined) {
    const waters = village.props.filter(({ kind }) => kind === 'water');
    field = waters.length > 0 ? layCoast(village, waters) : null;
    fields.set(village, field);
  }
  return field;
}
