/** The drills of the dojo: breath under the falls, and the blade among bamboo. */
import { expect, test } from 'vitest';
import { cleanBreaths, gradeBreath, isBreathLost, meanBreath, ringAt } from './falls';
import { CUTTER_X, cutStalk, type Grove, nearestStalk, plantGrove, stalkAt, stepGrove } from './grove';

// Rings from 68 to 88 lie within 10 of 78, and 46 and 110 are exactly 32 off, so both limits
// belong to the better grade. Even the open ring of 300 is 'shallow', because gradeBreath never
// answers 'miss'.
test.each([
  [78, 'perfect'],
  [68, 'perfect'],
  [88, 'perfect'],
  [46, 'good'],
  [110, 'good'],
  [45, 'shallow'],
  [111, 'shallow'],
  [300, 'shallow'],
] as const)('a breath held at a ring of %i is %s', (ring, grade) => expect(gradeBreath(ring)).toBe(grade));

test('a breath that nobody holds is lost when the ring has closed', () => {
  expect(ringAt(0)).toBe(300);
  // At 1.68 s the ring is about 3.5 wide, at 1.69 s about 1.8, which is below the closing limit of
  // 2.
  expect([1.68, 1.69].map(isBreathLost)).toEqual([false, true]);
  expect(meanBreath(['perfect', 'good', 'shallow', 'miss'])).toBeCloseTo(0.5);
  expect(cleanBreaths(['perfect', 'good', 'shallow', 'miss'])).toBe(2);
});

const FRAME_S = 1 / 60;

/**
 * Passes the same time as `dt` and `played`, so the clock of the game runs along with the
 * movement.
 */
function wait(grove: Grove, seconds: number): void {
  for (let t = 0; t < seconds; t += FRAME_S) stepGrove(grove, FRAME_S, FRAME_S);
}

function begun(toughness: number): Grove {
  const grove = plantGrove(15, toughness);
  // Just past the countdown of 1.6 s; before that cutStalk answers null.
  wait(grove, 1.65);
  return grove;
}

test('the blade goes to the nearest stalk that stands, and an empty place is not cut', () => {
  const grove = begun(1);
  const cut: (number | null)[] = [];
  for (let n = 0; n < 6; n++) {
    cut.push(nearestStalk(grove));
    grove.stalks[cut[n]!]!.standing = false;
  }
  // Stalks 2 and 3 stand 71.04 to either side of 480, and the other pairs mirror each other too.
  // An exact tie would go to the lower place, so this order rests on rounding in the sums of
  // `plant`, and rewriting them can change it.
  expect(cut).toEqual([3, 2, 4, 1, 0, 5]);
  expect([nearestStalk(grove), cutStalk(grove, 3), grove.count]).toEqual([null, null, 0]);
});

test('a finger chooses the stalk that it touches, and the ground means the nearest', () => {
  const grove = begun(1);
  // Stalk 0 stands at 124.8 and reaches from 318 to 568, so x 140 is within 34 of it. At y 100 the
  // finger is too high, and x 200 is more than 34 from stalks 0 and 1.
  expect(stalkAt(grove, { x: 140, y: 400 })).toBe(0);
  expect(stalkAt(grove, { x: 140, y: 100 })).toBe(3);
  expect(stalkAt(grove, { x: 200, y: 400 })).toBe(3);
});

test('cuts count only while time runs, one at a time', () => {
  const grove = plantGrove(15, 1);
  // A minute of movement with nothing played leaves the countdown where it was.
  stepGrove(grove, 60, 0);
  expect([grove.phase, cutStalk(grove, 3)]).toEqual(['countdown', null]);
  wait(grove, 1.65);
  expect([cutStalk(grove, 3), cutStalk(grove, 2)]).toEqual(['felled', null]);
  expect(grove.facing).toBe(1);
  // Outlasts the cooldown of 0.14 s that refused the second cut above.
  wait(grove, 0.15);
  expect([cutStalk(grove, 2), grove.facing, grove.count]).toEqual(['felled', -1, 2]);
  wait(grove, 15);
  expect([grove.phase, cutStalk(grove, 3), grove.count]).toEqual(['done', null, 2]);
});

test('a thick stalk takes as many cuts as it is tough, and stands whole again after it fell', () => {
  const grove = begun(2.4);
  const cuts = [0, 0].map(() => {
    const cut = cutStalk(grove, 4);
    wait(grove, 0.15);
    return cut;
  });
  expect(cuts).toEqual(['notched', 'felled']);
  // With the 0.15 s waited after the felling cut this makes 0.75 s, more than the 0.7 s of
  // regrowth.
  wait(grove, 0.6);
  expect(grove.stalks[4]).toMatchObject({ standing: true, hp: 2 });
  expect(grove.stalks[4]!.x).toBeGreaterThan(CUTTER_X);
});

test('a run ends with a pause, but the best one is remembered', () => {
  const grove = begun(1);
  for (const place of [3, 2, 4]) {
    cutStalk(grove, place);
    wait(grove, 0.3);
  }
  expect(grove.run).toBe(3);
  // Together with the 0.3 s after the last cut this exceeds the pause of 1.3 s, so the run drops
  // to 0 and the next cut makes it 1.
  wait(grove, 1.2);
  cutStalk(grove, 0);
  expect([grove.run, grove.bestRun, grove.count]).toEqual([1, 3, 4]);
});
