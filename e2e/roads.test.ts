/** A night at the inn, the road to the next town, a camp under the sky, and what a new season brings. */
import type { Page } from 'playwright-core';
import { seasonName } from '../src/rules/base/calendar';
import { rngFromState } from '../src/rules/base/rng';
import { simulateDays } from '../src/rules/days/day-loop';
import { VILLAGE_EVENTS } from '../src/rules/days/events/village-events';
import { type Destination, knownDomains } from '../src/rules/game/road-list';
import { getTrait } from '../src/rules/people/traits';
import type { GameState } from '../src/rules/state';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

/**
 * Plays journeys in the browser and compares them with what the game's own rules say about the
 * same state. A saved life is shaped first, with the settlements made known where a journey is to
 * be chosen. The goal is then picked from that state, so its name, distance and days are worked
 * out and not written down. On the page the tests press commands and wait for the place line to
 * change, for up to a minute, since the walk takes its time.
 */
const command = (page: Page, act: string) => page.locator(`[data-act="${act}"]`);
const dateOf = (page: Page): Promise<string> => page.locator('.date').innerText();
const arrival = (page: Page, place: string) =>
  page.locator('.who-line b', { hasText: place }).waitFor({ timeout: 60_000 });

/** The nearest known settlement at least so many tiles away. */
function destination(state: GameState, leastRi: number): Destination {
  const known = knownDomains(state).flatMap(({ destinations }) => destinations);
  // Of settlements 3, 95 and 120 tiles away, a least distance of 90 picks the one at 95. If none
  // is far enough the result is undefined, and the caller fails when it takes it apart.
  return known.filter(({ ri }) => ri >= leastRi).sort((a, b) => a.ri - b.ri)[0]!;
}

const knowAll = (state: GameState): void => {
  // Marks all settlements as visited, so that destination has the whole map to choose from.
  state.visitedIds = state.overworld.nodes.map(({ villageId }) => villageId);
};

test('a night at the inn ends in the morning; a far town is reached by road, in days', async ({ visit }) => {
  const { state, stored } = lifeIn('market-town', 0.8, ({ state }) => {
    knowAll(state);
    state.inside = 'inn';
    state.energy = 5;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.keyboard.down('w');
  // The walk lasts until the action on offer is the inn's, and only then is the key let go.
  await page.locator('[aria-label="Rest — Inn"]').waitFor({ state: 'attached' });
  await page.keyboard.up('w');
  await page.keyboard.press('e');
  await page.locator('[data-inn="night"]').click();
  // Waiting for the overlay to appear comes first. Otherwise its absence before the night would
  // pass for its end.
  await page.locator('#rest-overlay').waitFor();
  await page.locator('#rest-overlay').waitFor({ state: 'detached' });
  // The clock runs on after waking, so any minute from 06:00 to 06:09 will do.
  expect(await page.locator('#game-clock').innerText()).toContain('06:0');
  expect(await dateOf(page)).toContain('Spring 2');
  expect(await page.locator('.vitals').innerText()).toMatch(/8\/20[\s\S]*390/);

  await command(page, 'leave').click();
  // The same button first leaves the house and then the town. This label shows that the first step
  // is done.
  await page.getByText('Leave to travel').waitFor({ state: 'attached' });
  await command(page, 'leave').click();
  await arrival(page, 'On the road');
  await command(page, 'travel').click();
  await shot(page, 'road-list');
  expect(await page.locator(`[data-travel="${state.currentVillageId}"]`).isDisabled()).toBe(true);
  const { villageId, name, days } = destination(state, 90);
  expect(days).toBeGreaterThan(2);
  await page.locator(`[data-travel="${villageId}"]`).click();
  await arrival(page, name);
  // The night has already led to Spring 2, so a road of three days ends on Spring 5. The space at
  // the end keeps Spring 5 from matching Spring 50.
  expect(await dateOf(page)).toContain(`Spring ${2 + days} `);
  // Whoever was met on the way is told of in the town.
  await page.locator('[data-meet="pass"]').click();
});

test('on a phone the next town is walked to on the same day, and one sleeps before its gate', async ({ visit }) => {
  const { state, stored } = lifeIn('market-town', 0.5, ({ state }) => {
    knowAll(state);
    state.scene = 'worldmap';
  });
  const page = await visit('index.html', { stored, screen: 'phone' });
  await untilTimeFlows(page);
  await command(page, 'travel').tap();
  const { villageId, name, ri } = destination(state, 2);
  // Guards the choice of goal: the walk starts at noon and has to end on the same date.
  expect(ri).toBeLessThanOrEqual(20);
  await page.locator(`[data-travel="${villageId}"]`).tap();
  await arrival(page, name);
  expect(await dateOf(page)).toContain('Spring 1 ');

  await command(page, 'leave').tap();
  await arrival(page, 'On the road');
  await command(page, 'camp').tap();
  await page.locator('[data-camp]').tap();
  await page.locator('#rest-overlay').waitFor({ state: 'detached' });
  expect(await dateOf(page)).toContain('Spring 2 ');
});

test('a new season is seen before its news', async ({ visit }) => {
  // About two minutes before midnight, so the season turns soon after the page opens.
  const { stored } = lifeIn('market-town', 0.9985, ({ state }) => {
    state.day = 29;
    const brings = (seed: number) => {
      // Tries the coming day on a copy, so the search leaves the life itself on day 29.
      const news = simulateDays(structuredClone(state), 1, {
        rng: rngFromState(seed),
        catalogue: VILLAGE_EVENTS,
        traitLookup: getTrait,
      });
      return news.event !== null && seasonName(news.day) === 'Summer';
    };
    state.rngState = 1;
    // Counts up from 1 to the first random state that brings an event on the first day of summer.
    // It is saved with the life, so the page starts from it.
    while (!brings(state.rngState)) state.rngState++;
  });
  const page = await visit('index.html', { stored });
  await page.locator('#season-splash', { hasText: 'Summer' }).waitFor({ timeout: 60_000 });
  // The order matters: first the splash without a dialog, then the dialog without the splash.
  expect(await page.locator('.modal').count()).toBe(0);
  await page.locator('.modal .event-choice').first().waitFor();
  expect(await page.locator('#season-splash').count()).toBe(0);
});

// Each pair makes a test of its own: the scene that was saved, and the place that should be shown
// after loading.
test.for([
  ['battlefield', 'Narai'],
  ['exploration', 'On the road'],
] as const)(
  'whoever was left in a scene that holds nothing any more (%s) goes on: %s',
  async ([scene, place], { visit }) => {
    const { stored } = lifeIn('market-town', 0.5, ({ state }) => {
      state.scene = scene;
      state.pos = { x: 1, y: 1 };
    });
    const page = await visit('index.html', { stored });
    await arrival(page, place);
    await untilTimeFlows(page);
  },
);
