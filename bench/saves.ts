/** How long the page stands still while a long game is kept: forty settlements visited, ten years lived. */
import { DAYS_PER_YEAR } from '../src/rules/core/calendar';
import { normalizeLoadedState } from '../src/rules/game/normalize-save';
import { readSavedText, writeSavedText } from '../src/rules/game/saved-text';
import { chronicle } from '../src/rules/simulation/sample-chronicle';
import { sampleRealm } from '../src/rules/simulation/sample-realm';
import { type Measure, milliseconds } from './measure';

export const measure: Measure = () => {
  const state = sampleRealm(7, 40);
  chronicle(state, 10 * DAYS_PER_YEAR);
  const { text, elsewhere } = writeSavedText(state, 0.5, null);
  return [
    ['writing a save after a day', milliseconds(() => writeSavedText(state, 0.5, null)), 'ms'],
    ['writing it after a deed', milliseconds(() => writeSavedText(state, 0.5, null, elsewhere)), 'ms'],
    ['writing it after a step', milliseconds(() => writeSavedText(state, 0.5, null, elsewhere, true)), 'ms'],
    ['loading it', milliseconds(() => normalizeLoadedState(readSavedText(text).data)), 'ms'],
  ];
};
