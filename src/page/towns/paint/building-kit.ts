/** Roofs, walls and windows of buildings that are drawn by hand. World pixels, from the top left corner. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { box } from '../../kit/brush';
import type { TownPicture } from './town-picture';

/** Paper windows glow from the first dusk to midnight. */
export const windowsLit = ({ day, night }: TownPicture): boolean => day > 0.5 && night > 0;

/**
 * Painted from the bottom layer up, so the order counts: ridge and end tiles cover the joints that
 * run beneath them. Ornaments and eaves reach past the given box, by up to 3 pixels at each side
 * and 2 above.
 */
export function drawTiledRoof(
  { ctx, season }: TownPicture,
  x: number,
  y: number,
  w: number,
  h: number,
  body: string,
  ridge: string,
): void {
  box(ctx, body, x, y, w, h);
  ctx.fillStyle = INK.kawaraShade;
  for (let row = y + 6; row < y + h; row += 5) ctx.fillRect(x, row, w, 1);
  ctx.fillStyle = 'rgba(0, 0, 0, 0.14)';
  // Every other row is shifted by 4, half the distance between joints, so that the tiles overlap
  // like bricks. Each joint is 4 tall and fills the gap down to the next shade line. With h at 20
  // there are three rows, as the lowest 5 pixels stay free for the eave.
  for (let row = 0; 5 * row < h - 5; row++) {
    for (let joint = x + (row % 2) * 4; joint < x + w; joint += 8) ctx.fillRect(joint, y + 2 + 5 * row, 1, 4);
  }
  box(ctx, ridge, x, y, w, 4);
  box(ctx, 'rgba(255, 255, 255, 0.10)', x, y, w, 1);
  box(ctx, INK.onigawara, x - 2, y - 2, 6, 6);
  // Drawn in the colour that the box call before it leaves on the context; nothing may set another
  // in between.
  ctx.fillRect(x + w - 4, y - 2, 6, 6);
  box(ctx, body, x - 3, y + h - 5, 4, 5);
  ctx.fillRect(x + w - 1, y + h - 5, 4, 5);
  box(ctx, 'rgba(0, 0, 0, 0.22)', x - 3, y + h - 1, w + 6, 1);
  // What follows is snow alone; anything meant for all seasons has to be painted above this line.
  if (season !== 'Winter') return;
  box(ctx, INK.snow, x, y, w, 2);
  for (let at = x + 3; at < x + w - 3; at += 9) ctx.fillRect(at, y + 4, 3, 1);
}

/**
 * Needs a height above 11: the straw lines start 6 below the top and end where the eave band of 5
 * begins, which leaves them h - 11.
 */
export function drawThatchRoof({ ctx, season }: TownPicture, x: number, y: number, w: number, h: number): void {
  box(ctx, INK.thatch, x, y + 2, w, h - 2);
  ctx.fillStyle = INK.thatchDark;
  for (let at = x + 2; at < x + w; at += 5) ctx.fillRect(at, y + 6, 1, h - 11);
  ctx.fillRect(x, y + h - 5, w, 5);
  box(ctx, 'rgba(0, 0, 0, 0.14)', x, y + 2, 4, h - 2);
  ctx.fillRect(x + w - 4, y + 2, 4, h - 2);
  // The ridge is 2 pixels shorter at each end than the roof below it and starts 2 higher, which
  // gives the thatch its stepped outline.
  box(ctx, INK.thatchDark, x + 2, y, w - 4, 5);
  box(ctx, INK.thatchLit, x + 2, y, w - 4, 2);
  box(ctx, INK.thatchEave, x, y + h - 1, w, 1);
  if (season === 'Winter') box(ctx, INK.snowSoft, x + 2, y, w - 4, 2);
}

export function drawPlasterWall(
  { ctx }: TownPicture,
  x: number,
  y: number,
  w: number,
  h: number,
  plaster: string,
): void {
  box(ctx, plaster, x, y, w, h);
  box(ctx, 'rgba(255, 255, 255, 0.12)', x, y, w, 2);
  ctx.fillStyle = INK.timber;
  // Posts stop short of the right edge, where the corner post stands: a wall 64 wide gets them at
  // 14, 30 and 46, and the next, at 62, is left out.
  for (let post = x + 14; post < x + w - 4; post += 16) ctx.fillRect(post, y, 2, h);
  ctx.fillRect(x, y, 2, h);
  ctx.fillRect(x + w - 2, y, 2, h);
  ctx.fillRect(x, y + Math.round(h / 2), w, 2);
  // Comes after the timber so that the posts end on the stone.
  box(ctx, INK.stoneBase, x, y + h - 4, w, 4);
  box(ctx, 'rgba(0, 0, 0, 0.08)', x + w - 6, y, 6, h);
}

export function drawPlankWall(
  { ctx }: TownPicture,
  x: number,
  y: number,
  w: number,
  h: number,
  wood: string,
  woodLit: string,
): void {
  box(ctx, wood, x, y, w, h);
  box(ctx, woodLit, x, y, w, 2);
  ctx.fillStyle = 'rgba(0, 0, 0, 0.16)';
  for (let board = x + 5; board < x + w; board += 5) ctx.fillRect(board, y, 1, h);
  // The corner posts are painted over the board seams, so a seam that falls on the right edge
  // vanishes beneath.
  box(ctx, INK.timber, x, y, 2, h);
  ctx.fillRect(x + w - 2, y, 2, h);
}

/** Dark tiles in raised white joints, as on storehouses. */
export function drawNamakoWall({ ctx }: TownPicture, x: number, y: number, w: number, h: number): void {
  box(ctx, INK.tileDark, x, y, w, h);
  ctx.fillStyle = INK.plaster;
  for (let at = x + 3; at < x + w; at += 7) ctx.fillRect(at, y, 1, h);
  for (let at = y + 3; at < y + h; at += 7) ctx.fillRect(x, at, w, 1);
  // Covers the lower ends of the joints, so it has to come after them.
  box(ctx, INK.stoneBase, x, y + h - 3, w, 3);
}

export function drawShojiWindow(town: TownPicture, x: number, y: number, w: number, h: number): void {
  const { ctx } = town;
  const lit = windowsLit(town);
  // The glow reaches 2 pixels past the frame and must come first, or it would lie over the timber.
  if (lit) box(ctx, INK.shojiGlow, x - 2, y - 2, w + 4, h + 4);
  box(ctx, INK.timber, x, y, w, h);
  // One pixel smaller on each side, so the timber beneath is left showing as the frame.
  box(ctx, lit ? INK.shojiLit : INK.shoji, x + 1, y + 1, w - 2, h - 2);
  ctx.fillStyle = INK.windowBar;
  for (let at = x + 3; at < x + w - 1; at += 3) ctx.fillRect(at, y + 1, 0.5, h - 2);
  for (let at = y + 3; at < y + h - 1; at += 3) ctx.fillRect(x + 1, at, w - 2, 0.5);
}
