/** The ground of a settlement while it is laid out: what stands already, what must stay free, and where there is room. */
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import {
  type ArchetypeRow,
  type DecorKind,
  STATURES,
  type Stature,
  type StatureRow,
  TOWN_ARCHETYPES,
} from '../../data/towns/settlements';
import { rectsOverlap, TILE, tileRect } from '../base/geometry';
import type { Rng } from '../base/rng';
import type { Archetype, MapProp, Rect, Structure } from '../records/world';

export interface Ground {
  rng: Rng;
  archetype: Archetype;
  row: ArchetypeRow;
  stature: Stature;
  rank: StatureRow;
  tilesX: number;
  tilesY: number;
  /** The tile where the main street (row) and the cross street (column) meet. */
  midX: number;
  midY: number;
  structures: Structure[];
  props: MapProp[];
  /** The main street, the cross street, then lanes and the way to the shrine. */
  roads: Rect[];
  /** What later things keep clear of. */
  blockers: Rect[];
  /** The roads with a little room beside them, and the strand; known once all roads are laid. */
  verges: Rect[];
}

export function breakGround(archetype: Archetype, stature: Stature, rng: Rng): Ground {
  const row = TOWN_ARCHETYPES[archetype];
  const rank = STATURES[stature];
  const [leastX, mostX, leastY, mostY] = row.size;
  const tilesX = rng.int(leastX, mostX) + rank.sizeX;
  const tilesY = rng.int(leastY, mostY) + rank.sizeY;
  return {
    rng,
    archetype,
    row,
    stature,
    rank,
    tilesX,
    tilesY,
    midX: Math.floor(tilesX / 2),
    midY: Math.floor(tilesY / 2),
    structures: [],
    props: [],
    roads: [],
    blockers: [],
    verges: [],
  };
}

export function grown(rect: Rect, margin: number): Rect {
  return { x: rect.x - margin, y: rect.y - margin, w: rect.w + 2 * margin, h: rect.h + 2 * margin };
}

/** The free ground below the middle of a building's front. */
export function doorApron(building: Rect): Rect {
  return { x: building.x + building.w / 2 - TILE, y: building.y + building.h, w: 2 * TILE, h: 2 * TILE };
}

export function isClear(rect: Rect, obstacles: readonly Rect[], pad = 0): boolean {
  return !obstacles.some((obstacle) => rectsOverlap(rect, obstacle, pad));
}

/** True when a rectangle keeps this many pixels away from every edge of the map. */
export function isInside(ground: Ground, rect: Rect, margin: number): boolean {
  return (
    rect.x >= margin &&
    rect.y >= margin &&
    rect.x + rect.w <= TILE * ground.tilesX - margin &&
    rect.y + rect.h <= TILE * ground.tilesY - margin
  );
}

/** Pixels between a thing and whatever stands or runs beside it. */
const GAP = 4;

export function fits(ground: Ground, rect: Rect): boolean {
  return isInside(ground, rect, 2 * TILE) && isClear(rect, ground.blockers, GAP) && isClear(rect, ground.verges, GAP);
}

export const takenGround = (ground: Ground): Rect[] => [...ground.blockers, ...ground.verges];

/** Somewhere on the map; nothing when a fair number of tries finds no room. */
export function findFreeRect(
  ground: Ground,
  tilesWide: number,
  tilesHigh: number,
  avoid: readonly Rect[],
  pad: number,
): Rect | undefined {
  for (let attempt = 0; attempt < 80; attempt++) {
    const x = ground.rng.int(2, ground.tilesX - tilesWide - 2);
    const y = ground.rng.int(2, ground.tilesY - tilesHigh - 2);
    const rect = tileRect(x, y, tilesWide, tilesHigh);
    if (isClear(rect, avoid, pad)) return rect;
  }
  return undefined;
}

export type SettlementPropKind =
  | DecorKind
  | 'house'
  | 'water'
  | 'rice'
  | 'well'
  | 'stall'
  | 'tree'
  | 'torii'
  | 'lantern'
  | 'banner'
  | 'pier'
  | 'boat'
  | 'netframe'
  | 'fishrack'
  | 'hasa'
  | 'shed'
  | 'haystack'
  | 'scarecrow'
  | 'temizuya'
  | 'ema'
  | 'milestone'
  | 'noticeboard'
  | 'hitching'
  | 'guardpost';

/** Solid things keep later things at a distance; the others may be crowded. */
export function addProp(ground: Ground, kind: SettlementPropKind, rect: Rect, variant?: number): void {
  const prop: MapProp = { kind, x: rect.x, y: rect.y, w: rect.w, h: rect.h };
  if (variant !== undefined) prop.variant = variant;
  ground.props.push(prop);
  if (PROP_BLOCKS.has(kind)) ground.blockers.push(rect);
}
