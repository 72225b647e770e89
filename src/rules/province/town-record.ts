/** The books of a settlement: its people, stores, treasury and garrison. */
import { TOWN_STARTS } from '../../data/province/town-works';
import { hashWithSeed, round } from '../base/rng';
import type { EconomyState, TownEconomy, TownGood } from '../records/province';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { statureOf } from '../world/village';

/** Rations a day. A soldier eats for nearly two. */
export const RESIDENT_RATION = 0.02;
export const SOLDIER_RATION = 0.035;
const STARTING_FOOD_DAYS = 45;
const POPULATION_SPREAD = 120;
const LEAST_TREASURY = 900;
const TREASURY_SPREAD = 700;
const STARTING_SECURITY = 80;

/**
 * Hands out the stored object, created on first use, so callers may change it in place.
 */
export function ensureEconomy(state: Pick<GameState, 'economy' | 'day'>): EconomyState {
  state.economy ??= {
    towns: {},
    lastDay: state.day - 1,
    shipments: [],
    serial: 0,
    reports: [],
    embargoes: [],
    rulerDeaths: [],
  };
  return state.economy;
}

/** Seeded by the world, so it does not matter who asks first. */
export function ensureTownEconomy(state: GameState, villageId: string): TownEconomy {
  const { towns } = ensureEconomy(state);
  towns[villageId] ??= foundTown(state, villageId);
  return towns[villageId];
}

function foundTown(state: GameState, villageId: string): TownEconomy {
  const node = nodeOf(state, villageId);
  // A settlement without a map node starts with the figures of a town.
  const start = TOWN_STARTS[node ? statureOf(node) : 'town'];
  const hash = hashWithSeed(villageId, state.seed);
  // One hash sets both spreads, so the same seed and id found the same town again. With a hash of
  // 1000, the population gains 1000 % 120 = 40 and the treasury is 900 + 1000 % 700 = 1200.
  const town: TownEconomy = {
    population: start.population + (hash % POPULATION_SPREAD),
    food: 0,
    gold: LEAST_TREASURY + (hash % TREASURY_SPREAD),
    troops: start.troops,
    training: start.training,
    security: STARTING_SECURITY,
    goods: { timber: 30, ore: 20, cloth: 25 },
    works: { fields: 0, granary: 0, market: 0, barracks: 0, roads: 0 },
    hunger: 0,
    armyHunger: 0,
    unrestUntil: 0,
    disasterUntil: 0,
    productionFactor: 1,
    deaths: 0,
    deserters: 0,
  };
  // Food is filled in last because the need depends on the population and troops just set. 1000
  // residents and 100 soldiers eat 20 + 3.5 = 23.5 rations a day, so they start with about 1057.
  town.food = round(townDailyNeed(town) * STARTING_FOOD_DAYS);
  return town;
}

/** Rations. */
export function townDailyNeed({ population, troops }: Pick<TownEconomy, 'population' | 'troops'>): number {
  return population * RESIDENT_RATION + troops * SOLDIER_RATION;
}

export function townFoodDays(town: Pick<TownEconomy, 'population' | 'troops' | 'food'>): number {
  // Whole days only: 500 rations at 23.5 a day last 21. The lower bound of 0.01 prevents a
  // division by zero where nobody is left to eat.
  return Math.floor(town.food / Math.max(0.01, townDailyNeed(town)));
}

/** Empty for a place that is on no map. */
export function townLordId(state: Pick<GameState, 'overworld'>, villageId: string): string {
  // validateShipment takes the empty string as having no ruler and refuses the trade.
  return nodeOf(state, villageId)?.lordId ?? '';
}

export function isOwnTown(state: Pick<GameState, 'overworld' | 'ownedFaction'>, villageId: string): boolean {
  // Without a faction of their own, the player owns no town, whatever its lord id.
  return state.ownedFaction !== null && state.ownedFaction === townLordId(state, villageId);
}

export function townStock(town: TownEconomy, good: TownGood): number {
  return good === 'food' ? town.food : town.goods[good];
}

export function adjustTownStock(town: TownEconomy, good: TownGood, delta: number): void {
  // Stock stops at zero and the shortfall is dropped silently: taking 50 from 30 leaves 0. Callers
  // must check beforehand that enough is there, as dispatchShipment does with its reserve.
  const stock = Math.max(0, townStock(town, good) + delta);
  if (good === 'food') town.food = stock;
  else town.goods[good] = stock;
}
