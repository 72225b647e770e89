/** The banners and pennants of the house that rules a settlement, moving in the wind. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { bannerCloth, NOBORI, PENNANT } from '../../kit/banner-cloth';
import { box, shape, sway } from '../../kit/brush';
import { pictureHeight, pictureWidth } from '../../kit/surface-tint';
import type { TownPicture } from './town-picture';

/** The capital hangs out the court's red, every other place the colour of its lord. */
export const bannerColour = ({ stature, lordColour }: TownPicture): string =>
  stature === 'capital' ? INK.sash : lordColour;

/** The share of the picture's width that is cloth; the rest is the pole at its right. */
const CLOTH_SHARE = 0.72;
const CLOTH_STRIPS = 7;

/** A tall banner on its pole; (x, y) is the upper left corner. */
export function drawBanner(town: TownPicture, x: number, y: number, height: number, colour: string): void {
  const { ctx, time, wind } = town;
  const cloth = town.switches.life ? bannerCloth(NOBORI, colour) : undefined;
  if (!cloth) {
    drawPlainBanner(town, x, y, height, colour);
    return;
  }
  const naturalWidth = pictureWidth(cloth);
  const naturalHeight = pictureHeight(cloth);
  const scale = height / naturalHeight;
  const left = x + 9 - (naturalWidth * scale) / 2;
  const clothWidth = Math.round(naturalWidth * CLOTH_SHARE);
  const strip = naturalHeight / CLOTH_STRIPS;
  for (let i = 0; i < CLOTH_STRIPS; i++) {
    // The cloth is tied along its top and pole, so it swings the more the lower it hangs.
    const swing = (i / CLOTH_STRIPS) * 0.04 * height * wind * Math.sin(2.1 * time + 0.05 * x - 0.7 * i);
    const top = Math.round(i * strip);
    const tall = Math.round((i + 1) * strip) - top;
    ctx.drawImage(cloth, 0, top, clothWidth, tall, left + swing, y + top * scale, clothWidth * scale, tall * scale);
  }
  const pole = naturalWidth - clothWidth;
  ctx.drawImage(cloth, clothWidth, 0, pole, naturalHeight, left + clothWidth * scale, y, pole * scale, height);
}

function drawPlainBanner({ ctx, time, wind }: TownPicture, x: number, y: number, height: number, colour: string): void {
  const w = Math.max(8, Math.round(0.2 * height));
  const upper = Math.round(0.55 * height);
  const swing = sway(2 * wind, 1.8 * time + 0.05 * x);
  box(ctx, INK.trunk, x + w, y, 2, height);
  box(ctx, colour, x, y + 2, w, upper);
  ctx.fillRect(x + swing, y + 2 + upper, w, Math.round(0.3 * height));
  box(ctx, INK.gold, x + w / 2 - 2, y + 6, 4, 4);
  box(ctx, 'rgba(0, 0, 0, 0.18)', x + swing, y + Math.round(0.85 * height), w, 2);
}

/** A small flag; its pole stands at x, its top at y. */
export function drawPennant(town: TownPicture, x: number, y: number, colour: string): void {
  const { ctx, time, wind } = town;
  box(ctx, INK.trunk, x, y, 1, 14);
  const flap = sway(1.5 * wind, 2.2 * time + 0.07 * x);
  const cloth = town.switches.life ? bannerCloth(PENNANT, colour) : undefined;
  if (!cloth) {
    shape(ctx, colour, x + 1, y + 1, x + 11 + flap, y + 4, x + 1, y + 7);
    return;
  }
  const w = (pictureWidth(cloth) * 14) / pictureHeight(cloth);
  ctx.drawImage(cloth, x + 1, y, w + flap, 14);
}
