/** Keeps people of one name apart: whoever is new bears one that nobody else has. */
import {
  FEMALE_GIVEN_NAMES,
  FOUNDER_FEMALE_NAMES,
  FOUNDER_MALE_NAMES,
  MALE_GIVEN_NAMES,
} from '../../data/people/names';
import type { Gender, Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { allNpcLists } from './npc-lookup';
import { familyNameOf } from './npc-stats';

/** The villages' own names first; the rarer ones only where those are taken. */
const GIVEN_NAMES: Readonly<Record<Gender, readonly string[]>> = {
  female: [...FEMALE_GIVEN_NAMES, ...FOUNDER_FEMALE_NAMES],
  male: [...MALE_GIVEN_NAMES, ...FOUNDER_MALE_NAMES],
};

/** A resident, or a person who is not one yet. */
type Newcomer = Pick<Person, 'name' | 'gender' | 'alive'> & Partial<Pick<Npc, 'role'>>;

/** The given name itself, or the next of the list that nobody has. */
export function freeGivenName(names: readonly string[], wanted: string, isTaken: (name: string) => boolean): string {
  const next = names.indexOf(wanted) + 1;
  return [wanted, ...names.slice(next), ...names.slice(0, next)].find((name) => !isTaken(name)) ?? wanted;
}

/** Nobody is called like somebody else who lives here. */
export function callApart(newcomer: Npc, people: readonly Npc[]): Npc {
  return rename(newcomer, (name) => people.some((npc) => npc.alive && npc.name === name && npc.id !== newcomer.id));
}

/** Nor like somebody of the player's house or of a settlement that the player knows. A ruler's name stands in the books. */
export function callApartEverywhere(state: GameState, newcomers: readonly Newcomer[]): void {
  const own = new Set<Newcomer>(newcomers);
  const people = [state.person, ...state.children, ...state.retainers, ...allNpcLists(state).flat()];
  const taken = new Set(people.filter((one) => one.alive && !own.has(one)).map(({ name }) => name));
  for (const newcomer of newcomers) {
    if (newcomer.role !== 'lord' && newcomer.role !== 'emperor') rename(newcomer, (name) => taken.has(name));
    taken.add(newcomer.name);
  }
}

function rename<Someone extends Newcomer>(npc: Someone, isTaken: (name: string) => boolean): Someone {
  const family = familyNameOf(npc);
  const given = npc.name.slice(family.length + 1);
  npc.name = `${family} ${freeGivenName(GIVEN_NAMES[npc.gender], given, (name) => isTaken(`${family} ${name}`))}`;
  return npc;
}
