/*
 * Builds rooms of each kind from thirty seeds, collects the picture paths they ask for and checks
 * that the interiors series offer them all. Only paths are compared; nothing is painted here.
 */
import { expect, test } from 'vitest';
import { roomPaths } from '../../src/page/interiors/assets';
import { standingPieces } from '../../src/page/interiors/paint/furniture';
import { openRoom } from '../../src/page/interiors/room';
import type { HouseTier, InteriorKind } from '../../src/rules/records/interior';
import { buildInteriorLayout } from '../../src/rules/towns/interior/layout';
import { picturesOf, SERIES } from '../catalogue';

const KINDS: InteriorKind[] = [
  'house',
  'store',
  'bookshop',
  'blacksmith',
  'stable',
  'inn',
  'tavern',
  'dojo',
  'shrine',
  'manor',
];
const TIERS: HouseTier[] = ['hut', 'modest', 'fine'];

test('every floor, wall and piece of furniture in any building has been drawn', async () => {
  const series = SERIES.filter((name) => name.startsWith('interiors/'));
  const drawn = new Set((await Promise.all(series.map(picturesOf))).flat().map(({ path }) => path));
  const wanted = new Set<string>();
  for (const kind of KINDS) {
    for (let seed = 0; seed < 30; seed++) {
      // grand changes with every seed and tier goes round in threes, so the six combinations each
      // come up five times in thirty seeds.
      const options = { name: '', cribs: 1, grand: seed % 2 === 0, tier: TIERS[seed % 3]! };
      const room = openRoom(buildInteriorLayout(seed, 'v', kind, kind, options), true);
      for (const path of roomPaths(room, standingPieces(room))) wanted.add(path);
    }
  }
  expect([...wanted].filter((path) => !drawn.has(path))).toEqual([]);
  // Without this, an empty set of wanted paths would pass the check above.
  expect(wanted.size).toBeGreaterThan(80);
});
