/*
 * Guards the wording of the quizzes and the way quizOn picks among them. The first two tests walk
 * through the data itself, so a new wording is checked as soon as it is added. The last one asks
 * quizOn day by day and compares the quizzes by identity, not by their text.
 */
import { expect, test } from 'vitest';
import { ACTIVITY_QUIZZES, type QuizKind } from '../../data/events/activity-quizzes';
import { DAYS_PER_SEASON, DAYS_PER_YEAR } from '../base/calendar';
import { quizOn } from './quizzes';

/** Of each step, the place of the right option: the pictures and the hands of the player rely on it. */
const RIGHT: Record<QuizKind, readonly number[]> = {
  tea: [1, 0, 2, 0],
  poetry: [1, 2, 0],
  care: [1, 0, 2],
  survey: [1, 0, 2],
};
/** More would be squeezed on the paper on which a verse is written. */
const LINE_LENGTH = 30;

const kinds = Object.keys(RIGHT) as QuizKind[];
const plain = (text: string) => text.toLowerCase().replace(/"/g, '');

test.each(kinds)('%s is asked in the same steps, whatever the words', (kind) => {
  // The set drops a wording that several seasons share.
  for (const quiz of new Set(Object.values(ACTIVITY_QUIZZES[kind]).flat())) {
    expect(
      quiz.map(({ answer }) => answer),
      quiz[0]!.prompt,
    ).toEqual(RIGHT[kind]);
    for (const { options } of quiz) expect(new Set(options).size).toBe(3);
  }
});

test('each line of a verse fits the paper, and is taken up by the next question', () => {
  for (const quiz of Object.values(ACTIVITY_QUIZZES.poetry).flat())
    for (const [i, { prompt, options }] of quiz.entries()) {
      for (const line of options) expect(line.length, line).toBeLessThanOrEqual(LINE_LENGTH);
      const before = quiz[i - 1];
      // Only the prompt is lowered and stripped of quotes, so the right option must itself be
      // lower case without double quotes to be found in it.
      if (before) expect(plain(prompt)).toContain(before.options[before.answer]!);
    }
});

test('the words change from one practice to the next and from year to year, and a verse keeps to its season', () => {
  for (const kind of kinds)
    for (let day = 0; day < 10 * DAYS_PER_YEAR; day++) {
      const today = quizOn(kind, day);
      // Two days on, the count in quizOn moves by one within a season. A year on it moves by half
      // the days of a year plus one, which must not be a multiple of the number of wordings.
      expect(quizOn(kind, day + 2), `${kind}, day ${day}`).not.toBe(today);
      expect(quizOn(kind, day + DAYS_PER_YEAR), `${kind}, day ${day}`).not.toBe(today);
    }
  const said = [0, 1, 2, 3].map((season) =>
    Array.from({ length: DAYS_PER_SEASON }, (_, day) => quizOn('poetry', season * DAYS_PER_SEASON + day)),
  );
  const verses = Object.values(ACTIVITY_QUIZZES.poetry);
  // Each season has to say all its verses and no others. The seasons are matched by position, so
  // the keys of the poetry data must stand in calendar order.
  expect(said.map((quizzes) => new Set(quizzes))).toEqual(verses.map((quizzes) => new Set(quizzes)));
});
