import { buildInteriorLayout } from '../src/rules/towns/interior/layout';
import { surveyFloor, wayTo } from '../src/rules/towns/interior/ways';
import { frameCost, type Measure, milliseconds } from './measure';

/** A crowded tavern, and the largest building there is. */
export const measure: Measure = async (visit) => {
  const palace = () => buildInteriorLayout(7, 'capital', 'manor', 'manor', { name: 'Palace', grand: true });
  const throneRoom = { x: 544, y: 120, w: 0, h: 0 };
  const frame = async (address: string) => {
    const page = await visit(`intpreview.html?people=1&${address}`, { screen: 'wide' });
    await page.waitForTimeout(4000);
    return frameCost(page);
  };
  return [
    ['laying out the palace', milliseconds(palace), 'ms'],
    [
      'a way from its door to the throne',
      milliseconds(() => {
        const layout = palace();
        wayTo(surveyFloor(layout), layout.spawn, throneRoom, 0);
      }),
      'ms',
    ],
    ['a frame in a tavern', await frame('kind=tavern'), 'ms'],
    ['a frame in the palace at night', await frame('kind=palace&time=night'), 'ms'],
  ];
};
