/** The harvest on its way to the store: what a portion out of the pantry brings in each settlement. */
import { PRODUCE, type Produce } from '../../data/holdings/produce';
import { formatMon } from '../base/money';
import type { Village } from '../records/world';
import type { GameState } from '../state';
import { held, takeFromPantry } from './pantry';
import { sellPriceAt } from './prices';

type Market = Pick<Village, 'id' | 'archetype'>;

export const findProduce = (id: string): Produce | undefined => PRODUCE.find((produce) => produce.id === id);

/** Mon for a portion. */
export function producePrice(
  { day, seed, person }: Pick<GameState, 'day' | 'seed' | 'person'>,
  { id, name, basePrice, like }: Produce,
  market: Market,
): number {
  return sellPriceAt({ id: like ?? id, name, basePrice, bulk: 0, blurb: '' }, market, day, seed, person);
}

/** What to write down; null when there are not so many. */
export function sellProduce(state: GameState, market: Market, id: string, portions: number): string | null {
  const produce = findProduce(id);
  if (!produce || !(portions >= 1) || !takeFromPantry(state, id, portions)) return null;
  const total = producePrice(state, produce, market) * portions;
  state.coin += total;
  return `Sold ${portions} ${produce.name} for ${formatMon(total)}.`;
}

/** All of it that lies in the pantry. */
export const produceHeld = (state: Pick<GameState, 'pantry'>): Produce[] => PRODUCE.filter(({ id }) => held(state, id));
