import { expect, it } from 'vitest';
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
  expect(hearOfHouses(state, [far[0]!, war])).toEqual(['asano and court', 'war']);
  expect(hearOfHouses(state, [far[0]!, war, treaty('asano', 'hojo', 'trade'), ...far.slice(1)])).toEqual([
    'war',
    'asano and hojo',
    'The envoys of the great houses ride home with 2 agreements on trade and one alliance.',
  ]);
});

it('tells the fate of the own settlement for itself and gathers what is said of others', () => {
  const state = sampleState();
  const town = (villageId: string, event: 'fire' | 'flood') => {
    return { node: { villageId, name: villageId, lordId: 'x' } as WorldNode, event, report: `${villageId}: ${event}` };
  };
  expect(hearOfTowns(state, [town('Suwa', 'fire')])).toEqual(['Suwa: fire']);
  const befallen = [town('Suwa', 'fire'), town('hojo-seat', 'flood'), town('Iida', 'fire'), town('Kiso', 'flood')];
  expect(hearOfTowns(state, befallen)).toEqual([
    'hojo-seat: flood',
    'They say in the market that the fields stand under water in Kiso; there has been fire in Suwa and Iida.',
  ]);
});
