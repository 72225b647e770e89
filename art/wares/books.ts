/** Books of the time: soft covers sewn along one side, a title slip, and on the cover what they are about. */
import { edge, fill, line, oval, piece, polygon, rect, soft, type Trace, within } from '../interiors/ink';
import { METAL } from '../interiors/materials';
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { aslant, type WarePainter, ware, writing } from './ware';

const book =
  (cover: string, thread: string, title: number, emblem: (pen: Pen) => void): WarePainter =>
  (pen) => {
    // The leaves below show at the foot and beside the back.
    piece(pen, polygon([8, 4], [41, 4], [41, 43], [8, 43]), PAPER.pale, '#5a4b36', 1.2);
    for (const y of [39, 41]) rect(pen, 8, y, 32, 1, PAPER.deep);
    const front: Trace = polygon([4, 0], [37, 0], [37, 38], [4, 38]);
    fill(pen, front, cover);
    within(pen, front, () => {
      rect(pen, 4, 0, 33, 1, light(cover, 0.4));
      rect(pen, 4, 0, 1, 38, light(cover, 0.3));
      for (let y = 3; y < 38; y += 5)
        for (let x = 6 + (y % 2) * 3; x < 36; x += 6) rect(pen, x, y, 1, 1, light(cover, 0.14));
      emblem(pen);
    });
    edge(pen, front, shadow(cover, 0.75));
    line(pen, thread, 1, [33, 0], [33, 38]);
    for (const y of [4, 13, 22, 32]) line(pen, thread, 1, [33, y], [37, y]);
    rect(pen, 7, 3, 7, 20, PAPER.pale);
    writing(pen, 9, 4, 3, title);
  };

const rings = (pen: Pen): void => {
  for (const [x, y] of [
    [23, 10],
    [19, 17],
    [27, 17],
    [21, 25],
    [25, 25],
  ] as const)
    edge(pen, oval(x, y, 4.2, 4.2), '#d9bd6e', 1.4);
};

const banners = (pen: Pen): void => {
  for (const [x, y, colour] of [
    [18, 10, '#b8452f'],
    [24, 6, '#e2d3b3'],
    [30, 11, '#b8452f'],
  ] as const) {
    line(pen, '#d9bd6e', 1.2, [x, y], [x, 34]);
    rect(pen, x - 5, y, 5, 12, colour);
  }
};

const cap = (pen: Pen): void => {
  piece(pen, soft([17, 28], [17, 20], [21, 18], [21, 7], [27, 6], [29, 18], [31, 27]), '#1b1a22', '#0d0c12');
  line(pen, '#6b6a78', 1, [23, 9], [23, 18]);
  line(pen, '#d9bd6e', 1.4, [17, 28], [20, 35], [27, 28]);
};

const blossom = (pen: Pen): void => {
  line(pen, '#5e4130', 1.8, [16, 35], [23, 24], [29, 8]);
  for (const [x, y] of [
    [20, 28],
    [27, 22],
    [22, 17],
    [29, 11],
  ] as const) {
    fill(pen, oval(x, y, 3.4, 3.4), '#f4d3d6');
    rect(pen, x - 1, y - 1, 2, 2, '#b04a5e');
  }
};

const herb = (pen: Pen): void => {
  line(pen, '#dfe4c2', 1.4, [23, 36], [23, 8]);
  for (const [y, side] of [
    [30, -1],
    [26, 1],
    [21, -1],
    [17, 1],
    [12, -1],
  ] as const) {
    fill(pen, soft([23, y], [23 + side * 4, y - 6], [23 + side * 9, y - 6], [23 + side * 6, y]), '#b9cf8e');
  }
};

const lamp = (pen: Pen): void => {
  fill(pen, oval(24, 14, 8, 8), '#e9a94a');
  fill(pen, oval(24, 13, 4.6, 5.6), '#f9e6a8');
  rect(pen, 19, 23, 10, 3, METAL.gold);
  rect(pen, 23, 26, 2, 7, METAL.gold);
  rect(pen, 18, 33, 12, 2, METAL.gold);
};

/** Two lie crossed below the book of the sword. */
const gorin: WarePainter = (pen) => {
  aslant(pen, [1, 43], () => {
    line(pen, '#1b1512', 4, [0, 0], [58, 0]);
    line(pen, '#b0703a', 2, [0, 0], [58, 0]);
  });
  book(DYE.indigo, '#e2d3b3', 0, rings)(pen);
};

export function pictures(): Picture[] {
  return [
    ware('book-gorin', gorin),
    ware('book-stratagems', book('#4b4b3a', '#e2d3b3', 1, banners)),
    ware('book-court', book(DYE.plum, '#e6cfae', 2, cap)),
    ware('book-poems', book('#8f5360', '#f3dfcb', 3, blossom)),
    ware('book-regimen', book(DYE.pine, '#e2d3b3', 4, herb)),
    ware('book-analects', book('#7a4c2c', '#ecd9a4', 5, lamp)),
  ];
}
