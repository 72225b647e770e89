/** The sheet over the player's head that says what can be done here. */
import type { Point } from '../../rules/records/world';
import { getKeyBindings } from '../../rules/view/key-bindings';
import type { Anchor } from '../../rules/view/tilt';
import { anchorAt, type MapView } from './view';

const PAPER = '#f8f2e2';
const INK = '#1b1512';
const PROMPT_FONT = "700 16px 'Alegreya Sans', 'Yuji Syuku', sans-serif";
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** For feet at the row `sy` of the screen. */
export const promptTop = (sy: number, scale: number, isMounted: boolean): number =>
  Math.round(sy - (isMounted ? 110 : 90) * scale);

const KEY_MARK = '[E] ';
let touch: MediaQueryList | undefined;

/** The prompt with the key as it is bound; a touch screen has a button that says the same. */
function withBoundKey(text: string): string {
  if (!text.startsWith(KEY_MARK)) return text;
  const deed = text.slice(KEY_MARK.length);
  touch ??= matchMedia('(pointer: coarse)');
  return touch.matches ? deed : `[${getKeyBindings().interact.toUpperCase()}] ${deed}`;
}

/** What the action would do here, over the player's head. */
export function drawPrompt(
  ctx: CanvasRenderingContext2D,
  view: MapView,
  player: Point,
  prompt: string,
  isMounted: boolean,
): void {
  const text = withBoundKey(prompt);
  const { sx, sy, sc } = anchorAt(view, player.x, player.y, place);
  ctx.font = PROMPT_FONT;
  ctx.textAlign = 'center';
  const w = Math.ceil(ctx.measureText(text).width) + 24;
  const cx = Math.round(Math.min(Math.max(sx, w / 2 + 8), view.w - w / 2 - 8));
  const top = promptTop(sy, sc, isMounted);
  ctx.fillStyle = INK;
  ctx.fillRect(cx - w / 2 - 2, top, w + 4, 28);
  ctx.fillRect(cx - w / 2, top - 2, w, 32);
  ctx.fillStyle = PAPER;
  ctx.fillRect(cx - w / 2, top, w, 28);
  ctx.fillStyle = INK;
  ctx.fillText(text, cx, top + 19);
}
