/*
 * Paints the things that hold or keep goods, from chests and shelves to casks, jars and luggage.
 * `shelf` supplies the frame for the compartment shelves: it splits the face into rows and columns
 * and calls a stock function with the left edge, the board to stand on, the free width and height,
 * and a running cell number. The stock functions choose their goods by that number, so what a
 * compartment holds depends on its place. Helpers such as `stack` and `strawCask` are shared
 * between painters. Later strokes cover earlier ones, so the order of painting matters throughout.
 */
import { chance } from '../kit/chance';
import { DYE, light, mix, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { AT_BACK_WALL, furnishing, INDOORS, type Painter } from './furnishing';
import { edge, fill, line, oval, piece, polygon, rect, soft, within } from './ink';
import { board, CLAY, cabinet, METAL, type Pattern, planks, pot, STRAW, staved, WOOD, weave } from './materials';
import { bolt, books, bowl, flask, jar, scrolls } from './wares';

/** A chest of drawers with iron corners, drop handles and a lock. */
const drawers: Painter = (pen, w, h) => {
  const wood = WOOD.chestnut;
  const face = cabinet(pen, { x: 0, y: 0, w, top: 12, front: h - 12, wood });
  // The two upper drawers take 46 percent of the face and the wide one gets the rest less 3. For a
  // face 32 high that is 15 and 14.
  const split = Math.round(face.h * 0.46);
  const drawer = (x: number, y: number, dw: number, dh: number) => {
    rect(pen, x, y, dw, dh, shadow(wood, 0.62));
    board(pen, x + 1, y + 1, dw - 2, dh - 2, wood, `drawer ${x} ${y}`);
    rect(pen, x + 1, y + 1, dw - 2, 1, light(wood, 0.3));
    const middle = Math.round(x + dw / 2);
    rect(pen, middle - 5, y + dh / 2 - 1, 10, 2, '#2a262c');
    rect(pen, middle - 4, y + dh / 2 + 1, 1, 3, '#2a262c');
    rect(pen, middle + 3, y + dh / 2 + 1, 1, 3, '#2a262c');
    rect(pen, middle - 4, y + dh / 2 + 3, 8, 1, METAL.iron);
  };
  drawer(2, face.y, w / 2 - 2, split);
  drawer(w / 2, face.y, w / 2 - 2, split);
  drawer(2, face.y + split, w - 4, face.h - split - 3);
  for (const x of [0, w - 5]) {
    for (const y of [face.y, h - 8]) {
      rect(pen, x, y, 5, 6, '#2a262c');
      rect(pen, x + 1, y + 1, 2, 2, METAL.iron);
    }
  }
  piece(pen, oval(w / 2, face.y + split, 4, 4), '#2a262c');
  rect(pen, w / 2 - 1, face.y + split - 1, 2, 2, METAL.gold);
};

/** A lacquered clothes chest with a domed lid, gold crests and a tied cord. */
const lacquerChest: Painter = (pen, w, h) => {
  const lid = Math.round(h * 0.46);
  rect(pen, 3, lid, w - 6, h - lid - 4, WOOD.black);
  rect(pen, 3, h - 8, w - 6, 4, '#1f171b');
  for (const x of [3, w - 11]) rect(pen, x, h - 5, 8, 5, '#4c3b40');
  fill(pen, polygon([0, lid], [2, 4], [6, 0], [w - 6, 0], [w - 2, 4], [w, lid]), '#43333a');
  rect(pen, 6, 1, w - 12, 2, '#7a6670');
  rect(pen, 0, lid - 2, w, 4, '#1f171b');
  rect(pen, 0, lid - 2, w, 1, METAL.gold);
  for (const x of [w * 0.22, w * 0.78]) crest(pen, x, lid + (h - lid) * 0.42, 5);
  crest(pen, w / 2, lid * 0.5, 4);
  rect(pen, w / 2 - 2, lid - 4, 4, 13, DYE.vermilion);
  edge(pen, oval(w / 2 - 5, lid + 5, 4, 3), DYE.vermilion, 2);
  edge(pen, oval(w / 2 + 5, lid + 5, 4, 3), DYE.vermilion, 2);
  rect(pen, w / 2 - 5, lid + 9, 2, 7, DYE.vermilion);
  rect(pen, w / 2 + 3, lid + 9, 2, 7, DYE.vermilion);
};

function crest(pen: Pen, x: number, y: number, r: number): void {
  fill(pen, oval(x, y, r, r), METAL.gold);
  for (let i = 0; i < 3; i++) {
    // The three dots start straight up, because y grows downwards, and follow at steps of 120
    // degrees. With r 5 their centres lie 2.4 out and they reach 3.9, so a gold margin stays
    // around them.
    const turn = (i * 2 * Math.PI) / 3 - Math.PI / 2;
    fill(pen, oval(x + Math.cos(turn) * r * 0.48, y + Math.sin(turn) * r * 0.48, r * 0.3, r * 0.3), WOOD.black);
  }
}

/** An open shelf: side boards, a top seen from above, and rows that `stock` fills. */
function shelf(
  wood: string,
  rows: number,
  columns: number,
  stock: (pen: Pen, x: number, bottom: number, w: number, cell: number, room: number) => void,
): Painter {
  return (pen, w, h) => {
    const top = 9;
    const face = cabinet(pen, { x: 0, y: 0, w, top, front: h - top, wood });
    const dark = shadow(wood, 0.58);
    rect(pen, 3, face.y, w - 6, face.h - 3, dark);
    const inner = face.h - 3;
    for (let row = 0; row < rows; row++) {
      // Edges are rounded from the running total, not from a rounded row height, so errors don't
      // add up and the last row ends where the space does. With `inner` 50 and three rows the
      // edges fall at 0, 17, 33 and 50. The 3 taken off below is the board, which leaves rooms of
      // 14, 13 and 14.
      const y = face.y + Math.round((row * inner) / rows);
      const bottom = face.y + Math.round(((row + 1) * inner) / rows) - 3;
      for (let column = 0; column < columns; column++) {
        const x = 3 + Math.round((column * (w - 6)) / columns);
        const end = 3 + Math.round(((column + 1) * (w - 6)) / columns);
        // Cells count along a row and then on into the next: row 1, column 2 of six columns is 8.
        // Goods start 4 after the compartment's edge and stop 3 before the next. A divider is
        // painted after the goods on both its sides, and the board after the whole row, so small
        // overruns end up beneath the wood.
        stock(pen, x + 4, bottom, end - x - 7, row * columns + column, bottom - y);
        if (column > 0) {
          rect(pen, x - 1, y, 3, bottom - y + 1, wood);
          rect(pen, x - 1, y, 1, bottom - y + 1, light(wood, 0.3));
        }
      }
      rect(pen, 3, bottom, w - 6, 3, wood);
      rect(pen, 3, bottom, w - 6, 1, light(wood, 0.32));
    }
    for (const x of [0, w - 3]) {
      rect(pen, x, face.y, 3, face.h, wood);
      rect(pen, x, face.y, 1, face.h, light(wood, 0.28));
    }
    rect(pen, 0, h - 3, w, 3, shadow(wood, 0.4));
  };
}

const COVERS = [DYE.indigo, '#7a5a2a', DYE.madder, DYE.moss, '#556a80', '#8a7a55', DYE.plum] as const;

/** Books in stacks, scrolls in a heap, now and then a box: no two compartments alike. */
function library(pen: Pen, x: number, bottom: number, w: number, cell: number, room: number): void {
  const next = chance(`library ${cell}`);
  let at = x;
  // `at` moves on by at least 20 a turn, so the loop ends. More than 14 is left whenever a turn
  // starts; a box is 18 wide and may therefore overrun by just under 4, where its end goes under
  // the wood that `shelf` paints later.
  while (at < x + w - 14) {
    const kind = next();
    // A draw for scrolls too near the right edge fails the width test and falls through: with room
    // above 16 it becomes a box, otherwise books.
    if (kind < 0.2 && at < x + w - 24) {
      scrolls(pen, at + 4, bottom, room > 16 ? 5 : 3, [PAPER.warm, PAPER.aged, PAPER.pale]);
      at += 28;
    } else if (kind < 0.3 && room > 16) {
      rect(pen, at, bottom - 14, 18, 14, WOOD.smoked);
      rect(pen, at + 1, bottom - 13, 16, 12, WOOD.hinoki);
      rect(pen, at + 5, bottom - 10, 8, 6, PAPER.pale);
      at += 21;
    } else {
      const wide = 17 + Math.floor(next() * 6);
      // A book counts for 5 of height. Room 14 allows floor(11 / 5) = 2, so one or two books; a
      // room of 3 to 7 still gives one.
      const high = 1 + Math.floor(next() * Math.floor((room - 3) / 5));
      const first = Math.floor(next() * COVERS.length);
      const set = next() < 0.5;
      books(
        pen,
        at,
        bottom,
        Math.min(wide, x + w - at),
        Array.from({ length: high }, (_, i) => COVERS[(first + (set ? 0 : i)) % COVERS.length]!),
      );
      at += wide + 3;
    }
  }
}

/** The long end wall of books that runs away from the viewer: its top, full of stacks, and its end. */
const bookshelfSide: Painter = (pen, w, h) => {
  const wood = WOOD.chestnut;
  // The end face keeps a fixed height of 74 and the top takes what is left, so `h` must be greater
  // than 74.
  const front = 74;
  const depth = h - front;
  board(pen, 0, 0, w, depth, light(wood, 0.22), 'long top');
  rect(pen, 0, 0, 1, depth, light(wood, 0.45));
  const next = chance('side shelf');
  // Stacks go from far to near, so a nearer one covers the one behind. The tallest holds three
  // books, 15 high, plus 12 for its upper cover: together 27, the same as the step, so it reaches
  // just up to the foot line of the stack before it.
  for (let y = 24; y < depth; y += 27) {
    const cover = COVERS[Math.floor(next() * COVERS.length)]!;
    const [x, wide] = [4 + Math.floor(next() * 8), 24 + Math.floor(next() * 6)];
    const high = 1 + Math.floor(next() * 3);
    rect(pen, x + 2, y - 4, wide, 6, shadow(wood, 0.25));
    books(
      pen,
      x,
      y,
      wide,
      Array.from({ length: high }, () => cover),
    );
    const lid = y - high * 5;
    rect(pen, x, lid - 12, wide, 12, cover);
    rect(pen, x, lid - 12, wide, 1, light(cover, 0.3));
    rect(pen, x, lid - 12, 1, 12, light(cover, 0.3));
    rect(pen, x + 4, lid - 10, 5, 9, PAPER.pale);
    rect(pen, x + 6, lid - 9, 1, 6, '#3b3338');
    rect(pen, x, lid - 1, wide, 1, shadow(cover, 0.5));
  }
  rect(pen, 0, depth, w, 3, wood);
  rect(pen, 0, depth, w, 1, light(wood, 0.45));
  rect(pen, 0, depth + 3, w, 2, shadow(wood, 0.62));
  planks(pen, 0, depth + 5, w, front - 5, shadow(wood, 0.12), 16);
  for (const y of [depth + 14, h - 14]) {
    rect(pen, 0, y, w, 6, light(wood, 0.06));
    rect(pen, 0, y, w, 1, light(wood, 0.3));
    rect(pen, 0, y + 6, w, 1, shadow(wood, 0.55));
  }
};

/**
 * Ground colour, thread colour and weave for a bolt. `storeGoods` picks from this list with % 5,
 * so the number there has to follow its length.
 */
const CLOTHS: readonly (readonly [string, string, Pattern])[] = [
  [DYE.indigo, '#9fb0c4', 'kasuri'],
  [DYE.madder, '#d7a27a', 'stripes'],
  ['#6d6248', '#b0a47a', 'checks'],
  [DYE.pine, '#8ba88a', 'hemp'],
  [DYE.plum, '#c79ab8', 'brocade'],
];

/** What a general store keeps against its wall. */
function storeGoods(pen: Pen, x: number, bottom: number, w: number, cell: number, room: number): void {
  // On two rows of five the top row shows cloth, jars, bowls, baskets and flasks, the lower one
  // jars, books, cloth, baskets and bowls. A shelf of three cells uses the first three, and a cell
  // above 9 starts over.
  const kind = [0, 1, 2, 3, 4, 1, 5, 0, 3, 2][cell % 10]!;
  // Splits the width into equal slots and hands over their centres, at least one however narrow
  // the cell. Width 40 and step 18 give two, at 10 and 30 from the left.
  const each = (step: number, paint: (px: number, i: number) => void) => {
    const count = Math.max(1, Math.floor(w / step));
    for (let i = 0; i < count; i++) paint(x + ((i + 0.5) * w) / count, i);
  };
  if (kind === 0) {
    // The second bolt lies 8 higher and is 3 shorter at either end. Its cloth is two entries
    // further on, so the pair never matches: cell 7 takes entries 2 and 4.
    for (const [i, [ground, thread, pattern]] of [CLOTHS[cell % 5]!, CLOTHS[(cell + 2) % 5]!].entries()) {
      bolt(pen, x + i * 3, bottom - i * 8, w - i * 6, ground, thread, pattern);
    }
  }
  if (kind === 1)
    each(18, (px, i) =>
      jar(pen, px, bottom, 16, Math.min(22, room - 4), CLAY.brown, [CLAY.tenmoku, CLAY.celadon, CLAY.ash][i % 3]),
    );
  if (kind === 2) each(20, (px, i) => stack(pen, px, bottom, i % 2 ? WOOD.red : WOOD.black));
  if (kind === 3) each(24, (px, i) => basket(pen, px, bottom, 22, ['#c77f35', '#7d8f4c', '#b8a35c'][i % 3]!));
  if (kind === 4)
    each(13, (px, i) => flask(pen, px, bottom, Math.min(22, room - 3), i % 2 ? CLAY.celadon : CLAY.white));
  if (kind === 5) each(30, (px) => books(pen, px - 13, bottom, 26, [PAPER.deep, PAPER.deep, DYE.moss]));
}

/** The store's second shelf is not stocked like the first. */
const otherGoods: typeof storeGoods = (pen, x, bottom, w, cell, room) =>
  storeGoods(pen, x, bottom, w, [8, 6, 5, 9, 0, 3, 4, 10, 2, 7][cell]!, room);

function stack(pen: Pen, x: number, bottom: number, colour: string): void {
  for (const i of [0, 1, 2]) bowl(pen, x, bottom - i * 4, 8, colour);
}

function basket(pen: Pen, x: number, bottom: number, w: number, heap: string): void {
  const r = w / 2;
  for (const [dx, dy] of [
    [-r * 0.5, -10],
    [r * 0.5, -10],
    [0, -13],
  ] as const)
    piece(pen, oval(x + dx, bottom + dy, r * 0.42, 4), heap);
  piece(
    pen,
    polygon([x - r, bottom - 9], [x + r, bottom - 9], [x + r * 0.72, bottom], [x - r * 0.72, bottom]),
    STRAW.old,
  );
  // The two rows of marks are shifted against each other by 2: with r 11 they fall at -8, -4, 0,
  // 4, 8 and at -6, -2, 2, 6.
  for (let i = -r + 3; i < r - 2; i += 4) rect(pen, Math.round(x + i), bottom - 7, 2, 2, STRAW.fresh);
  for (let i = -r + 5; i < r - 4; i += 4) rect(pen, Math.round(x + i), bottom - 4, 2, 2, STRAW.fresh);
  rect(pen, Math.round(x - r), bottom - 10, w, 2, STRAW.rope);
}

/** What an inn needs for its guests: bowls, folded robes, lamps' oil. */
function innStock(pen: Pen, x: number, bottom: number, w: number, cell: number, room: number): void {
  // Three kinds come in turn, so two rows of three repeat the same columns. The step of 19 changes
  // between odd and even, which makes neighbouring stacks differ in colour; the step of 18 for the
  // jars doesn't, so a compartment keeps one glaze.
  if (cell % 3 === 0)
    for (let px = x + 9; px < x + w - 6; px += 19) stack(pen, px, bottom, px % 2 ? WOOD.red : WOOD.black);
  if (cell % 3 === 1) {
    for (let i = 0; i < 3; i++) {
      const colour = [PAPER.pale, '#7c92ad', PAPER.pale][i]!;
      rect(pen, x + 4, bottom - (i + 1) * 6, w - 8, 6, shadow(colour, 0.4));
      rect(pen, x + 4, bottom - (i + 1) * 6, w - 8, 5, colour);
      for (let px = x + 8; px < x + w - 8; px += 7) rect(pen, px, bottom - (i + 1) * 6 + 2, 3, 1, DYE.indigo);
    }
  }
  if (cell % 3 === 2)
    for (let px = x + 9; px < x + w - 5; px += 18)
      jar(pen, px, bottom, 15, Math.min(20, room - 3), CLAY.brown, px % 2 ? CLAY.tenmoku : CLAY.celadon);
}

/** Two boards on the tavern's wall: flasks above, small casks and cups below. */
const sakeShelf: Painter = (pen, w, h) => {
  const wood = WOOD.smoked;
  const levels = [Math.round(h * 0.47), h - 5];
  for (const x of [16, w / 2, w - 20]) {
    rect(pen, x, levels[0]!, 4, h - levels[0]!, shadow(wood, 0.3));
    rect(pen, x, levels[0]!, 1, h - levels[0]!, light(wood, 0.15));
  }
  levels.forEach((y, row) => {
    rect(pen, 0, y, w, 5, wood);
    rect(pen, 0, y, w, 2, light(wood, 0.35));
    // `x` moves inside the body because the goods differ in width. Above, the step grows from 13
    // to 19 after a group of four flasks; below, the second of four is a cask that takes 31. With
    // the start at 9, the first cask is centred on 30 and the next flask stands at 53.
    for (let i = 0, x = 9; x < w - 8; i++) {
      if (row === 0) {
        flask(
          pen,
          x,
          y,
          23 - (i % 3),
          [CLAY.white, CLAY.white, CLAY.brown, CLAY.celadon][i % 4]!,
          i % 4 === 2 ? CLAY.tenmoku : undefined,
        );
        x += i % 4 === 3 ? 19 : 13;
      } else if (i % 4 === 1) {
        strawCask(pen, x + 8, y, 26, 22, false);
        x += 31;
      } else {
        flask(pen, x, y, 19, i % 3 ? CLAY.white : CLAY.ash);
        x += 13;
      }
    }
  });
};

/** Bottles and bowls together on a small tray. */
const tavernGoods: Painter = (pen, w, h) => {
  flask(pen, 12, h - 4, 30, CLAY.brown, CLAY.white);
  flask(pen, 27, h - 4, 26, CLAY.white);
  jar(pen, w / 2 + 2, h - 4, 24, 28, CLAY.brown, CLAY.tenmoku);
  stack(pen, w - 32, h - 4, WOOD.red);
  stack(pen, w - 13, h - 4, WOOD.black);
  rect(pen, 0, h - 5, w, 5, WOOD.chestnut);
  rect(pen, 0, h - 5, w, 1, light(WOOD.chestnut, 0.35));
};

/** A sake cask in its straw mat, tied with rope and marked with the brewer's brush. */
function strawCask(pen: Pen, x: number, bottom: number, w: number, h: number, detailed = true): void {
  const r = w / 2;
  const body = soft(
    [x - r, bottom - h],
    [x + r, bottom - h],
    [x + r + 1, bottom - h / 2],
    [x + r, bottom],
    [x - r, bottom],
    [x - r - 1, bottom - h / 2],
  );
  fill(pen, body, PAPER.warm);
  within(pen, body, () => {
    for (let px = x - r; px < x + r; px += 3) rect(pen, Math.round(px), bottom - h, 1, h, PAPER.aged);
    rect(pen, x + r * 0.55, bottom - h, r, h, mix(PAPER.deep, '#4a3f4c', 0.25));
    for (const at of [0.16, 0.82]) {
      rect(pen, x - r - 1, Math.round(bottom - h + h * at), w + 2, 3, '#8a6f3c');
      for (let px = x - r; px < x + r; px += 4)
        rect(pen, Math.round(px), Math.round(bottom - h + h * at), 2, 2, STRAW.fresh);
    }
  });
  edge(pen, body, '#5a472f');
  if (detailed) {
    // A bold brush mark inside a red ring.
    edge(pen, oval(x - 1, bottom - h * 0.5, 10, 9.5), DYE.vermilion, 2);
    line(pen, '#221b1e', 2.4, [x - 6, bottom - h * 0.6], [x + 4, bottom - h * 0.62]);
    line(pen, '#221b1e', 2.4, [x - 1, bottom - h * 0.7], [x - 1, bottom - h * 0.34]);
    line(pen, '#221b1e', 2, [x - 2, bottom - h * 0.52], [x - 7, bottom - h * 0.38]);
    line(pen, '#221b1e', 2, [x, bottom - h * 0.52], [x + 5, bottom - h * 0.38]);
  } else rect(pen, x - 3, bottom - h * 0.6, 6, h * 0.26, DYE.vermilion);
}

const cask: Painter = (pen, w, h) => {
  strawCask(pen, w / 2, h, w - 12, h - 7);
  // The mat starts at 7, and the lid is centred at 8 with a half height of 6, so painting it
  // afterwards hides most of the mat's straight top edge.
  piece(pen, oval(w / 2, 8, w / 2 - 8, 6), WOOD.hinoki, '#5a472f');
  edge(pen, oval(w / 2, 8, w / 2 - 12, 3.6), shadow(WOOD.hinoki, 0.3), 1);
  rect(pen, w / 2 - 2, 5, 4, 4, WOOD.smoked);
};

/** A water jar with a wooden lid and a ladle on it. */
const waterJar: Painter = (pen, w, h) => {
  // Profile pairs are the height above the foot and the half-width there. The neck ends at 0.78 of
  // `h`, which is 0.22 from the top, and the lid below is placed separately at 0.21, so change
  // them together.
  pot(pen, {
    x: w / 2,
    bottom: h,
    clay: CLAY.brown,
    glaze: '#5d6f63',
    glazed: 0.34,
    profile: [
      [0, 13],
      [h * 0.2, 18],
      [h * 0.5, 22],
      [h * 0.7, 19],
      [h * 0.78, 17],
    ],
  });
  piece(pen, oval(w / 2, h * 0.21, 19, 6.5), WOOD.hinoki, '#4a3524');
  rect(pen, w / 2 - 13, h * 0.21 - 1, 26, 3, WOOD.cedar);
  line(pen, '#4a3524', 4, [w / 2 - 2, h * 0.14], [w - 4, 3]);
  line(pen, '#b99458', 2, [w / 2 - 2, h * 0.14], [w - 4, 3]);
  piece(
    pen,
    polygon([w / 2 - 11, h * 0.08], [w / 2, h * 0.08], [w / 2 - 1, h * 0.22], [w / 2 - 10, h * 0.22]),
    '#b99458',
    '#4a3524',
  );
};

/** The lidded tub for cooked rice, with its paddle. */
const riceTub: Painter = (pen, w, h) => {
  staved(pen, {
    x: w / 2,
    bottom: h,
    rim: 21,
    foot: 20,
    height: h - 20,
    tilt: 7,
    wood: WOOD.hinoki,
    hoops: [0.3, 0.78],
    inside: PAPER.pale,
  });
  const y = 15;
  piece(pen, oval(w / 2, y, 23, 8), light(WOOD.hinoki, 0.2), '#5a4228');
  rect(pen, w / 2 - 19, y - 1, 38, 3, WOOD.cedar);
  rect(pen, w / 2 - 19, y - 1, 38, 1, light(WOOD.cedar, 0.4));
  piece(
    pen,
    polygon(
      [w / 2 - 4, y - 12],
      [w / 2 + 4, y - 13],
      [w / 2 + 7, y - 5],
      [w / 2 + 12, y + 4],
      [w / 2 + 9, y + 6],
      [w / 2 + 2, y - 3],
    ),
    '#e4cf9f',
    '#5a4228',
  );
};

/** A traveller's wicker trunk and a bundle in a printed cloth. */
const luggage: Painter = (pen, w, h) => {
  const [trunk, top, lid] = [40, 8, 13];
  // Plaited in small squares, crosswise in turn.
  const wicker = (y: number, rows: number, base: string) => {
    rect(pen, 0, y, trunk, rows * 4, shadow(base, 0.34));
    for (let row = 0; row < rows; row++) {
      for (let column = 0; column * 4 < trunk; column++) {
        const [px, py] = [column * 4, y + row * 4];
        // Squares of 4 alternate like a chessboard: where row plus column is odd two strips lie
        // across, otherwise two stand upright, and the darker ground shows between them.
        if ((row + column) % 2) for (const dy of [0, 2]) rect(pen, px, py + dy, 4, 1, light(base, 0.12));
        else for (const dx of [0, 2]) rect(pen, px + dx, py, 1, 4, base);
      }
    }
  };
  wicker(top, 3, light(STRAW.fresh, 0.2));
  // Rows are rounded up so that the foot isn't left bare: 21 of height needs six rows, 24 in all.
  // The three lid rows end 1 above this part, and the dark band painted next closes the gap.
  wicker(top + lid, Math.ceil((h - top - lid) / 4), STRAW.old);
  rect(pen, 0, top + lid - 1, trunk, 2, '#5a4526');
  rect(pen, 0, top + lid + 9, trunk, 2, '#5a4526');
  for (const x of [8, 27]) {
    rect(pen, x, top, 4, h - top, DYE.indigo);
    rect(pen, x, top, 1, h - top, '#6d80a3');
  }
  const cloth = soft([w - 27, h], [w - 29, h - 17], [w - 17, h - 22], [w - 5, h - 20], [w + 2, h - 10], [w, h]);
  within(pen, cloth, () => {
    weave(pen, w - 32, h - 26, 36, 28, DYE.pine, '#a9bd9c', 'hemp');
    rect(pen, w - 8, h - 26, 12, 28, 'rgba(28, 26, 46, 0.3)');
  });
  edge(pen, cloth, '#1d2a22');
  for (const side of [-1, 1])
    piece(
      pen,
      polygon([w - 14, h - 20], [w - 14 + side * 10, h - 28], [w - 14 + side * 12, h - 20]),
      light(DYE.pine, 0.12),
      '#1d2a22',
    );
  piece(pen, oval(w - 14, h - 21, 4, 3.4), light(DYE.pine, 0.2), '#1d2a22');
};

export function pictures(): Picture[] {
  // The two numbers given to `shelf` are rows and columns, and they fix how many cell numbers the
  // stock function sees. `otherGoods` looks its cell up in a table of ten, which matches 2 by 5; a
  // larger shelf needs a longer table. `storeGoods` and `innStock` repeat by remainder and fit any
  // count.
  return [
    furnishing('chest-3q', 24, 22, drawers),
    furnishing('chest-3q-manor', 24, 20, lacquerChest),
    furnishing('bookshelf-3q', 256, 40, shelf(WOOD.chestnut, 3, 6, library), AT_BACK_WALL),
    furnishing('bookshelf-side', 22, 126, bookshelfSide),
    furnishing('shelf-3q', 96, 40, shelf(WOOD.cedar, 2, 3, innStock), AT_BACK_WALL),
    furnishing('shelf-3q-store', 24, 40, shelf(WOOD.chestnut, 3, 1, storeGoods), INDOORS),
    furnishing('goods-3q-store', 128, 40, shelf(WOOD.cedar, 2, 5, storeGoods), AT_BACK_WALL),
    furnishing('goods-3q-store-right', 128, 40, shelf(WOOD.cedar, 2, 5, otherGoods), AT_BACK_WALL),
    furnishing('goods-3q', 44, 18, tavernGoods),
    furnishing('sakeshelf-3q', 128, 30, sakeShelf, AT_BACK_WALL),
    furnishing('cask-3q', 24, 25, cask),
    furnishing('waterjar-3q', 24, 29, waterJar),
    furnishing('ricetub-3q', 24, 21, riceTub),
    furnishing('luggage-3q', 24, 21, luggage),
  ];
}
