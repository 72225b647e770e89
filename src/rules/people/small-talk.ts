/** What stays of a meeting besides the bond: the thing that was said, and not the one from last time. */
import { GIFTS_RECEIVED, type GiftWords, TAKEN_BY_CHILDREN, TAKEN_BY_INFANTS } from '../../data/people/gifts-received';
import { COURTINGS, TEAS, WALKS, WORDS_OF_CONSENT, WORDS_OF_DELAY } from '../../data/people/outings';
import { CHILD_TALK_OF, CHILD_TALKS_RUN_DRY, TALK_AGAINST, TALK_OF, TALKS_RUN_DRY } from '../../data/people/talk-of';
import { tellAfresh } from '../days/telling';
import type { Wording } from '../records/events';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import type { TopicReaction } from './bonds';
import { isChildAge, isInfant, npcPrefixedName } from './npc-stats';

/** As a paragraph of its own; none where there is nothing to tell. */
function tell(state: GameState, npc: Npc, what: string, wordings: readonly Wording[] = []): string[] {
  // A list left out and an empty one both give no paragraph, so callers may hand over the result
  // of a table lookup without checking that the key was there.
  return wordings.length > 0 ? [tellAfresh(state, what, wordings, { them: npcPrefixedName(npc, state) })] : [];
}

export function wordsOfTalk(
  state: GameState,
  npc: Npc,
  { topic, reaction, won }: { topic: string; reaction: TopicReaction; won: boolean },
): string[] {
  const isChild = isChildAge(npc);
  const who = isChild ? 'child' : 'talk';
  // A lost talk passes over topic and reaction: its key is just child-dry or talk-dry.
  if (!won) return tell(state, npc, `${who}-dry`, isChild ? CHILD_TALKS_RUN_DRY : TALKS_RUN_DRY);
  if (isChild) return tell(state, npc, `child:${topic}`, CHILD_TALK_OF[topic]);
  // A disliked topic without words of its own in TALK_AGAINST falls back to TALK_OF. The key
  // follows the same choice, so that a key and its list stay paired.
  const against = reaction === 'dislike' ? TALK_AGAINST[topic] : undefined;
  return tell(state, npc, `${against ? 'against' : 'talk'}:${topic}`, against ?? TALK_OF[topic]);
}

const HOURS = {
  tea: TEAS,
  walk: WALKS,
  courting: COURTINGS,
  consent: WORDS_OF_CONSENT,
  delay: WORDS_OF_DELAY,
} as const;

/**
 * The hour is both the index into HOURS and the key given to tell.
 */
export const wordsOfHour = (state: GameState, npc: Npc, hour: keyof typeof HOURS): string[] =>
  tell(state, npc, hour, HOURS[hour]);

export function wordsOfGift(state: GameState, npc: Npc, goodId: string, taken: keyof GiftWords): string[] {
  // Infants are answered first, whatever the gift is and however it was taken.
  if (isInfant(npc)) return tell(state, npc, 'gift:infant', TAKEN_BY_INFANTS);
  // A gift that a child loved passes on to the words for that good; a good without an entry gives
  // no paragraph.
  if (isChildAge(npc) && taken !== 'loved') return tell(state, npc, 'gift:child', TAKEN_BY_CHILDREN);
  return tell(state, npc, `${goodId}:${taken}`, GIFTS_RECEIVED[goodId]?.[taken]);
}
