/** What is written over a scene: who people are, what can be done here, what somebody says. */
import type { Npc } from '../../rules/records/people';
import { hiddenSides, wordScale } from './scene-density';
import { clearOfThumbs } from './thumb-room';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#f8f2e2';
const INK = '#1b1512';
const SPOUSE = '#e5735d';
const NAME_FONT = "600 13px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const PROMPT_FONT = "700 16px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const PLACE_FONT = "700 19px 'Alegreya', 'Yuji Syuku', serif";
const SPEECH_FONT = "500 16px 'Alegreya', 'Yuji Syuku', serif";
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

/** Names written in this frame; the records are used again in the next one. */
const written: { x: number; y: number; w: number }[] = [];
let names = 0;
const NAME_HEIGHT = 15;

export function beginNames(): void {
  names = 0;
}

/** `headX` and `headY` are the top of the head on the screen. A name moves up when another one is in its way. */
export function drawNameLabel(ctx: Ctx, name: string, npc: Pick<Npc, 'spouse'>, headX: number, headY: number): void {
  inPagePixels(ctx, (scale) => {
    const x = headX / scale;
    ctx.font = NAME_FONT;
    ctx.textAlign = 'center';
    const w = textWidth(ctx, name) + 6;
    let line = Math.round(headY / scale - 8);
    for (let i = 0; i < names; i++) {
      const other = written[i]!;
      if (Math.abs(other.x - x) >= (other.w + w) / 2 || Math.abs(other.y - line) >= NAME_HEIGHT) continue;
      line = other.y - NAME_HEIGHT;
      i = -1;
    }
    written[names] ??= { x: 0, y: 0, w: 0 };
    const place = written[names++]!;
    place.x = x;
    place.y = line;
    place.w = w;
    ctx.fillStyle = 'rgba(10, 8, 7, 0.8)';
    ctx.fillText(name, x + 1, line + 1);
    ctx.fillText(name, x, line + 2);
    ctx.fillStyle = npc.spouse ? SPOUSE : 'rgba(244, 236, 220, 0.92)';
    ctx.fillText(name, x, line);
  });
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

/** What can be done here. `x` is the middle of the sheet and `y` its upper edge. */
export function drawPromptPlate(ctx: Ctx, text: string, x: number, y: number, viewWidth: number): void {
  inPagePixels(ctx, (scale) => {
    ctx.font = PROMPT_FONT;
    ctx.textAlign = 'center';
    const w = textWidth(ctx, text) + 24;
    const half = w / 2;
    const [least, most] = reachOf(w, viewWidth / scale);
    const wanted = keepInside(x / scale, w, viewWidth / scale) - half;
    const sheet = { x: wanted, y: Math.round(y / scale), w, h: PROMPT_HEIGHT };
    const { x: left, y: top } = clearOfThumbs(sheet, least - half, most - half);
    plate(ctx, left, top, w, PROMPT_HEIGHT);
    ctx.fillStyle = INK;
    ctx.fillText(text, left + half, top + 19);
  });
}

const LINE = 21;
const LONGEST_LINE = 300;

export function breakLines(ctx: Ctx, text: string): string[] {
  ctx.font = SPEECH_FONT;
  const lines: string[] = [];
  let line = '';
  for (const word of text.split(' ')) {
    const longer = line ? `${line} ${word}` : word;
    if (line && ctx.measureText(longer).width > LONGEST_LINE) {
      lines.push(line);
      line = word;
    } else line = longer;
  }
  return [...lines, line];
}

/** Somebody on the screen: the middle, the top of the head and the feet. */
export interface Figure {
  x: number;
  head: number;
  foot: number;
}

/** The band of commands thins out over the first rows of the picture. */
const BELOW_BAND = 22;
const HALF_FIGURE = 22;
const TAIL = 26;
/** Under somebody's feet there may be a prompt. */
const BELOW_FEET = 46;
/** What the arrows for the thumbs take of the lower edge. */
const PAD_HEIGHT = navigator.maxTouchPoints > 0 ? 176 : 0;

/** Where the crossed arrows end on the left, and the key begins on the right. */
const PAD_WIDTH = 170;
const KEY_WIDTH = 100;

/** Where the screen is too narrow for that, the sheet stays where it is. */
function keepBetweenThumbs(x: number, w: number, viewWidth: number): number {
  const scale = wordScale();
  const left = PAD_WIDTH + hiddenSides.left / scale + w / 2;
  const right = viewWidth - KEY_WIDTH - hiddenSides.right / scale - w / 2;
  return left > right ? x : Math.round(Math.min(Math.max(x, left), right));
}

/**
 * A sheet of paper with a tail that points at the speaker's head. It never lies over the speaker or the player: where
 * it would, it hangs below their feet, or above both where thumbs need the room below.
 */
export function drawSpeech(
  ctx: Ctx,
  lines: readonly string[],
  speaker: Figure,
  player: Figure,
  view: { w: number; h: number },
  alpha: number,
): void {
  inPagePixels(ctx, (scale) => {
    ctx.font = SPEECH_FONT;
    let w = 0;
    for (const line of lines) w = Math.max(w, textWidth(ctx, line));
    w += 28;
    const h = lines.length * LINE + 14;
    const x = speaker.x / scale;
    let cx = keepInside(x, w, view.w / scale);
    const above = Math.round(speaker.head / scale) - h - TAIL;
    const isInTheWay =
      Math.abs(player.x / scale - cx) < w / 2 + HALF_FIGURE &&
      player.foot / scale > above &&
      player.head / scale < above + h + TAIL / 2;
    const isBeside = Math.abs(player.x / scale - cx) >= w / 2 + HALF_FIGURE;
    const underSpeaker = Math.round(speaker.foot / scale) + BELOW_FEET;
    // At the feet of whoever speaks, unless the player stands there.
    const isUnderFree = isBeside || player.head / scale > underSpeaker + h || player.foot / scale < underSpeaker;
    const below = isUnderFree ? underSpeaker : Math.round(Math.max(speaker.foot, player.foot) / scale) + BELOW_FEET;
    const lowest = Math.round(view.h / scale) - h - EDGE;
    const overBoth = Math.round(Math.min(speaker.head, player.head) / scale) - h - TAIL;
    const isFree = above >= BELOW_BAND && !isInTheWay;
    const isAbove = isFree || (below > lowest - PAD_HEIGHT && overBoth >= BELOW_BAND);
    const top = isFree ? above : isAbove ? overBoth : Math.min(below, lowest);
    if (PAD_HEIGHT && top > lowest - PAD_HEIGHT) cx = keepBetweenThumbs(cx, w, view.w / scale);
    ctx.globalAlpha = alpha;
    plate(ctx, cx - w / 2, top, w, h);
    drawTail(
      ctx,
      Math.min(Math.max(Math.round(x), cx - w / 2 + 16), cx + w / 2 - 16),
      isAbove ? top + h : top,
      isAbove,
    );
    ctx.fillStyle = INK;
    ctx.textAlign = 'left';
    for (const [i, line] of lines.entries()) ctx.fillText(line, cx - w / 2 + 14, top + 22 + i * LINE);
  });
}

/** On the edge `y` of the sheet, down to the speaker or up. */
function drawTail(ctx: Ctx, x: number, y: number, isDown: boolean): void {
  const step = (colour: string, half: number, from: number, height: number): void => {
    ctx.fillStyle = colour;
    ctx.fillRect(x - half, isDown ? y + from : y - from - height, 2 * half, height);
  };
  step(INK, 7, 2, 3);
  step(INK, 5, 5, 3);
  step(INK, 3, 8, 3);
  step(PAPER, 5, 0, 5);
  step(PAPER, 3, 5, 3);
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
