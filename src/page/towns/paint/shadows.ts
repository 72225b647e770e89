/** The shadows that hold things to the ground: soft ones at their feet, and long ones away from the light. */
import { PROP_DRAW_HEIGHTS } from '../../../data/towns/village-palette';
import type { MapProp, Rect } from '../../../rules/records/world';
import { getGfxSettings } from '../../kit/gfx-settings';
import { loadImage } from '../../kit/image-cache';
import { CAST_SHADE, type Fading, softSpot } from '../../kit/soft-spot';
import { type Picture, pictureHeight, pictureWidth } from '../../kit/surface-tint';
import { buildingSprite, houseSprite } from './buildings';
import { propPath, type SpriteBox, spriteBox, treeSprite } from './sprites';
import { isInView, type TownPicture } from './town-picture';

const SHADOW_COLOUR = '#101426';
const CAST_ALPHA = 0.3;
const SHEAR = -0.5;
const FLATNESS = -0.5;
/** Shadows are soft: their pictures need only a part of the pixels. */
const SILHOUETTE_SCALE = 0.5;

/** Things whose picture throws its own shadow. */
const CASTERS: ReadonlySet<string> = new Set([
  'well',
  'stall',
  'torii',
  'shed',
  'hasa',
  'haystack',
  'temizuya',
  'guardpost',
  'boat',
  'netframe',
  'fishrack',
]);
/** These lie in the ground or are too thin. */
const FLAT: ReadonlySet<string> = new Set(['rice', 'lantern', 'water', 'pier']);

const DEEP: Fading = [
  [0, 'rgba(14,18,34,0.95)'],
  [0.55, 'rgba(14,18,34,0.82)'],
  [1, 'rgba(14,18,34,0)'],
];

export function pool(ctx: CanvasRenderingContext2D, x: number, y: number, rx: number, ry: number, alpha: number): void {
  ctx.globalAlpha = alpha;
  ctx.imageSmoothingEnabled = true;
  ctx.drawImage(softSpot(CAST_SHADE), x - rx, y - ry, 2 * rx, 2 * ry);
  ctx.imageSmoothingEnabled = false;
  ctx.globalAlpha = 1;
}

const around: Rect = { x: 0, y: 0, w: 0, h: 0 };

function isSeen(town: TownPicture, x: number, y: number, w: number, h: number): boolean {
  around.x = x;
  around.y = y;
  around.w = w;
  around.h = h;
  return isInView(town, around);
}

/** Ground painter. */
export function paintContactShadows(town: TownPicture): void {
  const { ctx, village, props } = town;
  const stand = ({ x, y, w, h }: Rect, rx: number, ry: number, alpha: number) => {
    const cx = x + w / 2;
    if (isSeen(town, cx - rx, y + h - ry, 2 * rx, 2 * ry)) pool(ctx, cx, y + h, rx, ry, alpha);
  };
  for (const structure of village.structures) stand(structure, 0.55 * structure.w, 13, 0.3);
  for (const prop of props) {
    if (prop.kind === 'house') stand(prop, 0.52 * prop.w, 11, 0.28);
    else if (prop.kind === 'tree') stand(prop, 16, 6, 0.3);
    else if (!FLAT.has(prop.kind)) stand(prop, Math.max(11, 0.5 * prop.w), 6, 0.26);
  }
}

const silhouettes = new WeakMap<Picture, HTMLCanvasElement>();

function silhouetteOf(image: Picture): HTMLCanvasElement {
  let canvas = silhouettes.get(image);
  if (!canvas) {
    canvas = document.createElement('canvas');
    canvas.width = Math.ceil(pictureWidth(image) * SILHOUETTE_SCALE);
    canvas.height = Math.ceil(pictureHeight(image) * SILHOUETTE_SCALE);
    const ctx = canvas.getContext('2d')!;
    ctx.drawImage(image, 0, 0, canvas.width, canvas.height);
    ctx.globalCompositeOperation = 'source-in';
    ctx.fillStyle = SHADOW_COLOUR;
    ctx.fillRect(0, 0, canvas.width, canvas.height);
    silhouettes.set(image, canvas);
  }
  return canvas;
}

/** Ground painter: the light comes from the upper left, so shadows fall to the lower right, half as long as things are high. */
export function paintCastShadows(town: TownPicture): void {
  const { props, village } = town;
  for (const structure of village.structures) {
    const sprite = buildingSprite(town, structure);
    if (sprite) cast(town, sprite, spriteBox(sprite, structure));
  }
  for (const prop of props) {
    if (prop.kind === 'house') {
      const sprite = houseSprite(town, prop);
      if (sprite) cast(town, sprite, spriteBox(sprite, prop));
    } else if (prop.kind === 'tree') shadeUnderTree(town, prop);
    else if (CASTERS.has(prop.kind)) {
      const sprite = loadImage(propPath(prop.kind === 'boat' ? `boat-${prop.variant ?? 0}` : prop.kind));
      if (sprite) cast(town, sprite, spriteBox(sprite, prop, PROP_DRAW_HEIGHTS[prop.kind] ?? prop.h));
    }
  }
}

function cast(town: TownPicture, image: Picture, { x, y, w, h, cx, baseY }: SpriteBox): void {
  if (!isSeen(town, x, baseY, w + 0.5 * h, 0.5 * h)) return;
  const { ctx } = town;
  ctx.save();
  ctx.globalAlpha = CAST_ALPHA * getGfxSettings().shadowStrength;
  ctx.transform(1, 0, SHEAR, FLATNESS, cx, baseY);
  ctx.drawImage(silhouetteOf(image), x - cx, y - baseY, w, h);
  ctx.restore();
}

function shadeUnderTree(town: TownPicture, tree: MapProp): void {
  const sprite = treeSprite(town, tree);
  if (!sprite) return;
  const { w, cx, baseY } = spriteBox(sprite, tree, PROP_DRAW_HEIGHTS.tree);
  const a = 0.6 * w;
  const b = 0.42 * a;
  const x = cx + 1.1 * b;
  const y = baseY + 0.5 * b;
  if (isSeen(town, x - a, y - b, 2 * a, 2 * b)) pool(town.ctx, x, y, a, b, 0.24);
}

/** The moving shadow of a person or an animal: to the lower right by day, right under the feet at night. */
export function drawGroundShadow({ ctx, night }: TownPicture, x: number, feetY: number, scale = 1): void {
  const alpha = 0.66 * (1 - 0.55 * night) * getGfxSettings().shadowStrength;
  if (alpha < 0.02) return;
  const rx = 12.5 * scale;
  const ry = 4.6 * scale;
  const light = 1 - night;
  // Somebody who is hidden casts a fainter one.
  const seen = ctx.globalAlpha;
  ctx.globalAlpha = seen * Math.min(1, alpha);
  ctx.drawImage(softSpot(DEEP), x + 0.3 * rx * light - rx, feetY + 0.32 * ry * light - ry, 2 * rx, 2 * ry);
  ctx.globalAlpha = seen;
}
