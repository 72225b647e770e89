/** The land as grids of tiles that a walker can or cannot stand on. */
import { TILE } from '../base/geometry';
import type { MapProp, Point } from '../records/world';
import { bridgeDeck } from './collision';

/** What a tile holds, one byte each, in rows; where several things meet the highest number holds. */
export const GRID_OPEN = 0;
export const GRID_RIVER = 1;
/** A mountain or a pond. */
export const GRID_BLOCKED = 2;
export const GRID_SEA = 3;
export const GRID_BRIDGE = 4;

/** A walker's box within a tile, when it stands on the tile's centre. */
const BOX_LEFT = 6;
const BOX_RIGHT = 26;
const BOX_TOP = 4;
const BOX_BOTTOM = 28;

export const tileOf = (p: Point, tilesX: number): number => Math.floor(p.y / TILE) * tilesX + Math.floor(p.x / TILE);

/** True when a walker on the tile's centre would overlap the prop. */
export function coversTile(prop: MapProp, x: number, y: number): boolean {
  return (
    TILE * x + BOX_LEFT < prop.x + prop.w &&
    TILE * x + BOX_RIGHT > prop.x &&
    TILE * y + BOX_TOP < prop.y + prop.h &&
    TILE * y + BOX_BOTTOM > prop.y
  );
}

function obstacleCode(prop: MapProp): number {
  if (prop.kind === 'mountain' || prop.kind === 'pond') return GRID_BLOCKED;
  if (prop.kind !== 'water') return GRID_OPEN;
  return prop.flow === undefined ? GRID_SEA : GRID_RIVER;
}

/** The land as it blocks a walker who knows of no bridges. */
export function buildCostGrid(props: readonly MapProp[], tilesX: number, tilesY: number): Uint8Array {
  const grid = new Uint8Array(tilesX * tilesY);
  for (const prop of props) {
    const code = obstacleCode(prop);
    if (code === GRID_OPEN) continue;
    const left = Math.max(0, Math.floor((prop.x - BOX_RIGHT) / TILE) + 1);
    const right = Math.min(tilesX, Math.ceil((prop.x + prop.w - BOX_LEFT) / TILE));
    const bottom = Math.min(tilesY, Math.ceil((prop.y + prop.h - BOX_TOP) / TILE));
    for (let y = Math.max(0, Math.floor((prop.y - BOX_BOTTOM) / TILE) + 1); y < bottom; y++) {
      for (let i = y * tilesX + left; i < y * tilesX + right; i++) if (grid[i]! < code) grid[i] = code;
    }
  }
  return grid;
}

/** The land with its rivers as unbroken lines, also under the mountains, that only bridges cross. */
export function buildPassGrid(
  props: readonly MapProp[],
  courses: readonly Point[][],
  tilesX: number,
  tilesY: number,
): Uint8Array {
  const grid = buildCostGrid(props, tilesX, tilesY);
  for (const course of courses) {
    for (let i = 1; i < course.length; i++) drawRiverLine(grid, course[i - 1]!, course[i]!, tilesX, tilesY);
  }
  for (const prop of props) if (prop.kind === 'bridge') layDeck(grid, prop, tilesX, tilesY);
  return grid;
}

/** A line without diagonal steps, so that nobody slips through between two tiles. */
function drawRiverLine(grid: Uint8Array, from: Point, to: Point, tilesX: number, tilesY: number): void {
  let x = Math.floor(from.x / TILE);
  let y = Math.floor(from.y / TILE);
  const dx = Math.abs(Math.floor(to.x / TILE) - x);
  const dy = Math.abs(Math.floor(to.y / TILE) - y);
  const stepX = to.x > from.x ? 1 : -1;
  const stepY = to.y > from.y ? 1 : -1;
  let error = dx - dy;
  for (let n = dx + dy; n >= 0; n--) {
    if (x >= 0 && y >= 0 && x < tilesX && y < tilesY && grid[y * tilesX + x]! < GRID_RIVER) {
      grid[y * tilesX + x] = GRID_RIVER;
    }
    if (error > 0) {
      x += stepX;
      error -= 2 * dy;
    } else {
      y += stepY;
      error += 2 * dx;
    }
  }
}

/** Marks the tiles whose centres lie on a bridge's deck, and the line of tiles nearest to its middle. */
function layDeck(grid: Uint8Array, bridge: MapProp, tilesX: number, tilesY: number): void {
  const deck = bridgeDeck(bridge);
  const [columns, rows] = [deckTiles(deck.x, deck.w), deckTiles(deck.y, deck.h)];
  for (const y of rows) {
    for (const x of columns) {
      if (x >= 0 && y >= 0 && x < tilesX && y < tilesY) grid[y * tilesX + x] = GRID_BRIDGE;
    }
  }
}

function deckTiles(start: number, length: number): number[] {
  const tileAt = (v: number) => (v - TILE / 2) / TILE;
  const tiles: number[] = [];
  for (let t = Math.ceil(tileAt(start)); t <= Math.floor(tileAt(start + length)); t++) tiles.push(t);
  const middle = Math.round(tileAt(start + length / 2));
  if (!tiles.includes(middle)) tiles.push(middle);
  return tiles;
}

/** Marks the tiles that can be walked to over open ground, and over bridges too when they count. */
export function floodOpenCells(grid: Uint8Array, start: number, tilesX: number, withBridges = false): Uint8Array {
  const reach = new Uint8Array(grid.length);
  const queue = new Int32Array(grid.length);
  const bridge = withBridges ? GRID_BRIDGE : GRID_OPEN;
  if (grid[start] !== GRID_OPEN && grid[start] !== bridge) return reach;
  const steps = [1, -1, tilesX, -tilesX];
  let tail = 1;
  queue[0] = start;
  reach[start] = 1;
  for (let head = 0; head < tail; head++) {
    const tile = queue[head]!;
    const x = tile % tilesX;
    for (let side = 0; side < 4; side++) {
      if ((side === 0 && x === tilesX - 1) || (side === 1 && x === 0)) continue;
      const next = tile + steps[side]!;
      if (next < 0 || next >= grid.length || reach[next] === 1) continue;
      if (grid[next] !== GRID_OPEN && grid[next] !== bridge) continue;
      reach[next] = 1;
      queue[tail++] = next;
    }
  }
  return reach;
}
