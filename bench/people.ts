import { DAYS_PER_YEAR } from '../src/rules/base/calendar';
import { chronicle } from '../src/rules/days/sample-chronicle';
import { sampleProvince } from '../src/rules/days/sample-province';
import { type Measure, milliseconds } from './measure';

/** Births, training, illness, deaths, matches and heirs, year after year in the same province. */
export const measure: Measure = () => {
  const state = sampleProvince(1, 40);
  return [
    ["a year of people's rules for 40 settlements", milliseconds(() => chronicle(state, DAYS_PER_YEAR), 15), 'ms'],
  ];
};
