/*
 * Plays contests to their end with invented frame costs: the loop asks whose turn it is, notes a
 * cost for that way and goes on until there is a winner.
 */
import { expect, test } from 'vitest';
import { startContest } from './two-ways';

const SCREEN = 1 / 60;

// Equal work falls to the canvas, since the card must stay under 0.9 × 225 = 202.5 ms.
test.each([
  ['less work and as many frames', { card: [2, SCREEN], canvas: [5, SCREEN] }, 'card'],
  ['as much work', { card: [5, SCREEN], canvas: [5, SCREEN] }, 'canvas'],
  ['less work for the script, but the card itself is slow', { card: [2, 2 * SCREEN], canvas: [5, SCREEN] }, 'canvas'],
] as const)('%s: the %o', (_, costs, best) => {
  const contest = startContest();
  const drawn = { card: 0, canvas: 0 };
  while (!contest.winner()) {
    const way = contest.next();
    const frame = drawn[way]++;
    // The first frames of both are dear, and somebody may leave the page for a while.
    const [ms, seconds] = frame < 10 ? [80, 0.1] : frame === 30 ? [900, 4] : costs[way];
    contest.note(way, ms, seconds);
  }
  expect(contest.winner()).toBe(best);
  expect(contest.next()).toBe(best);
});
