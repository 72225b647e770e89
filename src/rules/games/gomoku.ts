/** Five in a row: the board, the stones, and when a game is won. */
import { clampBetween } from '../base/rng';
import type { GomokuBoard } from '../records/games';

/** Across, down, and slantwise to either side. */
export const GOMOKU_DIRECTIONS = [
  [1, 0],
  [0, 1],
  [1, 1],
  [1, -1],
] as const;

const FIVE = 5;
/** Points on each side of the board. */
const SIZE = 9;

export const createGomoku = (strength: number, size = SIZE): GomokuBoard => ({
  size,
  board: new Array<number>(size * size).fill(0),
  turn: 1,
  winner: 0,
  winLine: null,
  strength: clampBetween(strength, 0, 1),
  moves: 0,
});

/** The stones of one colour next to a cell, going one way; at most so many. */
export function stonesFrom(
  cells: readonly number[],
  size: number,
  cell: number,
  [dx, dy]: readonly [number, number],
  colour: number,
  most = size,
): number[] {
  const found: number[] = [];
  for (let step = 1; step <= most; step++) {
    const next = cellBeside(size, cell, step * dx, step * dy);
    if (next === null || cells[next] !== colour) break;
    found.push(next);
  }
  return found;
}

/** Null beyond the edge. */
export function cellBeside(size: number, cell: number, dx: number, dy: number): number | null {
  const x = (cell % size) + dx;
  const y = Math.floor(cell / size) + dy;
  return x < 0 || y < 0 || x >= size || y >= size ? null : y * size + x;
}

/** The winning run through a cell, if there is one. Longer ones win too. */
export function findFiveInRow(cells: readonly number[], size: number, cell: number, colour: number): number[] | null {
  for (const [dx, dy] of GOMOKU_DIRECTIONS) {
    const before = stonesFrom(cells, size, cell, [-dx, -dy], colour, FIVE - 1);
    const after = stonesFrom(cells, size, cell, [dx, dy], colour, FIVE - 1);
    const run = [...before.reverse(), cell, ...after];
    if (run.length >= FIVE) return run;
  }
  return null;
}

/** False, and nothing has changed, where no stone can go. */
export function placeGomokuStone(game: GomokuBoard, cell: number, colour: 1 | 2): boolean {
  const { board, size } = game;
  if (game.winner !== 0 || board[cell] !== 0) return false;
  board[cell] = colour;
  game.moves += 1;
  game.winLine = findFiveInRow(board, size, cell, colour);
  if (game.winLine) game.winner = colour;
  else if (game.moves === board.length) game.winner = -1;
  else game.turn = colour === 1 ? 2 : 1;
  return true;
}

export const playerGomokuMove = (game: GomokuBoard, cell: number): boolean =>
  game.turn === 1 && placeGomokuStone(game, cell, 1);
