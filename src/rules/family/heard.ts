/** What people have said to the head of late: nobody says it again, of whomever it is said, until a year has gone by. */
import { DAYS_PER_YEAR } from '../base/calendar';
import { hashString32, hashWithSeed } from '../base/rng';
import type { Saying } from '../records/house';
import type { GameState } from '../state';

/** The same joke about another foe is the same joke. */
const withoutNames = (words: string): number => hashString32(words.replace(/\p{Lu}\p{L}*/gu, ''));

const lastSaid = ({ heard = [] }: GameState, words: string): Saying | undefined => {
  const key = withoutNames(words);
  return heard.findLast((saying) => saying.words === key);
};

function wasSaidToday(state: GameState, words: string, speakerId: string): boolean {
  const last = lastSaid(state, words);
  return last?.day === state.day && last.by === speakerId;
}

function isUnheard(state: GameState, words: string): boolean {
  const last = lastSaid(state, words);
  return !last || state.day - last.day >= DAYS_PER_YEAR;
}

/** Another of these each day. Whoever has said one today says it again when they are asked. */
function somethingNew(state: GameState, ways: readonly string[], speakerId: string): string | null {
  const said = ways.find((words) => wasSaidToday(state, words, speakerId));
  if (said) return said;
  const unheard = ways.filter((words) => isUnheard(state, words));
  return unheard[hashWithSeed(`${speakerId}#${state.day}`, state.seed) % unheard.length] ?? null;
}

/** For those who always have something to say: what is new, or else what was said longest ago. */
export function freshest(state: GameState, ways: readonly string[], speakerId: string): string {
  const lastDay = (words: string): number => lastSaid(state, words)?.day ?? 0;
  return (
    somethingNew(state, ways, speakerId) ??
    ways.reduce((oldest, words) => (lastDay(words) < lastDay(oldest) ? words : oldest))
  );
}

export function hear(state: GameState, words: string, speakerId: string): void {
  if (wasSaidToday(state, words, speakerId)) return;
  const key = withoutNames(words);
  const others = (state.heard ?? []).filter((saying) => saying.words !== key && state.day - saying.day < DAYS_PER_YEAR);
  state.heard = [...others, { words: key, day: state.day, by: speakerId }];
}
