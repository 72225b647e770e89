import { expect, test } from 'vitest';
import { distanceBetween } from '../base/geometry';
import { generateWorld } from '../world/generate';
import { listWildSites } from './site-list';

test('wild places lie apart from each other near every settlement, and stay where they are', () => {
  for (const seed of [7, 31, 2026]) {
    const { overworld } = generateWorld(seed);
    const sites = listWildSites({ seed, overworld });
    expect(listWildSites({ seed, overworld })).toBe(sites);
    expect(listWildSites({ seed, overworld: structuredClone(overworld) })).toEqual(sites);

    expect(new Set(sites.map(({ id }) => id)).size).toBe(sites.length);
    for (const { villageId } of overworld.nodes) {
      expect(sites.filter((site) => site.villageId === villageId).length).toBeGreaterThanOrEqual(3);
    }
    for (const [index, { pos }] of sites.entries()) {
      for (const node of overworld.nodes) expect(distanceBetween(node.pos, pos)).toBeGreaterThanOrEqual(240);
      for (const other of sites.slice(0, index)) expect(distanceBetween(other.pos, pos)).toBeGreaterThanOrEqual(170);
    }
  }
});

test('a map without its land has no wilds yet, and is asked again', () => {
  const { overworld } = generateWorld(7);
  const { props } = overworld;
  overworld.props = [];
  expect(listWildSites({ seed: 7, overworld })).toEqual([]);
  overworld.props = props;
  expect(listWildSites({ seed: 7, overworld }).length).toBeGreaterThan(100);
});
