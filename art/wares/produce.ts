/** What the fields bring into the pantry. */
import { edge, fill, line, oval, type Point, piece, polygon, rect, soft, within } from '../interiors/ink';
import { STRAW, WOOD } from '../interiors/materials';
import { light, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { ROOM, type WarePainter, ware } from './ware';

/**
 * ROOM is 48 - 4 = 44, so this is 22, the upright axis on which several of the goods are centred.
 */
const MIDDLE = ROOM / 2;
const LEAF = '#5f8a42';

/**
 * A four-point leaf: foot, one side of the belly, tip, other side. Foot and tip must differ, since
 * a length of zero would divide by zero and turn the side points into NaN.
 */
function leaf(pen: Pen, foot: Point, tip: Point, wide: number, colour = LEAF): void {
  const [dx, dy] = [tip[0] - foot[0], tip[1] - foot[1]];
  const long = Math.hypot(dx, dy);
  // The direction turned by a right angle and scaled to wide, which is thus half the leaf's
  // breadth. From [0, 0] to [0, -10] with wide 4 this gives [4, 0], and the belly points come out
  // at [4, -5.5] and [-4, -5.5].
  const [ax, ay] = [(-dy / long) * wide, (dx / long) * wide];
  const belly: Point = [foot[0] + dx * 0.55, foot[1] + dy * 0.55];
  const shape = soft(foot, [belly[0] + ax, belly[1] + ay], tip, [belly[0] - ax, belly[1] - ay]);
  piece(pen, shape, colour, shadow(colour, 0.65), 1.2);
  // The vein stops at four fifths of the length, so it doesn't run into the point.
  line(pen, light(colour, 0.45), 1, foot, [foot[0] + dx * 0.8, foot[1] + dy * 0.8]);
}

/** A square measure, heaped. */
const rice: WarePainter = (pen) => {
  // The heap reaches down to y 26, but the box painted later starts at y 20 and hides its lower
  // edge.
  const heap = soft([5, 22], [12, 10], [22, 3], [32, 10], [39, 22], [22, 26]);
  piece(pen, heap, '#f5f0e4', '#857c70');
  within(pen, heap, () => {
    fill(pen, soft([24, 5], [38, 14], [40, 26], [26, 24]), '#d9d3c6');
    // Scatters grains by remainders instead of chance, so each drawing comes out the same. Grain 3
    // lands at x 9 + 33 % 28 = 14 and y 9 + 21 % 13 = 17, and is white, as every third one is.
    for (let i = 0; i < 22; i++)
      rect(pen, 9 + ((i * 11) % 28), 9 + ((i * 7) % 13), 2, 1, i % 3 ? '#c3bba9' : '#ffffff');
  });
  piece(pen, polygon([2, 20], [42, 20], [39, 43], [5, 43]), WOOD.hinoki, '#5a4320');
  rect(pen, 4, 21, 37, 2, light(WOOD.hinoki, 0.4));
  rect(pen, 31, 23, 7, 19, shadow(WOOD.hinoki, 0.25));
  for (const y of [26, 35]) rect(pen, 4, y, 4, 4, shadow(WOOD.hinoki, 0.4));
};

const daikon: WarePainter = (pen) => {
  // The leaves share one foot at [28, 16] and are drawn before the root, which then covers the
  // place where they meet.
  for (const tip of [
    [20, 0],
    [31, 0],
    [41, 5],
    [43, 16],
  ] as const)
    leaf(pen, [28, 16], tip, 4);
  const root = soft([24, 11], [34, 19], [27, 31], [12, 42], [1, 44], [6, 34], [15, 19]);
  piece(pen, root, '#f3efe2', '#857c70');
  within(pen, root, () => {
    fill(pen, soft([34, 19], [27, 31], [3, 45], [24, 29]), '#cfcabb');
    fill(pen, oval(29, 14, 8, 5), '#c9d6a0');
    for (const [x, y] of [
      [16, 24],
      [12, 31],
      [21, 22],
    ] as const)
      rect(pen, x, y, 5, 1, '#b8b1a0');
  });
};

const soybean: WarePainter = (pen) => {
  // Draws the pod around its own origin, so turning it in radians doesn't move it. A negative turn
  // lifts the right end. The save and restore pair keeps one pod's turn from adding to the next.
  const pod = (x: number, y: number, turn: number, colour: string): void => {
    pen.save();
    pen.translate(x, y);
    pen.rotate(turn);
    piece(pen, soft([-16, 2], [-9, -7], [8, -7], [17, -2], [9, 7], [-8, 7]), colour, shadow(colour, 0.65));
    for (const dx of [-8, 0, 8]) {
      fill(pen, oval(dx, 0, 4, 4), light(colour, 0.3));
      edge(pen, oval(dx, 0, 4, 4), shadow(colour, 0.3), 1);
    }
    pen.restore();
  };
  leaf(pen, [20, 14], [4, 2], 6);
  leaf(pen, [20, 14], [36, 1], 6, '#4f7838');
  // The pods stand ten units apart but are about fourteen tall, so each lower one overlaps the one
  // above; changing the order changes which lies in front.
  pod(25, 16, -0.35, '#9aa850');
  pod(18, 26, 0.12, '#b3ab5a');
  pod(25, 36, -0.2, '#c2b168');
};

/** Tied to be hung up and dried. */
const herb: WarePainter = (pen) => {
  // The outer, lower sprigs come first and the tall middle one last, so it stands in front.
  for (const [tip, colour] of [
    [[6, 10], '#6f9266'],
    [[38, 10], '#5d8058'],
    [[14, 3], '#7fa274'],
    [[30, 3], '#6f9266'],
    [[22, 0], '#8fb28a'],
  ] as const) {
    line(pen, '#48613f', 2, [22, 30], tip);
    for (const share of [0.35, 0.6, 0.85]) {
      // Walks from the tie at [22, 30] towards the tip. For the tip [6, 10] and share 0.35 this is
      // [16.4, 23], where a pair of leaves is set.
      const [x, y] = [22 + (tip[0] - 22) * share, 30 + (tip[1] - 30) * share];
      piece(pen, oval(x - 2, y, 3.4, 2.2), colour, shadow(colour, 0.6), 1);
      piece(pen, oval(x + 3, y + 1, 3.4, 2.2), colour, shadow(colour, 0.6), 1);
    }
    fill(pen, oval(tip[0], tip[1] + 2, 2.6, 2.6), '#b59ad2');
  }
  piece(pen, polygon([17, 28], [27, 28], [32, 43], [12, 43]), '#7d8a55', '#30391f');
  // Below the tie the stems spread by half their distance from the middle: 17 ends at 14.5, 22
  // stays upright and 26 ends at 28.
  for (const x of [17, 22, 26]) line(pen, '#55613a', 1, [x, 31], [x + (x - 22) * 0.5, 43]);
  // The rope goes on last to cover the joint between the sprigs, which end at y 30, and the bundle
  // below.
  rect(pen, 15, 28, 14, 4, STRAW.rope);
  rect(pen, 15, 31, 14, 1, '#7a5f34');
};

/** Fresh leaves on a basket tray. */
const tea: WarePainter = (pen) => {
  piece(pen, oval(MIDDLE, 30, 21, 12), STRAW.old, '#5a4320');
  fill(pen, oval(MIDDLE, 28, 18, 9), '#8a6d3c');
  fill(pen, soft([6, 30], [12, 20], [22, 16], [32, 20], [38, 30], [22, 35]), '#3d5a34');
  // Each row is a place, a sideways lean of the tip and a colour. The tip always lies 15 above the
  // foot, so [16, 22, -7] runs from [16, 25] to [9, 10].
  for (const [x, y, lean, colour] of [
    [16, 22, -7, '#5f8a42'],
    [28, 22, 7, '#5f8a42'],
    [22, 20, 1, '#7fae50'],
    [11, 30, -6, '#7fa64c'],
    [33, 30, 6, '#7fa64c'],
    [19, 30, -5, '#8fbf5c'],
    [26, 30, 5, '#6b9c44'],
  ] as const)
    leaf(pen, [x, y + 3], [x + lean, y - 12], 5, colour);
};

const chili: WarePainter = (pen) => {
  const pods: readonly (readonly [Point, Point, string])[] = [
    [[14, 12], [5, 40], '#a82e22'],
    [[30, 12], [40, 38], '#a82e22'],
    [[22, 13], [23, 44], '#c63a28'],
    [[18, 10], [13, 43], '#d8492f'],
    [[27, 10], [32, 43], '#c63a28'],
  ];
  for (const [[x, y], tip, colour] of pods) {
    // Keeps the pod eight wide halfway down, shifted by half the lean, and then draws it to a
    // point. From [14, 12] to [5, 40] the halfway points are [13.5, 26] and [5.5, 26].
    const shape = soft([x - 4, y], [x + 4, y], [x + 4 + (tip[0] - x) * 0.5, (y + tip[1]) / 2], tip, [
      x - 4 + (tip[0] - x) * 0.5,
      (y + tip[1]) / 2,
    ]);
    piece(pen, shape, colour, '#4a1210', 1.2);
    line(pen, '#f0907a', 1.4, [x - 1, y + 6], [x - 1 + (tip[0] - x) * 0.4, y + 16]);
  }
  // These x values follow the tops of the pods above, so move both together. The stalks all meet
  // at [22, 1], under the rope drawn last.
  for (const x of [13, 18, 23, 28, 31]) {
    fill(pen, oval(x, 10, 3.4, 2.6), '#5f8a42');
    line(pen, '#48613f', 2, [x, 9], [22, 1]);
  }
  rect(pen, 18, 0, 8, 4, STRAW.rope);
};

/** The old root, with its two legs. */
const ginseng: WarePainter = (pen) => {
  const skin = '#d9b878';
  // The side roots start inside the body's outline and are drawn before it, so the body hides
  // their inner ends.
  for (const [from, to] of [
    [
      [15, 20],
      [2, 26],
    ],
    [
      [29, 20],
      [42, 25],
    ],
    [
      [16, 34],
      [6, 44],
    ],
    [
      [29, 34],
      [39, 44],
    ],
    [
      [21, 34],
      [19, 44],
    ],
  ] as const)
    line(pen, shadow(skin, 0.25), 2, from, to);
  // The points run clockwise; [22, 29] is the notch that parts the two legs.
  const body = soft(
    [17, 8],
    [27, 8],
    [32, 19],
    [28, 28],
    [34, 42],
    [28, 40],
    [22, 29],
    [15, 41],
    [10, 42],
    [16, 27],
    [12, 18],
  );
  piece(pen, body, skin, '#5f4522');
  within(pen, body, () => {
    fill(pen, soft([27, 8], [34, 19], [28, 28], [36, 44], [28, 40], [24, 28]), shadow(skin, 0.2));
    for (const y of [13, 18, 24]) rect(pen, 15, y, 8, 1, shadow(skin, 0.35));
  });
  line(pen, '#6b7a3c', 2, [22, 8], [22, 2]);
  leaf(pen, [22, 6], [7, 1], 4);
  leaf(pen, [22, 6], [37, 1], 4, '#4f7838');
  for (const [x, y] of [
    [20, 1],
    [24, 1],
    [22, 4],
  ] as const)
    piece(pen, oval(x, y, 2, 2), '#cf3b2c', '#5a1410', 1);
};

/**
 * Each id has to match one in the goods data, since the wares test compares the two sets of paths.
 */
export function pictures(): Picture[] {
  return [
    ware('rice', rice),
    ware('daikon', daikon),
    ware('soybean', soybean),
    ware('herb', herb),
    ware('tea', tea),
    ware('chili', chili),
    ware('ginseng', ginseng),
  ];
}
