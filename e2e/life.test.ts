/** The spine of a life: a house is founded and earns its first pay, its head wins a duel, serves a lord, marries, has a child, dies, and the child goes on. */
import type { Locator, Page } from 'playwright-core';
import { DAYS_PER_YEAR } from '../src/rules/base/calendar';
import { GESTATION_DAYS } from '../src/rules/family/births';
import type { SavedState } from '../src/rules/saves/saved-state';
import { readSavedText } from '../src/rules/saves/saved-text';
import { expect, shot, test } from './harness';
import { stepUpTo } from './saved-life';
import { takeStrides, talkThrough } from './talking';
import { command, deedOf, founding, walk } from './walking';

/**
 * The key in the browser's storage under which the life is read out and put back between the
 * chapters.
 */
const RECORD = 'talvo.save.v1';

for (const screen of ['desktop', 'phone'] as const) {
  const isTouch = screen === 'phone';
  const press = (what: Locator): Promise<void> => (isTouch ? what.tap() : what.click());
  const speak = (page: Page): Promise<void> =>
    isTouch ? page.locator('[data-pad="action"]').tap() : page.keyboard.press('e');

  async function goTo(page: Page, house: string, counter: string): Promise<void> {
    await press(command(page, 'places'));
    await press(page.locator(`[data-goto="${house}"]`));
    await stepUp(page, counter);
  }

  async function stepUp(page: Page, counter: string): Promise<void> {
    await page.getByText('steps out').waitFor({ state: 'attached' });
    // The label must match exactly, so the walk does not stop at somebody else who can be spoken
    // to on the way.
    await walk(page, 'up', isTouch, async () => (await deedOf(page)) === counter);
    await speak(page);
  }

  /** Cuts high, middle and low until the other yields. */
  async function win(page: Page): Promise<void> {
    const result = page.locator('.duel-result');
    const cuts = page.locator('.duel-key.strike');
    await cuts.first().waitFor();
    // Looks for the result before each cut, and n % 3 goes round the three cuts. The loop has no
    // bound of its own; a bout that never ends is stopped by the time limit of the test. On a
    // phone a failed tap is ignored, since the keys may vanish when the bout ends between the look
    // and the tap.
    for (let n = 0; !(await result.count()); n++) {
      if (isTouch)
        await cuts
          .nth(n % 3)
          .tap({ timeout: 1000 })
          .catch(() => {});
      else await page.keyboard.press('qwe'[n % 3]!);
      await page.waitForTimeout(80);
    }
    expect(await result.innerText()).toContain('The day is yours');
    await press(page.locator('[data-duel-close]'));
  }

  test(`a life from founder to heir, ${screen}`, async ({ visit }) => {
    let page = await visit('index.html', { screen, reducedMotion: true });
    /** The same life, years on: what passed between is written into its record. */
    async function later(change: (life: SavedState) => void): Promise<Page> {
      // The record has to be read while the page is still open, for it lives in the storage of
      // that page.
      const { data } = readSavedText((await page.evaluate((key) => localStorage.getItem(key), RECORD))!);
      change(data);
      // The old page is gone after this. Callers must go on with the page that is returned, which
      // is why each of them assigns it.
      await page.close();
      return visit('index.html', { screen, reducedMotion: true, stored: { [RECORD]: JSON.stringify(data) } });
    }

    await founding(page, 'Iwasugi Sawa', press);
    await goTo(page, 'store', 'Trade — General Store');
    await press(page.locator('[data-gig="gig-errand"]'));
    expect(await talkThrough(page, 'contest')).toContain('The work is done. Paid');

    page = await later((life) => {
      life.coin = 600;
      life.person.renown = 20;
      Object.assign(life.person.baseStats, { kenjutsu: 255, constitution: 255, politics: 60 });
      stepUpTo('manor', life);
      // Of a long bout the last blow is left.
      const standing = { player: 100, foe: 1, firstStrikeSpent: true, leapUsed: false };
      // The life is saved in the middle of a bout, so the new page opens in the duel. It has to be
      // won before the walk to the lord can begin.
      life.duel = { kind: 'arranged', choice: 'duel-of-honour/accept-duel', standing };
    });
    await win(page);
    await stepUp(page, "Petition — Lord's Manor");
    await press(page.locator('[data-throne="court"]'));
    await press(page.locator('[data-pledge]'));
    await press(page.locator('[data-duty="duty-message"]'));
    await takeStrides(page, press);
    await page.locator('.cutpurse-result', { hasText: 'Carry the Lord' }).waitFor();
    await press(page.locator('[data-task-close]'));

    page = await later((life) => stepUpTo('inn', life));
    await stepUp(page, 'Rest — Inn');
    await press(page.locator('[data-inn="nakodo"]'));
    await press(page.locator('[data-nakodo="accept"]'));
    await page.locator('.introduction.answered', { hasText: 'in the eyes of the district' }).waitFor();
    await shot(page, `life-wed-${screen}`);

    page = await later((life) => {
      // Tomorrow is life.day + 1, and from this day to tomorrow is exactly GESTATION_DAYS, so a
      // single night at the inn brings the birth.
      life.pregnancy = { conceivedDay: life.day + 1 - GESTATION_DAYS };
    });
    await stepUp(page, 'Rest — Inn');
    await press(page.locator('[data-inn="night"]'));
    await page.locator('#given-name').fill('Tsubasa');
    await press(page.locator('[data-name-child]'));
    await page.getByText('View the line').waitFor();

    page = await later((life) => {
      // The last day of the twentieth year, counting from day 0. The night that follows begins
      // year 21, which the calendar must show at the end.
      life.day = 20 * DAYS_PER_YEAR - 1;
      life.person.ageYears = 119;
      const eldest = { ...life.children[0]!, ageYears: 19 };
      // Siblings are copies of the eldest with ids of their own. They share one name, so the list
      // of heirs can tell them apart only by how many there are.
      const sibling = (ageYears: number) => ({ ...eldest, id: `sibling-${ageYears}`, name: 'Iwasugi Sawa', ageYears });
      // The eldest is put last on purpose of the check below, which expects Tsubasa first. Of the
      // others, the one of 15 turns 16 overnight and may inherit, while the one of 14 turns 15 and
      // is missing from the list.
      life.children = [sibling(14), sibling(15), eldest];
    });
    await stepUp(page, 'Rest — Inn');
    await press(page.locator('[data-inn="night"]'));
    const heirs = page.locator('[data-heir]');
    await heirs.first().waitFor();
    await shot(page, `life-heir-${screen}`);
    // The new year has made the middle one old enough.
    expect(await heirs.allInnerTexts()).toEqual([expect.stringContaining('Tsubasa'), expect.stringContaining('Sawa')]);
    // The choice of an heir cannot be waved away: the list must still be there to be pressed.
    await page.keyboard.press('Escape');
    await press(heirs.first());
    await page.locator('.who-name', { hasText: 'Iwasugi Tsubasa' }).waitFor();
    // The succession must already be in the record, so a fresh load shows the heir and does not
    // ask again.
    await page.reload();
    await page.locator('.who-name', { hasText: 'Iwasugi Tsubasa' }).waitFor();
    expect(await page.locator('.modal').count()).toBe(0);
    expect(await page.locator('.calendar').innerText()).toContain('Year 21');
  }, 240_000);
}
