/*
 * Small text maps go through findPath, and the exact points it gives back are compared with tile
 * middles, from open ground to maps with no way at all.
 */
import { describe, expect, it } from 'vitest';
import type { Rect } from '../records/world';
import type { CollisionMap } from '../world/collision';
import { findPath } from './paths';

/** A map drawn in text: one character a tile, # for a wall. */
function mapOf(...lines: string[]): CollisionMap {
  const walls: Rect[] = lines.flatMap((line, y) =>
    [...line].flatMap((mark, x) => (mark === '#' ? [{ x: 32 * x, y: 32 * y, w: 32, h: 32 }] : [])),
  );
  return { tilesX: lines[0]!.length, tilesY: lines.length, structures: [], props: [], walls };
}
const at = (x: number, y: number) => ({ x: 32 * x + 16, y: 32 * y + 16 });

describe('the way through a settlement', () => {
  it('goes straight over open ground', () => {
    expect(findPath(mapOf('......'), at(0, 0), at(5, 0))).toEqual([at(5, 0)]);
    // x 90 and y 3 fall in cell 2, 0, where the walker already stands, so no point is left to
    // visit.
    expect(findPath(mapOf('......'), at(2, 0), { x: 90, y: 3 })).toEqual([]);
  });

  it('turns only where it must, and never squeezes past a corner', () => {
    const map = mapOf('.....', '.###.', '...#.', '...#.');
    // Column 3 is walled below the bar too, so the way runs round by column 0, and only its turns
    // and end are listed.
    expect(findPath(map, at(2, 2), at(4, 3))).toEqual([at(0, 2), at(0, 0), at(4, 0), at(4, 3)]);
    expect(findPath(mapOf('.#', '#.'), at(0, 0), at(1, 1))).toBeNull();
  });

  it('ends beside a goal that is built over, and nowhere when there is no way', () => {
    // The goal's own cell is a wall, so the nearest open cell around it, column 2, takes its
    // place.
    expect(findPath(mapOf('...#'), at(0, 0), at(3, 0))).toEqual([at(2, 0)]);
    expect(findPath(mapOf('..#..'), at(0, 0), at(4, 0))).toBeNull();
    expect(findPath(mapOf('###'), at(0, 0), at(2, 0))).toBeNull();
  });
});
