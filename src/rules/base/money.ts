/** Money: how it is written, what the purse can bear, and the small things bought with it. */
import { FOOD_GOODS, type FoodGood, GIFT_GOODS, type GiftGood } from '../../data/holdings/counter-goods';
import { buyPriceFor } from '../people/techniques';
import type { GameState } from '../state';
import { type GateResult, refuse } from './answers';

const MON_PER_RYO = 4000;
export const FULL_HEALTH = 100;

/** "2 両 2,000 文" */
export function formatMon(amount: number): string {
  const total = Math.max(0, Math.floor(amount));
  const ryo = Math.floor(total / MON_PER_RYO);
  const mon = total % MON_PER_RYO;
  if (ryo === 0) return `${grouped(mon)} 文`;
  return mon === 0 ? `${grouped(ryo)} 両` : `${grouped(ryo)} 両 ${grouped(mon)} 文`;
}

function grouped(amount: number): string {
  return amount.toLocaleString('en-US');
}

/** Null while the purse covers it. */
export const purseShortReason = ({ coin }: Pick<GameState, 'coin'>, amount: number): string | null =>
  coin < amount ? 'Not enough mon.' : null;

export function spendCoin(state: Pick<GameState, 'coin'>, amount: number): GateResult {
  const short = purseShortReason(state, amount);
  if (short) return refuse(short);
  state.coin -= amount;
  return { ok: true };
}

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
  if (paid.ok) head.health = Math.min(FULL_HEALTH, head.health + food.heal);
  return paid;
}
