/*
 * Puts the counsel to the test in a realm where nothing presses, changing one thing at a time and
 * comparing the kinds that come back. The list is read anew from the same state at each call, so a
 * step only has to alter that state. In the first test the steps build on each other: a matter is
 * settled before the next is raised, so a list of one kind also shows that nothing else slipped
 * in.
 */
import { expect, test } from 'vitest';
import { sampleRealm } from '../days/sample-realm';
import { samplePerson } from '../family/sample-house';
import type { GameState } from '../state';
import { counselFor } from './counsel';
import { claimDomainTown } from './domain';
import { assignRetainerMission } from './domain-rule';
import { setFactionRelation } from './relations';
import { ensureTownEconomy } from './town-record';
import { startImprovement } from './town-works';
import { negotiateTreaty } from './treaties';

function ruler(): { state: GameState; town: string; counsel: () => string[] } {
  const state = sampleRealm(1);
  expect(counselFor(state)).toEqual([]);
  const town = state.factions[0]!.settlementIds[1]!;
  claimDomainTown(state, town, 'Sato', 'Sato Ichiro');
  // A living child keeps the question of an heir quiet until the test takes it away.
  state.children = [samplePerson({ id: 'c1', ageYears: 3 })];
  Object.assign(ensureTownEconomy(state, town), { food: 9000, gold: 0 });
  state.coin = 9000;
  return { state, town, counsel: () => counselFor(state).map(({ kind }) => kind) };
}

test('each matter of a domain is raised while it is so, and is gone once the ruler has seen to it', () => {
  const { state, town, counsel } = ruler();
  expect(counsel()).toEqual([]);

  const economy = ensureTownEconomy(state, town);
  economy.food = 20;
  expect(counsel()).toEqual(['lean']);
  // Food is still short here, yet hunger alone is reported: it takes the place of the lean
  // warning.
  economy.hunger = 2;
  expect(counsel()).toEqual(['hunger']);
  Object.assign(economy, { food: 9000, hunger: 0 });

  economy.gold = 3000;
  expect(counsel()).toEqual(['building']);
  startImprovement(state, town, 'fields');
  expect(counsel()).toEqual([]);

  state.retainers = [samplePerson({ id: 'r1', name: 'Abe Jiro', ageYears: 30 })];
  expect(counsel()).toEqual(['retainer']);
  assignRetainerMission(state, 'r1', 'patrol', town);
  expect(counsel()).toEqual([]);

  const rival = state.factions[1]!.id;
  setFactionRelation(state, state.ownedFaction!, rival, 'war', 'Test.');
  // Thirteen days of war are too few and the fourteenth is enough, which pins the limit from both
  // sides.
  state.day += 13;
  expect(counsel()).toEqual([]);
  state.day += 1;
  expect(counsel()).toEqual(['war']);
  negotiateTreaty(state, rival, 'neutral');
  expect(counsel()).toEqual([]);

  state.children = [];
  state.person.ageYears = 27;
  expect(counsel()).toEqual([]);
  state.person.ageYears = 28;
  expect(counsel()).toEqual(['heir']);
});

test('whoever leads an army hears of the next town that could be taken, in whole sentences', () => {
  const { state } = ruler();
  state.levies = 60;
  const [next] = counselFor(state);
  expect(next).toMatchObject({ kind: 'beyond' });
  expect(state.factions.find(({ id }) => id === state.ownedFaction)!.settlementIds).not.toContain(next!.villageId);
  // No brace may remain, so an unfilled placeholder fails the match.
  expect(`${next!.title} ${next!.words}`).toMatch(/^[^{}]+46 soldiers[^{}]* 60\.$/);
});
