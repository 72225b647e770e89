/** A chapter is played: what a choice costs and changes, and what a story brings in the end. */
import type { TaleActivity } from '../../data/stories/tale-titles';
import { addHousePrestige } from '../family/house';
import { spendEnergy } from '../holdings/energy';
import { findItem } from '../holdings/equipment';
import { ensureLife } from '../holdings/life-record';
import { addServiceFavor, adjustStanding } from '../lords/service';
import { adjustBond, FRIEND_BOND } from '../people/bonds';
import { addLevelXp } from '../people/levels';
import { findNpcAnywhere } from '../people/npc-lookup';
import { adjustClamped } from '../people/person';
import { addSkillXp } from '../people/training';
import { ensureTownEconomy } from '../province/town-record';
import type { Npc, SkillKey } from '../records/people';
import type { StoryChapter, StoryChoice, StoryQuest } from '../records/stories';
import type { GameState } from '../state';
import { storyChapters } from './chapters';
import { householdMemberById, isHouseholdStory } from './company';
import { CHAPTER_ENERGY, storyGateMessage, WORK_CHAPTER } from './gate';
import { consumeLifeWork } from './life-work';
import { taleById } from './tales';

const CHOICE_SKILL_XP = 16;

export const chapterNow = (story: StoryQuest): StoryChapter | undefined => storyChapters(story)[story.stage];

/** How the current chapter is played out; null for one that is only told. */
export function storyActivityKind(story: StoryQuest): TaleActivity | 'survey' | 'bamboo' | null {
  // A chronicle has an activity only in its work chapter, and not when an investigation or a
  // household work takes that place.
  const { kind, stage, choices, investigation, lifeWork, taleId } = story;
  switch (kind) {
    case 'chronicle':
      return stage === WORK_CHAPTER && !investigation && !lifeWork ? (taleById(taleId)?.activity ?? null) : null;
    case 'water':
      return stage === 1 || stage === 4 ? 'survey' : null;
    case 'letters':
      return stage === 1 ? 'care' : null;
    case 'granary':
      return stage === 4 ? 'survey' : null;
    case 'child-path':
      if (stage !== 2) return null;
      return choices.includes('letters') ? 'brush' : 'bamboo';
  }
}

export const priceRefusal = ({ coin }: GameState, { cost = 0 }: StoryChoice): string | null =>
  coin < cost ? `Requires ${cost} mon.` : null;

/** Pays for an activity before it opens. One that was broken off is taken up again without paying. */
export function commitStoryActivity(state: GameState, story: StoryQuest, choiceId: string, npcId?: string): boolean {
  const { pendingChoice } = story;
  const choice = chapterNow(story)?.choices.find(({ id }) => id === choiceId);
  if (!choice || storyGateMessage(state, story, npcId) || !storyActivityKind(story)) return false;
  if (priceRefusal(state, choice) || (pendingChoice && pendingChoice !== choiceId)) return false;
  // The first call takes the energy and binds the story to this choice. A later call with the same
  // choice gets past here without paying, and any other was refused above. Coin is only compared
  // here and taken in applyChoice.
  if (!pendingChoice) {
    spendEnergy(state, CHAPTER_ENERGY);
    story.pendingChoice = choiceId;
  }
  return true;
}

type StoryAnswer = { ok: true; note: string } | { ok: false; note: string };

export function chooseStoryOption(state: GameState, storyId: string, choiceId: string, npcId?: string): StoryAnswer {
  // All refusals come before the first change, so a failed answer leaves story, stocks, coin and
  // energy as they were.
  const story = state.storyQuests?.find(({ id }) => id === storyId);
  if (!story) return { ok: false, note: 'Story not found.' };
  const gate = storyGateMessage(state, story, npcId);
  if (gate) return { ok: false, note: gate };
  const chapters = storyChapters(story);
  const chapter = chapters[story.stage];
  const choice = chapter?.choices.find(({ id }) => id === choiceId);
  const { pendingChoice } = story;
  if (!chapter || !choice || (pendingChoice && pendingChoice !== choiceId)) {
    return { ok: false, note: 'That choice is not available.' };
  }
  const poor = priceRefusal(state, choice);
  if (poor) return { ok: false, note: poor };

  // Must run while the stage still points at the work chapter; further down it has moved on.
  if (story.lifeWork && story.stage === WORK_CHAPTER) consumeLifeWork(state, story.lifeWork);
  // A pending choice was already paid for in commitStoryActivity.
  if (!pendingChoice) spendEnergy(state, CHAPTER_ENERGY);
  delete story.pendingChoice;
  applyChoice(state, story, choice);
  // Runs before the choice is pushed and the stage raised, because it looks for stage 3 and
  // expects `story.choices` to hold the earlier choices only.
  answerOfCast(state, story, choiceId);
  story.choices.push(choiceId);
  story.history.push(`${chapter.title}: ${choice.text}`);
  story.stage += 1;
  story.readyDay = state.day + chapter.wait;
  // With five chapters the stages run from 0 to 4; the last answer raises the stage to 5, which
  // equals the length and ends the story.
  if (story.stage < chapters.length) return { ok: true, note: choice.text };
  story.status = 'done';
  story.ending = choice.text + finalRewards(state, story);
  return { ok: true, note: story.ending };
}

function applyChoice(state: GameState, story: StoryQuest, choice: StoryChoice): void {
  const { cost = 0, honor = 0, prestige = 0, favor = 0, skill } = choice;
  // The price is covered, since chooseStoryOption has asked priceRefusal before.
  state.coin -= cost;
  adjustClamped(state.person, 'honor', honor);
  if (prestige) addHousePrestige(state, prestige);
  if (skill) addSkillXp(state.person, skill, CHOICE_SKILL_XP);
  if (favor) winFavor(state, story, favor);
}

/** With the house that the story touches, and in its service. */
function winFavor(state: GameState, { factionId }: StoryQuest, favor: number): void {
  // A story without a faction wins nothing. In the service of that faction the favor counts twice,
  // as standing and as service favor.
  if (!factionId) return;
  adjustStanding(state, factionId, favor);
  if (state.service.factionId === factionId) addServiceFavor(state, favor);
}

const CAPTAIN_BONDS: Readonly<Record<string, number>> = { relief: 12, restitution: 4 };
const HEADMAN_BONDS: Readonly<Record<string, number>> = { relief: 20, dismiss: 12, restitution: 8 };

/** What the verdict means to those who have to live with it. */
function answerOfCast(state: GameState, story: StoryQuest, choiceId: string): void {
  // Stage 3 is the fourth chapter, the one whose narration decisionTold reads back from the
  // history.
  if (story.stage !== 3) return;
  const played = (key: string): Npc | undefined => findNpcAnywhere(state, story.cast?.[key]?.id ?? '');
  const headman = played('headman');
  // `story.choices` does not hold the current answer yet, so 'shared' has to come from one of the
  // first three chapters.
  if (story.kind === 'water' && headman) adjustBond(headman, story.choices.includes('shared') ? 18 : -8);
  if (story.kind !== 'granary') return;
  const captain = played('captain');
  // Dismissal is handled apart, which is why CAPTAIN_BONDS has no 'dismiss'. A choice missing from
  // either table changes the bond by 0.
  if (captain && choiceId === 'dismiss') {
    Object.assign(captain, { role: 'talvo', title: 'Dismissed garrison captain' });
    adjustBond(captain, -35);
  } else if (captain) adjustBond(captain, CAPTAIN_BONDS[choiceId] ?? 0);
  if (headman) adjustBond(headman, HEADMAN_BONDS[choiceId] ?? 0);
}

interface Reward {
  mon: number;
  xp: number;
  item?: string;
}

/**
 * Where no item is named, finalRewards goes by the choices made: 'scholars-brush' after 'letters'
 * or 'change', else 'worn-katana'. A chronicle gives no item at all.
 */
const REWARDS: Readonly<Record<StoryQuest['kind'], Reward>> = {
  chronicle: { mon: 0, xp: 180 },
  granary: { mon: 500, xp: 180, item: 'gunbai' },
  letters: { mon: 0, xp: 140, item: 'omamori' },
  'child-path': { mon: 0, xp: 120 },
  water: { mon: 300, xp: 160, item: 'travelers-garb' },
};

const isScholarly = ({ choices }: StoryQuest): boolean => choices.includes('letters') || choices.includes('change');

/** The sentences that follow the last narration. */
function finalRewards(state: GameState, story: StoryQuest): string {
  const { mon, xp, item = isScholarly(story) ? 'scholars-brush' : 'worn-katana' } = REWARDS[story.kind];
  state.coin += mon;
  const levels = addLevelXp(state.person, xp);
  const gift = story.kind === 'chronicle' ? undefined : findItem(item);
  // An item that is owned already is paid out instead of being stored twice: a price of 401 gives
  // 200 mon.
  if (gift && state.inventory.includes(gift.id)) state.coin += Math.floor(gift.price / 2);
  else if (gift) state.inventory.push(gift.id);

  // Told before the bond below is raised: a traveler is first lifted to FRIEND_BOND, and the 8
  // come on top of that.
  const told = [story.kind === 'chronicle' ? tellTale(state, story) : tellFixed(state, story)];
  const subject = findNpcAnywhere(state, story.subjectId);
  if (subject) adjustBond(subject, story.kind === 'water' ? 12 : 8);
  const named = gift ? `, ${gift.name} (half value if already owned)` : '';
  return [...told, `${mon} mon, ${xp} experience${named}.`, ...levels]
    .filter(Boolean)
    .map((line) => ` ${line}`)
    .join('');
}

const teach = (state: GameState, { subjectId }: StoryQuest, skill: SkillKey, xp: number): void => {
  // Somebody who does not belong to the household learns nothing.
  const member = householdMemberById(state, subjectId);
  if (member) addSkillXp(member, skill, xp);
};

function tellFixed(state: GameState, story: StoryQuest): string {
  if (story.kind === 'letters') {
    addHousePrestige(state, 2);
    teach(state, story, 'charisma', 40);
  } else if (story.kind === 'child-path') teach(state, story, isScholarly(story) ? 'learning' : 'kenjutsu', 80);
  // Empty strings are filtered out in finalRewards, so no stray space gets into the ending.
  return '';
}

const FRIENDSHIP =
  'The traveler accepts an invitation to stay. Friendship is offered freely; courtship is a separate choice.';

function tellTale(state: GameState, story: StoryQuest): string {
  const tale = taleById(story.taleId);
  const notes: string[] = [];
  if (isHouseholdStory(story)) teach(state, story, tale?.role === 'retainer' ? 'strategy' : 'learning', 40);
  const subject = findNpcAnywhere(state, story.subjectId);
  if (tale?.role === 'traveler' && subject?.alive) {
    // Lifts a weaker bond and leaves a stronger one alone.
    subject.bond = Math.max(FRIEND_BOND, subject.bond);
    const { invited } = ensureLife(state);
    if (!invited.includes(subject.id)) invited.push(subject.id);
    notes.push(FRIENDSHIP);
  }
  // A tale without a faction gives nothing here, as winFavor then returns at once.
  if (tale?.role === 'lord') winFavor(state, story, 8);
  if (tale?.role === 'emperor') state.court.favor += 8;
  if (tale?.id === 'lord-3') {
    const town = ensureTownEconomy(state, story.origin);
    town.security = Math.min(100, town.security + 3);
    notes.push('Local road security improves by 3.');
  }
  addHousePrestige(state, 2);
  return notes.join(' ');
}
