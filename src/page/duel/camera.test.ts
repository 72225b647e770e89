import { expect, it } from 'vitest';
import type { DuelPhase } from '../../rules/combat/duel-bout';
import { createCamera, follow, scrollAlong, seenAt } from './camera';

/** The nearest and farthest that two fighters stand, at both ends of the ground and in its middle. */
const PLACES = [
  [70, 142],
  [70, 520],
  [530, 870],
  [664, 736],
  [1258, 1330],
  [900, 1330],
] as const;

it.each(['entry', 'fight', 'choice', 'beat'] as const satisfies readonly DuelPhase[])(
  'keeps both fighters in the picture: %s',
  (phase) => {
    for (const [shown, height] of [
      [1.5, 640],
      [0.4, 760],
    ] as const) {
      const camera = createCamera(220);
      camera.height = height;
      for (const [left, right] of [...PLACES, ...PLACES.toReversed()]) {
        for (let frame = 0; frame < 240; frame++) {
          scrollAlong(camera, left, right);
          follow(camera, left, right, phase, shown, 1 / 60);
        }
        expect(seenAt(camera, left, 600)[0]).toBeGreaterThan(40);
        expect(seenAt(camera, right, 600)[0]).toBeLessThan(920);
        // The head of a grown person, under the names.
        expect(seenAt(camera, left, 600 - 176)[1]).toBeGreaterThan(90);
      }
    }
  },
);
