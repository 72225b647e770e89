/** The frame of every quiet activity that is judged: how it stands, what the hands can do, and the result. */
import { nothing } from 'lit-html';
import type { SceneResultText } from '../../../rules/records/scenes';
import { pressOnce } from '../../kit/presses';
import type { SceneHandle } from '../../shell/contract';
import { type HandsLayer, layHands, type Play } from './hands-layer';
import { activitySheet, resultControls } from './sheets';

/** What whoever opens an activity wants to know of it. */
export interface ActivityEnd {
  title: string;
  /** The picture behind the movements, when it is not their usual one. */
  place?: string | undefined;
  /** Called once, at the end of play, with 0..1; returns what is read then. */
  onEnd(score: number): SceneResultText;
  /** After the player's Continue; the sheet has gone by then. */
  onClose(): void;
}

interface BenchLook {
  /** The character of its seal. */
  sign: string;
  /** What the picture shows, for those who do not see it. */
  label: string;
  hint: string;
  loading: string;
  pictures: readonly string[];
}

export interface Bench extends Pick<HandsLayer, 'canvas' | 'isPlaying' | 'sound' | 'pointAt'> {
  /** How it stands, in a line. */
  say(status: string): void;
  /** The buttons below the picture. */
  offer(controls: unknown): void;
  /** Ends the play. `more` is read after what the caller tells. */
  finish(score: number, more?: readonly string[]): void;
}

/** Nobody presses Continue with the finger that did the last of the work. */
const LIFTED_MS = 100;
/** A thumb that rests on the glass, or was never seen to be lifted, keeps nobody here for longer. */
const LONGEST_WAIT_MS = 2000;
/** A last beat that comes too late must not press it either. */
const REST_MS = 450;

export function openBench(end: ActivityEnd, look: BenchLook, begin: (bench: Bench) => Play): SceneHandle {
  let status = '';
  let controls: unknown = nothing;
  let hasEnded = false;
  const hands = layHands({
    ...look,
    title: end.title,
    sheet: (paused) =>
      activitySheet({
        ...look,
        title: end.title,
        status,
        controls,
        paused,
        ended: hasEnded,
        pause: () => hands.togglePause(),
      }),
    hasEnded: () => hasEnded,
  });
  // The second half of a double click answers no question that its first half has brought.
  pressOnce(hands.element);

  const showEnd = (lines: readonly string[], isFree: boolean): void => {
    if (hands.signal.aborted) return;
    controls = resultControls(lines, isFree, () => {
      hands.close();
      end.onClose();
    });
    hands.arrange();
    const leave = hands.element.querySelector<HTMLElement>('[data-finish]:enabled');
    if (leave) setTimeout(() => leave.focus({ preventScroll: true }), REST_MS);
  };

  const fingers = new Set<number>();
  let told: readonly string[] = [];
  const freeContinue = (): void => {
    if (hasEnded && fingers.size === 0) setTimeout(() => showEnd(told, true), LIFTED_MS);
  };
  const { signal } = hands;
  const touched = ({ pointerId, isPrimary }: PointerEvent): void => {
    // The first finger again: whatever was not seen to be lifted has gone.
    if (isPrimary) fingers.clear();
    fingers.add(pointerId);
  };
  const lifted = ({ pointerId, buttons }: PointerEvent): void => {
    if (buttons === 0 && fingers.delete(pointerId)) freeContinue();
  };
  window.addEventListener('pointerdown', touched, { signal, capture: true });
  for (const type of ['pointerup', 'pointercancel', 'pointermove'] as const)
    window.addEventListener(type, lifted, { signal, capture: true });

  const play = begin({
    ...hands,
    say(words) {
      if (words === status) return;
      status = words;
      hands.arrange();
    },
    offer(next) {
      controls = next;
      hands.arrange();
    },
    finish(score, more = []) {
      if (hasEnded || signal.aborted) return;
      hasEnded = true;
      play.rest?.();
      hands.sound('bell');
      const { heading, lines } = end.onEnd(Math.min(1, Math.max(0, score)));
      status = heading;
      told = [...lines, ...more];
      showEnd(told, false);
      freeContinue();
      setTimeout(() => {
        fingers.clear();
        freeContinue();
      }, LONGEST_WAIT_MS);
    },
  });
  hands.begin(play);
  return { stop: hands.close };
}
