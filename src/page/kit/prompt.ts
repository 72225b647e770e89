/** The sheet at the player's feet that says what can be done here. Whom or what it speaks of stands free above it. */
import type { Point, Rect } from '../../rules/records/world';
import type { Anchor } from '../../rules/view/tilt';
import { FEET } from './character-sprites';
import { PROMPT_HEIGHT, placeSheet } from './paper-signs';
import { wordScale } from './scene-density';
import { anchorAt, type MapView } from './view';

/** Between the feet and the sheet, and between the sheet and the lower edge of the picture. */
const GAP = 10;
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** Begins the text of what the action key would do. */
export const KEY_MARK = '[E] ';
/** The upper edge of the sheet on the screen; `foot` is the row of the feet. */
export const promptTop = (foot: number, viewHeight: number): number =>
  Math.round(Math.min(foot + GAP, viewHeight - (PROMPT_HEIGHT + GAP) * wordScale()));

/**
 * The sheet on which it is written what the action would do here. `other` is whoever it is done with: nobody's head is
 * covered when they stand in front.
 */
export function placePrompt(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  player: Point,
  prompt: string,
  other: Point = player,
): Rect {
  const { sx } = anchorAt(view, player.x, player.y + FEET, place);
  const { sy } = anchorAt(view, player.x, Math.max(player.y, other.y) + FEET, place);
  return placeSheet(ctx, prompt, sx, promptTop(sy, view.h), view.w);
}
