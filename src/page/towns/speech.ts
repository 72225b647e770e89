/** What somebody in the street says, on a sheet of paper over their head until it can have been read. */
import type { Npc } from '../../rules/records/people';
import type { Point } from '../../rules/records/world';
import type { Villager } from '../../rules/towns/villagers';
import type { Anchor } from '../../rules/view/tilt';
import { FEET } from '../kit/character-sprites';
import { breakLines, drawSpeech, type Figure } from '../kit/paper-signs';
import { anchorAt } from '../kit/view';
import type { TownPicture } from './paint/town-picture';

/**
 * `from` and `until` are seconds on the clock of `town.time`, so whoever begins, ends or writes a
 * speech has to go by that same clock.
 */
export interface Speech {
  npc: Npc;
  /** Follows the speaker. */
  pos: Point;
  height: number;
  lines: string[];
  from: number;
  until: number;
}

const FADE_S = 0.25;
const GROWN_HEIGHT = 50;
const CHILD_HEIGHT = 34;

/**
 * Time to read grows with the text: 2 seconds and 0.055 more for each character, so 40 characters
 * stay up for 4.2 seconds.
 */
export function beginSpeech(ctx: CanvasRenderingContext2D, { npc, pos }: Villager, text: string, now: number): Speech {
  return {
    npc,
    pos,
    height: npc.age > 15 ? GROWN_HEIGHT : CHILD_HEIGHT,
    lines: breakLines(ctx, text),
    from: now,
    until: now + 2 + 0.055 * text.length,
  };
}

/** Whoever turns to somebody else has heard enough. */
export function endSpeech(speech: Speech, now: number): void {
  // Leaves no more than the fade to run. The smaller value wins, so calling this again in every
  // frame cannot push the end back.
  speech.until = Math.min(speech.until, now + FADE_S);
}

/**
 * Scratch objects, overwritten at each drawing so that a frame allocates none; nothing may keep
 * hold of them.
 */
const place: Anchor = { sx: 0, sy: 0, sc: 0 };
const speaker: Figure = { x: 0, head: 0, foot: 0 };
const player: Figure = { x: 0, head: 0, foot: 0 };

/**
 * Canvas y grows downwards, so the head is the smaller value: feet at 300 with a scale of 2 put a
 * grown head at 200.
 */
function findFigure({ view }: TownPicture, pos: Point, height: number, out: Figure): void {
  anchorAt(view, pos.x, pos.y + FEET, place);
  out.x = place.sx;
  out.head = place.sy - height * place.sc;
  out.foot = place.sy;
}

/** False once it has been said. */
export function writeSpeech(town: TownPicture, { pos, height, lines, from, until }: Speech, playerPos: Point): boolean {
  const { ctx, view, time } = town;
  if (time > until) return false;
  findFigure(town, pos, height, speaker);
  findFigure(town, playerPos, GROWN_HEIGHT, player);
  // The smallest share wins: 0.4 at 0.1 seconds after the start or before the end, 1 in between. A
  // clock behind `from` makes it negative, hence the floor of 0 below.
  const alpha = Math.min(1, (time - from) / FADE_S, (until - time) / FADE_S);
  drawSpeech(ctx, lines, speaker, player, view, Math.max(0, alpha));
  return true;
}
