/** Quiet work by key, mouse and finger; what events ask of a hand; a prayer, and a name struck from the rolls. */
import type { Page } from 'playwright-core';
import { LIVE_CHOICES } from '../src/data/events/live-choices';
import { expect, shot, swipe, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';
import { deedOf, walk } from './walking';

/** Opens an activity of the preview, and waits until it can be played. */
async function begin(page: Page, kind: string): Promise<void> {
  await page.locator(`[data-activity="${kind}"]`).click();
  await page.locator('.activity-modal[data-ready="true"]').waitFor();
}

/** Where a point of the picture, in its own pixels, lies on the page. */
async function onPicture(page: Page) {
  // The canvas is measured once and the returned function keeps using that box, so call this after
  // the activity is open, and again if the dialog moves, resizes or is replaced. A canvas that
  // cannot be seen has no box, and the test then fails here.
  const { x, y, width, height } = (await page.locator('.activity-stage canvas').boundingBox())!;
  // The picture counts 900 by 440 pixels of its own, whatever its size on the page. On a canvas
  // shown 450 wide, the point 310 lies 155 from its left edge.
  return (px: number, py: number): [number, number] => [x + (px * width) / 900, y + (py * height) / 440];
}

/** Touches a point of the room, in shares of the canvas. */
async function touchRoom(page: Page, across: number, down: number): Promise<void> {
  const { x, y, width, height } = (await page.locator('.stage canvas').boundingBox())!;
  await page.mouse.click(x + width * across, y + height * down);
}

/** Lets the clock of the page run ahead until something is there. */
async function runUntil(page: Page, sign: string): Promise<void> {
  // Runs at most 90 seconds of page time and looks for the sign before each one. The page must
  // have the installed clock of Playwright, or there is nothing to run ahead.
  for (let i = 0; i < 90 && !(await page.locator(sign).count()); i++) await page.clock.runFor(1000);
  // The sign may be a list of selectors that matches several elements, hence the first. If the 90
  // seconds brought nothing, this wait is what fails the test.
  await page.locator(sign).first().waitFor();
}

test('a balance is set by keys, and three strokes are drawn with the mouse', async ({ visit }) => {
  const page = await visit('scenes.html');
  await begin(page, 'weigh');
  // Enter on an untouched beam has to be refused; only after three steps to the right is the same
  // key accepted.
  await page.keyboard.press('Enter');
  await page.getByText('The beam is not level.').waitFor();
  // Each group of digits sets out one parcel and Enter records it. The record expected below fits
  // weights that double from key to key: 1, 3, 4 give 1 + 4 + 8 = 13, then 1, 2, 3 give 1 + 2 + 4
  // = 7, and later 1, 3, 5 give 1 + 4 + 16 = 21.
  for (const key of ['ArrowRight', 'ArrowRight', 'ArrowRight', 'Enter', '1', '3', '4', 'Enter', '1', '2', '3', 'Enter'])
    await page.keyboard.press(key);
  await page.getByText('A parcel of salt').or(page.getByText('Set out the next parcel')).waitFor();
  // A hand that rests on the mouse meanwhile does not hold up the end.
  await page.mouse.move(5, 5);
  await page.mouse.down();
  for (const key of ['1', '3', '5', 'Enter']) await page.keyboard.press(key);
  await page.getByText('Recorded weights: 13, 7, 21 units.').waitFor();
  // The button must have the focus before Enter is pressed, for the key goes to whatever is
  // focused. The mouse is let go only after this, which shows that the held button did not delay
  // the focus.
  await page.locator('[data-finish]:focus').waitFor();
  await page.mouse.up();
  await page.keyboard.press('Enter');

  await begin(page, 'brush');
  const at = await onPicture(page);
  for (const [from, to] of [
    [at(310, 125), at(590, 125)],
    [at(450, 85), at(450, 345)],
    [at(320, 330), at(585, 330)],
  ] as const) {
    await page.mouse.move(...from);
    await page.mouse.down();
    // Twelve steps send moves along the way. Without them the pointer would jump from one end of
    // the stroke to the other.
    await page.mouse.move(...to, { steps: 12 });
    await page.mouse.up();
  }
  // The pattern wants a digit at the end, so a full stop that closes the sentence is left out:
  // "0.97." is read as 0.97. A lone digit would not match at all, and the test would then throw.
  expect(Number((await page.locator('.activity-result p').innerText()).match(/[\d.]+\d/)![0])).toBeGreaterThan(0.95);
});

test('a broken bowl is mended with one finger', async ({ visit }) => {
  const page = await visit('scenes.html', { screen: 'phone' });
  await begin(page, 'mend');
  const at = await onPicture(page);
  for (const [from, to] of [
    [at(120, 140), at(410, 180)],
    [at(670, 130), at(480, 165)],
    [at(160, 355), at(405, 250)],
    [at(710, 345), at(495, 270)],
  ] as const)
    await swipe(page, from, to);
  // The selector waits until the seal is enabled, which comes after the four fragments have been
  // swiped into place.
  const { x, y, width, height } = (await page.locator('[data-seal]:enabled').boundingBox())!;
  const thumb = [x + width / 2, y + height / 2] as const;
  // Both ends of this swipe are the same point, so the finger rests on the button instead of
  // travelling.
  await swipe(page, thumb, thumb, 4500);
  await shot(page, 'mended');
  await page.locator('[data-finish]:enabled').tap();
  await page.locator('.activity-modal').waitFor({ state: 'detached' });
});

test('a piece fitted by key lets go of the mouse, and the next one waits where it lies', async ({ visit }) => {
  const page = await visit('scenes.html');
  await begin(page, 'mend');
  const at = await onPicture(page);
  await page.mouse.move(...at(120, 140));
  await page.mouse.down();
  await page.mouse.move(...at(410, 180));
  // The key fits the piece while the mouse button is still down. The move that follows would drag
  // the piece off again if the mouse still had hold of it.
  await page.keyboard.press('Space');
  await page.mouse.move(...at(450, 340));
  await page.mouse.up();
  await page.mouse.move(...at(670, 130));
  await page.mouse.down();
  await page.mouse.move(...at(480, 165));
  await page.mouse.up();
  // Two fitted pieces prove both halves: the first stayed where the key put it, and the second
  // could be picked up from its own place.
  await page.getByText('2 of 4 fragments fitted.').waitFor();
});

test('the finger that guides the brush to the end does not press Continue as it lifts', async ({ visit }) => {
  const page = await visit('scenes.html', { screen: 'sideways' });
  await begin(page, 'brush');
  const { x, y, width, height } = (await page.locator('[data-act]').boundingBox())!;
  const thumb = [x + width / 2, y + 0.8 * height] as const;
  // Holds again for as long as the button of the brush is there. Its place is measured only once,
  // before the loop, so it must not shift between strokes.
  while (await page.locator('[data-act]').count()) await swipe(page, thumb, thumb, 3400);
  // Had the lifting finger pressed this button, the dialog would be gone by now and the tap would
  // find nothing.
  await page.locator('[data-finish]:enabled').tap();
  await page.locator('.activity-modal').waitFor({ state: 'detached' });
});

test('what an event asks of a hand, a back, a tongue or a blade is played, and decides it', async ({ visit }) => {
  const page = await visit('eventpreview.html?played');
  await page.clock.install();
  // The clock is installed in a page that already runs; loading it again lets its scripts start
  // under that clock.
  await page.reload();
  const played = new Set<string>();
  for (const [key, { kind }] of Object.entries(LIVE_CHOICES)) {
    const [event, choice] = key.split('/');
    // The click is dispatched to the element itself, because the scene of an earlier choice may
    // still be open on top and would stop a real one.
    await page.locator(`[data-event="${event}"]`).dispatchEvent('click');
    // The choices of a dialog that comes unasked can be pressed a moment later.
    await page.clock.runFor(1000);
    await page.locator(`[data-choice="${choice}"]`).dispatchEvent('click');
    const scene =
      { duel: '.duel-modal', labor: '.cutpurse-modal', parley: '.parley-modal' }[kind as string] ?? '.activity-modal';
    await page.locator(scene).waitFor();
    // Questions and movements all end alike.
    const family = { poetry: 'care', rhythm: 'target' }[kind as string] ?? kind;
    // Every choice must open its scene, but only the first of each family is played to its end.
    // Poetry counts as care and rhythm as target, so whichever comes second is merely opened.
    if (played.has(family)) continue;
    played.add(family);
    if (family === 'care') {
      await runUntil(page, '.activity-modal[data-ready="true"]');
      await page.keyboard.press('2');
      // Its second half leaves the next question open.
      await page.locator('[data-next]').dblclick();
      // The first half of the double click went on to the next question. Three answers still on
      // offer show that the second half chose none of them.
      expect(await page.locator('[data-answer]').count()).toBe(3);
      // E stands for Enter, so this answers 1, goes on, answers 3 and goes on.
      for (const key of '1E3E') await page.keyboard.press(key === 'E' ? 'Enter' : key);
    } else if (kind === 'parley') {
      for (let i = 0; i < 60 && !(await page.locator('[data-parley-close]').count()); i++) {
        await page.clock.runFor(1000);
        await page.keyboard.press('1');
      }
    } else await runUntil(page, '[data-finish], [data-task-close], .duel-modal .modal-card');
    // Apart from the questions and the parley, the scenes get no input and simply run out. Any
    // grade is therefore accepted; what counts is that one is told. The key names the choice if it
    // is not.
    expect(await page.locator(scene).innerText(), key).toMatch(/Success|Mixed|Failure|Disaster|well wasted/);
  }
});

test('the kami hear a prayer with an offering', async ({ visit }) => {
  const { stored } = lifeIn('shrine-town', 0.4, ({ state }) => {
    state.inside = 'shrine';
    state.coin = 900;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  // The box before the altar.
  await touchRoom(page, 0.498, 0.35);
  await page.locator('[data-pray]').click();
  await page.locator('[data-live-approach="0"]').click();
  await page.locator('.activity-modal[data-ready="true"]').waitFor();
  for (let i = 0; i < 6; i++) {
    // No clock is installed in this test, so the six presses are spaced in real time.
    await page.waitForTimeout(740);
    await page.keyboard.press(' ');
  }
  await page.getByText('The offering is laid').waitFor();
  await page.locator('[data-finish]').click();
  // Of the 900 coins set above, 10 have gone into the offering.
  expect(await page.locator('.vitals').innerText()).toContain('890');
});

test('a name is struck from the rolls for the full sum', async ({ visit }) => {
  const { stored } = lifeIn('castle-town', 0.4, ({ state, village }) => {
    state.inside = 'manor';
    state.coin = 900;
    // The bounty is entered under the lord of this very village, since he is the one petitioned
    // below.
    state.crime.bounties[village.lordId!] = 340;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  // Nothing may be in reach at first, in which case an empty text is tested and the walk goes on.
  await walk(page, 'up', false, async () => /Lord/.test((await deedOf(page)) ?? ''));
  await page.keyboard.press('e');
  await page.getByText('Petition the lord', { exact: true }).click();
  await page.locator('[data-payoff]').click();
  await page.getByText('strikes your name from the rolls').waitFor();
  expect(await page.locator('[data-payoff]').count()).toBe(0);
  const vitals = await page.locator('.vitals').innerText();
  // The whole bounty is paid at once: 900 - 340 = 560.
  expect(vitals).toContain('560');
  expect(vitals).not.toContain('Wanted');
});
