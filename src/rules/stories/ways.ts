/** Where the stories lead next: to a settlement, or out into the wilds. */
import type { GameState } from '../state';
import { activeStories, storyContact } from './company';
import { pendingInvestigation } from './gate';
import { vowSite } from './wanderer-vow';

export function storySites(state: GameState): string[] {
  const searches = activeStories(state).map((story) => pendingInvestigation(state, story)?.siteId);
  return [...searches, vowSite(state)].filter((id) => id !== undefined);
}

export function storyPlaces(state: GameState): string[] {
  const stories = activeStories(state).filter((story) => !pendingInvestigation(state, story));
  const { wandererQuest: vow } = state;
  const isAwaited = vow?.status === 'active' && !vowSite(state);
  return [...stories.map((story) => storyContact(state, story).villageId), ...(isAwaited ? [vow.origin] : [])];
}
