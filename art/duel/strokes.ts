import { type Canvas, createCanvas } from '@napi-rs/canvas';
import type { Build, Pose, View } from '../figures/rig/index';
import { between, type Point, plus, polygon, radians, times } from '../figures/rig/shape';
import { solve } from '../figures/rig/skeleton';
import { pixelPicture } from '../kit/picture';

/** From the hand to the tip of what is swung. */
const REACH = 70;
const STEPS = 24;

/** Where a cut begins to be seen, as a share of its way, and how deep its round is on the picture. */
const CUTS = {
  high: { from: 0.5, depth: 1 },
  mid: { from: 0.34, depth: 0.5 },
  low: { from: 0.25, depth: 0.62 },
} as const;
export type CutLine = keyof typeof CUTS;

/**
 * The air behind a blade: a pale crescent, thin where the cut came from. `back` is the pose with the weapon drawn back,
 * `through` the one with the cut made.
 */
function crescent(build: Build, line: CutLine, back: Pose, through: Pose, view: View): Point[] {
  const { from, depth } = CUTS[line];
  const [start, end] = [back, through].map((pose) => {
    const { nearArm } = solve(build, pose, view);
    return { hand: nearArm.end, tilt: nearArm.tilt ?? 0 };
  }) as [{ hand: Point; tilt: number }, { hand: Point; tilt: number }];
  // A cut from behind the hip comes round on the viewer's side.
  const first = line === 'mid' ? start.tilt + 360 : start.tilt;
  const rim: Point[] = [];
  const inner: Point[] = [];
  for (let i = 0; i <= STEPS; i++) {
    const t = from + ((1 - from) * i) / STEPS;
    const angle = radians(first + (end.tilt - first) * t);
    const hand = between(start.hand, end.hand, t);
    // The picture shows a level round from the side; it ends in the true direction of the blade.
    const flat = depth + (1 - depth) * t ** 10;
    const along: Point = [Math.cos(angle), Math.sin(angle) * flat];
    rim.push(plus(hand, times(along, REACH)));
    inner.push(plus(hand, times(along, REACH * (1 - 0.34 * (i / STEPS) ** 1.4))));
  }
  return [...rim, ...inner.reverse()];
}

interface Standing {
  at: Point;
  scale: number;
  view: View;
}

/** Lays the crescent behind the finished figure, thin enough for the land to show. */
export function withStroke(
  figure: Canvas,
  build: Build,
  line: CutLine,
  [back, through]: readonly [Pose, Pose],
  { at, scale, view }: Standing,
): Canvas {
  const { width, height } = figure;
  const air = pixelPicture(width, height, (pen) => {
    pen.translate(...at);
    pen.scale(scale, scale);
    pen.fillStyle = '#f4efe0';
    pen.fill(polygon(crescent(build, line, back, through, view)));
  });
  return behind(figure, air, 0.66);
}

/** A darker line where each sole presses on the ground, which holds the figure to any floor. */
export function withTread(figure: Canvas, build: Build, pose: Pose, { at, scale, view }: Standing): Canvas {
  const { width, height } = figure;
  const { nearLeg, farLeg } = solve(build, pose, view);
  const tread = pixelPicture(width, height, (pen) => {
    pen.fillStyle = '#14110f';
    for (const { end } of [farLeg, nearLeg]) {
      const [x, y] = plus(at, times(end, scale));
      pen.beginPath();
      pen.ellipse(x + 4, Math.min(y + 7, height - 4), 19, 3.5, 0, 0, 2 * Math.PI);
      pen.fill();
    }
  });
  return behind(figure, tread, 0.4);
}

function behind(figure: Canvas, layer: Canvas, alpha: number): Canvas {
  const whole = createCanvas(figure.width, figure.height);
  const pen = whole.getContext('2d');
  pen.globalAlpha = alpha;
  pen.drawImage(layer, 0, 0);
  pen.globalAlpha = 1;
  pen.drawImage(figure, 0, 0);
  return whole;
}
