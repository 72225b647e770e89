/** What people have said to the head of late: nobody says it again, of whomever it is said, until a year has gone by. */
import { DAYS_PER_YEAR } from '../base/calendar';
import { hashString32 } from '../base/rng';
import type { Saying } from '../records/house';
import type { GameState } from '../state';

/** The same joke about another foe is the same joke. */
const withoutNames = (words: string): number => hashString32(words.replace(/\p{Lu}\p{L}*/gu, ''));

const lastSaid = ({ heard = [] }: GameState, words: string): Saying | undefined => {
  const key = withoutNames(words);
  return heard.findLast((saying) => saying.words === key);
};

/** Whoever has said it today says it again when they are asked. */
export function wasSaidToday(state: GameState, words: string, speakerId: string): boolean {
  const last = lastSaid(state, words);
  return last?.day === state.day && last.by === speakerId;
}

/** Strangers have no id. */
export function isUnheard(state: GameState, words: string, speakerId?: string): boolean {
  const last = lastSaid(state, words);
  if (!last || state.day - last.day >= DAYS_PER_YEAR) return true;
  return speakerId !== undefined && wasSaidToday(state, words, speakerId);
}

export function hear(state: GameState, words: string, speakerId = ''): void {
  if (wasSaidToday(state, words, speakerId)) return;
  const lately = (state.heard ?? []).filter(({ day }) => state.day - day < DAYS_PER_YEAR);
  state.heard = [...lately, { words: withoutNames(words), day: state.day, by: speakerId }];
}
