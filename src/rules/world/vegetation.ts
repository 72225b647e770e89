/** What grows on the land: forests over the whole province, then meadows, paddies, reeds, groves and ponds. */
import { distanceBetween, TILE } from '../base/geometry';
import type { Rng } from '../base/rng';
import type { MapProp, Point, Rect } from '../records/world';
import { type Coastline, isNearSea, isSeaTile } from './coast';
import { indexRects, overlapsAny } from './rect-index';

/**
 * Tiles from one forest block's cell to the next. Blocks are 4 to 7 wide and 3 to 6 high, so
 * neighbours can run into each other.
 */
const FOREST_CELL = 5;
/** Tiles between a paddy, or a grove, and the nearest settlement. */
const FIELD_NODE_DISTANCE = 3;
const POND_NODE_DISTANCE = 7;

/** Forest blocks on a coarse grid, kept off features (mountains, rivers, bridges) and settlements. */
export function plantForestGrid(
  rng: Rng,
  coast: Coastline,
  features: readonly Rect[],
  nodeSquares: readonly Rect[],
  props: MapProp[],
): void {
  const { tilesX, tilesY } = coast;
  const mask = forestKeepOutMask([features, nodeSquares], tilesX, tilesY);
  for (let y = 2; y + FOREST_CELL < tilesY - 2; y += FOREST_CELL) {
    for (let x = 2; x + FOREST_CELL < tilesX - 2; x += FOREST_CELL) {
      // The draw comes first and is made for every cell, whether or not its place lets it be a
      // glade. A glade then skips the second draw below, so swapping either pair of conditions
      // would shift all later draws.
      const isGlade = rng.next() < 0.1 && Math.floor(x / 3) % 2 === Math.floor(y / 3) % 2;
      if (isGlade || rng.chance(0.15)) continue;
      // Size and shift are drawn before any test, so a refused block has used up four draws as
      // well. Only the variant waits until the block is sure to stand.
      const w = rng.int(4, 7);
      const h = rng.int(3, 6);
      const left = x + rng.int(-1, 1);
      const top = y + rng.int(-1, 1);
      if (left < 2 || top < 2 || left + w > tilesX - 2 || top + h > tilesY - 2) continue;
      if (isNearSea(coast, left + Math.floor(w / 2), top + Math.floor(h / 2), 2)) continue;
      if (maskOverlaps(mask, tilesX, tilesY, left, top, w, h)) continue;
      props.push(tileProp('forest', left, top, w, h, rng.int(0, 2)));
    }
  }
}

function tileProp(kind: string, x: number, y: number, w: number, h: number, variant: number): MapProp {
  return { kind, x: TILE * x, y: TILE * y, w: TILE * w, h: TILE * h, variant };
}

/**
 * One byte for each tile, set on every tile that a rectangle covers and on the tiles around those. Its margin
 * decides how many draws the forests take: changing it changes the land under every saved game.
 */
function forestKeepOutMask(lists: readonly (readonly Rect[])[], tilesX: number, tilesY: number): Uint8Array {
  const mask = new Uint8Array(tilesX * tilesY);
  for (const rects of lists) {
    for (const r of rects) {
      // One tile more on each side, with `right` and `bottom` exclusive: a rectangle over columns
      // 3 to 5 gives 2 and 7, and so marks columns 2 to 6.
      const left = Math.max(0, Math.floor(r.x / TILE) - 1);
      const right = Math.min(tilesX, Math.ceil((r.x + r.w) / TILE) + 1);
      const bottom = Math.min(tilesY, Math.ceil((r.y + r.h) / TILE) + 1);
      for (let y = Math.max(0, Math.floor(r.y / TILE) - 1); y < bottom; y++) {
        // West of the map `right` can be negative, and in row 0 `fill` would count it from the end
        // of the array and mark nearly the whole map.
        if (left < right) mask.fill(1, y * tilesX + left, y * tilesX + right);
      }
    }
  }
  return mask;
}

/**
 * Tiles outside the map are passed over and count as free, so the caller has to check the bounds
 * itself.
 */
function maskOverlaps(
  mask: Uint8Array,
  tilesX: number,
  tilesY: number,
  x: number,
  y: number,
  w: number,
  h: number,
): boolean {
  for (let ty = Math.max(0, y); ty < Math.min(tilesY, y + h); ty++) {
    for (let tx = Math.max(0, x); tx < Math.min(tilesX, x + w); tx++) if (mask[ty * tilesX + tx]) return true;
  }
  return false;
}

/** Dresses the open land. These things may overlap each other and the forests, but never the features. */
export function dressLowland(
  rng: Rng,
  coast: Coastline,
  features: readonly Rect[],
  riverWaters: readonly Rect[],
  nodePositions: readonly Point[],
  props: MapProp[],
): void {
  const { tilesX, tilesY } = coast;
  const obstacles = indexRects(features);
  // River waters are among the features too, but their own index keeps things 16 pixels away even
  // where `pad` is 0. Reeds are tested against it without that margin.
  const rivers = indexRects(riverWaters);

  // Callers pass the middle of the thing, in pixels, while `tiles` is in tiles; a distance of
  // exactly that many still counts as near.
  const isNearNode = (x: number, y: number, tiles: number) =>
    nodePositions.some((node) => distanceBetween(node, { x, y }) <= TILE * tiles);

  /** Whether the land is free, all in tiles but `pad`, the pixels kept from features. */
  const isFree = (x: number, y: number, w: number, h: number, pad: number, nodeDistance: number) =>
    !overlapsAny(obstacles, TILE * x, TILE * y, TILE * w, TILE * h, pad) &&
    !overlapsAny(rivers, TILE * x, TILE * y, TILE * w, TILE * h, 16) &&
    (nodeDistance === 0 || !isNearNode(TILE * (x + w / 2), TILE * (y + h / 2), nodeDistance));

  // Tries up to 30 places for one thing of a fixed size and takes the first that fits. If none
  // does, nothing is placed, so the numbers drawn at the end of `dressLowland` are upper limits. A
  // `nodeDistance` of 0 turns the settlement test off.
  const placeLowland = (
    kind: string,
    [w, h]: [number, number],
    [seaDistance, pad, nodeDistance]: [number, number, number],
    lastVariant: number,
  ) => {
    for (let tries = 0; tries < 30; tries++) {
      const x = rng.int(4, tilesX - w - 4);
      const y = rng.int(4, tilesY - h - 4);
      if (isNearSea(coast, x + Math.floor(w / 2), y + Math.floor(h / 2), seaDistance)) continue;
      if (!isFree(x, y, w, h, pad, nodeDistance)) continue;
      props.push(tileProp(kind, x, y, w, h, rng.int(0, lastVariant)));
      return;
    }
  };

  const plantPaddy = () => {
    // Chosen once for all the tries, so a crowded settlement may go without this paddy. There must
    // be at least one settlement.
    const node = nodePositions[rng.int(0, nodePositions.length - 1)]!;
    for (let tries = 0; tries < 20; tries++) {
      const angle = rng.next() * 2 * Math.PI;
      const distance = TILE * rng.int(5, 14);
      const w = rng.int(4, 7);
      const h = rng.int(3, 4);
      // Half the size is taken off to put the paddy's middle on the point: 10 tiles east of a
      // settlement at column 100, a width of 6 gives columns 107 to 112.
      const x = Math.round((node.x + Math.cos(angle) * distance) / TILE - w / 2);
      const y = Math.round((node.y + Math.sin(angle) * distance) / TILE - h / 2);
      if (x < 4 || y < 4 || x + w > tilesX - 4 || y + h > tilesY - 4) continue;
      if (isNearSea(coast, x + Math.floor(w / 2), y + Math.floor(h / 2), 2)) continue;
      if (!isFree(x, y, w, h, 0, FIELD_NODE_DISTANCE)) continue;
      props.push(tileProp('paddy', x, y, w, h, rng.int(0, 1)));
      return;
    }
  };

  const plantReeds = () => {
    for (let tries = 0; tries < 12; tries++) {
      let x: number;
      let y: number;
      // Without rivers the chance is not even drawn, and the reeds can only go to the seashore.
      if (riverWaters.length > 0 && rng.chance(0.6)) {
        const water = riverWaters[rng.int(0, riverWaters.length - 1)]!;
        // Up to 3 tiles either way from the top left corner of the piece of river, not from its
        // middle; places that touch water are refused further down.
        x = Math.floor(water.x / TILE) + rng.int(-3, 3);
        y = Math.floor(water.y / TILE) + rng.int(-3, 3);
      } else {
        x = rng.int(4, tilesX - 6);
        y = rng.int(4, tilesY - 6);
        if (!isNearSea(coast, x, y, 3)) continue;
      }
      const w = rng.int(2, 3);
      const h = rng.int(1, 2);
      if (x < 2 || y < 2 || x + w > tilesX - 2 || y + h > tilesY - 2) continue;
      if (isSeaTile(coast, x, y) || isSeaTile(coast, x + w - 1, y + h - 1)) continue;
      if (overlapsAny(rivers, TILE * x, TILE * y, TILE * w, TILE * h)) continue;
      props.push(tileProp('reeds', x, y, w, h, rng.int(0, 2)));
      return;
    }
  };

  // The count is drawn once, when the loop starts, but the size anew for each meadow, width before
  // height. The order of these five loops fixes which draws each kind gets.
  for (let n = rng.int(70, 90); n > 0; n--) placeLowland('meadow', [rng.int(3, 6), rng.int(2, 4)], [2, 0, 0], 2);
  for (let n = rng.int(20, 30); n > 0; n--) plantPaddy();
  for (let n = rng.int(50, 70); n > 0; n--) plantReeds();
  for (let n = rng.int(40, 60); n > 0; n--) placeLowland('forest', [rng.int(2, 3), 2], [2, 0, FIELD_NODE_DISTANCE], 2);
  for (let n = rng.int(5, 8); n > 0; n--) {
    // Ponds keep the widest distances: 32 pixels from features and more than 7 tiles from a
    // settlement.
    placeLowland('pond', [rng.int(3, 6), rng.int(3, 5)], [3, 32, POND_NODE_DISTANCE], 1);
  }
}
