/** The dwellings of ordinary people, with what lies about in their yards. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { VILLAGE_SEASONS } from '../../../data/towns/village-seasons';
import type { MapProp } from '../../../rules/records/world';
import { box, oval } from '../../kit/brush';
import { hashPair } from '../../kit/hashes';
import type { Picture } from '../../kit/surface-tint';
import {
  drawNamakoWall,
  drawPlankWall,
  drawPlasterWall,
  drawShojiWindow,
  drawThatchRoof,
  drawTiledRoof,
} from './building-kit';
import { dwellingPictures } from './building-styles';
import { drawLaundryLine, drawNoren, drawRooftopRail } from './dressing';
import { seasonPicture } from './season-pictures';
import { drawSprite } from './sprites';
import type { TownPicture } from './town-picture';

const pictures = new WeakMap<MapProp, readonly string[]>();

/** Which pictures may show a house, best first; settled once, by the place where it stands. */
export function housePictures(town: TownPicture, house: MapProp): readonly string[] {
  let names = pictures.get(house);
  if (!names) {
    names = dwellingPictures(town, house.x, house.y, house.w);
    pictures.set(house, names);
  }
  return names;
}

export function houseSprite(town: TownPicture, house: MapProp): Picture | undefined {
  for (const name of housePictures(town, house)) {
    const image = seasonPicture(town, name);
    if (image) return image;
  }
  return undefined;
}

/** One house in six dries its washing outside while it does not freeze, another one on the roof. */
const DRESSINGS = 6;
const LAUNDRY = 4;
const RAIL = 5;

export function drawHouse(town: TownPicture, house: MapProp): void {
  const { x, y, w, h } = house;
  const dressing = town.switches.life ? hashPair(x, y) % DRESSINGS : -1;
  if (dressing === RAIL) drawRooftopRail(town, x + 0.2 * w, y - 4);
  const sprite = houseSprite(town, house);
  if (sprite) drawSprite(town, sprite, house);
  else drawPlainHouse(town, house);
  if (dressing === LAUNDRY && town.season !== 'Winter') drawLaundryLine(town, x - 17, y + h);
}

const PLASTERS = [INK.plaster, '#cfc4ab', '#d3c9b0'];
const THATCHED = 1;
const BOARDED = 2;

function drawPlainHouse(town: TownPicture, { x, y, w, h, variant = 0 }: MapProp): void {
  const { ctx } = town;
  const hash = hashPair(x, y);
  const roof = variant === THATCHED ? 18 : 14;
  const wall = y + roof;
  box(ctx, INK.shadow, x + 3, y + h - 5, w, 6);
  if (variant !== BOARDED) drawPlasterWall(town, x, wall, w, h - roof, PLASTERS[hash % 3]!);
  else if (hash % 2) drawPlankWall(town, x, wall, w, h - roof, INK.woodWall, INK.woodWallLit);
  else drawNamakoWall(town, x, wall, w, h - roof);
  drawShojiWindow(town, x + 4, wall + 4, 8, 8);
  drawShojiWindow(town, x + w - 12, wall + 4, 8, 8);
  if (variant === THATCHED) drawThatchRoof(town, x - 5, y, w + 10, roof);
  else if (variant === BOARDED) drawTiledRoof(town, x - 4, y, w + 8, roof, INK.tileDark, INK.tileDarkLit);
  else drawTiledRoof(town, x - 4, y, w + 8, roof, INK.kawara, INK.kawaraLit);
  box(ctx, 'rgba(0, 0, 0, 0.2)', x, wall, w, 2);

  const middle = x + w / 2;
  const floor = y + h;
  box(ctx, INK.door, middle - 6, floor - 14, 12, 14);
  if (hash & 2) drawNoren(town, middle, floor - 14, 7, 6, variant === BOARDED ? INK.norenB : INK.noren);
  else {
    ctx.fillStyle = INK.woodWallLit;
    for (let slat = middle - 5; slat < middle + 6; slat += 2) ctx.fillRect(slat, floor - 14, 1, 14);
    ctx.fillRect(middle - 6, floor - 8, 12, 1);
  }
  drawYard(town, hash, hash & 4 ? x - 10 : x + w + 2, floor - 12, middle, wall);
}

function drawYard(town: TownPicture, hash: number, x: number, y: number, middle: number, eave: number): void {
  const { ctx, season } = town;
  switch (hash % 4) {
    case 0:
      box(ctx, INK.trunk, x, y + 6, 12, 6);
      ctx.fillStyle = INK.thatchLit;
      for (let log = 1; log < 12; log += 3) ctx.fillRect(x + log, y + 8, 2, 2);
      break;
    case 1:
      box(ctx, INK.barrel, x, y + 2, 8, 10);
      box(ctx, 'rgba(120, 160, 190, 0.6)', x + 1, y + 2, 6, 2);
      break;
    case 2: {
      const [dark, , lit] = VILLAGE_SEASONS[season].litter;
      box(ctx, INK.crate, x + 2, y + 8, 6, 4);
      oval(ctx, dark, x + 5, y + 4, 5, 5);
      oval(ctx, lit, x + 4, y + 2, 2, 2);
      break;
    }
    default:
      box(ctx, INK.rope, middle + 12, eave, 1, 14);
      ctx.fillStyle = INK.persimmon;
      for (let fruit = eave + 2; fruit < eave + 13; fruit += 3) ctx.fillRect(middle + 11, fruit, 3, 2);
  }
}
