/** What people say aloud. */
import type { Page } from 'playwright-core';
import { beginEncounter } from '../src/rules/combat/encounters';
import { makeRoadFoeNpc } from '../src/rules/crime/road-encounters';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

/** Remembers every clip that the page plays from now on. */
function listen(): void {
  const clips: HTMLMediaElement[] = [];
  // The real method is kept before it is replaced, or the replacement would call itself without
  // end.
  const { play } = HTMLMediaElement.prototype;
  // A plain function, not an arrow, because `this` has to be the element that plays. The promise
  // of the real call is handed back, so the page notices no difference.
  HTMLMediaElement.prototype.play = function () {
    clips.push(this);
    return play.call(this);
  };
  // The window holds the same array that the replacement pushes to, so later clips show up in it
  // too. A reload starts an empty one.
  Object.assign(window, { clips });
}

/** The addresses of what was heard for a moment at least. */
const heard = (page: Page) =>
  page.evaluate(() =>
    (window as unknown as { clips: HTMLMediaElement[] }).clips
      .filter((clip) => clip.currentTime > 0.3)
      .map((clip) => new URL(clip.currentSrc).pathname),
  );

test('people greet aloud, until the player would rather have silence', async ({ visit }) => {
  const { stored, state } = lifeIn('market-town', 0.5);
  // Two different grown peasants: one to be heard, the other to be met once voices are off.
  const [one, other] = state.npcs.filter(({ role, age }) => role === 'peasant' && age >= 18 && age < 60);
  const page = await visit('index.html', { stored });
  // An init script runs only in documents loaded after it was added, hence the reload.
  await page.addInitScript(listen);
  await page.reload();
  await untilTimeFlows(page);
  const meet = async (id: string) => {
    await page.locator('[data-act="people"]').click();
    await page.locator(`[data-visit="${id}"]`).click();
    await page.locator('.person').waitFor();
  };

  await meet(one!.id);
  // The whole list is compared, so a second clip played along with the greeting would fail this as
  // well.
  await expect.poll(() => heard(page)).toEqual([expect.stringMatching(/\/voices\/\d+\/ordinary-\d\.mp3$/)]);
  await page.keyboard.press('Escape');

  await page.locator('[data-act="settings"]').click();
  await page.locator('summary', { hasText: 'Voice credits' }).click();
  await shot(page, 'voice-credits');
  // The wait begins before the click and is not awaited yet; begun afterwards, it could miss the
  // popup.
  const credits = page.waitForEvent('popup');
  await page.locator('a', { hasText: 'Licenses' }).click();
  await (await credits).locator('h1', { hasText: 'voices' }).waitFor();
  await (await credits).close();
  await page.locator('.set-row', { hasText: 'Spoken Japanese' }).locator('input').uncheck();
  await page.keyboard.press('Escape');

  await meet(other!.id);
  await page.waitForTimeout(1000);
  // The list still holds the first greeting, as the page was not reloaded, so a length of 1 means
  // that the second person kept silent.
  expect(await heard(page)).toHaveLength(1);
});

/** Face to face with a bandit, out on the road. */
const facing = (health: number) =>
  lifeIn('market-town', 0.5, ({ state }) => {
    // The encounter is begun on the state itself, so the page opens in the middle of the fight.
    // `health` decides its length: 1 ends it at the first hit, 5000 outlasts the test.
    state.scene = 'worldmap';
    const foe = makeRoadFoeNpc(state, 'bandits', 'Kuma the bandit', '', 'talvo', 10, health);
    const enc = { kind: 'bandits' as const, foe, factionId: null, purse: 0, toll: 0 };
    beginEncounter(state, { title: 'Steel', foe, deathHow: '', context: { kind: 'road', enc } });
    const [head, bandit] = state.combatEncounter!.battle.units;
    // Set close beside the head, so that strokes reach without walking first.
    bandit!.x = head!.x + 60;
  }).stored;

test('the cry of the stroke that ends a fight is not cut short', async ({ visit }) => {
  const page = await visit('index.html', { stored: facing(1) });
  await page.addInitScript(listen);
  await page.reload();
  while (!(await page.locator('[data-continue]').count())) {
    await page.keyboard.press('j');
    await page.waitForTimeout(100);
  }
  // A clip counts only past 0.3 seconds of play, so a shout stopped when the fight closed would
  // never appear here.
  await expect.poll(() => heard(page)).toEqual([expect.stringMatching(/battle-shout-\d\.mp3$/)]);
});

test('cries that do not arrive keep nobody else from crying out', async ({ visit }) => {
  const page = await visit('index.html', { stored: facing(5000) });
  // Counts requests, not sounds: each one is aborted, so nothing is ever heard in this test.
  const asked: string[] = [];
  await page.route('**/voices/**', (route) => {
    asked.push(route.request().url());
    return route.abort('aborted');
  });
  // The first visit came before the route was set; the reload makes sure that the voices are asked
  // for through it.
  await page.reload();
  await expect
    .poll(
      async () => {
        // Every poll strikes once more. If failed cries kept their place among those being played,
        // the requests would stop coming before there were four.
        await page.keyboard.press('j');
        return asked.length;
      },
      { timeout: 60_000 },
    )
    .toBeGreaterThan(3);
});
