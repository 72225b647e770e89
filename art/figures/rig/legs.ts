/*
 * Paints what a figure wears and shows below the sash: feet, legs, trousers and the lower part of
 * the robe. It works from a solved skeleton, in which y grows downwards and the floor is near 0,
 * and cuts cloth off at GROUND. A leg is built up in layers from the foot outwards. The robe takes
 * two steps: `skirt` works out one shape around both legs, and `paintSkirt` fills that shape and
 * draws the folds and edges inside it.
 */
import type { Path2D } from '@napi-rs/canvas';
import { INK, light, mix, shadow } from '../../kit/palette';
import type { Brush } from './brush';
import { paintPrint } from './cloth';
import type { Dress, Hem } from './dress';
import {
  band,
  between,
  blob,
  type Circle,
  heading,
  inside,
  merge,
  type Point,
  placed,
  plus,
  polygon,
  times,
  tube,
  wrap,
} from './shape';
import type { Limb, Skeleton } from './skeleton';

const STRAW = '#c2a05c';

/** Cloth and staffs never reach lower than this. */
export const GROUND = 0.5;

function paintFoot(brush: Brush, { view }: Skeleton, { end, angle }: Limb, dress: Dress, skin: string): void {
  // The foot gets shorter as the figure turns to the viewer, but never below 0.45 of its length.
  // At a turn of -26 the cosine is 0.9, which puts the toe at about 10.9 and the heel at -5.9.
  const run = Math.max(0.45, Math.abs(Math.cos((view.turn * Math.PI) / 180)));
  const { feet, socks } = dress;
  const [heel, toe] = [-5.5 * run - 1, 11 * run + 1];
  brush.at(end, -angle, () => {
    const foot = blob([
      [heel, -4],
      [heel + 1, -6],
      [4, -5],
      [toe - 1, 0.4],
      [toe + 0.6, 4.4],
      [heel - 0.6, 4.4],
    ]);
    brush.form(foot, socks ?? skin, { shade: 1.5, lit: 0 });
    if (feet === 'bare') return;
    if (feet === 'slippers') {
      brush.form(
        polygon([
          [2, -1],
          [toe + 1, 1],
          [toe + 1.6, 5.4],
          [heel - 1, 5.4],
          [heel - 0.6, 2.6],
          [1, 2.6],
        ]),
        '#1e1a1c',
        { shade: 0 },
      );
      return;
    }
    // Whatever is neither bare, slippers nor clogs gets a sole of straw.
    const clog = feet === 'clogs';
    const sole = clog ? '#8a6a45' : STRAW;
    brush.fill(
      polygon([
        [heel - 1.4, 3.2],
        [toe + 1.6, 3.2],
        [toe + 1.4, 5.8],
        [heel - 1.2, 5.8],
      ]),
      sole,
    );
    brush.line(
      [
        [heel - 1.4, 3.1],
        [toe + 1.4, 3.1],
      ],
      mix(sole, INK, 0.75),
      0.9,
    );
    brush.line(
      [
        [toe * 0.2, -4],
        [toe * 0.6, -0.4],
      ],
      clog ? '#8c3b2e' : '#8a6a45',
      1.5,
    );
  });
}

/** Where hems end between hip (0) and sole (1). */
const HEMS: Record<Hem, number> = { hips: 0.16, thigh: 0.3, knee: 0.5, shin: 0.74, ankle: 0.95, floor: 1 };

/** How far a sudden movement throws a hem from its place. */
const thrown = (sweep: number): Point => [-sweep * 0.34, -Math.abs(sweep) * 0.14];

/** The edge of a wide trouser leg that lags behind the foot. */
const trailing = ({ sweep }: Skeleton, { joint, end }: Limb, r: number): Path2D =>
  inside(
    wrap([
      { at: joint, r },
      { at: plus(end, [0, -6]), r },
      { at: plus(end, plus(thrown(sweep), [0, -4])), r: r * 0.3 },
    ]),
    band(-400, GROUND),
  );

export function paintLeg(brush: Brush, skeleton: Skeleton, limb: Limb, dress: Dress, skin: string): void {
  const { legs } = dress;
  const { build } = skeleton;
  const k = build.limb;
  const { root, joint, end } = limb;
  // Compared by identity: pass the skeleton's own limb, since a copy of the far leg would be
  // painted in the light tones of the near one.
  const back = limb === skeleton.farLeg;
  const tone = (colour: string) => (back ? shadow(colour, 0.3) : colour);
  const bare = inside(
    tube([
      { at: root, r: 8.5 * k },
      { at: joint, r: 5.6 * k },
      { at: between(joint, end, 0.4), r: 5.4 * k },
      { at: end, r: 3.6 * k },
    ]),
    band(-400, GROUND),
  );
  // The foot goes first so that the leg, and then any cloth, overlaps the ankle.
  paintFoot(brush, skeleton, limb, dress, tone(skin));
  brush.form(bare, tone(legs.cut === 'bare' || legs.cut === 'short' ? skin : legs.colour), { shade: 2.4 });
  if (legs.gaiters) {
    const shin = tube([
      { at: between(joint, end, 0.22), r: 6 * k },
      { at: between(joint, end, 0.5), r: 6 * k },
      { at: between(joint, end, 0.98), r: 4.4 * k },
    ]);
    brush.form(shin, tone(legs.gaiters), { shade: 2.4 });
    for (const t of [0.3, 0.88]) {
      const at = between(joint, end, t);
      brush.line(
        [
          [at[0] - 5 * k, at[1]],
          [at[0] + 5 * k, at[1] + 1],
        ],
        mix(legs.gaiters, INK, 0.6),
        1.2,
      );
    }
  }
  if (legs.cut === 'hose' || legs.cut === 'bare') return;

  // Radii at the hip, at the knee and at the lower end. For gathered trousers the last is small,
  // because they close tightly just below the knee.
  const wide = { hakama: [12.5, 13, 13.5], short: [11, 10, 10], gathered: [12, 12.5, 7] }[legs.cut] as [
    number,
    number,
    number,
  ];
  const g = build.hips / 12;
  let cloth: Path2D;
  if (legs.cut === 'hakama') {
    const shin = heading(joint, end);
    // The angle by which the hem is turned to stay square to the shin: 0 for a shin that goes
    // straight down, about 37 degrees for one heading [-0.6, 0.8]. The tube runs 8 past the ankle
    // so that this cut goes through cloth of full width instead of a rounded end.
    const fold = (Math.atan2(-shin[0], shin[1]) * 180) / Math.PI;
    cloth = inside(
      tube([
        { at: root, r: wide[0] * g },
        { at: joint, r: wide[1] * g },
        { at: plus(end, times(shin, 8)), r: wide[2] * g },
      ]),
      inside(placed(band(-400, -1), end, fold), band(-400, GROUND)),
    );
    if (skeleton.sweep) cloth = merge([cloth, trailing(skeleton, limb, 9 * g)]);
  } else if (legs.cut === 'short') {
    cloth = tube([
      { at: root, r: wide[0] * g },
      { at: between(root, joint, 0.95), r: wide[1] * g * 0.9 },
    ]);
  } else {
    cloth = tube([
      { at: root, r: wide[0] * g },
      { at: joint, r: wide[1] * g },
      { at: between(joint, end, 0.35), r: wide[2] * g },
    ]);
  }
  brush.form(cloth, tone(legs.colour), {
    shade: 5,
    lit: 1.6,
    surface: legs.print && (() => brush.at(root, 0, () => paintPrint(brush, legs))),
  });
  const crease = mix(tone(legs.colour), INK, 0.55);
  brush.within(cloth, () => {
    const pleats = legs.cut === 'hakama' ? [-0.45, 0.15, 0.65] : [0.2];
    for (const p of pleats) {
      // The offsets grow from 10 to 15 to 20 on the way down, so pleats fan out. With `g` at 1 the
      // outermost goes from 6.5 at the hip to 13 at the foot, just inside the radius of 13.5.
      brush.line([plus(root, [p * 10 * g, 4]), plus(joint, [p * 15 * g, 0]), plus(end, [p * 20 * g, 4])], crease, 1.3);
    }
  });
}

/** Feet further apart than this pull a long robe off the rear leg. */
const LUNGE = 58;

/** The part of a robe below the sash: one cloth around both legs. */
export function skirt(skeleton: Skeleton, hem: Hem, ease = 0): Path2D {
  const { build, hips, nearLeg, farLeg } = skeleton;
  const fall = HEMS[hem];
  const lunges = fall > HEMS.knee && Math.abs(nearLeg.end[0] - farLeg.end[0]) > LUNGE;
  // Figures face towards greater x here, so the foot with the smaller x is the rear one.
  const rear = nearLeg.end[0] < farLeg.end[0] ? nearLeg : farLeg;
  const loose = { hips: 3, thigh: 3, knee: 2, shin: 1, ankle: 0, floor: 4 }[hem] + ease;
  const rounds: Circle[] = [{ at: plus(hips, [0, -2]), r: build.hips + 1.5 + ease }];
  let lowest = -Infinity;
  for (const leg of [nearLeg, farLeg]) {
    const { root, joint, end } = leg;
    const drop = lunges && leg === rear ? HEMS.knee + 0.12 : fall;
    const sole = plus(end, [0, 6]);
    // Where the knee lies on the scale of HEMS, from hip (0) to sole (1). With the hip 80 above
    // the sole and the knee 40, it is 0.5; an ankle hem of 0.95 then ends 0.9 of the way down the
    // shin, 4 above the sole. The lower bounds here and below keep a folded leg from dividing by
    // zero.
    const knee = (joint[1] - root[1]) / Math.max(1, sole[1] - root[1]);
    rounds.push({ at: plus(root, [0, 0]), r: build.hips - 1 + ease });
    // Over folded legs a long robe lies on the floor.
    const folded = drop >= HEMS.knee && joint[1] > end[1] - 14;
    // The hem ends above the knee, so the shin adds nothing to the shape. A thigh hem of 0.3 with
    // the knee at 0.5 ends 0.6 of the way down the thigh.
    if (drop <= knee && !folded) {
      rounds.push({ at: between(root, joint, Math.max(0.2, drop / Math.max(0.1, knee))), r: 10 + loose });
      lowest = Math.max(lowest, rounds.at(-1)!.at[1]);
      continue;
    }
    const low = between(joint, sole, Math.min(1, Math.max(0, (drop - knee) / Math.max(0.1, 1 - knee))));
    // A long robe hangs from the hips: a knee only just shows through it.
    const hanging = !folded && drop >= HEMS.shin;
    rounds.push({ at: joint, r: (hanging ? 6.4 * build.limb : 9.5) + ease }, { at: low, r: 9.5 + loose });
    if (skeleton.sweep) rounds.push({ at: plus(low, thrown(skeleton.sweep)), r: 5 + loose });
    lowest = Math.max(lowest, folded ? GROUND : low[1]);
  }
  // The train: a round behind the rearmost heel that reaches below the floor and is cut flat
  // there. A lunge has pulled the robe up, so it gets none.
  if (hem === 'floor' && !lunges) {
    const heel = Math.min(nearLeg.end[0], farLeg.end[0]);
    rounds.push({ at: [heel - 9 - ease, GROUND - 4], r: 7 });
  }
  // The circles bulge below their centres; cutting at the lowest centre gives a level hem at the
  // intended height, and never below the floor.
  return inside(wrap(rounds), band(-400, Math.min(lowest, GROUND)));
}

/** The padded edge of a robe that trails on the floor. */
export function paintTrain(brush: Brush, shape: Path2D, colour: string): void {
  const edge = inside(shape, band(GROUND - 5, GROUND));
  brush.form(edge, colour, { shade: 1.4, lit: 0, line: 1 });
}

/**
 * `shape` is expected to come from `skirt` for the same skeleton, since the folds are placed from
 * its hips and feet and clipped to the shape.
 */
export function paintSkirt(brush: Brush, skeleton: Skeleton, { robe, under = [] }: Dress, shape: Path2D): void {
  const { hips, nearLeg, farLeg, fromBehind } = skeleton;
  brush.form(shape, robe.colour, {
    shade: 6,
    lit: 1.8,
    surface: robe.print && (() => brush.at(hips, 0, () => paintPrint(brush, robe))),
  });
  const crease = mix(robe.colour, INK, 0.55);
  const feet = between(nearLeg.end, farLeg.end, 0.5);
  brush.within(shape, () => {
    // No overlap of the robe shows from the back, so a single fold is enough. The return leaves
    // only this callback; a floor-length robe still gets its train.
    if (fromBehind) {
      brush.line([plus(hips, [-3, 4]), plus(between(hips, feet, 0.5), [-4, 0]), plus(feet, [-3, 10])], crease, 1.3);
      return;
    }
    const front: Point = [Math.max(nearLeg.end[0], farLeg.end[0]) + 3, feet[1] + 10];
    under.forEach((colour, i) => {
      // The first layer lies furthest out and is painted first: two layers stand at 4.8 and 2.4
      // from the robe's edge. At 2.6 wide the strips overlap slightly and leave no gap.
      const x = (under.length - i) * 2.4;
      brush.line(
        [plus(hips, [8 + x, 0]), plus(between(hips, front, 0.5), [2.5 + x, 0]), plus(front, [x, 0])],
        colour,
        2.6,
      );
    });
    brush.line([plus(hips, [8, 0]), plus(between(hips, front, 0.5), [3.5, 0]), front], crease, 1.5);
    brush.line([plus(hips, [-4, 8]), plus(between(hips, feet, 0.5), [-4, 0]), plus(feet, [-5, 10])], crease, 1.2);
  });
  // The train takes the colour of the layer next to the robe's edge, or a lighter tone of the robe
  // when nothing is worn under it.
  if (robe.hem === 'floor') paintTrain(brush, shape, under.at(-1) ?? light(robe.colour, 0.3));
}
