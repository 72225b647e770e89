/** What is written over a scene: who people are, what can be done here, what somebody says. */
import type { Npc } from '../../rules/records/people';

type Ctx = CanvasRenderingContext2D;

const PAPER = '#f8f2e2';
const INK = '#1b1512';
const SPOUSE = '#e5735d';
const NAME_FONT = "600 13px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const PROMPT_FONT = "700 16px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const SPEECH_FONT = "500 16px 'Alegreya', 'Yuji Syuku', serif";
const EDGE = 8;

/** Texts are measured once for each font. */
const widths = new Map<string, number>();

function textWidth(ctx: Ctx, text: string): number {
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

/** `x` and `y` are the top of the head on the screen. A name moves up when another one is in its way. */
export function drawNameLabel(ctx: Ctx, name: string, npc: Pick<Npc, 'spouse'>, x: number, y: number): void {
  ctx.font = NAME_FONT;
  ctx.textAlign = 'center';
  const w = textWidth(ctx, name) + 6;
  let line = Math.round(y - 8);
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
}

function plate(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  ctx.fillStyle = INK;
  ctx.fillRect(x - 2, y, w + 4, h);
  ctx.fillRect(x, y - 2, w, h + 4);
  ctx.fillStyle = PAPER;
  ctx.fillRect(x, y, w, h);
}

const keepInside = (x: number, w: number, viewWidth: number): number =>
  Math.round(Math.min(Math.max(x, w / 2 + EDGE), viewWidth - w / 2 - EDGE));

/** Over the player's head; `y` is its top. */
export function drawInteriorPrompt(ctx: Ctx, text: string, x: number, y: number, viewWidth: number): void {
  ctx.font = PROMPT_FONT;
  ctx.textAlign = 'center';
  const w = textWidth(ctx, text) + 24;
  const cx = keepInside(x, w, viewWidth);
  const top = Math.max(EDGE, Math.round(y) - 42);
  plate(ctx, cx - w / 2, top, w, 28);
  ctx.fillStyle = INK;
  ctx.fillText(text, cx, top + 19);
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

/** A sheet of paper with a tail that points down at the speaker's head. */
export function drawSpeech(
  ctx: Ctx,
  lines: readonly string[],
  x: number,
  y: number,
  viewWidth: number,
  alpha: number,
): void {
  ctx.font = SPEECH_FONT;
  let w = 0;
  for (const line of lines) w = Math.max(w, textWidth(ctx, line));
  w += 28;
  const h = lines.length * LINE + 14;
  const cx = keepInside(x, w, viewWidth);
  const top = Math.max(EDGE, Math.round(y) - h - 26);
  const tail = Math.min(Math.max(Math.round(x), cx - w / 2 + 16), cx + w / 2 - 16);
  ctx.globalAlpha = alpha;
  plate(ctx, cx - w / 2, top, w, h);
  ctx.fillStyle = INK;
  ctx.fillRect(tail - 7, top + h + 2, 14, 3);
  ctx.fillRect(tail - 5, top + h + 5, 10, 3);
  ctx.fillRect(tail - 3, top + h + 8, 6, 3);
  ctx.fillStyle = PAPER;
  ctx.fillRect(tail - 5, top + h, 10, 5);
  ctx.fillRect(tail - 3, top + h + 5, 6, 3);
  ctx.fillStyle = INK;
  ctx.textAlign = 'left';
  for (const [i, line] of lines.entries()) ctx.fillText(line, cx - w / 2 + 14, top + 22 + i * LINE);
  ctx.globalAlpha = 1;
}

export function drawBuildingName(ctx: Ctx, name: string): void {
  ctx.font = NAME_FONT;
  ctx.textAlign = 'left';
  ctx.fillStyle = 'rgba(232, 224, 208, 0.6)';
  ctx.fillText(name, 16, 44);
}
