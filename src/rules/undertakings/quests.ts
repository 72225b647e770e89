/** Quests that the head has taken up. */
import type { Quest } from '../records/undertakings';
import type { GameState } from '../state';

const FOE_QUEST_KINDS: readonly Quest['kind'][] = ['clear-bandits', 'bounty-outlaw'];

/** The first whose foe is still to be found near a settlement. */
export const activeFoeQuest = ({ quests }: Pick<GameState, 'quests'>): Quest | null =>
  quests.find(
    ({ kind, status, foeHealth, targetVillageId }) =>
      status === 'active' && FOE_QUEST_KINDS.includes(kind) && foeHealth > 0 && targetVillageId !== null,
  ) ?? null;
