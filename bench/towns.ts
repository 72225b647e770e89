import type { Page } from 'playwright-core';
import { lifeIn } from '../e2e/saved-life';
import { surveyTown } from '../src/rules/towns/ground';
import { findPath } from '../src/rules/towns/paths';
import { type Measure, milliseconds } from './measure';

/** Milliseconds of script in each frame while the player walks about: the median and the 99th percentile. */
async function walkingFrames(page: Page): Promise<[median: number, slowest: number]> {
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
  for (const key of ['a', 'w', 'd', 's']) {
    await page.keyboard.down(key);
    await page.waitForTimeout(2000);
    await page.keyboard.up(key);
  }
  const times = await page.evaluate(() => (window as unknown as { frameTimes: number[] }).frameTimes);
  times.sort((a, b) => a - b);
  return [times[times.length >> 1]!, times[Math.floor(times.length * 0.99)]!];
}

export const measure: Measure = async (visit) => {
  const rows: [string, number, string][] = [];
  for (const [place, kind, hour] of [
    ['a market town at noon', 'market-town', 0.5],
    ['the capital at noon', 'capital', 0.5],
    ['the capital at night', 'capital', 0.94],
  ] as const) {
    const page = await visit('index.html', { stored: lifeIn(kind, hour).stored });
    await page.setViewportSize({ width: 1138, height: 640 });
    await page.waitForTimeout(8000);
    const [median, slowest] = await walkingFrames(page);
    rows.push([`script of a frame in ${place}`, median, 'ms'], ['  the slowest of a hundred', slowest, 'ms']);
    await page.close();
  }
  const ground = surveyTown(lifeIn('capital', 0.5).village);
  const corner = { x: 100, y: ground.height - 100 };
  const way = milliseconds(() => findPath(ground.map, { x: ground.width - 100, y: 200 }, corner, ground.grid));
  return [...rows, ['a way across the capital', way, 'ms']];
};
