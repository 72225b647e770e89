/*
 * Crowds a manor and an inn with twice as many guests as the layout has places of the role 'spot',
 * then checks that no two of those who sit get the same position.
 */
import { expect, test } from 'vitest';
import { makeStandInNpc } from '../../../rules/people/npc-factory';
import { buildInteriorLayout } from '../../../rules/towns/interior/layout';
import { placeInteriorOccupants } from '../../../rules/towns/interior/occupants';
import { openRoom } from '../room';
import { poseAt, seatingOf } from './people';

test('nobody sits in the lap of another when there are more people than seats', () => {
  for (const kind of ['manor', 'inn'] as const) {
    const layout = buildInteriorLayout(7, 'town', kind, kind, { name: kind });
    const seating = seatingOf(openRoom(layout, true));
    const spots = layout.anchors.filter(({ role }) => role === 'spot').length;
    const guests = Array.from({ length: 2 * spots }, (_, i) =>
      makeStandInNpc(`guest-${i}`, 'Mori Heita', 'peasant', 40, 30),
    );
    const places = placeInteriorOccupants(layout, guests);
    const seats = guests.flatMap((npc) => {
      // poseAt returns nothing and fills in this object, so each guest gets a new one.
      const pose = { x: 0, y: 0, isSeated: false, isBack: false };
      poseAt(seating, { npc, pos: places.get(npc.id)!, path: [], leaving: false, moving: false, stuck: 0 }, pose);
      return pose.isSeated ? [`${pose.x} ${pose.y}`] : [];
    });
    // Without sitters the next check would prove nothing: an empty list has no duplicates.
    expect(seats.length).toBeGreaterThan(1);
    expect(new Set(seats).size).toBe(seats.length);
  }
});
