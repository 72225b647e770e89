/**
 * The game in a real browser, played as a player would.
 *
 *   import { expect, test } from './harness';
 *
 *   test('the hero walks to the gate', async ({ visit }) => {
 *     const page = await visit('index.html', { screen: 'phone' });
 *     await hold(page, 'ArrowRight', 800);
 *     await shot(page, 'gate');
 *   });
 *
 * A test fails by itself when one of its pages logs an error, throws, misses a file or asks another
 * host for one. `npm run e2e -- NAME` runs the files whose names contain NAME; pictures go to shots/.
 */
import { test as base, inject } from 'vitest';
import { closeBrowser, type Visit, visitor } from './browser';

export { expect } from 'vitest';
export { hold, shot, swipe, untilTimeFlows } from './browser';

export const test = base.extend<{ visit: Visit }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads from this pattern what the fixture needs.
  visit: async ({}, use) => {
    const { visit, leave } = visitor(inject('site'));
    await use(visit);
    const faults = await leave();
    if (faults.length) throw new Error(`The page is broken:\n${faults.join('\n')}`);
  },
});

base.afterAll(closeBrowser);
