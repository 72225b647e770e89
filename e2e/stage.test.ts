/** Talks and escorts are played to each of their ends, by keys and by taps. */
import type { Page } from 'playwright-core';
import { PARLEY_MODES } from '../src/data/people/parley';
import { expect, shot, test } from './harness';

/**
 * The scenes name their closing buttons alike: "parley" gives [data-parley-close].
 */
const closing = (scene: string) => `[data-${scene}-close]`;

/** Answers every mood that is shown, or offends it, until the talk has ended. */
async function talk(page: Page, wanted: 'counter' | 'punish'): Promise<string> {
  // The answers come from the game's own tables, so the talk is steered by what those say and not
  // by a fixed list of keys.
  const { approaches, stances } = PARLEY_MODES.talk;
  const news = page.locator('.stage-news b');
  // Twelve rounds are a limit, not an expected length; a talk that never closes fails with a clear
  // message.
  for (let round = 0; round < 12; round++) {
    await page
      .locator(`[data-approach]:enabled, ${closing('parley')}`)
      .first()
      .waitFor();
    // Looked for before the mood is read, since a talk that has ended has no mood left to answer.
    if (await page.locator(closing('parley')).count()) return page.locator('.parley-result h2').innerText();
    // What remains has to be the label of a stance, letter for letter, or the lookup after it
    // finds nothing.
    const mood = (await news.textContent())!.replace('They seem ', '');
    const answer = stances.find(({ label }) => label === mood)![wanted];
    // Keys count from 1 and the list from 0, so the third approach, at index 2, is chosen with
    // "3".
    await page.keyboard.press(String(1 + approaches.findIndex(({ id }) => id === answer)));
  }
  throw new Error('the talk does not end');
}

test('a parley is won, and another lost, by keys, and both leave the page as it was', async ({ visit }) => {
  // Both talks run side by side, each on a page of its own. Promise.all keeps their order, so the
  // win is expected first.
  const ends = (['counter', 'punish'] as const).map(async (wanted) => {
    const page = await visit('scenes.html');
    await page.locator('[data-p="talk"]').click();
    const end = await talk(page, wanted);
    await shot(page, `parley-${wanted}`);
    // Whoever presses at once may still be hammering away at the play.
    await page.waitForTimeout(1000);
    await page.keyboard.press('Enter');
    await page.locator('.modal').waitFor({ state: 'detached' });
    return end;
  });
  expect(await Promise.all(ends)).toEqual(['Preview — won', 'Preview — lost']);
});

/** Taps the first thing that is offered until the journey has ended. */
async function travel(page: Page, escort: string): Promise<{ end: string; seen: Set<string> }> {
  const seen = new Set<string>();
  await page.locator(`[data-caravan="${escort}"]`).tap();
  for (let turn = 0; turn < 30; turn++) {
    const next = page.locator(`.modal [data-caravan]:enabled, ${closing('caravan')}`).first();
    await next.waitFor();
    const choice = await next.getAttribute('data-caravan');
    // The closing button matches the second half of the selector and has no data-caravan, so null
    // means that the journey is over.
    if (choice === null) {
      await shot(page, `caravan-${escort}`);
      const end = await page.locator('.parley-result').innerText();
      await next.tap();
      await page.locator('.modal').waitFor({ state: 'detached' });
      return { end, seen };
    }
    // Keeps the kind of choice and drops its details: "order:x" is noted as "order".
    seen.add(choice.split(':')[0]!);
    await next.tap();
  }
  throw new Error('the road does not end');
}

test('a caravan arrives, and another is lost on the road, by taps', async ({ visit }) => {
  const [home, lost] = await Promise.all(
    ['guard', 'hunted'].map(async (escort) => travel(await visit('scenes.html', { screen: 'phone' }), escort)),
  );
  // The s flag lets the dot run across the line breaks between the heading and the account of the
  // cargo.
  expect(home!.end).toMatch(/Preview — arrived.*The train comes in with \d+ of 100 cargo/s);
  expect([...home!.seen]).toEqual(expect.arrayContaining(['order', 'route']));
  expect(lost!.end).toContain('The train is lost on the road.');
  expect(lost!.seen).toContain('cover');
});
