/** Pictures of standing things: their visible feet stand on the bottom edge of the ground they cover. */
import type { Season } from '../../../data/world/world-palette';
import type { MapProp, Rect } from '../../../rules/records/world';
import { feetPadding } from '../../kit/character-sprites';
import { loadImage } from '../../kit/image-cache';
import { type Picture, pictureHeight, pictureWidth } from '../../kit/surface-tint';
import type { TownPicture } from './town-picture';

export interface SpriteBox extends Rect {
  /** The middle of the footprint's bottom edge. */
  cx: number;
  baseY: number;
}

const shared: SpriteBox = { x: 0, y: 0, w: 0, h: 0, cx: 0, baseY: 0 };

/** As wide as the footprint, or as high as asked for and centred on it. The answer is overwritten by the next one. */
export function spriteBox(image: Picture, footprint: Rect, height?: number): SpriteBox {
  const out = shared;
  const naturalWidth = pictureWidth(image);
  const naturalHeight = pictureHeight(image);
  const scale = height === undefined ? footprint.w / naturalWidth : height / naturalHeight;
  out.cx = footprint.x + footprint.w / 2;
  out.baseY = footprint.y + footprint.h;
  out.w = naturalWidth * scale;
  out.h = naturalHeight * scale;
  out.x = out.cx - out.w / 2;
  out.y = out.baseY - out.h + feetPadding(image) * scale;
  return out;
}

/** Answers with the row of the picture's top. */
export function drawSprite({ ctx }: TownPicture, image: Picture, footprint: Rect, height?: number): number {
  const { x, y, w, h } = spriteBox(image, footprint, height);
  ctx.drawImage(image, Math.round(x), Math.round(y), Math.round(w), Math.round(h));
  return y;
}

/** How far a plant bends in the breeze, in radians. */
const SWAY = 0.035;

/** Bends in the breeze about its foot. */
export function drawSwaying(town: TownPicture, image: Picture, footprint: Rect, height: number): void {
  const { ctx, time, wind } = town;
  const { x, y, w, h, cx, baseY } = spriteBox(image, footprint, height);
  ctx.save();
  ctx.translate(cx, baseY);
  ctx.rotate(Math.sin(1.1 * time + 0.06 * footprint.x) * SWAY * wind);
  ctx.drawImage(image, Math.round(x - cx), Math.round(y - baseY), Math.round(w), Math.round(h));
  ctx.restore();
}

/** Paths are asked for in every frame, so they are put together only once. */
const propPaths = new Map<string, string>();

export function propPath(kind: string): string {
  let path = propPaths.get(kind);
  if (!path) {
    path = `props/${kind}.png`;
    propPaths.set(kind, path);
  }
  return path;
}

const TREE_KINDS = 3;
const treePaths = new Map<string, string[]>();

/** The three kinds of tree in a season, then the plain one. */
export function treePathsOf(season: Season): readonly string[] {
  let paths = treePaths.get(season);
  if (!paths) {
    const name = `tree-${season.toLowerCase()}`;
    paths = [`${name}-0`, `${name}-1`, `${name}-2`, name].map(propPath);
    treePaths.set(season, paths);
  }
  return paths;
}

export function treeSprite(town: TownPicture, tree: MapProp): Picture | undefined {
  const paths = treePathsOf(town.season);
  return loadImage(paths[(tree.variant ?? 0) % TREE_KINDS]!) ?? loadImage(paths[TREE_KINDS]!);
}
