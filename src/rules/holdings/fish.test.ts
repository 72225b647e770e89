/*
 * Checks the bite weights, an hour window past midnight and how long a catch keeps, against worked
 * numbers.
 */
import { expect, it } from 'vitest';
import { FISH_SPECIES } from '../../data/holdings/fish';
import type { GameState } from '../state';
import { biteWeight, freshFish, inHourWindow } from './fish';

it('lets sweetfish take the fly on a spring morning', () => {
  // Sweetfish match in everything: 3 * 2 * 2.5 * 2 = 30. The eel misses everything: 0.2 * 0.35 *
  // 0.5 * 0.4 = 0.014.
  const weights = FISH_SPECIES.map((species) => [species.id, biteWeight(species, 'river', 5, 7, 'fly', 0)] as const);
  const biting = weights.filter(([, weight]) => weight > 0).map(([id, weight]) => [id, Number(weight.toFixed(3))]);
  expect(biting).toEqual([
    ['ayu', 30],
    ['yamame', 6],
    ['iwana', 1.2],
    ['ugui', 1.2],
    ['koi', 1.2],
    ['unagi', 0.014],
  ]);
  expect([23, 2, 5, 5.1, 17.9].map((hour) => inHourWindow(hour, 18, 5))).toEqual([true, true, true, false, false]);
});

it('keeps a fish for three days, and a smoked one for a fortnight', () => {
  const fish = [
    { id: 1, species: 'ayu', cm: 20, day: 10, quality: 2 },
    { id: 2, species: 'ayu', cm: 20, day: 10, quality: 2, preserved: true },
  ];
  const ids = (day: number) => freshFish({ day, life: { fish } } as unknown as GameState).map(({ id }) => id);
  // Caught on day 10, the fresh fish has 3 - 2 = 1 day left on day 12; the smoked one has 14 - 13
  // = 1 on day 23.
  expect([12, 13, 23, 24].map(ids)).toEqual([[1, 2], [2], [2], []]);
});
