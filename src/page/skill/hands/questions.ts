/** Tea, a verse, care and a survey: questions of judgement, and on the table what their answers come to. */
import { ACTIVITY_QUIZZES } from '../../../data/events/activity-quizzes';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { type ActivityEnd, openBench } from './bench';
import { drawHeading, drawStamps } from './picture-frame';
import { nextControl, quizControls } from './sheets';
import { drawTableScene, TABLE_SIGNS, type TableKind } from './table';

const TABLE = 'interior/lowtable-3q.png';
const TEA = 'interior/tea.png';

export function openQuestions(end: ActivityEnd, kind: TableKind, hint: string): SceneHandle {
  const questions = ACTIVITY_QUIZZES[kind];
  const place = `scene-bg/${kind === 'survey' ? 'parley-riverbank' : 'parley-teahouse'}.png`;
  const look = { sign: TABLE_SIGNS[kind], label: end.title, hint, pictures: [place, TABLE, TEA] };

  return openBench(end, { ...look, loading: 'Preparing the scene' }, (bench) => {
    /** 1 for a right answer, 0 for a wrong one. */
    const marks: number[] = [];
    let step = 0;
    let clock = 0;
    const isAnswered = () => marks.length > step;

    const ask = (): void => {
      const { prompt, options } = questions[step]!;
      bench.say(prompt);
      bench.offer(quizControls(options, answer));
    };
    const answer = (index: number): void => {
      const question = questions[step];
      if (!bench.isPlaying() || isAnswered() || !question?.options[index]) return;
      const isRight = index === question.answer;
      marks.push(isRight ? 1 : 0);
      bench.say(`${isRight ? 'Well judged.' : 'Consider the sequence.'} ${question.explanation}`);
      bench.offer(nextControl(goOn));
    };
    const goOn = (): void => {
      if (!bench.isPlaying() || !isAnswered()) return;
      step++;
      if (step < questions.length) ask();
      else bench.finish(marks.reduce((sum, mark) => sum + mark, 0) / questions.length);
    };
    ask();

    return {
      draw(ctx, dt, _, shownWidth) {
        clock += dt;
        drawTableScene(ctx, kind, marks.length, questions.length, clock, {
          place: loadImage(place),
          table: loadImage(TABLE),
          tea: loadImage(TEA),
        });
        drawHeading(
          ctx,
          `Chapter of practice ${Math.min(step + 1, questions.length)} / ${questions.length}`,
          shownWidth,
        );
        drawStamps(ctx, TABLE_SIGNS[kind], marks, questions.length, shownWidth);
      },
      onKey({ key, repeat }) {
        if (key === 'Enter') {
          if (!isAnswered()) return false;
          if (!repeat) goOn();
          return true;
        }
        if (!/^[123]$/.test(key)) return false;
        if (!repeat) answer(Number(key) - 1);
        return true;
      },
    };
  });
}
