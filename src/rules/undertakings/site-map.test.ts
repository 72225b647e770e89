/*
 * Lays out every kind of site with twenty seeds and checks that the ground repeats exactly, that
 * the spawn can be stood on, and that a walk from floor tile to floor tile reaches the tile of
 * each point.
 */
import { expect, test } from 'vitest';
import { SITE_KIND_NAMES } from '../../data/undertakings/wild-sites';
import type { SiteKind, WildSite } from '../records/sites';
import { buildSiteMap, isSiteFloor, isSiteWalkable } from './site-map';

test('a site is always laid out the same, and all that lies in it can be walked to', () => {
  for (const kind of Object.keys(SITE_KIND_NAMES) as SiteKind[]) {
    for (let seed = 1; seed <= 20; seed++) {
      const site: WildSite = {
        id: `wild-x-${kind}`,
        name: '',
        kind,
        villageId: 'x',
        pos: { x: 0, y: 0 },
        seed,
        danger: 1,
      };
      const map = buildSiteMap(site);
      expect(buildSiteMap(site)).toEqual(map);
      expect(isSiteWalkable(map, map.spawn)).toBe(true);

      const tileOf = (at: number) => Math.floor(at / map.tile);
      // Tiles are numbered row by row: the spawn at 740, 1060 is column 18 of row 26, so 26 * 37 +
      // 18 = 980.
      const reached = new Set([tileOf(map.spawn.y) * map.w + tileOf(map.spawn.x)]);
      // A Set also yields what is added during the loop, so this one pass floods the whole
      // connected floor.
      for (const at of reached) {
        const [x, y] = [at % map.w, Math.floor(at / map.w)];
        for (const [dx, dy] of [
          [1, 0],
          [-1, 0],
          [0, 1],
          [0, -1],
        ] as const) {
          if (isSiteFloor(map, x + dx, y + dy)) reached.add((y + dy) * map.w + x + dx);
        }
      }
      for (const { id, pos } of map.points) {
        expect(reached.has(tileOf(pos.y) * map.w + tileOf(pos.x)), `${kind} ${seed}: ${id}`).toBe(true);
      }
    }
  }
});
