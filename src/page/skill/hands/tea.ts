/** Serving tea: the bowl is warmed, filled, whisked and turned, or whatever else was thought right. */
import { loadImage } from '../../kit/image-cache';
import { lay, oval, type Thing } from './cut-out';
import { drawWisp } from './picture-frame';
import type { TableLook } from './table';
import { TEAHOUSE } from './teahouse-tree';

/**
 * Draws the tea table from the answers given so far. The shapes are laid down back to front in
 * each frame, and what the bowl holds, how it stands and where the whisk is follow from which
 * steps are answered and whether rightly. Nothing is kept between frames; movement comes from the
 * age of an answer and the running clock.
 */
type Ctx = CanvasRenderingContext2D;

const KETTLE = 'interior/tea.png';

const bowl: Thing = {
  w: 128,
  h: 92,
  cut(c) {
    c.fill('#4a3a34', 'M42 78h44v12h-44Z');
    c.fill('#5f6b78', 'M6 26Q8 82 44 82H84Q120 82 122 26Z');
    c.fill('#7d8a96', 'M10 34Q14 66 36 76Q22 56 20 34Z');
    c.fill('#434d5a', 'M118 34Q114 74 84 82Q104 60 106 34Z');
    c.fill('#c9a25f', 'M6 24h116v6h-116Z');
    c.fill('#8b97a2', oval(64, 24, 60, 18));
    // The dark inside reaches 52 to each side, so a filling of 46 leaves a rim of it showing.
    c.fill('#2c2a30', oval(64, 25, 52, 13));
  },
};

/** The side with the plum blossom, which is for the guest. */
const blossom: Thing = {
  w: 44,
  h: 40,
  cut(c) {
    c.line('#3a2a20', 4, 'M4 36Q20 30 38 8');
    for (const [x, y] of [
      [16, 22],
      [30, 16],
      [24, 32],
    ] as const)
      c.fill('#f0c4bc', oval(x, y, 6));
    c.fill('#b23c27', `${oval(16, 22, 2)}${oval(30, 16, 2)}${oval(24, 32, 2)}`);
  },
};

const whisk: Thing = {
  w: 34,
  h: 70,
  cut(c) {
    c.fill('#d8b878', 'M10 2h14v30h-14Z');
    c.fill('#e9d3a0', 'M9 32h16l7 34h-30Z');
    c.line('#a3814a', 2, 'M13 38L9 64M17 38v26M21 38l4 26M9 32h16');
  },
};

const caddy: Thing = {
  w: 56,
  h: 62,
  cut(c) {
    c.fill('#7a2c1e', 'M4 20h48v36q-24 8 -48 0Z');
    c.fill('#a5422c', 'M8 22h8v34h-8Z');
    c.fill('#5c1f16', oval(28, 20, 24, 8));
    c.fill('#85ad62', oval(28, 20, 19, 5));
  },
};

const cloth: Thing = {
  w: 168,
  h: 44,
  cut(c) {
    c.fill('#5b3a6a', 'M20 4H148L164 38H4Z');
    c.line('#8a63a0', 2, 'M24 9H144M12 33H156');
  },
};

const [X, Y] = [582, 232];
const WHISKED_S = 1.3;

/**
 * `width` is the half width; dividing it by 4.4 flattens the circle to the slant of the bowl's
 * mouth.
 */
function drawInBowl(ctx: Ctx, colour: string, width = 46): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.ellipse(X, Y - 20, width, width / 4.4, 0, 0, 2 * Math.PI);
  ctx.fill();
}

export const TEA: TableLook = {
  sign: '茶',
  place: TEAHOUSE,
  top: 110,
  guest: 'characters/lady-f3-sit.png',
  pictures: [KETTLE],
  sounds: ['pour', 'cloth', 'whisk', 'bowl'],
  draw(ctx, answers, clock) {
    const kettle = loadImage(KETTLE);
    if (kettle) ctx.drawImage(kettle, 355, 140, 190, 150);
    // Taken by position, so the order of the questions must match these names. A step not yet
    // answered is undefined.
    const [warmed, measured, whisked, served] = answers;
    lay(ctx, caddy, 262, 226);
    // Laid before the bowl so that the bowl stands on it.
    if (served?.isRight) lay(ctx, cloth, X, Y + 44);
    lay(ctx, bowl, X, Y, { turn: served && !served.isRight ? 0.16 : 0 });
    // A right measure is a small green heap of half width 22, a wrong one a pale layer across the
    // bowl. Either gives way once the whisking is answered.
    if (measured && !whisked) drawInBowl(ctx, measured.isRight ? '#85ad62' : '#8fa8a0', measured.isRight ? 22 : 46);
    if (whisked) {
      drawInBowl(ctx, whisked.isRight ? '#a9c878' : '#6f8f58');
      ctx.fillStyle = whisked.isRight ? '#d5e6b0' : '#3f5a34';
      // The remainders scatter 16 flecks without chance, so they stay put from frame to frame. The
      // fourth, with `i` 3, lies at 555, 210. Right whisking gives fine light flecks, wrong
      // whisking dark lumps twice the size.
      for (let i = 0; i < 16; i++)
        ctx.fillRect(
          X - 38 + ((i * 29) % 76),
          Y - 26 + ((i * 5) % 11),
          whisked.isRight ? 4 : 8,
          whisked.isRight ? 2 : 4,
        );
    }
    const isWhisking = whisked?.isRight && whisked.age < WHISKED_S;
    // For 1.3 seconds the whisk sweeps 22 to either side, a little over five times a second; then
    // it lies beside the bowl.
    if (isWhisking) lay(ctx, whisk, X + 22 * Math.sin(whisked.age * 34), Y - 50);
    else lay(ctx, whisk, 322, 236, { turn: 1.2 });
    if (served?.isRight) lay(ctx, blossom, X - 6, Y + 14);
    // One thread of steam for each right answer. Adding `i` to the clock keeps them from swaying
    // in step.
    for (const [i, { isRight }] of answers.entries())
      if (isRight) drawWisp(ctx, X - 26 + 17 * i, Y - 24, 96 - 12 * (i % 2), clock + i);
    // A wrong first answer tints the bowl only until the second is given.
    if (warmed && !warmed.isRight && answers.length === 1) drawInBowl(ctx, '#4f6f85');
  },
};
