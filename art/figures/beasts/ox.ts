/*
 * Describes a draught ox as a set of measures and a handful of painting callbacks that a rig for
 * beasts can use. The body callbacks place things relative to the points handed to them, such as
 * chest, rump and neck, while heights of the shafts are measured from the ground, with up being
 * negative. The cart's two shafts are split between the layer behind the animal and the one on top
 * of it, which puts the ox between them. Within each callback later strokes cover earlier ones, so
 * the order of the calls matters.
 */
import { Path2D } from '@napi-rs/canvas';
import { INK, light, mix, shadow } from '../../kit/palette';
import { oval, type Point, plus } from '../rig/shape';
import { eye, hoof } from './kinds';
import type { Beast } from './rig';

const path = (d: string) => new Path2D(d);
const COAT = '#6e4a36';
const HORN = '#d9cba6';
const ROPE = '#b8452f';
const WOOD = '#8a6a45';

/** Height of the shafts of a cart, in the units of the rig. */
const SHAFT = 64;

/** A draught ox between the shafts of its cart, which it has behind it. */
export const OX: Beast = {
  frame: {
    withers: 122,
    croup: 121,
    length: 80,
    chest: 32,
    flank: 28,
    rump: 26,
    legs: [13, 8, 5.6],
    neck: { length: 38, angle: 12, from: 25, to: 16 },
    head: 44,
  },
  coat: COAT,
  socks: shadow(COAT, 0.4),
  paintFoot: hoof(8, '#241c1a'),
  paintTail: (brush) => {
    brush.line(
      [
        [0, -8],
        [-7, 6],
        [-6, 44],
      ],
      shadow(COAT, 0.25),
      4,
    );
    // The tuft starts at 40, above the end of the tail at 44, so no gap shows between them.
    brush.form(path('M-10 40 Q-13 54 -7 64 Q0 54 -2 40Z'), '#2e2420', { shade: 0, lit: 1 });
  },
  // The far shaft is drawn 7 units higher than the near one, darker and thinner, so that it reads
  // as further away.
  paintBehind: (brush, { chest, rump }) => {
    brush.bar(
      [
        [rump[0] - 50, -SHAFT - 7],
        [chest[0] + 40, -SHAFT - 9],
      ],
      shadow(WOOD, 0.35),
      4,
    );
  },
  paintOn: (brush, { back, chest, rump, neck, body }) => {
    // A spot on the withers from which pad, arch, strap and rope are all measured; moving it moves
    // the harness as a whole.
    const [x, y]: Point = [chest[0] - 14, chest[1] - 34];
    brush.within(body, () => {
      // The fold of skin under the neck, and the hip bone.
      const crease = mix(COAT, INK, 0.5);
      for (const dx of [4, 13])
        brush.line([plus(neck, [dx, 14]), plus(neck, [dx + 7, 24]), plus(neck, [dx + 4, 36])], crease, 1.3);
      brush.line([plus(rump, [-8, -24]), plus(rump, [4, -17]), plus(rump, [8, -6])], light(COAT, 0.2), 1.6);
      // Straps of the harness.
      brush.line([plus(rump, [-30, -12]), plus(back, [0, -20]), [x, y + 10]], ROPE, 3);
    });
    // Drawn after the clipping to the body has ended, so the collar may cross the outline of the
    // neck.
    brush.line([plus(neck, [-8, -24]), plus(neck, [4, 2]), plus(neck, [-2, 34])], ROPE, 3.4);
    // A pad on the withers, and on it the arch that bears the shafts.
    brush.form(
      path(
        `M${x - 20} ${y + 1} Q${x} ${y + 5} ${x + 21} ${y + 3} L${x + 23} ${y + 22} Q${x} ${y + 29} ${x - 22} ${y + 21}Z`,
      ),
      '#3f5878',
      { shade: 3, lit: 1.6 },
    );
    brush.bar(
      [
        [x - 16, y + 9],
        [x - 11, y - 3],
        [x + 12, y - 3],
        [x + 17, y + 10],
      ],
      WOOD,
      6,
    );
    brush.bar(
      [
        [rump[0] - 50, -SHAFT],
        [chest[0] + 46, -SHAFT - 2],
      ],
      WOOD,
      5,
    );
    // Runs from the lower edge of the pad to just below the near shaft, and comes after it so that
    // the rope lies over the wood.
    brush.line(
      [
        [x + 2, y + 26],
        [x + 5, -SHAFT - 8],
        [x + 3, -SHAFT + 5],
      ],
      ROPE,
      3.4,
    );
  },
  paintHead: (brush) => {
    // The far horn comes first, so that the skull covers its root; the near ear and horn come last
    // for the opposite reason.
    brush.form(path('M0 -15 Q-4 -30 11 -36 Q17 -37 21 -33 Q9 -29 9 -14Z'), shadow(HORN, 0.25), { shade: 0, lit: 0 });
    brush.form(path('M-14 -14 Q-2 -20 10 -15 L33 -9 Q44 -7 45 2 Q45 11 36 12 L26 10 Q16 18 2 17 L-14 12Z'), COAT, {
      shade: 3,
      lit: 1.6,
      line: 0,
    });
    // The head was filled without an outline. This line goes over brow, muzzle and jaw but leaves
    // the back edge open, where the head passes into the neck.
    brush.line(
      [
        [10, -15],
        [33, -9],
        [45, -3],
        [44, 9],
        [36, 12],
        [26, 10],
        [14, 17],
        [0, 17],
      ],
      mix(COAT, INK, 0.7),
      1.4,
    );
    brush.fill(path('M34 -8.4 Q44 -7 45 2 Q45 11 36 12 L31 10 Q28 0 34 -8.4Z'), '#c3ab8c');
    brush.fill(oval([41.6, -1], 1.8, 2.4), INK);
    brush.line(
      [
        [43, 7],
        [34, 7.4],
      ],
      INK,
      1.3,
    );
    // The halter, and the ring in the nose.
    brush.line(
      [
        [30, -9],
        [28, 1],
        [29, 10],
      ],
      ROPE,
      2.2,
    );
    brush.line(
      [
        [28, 2],
        [10, 8],
        [-6, 12],
      ],
      ROPE,
      1.8,
    );
    // Both ends stop at the muzzle and only the bend stands out beyond it, so the ring seems to go
    // through the nose.
    brush.line(
      [
        [43, 2],
        [48, 6],
        [43, 8],
      ],
      '#c9a24b',
      1.8,
    );
    brush.form(path('M-7 -9 Q-20 -15 -27 -6 Q-20 2 -8 -1Z'), shadow(COAT, 0.2), { shade: 1.4, lit: 1.2 });
    brush.form(path('M-5 -13 Q-13 -30 2 -39 Q9 -42 14 -38 Q2 -31 5 -14Z'), HORN, { shade: 2, lit: 1 });
    brush.fill(path('M2 -39 Q9 -42 14 -38 Q8 -36 5 -33Z'), '#4a3d34');
    eye(brush, [13, -5.4], 2.4);
    brush.line(
      [
        [9, -9],
        [14, -9],
        [18, -6],
      ],
      mix(COAT, INK, 0.7),
      1.5,
    );
  },
};
