/** The beds, gardens and work yards that people walk around. */
import type { YardUse } from '../../data/towns/yards';
import { rectsOverlap } from '../base/geometry';
import type { Point, Rect, Village } from '../records/world';
import type { Yard } from './free-ground';
import { surveyTown, type TownGround } from './ground';
import { type Cell, cellAt, makeWalkGrid, NAV_CELL, nearestWalkableCell } from './paths';

/** How close one may step: at the sides, and with the feet before the front. */
const ASIDE = 3;
const BEFORE = 10;
/** So many cells may be closed in between yards; nobody misses them. */
const CORNER = 12;

const PLANTED: ReadonlySet<YardUse> = new Set(['vegetables', 'flowers', 'stones']);

type Bed = Rect & Pick<Yard, 'use'>;

const bedOf = ({ x, y, w, h, use }: Yard): Bed => ({ x: x + ASIDE, y, w: w - 2 * ASIDE, h: h - BEFORE, use });

/** Where a way has to be, it rather leads through a yard than over a bed, and through a small one. */
const byHarm = (a: Bed, b: Bed): number =>
  Number(PLANTED.has(a.use)) - Number(PLANTED.has(b.use)) || a.w * a.h - b.w * b.h;

/** Nobody steps into these. Whatever would bar the only way to a door or to much ground stays open to all. */
export function closedGardens(village: Village, yards: readonly Yard[], walls: readonly Rect[]): Rect[] {
  if (yards.length === 0) return [];
  const survey = (beds: readonly Rect[]) => surveyTown({ ...village, walls: [...walls, ...beds] });
  const open = survey([]);
  const needed = open.doors.map(({ point }) => point);
  let closed = yards.map(bedOf);
  for (;;) {
    const after = survey(closed);
    const opened = new Set<Bed>();
    for (const corner of cutOff(open, after, needed)) {
      const around = closed.filter((bed) => corner.some((ground) => rectsOverlap(ground, bed)));
      const ways = around.filter((bed) => leadsOut(bed, after));
      const [way] = (ways.length > 0 ? ways : around).sort(byHarm);
      if (way) opened.add(way);
    }
    if (opened.size === 0) return closed;
    closed = closed.filter((bed) => !opened.has(bed));
  }
}

/** True when ground that people get to lies beside a bed. */
function leadsOut({ x, y, w, h }: Rect, { grid }: TownGround): boolean {
  const from = cellAt({ x: x - NAV_CELL, y: y - NAV_CELL }, grid);
  const to = cellAt({ x: x + w + NAV_CELL, y: y + h + NAV_CELL }, grid);
  for (let { cy } = from; cy <= to.cy; cy++) {
    for (let { cx } = from; cx <= to.cx; cx++) if (grid.isOpen(cx, cy)) return true;
  }
  return false;
}

/** Each stretch of ground that can no longer be reached though somebody would miss it, with all that borders on it. */
function cutOff(before: TownGround, after: TownGround, needed: readonly Point[]): Rect[][] {
  const { columns, rows, isOpen } = before.grid;
  const free = makeWalkGrid(after.map);
  const isLost = (cx: number, cy: number) => isOpen(cx, cy) && free.isOpen(cx, cy) && !after.grid.isOpen(cx, cy);
  const missed = new Set(
    needed.map((point) => {
      const cell = nearestWalkableCell(cellAt(point, free), free);
      return cell ? cell.cy * columns + cell.cx : -1;
    }),
  );
  const seen = new Uint8Array(columns * rows);
  const lost: Rect[][] = [];
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const corner: Cell[] = [];
      const next: Cell[] = [{ cx: column, cy: row }];
      for (let cell = next.pop(); cell; cell = next.pop()) {
        const { cx, cy } = cell;
        if (!isLost(cx, cy) || seen[cy * columns + cx]) continue;
        seen[cy * columns + cx] = 1;
        corner.push(cell);
        next.push({ cx: cx - 1, cy }, { cx: cx + 1, cy }, { cx, cy: cy - 1 }, { cx, cy: cy + 1 });
      }
      if (corner.length <= CORNER && !corner.some(({ cx, cy }) => missed.has(cy * columns + cx))) continue;
      lost.push(
        corner.map(({ cx, cy }) => ({
          x: (cx - 1) * NAV_CELL,
          y: (cy - 1) * NAV_CELL,
          w: 3 * NAV_CELL,
          h: 3 * NAV_CELL,
        })),
      );
    }
  }
  return lost;
}
