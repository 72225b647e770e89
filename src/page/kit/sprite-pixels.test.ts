import { expect, test } from 'vitest';
import { modeDownscale, walkFrame } from './sprite-pixels';

test('shrinking keeps the commonest colour whole', () => {
  const red = [200, 10, 10, 255];
  const data = Uint8ClampedArray.from([...red, ...red, 0, 0, 0, 0, ...red]);
  const into = { width: 1, height: 1, data: new Uint8ClampedArray(4) };
  modeDownscale({ width: 2, height: 2, data }, into);
  expect([...into.data]).toEqual([200, 10, 10, 191]);
});

test('a walk can dwell on a frame and rise on another', () => {
  const timing = { order: [0, 3], durations: [3, 1], bob: [0, -2] };
  const frames = [0, 2.9, 3.1, 4].map((phase) => ({ ...walkFrame(timing, phase, 8, { frame: 0, bob: 0 }) }));
  expect(frames.map((f) => f.frame)).toEqual([0, 0, 3, 0]);
  expect(frames[2]!.bob).toBe(-2);
});
