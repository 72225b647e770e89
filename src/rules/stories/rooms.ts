/** Where the people of a story wait for the head. */
import { houseWalker } from '../game/indoors';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { Npc, Person } from '../records/people';
import type { StoryContact } from '../records/stories';
import type { GameState } from '../state';
import { isInVillage } from '../world/places';
import { activeStories, householdMemberById, personMet, storyContact } from './company';
import { storyHindrance } from './gate';
import { vowToReport } from './wanderer-vow';

const contactsHere = (state: GameState): { story: ReturnType<typeof activeStories>[number]; contact: StoryContact }[] =>
  activeStories(state)
    .map((story) => ({ story, contact: storyContact(state, story) }))
    .filter(({ contact }) => contact.villageId === state.currentVillageId);

/** As they walk about at home. */
function walkerFor(state: GameState, person: Person): Npc {
  const walker = houseWalker(state, person);
  return state.retainers.includes(person) ? { ...walker, id: `retainer-${person.id}` } : walker;
}

/** Somebody of a story as they are met and seen. */
export function figureInStory(state: GameState, id: string): Npc | undefined {
  const person = householdMemberById(state, id);
  return person ? walkerFor(state, person) : findNpcAnywhere(state, id);
}

/** People of the house who have come to a building for a story; `present` are those who are there anyway. */
export function storyGuests(state: GameState, key: string, present: readonly Npc[]): Npc[] {
  const there = new Set(present.map(({ id }) => personMet(state, id)));
  return contactsHere(state)
    .filter(({ contact }) => contact.meeting === key && !there.has(contact.id))
    .flatMap(({ contact }) => {
      const person = householdMemberById(state, contact.id);
      there.add(contact.id);
      return person ? [walkerFor(state, person)] : [];
    });
}

/** Everybody in a room, once: the head's spouse lives in the settlement, too, and at home is one of the family. */
export function withGuests(state: GameState, residents: readonly Npc[], guests: readonly Npc[]): Npc[] {
  const there = new Set(guests.map(({ id }) => personMet(state, id)));
  return [...residents.filter(({ id }) => !there.has(personMet(state, id))), ...guests];
}

/** The ids, as they are met, of all who are ready for the next chapter, or for the next word on their vow. */
export function storyContacts(state: GameState): string[] {
  const vow = vowToReport(state);
  const ready = contactsHere(state)
    .filter(({ story, contact }) => !storyHindrance(state, story, contact.id))
    .flatMap(({ contact }) => figureInStory(state, contact.id)?.id ?? []);
  return vow && isInVillage(state, vow.origin) ? [...ready, vow.giverId] : ready;
}
