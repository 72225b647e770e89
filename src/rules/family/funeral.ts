/** The day on which a head of the house is buried: who comes, what is left to the heir, and who leaves the house. */
import { BEQUESTS, FUNERAL_DAYS, MOURNERS } from '../../data/family/funerals';
import { seasonName } from '../base/calendar';
import { formatMon } from '../base/money';
import { hashWithSeed } from '../base/rng';
import { listed } from '../base/words';
import { findSchool } from '../combat/sword-schools';
import { wordsOf } from '../lords/ruler-words';
import { liegeFaction } from '../lords/service';
import { ADULT_AGE, FRIEND_BOND } from '../people/bonds';
import { ruledDomain } from '../province/domain-record';
import type { LineageRecord, Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';
import { RETIRED_CAUSE } from './lineage';

/** What bound nobody but the late head; the heir is asked anew. */
interface OwnBonds {
  late: Person;
  lord: string | undefined;
  school: string | undefined;
  wins: number;
}

export interface Funeral {
  /** Those who are named, as far as they live here. */
  guests: Npc[];
  procession: string;
  left: string;
  /** For the journal; empty when nobody leaves. */
  farewell: string;
}

const MANY_WINS = 8;
const MOST_FAREWELLS = 3;
const LIGHT_PURSE = 200;
const GROWN = 16;

/** To be asked while the dead is still called head of the house. */
export const ownBonds = (state: GameState): OwnBonds => ({
  late: state.person,
  lord: liegeFaction(state)?.lordName,
  school: findSchool(state.school?.id ?? '')?.name,
  wins: state.duelRecord.wins,
});

/** To be asked once the heir has taken the house. */
export function dayOfFuneral(state: GameState, { late, lord, school, wins }: OwnBonds): Funeral {
  const givenName = late.name.split(' ').at(-1)!;
  const say = (words: readonly string[], one = '', at = hashWithSeed(`${late.id}#${one}`, state.seed)): string =>
    words[at % words.length]!.replace('{one}', one).replaceAll('{late}', givenName);
  const grown = state.npcs.filter(({ alive, spouse, age }) => alive && !spouse && age >= ADULT_AGE);
  const friends = grown
    .filter(({ bond, grudge }) => bond >= FRIEND_BOND && !grudge)
    .sort((a, b) => b.bond - a.bond || (a.id < b.id ? -1 : 1))
    .slice(0, lord ? 1 : 2);
  const enemy = grown.find(({ grudge }) => grudge);
  const first = hashWithSeed(late.id, state.seed);
  const domain = ruledDomain(state);
  const procession = [
    say(FUNERAL_DAYS[seasonName(state.day)]),
    ...(domain ? [say(MOURNERS.subjects, nodeNameOrId(state, domain.seatId))] : []),
    ...friends.map(({ name }, i) => say(MOURNERS.friend, name, first + i)),
    ...(lord ? [say(MOURNERS.lord, lord)] : []),
    ...(wins >= MANY_WINS ? [say(MOURNERS.beaten)] : []),
    ...(friends.length === 0 && !lord && !domain ? [say(MOURNERS.nobody)] : []),
    ...(enemy ? [say(MOURNERS.enemy, enemy.name)] : []),
  ];

  const leaving = whoLeaves(state);
  const isGrown = ({ relation, snapshot }: LineageRecord): boolean =>
    relation === 'spouse' || (snapshot?.ageAtExit ?? GROWN) >= GROWN;
  const young = leaving.filter((person) => !isGrown(person)).map(({ name }) => name);
  const { homestead, coin } = state;
  const left = [
    ...(domain ? [say(BEQUESTS.domain, domain.name)] : []),
    ...(homestead ? [say(BEQUESTS.estate, homestead.name)] : []),
    say(coin < LIGHT_PURSE ? BEQUESTS.lightPurse : BEQUESTS.purse, formatMon(coin)),
    ...(lord ? [say(BEQUESTS.oath, lord)] : []),
    ...(school ? [say(BEQUESTS.licence, school)] : []),
    ...leaving
      .filter(isGrown)
      .slice(0, MOST_FAREWELLS)
      .map(({ name, gender, relation }, i) =>
        wordsOf(gender, relation === 'spouse' ? say(BEQUESTS.widowed, name) : say(BEQUESTS.sibling, name, first + i)),
      ),
    ...(young.length > 0 ? [say(young.length > 1 ? BEQUESTS.children : BEQUESTS.child, listed(young))] : []),
  ];
  return {
    guests: friends,
    procession: procession.join(' '),
    left: left.join(' '),
    farewell:
      leaving.length > 0
        ? `${listed(leaving.map(({ name }) => name))} ${leaving.length > 1 ? 'leave' : 'leaves'} the house to its new head.`
        : '',
  };
}

/** The widowed first; whoever had married into the house goes without a word of their own. */
function whoLeaves({ lineage, day }: GameState): LineageRecord[] {
  return Object.values(lineage)
    .filter(({ retiredDay, cause, relation }) => retiredDay === day && cause === RETIRED_CAUSE && relation !== 'in-law')
    .sort((a, b) => Number(b.relation === 'spouse') - Number(a.relation === 'spouse'));
}
