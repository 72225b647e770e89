/*
 * Runs the settlement economy on sample realms: trade between towns, hunger, building, disasters
 * and mourning. A helper writes the wanted stocks straight into a town's live record; the test
 * then calls one rule or lets days pass, and reads the same record again. Moving state.day does
 * nothing by itself, so each passing of time is followed by tickEconomy or deliverShipments.
 * Expected numbers are exact, so a changed price, loss or reserve shows up here.
 */
import { describe, expect, it, test } from 'vitest';
import { createRng } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import type { TownEconomy } from '../records/province';
import type { GameState } from '../state';
import { tickEconomy } from './economy-tick';
import { relationBetween, setFactionRelation } from './relations';
import { applyTownEvent, rulerDeathUnrest } from './town-events';
import { ensureTownEconomy, townDailyNeed } from './town-record';
import { deliverShipments, dispatchShipment } from './town-trade';
import { startImprovement } from './town-works';

/** Two settlements of one house, and one of another. */
function neighbours(state: GameState): [string, string, string] {
  const [house, other] = state.factions;
  return [house!.settlementIds[0]!, house!.settlementIds[1]!, other!.seatId];
}

/**
 * The merge is shallow: goods or works given here replace the whole object, so callers must name
 * every kind. The returned record is live and shows later changes.
 */
function town(state: GameState, villageId: string, changes: Partial<TownEconomy> = {}): TownEconomy {
  return Object.assign(ensureTownEconomy(state, villageId), changes);
}

describe('a shipment', () => {
  // Both tests below share this realm, and the second inherits what the first left, including food
  // still on the road.
  const state = sampleRealm(1);
  const [from, to, abroad] = neighbours(state);

  it('never touches the reserve of the seller nor exceeds the purse of the buyer', () => {
    const seller = town(state, from, { food: 0 });
    // The reserve is 20 days of need, which leaves exactly 30 to sell. It can be reckoned only
    // once the record exists.
    seller.food = townDailyNeed(seller) * 20 + 30;
    const buyer = town(state, to, { gold: 25 });
    // At 2 mon apiece a purse of 25 pays for 12 and keeps 1. With money enough, the second order
    // takes the other 18 of the surplus, and the third finds none.
    expect(dispatchShipment(state, from, to, 'food', 100)).toMatch(/^12 food dispatched; 24 mon held/);
    expect(buyer.gold).toBe(1);
    buyer.gold = 1000;
    expect(dispatchShipment(state, from, to, 'food', 100)).toMatch(/^18 food/);
    expect(dispatchShipment(state, from, to, 'food', 100)).toMatch(/^No affordable surplus/);
  });

  it('costs less among allies, and comes back whole when the border stays closed', () => {
    const seller = town(state, from, { goods: { timber: 100, ore: 0, cloth: 0 } });
    const buyer = town(state, abroad, { gold: 1000 });
    const [a, b] = [state.factions[0]!.id, state.factions[1]!.id];
    setFactionRelation(state, a, b, 'alliance', 'Test.');
    dispatchShipment(state, from, abroad, 'timber', 10);
    expect([seller.goods.timber, buyer.gold]).toEqual([90, 964]);
    // The caravan left in peace; changing the status in place closes the border while it is under
    // way.
    relationBetween(state, a, b).status = 'war';
    const notes: string[] = [];
    for (let day = 0; day < 20; day++) {
      state.day++;
      deliverShipments(state, notes);
    }
    expect(notes.filter((note) => note.startsWith('A blocked caravan'))).toHaveLength(1);
    expect([seller.goods.timber, buyer.gold]).toEqual([100, 1000]);
  });
});

describe('a hungry settlement', () => {
  it('feeds its soldiers first, and never starves the spouse of the player', () => {
    const state = sampleRealm(2);
    const id = state.currentVillageId;
    const peasants = state.npcs.filter((npc) => npc.role === 'peasant');
    const [spouse, ...others] = peasants;
    // Health 3 is less than one starving day takes, so a single wrong loss would kill the spouse.
    Object.assign(spouse!, { spouse: true, health: 3 });
    const rng = createRng(1);
    const notes: string[] = [];
    for (let day = 0; day < 4; day++) {
      state.day++;
      // Numbers are reset daily, so earlier deaths do not shift the balance between soldiers and
      // residents.
      const place = town(state, id, { population: 1000, troops: 100 });
      // With what the fields yield, enough for the soldiers and little more.
      place.food = 0;
      notes.push(...tickEconomy(state, rng));
      expect(place.armyHunger).toBe(0);
    }
    expect(town(state, id).hunger).toBe(4);
    // Hunger reaches 3 on the third day, which is news; the fourth adds none as long as it is not
    // a weekly day.
    expect(notes.filter((note) => note.includes('peasants are starving'))).toHaveLength(1);
    expect(spouse).toMatchObject({ alive: true, health: 3 });
    // Deaths begin on the third day, so two days at 6 each have taken 12.
    expect(others.every((npc) => npc.health === 88)).toBe(true);
  });
});

test('no work grows beyond its third level, also when the domain built it too', () => {
  const state = sampleRealm(3);
  const [id] = neighbours(state);
  const rich = { gold: 9000, goods: { timber: 900, ore: 900, cloth: 900 } };
  const place = town(state, id, { ...rich, works: { fields: 2, granary: 0, market: 0, barracks: 0, roads: 0 } });
  expect(startImprovement(state, id, 'fields')).toBe('This settlement does not answer to you.');
  expect(startImprovement(state, id, 'fields', true)).toMatch('1800 mon, 8 days');
  expect(place.goods).toEqual({ timber: 840, ore: 876, cloth: 885 });
  // Irrigation 3 lifts fields from 2 to 3 on the very tick that completes the project, so its
  // extra level meets the limit.
  state.domainLife = {
    towns: { [id]: { irrigation: 3, market: 0, barracks: 0 } },
    ranks: {},
    missions: [],
    treaties: {},
    training: 0,
    reports: [],
    serial: 0,
  };
  // The tick lives one day, not eight; the project ends because its due day has come.
  state.day += 8;
  tickEconomy(state, createRng(1));
  expect(place.project).toBeUndefined();
  expect(place.works.fields).toBe(3);
});

test('granaries save food from a flood, and a ruler is mourned once', () => {
  const state = sampleRealm(4);
  const { id, settlementIds } = state.factions[1]!;
  const seat = town(state, settlementIds[0]!, { food: 100, troops: 100, gold: 1000, security: 80 });
  seat.works.granary = 3;
  applyTownEvent(state, settlementIds[0]!, 'flood');
  expect(seat.food).toBeCloseTo(88);
  // Sets back what the flood may have changed, so the losses below belong to the mourning alone.
  Object.assign(seat, { security: 80, gold: 1000 });
  expect(rulerDeathUnrest(state, id, 'ruler', true)[0]).toMatch(`spreads through ${settlementIds.length} holdings`);
  expect(seat).toMatchObject({ security: 52, gold: 880, troops: 90, deserters: 10, unrestUntil: state.day + 30 });
  // The same death told again finds nothing left to unsettle.
  expect(rulerDeathUnrest(state, id, 'ruler', false)).toEqual([]);
  expect(rulerDeathUnrest(state, 'court', 'emperor', false, true)[0]).toMatch(`${state.overworld.nodes.length} settle`);
});
