/*
 * Pins the borders of the day's four parts, with hours given as fractions of a day.
 */
import { expect, test } from 'vitest';
import { daySlotAt } from './calendar';

// Counted from rising at five, 23.5 is hour 18.5, in the last quarter.
test.each([
  [0, 'night'],
  [3, 'night'],
  [6, 'morning'],
  [12, 'midday'],
  [18, 'evening'],
  [22, 'evening'],
  [23.5, 'night'],
])('at %d o’clock people are about their %s', (hour, slot) => {
  expect(daySlotAt(hour / 24)).toBe(slot);
});
