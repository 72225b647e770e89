import { expect, test } from 'vitest';
import { jobArena, roadArenaFor, streetArena } from './duel-grounds';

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

test('a foe of the road keeps to his place', () => {
  const ids = Array.from({ length: 60 }, (_, n) => `actor-${n}`);
  expect(ids.map(roadArenaFor)).toEqual(ids.map(roadArenaFor));
  expect(new Set(ids.map(roadArenaFor))).toEqual(new Set(['road', 'riverbank']));
  expect([jobArena('gig-guard'), jobArena('any other')]).toEqual(['night', 'road']);
});
