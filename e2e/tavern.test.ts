/** An evening out: a game that was left, a drink, a contest, the dice; and an introduction at the inn. */
import type { Page } from 'playwright-core';
import { createGomoku, placeGomokuStone } from '../src/rules/games/gomoku';
import { expect, shot, test, untilTimeFlows } from './harness';
import { atCounter } from './saved-life';

/** Presses a place of the stage, in its own pixels. */
async function touchStage(page: Page, x: number, y: number): Promise<void> {
  const box = (await page.locator('.cutpurse-canvas').boundingBox())!;
  await page.mouse.click(box.x + (x * box.width) / 960, box.y + (y * box.height) / 640);
}

const purse = async (page: Page): Promise<number> =>
  Number((await page.locator('.vi.plain', { hasText: 'Mon' }).locator('.v-num').textContent())!.replace(/\D/g, ''));

/** Nothing counts as long as a scene lies under its cover. */
const UNCOVERED = { timeout: 30_000, interval: 200 };

const readOn = (page: Page, scene: string) => page.locator(`[data-${scene}-close]`).click();

test('a game that was left goes on and is paid; then sake, a contest and the dice', async ({ visit }) => {
  const board = createGomoku(0.55);
  for (const n of [0, 1, 2, 3]) {
    placeGomokuStone(board, 37 + n, 1);
    placeGomokuStone(board, 2 * n, 2);
  }
  const { stored } = atCounter('tavern', (state) => {
    state.coin = 1000;
    state.person.health = 50;
    state.wager = { game: 'gomoku', name: 'a tavern regular', npcId: null, stake: 150, board };
  });
  const page = await visit('index.html', { stored });
  await page.locator('.gomoku-face').waitFor();
  await expect
    .poll(async () => {
      await touchStage(page, 535, 344);
      return page.getByText('Five in a row — the board is yours').count();
    }, UNCOVERED)
    .toBe(1);
  await readOn(page, 'gomoku');
  expect(await purse(page)).toBe(1150);

  await untilTimeFlows(page);
  await page.keyboard.press('e');
  await page.locator('[data-drink="sake"]').click();
  await page.getByText('Health +12.').waitFor();
  await shot(page, 'tavern');
  await page.locator('[data-drinkcontest]').click();
  await page.locator('[data-drink-tap]:enabled').waitFor();
  // Held down, the key drinks on.
  for (let n = 0; n < 19; n++) await page.keyboard.down(' ');
  await page.keyboard.up(' ');
  await page.getByText('Last one standing').waitFor();
  await shot(page, 'tavern-contest');
  await readOn(page, 'drink');
  expect(await purse(page)).toBe(1150 - 40 + 150);

  await page.locator('#view').click({ position: { x: 440, y: 420 } });
  await page.locator('[data-chohan-close]').waitFor();
  await expect
    .poll(async () => {
      await touchStage(page, 480, 476);
      await touchStage(page, 660, 400);
      return purse(page);
    }, UNCOVERED)
    .not.toBe(1260);
  await shot(page, 'tavern-dice');
  await page.keyboard.press('Escape');
  // The cover may have lifted between the two touches: then the smallest stake was played.
  expect([1160, 1210, 1310, 1360]).toContain(await purse(page));
});

test('the go-between is sent for, and one is wed by the evening, on a phone', async ({ visit }) => {
  const { stored } = atCounter('inn', (state) => {
    state.coin = 600;
    state.person.ageYears = 24;
  });
  const page = await visit('index.html', { screen: 'phone', stored });
  await untilTimeFlows(page);
  await page.locator('[data-pad="action"]').tap();
  await page.locator('[data-inn="nakodo"]').tap();
  await page.locator('[data-nakodo="accept"]').waitFor();
  await shot(page, 'go-between');
  // Whoever does not answer is still expected to.
  await page.locator('[data-close]').last().tap();
  await page.locator('[data-inn="nakodo-pending"]').tap();
  await page.locator('[data-nakodo="accept"]').tap();
  await page.locator('.introduction.answered [data-close]').tap();
  // Back at the inn, she has nothing more to say.
  await page.locator('[data-inn="night"]').waitFor();
  expect(await page.locator('[data-inn="nakodo"]').isDisabled()).toBe(true);
  expect(await purse(page)).toBe(100);
});
