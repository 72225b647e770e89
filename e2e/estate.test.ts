/** A house on its own land: a home rises, rice is reaped and cooked, a fish is brought in; and a ruler holds council. */
import type { Page } from 'playwright-core';
import { samplePerson } from '../src/rules/family/sample-house';
import { takeToTheRoad } from '../src/rules/game/whereabouts';
import { ensureLife } from '../src/rules/holdings/life-record';
import { claimDomainTown } from '../src/rules/province/domain';
import type { GameState } from '../src/rules/state';
import { ESTATE_POND } from '../src/rules/world/estate';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

/**
 * Places on the land where a test sets the player down, so that one press of the action key opens
 * what is there, without walking.
 */
const BARN = { x: 224, y: 658 };
const STEWARD = { x: 224, y: 470 };
const DRILL_YARD = { x: 808, y: 464 };

/** On the estate, with what a day there needs. */
const onLand = (pos: GameState['pos'], change: (state: GameState) => void) =>
  lifeIn('estate', 0.3, ({ state }) => {
    // The defaults go in first and the caller's change runs after them, so a test can still
    // overrule the place or the coin.
    Object.assign(state, { pos, coin: 4000 });
    change(state);
  }).stored;

async function untilReady(page: Page): Promise<void> {
  // The dialog is marked ready some time after it opens. Keys, touches and beats sent before that
  // might be lost.
  await page.locator('.activity-modal[data-ready="true"]').waitFor();
}

/** Plays on in short beats; before each the hands are told how it stands. */
async function playUntil(page: Page, end: string, act: (status: string) => Promise<void>, ms = 250): Promise<void> {
  // The clock must be installed before this is called, because each beat pushes the page's time on
  // with runFor. At 250 ms a beat, 240 beats make one minute of play; at 700 ms they make 168
  // seconds. If the end has not come by then, the wait below fails the test.
  for (let beat = 0; beat < 240 && !(await page.locator(end).count()); beat++) {
    await act(await page.locator('.activity-status').innerText());
    await page.clock.runFor(ms);
  }
  await page.locator(end).waitFor();
}

test('a cottage rises on a bare plot, and is there when the dust has settled', async ({ visit }) => {
  const stored = onLand(STEWARD, (state) => {
    // Tier 0 is the bare plot. The record of the homestead must exist already, which the estate
    // life provides.
    state.homestead!.tier = 0;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.keyboard.press('e');
  await page.locator('[data-build]').click();
  await page.getByText('A timber cottage now stands at your estate.').waitFor();
  // Time stands still while the building goes up. The picture and the household dialog wait until
  // it runs again.
  await untilTimeFlows(page);
  await shot(page, 'cottage');
  await page.locator('[data-act="household"]').click();
  await page.locator('[data-open="estate"]').click();
  await page.locator('.place').getByText('a timber cottage').waitFor();
});

test('at home one lies down on every bed, also where bedding is rolled up in a corner', async ({ visit }) => {
  const beforeBed = { x: 140, y: 100 };
  const stored = onLand(beforeBed, (state) => {
    state.homestead!.tier = 1;
    // Being inside the homestead makes the position a spot in the room and not on the land.
    state.inside = 'homestead';
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  const deed = page.locator('[data-pad="action"]');
  await expect.poll(() => deed.getAttribute('aria-label')).toContain('Rest until tomorrow');
});

test('whoever sells the estate before its gate sees the land without it', async ({ visit }) => {
  // The change runs after the player has been set before the steward, as in the other tests here.
  const stored = onLand(STEWARD, takeToTheRoad);
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  const deed = page.locator('[data-pad="action"]');
  // The label is polled because it follows the player's surroundings a little later. It must name
  // the estate before the sale and no longer do so after it.
  await expect.poll(() => deed.getAttribute('aria-label')).toBe('Enter Iwasugi estate');
  await page.locator('[data-act="household"]').click();
  await page.locator('[data-open="estate"]').click();
  await page.locator('[data-sell-estate]').click();
  await page.getByText('Sell it').click();
  await untilTimeFlows(page);
  await expect.poll(() => deed.getAttribute('aria-label')).not.toContain('estate');
  await shot(page, 'sold');
});

test('rice is reaped, cooked with care and eaten', async ({ visit }) => {
  const stored = onLand(BARN, (state) => {
    state.day = 20;
    state.energy = 4;
    // Rice sown on day 12 is ripe on day 20. The second field is empty, so one visit shows both
    // reaping and sowing.
    state.farm = { fields: 2, plots: [{ cropId: 'rice', plantedDay: 12 }, null] };
    // Ginger is the other ingredient of the porridge. The rice comes from the harvest, so the
    // reaping has to go before the cooking.
    state.pantry = { ginger: 1 };
    ensureLife(state).levels = { kitchen: 1 };
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.keyboard.press('e');
  await page.locator('[data-field="0"]').click();
  await page.getByText('Rice: 3 added to the pantry.').waitFor();
  await page.locator('[data-field="1"]').click();
  await page.getByText('Rice sown.').waitFor();
  await shot(page, 'fields');
  await page.keyboard.press('Escape');

  // The fake clock is put in after the work in the fields, and from here the test can push the
  // page's time forward. The cooking could otherwise take as long as it does for a player.
  await page.clock.install();
  await page.locator('[data-act="life"]').click();
  await page.locator('[data-life-tab="kitchen"]').click();
  await page.locator('[data-cook="porridge"]').click();
  await page.clock.runFor(3000);
  await untilReady(page);
  await page.keyboard.down('Space');
  // The test's own count of where the fire stands, as it reads no number from the page. It must
  // start at the fire's first value and drop by 5 with each key press.
  let fire = 65;
  await playUntil(
    page,
    '[data-serve]:enabled',
    async (status) => {
      // While the status says Warm the fire stays at 65. Afterwards three presses bring it to 50,
      // by way of 60 and 55, and later beats press nothing. The loop can lower the fire but never
      // raise it.
      const wanted = status.includes('Warm') ? 65 : 50;
      for (; fire > wanted; fire -= 5) await page.keyboard.press('ArrowDown');
    },
    700,
  );
  await shot(page, 'hearth');
  // Space has been held through the whole cooking and is let go when the dish can be served.
  await page.keyboard.up('Space');
  await page.locator('[data-serve]').click();
  await page.getByText('Carefully prepared Ginger rice porridge is ready').waitFor();
  await page.locator('[data-eat="porridge:fine"]').click();
  await page.getByText('You eat Ginger rice porridge.').waitFor();
  // Energy was set to 4 at the start, so 14 of 20 means that the meal gave ten.
  await page.getByText('14/20').waitFor();
});

test('a fish is hooked, left on the line, and brought in by touch', async ({ visit }) => {
  const stored = onLand({ x: ESTATE_POND.x - 30, y: ESTATE_POND.y + 40 }, (state) => {
    const life = ensureLife(state);
    life.levels = { pond: 1 };
    // A small fish that bites after five seconds.
    const fish = { species: 'wakasagi', cm: 16, power: 0.4, seed: 5, biteAt: 5 };
    const line = { phase: 'waiting', clock: 0, tension: 0.35, progress: 0, escape: 0, paid: false } as const;
    // The line is laid out in the save as if it had been cast earlier. Its spot and owner are
    // taken from the state itself, so that the pond here finds it as this person's own and offers
    // to resume it.
    life.cast = { spot: `pond-${state.homestead!.villageId}`, ownerId: state.person.id, ...fish, ...line };
  });
  const page = await visit('index.html', { screen: 'phone', stored });
  await untilTimeFlows(page);
  await page.clock.install();
  await page.locator('[data-act="life"]').tap();
  await page.locator('[data-life-tab="fishing"]').tap();
  await page.getByRole('button', { name: 'Resume your line' }).tap();
  await page.clock.runFor(3000);
  await untilReady(page);
  // Nothing is to be done while the fish has not bitten, so the hands stay idle and only time
  // passes.
  await playUntil(page, '[data-fishing-phase="bite"]', async () => {});
  await page.locator('[data-hook]').tap();
  await page.clock.runFor(100);
  await page.locator('[data-fishing-phase="fight"]').waitFor();
  await shot(page, 'fight');
  // The dialog is closed in the middle of the fight and opened again, to show that the hooked fish
  // stays on the line.
  await page.locator('[data-fish-close]').tap();
  await page.getByRole('button', { name: 'Resume your line' }).tap();
  await page.clock.runFor(3000);
  await untilReady(page);
  // Nothing is lost before the hands are back at the rod.
  await page.getByRole('button', { name: 'Resume', exact: true }).tap();

  // One finger on the water reels while it lies there, and leans the rod as it is drawn aside.
  const finger = await page.context().newCDPSession(page);
  const { x, y, width, height } = (await page.locator('.activity-stage canvas').boundingBox())!;
  // Remembers whether the finger is down. A touch may start once and then has to move until it is
  // lifted.
  let lies = false;
  const lay = async (aside: number): Promise<void> => {
    // A share of 0.5 is the middle of the canvas. Leaning by -0.2 puts the finger at 0.3 of the
    // width, which on a canvas 300 pixels wide is 90 from its left edge.
    const at = (share: number) => [{ x: x + width * share, y: y + height / 2 }];
    if (!lies) await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0.5) });
    await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(0.5 + aside) });
    lies = true;
  };
  await playUntil(page, '[data-keep]', async (status) => {
    // Above 60% tension the finger is lifted and the line gets slack; at 60 or below it reels and
    // follows the call to steer. A status without a number gives NaN, which is not above 60, so
    // the finger is laid down then as well.
    if (Number(status.match(/(\d+)% tension/)?.[1]) > 60) {
      if (lies) await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      lies = false;
    } else await lay(status.includes('steer left') ? -0.2 : status.includes('steer right') ? 0.2 : 0);
  });
  // The fish may be landed while the finger still lies there. It is lifted so that the taps below
  // begin without it.
  if (lies) await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await shot(page, 'landed');
  await page.locator('[data-keep]').tap();
  await page.locator('[data-again]').tap();
  await page.getByText(/^Landed a \d+ cm/).waitFor();
  expect(await page.locator('[data-sell-fish]').count()).toBe(1);
});

test('the council of twelve villages opens at once, and sends out a retainer', async ({ visit }) => {
  const stored = onLand(DRILL_YARD, (state) => {
    state.retainers = [samplePerson({ id: 'r1', name: 'Honda Masaie', ageYears: 34 })];
    // Capitals are left out and the first twelve other villages are claimed, which is the number
    // of cards counted further down.
    const villages = state.overworld.nodes.filter(({ isCapital }) => !isCapital).slice(0, 12);
    for (const { villageId } of villages) claimDomainTown(state, villageId, 'Iwasugi', 'Hayata');
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.keyboard.press('e');
  await page.locator('[data-draft]').first().click();
  await page.getByText('10 soldiers join your army.').waitFor();
  // The best of three: the machine may be busy with something else.
  const opening = await page.evaluate(() => {
    const turnTo = (tab: string) => {
      const start = performance.now();
      document.querySelector<HTMLElement>(`[data-council-tab="${tab}"]`)!.click();
      // Asking for a size makes the browser lay out the page at once, so the time measured
      // includes the layout and not just the click handler.
      document.body.getBoundingClientRect();
      return performance.now() - start;
    };
    return Math.min(
      ...[1, 2, 3].map(() => {
        // Turning to the reports first means that the villages are opened afresh each time. The
        // time this takes is thrown away.
        turnTo('reports');
        return turnTo('villages');
      }),
    );
  });
  expect(opening).toBeLessThan(200);
  expect(await page.locator('.town-card').count()).toBe(12);
  await page.locator('.village-orders summary').first().click();
  await page.locator('[data-domain-work="irrigation"]').first().click();
  await page.getByText('Irrigation channels commissioned.').waitFor();
  await shot(page, 'council');
  await page.locator('[data-council-tab="retainers"]').click();
  // The second half of a double click would order the next office, which lies there by then.
  await page.locator('[data-promote]').dblclick();
  await page.getByText('Squad leader · 100 health').waitFor();
  await page.locator('[data-mission="patrol"]').click();
  await page.getByText('Patrol the roads: returns in 4 days.').waitFor();
});
