/** What is heard over a story: a page that is turned, a word that is given, the last line. */
import { COUNTER_SOUNDS } from '../audio/counter-sounds';
import { HAND_SOUNDS } from '../audio/hand-sounds';
import type { Strand } from '../audio/strands';

export const STORY_SOUNDS = {
  page: COUNTER_SOUNDS.cloth,
  word: [...HAND_SOUNDS.brush, ...HAND_SOUNDS.bowl],
  end: [...HAND_SOUNDS.brush, ...HAND_SOUNDS.bell],
} as const satisfies Record<string, readonly Strand[]>;

export const LOUDNESS = 0.14;
