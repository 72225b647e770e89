/** Finds the way between two points of a settlement, around whatever stops a walker. */
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import { clampBetween } from '../base/rng';
import type { Point } from '../records/world';
import { type CollisionMap, clampToMap, isWalkable, sceneHeight, sceneWidth } from '../world/collision';

export const NAV_CELL = 32;

export interface Cell {
  cx: number;
  cy: number;
}

/** Which cells a walker can stand in; each is looked at once, when it is first asked for. */
export interface WalkGrid {
  columns: number;
  rows: number;
  isOpen(cx: number, cy: number): boolean;
}

const DIAGONAL = Math.SQRT2;
/** Columns, rows and length of each step, in cells. */
const NAV_STEPS = [
  [1, 0, 1],
  [-1, 0, 1],
  [0, 1, 1],
  [0, -1, 1],
  [1, 1, DIAGONAL],
  [1, -1, DIAGONAL],
  [-1, 1, DIAGONAL],
  [-1, -1, DIAGONAL],
] as const;

function cellCentre({ cx, cy }: Cell): Point {
  return { x: (cx + 0.5) * NAV_CELL, y: (cy + 0.5) * NAV_CELL };
}

export function makeWalkGrid(map: CollisionMap): WalkGrid {
  const columns = Math.max(1, Math.ceil(sceneWidth(map) / NAV_CELL));
  const rows = Math.max(1, Math.ceil(sceneHeight(map) / NAV_CELL));
  // Most things in a settlement are trees and flowers, which stop nobody.
  const solid: CollisionMap = {
    ...map,
    walls: map.walls,
    props: map.props.filter((prop) => PROP_BLOCKS.has(prop.kind) || prop.kind === 'bridge'),
  };
  const known = new Int8Array(columns * rows).fill(-1);
  const test = (cx: number, cy: number): boolean => {
    const centre = cellCentre({ cx, cy });
    const inside = clampToMap(centre, map);
    return inside.x === centre.x && inside.y === centre.y && isWalkable(centre, solid);
  };
  return {
    columns,
    rows,
    isOpen(cx, cy) {
      if (cx < 0 || cy < 0 || cx >= columns || cy >= rows) return false;
      const index = cy * columns + cx;
      if (known[index] === -1) known[index] = test(cx, cy) ? 1 : 0;
      return known[index] === 1;
    },
  };
}

export function cellAt({ x, y }: Point, { columns, rows }: WalkGrid): Cell {
  return {
    cx: clampBetween(Math.floor(x / NAV_CELL), 0, columns - 1),
    cy: clampBetween(Math.floor(y / NAV_CELL), 0, rows - 1),
  };
}

/** The cell itself when it is open, else the nearest one in the closest ring around it that has any. */
export function nearestWalkableCell(cell: Cell, grid: WalkGrid): Cell | null {
  if (grid.isOpen(cell.cx, cell.cy)) return cell;
  for (let ring = 1; ring <= Math.max(grid.columns, grid.rows); ring++) {
    let nearest: Cell | null = null;
    let least = Infinity;
    for (let ox = -ring; ox <= ring; ox++) {
      for (let oy = -ring; oy <= ring; oy++) {
        if (Math.max(Math.abs(ox), Math.abs(oy)) !== ring) continue;
        const distance = ox * ox + oy * oy;
        if (distance >= least || !grid.isOpen(cell.cx + ox, cell.cy + oy)) continue;
        least = distance;
        nearest = { cx: cell.cx + ox, cy: cell.cy + oy };
      }
    }
    if (nearest) return nearest;
  }
  return null;
}

/** 1 for each cell that can be walked to from a point, row by row. */
export function reachedFrom(from: Point, grid: WalkGrid): Uint8Array {
  const { columns, rows } = grid;
  const reached = new Uint8Array(columns * rows);
  const start = nearestWalkableCell(cellAt(from, grid), grid);
  const next: Cell[] = start ? [start] : [];
  for (let cell = next.pop(); cell; cell = next.pop()) {
    const { cx, cy } = cell;
    if (!grid.isOpen(cx, cy) || reached[cy * columns + cx]) continue;
    reached[cy * columns + cx] = 1;
    next.push({ cx: cx - 1, cy }, { cx: cx + 1, cy }, { cx, cy: cy - 1 }, { cx, cy: cy + 1 });
  }
  return reached;
}

/** Straight from cell to cell without squeezing past a corner. */
function hasLineOfSight(from: Cell, to: Cell, grid: WalkGrid): boolean {
  let { cx, cy } = from;
  const dx = Math.abs(to.cx - cx);
  const dy = Math.abs(to.cy - cy);
  const stepX = cx < to.cx ? 1 : -1;
  const stepY = cy < to.cy ? 1 : -1;
  let error = dx - dy;
  if (!grid.isOpen(cx, cy)) return false;
  while (cx !== to.cx || cy !== to.cy) {
    const doubled = 2 * error;
    const oldX = cx;
    const oldY = cy;
    if (doubled > -dy) {
      error -= dy;
      cx += stepX;
    }
    if (doubled < dx) {
      error += dx;
      cy += stepY;
    }
    const isDiagonal = cx !== oldX && cy !== oldY;
    if (isDiagonal && (!grid.isOpen(oldX, cy) || !grid.isOpen(cx, oldY))) return false;
    if (!grid.isOpen(cx, cy)) return false;
  }
  return true;
}

/** The places in the list of the cells where the way has to turn, with its end. */
function turnsOf(cells: readonly Cell[], grid: WalkGrid): number[] {
  const turns: number[] = [];
  let anchor = cells[0]!;
  for (let i = 1; i < cells.length - 1; i++) {
    if (hasLineOfSight(anchor, cells[i + 1]!, grid)) continue;
    anchor = cells[i]!;
    turns.push(i);
  }
  return [...turns, cells.length - 1];
}

/** Looked at in steps of less than a walker's width. */
const LOOK_EVERY = 12;

function isStraightWay(from: Point, to: Point, map: CollisionMap): boolean {
  const looks = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / LOOK_EVERY);
  for (let look = 1; look < looks; look++) {
    const share = look / looks;
    if (!isWalkable({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }, map)) return false;
  }
  return true;
}

/** Straight to the last of the cells. Where a corner is in the way between their middles, more of them are walked through. */
function legTo(from: Point, cells: readonly Cell[], map: CollisionMap): Point[] {
  const end = cellCentre(cells.at(-1)!);
  if (cells.length === 1 || isStraightWay(from, end, map)) return [end];
  const half = cells.length >> 1;
  const first = legTo(from, cells.slice(0, half), map);
  return [...first, ...legTo(first.at(-1)!, cells.slice(half), map)];
}

/** The points to walk to for somebody who stands at `from`, in the first cell. */
function smoothPath(from: Point, cells: readonly Cell[], grid: WalkGrid, map: CollisionMap): Point[] {
  const start = cellCentre(cells[0]!);
  const way = isStraightWay(from, cellCentre(cells[1]!), map) ? [] : [start];
  let walked = 0;
  for (const turn of turnsOf(cells, grid)) {
    way.push(...legTo(way.at(-1) ?? from, cells.slice(walked + 1, turn + 1), map));
    walked = turn;
  }
  return way;
}

/** The shortest way over open ground, in cells. */
function octileDistance(dx: number, dy: number): number {
  const across = Math.abs(dx);
  const down = Math.abs(dy);
  return across + down + (DIAGONAL - 2) * Math.min(across, down);
}

/**
 * The points to walk to one after another; the caller then walks on to the exact goal.
 * Empty when both ends lie in one cell, null when there is no way. Whoever asks often keeps the grid.
 */
export function findPath(map: CollisionMap, from: Point, to: Point, grid = makeWalkGrid(map)): Point[] | null {
  const { columns, rows } = grid;
  const start = nearestWalkableCell(cellAt(from, grid), grid);
  const goal = nearestWalkableCell(cellAt(to, grid), grid);
  if (!start || !goal) return null;
  const startIndex = start.cy * columns + start.cx;
  const goalIndex = goal.cy * columns + goal.cx;
  if (startIndex === goalIndex) return [];

  const costs = new Float64Array(columns * rows).fill(Infinity);
  const parents = new Int32Array(columns * rows).fill(-1);
  const closed = new Uint8Array(columns * rows);
  const open: MinHeap = { items: [], priorities: [] };
  costs[startIndex] = 0;
  pushItem(open, startIndex, octileDistance(start.cx - goal.cx, start.cy - goal.cy));

  while (open.items.length > 0) {
    const index = popItem(open)!;
    if (closed[index]) continue;
    closed[index] = 1;
    if (index === goalIndex) break;
    const cx = index % columns;
    const cy = Math.floor(index / columns);
    for (const [dx, dy, length] of NAV_STEPS) {
      const nx = cx + dx;
      const ny = cy + dy;
      if (!grid.isOpen(nx, ny)) continue;
      if (dx !== 0 && dy !== 0 && (!grid.isOpen(nx, cy) || !grid.isOpen(cx, ny))) continue;
      const next = ny * columns + nx;
      const cost = costs[index]! + length;
      if (closed[next] || cost >= costs[next]!) continue;
      costs[next] = cost;
      parents[next] = index;
      pushItem(open, next, cost + octileDistance(nx - goal.cx, ny - goal.cy));
    }
  }
  if (!closed[goalIndex]) return null;

  const cells: Cell[] = [];
  for (let index = goalIndex; index !== -1; index = parents[index]!) {
    cells.push({ cx: index % columns, cy: Math.floor(index / columns) });
  }
  return smoothPath(from, cells.reverse(), grid, map);
}

/** A cell may stand in it several times; of equal priorities the order of the sifting decides. */
interface MinHeap {
  items: number[];
  priorities: number[];
}

function pushItem(heap: MinHeap, item: number, priority: number): void {
  heap.items.push(item);
  heap.priorities.push(priority);
  let i = heap.items.length - 1;
  while (i > 0) {
    const parent = (i - 1) >> 1;
    if (heap.priorities[parent]! <= heap.priorities[i]!) return;
    swapItems(heap, i, parent);
    i = parent;
  }
}

function popItem(heap: MinHeap): number | undefined {
  const { items, priorities } = heap;
  const top = items[0];
  const lastItem = items.pop();
  const lastPriority = priorities.pop();
  if (items.length === 0) return top;
  items[0] = lastItem!;
  priorities[0] = lastPriority!;
  let i = 0;
  for (;;) {
    const left = 2 * i + 1;
    const right = left + 1;
    let smallest = i;
    if (left < items.length && priorities[left]! < priorities[smallest]!) smallest = left;
    if (right < items.length && priorities[right]! < priorities[smallest]!) smallest = right;
    if (smallest === i) return top;
    swapItems(heap, i, smallest);
    i = smallest;
  }
}

function swapItems({ items, priorities }: MinHeap, i: number, j: number): void {
  [items[i], items[j]] = [items[j]!, items[i]!];
  [priorities[i], priorities[j]] = [priorities[j]!, priorities[i]!];
}
