/** Finds the people of a story in its second settlement, and others in their place when they are gone. */
import { type CastPart, STORY_PLANS } from '../../data/stories/story-kinds';
import { makeSeededRng } from '../base/rng';
import { ensureVillage } from '../game/whereabouts';
import { ADULT_AGE } from '../people/bonds';
import { callApart } from '../people/namesakes';
import { createAdultNpc } from '../people/npc-factory';
import { findNpcAnywhere, villageOfNpc } from '../people/npc-lookup';
import { makeSchedule } from '../people/schedules';
import type { Npc, NpcRole } from '../records/people';
import type { StoryQuest } from '../records/stories';
import type { Village } from '../records/world';
import type { GameState } from '../state';
import { keepContactsPosted } from '../undertakings/imperial-contacts';
import { activeStories, householdMemberById, isHouseholdStory, personMet } from './company';
import { taleById, witnessRole } from './tales';

export const byId = (a: { id: string }, b: { id: string }): number => a.id.localeCompare(b.id, 'en');

/** Who keeps behind a closed door there speaks for nobody else. */
const RELATIVE = STORY_PLANS.letters.cast.relative!.title;

const isWilling = ({ alive, grudge }: Npc): boolean => alive && !grudge;

export function castStory(state: GameState, story: StoryQuest): void {
  if (story.status === 'done') return;
  const village = ensureVillage(state, story.destination);
  if (!village) return;
  story.cast ??= {};
  const { cast } = story;
  for (const [key, part] of Object.entries(STORY_PLANS[story.kind].cast)) {
    const held = village.npcs.find(({ id }) => id === cast[key]?.id);
    const { id, name } = held && isWilling(held) ? held : findPlayer(state, story, village, key, part);
    cast[key] = { id, name };
  }
}

function findPlayer(state: GameState, story: StoryQuest, village: Village, key: string, part: CastPart): Npc {
  const tale = taleById(story.taleId);
  const role = part.role ?? (tale ? witnessRole(tale) : 'peasant');
  const called = `${story.id}-${key}`;
  const others = new Set(Object.values(story.cast ?? {}).map(({ id }) => id));
  // Nobody of the head's own house is an independent witness.
  const isOfHouse = ({ id }: Npc): boolean => householdMemberById(state, personMet(state, id)) !== undefined;
  const canPlay = (npc: Npc): boolean =>
    npc.role === role &&
    npc.age >= ADULT_AGE &&
    !others.has(npc.id) &&
    npc.id !== story.subjectId &&
    !isOfHouse(npc) &&
    npc.title !== RELATIVE;
  const willing = village.npcs.filter(isWilling).sort(byId);
  return (
    willing.find(({ id }) => id.startsWith(called)) ??
    (part.isNewcomer ? undefined : willing.find(canPlay)) ??
    bringNewcomer(state, village, story.id, key, role, part)
  );
}

/** Nobody bears the id, and with it the face, of one who has died. */
function bringNewcomer(
  state: GameState,
  village: Village,
  storyId: string,
  key: string,
  role: NpcRole,
  part: CastPart,
): Npc {
  let number = '';
  for (let next = 2; findNpcAnywhere(state, `${storyId}-${key}${number}`); next++) number = `-${next}`;
  const id = `${storyId}-${key}${number}`;
  let seed = state.seed >>> 0;
  for (const letter of storyId + key + number) seed = (Math.imul(seed, 31) + letter.charCodeAt(0)) >>> 0;
  const npc = createAdultNpc(makeSeededRng(seed), village.archetype, village.id, id, { role, title: part.title });
  callApart(npc, village.npcs);
  npc.homeId = 'inn';
  npc.schedule = makeSchedule('inn', 'inn', 'inn', 'inn');
  village.npcs.push(npc);
  return npc;
}

/** Every day, and whenever a game is loaded: who has died is replaced, who has moved is met where they live now. */
export function keepStoriesTogether(state: GameState): void {
  keepContactsPosted(state);
  for (const story of activeStories(state)) {
    const subject = isHouseholdStory(story) ? undefined : findNpcAnywhere(state, story.subjectId);
    if (subject) {
      story.subjectName = subject.name;
      story.origin = villageOfNpc(state, subject.id)?.id ?? story.origin;
    }
    castStory(state, story);
  }
}
