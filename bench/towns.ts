/*
 * Times walks through saved towns in the browser, then a single path search across the capital by
 * direct calls.
 */
import { untilTimeFlows } from '../e2e/browser';
import { lifeIn } from '../e2e/saved-life';
import { surveyTown } from '../src/rules/towns/ground';
import { findPath } from '../src/rules/towns/paths';
import { type Measure, milliseconds, walkingFrames } from './measure';

export const measure: Measure = async (visit) => {
  const rows: [string, number, string][] = [];
  for (const [place, kind, hour] of [
    ['a market town at noon', 'market-town', 0.5],
    ['the capital at noon', 'capital', 0.5],
    ['the capital at night', 'capital', 0.94],
  ] as const) {
    // The hour is a fraction of the day: 0.5 is noon, and 0.94 is about half past ten at night.
    const page = await visit('index.html', { stored: lifeIn(kind, hour).stored });
    await page.setViewportSize({ width: 1138, height: 640 });
    // Without this wait, part of the walk would be measured under the loading cover.
    await untilTimeFlows(page);
    const [median, slowest] = await walkingFrames(page, ['a', 'w', 'd', 's'], 8);
    rows.push([`script of a frame in ${place}`, median, 'ms'], ['  the slowest of a hundred', slowest, 'ms']);
    await page.close();
  }
  const ground = surveyTown(lifeIn('capital', 0.5).village);
  // From near the right edge to the lower left corner, so the search has to cross nearly the whole
  // town.
  const corner = { x: 100, y: ground.height - 100 };
  const way = milliseconds(() => findPath(ground.map, { x: ground.width - 100, y: 200 }, corner, ground.grid));
  return [...rows, ['a way across the capital', way, 'ms']];
};
