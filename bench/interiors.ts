/*
 * Measures interiors from two sides: frames of a walk in the browser, and the layout and path
 * search of the palace by direct calls. The walks run first, though their rows come last.
 */
import { buildInteriorLayout } from '../src/rules/towns/interior/layout';
import { surveyFloor, wayTo } from '../src/rules/towns/interior/ways';
import { type Measure, milliseconds, type Row, walkingFrames } from './measure';

/** A crowded tavern, and the largest building there is. */
export const measure: Measure = async (visit) => {
  const palace = () => buildInteriorLayout(7, 'capital', 'manor', 'manor', { name: 'Palace', grand: true });
  const throneRoom = { x: 544, y: 120, w: 0, h: 0 };
  const rows: Row[] = [];
  for (const [place, address] of [
    ['a tavern', 'kind=tavern'],
    ['the palace at night', 'kind=palace&time=night'],
  ]) {
    const page = await visit(`intpreview.html?people=1&${address}`);
    await page.setViewportSize({ width: 1138, height: 640 });
    await page.waitForTimeout(4000);
    const [median, slowest] = await walkingFrames(page, ['w', 'a', 'd', 's'], 8);
    rows.push([`script of a frame in ${place}`, median, 'ms'], ['  the slowest of a hundred', slowest, 'ms']);
    await page.close();
  }
  return [
    ['laying out the palace', milliseconds(palace), 'ms'],
    [
      'a way from its door to the throne',
      milliseconds(() => {
        // The palace is laid out again in each run, so this row contains the time of the row above
        // it; the difference is what the survey and the search take.
        const layout = palace();
        wayTo(surveyFloor(layout), layout.spawn, throneRoom, 0);
      }),
      'ms',
    ],
    ...rows,
  ];
};
