/*
 * Checks the division into rooms by exact tiles and pixels, and the routes through the resulting
 * doorways. Small plans are laid out directly; the palace comes from the full builder and serves
 * both the doorway and the route tests.
 */
import { describe, expect, it } from 'vitest';
import { buildInteriorLayout } from './layout';
import { planRoomStrips, routeThroughDoors } from './plans';

const palace = buildInteriorLayout(1, 'capital', 'manor', 'manor', { name: 'Palace', grand: true });

describe('rooms side by side', () => {
  it('share the width, the first getting what is left over, and open to what they face', () => {
    const bedroom = { type: 'bedroom' } as const;
    const plan = planRoomStrips(14, 10, [
      { h: 3, rooms: [bedroom, bedroom, bedroom] },
      { h: 4, rooms: [{ type: 'living' }] },
    ]);
    // Of 12 inner tiles two go to partitions. The other 10 make three rooms of 3, and the first
    // gets the tile left over.
    expect(plan.rooms.map((room) => [room.tx, room.tw])).toEqual([
      [1, 4],
      [6, 3],
      [10, 3],
      [1, 12],
    ]);
    expect(plan.gaps.map((gap) => gap.x / 32)).toEqual([2, 6, 10]);
  });

  it('have a doorway between them where the front door opens', () => {
    const plan = planRoomStrips(14, 8, [{ h: 6, rooms: [{ type: 'living', w: 5 }, { type: 'bedroom' }] }]);
    // The partition stands in column 6 behind the 5 given tiles. Its opening takes rows 3 and 4 of
    // 1 to 6, leaving a piece of wall on either side.
    expect(plan.gaps).toEqual([{ x: 6 * 32, y: 3 * 32, w: 32, h: 64 }]);
    expect(plan.walls).toHaveLength(2);
  });
});

it('gives the palace a hall with doorways to all its rooms', () => {
  // The audience room's doorway comes first, then the left wing and the right, each from back to
  // front.
  expect(palace.gaps.map(({ x, y }) => [x, y])).toEqual([
    [512, 256],
    [480, 320],
    [480, 480],
    [480, 640],
    [576, 352],
    [576, 608],
  ]);
});

describe('the way from room to room', () => {
  const bath = { x: 100, y: 700 };
  const banquet = { x: 900, y: 400 };
  const door = palace.paths.exit;

  it('leads out of one doorway and in at the other', () => {
    const way = routeThroughDoors(palace, bath, banquet);
    expect(way).toHaveLength(5);
    // Bath side of its doorway, middle of the hall twice, banquet side, goal.
    expect(way.map((point) => point.x)).toEqual([464, 544, 544, 624, 900]);
  });

  it('is straight within a room and needs one doorway from the hall', () => {
    expect(routeThroughDoors(palace, bath, { x: 120, y: 650 })).toEqual([{ x: 120, y: 650 }]);
    // The front door lies in the hall, which is not listed as a room, so there is no doorway to
    // leave by.
    expect(routeThroughDoors(palace, door, banquet)).toHaveLength(3);
  });
});
