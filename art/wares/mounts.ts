/** The horses that are sold: one for loads, one for the saddle, one for war. */
import { type Harness, HORSE_SIZE, horse } from '../interiors/horse';
import { edge, fill, inkedPicture, line, oval, piece, polygon, rect, soft, within } from '../interiors/ink';
import { METAL, STRAW } from '../interiors/materials';
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Picture } from '../kit/picture';

/**
 * Painted from the back forward: the flat cloth, then the two bales, then the roll and its cords,
 * each covering part of what came before.
 */
const packs: Harness = (pen) => {
  piece(pen, polygon([60, 24], [92, 22], [94, 32], [58, 33]), '#8a5d3a', '#3a2416');
  for (const [x, y] of [
    [58, 29],
    [77, 28],
  ] as const) {
    // A bale spans x - 2 to x + 19, so the two at 58 and 77 overlap by two units and leave no gap
    // of hide between them.
    const bale = soft([x, y], [x + 17, y], [x + 19, y + 12], [x + 17, y + 26], [x, y + 26], [x - 2, y + 12]);
    piece(pen, bale, STRAW.fresh, '#5a4320');
    within(pen, bale, () => {
      // The straw rows run from x - 3 to x + 21, past the bale on both sides, and count on within
      // to cut them off at its outline.
      for (let row = y; row < y + 28; row += 3) rect(pen, x - 3, row, 24, 1, shadow(STRAW.fresh, 0.2));
      for (const cord of [4, 12]) rect(pen, x + cord, y - 2, 2, 30, shadow(STRAW.fresh, 0.55));
    });
  }
  piece(pen, soft([62, 26], [64, 14], [77, 10], [90, 14], [92, 25], [77, 28]), DYE.slate, '#232b38');
  line(pen, PAPER.warm, 1.6, [66, 26], [69, 13]);
  line(pen, PAPER.warm, 1.6, [87, 26], [84, 13]);
  line(pen, light(DYE.slate, 0.3), 1.2, [68, 15], [79, 12]);
};

/**
 * Takes the colours first and hands back a harness, so the riding horse and the war dress share
 * one drawing.
 */
const saddle =
  (cloth: string, trim: string): Harness =>
  (pen) => {
    const skirt = soft([62, 28], [90, 26], [92, 48], [78, 54], [63, 50]);
    piece(pen, skirt, cloth, shadow(cloth, 0.7));
    within(pen, skirt, () => {
      edge(pen, skirt, trim, 5);
      // The dark stroke goes on after the wide trim, leaving a band of trim showing inside it.
      edge(pen, skirt, shadow(cloth, 0.7), 1.4);
    });
    piece(pen, soft([62, 28], [64, 17], [69, 25], [82, 24], [88, 15], [92, 27], [77, 33]), '#2b1d20', '#120b0d');
    line(pen, METAL.gold, 1.6, [65, 20], [70, 27], [82, 26], [88, 18]);
    line(pen, '#120b0d', 2, [76, 33], [75, 50]);
    piece(pen, polygon([70, 50], [81, 50], [82, 56], [69, 56]), METAL.iron, '#120b0d', 1.2);
  };

/** A chest strap hung with tassels, and a cloth over the croup. */
const warDress: Harness = (pen) => {
  const croup = soft([88, 28], [106, 26], [116, 38], [114, 56], [98, 54], [88, 48]);
  piece(pen, croup, '#8c2f28', '#3a1311');
  within(pen, croup, () => {
    // Gives five bands, at y 28, 34, 40, 46 and 52, each wider than the croup.
    for (let y = 28; y < 58; y += 6) rect(pen, 86, y, 32, 2, METAL.gold);
  });
  for (const points of [
    [
      [38, 44],
      [50, 50],
      [64, 46],
    ],
    [
      [36, 28],
      [50, 34],
      [64, 32],
    ],
  ] as const) {
    // The wide dark stroke must come first; the narrower one on top leaves 0.8 of it as an outline
    // on each side.
    line(pen, '#3a1311', 4, ...points);
    line(pen, '#b8452f', 2.4, ...points);
  }
  for (const [x, y] of [
    [42, 47],
    [50, 51],
    [58, 49],
  ] as const) {
    fill(pen, oval(x, y, 2, 2), METAL.gold);
    line(pen, '#b8452f', 2.6, [x, y + 2], [x, y + 9]);
  }
  // Last, because the skirt covers the strap ends at x 64 and the front edge of the croup cloth.
  saddle('#2f2b36', METAL.gold)(pen);
};

/**
 * The looks are typed from horse's own parameters, so a change to its signature shows up here at
 * compile time. Nothing is painted until draw is called.
 */
const mount = (id: string, ...looks: Parameters<typeof horse>): Picture => ({
  path: `wares/${id}.png`,
  draw: () => inkedPicture(HORSE_SIZE.width, HORSE_SIZE.height, horse(...looks)),
});

export function pictures(): Picture[] {
  return [
    mount('packhorse', { hide: '#8f6a46', mane: '#d2b88a', sock: '#d9c6a0', blaze: false }, packs),
    mount(
      'riding-horse',
      { hide: '#b9ab95', mane: '#efe6d2', sock: '#7d7468', blaze: true },
      saddle(DYE.indigo, PAPER.warm),
    ),
    mount('warhorse', { hide: '#3d3238', mane: '#1b1518', sock: '#1b1518', blaze: true }, warDress),
  ];
}
