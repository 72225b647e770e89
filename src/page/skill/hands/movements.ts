/** A ring to toss, a hawk to release, a drum, a breath, a step: each six times, and each at its own moment. */
import { MOVEMENT_COUNT, MOVEMENT_S, moverAt, timingScore } from '../../../rules/hands/movements';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { playedOn } from '../../shell/sittings';
import { type ActivityEnd, type Bench, openBench } from './bench';
import { BREATHING } from './breathing';
import { DRUMMING } from './drumming';
import { FALCONRY } from './falconry';
import { FLIGHT, FOOTING } from './footing';
import { type Deed, FAIR, type MovementLook } from './movement';
import { drawHeading, drawPlace, drawStamps } from './picture-frame';
import { RING_TOSS } from './ring-toss';
import { actControl } from './sheets';

const LOOKS = {
  target: RING_TOSS,
  hawk: FALCONRY,
  rhythm: DRUMMING,
  breath: BREATHING,
  escape: FOOTING,
  flight: FLIGHT,
} as const;

type TimingKind = keyof typeof LOOKS;

/** Two presses that follow faster are one. */
const LEAST_PHASE_S = 0.25;
/** Pixels of the picture that make a flick. */
const FLICK = 30;

export function openMovements(end: ActivityEnd, kind: TimingKind, skill: number, hint: string): SceneHandle {
  const look: MovementLook = LOOKS[kind];
  const { sign, top, deed, opening } = look;
  // A place given by the caller replaces only the picture; the row `top` still comes from the
  // look.
  const place = end.place ?? look.place;
  const sheet = { sign, label: end.title, hint, loading: 'Preparing the scene', pictures: [place] };

  return openBench(end, sheet, (bench) => {
    const marks = playedOn((): number[] => []);
    // Holds only what was really tried: a chance that passed adds a mark of 0 but no deed.
    const deeds: Deed[] = [];
    /** Seconds since the last deed. */
    let phase = 0;
    let clock = 0;

    // Ends one movement, tried or missed, and starts the next from phase 0. The result is the
    // mean: marks of 1, 1, 1, 0.5, 0.5 and 0 give 4 / 6, about 0.67.
    const settle = (score: number, words: string): void => {
      marks.push(score);
      phase = 0;
      bench.say(words);
      if (marks.length === MOVEMENT_COUNT) bench.finish(marks.reduce((sum, mark) => sum + mark, 0) / MOVEMENT_COUNT);
    };
    const act = (): void => {
      if (!bench.isPlaying() || phase < LEAST_PHASE_S) return;
      // The mark lies at 0.5, and the score is taken from the signed distance to it: a mover at
      // 0.6 is 0.1 past.
      const p = moverAt(phase);
      const score = timingScore(p - 0.5, skill);
      deeds.push({ p, score, age: 0 });
      // A score of exactly 0.35 still counts as out of time, here and in the words below.
      bench.sound(look.sounds[score > FAIR ? 0 : 1]);
      settle(
        score,
        score > 0.8
          ? 'Clean and measured.'
          : score > FAIR
            ? 'The movement settles.'
            : 'Too early or too late. Watch the next movement.',
      );
    };
    bench.say(opening);
    bench.offer(actControl(deed, act));
    const hand = handOnPicture(bench, look.gesture, act);

    return {
      draw(ctx, dt, played, shownWidth) {
        clock += dt;
        // Ages follow `dt`, not `played`, so what the last deed stirred up still plays out after
        // the end.
        for (const done of deeds) done.age += dt;
        phase += played;
        // Settled before the mover is placed, so this frame already shows the new movement. After
        // the end `played` is 0 and no more chances run out.
        if (phase >= MOVEMENT_S) settle(0, 'The opportunity passed. Find the next beat.');
        const p = moverAt(phase);
        drawPlace(ctx, loadImage(place), top);
        look.draw(ctx, { p, phase, near: timingScore(p - 0.5, skill), clock, isHeld: hand.isHeld(), deeds });
        // After the last mark the length plus one would be one too many.
        drawHeading(ctx, `Movement ${Math.min(marks.length + 1, MOVEMENT_COUNT)} / ${MOVEMENT_COUNT}`, shownWidth);
        drawStamps(ctx, sign, marks, MOVEMENT_COUNT, shownWidth);
      },
      onKey({ key, repeat }) {
        if (key !== ' ') return false;
        // Repeats are still claimed as used, but a held Space acts once.
        if (!repeat) act();
        return true;
      },
      rest: hand.rest,
    };
  });
}

/** The deed as the hand does it, on the picture itself. */
function handOnPicture({ canvas, pointAt }: Bench, gesture: MovementLook['gesture'], act: () => void) {
  // Stays null for a press, which acts at once; so `isHeld` is true only for the other gestures.
  let held: { finger: number; y: number } | null = null;
  canvas.addEventListener('pointerdown', (event) => {
    if (gesture === 'press') act();
    else if (!held) {
      held = { finger: event.pointerId, y: pointAt(event).y };
      canvas.setPointerCapture(event.pointerId);
    }
  });
  const letGo = (event: PointerEvent): void => {
    if (event.pointerId !== held?.finger) return;
    // Cleared before acting, so the pointerup that follows a flick finds no finger and does not
    // act again.
    held = null;
    act();
  };
  canvas.addEventListener('pointermove', (event) => {
    // Rows grow downward, so this is the way up: from 200 to 169 is 31 and acts, to 170 is 30 and
    // does not.
    if (gesture === 'flick' && held && held.y - pointAt(event).y > FLICK) letGo(event);
  });
  canvas.addEventListener('pointerup', letGo);
  // Drops the finger without acting, for a pause as for a cancelled touch.
  const rest = (): void => {
    held = null;
  };
  canvas.addEventListener('pointercancel', rest);
  return { rest, isHeld: () => held !== null };
}
