/** The banners of the houses, dyed from undyed cloth. */
import { WORLD_PALETTE } from '../../data/world-palette';
import { loadImage } from '../kit/image-cache';

export const BANNER_PATHS = ['props/nobori-neutral.png', 'props/pennant-neutral.png'] as const;
const [NOBORI, PENNANT] = BANNER_PATHS;
const POLE = '#3d2f22';

const dyed = new Map<string, HTMLCanvasElement>();

/** The cloth in the colour of a house; its folds stay visible. */
function dyedCloth(path: string, cloth: HTMLImageElement, colour: string): HTMLCanvasElement {
  const key = path + colour;
  const known = dyed.get(key);
  if (known) return known;
  const canvas = document.createElement('canvas');
  canvas.width = cloth.naturalWidth;
  canvas.height = cloth.naturalHeight;
  const ctx = canvas.getContext('2d')!;
  ctx.drawImage(cloth, 0, 0);
  ctx.globalCompositeOperation = 'multiply';
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, canvas.width, canvas.height);
  ctx.globalCompositeOperation = 'destination-in';
  ctx.drawImage(cloth, 0, 0);
  dyed.set(key, canvas);
  return canvas;
}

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
  const cloth = loadImage(NOBORI);
  if (!cloth) return false;
  const w = Math.round((cloth.naturalWidth * height) / cloth.naturalHeight);
  const left = Math.round(x + Math.sin(1.8 * time + 0.05 * x) - w / 2);
  ctx.drawImage(dyedCloth(NOBORI, cloth, colour), left, Math.round(y), w, Math.round(height));
  if (goldTop) {
    ctx.fillStyle = WORLD_PALETTE.gold;
    ctx.fillRect(left - 1, Math.round(y) - 2, w + 2, 2);
  }
  return true;
}

export function drawPennant(ctx: CanvasRenderingContext2D, x: number, y: number, colour: string): boolean {
  const cloth = loadImage(PENNANT);
  if (!cloth) return false;
  ctx.fillStyle = POLE;
  ctx.fillRect(x, y, 1, 22);
  ctx.drawImage(dyedCloth(PENNANT, cloth, colour), x + 1, y + 1, (cloth.naturalWidth * 20) / cloth.naturalHeight, 20);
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
