/** Where the trees of a forest stand: a pure function of the forest, so that every picture agrees. */
import { cellHash } from '../base/hash';
import { clampBetween } from '../base/rng';
import type { MapProp, Rect } from '../records/world';
import { overlapsAny, type RectIndex } from './rect-index';

export const TREE_PICTURES = 6;
/** The margin that a search for trees leaves above a region. */
const TREE_HEIGHT = 60;
/** The tallest tree that a hash can give. */
const TALLEST_TREE = 70;
const HALF_CROWN = 22;
/** A road this far behind a tree (pixels) would vanish behind its crown. */
const HIDDEN_BY_CROWN = 40;
/** Two trees in one cell of this size would grow out of each other. */
const ROOM = 9;

export interface Tree {
  cx: number;
  /** The foot. */
  fy: number;
  picture: number;
  h: number;
  /** The hash that placed it; of two trees too close together the smaller one stands. */
  key: number;
}

/** What trees keep away from. */
export interface ClearGround {
  paths: RectIndex;
  waters: RectIndex;
  mountains: RectIndex;
  fields: RectIndex;
  /** Before the ways into the wilds, which trees would hide. */
  entrances: RectIndex;
}

/** Adds the forest's trees that show in the region (x0, y0) to (x1, y1). */
export function scatterForestTrees(
  forest: MapProp,
  density: number,
  clear: ClearGround,
  region: Rect,
  out: Tree[],
): void {
  const { x, y, w, h } = forest;
  const usual = clampBetween(Math.round((w * h) / 440), 5, 44);
  const count = clampBetween(Math.round(usual * density), 2, 70);
  for (let d = 0; d < count; d++) {
    const hash = cellHash(x + 911 * d, y + 271 * d);
    const cx = x + 8 + (hash % Math.max(1, w - 16));
    const fy = y + 8 + ((hash >>> 8) % Math.max(1, h - 8));
    if (cx + HALF_CROWN <= region.x || cx - HALF_CROWN >= region.x + region.w) continue;
    if (fy <= region.y || fy - TALLEST_TREE >= region.y + region.h) continue;
    if (overlapsAny(clear.paths, cx, fy - HIDDEN_BY_CROWN + 11, 0, HIDDEN_BY_CROWN - 11, 11)) continue;
    if (overlapsAny(clear.fields, cx, fy, 0, 0, 6) || overlapsAny(clear.entrances, cx, fy, 0, 0)) continue;
    if (overlapsAny(clear.waters, cx, fy, 0, 0, 3) || overlapsAny(clear.mountains, cx, fy, 0, 0, 2)) continue;
    out.push({ cx, fy, picture: hash % TREE_PICTURES, h: TREE_HEIGHT - 5 * ((hash >> 4) % 3), key: hash });
  }
}

/** One tree to a place, whatever forests overlap there. */
export function dedupeTrees(trees: readonly Tree[]): Tree[] {
  const places = new Map<number, Tree>();
  for (const tree of trees) {
    const place = Math.floor(tree.fy / ROOM) * 100000 + Math.floor(tree.cx / ROOM);
    const rival = places.get(place);
    if (!rival || tree.key < rival.key) places.set(place, tree);
  }
  return [...places.values()];
}
