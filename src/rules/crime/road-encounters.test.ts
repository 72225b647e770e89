/*
 * Checks who is met on the road and how often, what each payment costs, and what robbery and
 * extortion do at every outcome tier. Each case works on a fresh copy of one sample realm, put on
 * the world map with an optional bounty. Seeded generators make the rolls repeatable, so the
 * measured shares do not wander between runs.
 */
import { describe, expect, it, test } from 'vitest';
import { createRng } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import type { RoadEncounter } from '../records/combat';
import type { OutcomeTier } from '../records/people';
import type { GameState } from '../state';
import { clearBounty } from './crime-record';
import { atone, resolveExtortion } from './crimes';
import { bribeBountyHunter, payBanditToll, resolveRoadRobbery, rollCrimeEncounter } from './road-encounters';

const realm = sampleRealm(1);
/**
 * The clone keeps one case's coin, wounds and bounties out of the next.
 */
const onTheRoad = (bounty = 0): GameState => {
  const state = structuredClone(realm);
  const { id } = state.factions[0]!;
  Object.assign(state, { scene: 'worldmap', worldPos: { ...state.overworld.spawn } });
  if (bounty > 0) state.crime.bounties[id] = bounty;
  return state;
};

/**
 * Rolls the given number of times with a fixed seed and keeps the road encounters only. The day
 * itself does not advance.
 */
const met = (state: GameState, days: number): RoadEncounter[] => {
  const rng = createRng(5);
  return Array.from({ length: days }, () => rollCrimeEncounter(state, rng)).flatMap((one) =>
    one?.kind === 'road' ? [one.encounter] : [],
  );
};

test('one day in ten brings somebody, and bounty hunters only to the wanted', () => {
  const honest = met(onTheRoad(), 4000);
  // One decimal place allows a deviation of just under 0.05.
  expect(honest.length / 4000).toBeCloseTo(0.1, 1);
  expect(new Set(honest.map(({ kind }) => kind))).toEqual(new Set(['bandits', 'traveler']));
  const wanted = met(onTheRoad(300), 4000);
  const hunters = wanted.filter(({ kind }) => kind === 'hunter');
  // Any bounty opens the hunter roll, which takes half of the meetings before bandits and
  // merchants are considered.
  expect(hunters.length / wanted.length).toBeCloseTo(0.5, 1);
  for (const { kind, toll, foe, purse } of [...honest, ...wanted]) {
    expect(toll).toBe(kind === 'bandits' ? 80 + foe.stats.kenjutsu : 0);
    expect(purse).toBeGreaterThanOrEqual(30);
  }
});

/**
 * payBanditToll reads nothing but the toll, so the rest of the encounter can be left out.
 */
const bandits = { toll: 120 } as RoadEncounter;

describe('whoever pays', () => {
  // The hunter's price follows from the 300 bounty: half is 150, above the least bribe of 100.
  it.each<[string, number, (state: GameState) => { ok: boolean }]>([
    ['the toll of bandits', 120, (state) => payBanditToll(state, bandits)],
    ['a bounty hunter half of what is on his head', 150, bribeBountyHunter],
    ['the magistrate', 300, (state) => clearBounty(state, state.factions[0]!.id)],
    ['for a misdeed at the shrine', 200, atone],
  ])('%s has the money, or nothing happens', (_, price, pay) => {
    const state = onTheRoad(300);
    state.crime.infamy = 30;
    // One mon short must be refused without touching crime or coin; the exact price must be enough
    // and leave nothing.
    state.coin = price - 1;
    const before = structuredClone({ crime: state.crime, coin: state.coin });
    expect(pay(state).ok).toBe(false);
    expect({ crime: state.crime, coin: state.coin }).toEqual(before);
    state.coin = price;
    expect(pay(state).ok).toBe(true);
    expect(state.coin).toBe(0);
  });

  it('the magistrate is free of the bounty there, and who bribes a hunter is not', () => {
    const state = onTheRoad(300);
    const { id } = state.factions[0]!;
    state.coin = 1000;
    bribeBountyHunter(state);
    expect(state.crime.bounties[id]).toBe(300);
    clearBounty(state, id);
    expect(state.crime.bounties).toEqual({});
    // With no bounty left the magistrate refuses, and the sum below shows that he takes no money
    // for it.
    expect(clearBounty(state, id).ok).toBe(false);
    expect(state.coin).toBe(1000 - 150 - 300);
  });
});

// Every case below runs once for each of the five tiers; the first two count as won.
describe.each<OutcomeTier>(['critical-success', 'success', 'mixed', 'failure', 'disaster'])('a %s', (tier) => {
  const isWon = tier === 'critical-success' || tier === 'success';

  it('over somebody on the road takes no more than the purse', () => {
    // The same seeded meeting yields the mark for each tier, so only the outcome differs.
    const [mark] = met(onTheRoad(), 400).filter(({ kind }) => kind === 'traveler');
    // Twenty seeds cover the rolls for loot, harm and reporting, while the coin taken must not
    // vary with them.
    for (let seed = 0; seed < 20; seed++) {
      const state = onTheRoad();
      Object.assign(state.person, { honor: 50, health: 100 });
      const { coin } = state;
      const { took } = resolveRoadRobbery(state, mark!, tier, createRng(seed));
      expect(took).toBe(isWon ? mark!.purse : tier === 'mixed' ? Math.floor(mark!.purse / 2) : 0);
      // Honor falls from 50 to 44 whatever the outcome.
      expect([state.coin - coin, state.person.honor]).toEqual([took, 44]);
      expect(state.person.health < 100).toBe(!isWon);
      // A robbery that is not won is reported every time. A won one is reported only by chance, so
      // nothing is claimed about its bounty here.
      if (!isWon) expect(state.crime.bounties[mark!.factionId!]).toBeGreaterThan(0);
    }
  });

  it('over a shopkeeper pays once, and is reported unless he is frightened', () => {
    const state = onTheRoad();
    const { id } = state.factions[0]!;
    const { coin } = state;
    const { took } = resolveExtortion(state, id, tier, createRng(3));
    expect(state.coin).toBe(coin + took);
    expect(took > 0).toBe(isWon || tier === 'mixed');
    // No entry at all is expected after a win, not a bounty of 0.
    expect(state.crime.bounties[id]).toBe(isWon ? undefined : 100);
    expect(state.crime.lastCrimeDay).toBe(state.day);
  });
});
