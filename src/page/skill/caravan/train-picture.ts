/** The train on its road: oxen, carts and load, who walks beside them, and the band that comes nearer. */
import type { CaravanCover, CaravanRole } from '../../../data/undertakings/caravan';
import {
  CARAVAN_POSTS,
  CARAVAN_SHADOW_SPOTS,
  type CaravanGroundId,
  type CaravanSide,
} from '../../../data/undertakings/caravan-road';
import { clampBetween } from '../../../rules/base/rng';
import { loadImage } from '../../kit/image-cache';
import { softSpot } from '../../kit/soft-spot';
import { drawGroundShadow, drawStageFigure, inLight, type StageLight, type StagePerson } from '../../stage/people';
import { STAGE } from '../../stage/size';
import { drawArmedFigure } from './blades';

type Ctx = CanvasRenderingContext2D;

export const TRAIN_PICTURES = ['props/oxcart.png', 'scene-props/ox.png', 'props/strawbags.png'] as const;
const [CART, OX, BALES] = TRAIN_PICTURES;

export const HEIGHTS = { player: 176, guard: 160, bandit: 150, ghost: 128, merchant: 132 } as const;

export interface RoadCast {
  you: StagePerson;
  merchant: StagePerson;
  guards: readonly StagePerson[];
  outrider: StagePerson;
  bandits: readonly StagePerson[];
}

/** How the column goes at this moment. */
export interface Gait {
  /** Pixels of its way: wheels, hooves and feet follow them. */
  rolled: number;
  isMoving: boolean;
  /** How far it stands to the right of its place. */
  x: number;
  light: StageLight | undefined;
  /** Seconds for whoever stands and breathes. */
  clock: number;
}

const DAYLIGHT: StageLight = { air: '#ffffff' };
const PIXELS_PER_STEP = 11;

/** Undefined for whoever stands. */
const stepOf = ({ rolled, isMoving }: Gait): number | undefined => (isMoving ? rolled / PIXELS_PER_STEP : undefined);

const CARTS = [
  [352, 500],
  [628, 506],
] as const;
const CART_SCALE = 2.4;
const BALE = { width: 70, height: 64, step: 46 };
/** In the picture of the cart: the bed below its painted load, and the wheel in front of it. */
const BED = { top: 26, wheel: { x: 51, y: 31, r: 16.5 } } as const;
/** The middle of the bed, seen from the middle of a cart that rolls to the right. */
const BED_MIDDLE = -20;
/** Eight spokes: after an eighth of a turn the wheel looks as before. */
const WHEEL_PICTURES = 4;
const WAY_PER_WHEEL_PICTURE = (2 * Math.PI * BED.wheel.r * CART_SCALE) / (8 * WHEEL_PICTURES);

function paintPile(ctx: Ctx, x: number, foot: number): void {
  const [left, top] = [Math.round(x - BALE.width / 2), foot - BALE.height];
  const bales = loadImage(BALES);
  if (bales) {
    ctx.drawImage(bales, left, top, BALE.width, BALE.height);
    return;
  }
  ctx.fillStyle = '#c0a060';
  ctx.fillRect(left, top, BALE.width, BALE.height);
}

/** The load is shown by the bales alone: the cart's own is left out, so that what is lost is missing. */
function paintCart(ctx: Ctx, x: number, ground: number, piles: number, turn: number): void {
  ctx.imageSmoothingEnabled = true;
  for (let i = 0; i < piles; i++) paintPile(ctx, x + BED_MIDDLE + (i - 1) * BALE.step, ground - 48);
  const cart = loadImage(CART);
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
  const { x: hubX, y: hubY, r } = BED.wheel;
  ctx.imageSmoothingEnabled = false;
  // Its shaft points left; the road leads right.
  ctx.translate(Math.round(x + (w * CART_SCALE) / 2), Math.round(ground - h * CART_SCALE));
  ctx.scale(-CART_SCALE, CART_SCALE);
  ctx.save();
  ctx.beginPath();
  ctx.rect(0, BED.top, w, h - BED.top);
  ctx.clip();
  ctx.drawImage(cart, 0, 0);
  ctx.restore();
  ctx.beginPath();
  ctx.arc(hubX, hubY, r, 0, 2 * Math.PI);
  ctx.clip();
  ctx.translate(hubX, hubY);
  ctx.rotate((-turn * Math.PI) / (4 * WHEEL_PICTURES));
  ctx.drawImage(cart, -hubX, -hubY);
}

/** From the middle of a cart to the ends of the shafts between which its ox goes. */
const SHAFTS = 52;
const LEGS = { top: 54, swing: 0.13, pictures: 8 } as const;

/** The near legs swing one way, the far ones, in shade, the other. */
function paintOx(ctx: Ctx, ox: HTMLImageElement, moment: number | null): void {
  const { naturalWidth: w, naturalHeight: h } = ox;
  ctx.imageSmoothingEnabled = false;
  if (moment === null) {
    ctx.drawImage(ox, 0, 1);
    return;
  }
  const swing = LEGS.swing * Math.sin((2 * Math.PI * moment) / LEGS.pictures);
  for (const way of [-1, 1]) {
    ctx.save();
    ctx.translate(0, LEGS.top);
    ctx.transform(1, 0, way * swing, 1, 0, 0);
    ctx.drawImage(ox, 0, LEGS.top, w, h - LEGS.top, 0, 1, w, h - LEGS.top);
    ctx.restore();
    if (way === 1) continue;
    ctx.globalCompositeOperation = 'source-atop';
    ctx.fillStyle = 'rgba(20,12,16,0.4)';
    ctx.fillRect(0, 0, w + 12, h + 2);
    ctx.globalCompositeOperation = 'source-over';
  }
  ctx.drawImage(ox, 0, 0, w, LEGS.top + 2, 0, moment % 4 < 2 ? 0 : 1, w, LEGS.top + 2);
}

function drawOx(ctx: Ctx, { rolled, isMoving, light = DAYLIGHT }: Gait, x: number, ground: number): void {
  const ox = loadImage(OX);
  if (!ox) return;
  const { naturalWidth: w, naturalHeight: h } = ox;
  const [left, middle] = [x + SHAFTS, x + SHAFTS + Math.round(w / 2)];
  const moment = isMoving ? Math.floor((rolled + x) / 7) % LEGS.pictures : null;
  drawGroundShadow(ctx, middle + 6, ground, 62, 7);
  const picture = inLight(`ox ${moment}`, light, [middle, ground], [w + 12, h + 2], (lit) => paintOx(lit, ox, moment));
  if (picture) ctx.drawImage(picture, left, ground - h + 1);
}

export function drawCarts(ctx: Ctx, cargo: number, gait: Gait): void {
  const { rolled, light = DAYLIGHT } = gait;
  const shift = Math.round(gait.x);
  const piles = Math.ceil((cargo / 100) * 6);
  // What was painted without its pictures is not kept.
  const hasCome = loadImage(CART) !== undefined && loadImage(BALES) !== undefined;
  const turn = Math.floor(rolled / WAY_PER_WHEEL_PICTURE) % WHEEL_PICTURES;
  for (const [i, [place, ground]] of CARTS.entries()) {
    const x = place + shift;
    drawGroundShadow(ctx, x - 8, ground, 96, 9);
    const load = i === 0 ? Math.min(3, piles) : Math.max(0, piles - 3);
    const paint = (lit: Ctx) => paintCart(lit, 110, 136, load, turn);
    const picture = inLight(`cart ${load} ${turn} ${hasCome}`, light, [x, ground], [220, 140], paint);
    if (picture) ctx.drawImage(picture, x - 110, ground - 136);
  }
  // After both carts, for the first ox reaches for the load before it.
  for (const [x, ground] of CARTS) drawOx(ctx, gait, x + shift, ground);
}

/** With the merchant, who leads the first ox. */
export function drawTrain(ctx: Ctx, { merchant }: RoadCast, cargo: number, gait: Gait): void {
  const { x, light = DAYLIGHT, clock: breath } = gait;
  drawCarts(ctx, cargo, gait);
  const figure = { ...merchant, x: 852 + Math.round(x), y: 516, height: HEIGHTS.merchant, turned: true, light };
  drawStageFigure(ctx, { ...figure, step: stepOf(gait), breath });
}

/** Where a guard alone keeps watch: between the sides when he ranges. */
export const guardPost = (cover: CaravanCover): CaravanSide =>
  cover.van === 2 ? 'van' : cover.rear === 2 ? 'rear' : 'flank';

/** The men of one side, from the first to the last of all. */
export function postedGuards(cover: CaravanCover): { side: CaravanSide; x: number; y: number; index: number }[] {
  let index = 0;
  return (['van', 'flank', 'rear'] as const).flatMap((side) => {
    const [x, y] = CARAVAN_POSTS[side];
    return Array.from({ length: cover[side] }, (_, i) => ({
      side,
      x: i === 0 ? x - 34 : x + 34,
      y: i === 0 ? y : y - 8,
      index: index++,
    }));
  });
}

export const COMMANDER = { x: 244, y: 610 } as const;

/** `alert`: with drawn blades. */
export function drawGuards(
  ctx: Ctx,
  { you, guards }: RoadCast,
  role: CaravanRole,
  cover: CaravanCover,
  gait: Gait,
  alert: boolean,
): void {
  const { light = DAYLIGHT, clock: breath } = gait;
  const step = stepOf(gait);
  const draw = (person: StagePerson, x: number, y: number, height: number, looksBack: boolean) => {
    const figure = { ...person, x: x + gait.x, y, height, light, turned: !looksBack };
    if (alert) drawArmedFigure(ctx, figure, 'guard-mid');
    // Whoever looks back on the march still walks forward.
    else drawStageFigure(ctx, { ...figure, step, breath, turned: step !== undefined || !looksBack });
  };
  if (role === 'guard') {
    const side = guardPost(cover);
    const [x, y] = CARAVAN_POSTS[side];
    draw(you, x, y, HEIGHTS.player, side === 'rear');
    return;
  }
  for (const { side, x, y, index } of postedGuards(cover)) {
    draw(guards[index % guards.length]!, x, y, HEIGHTS.guard, side === 'rear');
  }
  draw(you, COMMANDER.x, COMMANDER.y, HEIGHTS.player, false);
}

const DUST = [
  [0, 'rgb(214,190,150)'],
  [1, 'rgba(214,190,150,0)'],
] as const;

function drawDust(ctx: Ctx, x: number, y: number, rx: number, ry: number, alpha: number): void {
  ctx.globalAlpha = alpha;
  ctx.drawImage(softSpot(DUST), x - rx, y - ry, 2 * rx, 2 * ry);
  ctx.globalAlpha = 1;
}

/** What wheels and hooves stir up. */
export function drawWheelDust(ctx: Ctx, { x, rolled }: Gait, haste: number): void {
  for (const [i, [cart, ground]] of CARTS.entries()) {
    const puff = (rolled / 40 + 0.5 * i) % 1;
    drawDust(ctx, cart + x - 60 - 70 * puff, ground - 4, 26 + 40 * puff, 8 + 12 * puff, 0.5 * haste * (1 - puff));
  }
}

/** Somebody sent ahead, `t` seconds after the order; he comes back with what he has seen. */
export function drawOutrider(ctx: Ctx, { outrider }: RoadCast, t: number, { light }: Gait): void {
  const isBack = t > 0.85;
  const x = isBack ? 1040 - 330 * (t - 0.85) : 740 + 400 * t;
  const figure = { ...outrider, x, y: 548, height: HEIGHTS.merchant, light, turned: !isBack };
  drawStageFigure(ctx, { ...figure, step: 15 * t });
}

const EMBER = [
  [0, 'rgb(255,196,110)'],
  [1, 'rgba(255,140,50,0)'],
] as const;

/** The fires that he counts, in the land behind. */
export function drawTheirFires(ctx: Ctx, ground: CaravanGroundId, count: number, t: number, clock: number): void {
  const spot = CARAVAN_SHADOW_SPOTS[ground];
  if (!spot) return;
  for (let i = 0; i < count; i++) {
    const [x, y] = [spot[0] + 34 * (i - (count - 1) / 2), spot[1] - 26 - 9 * (i % 2)];
    ctx.globalAlpha = clampBetween(3 * (t - 0.4 - 0.12 * i), 0, 0.85 + 0.15 * Math.sin(9 * clock + i));
    ctx.drawImage(softSpot(EMBER), x - 15, y - 15, 30, 30);
    ctx.fillStyle = '#fdf0c0';
    ctx.fillRect(x - 1, y - 2, 3, 4);
  }
  ctx.globalAlpha = 1;
}

/** The band behind the train: nearer, larger and plainer the bolder it is. */
export function drawShadowBand(
  ctx: Ctx,
  { bandits }: RoadCast,
  ground: CaravanGroundId,
  strength: number,
  bold: number,
  gait: Gait,
): void {
  const spot = CARAVAN_SHADOW_SPOTS[ground];
  if (!spot || bold < 3) return;
  const [x, y] = spot;
  const near = clampBetween((bold - 2) / 6, 0, 1);
  const height = Math.round(52 + 66 * near);
  drawDust(ctx, x, y, 1.4 * (40 + 30 * near), 11, 2 * (0.12 + 0.12 * near));
  const count = Math.min(3, strength);
  for (let i = 0; i < count; i++) {
    drawStageFigure(ctx, {
      ...bandits[i % bandits.length]!,
      light: gait.light,
      x: x + (i - (count - 1) / 2) * 0.55 * height,
      y: y + (i % 2) * 6,
      height,
      turned: gait.isMoving || x <= STAGE.width / 2,
      step: gait.isMoving ? (1.4 * gait.rolled) / PIXELS_PER_STEP + 3 * i : undefined,
      alpha: 0.45 + 0.5 * near,
    });
  }
}

/** One bale of the pile, as it is carried off. */
const SINGLE_BALE = { x: 24, y: 0, w: 45, h: 25 } as const;

export function drawCarriedBale(ctx: Ctx, x: number, y: number): void {
  const bales = loadImage(BALES);
  const { x: left, y: top, w, h } = SINGLE_BALE;
  if (bales) ctx.drawImage(bales, left, top, w, h, Math.round(x - w / 2), Math.round(y - h), w, h);
}
