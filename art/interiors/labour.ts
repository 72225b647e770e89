/*
 * Paints the furnishings of work, washing and the stable, and lists them under their names. A
 * painter gets a pen and the width and height to fill, and works from back to front, because later
 * strokes cover earlier ones. Many positions are measured back from `w` or `h`, so things stay
 * near the ground or their side when the size changes. `trough` makes a painter out of a wood and
 * a second painter for the contents, and `pictures` joins names, sizes and painters through
 * `furnishing`.
 */
import { chance } from '../kit/chance';
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { furnishing, type Painter } from './furnishing';
import { edge, fill, line, oval, piece, polygon, rect, soft, within } from './ink';
import { board, METAL, planks, STRAW, staved, WOOD, weave } from './materials';

const WATER = '#4f7688';

/**
 * Offsets and lengths are shares of `w`, while the rows sit a fixed 2 apart. With x 8 and w 24, as
 * the washing tub asks, the first glint starts at 8 + 24 * 0.14 = 11.36 and is 4.8 long.
 */
function ripples(pen: Pen, x: number, y: number, w: number): void {
  for (const [dx, dy, long] of [
    [0.14, 0, 0.2],
    [0.5, 2, 0.26],
    [0.3, 4, 0.14],
  ] as const) {
    rect(pen, x + w * dx, y + dy, w * long, 1, '#a3c0c4');
  }
}

/** The iron block on its oak stump, a hammer laid across. */
const anvil: Painter = (pen, w, h) => {
  const oak = '#7a5638';
  const stump = polygon([6, h - 23], [w - 6, h - 23], [w - 4, h - 5], [w - 1, h], [1, h], [4, h - 5]);
  fill(pen, stump, oak);
  within(pen, stump, () => {
    // The foot of a grain line shifts by x % 5 less one, so the lines lean unevenly without any
    // random draw: 7 runs down to 8, 13 to 15, and 25 back to 24.
    for (let x = 7; x < w; x += 6) line(pen, shadow(oak, 0.35), 1.2, [x, h - 20], [x - 1 + (x % 5), h]);
    rect(pen, w - 14, h - 26, 14, 30, 'rgba(28, 26, 46, 0.3)');
    rect(pen, 0, h - 11, w, 4, METAL.iron);
    rect(pen, 0, h - 11, w, 1, '#8a8a98');
  });
  edge(pen, stump, shadow(oak, 0.7));
  piece(pen, oval(w / 2, h - 23, w / 2 - 6, 5), light(oak, 0.3), shadow(oak, 0.6));
  const iron = '#5b5b68';
  rect(pen, 10, h - 36, w - 20, 14, '#1f1d22');
  rect(pen, 11, h - 35, w - 22, 12, iron);
  rect(pen, 11, h - 35, 3, 12, '#83838f');
  fill(pen, polygon([0, h - 45], [w, h - 45], [w - 4, h - 34], [8, h - 34]), '#1f1d22');
  fill(pen, polygon([1, h - 44], [w - 1, h - 44], [w - 5, h - 35], [9, h - 35]), iron);
  rect(pen, 2, h - 45, w - 3, 4, '#a6a7b0');
  rect(pen, 2, h - 45, w - 3, 1, '#dcdcdc');
  line(pen, '#2a1d1a', 4, [16, h - 46], [w - 4, h - 38]);
  line(pen, '#b08450', 2, [18, h - 45], [w - 4, h - 38]);
  piece(pen, polygon([8, h - 48], [19, h - 48], [19, h - 41], [8, h - 41]), '#74747f', '#1f1d22');
};

/** A long wooden trough seen from the front; `inside` fills it. */
const trough =
  (wood: string, inside: Painter): Painter =>
  (pen, w, h) => {
    const lip = Math.round(h * 0.46);
    for (const x of [6, w - 15]) board(pen, x, h - 8, 9, 8, shadow(wood, 0.4));
    rect(pen, 0, 3, w, lip - 3, light(wood, 0.16));
    rect(pen, 0, 3, w, 1, light(wood, 0.42));
    rect(pen, 4, 7, w - 8, lip - 7, shadow(wood, 0.6));
    // The contents painter works with its left edge moved in by 5 and 10 less width. The front
    // boards are painted after it and cover what hangs below `lip`; the pen is restored first so
    // that they start at 0 again.
    pen.save();
    pen.translate(5, 0);
    inside(pen, w - 10, lip);
    pen.restore();
    planks(pen, 0, lip, w, h - lip - 4, wood, (h - lip - 4) / 2, false);
    rect(pen, 0, lip, w, 3, light(wood, 0.3));
    rect(pen, 0, lip + 3, w, 1, shadow(wood, 0.5));
    rect(pen, 0, h - 5, w, 1, shadow(wood, 0.5));
    for (const x of [9, w - 13]) {
      rect(pen, x, lip, 4, h - lip - 4, '#4b4850');
      rect(pen, x, lip, 1, h - lip - 4, '#85828c');
    }
  };

const quench: Painter = (pen, w, lip) => {
  rect(pen, 0, 11, w, lip - 11, '#3f6474');
  ripples(pen, 4, 13, w - 8);
  // Tongs left standing in the water.
  for (const dx of [0, 5]) {
    // The two arms start 5 apart at `lip` and end 5 apart at the top with sides exchanged, so they
    // cross halfway. The dark stroke goes first, and its extra 0.9 on either side stays as an
    // outline.
    line(pen, '#1f1d22', 3.4, [w - 22 + dx, lip], [w - 10 - dx, 1]);
    line(pen, '#83838f', 1.6, [w - 22 + dx, lip], [w - 10 - dx, 1]);
  }
};

const fodder: Painter = (pen, w, lip) => {
  rect(pen, 0, 12, w, lip - 12, STRAW.old);
  const next = chance('fodder');
  // A width of 100 gets ninety straws. They share one sequence of draws, two for the start, one or
  // two for the colour and two for the tilt, so an added draw changes the straws after it.
  for (let i = 0; i < w * 0.9; i++) {
    const [x, y] = [next() * w, 3 + next() * (lip - 4)];
    line(
      pen,
      next() < 0.5 ? '#e2c983' : next() < 0.5 ? '#8d9a55' : '#8c6c34',
      1.4,
      [x, y],
      [x + 6 - next() * 12, y + 3 - next() * 6],
    );
  }
};

/** The washing place beside the bath: a low tub, a dipper and a folded towel. */
const washing: Painter = (pen, w, h) => {
  staved(pen, {
    x: 21,
    bottom: h,
    rim: 20,
    foot: 18,
    height: 12,
    tilt: 7,
    wood: WOOD.hinoki,
    hoops: [0.5],
    inside: WATER,
  });
  ripples(pen, 8, h - 18, 24);
  const x = w - 17;
  rect(pen, x, h - 9, 16, 9, PAPER.pale);
  rect(pen, x, h - 5, 16, 1, PAPER.deep);
  rect(pen, x + 4, h - 9, 3, 9, '#7c92ad');
  line(pen, '#4a3524', 3.4, [27, h - 21], [w - 4, h - 26]);
  line(pen, '#c9a468', 1.8, [27, h - 21], [w - 4, h - 26]);
};

/** The big bath tub; the water stands where the game lets it glint and steam. */
const bath: Painter = (pen, w, h) => {
  staved(pen, {
    x: w / 2,
    bottom: h,
    rim: w / 2 - 1,
    foot: w / 2 - 7,
    height: 38,
    tilt: 22,
    wood: WOOD.hinoki,
    hoops: [0.22, 0.72],
    inside: WATER,
  });
  ripples(pen, w * 0.24, h * 0.4, w * 0.5);
  ripples(pen, w * 0.36, h * 0.3, w * 0.4);
  // A board across the rim with a cloth and a bucket hook.
  piece(
    pen,
    polygon([w * 0.62, 6], [w * 0.76, 9], [w * 0.76, 46], [w * 0.62, 47]),
    light(WOOD.cedar, 0.2),
    shadow(WOOD.cedar, 0.7),
  );
  // The cloth is painted after the board because it hangs over it, and it is wider: 0.6 to 0.78 of
  // the width against 0.62 to 0.76.
  piece(pen, polygon([w * 0.6, 20], [w * 0.78, 21], [w * 0.78, 34], [w * 0.6, 33]), PAPER.pale, '#7d705c');
  rect(pen, w * 0.6 + 4, 21, 3, 12, DYE.indigo);
};

/** A wash tub with a cloth over its rim. */
const basin: Painter = (pen, w, h) => {
  staved(pen, {
    x: w / 2,
    bottom: h,
    rim: w / 2 - 1,
    foot: w / 2 - 5,
    height: 16,
    tilt: 10,
    wood: WOOD.cedar,
    hoops: [0.3, 0.8],
    inside: WATER,
  });
  ripples(pen, 12, 8, w - 26);
  const cloth = soft([w - 25, 10], [w - 13, 8], [w - 8, 14], [w - 9, h - 6], [w - 17, h - 3], [w - 24, h - 6]);
  within(pen, cloth, () => weave(pen, w - 28, 4, 24, h, PAPER.pale, '#7c92ad', 'stripes'));
  edge(pen, cloth, '#5d6a80');
};

/** A broom of bound twigs leaning beside its dustpan. */
const broom: Painter = (pen, w, h) => {
  line(pen, '#4a3524', 5, [w - 12, 2], [w - 25, h - 36]);
  line(pen, '#c0a05e', 3, [w - 12, 2], [w - 25, h - 36]);
  // `t` is the share of the way down the stick, whose foot lies 13 left of its head, so a binding
  // moves left by 13 * t: 3.9 at 0.3.
  for (const t of [0.3, 0.62]) rect(pen, w - 13 - 13 * t - 2, t * (h - 38), 4, 2, '#8a6f3c');
  const head = polygon([w - 29, h - 39], [w - 20, h - 37], [w - 16, h - 1], [w - 45, h - 3]);
  fill(pen, head, STRAW.old);
  within(pen, head, () => {
    // Ten twigs fan out, 0.9 apart at the top and 3.4 at the ends. For odd negative `i` the
    // remainder is -1, which still counts as true, so the two colours alternate below zero as
    // well.
    for (let i = -4; i < 6; i++)
      line(pen, i % 2 ? STRAW.fresh : '#7f6234', 1.8, [w - 25 + i * 0.9, h - 40], [w - 31 + i * 3.4, h]);
  });
  edge(pen, head, '#4a3524');
  for (const y of [h - 32, h - 26]) line(pen, DYE.madder, 2.2, [w - 32 - (y - h + 32) * 0.2, y], [w - 18, y + 1]);
  piece(pen, polygon([w - 15, h - 15], [w - 1, h - 15], [w, h - 1], [w - 18, h - 1]), WOOD.cedar, '#4a3524');
  rect(pen, w - 10, h - 21, 4, 8, WOOD.chestnut);
};

/** Sandals left at the step, neatly in pairs. */
const sandals: Painter = (pen, _w, h) => {
  const pairs = [
    [STRAW.fresh, DYE.madder],
    ['#8a5d3a', DYE.indigo],
  ] as const;
  pairs.forEach(([sole, strap], i) => {
    for (const side of [0, 1]) {
      // Centres fall at 6, 17, 36 and 47, fixed numbers that take no notice of the width. The
      // second pair sits 2 lower, and the right sandal of a pair 1 higher than the left.
      const x = 6 + i * 30 + side * 11;
      piece(pen, oval(x, h - 11 + i * 2 - side, 4.6, 9.4), sole, shadow(sole, 0.66), 1.6);
      line(pen, strap, 2, [x - 4, h - 8 + i * 2 - side], [x, h - 16 + i * 2 - side], [x + 4, h - 8 + i * 2 - side]);
    }
  });
};

/** A heap of hay with a fork in it. */
const hay: Painter = (pen, w, h) => {
  // The fork goes down before the heap, which then buries its lower end.
  line(pen, '#4a3524', 5, [w - 24, 0], [w - 36, h * 0.6]);
  line(pen, '#b08450', 3, [w - 24, 0], [w - 36, h * 0.6]);
  const heap = soft(
    [0, h],
    [-2, h * 0.72],
    [12, h * 0.4],
    [32, h * 0.12],
    [54, h * 0.2],
    [76, h * 0.36],
    [w - 2, h * 0.66],
    [w + 2, h],
  );
  fill(pen, heap, STRAW.old);
  within(pen, heap, () => {
    const next = chance('hay');
    for (let i = 0; i < 250; i++) {
      const [x, y] = [next() * w, next() * h];
      // Light falls from the upper left: a quarter across and halfway down gives 0.75 and counts
      // as sunlit, the middle of the heap gives 1 and doesn't. The flag matters just when the
      // first colour draw is below 0.5.
      const sun = y / h + x / w < 0.9;
      const colour = next() < 0.5 ? (sun ? '#e7cf8c' : STRAW.fresh) : next() < 0.6 ? '#8c6c34' : STRAW.fresh;
      line(pen, colour, 1.5, [x, y], [x + 9 - next() * 18, y + 5]);
    }
    rect(pen, 0, h - 4, w, 4, 'rgba(60, 40, 30, 0.35)');
  });
  edge(pen, heap, '#6b4f27', 1.6);
};

/** The front of a stall: round posts, three rails, a coiled rope and a bucket on its hook. */
const stallRail: Painter = (pen, w, h) => {
  const wood = WOOD.chestnut;
  for (const y of [18, 45, 72]) {
    board(pen, 0, y, w, 11, light(wood, y === 18 ? 0.16 : 0), `rail ${y}`);
    rect(pen, 0, y, w, 2, light(wood, 0.38));
    rect(pen, 0, y + 10, w, 1, shadow(wood, 0.6));
  }
  for (const x of [0, w / 2 - 7, w - 14]) {
    board(pen, x, 4, 14, h - 4, shadow(wood, 0.06), `stall post ${x}`);
    rect(pen, x + 1, 4, 3, h - 4, light(wood, 0.28));
    rect(pen, x + 11, 4, 3, h - 4, shadow(wood, 0.36));
    fill(pen, oval(x + 7, 5, 7, 4), light(wood, 0.34));
    // These rope heights are the rail tops 18, 45 and 72 plus 2, so both lists have to move
    // together. The wrap starts 1 left of the post and is 16 wide against the post's 14.
    for (const y of [20, 47, 74]) {
      for (const dy of [0, 4]) {
        rect(pen, x - 1, y + dy, 16, 3, '#6f5630');
        rect(pen, x - 1, y + dy, 16, 2, STRAW.rope);
      }
    }
  }
  for (const r of [10, 6]) edge(pen, oval(w * 0.27, 36, r, r + 4), '#5a4526', 4.4);
  for (const r of [10, 6]) edge(pen, oval(w * 0.27, 36, r, r + 4), STRAW.rope, 2.6);
  const x = w * 0.76;
  edge(pen, (p) => p.arc(x, 47, 11, Math.PI, 0), '#3a3034', 2);
  staved(pen, {
    x,
    bottom: 72,
    rim: 12,
    foot: 10,
    height: 20,
    tilt: 4,
    wood: WOOD.cedar,
    hoops: [0.3, 0.75],
    inside: WATER,
  });
};

export function pictures(): Picture[] {
  // The plain `trough-3q` is the washing place with its tub and towel; `trough` itself builds just
  // the two variants with a suffix.
  return [
    furnishing('anvil-3q', 22, 23, anvil),
    furnishing('trough-3q', 26, 14, washing),
    furnishing('trough-3q-blacksmith', 44, 20, trough(WOOD.chestnut, quench)),
    furnishing('trough-3q-stable', 64, 21, trough(WOOD.cedar, fodder)),
    furnishing('tub-3q', 48, 37, bath),
    furnishing('basin-3q', 24, 15, basin),
    furnishing('broom-3q', 24, 42, broom),
    furnishing('sandals-3q', 24, 10, sandals),
    furnishing('hay-3q', 40, 26, hay),
    furnishing('stallrail-3q', 96, 43, stallRail),
  ];
}
