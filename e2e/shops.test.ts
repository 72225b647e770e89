/** A life of trade: steel is bought and worn, a horse saddled, and what is cheap here is loaded and sold. */
import type { Page } from 'playwright-core';
import { sellPriceAt } from '../src/rules/holdings/prices';
import { expect, shot, test, untilTimeFlows } from './harness';
import { atCounter } from './saved-life';

/**
 * Opens the keeper's counter in one of two ways: the "e" key, or a tap on the pad's action button.
 * It first waits until time flows, so that the input is not sent to a page that is still loading,
 * and returns once the greeting is there. Callers can use the counter's buttons straight away.
 */
async function beServed(page: Page, by: 'key' | 'touch'): Promise<void> {
  await untilTimeFlows(page);
  if (by === 'key') await page.keyboard.press('e');
  else await page.locator('[data-pad="action"]').tap();
  await page.locator('.keeper .greeting').waitFor();
}

/**
 * Drops whatever is not a digit, so "1,060" is read as 1060. Any other number within the same
 * element would run into the sum, and a text without digits counts as 0.
 */
const purse = async (page: Page): Promise<number> =>
  Number((await page.locator('.modal .coin').innerText()).replace(/\D/g, ''));

test('a sword is bought, worn, and the old one sold; a reload forgets none of it', async ({ visit }) => {
  const { stored } = atCounter('blacksmith', (state) => {
    Object.assign(state, { coin: 1000, inventory: ['worn-katana'], equipped: { weapon: 'worn-katana' } });
  });
  const page = await visit('index.html', { stored });
  await beServed(page, 'key');
  await page.locator('[data-buy="fine-katana"]').click();
  await page.locator('[data-sell="worn-katana"]').click();
  // The start of 1000 less 450 for the new sword, plus 60 for the old one, leaves 610.
  expect(await purse(page)).toBe(1000 - 450 + 60);
  await shot(page, 'smith');

  await page.reload();
  await page.locator('[data-act="gear"]').click();
  await page.locator('[data-equip="fine-katana"]').click();
  expect(await page.locator('.skills em').allInnerTexts()).toEqual(['+8']);
  await shot(page, 'arms');
});

test('a packhorse is bought and saddled, and takes a load that its rider could not, by touch', async ({ visit }) => {
  const { state, village, stored } = atCounter('stable', (life) => {
    life.coin = 3500;
  });
  const stable = await visit('index.html', { screen: 'phone', stored });
  await beServed(stable, 'touch');
  await stable.locator('[data-buyhorse="packhorse"]').tap();
  await stable.getByText('You ride the Packhorse.').waitFor();
  await shot(stable, 'stable');

  // This is a second life, not the first one carried on. The price expected further down is
  // reckoned from the stable's state and village, so both lives have to agree on village, day,
  // seed and person.
  const { stored: atStore } = atCounter('store', (life) => {
    Object.assign(life, { coin: 1500, horses: ['packhorse'], mount: 'packhorse' });
  });
  const store = await visit('index.html', { screen: 'phone', stored: atStore });
  await beServed(store, 'touch');
  await store.locator('.ways [data-way="Trade goods"]').tap();
  // Two quick clicks buy two loads, though only the first costs strength.
  await store.locator('[data-tradebuy="trade-rice"]').dblclick();
  await store.getByText('Cargo: 4/20').waitFor();
  // Two loads of bulk 2 have made 4, and eight more taps go from 6 up to 20. Waiting for each
  // count keeps a tap from falling on a counter that is still being redrawn.
  for (let load = 6; load <= 20; load += 2) {
    await store.locator('[data-tradebuy="trade-rice"]').tap();
    await store.getByText(`Cargo: ${load}/20`).waitFor();
  }
  const before = await purse(store);
  await store.locator('[data-tradesell="trade-rice"]').tap();
  // Written out by hand, so a change to the price or bulk of rice in the game has to be repeated
  // here.
  const rice = { id: 'trade-rice', name: 'Rice', basePrice: 40, bulk: 2, blurb: '' };
  expect(await purse(store)).toBe(before + sellPriceAt(rice, village, state.day, state.seed, state.person));
  const sell = store.locator('[data-tradesell="trade-rice"]');
  // The three clicks are sent from within the page, with no round trip between them, so that their
  // toasts are on the screen together.
  await sell.evaluate((button: HTMLElement) => {
    for (let sales = 0; sales < 3; sales++) button.click();
  });
  const bottoms = await store
    .locator('.xp-toast')
    .evaluateAll((all) => all.map((one) => one.getBoundingClientRect().bottom));
  // Guards the check after it: the maximum of an empty list is -Infinity, which would pass as
  // lying above the tabs.
  expect(bottoms.length).toBeGreaterThan(1);
  expect(Math.max(...bottoms)).toBeLessThan((await store.locator('.ways').boundingBox())!.y);
  await shot(store, 'store');

  // Whoever thinks better of a threat is back at the counter.
  await store.locator('[data-extort]').tap();
  await store.locator('[data-live-approach]').first().waitFor();
  await store.locator('[data-close]').last().tap();
  await store.locator('[data-tradebuy="trade-rice"]:enabled').waitFor();
  // One modal means that the threat's own window is gone and has left no second counter behind.
  expect(await store.locator('.modal').count()).toBe(1);
});
