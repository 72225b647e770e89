import { chance } from '../../kit/chance';
import { INK, light, shadow } from '../../kit/palette';
import type { Pen } from '../../kit/picture';
import { beam, box, inked, line, oval, trace, within } from '../brush';
import { type Cover, drawPentRoof, drawRoof } from '../roofs';
import { drawStorey, type Finish } from '../walls';
import { type Things, thing } from './thing';

/** What the wall of a lord's town, or of the capital, is built of. */
interface Rampart {
  name: string;
  /** Height of its stone foot and of the plastered wall on it. */
  stone: number;
  wall: number;
  cover: Cover;
  plaster: string;
  timber: string;
  gilt: boolean;
  /** How high the passage of its gatehouses is, and the room above it. */
  passage: number;
  room: number;
}

const CASTLE: Rampart = {
  name: 'castle wall',
  stone: 36,
  wall: 36,
  cover: 'black',
  plaster: '#e6ddc9',
  timber: '#4a3a30',
  gilt: false,
  passage: 80,
  room: 34,
};
const COURT: Rampart = {
  name: 'court wall',
  stone: 32,
  wall: 60,
  cover: 'green',
  plaster: '#c9a676',
  timber: '#93432f',
  gilt: true,
  passage: 92,
  room: 42,
};

const STONE = '#8c867a';

/** Fitted boulders, larger toward the ground. The left end continues the right one. */
function boulders(pen: Pen, left: number, right: number, top: number, name: string): void {
  const next = chance(name);
  const face = () =>
    trace(pen, [
      [left, top],
      [right, top],
      [right, 0],
      [left, 0],
    ]);
  within(pen, face, () => {
    box(pen, shadow(STONE, 0.6), left, top, right - left, -top);
    for (let y = top, row = 0; y < 0; row++) {
      const tall = 11 + row * 1.6;
      const count = Math.max(2, Math.round((right - left) / (18 + (row % 3) * 3)));
      const step = (right - left) / count;
      const stones = Array.from({ length: count }, () => ({
        tone: [STONE, light(STONE, 0.16), shadow(STONE, 0.16), '#948b77'][Math.floor(next() * 4)]!,
        lean: next() * 3 - 1.5,
      }));
      for (let i = -1; i <= count; i++) {
        const x = left + (i + (row % 2) * 0.5) * step;
        const { tone, lean } = stones[(i + count) % count]!;
        inked(
          pen,
          tone,
          [
            [x + 1.5 + lean, y + 1.5],
            [x + step - 1 + lean, y + 1],
            [x + step - 1.5, y + tall - 1],
            [x + 1, y + tall - 1.5],
          ],
          1.2,
        );
        box(pen, light(tone, 0.26), x + 4, y + 3, step - 8, 1.8);
      }
      y += tall;
    }
  });
}

const PERIOD = 224;

/** A length of wall that joins its like at both sides. */
const wallRun =
  ({ name, stone, wall, cover, plaster, timber }: Rampart) =>
  (pen: Pen) => {
    const [left, right] = [-PERIOD / 2, PERIOD / 2];
    const top = -stone - wall;
    boulders(pen, left, right, -stone, name);
    box(pen, INK, left, top, PERIOD, wall);
    box(pen, plaster, left, top, PERIOD, wall - 2);
    if (cover === 'green') {
      // Five white lines: the rank of an imperial wall.
      for (let i = 0; i < 5; i++) box(pen, '#efe6d2', left, top + 14 + i * 10, PERIOD, 3.4);
      for (let x = left + 28; x < right; x += 56) beam(pen, timber, x - 3.5, top, 7, wall - 2);
    } else {
      box(pen, shadow(plaster, 0.2), left, -stone - 8, PERIOD, 6);
      for (let x = left + 28, i = 0; x < right; x += 56, i++) {
        const y = top + 22;
        if (i % 2) inked(pen, '#3a3236', `${x - 6},${y + 8} ${x},${y - 3} ${x + 6},${y + 8}`);
        else beam(pen, '#3a3236', x - 3.5, y - 5, 7, 13);
      }
    }
    pen.fillStyle = 'rgba(28,26,46,0.38)';
    pen.fillRect(left, top, PERIOD, 10);
    // The roof runs out at both sides, so that its curved ends fall outside the picture.
    within(
      pen,
      () =>
        trace(pen, [
          [left, top - 40],
          [right, top - 40],
          [right, top + 10],
          [left, top + 10],
        ]),
      () => drawRoof(pen, left - 320, right + 320, top + 5, { form: 'gable', cover, rise: 20, lift: 0 }, name),
    );
  };

const finishOf = ({ name, plaster, timber, gilt }: Rampart): Finish => ({
  plaster: gilt ? '#e6ddc9' : plaster,
  wood: timber,
  cloth: '#2f3f63',
  goods: 'jars',
  name,
});

/** A corner tower on a battered foot. */
const tower = (rampart: Rampart) => (pen: Pen) => {
  const { name, stone, cover, gilt, room } = rampart;
  const finish = finishOf(rampart);
  const half = 32;
  const foot: [number, number][] = [
    [-half - 10, 0],
    [-half - 3, -stone],
    [half + 3, -stone],
    [half + 10, 0],
  ];
  within(
    pen,
    () => trace(pen, foot),
    () => boulders(pen, -half - 10, half + 10, -stone, `${name} tower`),
  );
  line(pen, INK, 2, foot);
  const upper = -stone - room - 14;
  drawStorey(pen, -half, -stone - room, half * 2, room, gilt ? 'sks' : 'mm', finish);
  drawStorey(pen, -half + 8, upper - 16, half * 2 - 16, 30, gilt ? 'rr' : 'm', finish);
  drawPentRoof(pen, -half - 11, half + 11, -stone - room + 5, 20, cover, name);
  drawRoof(
    pen,
    -half - 4,
    half + 4,
    upper - 12,
    { form: 'hipGable', cover, rise: room, lift: gilt ? 8 : 5, gilt },
    `${name} tower`,
  );
};

/** The way through, in pixels of the picture: as wide as the street and what runs beside it. */
const PASSAGE = 216;
const PIER = 58;

/** A gatehouse: two stone piers, a long room across them, and the street between. */
const gatehouse = (rampart: Rampart) => (pen: Pen) => {
  const { name, cover, timber, gilt, passage: tall, room } = rampart;
  const finish = finishOf(rampart);
  const half = PASSAGE / 2 + PIER;
  for (const side of [-1, 1]) {
    const [from, to] = side < 0 ? [-half, -PASSAGE / 2] : [PASSAGE / 2, half];
    boulders(pen, from, to, -tall, `${name} gate ${side}`);
    line(pen, INK, 2, [
      [from, 0],
      [from, -tall],
      [to, -tall],
      [to, 0],
    ]);
    // The doors stand open against the piers.
    const x = side < 0 ? -PASSAGE / 2 : PASSAGE / 2 - 22;
    beam(pen, shadow(timber, 0.12), x, -tall + 8, 22, tall - 10);
    for (const y of [-66, -44, -22]) {
      box(pen, '#2c2624', x + 1, y, 20, 5);
      for (const dx of [5, 11, 17]) oval(pen, '#c9a24b', x + dx, y + 2.5, 1.6, 1.6);
    }
  }
  beam(pen, timber, -PASSAGE / 2 - 14, -tall - 4, PASSAGE + 28, 16);
  for (let x = -PASSAGE / 2 + 18; x < PASSAGE / 2; x += 36) oval(pen, gilt ? '#c9a24b' : '#2c2624', x, -tall + 4, 3, 3);
  drawStorey(pen, -half + 6, -tall - room - 2, half * 2 - 12, room, gilt ? 'srsrsrs' : 'pmpmpmp', finish);
  drawRoof(
    pen,
    -half - 14,
    half + 14,
    -tall - room + 2,
    { form: 'hipGable', cover, rise: room + 12, lift: gilt ? 11 : 7, gilt, bow: gilt },
    `${name} gate`,
  );
};

const setOf = (key: string, rampart: Rampart): Things => ({
  [`wall-${key}`]: { ...thing(PERIOD, rampart.stone + rampart.wall + 34, wallRun(rampart)), joins: true },
  [`tower-${key}`]: thing(106, 190, tower(rampart)),
  [`gatehouse-${key}`]: thing(380, 210, gatehouse(rampart)),
});

export const RAMPARTS: Things = { ...setOf('castle', CASTLE), ...setOf('court', COURT) };
