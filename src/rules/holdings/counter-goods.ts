/** Small things from the counter of a store: food that is eaten at once, and gifts to be carried. */
import { FOOD_GOODS, type FoodGood, GIFT_GOODS, type GiftGood } from '../../data/holdings/counter-goods';
import { type GateResult, refuse } from '../base/answers';
import { spendCoin } from '../base/money';
import { adjustClamped, FULL_HEALTH } from '../people/person';
import { buyPriceFor } from '../people/techniques';
import type { GameState } from '../state';

export function findGiftGood(id: string): GiftGood | undefined {
  return GIFT_GOODS.find((good) => good.id === id);
}

function findFood(id: string): FoodGood | undefined {
  return FOOD_GOODS.find((food) => food.id === id);
}

/** To be carried and given away later. */
export function buyGift(state: Pick<GameState, 'coin' | 'gifts' | 'person'>, id: string): GateResult {
  const good = findGiftGood(id);
  if (!good) return refuse('No such goods.');
  const paid = spendCoin(state, buyPriceFor(state.person, good.price));
  if (paid.ok) state.gifts.push(id);
  return paid;
}

/** Eaten at the counter. */
export function buyFood(state: Pick<GameState, 'coin' | 'person'>, id: string): GateResult {
  const food = findFood(id);
  if (!food) return refuse('No such goods.');
  const head = state.person;
  if (head.health >= FULL_HEALTH) return refuse('You are in perfect health.');
  const paid = spendCoin(state, buyPriceFor(head, food.price));
  if (paid.ok) adjustClamped(head, 'health', food.heal);
  return paid;
}
