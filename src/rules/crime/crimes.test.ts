/*
 * Plays crimes and their aftermath on a sample realm: bounties that grow and fade, guards who act
 * on them, robberies, escapes and deaths from wounds. The functions under test change the state
 * they are given, so a test that needs a realm works on a fresh copy and compares it with values
 * noted beforehand. Where chance decides, a test runs over many seeds and checks what must hold
 * for each, or that something happens at least once.
 */
import { describe, expect, it, test } from 'vitest';
import { createRng } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import { mournHead } from '../family/deaths';
import type { OutcomeTier } from '../records/people';
import { jailSentenceDays, reprisalChance } from './crime-record';
import { decayCrime, recordCrime, resolveEscape, resolveRobbery } from './crimes';
import { rollCrimeEncounter } from './road-encounters';

/**
 * Built once and then cloned, so that no test sees the bounties, wounds or deaths of another.
 */
const realm = sampleRealm(1);
const freshRealm = () => structuredClone(realm);

describe('bounties', () => {
  it('are forgotten bit by bit, from a season after the last crime on', () => {
    const state = freshRealm();
    const { id, name } = state.factions[0]!;
    Object.assign(state.crime, { bounties: { [id]: 100 }, lastCrimeDay: 100 });
    const left: (number | undefined)[] = [];
    const notes: string[] = [];
    // The loop counts in state.day itself, which decayCrime reads. Day 120 is only 20 days after
    // the crime, so nothing fades yet. From day 150 on a quarter goes each time, rounded down,
    // until 31 would become 23 and the bounty is dropped.
    for (state.day = 120; state.day <= 270; state.day += 30) {
      notes.push(...decayCrime(state, true));
      left.push(state.crime.bounties[id]);
    }
    expect(left).toEqual([100, 75, 56, 42, 31, undefined]);
    expect(notes).toEqual([`The hue and cry for you in ${name} lands dies down.`]);
  });

  // 101 mon start a second week, hence 14 days. 760 mon reach the highest chance exactly, as 0.12
  // and 0.38 make 0.5, and the last row meets both caps.
  it.each([
    [0, 0, 0.12],
    [1, 7, 0.12],
    [101, 14, 0.17],
    [760, 56, 0.5],
    [99_999, 364, 0.5],
  ])('of %i mon mean %i days in the cells and a reprisal chance of %f', (bounty, days, chance) => {
    expect(jailSentenceDays(bounty)).toBe(days);
    expect(reprisalChance(bounty)).toBeCloseTo(chance, 2);
  });

  it('bring guards only where they stand, and nobody draws for an honest head', () => {
    const state = freshRealm();
    const here = state.villages[state.currentVillageId]!.lordId;
    const elsewhere = state.factions.find(({ id }) => id !== here)!.id;
    state.crime.bounties[elsewhere] = 5000;
    const rng = createRng(1);
    expect(rollCrimeEncounter(state, rng)).toBeNull();
    // An unchanged generator state proves that no number was drawn, which a null result alone
    // would not.
    expect(rng.getState()).toBe(createRng(1).getState());
    state.crime.bounties[here] = 5000;
    // Even at the highest reprisal chance a single roll may bring nobody, so one meeting in twenty
    // is enough.
    const met = Array.from({ length: 20 }, () => rollCrimeEncounter(state, rng));
    expect(met.some((encounter) => encounter?.kind === 'reprisal')).toBe(true);
  });
});

test('a crime against the own liege ends the service', () => {
  const state = freshRealm();
  const { id } = state.factions[0]!;
  state.service = { factionId: id, rank: 2, favor: 60 };
  // Less piety than the murder costs, so that the result shows it stopping at zero.
  state.piety = 3;
  const notice = recordCrime(state, id, 'murder');
  expect(notice).toMatch(/bounty 500 文.*Infamy \+20\. The kami turn their faces away — Piety −10\. Treachery/);
  expect(state).toMatchObject({ piety: 0, service: { factionId: null } });
  expect(state.crime).toMatchObject({ infamy: 20, bounties: { [id]: 500 }, standing: { [id]: -16 } });
});

test('a ruler is talked about in their own towns, but not hunted there', () => {
  const state = freshRealm();
  const { id } = state.factions[0]!;
  // Owning the faction makes recordCrime return before it touches bounties or standing, though
  // infamy has already risen.
  state.ownedFaction = id;
  recordCrime(state, id, 'robbery');
  expect(state.crime.infamy).toBeGreaterThan(0);
  expect(state.crime).toMatchObject({ bounties: {}, standing: {} });
});

describe('a robbery', () => {
  const tiers: OutcomeTier[] = ['critical-success', 'success', 'mixed', 'failure', 'disaster'];
  it.each(tiers)('that ends in %s tells what it took, in money, honor and blood', (tier) => {
    for (let seed = 0; seed < 20; seed++) {
      const state = freshRealm();
      Object.assign(state.person, { honor: 50, health: 100 });
      const victim = state.npcs.find((npc) => npc.role === 'merchant')!;
      // Noted before the call, since resolveRobbery pays into the same state.
      const { coin } = state;
      // With null for the faction a witnessed robbery raises infamy but sets no bounty.
      const result = resolveRobbery(state, victim, null, tier, createRng(seed));
      expect(state.coin).toBe(coin + result.took);
      expect(result.took > 0).toBe(tier === 'critical-success' || tier === 'success' || tier === 'mixed');
      expect(result.note).toMatch(`Honor −${50 - state.person.honor}.`);
      const hurt = 100 - state.person.health;
      // The head starts at 100 and a disaster costs at most 32, so no wound is cut short at zero
      // and the loss equals the harm told.
      if (tier === 'disaster') expect(result.note).toMatch(`(Health −${hurt})`);
      expect(state.crime.infamy).toBe(result.witnessed ? 8 : 0);
      expect(Object.values(state.cargo).length).toBe(result.goodId ? 1 : 0);
    }
  });
});

test('a wound that kills the head is mourned at once, and only once', () => {
  const seeds = Array.from({ length: 50 }, (_, seed) => seed);
  const fallen = seeds.map((seed) => {
    const state = freshRealm();
    // One point of health makes death likely but not certain, hence the filter below and the check
    // that somebody did die.
    state.person.health = 1;
    return { state, wound: resolveEscape(state, 'disaster', createRng(seed)) };
  });
  const dead = fallen.filter(({ state }) => !state.person.alive);
  expect(dead.length).toBeGreaterThan(0);
  for (const { state, wound } of dead) {
    expect(wound.lastWords[0]).toBe(`${state.person.name} dies of wounds, aged ${state.person.ageYears}.`);
    // The head has been mourned inside resolveEscape already, so a second call must add neither
    // words nor another ancestor.
    expect(mournHead(state, 'combat', createRng(1))).toEqual([]);
    expect(state.ancestors.map(({ id }) => id)).toEqual([state.person.id]);
  }
});

test('whoever breaks away with a wound loses four to nine health', () => {
  for (let seed = 0; seed < 50; seed++) {
    const state = freshRealm();
    state.person.health = 100;
    // A roll of 5 to 14 is halved, rounded down and raised by 2, which gives 4 to 9 and leaves 91
    // to 96.
    expect(resolveEscape(state, 'mixed', createRng(seed)).escaped).toBe(true);
    expect(state.person.health).toBeGreaterThanOrEqual(91);
    expect(state.person.health).toBeLessThanOrEqual(96);
  }
});
