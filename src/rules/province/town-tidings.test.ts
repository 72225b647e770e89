/*
 * Steps a realm through 120 stretches of thirty days with a seeded random source, collecting the
 * word that waits after each economy tick. Word may come from the claimed town alone, with its
 * placeholders filled, and a second request must find nothing.
 */
import { expect, test } from 'vitest';
import { createRng } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import { claimDomainTown } from './domain';
import { tickEconomy } from './economy-tick';
import { ensureTownEconomy } from './town-record';
import { hasWordFromTown, nextWordFromTown } from './town-tidings';

test('a ruler is told once of each plight of the own towns, and of nobody else’s', () => {
  const state = sampleRealm(1);
  const [house] = state.factions;
  const [, town, other] = house!.settlementIds;
  claimDomainTown(state, town!, 'Sato', 'Sato Ichiro');
  const rng = createRng(3);
  const heard = new Map<string, string>();
  for (let season = 0; season < 120; season++) {
    // Neither the ruler's town nor its neighbour has anything to eat for a while.
    if (season > 100)
      for (const id of [town!, other!]) Object.assign(ensureTownEconomy(state, id), { food: 0, hunger: 5 });
    // The day advances before the tick, so any news is dated to the day on which it is then asked
    // for and cannot be stale.
    state.day += 30;
    tickEconomy(state, rng);
    if (!hasWordFromTown(state)) continue;
    const word = nextWordFromTown(state)!;
    expect(word.villageId).toBe(town);
    expect(`${word.title} ${word.words}`).not.toMatch(/[{}]/);
    heard.set(word.plight, word.words);
    expect(nextWordFromTown(state)).toBeNull();
  }
  // The map keeps one entry for each plight, and sorting makes the order in which they struck
  // irrelevant.
  expect([...heard.keys()].sort()).toEqual(['famine', 'fire', 'flood', 'harvest-boon', 'poor-harvest']);
});
