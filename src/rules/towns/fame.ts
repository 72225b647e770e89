/** What is said in the streets about the head of the house: by then the deeds have arrived ahead of him. */
import { WORDS_OF_FAME } from '../../data/towns/words-of-fame';
import { liegeFaction } from '../lords/service';
import type { GameState } from '../state';

const KNOWN = 40;
const FAMOUS = 120;
const WINS_TOLD = 8;
const FEARED = 30;

export function wordsOfFame(state: GameState): string[] {
  const { person, duelRecord, crime } = state;
  const lord = liegeFaction(state)?.lordName;
  return [
    ...(person.renown >= FAMOUS ? WORDS_OF_FAME.famous : person.renown >= KNOWN ? WORDS_OF_FAME.known : []),
    ...(duelRecord.wins >= WINS_TOLD ? WORDS_OF_FAME.duels : []),
    ...(crime.infamy >= FEARED ? WORDS_OF_FAME.feared : []),
    ...(lord ? WORDS_OF_FAME.sworn.map((word) => word.replace('{lord}', lord)) : []),
  ];
}
