/*
 * Checks walls and gates against settlements generated from fixed seeds. The first test walks
 * outward from the crossing with the walls in place and looks at where it reaches the map's edge;
 * the second reads which edges get a gate, and the last covers inputs for which nothing is built.
 * Streets count by position: the main street comes first in `roads`, the cross street second.
 */
import { expect, test } from 'vitest';
import type { Stature } from '../../data/towns/settlements';
import { makeSeededRng } from '../base/rng';
import type { Archetype, Rect, Village } from '../records/world';
import { isWalkable, sceneHeight, sceneWidth } from '../world/collision';
import { generateSettlementLayout } from '../world/layout';
import { blockedByWalls, villageGates, wallSegments } from './forts-layout';

const settle = (archetype: Archetype, stature: Stature, seed: number): Village =>
  generateSettlementLayout(archetype, makeSeededRng(seed), { id: 'test', name: 'Test', lordId: 'lord', stature });

const SEATS = (['capital', 'castle-seat'] as const).flatMap((stature) => [1, 2].map((seed) => ({ stature, seed })));

test.each(SEATS)('a walled town is left through its four openings only ($stature, seed $seed)', ({ stature, seed }) => {
  const village = settle('castle-town', stature, seed);
  const [mainStreet, crossStreet] = village.roads as [Rect, Rect];
  const width = sceneWidth(village);
  const height = sceneHeight(village);
  // Set before the first `isWalkable`, which would otherwise judge the town without its walls.
  village.walls = blockedByWalls(village, stature);
  for (const arrival of [
    { x: width / 2, y: 64 },
    { x: width / 2, y: height - 64 },
    { x: 64, y: height / 2 },
    { x: width - 64, y: height / 2 },
  ]) {
    // The northern opening is stretched to take in the middle of the map. At a castle seat the
    // footing covers rows 60 to 78, so y = 64 is free only because of that gap.
    expect(isWalkable(arrival, village)).toBe(true);
  }

  // Walls are at least 18 pixels thick, so a step of 16 cannot clear one without a point landing
  // in it.
  const STEP = 16;
  const seen = new Set<string>();
  const open = [{ x: crossStreet.x + 32, y: mainStreet.y + 32 }];
  const exits: { x: number; y: number }[] = [];
  while (open.length > 0) {
    const at = open.pop()!;
    const key = `${at.x},${at.y}`;
    if (seen.has(key)) continue;
    seen.add(key);
    // Comes before `isWalkable`: a point at the rim counts as an exit once walkable ground leads
    // to it, and is not followed further, which keeps the search finite.
    if (at.x < 11 || at.y < 13 || at.x > width - 11 || at.y > height - 13) {
      exits.push(at);
      continue;
    }
    if (!isWalkable(at, village)) continue;
    open.push(
      { ...at, x: at.x - STEP },
      { ...at, x: at.x + STEP },
      { ...at, y: at.y - STEP },
      { ...at, y: at.y + STEP },
    );
  }
  const isAtStreet = (value: number, from: number, length: number) => value > from - 60 && value < from + length + 60;
  // North of the wall lies open land, which is reached only through the northern gate.
  const sides = exits.filter(({ x, y }) => y > 96 && y < height - 13 && (x < 11 || x > width - 11));
  const south = exits.filter(({ y }) => y > height - 13);
  // `every` holds for an empty list, so a sealed town would pass without these two lines.
  expect(sides.length).toBeGreaterThan(0);
  expect(south.length).toBeGreaterThan(0);
  expect(sides.every(({ y }) => isAtStreet(y, mainStreet.y, mainStreet.h))).toBe(true);
  expect(south.every(({ x }) => isAtStreet(x, crossStreet.x, crossStreet.w))).toBe(true);
});

test('gates stand where a street leaves a settlement without walls', () => {
  const edges = (village: Village) => villageGates(village).map(({ edge }) => edge);
  expect(edges(settle('market-town', 'town', 1))).toEqual(['N', 'W', 'S', 'E']);
  expect(edges(settle('castle-town', 'castle-seat', 1))).toEqual([]);
  for (const seed of [1, 2, 3, 4, 5, 6]) {
    const village = settle('fishing-village', 'town', seed);
    const water = village.props.find(({ kind }) => kind === 'water')!;
    const isSouthern = water.y + water.h >= sceneHeight(village) - 1;
    // With water in the south the cross street stops short and S is missing; otherwise the main
    // street does, and E is missing.
    expect(edges(village)).toEqual(isSouthern ? ['N', 'W', 'E'] : ['N', 'W', 'S']);
  }
});

test('nothing encloses a town, or a map without its two streets', () => {
  const town = settle('market-town', 'town', 1);
  expect(wallSegments(town, 'town')).toEqual([]);
  const pathless = { ...settle('castle-town', 'capital', 1), roads: [] };
  expect(wallSegments(pathless, 'capital')).toEqual([]);
  expect(blockedByWalls(pathless, 'capital')).toEqual([]);
  expect(villageGates({ ...town, roads: town.roads.slice(0, 1) })).toEqual([]);
});
