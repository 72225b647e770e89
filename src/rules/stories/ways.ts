/** Where the stories lead next: to a settlement, or out into the wilds. */
import type { GameState } from '../state';
import { activeStories, storyContact } from './company';
import { pendingInvestigation, storyClosedReason } from './gate';
import { vowSite, vowToReport } from './wanderer-vow';

const openStories = (state: GameState) => activeStories(state).filter((story) => !storyClosedReason(state, story));

export function storySites(state: GameState): string[] {
  const searches = openStories(state).map((story) => pendingInvestigation(state, story)?.siteId);
  return [...searches, vowSite(state)].filter((id) => id !== undefined);
}

export function storyPlaces(state: GameState): string[] {
  const stories = openStories(state).filter((story) => !pendingInvestigation(state, story));
  const vow = vowToReport(state);
  return [...stories.map((story) => storyContact(state, story).villageId), ...(vow ? [vow.origin] : [])];
}
