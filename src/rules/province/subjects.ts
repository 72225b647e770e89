/** How the people of the head's own towns greet their ruler. */
import { areCloseKin } from '../family/kinship';
import { wordsUnder } from '../lords/ruler-words';
import { isInfant } from '../people/npc-stats';
import type { Npc, NpcRole } from '../records/people';
import type { GameState } from '../state';
import { ruledDomain } from './domain-record';

/**
 * Roles left out here get the general welcome in newLordGreeting.
 */
const GREETINGS: { readonly [role in NpcRole]?: string } = {
  officer: '“My lord. The town guard stands ready for your orders.”',
  samurai: '“My lord. The town guard stands ready for your orders.”',
  merchant: '“Welcome, my lord. May the roads remain safe under your banner.”',
  monk: '“My lord, may your rule bring peace to these households.”',
};

/** Null from everybody else, and from the ruler's own family. */
export function newLordGreeting(state: GameState, npc: Npc): string | null {
  const domain = ruledDomain(state);
  // The settlement is the one the player is in now; if it has no village record, the optional
  // access yields undefined and nobody greets.
  const isSubject = domain && state.villages[state.currentVillageId]?.lordId === domain.id;
  if (!isSubject || isInfant(npc) || npc.spouse || areCloseKin(state, state.person.id, npc.id)) return null;
  // A grudge outweighs the role, so a resentful officer bows stiffly instead of offering the
  // guard.
  const greeting = npc.grudge
    ? 'They bow stiffly to their new lord. Obedience has not yet become trust.'
    : (GREETINGS[npc.role] ?? '“My lord, welcome. Our town now looks to your house for protection.”');
  // The chosen line is passed through wordsUnder with the ruler's gender, so the texts above need
  // only one form.
  return wordsUnder(state.person.gender, greeting);
}
