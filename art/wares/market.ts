/** What is carried from market to market, given to people, or eaten at the counter. */
import { edge, fill, line, oval, type Point, piece, polygon, rect, soft, type Trace, within } from '../interiors/ink';
import { CLAY, METAL, type Pattern, pot, STRAW, staved, WOOD, weave } from '../interiors/materials';
import { DYE, light, PAPER, shadow } from '../kit/palette';
import type { Picture } from '../kit/picture';
import { ROOM, type WarePainter, ware } from './ware';

const MIDDLE = ROOM / 2;

/** Straw around a full measure of rice, roped five times. */
const rice: WarePainter = (pen) => {
  const bale: Trace = (p) => p.roundRect(1, 12, 42, 27, 9);
  fill(pen, bale, STRAW.fresh);
  within(pen, bale, () => {
    for (let y = 14; y < 40; y += 3) rect(pen, 0, y, ROOM, 1, shadow(STRAW.fresh, 0.22));
    rect(pen, 0, 31, ROOM, 10, 'rgba(28, 26, 46, 0.22)');
    for (const x of [9, 16, 23, 30, 37]) {
      rect(pen, x - 1, 10, 4, 32, shadow(STRAW.fresh, 0.6));
      rect(pen, x, 10, 2, 32, '#ecd9a4');
    }
  });
  edge(pen, bale, '#5a4320');
  fill(pen, oval(5, 25, 4, 9), '#a8894a');
  edge(pen, oval(5, 25, 4, 9), '#5a4320', 1);
};

const fish: WarePainter = (pen) => {
  rect(pen, 0, 4, ROOM, 3, '#8a5d3a');
  rect(pen, 0, 4, ROOM, 1, '#c39a66');
  for (const [x, long, skin] of [
    [8, 33, '#7a5a48'],
    [22, 36, '#8a6a50'],
    [36, 32, '#6c5348'],
  ] as const) {
    line(pen, STRAW.rope, 1.6, [x, 3], [x, 10]);
    const body = soft(
      [x - 6, 12],
      [x, 8],
      [x + 6, 12],
      [x + 5, long - 8],
      [x + 1, long - 2],
      [x - 1, long - 2],
      [x - 5, long - 8],
    );
    piece(pen, body, skin, '#2a1d1a');
    within(pen, body, () => {
      rect(pen, x - 5, 10, 3, 30, light(skin, 0.4));
      for (let y = 17; y < long - 4; y += 4) rect(pen, x - 1, y, 5, 1, shadow(skin, 0.45));
    });
    piece(pen, polygon([x, long - 5], [x + 6, long + 4], [x, long + 1], [x - 6, long + 4]), skin, '#2a1d1a');
    rect(pen, x - 3, 13, 2, 2, '#1b1512');
  }
};

const salt: WarePainter = (pen) => {
  const sack = soft([8, 14], [36, 14], [44, 32], [38, 46], [6, 46], [0, 32]);
  piece(pen, sack, '#c8b184', '#4b3a22');
  within(pen, sack, () => {
    for (let y = 18; y < 44; y += 4) for (let x = (y / 2) % 4; x < ROOM; x += 4) rect(pen, x, y, 2, 2, '#a98f5e');
    rect(pen, 31, 12, 14, 34, 'rgba(28, 26, 46, 0.24)');
  });
  const heap = soft([9, 17], [13, 8], [22, 0], [31, 8], [35, 17], [22, 20]);
  piece(pen, heap, '#f3efe4', '#857c70');
  fill(pen, soft([24, 4], [32, 11], [34, 17], [24, 18]), '#d0cdc8');
  for (const [x, y] of [
    [17, 11],
    [21, 6],
    [14, 15],
  ] as const)
    rect(pen, x, y, 2, 1, '#ffffff');
  line(pen, STRAW.rope, 2.4, [6, 20], [22, 23], [38, 20]);
};

/** A chest with its leaf showing. */
const tea: WarePainter = (pen) => {
  rect(pen, 4, 18, 36, 25, WOOD.cedar);
  rect(pen, 4, 18, 36, 2, light(WOOD.cedar, 0.4));
  rect(pen, 33, 20, 7, 23, shadow(WOOD.cedar, 0.3));
  for (const x of [4, 37]) rect(pen, x, 18, 3, 25, '#5e4130');
  rect(pen, 13, 25, 18, 13, PAPER.pale);
  fill(pen, soft([16, 35], [17, 28], [27, 27], [27, 34], [21, 36]), DYE.pine);
  line(pen, '#9db28a', 1, [17, 34], [26, 28]);
  const leaf = soft([5, 17], [10, 7], [22, 3], [34, 8], [39, 17], [22, 19]);
  piece(pen, leaf, '#4c5c34', '#20281a');
  for (const [x, y] of [
    [11, 12],
    [17, 8],
    [24, 7],
    [30, 11],
    [20, 13],
    [27, 14],
    [14, 15],
  ] as const) {
    line(pen, '#8da25c', 1.8, [x - 2, y + 1], [x + 2, y - 1]);
  }
};

const cask =
  (mark: string): WarePainter =>
  (pen) => {
    staved(pen, {
      x: MIDDLE,
      bottom: 43,
      rim: 20,
      foot: 17,
      height: 30,
      tilt: 5,
      wood: WOOD.hinoki,
      hoops: [0.14, 0.84],
      inside: '#c6a469',
    });
    fill(pen, oval(MIDDLE, 8, 17, 4), '#dcc08a');
    rect(pen, 13, 18, 18, 15, PAPER.pale);
    fill(pen, oval(MIDDLE, 25.5, 5.4, 5.4), mark);
    fill(pen, oval(MIDDLE, 25.5, 2.2, 2.2), PAPER.pale);
    rect(pen, 20, 3, 4, 5, DYE.madder);
  };

const iron: WarePainter = (pen) => {
  const bar = (x: number, y: number): void => {
    piece(pen, polygon([x + 4, y], [x + 22, y], [x + 19, y + 5], [x, y + 5]), '#8b8c98', '#1b1512', 1.2);
    piece(pen, polygon([x, y + 5], [x + 19, y + 5], [x + 19, y + 12], [x, y + 12]), '#5b5b67', '#1b1512', 1.2);
    piece(pen, polygon([x + 19, y + 5], [x + 22, y], [x + 22, y + 7], [x + 19, y + 12]), '#3d3d48', '#1b1512', 1.2);
    rect(pen, x + 2, y + 7, 11, 1, '#8b8c98');
    rect(pen, x + 12, y + 9, 4, 1, '#9a5a3c');
  };
  bar(0, 31);
  bar(21, 31);
  bar(11, 18);
  bar(10, 5);
};

const indigo: WarePainter = (pen) => {
  pot(pen, {
    x: MIDDLE,
    bottom: 43,
    clay: CLAY.brown,
    glaze: '#2f4a86',
    glazed: 0.34,
    mouth: 4,
    profile: [
      [0, 12],
      [10, 18],
      [21, 20],
      [30, 15],
      [36, 13],
    ],
  });
  fill(pen, oval(MIDDLE, 8, 10, 2.6), '#1c2b58');
  fill(pen, soft([9, 9], [13, 9], [14, 22], [11, 28], [9, 20]), '#1c2b58');
  rect(pen, 11, 13, 1, 10, '#6d8bc8');
};

const incense: WarePainter = (pen) => {
  for (const [x, sway] of [
    [15, 3],
    [26, -3],
  ] as const) {
    const smoke: Trace = (p) => {
      p.moveTo(x, 22);
      p.quadraticCurveTo(x + sway * 2, 15, x, 9);
      p.quadraticCurveTo(x - sway * 1.6, 4, x + sway, 0);
    };
    edge(pen, smoke, '#d6d3cc', 2.4);
  }
  for (const [x, y] of [
    [15, 21],
    [21, 18],
    [27, 21],
  ] as const) {
    rect(pen, x - 1, y, 2, 14, '#7a4f37');
    rect(pen, x - 1, y - 1, 2, 2, '#e08a35');
  }
  pot(pen, {
    x: MIDDLE - 1,
    bottom: 43,
    clay: CLAY.celadon,
    mouth: 3,
    profile: [
      [0, 9],
      [4, 14],
      [10, 17],
      [14, 15],
    ],
  });
  fill(pen, oval(MIDDLE - 1, 29, 13, 2), '#cfc8bb');
  for (const x of [15, 21, 27]) rect(pen, x - 1, 26, 2, 3, '#7a4f37');
};

const lacquer: WarePainter = (pen) => {
  for (const [y, colour] of [
    [31, '#2b1d20'],
    [20, '#9c2f26'],
    [9, '#2b1d20'],
  ] as const) {
    const box: Trace = (p) => p.roundRect(3, y, 38, 12, 2);
    fill(pen, box, colour);
    within(pen, box, () => {
      rect(pen, 3, y, 38, 2, light(colour, 0.34));
      rect(pen, 33, y, 8, 12, 'rgba(10, 8, 16, 0.3)');
      rect(pen, 7, y + 3, 2, 6, light(colour, 0.45));
    });
    edge(pen, box, '#150d0f', 1.2);
    rect(pen, 4, y + 10, 36, 1, METAL.gold);
  }
  piece(pen, polygon([1, 10], [6, 2], [38, 2], [43, 10]), '#3a2629', '#150d0f');
  fill(pen, soft([14, 9], [18, 4], [25, 3], [29, 8], [22, 9]), METAL.gold);
  edge(pen, oval(22, 25.5, 3.4, 3.4), METAL.gold, 1.6);
};

const bolts =
  (rolls: readonly (readonly [cloth: string, thread: string, pattern: Pattern])[]): WarePainter =>
  (pen) => {
    const tall = rolls.length === 1 ? 20 : 14;
    rolls.forEach(([cloth, thread, pattern], i) => {
      const y = rolls.length === 1 ? 14 : 30 - i * 14;
      const roll: Trace = (p) => p.roundRect(2, y, 40, tall, tall / 2.4);
      within(pen, roll, () => {
        weave(pen, 0, y, ROOM, tall, cloth, thread, pattern);
        rect(pen, 0, y, ROOM, 2, light(cloth, 0.45));
        rect(pen, 0, y + tall - 4, ROOM, 4, 'rgba(28, 26, 46, 0.34)');
      });
      edge(pen, roll, shadow(cloth, 0.75));
      const [cx, cy] = [37, y + tall / 2];
      fill(pen, oval(cx, cy, 5, tall / 2 - 1), light(cloth, 0.3));
      edge(pen, oval(cx, cy, 5, tall / 2 - 1), shadow(cloth, 0.6), 1);
      edge(pen, oval(cx, cy, 2.4, tall / 4), shadow(cloth, 0.6), 1);
    });
    if (rolls.length === 1) {
      rect(pen, 15, 13, 5, 22, PAPER.pale);
      rect(pen, 16, 21, 3, 5, DYE.vermilion);
    }
  };

const meat: WarePainter = (pen) => {
  piece(pen, soft([0, 30], [8, 20], [36, 18], [45, 30], [36, 44], [8, 44]), '#5f7a42', '#26331c');
  line(pen, '#8fa866', 1.4, [3, 32], [22, 40], [42, 31]);
  piece(pen, soft([6, 27], [9, 10], [24, 4], [38, 12], [39, 28], [24, 36], [10, 35]), '#a8443a', '#471714');
  fill(pen, soft([11, 24], [13, 13], [24, 9], [32, 14], [20, 16], [15, 24]), '#c86a58');
  fill(pen, oval(30, 22, 6, 5), '#e9dcc6');
  edge(pen, oval(30, 22, 6, 5), '#8a5a4a', 1);
  fill(pen, oval(30, 22, 2, 1.8), '#c8ab8c');
  line(pen, '#e2b8a0', 1.4, [13, 30], [22, 32], [31, 30]);
};

/** Stretched flat, the head above. */
const pelt =
  (fur: string, belly: string, { ears, tusks }: { ears: 'pointed' | 'round'; tusks?: boolean }): WarePainter =>
  (pen) => {
    const hide: Point[] = [
      [15, 10],
      [6, 9],
      [1, 17],
      [10, 20],
      [9, 32],
      [2, 42],
      [10, 44],
      [16, 38],
      [22, 45],
      [28, 38],
      [34, 44],
      [42, 42],
      [35, 32],
      [34, 20],
      [43, 17],
      [38, 9],
      [29, 10],
    ];
    piece(pen, soft(...hide), fur, shadow(fur, 0.75));
    within(pen, soft(...hide), () => {
      fill(pen, oval(MIDDLE, 27, 7, 14), belly);
      for (let y = 14; y < 42; y += 4)
        for (let x = 4 + (y % 8); x < 42; x += 8) rect(pen, x, y, 1, 3, shadow(fur, 0.35));
    });
    for (const side of [-1, 1]) {
      const x = MIDDLE + side * 6;
      if (ears === 'round') piece(pen, oval(x, 3, 3, 3), fur, shadow(fur, 0.75));
      else piece(pen, polygon([x - 3, 5], [x + side * 2, -1], [x + 3, 5]), fur, shadow(fur, 0.75));
    }
    piece(pen, soft([14, 3], [30, 3], [29, 12], [22, 18], [15, 12]), light(fur, 0.12), shadow(fur, 0.75));
    for (const x of [18, 25]) rect(pen, x, 7, 2, 2, '#1b1512');
    fill(pen, oval(MIDDLE, 14, 2.6, 1.8), '#1b1512');
    if (tusks) for (const x of [17, 26]) rect(pen, x, 12, 2, 4, '#f0e6cc');
  };

const canister: WarePainter = (pen) => {
  piece(pen, (p) => p.roundRect(9, 12, 26, 31, 3), '#8c2f28', '#3a1311');
  rect(pen, 10, 13, 5, 29, '#b8584a');
  rect(pen, 29, 13, 5, 29, '#5e1d1a');
  piece(pen, (p) => p.roundRect(8, 3, 28, 11, 3), '#2f2b36', '#120e10');
  rect(pen, 11, 4, 4, 8, '#6b6575');
  rect(pen, 14, 21, 16, 16, PAPER.pale);
  fill(pen, soft([17, 34], [18, 25], [28, 23], [28, 31], [22, 35]), DYE.pine);
  line(pen, '#c7d2b4', 1, [18, 34], [27, 25]);
  line(pen, STRAW.rope, 2, [8, 17], [22, 19], [36, 17]);
};

const poems: WarePainter = (pen) => {
  const slip = (x: number, turn: number, colour: string, bloom: string): void => {
    pen.save();
    pen.translate(x, 43);
    pen.rotate(turn);
    piece(pen, polygon([-6, -41], [6, -41], [6, 0], [-6, 0]), colour, '#6a5a44', 1.2);
    fill(pen, oval(2, -6, 3.6, 3.6), bloom);
    for (const [dx, from, to] of [
      [3, -38, -20],
      [-1, -36, -12],
    ] as const) {
      for (let y = from; y < to; y += 4) {
        rect(pen, dx - 1, y, 2, 3, '#1b1512');
        if (y % 8) rect(pen, dx - 2, y + 1, 1, 1, '#1b1512');
      }
    }
    pen.restore();
  };
  slip(13, -0.24, '#cfd8d2', DYE.slate);
  slip(31, 0.24, '#e6cfae', DYE.ochre);
  slip(22, 0, PAPER.pale, DYE.rose);
};

const coils: WarePainter = (pen) => {
  piece(pen, polygon([2, 22], [42, 22], [39, 43], [5, 43]), WOOD.hinoki, '#5a4320');
  rect(pen, 3, 23, 38, 2, light(WOOD.hinoki, 0.4));
  rect(pen, 32, 25, 7, 17, shadow(WOOD.hinoki, 0.25));
  fill(pen, oval(MIDDLE, 33, 5, 5), DYE.plum);
  for (const dx of [-2, 2]) rect(pen, 21 + dx, 30, 1, 6, PAPER.pale);
  piece(pen, soft([2, 22], [6, 6], [22, 1], [38, 6], [42, 22]), '#7a4a3a', '#2f1a16');
  for (const r of [14, 9, 4]) edge(pen, (p) => p.ellipse(MIDDLE, 15, r, r * 0.7, 0, 0, Math.PI * 2), '#b07a58', 1.8);
};

const sweets: WarePainter = (pen) => {
  piece(pen, (p) => p.roundRect(1, 16, 42, 27, 3), '#2b1d20', '#120b0d');
  rect(pen, 3, 17, 38, 1, '#6d5257');
  rect(pen, 4, 20, 36, 19, '#a8362c');
  for (const [x, y, colour, heart] of [
    [12, 24, '#e8a6b0', '#f7dfe0'],
    [31, 24, '#a9bf7c', '#dfe8bf'],
    [12, 35, '#f0e6cc', '#d9b860'],
    [31, 35, '#e0b06a', '#8a4a2a'],
  ] as const) {
    piece(pen, oval(x, y, 7, 5.4), colour, shadow(colour, 0.6), 1.2);
    for (const dx of [-3, 0, 3]) line(pen, light(colour, 0.55), 1, [x + dx, y - 3], [x + dx * 0.4, y]);
    fill(pen, oval(x, y, 1.8, 1.6), heart);
  }
  piece(pen, polygon([5, 12], [39, 12], [43, 3], [1, 3]), '#3a262a', '#120b0d');
  fill(pen, oval(14, 7.5, 3, 2), METAL.gold);
  fill(pen, oval(20, 7.5, 2, 1.6), METAL.gold);
};

const riceBalls: WarePainter = (pen) => {
  piece(pen, soft([0, 33], [14, 27], [32, 27], [45, 33], [34, 44], [10, 44]), '#5f7a42', '#26331c');
  line(pen, '#8fa866', 1.4, [3, 35], [22, 40], [42, 34]);
  const ball = (x: number, y: number): void => {
    const body = soft([x - 13, y + 9], [x - 8, y - 6], [x, y - 14], [x + 8, y - 6], [x + 13, y + 9], [x, y + 12]);
    piece(pen, body, '#f5f0e4', '#857c70');
    within(pen, body, () => {
      fill(pen, soft([x + 3, y - 10], [x + 14, y + 4], [x + 12, y + 12], [x + 4, y + 10]), '#d6d0c4');
      rect(pen, x - 5, y + 1, 10, 12, '#26302a');
      rect(pen, x - 4, y + 2, 2, 9, '#4b5a50');
    });
  };
  ball(29, 18);
  ball(15, 25);
};

const tonic: WarePainter = (pen) => {
  pot(pen, {
    x: 18,
    bottom: 43,
    clay: '#7a4f37',
    glaze: '#3d2c2b',
    glazed: 0.45,
    profile: [
      [0, 11],
      [8, 16],
      [20, 16],
      [28, 7],
      [34, 6],
    ],
  });
  piece(pen, soft([11, 11], [13, 2], [23, 2], [25, 11]), PAPER.warm, '#6a5a44');
  line(pen, DYE.madder, 2, [11, 10], [25, 10]);
  rect(pen, 13, 24, 10, 13, PAPER.pale);
  fill(pen, soft([15, 35], [15, 28], [21, 26], [21, 32]), DYE.pine);
  line(pen, '#3c5230', 2, [36, 43], [35, 28], [38, 18]);
  for (const [x, y] of [
    [32, 34],
    [40, 30],
    [33, 25],
    [41, 21],
    [37, 15],
  ] as const)
    piece(pen, oval(x, y, 4, 2.6), '#7c9a54', '#2f4224', 1);
};

export function pictures(): Picture[] {
  return [
    ware('trade-rice', rice),
    ware('trade-fish', fish),
    ware('trade-salt', salt),
    ware('trade-tea', tea),
    ware('trade-sake', cask(DYE.indigo)),
    ware('trade-iron', iron),
    ware('trade-indigo', indigo),
    ware('trade-incense', incense),
    ware('trade-lacquer', lacquer),
    ware(
      'trade-silk',
      bolts([
        ['#a8362c', DYE.gold, 'brocade'],
        ['#3d5b78', '#cfd8d2', 'waves'],
        ['#7a4a6a', '#e0c4cf', 'hemp'],
      ]),
    ),
    ware('hunt-meat', meat),
    ware('hunt-wolf-pelt', pelt('#7d7f86', '#c4c4c2', { ears: 'pointed' })),
    ware('hunt-boar-hide', pelt('#5e4636', '#8d7058', { ears: 'pointed', tusks: true })),
    ware('hunt-bear-pelt', pelt('#35292a', '#5d4a44', { ears: 'round' })),
    ware('gift-sake', cask(DYE.vermilion)),
    ware('gift-tea', canister),
    ware('gift-silk', bolts([['#c9856a', '#f3dfc0', 'waves']])),
    ware('gift-poems', poems),
    ware('gift-incense', coils),
    ware('gift-sweets', sweets),
    ware('eat-riceball', riceBalls),
    ware('eat-tonic', tonic),
  ];
}
