/** Past the watch of a castle: a night that has begun is taken up by the clock, also after a reload. */
import type { GameState } from '../../rules/state';
import { onDemand } from '../shell/on-demand';

const playNight = onDemand(async () => (await import('./night')).playNight);

export function takeUpNight(state: GameState): boolean {
  const { night, person } = state;
  if (!night) return false;
  if (person.alive) playNight(state, night);
  else delete state.night;
  return person.alive;
}
