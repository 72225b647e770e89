/*
 * Pins both edges of the night to the minute, and shows that a day fraction of 1 still counts as
 * night.
 */
import { expect, test } from 'vitest';
import { streetArena } from './duel-grounds';

test('steel drawn after dusk and before dawn is drawn at night', () => {
  const at = (hour: number, minute: number) => streetArena((60 * hour + minute) / 1440);
  expect([at(17, 59), at(18, 0), at(5, 59), at(6, 0), streetArena(1)]).toEqual([
    'street',
    'night',
    'night',
    'street',
    'night',
  ]);
});
