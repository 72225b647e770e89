/** Straw mats and the ruler's platform. */
import { INTERIOR_PALETTE as INK } from '../../../data/towns/interior-looks';
import type { MapProp } from '../../../rules/records/world';
import { hashCell } from '../../kit/hashes';
import { loadImage } from '../../kit/image-cache';
import type { Room } from '../room';

type Ctx = CanvasRenderingContext2D;

/** The variant that is a wooden platform. */
const DAIS = 1;
const GRAND = 'tiles/floor-tatami-grand.png';
const PLAIN = 'tiles/floor-tatami-v3.png';

const MAT_LENGTH = 64;
const MAT_WIDTH = 32;
/** The edge of the picture that is cut off, as a share of its width. */
const CROP = 0.08;
/**
 * Laid over a mat by the low three bits of its hash, so there must be eight entries; null leaves
 * the mat as the picture has it.
 */
const MAT_TONES = [
  'rgba(255, 246, 206, 0.10)',
  'rgba(20, 26, 10, 0.09)',
  'rgba(255, 246, 206, 0.05)',
  null,
  'rgba(20, 26, 10, 0.13)',
  'rgba(255, 246, 206, 0.13)',
  'rgba(20, 26, 10, 0.05)',
  'rgba(255, 246, 206, 0.08)',
];

export const isDais = ({ kind, variant }: MapProp): boolean => kind === 'tatami' && variant === DAIS;

export const tatamiPath = (room: Room): string => (room.look === 'palace' ? GRAND : PLAIN);

/**
 * Without a loaded picture the mats are painted in plain colours; a platform is drawn before any
 * picture is asked for.
 */
export function drawTatami(ctx: Ctx, room: Room, prop: MapProp): void {
  if (isDais(prop)) {
    drawDais(ctx, prop);
    return;
  }
  const picture = loadImage(tatamiPath(room));
  if (picture) drawTatamiTiles(ctx, prop, picture, room.look === 'palace');
  else drawPlainTatami(ctx, prop);
}

function drawDais(ctx: Ctx, { x, y, w, h }: MapProp): void {
  ctx.fillStyle = INK.daisWood;
  ctx.fillRect(x, y, w, h);
  ctx.fillStyle = 'rgba(64, 40, 18, 0.22)';
  // Seams start one board in, so the left edge gets none: a platform 100 wide has them at 24, 48,
  // 72 and 96.
  for (let board = x + 24; board < x + w; board += 24) ctx.fillRect(board, y + 3, 1, h - 6);
  ctx.fillStyle = INK.daisLit;
  ctx.fillRect(x, y, w, 3);
  ctx.fillRect(x, y + h - 4, w, 2);
  ctx.fillStyle = INK.woodDark;
  ctx.fillRect(x, y + h - 2, w, 3);
  ctx.fillStyle = 'rgba(0, 0, 0, 0.25)';
  ctx.fillRect(x, y + h + 1, w, 3);
}

function drawPlainTatami(ctx: Ctx, { x, y, w, h }: MapProp): void {
  ctx.fillStyle = INK.tatami;
  ctx.fillRect(x, y, w, h);
  ctx.fillStyle = INK.tatamiLit;
  ctx.fillRect(x, y, w, 2);
  ctx.fillStyle = INK.tatamiSeam;
  for (let dx = MAT_WIDTH; dx < w; dx += MAT_WIDTH) ctx.fillRect(x + dx, y, 1, h);
  for (let dy = MAT_WIDTH; dy < h; dy += MAT_WIDTH) ctx.fillRect(x, y + dy, w, 1);
  ctx.strokeStyle = INK.woodDark;
  ctx.lineWidth = 1;
  // Half a pixel in, a line one wide fills whole pixels instead of blurring over two.
  ctx.strokeRect(x + 0.5, y + 0.5, w - 1, h - 1);
}

function drawTatamiTiles(ctx: Ctx, { x, y, w, h }: MapProp, picture: HTMLImageElement, isGrand: boolean): void {
  // The shadow falls below the mats, so it has to be painted before the clip shuts out all beyond
  // their ground.
  ctx.fillStyle = 'rgba(0, 0, 0, 0.22)';
  ctx.fillRect(x + 2, y + h, w, 3);
  ctx.fillStyle = 'rgba(0, 0, 0, 0.12)';
  ctx.fillRect(x + 4, y + h + 3, w, 3);

  const crop = picture.naturalWidth * CROP;
  // The same number of pixels goes from all four sides: a picture 100 wide loses 8 at each, which
  // leaves 84 of its width.
  const source = [crop, crop, picture.naturalWidth - 2 * crop, picture.naturalHeight - 2 * crop] as const;
  const border = isGrand ? 'rgba(88, 70, 58, 0.85)' : 'rgba(58, 84, 56, 0.85)';
  ctx.save();
  ctx.beginPath();
  ctx.rect(x, y, w, h);
  ctx.clip();
  for (let row = 0; row <= Math.ceil(h / MAT_WIDTH); row++) {
    const top = y + row * MAT_WIDTH;
    // Odd rows begin half a mat to the left, like bricks: with x at 100, row 0 has mats at 100 and
    // 164, row 1 at 68 and 132. The clip cuts what juts out.
    for (let left = x - (row % 2) * MAT_WIDTH; left < x + w; left += MAT_LENGTH) {
      // The place decides flips and tone, so that a repaint gives the same floor. Each takes bits
      // of its own, so that no flip is tied to a tone.
      const hash = hashCell(left, top);
      const [mx, my] = [hash & 32 ? -1 : 1, hash & 512 ? -1 : 1];
      ctx.save();
      // With the origin in the middle of the mat, the flips turn it in place.
      ctx.translate(left + MAT_LENGTH / 2, top + MAT_WIDTH / 2);
      ctx.scale(mx, my);
      ctx.drawImage(picture, ...source, -MAT_LENGTH / 2, -MAT_WIDTH / 2, MAT_LENGTH, MAT_WIDTH);
      ctx.restore();
      const tone = MAT_TONES[hash & 7];
      if (tone) {
        ctx.fillStyle = tone;
        ctx.fillRect(left, top, MAT_LENGTH, MAT_WIDTH);
      }
      ctx.fillStyle = border;
      ctx.fillRect(left, top, MAT_LENGTH, 2);
      ctx.fillRect(left, top + MAT_WIDTH - 2, MAT_LENGTH, 2);
      ctx.fillStyle = 'rgba(255, 244, 214, 0.12)';
      ctx.fillRect(left, top, MAT_LENGTH, 1);
      ctx.fillStyle = 'rgba(0, 0, 0, 0.20)';
      ctx.fillRect(left, top + MAT_WIDTH, MAT_LENGTH, 1);
      ctx.fillStyle = 'rgba(0, 0, 0, 0.38)';
      ctx.fillRect(left, top, 1, MAT_WIDTH);
      ctx.fillStyle = 'rgba(255, 244, 214, 0.13)';
      ctx.fillRect(left + 1, top, 1, MAT_WIDTH);
    }
  }
  ctx.restore();
  ctx.fillStyle = 'rgba(0, 0, 0, 0.30)';
  ctx.fillRect(x, y, w, 1);
  ctx.fillRect(x, y, 1, h);
  ctx.fillRect(x + w - 1, y, 1, h);
  ctx.fillStyle = 'rgba(255, 246, 214, 0.16)';
  ctx.fillRect(x, y + h - 1, w, 1);
}
