/*
 * Checks courtship, proposals and secret liaisons, from the age limit that bars them to the births
 * that may follow. Each case starts from a head of 25 and one other person well on in courtship,
 * changes what it needs, and then reads the state after the calls. Results of a parley are made by
 * hand, and chance is scripted where it matters, so coin, energy, honour and bond can be checked
 * to the unit.
 */
import { describe, expect, it } from 'vitest';
import { createRng, type Rng } from '../base/rng';
import { rollNpcConceptions } from '../days/house-births';
import type { Npc } from '../records/people';
import type { ParleySummary } from '../records/scenes';
import type { GameState } from '../state';
import {
  beginCourting,
  beginProposal,
  endCourting,
  endProposal,
  mayCourt,
  mayHaveAffair,
  mayPropose,
  settleLiaison,
} from './courtship';
import { sampleNpc, samplePerson, sampleState } from './sample-house';

/**
 * Only won and degree vary between cases; endCourting and endProposal read no other field of the
 * summary.
 */
const played = (won: boolean, degree: number): ParleySummary => ({ won, degree, rounds: 5, alarmed: !won });

function pair(npc: Partial<Npc> = {}, head: Partial<GameState['person']> = {}): { state: GameState; npc: Npc } {
  const other = sampleNpc({ courting: true, courtStage: 3, ...npc });
  const state = sampleState({ coin: 100, person: { ...samplePerson({ ageYears: 25 }), ...head }, npcs: [other] });
  // The village shares the very array the state holds, so a person pushed to state.npcs later also
  // lives in the village.
  state.villages['hojo-seat']!.npcs = state.npcs;
  return { state, npc: other };
}

/** Every draw gives the next of these. */
const draws = (...values: number[]): Rng => ({ ...createRng(1), chance: (p) => values.shift()! < p });

describe('love is for grown people', () => {
  // Covers each side being a year short on its own, both together, and wider gaps, so a check of
  // one person's age would not pass.
  it.each([
    [17, 18],
    [18, 17],
    [17, 17],
    [25, 15],
    [12, 12],
  ])('never at %i and %i years, whatever else holds', (head, age) => {
    const { state, npc } = pair({ age }, { ageYears: head });
    for (const gate of [mayCourt, mayPropose, mayHaveAffair]) expect(gate(state, npc).ok).toBe(false);
    expect(beginCourting(state, npc)).toBeNull();
    expect(beginProposal(state, npc)).toBeNull();
    // Both scripted draws would say yes, yet the refusal comes before any draw or cost. The state
    // checked at the end shows energy and coin untouched.
    expect(settleLiaison(state, npc, 'critical-success', true, draws(0, 0)).text).toBe('Adults only.');
    // The gates are skipped here on purpose: a won proposal between people under age must throw
    // rather than wed them.
    expect(() => endProposal(state, npc, played(true, 1))).toThrow();
    expect(state).toMatchObject({ spouse: null, affair: null, energy: 20, coin: 100 });
  });

  it('and never within a family, or with whom a child of the house is promised to', () => {
    const { state, npc } = pair({ parentIds: ['father'] });
    // One shared parent is enough to make the two kin, as 'mother' is on the head's side alone.
    state.lineage.head = { parentIds: ['father', 'mother'] } as GameState['lineage'][string];
    for (const gate of [mayCourt, mayPropose, mayHaveAffair]) expect(gate(state, npc).ok).toBe(false);
    // At 45 the mother is old enough for the reason to be about kinship.
    expect(mayCourt(state, sampleNpc({ id: 'mother', age: 45 })).reason).toBe('This person is a close relative.');
  });
});

describe('a courtship', () => {
  it('goes from the first outing to the wedding', () => {
    const { state, npc } = pair({ bond: 60, courting: false, courtStage: 0 });
    for (const stage of [1, 2, 3]) {
      expect(mayPropose(state, npc).ok).toBe(false);
      // The journal speaks of the courtship at its first outing only.
      expect(beginCourting(state, npc)!.journal).toHaveLength(stage === 1 ? 1 : 0);
      expect(endCourting(state, npc, played(true, 0.5)).text.lines.at(-1)).toBe(
        `Bond +8. Courtship stands at ${stage}/3.`,
      );
    }
    // Three outings at 25 coin leave 25 of 100, and six energy has gone, two for each.
    expect(state).toMatchObject({ coin: 25, energy: 14 });
    const rival = sampleNpc({ id: 'rival', courting: true });
    state.npcs.push(rival);
    // Three gains of 8 lift the bond from 60 to 84, and 84 / 12 is 7.
    expect(beginProposal(state, npc)).toEqual({ bias: 7 });
    expect(endProposal(state, npc, played(true, 0.5)).text.heading).toBe('Ota Sen accepts');
    expect(npc).toMatchObject({ spouse: true, courting: false, bond: 100 });
    // The wedding ends other courtships too, and the rival is then refused because the head is
    // wed.
    expect(rival.courting).toBe(false);
    expect(state.spouse?.id).toBe('spouse-sen');
    expect(state.lineage['spouse-sen']).toMatchObject({ relation: 'spouse' });
    expect(mayCourt(state, rival).reason).toBe('You are already wed.');
  });

  it.each([
    { degree: 0, courting: 74, proposing: 72 },
    { degree: 0.25, courting: 78, proposing: 73 },
    { degree: 1, courting: 78, proposing: 77 },
  ])('that goes wrong by $degree costs regard, and never a stage', ({ degree, courting, proposing }) => {
    const { state, npc } = pair({ bond: 80 });
    endCourting(state, npc, played(false, degree));
    expect(npc).toMatchObject({ bond: courting, courtStage: 3 });
    npc.bond = 80;
    endProposal(state, npc, played(false, degree));
    expect(npc.bond).toBe(proposing);
  });
});

describe('a liaison', () => {
  it.each([
    { tier: 'success', way: 'bold', chance: [0, 1], honor: 4, child: true, bond: 94 },
    { tier: 'success', way: 'bold', chance: [1, 0], honor: 0, child: false, bond: 94 },
    { tier: 'mixed', way: 'bold', chance: [], honor: 10, child: false, bond: 91 },
    { tier: 'failure', way: 'humble', chance: [], honor: 10, child: false, bond: 84 },
    { tier: 'disaster', way: 'humble', chance: [], honor: 4, child: false, bond: 78 },
    { tier: 'disaster', way: 'bold', chance: [], honor: 0, child: false, bond: 78 },
  ] as const)('$tier, $way', ({ tier, way, chance, honor, child, bond }) => {
    const { state, npc } = pair({ bond: 90 }, { honor: 10 });
    settleLiaison(state, npc, tier, way === 'bold', draws(...chance));
    expect(state.person.honor).toBe(honor);
    expect(state.affair !== null).toBe(child);
    expect(npc.bond).toBe(bond);
    expect(state.energy).toBe(18);
  });

  it('has one secret at a time, and whispers all the same', () => {
    const { state, npc } = pair();
    state.affair = { npcId: 'another', conceivedDay: 3 };
    // One number is enough: with a secret already kept, no draw is made for a child, so the 0 goes
    // to the whispers.
    expect(settleLiaison(state, npc, 'success', false, draws(0)).text).toMatch(/whispers follow you/);
    expect(state.affair.npcId).toBe('another');
  });

  it('leaves no woman with two children to expect, however she is married', () => {
    // The woman already expects a child, so the liaison gives no second one even with a willing
    // draw.
    const { state, npc } = pair({ spouseId: 'husband', pregnantSince: 5 });
    settleLiaison(state, npc, 'success', false, draws(0, 0));
    expect(state.affair).toBeNull();
    npc.pregnantSince = null;
    state.affair = { npcId: npc.id, conceivedDay: 3 };
    state.npcs.push(npc, sampleNpc({ id: 'husband', gender: 'male', spouseId: npc.id }));
    // Chance says yes to everything here, so nothing but the affair's own child can keep her from
    // conceiving by her husband.
    rollNpcConceptions(state, { ...createRng(1), chance: () => true });
    expect(npc.pregnantSince).toBeNull();
  });

  it('whose child is born in wedlock when the two have wed by then', () => {
    const { state, npc } = pair({ courting: true, courtStage: 3 });
    state.affair = { npcId: npc.id, conceivedDay: 3 };
    // The day of conception is carried over, so the wedding does not restart the term.
    endProposal(state, npc, played(true, 0.5));
    expect(state).toMatchObject({ affair: null, pregnancy: { conceivedDay: 3 } });
  });
});
