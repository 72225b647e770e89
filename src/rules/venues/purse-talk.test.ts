/*
 * Checks which remarks the keepers make as purse, belongings and allegiance change. Since
 * purseTalk gives one line a turn, the cases gather the answers of many turns into a set and
 * compare that with the lists in PURSE_WORDS. A set holding only null means that the keeper has
 * nothing to say.
 */
import { expect, it } from 'vitest';
import { PURSE_WORDS } from '../../data/venues/purse-words';
import { sampleRealm } from '../days/sample-realm';
import { buyHorse } from '../holdings/horses';
import type { InteriorKind } from '../records/interior';
import type { GameState } from '../state';
import { purseTalk } from './purse-talk';

/**
 * The shrine has no entry in SPOKEN_OF, so it must stay silent whatever the purse holds.
 */
const HOUSES: readonly InteriorKind[] = ['stable', 'blacksmith', 'bookshop', 'store', 'inn', 'tavern', 'shrine'];

function heard(state: GameState, kind: InteriorKind): Set<string | null> {
  // The turn is taken modulo the number of lines, so twelve turns in a row reach every line as
  // long as there are at most twelve.
  return new Set(Array.from({ length: 12 }, (_, turn) => purseTalk(state, kind, turn)));
}

it('nobody with an empty purse is told what they could buy', () => {
  const state = sampleRealm(5, 2);
  state.coin = 90;
  for (const kind of HOUSES) expect([...heard(state, kind)]).toEqual([null]);
});

it('keepers speak of what can be paid for, until it is owned', () => {
  const state = sampleRealm(5, 2);
  // 9000 is at least twice the price of a packhorse but less than twice that of the other two, so
  // only packhorse words are expected.
  Object.assign(state, { coin: 9000, horses: [], mount: null, homestead: null, levies: 0 });
  expect(heard(state, 'stable')).toEqual(new Set(PURSE_WORDS.packhorse));
  buyHorse(state, 'packhorse');
  expect([...heard(state, 'stable')]).toEqual([null]);
  // Now both dearer horses are within twice their price; the packhorse stays unmentioned because
  // it is owned.
  state.coin = 30_000;
  expect(heard(state, 'stable')).toEqual(new Set([...PURSE_WORDS.ridingHorse, ...PURSE_WORDS.warhorse]));
});

it('ground is spoken of as the head stands with a lord', () => {
  const state = sampleRealm(5, 2);
  Object.assign(state, { coin: 5000, homestead: null, service: { factionId: null, rank: 0, favor: 0 } });
  const says = (line: string) => heard(state, 'tavern').has(line);
  expect([says(PURSE_WORDS.oath[0]), says(PURSE_WORDS.plot[0])]).toEqual([true, false]);
  // Taking service turns the talk from oath to plot, as the favor of 8 meets PLOT_FAVOR.
  state.service = { factionId: state.factions[0]!.id, rank: 0, favor: 8 };
  expect([says(PURSE_WORDS.oath[0]), says(PURSE_WORDS.plot[0])]).toEqual([false, true]);
  // Once there is a homestead, couldBuildOnPlot is false and the next tier is spoken of instead.
  state.homestead = { name: 'Mikura', tier: 0, villageId: state.currentVillageId, factionId: state.factions[0]!.id };
  expect([says(PURSE_WORDS.plot[0]), says(PURSE_WORDS.roof[0])]).toEqual([false, true]);
});
