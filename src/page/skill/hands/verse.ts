/** A verse of three lines: whatever was chosen stands there in ink. */
import { sealFont, taleFont } from '../../kit/lettering';
import { typeset } from '../../kit/typeset';
import { lay, oval, type Thing } from './cut-out';
import { PALE, readableSize, SEAL } from './picture-frame';
import { drawPaper, type TableLook } from './table';
import { TEAHOUSE } from './teahouse-tree';

const inkstone: Thing = {
  w: 66,
  h: 44,
  cut(c) {
    c.fill('#3a3a44', 'M6 6h54l4 8v26h-62v-26Z');
    c.fill('#25252e', 'M10 12h46v22h-46Z');
    c.fill('#14141a', oval(24, 23, 11, 8));
    c.line('#6d6e7c', 2, 'M12 36h44');
  },
};

/**
 * The tip is at the left end, at 2, 7. The draw method names that point as `at`, so that the tip
 * follows the end of the ink.
 */
const restingBrush: Thing = {
  w: 118,
  h: 14,
  cut(c) {
    c.fill('#c9a25f', 'M34 4h80v6h-80Z');
    c.line('#8c6a38', 2, 'M36 10h76M62 4v6M90 4v6');
    c.fill('#efe6d2', 'M34 2v10l-18-2l-14-3l14-4Z');
    c.fill('#25252e', 'M18 4v6l-16-3Z');
  },
};

const PAPER = { x: 228, y: 182, w: 392, h: 122 };
/** Of the last line, what is left to the margins and to the seal. */
const BESIDE_SEAL = 64;
/** Until a line is written. */
const WRITTEN_S = 1.4;

export const VERSE: TableLook = {
  sign: '歌',
  place: TEAHOUSE,
  top: 110,
  sounds: ['brush', 'brush', 'brush'],
  // Runs for each frame and keeps nothing between frames: how much of a line is visible follows
  // from the age of its answer alone.
  draw(ctx, answers, _, shownWidth) {
    const { x, y, w, h } = PAPER;
    drawPaper(ctx, x, y, w, h);
    lay(ctx, inkstone, 654, 210);
    ctx.textAlign = 'left';
    ctx.textBaseline = 'alphabetic';
    const size = readableSize(27, shownWidth);
    let isWriting = false;
    for (const [i, { said, isRight, age }] of answers.entries()) {
      const line = typeset(said);
      // The text starts 16 pixels in, so the third line ends at 228 + 16 + 328 = 572 at the
      // latest, 8 pixels before the seal. With the room of the other lines it could reach 596 and
      // run under it.
      const room = w - (i === 2 ? BESIDE_SEAL : 40);
      const written = Math.min(1, age / WRITTEN_S);
      const base = y + 34 + 37 * i;
      ctx.font = taleFont(size, 500);
      // Measured after the font is set, since the width depends on it. The cap matches the last
      // argument of fillText, which squeezes a longer line into `room`.
      const length = Math.min(room, ctx.measureText(line).width);
      ctx.save();
      ctx.beginPath();
      // The whole line is drawn at once, and this window opens over it from the left. When fully
      // open it ends 8 pixels beyond the text, so the last letter is not cut.
      ctx.rect(x, base - 32, 18 + (length + 6) * written, 44);
      ctx.clip();
      // What says nothing is written with too much water.
      ctx.fillStyle = isRight ? '#25201d' : '#a3978a';
      ctx.fillText(line, x + 16, base, room);
      // Lifts the clip again before the brush is laid, which would otherwise be cut off at the end
      // of the ink.
      ctx.restore();
      if (written === 1) continue;
      isWriting = true;
      lay(ctx, restingBrush, x + 18 + length * written, base - 4, { turn: -0.9, at: [2, 7] });
    }
    // There is one brush: it lies beside the paper as long as it is not at a line.
    if (!isWriting) lay(ctx, restingBrush, 640, 276, { turn: -0.2 });
    const last = answers[2];
    // The seal comes last, once the third line has been given and is fully written.
    if (!last || last.age < WRITTEN_S) return;
    ctx.fillStyle = SEAL;
    ctx.fillRect(x + w - 40, y + h - 40, 30, 30);
    ctx.fillStyle = PALE;
    ctx.font = sealFont(24);
    ctx.textAlign = 'center';
    ctx.fillText('歌', x + w - 25, y + h - 16);
  },
};
