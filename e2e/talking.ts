/** Winning a talk as a good listener would, what may come of it, and work for whoever has no talent for talking. */
import type { Locator, Page } from 'playwright-core';
import { PARLEY_MODES, type ParleyModeId } from '../src/data/people/parley';

/** Answers every mood as it shows itself until the last word is said. */
export async function talkThrough(page: Page, mode: ParleyModeId): Promise<string> {
  const result = page.locator('.parley-result');
  const answer = page.locator('[data-approach]:enabled').first();
  while (!(await result.count())) {
    await answer.or(result).first().waitFor();
    if (await result.count()) break;
    const mood = await page.locator('.stage-news b').innerText();
    const stance = PARLEY_MODES[mode].stances.find(({ label }) => mood.endsWith(label));
    if (stance)
      await page
        .locator(`[data-approach="${stance.counter}"]`)
        .click({ timeout: 2000 })
        .catch(() => {});
  }
  const words = await result.innerText();
  await page.locator('[data-parley-close]').click();
  return words;
}

/** Runs a lord's errand stride by stride; returns how many it took. */
export async function takeStrides(page: Page, press = (what: Locator): Promise<void> => what.click()): Promise<number> {
  const done = page.locator('[data-task-close]');
  const run = page.locator('[data-task-tap]:enabled');
  for (let strides = 0; ; strides++) {
    await run.or(done).first().waitFor();
    if (await done.count()) return strides;
    await press(run);
  }
}
