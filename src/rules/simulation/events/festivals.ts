/** The four festivals of the year, each on its own day. */
import { dayOfSeason, type SeasonName, seasonName } from '../../core/calendar';
import type { GameEvent } from '../../records/events';

export interface Festival {
  id: string;
  name: string;
  season: SeasonName;
  /** 1..30 */
  day: number;
  event: GameEvent;
}

export const FESTIVALS: readonly Festival[] = [];

export function festivalOnDay(day: number): Festival | null {
  return FESTIVALS.find((festival) => festival.season === seasonName(day) && festival.day === dayOfSeason(day)) ?? null;
}
