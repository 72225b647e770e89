/*
 * Checks marriage from the first refusal to the chance of children, running the real rules on
 * small sample states. The marriage cases build a head and residents, ask the blockers or
 * `marryHead`, and then read the changes left on the shared state and on the same resident
 * objects. The decree case goes on through weekly talks until conception becomes possible again.
 * The last two cases look at the person made from a resident and at the limits on conceiving.
 */
import { describe, expect, it } from 'vitest';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { canConceive, conceptionChance } from './births';
import { personFromNpc } from './house-person';
import { spouseResentment } from './household';
import { marriageBlocker, welcomeSpouse } from './marriage';
import { arrangedMatchOffers, marryHead, reconcileSpouse } from './marriage-terms';
import { sampleNpc, samplePerson, sampleState } from './sample-house';

/** The head rules the settlement and everybody in it. */
function rulerOf(...npcs: Npc[]): GameState {
  // Prestige starts at 3, less than the 5 that a decree costs, so the decree case also shows that
  // the house ends at 0 and not below.
  const state = sampleState({ ownedFaction: 'hojo', npcs, house: { ...sampleState().house, prestige: 3 } });
  const village = state.villages['hojo-seat']!;
  village.lordId = 'hojo';
  // The village gets the same objects as the state, since a decree looks its target up by
  // identity.
  village.npcs = npcs;
  return state;
}

describe('whom the head may marry', () => {
  it('only grown people on both sides', () => {
    for (const [head, npc] of [
      [17, 18],
      [18, 17],
      [16, 14],
      [30, 13],
    ] as const) {
      const state = rulerOf(sampleNpc({ age: npc }));
      state.person.ageYears = head;
      const young = state.npcs[0]!;
      expect(marriageBlocker(state, young)).toBe('This is not an eligible adult age match.');
      // The decree gives the same answer because the general blocker speaks before any question of
      // authority.
      expect(marryHead(state, young, 'command')).toBe('This is not an eligible adult age match.');
      // The throw comes before `welcomeSpouse` writes anything, which is why the spouse is still
      // null below.
      if (Math.min(head, npc) < 18) expect(() => welcomeSpouse(state, young)).toThrow();
      expect(state.spouse).toBeNull();
    }
  });

  it('nobody who shares a grandparent, but a second cousin', () => {
    // The head descends from p1 and the cousin from p2, both children of one grandmother. The
    // second cousin comes through p3 and the grandaunt, so the nearest shared forebear is a
    // great-grandparent.
    const parents = { head: 'p1', cousin: 'p2', second: 'p3' };
    const npcs = [
      sampleNpc({ id: 'cousin', parentIds: [parents.cousin] }),
      sampleNpc({ id: 'second-cousin', parentIds: [parents.second] }),
      sampleNpc({ id: 'p1', parentIds: ['grandmother'] }),
      sampleNpc({ id: 'p2', parentIds: ['grandmother'] }),
      sampleNpc({ id: 'p3', parentIds: ['grandaunt'] }),
      sampleNpc({ id: 'grandmother', parentIds: ['ancestor'] }),
      sampleNpc({ id: 'grandaunt', parentIds: ['ancestor'] }),
    ];
    const state = sampleState({ npcs });
    // The mother stands here under her id as a spouse, `spouse-p1`, while the residents know her
    // as `p1`; the kinship must be found across both forms.
    state.lineage.head = { parentIds: ['late-father', `spouse-${parents.head}`] } as GameState['lineage'][string];
    expect(marriageBlocker(state, npcs[0]!)).toBe('This person is a close relative.');
    expect(marriageBlocker(state, npcs[1]!)).toBeNull();
  });
});

describe('a marriage by decree', () => {
  it('reaches only the settlement that the head rules, and no sovereign', () => {
    const npc = sampleNpc();
    const state = rulerOf(npc);
    state.villages['hojo-seat']!.lordId = 'asano';
    expect(marryHead(state, npc, 'command')).toBe('Your authority does not extend to this person here.');
    // Authority has to be restored first, because the test for a sovereign comes after it and
    // would otherwise not be reached.
    state.villages['hojo-seat']!.lordId = 'hojo';
    npc.role = 'lord';
    expect(marryHead(state, npc, 'command')).toBe('A sovereign cannot be compelled by your household decree.');
  });

  it('leaves a childless resentment that sixteen weekly talks can end', () => {
    const mother = sampleNpc({ id: 'mother', age: 50, bond: 30 });
    const npc = sampleNpc({ parentIds: ['mother'] });
    const state = rulerOf(npc, mother);
    expect(marryHead(state, npc, 'command')).toMatch(/^Ota Sen enters your household under protest/);
    // The mother's bond of 30 would fall by 35 and stops at 0, as does the prestige of 3 less 5.
    expect([npc.bond, npc.spouse, mother.bond, state.person.honor, state.house.prestige]).toEqual([0, true, 0, 30, 0]);
    // Each round holds one talk that counts and a second on the same day that must be refused,
    // then moves on exactly the seven days required. Conception is still barred in the last round,
    // with 5 resentment left.
    for (let talk = 0; talk < 16; talk++) {
      expect(canConceive(state)).toBe(false);
      reconcileSpouse(state);
      expect(reconcileSpouse(state)).not.toMatch(/^You listen/);
      state.day += 7;
    }
    // Sixteen talks take 16 × 5 = 80 from the resentment and add 16 × 2 = 32 to the bond.
    expect([spouseResentment(state), npc.bond, canConceive(state)]).toEqual([0, 32, true]);
  });
});

it('is offered by the liege to a trusted elder, while the offer stands', () => {
  const lord = sampleNpc({ id: 'hojo-lord', role: 'lord', gender: 'male', age: 50, childIds: ['sen'] });
  // A bond of 10 sits exactly on the threshold for an offer, so only the rank of 4 keeps the first
  // list empty.
  const daughter = sampleNpc({ parentIds: ['hojo-lord'], bond: 10 });
  const state = sampleState({ npcs: [lord, daughter], service: { factionId: 'hojo', rank: 4, favor: 0 } });
  expect(arrangedMatchOffers(state, lord)).toEqual([]);
  state.service.rank = 5;
  expect(arrangedMatchOffers(state, lord)).toEqual([daughter]);
  daughter.grudge = true;
  // The grudge arises after the offer was listed, and the marriage must notice it.
  expect(marryHead(state, daughter, 'arranged', lord)).toBe('This marriage offer is no longer available.');
  daughter.grudge = false;
  expect(marryHead(state, daughter, 'arranged', lord)).toMatch(/^Ota Sen accepts the household alliance/);
  // The bond of 10 is lifted to the courtesy floor of 35.
  expect([daughter.bond, state.house.prestige, state.person.renown]).toEqual([35, 8, 10]);
  expect(state.lineage['spouse-sen']!.spouseIds).toEqual(['head']);
});

it('makes a person whose unseen skills follow from the seen ones', () => {
  const npc = sampleNpc({ stats: { kenjutsu: 80, charisma: 20, politics: 20 }, con: 61 });
  const person = personFromNpc(npc, 'spouse-sen');
  expect(person.baseStats).toMatchObject({ kenjutsu: 80, strategy: 30, politics: 20, learning: 30, constitution: 61 });
  expect(person.baseStats.charisma).toBe(person.attributes!.charm);
  // Writing to the new person's blood must leave the resident's untouched, so the two may not
  // share one `lines` object.
  person.blood!.lines.kuge = 50;
  expect(npc.blood!.lines.kuge).toBeUndefined();
});

it('conceives by age, room and resentment', () => {
  expect(conceptionChance(46, 0)).toBe(0);
  expect(conceptionChance(28, 0, 0.4)).toBeCloseTo(0.14);
  // 0.4225 is 0.65 squared, matching the second argument of 2.
  expect(conceptionChance(28, 2)).toBeCloseTo(0.35 * 0.4225);
  const wife = samplePerson({ id: 'wife', gender: 'female' });
  const state = sampleState({ spouse: wife });
  expect(canConceive(state)).toBe(true);
  for (const age of [17, 46]) {
    wife.ageYears = age;
    expect(canConceive(state)).toBe(false);
  }
  // Back to a fertile age, so that the next refusal can come only from the six children.
  wife.ageYears = 20;
  state.children = Array.from({ length: 6 }, (_, i) => samplePerson({ id: `child-${i}` }));
  expect(canConceive(state)).toBe(false);
  // A dead child no longer takes up room: five living ones leave space for another.
  state.children[0]!.alive = false;
  expect(canConceive(state)).toBe(true);
});
