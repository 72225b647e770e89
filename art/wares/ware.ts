import { inkedPicture, rect } from '../interiors/ink';
import type { Pen, Picture } from '../kit/picture';

/** Goods are shown beside their names in lists, all in a square of one size. */
const SIDE = 48;
/** What painters have of it: the outline takes the rest. */
export const ROOM = SIDE - 4;

export type WarePainter = (pen: Pen) => void;

export const ware = (id: string, paint: WarePainter): Picture => ({
  path: `wares/${id}.png`,
  draw: () => inkedPicture(SIDE, SIDE, paint),
});

/** Turns the picture so that the x axis runs from the lower left corner to the upper right one; `at` is where it begins. */
export function aslant(pen: Pen, at: readonly [x: number, y: number], paint: () => void, turn = -Math.PI / 4): void {
  pen.save();
  pen.translate(...at);
  pen.rotate(turn);
  paint();
  pen.restore();
}

/** Too small to be read, but written by a brush: rows of dots. */
const CHARACTERS = [
  ['####', '.##.', '####', '.#.#'],
  ['.#..', '####', '.#.#', '#..#'],
  ['####', '#..#', '####', '.#..'],
  ['.##.', '####', '..#.', '##.#'],
] as const;

/** A column of writing. */
export function writing(pen: Pen, x: number, y: number, count: number, from = 0): void {
  for (let i = 0; i < count; i++) {
    CHARACTERS[(from + i) % CHARACTERS.length]!.forEach((row, dy) => {
      for (let dx = 0; dx < row.length; dx++) if (row[dx] === '#') rect(pen, x + dx, y + i * 5 + dy, 1, 1, '#1b1512');
    });
  }
}
