/** The low table of the activities that are decided in words: what is said there comes to lie on it. */
import type { HandSound } from '../../audio/hand-sounds';
import { loadImage } from '../../kit/image-cache';
import { DARK, drawPlace } from './picture-frame';

type Ctx = CanvasRenderingContext2D;

/** An answer that was given. */
export interface Answer {
  isRight: boolean;
  /** Its words. */
  said: string;
  /** Seconds since then. */
  age: number;
}

export interface TableLook {
  /** The character on its seal and stamps. */
  sign: string;
  place: string;
  /** The row of that picture with which it begins. */
  top: number;
  /** Whoever sits across the table. */
  guest?: string;
  pictures?: readonly string[];
  /** Of each step, when it was done right. */
  sounds: readonly HandSound[];
  draw(ctx: Ctx, answers: readonly Answer[], clock: number, shownWidth: number): void;
}

export const TABLE = 'interior/lowtable-3q.png';

/** Somebody close by, with pixels as large as those of the table; everybody is drawn facing left. */
export function drawNear(ctx: Ctx, sprite: string, middle: number, top: number, facesRight = false): void {
  const picture = loadImage(sprite);
  if (!picture) return;
  const [w, h] = [2 * picture.naturalWidth, 2 * picture.naturalHeight];
  ctx.save();
  ctx.translate(middle, top);
  if (facesRight) ctx.scale(-1, 1);
  ctx.drawImage(picture, -w / 2, 0, w, h);
  ctx.restore();
}

export function drawTable(ctx: Ctx, { place, top, guest }: TableLook): void {
  drawPlace(ctx, loadImage(place), top);
  if (guest) drawNear(ctx, guest, 776, 84);
  const table = loadImage(TABLE);
  ctx.fillStyle = 'rgba(20,17,15,0.4)';
  ctx.fillRect(222, 408, 456, 14);
  if (table) ctx.drawImage(table, 210, 175, 480, 245);
}

/** A sheet of paper, its red columns still empty. */
export function drawPaper(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  ctx.fillStyle = 'rgba(27,21,18,0.45)';
  ctx.fillRect(x + 6, y + 6, w, h);
  ctx.fillStyle = DARK;
  ctx.fillRect(x - 2, y, w + 4, h);
  ctx.fillRect(x, y - 2, w, h + 4);
  ctx.fillStyle = '#f3ead6';
  ctx.fillRect(x, y, w, h);
  ctx.fillStyle = '#e4d7ba';
  ctx.fillRect(x, y + h - 4, w, 4);
}
