/** Steel and its price: a fight that outlives a reload, a guard who collects, and a hand in a neighbour's purse. */
import type { Page } from 'playwright-core';
import { beginEncounter } from '../src/rules/combat/encounters';
import { makeRoadFoeNpc } from '../src/rules/crime/road-encounters';
import type { Npc } from '../src/rules/records/people';
import { expect, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

/**
 * Paid out of a purse of 390, this leaves 265, the number looked for at the end of the first test.
 */
const TOLL = 125;
const COIN = 390;
const SCREENS = ['desktop', 'phone'] as const;

/**
 * Gives the whole text of the vitals and not a number, so callers ask whether the sum is contained
 * in it.
 */
const purse = (page: Page): Promise<string> => page.locator('.vitals').innerText();

/** Walks up to somebody from the list of those who are here. */
async function goUpTo(page: Page, { name }: Npc): Promise<void> {
  // Takes the first button that bears the name, so the list of people must be the open modal. The
  // clock should be running before this is called, as both callers see to.
  await page.locator('[data-act="people"]').click();
  await page.locator('.modal button', { hasText: name }).first().click();
}

test.for(SCREENS)(
  'a fight on the road goes on after a reload, and whoever withdraws may still pay (%s)',
  async (screen, { visit }) => {
    const { stored } = lifeIn('market-town', 0.5, ({ state }) => {
      Object.assign(state, { scene: 'worldmap', coin: COIN });
      const foe = makeRoadFoeNpc(state, 'bandits', 'Kuma the bandit', '', 'talvo', 10, 70);
      const enc = { kind: 'bandits' as const, foe, factionId: null, purse: 60, toll: TOLL };
      // The fight is already under way when the life is saved. Opening the page is therefore the
      // same as coming back to it after a reload.
      beginEncounter(state, {
        title: 'Steel — Kuma the bandit',
        foe,
        deathHow: 'cut down by bandits on the road',
        context: { kind: 'road', enc, reopen: true },
      });
    });
    const page = await visit('index.html', { stored, screen });
    await page.locator('.field-skirmish canvas').waitFor({ timeout: 60_000 });
    await page.getByRole('button', { name: 'Withdraw' }).click();
    // Withdrawing is asked about first, and the fight's result has to be put away before the
    // bandits put their demand again.
    await page.locator('[data-answer="yes"]').click();
    await page.locator('[data-continue]').click();
    await page.locator('[data-confront="pay"]').click();
    await page.getByText('the bandits melt back into the hills').waitFor();
    await page.locator('[data-continue]').click();
    await untilTimeFlows(page);
    expect(await purse(page)).toContain(String(COIN - TOLL));
  },
);

test.for(SCREENS)(
  'a guard bars the way until the price is paid; then a purse can be lifted (%s)',
  async (screen, { visit }) => {
    const BOUNTY = 120;
    const { state, stored } = lifeIn('castle-town', 0.5, ({ state, village }) => {
      state.coin = COIN;
      // Bounties are kept by the id of the lord, so this one is owed to the lord of the town the
      // player stands in.
      state.crime.bounties[village.lordId!] = BOUNTY;
    });
    const guard = state.npcs.find(({ role, age }) => (role === 'samurai' || role === 'officer') && age >= 18)!;
    const page = await visit('index.html', { stored, screen });
    await untilTimeFlows(page);
    await goUpTo(page, guard);
    // Whoever thinks better of running stands before the guard again.
    await page.locator('[data-confront="flee"]').click();
    await page.locator('[data-live-approach]').waitFor();
    // Escape is pressed before the flight is tried, so it leads back to the choice and paying is
    // still open.
    await page.keyboard.press('Escape');
    await page.locator('[data-confront="pay"]').click();
    await page.locator('[data-continue]').click();

    await untilTimeFlows(page);
    // 390 less the bounty of 120 leaves 270.
    expect(await purse(page)).toContain(String(COIN - BOUNTY));
    // The same guard is visited again. With the bounty paid, he no longer bars the way, and the
    // usual deeds are offered.
    await goUpTo(page, guard);
    await page.locator('[data-deed="rob"]').click();
    const result = page.locator('.cutpurse-result');
    const tap = page.locator('[data-cutpurse-tap]:enabled');
    // The button comes and goes while the hand is in the purse. A click may find it disabled or
    // gone, so it gives up after two seconds, the failure is swallowed, and the loop looks for the
    // result again.
    while (!(await result.count())) {
      await tap.or(result).first().waitFor();
      if (!(await result.count())) await tap.click({ timeout: 2000 }).catch(() => {});
    }
    // How well the taps land is left to chance, so only the loss of honor is checked. The sign is
    // a true minus, and a hyphen would not match.
    expect(await result.innerText()).toContain('Honor −');
    await page.locator('[data-cutpurse-close]').click();
    await page.waitForFunction(() => !document.querySelector('.cutpurse-modal'));
  },
);

test('whoever is taken stands before the cells after a reload, too, and pays in days', async ({ visit }) => {
  const { stored } = lifeIn('castle-town', 0.5, ({ state, village }) => {
    state.crime.bounties[village.lordId!] = 150;
    // The jailer is the same lord who has set the bounty, which puts the player before his cells
    // as soon as the page opens.
    state.jailerId = village.lordId!;
    // Another guard was on the way, and has nothing to collect any more.
    const { id: npcId } = state.npcs.find(({ role, age }) => role === 'samurai' && age >= 18)!;
    state.news = { events: [], crimeEncounters: [{ kind: 'reprisal', npcId }], patronNotices: [] };
  });
  const page = await visit('index.html', { stored });
  const cells = page.getByText('the magistrate sets your term at 2 weeks');
  await cells.waitFor({ timeout: 60_000 });
  // Nothing has been answered yet, so the same sentence must be there again, with the same term of
  // 2 weeks, told as 14 days once it is served.
  await page.reload();
  await cells.waitFor({ timeout: 60_000 });
  await page.locator('[data-serve]').click();
  await page.getByText('14 days older and no richer').waitFor();
  await page.getByText('Walk free').click();
  // Time has to flow again at the end, so the guard who was on the way must not hold it up.
  await untilTimeFlows(page);
});
