/*
 * Plays a short series of rolls twice from one save and expects the same log both times. An
 * incomplete save is tried first and must be refused. The real save has to come before the first
 * three rolls, because loading it is what brings the dice back to that point and empties the log.
 */
import { expect, shot, test } from './harness';

test('the check on the bench rolls again what it rolled before it was loaded', async ({ visit }) => {
  const page = await visit('harness.html');
  const act = (name: string) => page.locator(`[data-act="${name}"]`).click();
  const rolls = (): Promise<string[]> => page.locator('.bench-log li').allInnerTexts();
  await page.getByText('No action resolved yet').waitFor();
  // Half a save is none.
  await page.evaluate(() => {
    const half = { rngState: 1, difficulty: 1, modifier: 1, stat: 'kenjutsu', person: { traitIds: [] }, log: [{}] };
    localStorage.setItem('talvo.harness.v1', JSON.stringify(half));
  });
  await act('load');
  await page.getByText('No save found.').waitFor();
  await act('save');
  for (let i = 0; i < 3; i++) await act('roll');
  const first = await rolls();
  expect(first).toHaveLength(3);
  await act('load');
  expect(await rolls()).toEqual([]);
  for (let i = 0; i < 3; i++) await act('roll');
  expect(await rolls()).toEqual(first);

  const kenjutsu = page.locator('.bench-stat', { hasText: 'kenjutsu' });
  const gifted = await kenjutsu.innerText();
  await page.locator('[data-trait="prodigy"]').click();
  expect(await kenjutsu.innerText()).not.toBe(gifted);
  // Three rolls are listed already and five tens follow, 53 in all, yet the log keeps to 40 lines.
  for (let i = 0; i < 5; i++) await act('roll10');
  expect(await rolls()).toHaveLength(40);
  await shot(page, 'engine-harness');
});
