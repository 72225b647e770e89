/** Where steel is drawn in the streets, by day and by night. */
import type { ArenaId } from '../../data/combat/duel-arenas';
import { clampBetween } from '../base/rng';

const DAYBREAK = 6;
const NIGHTFALL = 18;

function isNightHour(dayFraction: number): boolean {
  const hour = Math.floor(clampBetween(dayFraction, 0, 0.99999) * 24);
  return hour < DAYBREAK || hour >= NIGHTFALL;
}

export const streetArena = (dayFraction: number): ArenaId => (isNightHour(dayFraction) ? 'night' : 'street');
