/*
 * Presses random trading buttons thousands of times and checks after each press what must hold
 * whatever the order. The seeded generator picks both the action and its arguments, so a failing
 * run can be repeated. The main measure is `worth`, the purse plus the resale value of gear and
 * cargo in this one market, which no press may raise.
 */
import { expect, it } from 'vitest';
import { FOOD_GOODS, GIFT_GOODS } from '../../data/holdings/counter-goods';
import { HORSES } from '../../data/holdings/horses';
import { ITEMS } from '../../data/holdings/items';
import { TRADE_GOODS } from '../../data/holdings/trade-goods';
import { BOOKS } from '../../data/people/training';
import { createRng } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import type { Village, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { buyBook } from './books';
import { cargoCapacity, cargoLoad, sellGoods, takeOnGoods } from './cargo';
import { buyFood, buyGift } from './counter-goods';
import { buyItem, equipItem, findItem, sellItem, unequipSlot } from './equipment';
import { buyHorse, setMount } from './horses';
import { marketQuotes } from './prices';

/**
 * Only these three fields are filled in, and the cast hides the rest; a rule that reads more of a
 * village would find it undefined.
 */
const marketAt = ({ villageId, archetype, name }: WorldNode): Village =>
  ({ id: villageId, archetype, name }) as Village;

it('keeps purse, bundle and load in order, whatever is pressed', () => {
  const rng = createRng(11);
  const state = Object.assign(sampleRealm(3, 2), { coin: 30_000, energy: 20, cargo: {}, mount: null, horses: [] });
  const here = marketAt(nodeOf(state, state.currentVillageId)!);
  const [items, goods, horses] = [ITEMS, TRADE_GOODS, HORSES].map((rows) => rows.map(({ id }) => id));
  // Each entry draws its arguments when it is pressed, not when the list is made.
  const presses = [
    () => buyItem(state, rng.pick(items!)),
    () => sellItem(state, rng.pick(items!)),
    () => equipItem(state, rng.pick(items!)),
    () => unequipSlot(state, rng.pick(['weapon', 'armor', 'charm'] as const)),
    () => {
      const taken = takeOnGoods(state, here, rng.pick(goods!), rng.int(1, 4));
      // Capacity depends on the mount, so the load is compared right after goods were taken on,
      // and only if that succeeded.
      if (taken.ok) expect(cargoLoad(state)).toBeLessThanOrEqual(cargoCapacity(state));
    },
    () => sellGoods(state, here, rng.pick(goods!), rng.int(1, 4)),
    () => buyHorse(state, rng.pick(horses!)),
    () => setMount(state, rng.pick([null, ...horses!])),
    () => buyBook(state, rng.pick([...BOOKS]).id),
    () => buyGift(state, rng.pick([...GIFT_GOODS]).id),
    () => buyFood(state, rng.pick([...FOOD_GOODS]).id),
  ];
  for (let press = 0; press < 4000; press++) {
    // Refilled before `before` is measured, or the new coin would count as a gain. It keeps
    // purchases affordable through the run.
    if (press % 400 === 0) state.coin = 30_000;
    const before = worth(state, here);
    rng.pick(presses)();
    // Nothing that is bought and sold again in one place makes anybody richer.
    expect(worth(state, here)).toBeLessThanOrEqual(before);
    expect(state.coin).toBeGreaterThanOrEqual(0);
    expect(state.energy).toBeGreaterThanOrEqual(0);
    // An item can be owned only once, and the next check demands that whatever is worn is still
    // owned, also after a sale.
    expect(new Set(state.inventory).size).toBe(state.inventory.length);
    for (const worn of Object.values(state.equipped)) expect(state.inventory).toContain(worn);
  }
});

/** The purse, and what all that can be sold here would bring. */
function worth({ coin, inventory, cargo, day, seed, person }: GameState, market: Village): number {
  // An item priced 15 counts as 7, the half rounded down. Books, gifts, food and horses count for
  // nothing, so buying them can only lower the sum.
  const gear = inventory.reduce((sum, id) => sum + Math.floor(findItem(id)!.price / 2), 0);
  const goods = marketQuotes(market, day, seed, person).reduce(
    (sum, { good, sell }) => sum + sell * (cargo[good.id] ?? 0),
    0,
  );
  return coin + gear + goods;
}
