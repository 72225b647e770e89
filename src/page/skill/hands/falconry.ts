/** A hawk in the wind over the road: let go at the right moment, she comes down on the pheasant. */
import { lay, oval, type Thing } from './cut-out';
import { type Deed, ease, FAIR, type MovementLook } from './movement';
import { drawGoldRing } from './picture-frame';

/**
 * Shows a hawk passing to and fro above a pheasant, and what became of the earlier releases. The
 * live hawk is placed by p and phase, while drawFlown replays a deed from its age: a poor one
 * flies off, a good one stoops on the pheasant and ends in feathers. The same ages tell draw when
 * to take the pheasant off the grass and when to add to the row of game, so these times must be
 * changed together.
 */
type Ctx = CanvasRenderingContext2D;

/**
 * One body with a given wing over it. The three records are made once, when the module loads,
 * because lay keeps its finished picture by record; a new record for each frame would be cut anew
 * each time.
 */
function hawk(wing: string, bars: string): Thing {
  return {
    w: 132,
    h: 120,
    cut(c) {
      c.fill('#8a6242', 'M40 60L6 54L2 66L8 78L44 74Z');
      c.line('#f0dcb4', 3, 'M10 58L12 76M20 60L22 75');
      c.fill('#b98556', 'M36 58Q66 46 98 54L108 62L96 74Q60 84 38 74Z');
      c.fill('#f8ecd2', 'M46 74Q76 84 98 72L106 64Q84 66 56 66Z');
      c.line('#b98556', 2, 'M62 72l6 3M74 70l6 4M86 69l5 3');
      c.fill('#8a6242', 'M92 52Q106 46 114 54L116 62L104 68L92 64Z');
      c.fill('#e2bd62', 'M114 55L127 63L121 69L112 64Z');
      c.fill('#f8f2e2', oval(107, 57, 3.4));
      c.fill('#1b1512', oval(108, 57, 1.8));
      c.fill('#a06e46', wing);
      c.line('#f0dcb4', 3, bars);
    },
  };
}

/** The wing beaten up, held, beaten down. */
const HAWK = [
  hawk('M52 60Q40 26 12 4Q52 10 66 20Q84 36 86 60Z', 'M18 8Q50 24 62 58M34 10Q62 26 74 58'),
  hawk('M50 58Q34 40 2 34Q40 26 62 34Q82 44 88 60Z', 'M10 34Q44 40 62 58M26 32Q58 38 76 58'),
  hawk('M50 60Q36 84 22 114Q58 104 70 92Q86 76 88 60Z', 'M27 108Q50 84 60 62M40 106Q66 84 74 62'),
] as const;

/** Wings folded, head down. */
const stooping: Thing = {
  w: 60,
  h: 112,
  cut(c) {
    c.fill('#8a6242', 'M22 4L38 4L40 34L20 34Z');
    c.line('#f0dcb4', 3, 'M22 14h16M21 24h18');
    c.fill('#a06e46', 'M30 24Q54 34 48 74L38 92L22 92L12 74Q6 34 30 24Z');
    c.line('#f0dcb4', 3, 'M16 44Q30 54 44 44M15 58Q30 68 45 58');
    c.fill('#b98556', oval(30, 92, 10));
    c.fill('#e2bd62', 'M25 98L30 110L35 98Z');
    c.fill('#1b1512', oval(27, 95, 2));
  },
};

const pheasant: Thing = {
  w: 84,
  h: 44,
  cut(c) {
    c.fill('#7c5a30', 'M2 8L30 20L30 28L4 14Z');
    c.line('#d8b878', 2, 'M8 11l16 9');
    c.fill('#8a4a2c', 'M24 20Q40 10 58 18Q64 30 46 36Q28 36 24 20Z');
    c.line('#c98a4e', 2, 'M34 20q8 8 18 2M32 26q10 8 20 2');
    c.fill('#2f5a44', 'M54 18Q58 4 68 6Q76 8 72 16Q66 22 60 26Z');
    c.fill('#b23c27', oval(68, 10, 4));
    c.fill('#e2bd62', 'M73 9L82 12L73 14Z');
    c.line('#7c5a30', 2, 'M40 35v8M48 35v8');
  },
};
/** One that was caught. */
const game: Thing = { ...pheasant, grow: 0.6 };

const HEIGHT = 180;
const GRASS = 388;
const STOOP_S = 0.5;

/**
 * From p to the place across the picture: 0.5 gives 450, straight above the pheasant.
 */
const at = (p: number): number => 150 + 600 * p;

function drawFeathers(ctx: Ctx, x: number, y: number, age: number): void {
  if (age > 0.9) return;
  for (let i = 0; i < 12; i++) {
    const way = i * 2.4;
    const gone = 14 + 70 * ease(age, 0.9) * (0.5 + (i % 3) / 3);
    ctx.fillStyle = i % 3 ? '#f0dcb4' : '#b98556';
    // The upward part is made positive before it is taken off, so feathers burst above the grass
    // and only then sink by 30 a second.
    ctx.fillRect(Math.round(x + Math.cos(way) * gone), Math.round(y - Math.abs(Math.sin(way)) * gone + 30 * age), 6, 4);
  }
}

function drawFlown(ctx: Ctx, { p, score, age }: Deed): void {
  const x = at(p);
  if (score <= FAIR) {
    // She sees nothing there, and goes up to wait on another wind.
    if (age < 0.9) lay(ctx, HAWK[1], x - 260 * age, HEIGHT - 230 * age, { flip: true, at: [68, 62] });
    return;
  }
  const fallen = age / STOOP_S;
  if (fallen < 1) {
    const to = 450 - x;
    // Across evenly but down by the square, so the stoop gathers speed: halfway through, she has
    // covered half the way across and a quarter of the drop. The turn points her head at the
    // pheasant from either side.
    lay(ctx, stooping, x + to * fallen, HEIGHT + (GRASS - HEIGHT) * fallen ** 2, { turn: -to / 500 });
  } else drawFeathers(ctx, 450, GRASS, age - STOOP_S);
}

export const FALCONRY: MovementLook = {
  sign: '鷹',
  place: 'duel-bg/road.png',
  top: 124,
  deed: 'Release',
  gesture: 'release',
  opening: 'The pheasant has not looked up yet. On the picture, hold the hawk and let her go.',
  sounds: ['stoop', 'wings'],
  draw(ctx, { p, phase, near, deeds, clock }) {
    // Joins the row 0.4 seconds after the strike, while the feathers are still settling.
    const caught = deeds.filter(({ score, age }) => score > FAIR && age > STOOP_S + 0.4);
    for (let i = 0; i < caught.length; i++) lay(ctx, game, 60 + 50 * i, 418);
    const last = deeds.at(-1);
    // The grass stays empty until 1.5, just after the feathers end at 1.4. Only the latest deed
    // counts, so a new release brings the pheasant back at once.
    const isTaken = last && last.score > FAIR && last.age > STOOP_S && last.age < 1.5;
    if (!isTaken) lay(ctx, pheasant, 450, GRASS + (Math.sin(clock * 2.2) > 0.6 ? 4 : 0));
    drawGoldRing(ctx, 450, HEIGHT, 58, near);
    for (const deed of deeds) drawFlown(ctx, deed);
    // Up, held, down, held, six pictures to one unit of phase; a negative phase would find no
    // wing.
    const beat = HAWK[([0, 1, 2, 1] as const)[Math.floor(phase * 6) % 4]!]!;
    lay(ctx, beat, at(p), HEIGHT + 15 * Math.sin(3 * phase), { flip: phase > 1.5, at: [68, 62] });
  },
};
