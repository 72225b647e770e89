/** What is paid for and played out outlives a closed page: as it stood, and only once. */
import type { Page } from 'playwright-core';
import { makeRoadFoeNpc } from '../src/rules/crime/road-encounters';
import { readSavedText } from '../src/rules/saves/saved-text';
import type { GameState } from '../src/rules/state';
import { expect, test, untilTimeFlows } from './harness';
import { atCounter, lifeIn } from './saved-life';

/**
 * Takes the save from the page and reads it with the game's own reader. Each call is a fresh
 * snapshot, so two calls can be compared across a reload. There has to be a save already.
 */
async function life(page: Page): Promise<GameState> {
  const text = await page.evaluate(() => localStorage.getItem('talvo.save.v1'));
  return readSavedText(text!).data;
}

test('a talk goes on where it was broken off', async ({ visit }) => {
  let id = '';
  const { stored } = lifeIn('market-town', 0.5, ({ state }) => {
    id = state.npcs.find(({ age, role }) => age >= 18 && role === 'peasant')!.id;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.locator('[data-act="people"]').click();
  await page.locator(`[data-visit="${id}"]`).click();
  await page.locator('[data-deed="talk"]').click();
  await page.locator('[data-deed="topic"]').first().click();
  await page.locator('[data-approach]:enabled').first().click();
  // Taken after the first answer, when the talk has been paid for and one round is played. Both
  // values are the measure for what the reload brings back.
  const { energy, sitting } = await life(page);
  expect(sitting?.play).toMatchObject({ round: 1 });
  await page.reload();
  await page.locator('[data-approach]:enabled').first().waitFor();
  const again = await life(page);
  // Equal energy shows that taking up the talk again has not been charged a second time.
  expect(again.energy).toBe(energy);
  expect(again.sitting).toEqual(sitting);
});

test('a talk that was left by an older release begins anew', async ({ visit }) => {
  const { stored } = lifeIn('market-town', 0.5, ({ state }) => {
    const { id } = state.npcs.find(({ age, role }) => age >= 18 && role === 'peasant')!;
    // The play holds a mood but no round, unlike one that is written today. The terms are whole,
    // so the talk can still be opened with the same person on the same topic.
    state.sitting = { kind: 'talk', terms: { npcId: id, topic: 'poetry', isRepeat: false }, play: { mood: 2 } };
  });
  const page = await visit('index.html', { stored });
  await page.locator('[data-approach]:enabled').first().click();
  // One answer leads to round 1, which shows that the count began afresh.
  expect((await life(page)).sitting?.play).toMatchObject({ round: 1 });
});

test('the key that puts a result away does nothing in the room beneath it', async ({ visit }) => {
  const { stored } = atCounter('manor', (state) => {
    // The petition goes to the faction whose id is the lord of the current village, so that its
    // terms fit the manor one stands in.
    const { id, lordName } = state.factions.find(({ id }) => id === state.villages[state.currentVillageId]!.lordId)!;
    state.sitting = { kind: 'petition', terms: { factionId: id, lordName } };
  });
  const page = await visit('index.html', { stored });
  const result = page.locator('.parley-result');
  const answer = page.locator('[data-approach]:enabled').first();
  // The number of rounds is not assumed. Each turn waits for an answer or the result, whichever
  // comes first, and then looks again, since the wait does not tell which of them it was.
  while (!(await result.count())) {
    await answer.or(result).first().waitFor();
    if (await answer.count()) await answer.click();
  }
  // Whoever still hammers a key does not mean it.
  await page.waitForTimeout(700);
  await page.keyboard.press('Enter');
  // Polled, because the days pass and are saved some time after the key. Only then is it worth
  // asking whether the same key has opened anything in the room.
  await expect.poll(async () => (await life(page)).day).toBe(3);
  expect(await page.locator('.modal').count()).toBe(0);
});

test('a drill that is told is not drilled again, and its week goes by', async ({ visit }) => {
  const page = await visit('index.html', { stored: atCounter('dojo').stored });
  await untilTimeFlows(page);
  await page.keyboard.press('e');
  const offer = page.locator('[data-deed="service"]');
  const drill = page.locator('[data-train="constitution"]');
  // The keeper may first offer the service or show the drills at once, so both are waited for and
  // the offer is clicked only if it is there.
  await offer.or(drill).first().waitFor();
  if (await offer.count()) await offer.click();
  await drill.click();
  await page.locator('[data-hb-close]').waitFor({ timeout: 60_000 });
  // The result is on the screen, but the week has not gone by yet. The reload falls into just this
  // gap.
  expect((await life(page)).day).toBe(0);
  await page.reload();
  // The week passes without another click after the reload. The two checks after it make sure that
  // no drill is open and that the sitting has been cleared away.
  await expect.poll(async () => (await life(page)).day, { timeout: 20_000 }).toBe(7);
  expect(await page.locator('.cutpurse-modal').count()).toBe(0);
  expect((await life(page)).sitting).toBeUndefined();
});

test('an event waits for its answer, and a choice that is being played is not made anew', async ({ visit }) => {
  const { stored } = lifeIn('market-town', 0.5, ({ state }) => {
    state.news = { events: ['festival-hanami'], crimeEncounters: [], patronNotices: [] };
  });
  const page = await visit('index.html', { stored });
  const verse = page.locator('[data-choice="compose-verse"]');
  await verse.waitFor();
  // The first reload comes while the event is still unanswered, the second after the choice was
  // made. The one must bring the question back, the other the activity without the question.
  await page.reload();
  await verse.click();
  await page.locator('.activity-modal').waitFor();
  await page.reload();
  await page.locator('.activity-modal').waitFor();
  expect(await page.locator('[data-choice]').count()).toBe(0);
});

test('what a night has brought is told to whoever closed the page in their sleep', async ({ visit }) => {
  const { stored } = atCounter('inn', (state) => {
    state.coin = 500;
    // The eve of the blossom viewing.
    state.day = 8;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.keyboard.press('e');
  const offer = page.locator('[data-deed="service"]');
  const bed = page.locator('[data-inn]').first();
  await offer.or(bed).first().waitFor();
  if (await offer.count()) await offer.click();
  await bed.click();
  // The reload has to fall into the sleep itself, so the test waits for the overlay and for
  // nothing more.
  await page.locator('#rest-overlay').waitFor();
  await page.reload();
  // Day 8 turns into the next during the night, and the choice that belongs to the festival is the
  // proof that its news was kept.
  await page.locator('[data-choice="compose-verse"]').waitFor({ timeout: 60_000 });
});

test('a train that waits for its orders waits for them after a reload, too', async ({ visit }) => {
  const { stored } = atCounter('store', (state) => {
    // Only the terms are given and no play, so the job starts from its beginning when the page
    // opens.
    state.sitting = { kind: 'job', terms: { jobId: 'gig-escort' } };
  });
  const page = await visit('index.html', { stored });
  const order = page.locator('[data-caravan]:enabled').first();
  await order.waitFor({ timeout: 60_000 });
  await page.reload();
  // A locator looks its element up anew at each use, so the same one finds the order on the
  // reloaded page.
  await order.click({ timeout: 60_000 });
});

test('whoever runs from bandits runs on after a reload', async ({ visit }) => {
  const { stored } = lifeIn('market-town', 0.5, ({ state }) => {
    state.scene = 'worldmap';
    const foe = makeRoadFoeNpc(state, 'bandits', 'Genta the bandit', 'A bandit', 'talvo', 20, 70);
    const encounter = { kind: 'bandits', foe, factionId: null, purse: 40, toll: 90 } as const;
    // The encounter is put among the news, so the page opens with the bandits in the way.
    state.news = { events: [], crimeEncounters: [{ kind: 'road', encounter }], patronNotices: [] };
  });
  const page = await visit('index.html', { stored });
  await page.locator('[data-confront="flee"]').click();
  await page.locator('[data-live-approach]').click();
  // The first try is judged in one of two ways, depending on when the click landed. Either will
  // do, as long as one try is over before the reload.
  const second = page.getByText('Too early or too late').or(page.getByText('The opportunity passed'));
  await second.waitFor();
  await page.reload();
  await page.locator('.activity-modal').waitFor();
  const { sitting, news } = await life(page);
  // The play is a list of what the tries have brought, and the 0 of the first one has to be in it
  // after the reload.
  expect(sitting?.play).toContain(0);
  // The encounter stays in the news until it is settled; without it there would be no bandits to
  // face again after the failed flight.
  expect(news?.crimeEncounters).toHaveLength(1);
  // Nobody has stirred, so they have caught up.
  await page.locator('[data-finish]:enabled').click({ timeout: 60_000 });
  await page.locator('[data-confront="flee"]').waitFor();
});
