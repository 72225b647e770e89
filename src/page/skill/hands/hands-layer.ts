/** The ground of all that is done by hand: a sheet with a picture that lies over the page, with its clock, keys and rest. */
import { render, type TemplateResult } from 'lit-html';
import type { Point } from '../../../rules/records/world';
import { openSounding } from '../../audio/effects';
import { HAND_SOUNDS, type HandSound } from '../../audio/hand-sounds';
import { cleanCanvas } from '../../kit/clean-canvas';
import { runFrames } from '../../kit/frames';
import { createRevealOverlay } from '../../kit/loading-cover';
import { openLayer, removeModal } from '../../shell/modals';
import { drawPaused, HANDS_HEIGHT, HANDS_WIDTH } from './picture-frame';

type Ctx = CanvasRenderingContext2D;

export interface Play {
  /** `dt` moves what only looks alive, `played` the game: it is 0 under the cover, while paused and after the end. */
  draw(ctx: Ctx, dt: number, played: number, shownWidth: number): void;
  /** True for a key that the activity uses. Not asked while nothing counts. */
  onKey?(event: KeyboardEvent): boolean;
  onKeyUp?(event: KeyboardEvent): void;
  /** Lets go of all that is held. */
  rest?(): void;
}

interface HandsLook {
  title: string;
  loading: string;
  pictures: readonly string[];
  /** What is written under a picture that rests. */
  paused?: string;
  /** Begins at rest: whoever comes back to a struggle takes it up when their hands are ready. */
  restsAtFirst?: boolean;
  /** The sheet as it stands now, with one canvas on it. */
  sheet(isPaused: boolean): TemplateResult;
  /** Nothing can be paused, and no key counts, after the end. */
  hasEnded(): boolean;
  onClosed?(): void;
}

export interface HandsLayer {
  readonly element: HTMLElement;
  readonly canvas: HTMLCanvasElement;
  /** Aborted when the sheet goes, in whatever way. */
  readonly signal: AbortSignal;
  /** Shows the sheet anew. */
  arrange(): void;
  /** False under the cover, while paused and after the end: then nothing that is pressed counts. */
  isPlaying(): boolean;
  togglePause(): void;
  sound(name: HandSound): void;
  /** Where the picture was touched, in its own pixels. */
  pointAt(event: MouseEvent): Point;
  /** Lays the sheet over the page and lets the frames run. */
  begin(play: Play): void;
  close(): void;
}

const LOUDNESS = 0.14;
const PAUSED = 'Paused — Resume when ready';

export function layHands(look: HandsLook): HandsLayer {
  const { title, loading, pictures, paused = PAUSED, restsAtFirst = false, sheet, hasEnded, onClosed } = look;
  const element = document.createElement('div');
  element.className = 'activity-modal';
  element.role = 'dialog';
  element.ariaModal = 'true';
  element.ariaLabel = title;

  let play: Play | null = null;
  let isPaused = restsAtFirst;
  const sounding = openSounding();
  const cover = createRevealOverlay();
  const leaving = new AbortController();
  const { signal } = leaving;
  const arrange = (): void => {
    render(sheet(isPaused), element);
  };
  const isPlaying = (): boolean => !signal.aborted && !isPaused && !hasEnded() && !cover.active();
  const pause = (wanted: boolean): void => {
    if (hasEnded() || signal.aborted || wanted === isPaused) return;
    isPaused = wanted;
    play?.rest?.();
    arrange();
  };
  const togglePause = (): void => pause(!isPaused);

  arrange();
  const canvas = element.querySelector('canvas')!;
  const ctx = canvas.getContext('2d')!;

  const listen = (): void => {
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
      } else if (isPlaying() && play?.onKey?.(event)) take(event);
      // Whoever still holds the key of the last beat has not read the result yet.
      else if (hasEnded() && event.repeat) take(event);
    };
    const onKeyUp = (event: KeyboardEvent): void => {
      play?.onKeyUp?.(event);
      // Else the button that was pressed last would be pressed once more.
      if (taken.delete(event.code)) event.preventDefault();
    };
    window.addEventListener('keydown', onKey, { signal, capture: true });
    window.addEventListener('keyup', onKeyUp, { signal, capture: true });
    window.addEventListener('blur', () => pause(true), { signal });
    document.addEventListener('visibilitychange', () => document.hidden && pause(true), { signal });
  };

  return {
    element,
    canvas,
    signal,
    arrange,
    isPlaying,
    togglePause,
    sound(name) {
      sounding.play(HAND_SOUNDS[name], LOUDNESS);
    },
    pointAt({ clientX, clientY }) {
      const { left, top, width, height } = canvas.getBoundingClientRect();
      return { x: ((clientX - left) * HANDS_WIDTH) / width, y: ((clientY - top) * HANDS_HEIGHT) / height };
    },
    begin(begun) {
      play = begun;
      let shownWidth = HANDS_WIDTH;
      const sizes = new ResizeObserver(() => {
        shownWidth = canvas.clientWidth || HANDS_WIDTH;
      });
      const frame = (dt: number): void => {
        ctx.imageSmoothingEnabled = false;
        ctx.save();
        begun.draw(ctx, isPaused ? 0 : dt, isPlaying() ? dt : 0, shownWidth);
        ctx.restore();
        cover.cover(ctx, dt, HANDS_WIDTH, HANDS_HEIGHT);
        element.dataset.ready = String(!cover.active());
        if (isPaused) drawPaused(ctx, paused, shownWidth);
      };
      openLayer(element, () => {
        leaving.abort();
        sizes.disconnect();
        stopFrames();
        sounding.stop();
        onClosed?.();
      });
      cover.begin(pictures, [], loading);
      sizes.observe(canvas);
      const stopFrames = runFrames(title, frame, () => cleanCanvas(ctx));
      listen();
    },
    close() {
      if (!signal.aborted) removeModal(element);
    },
  };
}
