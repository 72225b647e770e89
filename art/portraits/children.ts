/*
 * Paints portraits of babies, boys and girls, and for each portrait a mask that marks its skin and
 * hair. The tables hold the hairdress, the robe and small offsets for the face; drawParts turns
 * one entry into three plates: the whole figure, the hair with the brows, and the robe. drawChild
 * keeps the figure alone and sets it on a ground, while drawChildMask compares all three plates
 * pixel by pixel. Both run the same drawing under the same name and lower it by the same number of
 * rows, because a mask has to lie exactly over its portrait.
 */
import type { Canvas } from '@napi-rs/canvas';
import { DYE, light, shadow } from '../kit/palette';
import type { Pen } from '../kit/picture';
import { drawFigure } from './base';
import { drawBrow } from './brows';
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
import { drawEye } from './eyes';
import { layHair } from './hair';
import type { Head } from './head';
import { drawMouth } from './mouth';
import { drawNose } from './nose';
import { MIDDLE, overlay, pixelPlate, SIZE } from './plate';
import { drawRobe, PAPER, type Robe } from './robe';
import type { Curve } from './strands';
import { pixels, withGround } from './studio';

interface Child {
  hair: Hairdress;
  robe: Robe;
  /** Corners of the mouth, and how wide the eyes are open. */
  smile: number;
  /**
   * Added in full to the eye's opening above and by half below: 0.2 gives an older child 4.3 + 0.2
   * = 4.5 above and 3.1 + 0.1 = 3.2 below.
   */
  wide: number;
  /**
   * Widens cheek and jaw together in headOfChild; negative values make the face narrower.
   */
  cheek: number;
  /**
   * Replaces both eyes with a drawn lid, so wide, tilt and aside have no effect on a sleeping
   * child.
   */
  asleep?: boolean;
  /** What makes a face its own: slant of the eyes, where they look, how the brows and the mouth are set. */
  tilt?: number;
  aside?: number;
  /**
   * Moves the two ends of each brow in opposite directions: 1.6 sets the inner end at 43.6 and the
   * outer at 41.
   */
  frown?: number;
  raised?: number;
  wry?: number;
  /** How wide the mouth is open in laughter. */
  laugh?: number;
}

/**
 * Derives the whole cloth from one dye, in the fixed order plain, shaded, lightened, so that a
 * table entry names a single colour.
 */
const dyed = (colour: string, weave: Robe['weave']): Robe => ({
  cloth: [colour, shadow(colour, 0.3), light(colour, 0.25)],
  lining: PAPER,
  weave,
});

/**
 * Right half only, as columns from the middle of the face and rows from the top; cap mirrors it.
 * It starts at row 32, just above the older children's brow row, so the hair covers the forehead.
 */
const FRINGE: Curve = [
  [0, 32],
  [10, 33],
  [20, 34],
  [27, 38],
  [29.5, 50],
  [30, 62],
  [30, 74],
];
/**
 * Starts eleven rows higher than the fringe and so leaves the forehead bare. The entries that use
 * it lay loose locks over the gap.
 */
const OPEN: Curve = [
  [0, 21],
  [10, 20.5],
  [19, 25],
  [26, 35],
  [29, 47],
  [30.5, 58],
];
/**
 * Shared by several cuts, which spread it first and then override single fields. Without "as
 * const" the flow would widen to string and no longer fit what cap accepts.
 */
const bob = {
  inner: FRINGE,
  foot: 66,
  side: 3.5,
  fall: [
    [36, 76],
    [31, 82],
  ],
  flow: 'down',
  combing: { sheen: 0.3 },
} as const;

/** A tuft bound with a cord, standing off the side of the head. */
const bunches = (colour: string, shade: string): Hairdress => ({
  // Order matters because later strokes cover earlier ones: the tufts come first, the cap then
  // hides their roots, and the cords go on top where the tufts leave the head.
  front: (m) => {
    both(
      [
        [33, 30],
        [44, 34],
        [48, 46],
        [43, 58],
      ],
      (c) => locks(m, [[c, 12]]),
    );
    cap(m, {
      inner: [
        [0, 18],
        [9, 24],
        [19, 30],
        [26, 39],
        [29, 50],
        [30, 58],
      ],
      foot: 58,
      side: 3,
      flow: 'down',
    });
    // cord draws the curve exactly as given, so it has to be fitted here; locks fits its curves
    // itself and gets them raw. Fitting twice, or not at all, would pull cord and tuft apart on a
    // head whose brow is not 34.
    both(
      [
        [33, 27],
        [36, 31],
        [36, 36],
      ],
      (c) => cord(m, fitted(m, c), 3.4, colour, shade),
    );
  },
});

/**
 * The position in the list is the n that drawChild takes, and kind and n form the name handed to
 * the hair: the first entry is child-f0. Inserting an entry in the middle renumbers the faces
 * after it, so new ones belong at the end.
 */
const GIRLS: readonly Child[] = [
  { hair: { front: (m) => cap(m, bob) }, robe: dyed(DYE.rose, 'dots'), smile: 0.9, wide: 0, cheek: 0, tilt: 0.8 },
  {
    hair: bunches(TRIM.cord, TRIM.cordShade),
    robe: dyed(DYE.ochre, 'crosses'),
    smile: 1.6,
    wide: 0.2,
    cheek: 1,
    tilt: -0.8,
    raised: 0.8,
    laugh: 3.8,
  },
  {
    hair: {
      behind: nape,
      front: (m) => {
        // Both edges have to be lengthened together: the outer now ends at row 104 and the inner
        // at row 106, while the foot stays at 66 from the shared cut.
        cap(m, {
          ...bob,
          fall: [
            [36, 84],
            [30, 104],
          ],
          inner: [...FRINGE, [28, 92], [25, 106]],
        });
        flower(m, 29, 29);
      },
    },
    robe: dyed(DYE.plum, 'plain'),
    smile: 0.3,
    wide: -0.3,
    cheek: -0.8,
    tilt: 1.4,
    aside: 1,
  },
  {
    hair: {
      behind: (m) => tail(m, 10),
      front: (m) => {
        cap(m, { inner: OPEN, foot: 56, flow: 'back' });
        locks(m, [
          [
            [
              [2, 12],
              [9, 22],
              [12, 36],
            ],
            6,
          ],
          [
            [
              [-2, 12],
              [-9, 22],
              [-15, 36],
            ],
            7,
          ],
        ]);
        // On the right side only, because tail hangs there alone; it ties the place where the tail
        // leaves the head.
        cord(
          m,
          fitted(m, [
            [27, 12],
            [33, 21],
            [36, 31],
          ]),
          3.6,
          TRIM.jade,
          '#2a6a58',
        );
      },
    },
    robe: dyed(DYE.celadon, 'stripes'),
    smile: 1.2,
    wide: 0.1,
    cheek: 0.3,
    wry: 1.2,
    raised: 1.2,
  },
  {
    hair: {
      front: (m) => {
        cap(m, {
          inner: [
            [0, 16],
            [9, 22],
            [19, 29],
            [26, 39],
            [29, 52],
            [30.5, 66],
          ],
          foot: 64,
          side: 3,
          flow: 'down',
        });
        // The two points are not a line to stroke but the ends of a plait, passed as a curve so
        // that both can mirror them. The length is about 52 and a link takes 11 * 0.55 = 6.05,
        // which rounds to nine links a side.
        both(
          [
            [34, 66],
            [30, 118],
          ],
          ([from, to]) => braid(m, fitted(m, [from!])[0]!, fitted(m, [to!])[0]!, 11),
        );
      },
    },
    robe: dyed(DYE.indigo, 'crosses'),
    smile: -0.3,
    wide: 0,
    cheek: 0,
    frown: -1,
    aside: -0.8,
  },
  {
    hair: {
      front: (m) => {
        cap(m, {
          inner: [
            [0, 30],
            [8, 27],
            [17, 30],
            [26, 37],
            [29.5, 50],
            [30, 66],
          ],
          foot: 62,
          side: 4,
          fall: [[37, 72]],
          flow: 'down',
          combing: { gloss: 0.6 },
        });
        // The two locks start nearly together, right of the middle, and sweep apart to either
        // side. That alone makes the parting look off centre, since cap is the same on both
        // halves.
        locks(m, [
          [
            [
              [5, 8],
              [-4, 22],
              [-15, 37],
            ],
            8,
          ],
          [
            [
              [3, 8],
              [9, 24],
              [9, 37],
            ],
            7,
          ],
        ]);
      },
    },
    robe: dyed(DYE.tea, 'stripes'),
    smile: 0.6,
    wide: -0.2,
    cheek: 1.4,
    tilt: -1.6,
  },
];

const BOYS: readonly Child[] = [
  {
    hair: {
      shaven: true,
      front: (m) => {
        // With bare set, cap drops the points of its outline that lie nearer the middle than
        // column 20.5 and starts the inner edge on the first one left. The small lift of 0.6,
        // against the usual 3, keeps the hair close to the skull beside the shaven part.
        cap(m, {
          inner: [
            [20, 6],
            [23, 18],
            [26, 30],
            [28.5, 42],
            [30.5, 56],
          ],
          foot: 56,
          side: 2,
          lift: 0.6,
          bare: 20.5,
          flow: 'back',
        });
        // One forelock made of three: the broad lock goes down first and the two thinner ones are
        // laid over its sides from almost the same root.
        locks(m, [
          [
            [
              [0, 6],
              [2, 16],
              [-1, 31],
            ],
            11,
          ],
          [
            [
              [1, 6],
              [7, 16],
              [6, 29],
            ],
            8,
          ],
          [
            [
              [-1, 6],
              [-6, 16],
              [-7, 29],
            ],
            8,
          ],
        ]);
      },
    },
    robe: dyed(DYE.indigo, 'stripes'),
    smile: 1.3,
    wide: 0.1,
    cheek: 0.8,
    raised: 1,
  },
  {
    hair: {
      // The fall has to start below the foot, since cap joins the two into one outline running
      // downwards; that is why the foot is cut to 58 along with the fall at 62.
      front: (m) =>
        cap(m, {
          ...bob,
          inner: [
            [0, 33],
            [12, 33],
            [23, 35],
            [28, 44],
            [30, 54],
            [31, 60],
          ],
          foot: 58,
          fall: [[36, 62]],
        }),
    },
    robe: dyed(DYE.moss, 'plain'),
    smile: 0.4,
    wide: 0,
    cheek: 0,
    tilt: -1.2,
    frown: -1,
  },
  {
    hair: {
      behind: (m) => tail(m, 9),
      front: (m) => {
        cap(m, { inner: OPEN, foot: 54, flow: 'back', combing: { gloss: 0.6 } });
        locks(m, [
          [
            [
              [3, 12],
              [13, 22],
              [18, 40],
            ],
            7,
          ],
          [
            [
              [0, 12],
              [2, 24],
              [-3, 35],
            ],
            6,
          ],
          [
            [
              [-3, 12],
              [-14, 22],
              [-20, 38],
            ],
            7,
          ],
        ]);
      },
    },
    robe: dyed(DYE.madder, 'crosses'),
    smile: -0.4,
    wide: -0.2,
    cheek: -0.6,
    tilt: 1.2,
    frown: 1.6,
  },
  {
    hair: {
      front: (m) => {
        cap(m, {
          inner: [
            [0, 25],
            [7, 21],
            [17, 22],
            [25, 32],
            [28.5, 44],
            [30.5, 56],
          ],
          foot: 54,
          side: 2,
          flow: 'back',
          combing: { gloss: 1 },
        });
        // Measured from the crown, not from the fitted curves: with the crown at 4 it runs from
        // row 1 to row 18. It is drawn last so that it lies on top of the combed hair.
        topknot(m, 17);
      },
    },
    robe: dyed(DYE.slate, 'crest'),
    smile: 0.1,
    wide: -0.1,
    cheek: -0.4,
    tilt: 0.8,
    aside: 0.8,
  },
  {
    hair: {
      front: (m) => {
        cap(m, {
          inner: [
            [0, 18],
            [11, 21],
            [21, 28],
            [27, 40],
            [29, 50],
            [30.5, 58],
          ],
          foot: 56,
          side: 3.5,
          flow: 'down',
          combing: { gloss: 0.5 },
        });
        locks(m, [
          [
            [
              [-2, 6],
              [-12, 20],
              [-22, 36],
            ],
            9,
          ],
          [
            [
              [-1, 6],
              [-3, 22],
              [-10, 35],
            ],
            8,
          ],
          [
            [
              [2, 6],
              [8, 22],
              [5, 36],
            ],
            8,
          ],
          [
            [
              [4, 6],
              [17, 20],
              [21, 37],
            ],
            9,
          ],
        ]);
        both(
          [
            [28, 24],
            [35, 38],
            [37, 56],
          ],
          (c) => locks(m, [[c, 8]]),
        );
      },
    },
    robe: dyed(DYE.ochre, 'stripes'),
    smile: 1.8,
    wide: 0.2,
    cheek: 0.4,
    wry: 0.8,
    laugh: 4.2,
    frown: 0.6,
  },
  {
    hair: {
      shaven: true,
      // There is no cap here, so the scalp stays visible between the side tufts and the two small
      // locks in front. The cords come last to cover the roots of the tufts.
      front: (m) => {
        both(
          [
            [29, 22],
            [36, 34],
            [36, 52],
          ],
          (c) => locks(m, [[c, 12]]),
        );
        locks(m, [
          [
            [
              [-4, 7],
              [-3, 14],
              [-6, 24],
            ],
            9,
          ],
          [
            [
              [3, 7],
              [4, 14],
              [3, 25],
            ],
            9,
          ],
        ]);
        both(
          [
            [31, 24],
            [35, 27],
            [38, 31],
          ],
          (c) => cord(m, fitted(m, c), 3, TRIM.cord, TRIM.cordShade),
        );
      },
    },
    robe: dyed(DYE.vermilion, 'dots'),
    smile: 0.8,
    wide: 0.1,
    cheek: 1.2,
    tilt: -0.6,
    aside: -0.8,
  },
];

/**
 * Hair for heads too bare for a cap: the crown is marked as shaven and the given locks are all
 * that is drawn on it.
 */
const wisps = (list: readonly (readonly [Curve, number])[]): Hairdress => ({
  shaven: true,
  front: (m) => locks(m, list),
});

/**
 * A baby's brow is 37 wide, so fitted curves are stretched by 37 / 34: column 30 lands at about
 * 32.6. Rows are not stretched.
 */
const BABIES: readonly Child[] = [
  {
    hair: wisps([
      [
        [
          [-1, 7],
          [3, 14],
          [10, 21],
        ],
        7,
      ],
      [
        [
          [0, 7],
          [-5, 14],
          [-6, 24],
        ],
        7,
      ],
      [
        [
          [1, 7],
          [1, 16],
          [3, 27],
        ],
        6,
      ],
    ]),
    robe: dyed(DYE.vermilion, 'dots'),
    smile: 1.5,
    wide: 0.2,
    cheek: 1,
  },
  {
    hair: {
      front: (m) =>
        cap(m, {
          inner: [
            [0, 26],
            [10, 27],
            [20, 30],
            [27, 38],
            [30, 50],
          ],
          foot: 50,
          side: 1,
          lift: 1,
          flow: 'down',
          combing: { gloss: 0.7 },
        }),
    },
    robe: dyed(DYE.celadon, 'crosses'),
    smile: 0.3,
    wide: 0,
    cheek: 0.5,
  },
  {
    hair: wisps([
      [
        [
          [-3, 7],
          [-2, 16],
          [-7, 30],
        ],
        9,
      ],
      [
        [
          [2, 7],
          [4, 16],
          [4, 31],
        ],
        9,
      ],
    ]),
    robe: dyed(DYE.ochre, 'plain'),
    smile: 0.6,
    wide: 0,
    cheek: 1.4,
    asleep: true,
  },
  {
    hair: {
      front: (m) => {
        cap(m, {
          inner: [
            [0, 20],
            [9, 25],
            [19, 30],
            [27, 38],
            [30, 48],
            [31, 54],
          ],
          foot: 52,
          side: 1.5,
          lift: 1,
          flow: 'down',
          combing: { gloss: 0.8 },
        });
        // The tuft rises from row 13 to row 0, above a cap that begins near row 10, so the two
        // overlap by a few rows. Its columns are deliberately left unfitted, and so are those of
        // the cord below, which keeps them aligned.
        tress(
          m,
          [
            [-2, 0],
            [-5, 5],
            [-3, 13],
          ],
          [
            [2, 0],
            [5, 5],
            [3, 13],
          ],
        );
        // Covers the seam where the tuft meets the cap, so it has to follow both.
        cord(
          m,
          [
            [-4, 11.5],
            [0, 13],
            [4, 11.5],
          ],
          2.8,
          TRIM.cord,
          TRIM.cordShade,
        );
      },
    },
    robe: dyed(DYE.rose, 'stripes'),
    smile: -0.4,
    wide: 0.3,
    cheek: 0.8,
  },
];

/**
 * A new key also becomes a ChildKind, yet the drawing code tests only for 'baby' and, for the
 * rouge, 'child-f'; any other kind would get the proportions of an older child.
 */
export const CHILDREN = { baby: BABIES, 'child-m': BOYS, 'child-f': GIRLS } as const;
export type ChildKind = keyof typeof CHILDREN;

/** Children are small: the whole figure stands lower in its picture than a grown one. */
const LOWER = 7;

/**
 * The cheek offset goes to cheek and jaw but not to the brow. Hair curves are scaled by the brow
 * alone, so a rounder face does not stretch the fringe; only the outline of the cap follows the
 * cheeks. A baby with 1.4 gets a cheek of 39.8 and a jaw of 32.4.
 */
function headOfChild(kind: ChildKind, { cheek }: Child): Head {
  return kind === 'baby'
    ? { crown: 11, brow: 37, cheek: 38.4 + cheek, jaw: 31 + cheek, chin: 13, foot: 99, neck: 10.5 }
    : { crown: 4, brow: 34, cheek: 34 + cheek, jaw: 27.4 + cheek, chin: 12, foot: 100, neck: 11 };
}

/**
 * The curve sags by half the height of its control point, so the lid is lowest at y + 2.25, across
 * a width of 15.
 */
function closedEye(pen: Pen, x: number, y: number): void {
  pen.strokeStyle = '#24171c';
  pen.lineWidth = 1.9;
  pen.beginPath();
  pen.moveTo(x - 7.5, y);
  pen.quadraticCurveTo(x, y + 4.5, x + 7.5, y);
  pen.stroke();
}

interface Drawn {
  picture: Canvas;
  /** Hair and brows alone. */
  hair: Canvas;
  /**
   * Kept apart so that the mask can tell cloth from skin; the picture already has both merged.
   */
  robe: Canvas;
}

/**
 * Works from the bottom layer up: figure, nose, mouth, eyes, brows, hair. Whatever the mask must
 * recognise as hair has to be drawn on the hair plate as well as on the picture.
 */
function drawParts(kind: ChildKind, child: Child, name: string): Drawn {
  const head = headOfChild(kind, child);
  const baby = kind === 'baby';
  // Rows by which the eyes are shifted down; the brows follow one row less, which keeps their
  // distance from the eyes the same at both ages.
  const drop = baby ? 9 : 6;
  const flesh = [
    { x: -10, y: 32, across: 14, down: 8, by: 9, single: true },
    { x: 19, y: 74, across: 5.6, down: 3.8, by: -11 },
    { x: -19, y: 66, across: 7, down: 3.4, by: 9, single: true },
    { x: 0, y: head.foot - 7, across: 4, down: 2.4, by: 8, single: true },
  ];
  // Used for the figure and again for the separate robe, so that the two robes cover the same
  // pixels.
  const wearer = { head, man: false, robe: child.robe, spread: baby ? 0.72 : 0.8, rise: baby ? 11 : 7 };
  const picture = drawFigure({ ...wearer, flesh, ears: -0.5 });
  const hair = pixelPlate(() => null);
  const pen = picture.getContext('2d');
  pen.drawImage(drawNose({ wing: 4.6, foot: 71, bridge: 0.3, tip: 2, hook: 0, broad: 2.6 }), 0, baby ? 3 : 1);
  const rouge = kind === 'child-f' ? { upper: '#a0485e', lower: '#c05e78', gleam: '#d47ca0' } : undefined;
  // A baby's mouth keeps its width of 5 even with a laugh set; among older children any laugh
  // other than zero widens it from 6.4 to 8.4.
  pen.drawImage(
    drawMouth({
      wide: baby ? 5 : child.laugh ? 8.4 : 6.4,
      upper: 2,
      lower: 2.6,
      smile: child.smile,
      wry: child.wry,
      laugh: child.laugh,
      rouge,
      split: false,
    }),
    0,
    baby ? 1 : -1,
  );
  for (const side of [-1, 1] as const) {
    // Rounded where it is used, because whole pixels keep the plates from blurring. Math.round
    // takes halves upwards, so the shifts become -3 on one side and 4 on the other.
    const dx = side * 3.5;
    if (child.asleep) overlay(picture, (ink) => closedEye(ink, MIDDLE + side * 15.5, 53 + drop));
    else {
      const eye = {
        wide: 8,
        above: (baby ? 4.8 : 4.3) + child.wide,
        below: (baby ? 3.5 : 3.1) + child.wide * 0.5,
        tilt: 0.4 + (child.tilt ?? 0),
        lash: 1.7,
        fold: 1,
        iris: baby ? 5.4 : 4.9,
        deep: 0,
        squint: 0,
        aside: child.aside ?? 0,
      };
      pen.drawImage(drawEye(eye, side), Math.round(dx), drop);
    }
    const { frown = 0, raised = 0 } = child;
    const thick = baby ? 1.5 : 2;
    const brow = { inner: 42 + frown, arch: 39.6, outer: 42.6 - frown, from: -6, to: 8, thick, bush: 0, raised };
    // The brows go on both plates, which makes the mask recolour them together with the hair.
    for (const plate of [picture, hair]) {
      plate.getContext('2d').drawImage(drawBrow(brow, side), Math.round(dx), drop - 1);
    }
  }
  // Has to come after the loop: a fringe must cover the brows, and in the same order on both
  // plates, or the mask would differ from the picture.
  const dressed = layHair(child.hair, head, name, () => picture);
  for (const plate of [picture, hair]) plate.getContext('2d').drawImage(dressed, 0, 0);
  const robe = pixelPlate(() => null);
  overlay(robe, (ink) => drawRobe(ink, wearer));
  return { picture, hair, robe };
}

/**
 * Returns a new plate and leaves its argument as it was. The rows pushed past the lower edge are
 * lost.
 */
function lowered(picture: Canvas): Canvas {
  const plate = pixelPlate(() => null);
  plate.getContext('2d').drawImage(picture, 0, LOWER);
  return plate;
}

/**
 * The ground is added after lowering and so is not shifted. The exclamation mark only quiets the
 * compiler: an n beyond the list yields undefined and throws in headOfChild.
 */
export const drawChild = (kind: ChildKind, n: number): Canvas =>
  withGround(pixels(lowered(drawParts(kind, CHILDREN[kind][n]!, `${kind}${n}`).picture)), 'shomin');

/** Tells the game what to recolour: skin is red, hair is green, all else black. */
export function drawChildMask(kind: ChildKind, n: number): Canvas {
  const { picture, hair, robe } = drawParts(kind, CHILDREN[kind][n]!, `${kind}${n}`);
  // All three plates are lowered exactly as the portrait is. The name locks here hides the
  // imported function of that name.
  const [figure, locks, cloth] = [picture, hair, robe].map(
    (plate) => lowered(plate).getContext('2d').getImageData(0, 0, SIZE, SIZE).data,
  );
  return pixelPlate((x, y) => {
    const at = (y * SIZE + x) * 4;
    const [r, g, b, alpha] = locks!.subarray(at, at + 4) as unknown as [number, number, number, number];
    // A hair pixel must be nearly grey and not bright. The cord #b03058 has a spread of 176 - 48 =
    // 128 and fails; the paper #e6e4e8 has a spread of only 4, but its green of 228 is too bright.
    // Both turn black instead of falling through to the skin test.
    if (alpha > 128) return Math.max(r, g, b) - Math.min(r, g, b) < 50 && g < 150 ? [0, 255, 0] : [0, 0, 0];
    // Everything in the figure that neither hair nor robe covers counts as skin, eyes and mouth
    // included. A trace of cloth at the robe's edge is enough to keep a pixel black.
    return figure![at + 3]! > 8 && cloth![at + 3]! === 0 ? [255, 0, 0] : [0, 0, 0];
  });
}
