/** What somebody of the house says when its head stops to listen: the same all day, and something else tomorrow. */
import { HOUSEHOLD_TALK } from '../../data/family/household-talk';
import { seasonName } from '../base/calendar';
import { hashWithSeed } from '../base/rng';
import { findImprovement } from '../holdings/estate-works';
import { wordsOf } from '../lords/ruler-words';
import { isInfant } from '../people/npc-stats';
import type { Person } from '../records/people';
import type { GameState } from '../state';
import { decisionTold } from '../stories/history';
import { taleById, titleInSentence } from '../stories/tales';
import { freshest, hear } from './heard';
import { householdRelation } from './household';

/** Below this somebody is too ill or too badly hurt to speak of anything else. */
const AILING = 35;
/** From this age children speak as grown people do. */
const OLDER_CHILD = 13;

export function householdTalkLine(state: GameState, person: Person): string {
  const relation = householdRelation(state, person);
  const { nobody, ailing, headAiling, everyDay, sharedMeal, building, season, seasonOfSpouse } = HOUSEHOLD_TALK;
  const story = storyTold(state, person);
  if (!person.alive || relation === 'head' || relation === 'kin') return nobody;
  const infant = relation === 'child' && isInfant({ age: person.ageYears });
  const who = infant ? 'infant' : relation;
  if (person.health < AILING) return wordsOf(person.gender, ailing[who]);
  if (state.person.health < AILING) return wordsOf(person.gender, headAiling[who]);
  const child = person.ageYears < OLDER_CHILD ? 'youngChild' : 'olderChild';
  const oneOf = (ways: readonly string[]): string => freshest(state, ways, person.id);
  const lines = everyDay[relation === 'child' && !infant ? child : (who as Exclude<typeof who, 'child'>)].map(oneOf);
  if (state.life?.sharedDay === state.day && who !== 'infant') lines.push(sharedMeal[who]);
  const works = state.life?.project && findImprovement(state.life.project.kind).name.toLowerCase();
  if (works && who !== 'infant') {
    lines.push(building[who === 'child' ? who : 'other'].replace('{improvement}', `the ${works}`));
  }
  if (story) lines.push(story);
  if (who !== 'infant') {
    const now = seasonName(state.day);
    lines.push(oneOf(who === 'spouse' ? [...season[now], ...seasonOfSpouse[now]] : season[now]));
  }
  const line = lines[hashWithSeed(person.id, state.seed + state.day) % lines.length]!;
  hear(state, line, person.id);
  // A tale speaks of others, too.
  return line === story ? line : wordsOf(person.gender, line);
}

/** The newest tale that this person has told. */
function storyTold({ storyQuests = [] }: GameState, { id, gender }: Person): string | null {
  const { done, active } = HOUSEHOLD_TALK.story;
  const story = storyQuests.findLast(({ kind, subjectId }) => kind === 'chronicle' && subjectId === id);
  const title = taleById(story?.taleId)?.title;
  if (!story || !title) return null;
  return wordsOf(gender, story.status === 'done' ? done : active)
    .replace('{tale}', titleInSentence(title))
    .replace('{outcome}', decisionTold(story));
}
