/*
 * Plays whole lifts through the stage resolver by aiming the marker at a wanted grade, then checks
 * suspicion, end status and tier. It also pins that a settled lift takes no further touch and an
 * open one cannot be summed up.
 */
import { expect, it, test } from 'vitest';
import {
  type PickpocketState,
  pickpocketTier,
  pickpocketWindows,
  resolvePickpocketStage,
  summarizePickpocket,
} from './pickpocket';

const lift = (edge: number): PickpocketState => ({
  edge,
  stageIndex: 0,
  suspicion: 0,
  qualities: [],
  status: 'ongoing',
});
const MIDDLE = 0.5;
const FAR_LEFT = 0;

/** Stops the marker where it earns these grades, until the lift is settled. */
function play(edge: number, grades: string): PickpocketState {
  const state = lift(edge);
  for (const grade of grades) {
    // A lift can be blown before its grades run out, and another touch would throw.
    if (state.status !== 'ongoing') break;
    const { clean, graze } = pickpocketWindows(edge, state.stageIndex);
    // A graze is aimed halfway between the two half-widths. The far left is 0.5 from the middle,
    // beyond even the widest graze here, 0.444 at edge 40 on the first moment.
    resolvePickpocketStage(state, { c: MIDDLE, g: MIDDLE + (clean + graze) / 2, m: FAR_LEFT }[grade]!);
  }
  return state;
}

// With edge −40 a miss costs 9 + 36 = 45, so two misses and two clean touches come to 108, held at
// 100.
it.each([
  // edge, grades, suspicion, end, tier
  [0, 'cccc', 28, 'clean', 'success'],
  [40, 'cccc', 20, 'clean', 'critical-success'],
  [39, 'cccc', 20.2, 'clean', 'success'],
  [0, 'cgcc', 44, 'clean', 'success'],
  [0, 'mccc', 60, 'clean', 'mixed'],
  [-40, 'mmcc', 100, 'blown', 'failure'],
  [-40, 'mggc', 100, 'blown', 'failure'],
  [40, 'mmmc', 96.8, 'clean', 'mixed'],
  [40, 'mmmg', 100, 'blown', 'failure'],
])('with an edge of %i the touches %s leave a suspicion of %f: %s, %s', (edge, grades, suspicion, status, tier) => {
  const state = play(edge, grades);
  expect(state.suspicion).toBeCloseTo(suspicion, 5);
  expect(state.status).toBe(status);
  expect(pickpocketTier(summarizePickpocket(state))).toBe(tier);
});

test('a lift is settled once, and only then summed up', () => {
  const state = play(0, 'ccc');
  expect(() => summarizePickpocket(state)).toThrow('cutpurse not settled');
  resolvePickpocketStage(state, MIDDLE);
  expect(() => resolvePickpocketStage(state, MIDDLE)).toThrow('cutpurse already settled');
});
