/** Armour on its frame, clothes on their rod, and the small things that people carry for luck and rank. */
import { edge, fill, line, oval, type Point, piece, polygon, rect, soft, type Trace, within } from '../interiors/ink';
import { METAL, type Pattern, STRAW, weave } from '../interiors/materials';
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { aslant, ROOM, type WarePainter, ware, writing } from './ware';

const MIDDLE = ROOM / 2;

/** A robe with its sleeves spread on a rod. */
const robe =
  (cloth: string, thread: string, pattern: Pattern, collar: string): WarePainter =>
  (pen) => {
    // The outline spans the full 44 units of ROOM; the sleeves end at y 24 and the body goes on to
    // 43.
    const body: Trace = polygon(
      [0, 7],
      [17, 4],
      [27, 4],
      [44, 7],
      [44, 24],
      [32, 23],
      [33, 43],
      [11, 43],
      [12, 23],
      [0, 24],
    );
    within(pen, body, () => {
      // The weave fills the whole square and the outline cuts it to shape, so the pattern runs
      // unbroken from sleeve to sleeve.
      weave(pen, 0, 0, ROOM, ROOM, cloth, thread, pattern);
      // Half transparent, so the weave still shows through on the shaded side.
      rect(pen, 27, 8, 20, 40, 'rgba(28, 26, 46, 0.28)');
      for (const x of [12, 31]) rect(pen, x, 22, 1, 22, shadow(cloth, 0.6));
    });
    // Comes after the cloth, which would otherwise cover the inner half of the stroke.
    edge(pen, body, shadow(cloth, 0.75));
    line(pen, collar, 3, [18, 4], [24, 20]);
    // Crosses over the first collar line and carries on down to the hem, so the robe looks
    // wrapped.
    line(pen, collar, 3, [26, 4], [19, 22], [18, 42]);
    rect(pen, 0, 4, ROOM, 2, '#8a5d3a');
  };

interface Suit {
  plate: string;
  silk: string;
  trim: string;
  /** Shoulder guards and a crested helmet, as commanders wear. */
  isGreat: boolean;
}

/**
 * Fills any outline with level rows of silk, lacing and plate. The rows are spread over its full
 * height: the plain chest runs from y 8 to 32 in 6 rows, so each is 4 tall, and the first has silk
 * from 8 and its plate from 10 to 12.
 */
function laced(pen: Pen, at: readonly Point[], rows: number, { plate, silk }: Suit): void {
  const ys = at.map(([, y]) => y);
  const top = Math.min(...ys);
  const each = (Math.max(...ys) - top) / rows;
  within(pen, polygon(...at), () => {
    for (let row = 0; row < rows; row++) {
      const y = Math.round(top + row * each);
      // Rounding up keeps gaps from opening when the height doesn't divide evenly. The great chest
      // has 14 / 3, about 4.67 per row, so rows start at 18, 23 and 27 and are filled 5 deep; the
      // small overlap is painted over by the later row.
      rect(pen, 0, y, ROOM, Math.ceil(each), silk);
      for (let x = 1; x < ROOM; x += 3) rect(pen, x, y, 1, 2, shadow(silk, 0.4));
      rect(pen, 0, Math.round(top + (row + 1) * each) - 2, ROOM, 2, plate);
      // The gleam stops at the middle of the picture, so only the left half catches the light.
      rect(pen, 0, Math.round(top + (row + 1) * each) - 2, MIDDLE, 1, light(plate, 0.35));
    }
  });
  edge(pen, polygon(...at), '#1b1512', 1.4);
}

const suit =
  (look: Suit): WarePainter =>
  (pen) => {
    const { plate, trim, isGreat } = look;
    // The great suit starts ten units lower to make room for the helmet.
    const top = isGreat ? 18 : 8;
    // Three skirt panels, each one unit wider on both sides at the hem, so neighbours overlap.
    // They come before the chest, which covers their upper edge at y 31.
    for (const x of [8, 18, 28])
      laced(
        pen,
        [
          [x, 31],
          [x + 9, 31],
          [x + 10, 43],
          [x - 1, 43],
        ],
        3,
        look,
      );
    laced(
      pen,
      [
        [13, top],
        [31, top],
        [35, top + 7],
        [33, 32],
        [11, 32],
        [9, top + 7],
      ],
      isGreat ? 3 : 6,
      look,
    );
    // The belt hides the seam between the chest and the skirt panels.
    rect(pen, 11, 29, 22, 3, trim);
    // A plain suit gets a dark neck opening and two shoulder straps, and is then finished; all
    // that follows is for the great suit.
    if (!isGreat) {
      fill(pen, oval(MIDDLE, top, 5, 4), '#1b1512');
      for (const x of [13, 29]) rect(pen, x, top - 4, 3, 8, trim);
      return;
    }
    for (const side of [-1, 1]) {
      // Mirrors a distance from the middle: out(9) is 13 on the left and 31 on the right, so both
      // guards come from one set of numbers.
      const out = (x: number): number => MIDDLE + side * x;
      laced(
        pen,
        [
          [out(9), 18],
          [out(20), 20],
          [out(22), 34],
          [out(12), 33],
        ],
        4,
        look,
      );
    }
    piece(pen, soft([14, 15], [14, 5], [22, 2], [30, 5], [30, 15]), plate, '#1b1512');
    rect(pen, 19, 5, 2, 6, light(plate, 0.4));
    // The brim follows the bowl and overlaps its lower edge, reaching down to y 18 where the chest
    // begins.
    piece(pen, polygon([11, 13], [33, 13], [35, 18], [9, 18]), plate, '#1b1512', 1.2);
    rect(pen, 12, 14, 20, 1, trim);
    // With y pointing down, these angles take the lower part of the circle, so the crest opens
    // upwards like a pair of horns. The dark stroke goes first and is left as a rim around the
    // trim.
    edge(pen, (p) => p.arc(MIDDLE, 1, 9, 0.2, Math.PI - 0.2), '#1b1512', 4);
    edge(pen, (p) => p.arc(MIDDLE, 1, 9, 0.2, Math.PI - 0.2), trim, 2.4);
  };

/** Dark, close-fitting, with the hood above and the sash across. */
const shozoku: WarePainter = (pen) => {
  // The whole robe is painted at once, rod and collar included. The sash and hood must follow, as
  // the hood covers the collar and the middle of the rod.
  robe('#2c3040', '#3b4154', 'plain', '#1c1e2a')(pen);
  rect(pen, 12, 27, 21, 5, '#171821');
  rect(pen, 12, 27, 21, 1, '#4a5068');
  piece(pen, soft([14, 12], [14, 1], [22, -2], [30, 1], [30, 12], [22, 15]), '#262a3a', '#12131a');
  fill(pen, oval(22, 7, 5.6, 4), '#0f1016');
  line(pen, '#4a5068', 1.2, [16, 3], [22, 0], [27, 2]);
};

const omamori: WarePainter = (pen) => {
  // The cord comes first, so the bag hides its two ends at [22, 12].
  line(pen, PAPER.pale, 2.4, [22, 12], [14, 3], [22, 0], [30, 3], [22, 12]);
  const bag: Trace = polygon([15, 10], [29, 10], [34, 17], [34, 43], [10, 43], [10, 17]);
  within(pen, bag, () => {
    weave(pen, 8, 8, 28, 38, '#a8362c', DYE.gold, 'brocade');
    rect(pen, 27, 8, 9, 38, 'rgba(28, 26, 46, 0.28)');
  });
  edge(pen, bag, '#4a1714');
  rect(pen, 18, 20, 8, 18, PAPER.pale);
  // Each character is 4 by 4 with one row of space, so three of them take y 22 to 36 and fit the
  // paper slip, which ends at 38.
  writing(pen, 20, 22, 3);
  for (const x of [17, 23]) fill(pen, oval(x + 2, 14, 4, 2.4), PAPER.warm);
};

const brush: WarePainter = (pen) => {
  rect(pen, 3, 30, 24, 13, '#2c2b33');
  rect(pen, 4, 31, 22, 2, '#5e5d6a');
  fill(pen, oval(18, 38, 6, 3), '#0f0e14');
  // The origin is the tip of the bristles, resting on the dark slab, and the handle runs up from
  // 12 to 46. The handle is drawn after the bristles to cover where they join.
  aslant(pen, [9, 38], () => {
    piece(pen, polygon([0, 0], [8, -3.6], [12, -3], [12, 3], [8, 3.6]), '#e5dcc6', '#1b1512', 1.2);
    fill(pen, polygon([0, 0], [6, -2.6], [6, 2.6]), '#15141a');
    line(pen, '#1b1512', 5.6, [12, 0], [46, 0]);
    line(pen, '#c9a35c', 3.6, [12, 0], [46, 0]);
    line(pen, '#ecd9a4', 1, [13, -1], [45, -1]);
    for (const x of [22, 33]) rect(pen, x, -2, 1, 4, '#8d743f');
    rect(pen, 42, -2, 4, 4, DYE.madder);
  });
};

const gunbai: WarePainter = (pen) => {
  line(pen, '#1b1512', 6, [22, 20], [22, 44]);
  line(pen, '#5e4130', 3.6, [22, 20], [22, 44]);
  // Drawn over the handle, whose upper part is hidden; the gold strip added later carries its line
  // on across the fan.
  const fan: Trace = soft(
    [22, 0],
    [38, 0],
    [40, 12],
    [32, 15],
    [38, 22],
    [36, 32],
    [22, 31],
    [8, 32],
    [6, 22],
    [12, 15],
    [4, 12],
    [6, 0],
  );
  piece(pen, fan, '#2b2531', METAL.gold, 2.4);
  edge(pen, fan, '#1b1512', 0.8);
  fill(pen, oval(16, 15, 7, 7), DYE.vermilion);
  edge(pen, (p) => p.arc(29, 15, 6, 0.6, Math.PI * 1.6), METAL.gold, 2.4);
  rect(pen, 21, 3, 2, 28, METAL.gold);
  line(pen, DYE.vermilion, 2.4, [23, 41], [32, 39], [31, 44]);
};

/** Folded out: gold paper between lacquered ribs. */
const courtFan: WarePainter = (pen) => {
  // The pivot is at y 40 and the radius 38, so the top of the fan reaches y 2. The angles span 126
  // degrees, evenly about the upright.
  const [x, y, far] = [MIDDLE, 40, 38] as const;
  const [from, to] = [Math.PI * 1.15, Math.PI * 1.85];
  const leaf: Trace = (p) => {
    p.arc(x, y, far, from, to);
    // Runs the inner arc backwards, so that the path comes home along the near edge and closes
    // into a band. Going forwards, it would sweep round the long way instead.
    p.arc(x, y, 15, to, from, true);
    p.closePath();
  };
  // Seven ribs, 21 degrees apart. They reach 20 from the pivot while the paper starts at 15, so
  // the leaf painted next covers their ends.
  for (let rib = 0; rib <= 6; rib++) {
    const turn = from + ((to - from) * rib) / 6;
    line(pen, '#3f1d1f', 2, [x, y], [x + Math.cos(turn) * 20, y + Math.sin(turn) * 20]);
  }
  fill(pen, leaf, '#d9bd6e');
  within(pen, leaf, () => {
    fill(pen, oval(30, 14, 7, 7), '#b8452f');
    fill(pen, soft([2, 30], [10, 12], [20, 22], [30, 20], [44, 30]), DYE.pine);
    // Thirteen folds at half the spacing of the ribs, so every second one continues a rib.
    for (let rib = 0; rib <= 12; rib++) {
      const turn = from + ((to - from) * rib) / 12;
      line(pen, 'rgba(60, 34, 24, 0.4)', 1, [x, y], [x + Math.cos(turn) * far, y + Math.sin(turn) * far]);
    }
  });
  edge(pen, leaf, '#5c3a1e');
  fill(pen, oval(x, y, 2.6, 2.6), METAL.gold);
};

const grapple: WarePainter = (pen) => {
  // Each coil gets its outline and its rope before the next begins, so the smaller one lies
  // cleanly on top.
  for (const r of [15, 10]) {
    edge(pen, oval(15, 30, r, r * 0.82), '#4a3a22', 4.4);
    edge(pen, oval(15, 30, r, r * 0.82), STRAW.rope, 2.6);
  }
  line(pen, '#4a3a22', 4.4, [26, 22], [33, 16]);
  line(pen, STRAW.rope, 2.6, [26, 22], [33, 16]);
  for (const [dx, dy] of [
    [-9, -4],
    [5, -12],
    [8, 6],
  ] as const) {
    // Each hook leaves [33, 15], swings out and doubles back. For [5, -12] the curve is pulled
    // towards [40.5, -0.6] and ends at [35.5, 16.4]. The path stays open, so it is stroked twice
    // and not filled.
    const hook: Trace = (p) => {
      p.moveTo(33, 15);
      p.quadraticCurveTo(33 + dx * 1.5, 15 + dy * 1.3, 33 + dx * 0.9 - 2, 15 + dy * 0.3 + 5);
    };
    edge(pen, hook, '#1b1512', 4.6);
    edge(pen, hook, '#8c8d98', 2.4);
  }
  piece(pen, oval(36, 37, 6.5, 6.5), PAPER.warm, '#1b1512');
  line(pen, DYE.madder, 1.6, [30, 36], [42, 38]);
  line(pen, '#1b1512', 1.4, [38, 31], [42, 27]);
};

const seal: WarePainter = (pen) => {
  piece(pen, polygon([7, 23], [37, 23], [40, 29], [40, 43], [4, 43], [4, 29]), '#c9a24b', '#4d3514');
  rect(pen, 5, 30, 34, 1, '#f0dc9c');
  rect(pen, 30, 31, 9, 12, '#94722c');
  // A knob to hold it by, and the cord it hangs from.
  const knob: Trace = soft([10, 22], [10, 8], [22, 2], [34, 8], [34, 22]);
  piece(pen, knob, '#d9b860', '#4d3514');
  // The hole in the knob is painted on in a dark colour, not cut out; the cord starts inside it
  // and so seems to come through.
  piece(pen, soft([17, 22], [17, 13], [22, 11], [27, 13], [27, 22]), '#6b4d1c', '#4d3514');
  line(pen, '#f0dc9c', 1.6, [14, 14], [17, 8], [23, 6]);
  line(pen, '#7d2a22', 4, [20, 15], [8, 17], [3, 26]);
  line(pen, DYE.vermilion, 2.4, [20, 15], [8, 17], [3, 26]);
  rect(pen, 12, 34, 14, 6, '#a8362c');
  for (const x of [14, 18, 22]) rect(pen, x, 35, 2, 4, PAPER.pale);
};

/**
 * Both armours come from suit, with isGreat choosing between the two builds. The ids must match
 * those in the goods data.
 */
export function pictures(): Picture[] {
  return [
    ware('travelers-garb', robe(DYE.tea, '#c3a272', 'stripes', DYE.indigo)),
    ware('lamellar', suit({ plate: '#3b3540', silk: '#48557a', trim: '#b9ac8c', isGreat: false })),
    ware('o-yoroi', suit({ plate: '#2f2b36', silk: '#a33c30', trim: METAL.gold, isGreat: true })),
    ware('shinobi-shozoku', shozoku),
    ware('omamori', omamori),
    ware('scholars-brush', brush),
    ware('gunbai', gunbai),
    ware('courtiers-fan', courtFan),
    ware('grapple', grapple),
    ware('imperial-seal', seal),
  ];
}
