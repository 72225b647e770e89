/** The frame of every quiet activity that is judged: how it stands, what the hands can do, and the result. */
import { nothing } from 'lit-html';
import type { SceneResultText } from '../../../rules/records/scenes';
import type { SceneHandle } from '../../shell/contract';
import { type HandsLayer, layHands, type Play } from './hands-layer';
import { activitySheet, resultControls } from './sheets';

/** What whoever opens an activity wants to know of it. */
export interface ActivityEnd {
  title: string;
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
  /** Ends the play. `more` is read after what the caller tells; Continue can be pressed once `release` was called. */
  finish(score: number, ending?: { more?: readonly string[]; isHeld?: boolean }): void;
  release(): void;
}

/** A last beat that comes too late must not press Continue. */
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

  const showEnd = ({ heading, lines }: SceneResultText, more: readonly string[], isHeld: boolean): void => {
    status = heading;
    controls = resultControls([...lines, ...more], !isHeld, () => {
      hands.close();
      end.onClose();
    });
    hands.arrange();
    const leave = hands.element.querySelector<HTMLElement>('[data-finish]:enabled');
    if (leave) setTimeout(() => leave.focus({ preventScroll: true }), REST_MS);
  };
  let freeContinue = (): void => {};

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
    finish(score, { more = [], isHeld = false } = {}) {
      if (hasEnded || hands.signal.aborted) return;
      hasEnded = true;
      play.rest?.();
      hands.sound('bell');
      const told = end.onEnd(Math.min(1, Math.max(0, score)));
      showEnd(told, more, isHeld);
      freeContinue = () => showEnd(told, more, false);
    },
    release() {
      if (!hands.signal.aborted) freeContinue();
    },
  });
  hands.begin(play);
  return { stop: hands.close };
}
