/*
 * Checks the rules of the board and the play of the opponent on positions drawn as text. `boardOf`
 * turns a drawing into a game in progress, and moves are then played on it to see who wins and
 * which cell is chosen. Cells count row by row, nine to a row, so 36 opens the fifth.
 */
import { expect, test } from 'vitest';
import { createRng } from '../base/rng';
import type { GomokuBoard } from '../records/games';
import { createGomoku, placeGomokuStone, playerGomokuMove } from './gomoku';
import { gomokuAiMove, gomokuCandidates } from './gomoku-opponent';

/** `x` is black, `o` is white; a missing row is empty. */
function boardOf(turn: 1 | 2, strength: number, ...rows: string[]): GomokuBoard {
  const game = createGomoku(strength);
  const cells = rows
    .map((row) => row.padEnd(9, '.'))
    .join('')
    .padEnd(81, '.');
  game.board = [...cells].map((cell) => '.xo'.indexOf(cell));
  // Recounted, since a draw is declared when `moves` equals the number of cells, and a count of 0
  // would send the opponent to the middle.
  game.moves = game.board.filter((stone) => stone > 0).length;
  game.turn = turn;
  return game;
}

test.each([
  ['across', ['xxxx'], 4, [0, 1, 2, 3, 4]],
  ['six, closed from the middle', ['xxx.xx'], 3, [0, 1, 2, 3, 4, 5]],
  ['slantwise', ['....x', '...x', '..x', '.x'], 36, [4, 12, 20, 28, 36]],
])('five in a row wins %s', (_, rows, cell, line) => {
  const game = boardOf(1, 0.5, ...rows);
  expect(playerGomokuMove(game, cell)).toBe(true);
  expect([game.winner, game.turn, [...game.winLine!].sort((a, b) => a - b)]).toEqual([1, 1, line]);
  expect([gomokuAiMove(game, createRng(1)), playerGomokuMove(game, 80)]).toEqual([-1, false]);
});

test('a row does not go on around the edge; a full board is drawn', () => {
  const game = boardOf(1, 0.5, '.......xx', 'xx');
  // By number alone 7 to 11 are five on end, but 8 closes its row, leaving runs of two and three.
  playerGomokuMove(game, 11);
  expect(game.winner).toBe(0);
  const full = boardOf(1, 0.5, ...Array.from({ length: 9 }, (_, y) => (y % 4 < 2 ? 'xoxoxoxox' : 'oxoxoxoxo')));
  full.board[80] = 0;
  full.moves = 80;
  expect([placeGomokuStone(full, 0, 1), playerGomokuMove(full, 80), full.winner]).toEqual([false, true, -1]);
});

test('the first stone is thought of in the middle', () => {
  expect(gomokuCandidates(createGomoku(1))).toEqual([40]);
});

test('whoever can make five does so, however strong; else the four of the player is stopped', () => {
  // Above about 0.857 the weight of defence, 0.4 + 0.7 × strength, passes 1 and a block outscores
  // white's own five; these strengths lie on both sides.
  for (const strength of [0.35, 0.85, 0.92, 1]) {
    for (let seed = 0; seed < 20; seed++) {
      const both = boardOf(2, strength, '.xxxx', '', '', '.oooo');
      gomokuAiMove(both, createRng(seed));
      expect(both.winner).toBe(2);
      const threatened = boardOf(2, strength, 'oxxxx', '', '', '.ooo');
      expect(gomokuAiMove(threatened, createRng(seed))).toBe(5);
    }
  }
});
