/*
 * Checks that the number from `look()` changes with a sowing, a replaced crop and a step of
 * growth, and repeats when a day passes without a step.
 */
import { expect, test } from 'vitest';
import { FARM_CROPS } from '../../data/holdings/crops';
import { sampleState } from '../../rules/family/sample-house';
import { fieldsOnLand } from './field-ground';

test('the fields look different when one is sown, grows a step or is cleared, and not otherwise', () => {
  const state = sampleState({ day: 10, farm: { fields: 8, plots: Array(8).fill(null) } });
  const { look } = fieldsOnLand(state);
  const seen = [look()];
  for (const { id } of FARM_CROPS) {
    state.farm.plots[7] = { cropId: id, plantedDay: 10 };
    seen.push(look());
  }
  state.day = 30;
  seen.push(look());
  state.farm.plots[0] = { cropId: 'tea', plantedDay: 30 };
  seen.push(look());
  expect(new Set(seen).size).toBe(seen.length);
  // One day moves neither field on a step, so the last number must return.
  state.day = 31;
  expect(look()).toBe(seen.at(-1));
});
