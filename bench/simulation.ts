/*
 * Lets a realm of forty settlements live for twenty years, takes the size of its save, and then
 * times single days over four more years. The sizes are taken before those days and so describe
 * the twentieth year.
 */
import { DAYS_PER_YEAR } from '../src/rules/base/calendar';
import { rngFromState } from '../src/rules/base/rng';
import { simulateDays } from '../src/rules/days/day-loop';
import { chronicle } from '../src/rules/days/sample-chronicle';
import { sampleRealm } from '../src/rules/days/sample-realm';
import { getTrait } from '../src/rules/people/traits';
import { writeSavedText } from '../src/rules/saves/saved-text';
import type { Measure } from './measure';

/** A long game: forty settlements visited, twenty years lived. */
export const measure: Measure = () => {
  const state = sampleRealm(7, 40);
  chronicle(state, 20 * DAYS_PER_YEAR);
  const plain = JSON.stringify(state).length;
  const { text } = writeSavedText(state, 0, null);

  // One generator runs through all the timed days; made anew for each day, it would start from the
  // same state again.
  const rng = rngFromState(state.rngState);
  const taken = Array.from({ length: 4 * DAYS_PER_YEAR }, () => {
    const start = performance.now();
    simulateDays(state, 1, { rng, catalogue: [], traitLookup: getTrait });
    return performance.now() - start;
  }).sort((a, b) => a - b);
  return [
    ['a day in the province, median', taken[taken.length >> 1]!, 'ms'],
    ['the longest day, at the turn of a year', taken.at(-1)!, 'ms'],
    ['the save, as plain text', plain / 1000, 'thousand characters'],
    ['the save, as it is stored', text.length / 1000, 'thousand characters'],
  ];
};
