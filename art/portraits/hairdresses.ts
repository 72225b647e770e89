/*
 * Describes how grown people wear their hair, as drawing steps built from the shared strokes for
 * caps, tresses, locks and cords. Each hairdress has a front, some also a part behind neck and
 * shoulders; each front lays the cap first and then adds what must lie over it, since later
 * strokes cover earlier ones. Columns count from the middle of the face and are written for a brow
 * of 34; most pass through fitted, which stretches them to the actual head while rows stay fixed.
 * The lists for women and men are ordered, so position carries meaning, whereas the signature
 * styles are found by key.
 */
import {
  both,
  braid,
  cap,
  cord,
  fitted,
  flower,
  type Hairdress,
  locks,
  nape,
  TRIM,
  tail,
  topknot,
  tress,
} from './coiffure';
import { MIDDLE } from './plate';
import { type Curve, mirrored } from './strands';

/** Inner edges of the hair, from the middle of the forehead outwards and down. */
const PARTED: Curve = [
  [0, 19],
  [8, 22.5],
  [18, 27.5],
  [25.5, 38],
  [28.5, 49],
  [30, 60],
  [31, 70],
];
/**
 * Lies high on the forehead and ends at row 50, for hair drawn back. The women's and the men's
 * high-bound styles share it, so a change here alters both.
 */
const BRUSHED: Curve = [
  [0, 22],
  [9, 21.5],
  [18, 25],
  [24, 32.5],
  [27.5, 41],
  [30, 50],
];
/**
 * The middle hangs lower than its surroundings, row 23.5 against 18.5 at column 14, which gives a
 * peak once cap mirrors the curve.
 */
const PEAKED: Curve = [
  [0, 23.5],
  [5, 20.5],
  [14, 18.5],
  [22, 25],
  [26, 36],
  [28.5, 47],
  [30, 55],
];
/** Under a band across the forehead. */
const BOUND: Curve = [
  [0, 25],
  [10, 25],
  [20, 27.5],
  [26, 36],
  [28.5, 47],
  [30, 55],
];

/** The seven ways of each sex, in the order of the hair variants. */
export const WOMEN: readonly Hairdress[] = [
  // Parted in the middle and gathered low.
  { behind: nape, front: (m) => cap(m, { inner: PARTED, foot: 72, side: 3, flow: 'down' }) },
  // Bound high for work with the sword, locks left loose before the ears.
  {
    // With the default thickness of 13 the outer edge swings out to column 53 near row 90, while
    // the inner one stays at 39.
    behind: (m) => tail(m),
    front: (m) => {
      cap(m, { inner: BRUSHED, foot: 52, flow: 'back' });
      // Written out for each side instead of using both, because the left lock hangs four rows
      // lower than the right.
      locks(m, [
        [
          [
            [24, 26],
            [33, 48],
            [33, 70],
            [29, 88],
          ],
          8.5,
        ],
        [
          [
            [-24, 26],
            [-33, 48],
            [-34, 72],
            [-30, 92],
          ],
          8.5,
        ],
      ]);
      // Thin strands starting at row 15, inside the cap, so that their roots do not show and only
      // the tips cross the bare forehead.
      locks(m, [
        [
          [
            [2, 15],
            [12, 22],
            [17, 36],
          ],
          5,
        ],
        [
          [
            [-3, 15],
            [-9, 24],
            [-10, 33],
          ],
          4.5,
        ],
        [
          [
            [-6, 15],
            [-18, 24],
            [-23, 40],
          ],
          5,
        ],
      ]);
    },
  },
  // Townswoman's dress: wings at the sides, swept up, comb and pins.
  {
    behind: (m) => {
      const edge: Curve = [
        [38, 58],
        [35, 76],
        [26, 90],
        [10, 97],
      ];
      // tress does not fit its edges, so each is fitted here. The mirrored edge goes first, as the
      // left one.
      tress(m, fitted(m, mirrored(edge)), fitted(m, edge), { gloss: 0.4 });
    },
    front: (m) => {
      // The wings come from a side of 7.5, three times the default. The fall then turns back
      // inwards, from column 41 to 33, and its last two points share row 69, which closes the wing
      // flat underneath.
      cap(m, {
        inner: [
          [0, 23],
          [11, 22.5],
          [20, 26.5],
          [26, 35],
          [29, 44],
          [30.5, 54],
          [31.5, 62],
        ],
        foot: 54,
        side: 7.5,
        lift: 4,
        fall: [
          [41, 62],
          [38, 69],
          [33, 69],
        ],
        flow: 'back',
        combing: { gloss: 1 },
      });
      cord(
        m,
        fitted(m, [
          [-14, 13],
          [0, 10],
          [14, 13],
        ]),
        4,
        TRIM.cord,
        TRIM.cordShade,
      );
      // flower takes its place unfitted: it stays at column 27 however wide the head is.
      flower(m, 27, 21);
    },
  },
  // Court hair: unbound, long and smooth.
  {
    // The last point of the parted edge is dropped so that the curve can go on to row 130. From
    // there on the inner edge moves inwards and the fall outwards, so the hair broadens from about
    // 8 columns at row 70 to 20 at the end.
    front: (m) =>
      cap(m, {
        inner: [...PARTED.slice(0, 6), [31, 72], [29, 86], [26, 104], [25, 130]],
        foot: 56,
        side: 3,
        fall: [
          [39, 70],
          [42, 92],
          [45, 130],
        ],
        flow: 'down',
        combing: { sheen: 0.2, spread: 0.08 },
      }),
  },
  // The same with the side hair cut at the jaw, and a spray of blossom.
  {
    // Fills the space behind the neck down to row 130; the front hair stops near row 87, and this
    // longer sheet is what shows below the cut.
    behind: (m) =>
      tress(
        m,
        fitted(m, [
          [-34, 50],
          [-42, 80],
          [-45, 130],
        ]),
        fitted(m, [
          [34, 50],
          [42, 80],
          [45, 130],
        ]),
        { gloss: 0.3 },
      ),
    front: (m) => {
      cap(m, {
        inner: [...PARTED.slice(0, 5), [30, 62], [29, 86]],
        foot: 60,
        side: 3,
        fall: [
          [38.5, 74],
          [39, 87],
        ],
        flow: 'down',
        combing: { sheen: 0.3, spread: 0.1 },
      });
      flower(m, -29, 27);
    },
  },
  // Drawn over one shoulder and bound with a cord.
  {
    behind: nape,
    // The gathered hair goes over the cap and the cord over both. Any other order would bury the
    // binding.
    front: (m) => {
      cap(m, { inner: PARTED, foot: 70, side: 3, flow: 'down' });
      // Starts at rows 62 to 64, above the foot of the cap at 70, so that the overlap hides the
      // join.
      tress(
        m,
        fitted(m, [
          [30, 64],
          [26, 84],
          [20, 108],
          [17, 130],
        ]),
        fitted(m, [
          [37, 62],
          [42, 84],
          [37, 108],
          [32, 130],
        ]),
        { sheen: 0.45 },
      );
      // Spans about the width of the tress at row 108, columns 20 to 37, and sags in the middle so
      // that it seems to wrap round.
      cord(
        m,
        fitted(m, [
          [21.5, 105],
          [29, 107.5],
          [38, 105.5],
        ]),
        3.4,
        TRIM.cord,
        TRIM.cordShade,
      );
    },
  },
  // Short and quickly combed, for field and hill.
  {
    front: (m) => {
      // The inner edge starts at row 14 and leaves the forehead almost bare, because the locks
      // that follow fill it. At the bottom the two edges close to three columns, 27 and 30.
      cap(m, {
        inner: [
          [0, 14],
          [10, 21],
          [21, 28],
          [27, 40],
          [29.5, 54],
          [29, 70],
          [27, 80],
        ],
        foot: 66,
        side: 3.5,
        fall: [
          [35, 78],
          [30, 85],
        ],
        flow: 'down',
        combing: { gloss: 0.6 },
      });
      // The roots sit mostly right of the middle, which moves the parting off centre although the
      // cap beneath is symmetrical.
      locks(m, [
        [
          [
            [4, 9],
            [-6, 20],
            [-19, 33],
          ],
          7,
        ],
        [
          [
            [6, 9],
            [2, 24],
            [-6, 34],
          ],
          6,
        ],
        [
          [
            [6, 9],
            [15, 20],
            [17, 34],
          ],
          7,
        ],
        [
          [
            [10, 11],
            [24, 24],
            [27, 42],
          ],
          7,
        ],
        [
          [
            [-4, 9],
            [-20, 20],
            [-28, 42],
          ],
          8,
        ],
      ]);
      both(
        [
          [31, 44],
          [35, 64],
          [32, 86],
        ],
        (c) => locks(m, [[c, 9]]),
      );
    },
  },
];

/**
 * Seven entries, as in the women's list; the place in the list is what identifies a style, so the
 * order must be kept.
 */
export const MEN: readonly Hairdress[] = [
  // Shaven crown with the knot folded forward.
  {
    shaven: true,
    front: (m) => {
      // Hair nearer the middle than column 19.5 is left out, and the small lift keeps the
      // remainder close to the skull.
      cap(m, {
        inner: [
          [19, 4],
          [21.5, 14],
          [24.5, 26],
          [27, 38],
          [29.5, 47],
          [30.5, 56],
        ],
        foot: 54,
        side: 2,
        lift: 0.6,
        bare: 19.5,
        flow: 'back',
      });
      // The knot is at most 4.3 columns wide to each side, so it lies wholly within the bare
      // strip. It ends 16 rows below the crown: 3 above it plus a length of 19.
      topknot(m, 19);
    },
  },
  // Masterless: bound high, never quite combed.
  {
    behind: (m) => tail(m, 11),
    front: (m) => {
      cap(m, { inner: BRUSHED, foot: 54, flow: 'back', combing: { gloss: 0.6 } });
      locks(m, [
        [
          [
            [25, 28],
            [32, 46],
            [32, 66],
          ],
          7.5,
        ],
        [
          [
            [-25, 28],
            [-33, 46],
            [-31, 62],
          ],
          7.5,
        ],
        [
          [
            [3, 13],
            [14, 22],
            [20, 40],
          ],
          6,
        ],
        [
          [
            [-1, 13],
            [4, 24],
            [3, 35],
          ],
          4.5,
        ],
        [
          [
            [-3, 13],
            [-14, 22],
            [-21, 37],
          ],
          6,
        ],
      ]);
    },
  },
  // Full hair combed straight back.
  {
    // A width of 30 puts the edge at column 21 by row 92, the same as its fixed last point, so the
    // hair drops straight from there; the default of 37 would still be tapering from 28.
    behind: (m) => nape(m, 30),
    front: (m) => {
      cap(m, { inner: PEAKED, foot: 56, flow: 'back', combing: { gloss: 1 } });
    },
  },
  // Long and heavy, thrown back over the shoulders.
  {
    behind: (m) => {
      const edge: Curve = [
        [39, 50],
        [43, 74],
        [45, 98],
        [38, 118],
      ];
      tress(m, fitted(m, mirrored(edge)), fitted(m, edge), { gloss: 0.45, sheen: 0.3 });
    },
    front: (m) => {
      cap(m, {
        inner: [
          [0, 21],
          [10, 18.5],
          [19, 22],
          [25, 31],
          [28, 42],
          [30.5, 54],
          [33, 66],
        ],
        foot: 54,
        side: 4.5,
        fall: [
          [39.5, 66],
          [39, 74],
        ],
        flow: 'back',
        combing: { gloss: 0.9 },
      });
      both(
        [
          [31, 48],
          [37, 64],
          [37, 84],
        ],
        (c) => locks(m, [[c, 9]]),
      );
    },
  },
  // Full hair, oiled and bound up in white paper.
  {
    front: (m) => {
      // The last point, at row 55, is left off so that the inner edge ends at row 47, close to the
      // foot at 50.
      cap(m, { inner: PEAKED.slice(0, 6), foot: 50, side: 2, flow: 'back', combing: { gloss: 1.1 } });
      topknot(m, 15);
    },
  },
  // Parted at the side and tied at the nape.
  {
    behind: (m) => nape(m, 30),
    front: (m) => {
      cap(m, {
        inner: [
          [0, 17],
          [10, 17.5],
          [20, 24],
          [26, 35],
          [29.5, 47],
          [31, 54],
        ],
        foot: 54,
        side: 3,
        flow: 'down',
      });
      both(
        [
          [31, 38],
          [34, 52],
          [31.5, 68],
        ],
        (c) => locks(m, [[c, 8]]),
      );
      // This single lock makes the side parting: it starts left of the middle and crosses the
      // whole forehead to column 30. The cap itself cannot show one, being alike on both sides.
      locks(m, [
        [
          [
            [-9, 6],
            [6, 18],
            [24, 27],
            [30, 46],
          ],
          9,
        ],
      ]);
    },
  },
  // Cropped and rough.
  {
    front: (m) => {
      cap(m, {
        inner: [
          [0, 17],
          [11, 19],
          [21, 26],
          [26, 37],
          [29, 48],
          [30, 56],
        ],
        foot: 56,
        side: 4,
        flow: 'down',
        combing: { gloss: 0.5 },
      });
      locks(m, [
        [
          [
            [-2, 6],
            [-10, 18],
            [-20, 31],
          ],
          8,
        ],
        [
          [
            [-1, 6],
            [-2, 20],
            [-8, 30],
          ],
          7,
        ],
        [
          [
            [2, 6],
            [7, 20],
            [5, 32],
          ],
          7,
        ],
        [
          [
            [4, 6],
            [16, 18],
            [19, 32],
          ],
          8,
        ],
      ]);
      both(
        [
          [27, 22],
          [34, 34],
          [36.5, 50],
        ],
        (c) => locks(m, [[c, 8]]),
      );
      // A second, lower layer, drawn later so that its roots cover the middle of the locks above.
      both(
        [
          [30, 36],
          [34, 48],
          [32, 62],
        ],
        (c) => locks(m, [[c, 7]]),
      );
    },
  },
];

/** Hair worn only by the purest of a line. It is full at the sides, because broad heads wear it too. */
export const SIGNATURES: Record<string, Hairdress> = {
  // Bound with a red cord as for the field.
  'sig-buke-warcord': {
    behind: (m) => tail(m, 12),
    front: (m) => {
      // The inner edge swings out to column 35 at row 64, where the fall ends at 37, so the side
      // hair runs out almost to a point.
      cap(m, {
        inner: [...BOUND.slice(0, 5), [31.5, 55], [35, 64]],
        foot: 50,
        side: 5.5,
        fall: [[37, 64]],
        flow: 'back',
        combing: { gloss: 0.9 },
      });
      // At a brow of 34 the cap is built on a width of 34 + 5.5 = 39.5, so the ends at 38.5 stop
      // just inside the hair.
      cord(
        m,
        fitted(m, [
          [-38.5, 34],
          [-19, 26],
          [0, 24.5],
          [19, 26],
          [38.5, 34],
        ]),
        4.2,
        TRIM.cord,
        TRIM.cordShade,
      );
      // A loose end of the same cord, thinner and on the right only; it begins close to where the
      // band ends.
      cord(
        m,
        fitted(m, [
          [37, 33],
          [42, 42],
          [40, 54],
        ]),
        2.6,
        TRIM.cord,
        TRIM.cordShade,
      );
    },
  },
  // Two plaits and a woven band, as worn in the north.
  'sig-emishi-braid': {
    front: (m) => {
      cap(m, { inner: [...BOUND.slice(0, 5), [30, 60], [31, 68]], foot: 66, side: 5.5, flow: 'down' });
      // Each pair of points gives the top and the end of one plait. fitted works on curves, so
      // each point is wrapped as a curve of one and taken out again. At a brow of 34 the length of
      // about 62 over 12 * 0.55 = 6.6 gives nine links.
      both(
        [
          [35, 62],
          [33, 124],
        ],
        ([from, to]) => braid(m, fitted(m, [from!])[0]!, fitted(m, [to!])[0]!, 12),
      );
      cord(
        m,
        fitted(m, [
          [-37.5, 34.5],
          [-20, 26.8],
          [0, 24.6],
          [20, 26.8],
          [37.5, 34.5],
        ]),
        5.4,
        TRIM.teal,
        '#174a66',
      );
      const { pen } = m;
      pen.fillStyle = TRIM.paper;
      // The rows follow the curve of the band, a little above its line, so that the diamonds sit
      // on it; they have to be moved along with it. At 4 rows high they fit within its thickness
      // of 5.4.
      for (const [x, y] of fitted(m, [
        [-26, 29.4],
        [-17, 26],
        [-8.5, 24.6],
        [0, 24.2],
        [8.5, 24.6],
        [17, 26],
        [26, 29.4],
      ])) {
        // A fresh path for each diamond; without it every fill would paint the earlier ones again.
        pen.beginPath();
        pen.moveTo(MIDDLE + x - 2, y);
        pen.lineTo(MIDDLE + x, y - 2);
        pen.lineTo(MIDDLE + x + 2, y);
        pen.lineTo(MIDDLE + x, y + 2);
        pen.fill();
      }
    },
  },
  // Never cut and never bound.
  'sig-yamabito-mane': {
    behind: (m) =>
      tress(
        m,
        fitted(m, [
          [-40, 40],
          [-52, 80],
          [-46, 122],
        ]),
        fitted(m, [
          [40, 40],
          [52, 80],
          [46, 122],
        ]),
        { gloss: 0.3 },
      ),
    front: (m) => {
      // The foot at 50 frees the hair from the shape of the head early, and the fall then carries
      // it out to column 47 before it narrows towards row 108.
      cap(m, {
        inner: [
          [0, 14],
          [11, 20],
          [22, 28],
          [27, 41],
          [30, 56],
          [31, 74],
          [28, 92],
        ],
        foot: 50,
        side: 6,
        fall: [
          [45, 68],
          [47, 90],
          [38, 108],
        ],
        flow: 'down',
        combing: { gloss: 0.6, spread: 0.25 },
      });
      // The first of three layers of side locks, rooted at rows 14, 36 and 60. They are drawn from
      // the top down, so that each layer covers part of the one above.
      both(
        [
          [27, 14],
          [43, 32],
          [50, 56],
        ],
        (c) => locks(m, [[c, 10]]),
      );
      both(
        [
          [34, 36],
          [48, 62],
          [50, 90],
        ],
        (c) => locks(m, [[c, 11]]),
      );
      both(
        [
          [34, 60],
          [42, 86],
          [34, 114],
        ],
        (c) => locks(m, [[c, 11]]),
      );
      // Drawn last, over cap and side locks, to cover the forehead that the inner edge leaves open
      // from row 14.
      locks(m, [
        [
          [
            [-3, 5],
            [-13, 18],
            [-23, 36],
          ],
          8,
        ],
        [
          [
            [0, 5],
            [3, 20],
            [-3, 33],
          ],
          6.5,
        ],
        [
          [
            [4, 5],
            [17, 18],
            [24, 37],
          ],
          8,
        ],
      ]);
    },
  },
};
