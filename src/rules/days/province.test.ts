/*
 * Runs whole realms for years and checks what must hold whatever chance brings: sound numbers,
 * each settlement held once, wars that end, towns that live on or recover, and a course that
 * saving does not change. Faults are gathered as text with their day and compared with an empty
 * list, so a failure shows all of them at once. The runs over the seeds also add to `marches`,
 * which the test after them averages, so that test needs them to have run first.
 */
import { describe, expect, it } from 'vitest';
import { DAYS_PER_YEAR, isYearStart } from '../base/calendar';
import { townDailyNeed } from '../province/town-record';
import type { GameState } from '../state';
import { chronicle } from './sample-chronicle';
import { sampleRealm } from './sample-realm';

const PROVINCES = 50;
const YEARS = 30;
/** Weary houses make peace after 28 days, at the end of the week, unless armies are still marching. */
const LONGEST_WAR = 60;

/** Paths of all numbers that are no numbers, or below zero where nothing can be. */
function brokenNumbers(value: unknown, path: string): string[] {
  // NaN and infinity always fail. A negative number passes only if one of the three words appears
  // somewhere in its path, so it also passes deeper down, below a key with such a name.
  if (typeof value === 'number') {
    const mayBeNegative = /attitude|standing|lastCrimeDay/.test(path);
    return Number.isFinite(value) && (value >= 0 || mayBeNegative) ? [] : [`${path} is ${value}`];
  }
  if (typeof value !== 'object' || value === null) return [];
  // Arrays are walked like objects, with the index as the key, so a fault names the full way to
  // its number.
  return Object.entries(value).flatMap(([key, part]) => brokenNumbers(part, `${path}.${key}`));
}

/** Everything that is wrong with who holds what on this day. */
function brokenRule(state: GameState): string[] {
  const faults: string[] = [];
  const check = (holds: boolean, fault: string): void => {
    if (!holds) faults.push(`day ${state.day}: ${fault}`);
  };
  const { nodes } = state.overworld;
  // Houses that have lost all their land are left out, since they have neither a seat nor a lord
  // at it to check.
  const ruling = state.factions.filter(({ settlementIds }) => settlementIds.length > 0);
  for (const { id, seatId, settlementIds, lordNpcId } of ruling) {
    check(settlementIds.includes(seatId), `${id} has its seat in foreign hands`);
    const seat = state.villages[seatId];
    if (seat)
      check(
        seat.npcs.some((npc) => npc.id === lordNpcId && npc.alive),
        `the lord of ${id} is not at his seat`,
      );
    for (const villageId of settlementIds) {
      // Ownership is written down twice, in the faction's list and on the map node, and both must
      // name the same house.
      check(nodes.find((node) => node.villageId === villageId)?.lordId === id, `${villageId} has two lords`);
    }
  }
  const held = ruling.flatMap(({ settlementIds }) => settlementIds);
  // Both halves are needed. With 12 nodes, a lost settlement gives 11 entries, while one lost and
  // another held twice gives 12 entries but only 11 different ones.
  check(held.length === nodes.length && new Set(held).size === nodes.length, 'settlements are lost or held twice');
  const rulerIds = new Set(ruling.map(({ id }) => id));
  for (const { a, b, status, since } of Object.values(state.politics!.relations)) {
    // Day 60 of a war still passes and day 61 does not. Wars count only while both sides hold
    // land, so an entry left over from a fallen house is no fault.
    const lastsLong = status === 'war' && state.day - since > LONGEST_WAR;
    check(!(lastsLong && rulerIds.has(a) && rulerIds.has(b)), `${a} and ${b} fight for ever`);
  }
  const { economy, politics, crime, coin, levies } = state;
  return [...faults, ...brokenNumbers({ economy, politics, crime, coin, levies }, `day ${state.day}`)];
}

describe('a province over 30 years', () => {
  const marches: number[] = [];
  it.each(Array.from({ length: PROVINCES }, (_, seed) => seed))('stays alive and in order, seed %i', (seed) => {
    const state = sampleRealm(seed);
    const residents = (): number => Object.values(state.economy!.towns).reduce((sum, town) => sum + town.population, 0);
    const faults: string[] = [];
    let settlers = 0;
    let marched = 0;
    chronicle(state, YEARS * DAYS_PER_YEAR, (notes) => {
      // The measure for later growth is taken after the first simulated day, not from the fresh
      // realm.
      if (state.day === 1) settlers = residents();
      marched += notes.filter((note) => note.includes(' marches ')).length;
      if (isYearStart(state.day)) faults.push(...brokenRule(state));
    });
    expect(faults).toEqual([]);
    const towns = Object.values(state.economy!.towns);
    // A town counts as deserted below 100 people or with less food than one day needs. Of 40
    // towns, two may be in that state.
    const deserted = towns.filter((town) => town.population < 100 || town.food < townDailyNeed(town));
    expect(deserted.length).toBeLessThanOrEqual(towns.length / 20);
    expect(residents() / settlers).toBeGreaterThan(0.8);
    expect(residents() / settlers).toBeLessThan(4);
    marches.push(marched);
  });

  it('sees armies on the march, but not everywhere and always', () => {
    // The divisor is the fixed number of provinces, not the number of runs that added a count.
    // 1500 marches over 50 provinces and 30 years make one a year in each.
    const yearly = marches.reduce((sum, count) => sum + count, 0) / PROVINCES / YEARS;
    expect(yearly).toBeGreaterThan(0.2);
    expect(yearly).toBeLessThan(4);
  });
});

describe('where hunger strikes', () => {
  // Hardly a hamlet cuts timber in this province, so little can be built.
  it.each([0, 12345])('settlements recover by themselves, seed %i', (seed) => {
    const state = sampleRealm(seed);
    // An ordinary season or so passes first, so that the count before the famine comes from a
    // realm already in motion.
    chronicle(state, 90);
    const towns = Object.values(state.economy!.towns);
    const residents = (): number => towns.reduce((sum, { population }) => sum + population, 0);
    const before = residents();
    for (const town of towns) Object.assign(town, { food: 0, gold: 0, security: 10 });
    chronicle(state, 30);
    expect(towns.filter(({ hunger }) => hunger > 0).length).toBeGreaterThan(towns.length / 2);
    // Holds the same town objects as the list. A town leaves the set on the first day without
    // hunger, and later hunger does not bring it back, so this asks for one recovery and not for a
    // lasting one.
    const neverFed = new Set(towns);
    chronicle(state, 6 * DAYS_PER_YEAR, () => {
      for (const town of neverFed) if (town.hunger === 0) neverFed.delete(town);
    });
    expect([...neverFed]).toEqual([]);
    // A poor harvest can strike one of them again at any time.
    expect(towns.filter(({ hunger }) => hunger > 0).length).toBeLessThan(towns.length / 10);
    // With fewer people than this a settlement counts as deserted. War and poor soil together can do that to one of them.
    expect(towns.filter(({ population }) => population <= 50).length).toBeLessThanOrEqual(towns.length / 20);
    expect(residents()).toBeGreaterThan(before * 0.6);
  });
});

it('lives through the same years again, also when it was saved and loaded on the way', () => {
  const straight = sampleRealm(8, 6);
  const lines: string[] = [];
  chronicle(straight, 20 * DAYS_PER_YEAR, (notes) => lines.push(...notes));
  const first = sampleRealm(8, 6);
  const told: string[] = [];
  // Stops 41 days into a year, away from its turn, so that matters still under way must survive
  // the saving. The two parts add up to the same 20 years.
  chronicle(first, 9 * DAYS_PER_YEAR + 41, (notes) => told.push(...notes));
  const loaded = JSON.parse(JSON.stringify(first)) as GameState;
  // In the running game `state.npcs` is the village's own array, but JSON writes it out twice and
  // reads back two separate ones. Without this line, changes to one would not reach the other, and
  // checks by identity would fail.
  loaded.npcs = loaded.villages[loaded.currentVillageId]!.npcs;
  chronicle(loaded, 11 * DAYS_PER_YEAR - 41, (notes) => told.push(...notes));
  expect(told).toEqual(lines);
  // Comparing the text also covers the order of keys and lists, not just their values.
  expect(JSON.stringify(loaded)).toBe(JSON.stringify(straight));
});
