/** A phone in the hand: every arrow is within reach of the thumb, which slides from one to the next. */
import type { Page } from 'playwright-core';
import { expect, swipe, test, untilTimeFlows } from './harness';
import { atCounter, lifeIn } from './saved-life';

/**
 * Checks the touch pad with fingers at real coordinates, because what matters is which element
 * lies under the thumb and when it is lifted. Positions come from the boxes of the elements as
 * laid out on the screen at hand. A swipe covers sliding, raw touch events cover a finger that
 * stays down while the page changes, and a halted page clock covers the time between taps.
 */
const middleOf = async (page: Page, pad: string): Promise<[number, number]> => {
  const { x, y, width, height } = (await page.locator(`[data-pad="${pad}"]`).boundingBox())!;
  return [x + width / 2, y + height / 2];
};

for (const screen of ['phone', 'sideways'] as const) {
  test(`the pad lies free and follows the thumb, ${screen}`, async ({ visit }) => {
    const page = await visit('index.html', { screen, stored: lifeIn('market-town', 0.5).stored });
    await untilTimeFlows(page);
    for (const pad of ['up', 'down', 'left', 'right', 'action']) {
      const [x, y] = await middleOf(page, pad);
      // This returns the topmost element at the point, so anything lying over the pad would be
      // found instead. From an inner part of a button, closest climbs to the button itself.
      const found = await page.evaluate(
        ([px, py]) => document.elementFromPoint(px!, py!)?.closest<HTMLElement>('[data-pad]')?.dataset.pad,
        [x, y],
      );
      expect(found).toBe(pad);
    }

    await page.evaluate(() => {
      const seen = new Set<string>();
      // Notes each combination of held arrows once and passes them out through the page title. A
      // slide from up to right leaves "up", "up+right" and "right" there.
      new MutationObserver(() => {
        const held = [...document.querySelectorAll<HTMLElement>('.pad .is-held')].map(({ dataset }) => dataset.pad);
        seen.add(held.join('+'));
        document.title = [...seen].join(' ');
      }).observe(document.querySelector('.pad')!, { subtree: true, attributeFilter: ['class'] });
    });
    await swipe(page, await middleOf(page, 'up'), await middleOf(page, 'right'), 100);
    const held = (await page.title()).split(' ');
    expect(held).toEqual(expect.arrayContaining(['up', 'up+right', 'right']));
    expect(await page.locator('.is-held').count()).toBe(0);
  });
}

test('the finger under which a counter opens buys nothing when it is lifted', async ({ visit }) => {
  const page = await visit('index.html', { screen: 'phone', stored: atCounter('store').stored });
  await untilTimeFlows(page);
  await page.locator('[data-pad="action"]').tap();
  // Measured while the counter is open, then closed again, so that the finger can already rest
  // where the button will appear.
  const { x, y, width, height } = (await page.locator('.modal .buy:enabled').first().boundingBox())!;
  const purse = await page.locator('.coins .v-num').innerText();
  await page.keyboard.press('Escape');

  // A tap would go down and up in one go. Here the counter has to open between the two.
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [{ x: x + width / 2, y: y + height / 2 }]);
  await page.keyboard.press('e');
  await page.locator('.modal .buy').first().waitFor();
  await touch('touchEnd', []);
  // Leaves time for a late click to reach the button before the purse is compared.
  await page.waitForTimeout(300);
  expect(await page.locator('.coins .v-num').innerText()).toBe(purse);
});

test('whoever taps twice to speak with a swordsman draws no steel; a third tap means it', async ({ visit }) => {
  const page = await visit('index.html', { screen: 'phone', stored: atCounter('dojo').stored });
  await page.clock.install();
  await untilTimeFlows(page);
  const [x, y] = await middleOf(page, 'action');
  await page.clock.pauseAt(Date.now() + 60_000);
  // No two taps of a thumb meet the same spot, and the browser does not count them as a double tap.
  await page.touchscreen.tap(x - 12, y);
  const steel = page.locator('[data-deed="steel"]');
  await steel.waitFor();
  // This wait is real time, whereas the page's clock stands still: for the game no time passes
  // between the first two taps.
  await page.waitForTimeout(400);
  await page.touchscreen.tap(x + 12, y);
  expect(await steel.count()).toBe(1);
  // Now half a second passes for the page too, and the third tap counts as meant.
  await page.clock.runFor(500);
  await page.touchscreen.tap(x + 12, y);
  await steel.waitFor({ state: 'detached' });
});
