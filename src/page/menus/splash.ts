/** The studio's name, and a single cut, before the menu. */
import { html, render } from 'lit-html';
import { allImagesSettled, preloadImages } from '../kit/image-cache';
import { setMusicBaseForScene } from '../shell/music-base';
import { CUT_PICTURES, type Cut, drawCut, END_AT, HEIGHT, playCut, WIDTH } from './splash-cut';

/**
 * Longest wait for the pictures. After it the cut plays with whatever has loaded, since the
 * drawing leaves out pictures it lacks.
 */
const MOST_PATIENT_MS = 3000;
const FADE_MS = 700;

interface SplashOptions {
  onDone(): void;
}

export function showStudioSplash({ onDone }: SplashOptions): void {
  preloadImages(CUT_PICTURES);
  setMusicBaseForScene();
  const splash = document.createElement('div');
  splash.className = 'splash';
  render(
    html`<img src="./menu/wordmark.png" alt="Pellanor" /><canvas class="splash-stage" aria-hidden="true"></canvas>`,
    splash,
  );
  document.body.append(splash);
  const canvas = splash.querySelector('canvas')!;
  const ctx = canvas.getContext('2d');
  // Without a drawing context there is nothing to play, so the caller goes on at once, with no
  // fade.
  if (!ctx) {
    splash.remove();
    onDone();
    return;
  }
  const density = Math.min(3, Math.max(1, devicePixelRatio));
  canvas.width = WIDTH * density;
  canvas.height = HEIGHT * density;
  // Must follow the two size changes above, because resizing a canvas resets its context.
  ctx.imageSmoothingEnabled = false;

  let frame = 0;
  let ended = false;
  // Reached by a touch and by every frame past `END_AT`, so the guard keeps `onDone` to one call.
  // The animation goes on under the fade; the interval is cleared too, as a touch may come while
  // pictures are still awaited.
  const finish = (): void => {
    if (ended) return;
    ended = true;
    splash.classList.add('out');
    setTimeout(() => {
      clearInterval(waiting);
      cancelAnimationFrame(frame);
      splash.remove();
      onDone();
    }, FADE_MS);
  };
  splash.addEventListener(
    'pointerdown',
    () => {
      // The first touch is what lets the page be heard.
      setMusicBaseForScene();
      finish();
    },
    { once: true },
  );

  const asked = performance.now();
  const waiting = setInterval(() => {
    if (!allImagesSettled(CUT_PICTURES) && performance.now() - asked < MOST_PATIENT_MS) return;
    clearInterval(waiting);
    splash.classList.add('in');
    let last = 0;
    let time = 0;
    let cut: Cut | null = null;
    frame = requestAnimationFrame(function tick(now) {
      frame = requestAnimationFrame(tick);
      // The first frame has no predecessor and counts as zero. The cap of 0.05 seconds keeps a
      // stalled page from jumping over the cut when it wakes.
      const dt = last ? Math.min(0.05, (now - last) / 1000) : 0;
      last = now;
      time += dt;
      cut = playCut(cut, dt, time);
      // Sets the scale outright on each frame, where `scale` would multiply it again and again.
      ctx.setTransform(density, 0, 0, density, 0, 0);
      drawCut(ctx, time, cut);
      if (time >= END_AT) finish();
    });
  }, 60);
}
