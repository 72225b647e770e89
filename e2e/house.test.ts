/** A house lives on: children are named, taught and matched, and the book keeps everybody who ever belonged to it. */
import type { Page } from 'playwright-core';
import { GESTATION_DAYS } from '../src/rules/family/births';
import { welcomeSpouse } from '../src/rules/family/marriage';
import { expect, shot, test, untilTimeFlows } from './harness';
import { childOf, growLine, spouseFor } from './old-house';
import { lifeIn } from './saved-life';
import { talkThrough } from './talking';

const openHouse = (page: Page) => page.locator('[data-act="household"]').click();

/** At the inn: a wife who is nearly due, a daughter to be matched, and a son whose wife expects a child. */
function growingHouse() {
  return lifeIn('market-town', 0.5, ({ state }) => {
    const { person } = state;
    Object.assign(person, { ageYears: 42, gender: 'male' });
    person.baseStats.charisma = 200;
    state.coin = 3000;
    state.inside = 'inn';
    state.day = GESTATION_DAYS; // Both children come with the next morning.
    // The first two women who fit are taken, one for the head of the house and one for his son.
    // The town must have at least two, or the test breaks here.
    const [bride, wife] = state.npcs.filter(
      ({ gender, age, role, spouseId }) =>
        gender === 'female' && age >= 18 && age < 40 && role === 'peasant' && !spouseId,
    );
    // This has to come before the children are made, for they are given the spouse it sets as
    // their other parent.
    welcomeSpouse(state, bride!);
    const [son, daughter] = [21, 20].map((age) => childOf(state, person, state.spouse!, age));
    Object.assign(son!, { gender: 'male', name: 'Iwasugi Ren' });
    Object.assign(daughter!, { gender: 'female', name: 'Iwasugi Hana', traitIds: ['ironclad', 'comely'] });
    // The longest that a card has to hold: 200 and more, their own value in brackets, and a grade of three letters.
    for (const gifts of [daughter!.baseStats, daughter!.attributes!] as Record<string, number>[]) {
      // The numbers are overwritten in the records themselves, so every gift the game knows is
      // covered without being named here.
      for (const gift in gifts) gifts[gift] = 200;
    }
    state.children = [son!, daughter!];
    // The marriage is written down on both sides: here with the wife, and below as a betrothal of
    // the son that is already wed.
    wife!.spouseId = son!.id;
    // Counted from day 1, the term lacks one day on the day set above: GESTATION_DAYS - 1 have
    // passed. The son's wife below has the same starting day, so one night brings both births.
    state.pregnancy = { conceivedDay: 1 };
    state.betrothals.push({
      childId: son!.id,
      npcId: wife!.id,
      npcName: wife!.name,
      day: 0,
      matchPrestige: 4,
      status: 'wed',
      weddedDay: 0,
      inLaw: spouseFor(state, son!, 20),
      pregnantSince: 1,
      childrenBorn: 0,
    });
  }).stored;
}

test('three generations: a daughter is taught and matched, a son and a grandchild are named', async ({ visit }) => {
  const page = await visit('index.html', { stored: growingHouse() });
  await untilTimeFlows(page);
  await openHouse(page);
  const daughter = page.locator('.member', { hasText: 'Iwasugi Hana' });
  // A difference of 0 means that nothing on the card runs out sideways, even with the long numbers
  // given to her.
  expect(await daughter.evaluate((card) => card.scrollWidth - card.clientWidth)).toBe(0);
  await daughter.locator('select').selectOption('lea-study');
  await daughter.getByText('Read & copy → Learning').waitFor();
  await daughter.locator('[data-betroth]').click();
  await page.locator('.prospect .links button', { hasText: 'Consider the match' }).first().click();
  expect(await page.locator('.match').innerText()).toContain('Their children would likely be born of');
  await shot(page, 'house-match');
  // The match was only looked at. This returns to the list of prospects, where the suit itself is
  // started.
  await page.locator('[data-back]').click();
  await page.locator('.prospect .buy').first().click();
  expect(await talkThrough(page, 'court')).toContain('Iwasugi Hana is betrothed to');
  await daughter.getByText('Betrothed to').waitFor();
  await page.keyboard.press('Escape');

  // The key stays down until the innkeeper can be spoken to, so the test depends on no walking
  // time.
  await page.keyboard.down('w');
  await page.locator('[aria-label="Rest — Inn"]').waitFor({ state: 'attached' });
  await page.keyboard.up('w');
  await page.keyboard.press('e');
  await page.locator('[data-inn="night"]').click();
  const given = page.locator('#given-name');
  await given.waitFor();
  await shot(page, 'house-naming');
  // However much there is to tell of the child, and however low the window.
  await page.setViewportSize({ width: 1280, height: 680 });
  const [sheet, button] = await Promise.all(
    ['.modal-body', '[data-name-child]'].map((part) => page.locator(part).boundingBox()),
  );
  // The lower edge of the button must lie above that of the sheet, or it could not be reached
  // without scrolling.
  expect(button!.y + button!.height).toBeLessThan(sheet!.y + sheet!.height);
  // An empty name is refused with a message, and the question stays open.
  await given.fill('');
  await page.keyboard.press('Enter');
  await page.getByText('A given name is needed — up to 12 characters.').waitFor();
  await given.fill('Tsubasa');
  // The child is still unnamed, so the question must come back after loading. What was typed
  // before is not relied on and is entered again.
  await page.reload();
  await given.fill('Tsubasa');
  // Escape may neither close the question nor clear the field; a child cannot be left without a
  // name.
  await page.keyboard.press('Escape');
  await given.waitFor();
  expect(await given.inputValue()).toBe('Tsubasa');
  await page.locator('[data-name-child]').click();
  await page.getByText('View the line').click();
  expect(await page.locator('.kin-card.focus').innerText()).toContain('Iwasugi Tsubasa');
  // Only when the view of the line is closed does the second birth, in the son's household, ask
  // for its name.
  await page.keyboard.press('Escape');
  await page.getByText('have a child. The line grows.').waitFor();
  await given.fill('Chiyo');
  await page.keyboard.press('Enter');
  await page.getByText('View the line').click();
  await page.locator('.leaf [data-focus]', { hasText: 'Iwasugi Hayata' }).waitFor();
  await page.locator('[data-back]').click();
  // The same night has also turned the daughter's betrothal, made earlier in this test, into a
  // marriage.
  await daughter.getByText('Wed to').waitFor();
  expect(await page.locator('.member-name').allInnerTexts()).toHaveLength(6);
});

for (const screen of ['desktop', 'phone'] as const) {
  test(`a line of more than a hundred is read, ${screen}`, async ({ visit }) => {
    const { state, stored } = lifeIn('market-town', 0.5, (life) => growLine(life.state, 12));
    // Checks the prepared life itself, so that the test cannot pass on a line that has become
    // short.
    expect(Object.keys(state.lineage).length).toBeGreaterThan(100);
    const page = await visit('index.html', { screen, stored });
    await untilTimeFlows(page);
    await openHouse(page);
    await page.locator('[data-view="lineage"]').click();
    const focus = page.locator('.kin-card.focus');
    expect(await focus.innerText()).toContain(state.person.name);
    const head = page.locator('.kin[aria-current]');
    await head.locator('img').waitFor();
    await shot(page, `house-line-${screen}`);

    await head.focus();
    // The arrow only moves to the relative above; Enter then puts that one in the centre, and the
    // card changes.
    await page.keyboard.press('ArrowUp');
    await page.keyboard.press('Enter');
    await page.locator('.kin-card.focus', { hasText: 'the honored dead' }).waitFor();
    await page.locator('[data-zoom="-1"]').click();
    // The founder is recorded under the id "player", although somebody else heads the house by
    // now.
    const founder = page.locator('.kin[data-focus="player"]');
    await founder.click();
    await page.locator('.kin-card.focus', { hasText: 'Iwasugi Hayata' }).waitFor();
    await page.locator('.kin-card', { hasText: 'child · the honored dead' }).locator('img').waitFor();
    await page.locator('[data-sheet]').click();
    await page.getByText('Died: old age.').waitFor();
    await page.locator('[data-back]').click();
    // Coming back from the sheet must keep the founder in the centre. The attribute is null when
    // it is absent, so any value will do.
    expect(await founder.getAttribute('aria-current')).not.toBeNull();
    // However wide the tree is, it must scroll inside its own frame and not widen the page.
    expect(await page.evaluate(() => document.documentElement.scrollWidth <= innerWidth)).toBe(true);
  });
}
