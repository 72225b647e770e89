/** The days bring something: a festival in the street, and every event there is, answered in every way. */
import { expect, shot, test } from './harness';
import { lifeIn } from './saved-life';

test('the day turns, the blossoms are out, and the journal remembers what was made of it', async ({ visit }) => {
  // Day 8 is all but over, so midnight comes soon after the page has loaded and brings the
  // festival.
  const lastMoment = 0.99995;
  const { stored, state } = lifeIn('market-town', lastMoment, (life) => {
    life.state.day = 8;
    life.state.coin = 500;
  });
  const page = await visit('index.html', { stored });
  const event = page.getByRole('dialog', { name: 'The Blossom Viewing' });
  await event.waitFor({ timeout: 30_000 });
  await shot(page, 'event');
  // A choice that is closed to this person has no button, but its reason can be read.
  expect(await event.locator('[data-choice="court-festival"]').count()).toBe(0);
  await event.getByText('You are courting no one here.').waitFor();

  await event.locator('[data-choice="compose-verse"]').click();
  await page.locator('.activity-modal[data-ready="true"]').waitFor();
  for (const line of ['2', '3', '1']) {
    await page.keyboard.press(line);
    await page.keyboard.press('Enter');
  }
  // The words of the result are read before the dialog is finished, because the journal must
  // repeat them below.
  const told = await page.locator('.activity-result p').first().innerText();
  await page.locator('[data-finish]').click();
  await page.locator('.modal').waitFor({ state: 'detached' });

  await page.locator('[data-act="journal"]').click();
  // The marks of the seasons are left out, so the first line is an entry and not a heading. The
  // newest entry stands at the top.
  const lines = await page.locator('.chronicle li:not(.season-mark)').allTextContents();
  expect(lines[0]).toContain('The Blossom Viewing');
  expect(lines[0]).toContain(told);
  expect(lines.join()).toContain(
    `The blossom viewing fills the streets of ${state.villages[state.currentVillageId]!.name}.`,
  );
});

for (const screen of ['desktop', 'phone'] as const) {
  test(`every event can be read and answered in every way, ${screen}`, async ({ visit }) => {
    const page = await visit('eventpreview.html', { screen, reducedMotion: true });
    await page.locator('[data-event]').first().waitFor();
    const events = await page.locator('[data-event]').evaluateAll((all) => all.map((each) => each.dataset.event!));
    expect(events).toHaveLength(25);
    for (const id of events) {
      const button = page.locator(`[data-event="${id}"]`);
      // The event is sent straight to the button, without the scrolling and the check for covering
      // elements that a real click brings.
      await button.dispatchEvent('click');
      const choices = await page.locator('.event-choice').evaluateAll((all) => all.map((each) => each.dataset.choice));
      // The id goes along as the message, so that a failure in this long loop names its event.
      expect(choices, id).not.toContain(undefined);
      expect(await page.locator('.event-picture').count(), id).toBe(1);
      for (const choice of choices) {
        // The first choice uses the dialog that was opened to read the list. Each answer closes
        // it, so the next choice has to open the event again.
        if (!(await page.locator('.modal').count())) await button.dispatchEvent('click');
        await page.locator(`[data-choice="${choice}"]`).click();
        expect((await page.locator('.flavor').innerText()).length, `${id}/${choice}`).toBeGreaterThan(20);
        await page.locator('.ceremony-continue').click();
      }
    }
    expect(await page.evaluate(() => document.documentElement.scrollWidth <= innerWidth)).toBe(true);
    // The preview must leave no saved game behind, however many events were answered in it.
    expect(await page.evaluate(() => localStorage.getItem('talvo.save.v1'))).toBeNull();
  });
}

test('whoever would leave while the die still rolls reads first what has come of it', async ({ visit }) => {
  const page = await visit('eventpreview.html');
  await page.clock.install();
  await page.locator('[data-event="province-fever"]').click();
  // The page's clock jumps ahead and then stands still, before the choice is made. The die
  // therefore cannot finish by itself, and the suspense lasts until the click beside the sheet.
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.locator('[data-choice="ride-out"]').click();
  await page.locator('.ceremony-suspense').waitFor();
  // Beside the sheet.
  await page.mouse.click(5, 400);
  expect((await page.locator('.flavor').innerText()).length).toBeGreaterThan(20);
});
