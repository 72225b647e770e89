/** Time in a lord's cells: the days go by unseen, and the debt to his lands is paid with them. */
import { DAYS_PER_WEEK } from '../base/calendar';
import { withChance } from '../base/rng';
import { simulateDaysUnseen } from '../days/day-loop';
import { tellNews } from '../game/journal';
import { refillEnergy } from '../holdings/energy';
import { getTrait } from '../people/traits';
import type { GameState } from '../state';
import { addInfamy } from './crime-record';

const QUIETED_INFAMY = 15;
/** Nobody is let out who cannot walk. */
const LEAST_HEALTH = 50;
const LONGEST_WEEKS = 52;

/** "a week", "3 weeks", "a full year" */
export function termText(days: number): string {
  const weeks = Math.max(1, Math.round(days / DAYS_PER_WEEK));
  if (weeks >= LONGEST_WEEKS) return 'a full year';
  return weeks === 1 ? 'a week' : `${weeks} weeks`;
}

/** A head who dies in the cells stays dead. */
export function serveSentence(state: GameState, factionId: string, days: number): void {
  delete state.crime.bounties[factionId];
  addInfamy(state, -QUIETED_INFAMY);
  state.crime.lastCrimeDay = -1;
  const { headDied } = withChance(state, (rng) =>
    simulateDaysUnseen(state, days, { rng, traitLookup: getTrait, endOfDay: (notes) => tellNews(state, notes) }),
  );
  if (headDied) return;
  state.person.health = Math.max(LEAST_HEALTH, state.person.health);
  refillEnergy(state);
}
