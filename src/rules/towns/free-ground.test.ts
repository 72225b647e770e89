import { expect, test } from 'vitest';
import type { Stature } from '../../data/towns/settlements';
import { rectsOverlap } from '../base/geometry';
import { makeSeededRng } from '../base/rng';
import type { Archetype, Rect } from '../records/world';
import { sceneWidth } from '../world/collision';
import { generateSettlementLayout } from '../world/layout';
import { layYards, shownProps, shownTrees } from './free-ground';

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
    const before = structuredClone(village);
    const houses = village.props.filter(({ kind }) => kind === 'house');
    const doorsteps = [...village.structures, ...houses].map(({ x, y, w, h }) => ({ x, y: y + h, w, h: 20 }));
    const ways: Rect[] = [...village.roads, ...doorsteps];

    const trees = shownTrees(village, stature);
    expect(trees.length).toBeGreaterThan(10);
    for (const { x, y, w, h } of trees) {
      const crown = { x: x + w / 2 - 25, y: y + h - 75, w: 50, h: 40 };
      expect(ways.some((way) => rectsOverlap(way, crown))).toBe(false);
      if (stature !== 'town') expect(crown.x > 18 && crown.x + crown.w < sceneWidth(village) - 18).toBe(true);
    }

    const yards = layYards(village, stature);
    expect(yards.length).toBeGreaterThan(stature === 'town' ? 10 : 80);
    const solid = [...ways, ...village.structures, ...houses];
    for (const [i, yard] of yards.entries()) {
      expect(solid.some((rect) => rectsOverlap(rect, yard))).toBe(false);
      expect(yards.slice(i + 1).some((other) => rectsOverlap(other, yard))).toBe(false);
    }
    shownProps(village, stature);
    expect(village).toEqual(before);
  }
});
