/*
 * Draws what hangs outside houses, namely trade boards with one character each, a paper lantern
 * and a line of washing, and gathers them in one table by key. The board drawer is built once per
 * trade with its character and colours, and the font is registered only when a board is drawn.
 * Drawings have x 0 in the middle and y 0 at the foot, with negative y upward.
 */
import { readFileSync } from 'node:fs';
import { GlobalFonts } from '@napi-rs/canvas';
import { INK, light, shadow } from '../../kit/palette';
import type { Pen } from '../../kit/picture';
import { beam, box, fill, inked, line, oval } from '../brush';
import { type Things, thing } from './thing';

const SEALS = new URL('../../../src/page/styles/seals.woff2', import.meta.url);
const FACE = 'Sign seals';

/**
 * GlobalFonts serves the whole process, so the check keeps the file from being read and registered
 * again for each board. If the file can't be read, the error comes from the first board drawn.
 */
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
  // Calling brushFace() inside the string registers the face before the pen is asked for it.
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

/** A robe and a towel, hung over a bamboo pole to dry. The upper third stays still in the wind. */
function washing(pen: Pen): void {
  for (const x of [-33, 33]) {
    beam(pen, '#7d6248', x - 2, -58, 5, 58);
    line(pen, INK, 4, [
      [x - 4, -62],
      [x, -55],
      [x + 5, -62],
    ]);
  }
  inked(pen, '#3f5d8a', '-25,-53 7,-53 7,-40 1,-39 1,-13 -19,-13 -19,-39 -25,-40');
  fill(pen, light('#3f5d8a', 0.22), '-18,-51 -14,-51 -14,-15 -18,-15');
  fill(pen, '#efe6d2', '-12,-53 -6,-53 -8,-37 -10,-37');
  box(pen, '#8c3b2e', -18, -28, 18, 4);
  for (const [x, y] of [
    [-14, -20],
    [-5, -17],
    [-3, -44],
    [-21, -45],
  ] as const)
    oval(pen, '#c9d3de', x, y, 1.8, 1.8);
  inked(pen, '#e0cfa6', '12,-53 25,-53 25,-24 12,-24');
  for (const x of [15, 20]) box(pen, '#a8703f', x, -52, 2.4, 27);
  // The pole covers y -56 to -52 and the cloths begin at -53, so drawing it after them hides their
  // top edges.
  beam(pen, '#b9a45c', -38, -56, 76, 4);
  for (const x of [-26, 4, 28]) box(pen, '#7f6f38', x, -56, 1.8, 4);
}

export const SIGN_THINGS: Things = {
  ...Object.fromEntries(
    Object.entries(SIGNS).map(([trade, [character, wood, ink]]) => [
      `sign-${trade}`,
      thing(32, 46, board(character, wood, ink)),
    ]),
  ),
  chochin: thing(24, 32, paperLantern),
  laundry: thing(80, 66, washing),
};
