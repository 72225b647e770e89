/** The stable of the house: owning, riding, and what a horse adds to its rider. */
import { HORSES, type Horse } from '../../data/holdings/horses';
import { type GateResult, refuse } from '../base/answers';
import { spendCoin } from '../base/money';
import { zeroSkillBlock } from '../people/person';
import type { SkillBlock } from '../records/people';
import type { GameState } from '../state';

type Rider = Pick<GameState, 'horses' | 'mount'>;

export function findHorse(id: string | null): Horse | undefined {
  return HORSES.find((horse) => horse.id === id);
}

export function ownsHorse(state: Pick<GameState, 'horses'>, id: string): boolean {
  return state.horses.includes(id);
}

/** A new horse is mounted at once by whoever came on foot. */
export function buyHorse(state: Rider & Pick<GameState, 'coin'>, id: string): GateResult {
  const horse = findHorse(id);
  if (!horse) return refuse('No such horse.');
  if (ownsHorse(state, id)) return refuse('You already own that horse.');
  const paid = spendCoin(state, horse.price);
  if (!paid.ok) return paid;
  state.horses.push(id);
  state.mount ??= id;
  return paid;
}

/** Null to go on foot. */
export function setMount(state: Rider, id: string | null): boolean {
  if (id !== null && !ownsHorse(state, id)) return false;
  state.mount = id;
  return true;
}

export function mountStatMods(mount: string | null): SkillBlock {
  return { ...zeroSkillBlock(), ...findHorse(mount)?.statMods };
}

/** Multiplies the pace of walking; days on the road are divided by it. */
export function mountSpeed(mount: string | null): number {
  return findHorse(mount)?.speedMult ?? 1;
}
