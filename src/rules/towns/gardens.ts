/** The beds and gardens that people walk around. */
import type { YardUse } from '../../data/towns/yards';
import { rectsOverlap } from '../base/geometry';
import type { Point, Rect, Village } from '../records/world';
import { playerBox } from '../world/collision';
import type { Yard } from './free-ground';
import { surveyTown } from './ground';
import { type Cell, cellAt, NAV_CELL, nearestWalkableCell, type WalkGrid } from './paths';
import { findErrands } from './strolling';

const PLANTED: ReadonlySet<YardUse> = new Set(['vegetables', 'flowers', 'stones']);
/** How close one may step: at the sides, and with the feet before the front. */
const ASIDE = 3;
const BEFORE = 10;

const bedOf = ({ x, y, w, h }: Rect): Rect => ({ x: x + ASIDE, y, w: w - 2 * ASIDE, h: h - BEFORE });

/** Nobody steps into these. Gardens that would bar an errand, or the only way to some ground, stay open to all. */
export function closedGardens(village: Village, yards: readonly Yard[], walls: readonly Rect[]): Rect[] {
  const survey = (beds: readonly Rect[]) => surveyTown({ ...village, walls: [...walls, ...beds] });
  let closed = yards.filter(({ use }) => PLANTED.has(use)).map(bedOf);
  if (closed.length === 0) return closed;
  const errands = findErrands(survey([])).map(({ point }) => playerBox(point));
  closed = closed.filter((bed) => !errands.some((errand) => rectsOverlap(errand, bed)));
  for (;;) {
    const lost = cutOff(survey(closed).grid, village.spawn);
    const left = closed.filter((bed) => !lost.some((ground) => rectsOverlap(ground, bed)));
    if (left.length === closed.length) return closed;
    closed = left;
  }
}

/** Ground that cannot be reached from a point, with all that borders on it. */
function cutOff(grid: WalkGrid, from: Point): Rect[] {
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
  const lost: Rect[] = [];
  for (let cy = 0; cy < rows; cy++) {
    for (let cx = 0; cx < columns; cx++) {
      if (reached[cy * columns + cx] || !grid.isOpen(cx, cy)) continue;
      lost.push({ x: (cx - 1) * NAV_CELL, y: (cy - 1) * NAV_CELL, w: 3 * NAV_CELL, h: 3 * NAV_CELL });
    }
  }
  return lost;
}
