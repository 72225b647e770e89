/** Drink and a hot meal: what warms a guest who is not whole. */
import type { Drink } from '../../data/venues/tavern';
import { purseShortReason, spendCoin } from '../base/money';
import { energyCost, hasEnergy, spendEnergy } from '../holdings/energy';
import { FULL_HEALTH } from '../people/person';
import type { GameState } from '../state';

/** Why nothing is poured, whatever strength is left. */
export function drinkRefusal(state: GameState, { price }: Drink): string | null {
  return state.person.health >= FULL_HEALTH ? 'You are already hale.' : purseShortReason(state, price);
}

/** The health gained; null when it was not served. */
export function orderDrink(state: GameState, drink: Drink): number | null {
  const cost = energyCost('drink');
  if (drinkRefusal(state, drink) || !hasEnergy(state, cost)) return null;
  spendEnergy(state, cost);
  spendCoin(state, drink.price);
  const { person } = state;
  const gain = Math.min(drink.heal, FULL_HEALTH - person.health);
  person.health += gain;
  return gain;
}
