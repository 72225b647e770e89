/*
 * Lays out trees, yards and gardens in generated settlements of six kinds and checks the result in
 * two ways: by comparing rectangles, and by surveying the ground and looking for paths across it.
 * Gardens take effect only when they are handed to `surveyTown` among the walls, so the tests pass
 * them in by hand. The last test replaces the buildings with a pen of its own to try
 * `canWalkAwayFrom`.
 */
import { expect, test } from 'vitest';
import type { Stature } from '../../data/towns/settlements';
import { rectsOverlap } from '../base/geometry';
import { makeSeededRng } from '../base/rng';
import type { Archetype, Rect } from '../records/world';
import { isWalkable, sceneWidth } from '../world/collision';
import { generateSettlementLayout } from '../world/layout';
import { blockedByWalls } from './forts-layout';
import { layYards, shownProps, shownTrees } from './free-ground';
import { closedGardens } from './gardens';
import { canWalkAwayFrom, surveyTown } from './ground';
import { findPath } from './paths';

const PLACES: readonly (readonly [Archetype, Stature])[] = [
  ['castle-town', 'capital'],
  ['castle-town', 'castle-seat'],
  ['market-town', 'town'],
  ['shrine-town', 'town'],
  ['fishing-village', 'town'],
  ['farming-hamlet', 'town'],
];

test.each(PLACES)('in a %s (%s) streets, doors and walls stay free of trees and yards', (archetype, stature) => {
  for (const seed of [1, 2, 3]) {
    const identity = { id: 'test', name: 'Test', lordId: 'lord', stature };
    const village = generateSettlementLayout(archetype, makeSeededRng(seed), identity);
    // A deep copy, so that the comparison at the end of the loop notices even a changed tree.
    // `shownTrees` may give a tree another variant, but has to do so on a copy.
    const before = structuredClone(village);
    const houses = village.props.filter(({ kind }) => kind === 'house');
    const doorsteps = [...village.structures, ...houses].map(({ x, y, w, h }) => ({ x, y: y + h, w, h: 20 }));
    const ways: Rect[] = [...village.roads, ...doorsteps];

    const trees = shownTrees(village, stature);
    expect(trees.length).toBeGreaterThan(10);
    for (const { x, y, w, h } of trees) {
      // Slightly smaller than the crown the layout keeps free, which is 62 by 52. For a 16 by 16
      // tree at (100, 200) this one spans x 83 to 133 and y 141 to 181, inside the layout's 77 to
      // 139 and 134 to 186.
      const crown = { x: x + w / 2 - 25, y: y + h - 75, w: 50, h: 40 };
      expect(ways.some((way) => rectsOverlap(way, crown))).toBe(false);
      // 18 is the depth of a castle seat's side walls.
      if (stature !== 'town') expect(crown.x > 18 && crown.x + crown.w < sceneWidth(village) - 18).toBe(true);
    }

    const yards = layYards(village, stature);
    expect(yards.length).toBeGreaterThan(stature === 'town' ? 10 : 80);
    const solid = [...ways, ...village.structures, ...houses];
    for (const [i, yard] of yards.entries()) {
      expect(solid.some((rect) => rectsOverlap(rect, yard))).toBe(false);
      // Looking only at later yards compares each pair once and no yard with itself.
      expect(yards.slice(i + 1).some((other) => rectsOverlap(other, yard))).toBe(false);
    }
    // The result is dropped: the call is here for the comparison below, which proves that it
    // leaves the village as it was.
    shownProps(village, stature);
    expect(village).toEqual(before);
  }
});

test.each(PLACES)('people of a %s (%s) walk around gardens, and still get everywhere', (archetype, stature) => {
  for (const seed of [1, 2, 3]) {
    const identity = { id: 'test', name: 'Test', lordId: 'lord', stature };
    const village = generateSettlementLayout(archetype, makeSeededRng(seed), identity);
    const walls = blockedByWalls(village, stature);
    const yards = layYards(village, stature);
    const gardens = closedGardens(village, yards, walls);
    const closed = yards.filter((yard) => gardens.some((garden) => rectsOverlap(garden, yard)));
    // Some yards may stay open, but few: of 100, at least 93 must be touched by a garden.
    expect(closed.length / yards.length).toBeGreaterThan(0.92);
    const before = surveyTown({ ...village, walls });
    const ground = surveyTown({ ...village, walls: [...walls, ...gardens] });
    const [garden] = gardens;
    // Shows that gardens really block the way; otherwise the comparison of doors below would prove
    // nothing.
    expect(isWalkable({ x: garden!.x + garden!.w / 2, y: garden!.y + garden!.h / 2 }, ground.map)).toBe(false);
    for (const { key, point } of ground.doors) {
      // Compared with the survey without gardens instead of with `true`, so that only a change
      // made by the gardens fails.
      expect(isWalkable(point, ground.map), key).toBe(isWalkable(point, before.map));
      expect(findPath(ground.map, village.spawn, point, ground.grid), key).not.toBeNull();
    }
  }
});

test('whoever lives by the sea has boats, nets and one salt works; nobody else has', () => {
  for (const [archetype, stature] of PLACES) {
    for (const seed of [1, 2, 3, 4, 5, 6]) {
      const identity = { id: 'test', name: 'Test', lordId: 'lord', stature };
      const village = generateSettlementLayout(archetype, makeSeededRng(seed), identity);
      const uses = layYards(village, stature).map(({ use }) => use);
      const isAtSea = archetype === 'fishing-village';
      // The salt works take over a yard already laid. Away from the sea the distance to water is
      // the minimum of an empty list, `Infinity`, which never beats the starting value, so no yard
      // is chosen.
      expect(uses.filter((use) => use === 'salt')).toHaveLength(isAtSea ? 1 : 0);
      for (const use of ['boats', 'catch', 'nets'] as const) expect(uses.includes(use), use).toBe(isAtSea);
    }
  }
});

test('whoever stood where beds lie now is not shut in between them', () => {
  const identity = { id: 'test', name: 'Test', lordId: 'lord', stature: 'town' } as const;
  const village = generateSettlementLayout('farming-hamlet', makeSeededRng(1), identity);
  const { x, y } = village.spawn;
  // The pen measures 140 by 140 outside and 100 by 100 inside its 20 pixel walls. Its centre is at
  // 70, 70 from this corner, and its right side ends at x - 140, so the second point below stands
  // 40 pixels outside.
  const [left, top] = [x - 280, y - 60];
  const pen: Rect[] = [
    { x: left, y: top, w: 140, h: 20 },
    { x: left, y: top + 120, w: 140, h: 20 },
    { x: left, y: top, w: 20, h: 140 },
    { x: left + 120, y: top, w: 20, h: 140 },
  ];
  const ground = surveyTown({ ...village, structures: [], props: [], walls: pen });
  expect(canWalkAwayFrom({ x: left + 70, y: top + 70 }, ground)).toBe(false);
  expect(canWalkAwayFrom({ x: x - 100, y }, ground)).toBe(true);
});
