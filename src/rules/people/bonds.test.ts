/*
 * Tests what a bond allows between the player and a resident: courting, proposals, affairs, gifts
 * and the circle of relatives. The gate cases start from one willing resident and spoil a single
 * condition or two, so the reason returned shows which check spoke first.
 */
import { describe, expect, it } from 'vitest';
import type { Npc } from '../records/people';
import {
  adjustBond,
  canCourt,
  canHaveAffair,
  canPropose,
  giftBondGain,
  npcRelatives,
  relationshipLabel,
} from './bonds';
import { createFounderNpc } from './npc-factory';
import { createStartingNpcs } from './population';

/**
 * Her bond is full by default, so the bond checks pass unless a case lowers it; the changes are
 * spread last and win.
 */
const woman = (changes: Partial<Npc> = {}): Npc => ({
  ...createFounderNpc('w', 'merchant', 'female', 'Ota Sen', 25, 'w', 'house-0'),
  bond: 100,
  ...changes,
});

describe('romance is for adults on both sides', () => {
  const ages = [
    { player: 17, npc: 18 },
    { player: 18, npc: 17 },
    { player: 30, npc: 12 },
    { player: 16, npc: 16 },
  ];
  it.each(ages)('never at $player and $npc years', ({ player, npc }) => {
    // Courtship is complete and the bond full, which leaves age as the ground for refusal.
    const other = woman({ age: npc, courting: true, courtStage: 3 });
    expect(canCourt(other, 'male', player, false).ok).toBe(false);
    expect(canPropose(other, 'male', player, false).ok).toBe(false);
    expect(canHaveAffair(other, 'male', player).ok).toBe(false);
  });
});

// With the player at 30, an age of 44 is just within the gap of 14. At 40 against 46 the gap is
// only 6, but 46 is past the last courting age. The last two rows break two conditions at once and
// fix which reason is given.
it.each([
  { player: 30, changes: { age: 44 }, reason: undefined },
  { player: 30, changes: { age: 45 }, reason: 'Not a fitting match in age (they are 45).' },
  { player: 40, changes: { age: 46 }, reason: 'Not a fitting match in age (they are 46).' },
  { player: 25, changes: { bond: 59 }, reason: 'You must be true friends first (bond 60+).' },
  { player: 25, changes: { spouseId: 'x', bond: 0 }, reason: 'Ota Sen is already married.' },
  { player: 25, changes: { alive: false, spouseId: 'x' }, reason: 'They are gone.' },
])('courting at $player with $changes: $reason', ({ player, changes, reason }) => {
  expect(canCourt(woman(changes), 'male', player, false).reason).toBe(reason);
});

it('asks for a whole courtship and a won heart before a proposal', () => {
  const propose = (changes: Partial<Npc>) => canPropose(woman(changes), 'male', 25, false).reason;
  expect(propose({ courting: true, courtStage: 2 })).toBe('Court them properly first (2/3 outings).');
  expect(propose({ courting: true, courtStage: 3, bond: 74 })).toBe('Their heart is not yet won (bond 75+).');
  expect(propose({ courting: true, courtStage: 3, bond: 75 })).toBeUndefined();
  // Courtship is looked at before the bond, so even a bond of 10 reads as betrothed.
  expect(relationshipLabel(woman({ courting: true, courtStage: 3, bond: 10 }))).toBe('Betrothed');
});

it('weighs gifts by taste, and halves a second one of the day', () => {
  const npc = woman({ likes: ['tea'], dislikes: ['silk'], bond: 98 });
  const gains = () => ['tea', 'silk', 'sake'].map((tag) => giftBondGain(npc, tag, 4));
  expect(gains()).toEqual([10, -6, 4]);
  npc.lastGiftDay = 4;
  expect(gains()).toEqual([5, -3, 2]);
  // 98 + 10 stops at 100.
  expect(adjustBond(npc, 10)).toBe(100);
});

it('knows the living family of a resident', () => {
  const npcs = createStartingNpcs();
  const boy = npcs.find((npc) => npc.id === 'daikichi')!;
  expect(npcRelatives(npcs, boy).map((npc) => npc.id)).toEqual(['shichiro', 'ine', 'suzu']);
  // Only the dead woman drops out; a sister or brother is still found, because sibling ids are
  // gathered from parents whether or not they live.
  npcs.find((npc) => npc.id === 'ine')!.alive = false;
  expect(npcRelatives(npcs, boy).map((npc) => npc.id)).toEqual(['shichiro', 'suzu']);
});
