/** The sheet at the player's feet that says what can be done here. Whom or what it speaks of stands free above it. */
import type { Point } from '../../rules/records/world';
import { getKeyBindings } from '../../rules/view/key-bindings';
import type { Anchor } from '../../rules/view/tilt';
import { FEET } from './character-sprites';
import { drawPromptPlate, PROMPT_HEIGHT } from './paper-signs';
import { wordScale } from './scene-density';
import { anchorAt, type MapView } from './view';

/** Between the feet and the sheet, and between the sheet and the lower edge of the picture. */
const GAP = 10;
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** Begins the text of what the action key would do. */
export const KEY_MARK = '[E] ';
let touch: MediaQueryList | undefined;

/** The prompt with the key as it is bound; a touch screen has a button that says the same. */
export function withBoundKey(text: string): string {
  if (!text.startsWith(KEY_MARK)) return text;
  const deed = text.slice(KEY_MARK.length);
  touch ??= matchMedia('(pointer: coarse)');
  return touch.matches ? deed : `[${getKeyBindings().interact.toUpperCase()}] ${deed}`;
}

/** The upper edge of the sheet on the screen; `foot` is the row of the feet. */
export const promptTop = (foot: number, viewHeight: number): number =>
  Math.round(Math.min(foot + GAP, viewHeight - (PROMPT_HEIGHT + GAP) * wordScale()));

/** What the action would do here. `other` is whoever it is done with: nobody's head is covered when they stand in front. */
export function drawPrompt(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  player: Point,
  prompt: string,
  other: Point = player,
): void {
  const { sx } = anchorAt(view, player.x, player.y + FEET, place);
  const { sy } = anchorAt(view, player.x, Math.max(player.y, other.y) + FEET, place);
  drawPromptPlate(ctx, withBoundKey(prompt), sx, promptTop(sy, view.h), view.w);
}
