/**
 * Walls between rooms that run away from the viewer. They are cut down to breast height, so that one sees into
 * the rooms behind them.
 */
import { WALL_LOOKS } from '../../../data/towns/interior-looks';
import { clampBetween } from '../../../rules/base/rng';
import type { Rect } from '../../../rules/records/world';
import { BACK_FOOT } from '../projection';
import { isUpright, type Room } from '../room';
import { toned } from './wood';

type Ctx = CanvasRenderingContext2D;

export const PARTITION_HEIGHT = 40;
/** The wall fills the middle of its ground. */
const MARGIN = 0.2;
const SLICE = 2;
const POST = 10;
const POST_EVERY = 96;
/** Between the boards of the top, as shares of its width. */
const SEAMS = [0.34, 0.67] as const;
/** Of the height: where the boards of the lower half begin. */
const WAINSCOT = 0.42;
const OUTLINE = '#1d1410';

export const partitionBody = ({ x, y, w, h }: Rect): Rect => ({ x: x + MARGIN * w, y, w: (1 - 2 * MARGIN) * w, h });

export function drawPartitionWall(ctx: Ctx, room: Room, wall: Rect): void {
  const { view, width, height, look } = room;
  const { rail, plaster, wainscot } = WALL_LOOKS[look];
  const body = partitionBody(wall);
  const back = Math.max(wall.y, BACK_FOOT);
  const end = wall.y + wall.h;
  // The side that is turned to the middle of the room shows, and the wall on the right lies in the shade.
  const isLeft = wall.x + wall.w / 2 < width / 2;
  const side = isLeft ? body.x + body.w : body.x;
  const light = (y: number) =>
    (isLeft ? 1 : 0.86) * (0.72 + 0.28 * clampBetween((y - BACK_FOOT) / (height - BACK_FOOT), 0, 1));
  const isPost = (y: number) => (y - back) % POST_EVERY < POST || end - y <= POST;
  const left = (y: number) => Math.round(view.X(body.x, y));
  const right = (y: number) => Math.round(view.X(body.x + body.w, y));
  const top = (y: number) => Math.round(view.Y(y) - PARTITION_HEIGHT * view.s(y));
  const box = (colour: string, x: number, y: number, w: number, h: number) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x, y, w, h);
  };

  for (let row = back; row < end; row += SLICE) {
    const next = Math.min(row + SLICE, end);
    const gain = light(next);
    const a = Math.round(view.X(side, row));
    const b = Math.round(view.X(side, next));
    const x = Math.min(a, b);
    const w = Math.max(1, Math.abs(a - b));
    const y = top(next);
    const foot = Math.round(view.Y(next));
    const boards = foot - Math.round(WAINSCOT * (foot - y));
    box(toned(isPost(row) ? rail : plaster, 0.7 * gain), x, y, w, boards - y);
    box(toned(isPost(row) ? rail : wainscot, 0.62 * gain), x, boards, w, foot - boards);
    box('rgba(0, 0, 0, 0.4)', x, foot - 3, w, 3);
  }

  for (let row = back; row < end; row += SLICE) {
    const next = Math.min(row + SLICE, end);
    const gain = light(next);
    const [x, y] = [left(next), top(row)];
    const w = right(next) - x;
    const h = top(next) - y;
    if (h <= 0) continue;
    box(toned(rail, (isPost(row) ? 1.32 : 1.14) * gain), x, y, w, h);
    for (const share of SEAMS) box('rgba(0, 0, 0, 0.22)', x + Math.round(share * w), y, 1, h);
    box(OUTLINE, x, y, 1, h);
    box(OUTLINE, x + w - 1, y, 1, h);
    box('rgba(255, 238, 208, 0.3)', isLeft ? x + w - 3 : x + 1, y, 2, h);
    const joint = (row - back) % POST_EVERY;
    if (joint === POST || (joint === 0 && row > back) || (end - row <= POST && end - row > POST - SLICE)) {
      box('rgba(0, 0, 0, 0.34)', x, y, w, 1);
    }
  }
  box(OUTLINE, left(back), top(back), right(back) - left(back), 1);

  // The end that faces the viewer is a post as thick as the wall.
  const gain = light(end);
  const scale = view.s(end);
  const [x, y] = [left(end), top(end)];
  const w = right(end) - x;
  const h = Math.round(view.Y(end)) - y;
  const lip = Math.round(3 * scale);
  const sill = Math.round(5 * scale);
  box(toned(rail, 0.9 * gain), x, y, w, h);
  for (const [share, alpha] of [
    [0.18, 0.1],
    [0.38, 0.16],
    [0.57, 0.08],
    [0.79, 0.14],
  ] as const) {
    box(`rgba(0, 0, 0, ${alpha})`, x + Math.round(share * w), y + lip, 1, h - lip);
  }
  box('rgba(255, 238, 208, 0.16)', isLeft ? x + w - 4 : x + 1, y + lip, 3, h - lip - sill);
  box('rgba(0, 0, 0, 0.2)', isLeft ? x + 1 : x + w - 4, y + lip, 3, h - lip - sill);
  box(toned(rail, 1.2 * gain), x, y, w, lip);
  box('rgba(0, 0, 0, 0.34)', x, y + lip, w, 2);
  box(toned(rail, 0.55 * gain), x, y + h - sill, w, sill);
  box(OUTLINE, x, y, 1, h);
  box(OUTLINE, x + w - 1, y, 1, h);
  box(OUTLINE, x, y + h - 1, w, 1);
}

/** The floor of the openings in inner walls: a worn board between the rooms. */
export function drawSills(ctx: Ctx, { layout, look }: Room): void {
  const { rail } = WALL_LOOKS[look];
  for (const gap of layout.gaps) {
    if (!isUpright(gap)) continue;
    const { x, y, w, h } = partitionBody(gap);
    ctx.fillStyle = toned(rail, 0.78);
    ctx.fillRect(Math.round(x), y, Math.round(w), h);
    ctx.fillStyle = 'rgba(255, 238, 208, 0.2)';
    ctx.fillRect(Math.round(x) + 1, y, 1, h);
    ctx.fillStyle = 'rgba(0, 0, 0, 0.3)';
    ctx.fillRect(Math.round(x), y, 1, h);
    ctx.fillRect(Math.round(x + w) - 1, y, 1, h);
    for (const share of SEAMS) ctx.fillRect(Math.round(x + share * w), y, 1, h);
  }
}
