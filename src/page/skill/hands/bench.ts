/** The frame of every quiet activity: a sheet that lies over the page, with its clock, its keys, its rest and its result. */

import { nothing, render } from 'lit-html';
import type { SceneResultText } from '../../../rules/records/scenes';
import type { Point } from '../../../rules/records/world';
import { openSounding } from '../../audio/effects';
import { HAND_SOUNDS, type HandSound } from '../../audio/hand-sounds';
import { cleanCanvas } from '../../kit/clean-canvas';
import { runFrames } from '../../kit/frames';
import { createRevealOverlay } from '../../kit/loading-cover';
import type { SceneHandle } from '../../shell/contract';
import { openLayer, removeModal } from '../../shell/modals';
import { drawPaused, HANDS_HEIGHT, HANDS_WIDTH } from './picture-frame';
import { activitySheet, resultControls } from './sheets';

type Ctx = CanvasRenderingContext2D;

/** What whoever opens an activity wants to know of it. */
export interface ActivityEnd {
  title: string;
  /** Called once, at the end of play, with 0..1; returns what is read then. */
  onEnd(score: number): SceneResultText;
  /** After the player's Continue; the sheet has gone by then. */
  onClose(): void;
}

export interface BenchLook {
  /** The character of its seal. */
  sign: string;
  /** What the picture shows, for those who do not see it. */
  label: string;
  hint: string;
  loading: string;
  pictures: readonly string[];
}

export interface Play {
  /** `dt` moves what only looks alive, `played` the game: it is 0 under the cover, while paused and after the end. */
  draw(ctx: Ctx, dt: number, played: number, shownWidth: number): void;
  /** True for a key that the activity uses. Not asked while nothing counts. */
  onKey?(event: KeyboardEvent): boolean;
  onKeyUp?(event: KeyboardEvent): void;
  /** Lets go of all that is held. */
  rest?(): void;
}

export interface Bench {
  readonly canvas: HTMLCanvasElement;
  /** False under the cover, while paused and after the end: then nothing that is pressed counts. */
  isPlaying(): boolean;
  /** How it stands, in a line. */
  say(status: string): void;
  /** The buttons below the picture. */
  offer(controls: unknown): void;
  /** Ends the play. `more` is read after what the caller tells; Continue can be pressed once `release` was called. */
  finish(score: number, ending?: { more?: readonly string[]; isHeld?: boolean }): void;
  release(): void;
  sound(name: HandSound): void;
  /** Where the picture was touched, in its own pixels. */
  pointAt(event: MouseEvent): Point;
}

const LOUDNESS = 0.14;
/** A last beat that comes too late must not press Continue. */
const REST_MS = 450;
const PAUSED = 'Paused — Resume when ready';

export function openBench(end: ActivityEnd, look: BenchLook, begin: (bench: Bench) => Play): SceneHandle {
  const layer = document.createElement('div');
  layer.className = 'activity-modal';
  layer.role = 'dialog';
  layer.ariaModal = 'true';
  layer.ariaLabel = end.title;

  let status = '';
  let controls: unknown = nothing;
  let isPaused = false;
  let hasEnded = false;
  const arrange = (): void => {
    render(
      activitySheet({
        ...look,
        title: end.title,
        status,
        controls,
        paused: isPaused,
        ended: hasEnded,
        pause: togglePause,
      }),
      layer,
    );
  };

  const sounding = openSounding();
  const cover = createRevealOverlay();
  const leaving = new AbortController();
  const { signal } = leaving;
  const isPlaying = (): boolean => !signal.aborted && !isPaused && !hasEnded && !cover.active();

  const pause = (wanted: boolean): void => {
    if (hasEnded || signal.aborted || wanted === isPaused) return;
    isPaused = wanted;
    play.rest?.();
    arrange();
  };
  function togglePause(): void {
    pause(!isPaused);
  }

  const showEnd = ({ heading, lines }: SceneResultText, more: readonly string[], isHeld: boolean): void => {
    status = heading;
    controls = resultControls([...lines, ...more], !isHeld, () => {
      stop();
      end.onClose();
    });
    arrange();
    const leave = layer.querySelector<HTMLElement>('[data-finish]:enabled');
    if (leave) setTimeout(() => leave.focus({ preventScroll: true }), REST_MS);
  };
  let freeContinue = (): void => {};

  arrange();
  const canvas = layer.querySelector('canvas')!;
  const ctx = canvas.getContext('2d')!;
  const bench: Bench = {
    canvas,
    isPlaying,
    say(words) {
      if (words === status) return;
      status = words;
      arrange();
    },
    offer(next) {
      controls = next;
      arrange();
    },
    finish(score, { more = [], isHeld = false } = {}) {
      if (hasEnded || signal.aborted) return;
      hasEnded = true;
      play.rest?.();
      bench.sound('bell');
      const told = end.onEnd(Math.min(1, Math.max(0, score)));
      showEnd(told, more, isHeld);
      freeContinue = () => showEnd(told, more, false);
    },
    release() {
      if (!signal.aborted) freeContinue();
    },
    sound(name) {
      sounding.play(HAND_SOUNDS[name], LOUDNESS);
    },
    pointAt({ clientX, clientY }) {
      const { left, top, width, height } = canvas.getBoundingClientRect();
      return { x: ((clientX - left) * HANDS_WIDTH) / width, y: ((clientY - top) * HANDS_HEIGHT) / height };
    },
  };
  const play = begin(bench);

  let shownWidth = HANDS_WIDTH;
  const sizes = new ResizeObserver(() => {
    shownWidth = canvas.clientWidth || HANDS_WIDTH;
  });
  const frame = (dt: number): void => {
    ctx.imageSmoothingEnabled = false;
    ctx.save();
    play.draw(ctx, isPaused ? 0 : dt, isPlaying() ? dt : 0, shownWidth);
    ctx.restore();
    cover.cover(ctx, dt, HANDS_WIDTH, HANDS_HEIGHT);
    layer.dataset.ready = String(!cover.active());
    if (isPaused) drawPaused(ctx, PAUSED, shownWidth);
  };

  openLayer(layer, () => {
    leaving.abort();
    sizes.disconnect();
    stopFrames();
    sounding.stop();
  });
  cover.begin(look.pictures, [], look.loading);
  sizes.observe(canvas);
  const stopFrames = runFrames(end.title, frame, () => cleanCanvas(ctx));

  const taken = new Set<string>();
  const take = (event: KeyboardEvent): void => {
    taken.add(event.code);
    event.preventDefault();
    event.stopPropagation();
  };
  const onKey = (event: KeyboardEvent): void => {
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    if (event.key === 'Escape') {
      take(event);
      if (!event.repeat) togglePause();
    } else if (isPlaying() && play.onKey?.(event)) take(event);
    // Whoever still holds the key of the last beat has not read the result yet.
    else if (hasEnded && event.repeat) take(event);
  };
  const onKeyUp = (event: KeyboardEvent): void => {
    play.onKeyUp?.(event);
    // Else the button that was pressed last would be pressed once more.
    if (taken.delete(event.code)) event.preventDefault();
  };
  window.addEventListener('keydown', onKey, { signal, capture: true });
  window.addEventListener('keyup', onKeyUp, { signal, capture: true });
  window.addEventListener('blur', () => pause(true), { signal });
  document.addEventListener('visibilitychange', () => document.hidden && pause(true), { signal });

  function stop(): void {
    if (!signal.aborted) removeModal(layer);
  }
  return { stop };
}
