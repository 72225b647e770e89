/** Founding a house whose beginning is always the same, and walking by keyboard or by thumb. */
import type { Locator, Page } from 'playwright-core';

/** What this deals begins in Tajimi. */
const FATE = 0.372;
const HOME = 'Tajimi';

export const command = (page: Page, act: string): Locator => page.locator(`[data-act="${act}"]`);
export const comesTo = (page: Page, place: string): Promise<void> =>
  page.locator('.who-line b', { hasText: place }).waitFor();
export const placeOf = (page: Page): Promise<string> => page.locator('.who-line b').innerText();
export const deedOf = (page: Page): Promise<string | null> =>
  page.locator('[data-pad="action"]').getAttribute('aria-label');

/** Keeps walking until something is reached, however slowly the machine draws. */
export async function walk(
  page: Page,
  way: 'up' | 'down',
  isTouch: boolean,
  isThere: () => Promise<boolean>,
): Promise<void> {
  const pad = page.locator(`[data-pad="${way}"]`);
  const key = way === 'up' ? 'w' : 'ArrowDown';
  // A held key repeats itself: what is pressed before the scene listens is not lost.
  do await (isTouch ? pad.dispatchEvent('pointerdown') : page.keyboard.down(key));
  while (!(await isThere()));
  await (isTouch ? pad.dispatchEvent('pointerup') : page.keyboard.up(key));
}

export async function founding(page: Page, name: string, press: (what: Locator) => Promise<void>): Promise<void> {
  await page.addInitScript((fate) => {
    const { random } = Math;
    Math.random = () => fate;
    addEventListener('load', () => {
      Math.random = random;
    });
  }, FATE);
  await page.reload();
  await page.locator('#name').fill(name);
  await press(command(page, 'begin'));
  await comesTo(page, HOME);
}
