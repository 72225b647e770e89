/** The train on its road: carts and load, who walks beside them, and the band that comes nearer. */
import {
  CARAVAN_GROUND_SKY,
  CARAVAN_PALETTE,
  CARAVAN_POSTS,
  CARAVAN_SHADOW_SPOTS,
  type CaravanGroundId,
  type CaravanSide,
} from '../../../data/undertakings/caravan-road';
import { clampBetween } from '../../../rules/base/rng';
import { softSpot } from '../../kit/soft-spot';
import { drawGroundShadow, drawStageFigure, inLight, type StageLight, type StagePerson } from '../../stage/people';
import { STAGE } from '../../stage/size';

type Ctx = CanvasRenderingContext2D;

/** The hour of each picture, as it falls on whoever stands in it. */
export const GROUND_LIGHT: Readonly<Partial<Record<CaravanGroundId | 'nightcamp', StageLight>>> = {
  forest: { air: '#d3dfc4' },
  pass: { air: '#dcd4dc' },
  waystation: { air: '#9c8fb4', lamp: { x: 506, y: 430, reach: 440, colour: '#ffdcae' } },
  nightcamp: { air: '#6672a6', lamp: { x: 612, y: 500, reach: 300, colour: '#ffd09a' } },
};

export const HEIGHTS = { player: 176, guard: 160, bandit: 150, ghost: 128, merchant: 132 } as const;

/** Pictures of the duel are wider than the stage; their middle is shown. */
export function drawGround(ctx: Ctx, ground: CaravanGroundId, picture: HTMLImageElement | undefined): void {
  if (picture) {
    ctx.drawImage(picture, Math.round((STAGE.width - picture.naturalWidth) / 2), 0);
    return;
  }
  const [above, below, earth] = CARAVAN_GROUND_SKY[ground];
  const sky = ctx.createLinearGradient(0, 0, 0, 420);
  sky.addColorStop(0, above);
  sky.addColorStop(1, below);
  ctx.fillStyle = sky;
  ctx.fillRect(0, 0, STAGE.width, 420);
  ctx.fillStyle = earth;
  ctx.fillRect(0, 420, STAGE.width, STAGE.height - 420);
}

const CARTS = [
  [352, 500],
  [628, 506],
] as const;
const CART_SCALE = 2.4;
const BALE = { width: 70, height: 64, step: 46 };
/** In the picture of the cart: the bed below its painted load, and the wheel in front of it. */
const BED = { top: 26, wheel: [51, 31, 16.5] } as const;
/** The middle of the bed, seen from the middle of a cart that rolls to the right. */
const BED_MIDDLE = -20;

function drawPile(ctx: Ctx, bales: HTMLImageElement | undefined, x: number, foot: number): void {
  const [left, top] = [Math.round(x - BALE.width / 2), foot - BALE.height];
  if (bales) ctx.drawImage(bales, left, top, BALE.width, BALE.height);
  else {
    ctx.fillStyle = '#c0a060';
    ctx.fillRect(left, top, BALE.width, BALE.height);
  }
}

/** The load is shown by the bales alone: the cart's own is left out, so that what is lost is missing. */
function drawCart(ctx: Ctx, { cart, bales }: RoadCast, x: number, ground: number, piles: number): void {
  const crisp = !ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = true;
  for (let i = 0; i < piles; i++) drawPile(ctx, bales, x + BED_MIDDLE + (i - 1) * BALE.step, ground - 48);
  ctx.imageSmoothingEnabled = !crisp;
  if (!cart) {
    ctx.fillStyle = '#5a4230';
    ctx.fillRect(x - 90, ground - 50, 180, 22);
    ctx.fillStyle = '#14110f';
    for (const dx of [-50, 50]) {
      ctx.beginPath();
      ctx.arc(x + dx, ground - 20, 20, 0, 2 * Math.PI);
      ctx.fill();
    }
    return;
  }
  const { naturalWidth: w, naturalHeight: h } = cart;
  ctx.save();
  // Its shaft points left; the road leads right.
  ctx.translate(Math.round(x + (w * CART_SCALE) / 2), Math.round(ground - h * CART_SCALE));
  ctx.scale(-CART_SCALE, CART_SCALE);
  ctx.beginPath();
  ctx.rect(0, BED.top, w, h - BED.top);
  ctx.arc(...BED.wheel, 0, 2 * Math.PI);
  ctx.clip();
  ctx.drawImage(cart, 0, 0);
  ctx.restore();
}

export interface RoadCast {
  you: StagePerson;
  merchant: StagePerson;
  guards: readonly StagePerson[];
  bandits: readonly StagePerson[];
  cart: HTMLImageElement | undefined;
  bales: HTMLImageElement | undefined;
  ox: HTMLImageElement | undefined;
  /** That of the ground, from `GROUND_LIGHT`. */
  light: StageLight | undefined;
}

/** From the middle of a cart to the ends of the shafts between which its ox goes. */
const SHAFTS = 52;

function drawOx(ctx: Ctx, { ox, light }: RoadCast, x: number, ground: number): void {
  if (!ox) return;
  const { naturalWidth: w, naturalHeight: h } = ox;
  const [left, middle] = [x + SHAFTS, x + SHAFTS + Math.round(w / 2)];
  drawGroundShadow(ctx, middle + 6, ground, 62, 7);
  const picture = light && inLight('ox', light, [middle, ground], [w, h], (lit) => lit.drawImage(ox, 0, 0));
  ctx.drawImage(picture ?? ox, left, ground - h + 2);
}

export function drawTrain(ctx: Ctx, cast: RoadCast, cargo: number): void {
  const { merchant, light } = cast;
  const piles = Math.ceil((cargo / 100) * 6);
  for (const [i, [x, ground]] of CARTS.entries()) {
    drawGroundShadow(ctx, x - 8, ground, 96, 9);
    const load = i === 0 ? Math.min(3, piles) : Math.max(0, piles - 3);
    const picture =
      light && cast.cart && cast.bales
        ? inLight(`cart ${load}`, light, [x, ground], [220, 140], (lit) => drawCart(lit, cast, 110, 136, load))
        : undefined;
    if (picture) ctx.drawImage(picture, x - 110, ground - 136);
    else drawCart(ctx, cast, x, ground, load);
  }
  // After both carts, for the first ox reaches for the load before it.
  for (const [x, ground] of CARTS) drawOx(ctx, cast, x, ground);
  drawStageFigure(ctx, { ...merchant, light, x: 726, y: 518, height: HEIGHTS.merchant, turned: true });
}

/** How many men stand where; for a guard, himself alone. */
export type Cover = Readonly<Record<CaravanSide, number>>;

export function drawGuards(ctx: Ctx, cast: RoadCast, role: 'guard' | 'command', cover: Cover): void {
  const { you, guards, light } = cast;
  if (role === 'guard') {
    const side = cover.van === 2 ? 'van' : cover.rear === 2 ? 'rear' : 'flank';
    const [x, y] = CARAVAN_POSTS[side];
    drawStageFigure(ctx, { ...you, light, x, y, height: HEIGHTS.player, turned: side !== 'rear' });
    return;
  }
  let next = 0;
  for (const side of ['van', 'flank', 'rear'] as const) {
    const [x, y] = CARAVAN_POSTS[side];
    for (let i = 0; i < cover[side]; i++) {
      const place = i === 0 ? { x: x - 34, y } : { x: x + 34, y: y - 8 };
      const body = guards[next++ % guards.length]!;
      drawStageFigure(ctx, { ...body, ...place, light, height: HEIGHTS.guard, turned: side !== 'rear' });
    }
  }
  drawStageFigure(ctx, { ...you, light, x: 244, y: 610, height: HEIGHTS.player, turned: true });
}

const DUST = [
  [0, 'rgb(214,190,150)'],
  [1, 'rgba(214,190,150,0)'],
] as const;

/** The band behind the train: nearer, larger and plainer the bolder it is. */
export function drawShadowBand(
  ctx: Ctx,
  { bandits, light }: RoadCast,
  ground: CaravanGroundId,
  strength: number,
  bold: number,
): void {
  const spot = CARAVAN_SHADOW_SPOTS[ground];
  if (!spot || bold < 3) return;
  const [x, y] = spot;
  const near = clampBetween((bold - 2) / 6, 0, 1);
  const height = Math.round(52 + 66 * near);
  const [rx, ry] = [40 + 30 * near, 8];
  ctx.globalAlpha = 2 * (0.12 + 0.12 * near);
  ctx.drawImage(softSpot(DUST), x - 1.4 * rx, y - 1.4 * ry, 2.8 * rx, 2.8 * ry);
  ctx.globalAlpha = 1;
  const count = Math.min(3, strength);
  for (let i = 0; i < count; i++) {
    drawStageFigure(ctx, {
      ...bandits[i % bandits.length]!,
      light,
      x: x + (i - (count - 1) / 2) * 0.55 * height,
      y: y + (i % 2) * 6,
      height,
      turned: x <= STAGE.width / 2,
      alpha: 0.45 + 0.5 * near,
    });
  }
}

/** Men of the band running in, `t` seconds after the order was given. */
export function drawStrikers(
  ctx: Ctx,
  { bandits, light }: RoadCast,
  side: CaravanSide,
  strength: number,
  t: number,
): void {
  const [postX, postY] = CARAVAN_POSTS[side];
  const run = Math.min(1, t / 0.45);
  const from = side === 'van' ? 1020 : side === 'rear' ? -60 : postX + 200;
  for (let i = 0; i < strength; i++) {
    const x = side === 'rear' ? postX - 44 - 40 * (i % 2) : postX + 66 + 44 * i;
    const y = postY + 12 + (side === 'rear' ? 9 * i : 10 * (i % 2));
    drawStageFigure(ctx, {
      ...bandits[i % bandits.length]!,
      light,
      x: from + (x - from) * run,
      y,
      height: HEIGHTS.bandit,
      turned: side === 'rear',
    });
  }
}

const GHOSTS_FROM: Readonly<Record<CaravanSide, number>> = { van: 900, flank: 700, rear: 52 };

/** Where the scouts saw them. */
export function drawScoutedStrike(
  ctx: Ctx,
  { bandits, light }: RoadCast,
  side: CaravanSide,
  strength: number,
  clock: number,
): void {
  const toTrain = side === 'rear' ? 44 : -44;
  for (let i = 0; i < Math.min(3, strength); i++) {
    drawStageFigure(ctx, {
      ...bandits[i % bandits.length]!,
      light,
      x: GHOSTS_FROM[side] + toTrain * i,
      y: CARAVAN_POSTS[side][1] + 8 + 8 * (i % 2),
      height: HEIGHTS.ghost,
      turned: side === 'rear',
      alpha: 0.675 + 0.125 * Math.sin(4 * clock),
    });
  }
}

export function drawAlarm(ctx: Ctx, clock: number): void {
  ctx.fillStyle = CARAVAN_PALETTE.vermillion;
  ctx.globalAlpha = 0.12 + 0.04 * Math.sin(4 * clock);
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  ctx.globalAlpha = 1;
}

const FIRELIGHT = [
  [0, 'rgb(255,170,80)'],
  [1, 'rgba(255,150,60,0)'],
] as const;

export function drawCampfire(ctx: Ctx, clock: number): void {
  const r = 150 + 8 * Math.sin(9 * clock) + 5 * Math.sin(23 * clock);
  ctx.globalAlpha = 0.26 + 0.04 * Math.sin(13 * clock);
  ctx.drawImage(softSpot(FIRELIGHT), 612 - r, 452 - r, 2 * r, 2 * r);
  ctx.globalAlpha = 1;
}

/** The raid on their camp, `t` seconds after the order. */
export function drawSortie(ctx: Ctx, { you, bandits, light }: RoadCast, isRepulsed: boolean, t: number): void {
  const e = Math.min(1, t / 0.6);
  for (const [i, [x, y]] of (
    [
      [700, 578],
      [770, 592],
    ] as const
  ).entries()) {
    const at = isRepulsed ? x : x + 140 * e;
    drawStageFigure(ctx, { ...bandits[i]!, light, x: at, y, height: HEIGHTS.bandit, turned: !isRepulsed });
  }
  drawStageFigure(ctx, { ...you, light, x: 280 + 120 * e, y: 592, height: HEIGHTS.player, turned: true });
}
