/** Whether a castle can be passed without a single glance: no watch is so tight that patience does not find a way. */
import { distanceBetween } from '../base/geometry';
import type { Point } from '../records/world';
import { CASTLE, CASTLE_TILE } from './castle-plan';
import { copyGuards, guardSees, NOBODY, updateWatch, type WatchState } from './castle-watch';

/** One goal after the other. */
interface WayPart {
  to: Point;
  reach: number;
}

/** Longer than this nobody waits behind a wall. */
const PATIENCE_S = 180;

const middleOf = (tile: number, tilesX: number): Point => ({
  x: (tile % tilesX) * CASTLE_TILE + CASTLE_TILE / 2,
  y: Math.floor(tile / tilesX) * CASTLE_TILE + CASTLE_TILE / 2,
});

/** Marks the tiles that somebody overlooks now. */
function overlook(watch: WatchState, seen: Uint8Array): void {
  const { map, guards, visionRange } = watch;
  const { grid, tilesX, tilesY } = map;
  seen.fill(0);
  for (const guard of guards) {
    const from = (at: number) => Math.max(0, Math.floor((at - visionRange) / CASTLE_TILE));
    const until = (at: number, most: number) => Math.min(most - 1, Math.floor((at + visionRange) / CASTLE_TILE));
    for (let ty = from(guard.pos.y); ty <= until(guard.pos.y, tilesY); ty++) {
      for (let tx = from(guard.pos.x); tx <= until(guard.pos.x, tilesX); tx++) {
        const tile = ty * tilesX + tx;
        if (grid[tile] === CASTLE.wall || seen[tile]) continue;
        if (guardSees(watch, guard, middleOf(tile, tilesX))) seen[tile] = 1;
      }
    }
  }
}

/** Walks all ways at once, tile by tile, at `pace` pixels a second. */
export function canPassUnseen(before: WatchState, start: Point, parts: readonly WayPart[], pace: number): boolean {
  const watch = { ...before, guards: copyGuards(before.guards) };
  const { grid, tilesX } = watch.map;
  const stepS = CASTLE_TILE / pace;
  const first = Math.floor(start.y / CASTLE_TILE) * tilesX + Math.floor(start.x / CASTLE_TILE);
  let [seen, seenNext] = [new Uint8Array(grid.length), new Uint8Array(grid.length)];
  /** Where one may stand by now, for each part of the way. */
  let places = parts.map(() => new Set<number>());
  let isStartSafe = true;
  overlook(watch, seen);
  for (let passed = 0; passed < PATIENCE_S; passed += stepS) {
    isStartSafe &&= !watch.guards.some((guard) => guardSees(watch, guard, start));
    if (isStartSafe) places[0]!.add(first);
    updateWatch(watch, stepS, NOBODY, false);
    overlook(watch, seenNext);
    const next = parts.map(() => new Set<number>());
    for (const [part, { to, reach }] of parts.entries()) {
      for (const from of places[part]!) {
        for (const tile of [from, from + 1, from - 1, from + tilesX, from - tilesX]) {
          if (grid[tile] === CASTLE.wall || seen[tile] || seenNext[tile]) continue;
          next[part]!.add(tile);
          if (distanceBetween(middleOf(tile, tilesX), to) > reach) continue;
          if (part === parts.length - 1) return true;
          next[part + 1]!.add(tile);
        }
      }
    }
    places = next;
    [seen, seenNext] = [seenNext, seen];
  }
  return false;
}
