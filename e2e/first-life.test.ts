/** A founder is made, and the game keeps itself whatever happens to the page and the storage. */
import type { Page } from 'playwright-core';
import { expect, shot, test } from './harness';
import { lifeIn } from './saved-life';

/** Founds a house and returns the founder's name. */
async function begin(page: Page): Promise<string> {
  // The page suggests a name, or the test has filled one in. It is read before the button takes
  // the form away.
  const name = await page.locator('#name').inputValue();
  await page.locator('[data-act="begin"]').click();
  await page.locator('.who-name').waitFor();
  return name;
}

const headOf = (page: Page): Promise<string> => page.locator('.who-name').innerText();
const toast = (page: Page, text: string) => page.locator('.toast', { hasText: text }).waitFor();

/** Tells the page that its tab was hidden or is seen again. */
const look = (page: Page, state: 'hidden' | 'visible'): Promise<void> =>
  page.evaluate((visibility) => {
    // The property is set on the document itself and hides the browser's own. It has to be
    // configurable, or the second call, from hidden to visible, would throw.
    Object.defineProperty(document, 'visibilityState', { value: visibility, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);

async function openFromSettings(page: Page, what: string): Promise<void> {
  await page.locator('[data-act="settings"]').click();
  await page.locator(`[data-set="${what}"]`).click();
}

test('a founder is shaped and begins', async ({ visit }) => {
  const page = await visit();
  await page.locator('[data-origin="disgraced-samurai"]').click();
  await page.locator('[data-gender="female"]').click();
  // One step back leads to the last of the twelve faces, so the row goes round.
  await page.locator('[data-portrait="prev"]').click();
  expect(await page.locator('.pick .hint').first().innerText()).toContain('Face 12 of 12');

  // Blanks alone are no name: the hint asks for one and the button stays shut.
  await page.locator('#name').fill('  ');
  expect(await page.locator('.begin-bar').innerText()).toContain('Your name, talvo.');
  expect(await page.locator('[data-act="begin"]').isDisabled()).toBe(true);
  // Tags in a name must appear as plain letters. If they were read as markup, the visible text
  // checked below would lack them.
  await page.locator('#name').fill('<b>Iwasugi</b> Sawa');
  await page.locator('[data-mon="鶴"]').click();
  await shot(page, 'creation');
  await begin(page);
  expect(await headOf(page)).toContain('<b>Iwasugi</b> Sawa');
  expect(await page.locator('.crest').innerText()).toBe('鶴');
  expect(await page.locator('.vitals').innerText()).toMatch(/Infamy\s*10/);
});

test('a reload, at once or after the page was hidden, resumes the same life', async ({ visit }) => {
  const page = await visit();
  const name = await begin(page);
  await page.reload();
  await page.locator('.who-name').waitFor();
  expect(await headOf(page)).toContain(name);

  await look(page, 'hidden');
  await page.waitForTimeout(2100);
  // Coming back after more than two seconds away makes the page load itself anew. The wait for
  // that load is set up together with the return, since a load that came first would be missed.
  await Promise.all([page.waitForEvent('load'), look(page, 'visible')]);
  await page.locator('.who-name').waitFor();
  expect(await headOf(page)).toContain(name);
});

test('a line that ends is followed by a stranger, in the same world on the same day', async ({ visit }) => {
  const { stored } = lifeIn('farming-hamlet', 0.5, ({ state }) => {
    // A season has 30 days and day 0 is Spring 1. Day 30 is then Summer 1 and day 40 is Summer 11,
    // the date the stranger must find.
    state.day = 40;
    state.coin = 5000;
    state.person.alive = false;
  });
  const page = await visit('index.html', { stored });
  // The choices of a dialog that comes unasked can be pressed a moment later.
  await page.locator('[data-reroll]').click({ trial: true });
  await page.keyboard.press('1');
  await page.locator('#name').fill('Kuroda Ren');
  // The same absence as in the test above, but during the making of a founder. Here the page must
  // not load anew, since the typed name would be lost. The half second at the end gives such a
  // load time to show itself.
  await look(page, 'hidden');
  await page.waitForTimeout(2100);
  await look(page, 'visible');
  await page.waitForTimeout(500);
  expect(await page.locator('#name').inputValue()).toBe('Kuroda Ren');
  await begin(page);
  expect(await headOf(page)).toContain('Kuroda Ren');
  expect(await page.locator('.calendar').innerText()).toContain('Summer 11');
  // What the dead have left behind is no loss of theirs.
  expect(await page.locator('.sum').count()).toBe(0);
});

test('a life is kept in a slot and taken up again after another one began', async ({ visit }) => {
  const page = await visit();
  const first = await begin(page);
  await openFromSettings(page, 'save');
  await page.locator('[data-slot="talvo.slot.5"]').click();
  await toast(page, 'Game saved.');

  await openFromSettings(page, 'abandon');
  await page.locator('[data-answer="yes"]').click();
  // The second life needs a name of its own, so that the first one's name in the header can come
  // from nothing but the slot.
  await page.locator('#name').fill('Somebody Else');
  await begin(page);
  await openFromSettings(page, 'load');
  await shot(page, 'load');
  // The second click falls where the yes has come to lie, and agrees to nothing.
  await page.locator('[data-slot="talvo.slot.5"]').dblclick({ position: { x: 440, y: 20 } });
  await page.locator('[data-answer="yes"]').click();
  await page.locator('.who-name', { hasText: first }).waitFor();
  // The life from the slot has become the running one, so a plain reload must find it again.
  await page.reload();
  await page.locator('.who-name', { hasText: first }).waitFor();
});

test('midnight brings the next day, and a new season its sign', async ({ visit }) => {
  const page = await visit();
  const name = await begin(page);
  const save = JSON.parse(await page.evaluate(() => localStorage.getItem('talvo.save.v1')!));
  // The game's own save is taken and just its time is changed, to the last moment of day 29. The
  // next day is 30, the first of summer.
  const lastNight = JSON.stringify({ ...save, day: 29, dayFraction: 0.9999 });
  const later = await visit('index.html', { stored: { 'talvo.save.v1': lastNight } });
  // What remains of the day passes in real time, hence the long wait.
  await later.locator('.season-splash', { hasText: 'Summer' }).waitFor({ timeout: 40_000 });
  expect(await later.locator('.calendar').innerText()).toContain('Summer 1');
  expect(await headOf(later)).toContain(name);
});

test('a full storage is told at every slot, nothing is called saved, and the game plays on', async ({ visit }) => {
  const page = await visit();
  await begin(page);
  await page.evaluate(() => {
    // Storage is filled with pieces of about a million letters, then half that, and so on down to
    // one. The inner loop has no end of its own and stops when setItem throws. After the last size
    // not even one letter under a short key fits.
    for (let size = 2 ** 20; size >= 1; size /= 2) {
      try {
        for (let n = 0; ; n++) localStorage.setItem(`filler-${size}-${n}`, 'x'.repeat(size));
      } catch {
        // The next smaller piece.
      }
    }
  });
  // Toasts pass: they are noted as they come.
  await page.evaluate(() => {
    const told: string[] = [];
    new MutationObserver((changes) => {
      for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
        // Added nodes may be plain text, which has no matches method; the optional call passes
        // over them.
        if ((node as Element).matches?.('.toast')) told.push(node.textContent ?? '');
      }
    }).observe(document.body, { childList: true, subtree: true });
    // The list is hung on the window because each evaluate runs on its own and could not reach it
    // otherwise.
    Object.assign(window, { told });
  });
  const told = () => page.evaluate(() => (window as unknown as { told: string[] }).told);
  await openFromSettings(page, 'save');
  await page.locator('[data-slot="talvo.slot.1"]').click();
  await page.locator('[data-slot="talvo.slot.2"]').click();
  const refused = expect.stringContaining('Not saved');
  // Exactly two messages, one for each slot. A word of success would make the list longer or fail
  // to match.
  expect(await told()).toEqual([refused, refused]);
  await page.keyboard.press('Escape');
  await page.locator('[data-act="leave"]').click();
  await page.locator('.who-line', { hasText: 'On the road' }).waitFor();
  // Setting out changes the game while storage is still full, yet the player is not told a third
  // time.
  expect(await told()).toHaveLength(2);
});

test('a damaged save is put aside and told of', async ({ visit }) => {
  // The text breaks off inside a string, so it cannot be parsed as JSON.
  const damaged = '{"day":300,"person":{"name":"Old Ha';
  const page = await visit('index.html', { stored: { 'talvo.save.v1': damaged } });
  const told = page.getByRole('dialog', { name: 'A Torn Record' });
  expect(await told.innerText()).toContain('put aside');
  await told.getByText('So be it').click();
  await begin(page);
  // The damaged text is kept letter for letter, even after a new life has begun.
  expect(await page.evaluate(() => localStorage.getItem('talvo.aside.1'))).toBe(damaged);
});

test('of two windows the later one keeps the record', async ({ visit }) => {
  const page = await visit();
  const name = await begin(page);
  // Both pages belong to one context and so share the same storage, like two windows of one
  // browser.
  const second = await page.context().newPage();
  await second.goto(page.url());
  await second.locator('.who-name', { hasText: name }).waitFor();
  await page.getByText('This game goes on in another window').waitFor();
  // Taking the game back turns the roles round: this window plays again and the other one has to
  // stop.
  await page.locator('[data-take]').click();
  await page.locator('.who-name', { hasText: name }).waitFor();
  await second.getByText('This game goes on in another window').waitFor();
});

test('a house that is founded takes the record from the window that plays', async ({ visit }) => {
  const page = await visit();
  await begin(page);
  // The first window gives up its life and stays at the making of a founder while the second
  // founds a house. When the first founds one too, it is the later, and the second must yield.
  await openFromSettings(page, 'abandon');
  await page.locator('[data-answer="yes"]').click();
  const second = await page.context().newPage();
  await second.goto(page.url());
  await begin(second);
  await begin(page);
  await second.getByText('This game goes on in another window').waitFor();
});

test('dialogs hold the keyboard and give it back', async ({ visit }) => {
  const page = await visit();
  await begin(page);
  // The button is focused and pressed by key, so that there is a known place for the focus to
  // return to after Escape.
  await page.locator('[data-act="settings"]').focus();
  await page.keyboard.press('Enter');
  await page.locator('.modal').waitFor();
  const focused = () => page.evaluate(() => document.activeElement?.closest('.modal') !== null);
  for (let press = 0; press < 14; press++) {
    await page.keyboard.press('Tab');
    // Between its last and first control the focus passes through the browser's own window.
    if (await page.evaluate(() => document.activeElement !== document.body)) expect(await focused()).toBe(true);
  }
  await page.keyboard.press('Escape');
  expect(await page.evaluate(() => document.activeElement?.getAttribute('data-act'))).toBe('settings');
});

test('the first screen is light', async ({ visit }) => {
  const page = await visit();
  await page.locator('[data-act="begin"]').waitFor();
  // Files may still be on their way when the button appears, so the sum waits until the network is
  // quiet.
  await page.waitForLoadState('networkidle');
  const bytes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      // Elsewhere music is sent for when the player has touched the page; this browser plays it at once.
      .filter(({ name }) => !name.endsWith('.mp3'))
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
  );
  expect(bytes).toBeLessThan(1_500_000);
});
