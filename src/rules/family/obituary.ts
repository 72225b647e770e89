/** What is said of the head of the house on the day of the death. */
import { DAYS_PER_YEAR, seasonName, yearOfDay } from '../base/calendar';
import { capital, inWords } from '../base/words';
import { playerTitleLine } from '../lords/service';
import type { DeathCause } from '../people/mortality';
import { familyNameOf } from '../people/npc-stats';
import { ownedDomain } from '../province/domain-record';
import type { Ancestor } from '../records/people';
import type { GameState } from '../state';
import { livingSpouse, offspringInWords } from './household';

/**
 * The `Record` type demands a phrase for each `DeathCause`, so a new cause will not compile until
 * it has one here.
 */
const CAUSES: Readonly<Record<DeathCause, string>> = {
  'old age': 'died of old age',
  illness: 'died of an illness',
  combat: 'died of wounds',
  starvation: 'starved',
};
/**
 * Inclusive: a renown of 20 is known on the road, 19 is not.
 */
const WELL_KNOWN = 20;

/** "died of wounds"; "killed by Mori Heita" where the hand is known. */
export const deathInWords = ({ cause, slayer }: Pick<Ancestor, 'cause' | 'slayer'>): string =>
  slayer ? `killed by ${slayer}` : (CAUSES[cause as DeathCause] ?? cause);

/**
 * Only exactly 1 takes the singular.
 */
const count = (n: number, one: string, many: string): string => `${inWords(n)} ${n === 1 ? one : many}`;

/** "died of wounds"; empty as long as nobody has said it. */
export function causeOfDeath({ person, ancestors }: GameState): string {
  // The latest entry for this id wins. A head not yet mourned has none, and the result is empty.
  const death = ancestors.findLast(({ id }) => id === person.id);
  return death ? deathInWords(death) : '';
}

/** Three lines: the years at the head of the house, who is left behind, and what was made of the life. */
export function lifeInThreeLines(state: GameState): [string, string, string] {
  return [yearsAsHead(state), leftBehind(state), standing(state)];
}

function yearsAsHead({ person, ancestors, house, day }: GameState): string {
  // Once mourned, the head is among the ancestors too. Without the test on the id, their own death
  // would count as the start of their rule and leave no years at all.
  const before = ancestors.findLast(({ id, relation }) => relation === 'head' && id !== person.id);
  // An heir counts from the predecessor's death, a founder from the day the house was founded.
  const since = before?.diedDay ?? house.foundedDay;
  const years = Math.floor((day - since) / DAYS_PER_YEAR);
  const led = years === 0 ? 'for less than a year' : `for ${count(years, 'year', 'years')}`;
  const family = familyNameOf(person);
  if (before) return `Led the house of ${family} ${led}.`;
  return `Founded the house of ${family} in the ${seasonName(since).toLowerCase()} of Year ${yearOfDay(since)}, and led it ${led}.`;
}

function leftBehind(state: GameState): string {
  const spouse = livingSpouse(state);
  const widowed = spouse && `${spouse.gender === 'female' ? 'a wife' : 'a husband'}, ${spouse.name}`;
  // `count` is handed over so that the children are worded in the same way as years and duels.
  const offspring = offspringInWords(state, count);
  const left = [widowed, offspring].filter(Boolean);
  // When the offspring text already has its own "and", a plain comma avoids a second one;
  // otherwise the result reads "a wife, Sato Yae, and two children". With only one part left, the
  // separator is not used.
  const and = offspring.includes(' and ') ? ', ' : ', and ';
  return left.length > 0 ? `Leaves ${left.join(and)}.` : 'Leaves nobody behind.';
}

function standing(state: GameState): string {
  const { service, duelRecord, person } = state;
  const domain = ownedDomain(state);
  const duels = duelRecord.wins > 0 && `won ${count(duelRecord.wins, 'duel', 'duels')}`;
  // Ruling a domain takes precedence: service to a faction is mentioned only when there is none.
  const rank = domain
    ? `ruled ${domain.name}, and ${count(domain.settlementIds.length, 'settlement', 'settlements')}`
    : service.factionId && `served as ${playerTitleLine(state)}`;
  // Parts that do not apply are false, null or empty and fall out here. Renown speaks only if
  // neither rank nor duels remain.
  const told = [rank, duels].filter(Boolean);
  if (told.length > 0) return `${capital(told.join('; '))}.`;
  return person.renown >= WELL_KNOWN
    ? 'Was known by name on the road.'
    : 'Was known to few, and owed nobody an answer.';
}
