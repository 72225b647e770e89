/** Ways around the furniture, for people and for a player who taps on a distant thing. */
import { PROP_BLOCKS } from '../../../data/towns/prop-blocks';
import type { InteriorLayout } from '../../records/interior';
import type { Point, Rect } from '../../records/world';
import { isWalkable, moveWithCollision, reachTo, sceneHeight, sceneWidth } from '../../world/collision';
import { withStools } from './seen-places';

/** Pixels between the points that are tried. */
const STEP = 8;
/** Columns and rows of each step from point to point. */
const STEPS = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

export interface InteriorFloor {
  /** The building without what nobody runs into. */
  solid: InteriorLayout;
  columns: number;
  rows: number;
  /** For each point 1 where somebody can stand, 0 where not, -1 before it was looked at. */
  open: Int8Array;
}

export function surveyFloor(layout: InteriorLayout): InteriorFloor {
  const columns = sceneWidth(layout) / STEP;
  const rows = sceneHeight(layout) / STEP;
  return {
    solid: { ...withStools(layout), props: layout.props.filter((prop) => PROP_BLOCKS.has(prop.kind)) },
    columns,
    rows,
    open: new Int8Array(columns * rows).fill(-1),
  };
}

const pointAt = ({ columns }: InteriorFloor, index: number): Point => ({
  x: (index % columns) * STEP,
  y: Math.floor(index / columns) * STEP,
});

function isOpen(floor: InteriorFloor, index: number): boolean {
  if (floor.open[index] === -1) floor.open[index] = isWalkable(pointAt(floor, index), floor.solid) ? 1 : 0;
  return floor.open[index] === 1;
}

/** The nearest point to begin from; people who sit at a table stand in it. */
function startOf(floor: InteriorFloor, { x, y }: Point): number {
  const column = Math.round(x / STEP);
  const row = Math.round(y / STEP);
  let nearest = row * floor.columns + column;
  let least = Infinity;
  for (let dy = -5; dy <= 5; dy++) {
    for (let dx = -5; dx <= 5; dx++) {
      const index = (row + dy) * floor.columns + column + dx;
      const distance = dx * dx + dy * dy;
      if (distance >= least || !isOpen(floor, index)) continue;
      nearest = index;
      least = distance;
    }
  }
  return nearest;
}

/**
 * The corners of a short way to where the target is within `range`, or as near to it as one can get. Whoever wants
 * to stand on the very spot walks on from there.
 */
export function wayTo(floor: InteriorFloor, from: Point, target: Rect, range: number): Point[] {
  const start = startOf(floor, from);
  const cameFrom = new Int32Array(floor.columns * floor.rows).fill(-1);
  cameFrom[start] = start;
  const queue = [start];
  let end = start;
  let least = Infinity;
  for (const index of queue) {
    const gap = reachTo(pointAt(floor, index), target);
    if (gap < least) {
      least = gap;
      end = index;
    }
    if (gap <= range) break;
    for (const [dx, dy] of STEPS) {
      const next = index + dy * floor.columns + dx;
      if (cameFrom[next] !== -1 || !isOpen(floor, next)) continue;
      cameFrom[next] = index;
      queue.push(next);
    }
  }
  const points = [pointAt(floor, end)];
  while (end !== start) {
    end = cameFrom[end]!;
    points.push(pointAt(floor, end));
  }
  return cutCorners(floor, from, points.reverse());
}

/** Leaves out every point that is passed on a straight line anyway. */
function cutCorners({ solid }: InteriorFloor, from: Point, points: readonly Point[]): Point[] {
  const way: Point[] = [];
  let here = from;
  let next = 0;
  while (next < points.length) {
    let farthest = next;
    while (farthest + 1 < points.length && isClear(solid, here, points[farthest + 1]!)) farthest++;
    here = points[farthest]!;
    way.push(here);
    next = farthest + 1;
  }
  return way;
}

function isClear(solid: InteriorLayout, from: Point, to: Point): boolean {
  const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / (STEP / 2));
  for (let i = 1; i <= steps; i++) {
    const share = i / steps;
    const between = { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
    if (!isWalkable(between, solid)) return false;
  }
  return true;
}

/** One step; whoever stands in a piece of furniture walks straight out of it. */
export function stepOnFloor({ solid }: InteriorFloor, pos: Point, dx: number, dy: number): Point {
  return isWalkable(pos, solid) ? moveWithCollision(pos, dx, dy, solid) : { x: pos.x + dx, y: pos.y + dy };
}
