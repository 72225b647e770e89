/**
 * Trees and mountains, which stand up from the ground. They are painted in low rows, so that people and houses can
 * stand before one row and behind the next.
 */
import type { Season } from '../../data/world-palette';
import type { MapProp } from '../../rules/records/world';
import { type Peak, peaksIn } from '../../rules/world/massifs';
import { rectsIn } from '../../rules/world/rect-index';
import { dedupeTrees, scatterForestTrees, TREE_PICTURES, type Tree } from '../../rules/world/trees';
import { feetPadding } from '../kit/character-sprites';
import { loadImage } from '../kit/image-cache';
import { type ChunkCache, makeChunkCache } from './chunk-cache';
import type { Land } from './land';
import { peakPicture } from './peak-pictures';

/** World pixels of ground in one row. */
export const ROW_HEIGHT = 34;
export const ROW_WIDTH = 512;
const STANDING_MEMORY = 100e6;
/** Half the width that a tree can take beside its foot, and a peak. */
const REACH = 30;
/** After this many trees the painter looks at the clock. */
const TREES_AT_A_TIME = 8;

export type StandingLayer = ChunkCache<null>;

export function treePaths(season: Season): string[] {
  return Array.from({ length: TREE_PICTURES }, (_, i) => `props/tree-${season.toLowerCase()}-${i}.png`);
}

export function drawTree(ctx: CanvasRenderingContext2D, picture: HTMLImageElement, { cx, fy, h }: Tree): void {
  const scale = h / picture.naturalHeight;
  const w = picture.naturalWidth * scale;
  ctx.drawImage(picture, Math.round(2 * (cx - w / 2)) / 2, fy - h + feetPadding(picture) * scale, w, h);
}

/** The trees whose feet stand in a rectangle. */
export function treesIn(land: Land, density: number, x: number, y: number, w: number, h: number): Tree[] {
  const forests: MapProp[] = [];
  const trees: Tree[] = [];
  const region = { x: x - REACH, y: y - 1, w: w + 2 * REACH, h: h + 1 };
  for (const forest of rectsIn(land.forests, region.x, region.y, region.w, region.h, forests)) {
    scatterForestTrees(forest, density, land, region, trees);
  }
  return dedupeTrees(trees).filter((tree) => tree.cx >= x && tree.cx < x + w && tree.fy >= y && tree.fy < y + h);
}

type Standing = { foot: number; left: number; top: number; right: number; draw(ctx: CanvasRenderingContext2D): void };

export function makeStandingLayer(land: Land, season: () => Season, density: number, scale: number): StandingLayer {
  const peaks: Peak[] = [];

  const standingTree = (tree: Tree, pictures: readonly (HTMLImageElement | undefined)[]): Standing | null => {
    const picture = pictures[tree.picture] ?? pictures[0];
    if (!picture) return null;
    const half = (picture.naturalWidth * tree.h) / picture.naturalHeight / 2 + 1;
    return {
      foot: tree.fy,
      left: tree.cx - half,
      right: tree.cx + half,
      top: tree.fy - tree.h,
      draw: (ctx) => drawTree(ctx, picture, tree),
    };
  };
  const standingPeak = (peak: Peak, now: Season): Standing => ({
    foot: peak.feetY,
    left: peak.cx - peak.w / 2,
    right: peak.cx + peak.w / 2,
    top: peak.feetY - peak.h,
    draw: (ctx) => drawPeak(ctx, peak, now),
  });

  function* paint(
    column: number,
    row: number,
    open: (x: number, y: number, w: number, h: number) => CanvasRenderingContext2D,
  ): Generator<void, null> {
    const x = column * ROW_WIDTH;
    const y = row * ROW_HEIGHT;
    const now = season();
    const pictures = treePaths(now).map(loadImage);
    const things: Standing[] = [];
    for (const tree of treesIn(land, density, x, y, ROW_WIDTH, ROW_HEIGHT)) {
      const standing = standingTree(tree, pictures);
      if (standing) things.push(standing);
    }
    for (const peak of peaksIn(land.ranges, x, y, ROW_WIDTH, ROW_HEIGHT, peaks)) things.push(standingPeak(peak, now));
    if (things.length === 0) return null;
    yield;

    const left = Math.floor(Math.min(...things.map((thing) => thing.left))) - 1;
    const right = Math.ceil(Math.max(...things.map((thing) => thing.right))) + 1;
    const top = Math.floor(Math.min(...things.map((thing) => thing.top))) - 1;
    const bottom = Math.ceil(Math.max(...things.map((thing) => thing.foot))) + 2;
    const ctx = open(left, top, right - left, bottom - top);
    things.sort((a, b) => a.foot - b.foot);
    for (let i = 0; i < things.length; i++) {
      things[i]!.draw(ctx);
      if (i % TREES_AT_A_TIME === TREES_AT_A_TIME - 1) yield;
    }
    return null;
  }

  return makeChunkCache<null>({
    cellWidth: ROW_WIDTH,
    cellHeight: ROW_HEIGHT,
    columns: Math.ceil(land.width / ROW_WIDTH),
    rows: Math.ceil(land.height / ROW_HEIGHT),
    scale,
    memoryBytes: STANDING_MEMORY,
    paint,
  });
}

function drawPeak(ctx: CanvasRenderingContext2D, peak: Peak, season: Season): void {
  const { cx, feetY, w, h, t } = peak;
  ctx.fillStyle = `rgba(20,17,10,${(0.1 + 0.12 * t).toFixed(3)})`;
  ctx.beginPath();
  ctx.ellipse(cx + 8, feetY - 3, 0.3 * h, 6, 0, 0, Math.PI * 2);
  ctx.fill();
  const picture = peakPicture(peak, season);
  if (picture) {
    ctx.drawImage(picture, Math.round(cx - w / 2), Math.round(feetY - h), Math.round(w), Math.round(h));
    return;
  }
  const face = (colour: string, foot: number) => {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.moveTo(cx, feetY - h);
    ctx.lineTo(cx + foot, feetY);
    ctx.lineTo(cx + 0.08 * w, feetY);
    ctx.fill();
  };
  face('#7f776f', -0.46 * w);
  face('#4d4a40', 0.46 * w);
}
