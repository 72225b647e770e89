import { expect, it } from 'vitest';
import { FOOD_GOODS, GIFT_GOODS } from '../../data/holdings/counter-goods';
import { HORSES } from '../../data/holdings/horses';
import { ITEMS } from '../../data/holdings/items';
import { TRADE_GOODS } from '../../data/holdings/trade-goods';
import { BOOKS } from '../../data/people/training';
import { DAYS_PER_SEASON } from '../base/calendar';
import { createRng } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import type { Village, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { nodeOf, tileDistance, travelDays } from '../world/places';
import { buyBook } from './books';
import { cargoCapacity, cargoLoad, checkMount, isFromElsewhere, sellGoods, takeOnGoods } from './cargo';
import { buyFood, buyGift } from './counter-goods';
import { refillEnergy } from './energy';
import { buyItem, equipItem, findItem, sellItem, unequipSlot } from './equipment';
import { buyHorse, mountSpeed, setMount } from './horses';
import { marketQuotes } from './prices';
import { bestOutlet } from './trade-routes';

const marketAt = ({ villageId, archetype, name }: WorldNode): Village =>
  ({ id: villageId, archetype, name }) as Village;

/** Goes by nothing but what the rows of the stores say: where each good is wanted, and what can be paid and carried. */
class Trader {
  at: WorldNode;

  constructor(readonly state: GameState) {
    this.at = nodeOf(state, state.currentVillageId)!;
  }

  private travel(to: WorldNode): void {
    const days = travelDays(tileDistance(this.at.pos, to.pos), mountSpeed(this.state.mount));
    for (let day = 0; day < days; day++) if (++this.state.day % DAYS_PER_SEASON === 0) refillEnergy(this.state);
    this.at = to;
    this.state.visitedIds.push(to.villageId);
  }

  run(): void {
    const { state } = this;
    const here = marketAt(this.at);
    const offers = marketQuotes(here, state.day, state.seed, state.person).flatMap(({ good, buy }) => {
      const outlet = bestOutlet(state, here, good);
      const count = Math.min(Math.floor(state.coin / buy), Math.floor(cargoCapacity(state) / good.bulk));
      return outlet && count ? [{ good, outlet, count, daily: (outlet.gain * count) / outlet.days }] : [];
    });
    const best = offers.sort((a, b) => b.daily - a.daily)[0];
    const near = [...state.overworld.nodes].sort(
      (a, b) => tileDistance(a.pos, this.at.pos) - tileDistance(b.pos, this.at.pos),
    )[1]!;
    if (!best || !takeOnGoods(state, here, best.good.id, best.count).ok) {
      this.travel(near);
      return;
    }
    this.travel(best.outlet.market);
    sellGoods(state, marketAt(this.at), best.good.id, best.count);
  }
}

function traderWith(seed: number, coin: number): Trader {
  const state = sampleRealm(seed, 2);
  return new Trader(Object.assign(state, { coin, energy: 20, cargo: {}, mount: null, horses: [] }));
}

function earnedBy(trader: Trader, days: number): number {
  const { coin, day } = trader.state;
  while (trader.state.day < day + days) trader.run();
  return trader.state.coin - coin;
}

it.each([1, 7, 19, 40])(
  'feeds whoever reads the prices, by what they carry and not by what they own: world %i',
  (seed) => {
    const newcomer = traderWith(seed, 400);
    expect(earnedBy(newcomer, 30)).toBeGreaterThan(600);

    const season = 3 * DAYS_PER_SEASON;
    const onFoot = earnedBy(traderWith(seed, 10_000), season);
    expect(earnedBy(traderWith(seed, 10_000_000), season)).toBe(onFoot);

    const rider = traderWith(seed, 12_000);
    buyHorse(rider.state, 'packhorse');
    expect(earnedBy(rider, season)).toBeGreaterThan(2 * onFoot);
  },
);

it('tells of prices only where one has been', () => {
  const { state, at } = traderWith(1, 400);
  const wanted = () =>
    marketQuotes(marketAt(at), 0, state.seed, state.person).filter(({ good }) => bestOutlet(state, marketAt(at), good));
  state.visitedIds = [];
  expect(wanted()).toEqual([]);
  state.visitedIds = state.overworld.nodes.map(({ villageId }) => villageId);
  expect(wanted()).not.toEqual([]);
});

it('tells a trade from a purchase that is handed back', () => {
  const { state, at } = traderWith(1, 4000);
  const [here, away] = [marketAt(at), marketAt(state.overworld.nodes.find((node) => node !== at)!)];
  state.cargo['hunt-meat'] = 1;
  expect(takeOnGoods(state, here, 'trade-salt', 2).ok).toBe(true);
  expect(isFromElsewhere(state, here, 'trade-salt')).toBe(false);
  expect(isFromElsewhere(state, away, 'trade-salt')).toBe(true);
  expect(isFromElsewhere(state, here, 'hunt-meat')).toBe(true);
});

it('keeps purse, bundle and load in order, whatever is pressed', () => {
  const rng = createRng(11);
  const { state, at } = traderWith(3, 30_000);
  const here = marketAt(at);
  const [items, goods, horses] = [ITEMS, TRADE_GOODS, HORSES].map((rows) => rows.map(({ id }) => id));
  const ride = (mount: string | null): void => void (checkMount(state, mount).ok && setMount(state, mount));
  const presses = [
    () => buyItem(state, rng.pick(items!)),
    () => sellItem(state, rng.pick(items!)),
    () => equipItem(state, rng.pick(items!)),
    () => unequipSlot(state, rng.pick(['weapon', 'armor', 'charm'] as const)),
    () => takeOnGoods(state, here, rng.pick(goods!), rng.int(1, 4)),
    () => sellGoods(state, here, rng.pick(goods!), rng.int(1, 4)),
    () => buyHorse(state, rng.pick(horses!)),
    () => ride(rng.pick([null, ...horses!])),
    () => buyBook(state, rng.pick([...BOOKS]).id),
    () => buyGift(state, rng.pick([...GIFT_GOODS]).id),
    () => buyFood(state, rng.pick([...FOOD_GOODS]).id),
  ];
  for (let press = 0; press < 4000; press++) {
    if (press % 400 === 0) state.coin = 30_000;
    const before = worth(state, here);
    rng.pick(presses)();
    // Nothing that is bought and sold again in one place makes anybody richer.
    expect(worth(state, here)).toBeLessThanOrEqual(before);
    expect(state.coin).toBeGreaterThanOrEqual(0);
    expect(state.energy).toBeGreaterThanOrEqual(0);
    expect(cargoLoad(state)).toBeLessThanOrEqual(cargoCapacity(state));
    expect(new Set(state.inventory).size).toBe(state.inventory.length);
    for (const worn of Object.values(state.equipped)) expect(state.inventory).toContain(worn);
  }
});

/** The purse, and what all that can be sold here would bring. */
function worth({ coin, inventory, cargo, day, seed, person }: GameState, market: Village): number {
  const gear = inventory.reduce((sum, id) => sum + Math.floor(findItem(id)!.price / 2), 0);
  const goods = marketQuotes(market, day, seed, person).reduce(
    (sum, { good, sell }) => sum + sell * (cargo[good.id] ?? 0),
    0,
  );
  return coin + gear + goods;
}
