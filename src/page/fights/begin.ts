/** Steel on open ground. It is written into the game and saved; from there the clock takes it up, as after a reload. */
import { beginEncounter, type EncounterRequest } from '../../rules/combat/encounters';
import { conclude } from '../shell/conclude';
import { live } from '../shell/live';
import { closeModals } from '../shell/modals';
import { openQuestFoeConfrontation } from '../undertakings/quest-foe';

export function startCombatEncounter(request: EncounterRequest): void {
  if (!live.gameState) return;
  beginEncounter(live.gameState, request);
  conclude();
  closeModals();
}

/** The outlaw or chief of a quest, wherever he has been tracked down. */
export const seekQuestFoe = (questId: string): void => openQuestFoeConfrontation(questId, startCombatEncounter);
