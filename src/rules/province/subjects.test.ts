/*
 * Follows one peasant's greetings through a change of ruler: silence before the claim, a welcome
 * during the unrest, varied words later, and new ones under hunger. All steps share one state
 * whose day keeps advancing, so their order matters.
 */
import { expect, test } from 'vitest';
import { sampleRealm } from '../days/sample-realm';
import { ensureVillage } from '../game/whereabouts';
import { claimDomainTown } from './domain';
import { greetingToRuler } from './subjects';
import { ensureTownEconomy } from './town-record';

test('a town welcomes its new ruler once, and later has other things to say, day by day', () => {
  const state = sampleRealm(1);
  const town = state.factions[0]!.settlementIds[1]!;
  ensureVillage(state, town);
  state.currentVillageId = town;
  state.npcs = state.villages[town]!.npcs;
  const neighbour = state.npcs.find(({ role, age }) => role === 'peasant' && age > 20)!;
  const hear = (): string | null => greetingToRuler(state, neighbour);
  const hearForWeeks = (): (string | null)[] =>
    Array.from({ length: 40 }, () => {
      state.day += 1;
      return hear();
    });
  expect(hear()).toBeNull();

  claimDomainTown(state, town, 'Sato', 'Sato Ichiro');
  const economy = ensureTownEconomy(state, town);
  economy.unrestUntil = state.day + 14;
  expect(hear()).toMatch(/welcome/);
  // Twenty days outlast the fourteen days of unrest set above.
  state.day += 20;
  const heard = new Set(hearForWeeks());
  expect(heard.size).toBeGreaterThan(4);
  expect([...heard].join()).not.toMatch(/welcome|null/);
  economy.hunger = 3;
  // This counts days, not distinct lines: more than ten of the forty must bring words missing from
  // the earlier set.
  expect(hearForWeeks().filter((words) => !heard.has(words)).length).toBeGreaterThan(10);
});
