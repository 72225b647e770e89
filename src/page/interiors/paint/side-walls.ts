/** The outer walls on both sides, seen along their length: slice behind slice, lighter toward the viewer. */
import { INTERIOR_PALETTE, type Rgb, WALL_LOOKS, type WallLook } from '../../../data/towns/interior-looks';
import { clampBetween } from '../../../rules/base/rng';
import type { Rect } from '../../../rules/records/world';
import { BACK_FOOT, WALL_HEIGHT } from '../projection';
import type { Room } from '../room';
import { colourRamp, lit, toned } from './wood';

type Ctx = CanvasRenderingContext2D;

const SLICE = 2;
const TONES = 40;
const POST_EVERY = 96;
const POST_DEPTH = 16;
/** The wall on the left catches the warm light, the one on the right lies in the shade. */
const LEFT_LIGHT: Rgb = [1.05, 1, 0.93];
const RIGHT_LIGHT: Rgb = [0.78, 0.82, 0.95];

/**
 * Each list is a ramp of TONES colours, darkest first, so one index fits them all.
 */
interface SidePalette {
  rail: string[];
  plaster: string[];
  wainscot: string[];
  post: string[];
  cap: string[];
  capPost: string[];
}

/**
 * Tints each material with the light of its side, then spreads it from 0.7 of that brightness to
 * the whole. This is done once per wall, so that the slices only look colours up.
 */
function sidePalette({ look }: Room, light: Rgb): SidePalette {
  const { rail, plaster, wainscot } = WALL_LOOKS[look];
  const tones = (base: Rgb, gain: number) => {
    const bright = lit([base[0] * light[0], base[1] * light[1], base[2] * light[2]], gain);
    return colourRamp(lit(bright, 0.7), bright, TONES);
  };
  return {
    rail: tones(rail, 0.9),
    plaster: tones(plaster, 1),
    wainscot: tones(wainscot, 0.8),
    post: tones(rail, 1.16),
    cap: tones(rail, 1.34),
    capPost: tones(rail, 1.55),
  };
}

/**
 * These two have to stand above CAP_GRAIN, which calls them while the module loads.
 */
const dark = (alpha: number) => `rgba(0, 0, 0, ${alpha})`;
const light = (alpha: number) => `rgba(255, 238, 208, ${alpha})`;

/** Grain along the top of the wall: place across it, and how much darker or lighter. */
const CAP_GRAIN: readonly (readonly [place: number, colour: string])[] = [
  [0.07, dark(0.14)],
  [0.13, light(0.09)],
  [0.24, dark(0.38)],
  [0.26, light(0.16)],
  [0.35, dark(0.13)],
  [0.44, light(0.08)],
  [0.52, dark(0.38)],
  [0.54, light(0.16)],
  [0.63, dark(0.1)],
  [0.71, light(0.09)],
  [0.79, dark(0.35)],
  [0.81, light(0.15)],
  [0.9, dark(0.16)],
];

/**
 * Paints the slices from the back wall to the front, each at its full height, so that a nearer one
 * covers what it hides of those behind. A wall with no depth between the back wall and the front
 * draws nothing, not even its end.
 */
export function drawInteriorSideWall(ctx: Ctx, room: Room, wall: Rect): void {
  const { view, width, height, front } = room;
  const isLeft = wall.x + wall.w / 2 < width / 2;
  const palette = sidePalette(room, isLeft ? LEFT_LIGHT : RIGHT_LIGHT);
  const from = Math.max(wall.y, BACK_FOOT);
  const to = Math.min(wall.y + wall.h, front);
  const box = (colour: string, x: number, y: number, w: number, h: number) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x, y, w, h);
  };
  for (let back = from; back < to; back += SLICE) {
    // The last slice may be thinner; that it ends exactly at `to` is what makes the test before
    // drawEnd come true.
    const row = Math.min(back + SLICE, to);
    const scale = view.s(row);
    const x = Math.round(view.X(wall.x, row));
    const w = Math.max(1, Math.round(view.X(wall.x + wall.w, row)) - x);
    const h = Math.round(WALL_HEIGHT * scale);
    const foot = Math.round(view.Y(row));
    const top = foot - h;
    const line = Math.max(1, Math.round(scale));
    // Halfway between the foot of the back wall and the full height of the room, 0.5 * 39 rounds
    // to tone 20; the clamp keeps rows outside that span on the ramp.
    const tone = clampBetween(Math.round(((row - BACK_FOOT) / (height - BACK_FOOT)) * (TONES - 1)), 0, TONES - 1);
    // Posts are counted from the back end of this wall: with slices of 2, the first 8 of each 48
    // are post.
    const alongPost = (row - from) % POST_EVERY;
    const isPost = alongPost < POST_DEPTH;

    // Measured up from the foot: at a height of 100 the boards take 34, the plaster 52 and the
    // rail the top 14. drawEnd uses the same 0.14 for its beam, so the two meet.
    const railEnd = foot - Math.round(0.86 * h);
    const boardsTop = foot - Math.round(0.34 * h);
    box(palette.rail[tone]!, x, top, w, railEnd - top);
    box((isPost ? palette.post : palette.plaster)[tone]!, x, railEnd, w, boardsTop - railEnd);
    box((isPost ? palette.post : palette.wainscot)[tone]!, x, boardsTop, w, foot - boardsTop);

    box(dark(0.32), x, railEnd, w, line);
    box(light(0.13), x, boardsTop - line, w, line);
    box(dark(0.26), x, boardsTop, w, line);
    for (const [quarter, alpha] of [
      [1, 0.07],
      [2, 0.13],
      [3, 0.07],
    ] as const) {
      const y = railEnd + Math.round(((boardsTop - railEnd) * quarter) / 4);
      box(dark(alpha), x, y, w, line);
      box(light(0.06), x, y + line, w, line);
    }
    const board = (foot - boardsTop) / 3;
    if (board > 1) {
      for (const i of [1, 2]) {
        const y = boardsTop + Math.round(board * i);
        box(dark(0.2), x, y, w, line);
        box(light(0.07), x, y + line, w, line);
      }
    }
    const shadow = Math.max(4, Math.round(0.22 * h));
    // Four bands darken toward the floor. Each ends where the rounding starts the next, so none
    // overlap or leave a gap: a shadow of 22 gives bands of 6, 5, 6 and 5.
    [0.06, 0.11, 0.18, 0.3].forEach((alpha, i) => {
      const y = foot - shadow + Math.round((shadow * i) / 4);
      box(dark(alpha), x, y, w, foot - shadow + Math.round((shadow * (i + 1)) / 4) - y);
    });
    box(dark(0.46), x, foot - line, w, line);

    // The top shows between the heights of the slice's back and front edges; where both round to
    // the same row there is nothing to paint.
    const capTop = Math.round(view.Y(back)) - Math.round(WALL_HEIGHT * view.s(back));
    const cap = top - capTop;
    if (cap >= 1) {
      box((isPost ? palette.capPost : palette.cap)[tone]!, x, capTop, w, cap);
      for (const [place, colour] of CAP_GRAIN) box(colour, x + Math.round(place * w), capTop, 1, cap);
      box(dark(0.34), isLeft ? x : x + w - 1, capTop, 1, cap);
      box('rgba(255, 235, 200, 0.18)', isLeft ? x + w - 1 : x, capTop, 1, cap);
      // True for the first and the last slice of a post, at 0 and 14, which marks a joint at both
      // its ends. The numbers go with SLICE and POST_DEPTH.
      if (alongPost < 2 || (alongPost >= 14 && alongPost < POST_DEPTH)) {
        box(dark(0.38), x, capTop, w, 1);
        box(light(0.15), x, capTop + 1, w, 1);
      }
    }
    if (row === to) drawEnd(box, WALL_LOOKS[room.look], x, top, w, h, scale, isLeft);
  }
}

type Box = (colour: string, x: number, y: number, w: number, h: number) => void;

/** The end of the wall that faces the viewer is closed with a thick post under the rail. */
function drawEnd(
  box: Box,
  { rail }: WallLook,
  x: number,
  y: number,
  w: number,
  h: number,
  scale: number,
  isLeft: boolean,
): void {
  const gain = isLeft ? 1 : 0.78;
  const beam = Math.round(0.14 * h);
  const foot = Math.round(7 * scale);
  box(toned(rail, 0.92 * gain), x, y, w, h);
  for (const [share, alpha] of [
    [0.14, 0.08],
    [0.31, 0.16],
    [0.46, 0.07],
    [0.62, 0.13],
    [0.83, 0.1],
  ] as const) {
    box(dark(alpha), x + Math.round(share * w), y + beam, 1, h - beam);
    box(light(0.06), x + Math.round(share * w) + 1, y + beam, 1, h - beam);
  }
  const edge = Math.round(4 * scale);
  box(isLeft ? light(0.14) : dark(0.16), x + w - edge, y + beam, edge, h - beam);
  box(isLeft ? dark(0.16) : light(0.1), x, y + beam, edge, h - beam);
  // The beam and the foot come after the grain and the edge strips, which run down to the floor:
  // the foot has to cover their ends.
  box(toned(rail, 1.16 * gain), x, y, w, beam);
  box(light(0.2), x, y, w, 2);
  box(dark(0.4), x, y + beam - 2, w, 3);
  box(toned(rail, 0.6 * gain), x, y + h - foot, w, foot);
  box(light(0.1), x, y + h - foot, w, 1);
  box(dark(0.5), isLeft ? x : x + w - 1, y, 1, h);
  box(dark(0.5), isLeft ? x + w - 1 : x, y, 1, h);
}

/** All walls of the view from above, where only those that face the viewer show more than their top. */
export function drawFlatInteriorWalls(ctx: Ctx, room: Room, picture: HTMLImageElement | undefined): void {
  const { wall: fill, wallEdge, paper, paperBar, post } = INTERIOR_PALETTE;
  const box: Box = (colour, x, y, w, h) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x, y, w, h);
  };
  for (const wall of room.layout.props) {
    if (wall.kind !== 'wall') continue;
    const { x, y, w, h } = wall;
    // Only these show a face: walls that run across the room, except one at the front edge, of
    // which just the top is seen.
    const isLevel = w > h && y < room.front;
    if (!isLevel) {
      // Only the outer walls meet the back wall, which rises over the plan.
      const rise = h > w && y <= BACK_FOOT ? WALL_HEIGHT : 0;
      box(fill, x, y - rise, w, h + rise);
      if (h > w) box(wallEdge, x === 0 ? x + w - 3 : x, y - rise, 3, h + rise);
      else box(wallEdge, x, y, w, 3);
      continue;
    }
    // The back wall stands on its lower edge and rises above its ground; inner walls keep to
    // theirs.
    const tall = y < BACK_FOOT ? WALL_HEIGHT : h;
    if (picture) {
      ctx.save();
      ctx.beginPath();
      ctx.rect(x, y + h - tall, w, tall);
      ctx.clip();
      const tile = Math.round((picture.naturalWidth * tall) / picture.naturalHeight);
      for (let at = x; at < x + w; at += tile) ctx.drawImage(picture, at, y + h - tall, tile, tall);
      ctx.restore();
      continue;
    }
    box(fill, x, y, w, h);
    box(wallEdge, x, y + h - 4, w, 4);
    // Paper sheets 30 wide stand every 44, each with a post 5 before it: a wall 100 wide gets them
    // at 8 and 52.
    for (let panel = x + 8; panel < x + w - 12; panel += 44) {
      box(paper, panel, y + 8, 30, h - 16);
      box(paperBar, panel + 14, y + 8, 1, h - 16);
      box(paperBar, panel, y + Math.round(h / 2), 30, 1);
      box(post, panel - 5, y + 4, 3, h - 4);
    }
  }
}
