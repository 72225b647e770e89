import { expect, test } from 'vitest';
import { distanceBetween } from '../base/geometry';
import type { Point } from '../records/world';
import { findGridPath } from './castle-plan';
import {
  beginCastleRun,
  type CastleRun,
  goalOf,
  type InfiltrationObjective,
  runTier,
  standingOfRun,
  stepCastleRun,
} from './castle-run';

const FRAME = 1 / 60;
const LONGEST_S = 120;

/** Holds the keys that lead to a place, turn by turn. */
function walkTo(run: CastleRun, goal: Point): void {
  const { grid, tilesX, tilesY } = run.map;
  const turns = findGridPath(grid, tilesX, tilesY, run.you, goal)!;
  const wasReturning = run.isReturning;
  for (let left = LONGEST_S / FRAME; left > 0 && turns[0] && !run.end; left--) {
    const [dx, dy] = [turns[0].x - run.you.x, turns[0].y - run.you.y];
    const held = { left: dx < -2, right: dx > 2, up: dy < -2, down: dy > 2 };
    if (Object.values(held).some(Boolean)) stepCastleRun(run, held, FRAME);
    else turns.shift();
    if (run.isReturning !== wasReturning) return;
  }
}

test('every errand ends where it should, and whoever is led out comes along', () => {
  const errands: (InfiltrationObjective | undefined)[] = [undefined, 'documents', 'sabotage', 'rescue', 'escape'];
  for (const objective of errands) {
    for (let seed = 1; seed < 6; seed++) {
      const run = beginCastleRun(seed, 17 * seed, objective);
      run.watch.guards = [];
      walkTo(run, goalOf(run));
      expect(run.isReturning).toBe(objective !== undefined);
      if (objective && objective !== 'escape') {
        expect(run.end).toBeNull();
        walkTo(run, goalOf(run));
      }
      const standing = { left: false, right: false, up: false, down: false };
      for (let wait = 0; wait < 120 && !run.end; wait++) stepCastleRun(run, standing, FRAME);
      expect([objective, seed, run.end, runTier(run)]).toEqual([objective, seed, 'reached', 'critical-success']);
      if (objective === 'rescue') expect(distanceBetween(run.courier, run.map.spawn)).toBeLessThan(71);
    }
  }
});

test('whoever returns to a castle is where he was, as nearly found out as before', () => {
  const run = beginCastleRun(3, 60, 'rescue');
  const { guards } = run.watch;
  run.watch.guards = [];
  walkTo(run, goalOf(run));
  run.watch.guards = guards;
  const onward = { left: false, right: false, up: true, down: false };
  for (let n = 0; n < 60; n++) stepCastleRun(run, onward, FRAME);
  run.watch.suspicion = 0.4;
  const again = beginCastleRun(3, 60, 'rescue', JSON.parse(JSON.stringify(standingOfRun(run))));
  for (const night of [run, again]) for (let n = 0; n < 60; n++) stepCastleRun(night, onward, FRAME);
  expect(again).toEqual(run);

  const elsewhere = beginCastleRun(4, 90, 'rescue', standingOfRun(run));
  expect(elsewhere.you).toEqual(elsewhere.map.spawn);
});
