/** Where the imperial commission leads next: to somebody, to a camp in the wilds, or to the palace. */
import type { GameState } from '../state';
import { isInVillage } from '../world/places';
import { hasLetters, imperialClosedReason } from './imperial-commission';
import { imperialContact } from './imperial-contacts';

const isSeekingLetters = (state: GameState): boolean => {
  const { imperialConspiracy: commission } = state;
  return commission?.stage === 'evidence' && !hasLetters(state, commission);
};

/** The camp of the letters, until the courier has them. */
const siteOfLetters = (state: GameState): string[] =>
  state.imperialConspiracy?.stage === 'evidence' && imperialClosedReason(state) === null
    ? [state.imperialConspiracy.siteId]
    : [];

export const lettersAwaiting = (state: GameState): string[] => (isSeekingLetters(state) ? siteOfLetters(state) : []);

/** Null while nobody awaits the head in a settlement. */
export function wherePlotLeads(state: GameState): string | null {
  const { imperialConspiracy: commission } = state;
  if (!commission || isSeekingLetters(state) || imperialClosedReason(state) !== null) return null;
  return imperialContact(state)?.villageId ?? commission.capital;
}

/** Whom the head should see in the settlement where he is. */
export function plotContacts(state: GameState): string[] {
  const contact = state.imperialConspiracy ? imperialContact(state) : null;
  if (!contact || isSeekingLetters(state) || !isInVillage(state, contact.villageId)) return [];
  return imperialClosedReason(state) === null ? [contact.id] : [];
}
