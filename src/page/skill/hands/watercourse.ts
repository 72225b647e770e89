/** The disputed water, as it is drawn while one walks along it: from the sluice to the cracked fields. */
import { lay, oval, type Thing } from './cut-out';
import { drawPaper, type TableLook } from './table';

type Ctx = CanvasRenderingContext2D;

const PAPER = { x: 226, y: 182, w: 448, h: 122 };
type Way = readonly (readonly [number, number])[];

/** From the river to the second bend, and from there to the fields. */
const UPPER: Way = [
  [262, 204],
  [340, 204],
  [376, 250],
  [440, 250],
];
/**
 * Begins at the very point where UPPER ends, so that the two stretches join without a gap.
 */
const LOWER: Way = [
  [440, 250],
  [474, 214],
  [536, 214],
];
/**
 * Seconds the water takes for one stretch. The fields also wait this long before they turn green.
 */
const RUN_S = 1.6;

const sluice: Thing = {
  w: 40,
  h: 40,
  cut(c) {
    c.fill('#b23c27', 'M4 4h6v32h-6ZM30 4h6v32h-6ZM2 8h36v5h-36Z');
    c.fill('#8a6242', 'M11 16h18v8h-18Z');
  },
};

const silt: Thing = {
  w: 46,
  h: 34,
  cut(c) {
    c.fill('#7c5a30', oval(23, 22, 20, 10));
    c.fill('#a3814a', oval(18, 18, 9, 5));
    c.line('#5a3a20', 5, 'M8 8L38 26');
  },
};

/** With the agreed depth cut into it. */
const gauge: Thing = {
  w: 20,
  h: 62,
  cut(c) {
    c.fill('#8a6242', 'M5 4h10v54h-10Z');
    c.line('#f3ead6', 2, 'M6 16h8M6 24h8M6 40h8');
    c.fill('#b23c27', 'M3 30h14v4h-14Z');
  },
};

/**
 * Strokes the first `share` of the way, from 0 to 1, measured along its length and not by its
 * corners. LOWER is about 49.5 + 62 = 111.5 long: a share of 0.5 leaves 55.8, which covers the
 * first piece and a tenth of the second, so the line ends near x = 480.
 */
function strokeWay(ctx: Ctx, way: Way, share: number, colour: string, width: number): void {
  // slice(1) shifts the index by one, so way[i] is the point before the one at hand.
  const lengths = way.slice(1).map(([x, y], i) => Math.hypot(x - way[i]![0], y - way[i]![1]));
  let left = share * lengths.reduce((sum, length) => sum + length, 0);
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  ctx.beginPath();
  ctx.moveTo(...way[0]!);
  for (const [i, length] of lengths.entries()) {
    const part = Math.min(1, left / length);
    const [[fromX, fromY], [toX, toY]] = [way[i]!, way[i + 1]!];
    ctx.lineTo(fromX + (toX - fromX) * part, fromY + (toY - fromY) * part);
    left -= length;
    if (left <= 0) break;
  }
  ctx.stroke();
}

function drawFields(ctx: Ctx, water: number): void {
  for (let i = 0; i < 6; i++) {
    const [x, y] = [536 + 42 * (i % 3), 194 + 46 * Math.floor(i / 3)];
    // Fields turn green one after another, the upper row first. With water at 0.5, 3 > i holds for
    // 0, 1 and 2; at 0 none is green, at 1 all six are.
    const isGreen = water * 6 > i;
    ctx.fillStyle = '#6b5638';
    ctx.fillRect(x, y, 40, 42);
    ctx.fillStyle = isGreen ? '#8fb4b0' : '#c9a97a';
    ctx.fillRect(x + 3, y + 3, 34, 36);
    ctx.fillStyle = isGreen ? '#4f7a3c' : '#8d7048';
    // Green fields get nine plants in rows of three, dry ones nine cracks. The cracks are
    // scattered by remainders and not by chance, so they do not jump from frame to frame.
    for (let k = 0; k < 9; k++)
      if (isGreen) ctx.fillRect(x + 7 + 11 * (k % 3), y + 7 + 11 * Math.floor(k / 3), 4, 6);
      else ctx.fillRect(x + 6 + ((k * 13) % 24), y + 6 + ((k * 7) % 28), 10, 2);
  }
}

export const WATERCOURSE: TableLook = {
  sign: '水',
  place: 'scene-bg/parley-riverbank.png',
  top: 150,
  sounds: ['water', 'splash', 'bowl'],
  // The answers are taken by position: the first lets water into the upper stretch, the second
  // clears the silt and fills the lower one, the third sets up the gauge. An answer not yet given
  // is undefined.
  draw(ctx, [measured, cleared, marked], clock) {
    const { x, y, w, h } = PAPER;
    drawPaper(ctx, x, y, w, h);
    ctx.lineJoin = 'round';
    // With flat ends a share of 0 paints nothing; round ends could leave a blue dot at the start
    // of a dry stretch.
    ctx.lineCap = 'butt';
    // The river from which it is taken.
    ctx.fillStyle = '#4f6f85';
    ctx.fillRect(x + 6, y + 6, 28, h - 12);
    ctx.fillStyle = '#a9c4cf';
    for (let i = 0; i < 7; i++) ctx.fillRect(x + 10 + 8 * (i % 3), y + 10 + ((i * 37 + clock * 22) % (h - 24)), 4, 10);
    // A missing or wrong answer lets no water through. A right one aged 0.8 seconds gives 0.5, and
    // from 1.6 seconds on the stretch stays full.
    const run = (answer: typeof measured) => (answer?.isRight ? Math.min(1, answer.age / RUN_S) : 0);
    const upper = run(measured);
    const lower = run(cleared);
    // Both beds are laid before any water, so that the bed of the second stretch cannot cover the
    // water in the first. The wider dark stroke leaves banks of 3 pixels.
    for (const way of [UPPER, LOWER]) {
      strokeWay(ctx, way, 1, '#8d7048', 18);
      strokeWay(ctx, way, 1, '#c9a97a', 12);
    }
    strokeWay(ctx, UPPER, upper, '#4f86a8', 12);
    strokeWay(ctx, LOWER, lower, '#4f86a8', 12);
    // The fields wait until the lower stretch is full, then take two seconds: at an age of 2.6 the
    // value is 0.5 and three fields are green. `lower` is 1 only after a right second answer, so
    // `cleared` exists here.
    drawFields(ctx, lower === 1 ? Math.min(1, (cleared!.age - RUN_S) / 2) : 0);
    lay(ctx, sluice, 290, 204);
    if (!cleared?.isRight) lay(ctx, silt, 440, 248);
    if (marked?.isRight) lay(ctx, gauge, 412, 232);
  },
};
