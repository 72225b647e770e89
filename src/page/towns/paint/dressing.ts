/** The signs of the trades, and the small things that move at doors, eaves and in yards. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import type { Point, Structure, StructureId } from '../../../rules/records/world';
import { box, sway } from '../../kit/brush';
import { loadImage } from '../../kit/image-cache';
import { glow } from '../../kit/soft-spot';
import { bannerColour, drawPennant } from './banners';
import type { TownPicture } from './town-picture';

interface ShopDressing {
  /** The character on the hanging sign. */
  kanban: string;
  /** The colour of the curtain at the door. */
  noren?: string;
  /** A pair of paper lanterns, and the lord's pennant. */
  isFestive?: boolean;
}

const SHOP_DRESSING: Readonly<Partial<Record<StructureId, ShopDressing>>> = {
  store: { kanban: '店', noren: INK.noren },
  bookshop: { kanban: '本', noren: INK.noren },
  tavern: { kanban: '酒', isFestive: true },
  inn: { kanban: '宿', isFestive: true },
  shrine: { kanban: '社' },
  dojo: { kanban: '道' },
  blacksmith: { kanban: '鍛' },
  stable: { kanban: '馬' },
};

const CHOCHIN = 'props/chochin.png';
const LAUNDRY = 'props/laundry.png';
/** Picture pixels that the posts of the washing take at each side. */
const POST = 14;
const SIGNS = Object.fromEntries(Object.keys(SHOP_DRESSING).map((id) => [id, `props/sign-${id}.png`]));
export const DRESSING_PATHS: readonly string[] = [CHOCHIN, LAUNDRY, ...Object.values(SIGNS)];

/** The lower eave lies this high above the floor of every house of trade; signs and lanterns hang there. */
const EAVE = 51;
const SEAL_FONT = '9px "Yuji Syuku", serif';

const NOWHERE: readonly Point[] = [];

/** Where a building with its floor `floor` pixels above the street hangs its two paper lanterns. */
export function lanternPlaces(
  { switches }: TownPicture,
  { id, x, y, w, h }: Structure,
  floor: number,
): readonly Point[] {
  if (!switches.life || !SHOP_DRESSING[id]?.isFestive) return NOWHERE;
  const eave = y + h - floor - EAVE;
  return [
    { x: x + 0.28 * w, y: eave },
    { x: x + 0.72 * w, y: eave },
  ];
}

export function drawShopDressing(town: TownPicture, structure: Structure, floor: number): void {
  const dressing = SHOP_DRESSING[structure.id];
  if (!dressing || !town.switches.life) return;
  const { id, x, y, w, h } = structure;
  const eave = y + h - floor - EAVE;
  if (dressing.noren) drawNoren(town, x + w / 2, eave + 3, 11, 11, dressing.noren);
  // Stone dogs and lanterns stand at the corners of a shrine.
  drawKanbanSign(town, x + w - (id === 'shrine' ? 48 : 24), eave, dressing.kanban, id);
  if (!dressing.isFestive) return;
  drawChochin(town, x + 0.28 * w, eave);
  drawChochin(town, x + 0.72 * w, eave);
  drawPennant(town, x + w - 2, eave - 8, bannerColour(town));
}

/** A curtain of two panels that swing against each other; (cx, y) is the middle of its rod. */
export function drawNoren(
  { ctx, time, wind }: TownPicture,
  cx: number,
  y: number,
  halfWidth: number,
  height: number,
  colour: string,
): void {
  const swing = sway(wind, 2 * time + 0.05 * cx);
  box(ctx, INK.timber, cx - halfWidth - 1, y - 1, 2 * halfWidth + 2, 1);
  box(ctx, colour, cx - halfWidth, y, 2 * halfWidth, 3);
  ctx.fillRect(cx - halfWidth + swing, y + 3, halfWidth - 1, height - 3);
  ctx.fillRect(cx + 1 - swing, y + 3, halfWidth - 1, height - 3);
  box(ctx, 'rgba(255, 255, 255, 0.18)', cx - halfWidth, y, 2 * halfWidth, 1);
}

/** A board with one character, hanging from (x, y). */
export function drawKanbanSign(
  { ctx, time, wind }: TownPicture,
  x: number,
  y: number,
  character: string,
  trade?: StructureId,
): void {
  const swing = sway(wind, 1.6 * time + 0.04 * x);
  const picture = trade && loadImage(SIGNS[trade]!);
  if (picture) {
    ctx.drawImage(
      picture,
      x - picture.naturalWidth / 4 + swing / 2,
      y,
      picture.naturalWidth / 2,
      picture.naturalHeight / 2,
    );
    return;
  }
  box(ctx, INK.rope, x, y, 1, 4);
  box(ctx, INK.signDark, x - 6 + swing, y + 4, 12, 15);
  box(ctx, INK.sign, x - 5 + swing, y + 5, 10, 13);
  ctx.font = SEAL_FONT;
  ctx.textAlign = 'center';
  ctx.fillStyle = INK.text;
  ctx.fillText(character, x + swing, y + 15);
}

/** A paper lantern hanging from (x, y). */
function drawChochin({ ctx, time, wind }: TownPicture, x: number, y: number): void {
  const swing = sway(1.5 * wind, 1.7 * time + 0.06 * x);
  box(ctx, INK.rope, x, y, 1, 4);
  const picture = loadImage(CHOCHIN);
  if (picture) {
    ctx.drawImage(
      picture,
      x - picture.naturalWidth / 4 + swing / 2,
      y + 3,
      picture.naturalWidth / 2,
      picture.naturalHeight / 2,
    );
  } else {
    box(ctx, INK.shrineRed, x - 4 + swing, y + 4, 8, 11);
    box(ctx, INK.shrineRedLit, x - 4 + swing, y + 8, 8, 2);
    box(ctx, INK.door, x - 3 + swing, y + 3, 6, 1);
    ctx.fillRect(x - 3 + swing, y + 15, 6, 1);
  }
  glow(ctx, x + swing / 2, y + 10, 11, 0.35 + 0.25 * Math.sin(5 * time + 0.5 * x));
}

/** A small stone lantern with a living flame. */
export function drawShrineLantern({ ctx, time }: TownPicture, x: number, y: number): void {
  box(ctx, '#6b6258', x + 2, y + 6, 2, 6);
  ctx.fillRect(x, y + 12, 6, 2);
  ctx.fillRect(x, y + 2, 6, 4);
  box(ctx, '#847a6e', x - 1, y, 8, 2);
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * (0.5 + 0.3 * Math.sin(5 * time + 0.6 * x));
  box(ctx, 'rgb(240, 190, 90)', x + 2, y + 3, 2, 3);
  ctx.globalAlpha = before;
}

/** The upper part of the picture is the pole; only what hangs below it moves. */
const POLE_SHARE = 0.36;

/** Washing between two posts that stand on row `baseY`. */
export function drawLaundryLine({ ctx, time, wind }: TownPicture, x: number, baseY: number): void {
  const picture = loadImage(LAUNDRY);
  if (picture) {
    const { naturalWidth: w, naturalHeight: h } = picture;
    const pole = Math.round(h * POLE_SHARE);
    const left = x - w / 4;
    const top = baseY - h / 2;
    ctx.drawImage(picture, 0, 0, w, pole, left, top, w / 2, pole / 2);
    const inner = w - 2 * POST;
    ctx.drawImage(picture, 0, pole, POST, h - pole, left, top + pole / 2, POST / 2, (h - pole) / 2);
    ctx.drawImage(
      picture,
      w - POST,
      pole,
      POST,
      h - pole,
      left + (w - POST) / 2,
      top + pole / 2,
      POST / 2,
      (h - pole) / 2,
    );
    const lean = 0.05 * wind * Math.sin(1.7 * time + 0.05 * x);
    ctx.save();
    ctx.transform(1, 0, lean, 1, -lean * (top + pole / 2), 0);
    ctx.drawImage(picture, POST, pole, inner, h - pole, left + POST / 2, top + pole / 2, inner / 2, (h - pole) / 2);
    ctx.restore();
    return;
  }
  const swing = sway(wind, 2 * time + 0.05 * x);
  box(ctx, INK.trunk, x - 14, baseY - 20, 2, 20);
  ctx.fillRect(x + 12, baseY - 20, 2, 20);
  box(ctx, INK.rope, x - 13, baseY - 19, 26, 1);
  box(ctx, '#8a5a2a', x - 9 + swing, baseY - 18, 7, 11);
  box(ctx, INK.noren, x + 1 - swing, baseY - 18, 8, 9);
}

/** For drying on the roof. */
export function drawRooftopRail({ ctx }: TownPicture, x: number, y: number): void {
  box(ctx, INK.trunk, x, y, 2, 9);
  ctx.fillRect(x + 11, y, 2, 9);
  ctx.fillRect(x + 22, y, 2, 9);
  box(ctx, INK.timberLit, x, y + 3, 24, 2);
}
