/** The people of a story: whom it is about, and with whom its chapter is played now. */
import { STORY_PLANS } from '../../data/stories/story-kinds';
import { spousePersonId } from '../family/house-person';
import { livingChildren, livingRetainers, livingSpouse } from '../family/household';
import { memberBehind } from '../game/indoors';
import { findNpcAnywhere } from '../people/npc-lookup';
import { hasOwnHall } from '../province/domain-record';
import type { Person } from '../records/people';
import type { StoryContact, StoryQuest } from '../records/stories';
import type { GameState } from '../state';
import { HOUSEHOLD_ROLES, taleById } from './tales';

/** Spouse, children and retainers, in this order. */
export const storyHousehold = (state: GameState): Person[] => {
  const spouse = livingSpouse(state);
  return [...(spouse ? [spouse] : []), ...livingChildren(state), ...livingRetainers(state)];
};

export const householdMemberById = (state: GameState, id: string): Person | undefined =>
  storyHousehold(state).find((person) => person.id === id);

/** Whoever has sworn an oath to the house in the meantime goes on with their story as one of it. */
export const subjectOfHouse = (state: GameState, { subjectId }: StoryQuest): Person | undefined =>
  householdMemberById(state, subjectId) ?? householdMemberById(state, `retainer-${subjectId}`);

/** The living spouse is met as a resident, too, and people of the house walk about as figures of their own. */
export function personMet(state: GameState, npcId: string): string {
  const spouse = livingSpouse(state);
  if (spouse?.id === spousePersonId({ id: npcId })) return spouse.id;
  return memberBehind(state, { id: npcId })?.id ?? npcId;
}

export function isHouseholdStory({ kind, taleId }: StoryQuest): boolean {
  if (kind === 'letters' || kind === 'child-path') return true;
  const role = taleById(taleId)?.role;
  return role !== undefined && HOUSEHOLD_ROLES.includes(role);
}

/** Also one about somebody who has joined the house since it began. */
export const isStoryOfHouse = (state: GameState, story: StoryQuest): boolean =>
  isHouseholdStory(story) || subjectOfHouse(state, story) !== undefined;

export const activeStories = ({ storyQuests = [] }: GameState): StoryQuest[] =>
  storyQuests.filter(({ status }) => status === 'active');

/** Which part of the cast is met in this chapter; null for the one whom the story is about. */
function partNow({ kind, stage, choices }: StoryQuest): string | null {
  const key = STORY_PLANS[kind].away[stage] ?? null;
  return key === 'instructor' && choices.includes('letters') ? 'teacher' : key;
}

const SUBJECT_LABELS = {
  granary: 'your patron',
  letters: 'your spouse',
  'child-path': 'your child',
  water: 'village mediator',
} as const;

/** Whoever has left the house with an earlier head is not called the heir's own. */
function labelOfSubject(state: GameState, story: StoryQuest): string {
  const { kind, taleId, ownerId } = story;
  const label = kind === 'chronicle' ? `your ${taleById(taleId)?.role ?? 'contact'}` : SUBJECT_LABELS[kind];
  const isOwn = ownerId === state.person.id || subjectOfHouse(state, story) !== undefined;
  return isOwn ? label : label.replace(/^your (spouse|child|patron)$/, '$1 of an earlier head');
}

export const isAwayNow = ({ kind, stage }: StoryQuest): boolean => stage in STORY_PLANS[kind].away;

export function storyContact(state: GameState, story: StoryQuest): StoryContact {
  const villageId = isAwayNow(story) ? story.destination : story.origin;
  const key = partNow(story);
  const member = subjectOfHouse(state, story);
  const { id, name } = (key && story.cast?.[key]) || { id: member?.id ?? story.subjectId, name: story.subjectName };
  if (key) return { id, name, villageId, role: STORY_PLANS[story.kind].cast[key]!.label };
  const contact: StoryContact = { id, name, villageId, role: labelOfSubject(state, story) };
  return member || isHouseholdStory(story) ? { ...contact, meeting: meetingPlace(state, villageId) } : contact;
}

/** Where the house receives its own people in a settlement. */
function meetingPlace(state: GameState, villageId: string): NonNullable<StoryContact['meeting']> {
  if (hasOwnHall(state, villageId)) return 'manor';
  const { homestead } = state;
  return homestead?.villageId === villageId && homestead.tier >= 1 ? 'homestead' : 'inn';
}

/** The one whom the story is about can still be met in it. */
export const isSubjectThere = (state: GameState, story: StoryQuest): boolean =>
  subjectOfHouse(state, story) !== undefined ||
  (!isHouseholdStory(story) && findNpcAnywhere(state, story.subjectId)?.alive === true);

/** They live, but another life than the one in which the story began. */
export function hasSubjectLeft(state: GameState, { subjectId }: StoryQuest): boolean {
  const { person, lineage } = state;
  const status = lineage[subjectId]?.status;
  return (person.id === subjectId && person.alive) || (!!status && status !== 'dead');
}
