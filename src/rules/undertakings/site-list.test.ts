/*
 * Builds whole worlds from fixed seeds and checks the listed wild places against them: a repeated
 * request gives the same answer, clearances are kept, and the points in each site can be reached
 * from its spawn. A second case checks that an answer given before the land is laid out is not
 * remembered.
 */
import { expect, test } from 'vitest';
import { distanceBetween } from '../base/geometry';
import { generateWorld } from '../world/generate';
import { listWildSites } from './site-list';
import { buildSiteMap } from './site-map';
import { findSitePath } from './site-ways';

test('three hundred wild places lie apart, never two alike side by side, and everything in them can be walked to', () => {
  let count = 0;
  for (const seed of [7, 31, 2026]) {
    const { overworld } = generateWorld(seed);
    const sites = listWildSites({ seed, overworld });
    expect(listWildSites({ seed, overworld })).toBe(sites);
    // The cache compares the world by identity, so a clone forces a fresh search, which must give
    // equal sites.
    expect(listWildSites({ seed, overworld: structuredClone(overworld) })).toEqual(sites);
    expect(new Set(sites.map(({ id }) => id)).size).toBe(sites.length);
    // The search for an entrance can give up, so a settlement may end with fewer than four sites.
    for (const { villageId } of overworld.nodes) {
      expect(sites.filter((site) => site.villageId === villageId).length).toBeGreaterThanOrEqual(3);
    }

    for (const site of sites) {
      for (const node of overworld.nodes) expect(distanceBetween(node.pos, site.pos)).toBeGreaterThanOrEqual(240);
      const away = (other: typeof site) => distanceBetween(other.pos, site.pos);
      const others = sites.filter((other) => other !== site).sort((a, b) => away(a) - away(b));
      expect(away(others[0]!)).toBeGreaterThanOrEqual(170);
      const map = buildSiteMap(site);
      // The others are sorted by distance, so this is the nearest site of the same kind.
      const alike = others.find(({ kind }) => kind === site.kind);
      if (alike) {
        expect(alike.name, site.id).not.toBe(site.name);
        expect(buildSiteMap(alike).floor, site.id).not.toEqual(map.floor);
      }
      for (const { id, pos } of map.points) {
        expect(findSitePath(map, map.spawn, pos).at(-1), `${seed} ${site.id}: ${id}`).toBe(pos);
      }
    }
    count += sites.length;
  }
  expect(count).toBeGreaterThan(300);
});

test('a map without its land has no wilds yet, and is asked again', () => {
  const { overworld } = generateWorld(7);
  const { props } = overworld;
  // With the same world object and seed, a remembered empty list would come back even after the
  // props are restored.
  overworld.props = [];
  expect(listWildSites({ seed: 7, overworld })).toEqual([]);
  overworld.props = props;
  expect(listWildSites({ seed: 7, overworld }).length).toBeGreaterThan(100);
});
