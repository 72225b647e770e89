/*
 * Fights the same night duel on a wide and on a phone screen, both skills at 120, and adds two
 * rows of frame times for each. A page is closed before the next one opens.
 */
import { type Measure, type Row, walkingFrames } from './measure';

/** A duel in its fiercest minutes, on wet stone that mirrors both fighters. */
export const measure: Measure = async (visit) => {
  const rows: Row[] = [];
  for (const screen of ['wide', 'phone'] as const) {
    const page = await visit('scenes.html', { screen });
    const duel = page.locator('[data-duel]');
    await duel.locator('[name=arena]').selectOption('night');
    await duel.locator('[name=skill]').fill('120');
    await duel.locator('[name=foe-skill]').fill('120');
    await duel.locator('button').click();
    await page.locator('.duel-stage > canvas').waitFor();
    await page.waitForTimeout(4000);
    // The seven keys share the seven seconds, so each one is held for 1000 ms.
    const [median, slowest] = await walkingFrames(page, ['ArrowRight', 'w', 's', 'q', 'a', 'e', 'd'], 7);
    rows.push([`script of a frame, ${screen} screen`, median, 'ms'], ['  the slowest of a hundred', slowest, 'ms']);
    await page.close();
  }
  return rows;
};
