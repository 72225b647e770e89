/*
 * Plays a seeded realm through sixty years and then looks only at who is still alive, so births,
 * matches and deaths must have kept pace.
 */
import { expect, it } from 'vitest';
import { DAYS_PER_YEAR } from '../base/calendar';
import { chronicle } from './sample-chronicle';
import { sampleRealm } from './sample-realm';

it('settlements still have families and children when the first couples are long dead', () => {
  const state = sampleRealm(7, 10);
  chronicle(state, 60 * DAYS_PER_YEAR);
  const living = Object.values(state.villages).flatMap(({ npcs }) => npcs.filter(({ alive }) => alive));
  const byId = new Map(living.map((npc) => [npc.id, npc]));
  const wives = living.filter(({ gender, spouseId }) => gender === 'female' && spouseId);
  // Those wed into the player's house have their other half there.
  const couples = wives.flatMap((wife) => (byId.has(wife.spouseId!) ? [[wife, byId.get(wife.spouseId!)!]] : []));
  // The bond must run both ways; a husband who names another wife fails here.
  for (const [wife, husband] of couples) expect(husband!.spouseId).toBe(wife!.id);
  // With 400 living, at least 21 couples and 21 children are needed.
  expect(couples.length).toBeGreaterThan(living.length / 20);
  expect(living.filter(({ age }) => age < 16).length).toBeGreaterThan(living.length / 20);
});
