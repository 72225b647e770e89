/*
 * Checks that the practice lives come out ready for what they try out: an assault, the rule of a
 * house, a meeting with a traveler.
 */
import { expect, test } from 'vitest';
import { assaultBlocker } from '../province/assault';
import { playerArmyStrength } from '../province/muster';
import { practiceHouse, practiceJourney, practiceWar } from './practice';

test.each(['town', 'capital'] as const)('the practice army may take the field before a %s', (kind) => {
  const state = practiceWar(kind);
  const { currentVillageId: here, factions } = state;
  expect(assaultBlocker(state, here, playerArmyStrength(state).troops)).toBeNull();
  // A plain town is nobody's seat. Before a capital its lord still holds the seat, though
  // practiceWar has claimed his other towns.
  expect(factions.some(({ seatId, isPlayer }) => seatId === here && !isPlayer)).toBe(kind === 'capital');
});

test('the practice house rules, and a stranger waits at the inn where the journey begins', () => {
  const house = practiceHouse();
  expect(house.homestead?.factionId).toBe(house.ownedFaction);
  const journey = practiceJourney();
  const guest = journey.travelers!.visits[0]!;
  expect(journey.npcs.some(({ id }) => id === guest.npcId)).toBe(true);
});
