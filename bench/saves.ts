/** How long the page stands still while a wide game is kept: every settlement visited, five years lived. */
import { createRng, rngFromState } from '../src/rules/base/rng';
import { simulateDaysUnseen } from '../src/rules/days/day-loop';
import { createFounder, emptyCreationDraft, rollFateDraft } from '../src/rules/game/fate-draft';
import { newGameState } from '../src/rules/game/new-game';
import { getTrait } from '../src/rules/people/traits';
import { normalizeLoadedState } from '../src/rules/saves/normalize-save';
import { readSavedText, writeSavedText } from '../src/rules/saves/saved-text';
import type { GameState } from '../src/rules/state';
import { buildVillage } from '../src/rules/world/village';
import { type Measure, milliseconds } from './measure';

const SEED = 7;

function wideGame(): GameState {
  const fate = createRng(SEED);
  const draft = emptyCreationDraft(rollFateDraft(fate));
  // The roll has already drawn from `fate`, so the state handed over here is the one after the
  // roll, and the game does not begin again from the bare seed.
  const state = newGameState(SEED, fate.getState(), createFounder(draft), draft);
  for (const node of state.overworld.nodes) {
    // Villages that the new game already holds are kept; only the gaps are filled, so that every
    // settlement on the map counts in the save.
    state.villages[node.villageId] ??= buildVillage(SEED, node, state.factions);
  }
  simulateDaysUnseen(state, 600, { rng: rngFromState(state.rngState), traitLookup: getTrait });
  return state;
}

export const measure: Measure = () => {
  const state = wideGame();
  // This write is not timed. It supplies the text for the loading row, and `elsewhere`, which the
  // rows for a deed and a step hand back in; the row for a day leaves it out.
  const { text, elsewhere } = writeSavedText(state, 0.5, null);
  return [
    ['writing a save after a day', milliseconds(() => writeSavedText(state, 0.5, null)), 'ms'],
    ['writing it after a deed', milliseconds(() => writeSavedText(state, 0.5, null, elsewhere)), 'ms'],
    ['writing it after a step', milliseconds(() => writeSavedText(state, 0.5, null, elsewhere, true)), 'ms'],
    ['loading it', milliseconds(() => normalizeLoadedState(readSavedText(text).data)), 'ms'],
  ];
};
