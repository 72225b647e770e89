/** Where the land ends: the sea's width along each edge of the province, and the rocks that stand in it. */
import { TILE } from '../base/geometry';
import { clampBetween, type Rng } from '../base/rng';
import type { MapProp, Point } from '../records/world';

/** Widths of the sea in tiles; everything outside the map is sea too. */
export interface Coastline {
  /** One width for each column. */
  north: number[];
  south: number[];
  /** One width for each row. */
  west: number[];
  east: number[];
  tilesX: number;
  tilesY: number;
}

const COAST_MIN_WIDTH = 3;
const COAST_MAX_WIDTH = 20;
/** Bays may cut deeper into the land than the coast itself wanders. */
const BAY_MAX_WIDTH = 24;
const COAST_ROUGHNESS = 0.85;
/** Tiles of land that a settlement keeps between itself and the sea on every side. */
const SHORE_LAND = 5;

export function buildCoastline(rng: Rng, tilesX: number, tilesY: number): Coastline {
  const edge = (length: number) => midpointProfile(rng, length, COAST_MIN_WIDTH, COAST_MAX_WIDTH, COAST_ROUGHNESS);
  const north = edge(tilesX);
  const south = edge(tilesX);
  const west = edge(tilesY);
  const east = edge(tilesY);
  addBaysAndCapes(rng, north, 3);
  addBaysAndCapes(rng, south, 3);
  addBaysAndCapes(rng, west, 2);
  addBaysAndCapes(rng, east, 2);
  return { north, south, west, east, tilesX, tilesY };
}

/** A wandering line of whole numbers in lo..hi, made by halving it again and again with ever smaller shifts. */
export function midpointProfile(rng: Rng, length: number, lo: number, hi: number, roughness: number): number[] {
  let span = 1;
  while (span < length) span *= 2;
  const line = new Float64Array(span + 1);
  line[0] = lo + rng.next() * (hi - lo) * 0.7;
  line[span] = lo + rng.next() * (hi - lo) * 0.7;
  let shift = (hi - lo) * roughness;
  for (let step = span; step >= 2; step /= 2) {
    for (let i = step / 2; i < span; i += step) {
      line[i] = (line[i - step / 2]! + line[i + step / 2]!) / 2 + (2 * rng.next() - 1) * shift;
    }
    shift *= 0.58;
  }
  return Array.from(line.subarray(0, length), (v) => clampBetween(Math.round(v), lo, hi));
}

function addBaysAndCapes(rng: Rng, widths: number[], count: number): void {
  for (let c = 0; c < count; c++) {
    const run = rng.int(14, 30);
    const start = rng.int(0, Math.max(0, widths.length - run - 1));
    const size = rng.int(5, 11);
    const depth = rng.chance(0.5) ? size : -size;
    for (let e = 0; e < run && start + e < widths.length; e++) {
      const width = widths[start + e]! + depth * Math.sin((Math.PI * e) / run);
      widths[start + e] = clampBetween(Math.round(width), COAST_MIN_WIDTH, BAY_MAX_WIDTH);
    }
  }
}

export function isSeaTile(coast: Coastline, x: number, y: number): boolean {
  if (x < 0 || y < 0 || x >= coast.tilesX || y >= coast.tilesY) return true;
  return (
    y < coast.north[x]! ||
    y >= coast.tilesY - coast.south[x]! ||
    x < coast.west[y]! ||
    x >= coast.tilesX - coast.east[y]!
  );
}

/** True when there is sea in the square of tiles that reaches r tiles from the given one to each side. */
export function isNearSea(coast: Coastline, x: number, y: number, r: number): boolean {
  const { north, south, west, east, tilesX, tilesY } = coast;
  if (x - r < 0 || y - r < 0 || x + r >= tilesX || y + r >= tilesY) return true;
  for (let i = -r; i <= r; i++) {
    if (y - r < north[x + i]! || y + r >= tilesY - south[x + i]!) return true;
    if (x - r < west[y + i]! || x + r >= tilesX - east[y + i]!) return true;
  }
  return false;
}

/** A unit step toward the nearest edge of the land. */
export function nearestCoastDirection(coast: Coastline, x: number, y: number): Point {
  const column = clampBetween(x, 0, coast.tilesX - 1);
  const row = clampBetween(y, 0, coast.tilesY - 1);
  const north = y - coast.north[column]!;
  const south = coast.tilesY - coast.south[column]! - y;
  const west = x - coast.west[row]!;
  const east = coast.tilesX - coast.east[row]! - x;
  const nearest = Math.min(north, south, west, east);
  if (north === nearest) return { x: 0, y: -1 };
  if (south === nearest) return { x: 0, y: 1 };
  return west === nearest ? { x: -1, y: 0 } : { x: 1, y: 0 };
}

/** Draws the sea back from the settlements so that land stays around every one. */
export function pullCoastFromNodes(coast: Coastline, positions: readonly Point[]): void {
  const { north, south, west, east, tilesX, tilesY } = coast;
  const narrow = (widths: number[], i: number, room: number) => {
    widths[i] = Math.min(widths[i]!, Math.max(COAST_MIN_WIDTH, room));
  };
  for (const p of positions) {
    const tx = Math.floor(p.x / TILE);
    const ty = Math.floor(p.y / TILE);
    for (let k = -SHORE_LAND; k <= SHORE_LAND; k++) {
      if (tx + k >= 0 && tx + k < tilesX) {
        narrow(north, tx + k, ty - SHORE_LAND);
        narrow(south, tx + k, tilesY - ty - SHORE_LAND - 1);
      }
      if (ty + k >= 0 && ty + k < tilesY) {
        narrow(west, ty + k, tx - SHORE_LAND);
        narrow(east, ty + k, tilesX - tx - SHORE_LAND - 1);
      }
    }
  }
}

/** The sea as water props: one for each stretch of an edge along which its width stays the same. */
export function coastWaterProps(coast: Coastline): MapProp[] {
  const { north, south, west, east, tilesX, tilesY } = coast;
  const props: MapProp[] = [];
  const add = (x: number, y: number, w: number, h: number) =>
    props.push({ kind: 'water', x: TILE * x, y: TILE * y, w: TILE * w, h: TILE * h });
  eachRun(north, (start, length, width) => add(start, 0, length, width));
  eachRun(south, (start, length, width) => add(start, tilesY - width, length, width));
  eachRun(west, (start, length, width) => add(0, start, width, length));
  eachRun(east, (start, length, width) => add(tilesX - width, start, width, length));
  return props;
}

/** Visits the stretches of equal values above 0. */
export function eachRun(
  values: readonly number[],
  visit: (start: number, length: number, value: number) => void,
): void {
  let start = 0;
  for (let i = 1; i <= values.length; i++) {
    if (i < values.length && values[i] === values[start]) continue;
    if (values[start]! > 0) visit(start, i - start, values[start]!);
    start = i;
  }
}

export function scatterSeaRocks(rng: Rng, coast: Coastline, props: MapProp[]): void {
  const wanted = rng.int(2, 4);
  for (let standing = 0, tries = 0; standing < wanted && tries < 80; tries++) {
    const x = rng.int(2, coast.tilesX - 4);
    const y = rng.int(2, coast.tilesY - 4);
    if (!isOpenSea(coast, x, y)) continue;
    const variant = rng.int(0, 2);
    props.push({ kind: 'rock', x: TILE * x, y: TILE * y, w: TILE * rng.int(1, 2), h: TILE, variant });
    standing++;
  }
}

function isOpenSea(coast: Coastline, x: number, y: number): boolean {
  for (let j = -2; j <= 3; j++) {
    for (let i = -2; i <= 3; i++) if (!isSeaTile(coast, x + i, y + j)) return false;
  }
  return true;
}

/** Rivers are water that flows. */
export const isSea = ({ kind, flow }: MapProp): boolean => kind === 'water' && flow === undefined;
