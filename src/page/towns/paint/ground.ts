/** The open ground of a settlement: grass or snow, soft patches of light, and what the trees let fall. */
import { VILLAGE_SEASONS } from '../../../data/towns/village-seasons';
import type { Rect } from '../../../rules/records/world';
import { drawGroundDetail } from '../../kit/ground-detail';
import { hashCell, hashPair } from '../../kit/hashes';
import { loadImage } from '../../kit/image-cache';
import { type Picture, tintedImage } from '../../kit/surface-tint';
import { isInView, type TownPicture } from './town-picture';

/**
 * Paints the lowest layers of a settlement and lends its tile patterns to other ground painters.
 * The open ground fills the whole visible area, so the colour washes and the tree litter have to
 * be painted after it or they would be covered. Without a tile picture, a grid of coloured cells
 * takes its place. Positions and colours are drawn from hashes of world coordinates, which keeps
 * them still while the view moves.
 */
const CELL = 32;
const WASH_CELL = 160;
/** A wash reaches this far out of its cell. */
const WASH_REACH = 240;
const LITTER_SPECKS = 16;

/**
 * The grass and snow paths are repeated in groundTile, so a renamed picture has to be changed in
 * both places.
 */
export const GROUND_TILES: readonly string[] = [
  'tiles/grass-0.png',
  'tiles/snow-0.png',
  'tiles/dirt.png',
  'tiles/dirt-v2.png',
  'tiles/cobble.png',
  'tiles/stone.png',
  'tiles/gravel.png',
];

export function groundTile({ season }: TownPicture): Picture | undefined {
  if (season === 'Winter') return loadImage('tiles/snow-0.png');
  return tintedImage(loadImage('tiles/grass-0.png'), ...VILLAGE_SEASONS[season].grass);
}

/**
 * Keyed by the picture object, so the same picture gets its pattern back and a new object gets a
 * new one. A stored null is an answer as well; only undefined means that no pattern has been asked
 * for yet.
 */
const patterns = new WeakMap<Picture, CanvasPattern | null>();

/** Repeats a tile over the ground, always from the same corner of the world. */
export function tileFill(ctx: CanvasRenderingContext2D, tile: Picture | undefined): CanvasPattern | null {
  if (!tile) return null;
  let pattern = patterns.get(tile);
  if (pattern === undefined) {
    pattern = ctx.createPattern(tile, 'repeat');
    patterns.set(tile, pattern);
  }
  return pattern;
}

/** Ground painter: grass or snow, and what breaks it up. */
export function paintOpenGround(town: TownPicture): void {
  const { ctx, sight } = town;
  const tile = tileFill(ctx, groundTile(town));
  if (!tile) {
    paintBareGround(town);
    return;
  }
  ctx.fillStyle = tile;
  ctx.fillRect(sight.x, sight.y, sight.w, sight.h);
  drawGroundDetail(ctx, sight.x, sight.y, sight.w, sight.h, town.season);
}

function paintBareGround({ ctx, sight, season }: TownPicture): void {
  const { ground, tuft, tuftLit } = VILLAGE_SEASONS[season];
  // Starts at the cell that contains the edge of the view: a sight.x of 70 gives column 2, painted
  // from 64, so no gap is left at the border.
  for (let row = Math.floor(sight.y / CELL); row * CELL < sight.y + sight.h; row++) {
    for (let column = Math.floor(sight.x / CELL); column * CELL < sight.x + sight.w; column++) {
      const h = hashCell(column, row);
      const x = column * CELL;
      const y = row * CELL;
      ctx.fillStyle = ground[h % 4]!;
      ctx.fillRect(x, y, CELL, CELL);
      // Dividing by 3 gives neighbouring cells one hash, so columns 3, 4 and 5 share a shade
      // within the same rows. Values 3 to 6 leave the ground untinted.
      const patch = hashCell(Math.trunc(column / 3), Math.trunc(row / 3)) % 7;
      if (patch < 3) {
        ctx.fillStyle = ['rgba(0,0,0,0.07)', 'rgba(255,246,220,0.05)', 'rgba(90,70,40,0.06)'][patch]!;
        ctx.fillRect(x, y, CELL, CELL);
      }
      const growth = (h >>> 4) % 12;
      if (growth >= 4) continue;
      // The tuft ends at most 30 across and 28 down in its cell of 32, so the fill of the next
      // cell cannot cut it off.
      const tx = x + 4 + (h % 22);
      const ty = y + 6 + ((h >>> 8) % 20);
      ctx.fillStyle = growth === 0 ? tuftLit : tuft;
      ctx.fillRect(tx, ty, 2, 3);
      ctx.fillRect(tx + 3, ty + 1, 2, 2);
    }
  }
}

/** Ground painter: wide soft patches, so that no two corners of a settlement have the same green. */
export function paintColourWashes({ ctx, sight, season }: TownPicture): void {
  const { warm, cool } = VILLAGE_SEASONS[season];
  // Washes centred outside the view can still reach into it. With sight.x at 0 this starts at
  // column -2, whose centres lie as far right as -161 and, with the largest radius of 230, reach
  // 69.
  const firstColumn = Math.floor((sight.x - WASH_REACH) / WASH_CELL);
  const firstRow = Math.floor((sight.y - WASH_REACH) / WASH_CELL);
  for (let row = firstRow; row * WASH_CELL < sight.y + sight.h + WASH_REACH; row++) {
    for (let column = firstColumn; column * WASH_CELL < sight.x + sight.w + WASH_REACH; column++) {
      const h = hashCell(column, row);
      const x = column * WASH_CELL + (h % WASH_CELL);
      const y = row * WASH_CELL + ((h >>> 9) % WASH_CELL);
      const radius = 90 + ((h >>> 17) % 141);
      if (x + radius < sight.x || x - radius > sight.x + sight.w) continue;
      if (y + radius < sight.y || y - radius > sight.y + sight.h) continue;
      const rgb = (h & 32 ? warm : cool).join(',');
      const wash = ctx.createRadialGradient(x, y, 0, x, y, radius);
      wash.addColorStop(0, `rgba(${rgb},${0.04 + ((h >>> 21) % 4) / 100})`);
      // The outer stop keeps the same colour at zero opacity. Beyond the radius that stop
      // continues, so the corners of the filled square show nothing.
      wash.addColorStop(1, `rgba(${rgb},0)`);
      ctx.fillStyle = wash;
      ctx.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
    }
  }
}

/**
 * Reused for each tree; all four fields are set before the view test reads them.
 */
const underTree: Rect = { x: 0, y: 0, w: 0, h: 0 };

/** Ground painter: petals, leaves and twigs under the trees. */
export function paintTreeLitter(town: TownPicture): void {
  const { ctx, props, season } = town;
  const { litter } = VILLAGE_SEASONS[season];
  for (const { kind, x, y, w, h } of props) {
    if (kind !== 'tree') continue;
    const spread = Math.max(14, 0.6 * w);
    const cx = x + w / 2;
    const foot = y + h;
    // The margin of 6 holds the furthest speck: with a spread of 24 the distance is at most 28,
    // and the speck is 2 wide, which makes 30.
    underTree.x = cx - spread - 6;
    underTree.y = foot - spread;
    underTree.w = 2 * spread + 12;
    underTree.h = 2 * spread;
    if (!isInView(town, underTree)) continue;
    if (season === 'Winter') {
      ctx.fillStyle = 'rgba(58,46,34,0.3)';
      ctx.beginPath();
      ctx.ellipse(cx, foot, 0.9 * spread, 0.38 * spread, 0, 0, 2 * Math.PI);
      ctx.fill();
    }
    ctx.globalAlpha = season === 'Winter' ? 0.5 : 0.72;
    const tree = hashPair(x, y);
    for (let k = 0; k < LITTER_SPECKS; k++) {
      const n = hashCell(tree + 17 * k, y + 7 * k);
      // Hundredths of a radian from 0 to 6.27, nearly a full turn. The vertical offset is halved
      // below, so the specks lie in a flat ring around the foot.
      const angle = (n % 628) / 100;
      const distance = 5 + ((n >>> 9) % Math.round(spread));
      ctx.fillStyle = litter[(n >>> 17) % 3]!;
      ctx.fillRect(
        Math.round(cx + Math.cos(angle) * distance),
        Math.round(foot + Math.sin(angle) * distance * 0.5),
        2,
        2,
      );
    }
    // The context is shared, so the opacity must go back to 1; otherwise the next tree's winter
    // ellipse and later painters would come out too faint.
    ctx.globalAlpha = 1;
  }
}
