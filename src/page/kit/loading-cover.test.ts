/*
 * Runs the picture cache and the loading cover without a browser: fake images arrive when a test
 * calls for it, and a dummy brush swallows the drawing. Each test imports its module only after
 * the globals are stubbed, so it starts with an empty cache. The cover is driven frame by frame
 * through its wait, its work and its fade.
 */
import { beforeEach, expect, test, vi } from 'vitest';

/** Pictures that arrive when the test says so. */
const asked: FakeImage[] = [];

class FakeImage {
  complete = false;
  naturalWidth = 0;
  onload?: () => void;
  onerror?: () => void;
  src = '';
  constructor() {
    asked.push(this);
  }
  arrive() {
    this.complete = true;
    this.naturalWidth = 64;
    this.onload?.();
  }
}

/**
 * Any property read gives a function that does nothing, and any assignment succeeds, so painting
 * code runs without a canvas.
 */
const brush = new Proxy({} as CanvasRenderingContext2D, {
  get: () => () => undefined,
  set: () => true,
});

beforeEach(() => {
  // Emptied in place, because the constructor of FakeImage pushes into this same array.
  asked.length = 0;
  vi.resetModules();
  vi.stubGlobal('Image', FakeImage);
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => brush }) });
});

test('a picture is asked for once; one that never comes holds nobody up', async () => {
  const cache = await import('./image-cache');
  expect(cache.loadImage('a.png')).toBeUndefined();
  expect(cache.loadImage('a.png')).toBeUndefined();
  expect(asked.map((image) => image.src)).toEqual(['./a.png?v=8']);
  asked[0]!.arrive();
  expect(cache.loadImage('a.png')).toBe(asked[0]);
  cache.loadImage('missing.png');
  expect(cache.allImagesSettled(['a.png', 'missing.png'])).toBe(false);
  asked[1]!.onerror?.();
  expect(cache.allImagesSettled(['a.png', 'missing.png'])).toBe(true);
  // A failed picture counts as settled but stays undefined, and asking again starts no second
  // request.
  expect(cache.loadImage('missing.png')).toBeUndefined();
  expect(asked).toHaveLength(2);
});

test('a picture that is still being decoded is not handed out', async () => {
  let finish = (): void => {};
  const decode = () =>
    new Promise<void>((resolve) => {
      finish = resolve;
    });
  vi.stubGlobal(
    'Image',
    class extends FakeImage {
      decode = decode;
    },
  );
  const cache = await import('./image-cache');
  cache.loadImage('a.png');
  await Promise.resolve();
  asked[0]!.arrive();
  expect(cache.loadImage('a.png')).toBeUndefined();
  finish();
  // One turn of the microtask queue lets whatever waits on the decoding go on.
  await Promise.resolve();
  expect(cache.loadImage('a.png')).toBe(asked[0]);
});

test('the cover waits for pictures, does the work past a failing step, then fades', async () => {
  const { createRevealOverlay } = await import('./loading-cover');
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const overlay = createRevealOverlay();
  const done: string[] = [];
  const fail = () => {
    throw new Error('no canvas');
  };
  overlay.begin(['a.png'], [() => done.push('first'), { run: fail, note: 'Shaping…' }, () => done.push('last')]);
  const frame = (dt = 0.016) => overlay.cover(brush, dt, 960, 640);
  // Five frames make 0.08 s, far below the 45 s after which the cover stops waiting.
  for (let i = 0; i < 5; i++) frame();
  expect(done).toEqual([]);
  asked[0]!.arrive();
  frame();
  expect(overlay.opaque()).toBe(true);
  // The second ready frame runs the steps and already fades by 0.016 × 4, to 0.936; five capped
  // frames of 0.2 then end it.
  frame();
  expect(done).toEqual(['first', 'last']);
  // A long frame takes no more of the fade than 0.05 s would.
  expect([1, 2, 3, 4, 5].map(() => frame(0.5))).toEqual([true, true, true, true, false]);
  expect(overlay.active()).toBe(false);
});

test('on a slow machine the cover stays until there is something to be seen', async () => {
  const { createRevealOverlay } = await import('./loading-cover');
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Not 0, which the cover reads as a warm-up that has not started.
  let now = 1;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  const overlay = createRevealOverlay();
  let painted = 0;
  const paint = () => {
    painted++;
    now += 3000;
  };
  // Four paints use up the 9000 ms budget; the scene is still bare, so two more follow before the
  // cover gives way at 18000 ms.
  overlay.begin([], Array(10).fill(paint), 'Loading…', () => painted < 6);
  const frame = () => overlay.cover(brush, 0.016, 960, 640);
  while (overlay.opaque()) frame();
  expect(painted).toBe(6);
  vi.restoreAllMocks();
});
