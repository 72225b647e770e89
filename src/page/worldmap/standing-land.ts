/**
 * Trees and mountains, which stand up from the ground. They are painted in rows, far ones first; whoever stands in
 * the middle of a row is covered again by what stands before them.
 */
import type { Season } from '../../data/world/world-palette';
import { cellHash } from '../../rules/base/hash';
import type { MapProp, Rect } from '../../rules/records/world';
import { type Peak, peaksIn } from '../../rules/world/massifs';
import { isNearRect, rectsIn } from '../../rules/world/rect-index';
import { dedupeTrees, scatterForestTrees, TREE_PICTURES, type Tree } from '../../rules/world/trees';
import { feetPadding } from '../kit/character-sprites';
import { type ChunkCache, makeChunkCache } from '../kit/chunk-cache';
import { loadImage } from '../kit/image-cache';
import type { Land } from './land';
import { isInPond } from './lowland';
import { peakPicture } from './peak-pictures';

/** World pixels of ground in one row. */
export const ROW_HEIGHT = 102;
export const ROW_WIDTH = 512;
const STANDING_MEMORY = 100e6;
/** Half the width that a tree can take beside its foot, and a peak. */
const REACH = 30;
const SIZE_STEP = 64;
/** After this many trees the painter looks at the clock. */
const TREES_AT_A_TIME = 8;

/** One tree or mountain. */
interface Standing {
  foot: number;
  left: number;
  right: number;
  top: number;
  draw(ctx: CanvasRenderingContext2D): void;
}

/** What a piece of a row holds, from far to near, and the parts of its picture that are not empty. */
export interface StandingNote {
  things: readonly Standing[];
  strips: readonly Rect[];
}

export type StandingLayer = ChunkCache<StandingNote>;

export function treePaths(season: Season): string[] {
  return Array.from({ length: TREE_PICTURES }, (_, i) => `props/tree-${season.toLowerCase()}-${i}.png`);
}

function drawTree(ctx: CanvasRenderingContext2D, picture: HTMLImageElement, { cx, fy, h }: Tree): void {
  const scale = h / picture.naturalHeight;
  const w = picture.naturalWidth * scale;
  ctx.drawImage(picture, Math.round(2 * (cx - w / 2)) / 2, fy - h + feetPadding(picture) * scale, w, h);
}

/** How far before a mountain the woods at its foot grow. */
const FOOTHILL = 14;

/** Small trees soften the foot of every mountain that has open land before it. */
function plantFoothill(land: Land, { cx, feetY, w }: Peak, out: Tree[]): void {
  if (isNearRect(land.mountains, cx, feetY + 22, 2) || isNearRect(land.mountains, cx, feetY + 64, 20)) return;
  const hash = cellHash(cx, feetY);
  const count = 4 + (hash % 5);
  for (let n = 0; n < count; n++) {
    const key = cellHash(cx + 17 * n, feetY + 5 * n);
    const tree = {
      cx: Math.round(cx + ((key % 1000) / 1000 - 0.5) * 0.86 * w),
      fy: feetY + 1 + ((key >>> 10) % (FOOTHILL - 2)),
      picture: (key >>> 14) % TREE_PICTURES,
      h: 32 + ((key >>> 18) % 5) * 5,
      key,
    };
    const isFree =
      !isNearRect(land.paths, tree.cx, tree.fy, 14) &&
      !isNearRect(land.waters, tree.cx, tree.fy, 8) &&
      !isNearRect(land.entrances, tree.cx, tree.fy, 0);
    if (isFree) out.push(tree);
  }
}

/** The trees whose feet stand in a rectangle. */
export function treesIn(land: Land, density: number, x: number, y: number, w: number, h: number): Tree[] {
  const forests: MapProp[] = [];
  const trees: Tree[] = [];
  const region = { x: x - REACH, y: y - 1, w: w + 2 * REACH, h: h + 1 };
  for (const forest of rectsIn(land.forests, region.x, region.y, region.w, region.h, forests)) {
    scatterForestTrees(forest, density, land, region, trees);
  }
  for (const peak of peaksIn(land.ranges, x - 120, y - FOOTHILL, w + 240, h + FOOTHILL, [])) {
    plantFoothill(land, peak, trees);
  }
  const ponds = rectsIn(land.waters, x - 60, y - 60, w + 120, h + 120, []).filter((prop) => prop.kind === 'pond');
  return dedupeTrees(trees).filter(
    ({ cx, fy }) => cx >= x && cx < x + w && fy >= y && fy < y + h && !ponds.some((pond) => isInPond(pond, cx, fy)),
  );
}

export function makeStandingLayer(
  land: Land,
  mood: { season: Season },
  forestDensity: number,
  scale: number,
): StandingLayer {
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
  ): Generator<void, StandingNote> {
    const x = column * ROW_WIDTH;
    const y = row * ROW_HEIGHT;
    const now = mood.season;
    const pictures = treePaths(now).map(loadImage);
    const things: Standing[] = [];
    for (const tree of treesIn(land, forestDensity, x, y, ROW_WIDTH, ROW_HEIGHT)) {
      const standing = standingTree(tree, pictures);
      if (standing) things.push(standing);
    }
    for (const peak of peaksIn(land.ranges, x, y, ROW_WIDTH, ROW_HEIGHT, peaks)) things.push(standingPeak(peak, now));
    if (things.length === 0) return { things, strips: [] };
    yield;

    const left = Math.floor(Math.min(...things.map((thing) => thing.left))) - 1;
    const right = Math.max(...things.map((thing) => thing.right)) + 1;
    const bottom = Math.ceil(Math.max(...things.map((thing) => thing.foot))) + 2;
    const top = Math.min(...things.map((thing) => thing.top)) - 1;
    // A few sizes only, so that canvases can be used again.
    const w = Math.ceil((right - left) / SIZE_STEP) * SIZE_STEP;
    const h = Math.ceil((bottom - top) / SIZE_STEP) * SIZE_STEP;
    const box = { x: left, y: bottom - h, w, h };
    const ctx = open(box.x, box.y, w, h);
    things.sort((a, b) => a.foot - b.foot);
    for (let i = 0; i < things.length; i++) {
      things[i]!.draw(ctx);
      if (i % TREES_AT_A_TIME === TREES_AT_A_TIME - 1) yield;
    }
    return { things, strips: filledStrips(things, box) };
  }

  return makeChunkCache<StandingNote>({
    cellWidth: ROW_WIDTH,
    cellHeight: ROW_HEIGHT,
    columns: Math.ceil(land.width / ROW_WIDTH),
    rows: Math.ceil(land.height / ROW_HEIGHT),
    scale,
    memoryBytes: STANDING_MEMORY,
    shows: () => [land, mood.season, forestDensity],
    paint,
  });
}

const STRIP_WIDTH = 32;
/** Strips begin and end on steps of this many world pixels, so that they fit the pixels of their picture. */
const STRIP_STEP = 8;

/** Upright strips of the picture, each only as high as what stands there; equal neighbours are joined. */
function filledStrips(things: readonly Standing[], box: Rect): Rect[] {
  const strips: Rect[] = [];
  for (let x = box.x; x < box.x + box.w; x += STRIP_WIDTH) {
    const w = Math.min(STRIP_WIDTH, box.x + box.w - x);
    let top = Number.POSITIVE_INFINITY;
    let bottom = Number.NEGATIVE_INFINITY;
    for (const thing of things) {
      if (thing.right < x || thing.left > x + w) continue;
      top = Math.min(top, thing.top - 1);
      bottom = Math.max(bottom, thing.foot + 2);
    }
    if (top > bottom) continue;
    const y = box.y + Math.floor((top - box.y) / STRIP_STEP) * STRIP_STEP;
    const h = Math.min(box.y + box.h, box.y + Math.ceil((bottom - box.y) / STRIP_STEP) * STRIP_STEP) - y;
    const last = strips[strips.length - 1];
    if (last && last.x + last.w === x && last.y === y && last.h === h) last.w += w;
    else strips.push({ x, y, w, h });
  }
  return strips;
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
