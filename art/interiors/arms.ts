/*
 * Paints arms and armour as furniture: a suit on its chest, a spear rack, a sword stand and two
 * wall racks. pictures gives each a name, a size and a Painter, which receives the pen with the
 * width and height to fill. Later strokes cover earlier ones, so the order of calls decides what
 * stands in front. lacing and sheathed hold the drawing that is repeated within a piece.
 */
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { AT_BACK_WALL, furnishing, type Painter } from './furnishing';
import { edge, fill, line, oval, type Point, piece, polygon, rect, soft, within } from './ink';
import { board, METAL, WOOD } from './materials';

/** Rows of laced scales: dark plates with a bright silk row between them. */
function lacing(pen: Pen, points: readonly Point[], rows: number, plate: string, silk: string): void {
  // The box round the outline. Scales are laid as plain rectangles across the box and the clip
  // cuts them to shape. An empty list of points would make the box infinite.
  const ys = points.map(([, y]) => y);
  const [top, bottom] = [Math.min(...ys), Math.max(...ys)];
  const xs = points.map(([x]) => x);
  const [left, right] = [Math.min(...xs), Math.max(...xs)];
  within(pen, polygon(...points), () => {
    const each = (bottom - top) / rows;
    for (let i = 0; i < rows; i++) {
      // Each start is rounded from the exact pitch and the silk takes the rounded-up height, so no
      // gap opens between rows. An outline from 93 to 122 in 3 rows has a pitch of 9.67: rows
      // start at 93, 103 and 112, each 10 high.
      const y = Math.round(top + i * each);
      rect(pen, left, y, right - left, Math.ceil(each), silk);
      for (let x = Math.round(left) + 1; x < right; x += 4) rect(pen, x, y, 1, Math.ceil(each) - 2, shadow(silk, 0.4));
      // The plate takes the last 3 pixels of the row, so a row must be taller than that for silk
      // to show.
      rect(pen, left, y + Math.round(each) - 3, right - left, 3, plate);
      rect(pen, left, y + Math.round(each) - 3, right - left, 1, light(plate, 0.3));
    }
    // Shades the right fifth. The rectangle is as wide as the whole box, and the clip drops what
    // runs over.
    rect(pen, right - (right - left) * 0.2, top, right - left, bottom - top, 'rgba(28, 26, 46, 0.26)');
  });
  // Stroked after the clip has ended, or the outer half of the line would be cut off.
  edge(pen, polygon(...points), '#1b1512', 1.6);
}

/** A full suit of armour seated on its chest, as it stands in a lord's hall. */
const armour: Painter = (pen, w, h) => {
  const [plate, silk, gold] = ['#2f2b36', '#a33c30', METAL.gold] as const;
  // Counting from c keeps the suit centred at any width. Heights are mixed: the chest is measured
  // up from h, the suit down from the top in fixed numbers, so another height would pull the two
  // apart.
  const c = w / 2;
  // The chest it is kept in.
  rect(pen, c - 30, h - 33, 60, 33, WOOD.black);
  rect(pen, c - 30, h - 33, 60, 7, '#4d3b40');
  rect(pen, c - 30, h - 26, 60, 1, gold);
  for (const x of [c - 30, c + 25]) rect(pen, x, h - 33, 5, 33, '#5b4a3a');
  // Three discs of falling size leave a gold ring with a dot in it.
  fill(pen, oval(c, h - 12, 7, 7), gold);
  fill(pen, oval(c, h - 12, 4, 4), WOOD.black);
  fill(pen, oval(c, h - 12, 2, 2), gold);
  // Thigh guards fall over it, then skirts, body and sleeves.
  for (const side of [-1, 1]) {
    // Multiplying by side mirrors the guard about c, with its upper outer corner at c - 26 or c +
    // 26.
    lacing(
      pen,
      [
        [c + side * 3, 93],
        [c + side * 26, 93],
        [c + side * 29, 120],
        [c + side * 4, 122],
      ],
      3,
      plate,
      '#48557a',
    );
    lacing(
      pen,
      [
        [c + side * 26, 54],
        [c + side * 37, 58],
        [c + side * 40, 88],
        [c + side * 29, 90],
      ],
      4,
      plate,
      '#48557a',
    );
  }
  for (const [x, half] of [
    [-18, 9],
    [0, 9],
    [18, 9],
  ] as const) {
    // The panels just meet at the top, from -27 to -9, -9 to 9 and 9 to 27. Each is 1 wider on
    // both sides at the foot, so neighbours overlap there by 2.
    lacing(
      pen,
      [
        [c + x - half, 78],
        [c + x + half, 78],
        [c + x + half + 1, 104],
        [c + x - half - 1, 104],
      ],
      4,
      plate,
      silk,
    );
  }
  const cuirass: Point[] = [
    [c - 17, 46],
    [c + 17, 46],
    [c + 24, 58],
    [c + 23, 80],
    [c - 23, 80],
    [c - 24, 58],
  ];
  // The body follows the skirts because its lower edge at 80 has to cover their tops at 78.
  lacing(pen, cuirass, 5, plate, silk);
  rect(pen, c - 16, 46, 32, 5, plate);
  rect(pen, c - 23, 76, 46, 5, '#d8c79c');
  rect(pen, c - 23, 80, 46, 1, '#1b1512');
  piece(pen, oval(c, 62, 6, 6), gold, '#1b1512');
  fill(pen, oval(c, 62, 2.6, 2.6), plate);
  for (const side of [-1, 1]) {
    lacing(
      pen,
      [
        [c + side * 18, 44],
        [c + side * 38, 49],
        [c + side * 41, 74],
        [c + side * 23, 73],
      ],
      5,
      plate,
      silk,
    );
    // rect takes a left edge, so side cannot simply be multiplied in: the bars run from c - 39 to
    // c - 19 and from c + 19 to c + 39.
    rect(pen, side < 0 ? c - 39 : c + 19, 45, 20, 3, gold);
  }
  // Face guard and helmet with its crescent.
  lacing(
    pen,
    [
      [c - 12, 38],
      [c + 12, 38],
      [c + 15, 49],
      [c - 15, 49],
    ],
    2,
    plate,
    silk,
  );
  piece(pen, soft([c - 13, 26], [c + 13, 26], [c + 11, 41], [c, 46], [c - 11, 41]), '#57333a', '#1b1512');
  rect(pen, c - 9, 29, 18, 4, '#120e10');
  rect(pen, c - 6, 30, 3, 1, '#d8c79c');
  rect(pen, c + 3, 30, 3, 1, '#d8c79c');
  rect(pen, c - 2, 33, 4, 4, '#7a4a4d');
  rect(pen, c - 6, 39, 12, 1, '#e5dcc6');
  rect(pen, c - 9, 37, 4, 2, PAPER.pale);
  rect(pen, c + 5, 37, 4, 2, PAPER.pale);
  for (const side of [-1, 1]) {
    lacing(
      pen,
      [
        [c + side * 11, 24],
        [c + side * 22, 31],
        [c + side * 26, 42],
        [c + side * 13, 38],
      ],
      3,
      plate,
      silk,
    );
  }
  const bowl = soft([c - 18, 27], [c - 17, 11], [c, 4], [c + 17, 11], [c + 18, 27]);
  piece(pen, bowl, '#3b3742', '#1b1512');
  within(pen, bowl, () => {
    // The ribs draw together at the crown: the one that meets the rim 11 from the centre starts
    // 4.4 from it.
    for (const dx of [-11, -6, 6, 11]) line(pen, '#6c6675', 1.2, [c + dx * 0.4, 5], [c + dx, 27]);
    fill(pen, oval(c - 8, 13, 3, 4), '#8b8594');
  });
  piece(pen, polygon([c - 17, 22], [c + 17, 22], [c + 20, 28], [c - 20, 28]), plate, '#1b1512');
  rect(pen, c - 17, 23, 34, 1, gold);
  // Canvas angles grow clockwise, as y points down, so this is the lower part of a circle and its
  // horns point up. The wide dark stroke comes first and remains as a rim round the gold. The boss
  // after it sits at y 18, the lowest point of the arc.
  edge(pen, (p) => p.arc(c, 3, 15, 0.22, Math.PI - 0.22), '#1b1512', 6);
  edge(pen, (p) => p.arc(c, 3, 15, 0.2, Math.PI - 0.2), gold, 3.6);
  fill(pen, oval(c, 18, 3, 3), light(gold, 0.4));
};

/** Spears and a glaive upright in their rack. */
const spears: Painter = (pen, w, h) => {
  const heads = ['spear', 'glaive', 'cross', 'spear'] as const;
  heads.forEach((head, i) => {
    // Each weapon stands in the middle of its share of the width: with four, at 1/8, 3/8, 5/8 and
    // 7/8 of w. The ties on the rails repeat this sum and must change with it.
    const x = Math.round(((i + 0.5) * w) / heads.length);
    // One height for each entry of heads, taken by index, so the two lists need the same length.
    const top = [6, 0, 9, 3][i]!;
    const shaft = i % 2 ? '#8c3b2e' : '#4a3430';
    // Where steel meets shaft: the first spear, with its top at 6, has its neck at 36, and the
    // glaive, from 0, at 42.
    const neck = top + (head === 'glaive' ? 42 : 30);
    // Three strips share a left edge and are 4, 3 and 1 wide, which leaves a dark right side and a
    // lit left one. They end 6 above the bottom, where the foot board later covers them.
    rect(pen, x - 2, neck, 4, h - neck - 6, shadow(shaft, 0.5));
    rect(pen, x - 2, neck, 3, h - neck - 6, shaft);
    rect(pen, x - 2, neck, 1, h - neck - 6, light(shaft, 0.35));
    for (const y of [neck, neck + 6, neck + 12]) rect(pen, x - 2, y, 4, 2, METAL.gold);
    if (head === 'glaive') {
      piece(
        pen,
        polygon([x - 2, neck], [x - 3, top + 16], [x + 5, top], [x + 5, top + 14], [x + 2, neck]),
        METAL.steel,
        '#3a3a46',
      );
      line(pen, '#f2efe4', 1.2, [x + 4, top + 6], [x + 3, top + 20], [x + 1, neck - 2]);
    } else {
      piece(
        pen,
        polygon([x, top], [x + 3, top + 10], [x + 2, neck], [x - 2, neck], [x - 3, top + 10]),
        METAL.steel,
        '#3a3a46',
      );
      rect(pen, x, top + 5, 1, neck - top - 7, '#f2efe4');
      if (head === 'cross') {
        piece(
          pen,
          polygon([x - 9, neck - 13], [x, neck - 10], [x + 9, neck - 13], [x + 1, neck - 6], [x - 1, neck - 6]),
          METAL.steel,
          '#3a3a46',
        );
      }
    }
  });
  const wood = WOOD.smoked;
  // The rails come after the weapons so that they cross in front of the shafts.
  for (const y of [62, h - 40]) {
    rect(pen, 0, y, w, 8, wood);
    rect(pen, 0, y, w, 2, light(wood, 0.35));
    rect(pen, 0, y + 8, w, 2, shadow(wood, 0.7));
    for (let i = 0; i < heads.length; i++)
      rect(pen, Math.round(((i + 0.5) * w) / heads.length) - 3, y + 3, 6, 3, DYE.ochre);
  }
  for (const x of [0, w - 6]) {
    board(pen, x, 50, 6, h - 50, wood, 'rack post');
    rect(pen, x, 50, 1, h - 50, light(wood, 0.3));
  }
  board(pen, 0, h - 14, w, 14, light(wood, 0.06), 'rack foot');
  rect(pen, 0, h - 14, w, 2, light(wood, 0.35));
};

/** A sheathed sword lying on its rests, edge up, the hilt to the left. */
function sheathed(pen: Pen, x: number, y: number, long: number, sheath: string, wrap: string): void {
  const hilt = long * 0.27;
  // A point on the sword, with t from 0 at the hilt to 1 at the tip. The middle sags and the tip
  // rises: y + 1 halfway, y - 2 at the end.
  const bend = (t: number): Point => [x + t * long, y - Math.sin(t * Math.PI) * -2 - t * 2];
  const path = (from: number, to: number) => Array.from({ length: 6 }, (_, i) => bend(from + ((to - from) * i) / 5));
  // This stroke is wider than those that follow, so it remains as the outline. Grip and sheath
  // leave a gap from 0.25 to 0.28, which the guard at 0.27 covers.
  line(pen, '#1b1512', 6, ...path(0, 1));
  line(pen, sheath, 3.8, ...path(0.28, 1));
  line(pen, light(sheath, 0.4), 1, ...path(0.32, 0.95).map(([px, py]): Point => [px, py - 1]));
  line(pen, PAPER.warm, 3.8, ...path(0, 0.25));
  // The wrap stops short of the guard: a sword 100 long has a hilt of 27 and six bands, at 1 to
  // 21.
  for (let i = 1; i < hilt - 2; i += 4) rect(pen, Math.round(x + i), Math.round(y - 1), 2, 4, wrap);
  fill(pen, oval(x + hilt, y + 1, 2, 5), METAL.gold);
  const [tx, ty] = bend(0.42);
  rect(pen, tx, ty - 2, 6, 5, wrap);
}

const swordStand: Painter = (pen, w, h) => {
  const wood = WOOD.black;
  for (const x of [11, w - 16]) {
    fill(pen, polygon([x, 5], [x + 5, 3], [x + 6, h - 9], [x - 1, h - 9]), '#43333a');
    rect(pen, x, 6, 1, h - 16, '#7a6670');
    for (const y of [14, 25]) rect(pen, x - 3, y, 11, 3, '#43333a');
  }
  // The swords follow the uprights to lie in front of them, each a little above its pair of rests
  // at 14 and 25. The lower one is 17 shorter.
  sheathed(pen, 1, 11, w - 2, '#84322c', DYE.indigo);
  sheathed(pen, 8, 23, w - 19, '#2f2b36', DYE.madder);
  board(pen, 3, h - 10, w - 6, 10, '#43333a', 'sword stand');
  rect(pen, 3, h - 10, w - 6, 2, '#7a6670');
  rect(pen, 3, h - 2, w - 6, 2, wood);
  fill(pen, oval(w / 2, h - 5, 3, 2.4), METAL.gold);
};

/** The fencing hall's wall rack: practice blades of wood and bamboo, spears and a glaive below. */
const practiceRack: Painter = (pen, w, h) => {
  const wood = WOOD.chestnut;
  const posts = [4, Math.round(w / 2) - 4, w - 12];
  board(pen, 0, 4, w, h - 8, shadow(wood, 0.5), 'rack back');
  const rows = [12, 25, 38, 51, 64] as const;
  rows.forEach((y, row) => {
    if (row < 3) {
      for (const [i, from] of [18, w / 2 + 14].entries()) {
        // The kinds alternate like a chessboard: row 0 has wood then bamboo, row 1 bamboo then
        // wood.
        const bamboo = (row + i) % 2 === 1;
        // Blades grow by 3 a row. In row 2 the right one ends at w - 16, just short of the post at
        // w - 12, so there is little room for more.
        const long = w / 2 - 36 + row * 3;
        const colour = bamboo ? '#d3bd7c' : ['#9a6238', '#7d4b30', '#b07a46'][row]!;
        line(pen, '#1b1512', 6.4, [from, y + 1], [from + long * 0.5, y + 1.5], [from + long, y - 1]);
        line(pen, colour, 4, [from, y + 1], [from + long * 0.5, y + 1.5], [from + long, y - 1]);
        line(pen, light(colour, 0.4), 1, [from + 2, y], [from + long * 0.5, y + 0.5], [from + long - 2, y - 2]);
        if (bamboo) for (const t of [0.45, 0.65, 0.85]) rect(pen, from + long * t, y - 1, 2, 4, '#8d743f');
        rect(pen, from, y - 1, long * 0.24, 4, bamboo ? PAPER.pale : shadow(colour, 0.3));
        fill(pen, oval(from + long * 0.26, y + 1, 2, 4.4), bamboo ? '#5e4130' : '#1b1512');
      }
    } else {
      // The two lowest rows hold one long weapon each. The shaft runs on beneath the head, which
      // starts at w - 46, right where the gold collar ends.
      const colour = row === 3 ? '#8c3b2e' : '#4a3430';
      rect(pen, 14, y - 1, w - 30, 5, '#1b1512');
      rect(pen, 14, y, w - 44, 3, colour);
      rect(pen, 14, y, w - 44, 1, light(colour, 0.4));
      rect(pen, w - 54, y - 1, 8, 5, METAL.gold);
      piece(
        pen,
        row === 3
          ? polygon([w - 46, y - 1], [w - 24, y - 2], [w - 14, y - 5], [w - 20, y + 4], [w - 46, y + 4])
          : polygon([w - 46, y], [w - 22, y - 2], [w - 14, y + 1.5], [w - 22, y + 5], [w - 46, y + 3]),
        METAL.steel,
        '#3a3a46',
      );
    }
  });
  // Posts and rests come last to cross in front of the weapons. The rests use the same rows, 4
  // below each.
  for (const x of posts) {
    board(pen, x, 0, 8, h, wood, `practice post ${x}`);
    rect(pen, x, 0, 2, h, light(wood, 0.35));
    for (const y of rows) {
      rect(pen, x - 2, y + 4, 12, 3, light(wood, 0.12));
      rect(pen, x - 2, y + 7, 12, 1, shadow(wood, 0.7));
    }
  }
  rect(pen, 0, 0, w, 5, light(wood, 0.15));
  rect(pen, 0, 0, w, 1, light(wood, 0.45));
};

/** What the smith sells: blades and tools hanging on their pegs. */
const smithRack: Painter = (pen, w, h) => {
  const wood = WOOD.smoked;
  // Boards and rails stretch with w and h, but the tools hang at fixed places and would not spread
  // out on a wider rack.
  board(pen, 3, 5, w - 6, h - 14, shadow(wood, 0.35), 'smith back');
  const steel = (points: Point[]) => piece(pen, polygon(...points), METAL.steel, '#2b2a33');
  const handle = (x: number, y: number, tall: number) => {
    rect(pen, x - 2, y, 4, tall, '#2a1d1a');
    rect(pen, x - 1, y, 2, tall, '#b08450');
  };
  // Two blades, a sickle, a hoe head, a kitchen knife, tongs.
  for (const [x, long] of [
    [16, 44],
    [29, 38],
  ] as const) {
    steel([
      [x - 2, 16],
      [x + 2, 16],
      [x + 3, 16 + long * 0.6],
      [x + 5, 16 + long],
      [x, 12 + long],
      [x - 2, 16 + long * 0.6],
    ]);
    rect(pen, x - 2, 10, 4, 7, METAL.iron);
  }
  handle(47, 12, 30);
  // The dark arc is both wider and a little longer than the steel one, so a rim is left at the
  // ends too.
  edge(pen, (p) => p.arc(57, 44, 11, Math.PI * 0.75, Math.PI * 1.9), '#2b2a33', 6);
  edge(pen, (p) => p.arc(57, 44, 11, Math.PI * 0.78, Math.PI * 1.86), METAL.steel, 3.4);
  handle(80, 12, 40);
  steel([
    [72, 46],
    [88, 46],
    [89, 60],
    [80, 63],
    [71, 60],
  ]);
  handle(100, 12, 14);
  steel([
    [96, 25],
    [104, 25],
    [104, 50],
    [97, 43],
  ]);
  for (const side of [-1, 1]) {
    // Each arm starts on one side and ends on the other, so the pair crosses near y 43 like hinged
    // tongs.
    line(pen, '#2b2a33', 4, [117 + side * 2, 12], [117 + side * 5, 34], [117 - side * 2, 46], [117 - side * 4, 58]);
    line(pen, '#74747f', 1.8, [117 + side * 2, 12], [117 + side * 5, 34], [117 - side * 2, 46], [117 - side * 4, 58]);
  }
  rect(pen, 0, 5, w, 6, wood);
  rect(pen, 0, 5, w, 1, light(wood, 0.4));
  for (const x of [0, w - 6]) {
    board(pen, x, 0, 6, h, wood, `smith post ${x}`);
    rect(pen, x, 0, 1, h, light(wood, 0.35));
  }
  board(pen, 0, h - 12, w, 8, light(wood, 0.1), 'smith ledge');
  rect(pen, 0, h - 12, w, 2, light(wood, 0.4));
};

export function pictures(): Picture[] {
  return [
    furnishing('armorstand-3q', 40, 66, armour),
    furnishing('spearrack-3q', 32, 72, spears),
    furnishing('katanakake-3q', 24, 20, swordStand),
    furnishing('rack-3q-dojo', 128, 37, practiceRack, AT_BACK_WALL),
    furnishing('rack-3q', 64, 36, smithRack, AT_BACK_WALL),
  ];
}
