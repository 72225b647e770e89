/*
 * Checks that the pictures of the series under wares/ and the goods in the data tables name
 * exactly the same paths, so that a missing picture fails and so does a surplus one.
 */
import { expect, test } from 'vitest';
import { UNIQUE_BLADES } from '../../src/data/holdings/blades';
import { FOOD_GOODS, GIFT_GOODS } from '../../src/data/holdings/counter-goods';
import { PANTRY_FOODS } from '../../src/data/holdings/crops';
import { HORSES } from '../../src/data/holdings/horses';
import { ITEMS } from '../../src/data/holdings/items';
import { HUNT_GOODS, TRADE_GOODS } from '../../src/data/holdings/trade-goods';
import { BOOKS } from '../../src/data/people/training';
import { picturesOf, SERIES } from '../catalogue';

test('whatever can be bought or owned has been drawn', async () => {
  const series = SERIES.filter((name) => name.startsWith('wares/'));
  const drawn = (await Promise.all(series.map(picturesOf))).flat().map(({ path }) => path);
  const goods = [
    ITEMS,
    UNIQUE_BLADES,
    TRADE_GOODS,
    HUNT_GOODS,
    PANTRY_FOODS,
    GIFT_GOODS,
    FOOD_GOODS,
    BOOKS,
    HORSES,
  ].flat();
  // Both lists are sorted but not thinned, so order doesn't matter while duplicates do.
  expect(drawn.sort()).toEqual(goods.map(({ id }) => `wares/${id}.png`).sort());
});
