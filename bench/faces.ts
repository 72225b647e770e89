/*
 * Times a portrait in two ways: choosing and composing it by direct calls, and a whole wall of new
 * faces in a browser page. For the wall it sets the time that passed against the time the page was
 * busy, and divides both by sixty.
 */
import { composed } from '../art/portraits/studio';
import { breedFamily, FIRST_PAIRING } from '../src/page/devtools/breeding';
import { buildPortraitRecipe } from '../src/rules/looks/portrait/recipe';
import { type Measure, milliseconds } from './measure';

/** Ten families of six. */
const FACES = 60;

/** How long a face takes, and how much of that the game itself notices. */
export const measure: Measure = async (visit) => {
  const { father } = breedFamily({ seed: FIRST_PAIRING, age: 40, pure: false, traitIds: [] });
  const recipe = buildPortraitRecipe(father)!;

  const page = await visit('scenes.html');
  const roll = page.locator('[data-heritage="wall"]');
  await roll.waitFor();
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  // The metric is a running total in seconds, so one reading tells nothing; `hang` takes the
  // difference of two.
  const busy = async () =>
    (await session.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  const hang = async () => {
    const [start, before] = [performance.now(), await busy()];
    await roll.click();
    await page.waitForFunction(() => !document.querySelector('img[src*="#face-"]'), null, { polling: 50 });
    return { taken: performance.now() - start, noticed: (await busy()) - before };
  };
  // The first round only warms the page up and its times are dropped.
  await hang();
  const { taken, noticed } = await hang();
  return [
    ['choosing the parts of a face', milliseconds(() => buildPortraitRecipe(father), 99), 'ms'],
    ['composing it', milliseconds(() => composed(recipe), 99), 'ms'],
    ['each of sixty new faces, until it hangs', taken / FACES, 'ms'],
    ['of that the game is held up, drawing included', noticed / FACES, 'ms'],
  ];
};
