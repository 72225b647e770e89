/** What encloses a settlement: gates where the streets leave a village, walls and towers around a lord's town. */
import type { Stature } from '../../data/towns/settlements';
import type { Archetype, Point, Rect, Village } from '../records/world';
import { sceneHeight, sceneWidth } from '../world/collision';

type GateEdge = 'N' | 'W' | 'S' | 'E';

/** Index of the gate's looks. */
export type GateVariant = 0 | 1 | 2 | 3 | 4;

export interface VillageGate {
  /** The ground it covers; it stands on the bottom edge. */
  rect: Rect;
  edge: GateEdge;
  variant: GateVariant;
}

type WallRole = 'tower' | 'wall-h' | 'wall-v' | 'gate-h';

/**
 * A piece of the town wall. `h` pieces run from west to east, `v` pieces from north to south. The openings to the west
 * and east lie between two towers.
 */
export interface WallSegment {
  role: WallRole;
  x: number;
  /** The row it stands on; of `v` pieces the southern end. */
  y: number;
  w: number;
  /** How high it rises above its row. */
  worldH: number;
  topY: number;
  /** Northern and southern end of `v` pieces. */
  y0: number;
  y1: number;
}

/** Pixels. */
interface WallMeasures {
  wallH: number;
  towerH: number;
  towerW: number;
  wallDepth: number;
  /** Width of the stone footing on the ground. */
  footing: number;
}

export const WALL_DIMENSIONS: Readonly<Record<Exclude<Stature, 'town'>, WallMeasures>> = {
  capital: { wallH: 60, towerH: 86, towerW: 34, wallDepth: 22, footing: 22 },
  'castle-seat': { wallH: 48, towerH: 68, towerW: 28, wallDepth: 18, footing: 18 },
};

/** Between the map's northern edge and the tops of the northern towers. */
const WALL_TOP_MARGIN = 10;
/** Between the southern wall and the map's edge. */
const SOUTH_MARGIN = 8;
/** An opening is this much wider than its street on each side. */
const OPENING_VERGE = 22;
const LONGEST_RUN = 224;
const SIDE_PIECE = 64;
const SIDE_OVERLAP = 3;

const GATE_LONG = 128;
const GATE_SHORT = 32;
const GATE_INSET = 64;

const GATE_VARIANTS: Readonly<Partial<Record<Archetype, GateVariant>>> = {
  'shrine-town': 1,
  'market-town': 2,
  'post-town': 3,
  'fishing-village': 4,
};

type Fenced = Pick<Village, 'archetype' | 'roads' | 'tilesX' | 'tilesY'>;

/** Where the two main streets leave a settlement without walls; a street that ends at the water has no gate there. */
export function villageGates(village: Fenced): VillageGate[] {
  const [mainStreet, crossStreet] = village.roads;
  if (village.archetype === 'castle-town' || !mainStreet || !crossStreet) return [];
  const width = sceneWidth(village);
  const height = sceneHeight(village);
  const variant = GATE_VARIANTS[village.archetype] ?? 0;
  const x = crossStreet.x + crossStreet.w / 2 - GATE_LONG / 2;
  const y = mainStreet.y + mainStreet.h / 2 - GATE_LONG / 2;
  const across = (top: number): Rect => ({ x, y: top, w: GATE_LONG, h: GATE_SHORT });
  const along = (left: number): Rect => ({ x: left, y, w: GATE_SHORT, h: GATE_LONG });
  const gates: VillageGate[] = [
    { rect: across(GATE_INSET), edge: 'N', variant },
    { rect: along(GATE_INSET), edge: 'W', variant },
  ];
  if (crossStreet.y + crossStreet.h > height - GATE_INSET) {
    gates.push({ rect: across(height - GATE_INSET - GATE_SHORT), edge: 'S', variant });
  }
  if (mainStreet.x + mainStreet.w > width - GATE_INSET) {
    gates.push({ rect: along(width - GATE_INSET - GATE_SHORT), edge: 'E', variant });
  }
  return gates;
}

/** Where the wall stands and opens. */
interface WallPlan extends WallMeasures {
  width: number;
  north: number;
  south: number;
  /** The openings over the cross street, from left to right, and over the main street, from top to bottom. */
  left: number;
  right: number;
  top: number;
  bottom: number;
}

function wallPlan(village: Fenced, stature: Stature): WallPlan | undefined {
  const [mainStreet, crossStreet] = village.roads;
  if (stature === 'town' || !mainStreet || !crossStreet) return undefined;
  const measures = WALL_DIMENSIONS[stature];
  const { towerH, towerW } = measures;
  const width = sceneWidth(village);
  const north = towerH + WALL_TOP_MARGIN;
  const south = sceneHeight(village) - SOUTH_MARGIN;
  const middle = (north + south) / 2;
  return {
    ...measures,
    width,
    north,
    south,
    left: Math.max(2 * towerW, Math.min(crossStreet.x - OPENING_VERGE, width / 2 - towerW)),
    right: Math.min(width - 2 * towerW, Math.max(crossStreet.x + crossStreet.w + OPENING_VERGE, width / 2 + towerW)),
    top: Math.max(north + 2 * towerW, Math.min(mainStreet.y - OPENING_VERGE, middle - towerW)),
    bottom: Math.min(south - 2 * towerW, Math.max(mainStreet.y + mainStreet.h + OPENING_VERGE, middle + towerW)),
  };
}

export function wallSegments(village: Fenced, stature: Stature): WallSegment[] {
  const plan = wallPlan(village, stature);
  if (!plan) return [];
  const { width, north, south, left, right, top, bottom, wallH, towerH, towerW, wallDepth } = plan;
  const segments: WallSegment[] = [];
  const stand = (role: WallRole, x: number, y: number, w: number, worldH: number) =>
    segments.push({ role, x, y, w, worldH, topY: y - worldH, y0: y, y1: y });
  const stretch = (x: number, y0: number, y1: number) =>
    segments.push({ role: 'wall-v', x, y: y1, w: wallDepth + SIDE_OVERLAP, worldH: wallH, topY: y0 - wallH, y0, y1 });

  const sides = [
    { tower: 0, wall: wallDepth - SIDE_OVERLAP },
    { tower: width - towerW, wall: width - wallDepth - SIDE_OVERLAP },
  ];
  for (const { tower } of sides) for (const y of [north, south]) stand('tower', tower, y, towerW, towerH);
  for (const y of [north, south]) {
    for (const [from, to] of [
      [towerW, left - towerW],
      [right + towerW, width - towerW],
    ] as const) {
      for (let x = from; x < to - 1; x += LONGEST_RUN) stand('wall-h', x, y, Math.min(LONGEST_RUN, to - x), wallH);
    }
  }
  for (const { wall } of sides) {
    for (const [from, to] of [
      [north, top],
      [bottom, south],
    ] as const) {
      for (let y = from; y < to - 1; y += SIDE_PIECE) stretch(wall, y, Math.min(y + SIDE_PIECE, to));
    }
  }
  for (const y of [north, south]) stand('gate-h', left - towerW, y, right - left + 2 * towerW, towerH);
  for (const { tower } of sides) for (const y of [top, bottom]) stand('tower', tower, y, towerW, towerH);
  return segments;
}

/** What nobody walks through: the footings of walls and towers. The openings over both streets stay free. */
export function blockedByWalls(village: Fenced, stature: Stature): Rect[] {
  const plan = wallPlan(village, stature);
  if (!plan) return [];
  const { width, north, south, left, right, top, bottom, towerW, wallDepth, footing } = plan;
  const rects: Rect[] = [];
  for (const foot of [north, south]) {
    const y = foot - footing;
    rects.push({ x: 0, y, w: left, h: footing }, { x: right, y, w: width - right, h: footing });
  }
  for (const x of [0, width - wallDepth]) {
    rects.push({ x, y: north, w: wallDepth, h: top - north }, { x, y: bottom, w: wallDepth, h: south - bottom });
  }
  for (const x of [0, width - towerW]) {
    for (const foot of [top, bottom]) rects.push({ x, y: foot - footing, w: towerW, h: footing });
  }
  return rects;
}

/** From the middle of the capital's crossing to each of its two stone lanterns. */
const LANTERN_REACH = 96;

export function capitalLanternPosts({ roads }: Pick<Village, 'roads'>, stature: Stature): Point[] {
  const [mainStreet, crossStreet] = roads;
  if (stature !== 'capital' || !mainStreet || !crossStreet) return [];
  const x = crossStreet.x + crossStreet.w / 2;
  const y = mainStreet.y + mainStreet.h / 2;
  return [-LANTERN_REACH, LANTERN_REACH].map((reach) => ({ x: x + reach, y: y + reach }));
}
