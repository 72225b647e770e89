/*
 * Pins the walk phase to distance covered rather than elapsed time, and checks that the acts of a
 * stroke join at equal lean.
 */
import { expect, test } from 'vitest';
import { actLeanShear, createWalkPhaseTracker } from './character-motion';

test('steps follow the ground covered, not the time', () => {
  const tracker = createWalkPhaseTracker();
  const at = (x: number, time: number, moving = true) => tracker.sample('walker', { x, y: 0 }, moving, time);
  expect(at(0, 0)).toBe(0);
  expect(at(25, 0.1)).toBe(2);
  expect(at(50, 0.3), 'seen again after a while').toBe(2);
  expect(at(110, 0.4), 'a jump is no step').toBe(2);
  // The ignored jump still moved the stored position, so just 20 counts: 2 + 8 × 20 / 100 = 3.6.
  expect(at(130, 0.5)).toBeCloseTo(3.6);
  expect(at(130, 0.6, false), 'standing').toBe(0);
});

test('a stroke sways without a jump between its acts', () => {
  expect(actLeanShear('windup', 1)).toBeCloseTo(actLeanShear('swing', 0));
  expect(actLeanShear('swing', 1)).toBeCloseTo(actLeanShear('recover', 0));
  expect(actLeanShear('recover', 1)).toBeCloseTo(0);
});
