/** A duel from the bow to the words after it, by keys and by fingers. */
import type { Page } from 'playwright-core';
import { expect, test } from './harness';

/** The ends are settled by skill: whoever is far better wins. */
async function begin(page: Page, mode: 'yield' | 'steel', skill: number, foeSkill: number): Promise<void> {
  // The options are set before the button is pressed, since the press starts the duel. Waiting for
  // the canvas keeps callers from sending keys or reading keys' places before there is a stage.
  await page.locator('[data-duel] [name=mode]').selectOption(mode);
  await page.locator('[data-duel] [name=skill]').fill(String(skill));
  await page.locator('[data-duel] [name=foe-skill]').fill(String(foeSkill));
  await page.locator('[data-duel] button').click();
  await page.locator('.duel-stage > canvas').waitFor();
}

test('a foe is beaten by keys, and his life is the player’s', async ({ visit }) => {
  const page = await visit('scenes.html');
  await begin(page, 'steel', 255, 0);
  const asked = page.locator('.duel-finisher');

  await page.locator('[data-act=rules]').click();
  await expect(page.locator('.duel-rules').textContent()).resolves.toContain('Snap your guard');
  await page.keyboard.press('Escape');
  // A blur event sent by hand stands in for the window losing focus. The duel must halt and offer
  // to resume, and Enter must take that offer away.
  await page.evaluate(() => window.dispatchEvent(new Event('blur')));
  await page.locator('.duel-resume').waitFor();
  await page.keyboard.press('Enter');
  expect(await page.locator('.duel-resume').count()).toBe(0);

  await page.keyboard.down('ArrowRight');
  // The keys go round q, w, e, so n = 4 presses w. The loop ends once the finisher shows, or after
  // 200 presses with 80 ms between them, about sixteen seconds.
  for (let n = 0; n < 200 && !(await asked.isVisible()); n++) {
    await page.keyboard.press('qwe'[n % 3]!);
    await page.waitForTimeout(80);
  }
  await page.keyboard.up('ArrowRight');
  await page.keyboard.press('m');
  // The s flag lets the dot match line breaks, as the two phrases may stand on different lines.
  await expect(page.locator('.duel-result').textContent()).resolves.toMatch(/you win.*yielded/s);
  await page.locator('[data-duel-close]').click();
  expect(await page.locator('.modal').count()).toBe(0);
});

test('a master beats whoever only holds a guard on his phone', async ({ visit }) => {
  const page = await visit('scenes.html', { screen: 'phone' });
  await begin(page, 'steel', 0, 255);
  const touch = await page.context().newCDPSession(page);
  const guard = page.locator('.duel-key.guard[data-line=high]');
  const { x, y, width, height } = (await guard.boundingBox())!;
  const finger = [{ x: x + width / 2, y: y + height / 2 }];
  // Before the fight begins a finger holds nothing.
  let isHeld = false;
  // Touches are repeated until one is taken. The old touch is lifted before the next is laid down,
  // except on the first round, when there is none to lift.
  for (let n = 0; n < 100 && !isHeld; n++) {
    if (n > 0) await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: finger });
    await page.waitForTimeout(100);
    isHeld = await guard.evaluate((key) => key.classList.contains('held'));
  }
  expect(isHeld).toBe(true);
  // The guard is let go as soon as it is known to hold. From here nothing is pressed until the
  // result appears.
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect(page.locator('.duel-result').textContent()).resolves.toMatch(/you lose.*struck-down/s);
  await page.locator('[data-duel-close]').tap();
  expect(await page.locator('.modal').count()).toBe(0);
});
