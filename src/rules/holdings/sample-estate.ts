/** A head in the yard of their own estate, with a cottage behind them, for tests. */
import { sampleState } from '../family/sample-house';
import type { GameState } from '../state';
import { ensureLife } from './life-record';

export function sampleEstate(levels: Record<string, number>, changes: Partial<GameState>): GameState {
  const state = sampleState({
    scene: 'estate',
    inside: null,
    currentVillageId: 'ise',
    homestead: { name: 'Mikura', tier: 1, villageId: 'ise', factionId: 'hojo' },
    day: 10,
    pantry: {},
    buffs: [],
    ...changes,
  });
  ensureLife(state).levels = levels;
  return state;
}
