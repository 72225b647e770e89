/** Buildings are entered, their keepers answer, and the door leads out again. */
import type { Page } from 'playwright-core';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

/**
 * Built once when the tests are loaded; both tests that use it start from the same record.
 */
const { stored } = lifeIn('market-town', 0.5);

/** From the street by the list of places. */
async function enter(page: Page, building: string): Promise<void> {
  await page.locator('[data-act="places"]').click();
  await page.locator('[data-goto]', { hasText: building }).click();
  // The hint belongs to the inside of a building, so its presence tells that the street has been
  // left. It need not be visible, only in the page.
  await page.getByText('the door (or Leave) steps out').waitFor({ state: 'attached' });
  await untilTimeFlows(page);
}

test('the keeper of the store answers over the counter, and the door leads out', async ({ visit }) => {
  const page = await visit('index.html', { stored });
  await enter(page, 'General Store');
  await shot(page, 'store');
  await page.keyboard.down('w');
  await page.locator('[aria-label^="Trade"]').waitFor({ state: 'attached' });
  await page.keyboard.up('w');
  await page.keyboard.press('e');
  await page.getByText('keeps the store').waitFor();
  await page.keyboard.press('Escape');
  // The key is held until the words of the street appear, which proves that walking into the door
  // is enough to leave.
  await page.keyboard.down('s');
  await page.getByText('Leave to travel').waitFor();
  await page.keyboard.up('s');
});

test('a tap leads around the counter to whoever was tapped, on a phone too', async ({ visit }) => {
  const page = await visit('index.html', { screen: 'phone', stored });
  await enter(page, 'Blacksmith');
  await shot(page, 'smithy-phone');
  await page.locator('[data-pad="action"]').waitFor();
  const canvas = (await page.locator('.stage canvas').boundingBox())!;
  // The smith stands between the forge and the anvil, at the back on the left.
  await page.touchscreen.tap(canvas.x + canvas.width * 0.34, canvas.y + canvas.height * 0.41);
  await page.locator('.modal').waitFor();
  expect(await page.locator('.modal').innerText()).toMatch(/smith|forge/i);
});

test('every kind of building opens by day and by night', async ({ visit }) => {
  const page = await visit('intpreview.html?people=1');
  for (const time of ['Midday', 'Dusk', 'Night', 'Dawn']) {
    expect(await page.locator('#time').innerText()).toBe(`Time: ${time}`);
    // Ten steps lead through the kinds and back to the first, so each time of day starts at the
    // same building. Nothing is compared here: an error on the page fails the test when the visit
    // ends.
    for (let kind = 0; kind < 10; kind++) {
      await page.waitForTimeout(300);
      await page.locator('#next').click();
    }
    await page.locator('#time').click();
  }
  // After full rounds the list stands at its beginning, so one step back lands on its last kind,
  // the manor. The next button then changes its tier to the palace.
  await page.locator('#prev').click();
  await page.locator('#tier').click();
  // Midday again: the fourth click on the time, after Dawn, has closed the circle.
  expect(await page.locator('#info').innerText()).toBe('manor · palace · 34×24 tiles · Midday · seed 7');
  await page.waitForTimeout(1500);
  await shot(page, 'palace');
});
