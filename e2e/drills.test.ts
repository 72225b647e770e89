/** A head who learns: sword and body by touch alone, the mind by a master's questions, manners at home; and a first day's pay. */
import type { Page } from 'playwright-core';
import { PARLEY_MODES } from '../src/data/people/parley';
import type { SkillKey } from '../src/rules/records/people';
import type { StructureId } from '../src/rules/records/world';
import { readSavedText } from '../src/rules/saves/saved-text';
import type { GameState } from '../src/rules/state';
import { expect, shot, test, untilTimeFlows } from './harness';
import { atCounter } from './saved-life';

/**
 * Reads the game from its save in local storage, so a change shows here only once the game has
 * saved it.
 */
async function life(page: Page): Promise<GameState> {
  const text = await page.evaluate(() => localStorage.getItem('talvo.save.v1'));
  return readSavedText(text!).data;
}

/** Over the counter, or by asking the keeper or lord for it; at a shrine others pray nearer by. */
async function beServed(page: Page, house?: StructureId): Promise<void> {
  await untilTimeFlows(page);
  const pad = page.locator('[data-pad="action"]');
  if (house === 'shrine') {
    const { x, y, width, height } = (await page.locator('.stage canvas').boundingBox())!;
    // The point is given in shares of the canvas and follows its size: on one of 1280 by 800 it
    // lies about 637 across and 280 down.
    await page.mouse.click(x + width * 0.498, y + height * 0.35);
  } else if (await pad.isVisible()) await pad.tap();
  else await page.keyboard.press('e');
  const [keeper, offer] = [
    page.locator('.keeper'),
    page.locator('[data-deed="service"]').or(page.locator('[data-throne="court"]')),
  ];
  // Either the keeper is there at once or a choice comes first. The count below does not wait, so
  // one of the two must be on the page before it is asked.
  await keeper.or(offer).first().waitFor();
  if (await offer.count()) await offer.click();
  await keeper.waitFor();
}

/** Lets the clock of the page run until something is there, and hardly further. */
async function runUntil(page: Page, sign: string, step = 50): Promise<void> {
  // Gives up quietly after 600 steps, which is 30 seconds of page time at the usual step of 50;
  // whatever the test does next then fails for want of the sign.
  for (let i = 0; i < 600 && !(await page.locator(sign).count()); i++) await page.clock.runFor(step);
}

test('sword and body are trained by touch alone, and manners meanwhile', async ({ visit }) => {
  const { state, stored } = atCounter('dojo', ({ person, assignments }) => {
    // No drill below trains charisma. This experience and the study assignment are what its rise
    // at the end of the test rests on.
    person.statXp.charisma = 5000;
    assignments.push({ memberId: person.id, methodId: 'cha-study' });
  });
  const page = await visit('index.html', { screen: 'sideways', stored });
  await beServed(page);
  // The clock is taken over only after `beServed`, which waits for the game's time to flow by
  // itself.
  await page.clock.install();
  // From here on the page's time moves only through `runFor`, so taps fall at chosen moments
  // however slow the machine is. The extra second is there because the clock can be set forward
  // but not back.
  await page.clock.pauseAt(new Date(Date.now() + 1000));

  await page.locator('[data-train="kenjutsu"]').tap();
  await runUntil(page, '[data-bamboo-tap]:enabled', 100);
  const grove = (await page.locator('.cutpurse-canvas').boundingBox())!;
  // Twenty-four taps pass over the six stalks four times, from 125 for the first to 835 for the
  // sixth.
  for (let i = 0; i < 24; i++) {
    // The stalks in their order on the stage, which is 960 wide.
    const stalk = 125 + 142 * (i % 6);
    // Scales from the stage to the screen: on a canvas 480 wide, the second stalk, at 267, lies
    // 133.5 from the left edge.
    const x = grove.x + (stalk * grove.width) / 960;
    await page.touchscreen.tap(x, grove.y + grove.height * 0.7);
    await page.clock.runFor(150);
  }
  await shot(page, 'drill-sword');
  await runUntil(page, '[data-bamboo-close]', 500);
  await page.clock.runFor(1000);
  await page.locator('[data-bamboo-close]').tap();

  await page.locator('[data-train="constitution"]').tap();
  // The first breath tells when the next one begins.
  await runUntil(page, '[data-hb-tap]:disabled', 100);
  for (let breath = 0; breath < 5; breath++) {
    await runUntil(page, '[data-hb-tap]:enabled');
    // `runUntil` looks every 50 ms here, so the tap falls about 1230 to 1280 ms after the button
    // wakes. A coarser step would blur that moment.
    await page.clock.runFor(1230);
    await page.locator('[data-hb-tap]').tap();
  }
  await shot(page, 'drill-body');
  await runUntil(page, '[data-hb-close]', 500);
  expect(await page.locator('.cutpurse-result').innerText()).toContain('You held 5 of 6 breaths clean.');
  await page.clock.runFor(1000);
  await page.locator('[data-hb-close]').tap();
  await page.clock.runFor(1000);

  const { person } = await life(page);
  for (const skill of ['kenjutsu', 'constitution', 'charisma'] as const) {
    expect(person.baseStats[skill], skill).toBeGreaterThan(state.person.baseStats[skill]);
  }
});

/** Answers every mood that is shown, or offends it, until the contest is over; returns what is read of it. */
async function dispute(page: Page): Promise<string> {
  const { approaches, stances } = PARLEY_MODES.contest;
  const end = '[data-parley-close]';
  // The end must show by the twelfth look, so after eleven answers at most; otherwise the error
  // below stops the test.
  for (let round = 0; round < 12; round++) {
    await runUntil(page, `[data-approach]:enabled, ${end}`, 300);
    if (await page.locator(end).count()) return page.locator('.parley-result').innerText();
    // What remains of the news is the label of a stance, and the counter of that stance is the id
    // of the approach to choose.
    const mood = (await page.locator('.stage-news b').textContent())!.replace('They seem ', '');
    const answer = stances.find(({ label }) => label === mood)!.counter;
    // Keys count from 1 and the list from 0, so the approach at index 2 is chosen with key 3.
    await page.keyboard.press(String(1 + approaches.findIndex(({ id }) => id === answer)));
  }
  throw new Error('the contest does not end');
}

test('the mind is sharpened by a monk and by a lord', async ({ visit }) => {
  const learn = async (house: StructureId, skills: readonly SkillKey[]): Promise<void> => {
    const { state, stored } = atCounter(house, ({ npcs }) => {
      for (const npc of npcs) npc.bond = 75;
    });
    const page = await visit('index.html', { stored });
    await beServed(page, house);
    await page.clock.install();
    for (const skill of skills) {
      await page.locator(`[data-train="${skill}"]`).click();
      expect(await dispute(page)).toContain(' rises by ');
      await shot(page, `drill-${skill}`);
      await page.clock.runFor(1000);
      await page.locator('[data-parley-close]').click();
    }
    await page.clock.runFor(500);
    const { person, energy } = await life(page);
    for (const skill of skills) expect(person.baseStats[skill]).toBeGreaterThan(state.person.baseStats[skill]);
    // A lesson costs two energy: one at the shrine takes 2, the two at the manor take 4.
    expect(energy).toBe(state.energy - 2 * skills.length);
  };
  await Promise.all([learn('shrine', ['learning']), learn('manor', ['politics', 'strategy'])]);
});

test('the first day in a town pays for a room and a meal', async ({ visit }) => {
  const { state, stored } = atCounter('store', (newcomer) => {
    // With an empty purse at the start, the coin found at the end must have been earned on this
    // day.
    newcomer.coin = 0;
    newcomer.person.baseStats.charisma = 60;
  });
  const page = await visit('index.html', { stored });
  await beServed(page);
  await page.clock.install();
  await page.locator('[data-gig="gig-errand"]').click();
  expect(await dispute(page)).toMatch(/The work is done. Paid (60|90)\s文/);
  await page.clock.runFor(1000);
  await page.locator('[data-parley-close]').click();
  // The new day may reach the save a little after the click, so it is polled; the coin is read
  // only once that save is there.
  await expect.poll(async () => (await life(page)).day).toBe(state.day + 1);
  expect((await life(page)).coin).toBeGreaterThanOrEqual(60);
});
