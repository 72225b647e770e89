/*
 * Checks how a day's news from other lands is folded into a few lines. Both tests feed made-up
 * events to the functions for houses or towns and compare the lines that come back. The wording is
 * chosen from tables, so the expectations look for a fragment or rebuild the sentence from the
 * entry whose opening was used.
 */
import { expect, it } from 'vitest';
import { MARKET_RUMOURS, TOWN_RUMOURS } from '../../data/province/rumours';
import { sampleState } from '../family/sample-house';
import type { WorldNode } from '../records/world';
import { hearOfHouses, hearOfTowns } from './hearsay';

it('sums up the friendships of others and tells the rest in full', () => {
  const state = sampleState({ service: { factionId: 'hojo', rank: 0, favor: 0 } as never });
  const treaty = (a: string, b: string, status: 'trade' | 'alliance') => ({
    day: 14,
    text: `${a} and ${b}`,
    treaty: { houses: [a, b], status },
  });
  const war = { day: 14, text: 'war' };
  const far = [treaty('asano', 'court', 'trade'), treaty('ii', 'court', 'trade'), treaty('ii', 'asano', 'alliance')];
  expect(hearOfHouses(state, [far[0]!, war])).toEqual([
    'war',
    expect.stringContaining('an agreement on trade between House Asano and The Imperial Court'),
  ]);
  // The treaty with hojo touches the house the player serves, so it keeps its own line; the other
  // three are counted together at the end.
  expect(hearOfHouses(state, [far[0]!, war, treaty('asano', 'hojo', 'trade'), ...far.slice(1)])).toEqual([
    'war',
    'asano and hojo',
    expect.stringContaining('two agreements on trade and one alliance'),
  ]);
});

it('tells the fate of the own settlement for itself and gathers what is said of others', () => {
  const state = sampleState();
  const town = (villageId: string, event: 'fire' | 'flood') => {
    return { node: { villageId, name: villageId, lordId: 'x' } as WorldNode, event, report: `${villageId}: ${event}` };
  };
  const fires = TOWN_RUMOURS.Spring.fire.map((rumour) => rumour.replace('{place}', 'Suwa'));
  // One call for each wording: the sorted lists match only if none is repeated before all have
  // been told.
  const heard = fires.map(() => hearOfTowns(state, [town('Suwa', 'fire')])[0]);
  expect(heard.sort()).toEqual(fires.sort());

  const burnt = ['Suwa', 'Iida', 'Ina', 'Ise', 'Ako'].map((name) => town(name, 'fire'));
  // Flood comes before fire although Kiso is last in the input. Five burnt towns exceed the four
  // that may be named, so three are named and two counted.
  const [near, far, ...more] = hearOfTowns(state, [town('hojo-seat', 'flood'), ...burnt, town('Kiso', 'flood')]);
  expect([near, more]).toEqual(['hojo-seat: flood', []]);
  const { opens, says } = MARKET_RUMOURS.Spring.find((rumour) => far!.startsWith(rumour.opens))!;
  const told = [
    opens,
    says.flood.replace('{towns}', 'Kiso'),
    says.fire.replace('{towns}', 'Suwa, Iida, Ina and two other places'),
  ];
  expect(far).toBe(told.join(' '));
});
