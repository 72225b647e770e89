/** The free ground of a settlement: which of its trees are shown, and the yards and gardens between the houses. */
import type { Stature } from '../../data/towns/settlements';
import { isOpenCountry, SALT_WORKS, STRAND_USES, YARD_USES, type YardUse } from '../../data/towns/yards';
import { rectsOverlap } from '../base/geometry';
import { cellHash } from '../base/hash';
import type { MapProp, Rect, Village } from '../records/world';
import { sceneHeight, sceneWidth } from '../world/collision';
import { blockedByWalls, villageGates } from './forts-layout';

export interface Yard extends Rect {
  use: YardUse;
  /** Chooses everything else about it. */
  hash: number;
}

/** A crown as it is drawn over the ground behind its trunk. */
const CROWN = { aside: 31, from: 82, to: 30 } as const;
/** Two trunks nearer than this would look like one. */
const TRUNK_ROOM = { x: 46, y: 30 } as const;
/** Trees nearer than this are of one kind. */
const CLUMP = 150;

const crownOf = ({ x, y, w, h }: Rect): Rect => ({
  x: x + w / 2 - CROWN.aside,
  y: y + h - CROWN.from,
  w: 2 * CROWN.aside,
  h: CROWN.from - CROWN.to,
});

const grown = ({ x, y, w, h }: Rect, aside: number, above = aside, below = aside): Rect => ({
  x: x - aside,
  y: y - above,
  w: w + 2 * aside,
  h: h + above + below,
});

const isBuilding = ({ kind }: MapProp): boolean => kind === 'house';

/** People gather before these and must be seen. */
const ATTENDED: ReadonlySet<string> = new Set(['stall', 'well', 'noticeboard', 'torii', 'guardpost']);

/** Fish and salt dry here, and boats have to get out. */
const IN_THE_SUN: ReadonlySet<YardUse> = new Set(['boats', 'catch', 'salt']);

/** The trees that are drawn: none over a street, a door or a wall, no two on one root, and one kind to a clump. */
export function shownTrees(village: Village, stature: Stature, yards: readonly Yard[] = []): MapProp[] {
  const { structures, props, roads } = village;
  const inTheWay: Rect[] = [
    ...roads,
    ...[...structures, ...props.filter(isBuilding)].map(({ x, y, w, h }) => ({ x, y: y + h - 44, w, h: 74 })),
    ...props.filter(({ kind }) => ATTENDED.has(kind)),
    ...blockedByWalls(village, stature).map((wall) => grown(wall, 4, 40, 4)),
    ...villageGates(village).map(({ rect }) => grown(rect, 24)),
    ...yards.filter(({ use }) => IN_THE_SUN.has(use)).map((yard) => grown(yard, 0, 40, 0)),
  ];
  const shown: MapProp[] = [];
  for (const tree of props) {
    if (tree.kind !== 'tree') continue;
    const crown = crownOf(tree);
    if (inTheWay.some((rect) => rectsOverlap(crown, rect))) continue;
    let nearest = CLUMP;
    let { variant } = tree;
    const isCrowded = shown.some((other) => {
      const dx = Math.abs(other.x - tree.x);
      const dy = Math.abs(other.y - tree.y);
      if (dx < TRUNK_ROOM.x && dy < TRUNK_ROOM.y) return true;
      if (Math.hypot(dx, dy) < nearest) {
        nearest = Math.hypot(dx, dy);
        variant = other.variant;
      }
      return false;
    });
    if (!isCrowded) shown.push({ ...tree, variant });
  }
  return shown;
}

/** The free ground is parted in cells of this many pixels. */
const CELL = 16;
/** Sides of a yard in cells, the most welcome first. */
const YARD_SIZES = [
  [12, 7],
  [10, 7],
  [9, 6],
  [12, 5],
  [8, 6],
  [7, 5],
  [10, 4],
  [6, 4],
  [8, 3],
  [5, 4],
  [10, 2],
  [5, 3],
  [6, 2],
  [4, 3],
  [3, 2],
] as const;
/** Only these uses suit a narrow strip. */
const STRIP = 48;
const STRIP_USES: readonly YardUse[] = ['vegetables', 'work', 'flowers'];
/** Whatever is this near to the sea belongs to those who live by it. */
const STRAND = 144;
/** So much farther the brine is carried to where there is room for pans, and where no roof hides the fire. */
const DETOUR = 240;
const ROOFS = 90;
/** Nothing is laid out this near to the edge of the map. */
const EDGE = 40;

/** Yards and gardens in whatever room streets, doors and things leave. */
export function layYards(village: Village, stature: Stature): Yard[] {
  const columns = Math.floor(sceneWidth(village) / CELL);
  const rows = Math.floor(sceneHeight(village) / CELL);
  const taken = new Uint8Array(columns * rows);
  const take = ({ x, y, w, h }: Rect) => {
    const left = Math.max(0, Math.floor(x / CELL));
    const right = Math.min(columns, Math.ceil((x + w) / CELL));
    const end = Math.min(rows, Math.ceil((y + h) / CELL));
    for (let row = Math.max(0, Math.floor(y / CELL)); row < end; row++) {
      taken.fill(1, row * columns + left, row * columns + right);
    }
  };
  for (const rect of occupied(village, stature)) take(rect);

  const fits = (column: number, row: number, wide: number, high: number): boolean => {
    if (column + wide > columns || row + high > rows) return false;
    for (let y = row; y < row + high; y++) {
      for (let x = column; x < column + wide; x++) if (taken[y * columns + x]) return false;
    }
    return true;
  };
  const uses = YARD_USES[stature === 'capital' ? 'capital' : village.archetype];
  const isOpen = isOpenCountry(village.archetype, stature);
  const sea = village.archetype === 'fishing-village' ? village.props.filter(({ kind }) => kind === 'water') : [];
  const strand = sea.map((water) => grown(water, STRAND));
  let atSea = 0;
  const yards: Yard[] = [];
  // The large ones first, or the small ones would break up the ground.
  for (const [turn, [wide, high]] of YARD_SIZES.entries()) {
    for (let row = 0; row < rows; row++) {
      for (let column = 0; column < columns; column++) {
        if (taken[row * columns + column] || !fits(column, row, wide, high)) continue;
        const hash = cellHash(column * 7 + 3, row * 13 + 5);
        // Some blocks are parted into smaller ones.
        if (turn < 4 && (hash >>> turn) % 3 === 0) continue;
        const yard = { x: column * CELL, y: row * CELL, w: wide * CELL, h: high * CELL };
        take(grown(yard, CELL));
        const choice = yard.h < STRIP && !isOpen ? STRIP_USES : uses;
        const use = strand.some((shore) => rectsOverlap(shore, yard))
          ? STRAND_USES[atSea++ % STRAND_USES.length]!
          : choice[(hash >>> 5) % choice.length]!;
        if (use !== 'meadow') yards.push({ ...yard, use, hash });
      }
    }
  }
  const works = saltWorks(village, yards, sea);
  if (works) works.use = 'salt';
  return yards;
}

/** Salt is boiled in the widest yard that is not far from the sea. */
function saltWorks({ structures, props }: Village, yards: readonly Yard[], sea: readonly Rect[]): Yard | undefined {
  const buildings = [...structures, ...props.filter(isBuilding)];
  let best: Yard | undefined;
  let least = Infinity;
  for (const yard of yards) {
    if (yard.w < SALT_WORKS.w) continue;
    const isHidden = buildings.some((building) => rectsOverlap(building, { ...yard, h: yard.h + ROOFS }));
    const detours = Number(yard.h < SALT_WORKS.h) + Number(isHidden);
    const way = Math.min(...sea.map((water) => gapBetween(yard, water))) + detours * DETOUR;
    if (way >= least) continue;
    least = way;
    best = yard;
  }
  return best;
}

const gapBetween = (a: Rect, b: Rect): number =>
  Math.hypot(Math.max(0, a.x - b.x - b.w, b.x - a.x - a.w), Math.max(0, a.y - b.y - b.h, b.y - a.y - a.h));

function occupied(village: Village, stature: Stature): Rect[] {
  const { structures, props, roads } = village;
  const width = sceneWidth(village);
  const height = sceneHeight(village);
  const [mainStreet, crossStreet] = roads;
  const rects: Rect[] = [
    { x: 0, y: 0, w: width, h: stature === 'town' ? EDGE : 112 },
    { x: 0, y: height - EDGE, w: width, h: EDGE },
    { x: 0, y: 0, w: EDGE, h: height },
    { x: width - EDGE, y: 0, w: EDGE, h: height },
    ...roads.map((road) => grown(road, 12)),
    ...villageGates(village).map(({ rect }) => grown(rect, 40)),
  ];
  if (mainStreet && crossStreet) {
    const side = { capital: 272, 'castle-seat': 208, town: 144 }[stature];
    const x = crossStreet.x + crossStreet.w / 2 - side / 2;
    rects.push({ x, y: mainStreet.y + mainStreet.h / 2 - side / 2, w: side, h: side });
  }
  const addBuilding = (building: Rect, above: number) => {
    rects.push(grown(building, 10, above, 22));
    rects.push({ x: building.x + building.w / 2 - 28, y: building.y + building.h, w: 56, h: 72 });
  };
  for (const structure of structures) addBuilding(structure, 20);
  for (const prop of props) {
    if (isBuilding(prop)) addBuilding(prop, 12);
    else if (prop.kind === 'stall') rects.push(grown(prop, 18, 20, 30));
    else if (prop.kind === 'well') rects.push(grown(prop, 16, 24, 20));
    else if (prop.kind !== 'tree') rects.push(grown(prop, 5, 10, 5));
  }
  return rects;
}

/** How far woods go on beyond the map, in the land that can be seen from it. */
const WOODS = 448;
const WOOD_CELL = 56;
/** Cells of a grove or a clearing. */
const GROVE = 4;
const ROADSIDE = 72;

/** The country around a settlement: groves and clearings, and free sight along the roads. */
export function treesOutside(village: Village): MapProp[] {
  const width = sceneWidth(village);
  const height = sceneHeight(village);
  const isShore = (x: number) => village.props.some(({ kind, ...water }) => kind === 'water' && water.x + water.w > x);
  const right = village.archetype === 'fishing-village' && isShore(width - 1) ? width : width + WOODS;
  const trees: MapProp[] = [];
  for (let row = Math.floor(-WOODS / WOOD_CELL); row * WOOD_CELL < height; row++) {
    for (let column = Math.floor(-WOODS / WOOD_CELL); column * WOOD_CELL < right; column++) {
      const grove = cellHash(Math.floor(column / GROVE) * 5 + 1, Math.floor(row / GROVE) * 3 + 2);
      const hash = cellHash(column + 17, row + 31);
      if (hash % 8 >= [1, 4, 6][grove % 3]!) continue;
      const x = column * WOOD_CELL + ((hash >>> 4) % 30);
      const y = row * WOOD_CELL + ((hash >>> 10) % 30);
      const isInside = x > -30 && x < width + 14 && y > -40;
      const isAtRoad = village.roads.some((road) =>
        road.w > road.h
          ? y > road.y - 10 && y < road.y + road.h + ROADSIDE
          : y < 0 && x > road.x - ROADSIDE && x < road.x + road.w + ROADSIDE,
      );
      if (!isInside && !isAtRoad) trees.push({ kind: 'tree', x, y, w: 16, h: 16, variant: (grove >>> 4) % 3 });
    }
  }
  return trees;
}

/** All that is drawn upright in the streets of a village, with the trees that are shown instead of all. */
export const shownProps = (village: Village, stature: Stature, yards: readonly Yard[] = []): MapProp[] => [
  ...village.props.filter(({ kind }) => kind !== 'tree'),
  ...shownTrees(village, stature, yards),
  ...treesOutside(village),
];
