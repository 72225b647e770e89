/*
 * Opens the gallery page and checks that its pictures are there: the buildings first, then another
 * family reached by its link on a phone, where the page must also keep to the width of the screen.
 */
import { expect, shot, test } from './harness';

test('the gallery hangs every variant of every building', async ({ visit }) => {
  const page = await visit('variants.html');
  const counts = page.locator('section small');
  await page.waitForFunction(() => document.querySelectorAll('figure:not([hidden])').length === 100);
  // Ten families with ten variants each make the hundred figures waited for above.
  expect(await counts.allTextContents()).toEqual(Array(10).fill('10/10'));
  await shot(page, 'gallery');
});

test('it shows any other family by its folder, on a phone too', async ({ visit }) => {
  const page = await visit('variants.html', { screen: 'phone' });
  await page.getByRole('link', { name: 'worldmap' }).tap();
  await page.getByRole('heading', { name: 'worldmap', level: 1 }).waitFor();
  expect(await page.locator('figure').count()).toBeGreaterThan(15);
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  await shot(page, 'gallery-phone');
});
