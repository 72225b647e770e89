/*
 * Walks a player over small made-up lands and checks where the walk ends and what is left of its
 * goal. `walk` calls `travelStep` again and again, and both position and travel state change in
 * place, so a second walk in a test goes on from where the first stopped. The plain land grants
 * each step in full; the wall and the mountain replace one function of it each.
 */
import { expect, test } from 'vitest';
import type { Point, WorldNode } from '../records/world';
import { headForNode, headForPoint, startTravel, type Terrain, travelStep, type WorldTravel } from './travel';

const town: WorldNode = {
  villageId: 'v1',
  name: 'Sabae',
  archetype: 'post-town',
  lordId: 'house',
  isCapital: false,
  isCastleSeat: false,
  pos: { x: 1000, y: 500 },
};

const plain: Terrain = {
  nodes: [town],
  move: (from, dx, dy) => ({ x: from.x + dx, y: from.y + dy }),
  isMountain: () => false,
};

/** Walks until a settlement is entered or the seconds are over. */
function walk(travel: WorldTravel, position: Point, terrain: Terrain, seconds: number): string | undefined {
  for (let t = 0; t < seconds; t += 0.02) {
    const entered = travelStep(travel, position, terrain, 140, 0.02);
    if (entered) return entered.villageId;
  }
  return undefined;
}

test('walking slantwise is no faster, and keys call off a tapped goal', () => {
  const travel = startTravel();
  const position = { x: 0, y: 0 };
  headForPoint(travel, { x: -900, y: 0 });
  travel.right = travel.down = true;
  walk(travel, position, plain, 1);
  // Precision -1 allows 5 pixels either way, room for one step of 2.8 more than a second holds.
  expect(Math.hypot(position.x, position.y)).toBeCloseTo(140, -1);
  expect(travel.target).toBeNull();
});

test('a settlement just left is not entered again before the player has been outside', () => {
  const travel = startTravel();
  const position = { x: 1000, y: 510 };
  travel.left = true;
  expect(walk(travel, position, plain, 0.2)).toBeUndefined();
  // About 420 pixels west, far enough out of reach for `mayWalkIn` to turn on before the way back.
  expect(walk(travel, position, plain, 3)).toBeUndefined();
  travel.left = false;
  travel.right = true;
  expect(walk(travel, position, plain, 5)).toBe('v1');
});

test('a journey to a settlement ends inside or before its gate, as asked', () => {
  for (const enters of [true, false]) {
    const travel = startTravel();
    headForNode(travel, 'v1', enters);
    expect(walk(travel, { x: 600, y: 500 }, plain, 5)).toBe(enters ? 'v1' : undefined);
    expect(travel.targetVillageId).toBeNull();
  }
});

test('a wall ends a walk after a moment, and a diagonal step slides along it', () => {
  const walled: Terrain = { ...plain, move: (from, dx, dy) => ({ x: Math.min(50, from.x + dx), y: from.y + dy }) };
  const travel = startTravel();
  const position = { x: 0, y: 0 };
  // At the wall the goal is still 350 across and some 26 down, so a step of 2.8 slides about 0.2:
  // under a tenth, which counts as pushing.
  headForPoint(travel, { x: 400, y: 30 });
  walk(travel, position, walled, 2);
  expect(travel.target).toBeNull();
  travel.right = travel.down = true;
  walk(travel, position, walled, 1);
  expect(position.x).toBe(50);
  expect(position.y).toBeGreaterThan(90);
});

test('nobody walks into a mountain, but whoever stands in one can leave it', () => {
  const mountain: Terrain = { ...plain, isMountain: (x) => x > 100 && x < 300 };
  const outside = { x: 0, y: 0 };
  const travel = startTravel();
  travel.right = true;
  walk(travel, outside, mountain, 3);
  // Steps of 2.8 come to 98; the next would end at 100.8, inside, and is refused.
  expect(outside.x).toBeLessThanOrEqual(100);
  const inside = { x: 200, y: 0 };
  walk(travel, inside, mountain, 3);
  expect(inside.x).toBeGreaterThanOrEqual(300);
});
