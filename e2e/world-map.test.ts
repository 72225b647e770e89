/** The player walks from one settlement to the next and enters it, in every season, by day and by night. */
import { untilLandIsSeen } from './browser';
import { expect, shot, test } from './harness';
import { lifeIn } from './saved-life';
import { placeOf } from './walking';

/**
 * Thirty days apart and counted from 0, so each is the tenth day of its season: day 39 is Summer
 * 10.
 */
const SEASON_DAYS = { spring: 9, summer: 39, autumn: 69, winter: 99 };
/**
 * Shares of a whole day.
 */
const HOURS = { noon: 0.5, night: 0.95 };
/** From the first settlement a road runs straight south to this one. */
const SOUTHERN_TOWN = 'Narai';

/** On the world map, before the gate of the first settlement. */
function lifeOnTheRoad(day: number, hour: number): Record<string, string> {
  return lifeIn('castle-town', hour, ({ state }) => {
    state.scene = 'worldmap';
    state.day = day;
    // A copy, so that moving the player does not move the settlement along.
    state.worldPos = { ...state.overworld.nodes[0]!.pos };
  }).stored;
}

for (const [i, season] of (Object.keys(SEASON_DAYS) as (keyof typeof SEASON_DAYS)[]).entries()) {
  for (const [j, hour] of (Object.keys(HOURS) as (keyof typeof HOURS)[]).entries()) {
    // Season and hour together decide the screen: spring noon (0 + 0) is a desktop, spring night
    // (0 + 1) a phone, summer noon (1 + 0) a phone again. Both screens so meet every season and
    // both hours, in 8 tests instead of 16.
    const screen = (i + j) % 2 === 0 ? 'desktop' : 'phone';
    test(`from town to town in ${season} at ${hour} on a ${screen}`, async ({ visit }) => {
      const page = await visit('index.html', { screen, stored: lifeOnTheRoad(SEASON_DAYS[season], HOURS[hour]) });
      await untilLandIsSeen(page);
      expect(await placeOf(page)).toBe('On the road');
      const south = page.locator('[data-pad="down"]');
      // A pointerdown without its pointerup keeps the pad pressed, as `down` does for the key;
      // both hold until the town is reached.
      if (screen === 'phone') await south.dispatchEvent('pointerdown');
      else await page.keyboard.down('s');
      await page.waitForTimeout(1500);
      await shot(page, `road-${season}-${hour}`);
      // Nothing is pressed to enter: walking on down the road must be enough for the name to
      // change.
      await page.locator('.who-line b', { hasText: SOUTHERN_TOWN }).waitFor({ timeout: 30_000 });
      if (screen === 'desktop') await page.keyboard.up('s');
    });
  }
}

test('a tap sends the player there, a dialog holds everything, and the picture survives a new window size', async ({
  visit,
}) => {
  const page = await visit('index.html', { stored: lifeOnTheRoad(9, 0.5) });
  await untilLandIsSeen(page);
  const picture = () => page.locator('.stage').screenshot();
  const canvas = (await page.locator('.stage canvas').boundingBox())!;
  // Taken before the click, as the two pictures are compared byte for byte; a single changed pixel
  // counts as movement.
  const before = await picture();
  await page.mouse.click(canvas.x + canvas.width * 0.8, canvas.y + canvas.height * 0.6);
  await page.waitForTimeout(1500);
  expect((await picture()).equals(before)).toBe(false);

  await page.locator('[data-act="settings"]').click();
  // The size changes while the dialog is open, so the land has to be drawn anew after it closes,
  // with the player still on the road.
  await page.setViewportSize({ width: 1000, height: 700 });
  await page.keyboard.press('Escape');
  await page.waitForTimeout(500);
  await untilLandIsSeen(page);
  expect(await placeOf(page)).toBe('On the road');
});
