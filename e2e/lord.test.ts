/** Service to a lord, from the oath to the first duty, and a session of the court. */
import type { Page } from 'playwright-core';
import { moveCourtToSeat } from '../src/rules/province/territory';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn, stepUpTo } from './saved-life';
import { takeStrides } from './talking';

/** A life of some renown that stands before the seat of a ruler. */
const beforeSeat = (kind: 'castle-town' | 'capital') =>
  lifeIn(kind, 0.5, ({ state }) => {
    Object.assign(state.person, { renown: 60 });
    state.day = 5;
    Object.assign(state.person.baseStats, { politics: 60 });
    stepUpTo('manor', state);
  }).stored;

/**
 * The text of the chips comes with one to a line, which is why the comparison below contains a
 * line break.
 */
const favour = async (page: Page): Promise<string> => page.locator('.greeting .chips').innerText();

test('a sword is pledged, the lord’s letter carried, and a festival comes between two audiences', async ({ visit }) => {
  const page = await visit('index.html', { stored: beforeSeat('castle-town') });
  await untilTimeFlows(page);
  await page.keyboard.press('e');
  await page.locator('[data-throne="court"]').click();
  await page.locator('[data-pledge]').click();
  await page.locator('.outcome-slot', { hasText: 'You kneel in the hall' }).waitFor();
  expect(await favour(page)).toBe('Favor 0\nStanding 6');
  await page.locator('.shop-item', { hasText: 'Entrusted to Ashigaru rank and above.' }).first().waitFor();
  await shot(page, 'manor');

  await page.locator('[data-duty="duty-message"]').click();
  // Gives the number of steps that were taken. It is a lower bound that is checked, because a step
  // made too late adds one.
  const strides = await takeStrides(page);
  // A late step is made again.
  expect(strides).toBeGreaterThanOrEqual(5);
  await page.locator('.cutpurse-result', { hasText: 'Carry the Lord' }).waitFor();
  await page.locator('[data-task-close]').click();
  await page.locator('.statusbar', { hasText: 'Spring 10' }).waitFor();

  // The festival interrupts the service. Once it is settled, the audience must be open again with
  // its duties, without another walk to the manor.
  await page.locator('[data-choice="walk-alone"]').click();
  await page.locator('.ceremony-continue').click();
  await page.locator('[data-duty="duty-message"]').waitFor();
  // A digit straight after the word rules out a minus sign, so the favor has not sunk below 0.
  expect(await favour(page)).toMatch(/^Favor \d/);
});

test('a lord who has lost his castle still hears those who are sworn to him', async ({ visit }) => {
  const { state, stored } = lifeIn('market-town', 0.5, ({ state, village }) => {
    const liege = state.factions.find(({ id }) => id === village.lordId)!;
    // The ruler of this town now has his seat in it and holds nothing else. This must be set
    // before his court is moved, since the court follows the seat.
    Object.assign(liege, { seatId: village.id, settlementIds: [village.id] });
    moveCourtToSeat(state, liege);
    // The oath is written straight into the life; the test is about being heard, not about
    // pledging.
    state.service = { factionId: liege.id, rank: 1, favor: 30 };
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.locator('[data-act="people"]').click();
  // Looked up in the state that went into the record, so the id is the one the page knows.
  const lord = state.npcs.find(({ role }) => role === 'lord')!;
  await page.locator(`[data-visit="${lord.id}"]`).click();
  await page.locator('[data-deed="service"]').click();
  await page.locator('[data-renounce]').click();
  // Leaving the service asks once more, and only this answer carries it out.
  await page.locator('[data-answer="yes"]').click();
  await page.locator('.outcome-slot', { hasText: 'You lay your oath' }).waitFor();
});

test('the court hears six words and remembers them, by touch', async ({ visit }) => {
  const page = await visit('index.html', { screen: 'phone', stored: beforeSeat('capital') });
  await untilTimeFlows(page);
  await page.locator('[data-pad="action"]').tap();
  await page.locator('[data-throne="court"]').tap();
  await page.locator('[data-attend]').tap();
  const address = page.locator('[data-court-act="address"]');
  await page.locator('.stage-news', { hasText: 'round 1 of 6' }).waitFor();
  // Under the loading cover nothing is heard yet, and of a double press only the first half.
  while (!(await page.locator('.stage-news', { hasText: 'round 2 of 6' }).count())) {
    // Both clicks are made within one call, with no time between them, and go to the button itself
    // even while something covers it. If both were heard, round 2 would be skipped and the loop
    // would wait for it in vain.
    await page.locator('[data-court-act="display"]').evaluate((button: HTMLElement) => {
      button.click();
      button.click();
    });
    await page.waitForTimeout(200);
  }
  expect(await page.locator('.court-unknown').count()).toBe(0);
  await shot(page, 'court');
  // The first of the six words has been spoken above, so at most five remain. The loop also stops
  // when the button is gone, in case the session closes earlier.
  for (let word = 2; word <= 6 && (await address.count()); word++) await address.tap();
  await page.locator('.court-scene-result', { hasText: 'You worked the room to' }).waitFor();
  await page.waitForTimeout(400);
  await page.locator('[data-court-done]').tap();
  await page.locator('.statusbar', { hasText: 'Spring 9' }).waitFor();
});
