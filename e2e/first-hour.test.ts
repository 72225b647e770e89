/** The first hour: a house is founded, the next town found, a season slept away; and after a while somebody comes back. */
import type { Locator, Page } from 'playwright-core';
import { expect, shot, test, untilTimeFlows } from './harness';
import { comesTo, command, deedOf, founding, placeOf, walk } from './walking';

/** It lies due south of where the story begins. */
const NEXT_TOWN = 'Sabae';

/** Says no to whatever the days have brought. */
async function answerNews(page: Page): Promise<void> {
  // One piece of news may follow another, so this goes on until no dialog is left. The short pause
  // gives the next one time to open before the count is taken again.
  while (await page.locator('.modal').count()) {
    await page.locator('.event-choice:enabled').last().click();
    await page.locator('.ceremony-continue').click();
    await page.waitForTimeout(100);
  }
}

for (const screen of ['desktop', 'phone'] as const) {
  const isTouch = screen === 'phone';

  test(`from the founding of a house to the next town, the next season and the next visit, ${screen}`, async ({
    visit,
  }) => {
    const page = await visit('index.html', { screen, reducedMotion: true });
    const press = (what: Locator): Promise<void> => (isTouch ? what.tap() : what.click());
    await founding(page, 'Iwasugi Sawa', press);
    await press(command(page, 'leave'));
    await comesTo(page, 'On the road');
    // The walk has no fixed length: it goes on south until the name of the place has changed.
    await walk(page, 'down', isTouch, async () => (await placeOf(page)) === NEXT_TOWN);
    await press(command(page, 'places'));
    await press(page.locator('[data-goto="inn"]'));
    // The message has to be in the page but need not be visible, as a phone may have hidden it.
    await page.getByText('steps out').waitFor({ state: 'attached' });
    await walk(page, 'up', isTouch, async () => (await deedOf(page)) === 'Rest — Inn');
    await shot(page, `first-hour-inn-${screen}`);

    // Under an open dialog a phone has no room for it.
    const date = page.locator('.date:visible');
    // Each round sleeps a week, and the news is answered before the date is read again. The loop
    // ends on the first date outside spring.
    while ((await date.innerText()).startsWith('Spring')) {
      if (isTouch) await page.locator('[data-pad="action"]').tap();
      else await page.keyboard.press('e');
      await press(page.locator('[data-inn="week"]'));
      await page.locator('#rest-overlay').waitFor({ state: 'detached' });
      await answerNews(page);
    }
    const today = await date.innerText();
    // The day is left open, because sleeping by weeks can overshoot the first of summer.
    expect(today).toMatch(/^Summer \d+ · Year 1$/);

    await press(command(page, 'settings'));
    await press(page.locator('[data-set="save"]'));
    await press(page.locator('[data-slot="talvo.slot.1"]'));
    await page.locator('.toast', { hasText: 'Game saved.' }).waitFor();
    // The first leave goes out of the inn to the street, where the places are on offer again. The
    // second one leaves the town.
    await press(command(page, 'leave'));
    await command(page, 'places').waitFor();
    await press(command(page, 'leave'));
    await comesTo(page, 'On the road');

    await page.reload();
    await comesTo(page, 'On the road');
    expect(await date.innerText()).toBe(today);
    await press(command(page, 'settings'));
    await press(page.locator('[data-set="load"]'));
    await press(page.locator('[data-slot="talvo.slot.1"]'));
    await press(page.locator('[data-answer="yes"]'));
    // The slot was filled in town, while the running record had moved on to the road, as the
    // reload showed. Arriving in town proves that the slot was read.
    await comesTo(page, NEXT_TOWN);
    expect(await date.innerText()).toBe(today);
    expect(await page.locator('.who-name').innerText()).toContain('Iwasugi Sawa');
    await untilTimeFlows(page);
    await shot(page, `first-hour-${screen}`);
  }, 240_000);
}
