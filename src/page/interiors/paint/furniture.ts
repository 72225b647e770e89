/** The furniture of a building: its pictures, where each piece stands in the order of depth, and its shadow. */
import {
  FURNITURE_HEIGHTS,
  FURNITURE_OF_BUILDINGS,
  HANGING_PICTURES,
  LIGHT_RADIUS,
  USUAL_FURNITURE_HEIGHT,
  WALL_LOOKS,
} from '../../../data/towns/interior-looks';
import { TILE } from '../../../rules/base/geometry';
import type { MapProp, Point, Rect } from '../../../rules/records/world';
import { loadImage } from '../../kit/image-cache';
import type { DioramaProjection } from '../projection';
import { BACK_FOOT, INNER_WALL_HEIGHT, WALL_HEIGHT } from '../projection';
import type { Room } from '../room';
import { drawFurnitureForm } from './furniture-forms';
import { toned } from './wood';

type Ctx = CanvasRenderingContext2D;

export interface Piece {
  readonly prop: MapProp;
  readonly path: string;
  readonly isHanging: boolean;
  /** How far it lights the room, in world pixels; 0 for what does not burn. */
  readonly light: number;
  /** Its place in the order in which things are drawn. */
  readonly depth: number;
}

const FLAT = new Set(['tatami', 'mat']);
/** What lies on the floor is painted with it. */
export const isFlat = ({ kind }: MapProp): boolean => FLAT.has(kind);

const HORSE_HEIGHT = 44;
/** How high above the foot of a wall things hang: on the back wall, and on the lower walls between rooms. */
const HANGING_TOPS = { scroll: [82, 58], other: [76, 52] } as const;
/** Seen from straight above, the walls between rooms are no higher than a tile. */
const FLAT_HANGING = { top: 30, tallest: 26 };
const WALL_SHELF: Rect = { x: 0, y: 0, w: 30, h: 20 };

/** Square things that cast a square shadow on the wall. */
const FRAMED = new Set(['kakemono', 'print', 'signboard']);

export const MAT_PATH = 'interior/mat.png';

function furniturePath({ kind, variant = 0, x, y, w, h }: MapProp, { layout, width }: Room): string {
  const building = layout.kind;
  const hanging = HANGING_PICTURES[kind];
  if (hanging) return `interior/${hanging[variant % hanging.length]}.png`;
  if (kind === 'horse') return `interior/horse-${variant % 2}.png`;
  if (kind === 'mat') return MAT_PATH;
  if (kind === 'bookshelf' && h > w) return 'interior/bookshelf-side.png';
  // The two shelves of the store hold different goods.
  if (kind === 'goods' && building === 'store' && x > width / 2) return 'interior/goods-3q-store-right.png';
  // On the wall of the tavern stands sake, on its table a game.
  if (kind === 'goods' && building === 'tavern' && y > TILE) return 'interior/goods-3q-tavern.png';
  const ofBuilding = FURNITURE_OF_BUILDINGS[kind]?.includes(building) ? `-${building}` : '';
  return `interior/${kind}-3q${ofBuilding}.png`;
}

const within = (a: Rect, b: Rect): boolean =>
  a.x >= b.x && a.y >= b.y && a.x + a.w <= b.x + b.w && a.y + a.h <= b.y + b.h;

/** Half of a body that has just come in. */
const HALF_BODY = 10;

/** A jar or a broom may have been left anywhere; before the door it would hide whoever comes in. */
const hidesEntrance = ({ x, y, w, h }: Rect, { spawn }: Room['layout']): boolean =>
  x < spawn.x + HALF_BODY && x + w > spawn.x - HALF_BODY && y + h > spawn.y;

export function standingPieces(room: Room): Piece[] {
  const { furniture, layout } = room;
  const tables = furniture.filter(({ kind }) => kind === 'lowtable');
  return furniture
    .filter((prop) => !isFlat(prop) && !hidesEntrance(prop, layout))
    .map((prop) => {
      const { kind, y, h } = prop;
      const isHanging = HANGING_PICTURES[kind] !== undefined;
      const table = tables.find((other) => other !== prop && within(prop, other));
      let depth = isHanging ? y : y + h;
      if (table) depth = table.y + table.h + 0.1;
      // The emperor sits in his throne, not behind it.
      if (kind === 'takamikura') depth -= 16;
      return { prop, path: furniturePath(prop, room), isHanging, light: LIGHT_RADIUS[kind] ?? 0, depth };
    });
}

const shared: Rect = { x: 0, y: 0, w: 0, h: 0 };

/** Where a picture stands on the ground of its piece, as wide as it; the answer is overwritten by the next one. */
function fitPropSprite(image: HTMLImageElement, { kind, x, y, w, h }: MapProp): Rect {
  const out = shared;
  const ratio = image.naturalHeight / image.naturalWidth;
  if (kind === 'horse') {
    out.h = HORSE_HEIGHT;
    out.w = HORSE_HEIGHT / ratio;
  } else {
    const isSideways = kind === 'bookshelf' && h > w;
    out.w = w;
    out.h = isSideways ? w * ratio : Math.min(w * ratio, FURNITURE_HEIGHTS[kind] ?? USUAL_FURNITURE_HEIGHT);
  }
  out.x = x + (w - out.w) / 2;
  out.y = y + h - out.h;
  return out;
}

/** The flame or lamp of a source, on its standing picture. */
export function lightOrigin({ prop, path }: Piece): Point {
  const image = loadImage(path);
  const { x, y, w, h } = image ? fitPropSprite(image, prop) : prop;
  return { x: x + w / 2, y: y + h / 2 };
}

/**
 * Runs `draw` in world coordinates for something that stands on row y: the whole thing has the scale of that row.
 * Its left edge x falls on a whole pixel.
 */
export function drawAtDepth(ctx: Ctx, view: DioramaProjection, x: number, y: number, draw: () => void): void {
  const scale = view.s(y);
  ctx.save();
  ctx.translate(Math.round(view.X(x, y)), Math.round(view.Y(y)));
  ctx.scale(scale, scale);
  ctx.translate(-x, -y);
  draw();
  ctx.restore();
}

export function drawPiece(ctx: Ctx, room: Room, piece: Piece, time: number): void {
  const { prop, path } = piece;
  const { view } = room;
  if (piece.isHanging) {
    drawHanging(ctx, room, piece, time);
    return;
  }
  const image = loadImage(path);
  const base = prop.y + prop.h;
  if (!image) {
    drawAtDepth(ctx, view, prop.x, base, () => drawFurnitureForm(ctx, prop, time));
    return;
  }
  const { x, y, w, h } = fitPropSprite(image, prop);
  const scale = view.s(base);
  const tall = Math.round(h * scale);
  const foot = Math.round(view.Y(base) - (base - y - h) * scale);
  ctx.drawImage(image, Math.round(view.X(x, base)), foot - tall, Math.round(w * scale), tall);
}

/** Here the walls are painted sliding doors, on which nothing can hang. */
const OF_DOORS: ReadonlySet<string> = new Set(['manor', 'palace']);
/** A bay of plaster between two posts: how far it reaches beside what hangs in it, and the width of a post. */
const BAY = 8;
const BAY_POST = 3;
/** Shares of the wall: its upper rail and the boards at its foot. */
const RAIL = 0.09;
const BOARDS = 0.3;

function drawPlasterBay(ctx: Ctx, { view, look }: Room, x: number, w: number, wall: number): void {
  const scale = view.s(wall);
  const tall = (wall <= BACK_FOOT ? WALL_HEIGHT : INNER_WALL_HEIGHT) * scale;
  const left = Math.round(view.X(x - BAY, wall));
  const wide = Math.round((w + 2 * BAY) * scale);
  const top = Math.round(view.Y(wall) - (1 - RAIL) * tall);
  const high = Math.round((1 - RAIL - BOARDS) * tall);
  const post = Math.round(BAY_POST * scale);
  const { rail } = WALL_LOOKS[look];
  const box = (colour: string, dx: number, dy: number, bw: number, bh: number) => {
    ctx.fillStyle = colour;
    ctx.fillRect(left + dx, top + dy, bw, bh);
  };
  box('#b9a47c', 0, 0, wide, high);
  box('rgba(40, 24, 16, 0.32)', 0, 0, wide, Math.round(3 * scale));
  for (const dx of [0, wide - post]) {
    box(toned(rail, 0.62), dx, 0, post, high);
    box(toned(rail, 1.05), dx + 1, 0, Math.max(1, post - 3), high);
  }
}

/** Hung at the height of the eyes on the wall behind its place. */
function drawHanging(ctx: Ctx, room: Room, { prop, path }: Piece, time: number): void {
  const { view } = room;
  const wall = prop.y;
  const scale = view.s(wall);
  const [back, inner] = HANGING_TOPS[prop.kind === 'kakemono' ? 'scroll' : 'other'];
  const isOnLowWall = wall > BACK_FOOT && !view.enabled;
  const rise = isOnLowWall ? FLAT_HANGING.top : wall <= BACK_FOOT ? back : inner;
  const size = prop.kind === 'kamidana' ? WALL_SHELF : prop;
  const fit = isOnLowWall ? Math.min(1, FLAT_HANGING.tallest / size.h) : 1;
  const [w, h] = [size.w * fit, size.h * fit];
  const x = Math.round(view.X(prop.x, wall));
  const y = Math.round(view.Y(wall) - rise * scale);
  if (view.enabled && OF_DOORS.has(room.look)) drawPlasterBay(ctx, room, prop.x, w, wall);
  const image = loadImage(path);
  if (image) {
    if (FRAMED.has(prop.kind)) {
      ctx.fillStyle = 'rgba(0, 0, 0, 0.22)';
      ctx.fillRect(x + 3, y + 4, Math.round(w * scale) - 3, Math.round(h * scale) - 2);
    }
    ctx.drawImage(image, x, y, Math.round(w * scale), Math.round(h * scale));
    return;
  }
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  ctx.translate(-prop.x, -prop.y);
  drawFurnitureForm(ctx, prop, time);
  ctx.restore();
}

/** A soft pool under the piece and a darker one at its foot, painted onto the floor. */
export function drawPropShadow(ctx: Ctx, { kind, x, y, w, h }: MapProp): void {
  const pool = ctx.createRadialGradient(0, 0, 0, 0, 0, 0.56 * w);
  pool.addColorStop(0, 'rgba(0, 0, 0, 0.40)');
  pool.addColorStop(0.6, 'rgba(0, 0, 0, 0.22)');
  pool.addColorStop(1, 'rgba(0, 0, 0, 0)');
  ctx.save();
  ctx.translate(x + w / 2, y + 0.72 * h);
  ctx.scale(1, Math.max(4, 0.34 * h) / (0.56 * w));
  ctx.fillStyle = pool;
  ctx.fillRect(-w, -w, 2 * w, 2 * w);
  ctx.restore();

  const wide = Math.max(9, 0.42 * w);
  const deep = Math.max(4.5, Math.min(0.3 * (FURNITURE_HEIGHTS[kind] ?? Math.max(h, 20)), 0.55 * wide));
  const cx = x + w / 2 + Math.max(2, 0.1 * w);
  const cy = y + h - Math.max(1, 0.22 * deep);
  for (const [share, alpha] of [
    [1, 0.2],
    [0.66, 0.24],
  ] as const) {
    ctx.fillStyle = `rgba(0, 0, 0, ${alpha})`;
    ctx.beginPath();
    ctx.ellipse(cx, cy, wide * share, deep * share, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
}
