/** Sleeping away from home: what it mends, and how a wanted head is forgotten meanwhile. */
import { LIE_LOW, type Rest } from '../../data/venues/lodging';
import { SEASON_TURNS } from '../base/calendar';
import { formatMon } from '../base/money';
import { addInfamy, bountyIn, currentLordId } from '../crime/crime-record';
import { clampEnergy, MAX_ENERGY, VIGOR_RETURNS } from '../holdings/energy';
import { adjustClamped } from '../people/person';
import type { GameState } from '../state';

const HOME_HEALING = 8;
/** Letters. */
const SPOKEN_OVER_RICE = 180;

/** Returns what was regained, as the journal tells it. */
export function restForNights(state: Pick<GameState, 'person' | 'energy'>, nights: number, rest: Rest): string {
  const { person } = state;
  const before = { health: person.health, energy: state.energy };
  adjustClamped(person, 'health', rest.healthPerNight * nights);
  state.energy = clampEnergy(state.energy + rest.energyPerNight * nights);
  const gains = [
    ['health', person.health - before.health],
    ['energy', state.energy - before.energy],
  ] as const;
  const told = gains.flatMap(([what, gain]) => (gain > 0 ? `${what} +${gain}` : [])).join(', ');
  return told && `${told[0]!.toUpperCase()}${told.slice(1)}.`;
}

/** What one night under one's own roof does. */
export function mendAtHome(state: Pick<GameState, 'person' | 'energy'>): void {
  state.energy = MAX_ENERGY;
  adjustClamped(state.person, 'health', HOME_HEALING);
}

/** The last word that came in while the head slept, short enough to be said over breakfast. */
export const breakfastNews = (notes: readonly string[]): string =>
  notes.findLast(
    (note) => !note.startsWith(SEASON_TURNS) && note !== VIGOR_RETURNS && note.length <= SPOKEN_OVER_RICE,
  ) ?? '';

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
