/*
 * Follows a match from the refusals through payment, wedding and pregnancy to its end by death,
 * and checks that a promised resident is closed to marriage, courtship, service and adoption. The
 * tests change ages and deaths directly on the sample people and then call the daily or seasonal
 * step, which has to notice the change by itself. Adoption is covered too, since a child taken in
 * must still count as kin of the birth family.
 */
import { expect, it } from 'vitest';
import { createRng } from '../base/rng';
import type { Npc, Person } from '../records/people';
import type { GameState } from '../state';
import {
  advanceBetrothals,
  betrothalCandidates,
  canBetrothTo,
  createBetrothal,
  isPromisedToHouse,
  rollInLawPregnancies,
} from './betrothals';
import { courtshipBlocker, marriageBlocker } from './marriage';
import { adoptableChildren, adoptChild, canAdopt, canSwearRetainer, retainerCandidates } from './retainers';
import { sampleNpc, samplePerson, sampleState } from './sample-house';

/**
 * Gives back the child beside the state because the tests go on to change that child and expect
 * the house to see it. The 2000 mon cover even a lordly match, so money stands in the way only
 * where a case lowers it.
 */
function houseWithSon(npc: Npc, son: Partial<Person> = {}, changes: Partial<GameState> = {}) {
  const child = { ...samplePerson({ id: 'son', name: 'Sato Ren', ageYears: 18 }), ...son };
  const state = sampleState({ coin: 2000, children: [child], npcs: [npc], ...changes });
  return { state, child };
}

interface Refusal {
  reason: string;
  npc?: Partial<Npc>;
  son?: Partial<Person>;
  state?: Partial<GameState>;
}

/**
 * Another child's match with the same resident, so the refusal has to come from the resident's
 * side and not from the son being promised already.
 */
const promisedElsewhere = { childId: 'daughter', npcId: 'sen' } as GameState['betrothals'][number];

// The gates run in a fixed order and the first that fails gives the reason. At 46 the resident is
// also 28 years older than the son, yet the age limit speaks before the gap; 33 against 18 is 15
// years, one too many.
it.each<Refusal>([
  { reason: 'Too young to promise (18+).', son: { ageYears: 17 } },
  { reason: 'Not a match.', npc: { gender: 'male' } },
  { reason: 'They are wed to you.', npc: { spouse: true } },
  { reason: 'Ota Sen is already married.', npc: { spouseId: 'somebody' } },
  { reason: 'You are courting them yourself.', npc: { courting: true } },
  { reason: 'Already promised to your house.', state: { betrothals: [promisedElsewhere] } },
  { reason: 'Too young to promise.', npc: { age: 17 } },
  { reason: 'Past the age the village calls fitting.', npc: { age: 46 } },
  { reason: 'The age gap is more than the village will bless (14).', npc: { age: 33 } },
  { reason: 'The settlement asks 200 mon.', state: { coin: 199 } },
  { reason: 'A lordly match needs favor (10) with your liege or the court.', npc: { role: 'lord' } },
])('no promise: $reason', ({ reason, npc, son, state: changes }) => {
  const resident = sampleNpc(npc);
  const { state, child } = houseWithSon(resident, son, changes);
  expect(canBetrothTo(state, child, resident)).toEqual({ ok: false, reason });
  const { coin, betrothals } = state;
  expect(createBetrothal(state, child, resident)).toBeNull();
  expect([state.coin, state.betrothals]).toEqual([coin, betrothals]);
});

it('pays for a lordly match with mon and with favour, and gains prestige', () => {
  const lady = sampleNpc({ role: 'lord' });
  const { state, child } = houseWithSon(lady, {}, { service: { factionId: 'hojo', rank: 1, favor: 12 } });
  createBetrothal(state, child, lady);
  // A lordly match brings 40 prestige and costs 40 × 25 = 1000 of the 2000 mon. The liege's favour
  // falls from 12 to 2, and the court's is not touched.
  expect([state.coin, state.house.prestige, state.service.favor, state.court.favor]).toEqual([1000, 40, 2, 0]);
});

it('weds the promised on the first day that both are 18, and nobody conceives before', () => {
  const bride = sampleNpc();
  const { state, child } = houseWithSon(bride);
  createBetrothal(state, child, bride);
  // An older save may hold a promise between the young.
  for (const [sonsAge, bridesAge] of [
    [17, 17],
    [18, 17],
    [17, 18],
  ] as const) {
    child.ageYears = sonsAge;
    bride.age = bridesAge;
    expect(advanceBetrothals(state)).toEqual([]);
    // Conception is a matter of chance, so one roll without a child would prove little; forty
    // seeds make the absence telling.
    for (let seed = 0; seed < 40; seed++) rollInLawPregnancies(state, createRng(seed));
    expect(state.betrothals[0]).toMatchObject({ status: 'betrothed', inLaw: null, pregnantSince: null });
  }
  child.ageYears = 18;
  expect(advanceBetrothals(state)).toEqual(['Sato Ren weds Ota Sen — the houses are joined.']);
  expect(state.betrothals[0]).toMatchObject({ status: 'wed', inLaw: { id: 'spouse-sen', ageYears: 18 } });
  expect(bride.spouseId).toBe('son');

  // From here the in-law's own age is changed and not the bride's, because the pregnancy roll
  // reads the person held in the match. The fruitful case comes last, since a pregnancy once set
  // stays.
  const match = state.betrothals[0]!;
  for (const [sonsAge, bridesAge, may] of [
    [18, 17, false],
    [17, 18, false],
    [18, 18, true],
  ] as const) {
    child.ageYears = sonsAge;
    match.inLaw!.ageYears = bridesAge;
    for (let seed = 0; seed < 40; seed++) rollInLawPregnancies(state, createRng(seed));
    expect(match.pregnantSince !== null).toBe(may);
  }
});

// Covers the lower edge of the age range: 17 is left out and 18 is in.
it('names nobody below 18 among those a child could be promised to', () => {
  const npc = sampleNpc({ age: 17 });
  const { state, child } = houseWithSon(npc);
  expect(betrothalCandidates(state, child)).toEqual([]);
  npc.age = 18;
  expect(betrothalCandidates(state, child)).toEqual([npc]);
});

it('ends a match by either death, and the widowed are free again', () => {
  const bride = sampleNpc();
  const { state, child } = houseWithSon(bride, { ageYears: 20 });
  createBetrothal(state, child, bride);
  advanceBetrothals(state);
  // The child's death comes first: the in-law goes home alive, so the lineage says retired and not
  // dead, and the resident may marry again.
  child.alive = false;
  expect(advanceBetrothals(state)).toEqual(['The match with Ota Sen is undone — death has taken the promised spouse.']);
  expect(state.lineage['spouse-sen']).toMatchObject({ status: 'retired', cause: 'widowed, and gone home' });
  expect(bride.spouseId).toBeNull();

  const brother = samplePerson({ id: 'brother', name: 'Sato Riku' });
  state.children.push(brother);
  createBetrothal(state, brother, bride);
  advanceBetrothals(state);
  // The second wedding makes the in-law under the same id, so the closed record has to open again
  // instead of a new one appearing.
  expect(state.lineage['spouse-sen']).toMatchObject({ status: 'living', retiredDay: null, snapshot: null });
  // The resident is now in no settlement, but a living retainer whose id leads back to the same
  // resident keeps the marriage standing.
  state.npcs = [];
  state.retainers = [samplePerson({ id: 'retainer-sen' })];
  expect(advanceBetrothals(state), 'a ruler who was conquered and taken into service').toEqual([]);
  // With the retainer dead as well, nothing holds the match and the widowed side is the child.
  state.retainers[0]!.alive = false;
  expect(advanceBetrothals(state)).toEqual(['Sato Riku is widowed — Ota Sen is gone.']);
  expect(state.lineage['spouse-sen']).toMatchObject({ status: 'dead', cause: 'died in the years of the match' });
});

it('keeps a promised resident for the child alone', () => {
  const bride = sampleNpc({ age: 18 });
  const { state, child } = houseWithSon(bride);
  createBetrothal(state, child, bride);
  const promised = 'They are promised to your house already.';
  expect(isPromisedToHouse(state, bride.id)).toBe(true);
  expect(marriageBlocker(state, bride)).toBe(promised);
  expect(courtshipBlocker(state, bride)).toBe(promised);
  expect(canSwearRetainer(state, bride)).toEqual({ ok: false, reason: promised });
  expect(retainerCandidates(state)).toEqual([]);
  // Fifteen is an age at which adoption is otherwise possible, as the next test shows, so here the
  // promise has to be what refuses it.
  bride.age = 15;
  expect(canAdopt(state, bride)).toEqual({ ok: false, reason: promised });
  expect(adoptableChildren(state)).toEqual([]);
});

it('offers an adopted child no brother or sister by birth, and remembers the birth family', () => {
  const mother = sampleNpc({ id: 'mother', age: 40, childIds: ['boy', 'girl'] });
  const boy = sampleNpc({ id: 'boy', name: 'Ota Taro', gender: 'male', age: 15, parentIds: ['mother'] });
  const girl = sampleNpc({ id: 'girl', age: 18, parentIds: ['mother'] });
  const state = sampleState({ coin: 2000, npcs: [mother, boy, girl] });
  // Taken before the adoption, to prove that the boy is removed from this very list and the list
  // is not replaced by another.
  const residents = state.npcs;
  const son = adoptChild(state, boy)!;
  expect(son.name).toBe('Sato Taro');
  expect(residents).toEqual([mother, girl]);
  // The lineage keeps the adoptive parents apart from parents by birth, so adoption alone does not
  // make the boy a born child of the house.
  expect(state.lineage['adopt-boy']).toMatchObject({ parentIds: null, adoptiveParentIds: ['head', ''] });
  // Grown up, so that the refusal comes from kinship and not from age.
  son.ageYears = 18;
  expect(betrothalCandidates(state, son)).toEqual([]);
  expect(canBetrothTo(state, son, girl).reason).toBe('This person is a close relative.');

  const namesake = sampleNpc({ id: 'other', name: 'Ueda Taro', gender: 'male', age: 9 });
  state.npcs.push(namesake);
  // "Sato Taro" is taken by the first adopted son, so the second needs another given name. The
  // pattern forbids exactly "Taro" after the house name, not names that begin with it.
  expect(adoptChild(state, namesake)!.name).toMatch(/^Sato (?!Taro$)/);
});
