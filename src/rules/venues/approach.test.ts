/*
 * Follows finished talks through scoreOfTalk into checkFromScore, with degrees chosen near the
 * edges: a win at 0.625 scores 0.6 + 0.25 = 0.85, just critical.
 */
import { expect, it } from 'vitest';
import { checkFromScore, scoreOfTalk } from './approach';

it.each([
  [{ won: true, degree: 0.625 }, 'critical-success', 100],
  [{ won: true, degree: 0 }, 'success', 75],
  [{ won: false, degree: 1 }, 'failure', 35],
  [{ won: false, degree: 0.4 }, 'disaster', 10],
] as const)('counts a talk of %o as a %s', (talk, tier, total) => {
  expect(checkFromScore(scoreOfTalk(talk), 55)).toMatchObject({ tier, total, roll: 50 });
});
