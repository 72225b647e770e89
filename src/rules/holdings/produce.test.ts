/*
 * Covers selling harvested produce: a sale needs a listed good and enough portions, and a refused
 * one costs nothing. The price depends on day and village, so the second check averages many of
 * them before comparing with the seed.
 */
import { expect, it } from 'vitest';
import { FARM_CROPS } from '../../data/holdings/crops';
import { findProduce, producePrice, sellProduce } from './produce';
import { sampleEstate } from './sample-estate';

const CASTLE = { id: 'ise', archetype: 'castle-town' } as const;
const HAMLET = { id: 'ise', archetype: 'farming-hamlet' } as const;

it('pays for what lies in the pantry, and never for more', () => {
  const state = sampleEstate({}, { coin: 10, pantry: { rice: 5, salt: 3 } });
  const price = producePrice(state, findProduce('rice')!, CASTLE);
  expect(sellProduce(state, CASTLE, 'rice', 6)).toBeNull();
  // Three salt are held, so this refusal comes from salt not counting as produce, not from a
  // shortage.
  expect(sellProduce(state, CASTLE, 'salt', 1)).toBeNull();
  expect(sellProduce(state, CASTLE, 'rice', 5)).toContain('Sold 5 Rice');
  // Rice sold out must vanish from the pantry; an entry left at 0 would fail.
  expect([state.coin, state.pantry]).toEqual([10 + 5 * price, { salt: 3 }]);
  expect(producePrice(state, findProduce('rice')!, HAMLET)).toBeLessThan(price);
});

it('pays more for the harvest of an unwatered field than its seed has cost', () => {
  const state = sampleEstate({}, {});
  for (const { id, seedCost, yield: portions } of FARM_CROPS) {
    const paid: number[] = [];
    // Days 0 to 115 in steps of five, in five villages, put 120 prices behind the average of a
    // crop.
    for (state.day = 0; state.day < 120; state.day += 5) {
      for (const village of ['a', 'b', 'c', 'd', 'e']) {
        paid.push(portions * producePrice(state, findProduce(id)!, { id: village, archetype: 'castle-town' }));
      }
    }
    expect(paid.reduce((sum, one) => sum + one, 0) / paid.length, id).toBeGreaterThan(seedCost);
  }
});
