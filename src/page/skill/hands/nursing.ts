/** Somebody who can go no further: what is done for them can be seen on them. */
import { type Cutter, lay, oval, type Thing } from './cut-out';
import { drawWisp } from './picture-frame';
import { drawNear, type TableLook } from './table';
import { TEAHOUSE } from './teahouse-tree';

/** Ground herbs in a mortar. */
const salve: Thing = {
  w: 92,
  h: 66,
  // Later shapes cover earlier ones, so their order is the layering. The body runs from x 2 to 90
  // and down to y 64, just within the 92 by 66 of the box.
  cut(c: Cutter) {
    c.fill('#b9ad94', 'M2 26q4 38 44 38t44 -38Z');
    c.fill('#8f8268', 'M52 64q34 -4 38 -38h-8q-6 28 -30 38Z');
    c.fill('#e4d7ba', oval(46, 24, 44, 20));
    c.fill('#5f8a4c', oval(46, 25, 35, 14));
    c.fill('#85ad62', oval(38, 22, 18, 6));
    c.line('#3f6238', 3, 'M52 30l10 -4M30 31l8 -2M58 20l6 2');
  },
};

const bandage: Thing = {
  w: 74,
  h: 34,
  cut(c) {
    c.fill('#efe6d2', 'M12 2h50q10 0 10 15t-10 15h-50Z');
    // The shade takes the lowest 8 of the roll, from 24 to 32, where the body ends.
    c.fill('#c9b98e', 'M12 24h54l-6 8h-48Z');
    c.fill('#e4d7ba', oval(13, 17, 11, 15));
    c.line('#9c8a62', 2, 'M13 9a5 8 0 1 0 4 9M34 3v28M50 3v28');
  },
};

const gruel: Thing = {
  w: 84,
  h: 56,
  cut(c) {
    c.fill('#7a2c1e', 'M4 16Q8 52 42 52T80 16Z');
    c.fill('#a5422c', 'M10 22Q14 42 28 48Q18 36 18 22Z');
    c.fill('#5c1f16', oval(42, 16, 39, 12));
    c.fill('#f3ead6', oval(42, 17, 33, 8));
    c.fill('#85ad62', oval(36, 15, 4, 2));
  },
};

/** Wadded, and large enough for two. */
const quilt: Thing = {
  w: 190,
  h: 210,
  cut(c) {
    c.fill('#3d5078', 'M70 8Q104 -4 132 14Q182 60 184 204H34Q26 120 52 60Z');
    // Repeats the right edge of the shape above, point for point; change both together or the
    // shade leaves the outline.
    c.fill('#2a3856', 'M132 14Q182 60 184 204H150Q156 90 118 24Z');
    c.line('#a9b8d6', 3, 'M60 60Q100 84 160 70M46 110Q100 136 176 118M40 160Q110 186 182 164');
    c.line('#e4d7ba', 7, 'M70 10Q58 40 52 62Q34 120 38 204');
  },
};

/**
 * Used both in `pictures` and in `draw`, which must name the same picture.
 */
const WIDOW = 'characters/peasant-f3.png';

export const NURSING: TableLook = {
  sign: '薬',
  place: TEAHOUSE,
  top: 110,
  guest: 'characters/peasant-m2-sit.png',
  pictures: [WIDOW],
  sounds: ['cloth', 'bowl', 'footfall'],
  // A deed not yet done is undefined, hence each `?.`. The quilt is laid last, over all the rest.
  draw(ctx, [sheltered, fed, watched], clock) {
    if (fed?.isRight) {
      lay(ctx, gruel, 566, 224);
      drawWisp(ctx, 566, 206, 120, clock);
      lay(ctx, salve, 300, 232);
      lay(ctx, bandage, 420, 256);
    }
    // She comes in from the left: x is -67 at age 0 and stops at 108 from age 0.7 on.
    if (watched?.isRight) drawNear(ctx, WIDOW, 250 * Math.min(1, 0.3 + watched.age) - 142, 70, true);
    if (!sheltered?.isRight) return;
    lay(ctx, quilt, 800, 390);
  },
};
