/** The low table of the four activities that are decided in words: what is said there grows on it. */
import { type Cutter, lay, oval, type Thing } from '../../kit/cut-out';
import { drawPlace, drawWisp, type Loaded } from './picture-frame';

type Ctx = CanvasRenderingContext2D;

export type TableKind = 'tea' | 'poetry' | 'care' | 'survey';

export interface TablePictures {
  place: Loaded;
  table: Loaded;
  tea: Loaded;
}

const PLACE_TOP: Readonly<Record<TableKind, number>> = { tea: 110, poetry: 110, care: 110, survey: 150 };

const inkstone: Thing = {
  w: 66,
  h: 44,
  cut(c) {
    c.fill('#3a3a44', 'M6 6h54l4 8v26h-62v-26Z');
    c.fill('#25252e', 'M10 12h46v22h-46Z');
    c.fill('#14141a', oval(24, 23, 11, 8));
    c.line('#6d6e7c', 2, 'M12 36h44');
  },
};

const restingBrush: Thing = {
  w: 118,
  h: 14,
  cut(c) {
    c.fill('#c9a25f', 'M34 4h80v6h-80Z');
    c.line('#8c6a38', 2, 'M36 10h76M62 4v6M90 4v6');
    c.fill('#efe6d2', 'M34 2v10l-18-2l-14-3l14-4Z');
    c.fill('#25252e', 'M18 4v6l-16-3Z');
  },
};

/** Ground herbs in a mortar. */
const salve: Thing = {
  w: 92,
  h: 66,
  cut(c: Cutter) {
    c.fill('#b9ad94', 'M2 26q4 38 44 38t44 -38Z');
    c.fill('#8f8268', 'M52 64q34 -4 38 -38h-8q-6 28 -30 38Z');
    c.fill('#e4d7ba', oval(46, 24, 44, 20));
    c.fill('#5f8a4c', oval(46, 25, 35, 14));
    c.fill('#85ad62', oval(38, 22, 18, 6));
    c.line('#3f6238', 3, 'M52 30l10 -4M30 31l8 -2M58 20l6 2');
  },
};

const bandage: Thing = {
  w: 74,
  h: 34,
  cut(c) {
    c.fill('#efe6d2', 'M12 2h50q10 0 10 15t-10 15h-50Z');
    c.fill('#c9b98e', 'M12 24h54l-6 8h-48Z');
    c.fill('#e4d7ba', oval(13, 17, 11, 15));
    c.line('#9c8a62', 2, 'M13 9a5 8 0 1 0 4 9M34 3v28M50 3v28');
  },
};

/** Strokes as they follow each other in a running hand: from, over, to; a column is 20 wide. */
const HAND = [
  [-7, 1, 0, -1, 7, 0],
  [1, 0, -3, 7, -7, 13],
  [-6, 3, 4, 2, 5, 9],
  [5, 0, 8, 6, -4, 10],
  [-8, 2, -2, 8, -6, 12],
  [0, 0, 1, 7, 0, 14],
  [-5, 6, 6, -2, 6, 8],
] as const;

/** One column of writing; its words are longer and shorter, and the ink thins out along them. */
function writeColumn(ctx: Ctx, x: number, top: number, length: number, column: number): void {
  ctx.strokeStyle = '#25201d';
  ctx.lineCap = 'round';
  let y = top;
  for (let n = column * 3; y < top + length; n++) {
    const [x1, y1, x2, y2, x3, y3] = HAND[(n * 4 + column) % HAND.length]!;
    ctx.lineWidth = 3.4 - 0.5 * (n % 4);
    ctx.beginPath();
    ctx.moveTo(x + x1, y + y1);
    ctx.quadraticCurveTo(x + x2, y + y2, x + x3, y + y3);
    ctx.stroke();
    // The hand is lifted after each word.
    y += n % 3 === 2 ? y3 + 7 : Math.max(3, y3 - 5);
  }
}

/** Paper on the table; its six lines grow with every question that is passed. */
function drawSheet(ctx: Ctx, x: number, y: number, w: number, h: number, share: number): void {
  ctx.fillStyle = 'rgba(27,21,18,0.45)';
  ctx.fillRect(x + 6, y + 6, w, h);
  ctx.fillStyle = '#1b1512';
  ctx.fillRect(x - 2, y, w + 4, h);
  ctx.fillRect(x, y - 2, w, h + 4);
  ctx.fillStyle = '#f3ead6';
  ctx.fillRect(x, y, w, h);
  ctx.fillStyle = '#e4d7ba';
  ctx.fillRect(x, y + h - 4, w, 4);
  const gap = (w - 24) / 6;
  for (let i = 0; i < 6; i++) {
    const column = x + w - 12 - gap * (i + 0.5);
    ctx.fillStyle = 'rgba(178,60,39,0.35)';
    ctx.fillRect(Math.round(column + gap / 2), y + 8, 1, h - 16);
    // Written from the right; later lines are shorter, as in a verse.
    writeColumn(ctx, column, y + 14, (h - 30) * (0.12 + 0.88 * share) * (1 - 0.09 * ((i * 3) % 4)), i);
  }
}

/** The bed of the disputed water, upstream on the left. */
function drawChannel(ctx: Ctx, x: number, y: number): void {
  ctx.lineCap = 'butt';
  ctx.lineJoin = 'round';
  for (const [colour, width] of [
    ['#4f6f85', 16],
    ['#7f9fb0', 10],
  ] as const) {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width;
    ctx.beginPath();
    ctx.moveTo(x, y);
    ctx.lineTo(x + 96, y + 16);
    ctx.lineTo(x + 132, y + 74);
    ctx.stroke();
    ctx.beginPath();
    ctx.moveTo(x + 96, y + 16);
    ctx.lineTo(x + 196, y + 2);
    ctx.stroke();
  }
  // The sluice.
  ctx.fillStyle = '#b23c27';
  ctx.fillRect(x + 90, y + 4, 6, 26);
}

/** `passed` of `count` questions are answered. */
export function drawTableScene(
  ctx: Ctx,
  kind: TableKind,
  passed: number,
  count: number,
  clock: number,
  { place, table, tea }: TablePictures,
): void {
  drawPlace(ctx, place, PLACE_TOP[kind]);
  ctx.fillStyle = 'rgba(20,17,15,0.4)';
  ctx.fillRect(222, 408, 456, 14);
  if (table) ctx.drawImage(table, 210, 175, 480, 245);
  if (kind === 'tea') {
    if (tea) ctx.drawImage(tea, 355, 140, 190, 150);
    for (let i = 0; i < passed; i++) drawWisp(ctx, 470 + 15 * i, 232, 116 - 14 * (i % 2), clock + i);
    return;
  }
  const share = passed / count;
  if (kind === 'care') {
    drawSheet(ctx, 462, 186, 196, 118, share);
    lay(ctx, salve, 290, 236);
    lay(ctx, bandage, 390, 262);
  } else if (kind === 'survey') {
    drawSheet(ctx, 250, 186, 400, 118, share);
    ctx.fillStyle = '#f3ead6';
    ctx.fillRect(256, 190, 214, 108);
    drawChannel(ctx, 262, 210);
  } else {
    drawSheet(ctx, 316, 186, 268, 118, share);
    lay(ctx, inkstone, 636, 222);
    lay(ctx, restingBrush, 630, 280, { turn: -0.2 });
  }
}

/** The characters on the stamps. */
export const TABLE_SIGNS: Readonly<Record<TableKind, string>> = { tea: '茶', poetry: '歌', care: '薬', survey: '水' };
