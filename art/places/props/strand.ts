/*
 * Draws the gear of a fishing and salt-making shore, from drying nets and boats to the boiling
 * hut, and offers it as one table by key. Every drawer takes a pen and paints from back to front,
 * so the order of calls decides what covers what. The ground is y 0, height is negative y, and x 0
 * is the middle. Texture such as mesh, weave or furrows is drawn wider than its shape and cut to
 * it by within(), after which an outline often hides the cut ends. Variety comes from small
 * remainder sums on the loop counter or from a chance() generator named for the thing.
 */
import { chance } from '../../kit/chance';
import { INK, light, shadow } from '../../kit/palette';
import type { Pen } from '../../kit/picture';
import { ball, beam, box, fill, inked, line, oval, type Path, type Point, trace, within } from '../brush';
import { isUnderSnow } from '../roofs';
import { straw } from './straw';
import { type Things, thing } from './thing';

const WOOD = '#7d6248';
const GREY_WOOD = '#8b7a64';
const ROPE = '#c8ab6c';
const CLAY = '#a4805c';
const SALT = '#f1ece0';

function pole(pen: Pen, colour: string, width: number, path: Path): void {
  line(pen, INK, width + 3, path);
  line(pen, colour, width, path);
}

/** High poles with the nets of the night hung between them to dry, corks on the upper rope and stones on the lower. */
function netPoles(pen: Pen): void {
  const posts = [-104, -36, 34, 104];
  for (const [i, x] of posts.entries()) {
    // The slanting brace comes first, so that the upright drawn next covers its upper end.
    pole(pen, shadow(WOOD, 0.2), 4, [
      [x + 15, 0],
      [x, -108],
    ]);
    pole(pen, i % 2 ? WOOD : GREY_WOOD, 5, [
      [x - 2, 0],
      [x + 1, -138],
    ]);
  }
  const tones = ['#5d7378', '#7c6a4c', '#4f686a'];
  for (let i = 0; i < 3; i++) {
    // Net i hangs between posts i and i + 1, so four posts carry three nets, and another net would
    // need another post and another tone. The added 1 follows the lean of the uprights, whose
    // heads stand at x + 1.
    const [left, right] = [posts[i]! + 1, posts[i + 1]! + 1];
    const middle = (left + right) / 2;
    // The remainders make the nets uneven without chance: the tops come to -128, -123 and -127,
    // the hems to -32, -49 and -44.
    const top = -128 + ((i * 5) % 9);
    const hem = -32 - ((i * 17) % 22);
    // The order of points matters beyond the outline. The first five run along the upper rope from
    // left to right, the other five go down the right side and back along the hem, and the corks
    // and stones below are picked by their place in this list.
    const net: Point[] = [
      [left, top],
      [left + 17, top + 13],
      [middle, top + 19],
      [right - 17, top + 13],
      [right, top],
      [right - 5, hem - 22],
      [right - 16, hem + 5],
      [middle + 5, hem - 4],
      [left + 15, hem + 9],
      [left + 4, hem - 17],
    ];
    fill(pen, shadow(tones[i]!, 0.12), net);
    within(
      pen,
      () => trace(pen, net),
      () => {
        // Each thread leans 70 sideways on its way down, so the range has to reach far past the
        // net's half width of about 35, or corners would stay without mesh.
        for (let k = -160; k < 160; k += 8) {
          line(pen, light(tones[i]!, 0.35), 1.5, `${middle + k},-140 ${middle + k + 70},0`);
          line(pen, light(tones[i]!, 0.18), 1.5, `${middle + k},-140 ${middle + k - 70},0`);
        }
        for (const x of [left + 20, middle + 6, right - 14])
          line(pen, shadow(tones[i]!, 0.45), 3, `${x},-118 ${x - 4},0`);
      },
    );
    // The first point is added again at the end to close the outline. Drawn after the mesh, it
    // covers the cut ends of the threads.
    line(pen, INK, 2, [...net, net[0]!]);
    for (const [x, y] of net.slice(0, 5)) ball(pen, '#c08a4c', x, y, 4.6);
    // Places 6 to 8 are the three low points of the hem; 5 and 9 lie up the sides and get no
    // stone.
    for (const [x, y] of net.slice(6, 9)) ball(pen, '#8b8880', x, y, 3.6);
  }
}

/** Squid and opened fish, pegged to two lines, with the sky showing through. */
function fishLines(pen: Pen): void {
  for (const x of [-78, 78]) {
    pole(pen, shadow(WOOD, 0.2), 4, [
      [x + (x > 0 ? 13 : -13), 0],
      [x, -92],
    ]);
    pole(pen, GREY_WOOD, 5, [
      [x, 0],
      [x, -104],
    ]);
  }
  for (const [row, y] of [-98, -54].entries()) {
    // A parabola that is 0 at the posts and 8 at the middle: the upper rope hangs at -98 at x 78
    // and at -90 at x 0. Rope and catch both use it, so whatever is pegged at x touches the rope.
    const sag = (x: number) => y + 8 * (1 - (x / 78) ** 2);
    const rope: Point[] = [];
    // The span of 156 is 13 steps of 12, so the last point falls exactly on the right post. A step
    // that doesn't divide 156 would leave the rope short.
    for (let x = -78; x <= 78; x += 12) rope.push([x, sag(x)]);
    line(pen, INK, 4, rope);
    line(pen, ROPE, 2, rope);
    for (let i = 0; i < 8; i++) {
      const x = -63 + i * 18;
      // Every third place holds a fish, shifted by one in the lower row: places 2 and 5 above, 1,
      // 4 and 7 below.
      if ((i + row) % 3 === 2) opened(pen, x, sag(x));
      else squid(pen, x, sag(x), (i + row) % 2 ? '#e5c3a6' : '#d9ab8f');
    }
  }
}

/**
 * Hangs down from the rope point (x, y) to y + 34. The ropes are 44 apart, so the upper row ends
 * 10 above the lower rope. The arms start at y + 22 and the body, drawn after them, reaches y + 24
 * and hides their roots.
 */
function squid(pen: Pen, x: number, y: number, tone: string): void {
  for (const dx of [-4, 0, 4]) pole(pen, shadow(tone, 0.2), 1.6, `${x + dx * 0.6},${y + 22} ${x + dx},${y + 34}`);
  inked(pen, tone, [
    [x, y],
    [x + 8, y + 9],
    [x + 5, y + 11],
    [x + 5, y + 24],
    [x - 5, y + 24],
    [x - 5, y + 11],
    [x - 8, y + 9],
  ]);
  line(pen, light(tone, 0.5), 1.6, `${x - 2},${y + 8} ${x - 2},${y + 21}`);
}

/**
 * Takes the same rope point and the same length of 34 as the squid, so the two can change places
 * on a line. The outline narrows to 1 on each side at y + 27 and widens again into the tail.
 */
function opened(pen: Pen, x: number, y: number): void {
  inked(pen, '#9aa8a8', [
    [x, y],
    [x + 7, y + 6],
    [x + 6, y + 22],
    [x + 1, y + 27],
    [x + 5, y + 34],
    [x - 5, y + 34],
    [x - 1, y + 27],
    [x - 6, y + 22],
    [x - 7, y + 6],
  ]);
  box(pen, '#d8a58c', x - 3.5, y + 7, 7, 14);
  box(pen, '#f0dcc4', x - 0.8, y + 5, 1.6, 18);
}

/** Long brown blades of kelp over a low rail. */
function kelp(pen: Pen): void {
  const next = chance('kelp');
  for (const x of [-54, 54]) {
    for (const dx of [-10, 10]) pole(pen, WOOD, 4, `${x + dx},0 ${x},-74`);
  }
  beam(pen, light(GREY_WOOD, 0.12), -64, -74, 128, 5);
  for (let i = 0; i < 13; i++) {
    const x = -50 + i * 8.3;
    // Length and sway are drawn from the same generator in turn, so an added or moved call changes
    // all the blades after it. Lengths run from 46 to 62, which keeps even the longest tip, at
    // -14, off the ground.
    const long = 46 + next() * 16;
    const tone = ['#4c5232', '#5f5a34', '#3f4a34'][i % 3]!;
    const sway = next() * 5 - 2;
    inked(
      pen,
      tone,
      [
        [x - 4, -76],
        [x + 4, -76],
        [x + 5 + sway, -76 + long * 0.6],
        [x + 2 + sway, -76 + long],
        [x - 4 + sway, -79 + long],
        [x - 5, -76 + long * 0.5],
      ],
      1.5,
    );
    line(pen, light(tone, 0.3), 1.6, `${x - 1},-70 ${x - 1 + sway},${-84 + long}`);
  }
}

/** The morning's catch, in baskets that are still wet. */
function catchBaskets(pen: Pen): void {
  // Built in three layers: the dark mouth, the fish lying in it, then the front side, which hides
  // the lower parts of the fish so that they seem to lie inside. Here y is the foot of the basket
  // and r half the width of its mouth.
  const basket = (x: number, y: number, r: number, tones: readonly string[]) => {
    const tall = r * 0.95;
    oval(pen, INK, x, y - tall, r + 1.5, r * 0.42 + 1.5);
    for (let i = 0; i < 9; i++) {
      // Steps of 2.4 radians scatter nine fish round the mouth without lining them up, and adding
      // r turns the pattern for each size. With r 22 the first angle is about 3.16, so that fish
      // lies at the far left, some 12.8 from the middle.
      const a = (i * 2.4 + r) % 6.28;
      const [fx, fy] = [x + Math.cos(a) * r * 0.58, y - tall + Math.sin(a) * r * 0.26 - (i % 3) * 2];
      const tone = tones[i % tones.length]!;
      oval(pen, INK, fx, fy, r * 0.46, 4.4, Math.sin(a) * 0.7);
      oval(pen, tone, fx, fy, r * 0.4, 3, Math.sin(a) * 0.7);
      oval(pen, light(tone, 0.55), fx - 1, fy - 1, r * 0.22, 1, Math.sin(a) * 0.7);
    }
    const side: Point[] = [
      [x - r, y - tall],
      [x - r * 0.5, y - tall + r * 0.34],
      [x + r * 0.5, y - tall + r * 0.34],
      [x + r, y - tall],
      [x + r * 0.76, y],
      [x - r * 0.76, y],
    ];
    inked(pen, '#b48d52', side);
    within(
      pen,
      () => trace(pen, side),
      () => {
        for (let row = 0; row < 5; row++) {
          for (let k = -5; k < 6; k++) {
            // For a negative odd sum the remainder is -1, which still counts as true, so the
            // checks alternate correctly left of the middle too.
            const tone = (k + row) % 2 ? shadow('#b48d52', 0.3) : light('#b48d52', 0.28);
            box(pen, tone, x + k * 6 - 3, y - tall + row * 6 + 4, 5, 4);
          }
        }
      },
    );
  };
  basket(-34, -6, 22, ['#8fa3ac', '#a9b8ba', '#71868f']);
  basket(32, -8, 21, ['#c86a52', '#d98468', '#b5543f']);
  // The middle basket stands nearest, at y 0, and overlaps both others, so it has to come last.
  basket(0, 0, 23, ['#a9b8ba', '#7f959e', '#c3cdc8']);
}

/** A boat hauled up on logs, its net heaped in the bow, the rope still tied to a stake. */
const hauledBoat = (stripe: string) => (pen: Pen) => {
  for (const x of [-58, -14, 32]) {
    oval(pen, INK, x, -5, 12, 7);
    oval(pen, GREY_WOOD, x, -5, 10, 5);
    oval(pen, light(GREY_WOOD, 0.35), x - 1, -5, 5, 2.6);
  }
  const plank = '#8d6c4a';
  const hull: Point[] = [
    [-92, -50],
    [-76, -20],
    [-58, -9],
    [50, -9],
    [74, -22],
    [98, -66],
    [72, -46],
    [0, -38],
    [-70, -42],
  ];
  // The spar and the heaped net are drawn before the hull, whose side then hides their lower parts
  // and puts them inside the boat.
  pole(pen, light(WOOD, 0.2), 4, '-64,-46 62,-72');
  inked(pen, '#66808a', '8,-38 16,-54 34,-62 56,-56 64,-44');
  for (let i = 0; i < 6; i++) line(pen, '#a3b6b4', 1.5, `${14 + i * 8},-42 ${22 + i * 7},-57`);
  for (const x of [20, 36, 52]) ball(pen, '#c08a4c', x, -55 + (x % 5), 4);
  inked(pen, plank, hull);
  fill(pen, shadow(plank, 0.38), '-76,-20 -58,-10 50,-10 73,-22 48,-17 -54,-17');
  line(pen, stripe, 5, '-84,-38 -64,-33 0,-29 70,-37 88,-52');
  line(pen, light(plank, 0.4), 3, '-89,-48 -70,-40 0,-36 71,-44 94,-62');
  line(pen, shadow(plank, 0.5), 1.8, '-74,-25 0,-21 72,-28');
  for (const x of [-48, -6, 38]) box(pen, shadow(plank, 0.5), x, -36, 2.6, 26);
  line(pen, INK, 4, '92,-54 104,-30 116,-18');
  line(pen, ROPE, 2, '92,-54 104,-30 116,-18');
  // The stake comes after the rope and covers its end at x 116.
  beam(pen, WOOD, 114, -26, 5, 26);
};

/** A hull that lies keel up over two trestles, half of it freshly tarred. */
function upturnedBoat(pen: Pen): void {
  const plank = '#96785a';
  for (const x of [-46, 46]) {
    pole(pen, WOOD, 4, `${x - 9},0 ${x},-26`);
    pole(pen, WOOD, 4, `${x + 9},0 ${x},-26`);
  }
  const hull: Point[] = [
    [-88, -18],
    [-66, -44],
    [-40, -56],
    [42, -56],
    [68, -42],
    [90, -14],
    [60, -22],
    [-62, -24],
  ];
  inked(pen, plank, hull);
  within(
    pen,
    () => trace(pen, hull),
    () => {
      // The tar ends in a ragged edge near the middle. The seams follow it, so they run unbroken
      // over tarred and bare planks, and each half then gets its own highlight, the tarred one
      // duller.
      fill(pen, '#3d3430', '-90,-10 -90,-60 -6,-60 -14,-44 -2,-34 -12,-14');
      for (const y of [-48, -38, -29])
        line(pen, 'rgba(24,18,20,0.55)', 1.8, `-90,${y + 6} -40,${y} 42,${y} 90,${y + 8}`);
      line(pen, light(plank, 0.45), 2.6, '0,-54 42,-54 66,-41');
      line(pen, '#6b5e58', 2, '-62,-44 -40,-53 -8,-53');
    },
  );
  inked(pen, '#4a4038', '-14,0 -17,-13 3,-13 0,0');
  oval(pen, '#1c1719', -7, -13, 9, 3);
  pole(pen, ROPE, 2, '-6,-14 4,-28');
}

/** Sand in a clay rim, soaked with the sea and raked again and again until the sun has left the salt in it. */
function saltPan(pen: Pen): void {
  const next = chance('saltpan');
  const rim: Point[] = [
    [-94, -4],
    [-78, -64],
    [78, -64],
    [94, -4],
  ];
  inked(pen, CLAY, rim);
  line(pen, light(CLAY, 0.4), 3, '-76,-61 76,-61');
  const bed: Point[] = [
    [-84, -10],
    [-71, -57],
    [71, -57],
    [84, -10],
  ];
  fill(pen, '#8fa9a6', bed);
  within(
    pen,
    () => trace(pen, bed),
    () => {
      for (let y = -56; y < -8; y += 6) {
        line(pen, '#a9bfb8', 2, `-90,${y} 90,${y}`);
        line(pen, '#6f8d90', 1.4, `-90,${y + 2.6} 90,${y + 2.6}`);
      }
      // The dry half is white already.
      fill(pen, '#d8ccb2', '6,-60 90,-60 90,0 -18,0 -4,-26 8,-34');
      // Each grain takes three numbers from the generator: x, y and width. They fall between x -8
      // and 84, over the pale half, and every fourth is darker so that the salt doesn't merge into
      // one flat white.
      for (let i = 0; i < 170; i++) {
        const [x, y] = [-8 + next() * 92, -55 + next() * 44];
        oval(pen, i % 4 ? SALT : '#c2b598', x, y, 3 + next() * 2, 1.6);
      }
      for (let x = 10; x < 90; x += 10) line(pen, 'rgba(150,130,98,0.7)', 1.6, `${x},-58 ${x + 6},-8`);
    },
  );
  line(pen, INK, 2, [...bed, bed[0]!]);
  for (const [x, y, r] of [
    [40, -20, 15],
    [60, -40, 11],
  ] as const) {
    // A heap stands on y and is 0.9 r high: the one at (40, -20) with r 15 has its foot from x 25
    // to 55 and its flat top at -33.5. The grey wedge shades its right side.
    inked(pen, SALT, [
      [x - r, y],
      [x - r * 0.3, y - r * 0.9],
      [x + r * 0.3, y - r * 0.9],
      [x + r, y],
    ]);
    fill(pen, '#c9c6c4', [
      [x + r * 0.2, y - r * 0.8],
      [x + r * 0.9, y - 1],
      [x + r * 0.1, y - 1],
    ]);
  }
  pole(pen, light(WOOD, 0.2), 3, '-58,-14 -16,-50');
  beam(pen, WOOD, -26, -55, 22, 5);
}

/** The hut in which brine is boiled down day and night: a clay hearth, a wide pan, a roof that lets the steam out. */
function saltHearth(pen: Pen): void {
  for (const x of [-78, 72]) beam(pen, shadow(WOOD, 0.3), x, -104, 7, 92);
  box(pen, '#3a2c2a', -70, -100, 140, 66);
  // Boards 8 wide at every 11 leave gaps of 3, through which the dark wall behind shows.
  for (let x = -66; x < 68; x += 11) box(pen, '#4d3c34', x, -100, 8, 62);
  // Steam hangs under the roof.
  for (const [x, y, r] of [
    [-34, -74, 20],
    [4, -82, 25],
    [38, -72, 18],
  ] as const)
    oval(pen, '#b9b2aa', x, y, r, r * 0.5);
  for (const [x, y, r] of [
    [-26, -68, 17],
    [14, -72, 21],
  ] as const)
    oval(pen, '#e4ddd0', x, y, r, r * 0.42);
  inked(pen, CLAY, '-66,0 -62,-42 62,-42 66,0');
  line(pen, light(CLAY, 0.35), 3, '-58,-39 58,-39');
  for (const [x, y] of [
    [-48, -12],
    [-6, -29],
    [50, -17],
  ] as const)
    line(pen, shadow(CLAY, 0.35), 1.8, `${x},${y} ${x + 7},${y + 5} ${x + 5},${y + 11}`);
  for (const x of [-28, 26]) {
    inked(pen, '#2a1a18', [
      [x - 15, 0],
      [x - 14, -18],
      [x, -27],
      [x + 14, -18],
      [x + 15, 0],
    ]);
    fill(pen, '#c2482a', `${x - 11},0 ${x - 8},-12 ${x - 3},-7 ${x + 1},-20 ${x + 5},-8 ${x + 9},-13 ${x + 11},0`);
    fill(pen, '#f0a848', `${x - 6},0 ${x - 3},-7 ${x + 1},-12 ${x + 4},-5 ${x + 7},0`);
    pole(pen, '#6b4a34', 4, `${x - 9},-1 ${x + 9},-4`);
  }
  // The pan comes after the hearth and fires and is wider than the hearth at its brim, so it rests
  // on the clay. The front posts and the thatch follow, and the thatch covers the top of the
  // steam.
  inked(pen, '#4b4a50', '-60,-42 -68,-54 68,-54 60,-42');
  box(pen, '#cfd8d2', -62, -54, 124, 4);
  box(pen, SALT, -44, -55, 30, 3);
  for (const x of [-88, 82]) beam(pen, WOOD, x, -96, 8, 96);
  const thatch = '-112,-84 -66,-138 -22,-146 22,-146 66,-138 112,-84 92,-90 60,-84 26,-90 -10,-84 -44,-90 -80,-84';
  straw(pen, thatch, 'salt hearth', '#a58f5e');
  for (const x of [-54, 0, 54]) pole(pen, '#6b5230', 3, `${x - 5},-138 ${x + 5},-150`);
  // The ridge pole is left out under snow, while the crossed ties above are drawn either way. The
  // question is asked at each drawing, so the snow state has to be set before this runs.
  if (!isUnderSnow()) {
    line(pen, INK, 8, '-62,-143 62,-143');
    line(pen, '#7c6840', 5, '-62,-143 62,-143');
  }
  // Firewood on the one side, the white yield on the other.
  for (let i = 0; i < 6; i++) {
    // Two rows of three logs: the lower at x -112, -101 and -90, the upper moved by 5 and raised
    // by 9 so that it lies in the hollows.
    const [x, y] = [-112 + (i % 3) * 11 + (i > 2 ? 5 : 0), i > 2 ? -15 : -6];
    ball(pen, '#94704c', x, y, 6);
  }
  inked(pen, '#b48d52', '88,0 84,-17 114,-17 110,0');
  inked(pen, SALT, '84,-17 92,-29 101,-32 108,-26 114,-17');
}

/** Salt in straw, tied for the pack horses. */
function saltBales(pen: Pen): void {
  // The third bale comes last because it lies on the other two. Its foot at -23 sinks 2 into their
  // tops at -25, which leaves no gap. Its x also goes into the name passed to straw(), so each
  // bale has its own.
  for (const [x, y] of [
    [-26, 0],
    [26, 0],
    [0, -23],
  ] as const) {
    straw(
      pen,
      `${x - 25},${y - 4} ${x - 21},${y - 25} ${x + 21},${y - 25} ${x + 25},${y - 4} ${x + 18},${y} ${x - 18},${y}`,
      `bale ${x}`,
    );
    for (const dx of [-11, 11]) line(pen, '#7c5c30', 2.6, `${x + dx},${y - 25} ${x + dx},${y - 1}`);
    oval(pen, SALT, x, y - 26, 8, 2.4);
  }
}

/** A torn net over a single pole, waiting for somebody with a needle. */
function netPole(pen: Pen): void {
  pole(pen, WOOD, 4, '-22,0 0,-100');
  pole(pen, shadow(WOOD, 0.2), 4, '22,0 0,-100');
  pole(pen, GREY_WOOD, 5, '2,0 0,-116');
  const net: Point[] = [
    [-4, -106],
    [6, -106],
    [18, -62],
    [27, -20],
    [12, -11],
    [2, -20],
    [-10, -8],
    [-26, -24],
    [-16, -66],
  ];
  fill(pen, '#7d6b4e', net);
  within(
    pen,
    () => trace(pen, net),
    () => {
      for (let k = -80; k < 80; k += 11) {
        line(pen, '#cbb88c', 1.5, `${k},-112 ${k + 50},0`);
        line(pen, '#a8966c', 1.5, `${k},-112 ${k - 50},0`);
      }
      line(pen, '#564838', 3, '0,-104 6,-8');
    },
  );
  line(pen, INK, 2, [...net, net[0]!]);
  // Places 3 to 7 are the points of the lower hem, so the floats follow the order of the list
  // above.
  for (const [x, y] of net.slice(3, 8)) ball(pen, '#c08a4c', x, y, 4);
}

/** Oars, a boat hook and fish spears against a rail, with a coil of rope below. */
function oars(pen: Pen): void {
  beam(pen, WOOD, -32, -54, 5, 54);
  beam(pen, WOOD, 27, -54, 5, 54);
  beam(pen, light(WOOD, 0.12), -38, -54, 76, 5);
  for (const [i, x] of [-24, -12, 1, 14].entries()) {
    // Gives tops of -96, -103, -97 and -104. The odd ones get three prongs, which reach 12 higher,
    // and the even ones an oar blade.
    const top = -96 - ((i * 7) % 13);
    pole(pen, i % 2 ? '#a58a62' : GREY_WOOD, 3, `${x - 4},0 ${x + 5},${top}`);
    if (i % 2) {
      for (const dx of [-5, 0, 5]) pole(pen, '#9aa0a4', 1.6, `${x + 5},${top} ${x + 5 + dx},${top - 12}`);
    } else inked(pen, '#a58a62', `${x},${top + 26} ${x - 1},${top - 4} ${x + 9},${top - 6} ${x + 9},${top + 24}`);
  }
  for (const [r, y] of [
    [17, -6],
    [15, -11],
    [12, -15],
  ] as const) {
    // The rings go from the widest and lowest to the smallest and highest; in the other order the
    // wide ones would bury the coil.
    oval(pen, INK, 16, y, r + 1.5, 6.5);
    oval(pen, ROPE, 16, y, r, 5);
    oval(pen, shadow(ROPE, 0.45), 16, y, r * 0.5, 2);
  }
}

/**
 * The two numbers are the width and height of the picture and have to leave room for the drawing.
 * The fish lines reach 91 to each side with their braces and 104 up, within 192 by 114, so check
 * them when a shape grows.
 */
export const STRAND: Things = {
  netpoles: thing(236, 150, netPoles),
  fishlines: thing(192, 114, fishLines),
  netpole: thing(70, 124, netPole),
  oars: thing(84, 124, oars),
  kelp: thing(136, 86, kelp),
  catch: thing(122, 52, catchBaskets),
  'hauled-boat-0': thing(236, 84, hauledBoat('#2f4a6b')),
  'hauled-boat-1': thing(236, 84, hauledBoat('#8c3b2e')),
  'upturned-boat': thing(188, 66, upturnedBoat),
  saltpan: thing(196, 72, saltPan),
  salthearth: thing(236, 160, saltHearth),
  saltbales: thing(110, 60, saltBales),
};
