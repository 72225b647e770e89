/** Where the stories lead next: to a settlement, home, or out into the wilds. */
import type { StoryContact } from '../records/stories';
import type { GameState } from '../state';
import { activeStories, storyContact } from './company';
import { pendingInvestigation, storyClosedReason } from './gate';
import { vowSite, vowToReport } from './wanderer-vow';

const openStories = (state: GameState) => activeStories(state).filter((story) => !storyClosedReason(state, story));

export function storySites(state: GameState): string[] {
  const searches = openStories(state).map((story) => pendingInvestigation(state, story)?.siteId);
  return [...searches, vowSite(state)].filter((id) => id !== undefined);
}

const contactsAhead = (state: GameState): StoryContact[] =>
  openStories(state)
    .filter((story) => !pendingInvestigation(state, story))
    .map((story) => storyContact(state, story));

/** Without the estate: it has an entrance of its own. */
export function storyPlaces(state: GameState): string[] {
  const contacts = contactsAhead(state).filter(({ meeting }) => meeting !== 'homestead');
  const vow = vowToReport(state);
  return [...contacts.map(({ villageId }) => villageId), ...(vow ? [vow.origin] : [])];
}

/** Somebody waits in the head's own house. */
export const isAwaitedAtHome = (state: GameState): boolean =>
  contactsAhead(state).some(({ meeting }) => meeting === 'homestead');
