/** Work for others, from the notice board to the pay: goods for a neighbour, and a letter for the next settlement. */
import type { Page } from 'playwright-core';
import { stepInto } from '../src/rules/game/whereabouts';
import type { Quest } from '../src/rules/records/undertakings';
import type { Archetype } from '../src/rules/records/world';
import { npcRequestOffers } from '../src/rules/undertakings/personal-requests';
import { villageQuestOffers } from '../src/rules/undertakings/quest-board';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';

/** Inside a store on whose board the first such request of the season hangs; whatever goods it asks for are at hand. */
function beforeTheBoard(place: Archetype, season: number, kind: 'gather-goods' | 'deliver-letter') {
  const asked: Quest[] = [];
  const { stored } = lifeIn(place, 0.4, ({ state }) => {
    state.day = 30 * season;
    asked.push(villageQuestOffers(state).find((offer) => offer.kind === kind)!);
    // Whoever has put up the notice trusts the head, and needs something else besides.
    const giver = state.npcs.find(({ id }) => id === asked[0]!.giverNpcId)!;
    giver.bond = 40;
    asked.push(...npcRequestOffers(state, giver).filter((offer) => offer.goodId));
    state.visitedIds.push(asked[0]!.targetVillageId!);
    for (const { goodId, goodQty } of asked) if (goodId) state.cargo[goodId] = goodQty;
    stepInto(state, 'store');
  });
  return { stored, quest: asked[0]!, favour: asked[1] };
}

async function takeFromBoard(page: Page, questId: string): Promise<void> {
  const paper = page.locator(`[data-acceptquest="${questId}"]`);
  await page.keyboard.down('ArrowUp');
  await expect
    .poll(
      async () => {
        await page.keyboard.press('e');
        return paper.count();
      },
      { timeout: 20_000 },
    )
    .toBe(1);
  await page.keyboard.up('ArrowUp');
  await paper.click();
  await shot(page, 'quests-taken');
  await page.locator('[data-close]').click();
}

/** The journal leads to whoever takes the report. Returns what is said to it. */
async function report(page: Page, questId: string): Promise<string> {
  const told = page.locator(`[data-report="${questId}"]`);
  // Somebody who fills the lane ends the walk, and one sets out again.
  for (let walks = 0; walks < 4 && !(await told.isVisible()); walks++) {
    await page.locator('[data-act="journal"]').click();
    await shot(page, 'quests-journal');
    await page.locator('[data-find]').click();
    await told.waitFor({ timeout: 15_000 }).catch(() => {});
  }
  await told.click();
  await shot(page, 'quests-paid');
  return page.locator('.outcome-slot').innerText();
}

test('goods are taken on at the store and paid for by whoever wanted them, who then asks for more', async ({
  visit,
}) => {
  const { stored, quest, favour } = beforeTheBoard('market-town', 0, 'gather-goods');
  const page = await visit('index.html', { stored, reducedMotion: true });
  await untilTimeFlows(page);
  await takeFromBoard(page, quest.id);
  expect(await report(page, quest.id)).toContain(
    `${quest.title} is done — ${quest.giver} pays out ${quest.rewardMon}\u00a0文`,
  );
  await page.locator('[data-deed="work"]').click();
  await page.locator(`[data-acceptquest="${favour!.id}"]`).click();
  await shot(page, 'quests-favour');
  await page.getByRole('button', { name: 'Back' }).click();
  await page.locator(`[data-report="${favour!.id}"]`).click();
  await page.locator('.outcome-slot', { hasText: `${favour!.title} is done` }).waitFor();
  const { coin, cargo } = await page.evaluate(() => JSON.parse(localStorage.getItem('talvo.save.v1') ?? '{}'));
  expect([coin >= quest.rewardMon, cargo]).toEqual([true, {}]);
});

test('a letter is carried by road and handed over where it was going', async ({ visit }) => {
  const { stored, quest } = beforeTheBoard('post-town', 7, 'deliver-letter');
  const page = await visit('index.html', { stored, reducedMotion: true });
  await untilTimeFlows(page);
  await takeFromBoard(page, quest.id);
  await page.locator('[data-act="leave"]').click();
  await page.getByText('Leave to travel').waitFor({ state: 'attached' });
  await page.locator('[data-act="leave"]').click();
  await page.locator('[data-act="travel"]').click({ timeout: 40_000 });
  await page.locator(`[data-travel="${quest.targetVillageId}"]`).click();
  await page.locator('[data-act="people"]').waitFor({ timeout: 60_000 });
  await untilTimeFlows(page);
  expect(await report(page, quest.id)).toContain(`${quest.title} is done`);
});
