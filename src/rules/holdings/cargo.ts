/** The goods that the player carries from market to market. */
import { TOO_WEARY_TEXT } from '../../data/holdings/energy-costs';
import { refuse } from '../base/answers';
import type { Village } from '../records/world';
import type { GameState } from '../state';
import { energyCost, hasEnergy, spendEnergy } from './energy';
import { findHorse } from './horses';
import { buyPriceAt, findGood, findTradeGood, sellPriceAt } from './prices';

/**
 * The optional `reason` on success lets a caller read it without first checking `ok`.
 */
type TradeResult = { ok: true; total: number; reason?: undefined } | { ok: false; reason: string };

/** What one person can carry on foot. */
const ON_FOOT = 6;
const UNKNOWN_GOODS = 'No such goods.';

type Carrier = Pick<GameState, 'cargo' | 'mount'>;

/**
 * Without a horse that findHorse knows, the capacity is the bare 6.
 */
export function cargoCapacity({ mount }: Pick<GameState, 'mount'>): number {
  return ON_FOOT + (findHorse(mount)?.cargo ?? 0);
}

/**
 * Measured in bulk, not in pieces; an id that findGood does not know weighs nothing.
 */
export function cargoLoad({ cargo }: Pick<GameState, 'cargo'>): number {
  return Object.entries(cargo).reduce((sum, [id, quantity]) => sum + (findGood(id)?.bulk ?? 0) * quantity, 0);
}

/**
 * All or nothing: each refusal comes before the first change, so a failed purchase leaves coin and
 * cargo as they were.
 */
export function buyGoods(state: GameState, village: Village, goodId: string, quantity: number): TradeResult {
  const good = findTradeGood(goodId);
  // Written as a negation so that NaN is refused too; `quantity < 1` would let it through.
  if (!good || !(quantity >= 1)) return refuse(UNKNOWN_GOODS);
  const total = buyPriceAt(good, village, state.day, state.seed, state.person) * quantity;
  if (state.coin < total) return refuse('Not enough mon.');
  if (cargoLoad(state) + good.bulk * quantity > cargoCapacity(state)) {
    return refuse('You cannot carry more. A packhorse would help.');
  }
  state.coin -= total;
  state.cargo[goodId] = (state.cargo[goodId] ?? 0) + quantity;
  return { ok: true, total };
}

export function sellGoods(state: GameState, village: Village, goodId: string, quantity: number): TradeResult {
  // Uses the same lookup as addCargo, not the one for buying, so whatever was taken as loot can be
  // sold.
  const good = findGood(goodId);
  if (!good || !(quantity >= 1)) return refuse(UNKNOWN_GOODS);
  // Asking for more than is carried refuses the whole sale instead of selling the rest.
  const left = (state.cargo[goodId] ?? 0) - quantity;
  if (left < 0) return refuse('You carry none to sell.');
  const total = sellPriceAt(good, village, state.day, state.seed, state.person) * quantity;
  state.coin += total;
  // A good that is sold out loses its entry, so no zero stays behind in the cargo.
  if (left > 0) state.cargo[goodId] = left;
  else delete state.cargo[goodId];
  return { ok: true, total };
}

/** Loot: takes as many as still find room, and returns how many that were. */
export function addCargo(state: Carrier, goodId: string, count: number): number {
  const good = findGood(goodId);
  if (!good || !(count >= 1)) return 0;
  // With 3 of 6 in use and a bulk of 2, the room is 1.5, so one piece fits. An overfull load makes
  // this negative, which the next line turns into 0.
  const room = Math.floor((cargoCapacity(state) - cargoLoad(state)) / good.bulk);
  const added = Math.max(0, Math.min(Math.floor(count), room));
  if (added > 0) state.cargo[goodId] = (state.cargo[goodId] ?? 0) + added;
  return added;
}

/** What setting out costs: a journey begins with the first good of an empty load. */
export const setOutCost = (state: Pick<GameState, 'cargo'>): number =>
  cargoLoad(state) === 0 ? energyCost('trade-run') : 0;

/** Buys as `buyGoods` does, and sets out with the first load. */
export function takeOnGoods(state: GameState, village: Village, goodId: string, quantity: number): TradeResult {
  // Must be read before buying: afterwards the load is no longer empty and the cost would come out
  // as 0.
  const cost = setOutCost(state);
  if (!hasEnergy(state, cost)) return refuse(TOO_WEARY_TEXT);
  const bought = buyGoods(state, village, goodId, quantity);
  // A refused purchase costs no energy.
  if (bought.ok) spendEnergy(state, cost);
  return bought;
}
