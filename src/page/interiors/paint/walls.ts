/** Walls that face the viewer: strips of the building's wall picture, with windows in the back one. */
import { INTERIOR_PALETTE as INK, WALL_LOOKS } from '../../../data/towns/interior-looks';
import { TILE } from '../../../rules/base/geometry';
import type { Rect } from '../../../rules/records/world';
import { BACK_FOOT, INNER_WALL_HEIGHT, WALL_HEIGHT } from '../projection';
import { type Room, WINDOWS, wallPicture } from '../room';
import { toned } from './wood';

type Ctx = CanvasRenderingContext2D;

/** In one picture of a wall. */
const BAYS = 4;

/** The wall stands on its bottom edge. */
export function drawWallStrip(ctx: Ctx, room: Room, wall: Rect, height = WALL_HEIGHT): void {
  const { view } = room;
  // Scale, both sides and the foot are taken from the row of the wall's lower edge, so the strip
  // meets the floor where the wall stands on the plan.
  const base = wall.y + wall.h;
  const scale = view.s(base);
  const left = Math.round(view.X(wall.x, base));
  // The difference of two rounded edges, not a rounded width: walls that share an edge on the same
  // row then meet without a gap or an overlap.
  const w = Math.round(view.X(wall.x + wall.w, base)) - left;
  const h = Math.round(height * scale);
  const foot = Math.round(view.Y(base));
  const top = foot - h;
  // Returns before the context is saved, so save and restore stay paired.
  if (w <= 0 || h <= 0) return;
  ctx.save();
  ctx.beginPath();
  ctx.rect(left, top, w, h);
  // The pictures may begin left of the strip and run past its right end; the clip cuts both.
  ctx.clip();
  const picture = wallPicture(room);
  if (picture) {
    // Keeps the picture's proportions at the wall's height. It must be at least 1, as the loop
    // below advances by it.
    const tile = Math.max(1, Math.round((picture.naturalWidth * h) / picture.naturalHeight));
    // Walls between rooms do not all begin with the same bay.
    const start = wall.y < BACK_FOOT ? 0 : ((wall.x + wall.y) / TILE) % BAYS;
    // A wall five tiles across and four down has start 9 % 4 = 1, so its first picture begins a
    // quarter of its width further left.
    for (let x = left - Math.round((start * tile) / BAYS); x < left + w; x += tile)
      ctx.drawImage(picture, x, top, tile, h);
  } else {
    ctx.fillStyle = INK.wall;
    ctx.fillRect(left, top, w, h);
    ctx.fillStyle = INK.wallEdge;
    ctx.fillRect(left, foot - 4, w, 4);
  }
  const skirting = Math.max(2, Math.round(3 * scale));
  ctx.fillStyle = INK.woodDark;
  ctx.fillRect(left, foot - skirting, w, skirting);
  ctx.fillStyle = 'rgba(0, 0, 0, 0.30)';
  ctx.fillRect(left, foot - 1, w, 1);
  // Comes last, so that the picture, the skirting and the line at the foot are all shaded
  // together.
  shadeWallStrip(ctx, left, top, w, h);
  ctx.restore();
}

function shadeWallStrip(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  // Gradients are placed in canvas coordinates, hence from y to y + h. A faint warm light fades
  // out by 55% of the height, then the shadow grows down to the foot.
  const shade = ctx.createLinearGradient(0, y, 0, y + h);
  shade.addColorStop(0, 'rgba(255, 240, 214, 0.05)');
  shade.addColorStop(0.55, 'rgba(0, 0, 0, 0)');
  shade.addColorStop(1, 'rgba(0, 0, 0, 0.38)');
  ctx.fillStyle = shade;
  ctx.fillRect(x, y, w, h);
}

/**
 * World pixels. With its top at 34 and a height of 23, a window ends 11 above the floor.
 */
const WINDOW_WIDTH = 44;
const WINDOW_HEIGHT = 23;
/** Above the foot of the wall. */
const WINDOW_TOP = 34;

/** Papered lattice windows, which glow by day. */
export function drawBackWindows(ctx: Ctx, { view, width, hasWindows }: Room): void {
  if (!hasWindows) return;
  // In the view with depth this is 2.0572: frame 4, bar 1, and a window of 91 by 47 pixels.
  const scale = view.s(BACK_FOOT);
  const frame = Math.round(2 * scale);
  const bar = Math.max(1, Math.round(0.65 * scale));
  const w = Math.round(WINDOW_WIDTH * scale);
  const h = Math.round(WINDOW_HEIGHT * scale);
  const y = Math.round(view.Y(BACK_FOOT) - WINDOW_TOP * scale);
  for (const share of WINDOWS) {
    const x = Math.round(view.X(width * share - WINDOW_WIDTH / 2, BACK_FOOT));
    const box = (colour: string, dx: number, dy: number, bw: number, bh: number) => {
      ctx.fillStyle = colour;
      ctx.fillRect(x + dx, y + dy, bw, bh);
    };
    // A full rectangle; the paper laid over it leaves just the border as a frame.
    box('#392e24', -frame, -frame, w + 2 * frame, h + 2 * frame);
    box('#d2c8a4', 0, 0, w, h);
    box('rgba(255, 239, 192, 0.23)', 0, 0, w, Math.round(h / 2));
    // Five uprights and two crossbars make six columns and three rows.
    for (let i = 1; i <= 5; i++) box('#79674b', Math.round((w * i) / 6), 0, bar, h);
    for (let i = 1; i <= 2; i++) box('#79674b', 0, Math.round((h * i) / 3), w, bar);
    const sill = Math.round(3 * scale);
    box('#9a8059', -sill, h + frame, w + 2 * sill, frame);
    box('rgba(0, 0, 0, 0.28)', -sill, h + 2 * frame, w + 2 * sill, 1);
  }
}

/** An opening in a wall between rooms: posts, a lintel and a low threshold. */
export function drawDoorFrame(ctx: Ctx, room: Room, gap: Rect): void {
  const { view } = room;
  const base = gap.y + gap.h;
  const scale = view.s(base);
  const left = Math.round(view.X(gap.x, base));
  const right = Math.round(view.X(gap.x + gap.w, base));
  const foot = Math.round(view.Y(base));
  const height = Math.round(INNER_WALL_HEIGHT * scale);
  const top = foot - height;
  const w = right - left;
  const lintel = Math.max(3, Math.round(14 * scale));
  const post = Math.max(3, Math.round(7 * scale));
  const sill = Math.max(2, Math.round(3 * scale));
  const { rail } = WALL_LOOKS[room.look];
  const box = (colour: string, x: number, y: number, bw: number, bh: number) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x, y, bw, bh);
  };
  const picture = wallPicture(room);
  if (picture) {
    const { naturalWidth, naturalHeight } = picture;
    // Takes the top quarter of the picture, and more of its width the wider the opening: with a
    // lintel of 14, an opening of 28 shows half the width and one of 56 the whole.
    ctx.drawImage(picture, 0, 0, (naturalWidth * w) / (4 * lintel), naturalHeight / 4, left, top, w, lintel);
  } else box(INK.woodDark, left, top, w, lintel);
  box(toned(rail, 0.5), left, top + lintel, w, 2);
  // Drawn after the lintel, so the posts cover its ends. The right one is set back by its own
  // width to stay within the opening.
  for (const x of [left, right - post]) {
    box(toned(rail, 0.85), x, top, post, height);
    box(toned(rail, 1.15), x + 1, top, 2, height);
    box(toned(rail, 0.5), x + post - 2, top, 2, height);
  }
  box(toned(rail, 0.5), left, foot - sill, w, sill);
  box(toned(rail, 1), left, foot - sill, w, 1);
}
