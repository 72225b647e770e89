/*
 * Runs a sample realm day by day for sixty years and checks that its settlements still renew
 * themselves through marriages and births.
 */
import { expect, it } from 'vitest';
import { DAYS_PER_YEAR } from '../base/calendar';
import { chronicle } from '../days/sample-chronicle';
import { sampleRealm } from '../days/sample-realm';

it('settlements still have families, children and somebody to court when the first couples are long dead', () => {
  const state = sampleRealm(7, 10);
  chronicle(state, 60 * DAYS_PER_YEAR);
  for (const { npcs } of Object.values(state.villages)) {
    // Both sexes must be found among the unmarried in each village, so one failing settlement
    // fails the test.
    const free = npcs.filter((npc) => npc.alive && !npc.spouseId && npc.age >= 18 && npc.age <= 45);
    expect(new Set(free.map(({ gender }) => gender)).size).toBe(2);
  }
  const living = Object.values(state.villages).flatMap(({ npcs }) => npcs.filter(({ alive }) => alive));
  // Only living villagers are indexed, so a wife whose husband is not among them is left out of
  // the pairs below.
  const byId = new Map(living.map((npc) => [npc.id, npc]));
  const wives = living.filter(({ gender, spouseId }) => gender === 'female' && spouseId);
  expect(wives.length).toBeGreaterThan(living.length / 10);
  expect(living.filter(({ age }) => age < 16).length).toBeGreaterThan(living.length / 20);
  // Those wed into the player's house have their other half there.
  const couples = wives.flatMap((wife) => (byId.has(wife.spouseId!) ? [[wife, byId.get(wife.spouseId!)!]] : []));
  // Marriage must be recorded on both sides.
  for (const [wife, husband] of couples) expect(husband!.spouseId).toBe(wife!.id);
});
