/*
 * Walks across the world map in the browser and reports the script time of its frames and the
 * canvas memory still held afterwards. Each page is loaded twice: the first load gives access to
 * its local storage, and the second starts with the saved life in place and with every new canvas
 * being recorded.
 */
import type { Page } from 'playwright-core';
import { untilTimeFlows } from '../e2e/browser';
import { lifeIn } from '../e2e/saved-life';
import type { GameState } from '../src/rules/state';
import { raiseRanges } from '../src/rules/world/massifs';
import { type Measure, milliseconds, walkingFrames } from './measure';

/** Seconds of walking across fresh country. */
const WALK_S = 12;

/** On horseback in open country, where new land comes into sight quickly. */
function rider(hour: number, change: (state: GameState) => void): Record<string, string> {
  return lifeIn('castle-town', hour, ({ state }) => {
    state.scene = 'worldmap';
    // The position is copied because the next line changes it; otherwise the settlement itself
    // would move too.
    state.worldPos = { ...state.overworld.nodes[0]!.pos };
    state.worldPos.y += 90;
    change(state);
  }).stored;
}

/** Megabytes of pictures on the canvases that the page has made. */
const picturesInMemory = (page: Page): Promise<number> =>
  page.evaluate(() => {
    const { madeCanvases } = window as unknown as { madeCanvases: WeakRef<HTMLCanvasElement>[] };
    const bytes = madeCanvases.reduce((sum, made) => {
      const canvas = made.deref();
      // Four bytes for each pixel, so a canvas of 1000 by 500 counts as 2 MB; one that has been
      // collected counts as nothing.
      return sum + (canvas ? canvas.width * canvas.height * 4 : 0);
    }, 0);
    return bytes / 1e6;
  });

/** Every canvas that the page makes from now on is remembered. */
const rememberCanvases = () => {
  // Weak references leave the browser free to collect canvases that the game has dropped. Strong
  // ones would keep them all alive and swell the total.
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
  for (const [what, hour, keys, mount, address] of [
    ['walking west at noon', 0.5, ['a'], null, 'index.html'],
    ['riding about at dusk', 0.78, ['a', 's', 'd', 's', 'a'], 'warhorse', 'index.html'],
    // Here the processor plays the graphics card, which no player's game would choose.
    ['west, by graphics card', 0.5, ['a'], null, 'index.html?gl=1'],
  ] as const) {
    const page = await visit(address);
    await page.setViewportSize({ width: 1138, height: 754 });
    // An init script takes effect only from the next load on, hence the reload below.
    await page.addInitScript(rememberCanvases);
    const stored = rider(hour, (state) => {
      state.mount = mount;
    });
    await page.evaluate((items) => {
      localStorage.clear();
      for (const [key, value] of Object.entries(items)) localStorage.setItem(key, value);
    }, stored);
    await page.reload();
    await untilTimeFlows(page);
    // A single key is held for all twelve seconds; five keys get 2.4 seconds each.
    const [median, slowest] = await walkingFrames(page, keys, WALK_S);
    rows.push(
      [`script of a frame, ${what}`, median, 'ms'],
      ['  the slowest of a hundred', slowest, 'ms'],
      ['  pictures in memory afterwards', await picturesInMemory(page), 'MB'],
    );
    await page.close();
  }
  const mountains = lifeIn('castle-town', 0.5).state.overworld.props.filter(({ kind }) => kind === 'mountain');
  const shapes = Array.from({ length: 3 }, () => ({ aspect: 1.3 }));
  return [...rows, ['raising the mountains of a province', milliseconds(() => raiseRanges(mountains, shapes)), 'ms']];
};
