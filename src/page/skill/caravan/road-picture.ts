/** The land of a caravan's day: it passes while the carts roll, and mist parts one place from the next. */
import {
  CARAVAN_GROUND_BACKDROPS,
  CARAVAN_GROUND_SKY,
  CARAVAN_NIGHT_CAMP,
  CARAVAN_PALETTE,
  type CaravanGroundId,
} from '../../../data/undertakings/caravan-road';
import { clampBetween, hashUnit } from '../../../rules/base/rng';
import { loadImage } from '../../kit/image-cache';
import type { StageLight } from '../../stage/people';
import { STAGE } from '../../stage/size';

type Ctx = CanvasRenderingContext2D;

type RoadPlace = CaravanGroundId | 'nightcamp';

const PICTURES: Readonly<Record<RoadPlace, string>> = {
  ...CARAVAN_GROUND_BACKDROPS,
  nightcamp: CARAVAN_NIGHT_CAMP,
};
export const ROAD_PICTURES: readonly string[] = Object.values(PICTURES);

/** The hour of each picture, as it falls on whoever stands in it. */
export const PLACE_LIGHT: Readonly<Partial<Record<RoadPlace, StageLight>>> = {
  forest: { air: '#d3dfc4' },
  pass: { air: '#dcd4dc' },
  waystation: { air: '#9c8fb4', lamp: { x: 506, y: 430, reach: 440, colour: '#ffdcae' } },
  nightcamp: { air: '#6672a6', lamp: { x: 612, y: 500, reach: 300, colour: '#ffd09a' } },
};

/** Pictures of the duel are wider than the stage: they pass by as far as they reach. */
const FIRST_SEEN = 8;

const roomOf = (place: RoadPlace): number =>
  Math.max(0, (loadImage(PICTURES[place])?.naturalWidth ?? STAGE.width) - STAGE.width - FIRST_SEEN);

const passedBy = (place: RoadPlace, rolled: number): number => clampBetween(rolled, 0, roomOf(place));

/** Where a place cannot pass, the column crosses it, and comes in from so far behind. */
const COMES_FROM = -60;

/** How far to the right of its usual place the column stands, once it has rolled so far through this one. */
export function columnAt(place: RoadPlace, rolled: number): number {
  const room = roomOf(place);
  return room > 0 ? Math.max(0, rolled - room) : COMES_FROM + rolled;
}

export function drawPlace(ctx: Ctx, place: RoadPlace, rolled: number): void {
  const picture = loadImage(PICTURES[place]);
  if (picture) {
    const first = picture.naturalWidth > STAGE.width ? FIRST_SEEN : 0;
    ctx.drawImage(picture, -first - Math.round(passedBy(place, rolled)), 0);
    return;
  }
  const [above, below, earth] = CARAVAN_GROUND_SKY[place === 'nightcamp' ? 'road' : place];
  const sky = ctx.createLinearGradient(0, 0, 0, 420);
  sky.addColorStop(0, above);
  sky.addColorStop(1, below);
  ctx.fillStyle = sky;
  ctx.fillRect(0, 0, STAGE.width, 420);
  ctx.fillStyle = earth;
  ctx.fillRect(0, 420, STAGE.width, STAGE.height - 420);
}

const MIST = { width: 620, row: 32, core: 150, colours: ['#f4ecd6', '#efe3c4', '#f8f2e2'] } as const;
let mist: HTMLCanvasElement | undefined;

/** Bars with round ends, as painters lay them between two places of a scroll. */
function paintMist(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = MIST.width;
  canvas.height = STAGE.height;
  const ctx = canvas.getContext('2d')!;
  for (let row = -1; row * MIST.row < STAGE.height; row++) {
    const reach = (side: string) => MIST.core / 2 + (MIST.width / 2 - MIST.core / 2) * hashUnit(`mist ${side} ${row}`);
    const [left, right] = [MIST.width / 2 - reach('left'), MIST.width / 2 + reach('right')];
    const y = row * MIST.row;
    for (const [inset, colour] of [
      [0, '#d9c393'],
      [2, MIST.colours[(row + 1) % 3]!],
    ] as const) {
      ctx.fillStyle = colour;
      ctx.beginPath();
      ctx.roundRect(left + inset, y + inset, right - left - 2 * inset, MIST.row + 6 - 2 * inset, MIST.row / 2);
      ctx.fill();
    }
  }
  return canvas;
}

/** One place gives way to the next from the right; `t` runs from 0 to 1. */
export function drawNextPlace(ctx: Ctx, place: RoadPlace, rolled: number, t: number): void {
  const seam = Math.round(STAGE.width + MIST.width / 2 - t * (STAGE.width + MIST.width));
  if (seam < STAGE.width) {
    ctx.save();
    ctx.beginPath();
    ctx.rect(seam, 0, STAGE.width - seam, STAGE.height);
    ctx.clip();
    drawPlace(ctx, place, rolled);
    ctx.restore();
  }
  mist ??= paintMist();
  ctx.drawImage(mist, seam - MIST.width / 2, 0);
}

/** The light of a day that ends, from none to all of it. */
export function drawNightfall(ctx: Ctx, dark: number): void {
  if (dark <= 0) return;
  ctx.fillStyle = `rgba(18,20,44,${0.94 * dark})`;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
}

export function drawAlarm(ctx: Ctx, clock: number): void {
  ctx.fillStyle = CARAVAN_PALETTE.vermillion;
  ctx.globalAlpha = 0.12 + 0.04 * Math.sin(4 * clock);
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  ctx.globalAlpha = 1;
}
