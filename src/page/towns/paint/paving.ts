/** Stone slabs on streets and squares, and the snow that lies on trodden ground. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import type { Rect } from '../../../rules/records/world';
import { hashCell } from '../../kit/hashes';
import type { TownPicture } from './town-picture';

const SLAB_WIDTH = 22;
const SLAB_HEIGHT = 14;
const SNOW_CELL = 12;

/** The part of a rectangle that is wanted now, in whole pixels. */
export function seenPart({ sight }: TownPicture, { x, y, w, h }: Rect, out: Rect): boolean {
  out.x = Math.max(x, Math.floor(sight.x));
  out.y = Math.max(y, Math.floor(sight.y));
  out.w = Math.min(x + w, Math.ceil(sight.x + sight.w)) - out.x;
  out.h = Math.min(y + h, Math.ceil(sight.y + sight.h)) - out.y;
  return out.w > 0 && out.h > 0;
}

const seen: Rect = { x: 0, y: 0, w: 0, h: 0 };

/** Joints in running bond from the rectangle's corner, with a lighter slab here and there. */
export function paintSlabs(town: TownPicture, rect: Rect): void {
  if (!seenPart(town, rect, seen)) return;
  const { ctx } = town;
  const right = seen.x + seen.w;
  const bottom = seen.y + seen.h;
  for (let course = Math.floor((seen.y - rect.y) / SLAB_HEIGHT); rect.y + course * SLAB_HEIGHT < bottom; course++) {
    const y = rect.y + course * SLAB_HEIGHT;
    const height = Math.min(SLAB_HEIGHT, rect.y + rect.h - y);
    const first = rect.x + (course % 2 === 0 ? 0 : SLAB_WIDTH / 2);
    ctx.fillStyle = INK.paveJoint;
    ctx.fillRect(seen.x, y, seen.w, 1);
    for (let slab = Math.floor((seen.x - first) / SLAB_WIDTH); first + slab * SLAB_WIDTH < right; slab++) {
      const x = first + slab * SLAB_WIDTH;
      if (x < rect.x) continue;
      ctx.fillStyle = INK.paveJoint;
      ctx.fillRect(x, y, 1, height);
      const hash = (Math.imul(x, 73856093) ^ Math.imul(y, 19349663)) >>> 0;
      const fits = height === SLAB_HEIGHT && x + SLAB_WIDTH <= rect.x + rect.w;
      if (hash % 7 === 0 && fits) lightenSlab(ctx, x, y, hash);
    }
  }
}

function lightenSlab(ctx: CanvasRenderingContext2D, x: number, y: number, hash: number): void {
  ctx.fillStyle = 'rgba(238,231,214,0.12)';
  ctx.fillRect(x + 2, y + 3, 17, 9);
  ctx.fillRect(x + 1, y + 1, SLAB_WIDTH - 2, 1);
  ctx.fillRect(x + 1, y + 1, 1, SLAB_HEIGHT - 2);
  ctx.fillStyle = 'rgba(0,0,0,0.22)';
  ctx.fillRect(x + 1, y + SLAB_HEIGHT - 1, SLAB_WIDTH - 1, 1);
  ctx.fillRect(x + SLAB_WIDTH - 1, y + 1, 1, SLAB_HEIGHT - 1);
  ctx.fillRect(x + 4 + (hash % 12), y + 4 + ((hash >>> 5) % 6), 2, 1);
  ctx.fillRect(x + 4 + ((hash >>> 9) % 12), y + 4 + ((hash >>> 13) % 6), 2, 1);
}

/** Trodden snow: thin where feet and wheels go, heaped where nobody steps. */
export function paintSnowCover(town: TownPicture, rect: Rect): void {
  if (!seenPart(town, rect, seen)) return;
  const { ctx } = town;
  ctx.fillStyle = INK.snowSoft;
  ctx.fillRect(seen.x, seen.y, seen.w, seen.h);
  const right = seen.x + seen.w;
  const bottom = seen.y + seen.h;
  for (let row = Math.floor(seen.y / SNOW_CELL); row * SNOW_CELL < bottom; row++) {
    for (let column = Math.floor(seen.x / SNOW_CELL); column * SNOW_CELL < right; column++) {
      const hash = hashCell(column + 31, row + 17);
      if (hash % 5 > 1) continue;
      const x = column * SNOW_CELL + (hash % 6);
      const y = row * SNOW_CELL + ((hash >>> 6) % 8);
      const w = 5 + ((hash >>> 10) % 9);
      const h = 2 + ((hash >>> 14) % 3);
      if (x < rect.x || y < rect.y || x + w > rect.x + rect.w || y + h > rect.y + rect.h) continue;
      ctx.fillStyle = hash % 5 === 0 ? INK.snow : 'rgba(96,92,92,0.16)';
      ctx.fillRect(x, y, w, h);
      ctx.fillRect(x + 2, y - 1, w - 4, h + 2);
    }
  }
}
