/** What stands in the fields, for as long as its pictures are missing. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { box, oval, shape } from '../../kit/brush';
import type { Form } from './town-picture';

const STRAW = '#c9a24b';
const STRAW_LIT = '#e0c069';
const STRAW_SHADE = '#9c7a34';

/**
 * The keys are the kinds of props: `formOf` in props.ts finds a form by them, and a kind without
 * an entry in any table is not drawn.
 */
export const FARM_FORMS: Readonly<Record<string, Form>> = {
  hasa({ ctx }, { x, y, w, h }) {
    const top = y - 22;
    box(ctx, INK.trunk, x + 4, top, 3, h + 22);
    ctx.fillRect(x + w - 7, top, 3, h + 22);
    ctx.fillRect(x, top + 2, w, 3);
    // A bundle is 6 wide and has to end inside the frame: for w = 32 they start at 2, 10 and 18,
    // while 26 is already too far.
    for (let at = 2, i = 0; at < w - 6; at += 8, i++) {
      box(ctx, i % 2 ? STRAW : STRAW_LIT, x + at, top + 4, 6, 22);
      box(ctx, STRAW_SHADE, x + at + 5, top + 6, 1, 20);
    }
  },
  shed({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    const top = foot - 40;
    box(ctx, INK.woodWall, x, top, w, 40);
    ctx.fillStyle = 'rgba(0, 0, 0, 0.18)';
    for (let board = x + 6; board < x + w; board += 6) ctx.fillRect(board, top, 1, 40);
    box(ctx, INK.door, x + w / 2 - 4, foot - 12, 8, 12);
    // The roof follows the wall because it hides the upper 4 pixels of it, besides rising 6 above.
    box(ctx, STRAW, x - 2, top - 6, w + 4, 10);
    box(ctx, STRAW_SHADE, x - 2, top + 2, w + 4, 2);
  },
  haystack({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    const cx = x + w / 2;
    oval(ctx, INK.shadow, cx, foot, w / 2, 4);
    shape(ctx, STRAW, cx, foot - 38, x + w, foot, x, foot);
    shape(ctx, STRAW_LIT, cx, foot - 38, cx + 3, foot, cx - 5, foot);
    box(ctx, INK.rope, x + 4, foot - 8, w - 8, 2);
  },
  scarecrow({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    const cx = x + w / 2;
    box(ctx, INK.trunk, cx - 1, foot - 44, 2, 44);
    ctx.fillRect(cx - 10, foot - 32, 20, 2);
    box(ctx, '#6e5a3a', cx - 7, foot - 34, 14, 18);
    oval(ctx, STRAW_LIT, cx, foot - 40, 5, 5);
    // The hat goes over the head and covers its top 3 pixels; the eyes come after it, just below
    // the brim.
    shape(ctx, INK.kasaShade, cx - 10, foot - 42, cx, foot - 52, cx + 10, foot - 42);
    box(ctx, INK.hair, cx - 3, foot - 40, 1, 1);
    ctx.fillRect(cx + 2, foot - 40, 1, 1);
  },
};
