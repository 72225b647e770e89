/** The seats that the player's own army takes. */
import { addLevelXp } from '../people/levels';
import { familyNameOf } from '../people/npc-stats';
import type { GameState } from '../state';
import { claimDomainTown } from './domain';

const SEAT_WON = { levelXp: 180, renown: 20 };

/** After the single combat for a seat whose garrison is beaten: won, its lord awaits judgment; lost, he keeps it. */
export function settleLordDuel(state: GameState, won: boolean): void {
  const { conquest, person } = state;
  const pending = conquest?.pending;
  if (!conquest || pending?.phase !== 'duel') return;
  if (!won) {
    delete conquest.pending;
    return;
  }
  pending.phase = 'judgment';
  claimDomainTown(state, pending.settlementId, familyNameOf(person), person.name);
  addLevelXp(person, SEAT_WON.levelXp);
  person.renown += SEAT_WON.renown;
}
