/*
 * Checks, for bridges lying either way, that a road is drawn onto a bridge close beside it and
 * keeps its line when the bridge is far off.
 */
import { expect, test } from 'vitest';
import { bridgeProp } from '../../rules/world/bridges';
import { roadOf } from './road-lines';

test.each([0, 1])('a road that would pass beside its bridge is led over it (variant %i)', (variant) => {
  const place = (along: number, aside: number) => (variant ? { x: aside, y: along } : { x: along, y: aside });
  const points = Array.from({ length: 81 }, (_, i) => place(24 * i, 516));
  const at = place(960, 500);
  const road = roadOf({ a: 0, b: 1, points }, [bridgeProp(at.x, at.y, variant, 2)]);
  const asideAt = (along: number) => {
    const point = road.points.find((p) => p[variant ? 'y' : 'x'] === along)!;
    return variant ? point.x : point.y;
  };
  // The road runs 16 beside the bridge. At 888 it is 72 from the middle, within the straight 80;
  // at 720 it is 240 away, past the swing's end at 200.
  expect(asideAt(960)).toBe(500);
  expect(asideAt(888)).toBe(500);
  expect(asideAt(720)).toBe(516);

  // Now 216 aside, well over the 24 that still count as crossing.
  const far = place(960, 300);
  expect(roadOf({ a: 0, b: 1, points }, [bridgeProp(far.x, far.y, variant, 2)]).points).toEqual(points);
});
