/*
 * Plays twelve seasons of finished errands in a sample province to see who thanks the head and for
 * how long, then checks the texts themselves. Each errand is offered at home, marked done, and
 * reported in the village that questReportVillage names.
 */
import { expect, it } from 'vitest';
import { RECEIVED, THANKS } from '../../data/undertakings/word-of-work';
import { sampleProvince } from '../days/sample-province';
import type { GameState } from '../state';
import { villageQuestOffers } from './quest-board';
import { questGiverNpc, questReportVillage } from './quests';
import { thanksOf } from './word-of-work';

/**
 * Whole speech in curly quotes with no brace left, so an unfilled placeholder such as {place}
 * fails, and so does null.
 */
const said = (words: string | null | undefined) => expect(words).toMatch(/^“[^{}]+”$/);

/**
 * The people present must change along with the village, as the receiver is looked up among
 * state.npcs.
 */
function visit(state: GameState, villageId: string): void {
  state.currentVillageId = villageId;
  state.npcs = state.villages[villageId]!.npcs;
}

it('people thank once for what was done, and in time forget it', () => {
  const state = sampleProvince(4, 12);
  const home = state.currentVillageId;
  for (let season = 0; season < 12; season++) {
    visit(state, home);
    state.day = 30 * season;
    for (const quest of villageQuestOffers(state)) {
      quest.status = 'done';
      state.quests = [quest];
      visit(state, questReportVillage(quest));
      const receiver = questGiverNpc(state, quest)!;
      said(thanksOf(state, receiver));
      expect(thanksOf(state, state.npcs.find(({ id }) => id !== receiver.id && id !== quest.giverNpcId)!)).toBeNull();
      state.day += 1;
      expect(thanksOf(state, receiver)).toBeNull();
      state.day += 60;
      expect(thanksOf(state, receiver)).toBeNull();
      // Takes back the 1 and 60 days, so that the next errand of the season starts on the same
      // day.
      state.day -= 61;
      visit(state, home);
    }
  }
});

it('no two situations share a wording', () => {
  const all = [THANKS, RECEIVED].flatMap((words) => Object.values(words).flat());
  expect(new Set(all).size).toBe(all.length);
});
