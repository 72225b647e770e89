/** A day in the streets of a market town: by keys, by mouse and by touch. */
import type { Page } from 'playwright-core';
import { followPoint, makeMapView, screenX, screenY } from '../src/page/kit/view';
import type { Point, Village } from '../src/rules/records/world';
import { doorsOf } from '../src/rules/towns/doors';
import { makeTiltProjection, TILT_FAR_SCALE, TILT_ZOOM } from '../src/rules/view/tilt';
import { viewportSize } from '../src/rules/view/viewport';
import { sceneHeight, sceneWidth } from '../src/rules/world/collision';
import { expect, hold, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

/** Milliseconds until a step is in the save. */
const SAVED = 1000;
/**
 * Shown only indoors, so its presence in the page proves that the door was passed.
 */
const STEPS_OUT = 'the door (or Leave) steps out';

/**
 * This reads the save, not the running game, so it lags behind what is drawn; wait `SAVED` after
 * the last step before asking.
 */
const stand = (page: Page): Promise<Point> =>
  page.evaluate(() => JSON.parse(localStorage.getItem('talvo.save.v1') ?? '{}').pos);

/** Where a spot of the ground is seen, while the player stands at `from`. */
async function onScreen(page: Page, village: Village, from: Point, spot: Point): Promise<[number, number]> {
  // The camera is rebuilt here with the projection the page is expected to use, sized from the
  // real canvas and centred on `from`. If `from` is not where the player really stands, the whole
  // view is shifted and the click lands elsewhere.
  const box = (await page.locator('.stage canvas').boundingBox())!;
  const view = makeMapView(makeTiltProjection(true, TILT_FAR_SCALE, TILT_ZOOM));
  Object.assign(view, viewportSize(box.width, box.height));
  followPoint(view, from, sceneWidth(village), sceneHeight(village));
  // A place in the view is turned into a share of it and then stretched over the canvas: 160 in a
  // view 640 wide is a quarter, so 320 pixels into a canvas 1280 wide.
  return [
    box.x + (screenX(view, spot.x, spot.y) / view.w) * box.width,
    box.y + (screenY(view, spot.y) / view.h) * box.height,
  ];
}

test('by day and by night the player walks, and somebody who is called by name is found', async ({ visit }) => {
  for (const [hour, time] of [
    [0.5, 'noon'],
    [0.95, 'night'],
  ] as const) {
    const { state, stored } = lifeIn('market-town', hour);
    const page = await visit('index.html', { stored });
    await untilTimeFlows(page);
    // The starting place stays the same for all tries, so the distance adds up from one poll to
    // the next and a slow machine gets past 60 in the end.
    const { x, y } = state.pos;
    const walk = async (): Promise<number> => {
      await hold(page, 'a', 700);
      await hold(page, 'ArrowDown', 500);
      await page.waitForTimeout(SAVED);
      const there = await stand(page);
      return Math.hypot(there.x - x, there.y - y);
    };
    // A busy machine draws few frames, and few steps with them.
    await expect.poll(walk, { timeout: 30_000 }).toBeGreaterThan(60);
    await shot(page, `market-${time}`);

    // The card shows name and age, so both are taken from the same record that went into the save.
    const person = state.npcs.find(({ alive, age }) => alive && age > 20)!;
    await page.locator('[data-act="people"]').click();
    await page.locator(`[data-visit="${person.id}"]`).click();
    await page.locator('.modal .person').waitFor({ timeout: 40_000 });
    const card = await page.locator('.modal').innerText();
    expect(card).toContain(person.name);
    expect(card).toContain(`${person.age} yrs`);
    await shot(page, `meeting-${time}`);
    await page.close();
  }
}, 200_000);

test('a house is entered by walking up to its door, and by a click on its roof', async ({ visit }) => {
  // Filled inside the callback below, where the door is first known, because the mouse way needs
  // the player's place later to work out the view.
  const before = { x: 0, y: 0 };
  const { village, stored } = lifeIn('market-town', 0.45, ({ state, village }) => {
    const { point } = doorsOf(village).find(({ key }) => key === 'house-2')!;
    // Thirty below the door, so that walking straight up leads into it.
    Object.assign(before, { x: point.x, y: point.y + 30 });
    state.pos = { ...before };
  });
  const house = doorsOf(village).find(({ key }) => key === 'house-2')!.building;
  // Each way gets a fresh page from the same save, so the second starts outside again.
  for (const way of ['keys', 'mouse']) {
    const page = await visit('index.html', { stored });
    await untilTimeFlows(page);
    // The key stays down until the inside is reached, however many frames that takes. The click
    // aims at the middle of the building's upper edge, which is seen as roof.
    if (way === 'keys') await page.keyboard.down('w');
    else await page.mouse.click(...(await onScreen(page, village, before, { x: house.x + house.w / 2, y: house.y })));
    await page.getByText(STEPS_OUT).waitFor({ state: 'attached' });
    await page.keyboard.up('w');
    await page.close();
  }
});

test('on a phone the pad walks and a tap on a house leads inside', async ({ visit }) => {
  const { state, village, stored } = lifeIn('market-town', 0.6, ({ state, village }) => {
    const { point } = doorsOf(village).find(({ key }) => key === 'house-2')!;
    // To the right of the door and below it, so a step to the left has free ground and the house
    // remains in sight.
    state.pos = { x: point.x + 90, y: point.y + 34 };
  });
  const house = doorsOf(village).find(({ key }) => key === 'house-2')!.building;
  const page = await visit('index.html', { screen: 'phone', stored });
  await untilTimeFlows(page);
  // The pad is held by a pressed mouse button for a quarter of a second, since a plain tap would
  // be too short to walk by.
  const pad = (await page.locator('[data-pad="left"]').boundingBox())!;
  await page.mouse.move(pad.x + pad.width / 2, pad.y + pad.height / 2);
  await page.mouse.down();
  await page.waitForTimeout(250);
  await page.mouse.up();
  // The view for the tap below is computed from the saved place; read too early, it would still be
  // the place before the walk.
  await page.waitForTimeout(SAVED);
  const walked = await stand(page);
  expect(walked.x).toBeLessThan(state.pos.x - 10);
  // Halfway along the front and 8 above its lower edge, so the tap meets the wall rather than the
  // ground before it.
  const wall = { x: house.x + house.w / 2, y: house.y + house.h - 8 };
  await page.touchscreen.tap(...(await onScreen(page, village, walked, wall)));
  await page.getByText(STEPS_OUT).waitFor({ state: 'attached', timeout: 20_000 });
  await untilTimeFlows(page);
  await shot(page, 'house-phone');
});
