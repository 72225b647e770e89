/*
 * Compares the coast field with the water props of generated settlements: points on both sides of
 * each shore are sampled from `level` and held against the exported thresholds. Fishing villages
 * are tried with eight seeds, and a market town must give no field at all.
 */
import { expect, test } from 'vitest';
import { makeSeededRng } from '../../../rules/base/rng';
import type { Archetype } from '../../../rules/records/world';
import { sceneHeight, sceneWidth } from '../../../rules/world/collision';
import { generateSettlementLayout } from '../../../rules/world/layout';
import { coastFieldOf, SURF_FROM, sampled, WET_FROM } from './coast-field';

const settle = (archetype: Archetype, seed: number) =>
  generateSettlementLayout(archetype, makeSeededRng(seed), { id: 'test', name: 'Test', lordId: 'lord' });

test('the sea is painted where walkers are stopped, and the land where they go', () => {
  const sides = new Set<string>();
  for (let seed = 1; seed <= 8; seed++) {
    const village = settle('fishing-village', seed);
    const field = coastFieldOf(village)!;
    const isSouth = field.side === 'south';
    sides.add(field.side);
    const levelAt = (x: number, y: number) => sampled(field, field.level, x, y);
    for (const { x, y, w, h } of village.props.filter(({ kind }) => kind === 'water')) {
      // The middle of the landward edge of the water: its top on a south coast, its left on an
      // east coast. Water that begins at y 900 in the south is probed at y 980 for sea and at y
      // 820 for land.
      const [along, edge] = isSouth ? [x + w / 2, y] : [y + h / 2, x];
      const at = (offing: number) => (isSouth ? levelAt(along, edge + offing) : levelAt(edge + offing, along));
      expect(at(80)).toBeLessThan(SURF_FROM);
      expect(at(-80)).toBeGreaterThan(WET_FROM);
    }
    // It goes on beyond the map, which can be seen from its edge.
    const corner = [sceneWidth(village) + 200, sceneHeight(village) + 200] as const;
    expect(levelAt(...corner)).toBeLessThan(SURF_FROM);
  }
  expect([...sides].sort()).toEqual(['east', 'south']);
});

test('a settlement without water has no coast', () => {
  expect(coastFieldOf(settle('market-town', 1))).toBeNull();
});
