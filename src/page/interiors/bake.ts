/**
 * What never moves is painted once: the floor from above, then the whole room with its outer walls in depth, and each
 * wall between rooms as a picture of its own, because people walk in front of it and behind it.
 */
import { TILE } from '../../rules/base/geometry';
import { loadImage } from '../kit/image-cache';
import {
  drawDoorFloor,
  drawDoorway,
  drawFloorLightPatches,
  drawInteriorFloor,
  drawPlankWash,
  drawWallContactShadows,
} from './paint/floor';
import { drawFrontWall } from './paint/front';
import { drawAtDepth, drawPropShadow, isFlat, MAT_PATH, type Piece } from './paint/furniture';
import { drawFurnitureForm } from './paint/furniture-forms';
import { drawPartitionWall, drawSills, PARTITION_HEIGHT } from './paint/partitions';
import { drawFlatInteriorWalls, drawInteriorSideWall } from './paint/side-walls';
import { drawTatami } from './paint/tatami';
import { drawBackWindows, drawDoorFrame, drawWallStrip } from './paint/walls';
import { BACK_FOOT, INNER_WALL_HEIGHT, WALL_HEIGHT } from './projection';
import { isUpright, type Room, wallPicture } from './room';

type Ctx = CanvasRenderingContext2D;

/** A wall between rooms, painted where it stands in the picture of the room. */
export interface WallSprite {
  canvas: HTMLCanvasElement;
  x: number;
  y: number;
  /**
   * The foot of the wall, in the world's y and not in pixels of the picture.
   */
  depth: number;
  /** High enough to hide people behind it. */
  isHigh: boolean;
}

export interface BakedRoom {
  canvas: HTMLCanvasElement;
  /** Where the canvas lies in the picture of the room. */
  top: number;
  /**
   * Empty for a room seen flat, whose walls are painted into the canvas itself.
   */
  walls: WallSprite[];
}

/** The floor is laid out in strips this deep. */
const STRIP = 4;

/**
 * Sizes are rounded up and are at least 1, since a canvas without width or height cannot be drawn
 * onto another. Smoothing is switched off after sizing, because setting the size resets the
 * context.
 */
function makeCanvas(w: number, h: number): Ctx {
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.ceil(w));
  canvas.height = Math.max(1, Math.ceil(h));
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('2D canvas context unavailable');
  ctx.imageSmoothingEnabled = false;
  return ctx;
}

export function bakeRoom(room: Room, pieces: readonly Piece[]): BakedRoom {
  return room.view.enabled ? bakeDiorama(room, pieces) : bakeFlatRoom(room, pieces);
}

/**
 * The floor is painted in plan on a canvas of its own and only then laid into depth. Backdrop,
 * floor, walls and doorway follow from back to front, each covering what it overlaps.
 */
function bakeDiorama(room: Room, pieces: readonly Piece[]): BakedRoom {
  const { view, width, height, layout } = room;
  const floor = makeCanvas(width, height);
  paintFloor(floor, room, pieces);
  const ctx = makeCanvas(view.Wd, view.Hd);
  makeBackdrop(ctx, room)(ctx, 0, 0, view.Wd, view.Hd);
  projectFloor(ctx, room, floor.canvas);
  for (const wall of room.backWalls) drawWallStrip(ctx, room, wall);
  drawBackWindows(ctx, room);
  for (const wall of room.sideWalls) drawInteriorSideWall(ctx, room, wall);
  drawAtDepth(ctx, view, layout.door.x, layout.door.y, () => drawDoorway(ctx, room));
  return { canvas: ctx.canvas, top: 0, walls: wallSprites(room) };
}

/** World pixels of the dark around the house, over which the light before its front fades. */
const BACKDROP = 640;
/**
 * Place 0.5 is the front line of the room. The gradient spans 1280 pixels, so the warm band starts
 * about 26 pixels behind that line (0.48) and has dimmed to its second brown about 77 in front of
 * it (0.56).
 */
const BACKDROP_STOPS = [
  [0, '#171311'],
  [0.48, '#0d0a09'],
  [0.5, '#3a2a1d'],
  [0.56, '#20170f'],
  [0.74, '#0c0908'],
  [1, '#151211'],
] as const;

const SIDE_STOPS = [
  [0, 'rgba(0, 0, 0, 0.55)'],
  [0.22, 'rgba(0, 0, 0, 0)'],
  [0.78, 'rgba(0, 0, 0, 0)'],
  [1, 'rgba(0, 0, 0, 0.55)'],
] as const;

export type Backdrop = (ctx: Ctx, x: number, y: number, w: number, h: number) => void;

/** The dark in which the building stands, with a warm band along its open front that is lost to both sides. */
export function makeBackdrop(ctx: Ctx, { view, front }: Room): Backdrop {
  // The gradients are fixed to the picture of the room, not to the rectangle filled later. Areas
  // painted by separate calls therefore join without a seam, as long as the target uses the same
  // coordinates.
  const line = view.Y(front);
  const middle = view.Wd / 2;
  const dark = ctx.createLinearGradient(0, line - BACKDROP, 0, line + BACKDROP);
  for (const [place, colour] of BACKDROP_STOPS) dark.addColorStop(place, colour);
  const sides = ctx.createLinearGradient(middle - BACKDROP, 0, middle + BACKDROP, 0);
  for (const [place, colour] of SIDE_STOPS) sides.addColorStop(place, colour);
  return (target, x, y, w, h) => {
    if (w <= 0 || h <= 0) return;
    target.fillStyle = dark;
    target.fillRect(x, y, w, h);
    target.fillStyle = sides;
    target.fillRect(x, y, w, h);
  };
}

/**
 * The order is that of the layers: light patches fall over planks and tatami, while loose mats,
 * sills and shadows come on top of the light.
 */
function paintFloor(ctx: Ctx, room: Room, pieces: readonly Piece[]): void {
  const mats = room.furniture.filter(isFlat);
  drawInteriorFloor(ctx, room);
  drawDoorFloor(ctx, room);
  drawPlankWash(ctx, room);
  for (const mat of mats) if (mat.kind === 'tatami') drawTatami(ctx, room, mat);
  drawFloorLightPatches(ctx, room);
  drawMats(ctx, room);
  drawSills(ctx, room);
  drawWallContactShadows(ctx, room);
  // Outside of the front wall there is only the threshold.
  const { door } = room.layout;
  // Clears the row in front of the house to both sides of the door. The cleared parts are
  // transparent, so the backdrop shows through once the floor is projected. The second rectangle
  // is wider than needed, and the canvas edge cuts it off.
  ctx.clearRect(0, room.front, door.x, TILE);
  ctx.clearRect(door.x + door.w, room.front, room.width, TILE);
  for (const { prop, isHanging, depth } of pieces) {
    // Only a piece whose depth is its own foot throws a shadow on the floor; one sorted at another
    // depth, hanging, or in the topmost row of tiles does not.
    const stands = !isHanging && prop.y >= TILE && depth === prop.y + prop.h;
    if (stands) drawPropShadow(ctx, prop);
  }
}

function drawMats(ctx: Ctx, { furniture }: Room): void {
  const picture = loadImage(MAT_PATH);
  for (const mat of furniture) {
    if (mat.kind !== 'mat') continue;
    ctx.fillStyle = 'rgba(0, 0, 0, 0.22)';
    // Drawn before the mat, which covers most of it: one pixel is left below and one at the lower
    // right.
    ctx.fillRect(mat.x + 1, mat.y + mat.h - 1, mat.w, 2);
    if (picture) ctx.drawImage(picture, mat.x, mat.y, mat.w, mat.h);
    else drawFurnitureForm(ctx, mat, 0);
  }
}

function projectFloor(ctx: Ctx, { view, width, height }: Room, floor: HTMLCanvasElement): void {
  for (let row = BACK_FOOT; row < height; row += STRIP) {
    // The last strip may be shallower: from row 98 of 100 it takes 2 rows instead of 4.
    const next = Math.min(row + STRIP, height);
    const top = Math.round(view.Y(row));
    // Both edges are rounded before they are subtracted, so each strip ends where the next begins.
    // Edges at 10.4 and 13.6 give a top of 10 and a height of 4, and the next strip starts at 14.
    // Rounding the height by itself could leave gaps.
    const tall = Math.round(view.Y(next)) - top;
    if (tall <= 0) continue;
    const middle = (row + next) / 2;
    const wide = Math.round(width * view.s(middle));
    ctx.drawImage(floor, 0, row, width, next - row, Math.round(view.X(0, middle)), top, wide, tall);
  }
}

/** Everything is seen from above and the walls rise over the top of the plan. */
function bakeFlatRoom(room: Room, pieces: readonly Piece[]): BakedRoom {
  const ctx = makeCanvas(room.width, room.height + WALL_HEIGHT);
  // Puts y 0 at the top of the plan, with the walls above it at negative y. The returned `top`
  // must match this shift.
  ctx.translate(0, WALL_HEIGHT);
  makeBackdrop(ctx, room)(ctx, 0, -WALL_HEIGHT, room.width, room.height + WALL_HEIGHT);
  drawInteriorFloor(ctx, room);
  for (const mat of room.furniture) if (mat.kind === 'tatami') drawTatami(ctx, room, mat);
  drawMats(ctx, room);
  drawFlatInteriorWalls(ctx, room, wallPicture(room));
  drawDoorway(ctx, room);
  for (const { prop, isHanging } of pieces) if (!isHanging && prop.y >= TILE) drawPropShadow(ctx, prop);
  return { canvas: ctx.canvas, top: -WALL_HEIGHT, walls: [] };
}

function wallSprites(room: Room): WallSprite[] {
  const { view, layout, height, front } = room;
  const sprite = (
    depth: number,
    box: { left: number; top: number; right: number; bottom: number },
    paint: (ctx: Ctx) => void,
    isHigh = false,
  ): WallSprite => {
    // The corner is rounded down and the size up, so nothing is cut off: a box from 10.6 to 20.2
    // starts at 10 and is 11 wide. The shift by -x, -y lets the painters go on using the
    // coordinates of the whole picture.
    const [x, y] = [Math.floor(box.left), Math.floor(box.top)];
    const ctx = makeCanvas(box.right - x, box.bottom - y);
    ctx.translate(-x, -y);
    paint(ctx);
    return { canvas: ctx.canvas, x, y, depth, isHigh };
  };
  // For walls that run across the view: the whole face is measured at the depth of its foot, with
  // a pixel to spare on each side.
  const strip = ({ x, y, w, h }: { x: number; y: number; w: number; h: number }) => ({
    left: view.X(x, y + h) - 1,
    right: view.X(x + w, y + h) + 1,
    top: view.Y(y + h) - INNER_WALL_HEIGHT * view.s(y + h) - 1,
    bottom: view.Y(y + h) + 1,
  });
  // Depths are the near edges of the walls. The front wall takes height + 1, which puts it beyond
  // any foot inside the room.
  return [
    ...room.innerWalls.map((wall) =>
      sprite(wall.y + wall.h, strip(wall), (ctx) => drawWallStrip(ctx, room, wall, INNER_WALL_HEIGHT), true),
    ),
    ...layout.gaps
      .filter((gap) => !isUpright(gap))
      .map((gap) => sprite(gap.y + gap.h, strip(gap), (ctx) => drawDoorFrame(ctx, room, gap), true)),
    ...room.partitions.map((wall) => {
      const end = wall.y + wall.h;
      // A partition runs away from the viewer, so its two ends differ in scale and it may lean to
      // either side; the box therefore takes the outermost of both ends. Its back is held at
      // BACK_FOOT, where the projected floor begins.
      const back = Math.max(wall.y, BACK_FOOT);
      const margin = 10 * view.s(end);
      const box = {
        left: Math.min(view.X(wall.x, back), view.X(wall.x, end)) - margin,
        right: Math.max(view.X(wall.x + wall.w, back), view.X(wall.x + wall.w, end)) + margin,
        top: view.Y(back) - (PARTITION_HEIGHT + 8) * view.s(back),
        bottom: view.Y(end) + margin,
      };
      return sprite(end, box, (ctx) => drawPartitionWall(ctx, room, wall));
    }),
    sprite(height + 1, { left: 0, right: view.Wd, top: view.Y(front) - 2, bottom: view.Hd }, (ctx) =>
      drawFrontWall(ctx, room),
    ),
  ];
}
