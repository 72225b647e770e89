/*
 * Checks walking on a map of 320 x 320 pixels that is empty until a case adds walls or props.
 * Positions are the centre of the walker's box, so limits show up 10 pixels away sideways.
 */
import { describe, expect, it } from 'vitest';
import type { MapProp } from '../records/world';
import { type CollisionMap, isWalkable, moveWithCollision } from './collision';

const map = (over: Partial<CollisionMap> = {}): CollisionMap => ({
  tilesX: 10,
  tilesY: 10,
  structures: [],
  props: [],
  ...over,
});

describe('walking', () => {
  it('keeps the walker inside the map', () => {
    expect(moveWithCollision({ x: 5, y: 50 }, -1, 0, map())).toEqual({ x: 10, y: 50 });
    expect(moveWithCollision({ x: 305, y: 50 }, 20, 0, map())).toEqual({ x: 310, y: 50 });
  });

  it('slides along a wall, and may touch but not enter it', () => {
    const walled = map({ walls: [{ x: 110, y: 0, w: 10, h: 320 }] });
    // At x 105 the box would reach 115, inside the wall, so the sideways part is dropped and the
    // downward part still counts.
    expect(moveWithCollision({ x: 100, y: 100 }, 5, 5, walled)).toEqual({ x: 100, y: 105 });
    expect(isWalkable({ x: 100, y: 100 }, walled)).toBe(true);
    expect(isWalkable({ x: 100.1, y: 100 }, walled)).toBe(false);
  });

  it('is stopped by solid things only', () => {
    // Centred on (100, 100), where the walker stands.
    const at = (kind: string): MapProp => ({ kind, x: 90, y: 90, w: 20, h: 20 });
    expect(isWalkable({ x: 100, y: 100 }, map({ props: [at('well')] }))).toBe(false);
    expect(isWalkable({ x: 100, y: 100 }, map({ props: [at('tree'), at('unheard-of')] }))).toBe(true);
  });

  // The deck reaches 96 pixels from the bridge's centre at 160, whatever the prop's own size, so
  // 256 is the last dry point and 257 is wet.
  it.each([
    { variant: undefined, on: { x: 256, y: 160 }, off: { x: 257, y: 160 } },
    { variant: 1, on: { x: 160, y: 256 }, off: { x: 160, y: 257 } },
  ])('crosses water on the planks of a bridge (variant $variant)', ({ variant, on, off }) => {
    const water: MapProp = { kind: 'water', x: 0, y: 0, w: 320, h: 320 };
    const bridge: MapProp = { kind: 'bridge', x: 150, y: 150, w: 20, h: 20, variant };
    const river = map({ props: [water, bridge] });
    expect(isWalkable(on, river)).toBe(true);
    expect(isWalkable(off, river)).toBe(false);
    // A road lifts the block of water just as planks do.
    expect(isWalkable(off, { ...river, isRoad: ({ x, y }) => x === off.x && y === off.y })).toBe(true);
    // Planks excuse water only; a rock on the deck still blocks.
    expect(isWalkable(on, map({ props: [water, bridge, { kind: 'rock', x: on.x, y: on.y, w: 5, h: 5 }] }))).toBe(false);
  });
});
