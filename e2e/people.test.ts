/** From a word in the street to a wedding. */
import type { Page } from 'playwright-core';
import { expect, shot, test, untilTimeFlows } from './harness';
import { lifeIn } from './saved-life';
import { talkThrough } from './talking';

/** A head whom nobody can refuse, and somebody who is nearly won. */
function courtingLife(bond: number, courtStage: number) {
  // Filled in by the callback, which lifeIn runs before it returns, so the id is known when the
  // life is handed out.
  let id = '';
  const { stored } = lifeIn('market-town', 0.5, ({ state }) => {
    const { person } = state;
    person.baseStats.charisma = 200;
    person.ageYears = 25;
    state.coin = 100;
    state.gifts = ['gift-sake'];
    // Both ages are included. If nobody fits, the assignment below throws and the test ends here.
    const npc = state.npcs.find(
      ({ gender, age, spouseId, role }) =>
        gender !== person.gender && age >= 18 && age <= 35 && !spouseId && role === 'peasant',
    )!;
    // A courtship is under way only from stage 1 on: (50, 0) gives a mere acquaintance, (80, 2)
    // somebody already courted. The liking matches the one gift that is carried.
    Object.assign(npc, { bond, courtStage, courting: courtStage > 0, likes: ['sake'] });
    id = npc.id;
  });
  return { stored, id };
}

/**
 * Goes through the list of people to one of them, and waits for the panel on which the deeds are
 * clicked.
 */
async function meet(page: Page, id: string): Promise<void> {
  await page.locator('[data-act="people"]').click();
  await page.locator(`[data-visit="${id}"]`).click();
  await page.locator('.person').waitFor();
}

const deed = (page: Page, name: string) => page.locator(`[data-deed="${name}"]`);

test('a talk and a gift make a friend, on a phone', async ({ visit }) => {
  const { stored, id } = courtingLife(50, 0);
  const page = await visit('index.html', { screen: 'phone', stored });
  await untilTimeFlows(page);
  await meet(page, id);
  expect(await deed(page, 'propose').count()).toBe(0);
  // With a bond of 50 the courtship is shown together with the reason why it is closed, whereas a
  // proposal is not shown at all.
  expect(await deed(page, 'court').innerText()).toContain('You must be true friends first (bond 60+).');
  await deed(page, 'gift').click();
  await deed(page, 'gift-sake').click();
  // 50 and 10 make 60, just enough for the courtship, which is therefore open a few lines on.
  await page.locator('.outcome-slot', { hasText: 'Bond +10.' }).waitFor();
  await deed(page, 'back').click();
  // The only gift has been given away.
  expect(await deed(page, 'gift').innerText()).toContain('You carry no gifts');
  expect(await deed(page, 'court').isEnabled()).toBe(true);
  await deed(page, 'talk').click();
  await page.locator('[data-deed="topic"]', { hasText: 'the weather' }).click();
  expect(await talkThrough(page, 'talk')).toMatch(/warms to the subject. Bond \+\d/);
  // The talk adds a single digit to the 60, so the bond has to read sixty-something.
  expect(await page.locator('.to-you').innerText()).toMatch(/Friend\s+Bond 6\d/);
  await shot(page, 'people-friend');
});

test('on a phone held sideways what a talk teaches is told beside the answers, not on them', async ({ visit }) => {
  const { stored, id } = courtingLife(50, 0);
  const page = await visit('index.html', { screen: 'sideways', stored });
  await untilTimeFlows(page);
  await meet(page, id);
  await deed(page, 'talk').click();
  await deed(page, 'topic').first().click();
  const notice = (await page.locator('.xp-toast').boundingBox())!;
  const answers = (await page.locator('.parley-approaches').boundingBox())!;
  // The right edge of the notice has to end before the left edge of the answers begins.
  expect(notice.x + notice.width).toBeLessThan(answers.x);
});

test('the last outing of a courtship, and the words', async ({ visit }) => {
  const { stored, id } = courtingLife(80, 2);
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await meet(page, id);
  await deed(page, 'court').click();
  // The life began at stage 2, so this one outing completes the three, and the proposal can
  // follow.
  expect(await talkThrough(page, 'court')).toContain('Courtship stands at 3/3.');
  await deed(page, 'propose').click();
  await deed(page, 'propose-confirm').click();
  expect(await talkThrough(page, 'court')).toContain('You are wed — the house has a future.');
  expect(await page.locator('.to-you').innerText()).toContain('Wed');
  expect(await deed(page, 'court').count()).toBe(0);
  await shot(page, 'people-wed');
});

test('a discreet evening takes one day, and its kind is chosen by the keys that are shown', async ({ visit }) => {
  const { stored, id } = courtingLife(90, 0);
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await meet(page, id);
  await deed(page, 'affair').click();
  // That is how another tab of the browser is called.
  await page.keyboard.press('Control+1');
  // Two kinds still on offer show that the keys pressed together with Control have chosen neither.
  expect(await page.locator('[data-live-approach]').count()).toBe(2);
  await page.keyboard.press('2');
  expect(await talkThrough(page, 'contest')).toContain('Honor −6.');
  await page.getByText('Spring 2 · Year 1').waitFor();
});

test('nobody is asked to tea who has travelled on with the day', async ({ visit }) => {
  let id = '';
  const { stored } = lifeIn('market-town', 0.5, ({ state }) => {
    const [stay] = state.travelers!.visits;
    // The visit is cut to end with day 1, so that the visitor's time is over once the talk has
    // used up the day.
    stay!.until = 1;
    id = stay!.npcId;
    state.npcs.find((npc) => npc.id === id)!.bond = 50;
  });
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await meet(page, id);
  await deed(page, 'invite').click();
  await deed(page, 'invitation-1').click();
  await talkThrough(page, 'talk');
  await page.getByText('Spring 2 · Year 1').waitFor();
  // The date has already turned here, so an invitation still to come would show up as an open
  // dialog.
  await expect.poll(() => page.locator('.modal').count()).toBe(0);
});
