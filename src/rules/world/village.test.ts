/*
 * Builds settlements from fixed world seeds, each from one node and one faction, and checks the
 * people who come out: repeatable, told apart by id and name, housed at night, and ruled by at
 * most one lord or emperor. The two helpers yield a matching pair, a castle seat `v1` and a
 * faction whose `seatId` is `v1`, so a case overrides just the fields that decide its outcome.
 */
import { describe, expect, it } from 'vitest';
import type { Faction, WorldNode } from '../records/world';
import { buildVillage, villageSeed } from './village';

const faction = (over: Partial<Faction> = {}): Faction => ({
  id: 'lord-mori',
  kind: 'house',
  name: 'House Mori',
  lordName: 'Lord Mori',
  lordNpcId: 'lord-mori',
  lordNpcName: 'Mori Takakage',
  seatId: 'v1',
  color: '#4f8a6b',
  settlementIds: ['v1', 'v2'],
  ...over,
});
const node = (over: Partial<WorldNode> = {}): WorldNode => ({
  villageId: 'v1',
  name: 'Ina',
  archetype: 'castle-town',
  lordId: 'lord-mori',
  isCapital: false,
  isCastleSeat: true,
  pos: { x: 0, y: 0 },
  ...over,
});

it('gives every settlement a seed of its own', () => {
  // With world seed 0 the XOR leaves the bare mixing constant. The exact number pins the hash, for
  // another one would give existing worlds other settlements.
  expect(villageSeed(0, 'abc')).toBe(3986885801);
  expect(villageSeed(5, 'v1')).not.toBe(villageSeed(5, 'v2'));
});

describe('the people of a new settlement', () => {
  it('are the same whenever it is built, and all have a bed', () => {
    const village = buildVillage(7, node(), [faction()]);
    // Built anew from fresh records: a draw from any source but the seeded one would show here.
    expect(village).toEqual(buildVillage(7, node(), [faction()]));
    const ids = village.npcs.map((npc) => npc.id);
    expect(new Set(ids).size).toBe(ids.length);
    for (const npc of village.npcs) {
      expect(npc.schedule.night).not.toBe('roam');
      // Whoever sleeps at 'home' needs a numbered house to go to.
      if (npc.schedule.night === 'home') expect(npc.homeId).toMatch(/^house-\d+$/);
    }
  });

  it('bear names of their own, also beside a lord whose name is common', () => {
    const names = buildVillage(4, node(), [faction()]).npcs.map(({ name }) => name);
    // Counts the lord's household too, whose names the neighbours have to avoid.
    expect(new Set(names).size).toBe(names.length);
  });

  it.each([
    { name: 'a lord at his seat', town: node(), lord: faction(), ruler: 'lord' },
    {
      name: 'an emperor in the capital',
      town: node({ isCapital: true }),
      lord: faction({ kind: 'court' }),
      ruler: 'emperor',
    },
    { name: 'no lord where the player rules', town: node(), lord: faction({ isPlayer: true }), ruler: undefined },
    {
      name: 'no lord in a plain village',
      town: node({ villageId: 'v2', isCastleSeat: false }),
      lord: faction(),
      ruler: undefined,
    },
  ])('have $name', ({ town, lord, ruler }) => {
    const rulers = buildVillage(7, town, [lord]).npcs.filter((npc) => npc.role === 'lord' || npc.role === 'emperor');
    // Comparing the whole list also catches a second ruler. In `v2` the faction is found by
    // `lordId`, but its seat is `v1`, so nobody is added.
    expect(rulers.map((npc) => npc.role)).toEqual(ruler ? [ruler] : []);
  });

  it('have a lord in a house where he was driven out of his castle', () => {
    // Just the archetype differs: `seatId` still matches, so the lord is made all the same, but he
    // has to live in an ordinary house.
    const lord = buildVillage(7, node({ archetype: 'shrine-town' }), [faction()]).npcs.find(
      ({ role }) => role === 'lord',
    );
    expect(lord).toMatchObject({
      homeId: expect.stringMatching(/^house-/),
      schedule: { midday: 'home', night: 'home' },
    });
  });
});
