/** Where the chapters of a story are seen to be played. */
import { STORY_PLANS } from '../../data/stories/story-kinds';
import type { StoryQuest } from '../../rules/records/stories';
import { isAwayNow } from '../../rules/stories/company';
import type { StageLight } from '../stage/people';

export interface StoryPlace {
  picture: `duel-bg/${string}` | `scene-bg/${string}`;
  /** Between the two who talk: pixels from the left, and the ground under their feet. */
  at: readonly [x: number, ground: number];
  light: StageLight;
  isIndoors?: true;
}

const DAY: StageLight = { air: '#ffffff' };
const DUSK: StageLight = { air: '#d8c6d0', lamp: { x: 480, y: 470, reach: 420, colour: '#fff0d8' } };

export const PLACES = {
  teahouse: { picture: 'scene-bg/parley-teahouse', at: [480, 566], light: DAY, isIndoors: true },
  court: { picture: 'scene-bg/parley-court', at: [480, 566], light: { air: '#efe4d2' }, isIndoors: true },
  throne: { picture: 'scene-bg/court-hall', at: [480, 584], light: { air: '#ecdcc8' }, isIndoors: true },
  riverbank: { picture: 'scene-bg/parley-riverbank', at: [560, 574], light: DAY },
  inn: { picture: 'scene-bg/caravan-waystation', at: [480, 566], light: DUSK },
  chamber: { picture: 'duel-bg/chamber', at: [560, 590], light: { air: '#a99bb0' }, isIndoors: true },
  dusk: { picture: 'scene-bg/street-dusk', at: [480, 584], light: DUSK },
} as const satisfies Record<string, StoryPlace>;

/** Of the last chapter when all are told. */
export function placeOfChapter(story: StoryQuest): StoryPlace {
  const stage = Math.min(story.stage, STORY_PLANS[story.kind].chapters - 1);
  const isAway = isAwayNow({ ...story, stage });
  const isOfTheLand = story.kind === 'water' || story.kind === 'granary';
  if (isAway) return isOfTheLand ? PLACES.riverbank : PLACES.teahouse;
  return story.kind === 'granary' ? PLACES.court : PLACES.teahouse;
}

/** Where the vow is spoken of. */
export const VOW_PLACE: StoryPlace = PLACES.inn;
