/** Where the sea, the surf and the sands of a fishing village lie, cell by cell. */
import type { Rect, Village } from '../../../rules/records/world';
import { sceneHeight, sceneWidth } from '../../../rules/world/collision';
import { hashCell, valueNoise } from '../../kit/hashes';
import { OUTSKIRTS } from './streets';

/** Side of a cell in pixels. */
export const COAST_CELL = 6;

/** Values of `level` at which one ground gives way to the next, from the land to the deep. */
export const LAST_GRAINS = 0.66;
export const DRY_ABOVE_GRAINS = 0.42;
export const DRY_FROM = 0.2;
export const WET_FROM = 0.04;
export const SURF_FROM = -0.05;
/** On the map's side of this the land is safe from the sea, however the shore winds. */
const INLAND = 0.5;

type CoastSide = 'south' | 'east';

/** All lists of cells run row by row. The coast goes on beyond the edges of the map. */
export interface CoastField {
  side: CoastSide;
  /** The world position of the first cell. */
  x: number;
  y: number;
  columns: number;
  rows: number;
  /** 1 far inland, -1 far out at sea. */
  open: Float32Array;
  /** The same with bays and tongues of sand; above `LAST_GRAINS` is grass. */
  level: Float32Array;
  /** Pixels: everything that is not grass. */
  bounds: Rect;
  /** Where the surf runs: its y for each column of cells on a south coast, its x for each row on an east coast. */
  shoreline: Float32Array;
  pier: Rect | null;
  /** Where along the coast the pier stands. */
  pierAt: number;
}

const BLUR_PASSES = 5;
const BLUR_RADIUS = 9;

/** Averages every cell with its neighbours up to `radius` away, first along the rows, then along the columns. */
function boxBlurField(field: Float32Array, columns: number, rows: number, radius: number): void {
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

/** A stretch of sea that touches an edge of the map runs on beyond it. */
function carriedOn({ x, y, w, h }: Rect, width: number, height: number): Rect {
  const left = x <= 0 ? -OUTSKIRTS : x;
  const top = y <= 0 ? -OUTSKIRTS : y;
  const right = x + w >= width ? width + OUTSKIRTS : x + w;
  const bottom = y + h >= height ? height + OUTSKIRTS : y + h;
  return { x: left, y: top, w: right - left, h: bottom - top };
}

function layCoast(village: Village, waters: readonly Rect[]): CoastField {
  const width = sceneWidth(village);
  const height = sceneHeight(village);
  const side: CoastSide = waters[0]!.y + waters[0]!.h >= height - 1 ? 'south' : 'east';
  const x0 = -OUTSKIRTS;
  const y0 = -OUTSKIRTS;
  const columns = Math.ceil((width + 2 * OUTSKIRTS) / COAST_CELL) + 1;
  const rows = Math.ceil((height + 2 * OUTSKIRTS) / COAST_CELL) + 1;

  const open = new Float32Array(columns * rows).fill(1);
  for (const water of waters) {
    const { x, y, w, h } = carriedOn(water, width, height);
    const left = Math.floor((x - x0) / COAST_CELL);
    const right = Math.min(columns - 1, Math.ceil((x + w - x0) / COAST_CELL));
    const bottom = Math.min(rows - 1, Math.ceil((y + h - y0) / COAST_CELL));
    for (let row = Math.floor((y - y0) / COAST_CELL); row <= bottom; row++) {
      open.fill(-1, row * columns + left, row * columns + right + 1);
    }
  }
  for (let pass = 0; pass < BLUR_PASSES; pass++) boxBlurField(open, columns, rows, BLUR_RADIUS);

  const level = new Float32Array(open);
  const shoreline = new Float32Array(side === 'south' ? columns : rows).fill(-1);
  let [left, top, right, bottom] = [columns, rows, -1, -1];
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const cell = row * columns + column;
      if (open[cell]! > INLAND) continue;
      const x = x0 + column * COAST_CELL;
      const y = y0 + row * COAST_CELL;
      const height =
        open[cell]! + 0.19 * valueNoise(x, y) + 0.16 * valueNoise(Math.round(0.4 * x + 900), Math.round(0.4 * y + 900));
      level[cell] = height;
      if (height > LAST_GRAINS) continue;
      left = Math.min(left, column);
      right = Math.max(right, column);
      top = Math.min(top, row);
      bottom = Math.max(bottom, row);
      // The first wet cell met from the land is where the surf runs.
      const place = side === 'south' ? column : row;
      if (height < WET_FROM && shoreline[place] === -1) shoreline[place] = side === 'south' ? y : x;
    }
  }
  const bounds = {
    x: x0 + left * COAST_CELL,
    y: y0 + top * COAST_CELL,
    w: (right - left + 1) * COAST_CELL,
    h: (bottom - top + 1) * COAST_CELL,
  };
  const pier = village.props.find(({ kind }) => kind === 'pier') ?? null;
  const pierAt = !pier ? Number.NEGATIVE_INFINITY : side === 'south' ? pier.x + pier.w / 2 : pier.y + pier.h / 2;
  return { side, x: x0, y: y0, columns, rows, open, level, bounds, shoreline, pier, pierAt };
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

/** Between the cells, so that no step of the grid shows. */
export function sampled({ x, y, columns, rows }: CoastField, values: Float32Array, wx: number, wy: number): number {
  const cx = Math.min(columns - 1.001, Math.max(0, (wx - x) / COAST_CELL));
  const cy = Math.min(rows - 1.001, Math.max(0, (wy - y) / COAST_CELL));
  const column = Math.floor(cx);
  const row = Math.floor(cy);
  const fx = cx - column;
  const cell = row * columns + column;
  const north = values[cell]! + (values[cell + 1]! - values[cell]!) * fx;
  const south = values[cell + columns]! + (values[cell + columns + 1]! - values[cell + columns]!) * fx;
  return north + (south - north) * (cy - row);
}

/** Sand thins out toward the grass; whether a grain lies at a place is fixed. */
export function isGrain(level: number, x: number, y: number): boolean {
  const chance = ((LAST_GRAINS - level) / (LAST_GRAINS - DRY_ABOVE_GRAINS)) ** 2;
  return (hashCell(x, y) & 255) / 255 < chance;
}
