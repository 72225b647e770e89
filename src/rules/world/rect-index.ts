/** Finds the rectangles near a place of a large map without looking at all of them. */
import type { Rect } from '../records/world';

/** Side of a cell, in pixels of the map. */
const CELL = 128;

/** Rectangles sorted into square cells; a rectangle stands in every cell it touches, in list order. */
export interface RectIndex<T extends Rect = Rect> {
  items: readonly T[];
  /** The first cell column and row, and how many there are. */
  left: number;
  top: number;
  columns: number;
  rows: number;
  /** Where each cell's entries begin in `entries`, and one closing number. */
  starts: Uint32Array;
  entries: Uint32Array;
}

export function indexRects<T extends Rect>(items: readonly T[]): RectIndex<T> {
  let left = Infinity;
  let top = Infinity;
  let right = -Infinity;
  let bottom = -Infinity;
  for (const r of items) {
    left = Math.min(left, r.x);
    top = Math.min(top, r.y);
    right = Math.max(right, r.x + r.w);
    bottom = Math.max(bottom, r.y + r.h);
  }
  const index: RectIndex<T> = {
    items,
    left: 0,
    top: 0,
    columns: 0,
    rows: 0,
    starts: new Uint32Array(1),
    entries: new Uint32Array(0),
  };
  if (items.length === 0) return index;
  index.left = Math.floor(left / CELL);
  index.top = Math.floor(top / CELL);
  index.columns = Math.floor(right / CELL) - index.left + 1;
  index.rows = Math.floor(bottom / CELL) - index.top + 1;

  const ends = new Uint32Array(index.columns * index.rows + 1);
  for (const r of items) eachCell(index, r, (cell) => ends[cell + 1]!++);
  for (let i = 1; i < ends.length; i++) ends[i]! += ends[i - 1]!;
  index.starts = ends.slice();
  index.entries = new Uint32Array(ends[ends.length - 1]!);
  for (let i = 0; i < items.length; i++) {
    eachCell(index, items[i]!, (cell) => {
      index.entries[ends[cell]!++] = i;
    });
  }
  return index;
}

function eachCell(index: RectIndex, r: Rect, visit: (cell: number) => void): void {
  const x1 = Math.floor((r.x + r.w) / CELL) - index.left;
  const y1 = Math.floor((r.y + r.h) / CELL) - index.top;
  for (let y = Math.floor(r.y / CELL) - index.top; y <= y1; y++) {
    for (let x = Math.floor(r.x / CELL) - index.left; x <= x1; x++) visit(y * index.columns + x);
  }
}

/** True when some rectangle overlaps the given one widened by pad; merely touching is not overlapping. */
export function overlapsAny(index: RectIndex, x: number, y: number, w: number, h: number, pad = 0): boolean {
  const x0 = x - pad;
  const y0 = y - pad;
  const x1 = x + w + pad;
  const y1 = y + h + pad;
  const { items, starts, entries } = index;
  const firstColumn = Math.max(0, Math.floor(x0 / CELL) - index.left);
  const lastColumn = Math.min(index.columns - 1, Math.floor(x1 / CELL) - index.left);
  const lastRow = Math.min(index.rows - 1, Math.floor(y1 / CELL) - index.top);
  for (let row = Math.max(0, Math.floor(y0 / CELL) - index.top); row <= lastRow; row++) {
    for (let column = firstColumn; column <= lastColumn; column++) {
      const cell = row * index.columns + column;
      const end = starts[cell + 1]!;
      for (let i = starts[cell]!; i < end; i++) {
        const r = items[entries[i]!]!;
        if (x0 < r.x + r.w && x1 > r.x && y0 < r.y + r.h && y1 > r.y) return true;
      }
    }
  }
  return false;
}

/** The first rectangle in list order that holds a point, edges included. */
export function rectAt<T extends Rect>(index: RectIndex<T>, x: number, y: number): T | undefined {
  const column = Math.floor(x / CELL) - index.left;
  const row = Math.floor(y / CELL) - index.top;
  if (column < 0 || row < 0 || column >= index.columns || row >= index.rows) return undefined;
  const cell = row * index.columns + column;
  for (let i = index.starts[cell]!; i < index.starts[cell + 1]!; i++) {
    const r = index.items[index.entries[i]!]!;
    if (x >= r.x && x <= r.x + r.w && y >= r.y && y <= r.y + r.h) return r;
  }
  return undefined;
}

/** Empties `out` and fills it with the rectangles that overlap the given one, each once. */
export function rectsIn<T extends Rect>(
  index: RectIndex<T>,
  x: number,
  y: number,
  w: number,
  h: number,
  out: T[],
): T[] {
  out.length = 0;
  const { items, starts, entries } = index;
  const firstColumn = Math.max(0, Math.floor(x / CELL) - index.left);
  const lastColumn = Math.min(index.columns - 1, Math.floor((x + w) / CELL) - index.left);
  const firstRow = Math.max(0, Math.floor(y / CELL) - index.top);
  const lastRow = Math.min(index.rows - 1, Math.floor((y + h) / CELL) - index.top);
  for (let row = firstRow; row <= lastRow; row++) {
    for (let column = firstColumn; column <= lastColumn; column++) {
      const cell = row * index.columns + column;
      const end = starts[cell + 1]!;
      for (let i = starts[cell]!; i < end; i++) {
        const r = items[entries[i]!]!;
        if (x >= r.x + r.w || x + w <= r.x || y >= r.y + r.h || y + h <= r.y) continue;
        // Taken in the first cell of the search that it stands in.
        const ownColumn = Math.max(firstColumn, Math.floor(r.x / CELL) - index.left);
        const ownRow = Math.max(firstRow, Math.floor(r.y / CELL) - index.top);
        if (ownColumn === column && ownRow === row) out.push(r);
      }
    }
  }
  return out;
}

/** True when a point lies in some rectangle widened by a margin on every side, edges included. */
export function isNearRect(index: RectIndex, x: number, y: number, margin: number): boolean {
  const { items, starts, entries } = index;
  const firstColumn = Math.max(0, Math.floor((x - margin) / CELL) - index.left);
  const lastColumn = Math.min(index.columns - 1, Math.floor((x + margin) / CELL) - index.left);
  const lastRow = Math.min(index.rows - 1, Math.floor((y + margin) / CELL) - index.top);
  for (let row = Math.max(0, Math.floor((y - margin) / CELL) - index.top); row <= lastRow; row++) {
    for (let column = firstColumn; column <= lastColumn; column++) {
      const cell = row * index.columns + column;
      for (let i = starts[cell]!; i < starts[cell + 1]!; i++) {
        const r = items[entries[i]!]!;
        const isAside = x < r.x - margin || x > r.x + r.w + margin || y < r.y - margin || y > r.y + r.h + margin;
        if (!isAside) return true;
      }
    }
  }
  return false;
}
