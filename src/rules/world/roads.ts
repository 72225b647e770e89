/** Lays the roads between settlements: straight runs where the land allows, over bridges, along roads already there. */
import { TILE } from '../base/geometry';
import type { MapProp, Point, Rect, WorldRoute } from '../records/world';
import { buildCostGrid, buildPassGrid, GRID_BRIDGE, GRID_OPEN, tileOf } from './grids';

/** How strongly the search is drawn to its goal, for each tile of distance. */
const GOAL_PULL = 1.7;
const ROAD_COST = 0.45;
const TURN_COST = 0.6;
const POINT_SPACING = 24;
/** Pixels that a road sways to each side of its line. */
const SWAY = 7;
const SMOOTHING_PASSES = 3;

/** Moves east, west, south and north: also the direction that is part of a search state. */
const MOVES = [
  { x: 1, y: 0 },
  { x: -1, y: 0 },
  { x: 0, y: 1 },
  { x: 0, y: -1 },
] as const;

/** Adds the roads' path props to the props and their lines to the routes. A pair without a way gets no road. */
export function layRoads(
  props: MapProp[],
  nodePositions: readonly Point[],
  pairs: readonly [number, number][],
  tilesX: number,
  tilesY: number,
  courses: readonly Point[][],
  routes: WorldRoute[],
): void {
  if (nodePositions.length < 2 || pairs.length === 0) return;
  const passGrid = buildPassGrid(props, courses, tilesX, tilesY);
  const costGrid = buildCostGrid(props, tilesX, tilesY);
  const bridges = props.filter((p) => p.kind === 'bridge');
  const onRoad = passGrid.map((code) => (code === GRID_BRIDGE ? 1 : 0));
  const search = startRoadSearch(tilesX, tilesY);
  for (const [a, b] of pairs) {
    const from = tileOf(nodePositions[a]!, tilesX);
    const to = tileOf(nodePositions[b]!, tilesX);
    const way = findRoad(search, passGrid, onRoad, from, to) ?? findRoad(search, costGrid, onRoad, from, to);
    if (!way) continue;
    for (const tile of way) onRoad[tile] = 1;
    const points = swayRoad(way, tilesX, bridges);
    if (points.length < 2) continue;
    for (let i = 0; i < points.length - 1; i++) {
      const x = Math.round(points[i]!.x - TILE / 2);
      const y = Math.round(points[i]!.y - TILE / 2);
      props.push({ kind: 'path', x, y, w: TILE, h: TILE, variant: 0 });
    }
    routes.push({ a, b, points });
  }
}

/** The line of a road: its tiles' centres, corners rounded off, gently swaying except on bridges. */
function swayRoad(way: readonly number[], tilesX: number, bridges: readonly Rect[]): Point[] {
  if (way.length < 2) return [];
  let line: number[] = [];
  for (const tile of way) {
    line.push(TILE * (tile % tilesX) + TILE / 2, TILE * Math.floor(tile / tilesX) + TILE / 2);
  }
  for (let pass = 0; pass < SMOOTHING_PASSES; pass++) line = cutCorners(line);

  const phase = ((way[0]! * 2654435761) % 4294967296) * 0.0001;
  const points: Point[] = [];
  let walked = 0;
  for (let i = 2; i < line.length; i += 2) {
    const px = line[i - 2]!;
    const py = line[i - 1]!;
    const dx = line[i]! - px;
    const dy = line[i + 1]! - py;
    const length = Math.sqrt(dx * dx + dy * dy) || 1;
    const count = Math.max(1, Math.round(length / POINT_SPACING));
    for (let k = 0; k < count; k++) {
      const f = k / count;
      const x = px + dx * f;
      const y = py + dy * f;
      const d = walked + length * f;
      const isOnBridge = bridges.some((b) => x >= b.x && x <= b.x + b.w && y >= b.y && y <= b.y + b.h);
      const sway = isOnBridge ? 0 : (Math.sin(0.01 * d + phase) + 0.5 * Math.sin(0.024 * d + 1.7)) * SWAY;
      points.push({ x: x + (-dy / length) * sway, y: y + (dx / length) * sway });
    }
    walked += length;
  }
  points.push({ x: line[line.length - 2]!, y: line[line.length - 1]! });
  return points;
}

/** Lines are smoothed as plain numbers, x and y in turn: as points they would be most of a new world's litter. */
function cutCorners(line: number[]): number[] {
  if (line.length < 6) return line;
  const smooth = [line[0]!, line[1]!];
  for (let i = 2; i < line.length; i += 2) {
    const [px, py, qx, qy] = [line[i - 2]!, line[i - 1]!, line[i]!, line[i + 1]!];
    smooth.push(0.75 * px + 0.25 * qx, 0.75 * py + 0.25 * qy, 0.25 * px + 0.75 * qx, 0.25 * py + 0.75 * qy);
  }
  smooth.push(line[line.length - 2]!, line[line.length - 1]!);
  return smooth;
}

/**
 * The working memory of all searches of one world. A state is a tile and the direction it was entered in
 * (tile * 4 + direction); what a search has not stamped with its own number is left over from earlier ones.
 */
interface RoadSearch {
  tilesX: number;
  tilesY: number;
  stamp: number;
  costs: Float64Array;
  parents: Int32Array;
  seen: Uint16Array;
  closed: Uint16Array;
  heap: StateHeap;
}

function startRoadSearch(tilesX: number, tilesY: number): RoadSearch {
  const states = tilesX * tilesY * MOVES.length;
  return {
    tilesX,
    tilesY,
    stamp: 0,
    costs: new Float64Array(states),
    parents: new Int32Array(states),
    seen: new Uint16Array(states),
    closed: new Uint16Array(states),
    heap: { size: 0, states: new Int32Array(1 << 16), keys: new Float64Array(1 << 16) },
  };
}

const isEnterable = (code: number | undefined): boolean => code === GRID_OPEN || code === GRID_BRIDGE;

/** The tiles of a good road from one tile to another, or nothing. */
function findRoad(
  search: RoadSearch,
  grid: Uint8Array,
  onRoad: Uint8Array,
  from: number,
  to: number,
): number[] | undefined {
  if (!isEnterable(grid[from]) || !isEnterable(grid[to])) return undefined;
  const { tilesX, tilesY, costs, parents, seen, closed, heap } = search;
  const stamp = ++search.stamp;
  const goalX = to % tilesX;
  const goalY = Math.floor(to / tilesX);
  const pull = (x: number, y: number) => GOAL_PULL * (Math.abs(x - goalX) + Math.abs(y - goalY));

  heap.size = 0;
  for (let direction = 0; direction < MOVES.length; direction++) {
    const state = from * 4 + direction;
    costs[state] = 0;
    parents[state] = -1;
    seen[state] = stamp;
    pushState(heap, state, pull(from % tilesX, Math.floor(from / tilesX)));
  }
  while (heap.size > 0) {
    const state = popState(heap);
    if (closed[state] === stamp) continue;
    closed[state] = stamp;
    const tile = state >> 2;
    if (tile === to) {
      const way: number[] = [];
      for (let s = state; s >= 0; s = parents[s]!) way.push(s >> 2);
      return way.reverse();
    }
    const tileX = tile % tilesX;
    const tileY = (tile - tileX) / tilesX;
    for (let direction = 0; direction < MOVES.length; direction++) {
      const x = tileX + MOVES[direction]!.x;
      const y = tileY + MOVES[direction]!.y;
      if (x < 0 || y < 0 || x >= tilesX || y >= tilesY) continue;
      const next = y * tilesX + x;
      if (!isEnterable(grid[next])) continue;
      const step = (onRoad[next] ? ROAD_COST : 1) + (direction === (state & 3) ? 0 : TURN_COST);
      const cost = costs[state]! + step;
      const nextState = next * 4 + direction;
      if (seen[nextState] === stamp && costs[nextState]! <= cost) continue;
      seen[nextState] = stamp;
      costs[nextState] = cost;
      parents[nextState] = state;
      pushState(heap, nextState, cost + pull(x, y));
    }
  }
  return undefined;
}

/** A heap of search states, each with the key it had when it was pushed. */
interface StateHeap {
  size: number;
  states: Int32Array;
  keys: Float64Array;
}

function pushState(heap: StateHeap, state: number, key: number): void {
  let i = heap.size++;
  if (i === heap.states.length) widen(heap);
  const { states, keys } = heap;
  while (i > 0) {
    const parent = (i - 1) >> 1;
    if (keys[parent]! <= key) break;
    states[i] = states[parent]!;
    keys[i] = keys[parent]!;
    i = parent;
  }
  states[i] = state;
  keys[i] = key;
}

function widen(heap: StateHeap): void {
  const { states, keys } = heap;
  heap.states = new Int32Array(2 * states.length);
  heap.keys = new Float64Array(2 * keys.length);
  heap.states.set(states);
  heap.keys.set(keys);
}

function popState(heap: StateHeap): number {
  const { states, keys } = heap;
  const root = states[0]!;
  const size = --heap.size;
  const state = states[size]!;
  const key = keys[size]!;
  let i = 0;
  for (;;) {
    const left = 2 * i + 1;
    const right = left + 1;
    let least = i;
    let leastKey = key;
    if (left < size && keys[left]! < leastKey) {
      least = left;
      leastKey = keys[left]!;
    }
    if (right < size && keys[right]! < leastKey) least = right;
    if (least === i) break;
    states[i] = states[least]!;
    keys[i] = keys[least]!;
    i = least;
  }
  states[i] = state;
  keys[i] = key;
  return root;
}
