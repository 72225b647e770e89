/** The larder of the house: what the fields, the wilds and the store bring, by the portion. */
import type { GameState } from '../state';

type Larder = Pick<GameState, 'pantry'>;

export const held = ({ pantry }: Larder, id: string): number => pantry[id] ?? 0;

export function addToPantry(state: Larder, id: string, portions: number): void {
  state.pantry[id] = held(state, id) + portions;
}

/** False, and nothing is taken, when there is not enough of it. */
export function takeFromPantry(state: Larder, id: string, portions = 1): boolean {
  const left = held(state, id) - portions;
  if (left < 0) return false;
  if (left === 0) delete state.pantry[id];
  else state.pantry[id] = left;
  return true;
}
