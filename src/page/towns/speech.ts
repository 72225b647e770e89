/** What somebody in the street says, on a sheet of paper over their head until it can have been read. */
import type { Point } from '../../rules/records/world';
import type { Villager } from '../../rules/towns/villagers';
import type { Anchor } from '../../rules/view/tilt';
import { breakLines, drawSpeech } from '../kit/paper-signs';
import { anchorAt } from '../kit/view';
import type { TownPicture } from './paint/town-picture';

export interface Speech {
  /** Follows the speaker. */
  pos: Point;
  height: number;
  lines: string[];
  from: number;
  until: number;
}

const FADE_S = 0.25;
const FEET = 12;
const GROWN_HEIGHT = 50;
const CHILD_HEIGHT = 34;

export function beginSpeech(ctx: CanvasRenderingContext2D, { npc, pos }: Villager, text: string, now: number): Speech {
  return {
    pos,
    height: npc.age > 15 ? GROWN_HEIGHT : CHILD_HEIGHT,
    lines: breakLines(ctx, text),
    from: now,
    until: now + 2 + 0.055 * text.length,
  };
}

const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** False once it has been said. */
export function writeSpeech({ ctx, view, time }: TownPicture, { pos, height, lines, from, until }: Speech): boolean {
  if (time > until) return false;
  anchorAt(view, pos.x, pos.y + FEET, place);
  const alpha = Math.min(1, (time - from) / FADE_S, (until - time) / FADE_S);
  drawSpeech(ctx, lines, place.sx, place.sy - height * place.sc, view.w, Math.max(0, alpha));
  return true;
}
