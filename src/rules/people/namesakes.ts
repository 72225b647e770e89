/** Keeps neighbours and brothers and sisters apart by their names. */
import { nextFree } from '../base/words';
import type { Npc } from '../records/people';
import { givenNamesOf } from './npc-factory';
import { familyNameOf, givenNameOf } from './npc-stats';

/** Nobody is called like somebody else who lives here, as long as there are names. */
export function callApart<Newcomer extends Pick<Npc, 'id' | 'name' | 'gender'>>(
  newcomer: Newcomer,
  people: readonly Pick<Npc, 'id' | 'name' | 'alive'>[],
): Newcomer {
  const family = familyNameOf(newcomer);
  const isTaken = (given: string): boolean =>
    people.some((npc) => npc.alive && npc.name === `${family} ${given}` && npc.id !== newcomer.id);
  newcomer.name = `${family} ${nextFree(givenNamesOf(newcomer.gender), givenNameOf(newcomer), isTaken)}`;
  return newcomer;
}
