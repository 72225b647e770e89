/** Whoever sits across the board: sees rows, stops the player's as well as strength allows, and errs now and then. */
import type { Rng } from '../base/rng';
import type { GomokuBoard } from '../records/games';
import { cellBeside, findFiveInRow, GOMOKU_DIRECTIONS, placeGomokuStone, stonesFrom } from './gomoku';

/** What a row of so many stones is worth, by how many of its ends are open. */
const RUN_VALUES: Readonly<Record<number, readonly [closed: number, half: number, open: number]>> = {
  1: [0, 2, 8],
  2: [0, 20, 120],
  3: [0, 400, 3000],
  4: [0, 8000, 50_000],
};
const FIVE_VALUE = 1_000_000;
/** From here on a move is a matter of life and death, and is seen by everybody. */
const PLAIN_TO_SEE = 8000;
/** Errors are made among so many of the best places. */
const NEAR_MISSES = 4;

export const gomokuRunValue = (length: number, openEnds: number): number =>
  RUN_VALUES[length]?.[openEnds] ?? FIVE_VALUE;

/** What a stone of one colour would be worth on an empty cell. */
export function gomokuCellScore(cells: readonly number[], size: number, cell: number, colour: number): number {
  let score = 0;
  for (const [dx, dy] of GOMOKU_DIRECTIONS) {
    const after = stonesFrom(cells, size, cell, [dx, dy], colour).length;
    const before = stonesFrom(cells, size, cell, [-dx, -dy], colour).length;
    const ends = [after + 1, -before - 1].map((step) => cellBeside(size, cell, step * dx, step * dy));
    const open = ends.filter((end) => end !== null && cells[end] === 0).length;
    score += gomokuRunValue(1 + after + before, open);
  }
  return score;
}

/** Beside stones that lie there already; the first one goes into the middle. */
export function gomokuCandidates({ board, size, moves }: GomokuBoard): number[] {
  if (moves === 0) {
    const middle = Math.floor((size - 1) / 2);
    return [middle * size + middle];
  }
  const hasNeighbour = (cell: number): boolean =>
    GOMOKU_DIRECTIONS.some(([dx, dy]) =>
      [1, -1].some((way) => (board[cellBeside(size, cell, way * dx, way * dy) ?? -1] ?? 0) !== 0),
    );
  return board.flatMap((stone, cell) => (stone === 0 && hasNeighbour(cell) ? [cell] : []));
}

/** Places a white stone and returns its cell; -1 when there is nothing to play. */
export function gomokuAiMove(game: GomokuBoard, rng: Rng): number {
  const { board, size, strength } = game;
  if (game.turn !== 2 || game.winner !== 0) return -1;
  const defence = 0.4 + 0.7 * strength;
  const noise = 800 * (1 - strength);
  const moves = gomokuCandidates(game).map((cell) => ({
    cell,
    score:
      gomokuCellScore(board, size, cell, 2) +
      defence * gomokuCellScore(board, size, cell, 1) +
      (noise > 0 ? noise * rng.next() : 0),
  }));
  // The strong think so highly of defence that they would rather stop the player's five than make their own.
  const five = moves.find(({ cell }) => findFiveInRow(board, size, cell, 2));
  const ranked = [...moves].sort((a, b) => b.score - a.score);
  let choice = five ?? ranked[0];
  if (!choice) return -1;
  if (choice.score < PLAIN_TO_SEE && !rng.chance(0.35 + 0.6 * strength)) {
    choice = ranked[rng.int(0, Math.min(NEAR_MISSES, ranked.length) - 1)]!;
  }
  placeGomokuStone(game, choice.cell, 2);
  return choice.cell;
}
