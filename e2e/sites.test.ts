/** A wild place from its entrance to the report: somebody is sent there, finds the trail, fights, and comes back for the pay. */
import type { Page } from 'playwright-core';
import { distanceBetween } from '../src/rules/base/geometry';
import { enterSite } from '../src/rules/game/whereabouts';
import type { WildSite } from '../src/rules/records/sites';
import type { Quest } from '../src/rules/records/undertakings';
import type { Point } from '../src/rules/records/world';
import { offerExpeditions } from '../src/rules/undertakings/expeditions';
import { acceptQuest } from '../src/rules/undertakings/quests';
import { listWildSites } from '../src/rules/undertakings/site-list';
import { buildSiteMap, isSiteWalkable } from '../src/rules/undertakings/site-map';
import { ensureSiteState, syncExpeditionStages } from '../src/rules/undertakings/site-points';
import { nodeOf } from '../src/rules/world/places';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

/** How far to the left one comes from the entrance, where the trail lies up from there. */
function cornerBelowTrail(site: WildSite): number | null {
  // Feels its way over the map in steps of 2, first left from the entrance until the ground ends,
  // then up until the tracks are within 60. If the ground ends at x 101, a start at 200 comes to
  // rest at 102, since 100 can no longer be walked on. That x is the result, and null means that
  // these two straight walks do not reach the trail.
  const map = buildSiteMap(site);
  const { pos } = map.points.find(({ id }) => id === 'tracks')!;
  // A copy, because the walk changes it and the map's own spawn must stay where it is.
  const at = { ...map.spawn };
  while (isSiteWalkable(map, { ...at, x: at.x - 2 })) at.x -= 2;
  const corner = at.x;
  while (isSiteWalkable(map, { ...at, y: at.y - 2 }) && distanceBetween(at, pos) > 60) at.y -= 2;
  // The climb ends either near the tracks or at an obstacle, so the distance has to be asked once
  // more.
  return distanceBetween(at, pos) <= 60 ? corner : null;
}

/**
 * Reads the place from the saved life and not from the screen, so it is as fresh as the last save.
 * Outside a site there is nothing to read, and the result is undefined.
 */
const placeOf = (page: Page): Promise<Point> =>
  page.evaluate(() => JSON.parse(localStorage.getItem('talvo.save.v1') ?? '{}').exploration?.active?.pos);

/** Before a camp from which one goes home by road. The captive is free and waits; only the trail is still to be read. */
function sentToCamp() {
  // Both are filled in while lifeIn runs its callback, and are read only after it has returned.
  let quest!: Quest;
  let corner = 0;
  const { stored } = lifeIn('farming-hamlet', 0.4, ({ state, village }) => {
    const home = nodeOf(state, village.id)!.pos;
    // The camp has to be more than 700 from home, and its trail must lie on the path that the
    // arrow keys take later: left, then up. A camp that fails either condition is passed over.
    const site = listWildSites(state).find(
      (each) => each.kind === 'camp' && distanceBetween(each.pos, home) > 700 && cornerBelowTrail(each) !== null,
    )!;
    corner = cornerBelowTrail(site)!;
    state.worldPos = { ...site.pos };
    quest = state.npcs
      .flatMap((npc) => offerExpeditions(state, npc))
      .find(({ expedition }) => expedition?.templateId === 'hostage')!;
    // The quest is accepted and the site's progress filled in before the stages are brought into
    // line, so that the sync finds both in the state. Done before them, it would have neither to
    // go by.
    acceptQuest(state, quest);
    const progress = ensureSiteState(state, site);
    progress.done = ['enemy', 'guardian', 'person'];
    progress.companion = true;
    syncExpeditionStages(state, site);
    state.scene = 'worldmap';
  });
  return { stored, quest, corner };
}

test.for(['desktop', 'phone'] as const)(
  'a captive is led out of a camp, and the report is paid: %s',
  async (screen, { visit }) => {
    const { stored, quest, corner } = sentToCamp();
    const page = await visit('index.html', { stored, screen, reducedMotion: true });
    await untilTimeFlows(page);
    await page.keyboard.press('e');
    await page.locator('.exploration-combat-controls').waitFor();
    // Entering the site changes the scene, so the keys have to wait for time to flow a second
    // time.
    await untilTimeFlows(page);
    const action = page.locator('[data-pad="action"]');
    await page.keyboard.down('ArrowLeft');
    // The key is held down while the saved place is polled. The corner is where the probe found
    // the ground to end, so a late release does not carry the walker past it, and 8 leaves room
    // for a stop that is not exact.
    await expect.poll(async () => (await placeOf(page)).x, { timeout: 30_000 }).toBeLessThan(corner + 8);
    await page.keyboard.up('ArrowLeft');
    await page.keyboard.down('ArrowUp');
    // On the way up it is the button's label that tells when to stop: it names the orders as soon
    // as they are within reach, which is what the next key press needs.
    await expect
      .poll(() => action.getAttribute('aria-label'), { timeout: 20_000 })
      .toBe('Inspect: Discarded patrol orders');
    await page.keyboard.up('ArrowUp');
    await page.keyboard.press('e');
    await page.getByText('The orders identify a lookout').waitFor();
    await shot(page, `site-orders-${screen}`);
    await page.locator('[data-close]').click();

    await page.keyboard.down('ArrowDown');
    // y grows downwards, so the way back to the entrance is a rising number, and the walk to the
    // right comes after it.
    await expect.poll(async () => (await placeOf(page)).y, { timeout: 30_000 }).toBeGreaterThan(1020);
    await page.keyboard.up('ArrowDown');
    await page.keyboard.down('ArrowRight');
    // Only the start of the label is compared, because what follows names the place.
    await expect.poll(() => action.getAttribute('aria-label'), { timeout: 20_000 }).toMatch(/^Leave: /);
    await page.keyboard.up('ArrowRight');
    await page.keyboard.press('e');
    await page.locator('[data-act="travel"]').waitFor({ timeout: 40_000 });
    await page.locator('[data-act="journal"]').click();
    await shot(page, `site-journal-${screen}`);
    await page.locator('[data-close]').click();
    await page.locator('[data-act="travel"]').click();
    // The way home leads to the village the quest came from, since the report is made to the one
    // who gave it.
    await page.locator(`[data-travel="${quest.originVillageId}"]`).click();
    await page.locator('[data-act="people"]').waitFor({ timeout: 40_000 });
    await untilTimeFlows(page);
    await page.locator('[data-act="journal"]').click();
    await page.locator(`[data-find="${quest.giverNpcId}"]`).click();
    // The journal only points to the giver. The button for the report appears once they have been
    // reached, hence the long timeout.
    await page.locator(`[data-report="${quest.id}"]`).click({ timeout: 40_000 });
    expect(await page.locator('.outcome-slot').innerText()).toContain(`${quest.title} is done`);
  },
);

test('a foe is struck where he stands, and his purse taken', async ({ visit }) => {
  const { stored, state } = lifeIn('farming-hamlet', 0.4, ({ state }) => {
    const site = listWildSites(state).find(({ kind }) => kind === 'camp')!;
    state.scene = 'worldmap';
    state.worldPos = { ...site.pos };
    // The site must be entered before the place is set, because the active exploration that holds
    // it is taken for granted two lines on.
    enterSite(state, site.id);
    const { x, y } = buildSiteMap(site).points.find(({ id }) => id === 'enemy')!.pos;
    // 60 to the left of the foe and on the same height, so the fight needs no walking.
    state.exploration!.active!.pos = { x: x - 60, y };
    // With a single point of health left, the first blow that does any harm decides the fight.
    ensureSiteState(state, site).foeHealth.enemy = 1;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.keyboard.down('j');
  await page.getByText('Camp lookout no longer threatens this place.').waitFor({ timeout: 40_000 });
  await page.keyboard.up('j');
  await shot(page, 'site-fight');
  const saved = await page.evaluate(() => JSON.parse(localStorage.getItem('talvo.save.v1') ?? '{}'));
  // The state here stays as it was when the life was written, for the page plays on its own copy.
  // Its coin is therefore the purse before the fight.
  expect(saved.coin).toBeGreaterThan(state.coin);
  await page.reload();
  await page.locator('.exploration-combat-controls').waitFor();
});
