/*
 * Follows an introduction on a sample realm from the asking to the answer: the gate, the fee, the
 * person drawn, then the wedding or the refusal. State is changed in place, so each test builds
 * its own and the order of its steps matters. A roll leaves a pending introduction behind, and a
 * wedding or a refusal uses it up. Where a claim must hold for whoever is drawn, the roll is
 * repeated over hundreds of seeds.
 */
import { expect, test } from 'vitest';
import { createRng, withChance } from '../base/rng';
import { ageVillagers } from '../days/house-days';
import { sampleRealm } from '../days/sample-realm';
import { getTrait, isPositiveTrait } from '../people/traits';
import { normalizeLoadedState } from '../saves/normalize-save';
import type { GameState } from '../state';
import {
  acceptNakodoMatch,
  canAskNakodo,
  declineNakodoMatch,
  nakodoRareBloodWhisper,
  rollNakodoMatch,
} from './go-between';
import { welcomeSpouse } from './marriage';

/**
 * An adult head with no spouse and no child awaiting a word, so that none of these stands in the
 * way of asking. 5000 mon covers a whole season of fees.
 */
function unwed(change: Partial<GameState> = {}): GameState {
  const state = Object.assign(sampleRealm(5), { spouse: null, coin: 5000, pendingBastard: null }, change);
  state.person.ageYears = 24;
  return state;
}

const introduced = (state = unwed()): GameState => {
  withChance(state, (rng) => rollNakodoMatch(state, rng));
  return state;
};

test('three introductions a season, each dearer; what stands against one is told', () => {
  const state = unwed();
  const fees = [0, 1, 2].map(() => {
    expect(canAskNakodo(state)).toEqual({ ok: true });
    introduced(state);
    expect(canAskNakodo(state).reason).toContain('awaits your answer');
    // Read before declining, which sets pending to null.
    const { feePaid } = state.nakodo.pending!;
    declineNakodoMatch(state);
    return feePaid;
  });
  expect([fees, state.coin]).toEqual([[500, 750, 1130], 5000 - 2380]);
  expect(canAskNakodo(state).reason).toContain('Ask again when it turns');
  // A new season brings the count back to 0 and the fee back to 500, so 499 mon falls short by
  // one.
  state.day += 30;
  expect(canAskNakodo(state).ok).toBe(true);
  expect(canAskNakodo({ ...state, coin: 499 }).reason).toBe('Her fee is 500 mon.');
});

test('nobody under 18 is introduced, or wed, on either side', () => {
  const head = unwed();
  // The roll checks no gate itself, so one head can be matched 300 times over; each roll replaces
  // the pending introduction and the coin simply sinks below zero.
  for (let seed = 0; seed < 300; seed++) {
    const { person } = rollNakodoMatch(head, createRng(seed));
    expect(person.ageYears).toBeGreaterThanOrEqual(18);
  }
  const young = unwed();
  young.person.ageYears = 17;
  expect(canAskNakodo(young).reason).toBe('Too young to be matched (18+).');
  const state = introduced();
  state.person.ageYears = 17;
  expect(acceptNakodoMatch(state)).toBeNull();
  state.person.ageYears = 24;
  // The refusal above left the introduction pending, so the same one serves again, now with the
  // head of age and the other too young.
  state.nakodo.pending!.person.ageYears = 17;
  expect([acceptNakodoMatch(state), state.spouse]).toEqual([null, null]);
});

test('nobody is introduced who bears the name of a neighbour', () => {
  const state = unwed();
  // Taken once, because a roll adds nobody to the settlement; only an answer does.
  const names = state.npcs.filter(({ alive }) => alive).map(({ name }) => name);
  for (let seed = 0; seed < 200; seed++)
    expect(names).not.toContain(rollNakodoMatch(state, createRng(seed)).person.name);
});

test('standing finds exceptional matches, and those have a gift', () => {
  const famed = unwed();
  // 300 / 20 gives 15, the highest standing there is. A d100 of 86 or more then reaches 101, so
  // about 30 of 200 matches should be exceptional, well above the 10 asked for.
  famed.person.renown = 300;
  const praised = Array.from({ length: 200 }, (_, seed) => rollNakodoMatch(famed, createRng(seed))).filter(
    ({ reasons }) => reasons.includes('her own kin'),
  );
  expect(praised.length).toBeGreaterThan(10);
  for (const { person } of praised)
    expect(person.traitIds.map(getTrait).every((one) => isPositiveTrait(one!))).toBe(true);
  expect(praised.every(({ person }) => person.traitIds.length === 1)).toBe(true);
  const unknown = unwed();
  unknown.person.renown = 0;
  // With office, court, renown and prestige all brought down, even a roll of 100 stays under the
  // 101 that an exceptional match needs.
  Object.assign(unknown, { service: { ...unknown.service, factionId: null }, court: { favor: 0, rank: 0 } });
  unknown.house.prestige = 0;
  for (let seed = 0; seed < 200; seed++) {
    expect(rollNakodoMatch(unknown, createRng(seed)).reasons).not.toContain('her own kin');
  }
});

test('whoever is accepted is the spouse at once, lives in the settlement, and is the same person after a load', () => {
  const state = normalizeLoadedState(JSON.parse(JSON.stringify(introduced())))!;
  // Cloned because accepting gives the pending person a new id in place; the comparison needs them
  // as they were before.
  const { person } = structuredClone(state.nakodo.pending!);
  const taken = `nakodo-${state.day}`;
  // Somebody already holds the id the newcomer would get, so the resident becomes `-2`, and the
  // spouse's id has to follow the resident's.
  state.npcs.push({ ...state.npcs[0]!, id: taken });
  const spouse = acceptNakodoMatch(state)!;
  expect(spouse).toEqual({ ...person, id: `spouse-${taken}-2` });
  expect(state.spouse).toBe(spouse);
  const resident = state.npcs.find(({ id }) => id === `${taken}-2`)!;
  expect([resident.spouse, resident.bond, resident.homeId]).toEqual([true, 100, expect.stringMatching(/^house-/)]);
  expect(state.lineage[spouse.id]!.spouseIds).toContain(state.person.id);
  expect([acceptNakodoMatch(state), canAskNakodo(state).reason]).toEqual([null, 'You are already wed.']);
});

test('whoever waits for years grows older', () => {
  const state = introduced();
  const { ageYears } = state.nakodo.pending!.person;
  // Whoever is pending stands in no list of residents, so the yearly ageing has to reach them
  // through the go-between's record.
  for (let year = 0; year < 9; year++) ageVillagers(state, []);
  expect(acceptNakodoMatch(state)!.ageYears).toBe(ageYears + 9);
});

test('whoever is declined and courted after all is no longer called unmatched', () => {
  const state = introduced();
  declineNakodoMatch(state);
  // A newcomer is pushed to the end of the village's list, so the last resident is the one just
  // declined.
  const npc = state.villages[state.currentVillageId]!.npcs.at(-1)!;
  expect(npc.title).toContain('unmatched');
  welcomeSpouse(state, npc);
  expect(npc.title).not.toContain('unmatched');
});

test('whoever is declined settles where there is room, here or at home, or nowhere', () => {
  const fill = (state: GameState, id: string): void => {
    const { npcs } = state.villages[id]!;
    // 400 living copies are meant to leave the village without room.
    for (let n = 0; n < 400; n++) npcs.push({ ...npcs[0]!, alive: true, id: `crowd-${id}-${n}` });
  };
  const state = introduced();
  const { name } = state.nakodo.pending!.person;
  const elsewhere = Object.keys(state.villages).find((id) => id !== 'home')!;
  state.currentVillageId = elsewhere;
  // The current village and the list of people around the head are moved together, so that the two
  // agree.
  state.npcs = state.villages[elsewhere]!.npcs;
  fill(state, elsewhere);
  expect(declineNakodoMatch(state)).toContain(`${name} settles in ${state.villages.home!.name}`);
  expect(state.villages.home!.npcs.at(-1)).toMatchObject({ name, bond: 30, spouse: false });
  // The first refusal used the introduction up, so a second has nobody to settle.
  expect(declineNakodoMatch(state)).toBe('');
  introduced(state);
  fill(state, 'home');
  expect(declineNakodoMatch(state)).toContain('elsewhere in the province');
});

test('only the trusted hear of rare blood, and then everybody talks of it', () => {
  const state = unwed();
  // An unwed adult under 50, so that the carrier planted below is eligible to be named.
  const carrier = state.npcs.find(({ age, spouseId, alive }) => alive && age >= 18 && age < 50 && !spouseId)!;
  state.rareBlood = {
    carriers: { [carrier.id]: { line: 'emishi', purity: 70 } },
    cooldownUntil: {},
    rumors: {},
    discovered: [],
  };
  state.person.renown = 0;
  expect(nakodoRareBloodWhisper(state)).toBeNull();
  state.person.renown = 300;
  expect(nakodoRareBloodWhisper(state)).toContain(`${carrier.name} keeps in `);
  expect(state.rareBlood.rumors.emishi).toBe(carrier.id);
});
