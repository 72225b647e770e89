/** What the imperial commission asks for next, in words. */
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { ImperialConspiracy } from '../../rules/records/undertakings';
import type { GameState } from '../../rules/state';
import { hasLetters, ofSovereign } from '../../rules/undertakings/imperial-commission';
import { imperialContact } from '../../rules/undertakings/imperial-contacts';
import { nodeNameOrId } from '../../rules/world/places';
import { siteWords } from '../undertakings/promises';

/**
 * Callers ask only while `imperialClosedReason` is null. The stages with a text of their own are
 * settled first, and whatever remains leads to the contact.
 */
export function commissionTask(state: GameState, commission: ImperialConspiracy): string {
  const { stage, siteId, siteName, capital } = commission;
  if (stage === 'palace') {
    return `Travel to ${nodeNameOrId(state, capital)}. Enter the palace archive, recover the original commission and return to the gate.`;
  }
  if (stage === 'decision') return ofSovereign(state, 'The emperor awaits your decision.');
  if (stage === 'escape') {
    return 'Reach the palace gate from the inner chambers. The deed has already happened; abandoning this screen does not undo it.';
  }
  // This stage has two halves. Until the letters are held it points to the site; with them it
  // falls through to the contact below.
  if (stage === 'evidence' && !hasLetters(state, commission)) {
    return `Find ${siteName} on the world map and investigate it in person. ${siteWords(state, siteId)}`;
  }
  // The `!` relies on every stage that gets this far having a contact; without one the
  // destructuring would throw. Only the name has a fallback, for a person who can no longer be
  // found.
  const { id, villageId } = imperialContact(state)!;
  const name = findNpcAnywhere(state, id)?.name ?? 'the contact';
  return `Speak with ${name} in ${nodeNameOrId(state, villageId)}, at the inn.`;
}
