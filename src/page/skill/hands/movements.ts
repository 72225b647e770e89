/** A ring to toss, a hawk to release, a drum, a breath, a step: each six times, and each at its own moment. */
import { MOVEMENT_COUNT, MOVEMENT_S, moverAt, timingScore } from '../../../rules/hands/movements';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { type ActivityEnd, openBench } from './bench';
import { drawHeading, drawStamps } from './picture-frame';
import { actControl } from './sheets';
import { drawTimingScene, TIMING_SIGNS, type TimingKind } from './timing';

const LOOKS: Readonly<Record<TimingKind, { place: string; deed: string }>> = {
  target: { place: 'festival-lane', deed: 'Toss' },
  hawk: { place: 'caravan-waystation', deed: 'Release' },
  rhythm: { place: 'noh-stage', deed: 'Strike' },
  breath: { place: 'waterfall-gorge', deed: 'Exhale' },
  escape: { place: 'caravan-waystation', deed: 'Step' },
};

/** Two presses that follow faster are one. */
const LEAST_PHASE_S = 0.25;

export function openMovements(end: ActivityEnd, kind: TimingKind, skill: number, hint: string): SceneHandle {
  const { deed } = LOOKS[kind];
  const place = `scene-bg/${LOOKS[kind].place}.png`;
  const look = { sign: TIMING_SIGNS[kind], label: end.title, hint, pictures: [place] };

  return openBench(end, { ...look, loading: 'Preparing the scene' }, (bench) => {
    const marks: number[] = [];
    /** Seconds since the last deed. */
    let phase = 0;
    let clock = 0;

    const settle = (score: number, words: string): void => {
      marks.push(score);
      phase = 0;
      bench.say(words);
      if (marks.length === MOVEMENT_COUNT) bench.finish(marks.reduce((sum, mark) => sum + mark, 0) / MOVEMENT_COUNT);
    };
    const act = (): void => {
      if (!bench.isPlaying() || phase < LEAST_PHASE_S) return;
      const score = timingScore(moverAt(phase) - 0.5, skill);
      settle(
        score,
        score > 0.8
          ? 'Clean and measured.'
          : score > 0.35
            ? 'The movement settles.'
            : 'Too early or too late. Watch the next movement.',
      );
    };
    bench.offer(actControl(deed, act));
    bench.canvas.addEventListener('pointerdown', act);

    return {
      draw(ctx, dt, played, shownWidth) {
        clock += dt;
        phase += played;
        if (phase >= MOVEMENT_S) settle(0, 'The opportunity passed. Find the next beat.');
        const p = moverAt(phase);
        drawTimingScene(ctx, kind, loadImage(place), { p, phase, near: timingScore(p - 0.5, skill), clock });
        drawHeading(ctx, `Movement ${Math.min(marks.length + 1, MOVEMENT_COUNT)} / ${MOVEMENT_COUNT}`, shownWidth);
        drawStamps(ctx, TIMING_SIGNS[kind], marks, MOVEMENT_COUNT, shownWidth);
      },
      onKey({ key, repeat }) {
        if (key !== ' ') return false;
        if (!repeat) act();
        return true;
      },
    };
  });
}
