/** Sleeping away from home: what it mends, and how a wanted head is forgotten meanwhile. */
import { LIE_LOW, type Rest } from '../../data/venues/lodging';
import { formatMon } from '../base/money';
import { addInfamy, bountyIn, currentLordId } from '../crime/crime-record';
import { clampEnergy, MAX_ENERGY } from '../holdings/energy';
import { adjustClamped } from '../people/person';
import type { GameState } from '../state';

const HOME_HEALING = 8;

/** Returns what was regained, as the journal tells it. */
export function restForNights(state: Pick<GameState, 'person' | 'energy'>, nights: number, rest: Rest): string {
  const { person } = state;
  const before = { health: person.health, energy: state.energy };
  adjustClamped(person, 'health', rest.healthPerNight * nights);
  state.energy = clampEnergy(state.energy + rest.energyPerNight * nights);
  return `Health +${person.health - before.health}, energy +${state.energy - before.energy}.`;
}

/** What one night under one's own roof does. */
export function mendAtHome(state: Pick<GameState, 'person' | 'energy'>): void {
  state.energy = MAX_ENERGY;
  adjustClamped(state.person, 'health', HOME_HEALING);
}

/** Infamy fades and the local bounty falls. Returns what the journal says of it, or nothing. */
export function lieLow(state: GameState, nights: number): string {
  const notes: string[] = [];
  const { crime } = state;
  const infamy = crime.infamy;
  addInfamy(state, -Math.floor(nights / LIE_LOW.nightsPerInfamy));
  if (crime.infamy < infamy) notes.push(`infamy −${infamy - crime.infamy}`);

  const lordId = currentLordId(state);
  const bounty = bountyIn(state, lordId);
  if (lordId && bounty > 0) {
    const shed = Math.min(bounty, LIE_LOW.bountyPerNight * nights);
    if (shed < bounty) crime.bounties[lordId] = bounty - shed;
    else delete crime.bounties[lordId];
    notes.push(`your local bounty falls ${formatMon(shed)}`);
  }
  return notes.length > 0 ? `Lying low, ${notes.join(' and ')}.` : '';
}
