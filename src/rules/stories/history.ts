/** What a story remembers: a line for each chapter that was played, the chapter's title before it. */
import type { StoryQuest } from '../records/stories';

/** The chapter of a tale in which the head decides. */
const DECISION = 3;

interface PastChapter {
  title: string;
  text: string;
}

export function pastChapter(entry: string): PastChapter {
  const at = entry.indexOf(': ');
  return at < 0 ? { title: '', text: entry } : { title: entry.slice(0, at), text: entry.slice(at + 2) };
}

/** What followed from the decision in a tale. */
export const decisionTold = ({ history }: StoryQuest): string => pastChapter(history[DECISION] ?? '').text;
