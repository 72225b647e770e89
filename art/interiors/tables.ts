/*
 * Draws the tables, counters, trays and small set pieces of the interiors as painters that put
 * shapes on a pen. `lowTable` and `counter` are builders: they draw the furniture and then call
 * the `lay` painter they were given, so the goods land on top. The third argument of a painter
 * therefore has two meanings: a piece drawn on its own gets the full height, while a `lay` gets
 * the row from which its things are measured. Both kinds share one type, so the compiler does not
 * tell them apart. `pictures` pairs the painters with names and sizes.
 */
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { AT_BACK_WALL, closeUp, furnishing, type Painter } from './furnishing';
import { edge, fill, line, oval, piece, polygon, rect } from './ink';
import { board, CLAY, cabinet, planks, pot, WOOD } from './materials';
import { abacus, bolt, books, bowl, cup, flask, inkstone, jar, kettle, ledger, vase } from './wares';

/** A low table: a thick top on short legs, with what lies on it. */
function lowTable(wood: string, lay: Painter, leg = 7): Painter {
  return (pen, w, h) => {
    const top = Math.round(h * 0.6);
    for (const x of [3, w - 3 - leg]) {
      board(pen, x, top, leg, h - top, shadow(wood, 0.35));
      rect(pen, x, top, 1, h - top, shadow(wood, 0.1));
    }
    // The rail fills the gap between the legs. It starts at top + 4, so the front edge drawn
    // afterwards covers its first two rows; with leg = 7 it is 4 tall and two rows stay visible.
    rect(pen, 3 + leg, top + 4, w - 6 - 2 * leg, Math.round(leg * 0.6), shadow(wood, 0.5));
    board(pen, 0, 0, w, top, light(wood, 0.14), 'table top');
    rect(pen, 0, 0, w, 1, light(wood, 0.45));
    rect(pen, 0, top, w, 5, shadow(wood, 0.12));
    rect(pen, 0, top, w, 1, light(wood, 0.45));
    rect(pen, 0, top + 5, w, 1, shadow(wood, 0.6));
    // Last, so the things cover the wood. They get `top`, not `h`, and measure upwards from the
    // front edge.
    lay(pen, w, top);
  };
}

const teaForTwo: Painter = (pen, w, top) => {
  kettle(pen, w / 2 + 2, top - 9, 9);
  cup(pen, w * 0.24, top - 8, CLAY.celadon);
  cup(pen, w * 0.8, top - 5, CLAY.celadon);
};

/** A worn table top without anything on it: a scene lays its own things there. */
const bare: Painter = (pen, w, top) => {
  // Each scratch is left, row and length as shares of the surface: w = 480 and top = 147 put the
  // first at 48, 29 with a length of 115. The tones are chestnut, so the marks suit a table of
  // that wood.
  for (const [x, y, long] of [
    [0.1, 0.2, 0.24],
    [0.62, 0.36, 0.2],
    [0.3, 0.8, 0.3],
  ] as const) {
    rect(pen, Math.round(w * x), Math.round(top * y), Math.round(w * long), 1, light(WOOD.chestnut, 0.3));
  }
  for (const x of [14, w - 17]) for (const y of [8, top - 10]) rect(pen, x, y, 3, 3, shadow(WOOD.chestnut, 0.3));
};

/** What a tea gathering needs: kettle, whisk, scoop and the bowl with its green tea. */
const teaThings: Painter = (pen, w, h) => {
  piece(pen, oval(w / 2, h - 16, w / 2 - 1, 15), WOOD.black, '#1b1512');
  fill(pen, oval(w / 2, h - 18, w / 2 - 4, 12), WOOD.red);
  fill(pen, oval(w / 2 - 8, h - 21, w / 2 - 16, 7), light(WOOD.red, 0.1));
  kettle(pen, 30, h - 17, 21);
  pot(pen, {
    x: 66,
    bottom: h - 8,
    clay: CLAY.tenmoku,
    glaze: CLAY.ash,
    glazed: 0.3,
    profile: [
      [0, 7],
      [4, 12],
      [11, 15],
      [17, 14.5],
    ],
    mouth: 5,
  });
  fill(pen, oval(66, h - 24, 12, 3.4), '#7f9150');
  fill(pen, oval(63, h - 25, 5, 1.2), '#a8b676');
  // The scoop is one path stroked twice: 3 wide in dark, then 1.6 in light, which leaves an
  // outline of 0.7 on either side.
  line(pen, '#5a4526', 3, [37, h - 8], [50, h - 5]);
  line(pen, '#d6bc7c', 1.6, [37, h - 8], [50, h - 5]);
  piece(pen, polygon([48, h - 42], [54, h - 42], [57, h - 31], [45, h - 31]), '#d6bc7c', '#5a4526');
  for (const x of [48, 51, 54]) rect(pen, x, h - 39, 1, 8, '#8a6f3c');
  rect(pen, 47, h - 42, 8, 2, DYE.indigo);
};

/** The middle stays free: the game lays a game or a tray there. */
const sakeCorner: Painter = (pen, w, top) => {
  flask(pen, 10, top - 8, 17, CLAY.brown, CLAY.white);
  cup(pen, w - 10, top - 6);
};

const readingPlace: Painter = (pen, w, top) => {
  // The open book runs from x - 2 to x + 42, so subtracting 20 centres it on the table.
  const x = Math.round(w / 2) - 20;
  fill(
    pen,
    polygon([x, 7], [x + 19, 5], [x + 40, 7], [x + 42, top - 7], [x + 20, top - 9], [x - 2, top - 7]),
    PAPER.pale,
  );
  // Same corners as the fill above; move them together or the outline leaves the paper.
  edge(
    pen,
    polygon([x, 7], [x + 19, 5], [x + 40, 7], [x + 42, top - 7], [x + 20, top - 9], [x - 2, top - 7]),
    DYE.indigo,
    1.4,
  );
  rect(pen, x + 19, 5, 1, top - 14, PAPER.deep);
  for (let i = 0; i < 5; i++) {
    rect(pen, x + 3 + i * 3, 9, 1, 8 - (i % 3), '#3b3338');
    rect(pen, x + 23 + i * 3, 9, 1, 6 + (i % 3), '#3b3338');
  }
  inkstone(pen, w - 34, 10);
  books(pen, 10, top - 5, 24, [DYE.indigo, '#7a5a2a', DYE.madder]);
};

const writing: Painter = (pen, w, top) => {
  rect(pen, 16, 6, 34, top - 12, PAPER.pale);
  rect(pen, 16, top - 6, 34, 1, PAPER.deep);
  // Columns go from right to left, at 43, 38, 33, 28 and 23. The shortest is top - 25 tall, so
  // `top` has to be greater than 25.
  for (let i = 0; i < 5; i++) rect(pen, 43 - i * 5, 9, 2, top - 19 - (i % 3) * 3, '#2c2424');
  rect(pen, 15, 5, 3, top - 9, WOOD.red);
  inkstone(pen, 60, 9);
  vase(pen, w - 9, top - 3, 22, DYE.vermilion);
};

/** A counter with a boarded front; `lay` sets out the goods along its top. */
function counter(wood: string, front: 'planks' | 'panels' | 'bamboo', lay: Painter): Painter {
  return (pen, w, h) => {
    const room = 15;
    // The 15 rows above are kept for the goods. Those, the 18 of the top and the front add up to
    // h, so h must exceed 33. The returned face is where the front gets its pattern.
    const face = cabinet(pen, { x: 0, y: room, w, top: 18, front: h - room - 18, wood });
    if (front === 'planks') planks(pen, face.x, face.y, w, face.h, shadow(wood, 0.16), 19);
    if (front === 'bamboo') {
      for (let x = 0; x < w; x += 7) {
        const width = Math.min(7, w - x);
        rect(pen, x, face.y, width, face.h, (x / 7) % 3 === 1 ? '#a8935a' : '#b7a468');
        rect(pen, x + 1, face.y, 1, face.h, '#d5c58d');
        rect(pen, x + width - 2, face.y, 2, face.h, '#6f5d36');
        // The joint's height comes from x, so it looks scattered yet is the same on each drawing:
        // x = 0, 7, 14 gives 11, 22, 17 rows below the top of the face.
        rect(pen, x, face.y + 11 + ((x * x) % 19), width, 1, '#6f5d36');
      }
      for (const y of [face.y + 4, face.y + face.h - 9]) {
        rect(pen, 0, y, w, 4, '#7c6338');
        rect(pen, 0, y, w, 1, '#a98d55');
      }
    }
    if (front === 'panels') {
      // About 62 per panel, rounded to whole panels: w = 200 gives 3. Neighbours round the same
      // boundary, 67 for the first two, and step back 5 from it, so the gap between them is 10
      // throughout.
      const count = Math.round(w / 62);
      for (let i = 0; i < count; i++) {
        const [x, end] = [Math.round((i * w) / count) + 5, Math.round(((i + 1) * w) / count) - 5];
        rect(pen, x - 1, face.y + 4, end - x + 2, face.h - 11, shadow(wood, 0.6));
        board(pen, x, face.y + 6, end - x, face.h - 14, shadow(wood, 0.28), `panel ${i}`);
        rect(pen, x, face.y + face.h - 8, end - x, 1, light(wood, 0.25));
      }
    }
    // Comes after the pattern so that the base covers the lower end of whichever front was drawn.
    rect(pen, 0, face.y + face.h - 4, w, 4, shadow(wood, 0.55));
    // Goods are measured from row 28, 13 rows into the 18 of the top, which leaves a strip of wood
    // in front.
    lay(pen, w, room + 13);
  };
}

const innDesk: Painter = (pen, w, y) => {
  ledger(pen, w * 0.36, y - 10, 28);
  inkstone(pen, w * 0.36 + 36, y - 8);
  abacus(pen, 26, y - 9, 42);
  vase(pen, w - 24, y, 26, '#d8a7a0');
  books(pen, w - 74, y, 26, [DYE.indigo, DYE.indigo, DYE.moss]);
};

const shopCounter: Painter = (pen, w, y) => {
  bolt(pen, 12, y, 44, DYE.indigo, '#9fb0c4', 'kasuri');
  bolt(pen, 18, y - 8, 38, DYE.madder, '#d7a27a', 'stripes');
  jar(pen, 86, y, 21, 24, CLAY.brown, CLAY.tenmoku);
  jar(pen, 112, y, 18, 20, CLAY.brown, CLAY.celadon);
  abacus(pen, w / 2 - 32, y - 9, 46);
  ledger(pen, w / 2 + 24, y - 10, 26);
  scales(pen, w - 118, y);
  bowl(pen, w - 68, y, 10, WOOD.red, '#c77f35');
  bowl(pen, w - 44, y, 10, WOOD.red, '#7d8f4c');
  bowl(pen, w - 20, y, 10, WOOD.red, '#d5b25f');
};

function scales(pen: Pen, x: number, bottom: number): void {
  rect(pen, x - 8, bottom - 3, 16, 3, WOOD.smoked);
  rect(pen, x - 1, bottom - 24, 2, 22, WOOD.smoked);
  line(pen, '#b08d3f', 1.8, [x - 14, bottom - 20], [x + 14, bottom - 24]);
  // The offsets repeat the two ends of the tilted beam above, so each pan hangs from its end.
  // Change both together.
  for (const [dx, dy] of [
    [-14, -20],
    [14, -24],
  ] as const) {
    line(pen, '#6e5a3a', 1, [x + dx - 5, bottom + dy + 11], [x + dx, bottom + dy], [x + dx + 5, bottom + dy + 11]);
    // From 0 to pi the canvas, whose y grows downwards, draws the lower half: a dish open at the
    // top.
    piece(pen, (p) => p.ellipse(x + dx, bottom + dy + 11, 6, 4, 0, 0, Math.PI), '#b08d3f');
  }
}

const barTop: Painter = (pen, w, y) => {
  for (const [x, clay] of [
    [24, CLAY.white],
    [36, CLAY.white],
    [48, CLAY.celadon],
  ] as const)
    flask(pen, x, y, 24, clay);
  for (const x of [72, 84, 96]) cup(pen, x, y);
  // From here to the last cup, places are shares of the width. The flasks and cups before are
  // fixed, up to x = 96, so a short counter would push the fish into them.
  plateOfFish(pen, w * 0.31, y);
  bowl(pen, w * 0.42, y, 9, WOOD.red, '#e8dfc8');
  bowl(pen, w * 0.47, y, 9, WOOD.black, '#8f9a54');
  sleepingCat(pen, w * 0.62, y);
  jar(pen, w * 0.76, y, 22, 26, CLAY.brown, CLAY.tenmoku);
  flask(pen, w * 0.83, y, 22, CLAY.brown, CLAY.white);
  cup(pen, w * 0.87, y);
  for (let i = 0; i < 3; i++) bowl(pen, w - 22, y - i * 5, 9, i % 2 ? WOOD.red : WOOD.black);
};

function plateOfFish(pen: Pen, x: number, bottom: number): void {
  piece(pen, oval(x, bottom - 3, 17, 4), '#8fa0b0');
  piece(
    pen,
    polygon(
      [x - 11, bottom - 6],
      [x - 4, bottom - 9],
      [x + 6, bottom - 7],
      [x + 12, bottom - 11],
      [x + 11, bottom - 3],
      [x + 5, bottom - 5],
      [x - 4, bottom - 3],
    ),
    '#a9865c',
  );
  rect(pen, x - 8, bottom - 7, 1, 1, '#1b1512');
}

function sleepingCat(pen: Pen, x: number, bottom: number): void {
  const fur = '#d9cbb0';
  piece(pen, oval(x, bottom - 7, 15, 8), fur, '#4a3a30');
  fill(pen, oval(x + 5, bottom - 10, 7, 4), '#a9713c');
  fill(pen, oval(x - 3, bottom - 13, 4, 2), '#3c3230');
  piece(
    pen,
    polygon(
      [x - 18, bottom - 13],
      [x - 16, bottom - 10],
      [x - 10, bottom - 10],
      [x - 8, bottom - 13],
      [x - 7, bottom - 4],
      [x - 12, bottom - 1],
      [x - 18, bottom - 4],
    ),
    fur,
    '#4a3a30',
  );
  rect(pen, x - 16, bottom - 6, 3, 1, '#3c3230');
  rect(pen, x - 11, bottom - 6, 3, 1, '#3c3230');
  // Angles run clockwise from the right, so 0.2 to 1.5 ends almost straight below: the tail hangs
  // about 7 rows under `bottom`.
  edge(pen, (p) => p.arc(x, bottom - 6, 13, 0.2, 1.5), '#a9713c', 3);
}

/** A footed tray for one: the smallest table there is. */
const diningTray: Painter = (pen, w, h) => {
  const top = h - 8;
  for (const x of [3, w - 7]) rect(pen, x, top, 4, 8, shadow(WOOD.red, 0.4));
  rect(pen, 0, 5, w, top - 5, WOOD.black);
  rect(pen, 2, 7, w - 4, top - 9, WOOD.red);
  rect(pen, 0, top, w, 3, shadow(WOOD.red, 0.1));
  rect(pen, 0, top, w, 1, light(WOOD.red, 0.35));
  bowl(pen, 10, top - 3, 6, WOOD.black, '#efe6d2');
  bowl(pen, 24, top - 3, 6, WOOD.black, '#a8a05a');
  flask(pen, w - 9, top - 2, 15);
};

/** A corner of tatami with a cup turned over, two dice beside it, and somebody's money. */
const diceCup: Painter = (pen, w, h) => {
  const top = h - 17;
  rect(pen, 0, top, w, 17, '#8c3a2c');
  rect(pen, 2, top + 2, w - 4, 13, '#b39c62');
  for (let x = 5; x < w - 4; x += 6) rect(pen, x, top + 2, 1, 13, '#a08a52');
  // The cup stands 4 left of the middle to leave room for the dice, which reach 25 to the right of
  // it.
  const [x, foot] = [Math.round(w / 2) - 4, h - 5];
  fill(pen, oval(x + 1, foot, 11, 3), '#7d6a3c');
  piece(pen, polygon([x - 6, foot - 18], [x + 6, foot - 18], [x + 9, foot], [x - 9, foot]), '#8f6238');
  rect(pen, x - 4, foot - 17, 3, 15, '#b98a50');
  rect(pen, x - 7, foot - 12, 14, 2, '#a03a28');
  rect(pen, x - 8, foot - 5, 16, 2, '#a03a28');
  for (const [dx, dy] of [
    [14, 9],
    [20, 5],
  ] as const) {
    rect(pen, x + dx, foot - dy, 5, 5, '#f4ecd6');
    rect(pen, x + dx, foot - dy + 4, 5, 1, '#b3a37c');
    rect(pen, x + dx + 2, foot - dy + 1, 1, 2, '#c1362f');
  }
  for (const i of [0, 1, 2]) {
    // A coin takes 3 rows, two bright and one dark, so the pile grows by 3: i = 1 has its light at
    // foot - 5 and its edge at foot - 3.
    rect(pen, 6, foot - 2 - 3 * i, 6, 2, '#d9b25a');
    rect(pen, 6, foot - 3 * i, 6, 1, '#7d5a1e');
  }
};

/** A game half played, and its two bowls. */
const goban: Painter = (pen, w, h) => {
  const [left, right, top] = [10, w - 10, h - 24];
  const wide = right - left;
  rect(pen, left, top + 16, wide, 6, '#8a6632');
  rect(pen, left, top + 16, wide, 1, '#b98f4a');
  rect(pen, left, top, wide, 16, '#d0aa66');
  for (let n = 0; n < 5; n++) {
    rect(pen, left + 2, top + 2 + 3 * n, wide - 4, 1, '#8a6632');
    // Five lines share the width evenly after rounding: wide = 24 puts them 0, 4, 9, 13 and 17
    // from the first.
    rect(pen, left + 3 + Math.round((n * (wide - 7)) / 4), top + 2, 1, 13, '#8a6632');
  }
  for (const [x, y, tone] of [
    [0.3, 4, '#20242a'],
    [0.5, 4, '#f4efe2'],
    [0.45, 8, '#20242a'],
    [0.65, 7, '#20242a'],
    [0.62, 11, '#f4efe2'],
    [0.3, 10, '#f4efe2'],
  ] as const) {
    rect(pen, left + Math.round(x * wide), top + y, 3, 3, tone);
  }
  for (const [x, stones] of [
    [4, '#20242a'],
    [w - 5, '#f4efe2'],
  ] as const) {
    bowl(pen, x, h - 3, 5, '#7c4632');
    fill(pen, oval(x, h - 8, 3.6, 1.8), stones);
  }
};

/** The long lacquered board of a banquet, laid for six. */
const banquet: Painter = (pen, w, h) => {
  const top = h - 15;
  // A sixth of w - 28 is the step that takes the first leg at 10 to a seventh ending 10 before the
  // right edge: w = 628 steps by 100, from 10 to 610.
  for (let x = 10; x < w; x += Math.round((w - 28) / 6)) rect(pen, x, top, 8, 15, shadow(WOOD.black, 0.2));
  rect(pen, 6, top + 5, w - 12, 4, '#1c1518');
  rect(pen, 0, 12, w, top - 12, WOOD.red);
  rect(pen, 0, 12, w, 2, light(WOOD.red, 0.3));
  rect(pen, 0, top - 2, w, 7, WOOD.black);
  rect(pen, 0, top - 2, w, 1, DYE.gold);
  rect(pen, 0, top + 3, w, 1, DYE.gold);
  // Each guest gets w / 6, with the things set out around the middle of it. They reach from x - 44
  // to beyond x + 46, so a share under about 90 would mix neighbours.
  const place = w / 6;
  for (let i = 0; i < 6; i++) {
    const x = Math.round(place * (i + 0.5));
    bowl(pen, x - 36, top - 5, 8, WOOD.black, '#efe6d2');
    bowl(pen, x - 18, top - 5, 8, WOOD.black, i % 2 ? '#8f9a54' : '#c77f35');
    plateOfFish(pen, x + 8, top - 5);
    flask(pen, x + 35, top - 5, 24, i % 2 ? CLAY.celadon : CLAY.white);
    cup(pen, x + 46, top - 4);
    if (i % 2 === 0) rect(pen, x - 44, top - 4, 22, 1, '#d9c79c');
  }
  // Multiples of `place` are borders between guests, so the dishes fall between the second and
  // third and between the fourth and fifth.
  for (const x of [place * 2, place * 4]) pineDish(pen, x, top - 8);
};

/** Rice cakes and a pine sprig on a stand, the centre of a festive board. */
function pineDish(pen: Pen, x: number, bottom: number): void {
  for (const [dx, dy] of [
    [-8, -24],
    [7, -26],
    [0, -30],
  ] as const)
    piece(pen, oval(x + dx, bottom + dy, 8, 4), '#4d6b4a');
  piece(pen, oval(x, bottom - 17, 6, 4), PAPER.pale);
  piece(pen, oval(x, bottom - 11, 9, 5), PAPER.pale);
  piece(pen, polygon([x - 12, bottom - 8], [x + 12, bottom - 8], [x + 8, bottom], [x - 8, bottom]), WOOD.hinoki);
}

const stool: Painter = (pen, w, h) => {
  for (const x of [2, w - 6]) board(pen, x, 9, 4, h - 9, shadow(WOOD.chestnut, 0.2));
  rect(pen, 6, 15, w - 12, 2, shadow(WOOD.chestnut, 0.4));
  board(pen, 0, 0, w, 8, light(WOOD.chestnut, 0.22));
  rect(pen, 0, 8, w, 3, WOOD.chestnut);
  rect(pen, 0, 8, w, 1, light(WOOD.chestnut, 0.4));
};

/** A tea tray on the floor. */
const teaTray: Painter = (pen, w, h) => {
  piece(pen, oval(w / 2, h - 8, w / 2 - 1, 7), WOOD.black);
  fill(pen, oval(w / 2, h - 9, w / 2 - 4, 5), WOOD.red);
  kettle(pen, w / 2 - 5, h - 6, 10);
  cup(pen, w - 16, h - 8, CLAY.celadon);
  cup(pen, w - 24, h - 3, CLAY.celadon);
};

/** Footed trays stacked after a meal, the bowls put together on top. */
const trayStack: Painter = (pen, w, h) => {
  for (let i = 0; i < 3; i++) {
    const y = h - 12 - i * 10;
    // The legs end at y + 12, two rows into the tray 10 below, so the upper trays seem to stand on
    // the ones beneath.
    for (const x of [8, w - 13]) rect(pen, x, y + 4, 5, 8, shadow(WOOD.red, 0.35));
    rect(pen, 4, y, w - 8, 5, WOOD.red);
    rect(pen, 4, y, w - 8, 1, light(WOOD.red, 0.4));
    rect(pen, 4, y + 5, w - 8, 1, shadow(WOOD.red, 0.7));
  }
  // This is the row of the uppermost tray, 12 + 2 * 10 from the bottom. It has to change with the
  // count or the step of the loop.
  const top = h - 32;
  rect(pen, 4, top - 6, w - 8, 6, WOOD.black);
  rect(pen, 6, top - 5, w - 12, 4, light(WOOD.red, 0.12));
  for (const i of [0, 1, 2]) bowl(pen, 17, top - 2 - i * 4, 8, i % 2 ? WOOD.red : WOOD.black);
  for (const i of [0, 1]) bowl(pen, w - 17, top - 2 - i * 4, 8, i % 2 ? WOOD.black : WOOD.red);
};

/**
 * One builder serves several pictures with other wood and goods. Painters that expect a surface
 * row appear only inside `lowTable` or `counter`; given straight to `furnishing` they would take
 * the full height for that row.
 */
export function pictures(): Picture[] {
  return [
    closeUp('lowtable-3q', 480, 245, lowTable(WOOD.chestnut, bare, 16)),
    closeUp('tea', 190, 150, teaThings),
    furnishing('lowtable-3q-house', 44, 22, lowTable(WOOD.chestnut, teaForTwo)),
    furnishing('lowtable-3q-manor', 44, 22, lowTable('#4a3034', teaForTwo)),
    furnishing('lowtable-3q-tavern', 44, 22, lowTable(WOOD.cedar, sakeCorner)),
    furnishing('lowtable-3q-bookshop', 64, 22, lowTable(WOOD.chestnut, readingPlace)),
    furnishing('writingdesk-3q', 40, 22, lowTable('#4a3034', writing)),
    furnishing('counter-3q', 128, 32, counter(WOOD.cedar, 'planks', innDesk), AT_BACK_WALL),
    furnishing('counter-3q-store', 192, 32, counter(WOOD.chestnut, 'panels', shopCounter)),
    furnishing('counter-3q-tavern', 224, 34, counter(WOOD.chestnut, 'bamboo', barTop), AT_BACK_WALL),
    furnishing('feast-3q', 22, 14, diningTray),
    furnishing('feast-3q-manor', 376, 26, banquet),
    furnishing('feast-3q-tavern', 22, 12, diceCup),
    furnishing('goods-3q-tavern', 22, 12, goban),
    furnishing('stool-3q', 12, 11, stool),
    furnishing('tea-3q', 24, 15, teaTray),
    furnishing('trays-3q', 24, 24, trayStack),
  ];
}
