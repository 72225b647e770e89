/** How the house stands, in a few sentences, and what each of its people is to the head. */
import { CALLINGS } from '../../data/family/callings';
import { formatMon } from '../base/money';
import { hashString32 } from '../base/rng';
import { courtRankName, currentServiceRank, liegeFaction } from '../lords/service';
import { SKILL_KEYS, statsWithTraits } from '../people/person';
import { getTrait } from '../people/traits';
import type { HouseholdRelation, Person } from '../records/people';
import type { GameState } from '../state';
import { countedAlone, midwifeSays, motherOfHouse } from './expected';
import { HEIR_AGE, heirsInOrder, isGrandchild, livingChildren, livingSpouse, offspringInWords } from './household';
import { tutorCostPerSeason } from './schooling';

export function houseSummary(state: GameState): string {
  const courtRank = courtRankName(state);
  const tutors = tutorCostPerSeason(state);
  return [
    familyLine(state),
    successionLine(state),
    serviceLine(state),
    courtRank ? `At court you are ${courtRank}.` : '',
    tutors > 0 ? `Tutors cost ${formatMon(tutors)} each season.` : '',
    'Assign each kin a discipline — stats grow as time flows.',
  ]
    .filter(Boolean)
    .join(' ');
}

function familyLine(state: GameState): string {
  const spouse = livingSpouse(state);
  const { length } = livingChildren(state);
  const offspring = offspringInWords(state, (n, one, many) => `${n} ${n === 1 ? one : many}`) || '0 children';
  const children = `${offspring}.${expectedChild(state)}`;
  if (spouse) return `Wed to ${spouse.name}. ${children}`;
  if (length > 0 || state.pregnancy) return `You live without a spouse. ${children}`;
  return `You are yet unwed. Find a match in the village to begin a line.${expectedChild(state)}`;
}

/** From this age on a head without children is asked about it. */
const ASKED_FOR_HEIR = 40;

/** Silent as long as there is somebody to take the house: the register shows who. */
function successionLine(state: GameState): string {
  const [eldest] = heirsInOrder(state);
  if (!eldest) {
    return state.person.ageYears < ASKED_FOR_HEIR
      ? ''
      : 'There is nobody to take the house after you. One can be born to it, or taken in.';
  }
  const years = HEIR_AGE - eldest.ageYears;
  if (years <= 0) return '';
  return `Nobody is old enough yet to take the house after you: ${eldest.name} will be in ${years === 1 ? 'a year' : `${years} years`}.`;
}

function expectedChild(state: GameState): string {
  const { pregnancy, affair, person } = state;
  if (pregnancy) {
    return ` ${motherOfHouse(state).name} is with child. ${midwifeSays(state, pregnancy.conceivedDay)}`;
  }
  return affair && person.gender === 'female' ? ` ${countedAlone(state, affair.conceivedDay)}` : '';
}

function serviceLine(state: GameState): string {
  const liege = liegeFaction(state);
  if (!liege) return state.ownedFaction ? '' : 'You are sworn to no lord — a masterless sword.';
  const { name, stipend, retinue } = currentServiceRank(state);
  const terms = [`favor ${state.service.favor}`];
  if (stipend > 0) terms.push(`stipend ${stipend}/season`);
  if (retinue > 0) terms.push(`${retinue} men under you`);
  return `Sworn to ${liege.name} as ${name} — ${terms.join(', ')}.`;
}

export function childRelationLabel(state: GameState, child: Person): string {
  if (isGrandchild(state, child)) return 'Grandchild';
  if (child.adopted) return 'Child · adopted';
  return child.illegitimate ? 'Child · born outside marriage' : 'Child';
}

/** Before this age nobody says it aloud. */
const SPOKEN_OF_AGE = 7;
const PROMISE = 41;
const GIFT = 65;

/** What people say somebody is good for; empty while there is nothing to say. */
export function callingOf(person: Pick<Person, 'id' | 'ageYears' | 'baseStats' | 'traitIds'>): string {
  const skills = statsWithTraits(person, getTrait);
  const best = SKILL_KEYS.toSorted((a, b) => skills[b] - skills[a])[0]!;
  if (person.ageYears < SPOKEN_OF_AGE || skills[best] < PROMISE) return '';
  const sayings = CALLINGS[best][skills[best] < GIFT ? 'promise' : 'gift'];
  return sayings[hashString32(person.id) % sayings.length]!;
}

export const ANCESTOR_RELATIONS: Readonly<Record<HouseholdRelation, string>> = {
  head: 'Head of the house',
  spouse: 'Spouse',
  child: 'Child of the house',
  retainer: 'Sworn retainer',
  kin: 'Kin',
};
