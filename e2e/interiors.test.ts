/** Buildings are entered, their keepers answer, and the door leads out again. */
import type { Page } from 'playwright-core';
import { expect, hold, shot, test } from './harness';

const LOADED = 5000;

/** Founds a house and goes to a building of the first settlement. */
async function enter(page: Page, building: string): Promise<void> {
  await page.locator('[data-act="begin"]').click();
  await page.locator('[data-act="places"]').click();
  await page.locator('[data-goto]', { hasText: building }).click();
  await page.getByText('the door (or Leave) steps out').waitFor({ state: 'attached' });
  await page.waitForTimeout(LOADED);
}

test('the keeper of the store answers over the counter, and the door leads out', async ({ visit }) => {
  const page = await visit();
  await enter(page, 'General Store');
  await shot(page, 'store');
  await hold(page, 'w', 1500);
  await page.keyboard.press('e');
  await page.locator('.modal').waitFor();
  expect(await page.locator('.modal').innerText()).toContain('general store');
  await page.keyboard.press('Escape');
  await page.keyboard.down('s');
  await page.getByText('Leave to travel').waitFor();
  await page.keyboard.up('s');
});

test('a tap leads around the counter to whoever was tapped, on a phone too', async ({ visit }) => {
  const page = await visit('index.html', { screen: 'phone' });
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
    for (let kind = 0; kind < 10; kind++) {
      await page.waitForTimeout(300);
      await page.locator('#next').click();
    }
    await page.locator('#time').click();
  }
  await page.locator('#prev').click();
  await page.locator('#tier').click();
  expect(await page.locator('#info').innerText()).toBe('manor · palace · 34×24 tiles · Midday · seed 7');
  await page.waitForTimeout(LOADED);
  await shot(page, 'palace');
});
