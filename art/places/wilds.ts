/*
 * Paints the finds of the wilds and the map entrances to wild places, and lists them as pictures
 * with a path and a draw function. Nothing is drawn until draw is called; it then sets up a
 * canvas, puts the origin on the ground in the middle and runs the painter. Pictures with a winter
 * twin are painted a second time inside underSnow, and snowedOver then works on that finished
 * canvas. Painters share the convention that height is negative y and that later strokes lie in
 * front.
 */
import type { Canvas } from '@napi-rs/canvas';
import { INK, light, mix, shadow } from '../kit/palette';
import type { Pen, Picture } from '../kit/picture';
import { ball, beam, box, cutOut, fill, inked, line, oval, type Path, type Point } from './brush';
import { bush } from './props/plants';
import { type Thing, thing } from './props/thing';
import { drawRoof, underSnow } from './roofs';
import { snowedOver } from './snow';

const GRANITE = '#98938a';
const DARK_ROCK = '#6b6c76';
const TIMBER = '#7c5f45';
const STRAW = '#c2a35e';
const MAT = '#a8966a';
const DARK = '#1d1a22';

/** Where somebody or something has passed: pressed into the earth, each print with a lit rim. */
function print(pen: Pen, x: number, y: number, turn: number, toes: boolean): void {
  // The print is drawn around its own origin with the toes upwards, then moved and turned as a
  // whole; the restore keeps one turn from adding to the next.
  pen.save();
  pen.translate(x, y);
  pen.rotate(turn);
  // The light oval lies slightly right of and below the dark one, so only a rim of it shows on
  // that side. The rim turns with the print.
  oval(pen, '#a8916a', 0.8, 1.2, 7, 5.4);
  oval(pen, '#4b3b28', 0, 0, 6.2, 4.6);
  if (toes) {
    for (const [dx, dy] of [
      [-6, -6],
      [-2, -9],
      [3, -9],
      [7, -6],
    ] as const) {
      oval(pen, '#a8916a', dx + 0.6, dy + 0.8, 2.6, 3);
      oval(pen, '#4b3b28', dx, dy, 2.2, 2.7);
    }
  }
  pen.restore();
}

function tracks(pen: Pen): void {
  for (const [x, y, turn] of [
    [-34, -8, 0.9],
    [-16, -20, 0.8],
    [-8, -2, 1],
    [12, -14, 0.9],
    [20, -32, 0.7],
    [38, -22, 0.8],
  ] as const)
    print(pen, x, y, turn, true);
}

/** Sheets with a commander's seal, dropped in a hurry; a stone keeps them from flying away. */
function orders(pen: Pen): void {
  // Ink lines follow their own sheet at once, so the second sheet can cover the writing of the
  // first.
  const sheet = (points: Path, lines: readonly (readonly [Point, Point])[]) => {
    inked(pen, '#e2d3b3', points, 1.6);
    for (const stroke of lines) line(pen, '#4a4038', 2, stroke);
  };
  sheet('-40,-10 -14,-30 6,-16 -22,4', [
    [
      [-28, -11],
      [-16, -20],
    ],
    [
      [-22, -6],
      [-8, -17],
    ],
  ]);
  sheet('-6,-26 26,-34 36,-12 4,-4', [
    [
      [4, -24],
      [22, -28],
    ],
    [
      [6, -18],
      [26, -22],
    ],
  ]);
  box(pen, '#b8452f', 18, -17, 8, 7);
  inked(pen, '#8a6a45', '-8,-40 18,-44 20,-36 -6,-32', 1.6);
  line(pen, '#b8452f', 3, '4,-43 6,-34');
  // Last, because the stone has to lie on both sheets; it spans the place where they overlap.
  ball(pen, DARK_ROCK, -6, -10, 9, 7);
}

/** Water that rises between stones. */
function spring(pen: Pen): void {
  // Ever smaller ovals move up and left, from the dark edge to the glint.
  oval(pen, INK, 0, -17, 46, 18);
  oval(pen, '#3c6372', 0, -17, 43, 15.4);
  oval(pen, '#5d8d9a', -4, -18, 34, 11);
  oval(pen, '#9cc4c6', -8, -21, 19, 4);
  oval(pen, '#d7e6df', -12, -22, 8, 1.6);
  // The stones follow the water to hide its rim, and those at the back come last. Their tone
  // depends on x: only 24 and -24 divide by 3 and get the lighter mix, so moving a stone may
  // change its colour.
  for (const [x, y, rx, ry] of [
    [-40, -18, 11, 9],
    [-26, -6, 13, 8],
    [-2, -3, 13, 7],
    [24, -5, 14, 8],
    [41, -16, 10, 9],
    [28, -31, 12, 9],
    [4, -35, 13, 9],
    [-24, -32, 13, 9],
  ] as const)
    ball(pen, x % 3 ? DARK_ROCK : mix(DARK_ROCK, GRANITE, 0.5), x, y, rx, ry);
  for (const [x, y] of [
    [-26, -36],
    [22, -9],
  ] as const)
    oval(pen, '#72804f', x, y, 7, 2.6);
}

/** Two old stones with a straw rope between them: here one village ended. */
function boundary(pen: Pen): void {
  // w is half the width, and the other measures are shares of w and h, so the small stone is the
  // large one scaled.
  const stone = (x: number, w: number, h: number) => {
    inked(pen, GRANITE, [
      [x - w, 0],
      [x - w * 0.9, -h * 0.8],
      [x - w * 0.3, -h],
      [x + w * 0.5, -h * 0.94],
      [x + w, -h * 0.7],
      [x + w * 1.05, 0],
    ]);
    fill(pen, shadow(GRANITE, 0.25), [
      [x + w * 0.3, -2],
      [x + w * 0.4, -h * 0.9],
      [x + w * 0.85, -h * 0.68],
      [x + w * 0.9, -2],
    ]);
    // Three bars and the upright stroke after them stand for carved writing. At h = 66 the bars
    // begin near -49, -36 and -22.
    for (let i = 0; i < 3; i++) box(pen, '#4d4a47', x - 3, -h * 0.74 + i * h * 0.2, 7, 2.4);
    box(pen, '#4d4a47', x - 0.6, -h * 0.78, 2.2, h * 0.5);
  };
  stone(-25, 15, 66);
  stone(26, 12, 46);
  // The rope comes after the stones because its ends, at -12 and 16, reach just onto their inner
  // edges.
  line(pen, INK, 7, '-12,-38 0,-27 16,-30');
  line(pen, STRAW, 4, '-12,-38 0,-27 16,-30');
  for (const [x, y] of [
    [-4, -28],
    [9, -27],
  ] as const)
    inked(
      pen,
      '#efe6d2',
      [
        [x, y],
        [x + 5, y + 5],
        [x + 1, y + 8],
        [x + 5, y + 14],
        [x - 3, y + 10],
        [x - 1, y + 5],
      ],
      1.2,
    );
  for (const [x, y] of [
    [-34, -4],
    [16, -3],
    [-16, -60],
  ] as const)
    oval(pen, '#72804f', x, y, 6, 3);
}

/** Broken ore: dull outside, bright where the hammer hit it. */
function ore(pen: Pen): void {
  for (const [points, tone] of [
    ['-36,0 -33,-20 -18,-29 -2,-18 0,0', '#5c5560'],
    ['-6,0 -4,-25 10,-36 26,-25 29,0', '#6a5f62'],
    ['18,0 22,-14 33,-17 41,-7 40,0', '#5c5560'],
  ] as const)
    inked(pen, tone, points);
  for (const [points, tone] of [
    ['-30,-8 -25,-20 -15,-22 -12,-9', '#b88a4a'],
    ['0,-10 5,-25 12,-28 15,-13', '#8fb4bc'],
    ['17,-9 20,-20 25,-15 24,-6', '#b88a4a'],
  ] as const) {
    fill(pen, tone, points);
    // The highlight reuses the first three corners of the facet, its left and upper edge. This
    // needs the points to be parted by single spaces and listed from the lower left.
    line(pen, light(tone, 0.55), 2, points.split(' ').slice(0, 3).join(' '));
  }
  beam(pen, TIMBER, -8, -5, 52, 4);
  // Painted over the end of the handle, so that the head seems to hold it.
  inked(pen, '#7d8590', '40,-16 47,-12 47,4 40,8 43,-3');
}

/** Broad leaves on red stems, and one root that the rain has washed bare. */
function roots(pen: Pen): void {
  for (const [x, top, lean] of [
    [-20, -20, -10],
    [0, -28, 0],
    [21, -22, 9],
  ] as const) {
    // Stems start close together and fan out: the feet are at -8, 0 and 8.4, the tops at -20, 0
    // and 21. They end 8 below top, where the leaves hide them.
    line(pen, INK, 5, [
      [x * 0.4, -4],
      [x, top + 8],
    ]);
    line(pen, '#9c4a44', 2.6, [
      [x * 0.4, -4],
      [x, top + 8],
    ]);
    // The middle leaf is last and so lies over the two side leaves. The lean shifts all three: at
    // -10 the side leaves sit at x - 12 and x + 6.
    for (const [dx, dy, turn, tone] of [
      [-9 + lean * 0.3, 4, -0.5, '#5c7841'],
      [9 + lean * 0.3, 4, 0.5, '#5c7841'],
      [lean * 0.4, -5, 0, '#6f8a4a'],
    ] as const) {
      oval(pen, INK, x + dx, top + dy, 11.6, 8.6, turn);
      oval(pen, tone, x + dx, top + dy, 10, 7, turn);
      oval(pen, light(tone, 0.25), x + dx - 2, top + dy - 2, 5, 2.4, turn);
    }
  }
  // The bare root covers the feet of the stems, which is why it follows them.
  inked(pen, '#c79a6a', '-17,2 -15,-7 -4,-10 9,-7 17,-11 21,-4 10,2', 1.8);
  line(pen, '#e6c296', 2, '-12,-4 -2,-7 9,-3');
}

/** A roof of straw set on the ground: it costs nothing to leave it behind. */
function hut(pen: Pen): void {
  inked(pen, '#5b4630', '-44,0 -44,-36 44,-36 44,0');
  inked(pen, DARK, '-16,0 -16,-34 16,-34 16,0');
  for (const x of [-20, 16]) beam(pen, TIMBER, x, -34, 4, 34);
  // The roof follows the wall and the posts, whose upper ends reach above its lower edge at -27.
  drawRoof(pen, -62, 62, -27, { form: 'gable', cover: 'oldThatch', rise: 54 }, 'hut');
  // Hung after the roof and the doorway, so the mat covers part of the dark opening.
  inked(pen, MAT, '-17,-34 -16,-10 -2,-12 0,-34', 1.6);
  line(pen, shadow(MAT, 0.3), 1.6, '-10,-32 -9,-14');
  for (const x of [-52, 54]) {
    line(pen, INK, 6, [
      [x, 0],
      [x * 0.92, -34],
    ]);
    line(pen, TIMBER, 3, [
      [x, 0],
      [x * 0.92, -34],
    ]);
  }
}

/** What the drip of a thousand years has built. */
function stalagmites(pen: Pen): void {
  // w is half the width at the foot. Listed order is depth order: the two low ones at the end
  // stand in front.
  for (const [x, w, h, tone] of [
    [-26, 13, 52, DARK_ROCK],
    [20, 15, 74, mix(DARK_ROCK, GRANITE, 0.3)],
    [-2, 11, 36, shadow(DARK_ROCK, 0.1)],
    [38, 9, 30, DARK_ROCK],
  ] as const) {
    // The tip is 3.6 wide whatever w is, so broad and narrow ones end equally sharp.
    inked(pen, tone, [
      [x - w, 0],
      [x - w * 0.5, -h * 0.55],
      [x - 1.6, -h],
      [x + 2, -h],
      [x + w * 0.45, -h * 0.5],
      [x + w, 0],
    ]);
    line(pen, light(tone, 0.35), 2.2, [
      [x - w * 0.5, -h * 0.3],
      [x - 1, -h * 0.9],
    ]);
    // Two rings, at a quarter and at half the height, each falling 2 pixels to the right.
    for (const at of [0.25, 0.5])
      line(pen, shadow(tone, 0.3), 1.8, [
        [x - w * 0.2, -h * at],
        [x + w * 0.5, -h * at + 2],
      ]);
  }
}

/** A pillar of a hall that has burnt, and what lies beside it. */
function pillar(pen: Pen): void {
  inked(pen, GRANITE, '-22,0 -19,-9 19,-9 22,0');
  inked(pen, '#9a4536', '-12,-9 -11,-62 -4,-78 2,-66 7,-84 12,-58 12,-9');
  box(pen, light('#9a4536', 0.25), -9, -58, 4, 48);
  // The charred part repeats the jagged top of the pillar above, from -11,-62 to 12,-58. Change
  // both together, or the black will no longer fit the break.
  inked(pen, '#3a2c2a', '-11,-62 -4,-78 2,-66 7,-84 12,-58 4,-52', 1.6);
  for (const [x, y] of [
    [-36, -4],
    [31, -5],
    [40, -2],
  ] as const) {
    inked(pen, '#566178', [
      [x - 9, y + 4],
      [x - 7, y - 5],
      [x + 7, y - 6],
      [x + 10, y + 3],
    ]);
    line(pen, '#8a95a8', 2, [
      [x - 5, y - 3],
      [x + 6, y - 4],
    ]);
  }
  bush(pen, -25, -8, 10, 8, '#5c7841', 'ruin');
}

/**
 * Width and height are the room a painter may use: half the width to either side of 0, and the
 * height upwards from the ground.
 */
const THINGS: Record<string, Thing> = {
  tracks: thing(104, 52, tracks),
  orders: thing(96, 56, orders),
  spring: thing(112, 56, spring),
  boundary: thing(96, 76, boundary),
  ore: thing(104, 48, ore),
  roots: thing(92, 50, roots),
  hut: thing(152, 104, hut),
  stalagmites: thing(104, 86, stalagmites),
  pillar: thing(112, 96, pillar),
};
/** Pressed into the ground, or below it. */
const SNOWLESS = new Set(['tracks', 'ore', 'stalagmites', 'spring']);
/**
 * Read only for names that are also in SNOWLESS; a name added here alone would still get its
 * outline.
 */
const INKLESS = new Set(['tracks']);

/** The way into each kind of wild place, as the map shows it. */
const ENTRANCES: Record<string, Thing> = {
  cave: thing(140, 110, (pen) => {
    rocks(pen, DARK_ROCK);
    // The mouth must follow the rock, and the hanging points must follow the mouth, since they
    // begin just below its upper edge and reach into the dark.
    mouth(pen, 27, 44);
    for (const [x, h] of [
      [-14, 11],
      [2, 8],
      [15, 12],
    ] as const)
      fill(pen, shadow(DARK_ROCK, 0.2), [
        [x - 4, -42],
        [x + 4, -42],
        [x, -42 + h],
      ]);
    bush(pen, -50, -9, 13, 10, '#4c6b40', 'cave left');
    bush(pen, 52, -8, 11, 9, '#587845', 'cave right');
  }),
  mine: thing(140, 110, (pen) => {
    rocks(pen, '#7d7263');
    mouth(pen, 24, 42);
    // The props stand over the edges of the mouth, which is 24 wide to either side, and the
    // crossbeam after them hides their tops.
    for (const x of [-30, 22]) beam(pen, TIMBER, x, -46, 8, 46);
    beam(pen, TIMBER, -36, -54, 72, 9);
    inked(pen, '#5c5560', '34,0 38,-13 52,-17 62,-6 64,0');
    box(pen, '#b88a4a', 46, -12, 7, 5);
  }),
  grove: thing(140, 118, (pen) => {
    for (const [x, y, r, tone] of [
      [-44, -62, 24, '#3c5f45'],
      [44, -60, 25, '#3c5f45'],
      [-4, -78, 28, '#46694a'],
    ] as const) {
      line(pen, INK, 11, [
        [x, 0],
        [x, y + 10],
      ]);
      line(pen, '#6e5140', 6, [
        [x, 0],
        [x, y + 10],
      ]);
      // The crown covers the upper end of the trunk, and a smaller, lighter one on top gives it a
      // lit side. Names carry x so that the three trees differ in them.
      bush(pen, x, y, r, r * 0.8, tone, `grove ${x}`);
      bush(pen, x + 4, y - 14, r * 0.7, r * 0.6, light(tone, 0.12), `grove top ${x}`);
    }
    bush(pen, -46, -8, 15, 10, '#587845', 'grove left');
    bush(pen, 46, -8, 15, 10, '#4c6b40', 'grove right');
    line(pen, INK, 7, '-44,-34 -22,-24 0,-22 22,-24 44,-34');
    line(pen, STRAW, 4, '-44,-34 -22,-24 0,-22 22,-24 44,-34');
    for (const x of [-24, 0, 24])
      inked(
        pen,
        '#efe6d2',
        [
          [x - 2, -21],
          [x + 5, -15],
          [x, -12],
          [x + 6, -4],
          [x - 4, -9],
          [x, -13],
        ],
        1.4,
      );
  }),
  camp: thing(160, 124, (pen) => {
    // The hut is borrowed at 0.84 of its size and set 12 above the ground line, which puts it
    // behind the fence. Restoring matters: the rest of the camp uses unscaled measures.
    pen.save();
    pen.translate(22, -12);
    pen.scale(0.84, 0.84);
    hut(pen);
    pen.restore();
    line(pen, INK, 7, '-54,0 -54,-112');
    line(pen, TIMBER, 3.4, '-54,0 -54,-112');
    line(pen, INK, 6, '-58,-106 -28,-106');
    inked(pen, '#7b2f28', '-51,-104 -30,-104 -30,-60 -36,-66 -41,-56 -46,-64 -51,-58');
    oval(pen, '#d8c9a4', -40.5, -88, 6, 6);
    oval(pen, '#7b2f28', -40.5, -88, 3, 3);
    for (let x = -74; x < 78; x += 11) {
      // Leaves out the stakes at -30, -19 and -8. The way in then runs from -32, where the stake
      // at -41 ends, to the next one at 3.
      if (x > -36 && x < -4) continue;
      inked(pen, '#6d5033', [
        [x, 4],
        [x, -18],
        [x + 4.5, -27],
        [x + 9, -18],
        [x + 9, 4],
      ]);
    }
  }),
  temple: thing(140, 112, (pen) => {
    inked(pen, GRANITE, '-62,0 -56,-9 56,-9 62,0');
    inked(pen, light(GRANITE, 0.1), '-22,6 -18,-2 18,-2 22,6');
    for (const [x, h] of [
      [-44, 62],
      [-16, 70],
      [14, 44],
      [43, 66],
    ] as const) {
      // Columns stand on the plinth, whose top is at -9, so h counts from there and not from the
      // ground.
      beam(pen, '#9a4536', x - 4, -9 - h, 8, h);
      box(pen, '#3a2c2a', x - 4, -9 - h, 8, 6);
    }
    // The remains of the roof come after the columns and hide the tops of the two on the left; the
    // two on the right stay bare.
    inked(pen, '#566178', '-68,-66 -54,-82 -20,-98 2,-92 -4,-76 -24,-70');
    for (const [from, to] of [
      ['-56,-70', '-44,-86'],
      ['-42,-70', '-28,-92'],
      ['-28,-71', '-14,-94'],
    ] as const)
      line(pen, '#8a95a8', 2.2, `${from} ${to}`);
    bush(pen, 52, -10, 15, 11, '#587845', 'temple');
    bush(pen, -58, -6, 11, 8, '#4c6b40', 'temple left');
  }),
  pass: thing(150, 116, (pen) => {
    for (const [side, tone, tall] of [
      [-1, '#8d8677', 1],
      [1, '#7d7668', 0.84],
    ] as const) {
      // Both cliffs share one set of points: side mirrors x and tall lowers y. The peak at 34,-98
      // becomes -34,-98 on the left and about 34,-82 on the right.
      const at = (x: number, y: number): Point => [side * x, y * tall];
      inked(pen, tone, [
        at(13, 0),
        at(11, -36),
        at(20, -62),
        at(34, -98),
        at(50, -86),
        at(62, -50),
        at(74, -20),
        at(74, 0),
      ]);
      fill(pen, light(tone, 0.2), [at(16, -4), at(15, -36), at(24, -62), at(35, -92), at(38, -60), at(28, -30)]);
      fill(pen, shadow(tone, 0.2), [at(46, -2), at(44, -42), at(52, -78), at(60, -48), at(71, -18), at(71, -2)]);
      line(pen, shadow(tone, 0.45), 2, [at(38, -80), at(42, -56), at(34, -40)]);
      bush(pen, side * 56, -8, 14, 9, '#587845', `pass ${side}`);
    }
    // The path narrows from 28 to 14 pixels to look as if it led away, and the stone after it
    // stands at its far end.
    fill(pen, '#a5926c', '-14,4 -7,-34 7,-34 14,4');
    inked(pen, GRANITE, '-5,-34 -4,-54 4,-54 5,-34');
  }),
  river: thing(150, 92, (pen) => {
    for (const x of [-46, -18, 10]) beam(pen, TIMBER, x, -34, 6, 34);
    inked(pen, '#9a7a55', '-54,-46 22,-46 30,-32 -62,-32');
    for (let x = -48; x < 24; x += 12) box(pen, shadow('#9a7a55', 0.3), x, -45, 2, 12);
    // The boat is painted after the landing stage and so lies in front of it.
    inked(pen, '#84674a', '8,-24 20,0 58,0 74,-28 58,-16 24,-14');
    line(pen, light('#84674a', 0.3), 2.4, '14,-17 24,-10 56,-11 66,-20');
    line(pen, INK, 6, '34,-12 52,-48');
    line(pen, TIMBER, 3, '34,-12 52,-48');
    line(pen, INK, 6, '-46,-42 -46,-80');
    line(pen, TIMBER, 3, '-46,-42 -46,-80');
    inked(pen, '#e9a84c', '-56,-80 -56,-62 -38,-62 -38,-80', 2);
    box(pen, '#fbe29a', -52, -76, 10, 10);
  }),
};

/**
 * Shared by cave and mine; light side, dark side and cracks are all derived from the tone, so a
 * caller picks just one colour.
 */
function rocks(pen: Pen, tone: string): void {
  inked(pen, tone, '-66,0 -62,-34 -44,-66 -20,-92 6,-98 30,-80 52,-54 64,-22 66,0');
  fill(pen, shadow(tone, 0.22), '10,-2 14,-90 30,-78 50,-52 61,-20 62,-2');
  fill(pen, light(tone, 0.18), '-54,-30 -40,-62 -18,-87 -8,-70 -30,-46 -40,-24');
  for (const crack of ['-50,-18 -38,-30 -42,-46', '36,-60 42,-40 54,-28', '4,-92 -2,-74 8,-62'])
    line(pen, shadow(tone, 0.45), 2, crack);
}

function mouth(pen: Pen, half: number, high: number): void {
  inked(pen, DARK, [
    [-half, 0],
    [-half * 0.94, -high * 0.6],
    [-half * 0.4, -high],
    [half * 0.4, -high],
    [half * 0.94, -high * 0.6],
    [half, 0],
  ]);
  // A strip of floor, 8 high whatever the size of the mouth. It begins 3 inside the edge to leave
  // a dark border.
  fill(pen, '#5c5045', [
    [-half + 3, 0],
    [-half * 0.5, -8],
    [half * 0.5, -8],
    [half - 3, 0],
  ]);
}

function drawThing({ width, height, paint }: Thing, outline: number): Canvas {
  return cutOut(
    width + 8,
    height + 14,
    (pen) => {
      // The canvas is larger than the thing by 4 at each side, 4 above and 10 below the ground,
      // room for the outline and for parts painted under y = 0. The hut, 152 by 104, gets 160 by
      // 118 with its origin at 80,108.
      pen.translate(width / 2 + 4, height + 4);
      paint(pen);
    },
    { outline },
  );
}

export function pictures(): Picture[] {
  const both = (path: string, name: string, each: Thing): Picture[] => [
    { path: `${path}.png`, draw: () => drawThing(each, 1) },
    {
      path: `${path}-snow.png`,
      // The painting is handed to underSnow as a function, so it runs within that call and
      // painters can adapt. Snow must follow, as it needs the finished edges.
      draw: () =>
        snowedOver(
          underSnow(() => drawThing(each, 1)),
          name,
        ),
    },
  ];
  // Things in SNOWLESS give one picture, the others and every entrance two: 4 + 10 + 14 make 28.
  return [
    ...Object.entries(THINGS).flatMap(([name, each]) =>
      SNOWLESS.has(name)
        ? [{ path: `wilds/${name}.png`, draw: () => drawThing(each, INKLESS.has(name) ? 0 : 1) }]
        : both(`wilds/${name}`, name, each),
    ),
    ...Object.entries(ENTRANCES).flatMap(([name, each]) => both(`worldmap/site-${name}`, name, each)),
  ];
}
