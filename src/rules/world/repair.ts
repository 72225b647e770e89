/** Makes sure that every settlement can be walked to, by clearing mountains and ponds and adding bridges. */
import { distanceBetween, TILE } from '../base/geometry';
import type { MapProp, Point } from '../records/world';
import { bridgeProp, findBridgeSite, isBridgeObstacle, makeBridgeProp, pathStraightness } from './bridges';
import {
  buildCostGrid,
  buildPassGrid,
  coversTile,
  floodOpenCells,
  GRID_BLOCKED,
  GRID_RIVER,
  GRID_SEA,
  tileOf,
} from './grids';
import { indexRects } from './rect-index';

/** What it costs to open a tile for walking, beside 1 for a tile that is open already. */
const RIVER_COST = 90;
const MOUNTAIN_COST = 260;
/** A new bridge takes its current from river water this close. */
const BRIDGE_FLOW_RADIUS = 96;
const BRIDGE_REPAIR_SPACING = 128;
/** Rounds beyond one for each settlement before a repair gives up. */
const SPARE_ROUNDS = 8;

/** Opens a way over land to the settlements that mountains, ponds or rivers cut off from the spawn. */
export function repairConnectivity(
  props: MapProp[],
  nodePositions: readonly Point[],
  spawn: Point,
  tilesX: number,
  tilesY: number,
): void {
  for (let round = 0; round < nodePositions.length + SPARE_ROUNDS; round++) {
    const grid = buildCostGrid(props, tilesX, tilesY);
    const reach = floodOpenCells(grid, tileOf(spawn, tilesX), tilesX);
    const cutOff = nodePositions.find((node) => !reach[tileOf(node, tilesX)]);
    if (!cutOff) return;
    const target = tileOf(cutOff, tilesX);
    if (carvePathToReach(props, grid, reach, target, tilesX, true)) continue;
    if (!carvePathToReach(props, grid, reach, target, tilesX, false)) return;
  }
}

/** Opens the cheapest way from a cut-off tile to the reached land. False when nothing changed. */
function carvePathToReach(
  props: MapProp[],
  grid: Uint8Array,
  reach: Uint8Array,
  target: number,
  tilesX: number,
  avoidRivers: boolean,
): boolean {
  if (grid[target] === GRID_SEA) return false;
  const costs = [1, avoidRivers ? Infinity : RIVER_COST, MOUNTAIN_COST, Infinity];
  const way = findWayToReach(grid, reach, target, tilesX, costs);
  let hasChanged = false;
  let crossing: Point[] = [];
  const bridgeCrossing = () => {
    if (crossing.length === 0) return;
    props.push(bridgeOverRun(crossing, props));
    crossing = [];
    hasChanged = true;
  };
  for (const tile of way) {
    const x = tile % tilesX;
    const y = Math.floor(tile / tilesX);
    if (grid[tile] === GRID_RIVER) {
      crossing.push(tileCentre(tile, tilesX));
      continue;
    }
    bridgeCrossing();
    if (grid[tile] !== GRID_BLOCKED) continue;
    for (let i = props.length - 1; i >= 0; i--) {
      const prop = props[i]!;
      if ((prop.kind !== 'mountain' && prop.kind !== 'pond') || !coversTile(prop, x, y)) continue;
      props.splice(i, 1);
      hasChanged = true;
    }
  }
  bridgeCrossing();
  return hasChanged;
}

const tileCentre = (tile: number, tilesX: number): Point => ({
  x: TILE * (tile % tilesX) + TILE / 2,
  y: TILE * Math.floor(tile / tilesX) + TILE / 2,
});

/** A bridge at the straightest point of a run of river tiles that the way crosses, lying along the way. */
function bridgeOverRun(run: readonly Point[], props: readonly MapProp[]): MapProp {
  let best = Math.floor(run.length / 2);
  let bestScore = Infinity;
  for (let i = 1; i <= run.length - 2; i++) {
    const { dev, cardinalOff } = pathStraightness(run, i, Math.min(4, run.length - 1));
    if (dev + cardinalOff >= bestScore) continue;
    best = i;
    bestScore = dev + cardinalOff;
  }
  const at = run[best]!;
  const first = run[0]!;
  const last = run[run.length - 1]!;
  const variant = Math.abs(last.x - first.x) >= Math.abs(last.y - first.y) ? 0 : 1;
  const water = props.find(
    (p) =>
      p.kind === 'water' &&
      p.flow !== undefined &&
      distanceBetween(at, { x: p.x + p.w / 2, y: p.y + p.h / 2 }) <= BRIDGE_FLOW_RADIUS,
  );
  return bridgeProp(at.x, at.y, variant, water?.flow ?? 2);
}

/** Adds bridges for the settlements that rivers, drawn as unbroken lines, cut off from the spawn. */
export function bridgeRiversToNodes(
  props: MapProp[],
  nodePositions: readonly Point[],
  spawn: Point,
  courses: readonly Point[][],
  tilesX: number,
  tilesY: number,
): void {
  if (courses.length === 0) return;
  for (let round = 0; round < nodePositions.length + SPARE_ROUNDS; round++) {
    const grid = buildPassGrid(props, courses, tilesX, tilesY);
    const reach = floodOpenCells(grid, tileOf(spawn, tilesX), tilesX, true);
    const cutOff = nodePositions.find((node) => !reach[tileOf(node, tilesX)]);
    if (!cutOff || !bridgeCutOffNode(props, grid, reach, tileOf(cutOff, tilesX), courses, tilesX)) return;
  }
}

/** Bridges the first river between the reached land and a cut-off tile. False when no bridge could be added. */
function bridgeCutOffNode(
  props: MapProp[],
  grid: Uint8Array,
  reach: Uint8Array,
  target: number,
  courses: readonly Point[][],
  tilesX: number,
): boolean {
  if (grid[target] === GRID_BLOCKED || grid[target] === GRID_SEA) return false;
  const way = findWayToReach(grid, reach, target, tilesX, [1, RIVER_COST, Infinity, Infinity, 1]);
  const isRiver = (tile: number) => grid[tile] === GRID_RIVER;
  const start = way.findIndex(isRiver);
  if (start < 0) return false;
  let end = start;
  while (end < way.length && isRiver(way[end]!)) end++;
  const middle = tileCentre(way[start + Math.floor((end - start) / 2)]!, tilesX);

  let nearest: { course: readonly Point[]; index: number } | undefined;
  let nearestDistance = Infinity;
  for (const course of courses) {
    for (let index = 1; index < course.length; index++) {
      const distance = distanceBetween(course[index]!, middle);
      if (distance >= nearestDistance) continue;
      nearest = { course, index };
      nearestDistance = distance;
    }
  }
  if (!nearest) return false;
  const obstacles = indexRects(props.filter(isBridgeObstacle));
  const site = findBridgeSite(nearest.course, nearest.index, obstacles, nearest.course.length);
  if (!site) return false;
  const isTaken = props.some(
    (p) =>
      p.kind === 'bridge' && distanceBetween(site, { x: p.x + p.w / 2, y: p.y + p.h / 2 }) <= BRIDGE_REPAIR_SPACING,
  );
  if (isTaken) return false;
  props.push(makeBridgeProp(site.x, site.y, site.flow));
  return true;
}

/**
 * The cheapest way between a tile and the reached land, listed from the reached land on; empty when there is none.
 * `costs` gives the price of entering a tile by its code.
 */
function findWayToReach(
  grid: Uint8Array,
  reach: Uint8Array,
  from: number,
  tilesX: number,
  costs: readonly number[],
): number[] {
  const distances = new Float64Array(grid.length).fill(Infinity);
  const parents = new Int32Array(grid.length).fill(-1);
  const heap: number[] = [];
  distances[from] = 0;
  pushTile(heap, distances, from);
  const enter = (tile: number, neighbour: number) => {
    const distance = distances[tile]! + costs[grid[neighbour]!]!;
    if (distance >= distances[neighbour]!) return;
    distances[neighbour] = distance;
    parents[neighbour] = tile;
    pushTile(heap, distances, neighbour);
  };
  while (heap.length > 0) {
    const tile = popTile(heap, distances);
    if (reach[tile]) {
      const way: number[] = [];
      for (let t = tile; t >= 0; t = parents[t]!) way.push(t);
      return way;
    }
    const x = tile % tilesX;
    if (x + 1 < tilesX) enter(tile, tile + 1);
    if (x > 0) enter(tile, tile - 1);
    if (tile + tilesX < grid.length) enter(tile, tile + tilesX);
    if (tile >= tilesX) enter(tile, tile - tilesX);
  }
  return [];
}

/** A heap that compares the tiles' distances of the moment: an entry may have become nearer since it was pushed. */
function pushTile(heap: number[], distances: Float64Array, tile: number): void {
  let i = heap.length;
  heap.push(tile);
  while (i > 0) {
    const parent = (i - 1) >> 1;
    if (distances[heap[parent]!]! <= distances[tile]!) break;
    heap[i] = heap[parent]!;
    i = parent;
  }
  heap[i] = tile;
}

function popTile(heap: number[], distances: Float64Array): number {
  const root = heap[0]!;
  const last = heap.pop()!;
  if (heap.length === 0) return root;
  let i = 0;
  for (;;) {
    const left = 2 * i + 1;
    const right = left + 1;
    let least = i;
    let leastDistance = distances[last]!;
    if (left < heap.length && distances[heap[left]!]! < leastDistance) {
      least = left;
      leastDistance = distances[heap[left]!]!;
    }
    if (right < heap.length && distances[heap[right]!]! < leastDistance) least = right;
    if (least === i) break;
    heap[i] = heap[least]!;
    i = least;
  }
  heap[i] = last;
  return root;
}
