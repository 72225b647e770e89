import { expect, test } from 'vitest';
import { householdTalkLine } from './household-talk';
import { samplePerson, sampleState } from './sample-house';

test('a spouse says the same all day, and in a month of evenings hardly anything twice', () => {
  const spouse = samplePerson({ id: 'spouse-1', gender: 'female' });
  const state = sampleState({ spouse });
  const evenings = Array.from({ length: 30 }, () => {
    state.day++;
    const line = householdTalkLine(state, spouse);
    expect(householdTalkLine(state, spouse)).toBe(line);
    return line;
  });
  expect(new Set(evenings).size).toBeGreaterThan(22);
});
