/*
 * Checks the list of known settlements: which are shown, how they are labelled, and how far off
 * they are in ri and days. The helper lays the sample world out on one line, with the capital at a
 * chosen distance and the other nodes together at 0, so that distances can be read straight from
 * the numbers in the tests. The last test covers the compass words for a direction.
 */
import { expect, test } from 'vitest';
import { TILE } from '../base/geometry';
import { sampleState } from '../family/sample-house';
import type { WorldNode } from '../records/world';
import { windTo } from '../world/places';
import { knownDomains } from './road-list';

/** Standing at the seat of the Hojo, with the capital so many tiles off. */
function life(tilesToCapital: number) {
  const state = sampleState({ worldPos: { x: 0, y: 0 }, visitedIds: ['capital', 'asano-seat', 'gone'] });
  state.overworld.nodes = state.overworld.nodes.map((node): WorldNode => {
    const isCapital = node.villageId === 'capital';
    return { ...node, isCapital, isCastleSeat: !isCapital, pos: { x: isCapital ? tilesToCapital * TILE : 0, y: 0 } };
  });
  return state;
}

// Days follow the exact distance and ri the rounded one: 30.1 tiles show as 30 ri but need a
// second day on foot. At 1.6 tiles one is just outside the 1.5 that count as being there.
test.each<[tiles: number, mount: string | null, ri: number, days: number]>([
  [45, null, 45, 2],
  [45, 'warhorse', 45, 1],
  [30, null, 30, 1],
  [30.1, null, 30, 2],
  [1.6, null, 2, 1],
])('%f tiles with mount %s are %i ri and %i days', (tiles, mount, ri, days) => {
  const [, , court] = knownDomains({ ...life(tiles), mount });
  expect(court!.destinations).toMatchObject([{ name: 'Miyako', kind: 'Imperial capital', isHere: false, ri, days }]);
});

test('only known places are listed, under their lords; the pilgrim sees the goal', () => {
  const state = life(45);
  // This replaces the helper's list, so houses without a known place drop out. Ise lies at 0 like
  // Odawara, hence both are "here".
  state.visitedIds = ['ise'];
  state.factions[0]!.settlementIds.push('ise');
  state.pilgrimage = { siteId: 'ise', startedDay: 0 };
  expect(knownDomains(state)).toMatchObject([
    {
      name: 'House Hojo',
      lordName: 'Lord Hojo',
      destinations: [
        { name: 'Odawara', kind: 'Castle town · seat', isHere: true },
        { name: 'Ise', kind: 'Shrine town · seat · your pilgrimage', isHere: true },
      ],
    },
  ]);
});

test('whoever stands in a town is there, however far from its middle the gate was, and sets out from there', () => {
  // The world position stays at 0, yet distances are measured from the capital's node, 45 tiles
  // away.
  const inTown = { ...life(45), scene: 'village' as const, currentVillageId: 'capital' };
  expect(knownDomains(inTown).flatMap(({ destinations }) => destinations)).toMatchObject([
    { isHere: false, ri: 45, days: 2 },
    { name: 'Miyako', isHere: true },
  ]);
});

test.each([
  [0, -90, 'north'],
  [80, -90, 'north-east'],
  [50, 3, 'east'],
  [-40, 44, 'south-west'],
  [-50, -3, 'west'],
])('what lies %i to the right and %i down lies to the %s', (x, y, wind) => {
  // The y axis points down, so a negative offset lies to the north. A slight slant, such as 3 in
  // 50, still counts as plain east.
  expect(windTo({ x: 100, y: 100 }, { x: 100 + x, y: 100 + y })).toBe(wind);
});
