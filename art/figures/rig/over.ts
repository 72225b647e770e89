/*
 * Paints what a figure wears over its clothes. paintOver picks a painter by the kind of the piece;
 * that painter takes the body's measures from girth, builds an outline and fills it through the
 * brush. Most drawing happens inside brush.at(hips, lean), where the hips are the origin and the
 * shoulders lie at minus the trunk length. Shapes made with placed or skirt are already in the
 * figure's own space, so they are filled outside that call. paintShoulderPlate and outerSleeve
 * stand apart from paintOver because they concern the arms.
 */
import { Path2D } from '@napi-rs/canvas';
import { INK, light, mix } from '../../kit/palette';
import type { Brush } from './brush';
import { type Cloth, paintCrest, paintPrint } from './cloth';
import type { Over } from './dress';
import { paintTrain, skirt } from './legs';
import { band, heading, inside, merge, type Point, placed, plus, polygon, times, without } from './shape';
import type { Limb, Skeleton } from './skeleton';
import { girth, trunkShape } from './trunk';

/**
 * Narrows the union to the variant of one kind, so a painter can take apart the fields of its own
 * garment and the compiler refuses a kind that does not exist.
 */
type Of<K extends Over['kind']> = Extract<Over, { kind: K }>;

/** A loose garment from the shoulders to the hem, open in front. */
function paintCoat(brush: Brush, skeleton: Skeleton, { cloth, hem, cord, trim }: Of<'coat'>): void {
  const { hips, lean, build, fromBehind } = skeleton;
  const g = girth(skeleton);
  // The trunk is modelled around the hips and must be moved and tilted before it can merge with
  // the skirt, which comes from the skeleton already in place.
  const upper = placed(trunkShape(g, build.belly, 2), hips, lean);
  const whole = merge([upper, skirt(skeleton, hem, 3.5)]);
  // Left and right edge of the front opening, wider for a floor-length coat. With a middle of 0
  // and a shorter hem, a is -2 and b is 7, so the gap runs from -3 to 7 at the hips and from -8 to
  // 12 at its foot.
  const [a, b] = [g.middle - 2, g.middle + (hem === 'floor' ? 12 : 7)];
  const gap = polygon([
    [a + 3, -g.length - 8],
    [b - 4, -g.length - 8],
    [b - 2, -g.length + 12],
    [b, 0],
    [b + 5, 110],
    [a - 6, 110],
    [a - 1, 0],
  ]);
  // A back view shows unbroken cloth. The gap starts 8 above the shoulder line, so the cut runs
  // out through the neck and leaves no bridge of cloth there.
  const shape = fromBehind ? whole : without(whole, placed(gap, hips, lean));
  const { colour, crest } = cloth;
  // The shape is filled in figure space, so the print needs its own origin at the hips; the angle
  // of 0 keeps the pattern upright while the body leans. Without a print no callback is passed.
  brush.form(shape, colour, {
    shade: 5,
    lit: 1.8,
    surface: cloth.print && (() => brush.at(hips, 0, () => paintPrint(brush, cloth))),
  });
  if (hem === 'floor') paintTrain(brush, shape, trim ?? light(colour, 0.25));
  brush.at(hips, lean, () => {
    const edge = trim ?? light(colour, 0.25);
    if (fromBehind) {
      brush.line(
        [
          [g.middle, -g.length + 2],
          [g.middle, 10],
          [g.middle - 1, 26],
        ],
        mix(colour, INK, 0.5),
        1.2,
      );
      brush.line(
        [
          [-g.top * 0.36, -g.length - 3],
          [0, -g.length + 2],
          [g.top * 0.4, -g.length - 3],
        ],
        edge,
        3,
      );
      // The return after this crest skips the front edge, the chest crest and the cord.
      if (crest) paintCrest(brush, [g.middle, -g.length + 13], crest, colour, 4.4);
      return;
    }
    brush.line(
      [
        [-g.top * 0.3, -g.length - 4],
        [a + 1, -g.length + 14],
        [a - 1.5, 4],
      ],
      edge,
      2.8,
    );
    if (crest) paintCrest(brush, [-g.top * 0.5, -g.length + 13], crest, colour, 3);
    // The cord sags by 4 towards the centre of the gap, and its tail starts 1 above the lowest
    // point so that the strokes join. For edges at -2 and 7 that centre is 2.5.
    if (cord) {
      brush.line(
        [
          [a, -22],
          [(a + b) / 2, -18],
          [b, -22],
        ],
        cord,
        1.8,
      );
      brush.line(
        [
          [(a + b) / 2, -19],
          [(a + b) / 2 - 1, -8],
        ],
        cord,
        1.8,
      );
    }
  });
}

/** The stiff sleeveless vest of formal dress, with shoulders like wings. */
function paintWings(brush: Brush, skeleton: Skeleton, { cloth }: Of<'wings'>): void {
  const { hips, lean, fromBehind } = skeleton;
  const { top: w, middle: m, length: t } = girth(skeleton);
  // Cloth without a crest still gets one here through this default, whereas paintCoat leaves it
  // out.
  const { colour, crest = '#efe6d2' } = cloth;
  const surface = cloth.print && (() => paintPrint(brush, cloth));
  brush.at(hips, lean, () => {
    if (fromBehind) {
      brush.form(
        new Path2D(
          `M${-w - 11} ${-t + 7} L${-w * 0.4} ${-t - 4} H${w * 0.4} L${w + 11} ${-t + 7} L${w * 0.7} -9 H${-w * 0.7}Z`,
        ),
        colour,
        { shade: 4, surface },
      );
      paintCrest(brush, [m, -t + 13], crest, colour, 4);
      return;
    }
    // The front is two separate panels. Their inner edges are m + 3 and m at the waist but m + 5
    // and m - 4 higher up, so the slit between them widens from 3 to about 9.
    brush.form(
      new Path2D(`M${w * 0.4} ${-t - 4} L${w + 8} ${-t + 4} L${w * 0.8} -9 L${m + 3} -9 L${m + 5} ${-t + 12}Z`),
      colour,
      { shade: 2, surface },
    );
    brush.form(
      new Path2D(
        `M${-w * 0.3} ${-t - 5} L${-w - 13} ${-t + 5} L${-w - 2} ${-t + 22} L${-w * 0.8} -9 L${m} -9 L${m - 4} ${-t + 10}Z`,
      ),
      colour,
      { shade: 4, surface },
    );
    paintCrest(brush, [-w * 0.45, -t + 13], crest, colour, 3.2);
  });
}

function paintApron(brush: Brush, skeleton: Skeleton, { colour, bib }: Of<'apron'>): void {
  const { hips, lean, fromBehind } = skeleton;
  const g = girth(skeleton);
  // From behind, the apron is just its ties: a cord round the waist, a knot and, with a bib, two
  // straps that meet at the knot.
  if (fromBehind) {
    brush.at(hips, lean, () => {
      brush.line(
        [
          [-g.waist, -10],
          [0, -8],
          [g.waist, -10],
        ],
        colour,
        2.6,
      );
      brush.form(new Path2D(`M${g.middle - 5} -12 H${g.middle + 5} V-5 H${g.middle - 5}Z`), colour, { shade: 1 });
      if (bib)
        for (const x of [-1, 1])
          brush.line(
            [
              [x * g.top * 0.5, -g.length - 1],
              [g.middle, -10],
            ],
            colour,
            2.6,
          );
    });
    return;
  }
  // Keeps the part of a knee-length skirt to the right of a slanted edge. The angle of 0 lets that
  // edge hang from the hips even when the trunk leans, and the limits of 60 and 90 lie far out to
  // leave the other side and the hem to the skirt's own outline.
  const lap = inside(
    skirt(skeleton, 'knee', 1),
    placed(
      polygon([
        [g.middle - 15, -14],
        [60, -14],
        [60, 90],
        [g.middle - 19, 90],
      ]),
      hips,
      0,
    ),
  );
  brush.form(lap, colour, { shade: 4, lit: 1.6 });
  brush.at(hips, lean, () => {
    if (bib) {
      brush.form(
        new Path2D(`M${g.middle - 9} ${-g.length + 12} H${g.middle + 7} L${g.waist} -8 H${g.middle - 14}Z`),
        colour,
        { shade: 3 },
      );
      brush.line(
        [
          [g.middle - 8, -g.length + 12],
          [-g.top * 0.3, -g.length - 4],
        ],
        colour,
        2.4,
      );
      brush.line(
        [
          [g.middle + 6, -g.length + 12],
          [g.top * 0.5, -g.length - 3],
        ],
        colour,
        2.4,
      );
    }
    // Lies over the foot of the bib at -8, so it has to come after it.
    brush.line(
      [
        [-g.waist, -9],
        [0, -7],
        [g.waist, -9],
      ],
      mix(colour, INK, 0.4),
      2.6,
    );
  });
}

/** A monk's patched stole over the left shoulder. */
function paintStole(brush: Brush, skeleton: Skeleton, { cloth }: Of<'stole'>, leftIsNear: boolean): void {
  const { hips, lean, fromBehind, build } = skeleton;
  const { top: w, waist, length: t } = girth(skeleton);
  const side = leftIsNear ? -1 : 1;
  // The shoulder changes sides when the figure turns its back: with the left side near, x is -1
  // from the front and 1 from behind. Multiplying by x mirrors the whole drape.
  const x = fromBehind ? -side : side;
  // Cuts a slanting sash out of the trunk, from shoulder x to the opposite hip. It is not placed,
  // so it must be filled inside brush.at.
  const shape = inside(
    trunkShape(girth(skeleton), build.belly, 1),
    polygon([
      [x * w * 1.2, -t - 8],
      [x * w * 0.05, -t - 8],
      [-x * (waist + 12), -18],
      [-x * (waist + 12), 8],
      [x * w * 0.4, 8],
      [x * w * 1.3, -t * 0.5],
    ]),
  );
  brush.at(hips, lean, () => {
    brush.form(shape, cloth.colour, { shade: 4, lit: 1.6 });
    brush.within(shape, () => {
      const seam = cloth.ink ?? light(cloth.colour, 0.35);
      // The outermost seam at the shoulder is the innermost at the hip, which keeps the three from
      // crossing.
      for (const k of [-8, 3, 14])
        brush.line(
          [
            [x * w - x * k, -t - 6],
            [-x * (waist + k), 4],
          ],
          seam,
          1.2,
        );
      // These seams drop by 6 towards the shoulder that carries the stole, whichever side that is.
      for (const y of [-t + 12, -t + 26])
        brush.line(
          [
            [-w - 4, y],
            [w + 4, y + x * 6],
          ],
          seam,
          1.2,
        );
    });
  });
}

function paintStraw(brush: Brush, skeleton: Skeleton): void {
  const { hips, lean } = skeleton;
  const { top: w, length: t } = girth(skeleton);
  const colour = '#b3935a';
  brush.at(hips, lean, () => {
    const points: Point[] = [
      [-w * 0.5, -t - 5],
      [-w - 7, -t + 8],
    ];
    // Thirteen points make the ragged hem, odd ones low and even ones high. With w at 20 they lie
    // 5 apart from -30 to 30, the first at y -3 and the second near 5.9. The sine depends on i
    // alone, so the edge is the same at each drawing.
    for (let i = 0; i <= 12; i++)
      points.push([-w - 10 + ((w * 2 + 20) * i) / 12, (i & 1 ? 4 : -3) + Math.sin(i * 1.9) * 2]);
    points.push([w + 6, -t + 8], [w * 0.5, -t - 5]);
    const cape = polygon(points);
    brush.form(cape, colour, { shade: 5, lit: 2 });
    brush.within(cape, () => {
      // Stalks fan out: number -7 goes from x -9.8 at the neck to -23.8 at the hem.
      for (let i = -7; i <= 7; i++)
        brush.line(
          [
            [i * 1.4, -t - 6],
            [i * 2.4, -t * 0.5],
            [i * 3.4, 4],
          ],
          i & 1 ? mix(colour, INK, 0.42) : light(colour, 0.3),
          1.1,
        );
      brush.line(
        [
          [-w - 8, -t + 12],
          [0, -t + 17],
          [w + 8, -t + 12],
        ],
        mix(colour, INK, 0.5),
        1.4,
      );
    });
  });
}

/** The cords that hold back the sleeves for work or a fight. */
function paintCords(brush: Brush, skeleton: Skeleton, { colour }: Of<'cords'>): void {
  const { hips, lean, fromBehind } = skeleton;
  const { top: w, length: t, middle: m } = girth(skeleton);
  brush.at(hips, lean, () => {
    const loop = (points: Point[]) => brush.line(points, colour, 2.6);
    // On the back both loops pass through one point and form a cross; in front each stays round
    // its own shoulder.
    if (fromBehind) {
      loop([
        [-w, -t + 3],
        [m, -t + 16],
        [w * 0.9, -t + 29],
      ]);
      loop([
        [w, -t + 3],
        [m, -t + 16],
        [-w * 0.9, -t + 29],
      ]);
    } else {
      loop([
        [-w * 0.5, -t - 1],
        [-w * 0.2, -t + 14],
        [-w, -t + 25],
      ]);
      loop([
        [w * 0.7, -t + 1],
        [w * 0.6, -t + 12],
        [w, -t + 20],
      ]);
    }
  });
}

/** Rows of lacquered plates with their lacing. */
function plates(brush: Brush, from: number, to: number, lacquer: string, lace: string): void {
  // Rows stop before to: from -3 to 60 gives nine, the last at 53. The lines run 70 to either side
  // whatever the body's width, so this belongs in the surface of a form.
  for (let y = from; y < to; y += 7) {
    brush.line(
      [
        [-70, y],
        [70, y],
      ],
      mix(lacquer, INK, 0.6),
      1.3,
    );
    for (let x = -60; x < 60; x += 5)
      brush.line(
        [
          [x, y + 1.6],
          [x, y + 5],
        ],
        lace,
        1.5,
      );
  }
}

function paintArmour(brush: Brush, skeleton: Skeleton, { lacquer, lace, skirt: flaps }: Of<'armour'>): void {
  const { hips, lean, build } = skeleton;
  const g = girth(skeleton);
  if (flaps) {
    // The flaps go first so that the chest plate overlaps their top.
    const lap = inside(skirt(skeleton, 'thigh', 3), band(hips[1] - 9, 400));
    brush.form(lap, lacquer, {
      shade: 4,
      lit: 1.4,
      // The flaps are in figure space, so plates needs the origin set at the hips; the chest is
      // already inside brush.at and calls it directly.
      surface: () => brush.at(hips, 0, () => plates(brush, -3, 60, lacquer, lace)),
    });
    brush.within(lap, () => {
      for (const x of [-9, 3, 13])
        brush.line([plus(hips, [x * 0.9, -6]), plus(hips, [x * 1.4, 40])], mix(lacquer, INK, 0.85), 1.8);
    });
  }
  brush.at(hips, lean, () => {
    // Removes the trunk above a shallow curve. The control point lies 15 below the shoulder line,
    // but the curve itself sinks to just 10, against 5 at its ends.
    const chest = without(
      trunkShape(g, build.belly, 1.5),
      new Path2D(`M-80 ${-g.length - 20} H80 V${-g.length + 5} Q${g.middle} ${-g.length + 15} -80 ${-g.length + 5}Z`),
    );
    brush.form(chest, lacquer, { shade: 4, lit: 1.6, surface: () => plates(brush, -g.length + 15, 4, lacquer, lace) });
    // Straps bridge the part that was cut away, from the shoulder line down onto the plate.
    for (const x of [-0.55, 0.62])
      brush.line(
        [
          [x * g.top, -g.length],
          [x * g.top * 0.95, -g.length + 12],
        ],
        lace,
        3,
      );
  });
}

/** The plate that hangs over an armoured man's upper arm. */
export function paintShoulderPlate(brush: Brush, { root, joint }: Limb, { lacquer, lace }: Of<'armour'>): void {
  // The plate turns with the arm by means of two directions instead of brush.at. For an arm
  // straight down, along is [0, 1] and across is [-1, 0].
  const along = heading(root, joint);
  const across: Point = [-along[1], along[0]];
  const corner = (a: number, b: number) => plus(root, plus(times(across, a), times(along, b)));
  const shape = polygon([corner(-9, -7), corner(9, -7), corner(10.5, 20), corner(-10.5, 20)]);
  brush.form(shape, lacquer, { shade: 3, lit: 1.6 });
  brush.within(shape, () => {
    for (const y of [0, 7, 14]) {
      // Reaches 12 to each side, past the plate's widest 10.5, and is trimmed by within.
      brush.line([corner(-12, y), corner(12, y)], mix(lacquer, INK, 0.6), 1.3);
      for (let x = -8; x <= 8; x += 4) brush.line([corner(x, y + 1.6), corner(x, y + 5)], lace, 1.4);
    }
  });
}

/**
 * leftIsNear matters to the stole alone, which hangs from one particular shoulder.
 */
export function paintOver(brush: Brush, skeleton: Skeleton, over: Over, leftIsNear: boolean): void {
  switch (over.kind) {
    case 'coat':
      paintCoat(brush, skeleton, over);
      break;
    case 'wings':
      paintWings(brush, skeleton, over);
      break;
    case 'apron':
      paintApron(brush, skeleton, over);
      break;
    case 'stole':
      paintStole(brush, skeleton, over, leftIsNear);
      break;
    case 'straw':
      paintStraw(brush, skeleton);
      break;
    case 'cords':
      paintCords(brush, skeleton, over);
      break;
    case 'armour':
      paintArmour(brush, skeleton, over);
      break;
  }
}

/** The sleeve the viewer sees: that of the outermost garment that has one. */
export function outerSleeve(over: readonly Over[] = []): { cloth: Cloth; sleeve: Of<'coat'>['sleeve'] } | undefined {
  // Searching from the end means that the list must run from the innermost garment to the
  // outermost. For a sleeved coat, armour and a sleeveless coat, the first is returned; without a
  // sleeved coat the result is undefined.
  return over.findLast((piece): piece is Of<'coat'> => piece.kind === 'coat' && piece.sleeve !== 'none');
}
