/** What a measurement may use: the built game in a browser, and clocks. */
import type { Page } from 'playwright-core';
import { hold, type Visit } from '../e2e/browser';

export type Row = readonly [what: string, value: number, unit: string];

/** Each module in this folder that measures exports this as `measure`. */
export type Measure = (visit: Visit) => Row[] | Promise<Row[]>;

/** The median time of one call, in milliseconds, after one call to warm up. */
export function milliseconds(run: () => unknown, times = 9): number {
  run();
  const taken = Array.from({ length: times }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  return taken.sort((a, b) => a - b)[times >> 1]!;
}

/** Milliseconds of script in each frame of a walk by these keys, one after the other: the median, and the slowest of a hundred. */
export async function walkingFrames(page: Page, keys: readonly string[], seconds: number): Promise<[number, number]> {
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
  for (const key of keys) await hold(page, key, (seconds * 1000) / keys.length);
  const times = await page.evaluate(() => (window as unknown as { frameTimes: number[] }).frameTimes);
  times.sort((a, b) => a - b);
  return [times[times.length >> 1]!, times[Math.floor(times.length * 0.99)]!];
}
