/*
 * Paints the crops, fences and goods of gardens and yards, and gathers the painters by name in one
 * table. They work around x = 0 with the ground at y = 0, so heights are negative y. Rows, cloths
 * and mats come from functions that take the settings first and return the painter, which lets one
 * body serve several entries. Later strokes cover earlier ones, so the order of calls decides what
 * stands in front. Within a row the clods and the plants draw on the same stream of numbers, so an
 * added or dropped draw changes what follows it.
 */
import { chance } from '../../kit/chance';
import { INK, light, shadow } from '../../kit/palette';
import type { Pen } from '../../kit/picture';
import { ball, beam, box, fill, inked, line, oval, type Point } from '../brush';
import { isUnderSnow } from '../roofs';
import { bush } from './plants';
import { type Things, thing } from './thing';

const SOIL = '#6b5238';
const BAMBOO = '#b39a5e';
const WOOD = '#7c5f45';

/**
 * x is the middle of the plant, i its place in the row from 0, and next the stream shared with the
 * whole row.
 */
type Plant = (pen: Pen, x: number, i: number, next: () => number) => void;

/** The length of a row of a garden; the game cuts off what it does not need. */
const ROW = 384;

/** A ridge of earth from side to side, with one plant every `step` pixels. */
const row = (name: string, step: number, plant: Plant) => (pen: Pen) => {
  // The stream is made when the row is painted, not when the table is built.
  const next = chance(name);
  box(pen, shadow(SOIL, 0.3), -ROW / 2, -5, ROW, 5);
  // Soil covers -7 to -2 over a dark strip from -5 to 0, so the lowest 2 pixels stay dark as the
  // foot of the ridge.
  box(pen, SOIL, -ROW / 2, -7, ROW, 5);
  // A clod moves at most 4 and is 2.4 wide, which stays under the step of 7, so neighbours do not
  // touch.
  for (let x = -ROW / 2; x < ROW / 2; x += 7) box(pen, light(SOIL, 0.2), x + next() * 4, -7, 2.4, 1.6);
  // Plants sit in the middle of their step and stray up to 1.5 either way. With a step of 24 there
  // are 16 of them, from -180 to 180 before straying.
  for (let i = 0; i < ROW / step; i++) plant(pen, (i + 0.5) * step - ROW / 2 + next() * 3 - 1.5, i, next);
};

/**
 * Strokes start at y = -5, on the ridge. With a lean of 5 and a height of 20 the tip lands at x +
 * 6, y = -23.5: leaning blades end a little lower than upright ones.
 */
function blades(pen: Pen, x: number, tall: number, tones: readonly [string, string], leans = [-5, 5, 0]): void {
  // The wide ink strokes of the whole tuft come first; done blade by blade, the ink of one would
  // cut across the colour of another.
  for (const [width, colour] of [
    [4.6, INK],
    [2.6, ''],
  ] as const) {
    for (const lean of leans) {
      // A lean of 0 counts as false here, so the upright blade gets the second tone. It is last in
      // the lists of leans, which puts it in front.
      line(pen, colour || (lean ? tones[0] : tones[1]), width, [
        [x, -5],
        [x + lean * 0.7, -5 - tall * 0.72],
        [x + lean * 1.2, -5 - tall + Math.abs(lean) * 0.3],
      ]);
    }
  }
}

const sprout: Plant = (pen, x, _, next) => {
  const tall = 3 + next() * 3;
  oval(pen, INK, x, -8 - tall / 2, 5, 4);
  oval(pen, '#8fae5c', x - 2, -9 - tall / 2, 2.6, 1.8);
  oval(pen, '#a8c474', x + 2, -9 - tall / 2, 2.6, 1.8);
};
const cabbage: Plant = (pen, x, i) => {
  // The index in the name keeps two cabbages of a row from passing the same name to bush.
  bush(pen, x, -10, 10, 8, '#6d8c50', `leaf ${i}`);
  oval(pen, '#9cb878', x, -12, 5, 4);
  oval(pen, '#c0d298', x - 1.4, -13, 2.4, 1.8);
};
const daikon: Plant = (pen, x) => {
  inked(
    pen,
    '#efe6d2',
    [
      [x - 4, -10],
      [x + 4, -10],
      [x + 3, -3],
      [x - 3, -3],
    ],
    1.4,
  );
  pen.save();
  // Blades start at -5, but the top of this root is at -10, so the tuft is lifted by 5. The
  // restore keeps the lift from adding up along the row.
  pen.translate(0, -5);
  blades(pen, x, 15, ['#55793f', '#7fa058'], [-8, 8, -4, 4, 0]);
  pen.restore();
};
const leek: Plant = (pen, x, _, next) => {
  blades(pen, x, 20 + next() * 5, ['#4f7a5a', '#84a872']);
  // The pale shaft comes after the blades to cover their lower ends.
  box(pen, '#efe6d2', x - 1.6, -10, 3.2, 5);
};
const bean: Plant = (pen, x, i, next) => {
  line(pen, INK, 4.4, [
    [x - 4, -4],
    [x + 3, -58],
  ]);
  line(pen, BAMBOO, 2.4, [
    [x - 4, -4],
    [x + 3, -58],
  ]);
  for (let k = 0; k < 5; k++) {
    // Leaves climb the pole 9 pixels at a time, from -11 to -47, drifting right with its slant
    // while their half width shrinks from 8 to 4 fifths and less, down to 5.2.
    bush(pen, x - 4 + k * 1.6 + next() * 6 - 3, -11 - k * 9, 8 - k * 0.7, 6, '#56803f', `bean ${i} ${k}`);
  }
  // Two dots per pole, at -23 and -41; plants 0, 3, 6 and so on have the purple ones.
  for (const k of [1, 3]) oval(pen, i % 3 ? '#e6dcc8' : '#a06a94', x + next() * 10 - 5, -14 - k * 9, 2.2, 2.2);
};
const pumpkin: Plant = (pen, x, i) => {
  bush(pen, x, -9, 15, 7, '#6f7f3e', `vine ${i}`);
  // Plants 1, 4, 7 and 10 of the twelve stay bare vine. Of the others, the odd ones carry orange
  // fruit and the even ones green.
  if (i % 3 === 1) return;
  ball(pen, i % 2 ? '#c9763a' : '#5f7048', x + 4, -9, 8, 7);
  line(pen, shadow('#c9763a', 0.3), 1.4, [
    [x + 4, -15],
    [x + 4, -4],
  ]);
};
const tea: Plant = (pen, x, i) => bush(pen, x, -13, 17, 12, '#47683c', `tea ${i}`);
const stump: Plant = (pen, x, i, next) => {
  // Every fourth place is left empty, and it takes no numbers from the stream beyond those the row
  // used for its position.
  if (i % 4 === 3) return;
  line(pen, INK, 4, [
    [x, -5],
    [x + next() * 6 - 3, -13],
  ]);
  line(pen, '#b59a62', 2, [
    [x, -5],
    [x + next() * 4 - 2, -12],
  ]);
};

/** Half of an opened hedge or fence; pieces of these join. */
const RUN = 192;

function hedge(pen: Pen): void {
  const next = chance('hedge');
  const green = '#46653c';
  box(pen, INK, -RUN / 2, -35, RUN, 35);
  box(pen, shadow(green, 0.35), -RUN / 2, -33, RUN, 33);
  box(pen, green, -RUN / 2, -33, RUN, 19);
  box(pen, light(green, 0.16), -RUN / 2, -33, RUN, 8);
  for (let i = 0; i < 300; i++) {
    const [x, y] = [next() * RUN - RUN / 2, -31 + next() * 29];
    // Despite its name this grows with height: about 0.94 at the top and 0.06 at the foot, blurred
    // by 0.25 either way. Leaves near the foot therefore stay dark, while the light tone gathers
    // near the top.
    const depth = -y / 33 + next() * 0.5 - 0.25;
    const tone = depth > 0.75 ? light(green, 0.32) : depth > 0.4 ? light(green, 0.08) : shadow(green, 0.5);
    oval(pen, tone, x, y, 2.8, 2);
  }
  // Tufts are 14 wide at a step of 12, so they overlap into an uneven crest. The last is at 90 and
  // the next piece starts 12 further on, which keeps the rhythm across a join.
  for (let x = -RUN / 2 + 6; x < RUN / 2; x += 12) oval(pen, green, x, -34 + next() * 1.5, 7, 2.4);
}

function bambooFence(pen: Pen): void {
  for (let x = -RUN / 2 + 6; x < RUN / 2; x += 12) {
    // Canes count from 0 to 15 and every fourth is a post: 0, 4, 8 and 12. The next piece would
    // begin at 16, again a post, so RUN has to stay a multiple of 48.
    const isPost = Math.round((x + RUN / 2 - 6) / 12) % 4 === 0;
    const [w, tall] = isPost ? [7, 43] : [4.4, 37];
    box(pen, INK, x - w / 2 - 1, -tall - 1, w + 2, tall + 1);
    box(pen, isPost ? '#8a6c48' : BAMBOO, x - w / 2, -tall, w, tall);
    box(pen, light(isPost ? '#8a6c48' : BAMBOO, 0.35), x - w / 2, -tall, 1.6, tall);
    if (!isPost) box(pen, shadow(BAMBOO, 0.4), x - w / 2, -24, w, 1.4);
  }
  // Rails come after the canes to lie in front of them, and run the full width without end caps so
  // that joined pieces show no seam.
  for (const y of [-31, -14]) {
    box(pen, INK, -RUN / 2, y - 1, RUN, 6);
    box(pen, light(BAMBOO, 0.12), -RUN / 2, y, RUN, 4);
    box(pen, light(BAMBOO, 0.45), -RUN / 2, y, RUN, 1.4);
    for (let x = -RUN / 2 + 6; x < RUN / 2; x += 12) box(pen, '#3a2c24', x - 1.4, y - 0.6, 2.8, 5);
  }
}

/** Long strips of freshly dyed cloth over a high pole. */
const dyedCloth = (dyes: readonly string[]) => (pen: Pen) => {
  for (const x of [-84, 84]) {
    line(pen, INK, 8, [
      [x - 7, 0],
      [x, -112],
    ]);
    line(pen, BAMBOO, 5, [
      [x - 7, 0],
      [x, -112],
    ]);
    line(pen, INK, 8, [
      [x + 9, 0],
      [x, -112],
    ]);
    line(pen, shadow(BAMBOO, 0.15), 5, [
      [x + 9, 0],
      [x, -112],
    ]);
  }
  for (const [i, dye] of dyes.entries()) {
    // The strips share 146 pixels with 6 between them: five dyes give a pitch of 29.2 and a width
    // of 23.2, four give 36.5 and 30.5.
    const x = -72 + i * (146 / dyes.length);
    const w = 146 / dyes.length - 6;
    // Uneven hems without chance: the first five end at -20, -27, -22, -29 and -24.
    const hem = -20 - ((i * 7) % 12);
    inked(pen, dye, [
      [x, -104],
      [x + w, -104],
      [x + w + 1, hem],
      [x + w / 2, hem + 4],
      [x - 1, hem],
    ]);
    box(pen, light(dye, 0.28), x + 2, -102, 3, 74);
    box(pen, shadow(dye, 0.3), x + w - 5, -102, 3, 74);
    // Odd strips get dots and even ones bars, both stopping short of the hem. The first strip,
    // with its hem at -20, has six bars from -94 to -34.
    if (i % 2) for (let y = -92; y < hem - 8; y += 15) oval(pen, light(dye, 0.55), x + w / 2, y, 3, 3);
    else for (let y = -94; y < hem - 6; y += 12) box(pen, light(dye, 0.5), x + 5, y, w - 10, 2);
  }
  // The pole comes last, as it must hide the upper edges of the cloths at -104.
  beam(pen, light(BAMBOO, 0.1), -96, -110, 192, 7);
};

function jars(pen: Pen): void {
  // The three jars at the back are listed before the two in front, which overlap them.
  for (const [x, y, tone] of [
    [-38, -14, '#6a4a3a'],
    [-2, -15, '#7a5844'],
    [34, -14, '#5c463c'],
    [-20, -4, '#8a6248'],
    [17, -4, '#6e5040'],
  ] as const) {
    ball(pen, tone, x, y - 13, 15, 14);
    inked(pen, '#c9b184', [
      [x - 10, y - 25],
      [x - 7, y - 32],
      [x + 7, y - 32],
      [x + 10, y - 25],
    ]);
    box(pen, '#8f7238', x - 9, y - 25, 18, 2.4);
  }
}

/** Boards of a new house, leaning on a trestle. */
function timber(pen: Pen): void {
  beam(pen, WOOD, -58, -62, 7, 62);
  beam(pen, WOOD, 50, -62, 7, 62);
  beam(pen, light(WOOD, 0.1), -66, -62, 130, 8);
  for (let i = 0; i < 9; i++) {
    // Boards are 11 wide at the foot and 12 apart, leaving a thin gap. Their tops vary between -82
    // and -92.
    const x = -54 + i * 12;
    const tone = ['#b8935e', '#a8824f', '#c4a270'][i % 3]!;
    inked(pen, tone, [
      [x, 0],
      [x + 5, -82 - ((i * 5) % 11)],
      [x + 15, -82 - ((i * 5) % 11)],
      [x + 11, 0],
    ]);
    line(pen, light(tone, 0.3), 1.6, [
      [x + 3, -4],
      [x + 7, -78],
    ]);
  }
}

/** A straw mat on the ground with something spread out to dry. */
const mat = (name: string, tones: readonly string[], size: number) => (pen: Pen) => {
  const next = chance(name);
  inked(pen, '#c8ab6c', '-44,-2 -38,-34 38,-34 44,-2');
  // The straws widen with the mat, from 39.7 either side at y = -30 to 43.7 at y = -6.
  for (let y = -30; y < -3; y += 4) line(pen, '#a88a50', 1.2, `${-39 - (y + 34) / 6},${y} ${39 + (y + 34) / 6},${y}`);
  // The count falls with the square of the size, so large and small goods cover the mat about
  // equally: 167 pieces at size 3, 71 at 4.6.
  for (let i = 0; i < 1500 / size ** 2; i++) {
    const y = -29 + next() * 22;
    const x = (next() * 2 - 1) * 33;
    const tone = tones[i % tones.length]!;
    oval(pen, shadow(tone, 0.5), x + 0.8, y + 1, size, size * 0.7);
    oval(pen, tone, x, y, size, size * 0.7);
    oval(pen, light(tone, 0.4), x - size * 0.3, y - size * 0.25, size * 0.35, size * 0.25);
  }
};

function azalea(pen: Pen): void {
  const next = chance('azalea');
  for (const [x, y, rx, ry] of [
    [-22, -15, 21, 15],
    [20, -13, 19, 13],
  ] as const) {
    bush(pen, x, y, rx, ry, '#4c6e42', `azalea ${x}`);
    // Asked while painting, so the same painter gives a bush with or without blossom.
    if (isUnderSnow()) continue;
    for (let i = 0; i < 13; i++) {
      // The ranges reach further up and left than down and right, which gathers the blossoms
      // there. A spot too near the rim is dropped, not drawn again, so 13 is the upper limit for a
      // bush.
      const [u, v] = [next() * 1.5 - 0.8, next() * 1.3 - 0.9];
      if (u * u + v * v > 0.8) continue;
      oval(pen, '#a8566a', x + u * rx, y + v * ry + 0.8, 2.6, 2.2);
      oval(pen, '#d98a98', x + u * rx, y + v * ry, 2, 1.6);
    }
  }
}

/** A stone that has always lain there, in its moss. */
function gardenStone(pen: Pen): void {
  const stone = '#85827a';
  for (const [x, w, tall] of [
    [-16, 34, 42],
    [20, 26, 20],
  ] as const) {
    // The facets below pick corners of this outline by index, so a point added here shifts them.
    const top: Point[] = [
      [x - w / 2, -3],
      [x - w * 0.4, -tall * 0.66],
      [x - w * 0.08, -tall],
      [x + w * 0.28, -tall * 0.8],
      [x + w / 2, -3],
    ];
    inked(pen, stone, top);
    fill(pen, light(stone, 0.28), [top[1]!, top[2]!, [x, -tall * 0.5], [x - w * 0.3, -tall * 0.25]]);
    fill(pen, shadow(stone, 0.35), [[x + w * 0.12, -tall * 0.6], top[3]!, [x + w * 0.44, -5], [x + w * 0.1, -5]]);
  }
  for (let x = -40; x <= 38; x += 9) {
    oval(pen, INK, x, -3, 7, 4.4);
    // The odd step makes x alternate between odd and even, and with it the two greens.
    oval(pen, x % 2 ? '#6f8448' : '#7f9454', x, -3.6, 5.6, 3);
  }
}

/** Nets spread over low trestles. */
function nets(pen: Pen): void {
  const mesh = '#6f8a86';
  for (const x of [-70, -24, 22, 68]) beam(pen, WOOD, x - 3, -38, 6, 38);
  const cloth = '-82,-34 -72,-44 72,-44 84,-34 76,-12 46,-18 20,-9 -12,-17 -44,-9 -74,-15';
  inked(pen, shadow(mesh, 0.25), cloth);
  for (let i = -90; i < 90; i += 9) {
    // Two slanting sets cross to form the mesh. The limits hold back the outer ends: at i = -90
    // this line starts at -78 and not at -90.
    line(pen, light(mesh, 0.25), 1.3, `${Math.max(-78, i)},-16 ${Math.min(78, i + 22)},-42`);
    line(pen, mesh, 1.3, `${Math.min(78, i + 22)},-18 ${Math.max(-76, i)},-42`);
  }
  for (let x = -72; x < 80; x += 18) ball(pen, '#b58a4c', x, -42, 4);
}

/**
 * The spread copies the thing first, so joins is true whatever thing gave.
 */
const joined = (width: number, height: number, paint: (pen: Pen) => void) => ({
  ...thing(width, height, paint),
  joins: true,
});

/**
 * The widths of joined entries are the lengths their painters fill, so the two must change
 * together.
 */
export const YARDS: Things = {
  'row-sprouts': joined(ROW, 20, row('sprouts', 14, sprout)),
  'row-cabbages': joined(ROW, 26, row('cabbages', 24, cabbage)),
  'row-daikon': joined(ROW, 34, row('daikon', 20, daikon)),
  'row-leeks': joined(ROW, 40, row('leeks', 12, leek)),
  'row-beans': joined(ROW, 72, row('beans', 32, bean)),
  'row-pumpkins': joined(ROW, 28, row('pumpkins', 32, pumpkin)),
  'row-tea': joined(ROW, 34, row('tea', 32, tea)),
  'row-stubble': joined(ROW, 22, row('stubble', 16, stump)),
  hedge: joined(RUN, 40, hedge),
  'bamboo-fence': joined(RUN, 50, bambooFence),
  'dyed-cloth-0': thing(212, 124, dyedCloth(['#2f4a7a', '#e2d8c0', '#3f5d8a', '#8c3b2e', '#2f3f63'])),
  'dyed-cloth-1': thing(212, 124, dyedCloth(['#b58a3c', '#6a3a63', '#7f9a82', '#e2d8c0'])),
  jars: thing(112, 52, jars),
  timber: thing(140, 100, timber),
  'mat-chillies': thing(96, 42, mat('chillies', ['#b8402c', '#a03424', '#c85a34'], 3)),
  'mat-beans': thing(96, 42, mat('beans', ['#d8c48c', '#b89a5c', '#e8dcb4'], 2.4)),
  'mat-fish': thing(96, 42, mat('fish', ['#a9b6b8', '#8a9ca2', '#c6cec8'], 4.6)),
  azalea: thing(92, 36, azalea),
  gardenstone: thing(92, 50, gardenStone),
  nets: thing(180, 54, nets),
};
