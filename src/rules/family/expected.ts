/** The children that are awaited: who carries them, and when the cradle will be needed. */
import { DAYS_PER_SEASON, dayOfSeason, seasonName, yearOfDay } from '../base/calendar';
import { capital } from '../base/words';
import type { Person } from '../records/people';
import type { GameState } from '../state';
import { GESTATION_DAYS } from './births';
import { livingSpouse } from './household';

/** The wife, or the head herself when she is the wife. */
export function motherOfHouse(state: GameState): Person {
  const spouse = livingSpouse(state);
  return spouse?.gender === 'female' ? spouse : state.person;
}

/** "early summer, Year 3" */
function partOfYear(day: number): string {
  const part = ['early', 'the middle of', 'late'][Math.floor(((dayOfSeason(day) - 1) * 3) / DAYS_PER_SEASON)];
  return `${part} ${seasonName(day).toLowerCase()}, Year ${yearOfDay(day)}`;
}

export const daysToBirth = ({ day }: Pick<GameState, 'day'>, conceivedDay: number): number =>
  conceivedDay + GESTATION_DAYS - day;

/** What the midwife says of it, as a whole sentence. */
export function midwifeSays(state: Pick<GameState, 'day'>, conceivedDay: number): string {
  const left = daysToBirth(state, conceivedDay);
  if (left <= 5) return 'The midwife has stopped going home at night.';
  if (left <= DAYS_PER_SEASON) return 'The midwife has been to look at the hearth: when the season turns, she says.';
  const due = partOfYear(conceivedDay + GESTATION_DAYS);
  const words = [
    `The midwife counts it out on her fingers: ${due}.`,
    `“${capital(due)},” says the midwife, and will not be asked again.`,
    `The cradle has been brought down and aired, much too soon: it will be ${due}.`,
  ];
  return words[Math.floor(conceivedDay / DAYS_PER_SEASON) % words.length]!;
}

/** Of a child that is nobody's business. */
export const countedAlone = (state: Pick<GameState, 'day'>, conceivedDay: number): string =>
  `You are carrying a child, and have told nobody. By your own count: ${partOfYear(state.day + daysToBirth(state, conceivedDay))}.`;
