import { createRng } from '../src/rules/base/rng';
import { driftNpcStatsMonthly } from '../src/rules/people/npc-stats';
import { generateVillageNpcs } from '../src/rules/people/population';
import { createLocationBoard, npcLocations } from '../src/rules/people/schedules';
import { type Measure, milliseconds } from './measure';

/** A crowded town, and a province of forty settlements. */
export const measure: Measure = () => {
  const settlements = Array.from({ length: 40 }, (_, i) => generateVillageNpcs(createRng(i), 'market-town', `v${i}`));
  // Ten settlements are pooled and cut off at 100 people.
  const town = settlements.slice(0, 10).flat().slice(0, 100);
  const board = createLocationBoard();
  // The day goes up with each call, so no run repeats an earlier question. The board is asked for
  // day 1 throughout, and the warm-up call in `milliseconds` has already put that question before
  // the clock starts.
  let day = 0;
  return [
    [
      'where 100 people are, in a new part of the day',
      milliseconds(() => npcLocations(town, 'evening', day++, 'v')),
      'ms',
    ],
    ['the same, asked again in the next frame', milliseconds(() => board(town, 'evening', 1, 'v')), 'ms'],
    ['a season of growth and age in 40 settlements', milliseconds(() => driftNpcStatsMonthly(settlements, 30)), 'ms'],
  ];
};
