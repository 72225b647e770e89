/** What is written over a scene: who people are and what can be done here. */
import { rectsOverlap } from '../../rules/base/geometry';
import type { Npc } from '../../rules/records/people';
import type { Rect } from '../../rules/records/world';
import { arrangeNames, type NamePlace } from './name-places';
import { hiddenSides, wordScale } from './scene-density';
import { clearOfThumbs, isFree } from './thumb-room';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#f8f2e2';
const INK = '#1b1512';
const SPOUSE = '#e5735d';
const NAME_FONT = "600 13px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const PROMPT_FONT = "700 16px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const PLACE_FONT = "700 19px 'Alegreya', 'Yuji Syuku', serif";
const EDGE = 8;

/** Texts are measured once for each font. */
const widths = new Map<string, number>();

export function textWidth(ctx: Ctx, text: string): number {
  const key = ctx.font + text;
  let width = widths.get(key);
  if (width === undefined) {
    width = Math.ceil(ctx.measureText(text).width);
    widths.set(key, width);
  }
  return width;
}

/** The names of this frame; the records are used again in the next one. */
const places: NamePlace[] = [];
let names = 0;
const NAME_GAP = 8;
/** The room that the letters of a name take; used again for each of them. */
const written: Rect = { x: 0, y: 0, w: 0, h: 14 };
const NAME_RISE = 10;

/** `headX` and `headY` are the top of the head on the screen. Names are written by `drawNames`, once all are known. */
export function addName(name: string, npc: Pick<Npc, 'spouse'>, headX: number, headY: number): void {
  places[names] ??= { name, isSpouse: false, w: 0, headX, headY, x: 0, least: 0, most: 0, y: 0 };
  const place = places[names++]!;
  const scale = wordScale();
  place.name = name;
  place.isSpouse = Boolean(npc.spouse);
  place.headX = headX / scale;
  place.headY = headY / scale - 8;
}

/** Where the letters of a name lie whose middle is at `x`. */
function lettersAt(x: number, { w, y }: NamePlace): Rect {
  written.w = w - NAME_GAP;
  written.x = x - written.w / 2;
  written.y = Math.round(y) - NAME_RISE;
  return written;
}

/** Beside the controls for the thumbs, if that is still over the same head. */
function stepAside(place: NamePlace, left: number, right: number): void {
  place.y = place.headY;
  const letters = lettersAt(place.headX, place);
  const { x, y } = clearOfThumbs(letters, left, right - letters.w);
  if (y === letters.y && Math.abs(x - letters.x) < letters.w / 2) place.headX += x - letters.x;
}

/** A name that the sheet of the prompt or a control for the thumbs would cut off is left out. */
export function drawNames(ctx: Ctx, viewWidth: number, prompt: Rect | null): void {
  inPagePixels(ctx, (scale) => {
    ctx.font = NAME_FONT;
    ctx.textAlign = 'center';
    const [left, right] = reachOf(0, viewWidth / scale);
    for (let i = 0; i < names; i++) {
      const place = places[i]!;
      place.w = textWidth(ctx, place.name) + NAME_GAP;
      stepAside(place, left, right);
    }
    arrangeNames(places, names, left, right);
    for (let i = 0; i < names; i++) {
      const { name, isSpouse, x, y } = places[i]!;
      const letters = lettersAt(x, places[i]!);
      if ((prompt && rectsOverlap(prompt, letters)) || !isFree(letters)) continue;
      const line = Math.round(y);
      ctx.fillStyle = 'rgba(10, 8, 7, 0.8)';
      ctx.fillText(name, x + 1, line + 1);
      ctx.fillText(name, x, line + 2);
      ctx.fillStyle = isSpouse ? SPOUSE : 'rgba(244, 236, 220, 0.92)';
      ctx.fillText(name, x, line);
    }
  });
  names = 0;
}

function plate(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  ctx.fillStyle = INK;
  ctx.fillRect(x - 2, y, w + 4, h);
  ctx.fillRect(x, y - 2, w, h + 4);
  ctx.fillStyle = PAPER;
  ctx.fillRect(x, y, w, h);
}

/** How far the middle of a sheet may go to each side. */
function reachOf(w: number, viewWidth: number): [least: number, most: number] {
  const scale = wordScale();
  return [w / 2 + EDGE + hiddenSides.left / scale, viewWidth - w / 2 - EDGE - hiddenSides.right / scale];
}

function keepInside(x: number, w: number, viewWidth: number): number {
  const [least, most] = reachOf(w, viewWidth);
  return Math.round(Math.min(Math.max(x, least), most));
}

/** Everything here is written in pixels of the page; places are given in those of the picture. */
export function inPagePixels(ctx: Ctx, write: (scale: number) => void): void {
  const scale = wordScale();
  ctx.save();
  ctx.scale(scale, scale);
  write(scale);
  ctx.restore();
}

export const PROMPT_HEIGHT = 28;
/** Beside the words on a sheet. */
const MARGIN = 12;

/** Where on the page a sheet for the text lies. `x` is its middle and `y` its upper edge, in the picture. */
export function placeSheet(ctx: Ctx, text: string, x: number, y: number, viewWidth: number): Rect {
  const scale = wordScale();
  ctx.font = PROMPT_FONT;
  const [left, right] = reachOf(0, viewWidth / scale);
  // On a phone the name of an estate may be longer than the picture is wide: its letters are written narrower.
  const w = Math.min(textWidth(ctx, text) + 2 * MARGIN, right - left);
  const half = w / 2;
  const [least, most] = reachOf(w, viewWidth / scale);
  const wanted = keepInside(x / scale, w, viewWidth / scale) - half;
  const sheet = { x: wanted, y: Math.round(y / scale), w, h: PROMPT_HEIGHT };
  return Object.assign(sheet, clearOfThumbs(sheet, least - half, most - half));
}

export function drawSheet(ctx: Ctx, text: string, { x, y, w, h }: Rect): void {
  inPagePixels(ctx, () => {
    plate(ctx, x, y, w, h);
    ctx.font = PROMPT_FONT;
    ctx.textAlign = 'center';
    ctx.fillStyle = INK;
    ctx.fillText(text, x + w / 2, y + 19, w - 2 * MARGIN);
  });
}

export function drawBuildingName(ctx: Ctx, name: string): void {
  inPagePixels(ctx, (scale) => {
    ctx.font = PLACE_FONT;
    ctx.textAlign = 'left';
    const x = 16 + hiddenSides.left / scale;
    // A house may reach up to here.
    ctx.fillStyle = 'rgba(10, 8, 7, 0.8)';
    ctx.fillText(name, x + 1, 47);
    ctx.fillStyle = 'rgba(244, 236, 220, 0.92)';
    ctx.fillText(name, x, 46);
  });
}
