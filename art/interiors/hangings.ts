/*
 * Paints what hangs on the walls: scrolls, prints, a mask, a signboard and a shrine shelf.
 * pictures gives each a name and size, and its inner helper turns them into a canvas scaled for
 * the back wall. scroll is a painter that wraps another: it draws the mount, then lets the inner
 * painter fill the paper as if that were a canvas of its own. Written characters are kept as lists
 * of strokes, which write scales to the size it is given.
 */
import type { Canvas } from '@napi-rs/canvas';
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { AT_BACK_WALL, type Painter } from './furnishing';
import { edge, fill, inkedPicture, line, oval, type Point, piece, polygon, rect, soft, within } from './ink';
import { board, METAL, STRAW, WOOD, weave } from './materials';
import { streamers } from './sacred';

const INKS = { deep: '#26201f', thin: '#77716c', pale: '#b5ad9e' } as const;

/** A brush written character: its strokes on a field of 10 by 10. */
type Character = readonly (readonly Point[])[];

/**
 * Each inner list is one stroke, drawn as a single line through its points, so a bend such as the
 * one at [1.2, 9] belongs to the same stroke.
 */
const MOUNTAIN: Character = [
  [
    [5, 0.6],
    [5, 9],
  ],
  [
    [1, 4],
    [1.2, 9],
    [9, 9],
  ],
  [
    [9, 3.6],
    [9, 9.6],
  ],
];
const RIVER: Character = [
  [
    [1.4, 1],
    [1.4, 6],
    [0.2, 9.4],
  ],
  [
    [5, 1.4],
    [5, 8],
  ],
  [
    [8.8, 0.6],
    [8.8, 9.6],
  ],
];
const GREAT: Character = [
  [
    [0.6, 3.4],
    [9.4, 3],
  ],
  [
    [5, 0],
    [4.6, 4.4],
    [0.4, 9.6],
  ],
  [
    [5, 4],
    [9.8, 9.4],
  ],
];
/**
 * The last stroke repeats its first point to close the box.
 */
const LUCK: Character = [
  [
    [0.6, 1.8],
    [9.4, 1.8],
  ],
  [
    [5, 0],
    [5, 4.6],
  ],
  [
    [1.6, 4.6],
    [8.4, 4.6],
  ],
  [
    [2, 6.4],
    [2, 9.8],
    [8, 9.8],
    [8, 6.4],
    [2, 6.4],
  ],
];

/**
 * Maps the field of 10 onto a square of the given size: at x 5 and size 20, a point at 5 across
 * lands on 15. The width of the brush is not scaled, so a smaller character looks heavier.
 */
function write(
  pen: Pen,
  character: Character,
  x: number,
  y: number,
  size: number,
  colour: string,
  width: number,
): void {
  for (const stroke of character)
    line(pen, colour, width, ...stroke.map(([px, py]): Point => [x + (px * size) / 10, y + (py * size) / 10]));
}

/** A hanging scroll: cord, rods, a brocade mount and the picture that `paint` puts on its paper. */
const scroll =
  (mount: string, thread: string, paint: Painter): Painter =>
  (pen, w, h) => {
    line(pen, '#6f5630', 1.2, [7, 5], [w / 2, 0.6], [w - 7, 5]);
    rect(pen, 1, 4, w - 2, 2, WOOD.smoked);
    // The cloth is woven 1 taller than the space for it and the clip trims it, so the mount ends
    // where the lower rod begins.
    within(
      pen,
      (p) => p.rect(2, 6, w - 4, h - 11),
      () => weave(pen, 2, 6, w - 4, h - 10, mount, thread, 'brocade'),
    );
    rect(pen, 2, 6, w - 4, 1, light(mount, 0.3));
    // The paper leaves 4 at each side and 17 above and below: a scroll of 40 by 100 has a picture
    // of 32 by 66. A canvas no taller than 34 would have no paper at all.
    const [x, y, pw, ph] = [4, 17, w - 8, h - 34];
    rect(pen, x - 1, y - 3, pw + 2, ph + 6, light(mount, 0.4));
    rect(pen, x, y, pw, ph, PAPER.pale);
    // Moves the origin to the corner of the paper, so the inner painter can count from 0 and gets
    // the paper's size as its w and h. The restore must come before the ribbons and the lower rod,
    // which use the scroll's own coordinates.
    pen.save();
    pen.translate(x, y);
    within(
      pen,
      (p) => p.rect(0, 0, pw, ph),
      () => paint(pen, pw, ph),
    );
    pen.restore();
    // Two ribbons fall from the upper rod.
    for (const dx of [9, w - 11]) rect(pen, dx, 6, 1, 9, light(mount, 0.5));
    rect(pen, 0, h - 5, w, 4, WOOD.smoked);
    rect(pen, 0, h - 5, w, 1, '#97745a');
    for (const dx of [0, w - 2]) rect(pen, dx, h - 5, 2, 4, PAPER.warm);
  };

/** Plum blossom before a full moon. */
const plum: Painter = (pen, w, h) => {
  fill(pen, oval(w * 0.62, h * 0.26, 7, 7), '#d9c58e');
  // Branches are placed by fractions of the paper, so they follow its size, while their widths
  // stay in pixels. The trunk starts 1 past the right edge and is cut by the scroll's clip, as if
  // it grew in from outside.
  line(pen, INKS.deep, 3, [w + 1, h * 0.98], [w * 0.6, h * 0.74], [w * 0.5, h * 0.52]);
  line(pen, INKS.deep, 1.8, [w * 0.52, h * 0.56], [w * 0.24, h * 0.36], [w * 0.28, h * 0.14]);
  line(pen, INKS.deep, 1.6, [w * 0.58, h * 0.7], [w * 0.82, h * 0.46]);
  for (const [x, y] of [
    [0.24, 0.38],
    [0.3, 0.16],
    [0.46, 0.52],
    [0.8, 0.46],
    [0.7, 0.62],
    [0.18, 0.27],
  ] as const) {
    // Two crossed bars, 4 by 2 and 2 by 4, make a blossom with its corners missing, and a pale
    // pixel marks the centre.
    rect(pen, w * x - 2, h * y - 1, 4, 2, '#b8505a');
    rect(pen, w * x - 1, h * y - 2, 2, 4, '#b8505a');
    rect(pen, w * x, h * y, 1, 1, '#f2d9c4');
  }
  rect(pen, 2, h - 7, 3, 3, DYE.vermilion);
};

const bamboo: Painter = (pen, w, h) => {
  // The pale stalk comes first so that the darker one stands in front of it.
  for (const [x, colour, width] of [
    [0.72, INKS.pale, 3],
    [0.4, INKS.thin, 3.4],
  ] as const) {
    // Climbs from the foot in joints of 12. Each is drawn from y - 1 to y - 10, and the break
    // before the next one reads as a node. The stalk leans by 0.05 for each pixel of height, or 3
    // to the right after 60.
    for (let y = h; y > -4; y -= 12) {
      line(pen, colour, width, [w * x + (h - y) * 0.05, y - 1], [w * x + (h - y + 10) * 0.05, y - 10]);
    }
  }
  for (const [x, y, dx, dy] of [
    [0.42, 0.3, -9, 6],
    [0.42, 0.28, -6, 10],
    [0.44, 0.3, 8, 8],
    [0.74, 0.16, 5, 8],
    [0.74, 0.15, -5, 7],
    [0.4, 0.62, -8, 7],
    [0.42, 0.62, 7, 9],
    [0.4, 0.6, 1, 11],
  ] as const) {
    const [px, py] = [w * x, h * y];
    // A leaf runs from its root to a tip at dx, dy, with two points between them pushed apart to
    // give it breadth. For -9, 6 those lie at -3.8, 2.4 and -4.6, 3.6 from the root.
    fill(
      pen,
      polygon([px, py], [px + dx * 0.6 + 1.6, py + dy * 0.4], [px + dx, py + dy], [px + dx * 0.4 - 1, py + dy * 0.6]),
      INKS.deep,
    );
  }
  rect(pen, w - 5, h - 8, 3, 3, DYE.vermilion);
};

const calligraphy: Painter = (pen, w, h) => {
  // The size follows the width, but the places of the two characters follow the height, so the
  // paper must be tall enough to keep them apart. On 32 by 66 the size is 19.8; the first field
  // ends near 26 and the second starts near 34.
  const size = w * 0.62;
  write(pen, MOUNTAIN, (w - size) / 2, h * 0.1, size, INKS.deep, 2.6);
  write(pen, RIVER, (w - size) / 2, h * 0.52, size, INKS.deep, 2.6);
  rect(pen, 2, h - 8, 3, 4, DYE.vermilion);
};

/**
 * Fills the whole area with wood, so it has to run before the picture, which then leaves a margin
 * of 2 showing as the frame.
 */
function framed(pen: Pen, w: number, h: number, wood: string): void {
  rect(pen, 0, 0, w, h, wood);
  rect(pen, 0, 0, w, 1, light(wood, 0.35));
  rect(pen, 0, h - 1, w, 1, shadow(wood, 0.4));
}

/** A woodcut of a pine island and a sail before the setting sun. */
const sunset: Painter = (pen, w, h) => {
  framed(pen, w, h, '#5e4130');
  const [x, y, pw, ph] = [2, 2, w - 4, h - 4];
  within(
    pen,
    (p) => p.rect(x, y, pw, ph),
    () => {
      // Each band is as tall as the whole picture and the next one covers its lower part, so the
      // list must run from the top of the sky downward.
      for (const [dy, colour] of [
        [0, '#6b5a78'],
        [4, '#b98a78'],
        [8, '#e0b98a'],
        [14, '#ecd9ac'],
      ] as const)
        rect(pen, x, y + dy, pw, ph, colour);
      // The sun reaches down to y + 24, but the sea painted next begins at y + 19 and hides its
      // lower part.
      fill(pen, oval(x + 18, y + 16, 8, 8), '#c4482f');
      rect(pen, x, y + 19, pw, ph, '#4f7290');
      rect(pen, x, y + 26, pw, ph, '#35507a');
      // Glints above 25 take the warm colour of the sun. The first two are centred on x + 18,
      // straight below it.
      for (const [dx, dy, long] of [
        [11, 21, 14],
        [14, 23, 8],
        [4, 28, 12],
        [34, 27, 14],
        [24, 30, 9],
      ] as const)
        rect(pen, x + dx, y + dy, long, 1, dy < 25 ? '#e0a07a' : '#8fa9bd');
      // The island runs 4 past the right edge, where the clip cuts it, so no shore shows on that
      // side.
      fill(
        pen,
        soft([x + 30, y + 22], [x + 36, y + 15], [x + 46, y + 13], [x + pw + 4, y + 18], [x + pw + 4, y + 23]),
        INKS.deep,
      );
      line(pen, INKS.deep, 1.8, [x + 42, y + 16], [x + 40, y + 6]);
      for (const [dx, dy, r] of [
        [40, 5, 5],
        [36, 9, 4],
        [45, 9, 4],
      ] as const)
        fill(pen, oval(x + dx, y + dy, r, 1.8), '#33503f');
      fill(pen, polygon([x + 5, y + 16], [x + 10, y + 17], [x + 10, y + 24], [x + 4, y + 23]), PAPER.pale);
      rect(pen, x + 2, y + 24, 11, 2, INKS.deep);
    },
  );
  rect(pen, x + 2, y + 2, 4, 8, DYE.vermilion);
  rect(pen, x + 3, y + 3, 1, 6, PAPER.pale);
};

/** A woodcut of a player in a fierce pose. */
const player: Painter = (pen, w, h) => {
  framed(pen, w, h, '#5e4130');
  const [x, y, pw, ph] = [2, 2, w - 4, h - 4];
  rect(pen, x, y, pw, ph, '#b9b39c');
  within(
    pen,
    (p) => p.rect(x, y, pw, ph),
    () => {
      const c = x + pw / 2;
      // The robe starts 3 below the picture, which keeps its bottom outline out of sight.
      piece(
        pen,
        soft(
          [c - 27, y + ph + 3],
          [c - 22, y + 21],
          [c - 6, y + 17],
          [c + 6, y + 17],
          [c + 22, y + 21],
          [c + 27, y + ph + 3],
        ),
        '#9c3b2e',
        INKS.deep,
      );
      for (const side of [-1, 1]) {
        // Three rings, the middle one in the red of the robe, so the pale ones stand apart on the
        // sleeve.
        for (const r of [7, 4.6, 2.2])
          edge(pen, oval(c + side * 17, y + 30, r, r), r === 4.6 ? '#9c3b2e' : PAPER.pale, 1.4);
      }
      fill(pen, polygon([c - 6, y + 17], [c + 6, y + 17], [c, y + 30]), PAPER.pale);
      // The face covers the top of the pale collar, and the hair that follows covers the edge of
      // the forehead.
      piece(
        pen,
        soft([c - 9, y + 5], [c + 9, y + 5], [c + 9, y + 17], [c, y + 24], [c - 9, y + 17]),
        '#f3e6d0',
        INKS.deep,
        1.2,
      );
      piece(
        pen,
        soft(
          [c - 12, y + 13],
          [c - 12, y - 1],
          [c, y - 4],
          [c + 12, y - 1],
          [c + 12, y + 13],
          [c + 7, y + 5],
          [c - 7, y + 5],
        ),
        INKS.deep,
        INKS.deep,
      );
      for (const side of [-1, 1]) {
        line(pen, INKS.deep, 1.6, [c + side * 2, y + 9], [c + side * 7, y + 6.6]);
        line(pen, DYE.vermilion, 1.2, [c + side * 3, y + 13], [c + side * 8, y + 9.6]);
        rect(pen, c + side * 4 - 1, y + 10, 2, 2, INKS.deep);
      }
      rect(pen, c - 3, y + 17, 6, 2, DYE.vermilion);
      rect(pen, c - 1, y + 13, 2, 2, '#d1b795');
    },
  );
  rect(pen, x + 2, y + 2, 4, 10, PAPER.pale);
  rect(pen, x + 3, y + 3, 2, 8, INKS.deep);
};

/** A carved demon of the stage: horns, gilt eyes, a wide mouth. */
const mask: Painter = (pen, w, h) => {
  const [c, red] = [w / 2, '#a53f31'];
  // The horns come first so that the face hides their roots.
  for (const side of [-1, 1])
    piece(pen, polygon([c + side * 3, 8], [c + side * 9, 8], [c + side * 9, 0]), '#e5d3a2', '#5a431c', 1.2);
  const face = soft([1, 6], [c, 4], [w - 1, 6], [w - 1, h * 0.6], [c + 6, h], [c - 6, h], [1, h * 0.6]);
  fill(pen, face, red);
  within(pen, face, () => {
    // Shades the right side. The strip runs 1 past the edge, and the clip keeps it within the
    // curve of the face.
    rect(pen, w - 6, 0, 7, h, shadow(red, 0.28));
    fill(pen, oval(c - 4, 9, 4, 1.8), light(red, 0.3));
  });
  edge(pen, face, '#3f1518', 1.2);
  for (const side of [-1, 1]) {
    line(pen, '#26201f', 2.2, [c + side * 2, 12.5], [c + side * 8, 9.6]);
    rect(pen, c + side * 5 - 2, 13, 4, 3, METAL.gold);
    rect(pen, c + side * 5 - 1, 14, 2, 2, '#26201f');
  }
  piece(pen, soft([c - 3, 20], [c, 14], [c + 3, 20]), light(red, 0.14), '#6b231f', 1);
  rect(pen, c - 7, h - 8, 14, 5, '#3a1518');
  rect(pen, c - 6, h - 8, 12, 1, PAPER.pale);
  // rect takes a left edge, so -6 and 4 are a mirrored pair for teeth 2 wide: they fill -6 to -4
  // and 4 to 6.
  for (const dx of [-6, 4]) rect(pen, c + dx, h - 8, 2, 4, PAPER.pale);
};

/** A shop's board with two gilt characters that wish good luck. */
const signboard: Painter = (pen, w, h) => {
  board(pen, 0, 0, w, h, '#4a3028', 'sign');
  rect(pen, 0, 0, w, 2, '#8a6048');
  rect(pen, 0, h - 2, w, 2, '#2a1d1a');
  for (const x of [2, w - 4]) rect(pen, x, 2, 2, h - 4, '#6b4a3a');
  // The characters are as tall as the board allows, and their square fields sit on either side of
  // the centre, ending at w/2 - 4 and starting at w/2 + 5. A taller board thus needs more width as
  // well.
  const size = h - 11;
  write(pen, GREAT, w / 2 - size - 4, 6, size, METAL.gold, 2.2);
  write(pen, LUCK, w / 2 + 5, 6, size, METAL.gold, 2);
};

/** The household's shrine on its high shelf, with rope, streamers and two vases. */
const godShelf: Painter = (pen, w, h) => {
  const c = w / 2;
  // Shrine walls and vases stand on this height, while roof and rope keep fixed places near the
  // top, so a taller canvas stretches the walls alone.
  const shelf = h - 7;
  rect(pen, c - 13, 13, 26, shelf - 13, WOOD.hinoki);
  for (const x of [c - 13, c - 5, c + 3, c + 11]) rect(pen, x, 13, 2, shelf - 13, shadow(WOOD.hinoki, 0.35));
  rect(pen, c - 3, 16, 6, shelf - 16, light(WOOD.hinoki, 0.3));
  rect(pen, c - 1, 20, 2, 2, METAL.gold);
  piece(pen, soft([c - 21, 14], [c - 11, 6], [c, 1], [c + 11, 6], [c + 21, 14], [c, 11]), '#8d6a44', '#3a2620', 1.2);
  for (const side of [-1, 1]) {
    // Each stroke starts just across the centre line from the side it rises to, so the pair
    // crosses at the ridge. The ends at -1 run off the canvas.
    line(pen, '#e2c486', 1.6, [c - side * 1, 3], [c + side * 5, -1]);
    piece(pen, oval(c + side * 22, shelf - 9, 4, 5), '#456548', '#23382a', 1);
    rect(pen, c + side * 22 - 2, shelf - 5, 4, 5, PAPER.pale);
  }
  rect(pen, 0, shelf, w, 3, light(WOOD.cedar, 0.24));
  rect(pen, 0, shelf + 3, w, 1, shadow(WOOD.cedar, 0.6));
  for (const x of [5, w - 8]) rect(pen, x, shelf + 3, 3, 4, WOOD.cedar);
  // The dark stroke is 1.8 wider than the straw laid over it, which leaves a rim of 0.9 on both
  // sides of the rope.
  line(pen, '#5a4526', 4.4, [c - 20, 16], [c, 20], [c + 20, 16]);
  line(pen, STRAW.fresh, 2.6, [c - 20, 16], [c, 20], [c + 20, 16]);
  for (const dx of [-13, -1, 10]) streamers(pen, c + dx, 21, 0, 3);
};

export function pictures(): Picture[] {
  const hanging = (name: string, width: number, height: number, paint: Painter): Picture => ({
    path: `interior/${name}.png`,
    // Sizes are given before scaling and rounded here, since a canvas needs whole pixels. The
    // painter runs when draw is called, not when the list is made.
    draw: (): Canvas => inkedPicture(Math.round(width * AT_BACK_WALL), Math.round(height * AT_BACK_WALL), paint),
  });
  return [
    hanging('kakemono', 16, 42, scroll('#56694f', '#8ea07a', plum)),
    hanging('kakemono-bamboo', 16, 42, scroll('#6a4a50', '#a98080', bamboo)),
    hanging('kakemono-kanji', 16, 42, scroll('#41547a', '#8296b8', calligraphy)),
    hanging('print', 28, 18, sunset),
    hanging('print-actor', 28, 18, player),
    hanging('mask', 13, 15, mask),
    hanging('signboard', 30, 15, signboard),
    hanging('kamidana', 30, 20, godShelf),
  ];
}
