/** In which words an activity of judgement is asked today. */
import { ACTIVITY_QUIZZES, type QuizKind } from '../../data/events/activity-quizzes';
import type { Quiz } from '../../data/events/quiz-question';
import { seasonName, yearsElapsed } from '../base/calendar';

/** Practising an art takes as long, so that the next time is never asked like the last. */
const DAYS_ASKED = 2;

/** The same all day. A feast that falls on one day of the year hears another verse each year, until all have been said. */
export function quizOn(kind: QuizKind, day: number): Quiz {
  const wordings = ACTIVITY_QUIZZES[kind][seasonName(day)];
  return wordings[(Math.floor(day / DAYS_ASKED) + yearsElapsed(day)) % wordings.length]!;
}
