/** A story begins: its people are found, and the place in the wilds where something about it can be learnt. */
import { FIXED_INVESTIGATIONS, TALE_INVESTIGATIONS } from '../../data/stories/investigations';
import { distanceBetween } from '../base/geometry';
import { ensureLife } from '../holdings/life-record';
import type { Npc } from '../records/people';
import type { StoryQuest } from '../records/stories';
import type { GameState } from '../state';
import { listWildSites } from '../undertakings/site-list';
import { doneAt } from '../undertakings/site-points';
import { nodeOf } from '../world/places';
import { byId, castStory } from './cast';
import { activeStories } from './company';
import { WORK_CHAPTER } from './gate';
import { lifeWorkFor } from './life-work';
import { storyOffers } from './offers';

/** False when the offer has lapsed since it was shown. */
export function beginStory(state: GameState, offerId: string, npc?: Npc): boolean {
  const story = storyOffers(state, npc).find(({ id }) => id === offerId);
  if (!story) return false;
  if (story.taleId) {
    ensureLife(state).storyLedger.push(story.taleId);
    const lifeWork = lifeWorkFor(state, story.taleId);
    if (lifeWork) story.lifeWork = lifeWork;
  }
  castStory(state, story);
  attachInvestigation(state, story);
  state.storyQuests = [...(state.storyQuests ?? []), story];
  return true;
}

/** Without a fitting place that is still untouched the chapter is played without one. */
function attachInvestigation(state: GameState, story: StoryQuest): void {
  const { kind, taleId = '', lifeWork, destination } = story;
  const template = kind === 'chronicle' ? TALE_INVESTIGATIONS[taleId] : FIXED_INVESTIGATIONS[kind];
  if (lifeWork || !template) return;
  const { objectives, brief } = template;
  const taken = new Set(activeStories(state).map(({ investigation }) => investigation?.siteId));
  const from = nodeOf(state, destination)?.pos;
  const site = listWildSites(state)
    .filter((place) => place.kind === template.kind && !taken.has(place.id))
    .filter(({ id }) => !objectives.some((objective) => doneAt(state, id).includes(objective)))
    .sort((a, b) => (from ? distanceBetween(a.pos, from) - distanceBetween(b.pos, from) : 0) || byId(a, b))[0];
  if (!site) return;
  story.investigation = {
    siteId: site.id,
    siteName: site.name,
    stage: WORK_CHAPTER,
    objectives: [...objectives],
    brief,
  };
}
