/*
 * Checks the talks that promise a child in marriage or win a retainer. The begin functions return
 * null when there may be no talk, and the end functions take the outcome of a parley and carry out
 * what was agreed. The outcomes are written by hand, so no parley has to be played, and an end can
 * be tried where its begin was refused.
 */
import { describe, expect, it } from 'vitest';
import { createParley } from '../people/parley';
import type { ParleySummary } from '../records/scenes';
import { beginMatchTalk, beginOathTalk, endMatchTalk, endOathTalk, manner } from './house-talks';
import { sampleNpc, samplePerson, sampleState } from './sample-house';

const won: ParleySummary = { won: true, degree: 1, rounds: 3, alarmed: false };
const shownOut: ParleySummary = { won: false, degree: 0, rounds: 3, alarmed: true };

/**
 * One child of the house and one resident, Ota Sen, with 1000 mon to pay from; the two ages are
 * what the match tests vary.
 */
const houseWith = (childAge: number, npcAge = 20) => {
  const child = samplePerson({ id: 'child-1', name: 'Sato Ren', ageYears: childAge });
  return sampleState({ children: [child], npcs: [sampleNpc({ age: npcAge })], coin: 1000 });
};

describe('a match for a child', () => {
  it.each([
    [17, 20],
    [20, 17],
  ])('is not spoken of at %i and %i years, and cannot be made', (childAge, npcAge) => {
    const state = houseWith(childAge, npcAge);
    expect(beginMatchTalk(state, 'child-1', 'sen')).toBeNull();
    // Even a won parley must not make the match, so the end has to check the ages itself and not
    // rely on the begin.
    expect(endMatchTalk(state, 'child-1', state.npcs[0]!, won).isAgreed).toBe(false);
    expect(state.betrothals).toEqual([]);
    expect(state.coin).toBe(1000);
  });

  it('is paid and promised once', () => {
    const state = houseWith(20);
    expect(beginMatchTalk(state, 'child-1', 'sen')?.subtitle).toContain('200 文 on the table');
    expect(endMatchTalk(state, 'child-1', state.npcs[0]!, won).journal).toEqual([
      'Sato Ren is betrothed to Ota Sen. House prestige +8.',
    ]);
    // The 200 on the table leave the purse only at the agreement: 1000 - 200 = 800.
    expect([state.coin, state.house.prestige]).toEqual([800, 8]);
    expect(beginMatchTalk(state, 'child-1', 'sen')).toBeNull();
  });

  it('costs regard when the offer insults', () => {
    const state = houseWith(20);
    expect(endMatchTalk(state, 'child-1', state.npcs[0]!, shownOut).text.heading).toBe('Offense given');
    expect(state.npcs[0]!.bond).toBe(92);
  });
});

it('a retainer swears once and leaves the settlement', () => {
  const state = houseWith(20);
  const npc = state.npcs[0]!;
  // A lost talk leaves the resident where they were, so the oath can be asked for again just
  // below.
  expect(endOathTalk(state, npc, shownOut)).toMatchObject({ isAgreed: false, journal: [] });
  expect(beginOathTalk(state, 'sen')?.bias).toBe(6);
  expect(endOathTalk(state, npc, won).isAgreed).toBe(true);
  expect(state.retainers.map(({ name }) => name)).toEqual(['Ota Sen']);
  // Sen is a retainer now and no longer a resident, so there is nobody left to ask.
  expect(beginOathTalk(state, 'sen')).toBeNull();
});

it('no head under 18 asks for an oath as one courts', () => {
  const state = houseWith(4);
  const npc = state.npcs[0]!;
  expect(manner(state, npc)).toBe('court');
  state.person.ageYears = 17;
  expect(manner(state, npc)).toBe('tea');
  // The age limit holds in createParley as well, for a caller that does not go through manner.
  expect(() => createParley('court', state, npc)).toThrow();
});
