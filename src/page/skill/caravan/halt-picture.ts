/** The train at rest: the post where two ways part, and the fire of an evening. */
import {
  CARAVAN_GROUND_BACKDROPS,
  CARAVAN_GROUND_GLYPHS,
  type CaravanGroundId,
} from '../../../data/undertakings/caravan-road';
import { box } from '../../kit/brush';
import { loadImage } from '../../kit/image-cache';
import { sealFont, washi } from '../../kit/lettering';
import { softSpot } from '../../kit/soft-spot';
import { drawGroundShadow, drawStageFigure, type StageLight, type StagePerson } from '../../stage/people';
import { STAGE } from '../../stage/size';

type Ctx = CanvasRenderingContext2D;

const BOARD = { width: 224, height: 146, frame: 7, left: [244, 492], top: 232 } as const;
const POST = { x: 480, width: 14, foot: 560 } as const;
/** Of each backdrop, the part that tells most of it. */
const VIEW = { y: 150, height: 400 } as const;

const views = new Map<CaravanGroundId, HTMLCanvasElement>();

function viewOf(ground: CaravanGroundId): HTMLCanvasElement | undefined {
  const known = views.get(ground);
  if (known) return known;
  const picture = loadImage(CARAVAN_GROUND_BACKDROPS[ground]);
  if (!picture) return undefined;
  const [w, h] = [BOARD.width - 2 * BOARD.frame, BOARD.height - 2 * BOARD.frame];
  const canvas = Object.assign(document.createElement('canvas'), { width: w, height: h });
  const ctx = canvas.getContext('2d');
  if (!ctx) return undefined;
  ctx.imageSmoothingQuality = 'high';
  const wide = (VIEW.height * w) / h;
  ctx.drawImage(picture, (picture.naturalWidth - wide) / 2, VIEW.y, wide, VIEW.height, 0, 0, w, h);
  views.set(ground, canvas);
  return canvas;
}

/** A painted board for each way, on one post. */
export function drawSignpost(ctx: Ctx, ways: readonly CaravanGroundId[], pointed: number, clock: number): void {
  drawGroundShadow(ctx, POST.x + 8, POST.foot, 22, 5);
  box(ctx, '#14110f', POST.x - POST.width / 2 - 2, BOARD.top - 20, POST.width + 4, POST.foot - BOARD.top + 20);
  box(ctx, '#6b4c34', POST.x - POST.width / 2, BOARD.top - 18, POST.width, POST.foot - BOARD.top + 16);
  box(ctx, '#8a6746', POST.x - POST.width / 2, BOARD.top - 18, 4, POST.foot - BOARD.top + 16);
  for (const [i, ground] of ways.entries()) {
    const [x, y] = [BOARD.left[i]!, BOARD.top - (i === pointed ? 3 : 0)];
    const { width, height, frame } = BOARD;
    box(ctx, '#14110f', x - 2, y - 2, width + 4, height + 4);
    box(ctx, '#7d5a3b', x, y, width, height);
    box(ctx, '#9b7550', x, y, width, 3);
    const view = viewOf(ground);
    if (view) ctx.drawImage(view, x + frame, y + frame);
    const glow = i === pointed ? 1 : 0.35 + 0.35 * Math.sin(4 * clock);
    ctx.strokeStyle = `rgba(230,193,78,${glow})`;
    ctx.lineWidth = 2;
    ctx.strokeRect(x + frame - 1, y + frame - 1, width - 2 * frame + 2, height - 2 * frame + 2);
    // The same sign as on the way above, so that it is learnt.
    box(ctx, '#14110f', x + frame, y + height - frame - 36, 36, 36);
    ctx.font = sealFont(26);
    ctx.textAlign = 'center';
    ctx.fillStyle = washi(1);
    ctx.fillText(CARAVAN_GROUND_GLYPHS[ground], x + frame + 18, y + height - frame - 9);
  }
}

/** The board at a place of the stage, or -1. */
export function boardAt({ x, y }: { x: number; y: number }): number {
  if (y < BOARD.top || y > BOARD.top + BOARD.height) return -1;
  return BOARD.left.findIndex((left) => x >= left && x <= left + BOARD.width);
}

const FIRELIGHT = [
  [0, 'rgb(255,170,80)'],
  [1, 'rgba(255,150,60,0)'],
] as const;

export function drawFireGlow(ctx: Ctx, x: number, y: number, clock: number): void {
  const r = 150 + 8 * Math.sin(9 * clock) + 5 * Math.sin(23 * clock);
  ctx.globalAlpha = 0.26 + 0.04 * Math.sin(13 * clock);
  ctx.drawImage(softSpot(FIRELIGHT), x - r, y - r, 2 * r, 2 * r);
  ctx.globalAlpha = 1;
}

const FIRE = { x: 470, y: 604 } as const;
/** Colours from the outer flame to its heart, with their share of its height and width. */
const FLAMES = [
  ['#c1362f', 1, 1],
  ['#e8802e', 0.78, 0.74],
  ['#f4c04e', 0.52, 0.46],
  ['#fdf0c0', 0.26, 0.22],
] as const;

function drawFire(ctx: Ctx, clock: number): void {
  const { x, y } = FIRE;
  for (const [dx, dy, w] of [
    [-24, -2, 48],
    [-18, -8, 36],
  ] as const) {
    box(ctx, '#14110f', x + dx - 2, y + dy - 2, w + 4, 10);
    box(ctx, '#5b3d28', x + dx, y + dy, w, 6);
  }
  for (const [colour, high, wide] of FLAMES) {
    ctx.fillStyle = colour;
    for (let column = -9; column <= 9; column++) {
      const share = Math.abs(column) / (9 * wide);
      if (share > 1) continue;
      const lick = 0.75 + 0.25 * Math.sin(11 * clock + 1.9 * column) + 0.12 * Math.sin(23 * clock + column);
      const tall = 2 * Math.round(26 * high * (1 - share * share) * lick);
      ctx.fillRect(x + 2 * column - 1, y - 6 - tall, 2, tall);
    }
  }
}

/** Of the night under the open sky, with the fire in the midst of the men. */
export const CAMP_LIGHT: StageLight = {
  air: '#5f6a9c',
  lamp: { x: FIRE.x, y: FIRE.y, reach: 330, colour: '#ffd39c' },
};

const SEATS = [
  { x: 360, y: 606, turned: true },
  { x: 580, y: 608, turned: false },
  { x: 650, y: 596, turned: false },
  { x: 292, y: 592, turned: true },
] as const;

/** Everybody whom the fire gathers, sitting. */
export function drawCamp(ctx: Ctx, people: readonly StagePerson[], clock: number): void {
  drawFireGlow(ctx, FIRE.x, FIRE.y - 30, clock);
  for (const [i, person] of people.slice(0, SEATS.length).entries()) {
    drawStageFigure(ctx, { ...person, ...SEATS[i]!, height: 150, light: CAMP_LIGHT });
  }
  drawFire(ctx, clock);
}

/** The sky of that night over a place that was painted by day. */
export function drawNightSky(ctx: Ctx): void {
  ctx.globalCompositeOperation = 'multiply';
  box(ctx, '#4a5590', 0, 0, STAGE.width, STAGE.height);
  ctx.globalCompositeOperation = 'source-over';
}
