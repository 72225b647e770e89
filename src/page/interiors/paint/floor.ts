/** Floors, painted once from above before they are laid out in depth. */
import { FLOOR_LOOKS, type FloorLook, INTERIOR_PALETTE as INK } from '../../../data/towns/interior-looks';
import { TILE } from '../../../rules/base/geometry';
import type { Rect } from '../../../rules/records/world';
import { hashCell, spatialHash } from '../../kit/hashes';
import { loadImage } from '../../kit/image-cache';
import { type Picture, tintedImage } from '../../kit/surface-tint';
import type { Room } from '../room';
import { partitionBody } from './partitions';

type Ctx = CanvasRenderingContext2D;

/** The pictures of floors are squares of this side. */
const SQUARE = 128;

export const floorPath = ({ look }: Pick<Room, 'look'>): string => `tiles/${FLOOR_LOOKS[look].picture}.png`;

const innerArea = ({ width, height }: Room): Rect => ({
  x: TILE,
  y: TILE,
  w: width - 2 * TILE,
  h: height - 2 * TILE,
});

/** Lays the picture so that its squares join across rectangles. */
function fillRoomTiles(ctx: Ctx, picture: Picture, { x, y, w, h }: Rect): void {
  // A pattern is anchored at the origin of the canvas and not at the rectangle, which is why
  // separate areas continue the same grid.
  ctx.fillStyle = ctx.createPattern(picture, 'repeat')!;
  ctx.fillRect(x, y, w, h);
}

export function drawInteriorFloor(ctx: Ctx, room: Room): void {
  const floor = FLOOR_LOOKS[room.look];
  const picture = tintedImage(loadImage(floorPath(room)), floor.tint, floor.strength);
  if (!picture) drawPlainFloor(ctx, room, floor);
  else if (floor.isShuffled) shuffleTiles(ctx, picture, innerArea(room));
  else fillRoomTiles(ctx, picture, innerArea(room));
}

/**
 * Mirrors each square by the two low bits of a hash of its corner, which gives four variants that
 * come out the same at every painting. The grid starts at 0 and not at the area's corner, so
 * squares reach beyond the area and the clip has to cut them.
 */
function shuffleTiles(ctx: Ctx, picture: Picture, area: Rect): void {
  ctx.save();
  ctx.beginPath();
  ctx.rect(area.x, area.y, area.w, area.h);
  ctx.clip();
  for (let x = 0; x < area.x + area.w; x += SQUARE) {
    for (let y = 0; y < area.y + area.h; y += SQUARE) {
      const turn = spatialHash(x, y);
      const [mx, my] = [turn & 1, (turn >> 1) & 1];
      ctx.save();
      // A mirrored square is drawn backwards from the origin, so the origin first moves to its far
      // edge: at `x` 128 with `mx` 1 it goes to 256, and the square covers 128 to 256 again.
      ctx.translate(x + mx * SQUARE, y + my * SQUARE);
      ctx.scale(mx ? -1 : 1, my ? -1 : 1);
      ctx.drawImage(picture, 0, 0, SQUARE, SQUARE);
      ctx.restore();
    }
  }
  ctx.restore();
}

const SHADES = {
  boards: [INK.floorA, INK.floorB],
  stone: [INK.stoneA, INK.stoneB],
  earth: [INK.earthA, INK.earthB],
} as const;

function drawPlainFloor(ctx: Ctx, { layout }: Room, { ground }: FloorLook): void {
  for (let tx = 1; tx <= layout.tilesX - 2; tx++) {
    for (let ty = 1; ty <= layout.tilesY - 2; ty++) {
      const hash = spatialHash(tx, ty);
      const [x, y] = [tx * TILE, ty * TILE];
      // About one tile in three gets the second shade.
      ctx.fillStyle = SHADES[ground][hash % 3 === 0 ? 1 : 0];
      ctx.fillRect(x, y, TILE, TILE);
      if (ground === 'boards') {
        ctx.fillStyle = INK.plank;
        ctx.fillRect(x, y + 15, TILE, 1);
        // Two boards cross each tile. The joint falls in the upper one or the lower one by turns,
        // as on a chessboard, so that joints do not line up.
        if ((tx + ty) % 2 === 0) ctx.fillRect(x + 15, y, 1, 15);
        else ctx.fillRect(x + 7, y + 16, 1, 16);
      } else if (ground === 'earth' && hash % 5 === 0) {
        ctx.fillStyle = INK.hay;
        ctx.fillRect(x + (hash % 20), y + ((hash >>> 4) % 22), 5, 1);
        ctx.fillRect(x + ((hash >>> 2) % 18) + 2, y + ((hash >>> 6) % 20) + 4, 4, 1);
      }
    }
  }
}

const BOARD_WIDTH = 10;
/** Boards differ a little from their neighbours. */
const BOARD_TONES = [
  'rgba(255, 236, 206, 0.030)',
  'rgba(255, 236, 206, 0.017)',
  'rgba(255, 236, 206, 0.008)',
  null,
  'rgba(24, 14, 6, 0.010)',
  'rgba(24, 14, 6, 0.021)',
  'rgba(24, 14, 6, 0.032)',
  'rgba(255, 236, 206, 0.024)',
];

/**
 * Rooms with the same number of tiles each way share a seed. The shift by 0 makes it unsigned,
 * since the XOR alone could give a negative number.
 */
const sizeSeed = ({ layout }: Room): number =>
  (Math.imul(layout.tilesX, 40503) ^ Math.imul(layout.tilesY, 22695477)) >>> 0;

/** The joints of the boards, which run away from the viewer. */
export function drawPlankWash(ctx: Ctx, room: Room): void {
  const { width, height, layout, look } = room;
  if (FLOOR_LOOKS[look].ground !== 'boards') return;
  const { door } = layout;
  const area = innerArea(room);
  // The boards run on over the threshold when the door reaches further than the floor; the clip
  // below is the floor and the door together.
  const bottom = Math.max(height - TILE, door.y + door.h);
  const seed = sizeSeed(room);
  ctx.save();
  ctx.beginPath();
  ctx.rect(area.x, area.y, area.w, area.h);
  ctx.rect(door.x, door.y, door.w, door.h);
  ctx.clip();
  for (let column = 0; column <= Math.ceil(width / BOARD_WIDTH); column++) {
    const x = BOARD_WIDTH * column;
    // Each column starts up to 95 pixels before the floor does, so that the first joints of
    // neighbouring columns differ.
    let from = TILE - (hashCell(column, seed) % 96);
    for (let board = 0; from < bottom; board++) {
      const end = from + 76 + (hashCell(column ^ 40503, board + seed) % 40);
      // A board may end before the floor begins: one that starts 80 pixels early and is 76 long
      // stops 4 short of it. Then `end > top` fails and nothing is painted, but the next board
      // still starts from its end.
      const top = Math.max(from, TILE);
      // The mask picks one of exactly eight tones, so the list and the 7 must change together. A
      // null leaves the floor as it is.
      const tone = BOARD_TONES[hashCell(column, board) & 7];
      if (tone && end > top) {
        ctx.fillStyle = tone;
        ctx.fillRect(x, top, BOARD_WIDTH, Math.min(end, bottom) - top);
      }
      // Only a joint inside the floor is drawn; the first board is cut off by the wall and has no
      // end to show there.
      if (from > TILE) {
        ctx.fillStyle = 'rgba(255, 240, 214, 0.05)';
        ctx.fillRect(x, from - 1, BOARD_WIDTH, 1);
        ctx.fillStyle = 'rgba(0, 0, 0, 0.12)';
        ctx.fillRect(x, from, BOARD_WIDTH, 1);
      }
      // Boards are at least 76 long, so `from` always moves on and the loop ends.
      from = end;
    }
    ctx.fillStyle = 'rgba(0, 0, 0, 0.24)';
    ctx.fillRect(x, TILE, 1, bottom - TILE);
    ctx.fillStyle = 'rgba(255, 240, 214, 0.07)';
    ctx.fillRect(x + 1, TILE, 1, bottom - TILE);
  }
  ctx.restore();
}

const PATCHES = 30;

/** Uneven light and wear, the same in the same room on every visit. */
export function drawFloorLightPatches(ctx: Ctx, room: Room): void {
  const area = innerArea(room);
  const seed = sizeSeed(room);
  ctx.save();
  ctx.beginPath();
  ctx.rect(area.x, area.y, area.w, area.h);
  ctx.clip();
  for (let i = 1; i <= PATCHES; i++) {
    // Different bits of this one number set the place, size, strength and colour of a patch. It
    // must be unsigned, or the remainder for `x` could be negative and put the patch outside the
    // area.
    const hash = (Math.imul(i, 2654435761) ^ seed) >>> 0;
    // A remainder by 0 would be NaN, which the gradient refuses with an exception; hence the lower
    // limit of 1.
    const x = area.x + (hash % Math.max(1, area.w));
    const y = area.y + ((hash >>> 9) % Math.max(1, area.h));
    const radius = 90 + ((hash >>> 17) % 140);
    // From 0.03 to 0.055, as the remainder goes from 0 to 4.
    const alpha = 0.03 + ((hash >>> 21) % 5) / 160;
    const colour = hash & 32 ? '255, 226, 176' : '38, 24, 12';
    const patch = ctx.createRadialGradient(x, y, 0, x, y, radius);
    patch.addColorStop(0, `rgba(${colour}, ${alpha})`);
    patch.addColorStop(1, `rgba(${colour}, 0)`);
    ctx.fillStyle = patch;
    ctx.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
  }
  ctx.restore();
}

/** The threshold lies outside the room's own floor. */
export function drawDoorFloor(ctx: Ctx, room: Room): void {
  const { door } = room.layout;
  const picture = loadImage(floorPath(room));
  if (picture) fillRoomTiles(ctx, picture, door);
  // The same rectangle is a thin veil over the picture, or the whole floor of the threshold when
  // there is none.
  ctx.fillStyle = picture ? 'rgba(0, 0, 0, 0.16)' : INK.floorB;
  ctx.fillRect(door.x, door.y, door.w, door.h);
}

/** The light that comes in over the threshold. */
export function drawDoorway(ctx: Ctx, room: Room): void {
  const { x, y, w, h } = room.layout.door;
  // With the view enabled no base is laid here, and the light falls on what is already painted.
  if (!room.view.enabled) {
    ctx.fillStyle = INK.floorB;
    ctx.fillRect(x, y, w, h);
  }
  ctx.fillStyle = INK.wallEdge;
  ctx.fillRect(x, y, w, 3);
  const warm = ctx.createLinearGradient(0, y, 0, y + h);
  warm.addColorStop(0, 'rgba(255, 226, 166, 0.26)');
  warm.addColorStop(0.45, 'rgba(246, 206, 146, 0.13)');
  warm.addColorStop(1, 'rgba(230, 180, 120, 0.03)');
  ctx.fillStyle = warm;
  ctx.fillRect(x + 2, y, w - 4, h);
  const sides = ctx.createLinearGradient(x, 0, x + w, 0);
  sides.addColorStop(0, 'rgba(0, 0, 0, 0.20)');
  sides.addColorStop(0.22, 'rgba(0, 0, 0, 0)');
  sides.addColorStop(0.78, 'rgba(0, 0, 0, 0)');
  sides.addColorStop(1, 'rgba(0, 0, 0, 0.20)');
  ctx.fillStyle = sides;
  ctx.fillRect(x, y, w, h);
}

const SOFT = 11;
const TIGHT = 3.5;
const FADE_STEPS = 6;

/** A shade beside a wall, dark at the wall; `dx` and `dy` say to which side it falls. */
function shade(ctx: Ctx, rect: Rect, dx: number, dy: number, alpha: number): void {
  const { x, y, w, h } = rect;
  // The gradient has to start at the edge that touches the wall. To the left of a wall at 100 with
  // a reach of 11, the rectangle covers 89 to 100 and the dark starts at 100. `dy` may be only 0
  // or 1, since the start is at the top.
  const from = { x: dx < 0 ? x + w : x, y };
  const dark = ctx.createLinearGradient(from.x, from.y, from.x + dx * w, from.y + dy * h);
  dark.addColorStop(0, `rgba(0, 0, 0, ${alpha})`);
  dark.addColorStop(1, 'rgba(0, 0, 0, 0)');
  ctx.fillStyle = dark;
  ctx.fillRect(x, y, w, h);
}

/** Where walls meet the floor it is darker. */
export function drawWallContactShadows(ctx: Ctx, room: Room): void {
  for (const { x, y, w, h } of [...room.backWalls, ...room.innerWalls]) {
    // The wide shade and the tight one lie over each other; right at the wall they darken together
    // by 1 - 0.66 * 0.58, about 0.62.
    shade(ctx, { x, y: y + h, w, h: SOFT }, 0, 1, 0.34);
    shade(ctx, { x, y: y + h, w, h: TIGHT }, 0, 1, 0.42);
  }
  for (const { x, y, w, h } of [...room.sideWalls, ...room.partitions.map(partitionBody)]) {
    shade(ctx, { x, y: y + h, w, h: SOFT }, 0, 1, 0.34);
    // Half the height is the limit, so that on a short wall the two faded ends meet without
    // overlapping: a height of 10 gives 5 for each end and nothing between.
    const fade = Math.min(12, h / 2);
    const step = fade / FADE_STEPS;
    for (const [reach, alpha] of [
      [SOFT, 0.34],
      [TIGHT, 0.42],
    ] as const) {
      const beside = (top: number, tall: number, strength: number) => {
        shade(ctx, { x: x - reach, y: top, w: reach, h: tall }, -1, 0, alpha * strength);
        shade(ctx, { x: x + w, y: top, w: reach, h: tall }, 1, 0, alpha * strength);
      };
      beside(y + fade, h - 2 * fade, 1);
      // Toward its ends the wall casts less.
      for (let i = 0; i < FADE_STEPS; i++) {
        // Taken at the middle of each step, this goes from 1/12 at the tip to 11/12 beside the
        // full middle part, so no step stands out.
        const strength = (i + 0.5) / FADE_STEPS;
        beside(y + i * step, step, strength);
        beside(y + h - (i + 1) * step, step, strength);
      }
    }
  }
}
