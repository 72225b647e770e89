/** Marrying into the house: whom the head may wed at all, and how the spouse is received. */
import { ADULT_AGE, isFittingAgeMatch } from '../people/bonds';
import { endIntroduction } from '../people/npc-factory';
import { allNpcLists } from '../people/npc-lookup';
import { carrierBlood, markLineDiscovered, releaseCarrier } from '../people/rare-blood';
import type { BloodLineId, Npc } from '../records/people';
import type { GameState } from '../state';
import { isPromisedToHouse, PROMISED_TEXT } from './betrothals';
import { personFromNpc, spousePersonId } from './house-person';
import { livingSpouse } from './household';
import { areCloseKin, CLOSE_KIN_TEXT, residentIdOf } from './kinship';
import { recordLineageMember } from './lineage';

/** Why the head may not marry this resident at all, or nothing. */
export function marriageBlocker(state: GameState, npc: Npc): string | null {
  const head = state.person;
  if (!head.alive || !npc.alive) return 'Both people must be living.';
  if (livingSpouse(state) || npc.spouse || npc.spouseId) return 'Both people must be unmarried.';
  if (isPromisedToHouse(state, npc.id)) return PROMISED_TEXT;
  if (npc.gender === head.gender) return 'This is not an eligible marriage match.';
  if (!isFittingAgeMatch(head.ageYears, npc.age)) return 'This is not an eligible adult age match.';
  if (areCloseKin(state, head.id, npc.id)) return CLOSE_KIN_TEXT;
  if (state.children.some((child) => residentIdOf(child.id) === npc.id)) {
    return 'This person belongs to your immediate family.';
  }
  return null;
}

/** What the house itself has against courting somebody, beside `canCourt`, which knows only the two of them. */
export function courtshipBlocker(state: GameState, npc: Npc): string | null {
  if (isPromisedToHouse(state, npc.id)) return PROMISED_TEXT;
  return areCloseKin(state, state.person.id, npc.id) ? CLOSE_KIN_TEXT : null;
}

/** However a marriage came about: the resident becomes the head's spouse. Returns the rare line a carrier brings. */
export function welcomeSpouse(state: GameState, npc: Npc): BloodLineId | null {
  if (Math.min(state.person.ageYears, npc.age) < ADULT_AGE) throw new Error('Nobody under 18 is wed.');
  for (const other of allNpcLists(state).flat()) other.courting = false;
  npc.spouse = true;
  npc.courting = false;
  endIntroduction(npc);
  state.spouse = personFromNpc(npc, spousePersonId(npc), carrierBlood(state, npc.id));
  recordLineageMember(state, state.spouse, 'spouse', { spouseOfId: state.person.id });
  // A child that is on its way will be born in wedlock.
  if (state.affair?.npcId === npc.id) {
    state.pregnancy = { conceivedDay: state.affair.conceivedDay };
    state.affair = null;
  }
  const line = releaseCarrier(state, npc.id);
  if (line) markLineDiscovered(state, line);
  return line;
}
