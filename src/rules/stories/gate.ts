/** What stands between the head and the next chapter of a story. */
import { STORY_PLANS } from '../../data/stories/story-kinds';
import { hasEnergy } from '../holdings/energy';
import type { StoryContact, StoryInvestigation, StoryQuest } from '../records/stories';
import type { GameState } from '../state';
import { doneAt } from '../undertakings/site-points';
import { nodeNameOrId } from '../world/places';
import { hasSubjectLeft, isStoryOfHouse, isSubjectThere, personMet, storyContact } from './company';
import { lifeWorkRequirement } from './life-work';

export const CHAPTER_ENERGY = 2;
/** The chapter in which work is done, in the wilds or at home. */
export const WORK_CHAPTER = 2;

export const storyLength = ({ kind }: Pick<StoryQuest, 'kind'>): number => STORY_PLANS[kind].chapters;

/** What is still to be found out before this chapter. */
export function pendingInvestigation(state: GameState, story: StoryQuest): StoryInvestigation | null {
  const { investigation, stage, status } = story;
  if (!investigation || status !== 'active' || stage !== investigation.stage) return null;
  const done = doneAt(state, investigation.siteId);
  return investigation.objectives.every((objective) => done.includes(objective)) ? null : investigation;
}

/** `npcId` is whoever the head is speaking to. */
export function isWithContact(state: GameState, { id, villageId, meeting }: StoryContact, npcId?: string): boolean {
  if (!npcId || personMet(state, npcId) !== personMet(state, id)) return false;
  return state.currentVillageId === villageId && (!meeting || state.inside === meeting);
}

/** Why the story cannot go on at all; null while it can. */
export function storyClosedReason(state: GameState, story: StoryQuest): string | null {
  const { person, storyQuests = [] } = state;
  const { status, ownerId, kind, stage } = story;
  if (!storyQuests.includes(story) || status !== 'active') return 'This story is already settled.';
  const isForeign = ownerId !== person.id && kind !== 'chronicle';
  if (isForeign || !person.alive || (!isSubjectThere(state, story) && hasSubjectLeft(state, story))) {
    return 'This undertaking belongs to the previous head of the house.';
  }
  if (!isSubjectThere(state, story)) return 'The person at the heart of this story is no longer alive.';
  return stage >= storyLength(story) ? 'This chapter is unavailable.' : null;
}

/** Why the chapter cannot be played now; null when it can. */
export function storyGateMessage(state: GameState, story: StoryQuest, npcId?: string): string | null {
  const isTired = !story.pendingChoice && !hasEnergy(state, CHAPTER_ENERGY);
  return storyHindrance(state, story, npcId) ?? (isTired ? 'Rest first: this chapter needs 2 energy.' : null);
}

/** The same for a head who is rested: whoever waits for a tired one waits all the same. */
export function storyHindrance(state: GameState, story: StoryQuest, npcId?: string): string | null {
  const closed = storyClosedReason(state, story);
  if (closed) return closed;
  const { scene, inside, day, npcs } = state;
  const { stage, readyDay, lifeWork } = story;
  const contact = storyContact(state, story);
  const { name, meeting } = contact;
  const isAtHome = isStoryOfHouse(state, story) && scene === 'estate' && inside === 'homestead';
  if ((scene !== 'village' && !isAtHome) || state.currentVillageId !== contact.villageId) {
    return `Continue in ${nodeNameOrId(state, contact.villageId)}.`;
  }
  if (day < readyDay) return `Return in ${Math.ceil(readyDay - day)} day(s).`;
  if (!npcId || personMet(state, npcId) !== personMet(state, contact.id)) {
    return `Find and speak with ${name}${meeting ? ` at the ${meeting}` : ''}.`;
  }
  if (meeting && inside !== meeting) return `Meet ${name} at the ${meeting}.`;
  const isHere = npcs.some(({ id, alive, grudge }) => id === contact.id && alive && !grudge);
  if (!meeting && !isHere) return `${name} is unavailable for this conversation.`;
  const search = pendingInvestigation(state, story);
  if (search) return `Investigate ${search.siteName} before continuing: ${search.brief}`;
  return lifeWork && stage === WORK_CHAPTER ? lifeWorkRequirement(state, lifeWork) : null;
}
