/** How the house stands, in a few sentences, and what each of its people is to the head. */
import { formatMon } from '../base/money';
import { courtRankName, currentServiceRank, liegeFaction } from '../lords/service';
import { ADULT_AGE } from '../people/bonds';
import { ruledDomain } from '../province/domain-record';
import type { HouseholdRelation, Person } from '../records/people';
import type { GameState } from '../state';
import { isGrandchild, livingChildren, livingSpouse, motherOfHouse, offspringInWords } from './household';
import { tutorCostPerSeason } from './schooling';

/**
 * Parts with nothing to say are empty strings, and filtering them out before the join avoids
 * double spaces.
 */
export function houseSummary(state: GameState): string {
  const courtRank = courtRankName(state);
  const tutors = tutorCostPerSeason(state);
  return [
    familyLine(state),
    serviceLine(state),
    courtRank ? `At court you are ${courtRank}.` : '',
    tutors > 0 ? `Tutors cost ${formatMon(tutors)} each season.` : '',
    'Assign each kin a discipline — stats grow as time flows.',
  ]
    .filter(Boolean)
    .join(' ');
}

/**
 * The first case that fits wins. A living spouse comes before children, and children or a
 * pregnancy before the head's age, so a widowed parent is not told to find a match.
 */
function familyLine(state: GameState): string {
  const spouse = livingSpouse(state);
  const { length } = livingChildren(state);
  // The callback chooses the word by number, giving "1 child" or "2 children". With no offspring
  // the words are empty, and "0 children" stands in.
  const offspring = offspringInWords(state, (n, one, many) => `${n} ${n === 1 ? one : many}`) || '0 children';
  const children = `${offspring}.${expectedChild(state)}`;
  if (spouse) return `Wed to ${spouse.name}. ${children}`;
  if (length > 0 || state.pregnancy) return `You live without a spouse. ${children}`;
  if (state.person.ageYears < ADULT_AGE) return 'You are too young to be wed. The house can wait.';
  return `You are yet unwed. Find a match in the village to begin a line.${expectedChild(state)}`;
}

/**
 * Begins with a space because it is attached straight after a full stop; without a pregnancy it
 * adds nothing.
 */
const expectedChild = (state: GameState): string =>
  state.pregnancy ? ` ${motherOfHouse(state).name} is with child.` : '';

/**
 * Without a liege, a head who rules a domain gets no line at all, as "masterless" would not fit.
 * Under a liege, a stipend or retinue of 0 is left out, while favor is told even at 0.
 */
function serviceLine(state: GameState): string {
  const liege = liegeFaction(state);
  if (!liege) return ruledDomain(state) ? '' : 'You are sworn to no lord — a masterless sword.';
  const { name, stipend, retinue } = currentServiceRank(state);
  const terms = [`favor ${state.service.favor}`];
  if (stipend > 0) terms.push(`stipend ${stipend}/season`);
  if (retinue > 0) terms.push(`${retinue} men under you`);
  return `Sworn to ${liege.name} as ${name} — ${terms.join(', ')}.`;
}

/**
 * Being a grandchild outweighs the rest: an adopted grandchild is simply "Grandchild". Adoption in
 * turn comes before birth outside marriage.
 */
export function childRelationLabel(state: GameState, child: Person): string {
  if (isGrandchild(state, child)) return 'Grandchild';
  if (child.adopted) return 'Child · adopted';
  return child.illegitimate ? 'Child · born outside marriage' : 'Child';
}

/**
 * The Record type demands a label for each relation, so a new HouseholdRelation does not compile
 * until it is named here.
 */
export const ANCESTOR_RELATIONS: Readonly<Record<HouseholdRelation, string>> = {
  head: 'Head of the house',
  spouse: 'Spouse',
  child: 'Child of the house',
  retainer: 'Sworn retainer',
  kin: 'Kin',
};
