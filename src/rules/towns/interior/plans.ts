/** Divides a building into rooms with inner walls and doorways, and leads people through them. */
import { TILE, tileRect } from '../../base/geometry';
import type { InteriorLayout, RoomDoorway } from '../../records/interior';
import type { MapProp, Point, Rect } from '../../records/world';

type RoomType = 'living' | 'reception' | 'bedroom' | 'bath' | 'banquet' | 'audience' | 'lobby';

/** Tiles. */
export interface PlanRoom {
  type: RoomType;
  tx: number;
  ty: number;
  tw: number;
  th: number;
}

export interface FloorPlan {
  walls: MapProp[];
  /** In the order in which they are furnished. */
  rooms: PlanRoom[];
  gaps: Rect[];
  graphRooms: RoomDoorway[];
  hall?: Rect;
  /** Floor that furniture leaves free beside that at the doorways. */
  extraKeepouts: Rect[];
}

/** Rooms side by side, as wide as given or sharing what is left. */
interface Band {
  h: number;
  rooms: readonly { type: RoomType; w?: number }[];
}

interface HallPlan {
  primary: RoomType;
  primaryH: number;
  /** From the back to the front; the last room of a wing reaches the front wall, whatever its height. */
  left: readonly { type: RoomType; h: number }[];
  right: readonly { type: RoomType; h: number }[];
}

export const roomRect = ({ tx, ty, tw, th }: PlanRoom): Rect => tileRect(tx, ty, tw, th);

/** The left one of the two columns of the front door. */
export const doorColumn = (tilesX: number): number => Math.floor(tilesX / 2) - 1;

const wall = (tx: number, ty: number, tw: number, th: number): MapProp => ({
  kind: 'wall',
  ...tileRect(tx, ty, tw, th),
});

/** Bands of rooms, one behind the other; the front door opens into the last. */
export function planRoomStrips(tilesX: number, tilesY: number, bands: readonly Band[]): FloorPlan {
  const plan: FloorPlan = { walls: [], rooms: [], gaps: [], graphRooms: [], extraKeepouts: [] };
  let top = 1;
  const strips = bands.map((band, i) => {
    const strip = layBand(plan, band, top, tilesX - 2, i === bands.length - 1);
    top += band.h + 1;
    return strip;
  });
  strips.slice(0, -1).forEach((upper, i) => {
    joinBands(plan, upper, strips[i + 1]!, tilesX, tilesY);
  });
  return plan;
}

function layBand(plan: FloorPlan, band: Band, top: number, innerWidth: number, isLast: boolean): PlanRoom[] {
  const sharing = band.rooms.filter((room) => room.w === undefined).length;
  const given = band.rooms.reduce((sum, room) => sum + (room.w ?? 0), 0);
  const shared = innerWidth - (band.rooms.length - 1) - given;
  let column = 1;
  let served = 0;
  const strip = band.rooms.map(({ type, w }) => {
    const width = w ?? Math.floor(shared / sharing) + (served++ < shared % sharing ? 1 : 0);
    const room = { type, tx: column, ty: top, tw: width, th: band.h };
    column += width + 1;
    return room;
  });
  plan.rooms.push(...strip);
  for (const room of strip.slice(0, -1)) {
    const x = room.tx + room.tw;
    if (isLast) plan.gaps.push(openPartition(plan, x, top, band.h));
    else plan.walls.push(wall(x, top, 1, band.h));
  }
  return strip;
}

/** A doorway in the middle of a partition, with wall above and below it. */
function openPartition(plan: FloorPlan, x: number, top: number, height: number): Rect {
  const opening = Math.min(2, height);
  const start = top + Math.floor((height - opening) / 2);
  const end = start + opening;
  if (start > top) plan.walls.push(wall(x, top, 1, start - top));
  if (end < top + height) plan.walls.push(wall(x, end, 1, top + height - end));
  return tileRect(x, start, 1, opening);
}

/** The wall between two bands: each room behind it opens to the room before it that it faces most. */
function joinBands(
  plan: FloorPlan,
  upper: readonly PlanRoom[],
  lower: readonly PlanRoom[],
  tilesX: number,
  tilesY: number,
): void {
  const row = upper[0]!.ty + upper[0]!.th;
  const isOpen = new Set<number>();
  for (const room of upper) {
    let from = 0;
    let to = 0;
    for (const facing of lower) {
      const a = Math.max(room.tx, facing.tx);
      const b = Math.min(room.tx + room.tw, facing.tx + facing.tw);
      if (b - a > to - from) [from, to] = [a, b];
    }
    if (to === from) continue;
    const width = Math.min(2, to - from);
    const column = Math.min(to - width, Math.max(from, Math.floor((from + to) / 2) - 1));
    for (let i = 0; i < width; i++) isOpen.add(column + i);
    const middle = TILE * column + (TILE * width) / 2;
    plan.gaps.push(tileRect(column, row, width, 1));
    plan.graphRooms.push({
      rect: roomRect(room),
      inside: { x: middle, y: TILE * row - TILE / 2 },
      outside: { x: middle, y: TILE * (row + 1) + TILE / 2 },
    });
    plan.extraKeepouts.push(tileRect(column, row, width, tilesY - 1 - row));
  }
  let start = 1;
  for (let column = 1; column <= tilesX - 1; column++) {
    if (column < tilesX - 1 && !isOpen.has(column)) continue;
    if (column > start) plan.walls.push(wall(start, row, column - start, 1));
    start = column + 1;
  }
}

/** One room across the back, a hall from the front door up to it, and wings of rooms on both sides of the hall. */
export function planHallAndWings(tilesX: number, tilesY: number, spec: HallPlan): FloorPlan {
  const d = doorColumn(tilesX);
  const row = spec.primaryH + 1;
  const middle = TILE * (d + 1);
  const primary: PlanRoom = { type: spec.primary, tx: 1, ty: 1, tw: tilesX - 2, th: spec.primaryH };
  const hall = tileRect(d, row, 2, tilesY - 1 - row);
  const plan: FloorPlan = {
    walls: [wall(1, row, d - 1, 1), wall(d + 2, row, tilesX - d - 3, 1)],
    rooms: [primary],
    gaps: [tileRect(d, row, 2, 1)],
    graphRooms: [
      {
        rect: roomRect(primary),
        inside: { x: middle, y: TILE * row - TILE / 2 },
        outside: { x: middle, y: TILE * (row + 1) + TILE / 2 },
      },
    ],
    hall,
    extraKeepouts: [hall],
  };
  if (spec.primary === 'audience') plan.extraKeepouts.push(tileRect(d, 3, 2, row - 3));
  layWing(plan, spec.left, row + 1, tilesY, { column: 1, width: d - 2, wallColumn: d - 1 }, middle);
  layWing(plan, spec.right, row + 1, tilesY, { column: d + 3, width: tilesX - d - 4, wallColumn: d + 2 }, middle);
  return plan;
}

function layWing(
  plan: FloorPlan,
  rooms: HallPlan['left'],
  firstRow: number,
  tilesY: number,
  { column, width, wallColumn }: { column: number; width: number; wallColumn: number },
  hallMiddle: number,
): void {
  const innerWall: MapProp[] = [];
  const besideWall = wallColumn > column ? wallColumn - 1 : wallColumn + 1;
  let top = firstRow;
  let closedFrom = firstRow;
  rooms.forEach(({ type, h }, i) => {
    const isLast = i === rooms.length - 1;
    const room: PlanRoom = { type, tx: column, ty: top, tw: width, th: isLast ? tilesY - 1 - top : h };
    const opening = Math.min(2, room.th);
    const start = top + Math.floor((room.th - opening) / 2);
    const y = TILE * start + (TILE * opening) / 2;
    plan.rooms.push(room);
    plan.gaps.push(tileRect(wallColumn, start, 1, opening));
    plan.graphRooms.push({
      rect: roomRect(room),
      inside: { x: TILE * besideWall + TILE / 2, y },
      outside: { x: hallMiddle, y },
    });
    if (start > closedFrom) innerWall.push(wall(wallColumn, closedFrom, 1, start - closedFrom));
    closedFrom = start + opening;
    if (!isLast) plan.walls.push(wall(column, top + room.th, width, 1));
    top += room.th + 1;
  });
  if (closedFrom < tilesY - 1) innerWall.push(wall(wallColumn, closedFrom, 1, tilesY - 1 - closedFrom));
  plan.walls.push(...innerWall);
}

const contains = (rect: Rect, point: Point): boolean =>
  rect.x <= point.x && point.x < rect.x + rect.w && rect.y <= point.y && point.y < rect.y + rect.h;

/** The points to walk to one after another: out of one room, into the other, then to the goal. */
export function routeThroughDoors(layout: Pick<InteriorLayout, 'paths'>, from: Point, to: Point): Point[] {
  const leaving = layout.paths.rooms.find((room) => contains(room.rect, from));
  const entering = layout.paths.rooms.find((room) => contains(room.rect, to));
  const way: Point[] = [];
  if (leaving !== entering) {
    if (leaving) way.push(leaving.inside, leaving.outside);
    if (entering) way.push(entering.outside, entering.inside);
  }
  return [...way, to].map((point) => ({ ...point }));
}
