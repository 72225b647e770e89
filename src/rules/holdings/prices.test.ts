/*
 * Guards the promises of the market: buying and selling back at once must not earn money, prices
 * must move smoothly, and trade must respect the room in the cargo. Prices are computed from
 * place, day and seed without being stored, so the tests can ask for any day directly.
 */
import { expect, it } from 'vitest';
import { TRADE_GOODS } from '../../data/holdings/trade-goods';
import { sampleRealm } from '../days/sample-realm';
import { samplePerson } from '../family/sample-house';
import type { Archetype, Village } from '../records/world';
import { addCargo, buyGoods, cargoLoad, sellGoods } from './cargo';
import { buyPriceAt, localPrice, marketQuotes, priceDrift, seededUnit, sellPriceAt } from './prices';

const ARCHETYPES: Archetype[] = ['castle-town', 'market-town', 'farming-hamlet', 'fishing-village'];

it('never pays as much as it asks, not even to a merchant by blood', () => {
  const merchant = samplePerson({ blood: { lines: { chonin: 100 }, genes: null } });
  const plain = samplePerson({ blood: { lines: { nomin: 30 }, genes: null } });
  for (const archetype of ARCHETYPES) {
    const village = { id: `a ${archetype}`, archetype };
    // Steps of 7 days fall at different points of the 15-day drift periods, so prices between two
    // levels are tested as well.
    for (let day = 0; day < 120; day += 7) {
      for (const good of TRADE_GOODS) {
        const [buy, sell] = [buyPriceAt, sellPriceAt].map((price) => price(good, village, day, 9, merchant));
        expect(sell).toBeLessThan(buy!);
        // The merchant's blood lowers what he is asked, which narrows the gap that the line above
        // must still find open.
        expect(buy).toBeLessThan(buyPriceAt(good, village, day, 9, plain));
      }
    }
  }
});

it('lets prices glide from one fortnight to the next', () => {
  const village = { id: 'v1', archetype: 'post-town' } as const;
  // Repeats the drift formula for one period: a unit value centred on 0 and stretched to 0.1 on
  // each side of 1.
  const level = (step: number) => 1 + (seededUnit(`drift:v1:trade-tea:${step}`, 5) - 0.5) * 0.2;
  expect(priceDrift(village, 'trade-tea', 30, 5)).toBeCloseTo(level(2), 10);
  // Day 30 opens period 2. Day 36 lies 6 of 15 days into it, so the price has gone 0.4 of the way
  // to the level of period 3.
  expect(priceDrift(village, 'trade-tea', 36, 5)).toBeCloseTo(level(2) * 0.6 + level(3) * 0.4, 10);
  expect(localPrice(TRADE_GOODS[0]!, village, 30, 5)).toBe(localPrice(TRADE_GOODS[0]!, village, 30, 5));
});

it('fills a traveller with three bales of rice, and buys them back', () => {
  const state = sampleRealm(1);
  const village = state.villages[state.currentVillageId]! as Village;
  state.coin = 10_000;
  // Quotes keep the order of the goods table, and rice must stand first there for these prices to
  // fit the trades below.
  const { buy, sell } = marketQuotes(village, state.day, state.seed, state.person)[0]!;
  expect(buyGoods(state, village, 'trade-rice', 4).reason).toMatch('A packhorse would help.');
  expect(buyGoods(state, village, 'trade-rice', 3)).toEqual({ ok: true, total: 3 * buy });
  // `addCargo` returns how much found room: nothing beside three bales of rice, and two of five
  // pelts once two bales are sold.
  expect(addCargo(state, 'trade-tea', 1)).toBe(0);
  expect(sellGoods(state, village, 'trade-rice', 2)).toEqual({ ok: true, total: 2 * sell });
  expect(addCargo(state, 'hunt-bear-pelt', 5)).toBe(2);
  expect(cargoLoad(state)).toBe(6);
  expect(sellGoods(state, village, 'trade-rice', 1).ok).toBe(true);
  // The last bale leaves no entry of 0 behind.
  expect(state.cargo).toEqual({ 'hunt-bear-pelt': 2 });
});
