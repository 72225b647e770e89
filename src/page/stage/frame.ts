/**
 * The frame of every scene of skill: a layer over the page with a stage, from the loading cover to the result. The scene
 * draws its picture, and says what lies below it.
 */
import { html, nothing, render } from 'lit-html';
import type { MusicTheme } from '../../data/music';
import { openAmbience, type Sound } from '../audio/ambience';
import { musicEngine } from '../audio/music-engine';
import { hearPage } from '../audio/page-sounds';
import { cleanCanvas } from '../kit/clean-canvas';
import { runFrames } from '../kit/frames';
import { createRevealOverlay, type WarmWork } from '../kit/loading-cover';
import { readOnWithKeys } from '../kit/page-keys';
import { holdTaps } from '../kit/presses';
import type { SceneHandle } from '../shell/contract';
import { openLayer, removeModal } from '../shell/modals';
import { type ResultCard, resultCard } from './panels';
import { fitStageCanvas, STAGE, type StageFit, stageFit } from './size';

type Ctx = CanvasRenderingContext2D;

/** Under the music and whatever is done. */
const AIR = 0.24;
const PAUSE = { least: 2.2, more: 4.5 };

interface StageScene {
  /** What the classes of its parts begin with: `parley-modal`, `parley-frame`, `parley-stage`, `parley-canvas`. */
  kind: 'parley' | 'court-scene' | 'cutpurse' | 'infil';
  /** How much of the picture an upright phone shows. */
  shows?: 'breath' | 'grove' | 'yard' | 'goban' | 'den' | 'counter' | 'street';
  title: string;
  /** Under the bar of the loading cover. */
  loading: string;
  /** All that will be drawn, by their paths. */
  pictures: readonly string[];
  /** What is painted once, behind the cover, when the pictures are there. */
  prepare?: readonly WarmWork[];
  music?: MusicTheme;
  /** What the place sounds like by itself. */
  air?: readonly Sound[];
  /** No frame lets more time pass, in seconds. */
  longestFrame: number;
  /** Draws the whole picture. `dt` moves what only looks alive; `played` moves the game, and is 0 under the cover. */
  draw(ctx: Ctx, dt: number, played: number, fit: StageFit): void;
  /** True for a key that the scene uses. Not asked under the cover and over the result. */
  onKey?(event: KeyboardEvent): boolean;
  /** Its button and Escape end the scene at any time, so they are heard under the cover, too. */
  canBeLeft?: boolean;
  /** On opening and when the stage has another size on the page: for a canvas that is not 960 by 640. */
  resized?(ctx: Ctx): void;
  /** Once, however it ends: for what the scene has begun itself, as its sounds. */
  onLeave?(): void;
}

interface StageFrame extends SceneHandle {
  readonly canvas: HTMLCanvasElement;
  /** Shows the buttons and hints that lie below the stage now. */
  below(parts: unknown): void;
  /** False under the cover, over the result and after the end: then nothing that is pressed counts. */
  isPlaying(): boolean;
  /** The end of play. `onClosed` is called once, when the frame is gone, whatever took it away. */
  showResult(card: ResultCard, onClosed: () => void): void;
}

export function openStage(scene: StageScene): StageFrame {
  const { kind, shows = '', title, music, air, longestFrame } = scene;
  const ambience = openAmbience(AIR, PAUSE);
  const layer = document.createElement('div');
  layer.className = `${kind}-modal ${shows}`;
  layer.role = 'dialog';
  layer.ariaModal = 'true';
  layer.ariaLabel = title;
  let parts: unknown = nothing;
  let result: unknown = nothing;
  const arrange = () =>
    render(
      html`<div class="${kind}-frame" tabindex="-1">
        <div class="${kind}-stage">
          <canvas class="${kind}-canvas" width=${STAGE.width} height=${STAGE.height} aria-label=${title}></canvas>
        </div>
        ${parts}${result}
      </div>`,
      layer,
    );
  arrange();
  const canvas = layer.querySelector('canvas')!;
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('2D canvas context unavailable');

  const cover = createRevealOverlay();
  const leaving = new AbortController();
  const { signal } = leaving;
  let fit: StageFit = { scale: 1, seen: STAGE.width, above: 0 };
  let isMeasured = false;
  const measure = () => {
    isMeasured = true;
    fit = stageFit(canvas, canvas.parentElement!);
    cleanCanvas(ctx);
    if (scene.resized) scene.resized(ctx);
    else fitStageCanvas(ctx);
    ctx.imageSmoothingEnabled = false;
  };
  // Emptying the canvas between two frames would be seen.
  const measureAnew = () => {
    isMeasured = false;
  };
  const sizes = new ResizeObserver(measureAnew);

  const frame = (_: number, passed: number) => {
    if (!isMeasured) measure();
    const dt = Math.min(passed, longestFrame);
    const density = ctx.getTransform().a;
    const [w, h] = [canvas.width / density, canvas.height / density];
    ctx.clearRect(0, 0, w, h);
    ctx.save();
    scene.draw(ctx, dt, cover.active() ? 0 : dt, fit);
    ctx.restore();
    cover.cover(ctx, dt, w, h);
    if (air && !cover.active()) ambience.listen(dt, air);
  };

  let afterResult = () => {};
  openLayer(layer, () => {
    leaving.abort();
    sizes.disconnect();
    stopFrames();
    if (music) musicEngine.popOverlay();
    ambience.stop();
    scene.onLeave?.();
    afterResult();
  });
  if (music) musicEngine.pushOverlay(music);
  cover.begin(scene.pictures, scene.prepare, scene.loading);
  for (const seen of [canvas, canvas.parentElement!]) sizes.observe(seen);
  const stopFrames = runFrames(title, frame, measureAnew);

  const isPlaying = () => !signal.aborted && !cover.active() && result === nothing;
  for (const touch of ['pointerdown', 'click']) {
    const isHeard = (target: EventTarget | null) => scene.canBeLeft && target !== canvas;
    layer.addEventListener(touch, (event) => cover.active() && !isHeard(event.target) && event.stopPropagation(), {
      capture: true,
    });
  }
  const taken = new Set<string>();
  window.addEventListener(
    'keydown',
    (event) => {
      // Whoever holds the key on a button means one word, not all that are left.
      if (event.key === 'Enter' && event.repeat) event.preventDefault();
      const isHeard = isPlaying() || (scene.canBeLeft && event.key === 'Escape');
      if (event.ctrlKey || event.metaKey || event.altKey || !isHeard || !scene.onKey?.(event)) return;
      taken.add(event.key);
      event.preventDefault();
    },
    { signal },
  );
  // Else the button that was pressed last would be pressed once more.
  window.addEventListener('keyup', (event) => taken.delete(event.key) && event.preventDefault(), { signal });

  const stop = () => {
    if (!signal.aborted) removeModal(layer);
  };
  return {
    canvas,
    stop,
    isPlaying,
    below(next) {
      parts = next;
      arrange();
    },
    showResult(card, onClosed) {
      afterResult = onClosed;
      result = resultCard(card);
      arrange();
      hearPage('sheet');
      const sheet = layer.querySelector<HTMLElement>('.modal-card')!;
      holdTaps(sheet);
      sheet.focus({ preventScroll: true });
      sheet.querySelector('button')!.addEventListener('click', stop);
      readOnWithKeys(sheet, stop);
    },
  };
}

/** Where the stage was touched, in its own pixels. */
export function stagePoint({ clientX, clientY }: MouseEvent, canvas: HTMLCanvasElement): { x: number; y: number } {
  const { left, top, width, height } = canvas.getBoundingClientRect();
  return { x: ((clientX - left) * STAGE.width) / width, y: ((clientY - top) * STAGE.height) / height };
}
