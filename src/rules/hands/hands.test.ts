/*
 * Checks the hand skills by playing them as a player would: a state is made, moved by small calls,
 * and looked at after each stage. The balance, the bowl and the brush keep a state that their
 * functions change, so the order of calls within those tests matters. Timing, panning and heaving
 * are plain sums, checked at their limits and with skill or difficulty out of range.
 */
import { expect, test } from 'vitest';
import { newWeighState, recordBalance, toggleReferenceWeight, turnZeroScrew } from './balance';
import { advanceSeal, fitFragment, isWhole, newMendState } from './bowl';
import { guideBrush, isAtStart, newWriting, traceTo } from './brush';
import { gradeHeave, heavedLoad, heaveTask, strikerAt } from './heaving';
import { moverAt, panScore, panTargetOffset, timingScore } from './movements';

test('a practised hand is forgiven more', () => {
  for (const [offset, skill, score] of [
    [0, 0, 1],
    [0.19, 0, 0],
    [-0.1, 0, 0.474],
    [0.1, 100, 0.697],
    [0.1, 255, 0.697],
    [0.1, -40, 0.474],
  ] as const)
    expect(timingScore(offset, skill), `${offset} at ${skill}`).toBeCloseTo(score, 3);
  expect([0, 0.75, 1.5, 2.25].map((phase) => moverAt(phase).toFixed(6))).toEqual(
    [0, 0.5, 1, 0.5].map((p) => p.toFixed(6)),
  );
  expect(panScore(panTargetOffset(5), 5, 0)).toBe(1);
  expect(panScore(panTargetOffset(5) + 0.38, 5, 0)).toBeCloseTo(0);
  // At skill 100 the window is 0.38 + 0.3 = 0.68, and 0.34 is half of it.
  expect(panScore(panTargetOffset(5) + 0.34, 5, 100)).toBeCloseTo(0.5);
});

test('three parcels are weighed once the balance is honest', () => {
  const weigh = newWeighState();
  toggleReferenceWeight(weigh, 4);
  turnZeroScrew(weigh, 2);
  // Neither a weight before the zeroing nor a turn of 2 has any effect.
  expect([weigh.weights, weigh.zero]).toEqual([[], 0]);
  // Nine turns stop at 6; four back give 2, which is refused, and 3 is accepted. The zeroing
  // itself adds no measure.
  for (let i = 0; i < 9; i++) turnZeroScrew(weigh, 1);
  expect(weigh.zero).toBe(6);
  for (let i = 0; i < 4; i++) turnZeroScrew(weigh, -1);
  expect(recordBalance(weigh)).toBe(false);
  turnZeroScrew(weigh, 1);
  expect(recordBalance(weigh)).toBe(true);
  expect(weigh).toMatchObject({ stage: 1, measures: [] });

  // Neither call may leave a trace: the measures below are the bare sums, such as 1 + 4 + 8 = 13.
  turnZeroScrew(weigh, -1);
  toggleReferenceWeight(weigh, 3);
  for (const [wrong, right] of [
    [32, [1, 4, 8]],
    [8, [1, 2, 4]],
    [2, [1, 4, 16]],
  ] as const) {
    toggleReferenceWeight(weigh, wrong);
    expect(recordBalance(weigh)).toBe(false);
    // The second toggle takes the wrong weight off again. The pan must also be empty after a
    // success, or toggling 1 in the next round would remove it.
    toggleReferenceWeight(weigh, wrong);
    for (const weight of right) toggleReferenceWeight(weigh, weight);
    expect(recordBalance(weigh)).toBe(true);
  }
  expect(weigh).toMatchObject({ measures: [13, 7, 21], weights: [], done: true });
});

test('a piece slips into its place from 38 pixels away, and only the whole bowl is sealed', () => {
  const mend = newMendState();
  const [first] = mend.pieces;
  Object.assign(first!, { x: 400 + 38.5, y: 170 });
  expect(fitFragment(mend, 0)).toBe(false);
  first!.x = 400 + 38;
  expect(fitFragment(mend, 0)).toBe(true);
  expect(fitFragment(mend, 0)).toBe(false);
  // Piece 3 is left out of place, so the bowl is not whole and the sealing that follows must stay
  // at 0.
  for (const piece of mend.pieces.slice(1, 3)) Object.assign(piece, { x: piece.homeX, y: piece.homeY });
  for (const index of [1, 2, 3, 4]) fitFragment(mend, index);
  advanceSeal(mend, 0.1);
  expect([isWhole(mend), mend.sealed]).toEqual([false, 0]);
  Object.assign(mend.pieces[3]!, { x: 490, y: 260 });
  fitFragment(mend, 3);
  // The seal gained in the first call has to survive NaN and a negative time.
  for (const seconds of [0.5, Number.NaN, -1]) advanceSeal(mend, seconds);
  expect(mend.sealed).toBeCloseTo(0.025);
});

test('a stroke is judged by how straight it is drawn, and nobody leaps over a part of it', () => {
  const writing = newWriting();
  expect(isAtStart(writing, { x: 310, y: 191 })).toBe(false);
  expect(isAtStart(writing, { x: 310, y: 190 })).toBe(true);
  // A leap ahead to x 400 earns no progress; the small steps of 20 below do.
  traceTo(writing, { x: 400, y: 125 });
  expect(writing.progress).toBe(0);
  // Drawn 15 pixels beside the line throughout, which costs a fifth of the mark.
  for (let x = 310; x <= 590; x += 20) traceTo(writing, { x, y: 125 + 15 });
  expect(writing.step).toBe(1);
  expect(writing.marks[0]).toBeCloseTo(0.8);
  // The guided brush finishes the two strokes that remain, each with a full mark.
  for (let i = 0; i < 200; i++) guideBrush(writing, 0.05);
  expect([writing.step, writing.marks.slice(1)]).toEqual([3, [1, 1]]);
});

// Difficulty is held to 0 to 100. A striker 0.2 off is within the good half of 0.27 at 0 but
// outside 0.16 at 100; at 40 the perfect half is 0.118, so 0.12 just misses it.
test.each([
  [-20, 0.5, 'perfect'],
  [150, 0.5, 'perfect'],
  [0, 0.7, 'good'],
  [100, 0.7, 'miss'],
  [0, 0, 'miss'],
  [40, 0.5 + 0.12, 'good'],
] as const)('at difficulty %i a heave with the striker at %f is %s', (difficulty, striker, grade) => {
  expect(gradeHeave(heaveTask(difficulty), striker)).toBe(grade);
});

test('the striker crosses the middle twice, and the load grows with what was lifted', () => {
  const task = heaveTask(0);
  const cycle = 1 / task.speed;
  expect([0, 0.25, 0.5, 0.75].map((part) => strikerAt(task, part * cycle).toFixed(3))).toEqual([
    '0.000',
    '0.500',
    '1.000',
    '0.500',
  ]);
  // Summed as 6 + 0 + 6 tenths, then divided by 10.
  expect(heavedLoad(['good', 'miss', 'good'])).toBeCloseTo(1.2);
  // Five bales are five, in whatever order they were lifted.
  expect(heavedLoad(['good', 'good', 'good', 'perfect', 'perfect', 'good', 'good'])).toBe(5);
});
