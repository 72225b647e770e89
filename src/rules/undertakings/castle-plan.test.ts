/*
 * Builds castles from fixed seeds and checks them by walking: every open tile must be within reach
 * of the entrance, and one known seed must give exact sizes, places and a final generator state.
 * That known castle then gets a single guard on the spawn point, who is asked about points before
 * and behind him. Repeated updates with a moving intruder in front of him must end in capture.
 */
import { expect, test } from 'vitest';
import { makeSeededRng } from '../base/rng';
import { CASTLE_TILE, findGridPath, floodDistances, generateCastle } from './castle-plan';
import { createWatch, guardSees, infiltrationTier, updateWatch } from './castle-watch';

test('a seed always builds the same castle, and every room of it can be reached', () => {
  for (let seed = 0; seed < 20; seed++) {
    const ward = (37 * seed) % 101;
    const castle = generateCastle(makeSeededRng(seed), ward);
    expect(generateCastle(makeSeededRng(seed), ward)).toEqual(castle);
    const { grid, tilesX, tilesY, spawn, lordPos } = castle;
    const steps = floodDistances(grid, tilesX, tilesY, Math.floor(spawn.x / CASTLE_TILE), tilesY - 2);
    expect(grid.filter((tile, at) => tile !== 0 && steps[at] === -1)).toHaveLength(0);
    expect(findGridPath(grid, tilesX, tilesY, spawn, lordPos)).not.toBeNull();
  }
  // The order of the draws is the castle: whoever changes it moves walls in games that people share by their seed.
  const rng = makeSeededRng(20260728);
  const { tilesX, tilesY, spawn, lordPos, rooms, guards } = generateCastle(rng, 45);
  expect([tilesX, tilesY, rooms.length, guards.length]).toEqual([54, 36, 16, 7]);
  expect([spawn, lordPos, rng.getState()]).toEqual([{ x: 704, y: 1104 }, { x: 1552, y: 272 }, 2460933311]);
});

test('a guard sees what stands before him, feels who stands behind him, and looks through no wall', () => {
  const castle = generateCastle(makeSeededRng(20260728), 45);
  const watch = createWatch(castle, 45);
  const guard = { ...watch.guards[0]!, pos: { ...castle.spawn }, facing: -Math.PI / 2 };
  watch.guards = [guard];
  const { x, y } = castle.spawn;
  expect(guardSees(watch, guard, { x, y: y - 150 })).toBe(true);
  expect(guardSees(watch, { ...guard, facing: Math.PI / 2 }, { x, y: y - 150 })).toBe(false);
  expect(guardSees(watch, { ...guard, facing: Math.PI / 2 }, { x, y: y - 25 })).toBe(true);
  // The point is 25 pixels away and so within close range, but 1104 + 25 = 1129 lies in the bottom
  // wall row, which begins at 1120.
  expect(guardSees(watch, { ...guard, facing: Math.PI / 2 }, { x, y: y + 25 })).toBe(false);

  // At 40 pixels suspicion grows by about 1.07 a second, so these two seconds are about twice what
  // is needed.
  for (let frame = 0; frame < 120; frame++) updateWatch(watch, 1 / 60, { x, y: y - 40 }, true);
  expect(watch.caught).toBe(true);
  expect(infiltrationTier(watch)).toBe('failure');
});
