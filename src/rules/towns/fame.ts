/** What is said in the streets about the head of the house: by then the deeds have arrived ahead of him. */
import { WORDS_OF_FAME } from '../../data/towns/words-of-fame';
import { DAYS_PER_YEAR } from '../base/calendar';
import { scarsOf } from '../holdings/scars';
import { liegeFaction } from '../lords/service';
import type { GameState } from '../state';
import { isUnheard } from './heard';
import { wordsOfDeeds } from './talk-of-deeds';

const KNOWN = 40;
const FAMOUS = 120;
const WINS_TOLD = 8;
const FEARED = 30;
const OLD = 60;
/** For so long after a death the street still sees the dead in the living. */
const REMEMBERED_DAYS = 6 * DAYS_PER_YEAR;

export function wordsOfFame(state: GameState): string[] {
  const { person, duelRecord, crime, ancestors, day } = state;
  const lord = liegeFaction(state)?.lordName;
  const late = ancestors.findLast(({ relation, diedDay }) => relation === 'head' && day - diedDay < REMEMBERED_DAYS);
  const words = [
    ...wordsOfDeeds(state),
    ...(person.renown >= FAMOUS ? WORDS_OF_FAME.famous : person.renown >= KNOWN ? WORDS_OF_FAME.known : []),
    ...(duelRecord.wins >= WINS_TOLD ? WORDS_OF_FAME.duels : []),
    ...(crime.infamy >= FEARED ? WORDS_OF_FAME.feared : []),
    ...(scarsOf(state, person.id).some(({ permanent }) => permanent) ? WORDS_OF_FAME.scarred : []),
    ...(person.ageYears >= OLD ? WORDS_OF_FAME.old : []),
    ...(late ? WORDS_OF_FAME.heir.map((word) => word.replace('{late}', late.name)) : []),
    ...(lord ? WORDS_OF_FAME.sworn.map((word) => word.replace('{lord}', lord)) : []),
  ];
  return words.filter((word) => isUnheard(state, word));
}
