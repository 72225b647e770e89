/** Tea, a verse, care and a survey: questions of judgement, and on the table what their answers come to. */
import type { QuizKind } from '../../../data/events/activity-quizzes';
import { quizOn } from '../../../rules/hands/quizzes';
import { numberOf } from '../../kit/page-keys';
import type { SceneHandle } from '../../shell/contract';
import { playedOn } from '../../shell/sittings';
import { type ActivityEnd, openBench } from './bench';
import { NURSING } from './nursing';
import { drawHeading, drawStamps } from './picture-frame';
import { nextControl, quizControls } from './sheets';
import { type Answer, drawTable, TABLE, type TableLook } from './table';
import { TEA } from './tea';
import { VERSE } from './verse';
import { WATERCOURSE } from './watercourse';

/**
 * Puts a series of questions one after another and pays out the share answered rightly. Each step
 * goes from `ask` to `answer` to `judge`, and `goOn` then opens the next one or finishes. The step
 * and the answers live in `asked`, and the number of answers compared with the step tells which
 * half of a step is current. The look chosen by kind draws what the answers have led to.
 */
const LOOKS: Record<QuizKind, TableLook> = { tea: TEA, poetry: VERSE, care: NURSING, survey: WATERCOURSE };

export function openQuestions(end: ActivityEnd, kind: QuizKind, day: number, hint: string): SceneHandle {
  const questions = quizOn(kind, day);
  const look = LOOKS[kind];
  const { sign, place, guest, pictures = [], sounds } = look;
  const seen = [place, TABLE, ...(guest ? [guest] : []), ...pictures];
  const sheet = { sign, label: end.title, hint, loading: 'Preparing the scene', pictures: seen };

  return openBench(end, sheet, (bench) => {
    const asked = playedOn(() => ({ step: 0, answers: [] as Answer[] }));
    // The same array as in `asked`, so it must be pushed to and never replaced.
    const { answers } = asked;
    let clock = 0;
    // During step 2 there are two answers before the choice and three after it.
    const isAnswered = () => answers.length > asked.step;

    const ask = (): void => {
      const { prompt, options } = questions[asked.step]!;
      bench.say(prompt);
      bench.offer(quizControls(options, answer));
    };
    // Ignores a choice during a pause, a second choice for the same step and an option that does
    // not exist. The answer is pushed before `judge` runs, because `judge` reads it back.
    const answer = (index: number): void => {
      const question = questions[asked.step];
      if (!bench.isPlaying() || isAnswered() || !question?.options[index]) return;
      const isRight = index === question.answer;
      answers.push({ isRight, said: question.options[index], age: 0 });
      if (isRight) bench.sound(sounds[asked.step]!);
      judge();
    };
    const judge = (): void => {
      const { isRight } = answers[asked.step]!;
      bench.say(`${isRight ? 'Well judged.' : 'Consider the sequence.'} ${questions[asked.step]!.explanation}`);
      bench.offer(nextControl(goOn));
    };
    // The step moves on only here, after an answer. Three right out of four finish with 0.75.
    const goOn = (): void => {
      if (!bench.isPlaying() || !isAnswered()) return;
      asked.step++;
      if (asked.step < questions.length) ask();
      else bench.finish(answers.filter(({ isRight }) => isRight).length / questions.length);
    };
    // The kept state may already hold an answer to this step; then its explanation is shown
    // instead of asking again.
    if (isAnswered()) judge();
    else ask();

    return {
      draw(ctx, dt, _, shownWidth) {
        clock += dt;
        for (const given of answers) given.age += dt;
        drawTable(ctx, look);
        look.draw(ctx, answers, clock, shownWidth);
        // After the last step `step` equals the number of questions, and the limit keeps the
        // heading from counting one too many.
        drawHeading(
          ctx,
          `Chapter of practice ${Math.min(asked.step + 1, questions.length)} / ${questions.length}`,
          shownWidth,
        );
        // A right answer becomes 1 and a wrong one 0, which give a red and a bare stamp; steps
        // without a mark show a point.
        const marks = answers.map(({ isRight }) => Number(isRight));
        drawStamps(ctx, sign, marks, questions.length, shownWidth);
      },
      onKey(event) {
        const { key, repeat } = event;
        if (key === 'Enter') {
          if (!isAnswered()) return false;
          // A held Enter is taken but does nothing more, so it cannot run through an explanation
          // unread.
          if (!repeat) goOn();
          return true;
        }
        const choice = numberOf(event);
        if (choice < 1 || choice > 3) return false;
        if (!repeat) answer(choice - 1);
        return true;
      },
    };
  });
}
