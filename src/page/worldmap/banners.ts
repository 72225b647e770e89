/** The banners of the houses, dyed from undyed cloth. */
import { WORLD_PALETTE } from '../../data/world/world-palette';
import { bannerCloth, NOBORI, PENNANT } from '../kit/banner-cloth';
import { pictureHeight, pictureWidth } from '../kit/surface-tint';

const POLE = '#3d2f22';

/** A tall war banner hanging from (x, y), moving in the wind; false while its picture is missing. */
export function drawNobori(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  height: number,
  colour: string,
  goldTop: boolean,
  time: number,
): boolean {
  const cloth = bannerCloth(NOBORI, colour);
  if (!cloth) return false;
  const w = Math.round((pictureWidth(cloth) * height) / pictureHeight(cloth));
  const left = Math.round(x + Math.sin(1.8 * time + 0.05 * x) - w / 2);
  ctx.drawImage(cloth, left, Math.round(y), w, Math.round(height));
  if (goldTop) {
    ctx.fillStyle = WORLD_PALETTE.gold;
    ctx.fillRect(left - 1, Math.round(y) - 2, w + 2, 2);
  }
  return true;
}

export function drawPennant(ctx: CanvasRenderingContext2D, x: number, y: number, colour: string): boolean {
  const cloth = bannerCloth(PENNANT, colour);
  if (!cloth) return false;
  ctx.fillStyle = POLE;
  ctx.fillRect(x, y, 1, 22);
  ctx.drawImage(cloth, x + 1, y + 1, (pictureWidth(cloth) * 20) / pictureHeight(cloth), 20);
  return true;
}

/** For as long as the painted banners are missing. */
export function drawPlainFlag(ctx: CanvasRenderingContext2D, x: number, y: number, colour: string, time: number): void {
  const wave = Math.round(Math.sin(2 * time + 0.02 * x) * 1.5);
  ctx.fillStyle = POLE;
  ctx.fillRect(x + 11, y - 30, 3, 34);
  ctx.fillStyle = colour;
  ctx.fillRect(x, y - 30, 12, 7);
  ctx.fillRect(x + wave, y - 23, 12, 6);
}
