/** Keeps neighbours and brothers and sisters apart by their names. */
import type { Npc } from '../records/people';
import { givenNamesOf } from './npc-factory';
import { familyNameOf, givenNameOf } from './npc-stats';

/** The given name itself, or the next of the list that nobody has. */
export function freeGivenName(names: readonly string[], wanted: string, isTaken: (name: string) => boolean): string {
  const next = names.indexOf(wanted) + 1;
  return [wanted, ...names.slice(next), ...names.slice(0, next)].find((name) => !isTaken(name)) ?? wanted;
}

/** Nobody is called like somebody else who lives here, as long as there are names. */
export function callApart(newcomer: Npc, people: readonly Pick<Npc, 'id' | 'name' | 'alive'>[]): Npc {
  const family = familyNameOf(newcomer);
  const isTaken = (given: string): boolean =>
    people.some((npc) => npc.alive && npc.name === `${family} ${given}` && npc.id !== newcomer.id);
  newcomer.name = `${family} ${freeGivenName(givenNamesOf(newcomer.gender), givenNameOf(newcomer), isTaken)}`;
  return newcomer;
}
