import type { Page } from 'playwright-core';
import { lifeIn } from '../e2e/saved-life';
import type { GameState } from '../src/rules/state';
import { raiseRanges } from '../src/rules/world/massifs';
import { type Measure, milliseconds } from './measure';

/** Seconds of walking across fresh country. */
const WALK_S = 12;

/** On horseback in open country, where new land comes into sight quickly. */
function rider(hour: number, change: (state: GameState) => void): Record<string, string> {
  return lifeIn('castle-town', hour, ({ state }) => {
    state.scene = 'worldmap';
    state.worldPos = { ...state.overworld.nodes[0]!.pos };
    state.worldPos.y += 90;
    change(state);
  }).stored;
}

interface Walk {
  median: number;
  slowest: number;
  /** Megabytes of pictures on canvases. */
  pictures: number;
}

async function walk(page: Page, keys: readonly string[]): Promise<Walk> {
  await page.evaluate(() => {
    const ask = window.requestAnimationFrame.bind(window);
    const times: number[] = [];
    Object.assign(window, { frameTimes: times });
    window.requestAnimationFrame = (run) =>
      ask((now) => {
        const start = performance.now();
        run(now);
        times.push(performance.now() - start);
      });
  });
  for (const key of keys) {
    await page.keyboard.down(key);
    await page.waitForTimeout((WALK_S * 1000) / keys.length);
    await page.keyboard.up(key);
  }
  const { times, canvases } = await page.evaluate(() => {
    const { frameTimes, madeCanvases } = window as unknown as {
      frameTimes: number[];
      madeCanvases: WeakRef<HTMLCanvasElement>[];
    };
    const bytes = madeCanvases.reduce((sum, made) => {
      const canvas = made.deref();
      return sum + (canvas ? canvas.width * canvas.height * 4 : 0);
    }, 0);
    return { times: frameTimes, canvases: bytes };
  });
  times.sort((a, b) => a - b);
  return {
    median: times[times.length >> 1]!,
    slowest: times[Math.floor(times.length * 0.99)]!,
    pictures: canvases / 1e6,
  };
}

/** Every canvas that the page makes from now on is remembered. */
const rememberCanvases = () => {
  const made: WeakRef<HTMLCanvasElement>[] = [];
  Object.assign(window, { madeCanvases: made });
  const create = document.createElement.bind(document);
  document.createElement = ((tag: string, options?: ElementCreationOptions) => {
    const element = create(tag, options);
    if (element instanceof HTMLCanvasElement) made.push(new WeakRef(element));
    return element;
  }) as typeof document.createElement;
};

export const measure: Measure = async (visit) => {
  const rows: [string, number, string][] = [];
  for (const [what, hour, keys, mount] of [
    ['walking west at noon', 0.5, ['a'], null],
    ['riding about at dusk', 0.78, ['a', 's', 'd', 's', 'a'], 'warhorse'],
  ] as const) {
    const page = await visit('index.html');
    await page.setViewportSize({ width: 1138, height: 754 });
    await page.addInitScript(rememberCanvases);
    const stored = rider(hour, (state) => {
      state.mount = mount;
    });
    await page.evaluate((items) => {
      localStorage.clear();
      for (const [key, value] of Object.entries(items)) localStorage.setItem(key, value);
    }, stored);
    await page.reload();
    await page.waitForTimeout(9000);
    const { median, slowest, pictures } = await walk(page, keys);
    rows.push(
      [`script of a frame, ${what}`, median, 'ms'],
      ['  the slowest of a hundred', slowest, 'ms'],
      ['  pictures in memory afterwards', pictures, 'MB'],
    );
    await page.close();
  }
  const mountains = lifeIn('castle-town', 0.5).state.overworld.props.filter(({ kind }) => kind === 'mountain');
  const shapes = Array.from({ length: 3 }, () => ({ aspect: 1.3 }));
  return [...rows, ['raising the mountains of a province', milliseconds(() => raiseRanges(mountains, shapes)), 'ms']];
};
