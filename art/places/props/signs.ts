import { readFileSync } from 'node:fs';
import { GlobalFonts } from '@napi-rs/canvas';
import { INK, light, shadow } from '../../kit/palette';
import type { Pen } from '../../kit/picture';
import { beam, box, fill, inked, line, oval } from '../brush';
import { type Things, thing } from './thing';

const SEALS = new URL('../../../src/page/styles/seals.woff2', import.meta.url);
const FACE = 'Sign seals';

function brushFace(): string {
  if (!GlobalFonts.has(FACE)) GlobalFonts.register(readFileSync(SEALS), FACE);
  return FACE;
}

/** What hangs at the eave of a trade: its board in its own wood and one character. */
const SIGNS = {
  store: ['店', '#4d3827', '#ecd9a8'],
  bookshop: ['本', '#33415f', '#efe6d2'],
  tavern: ['酒', '#7c2f27', '#f2dfae'],
  inn: ['宿', '#3f4a38', '#f0e4c4'],
  shrine: ['社', '#d8c295', '#7c2f27'],
  dojo: ['道', '#caa878', '#2a1f18'],
  blacksmith: ['鍛', '#38363c', '#e6b46a'],
  stable: ['馬', '#8a6640', '#2a1f18'],
} as const;

const board = (character: string, wood: string, ink: string) => (pen: Pen) => {
  for (const x of [-8, 8])
    line(pen, '#cdae6a', 2, [
      [x, -44],
      [x, -36],
    ]);
  inked(pen, wood, '-14,-36 14,-36 14,-2 -14,-2');
  box(pen, light(wood, 0.3), -13, -35, 26, 2);
  box(pen, shadow(wood, 0.4), -13, -5, 26, 2);
  pen.font = `25px ${brushFace()}`;
  pen.textAlign = 'center';
  pen.fillStyle = ink;
  pen.fillText(character, 0, -10.5);
};

/** A paper lantern with its dark rims. */
function paperLantern(pen: Pen): void {
  oval(pen, INK, 0, -14, 10, 13);
  oval(pen, '#b23a2c', 0, -14, 8.6, 11.6);
  oval(pen, '#d9583c', -1.6, -15, 5.4, 9.4);
  for (const y of [-21, -17, -13, -9]) box(pen, '#8c2a22', -8, y, 16, 1.2);
  box(pen, '#f0c878', -3, -18, 6, 8);
  beam(pen, '#2c2320', -5, -28, 10, 3);
  beam(pen, '#2c2320', -5, -3, 10, 3);
}

/** A robe and a cloth, hung over a bamboo pole to dry. The upper quarter stays still in the wind. */
function washing(pen: Pen): void {
  for (const x of [-48, 48]) {
    beam(pen, '#7d6248', x - 2, -62, 5, 62);
    line(pen, INK, 4, [
      [x - 5, -66],
      [x, -58],
      [x + 6, -66],
    ]);
  }
  inked(pen, '#3f5d8a', '-38,-56 -4,-56 -4,-42 -10,-41 -10,-14 -32,-14 -32,-41 -38,-42');
  fill(pen, light('#3f5d8a', 0.22), '-31,-54 -27,-54 -27,-16 -31,-16');
  fill(pen, '#efe6d2', '-24,-56 -18,-56 -20,-38 -22,-38');
  box(pen, '#8c3b2e', -31, -30, 21, 4);
  for (const [x, y] of [
    [-27, -22],
    [-16, -19],
    [-14, -46],
    [-34, -47],
  ] as const)
    oval(pen, '#c9d3de', x, y, 1.8, 1.8);
  inked(pen, '#e0cfa6', '6,-56 36,-56 36,-24 6,-24');
  for (const x of [12, 20, 28]) box(pen, '#a8703f', x, -55, 3, 30);
  beam(pen, '#b9a45c', -54, -59, 108, 4);
  for (const x of [-40, -12, 18, 40]) box(pen, '#7f6f38', x, -59, 1.8, 4);
}

export const SIGN_THINGS: Things = {
  ...Object.fromEntries(
    Object.entries(SIGNS).map(([trade, [character, wood, ink]]) => [
      `sign-${trade}`,
      thing(32, 46, board(character, wood, ink)),
    ]),
  ),
  chochin: thing(24, 32, paperLantern),
  laundry: thing(112, 70, washing),
};
