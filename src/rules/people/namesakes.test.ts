/*
 * Opens up to eight settlements the state does not hold yet and checks that no two residents, old
 * or new, share a full name.
 */
import { expect, it } from 'vitest';
import { sampleRealm } from '../days/sample-realm';
import { ensureVillage } from '../game/whereabouts';
import { allNpcLists } from './npc-lookup';

it('nobody met on a journey bears the name of somebody known, of one’s own house, or of a neighbour', () => {
  const state = sampleRealm(3, 1);
  // Counted before the new villages are made, or the strangers would count twice.
  const known = allNpcLists(state).flat().length;
  const nodes = state.overworld.nodes.filter(({ villageId }) => !state.villages[villageId]).slice(0, 8);
  const strangers = nodes.flatMap(({ villageId }) => ensureVillage(state, villageId)!.npcs);
  const names = allNpcLists(state)
    .flat()
    .map(({ name }) => name);
  expect(strangers.length).toBeGreaterThan(200);
  expect(new Set(names).size).toBe(strangers.length + known);
});
