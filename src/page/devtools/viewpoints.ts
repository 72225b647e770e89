/** Places of a generated province that are worth a look: ranges, waters, bridges, lakes, forests and the coast. */
import { rectsOverlap } from '../../rules/base/geometry';
import type { MapProp, Overworld, Point, Rect } from '../../rules/records/world';

const RANGE_GAP = 40;
/**
 * Side of the squares by which forests are gathered.
 */
const FOREST_CELL = 320;
const FORESTS_SHOWN = 20;
const RIVER_VIEWS = 6;

const rounded = (x: number, y: number): Point => ({ x: Math.round(x), y: Math.round(y) });
const centre = (r: Rect): Point => rounded(r.x + r.w / 2, r.y + r.h / 2);

/**
 * The kinds are split here once. Bridges and ponds are shown at their middle, while the other
 * kinds need a choice of place.
 */
export function viewpointsOf(props: readonly MapProp[]) {
  const ofKind = (kind: string) => props.filter((prop) => prop.kind === kind);
  return {
    ranges: rangeViewpoints(ofKind('mountain')),
    waters: waterViewpoints(ofKind('water')),
    bridges: ofKind('bridge').map(centre),
    lakes: ofKind('pond').map(centre),
    forests: forestViewpoints(ofKind('forest')),
  };
}

/** One point at the foot of every range, the range of most mountains first. */
function rangeViewpoints(mountains: readonly Rect[]): Point[] {
  // Each mountain begins as a range of its own. An entry names another mountain of the same range,
  // and the one that names itself stands for the whole.
  const rangeOf = mountains.map((_, i) => i);
  const rootOf = (i: number): number => {
    let root = i;
    while (rangeOf[root] !== root) root = rangeOf[root]!;
    // Shortens the way for the next search from this mountain.
    rangeOf[i] = root;
    return root;
  };
  mountains.forEach((mountain, i) => {
    for (let j = 0; j < i; j++) {
      if (!rectsOverlap(mountains[j]!, mountain, RANGE_GAP)) continue;
      const [a, b] = [rootOf(i), rootOf(j)];
      // The higher root is hung under the lower, so the links only lead downwards and cannot form
      // a ring: roots 2 and 5 make entry 5 point to 2. Equal roots change nothing.
      rangeOf[Math.max(a, b)] = Math.min(a, b);
    }
  });
  const ranges = new Map<number, Rect[]>();
  // Gathering waits until all pairs are compared, since a later pair can still join two ranges.
  mountains.forEach((mountain, i) => {
    const root = rootOf(i);
    ranges.set(root, [...(ranges.get(root) ?? []), mountain]);
  });
  return [...ranges.values()]
    .sort((a, b) => b.length - a.length)
    .map((members) => {
      // The mean of the middles: mountains centred at 100 and 300 give 200.
      const x = members.reduce((sum, m) => sum + m.x + m.w / 2, 0) / members.length;
      // y grows downwards, so the greatest bottom edge is the foot. The point lies 40 above it: an
      // edge at 500 gives 460.
      return rounded(x, Math.max(...members.map((m) => m.y + m.h)) - 40);
    });
}

/** The landward edge of each piece of sea, then some places along the rivers. */
function waterViewpoints(waters: readonly MapProp[]): Point[] {
  // Water without a flow counts as sea, water with one as river.
  const sea = waters.filter((water) => water.flow === undefined);
  const river = waters.filter((water) => water.flow !== undefined);
  // The step between river pieces shown. 20 pieces give a step of 3 and thus 7 places, from 0 to
  // 18. With fewer than 6 pieces the division gives 0, and the floor of 1 keeps the remainder
  // below from being NaN.
  const every = Math.max(1, Math.floor(river.length / RIVER_VIEWS));
  // A wide piece is seen from its long side: from below if it touches the top of the map, else
  // from above. So one at 0,0 of 1000 by 100 gives 500,100. A tall piece is treated likewise, left
  // and right.
  return [
    ...sea.map(({ x, y, w, h }) =>
      w >= h ? rounded(x + w / 2, y === 0 ? y + h : y) : rounded(x === 0 ? x + w : x, y + h / 2),
    ),
    ...river.filter((_, i) => i % every === 0).map(centre),
  ];
}

function forestViewpoints(forests: readonly Rect[]): Point[] {
  const cells = new Map<string, { column: number; row: number; area: number }>();
  for (const { x, y, w, h } of forests) {
    // A forest belongs wholly to the square its middle lies in, even if it reaches beyond: a
    // middle at 700 falls in column 2.
    const column = Math.floor((x + w / 2) / FOREST_CELL);
    const row = Math.floor((y + h / 2) / FOREST_CELL);
    const cell = cells.get(`${column},${row}`) ?? { column, row, area: 0 };
    cell.area += w * h;
    cells.set(`${column},${row}`, cell);
  }
  // The squares with the most forest come first. The point is the middle of the square and not of
  // a forest, so column 2 gives x = 800.
  return [...cells.values()]
    .sort((a, b) => b.area - a.area)
    .slice(0, FORESTS_SHOWN)
    .map(({ column, row }) => rounded((column + 0.5) * FOREST_CELL, (row + 0.5) * FOREST_CELL));
}

/** The settlement nearest to the sea. */
export function coastViewpoint({ props, nodes }: Pick<Overworld, 'props' | 'nodes'>): Point | undefined {
  const sea = props.filter((prop) => prop.kind === 'water' && prop.flow === undefined);
  let nearest: Point | undefined;
  // Any first distance is smaller than this. Without sea or settlements nothing is ever compared,
  // and the result stays undefined.
  let least = Infinity;
  for (const { pos } of nodes) {
    for (const { x, y, w, h } of sea) {
      // The shortest way from the settlement to the rectangle, 0 if it lies inside. For sea from x
      // 0 to 100 and a settlement at 130, the part across is 30; with 40 down, the gap is 50.
      const gap = Math.hypot(Math.max(x - pos.x, 0, pos.x - x - w), Math.max(y - pos.y, 0, pos.y - y - h));
      // On a tie the earlier settlement stays.
      if (gap >= least) continue;
      least = gap;
      nearest = pos;
    }
  }
  // A copy, so that moving the point does not move the settlement.
  return nearest && { ...nearest };
}
