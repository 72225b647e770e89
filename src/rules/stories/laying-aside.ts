/** Stories that nobody can finish any more end with a last line, and the vow of a traveller falls free for another. */
import {
  DIED_BEFORE_THE_END,
  LIVES_ELSEWHERE,
  PROMISED_BY_THE_DEAD,
  VOW_GIVER_DIED,
  VOW_GIVER_SWORN,
  VOW_OUTLIVED,
} from '../../data/stories/laid-aside';
import { WANDERER_VOW_TITLE } from '../../data/stories/wanderer-vow';
import { hashString32 } from '../base/rng';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { StoryQuest } from '../records/stories';
import type { GameState } from '../state';
import { activeStories, hasSubjectLeft, isSubjectThere } from './company';
import { storyTitle } from './tales';

/** Daily; returns what the journal says about it. A head who has just died is mourned first. */
export function layAsideStories(state: GameState): string[] {
  if (!state.person.alive) return [];
  const told = activeStories(state).flatMap((story) => {
    const words = lastWordsOn(state, story);
    if (!words) return [];
    const ending = words.replaceAll('{name}', story.subjectName).replaceAll('{head}', nameOf(state, story.ownerId));
    Object.assign(story, { status: 'done', ending });
    delete story.pendingChoice;
    return [`${storyTitle(story)} — ${ending}`];
  });
  return [...told, ...layAsideVow(state)];
}

function lastWordsOn(state: GameState, story: StoryQuest): string | null {
  const { id, kind, ownerId } = story;
  const isThere = isSubjectThere(state, story);
  if (!isThere && !hasSubjectLeft(state, story)) {
    const words = DIED_BEFORE_THE_END[kind];
    return words[hashString32(id) % words.length]!;
  }
  // A tale is carried on by the heir.
  if (ownerId !== state.person.id && kind !== 'chronicle') return PROMISED_BY_THE_DEAD;
  return isThere ? null : LIVES_ELSEWHERE;
}

const nameOf = ({ lineage }: GameState, id: string): string => lineage[id]?.name ?? 'The late head of the house';

function layAsideVow(state: GameState): string[] {
  const { wandererQuest: vow, person, retainers } = state;
  if (vow?.status !== 'active') return [];
  const isGiverAlive = findNpcAnywhere(state, vow.giverId)?.alive === true;
  if (isGiverAlive && vow.ownerId === person.id) return [];
  delete state.wandererQuest;
  const isSworn = retainers.some(({ id }) => id === `retainer-${vow.giverId}`);
  const words = (isGiverAlive ? VOW_OUTLIVED : isSworn ? VOW_GIVER_SWORN : VOW_GIVER_DIED)
    .replaceAll('{name}', vow.giverName)
    .replaceAll('{head}', nameOf(state, vow.ownerId));
  return [`${WANDERER_VOW_TITLE} — ${words}`];
}
