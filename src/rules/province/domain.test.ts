/*
 * Checks what a ruling player can order: drafting levies, sending a retainer on a mission,
 * gathering the rice tax, paying and drilling a town, closing a border. The tests start from one
 * helper that claims a single village, and then set the population, purse, standing or day they
 * need straight on the state. Missions and projects end through tickDomain, so those tests move
 * state.day themselves and tick afterwards. Orders answer with a sentence for the player, and many
 * assertions match that wording as well as the numbers.
 */
import { describe, expect, it, test } from 'vitest';
import { sampleRealm } from '../days/sample-realm';
import { samplePerson } from '../family/sample-house';
import type { GameState } from '../state';
import { claimDomainTown, collectRiceTax, riceTaxAmount } from './domain';
import { commissionProject, ensureDomainLife, isRetainerAway, truceDaysLeft } from './domain-record';
import { appointRetainer, assignRetainerMission, draftLevies, tickDomain } from './domain-rule';
import { loseDomainWithoutHeir, transferSettlement } from './territory';
import { ensureTownEconomy } from './town-record';
import { drillGarrison, fundTownTreasury, setEmbargo } from './town-works';

/**
 * Claims a village that belonged to the first house of the realm. Founding the domain pushes the
 * new faction onto the end of the list, so it takes no earlier index. The purse is set after the
 * claim; a test about cost lowers it again.
 */
function smallDomain(): { state: GameState; village: string; rival: string } {
  const state = sampleRealm(1);
  const village = state.factions[0]!.settlementIds[1]!;
  claimDomainTown(state, village, 'Sato', 'Sato Ichiro');
  state.coin = 50_000;
  state.retainers = [samplePerson({ id: 'r1', name: 'Abe Jiro', ageYears: 30 })];
  return { state, village, rival: state.factions[1]!.id };
}

describe('a draft', () => {
  it.each([
    [300, 0, 0, 12, 'twelve of a hundred and fifty'],
    [2000, 0, 0, 10, 'ten without barracks'],
    [2000, 2, 0, 30, 'ten more for each level of them'],
    [2000, 3, 295, 5, 'no more than the army can hold'],
  ])('from %i residents with barracks %i and %i levies takes %i', (population, barracks, levies, soldiers) => {
    const { state, village } = smallDomain();
    const town = Object.assign(ensureTownEconomy(state, village), { population, food: 9000 });
    town.works.barracks = barracks;
    state.levies = levies;
    // The cap of 10 plus 10 for each barracks level applies on top of the row's number: the first
    // row gives min(12, 10) = 10, the last min(5, 40) = 5.
    const taken = Math.min(soldiers, 10 + 10 * barracks);
    expect(draftLevies(state, village)).toMatch(`${taken} soldiers join your army. ${taken * 20} mon spent`);
    expect(state.levies).toBe(levies + taken);
    expect(town.population).toBe(population - taken);
    // No day has passed since the first draft, so the whole wait of 14 days is left.
    expect(draftLevies(state, village)).toMatch(/needs 14 more days/);
  });

  it('takes nobody from a village that has hardly anybody left', () => {
    const { state, village } = smallDomain();
    // Food is as plentiful as in the cases above, so the refusal turns on the headcount of 150.
    Object.assign(ensureTownEconomy(state, village), { population: 150, food: 9000 });
    expect(draftLevies(state, village)).toBe('The village has nobody left to send.');
  });
});

describe('a mission', () => {
  it('of an envoy wins a truce once the house thinks well enough of the player', () => {
    const { state, rival } = smallDomain();
    for (const office of ['squad leader', 'captain', 'senior councillor']) {
      expect(appointRetainer(state, 'r1')).toBe(
        `Abe Jiro is appointed ${office}. Their missions now carry greater authority.`,
      );
    }
    state.crime.standing[rival] = 8;
    assignRetainerMission(state, 'r1', 'envoy', rival);
    expect(isRetainerAway(state, 'r1')).toBe(true);
    // The mission runs seven days: the sixth has nothing to tell, the seventh brings the report.
    state.day += 6;
    expect(tickDomain(state)).toEqual([]);
    state.day += 1;
    expect(tickDomain(state)[0]).toMatch(/Standing improved; a 30-day truce is signed\.$/);
    // The first 30 is the days of truce, the second the standing, which rose by 22 from 8.
    expect([truceDaysLeft(state, rival), state.crime.standing[rival]]).toEqual([30, 30]);
    expect(isRetainerAway(state, 'r1')).toBe(false);
  });

  it.each<[string, (domain: ReturnType<typeof smallDomain>) => void]>([
    ['is taken', ({ state, village, rival }) => transferSettlement(state, village, rival)],
    ['dies out', ({ state }) => void loseDomainWithoutHeir(state)],
  ])('ends without pay when the domain %s, and so does what was being built', (_, lose) => {
    const domain = smallDomain();
    const { state, village } = domain;
    assignRetainerMission(state, 'r1', 'trade', village);
    commissionProject(state, village, 'market');
    // Read after both orders are placed, so their own cost is left out and the later comparison
    // shows neither pay nor refund.
    const { coin } = state;
    lose(domain);
    state.day += 30;
    expect(tickDomain(state)).toEqual([
      'An unfinished project was lost with its village.',
      'An assignment ended after a change in the household or domain.',
    ]);
    expect(state.coin).toBe(coin);
    expect(ensureDomainLife(state).missions).toEqual([]);
  });
});

test('the rice tax leaves every town its own three hundred mon', () => {
  const { state, village } = smallDomain();
  const second = state.factions[0]!.settlementIds[0]!;
  claimDomainTown(state, second, 'Sato', 'Sato Ichiro');
  // Without books the flat rates apply: 2 × 210 + 260 = 680. The next ensureTownEconomy call opens
  // the books again, and the tax then follows the gold of the towns.
  delete state.economy;
  expect(riceTaxAmount(state)).toBe(680);
  ensureTownEconomy(state, village).gold = 1304;
  ensureTownEconomy(state, second).gold = 250;
  const { coin } = state;
  // (1304 − 300) × 0.2 = 200.8, rounded down to 200. The town with 250 lies below the 300 it keeps
  // and pays nothing, yet it still counts among the 2 towns.
  expect(collectRiceTax(state)).toEqual(['The rice tax of The Sato Domain is gathered — 200 mon from 2 towns.']);
  expect([state.coin - coin, ensureTownEconomy(state, village).gold]).toEqual([200, 1104]);
});

describe('an order to a town', () => {
  it('of the ruler is paid once, from the purse or from the village chest, and never on credit', () => {
    const { state, village } = smallDomain();
    const town = Object.assign(ensureTownEconomy(state, village), { gold: 0, food: 90_000, troops: 10, training: 92 });
    state.coin = 499;
    expect(fundTownTreasury(state, village)).toBe('Your purse cannot cover this contribution.');
    state.coin = 500;
    fundTownTreasury(state, village);
    expect([state.coin, town.gold]).toEqual([0, 500]);
    expect(drillGarrison(state, village)).toBe('Garrison training rises to 95/100.');
    expect(drillGarrison(state, village)).toBe('The garrison has completed its training.');
    // The one drill that took place cost 120 of the 500; the refused order took nothing.
    expect(town.gold).toBe(380);
  });

  it('of somebody else changes nothing', () => {
    const { state } = smallDomain();
    const foreign = state.factions[1]!.seatId;
    // ensureTownEconomy hands out the live record, so without a clone the record would be compared
    // with itself and pass whatever the orders did.
    const before = structuredClone([state.coin, ensureTownEconomy(state, foreign)]);
    for (const order of [fundTownTreasury, drillGarrison])
      expect(order(state, foreign)).toMatch(/does not answer to you/);
    expect([state.coin, ensureTownEconomy(state, foreign)]).toEqual(before);
  });

  it('closes the border once, and opens it again', () => {
    const { state, rival } = smallDomain();
    setEmbargo(state, rival, true);
    // Closing a closed border adds no second entry.
    setEmbargo(state, rival, true);
    expect(state.economy!.embargoes).toHaveLength(1);
    setEmbargo(state, rival, false);
    expect(state.economy!.embargoes).toEqual([]);
  });
});
