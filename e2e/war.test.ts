/** A war of the head's own: spears are raised, a field is fought, a lord is beaten and judged. */
import type { Page } from 'playwright-core';
import { startAssault } from '../src/rules/province/assault';
import { ensureTownEconomy } from '../src/rules/province/town-record';
import { expect, shot, test } from './harness';
import { lifeIn, type SavedLife } from './saved-life';

/** Its house holds nothing else, so the seat can be challenged. */
function beforeTheSeat({ state, village }: SavedLife): void {
  const house = state.factions.find(({ id }) => id === village.lordId)!;
  // With one settlement left, the house has no other to fall back on, and taking this one takes
  // its capital.
  house.settlementIds = [village.id];
  state.coin = 20_000;
  // The head is far stronger than anybody met here and the lord is left with no skill and 1
  // health, so the outcome does not hang on luck.
  Object.assign(state.person.baseStats, { kenjutsu: 200, constitution: 200 });
  const lord = village.npcs.find(({ id }) => id === house.lordNpcId)!;
  Object.assign(lord, { age: 44, stats: { kenjutsu: 0, charisma: 10, politics: 10 }, health: 1 });
}

/**
 * The button's label names the order in force, so reading it tells what the troops were last told.
 */
const order = (page: Page) => page.locator('.field-controls [data-act="order"]');

test('levies are raised and led onto the field, and a reload finds them there', async ({ visit }) => {
  const { stored } = lifeIn('castle-town', 0.4, beforeTheSeat);
  const page = await visit('index.html', { stored });
  // No assault is offered before there are men to lead; the button has to appear only after the
  // muster below.
  expect(await page.locator('[data-act="assault"]').count()).toBe(0);
  await page.locator('[data-act="campaigns"]').click();
  await page.locator('[data-muster="50"]').click();
  await page.getByText('Your banner now musters 50 men.').waitFor();
  await page.locator('[data-close]').click();

  await page.locator('[data-act="assault"]').click();
  await page.locator('[data-field-begin]').click();
  await order(page).waitFor({ timeout: 60_000 });
  // Nobody hears a word before the field can be seen.
  while (!(await order(page).innerText()).startsWith('Hold')) {
    // The label is read before every press, so the loop stops as soon as the order has changed to
    // Hold and does not press on past it.
    await page.keyboard.press('f');
    await page.waitForTimeout(100);
  }
  await shot(page, 'field');

  await page.reload();
  await order(page).waitFor({ timeout: 60_000 });
  // The order given before the reload is part of the save, not only the field and its troops.
  expect(await order(page).innerText()).toContain('Hold');
  await page.waitForFunction(() => !document.querySelector('.modal'));
  // Refused once, the retreat must leave the battle going; otherwise the loop below would find no
  // button to ask again.
  await page.locator('[data-act="retreat"]').click();
  await page.locator('[data-answer="no"]').click();
  // Asking and confirming are tried in turn until the army has withdrawn. Either button may be
  // missing at a given moment, so each click gives up after a second and its failure is swallowed.
  while (!(await page.getByRole('dialog', { name: 'The army withdraws' }).isVisible())) {
    await page
      .locator('[data-act="retreat"]')
      .click({ timeout: 1000 })
      .catch(() => {});
    await page
      .locator('[data-answer="yes"]')
      .click({ timeout: 1000 })
      .catch(() => {});
  }
  await page.getByText('the town is not taken').waitFor();
});

test('the last defender falls, the lord yields his seat, and is taken into service', async ({ visit }) => {
  const { stored, village } = lifeIn('castle-town', 0.4, (life) => {
    // The seat is prepared first, and the garrison is cut to one man before the assault is
    // started, because the battle is drawn up from the state as it is then.
    beforeTheSeat(life);
    ensureTownEconomy(life.state, life.village.id).troops = 1;
    const battle = startAssault(life.state, life.village.id, 60, 40)!;
    // Only the first unit, the one the player leads, and the lord remain, and with empty reserves
    // nobody steps in for the fallen. One hit on the lord's last point then ends the battle.
    battle.units = [battle.units[0]!, battle.units.find(({ kind }) => kind === 'lord')!];
    Object.assign(battle.units[1]!, { x: 260, y: 500, hp: 1 });
    battle.reserves = { ally: 0, enemy: 0 };
  });
  const page = await visit('index.html', { stored });
  const challenge = page.getByRole('dialog', { name: 'A Challenge for the Seat' });
  // At most 300 tries with a tenth of a second between them, about 30 seconds; if the challenge
  // has not come by then, the click below fails instead of the loop running on.
  for (let n = 0; n < 300 && !(await challenge.isVisible()); n++) {
    await page.keyboard.press('j');
    await page.waitForTimeout(100);
  }
  await page.locator('[data-face-lord]').click();

  const told = page.locator('.duel-result');
  await page.locator('.duel-stage > canvas').waitFor();
  // Held through the whole duel, so the head keeps closing in while the strokes go out.
  await page.keyboard.down('ArrowRight');
  for (let n = 0; n < 300 && !(await told.isVisible()); n++) {
    // The remainder goes round the three keys: q for 0, w for 1, e for 2, then q again for 3, so
    // no single line of attack is relied on.
    await page.keyboard.press('qwe'[n % 3]!);
    await page.waitForTimeout(80);
  }
  await page.keyboard.up('ArrowRight');
  expect(await told.innerText()).toContain('The lord yields');
  await page.locator('[data-duel-close]').click();

  await page.locator('[data-fate="recruit"]').click();
  await page.getByText('sworn into your service. The capital is yours.').waitFor();
  await page.locator('[data-act="campaigns"]').click();
  // One town exactly: the lord's house was cut down to this settlement at the start, and it is now
  // the player's seat.
  await page.getByText(`You hold 1 town, your seat at ${village.name}.`).waitFor();
});
