/*
 * Runs a show through one second of pause and checks that shake and flash die away while the blood
 * drops stay where they were.
 */
import { expect, test, vi } from 'vitest';
import { advanceBout, openBout } from '../../rules/combat/duel';
import type { FighterSpec } from '../../rules/records/duel';
import { emitBloodDrops } from './flecks';
import { createShow, moveShow } from './show';

const somebody: FighterSpec = {
  name: 'Somebody',
  gender: 'male',
  role: 'talvo',
  kenjutsu: 50,
  constitution: 50,
  healthFrac: 1,
  style: null,
  firstStrike: null,
  tenguLeap: false,
};

test('in a pause the picture comes to rest, and what flies about hangs in the air', () => {
  vi.stubGlobal('Image', class {});
  const bout = openBout({ mode: 'steel', arena: 'road', player: somebody, foe: somebody }, 5);
  advanceBout(bout, { move: 0, guard: null, deeds: [] }, 1 / 60);
  const show = createShow(bout, 'Spring', 0.5, 'road');
  Object.assign(show, { shake: 8, flash: 0.1 });
  emitBloodDrops(show.flecks, 500, 500, 1, 600);
  // A deep copy, because drops moved in place would still equal themselves.
  const flying = structuredClone(show.flecks.alive);
  // `dt` is 0 but `passed` goes on: at 26 a second, a shake of 8 is gone after about 0.31 seconds.
  for (let frame = 0; frame < 60; frame++) moveShow(show, 0, 1 / 60, 1);
  expect(show).toMatchObject({ shake: 0, flash: 0 });
  expect(show.flecks.alive).toEqual(flying);
});
