/** Heads die. A grown child carries the house on, or a stranger begins in the same world. */
import type { Page } from 'playwright-core';
import type { Person } from '../src/rules/records/people';
import { expect, shot, test } from './harness';
import { lifeIn } from './saved-life';

/** The house on the day its head died, with children of these ages. */
function bereaved(...ages: number[]): Record<string, string> {
  // The change to the state runs before `stored` is taken, so the page opens on a house whose head
  // is already dead, at noon of day 40.
  return lifeIn('farming-hamlet', 0.5, ({ state }) => {
    state.day = 40;
    // The children are deep copies of the head, so no nested record is shared with the parent.
    // They must be made before `alive` is set to false below, or they would be born dead. Ids come
    // from the ages, so two children of one age would collide.
    state.children = ages.map(
      (ageYears): Person => ({
        ...structuredClone(state.person),
        id: `child-${ageYears}`,
        name: 'Iwasugi Sawa',
        ageYears,
      }),
    );
    state.person.alive = false;
  }).stored;
}

const head = (page: Page, name: string) => page.locator('.who-name', { hasText: name }).waitFor();

test('the eldest is asked first, and goes on where the late head stood', async ({ visit }) => {
  const page = await visit('index.html', { stored: bereaved(15, 16, 20) });
  const heirs = page.locator('[data-heir]');
  await heirs.first().waitFor();
  await shot(page, 'heirs');
  // The child of 15 is too young to be offered; 16 is old enough, and the eldest stands first
  // whatever order the children were stored in.
  expect(await heirs.evaluateAll((all) => all.map((heir) => heir.dataset.heir))).toEqual(['child-20', 'child-16']);
  // Escape must not dismiss the choice: the heirs have to be there still for the click that
  // follows.
  await page.keyboard.press('Escape');
  await heirs.first().click();
  await head(page, 'Iwasugi Sawa');
  // The succession has to be in the save already, or the reload would ask again and leave a modal
  // open.
  await page.reload();
  await head(page, 'Iwasugi Sawa');
  expect(await page.locator('.modal').count()).toBe(0);
});

test('a line that ends is followed by a stranger, in the same world on the same day', async ({ visit }) => {
  const page = await visit('index.html', { stored: bereaved(15) });
  await page.locator('[data-reroll]').click();
  await page.locator('#name').fill('Kuroda Ren');
  // `configurable` lets the second call define the property anew; without it that call would
  // throw.
  const look = (visibility: string) =>
    page.evaluate((state) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibility);
  // Hiding the page for a while and coming back must not redraw the form and lose the name typed
  // so far.
  await look('hidden');
  await page.waitForTimeout(2100);
  await look('visible');
  await page.waitForTimeout(500);
  expect(await page.locator('#name').inputValue()).toBe('Kuroda Ren');
  await page.locator('[data-act="begin"]').click();
  await head(page, 'Kuroda Ren');
  // Days count from 0 and a season has 30, so day 40 is 10 days past the start of summer and shows
  // as Summer 11: no time passed between the two heads.
  expect(await page.locator('.calendar').innerText()).toContain('Summer 11');
});
