/** Where people come together to be merry: the stage of chant and drum, and the lane of the star festival. */
import { chance } from '../kit/chance';
import { DYE, INK, light, PAPER, shadow } from '../kit/palette';
import { floorboards, ground } from './paint/floors';
import { lantern } from './paint/furnishings';
import { bokashi } from './paint/inks';
import { glow, range, sky, woods } from './paint/land';
import { Lens } from './paint/lens';
import { type Point, Print } from './paint/print';
import { box, brush, poly } from './paint/shapes';
import { type Hour, row } from './paint/townhouse';
import { cane, distant, LEAVES, pine, sprays } from './paint/trees';
import { panel, planks, timber } from './paint/walls';

/**
 * The one wood colour of the stage; beams, boards and posts are lightened or darkened from it, so
 * a change here retunes them together.
 */
const CYPRESS = '#a9804f';

/** A roofed stage of bare cypress; its only scenery is the old pine painted on the back wall. */
export function nohStage(): Print {
  const print = new Print(960, 640, 2, '#33404f');
  const lens = new Lens({ centre: 480, horizon: 262, eye: 2.3 });
  // Half the breadth, the height, and the depth of the front and back edges, in the units of the
  // lens. Floor, walls, ceiling and pillars are built from these four, which keeps their corners
  // together.
  const [half, height, near, far] = [3.3, 3.7, 6.6, 9.4];

  // Beyond the stage: cedars in the evening, and the bridge by which the players come.
  sky(print, ['#3c4c62', '#64707a', '#a38d7c', '#d3a877'], 330);
  woods(
    print,
    [
      [-20, 190],
      [90, 150],
      [200, 176],
      [760, 170],
      [880, 146],
      [980, 186],
    ],
    420,
    16,
    distant(LEAVES.cedar, '#64707a', 0.35),
    'stage cedars',
  );
  print.lay('#c5b794', box(0, 446, 960, 194));
  // A face turns a place on a flat wall, along and up, into a point of the picture. This one
  // starts at the far left and runs to the right at depth 8.6, a little before the back wall.
  const bridge = lens.face([-9, 0, 8.6], [1, 0, 0]);
  planks(print, bridge, [0, -0.7, 6, 0.7], 22, shadow(CYPRESS, 0.25), 'bridge');
  timber(
    print,
    bridge,
    [[0, 0.72, 6, 0.1], [0, 0, 6, 0.12], ...[0.6, 2, 3.4, 4.8].map((u) => [u, 0, 0.12, 0.8] as const)],
    CYPRESS,
  );
  for (const [x, tall] of [
    [40, 120],
    [118, 96],
  ] as const)
    pine(print, { x, y: 520, height: tall, lean: 0.1, name: `bridge pine ${x}` });

  const floor = poly(lens.at(-half, 0, far), lens.at(half, 0, far), lens.at(half, 0, near), lens.at(-half, 0, near));
  const back = lens.face([-half, 0, far], [1, 0, 0]);
  const wall = panel(back, [0, 0, half * 2, height]);
  planks(print, back, [0, 0, half * 2, height], 9, light(CYPRESS, 0.12), 'mirror board', true);
  // The tree is taller than the wall and rooted 50 pixels below its foot, so it has to be held
  // within the panel or it would grow over floor and roof.
  print.within(wall, () => {
    const [x, y] = back(half, 0);
    // An old tree, too large for its wall.
    pine(print, { x: x - 46, y: y + 50, height: 400, lean: 0.16, name: 'mirror pine 3', bark: '#6a4a38' });
  });
  // The side wall with its young bamboo.
  const side = lens.face([half, 0, far], [0, 0, -1]);
  planks(print, side, [0, 0, far - near, height], 5, CYPRESS, 'bamboo board');
  print.within(panel(side, [0, 0, far - near, height]), () => {
    for (const [u, top, thick] of [
      [0.5, 2.9, 7],
      [1.15, 3.3, 9],
      [1.8, 2.7, 8],
    ] as const) {
      const [x, foot] = side(u, 0.1);
      // Only the height is taken from the top point; the column comes from the foot, which keeps
      // the cane upright.
      const [, head] = side(u, top);
      cane(print, x, head, foot, thick, '#6c8c52', 1);
      sprays(
        print,
        [
          [x - 4, head + 14],
          [x + 8, head + 60],
        ],
        34,
        LEAVES.pine,
        `stage bamboo ${u}`,
      );
    }
  });

  print.lay(floorboards(lens, { wood: '#8f6238', width: 0.42, name: 'stage floor' }), floor);
  // Feet have polished it for a hundred years: the wall stands in it upside down.
  const boards = print.copy();
  // The back wall is turned over at the row where it meets the floor. This has to follow the wall
  // and its pine, or there would be nothing to mirror, and the copy of the bare boards has to be
  // taken before it.
  print.mirror(lens.at(0, 0, far)[1], floor, { stretch: 1.5 });
  print.wash('#8f6238', 0.7, floor, 10);
  // Brings back three pixels of every eight in a row from the bare boards. In row 0 those are x 0,
  // then 6, 7 and 8, and each further row shifts the pattern, so the reflection looks broken by
  // the grain.
  print.restore(boards, floor, (x, y) => (x * 7 + y * 13) % 8 < 3);
  // Fifteen lines from one side to the other, about 0.47 apart; the ceiling uses them again, so
  // its boards run in line with those of the floor.
  const seams = Array.from({ length: 15 }, (_, n) => -half + (n * half * 2) / 14);
  print.hair(
    '#5c3d24',
    seams.map((x): Point[] => [lens.at(x, 0, far), lens.at(x, 0, near)]),
  );
  const corner = (x: number, z: number) => lens.at(x, height, z);
  const ceiling = poly(corner(-half, near), corner(half, near), corner(half, far), corner(-half, far));
  print.lay('#4a3a30', ceiling);
  print.hair(
    '#33282a',
    seams.map((x): Point[] => [corner(x, near), corner(x, far)]),
  );
  // The front edge of the floor in the picture: its two ends set the pillars, and its row is where
  // the step and the space below begin.
  const [left, edge] = lens.at(-half, 0, near);
  const [right] = lens.at(half, 0, near);
  print.lay(shadow(CYPRESS, 0.1), box(left - 8, edge, right - left + 16, 16), { line: INK, lit: light(CYPRESS, 0.3) });
  print.lay('#3a2c26', box(left, edge + 16, right - left, 60), { line: INK });
  // The spacing leaves 6 pixels free at both ends: the first post starts at left + 6, and the last
  // at right - 20 is 14 wide and ends at right - 6.
  print.lay(
    CYPRESS,
    Array.from({ length: 7 }, (_, n) => box(left + 6 + (n * (right - left - 26)) / 6, edge + 16, 14, 60)),
    { line: INK, dim: shadow(CYPRESS, 0.4) },
  );

  // Pillars, the beam between them and the shade of the roof.
  const [, beam] = lens.at(0, height, near);
  // Darkest under the beam and gone about 130 pixels below it, since 0.62 * 210 is 130. It goes
  // before the pillars and the beam so that these keep their own light.
  print.wash('#2a2030', (_, y) => 0.62 - (y - beam) / 210, poly([left, 0], [right, 0], [right, 330], [left, 330]));
  for (const x of [left, right]) {
    print.lay(CYPRESS, box(x - 15, 0, 30, edge + 2), {
      line: INK,
      lit: light(CYPRESS, 0.28),
      dim: shadow(CYPRESS, 0.35),
    });
  }
  // Beam and roof come after the pillars, which are drawn from the top of the picture, and hide
  // their upper ends.
  print.lay(CYPRESS, box(0, beam - 12, 960, 30), { line: INK, lit: light(CYPRESS, 0.28), dim: shadow(CYPRESS, 0.35) });
  print.lay('#3f3431', box(0, 0, 960, beam - 12), { line: INK });
  print.lay(
    shadow(CYPRESS, 0.3),
    Array.from({ length: 24 }, (_, n) => box(n * 41 + 4, 0, 16, beam - 14)),
    { line: INK, dim: shadow(CYPRESS, 0.6) },
  );
  for (const x of [left + 92, right - 92]) {
    lantern(print, x, beam + 62, 40, 56, { paper: '#f2c27a', cord: 26 });
    glow(print, x, beam + 62, 120, '#f0a858', 0.34);
  }
  return print;
}

const STAR_NIGHT: Hour = {
  window: bokashi(['#c97a3a', '#eab263', '#f4cf86'], 200, 460),
  roof: '#323f60',
  plaster: '#46506c',
  shade: '#141a36',
  left: 0.25,
  right: 0.25,
};

/**
 * Pale paper stands in the list twice and so turns up more often; with fifteen papers on a tree
 * the seven colours start again at the eighth.
 */
const WISHES = [DYE.vermilion, PAPER.pale, '#d9b55f', '#6f9aa8', '#c88aa0', PAPER.pale, '#7fa070'] as const;

/** Bamboo set up at a gate, bowed under its paper wishes. */
function wishingTree(print: Print, x: number, foot: number, tall: number, way: 1 | -1): void {
  // Named after the column, so that each tree draws on a sequence of its own. The boughs take
  // their numbers first and the papers after them, so an extra draw among the boughs would move
  // the papers as well.
  const next = chance(`wishes ${x}`);
  // `way` turns the bow right (1) or left (-1). The stem is highest at the fourth point, 0.97 of
  // `tall`, and the tip sinks back to 0.9.
  const bow: Point[] = [
    [x, foot],
    [x + way * tall * 0.03, foot - tall * 0.5],
    [x + way * tall * 0.14, foot - tall * 0.82],
    [x + way * tall * 0.34, foot - tall * 0.97],
    [x + way * tall * 0.54, foot - tall * 0.9],
  ];
  print.lay('#5f8050', brush(tall * 0.028, 4, ...bow), { line: INK, lit: '#8aa86c' });
  // Finds the point at part `t`, from 0 to 1, along the four stretches of the stem, each counting
  // as a quarter whatever its length. At 1 the Math.min keeps to the last stretch, with `part` 1,
  // where it would otherwise read past the end.
  const at = (t: number): Point => {
    const n = Math.min(bow.length - 2, Math.floor(t * (bow.length - 1)));
    const part = t * (bow.length - 1) - n;
    return [bow[n]![0] + (bow[n + 1]![0] - bow[n]![0]) * part, bow[n]![1] + (bow[n + 1]![1] - bow[n]![1]) * part];
  };
  // Boughs run from 0.36 to 0.98 of the stem, so its foot stays bare; the 0.3 makes them sag more
  // often than rise.
  const boughs = Array.from({ length: 15 }, (_, n): Point => {
    const [bx, by] = at(0.36 + (n / 14) * 0.62);
    return [bx + (next() - 0.5) * tall * 0.2, by + (next() - 0.3) * tall * 0.1];
  });
  sprays(print, boughs, tall * 0.11, { dark: '#23402f', mid: '#3f6442', light: '#6c8c52', line: INK }, `leaves ${x}`);
  for (const [n, [bx, by]] of boughs.entries()) {
    // Each paper hangs 12 to 32 pixels below its bough, with a string of 12 pixels above it, and
    // is laid after the leaves so that they do not hide it.
    const [px, py] = [bx + (next() - 0.5) * 26, by + 12 + next() * 20];
    print.hair('#d6c9a4', [
      [
        [px + 4, py - 12],
        [px + 4, py],
      ],
    ]);
    print.lay(WISHES[n % WISHES.length]!, box(px, py, 10, 30), { line: INK });
  }
}

/** The seventh night of the seventh month: the river of heaven over a lane of lanterns. */
export function festivalLane(): Print {
  const print = new Print(960, 640, 2, '#2a3352');
  const lens = new Lens({ centre: 480, horizon: 392, eye: 1.5 });
  sky(print, ['#141b36', '#1d294c', '#2d3d64', '#4c5c80', '#7c7c90'], 400);
  const next = chance('river of heaven');
  const river = (t: number): Point => [250 + t * 470, 330 - t * 330 + Math.sin(t * 5) * 14];
  // Follows the straight line of the river without its waves: the middle is at x 250 in row 330
  // and at 485 in row 165. The light is 0.34 there and gone about 78 pixels to either side.
  print.wash('#aeb8cc', (x, y) => 0.34 - Math.abs(x - 250 - ((330 - y) * 470) / 330) / 230, box(150, 0, 700, 380), 12);
  const stars = Array.from({ length: 230 }, (_, n): Point => {
    // Every third star is strewn over the whole sky; the others keep to the river, where the sum
    // of two draws less 1 gathers them near its middle.
    if (n % 3 === 0) return [next() * 960, next() * 350];
    const [x, y] = river(next());
    return [x + (next() + next() - 1) * 80, y + (next() + next() - 1) * 50];
  });
  print.specks('#dfe3de', stars);
  // The two who may meet tonight, one on either bank.
  for (const [x, y] of [
    [392, 120],
    [668, 120],
  ] as const)
    print.lay('#fff6dc', [box(x - 2, y - 6, 4, 12), box(x - 6, y - 2, 12, 4)]);
  range(print, {
    name: 'festival hills',
    crest: [
      [300, 366],
      [420, 344],
      [540, 362],
      [660, 346],
      [720, 370],
    ],
    foot: 400,
    ramp: ['#2b3c5e', '#4a5d7a'],
    rough: 4,
  });
  row(
    print,
    lens,
    [4.4, 4.4],
    [
      { side: -1, near: 5.8, far: 10.4, front: 'shop', cloth: '#8c3b2e', mark: 'tea', wall: '#4a3f46' },
      { side: -1, near: 10.8, far: 16.5, front: 'shop', cloth: '#35476b', wall: '#443c46', upper: 0.6 },
      { side: -1, near: 17, far: 34, front: 'shoji', wall: '#4a3f46' },
      { side: 1, near: 5.4, far: 9.8, front: 'shop', cloth: '#3d5a54', mark: 'sake', wall: '#4a3f46' },
      { side: 1, near: 10.2, far: 16, front: 'shop', cloth: '#7a5530', wall: '#443c46', upper: 0.6 },
      { side: 1, near: 16.5, far: 34, front: 'lattice', wall: '#4a3f46' },
    ],
    STAR_NIGHT,
  );
  // The same 4.4 to either side as the rows of houses, so that the street meets their fronts.
  const street = poly(lens.at(-4.4, 0, 120), lens.at(4.4, 0, 120), lens.at(4.4, 0, 3), lens.at(-4.4, 0, 3));
  print.lay(ground(lens, ['#4b4354', '#58505c', '#655b62', '#716468'], 'festival earth'), street);
  // Lanterns on ropes from eave to eave, the farthest first.
  for (const z of [26, 18, 12.6, 9]) {
    // The length in pixels of one unit at this depth; lanterns at depth 9 come out twice as large
    // as those at 18.
    const size = lens.focal / z;
    // The rope hangs from 3.7 at both eaves down to 3.2 in the middle.
    const hang = (t: number): Point => lens.at(-4.2 + 8.4 * t, 3.7 - Math.sin(t * Math.PI) * 0.5, z);
    print.hair('#171a2c', [Array.from({ length: 13 }, (_, n) => hang(n / 12))]);
    // Seven lanterns at the inner eighths of the rope; its two ends stay bare.
    for (let n = 1; n < 8; n++) {
      const [x, y] = hang(n / 8);
      const [wide, tall] = [size * 0.26, size * 0.36];
      lantern(print, x, y + tall * 0.7, wide, tall, { paper: n % 2 ? '#f2ac58' : '#e8836a', cord: size * 0.06 });
      glow(print, x, y + tall * 0.7, size * 0.55, '#f0a858', 0.3);
    }
  }
  // Lantern light on the ground, strongest at 0.4 in the middle of row 400. It fades to the sides
  // and towards the viewer, and is gone near row 608.
  print.wash('#f0a858', (x, y) => 0.4 - Math.abs(x - 480) / 900 - (y - 400) / 520, street, 8);
  // The trees come last because they stand before everything else, and they bow inwards from both
  // edges to frame the lane.
  wishingTree(print, 96, 600, 440, 1);
  wishingTree(print, 868, 604, 460, -1);
  return print;
}
