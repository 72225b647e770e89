/** A line of people from the ditch to a burning roof: a bucket goes down it with every clean stroke, and the fire shrinks. */
import { HEAVE_WORTH } from '../../../rules/hands/heaving';
import { layLand } from '../../stage/backdrop';
import { stagePerson } from '../../stage/cast';
import { drawGroundShadow, drawStagePerson, type StagePerson } from '../../stage/people';
import { STAGE, type StageFit } from '../../stage/size';
import { GROUND, type HeaveView } from './heave-picture';

type Ctx = CanvasRenderingContext2D;

const STREET = 'duel-bg/street.png';
const HEIGHT = 138;
/**
 * A sprite key holding `-f` gives a woman, any other a man. The four are made once, when the
 * module loads, and each frame draws the same ones.
 */
const HELPERS = ['peasant-f', 'peasant-m', 'peasant-f2', 'peasant-m2'].map((spriteKey) =>
  stagePerson({ name: '', gender: spriteKey.includes('-f') ? 'female' : 'male', role: 'peasant', spriteKey }),
);

export const bucketLinePictures = (): string[] => [STREET, ...HELPERS.map(({ keys }) => `characters/${keys[0]}.png`)];

/** Seconds of a bucket from the first hand to the last. */
const PASSED_S = 0.9;
const HAND = 62;
/** The roof on the right, along which it burns: it rises by half a pixel for each to the right. */
const ROOF = { left: 760, right: 960, y: 280 } as const;
const TONGUE = 8;

/**
 * `left` is the share of the fire still burning; it sets the reach and strength of the glow as
 * well as the height of the flames. Glow first, then the three colours from tallest to shortest,
 * so the pale core ends up in front.
 */
function drawFire(ctx: Ctx, left: number): void {
  const time = performance.now() / 1000;
  const glow = ctx.createRadialGradient(880, 250, 20, 880, 250, 180 + 330 * left);
  glow.addColorStop(0, `rgba(255,150,60,${0.25 + 0.4 * left})`);
  glow.addColorStop(1, 'rgba(255,110,40,0)');
  ctx.fillStyle = glow;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  for (const [colour, share] of [
    ['#c2411f', 1],
    ['#ee8a34', 0.66],
    ['#fbd777', 0.34],
  ] as const) {
    ctx.fillStyle = colour;
    for (let x = ROOF.left; x < ROOF.right; x += TONGUE) {
      const sway = Math.sin(7 * time + 0.19 * x) + Math.sin(11 * time - 0.47 * x);
      // `sway` stays between -2 and 2, so the bracket runs from 18 to 122 and a flame cannot turn
      // negative. Rounding to steps of 4 keeps it blocky: at rest with the whole fire left, 70
      // becomes 72.
      const height = 4 * Math.round(((70 + 26 * sway) * left * share) / 4);
      // The foot follows the slope of the roof in steps of 4, and the extra `6 * share` reaches
      // below it so that no gap shows.
      ctx.fillRect(x, ROOF.y - 4 * Math.round((x - ROOF.left) / 8) - height, TONGUE, height + 6 * share);
    }
  }
}

function drawBucket(ctx: Ctx, x: number, y: number): void {
  ctx.fillStyle = '#3a2618';
  ctx.fillRect(x - 12, y - 2, 24, 22);
  ctx.fillStyle = '#a9773f';
  ctx.fillRect(x - 10, y, 20, 18);
  ctx.fillStyle = '#5c3c22';
  ctx.fillRect(x - 10, y + 10, 20, 3);
  ctx.fillStyle = '#9cc4d4';
  ctx.fillRect(x - 8, y, 16, 4);
}

export function drawBucketLine(ctx: Ctx, view: HeaveView, person: StagePerson, { seen }: StageFit): void {
  const { grades, load, reps, since } = view;
  layLand(ctx, STREET, 92, [580, 634]);
  ctx.fillStyle = 'rgba(16,20,46,0.62)';
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  // Measured from the part of the stage that is seen, so the whole line fits a narrow screen. With
  // all of a 960 stage in view it runs from 70 to 890, and the people stand 190 apart.
  const [from, to] = [(STAGE.width - seen) / 2 + 70, (STAGE.width + seen) / 2 - 70];
  // Three of five buckets' worth leaves 0.4 of the fire; the floor of 0.08 keeps a small flame
  // even when all is done.
  drawFire(ctx, Math.max(0.08, 1 - load / reps));
  // The player has to stay third: the dropped bucket below is placed at two gaps from the start.
  const line = [HELPERS[0]!, HELPERS[1]!, person, HELPERS[2]!, HELPERS[3]!];
  const apart = (to - from - 60) / (line.length - 1);
  for (const [i, one] of line.entries()) {
    drawGroundShadow(ctx, from + apart * i, GROUND, 22, 5);
    drawStagePerson(ctx, one, from + apart * i, GROUND, HEIGHT, true);
  }
  const last = grades.at(-1);
  // Before the first stroke `since` may be infinite; the cap turns that into 1, and the bucket
  // waits with the first helper.
  const way = Math.min(1, since / PASSED_S);
  const isPassed = last !== undefined && HEAVE_WORTH[last] > 0;
  // A late one is dropped before the player's feet.
  if (last === 'miss') drawBucket(ctx, from + apart * 2 + 34, GROUND - 20);
  if (isPassed && way < 1) {
    // Four arcs, one for each gap between hands: the lift is 0 at each person and 14 pixels
    // halfway, as at `way` 0.125.
    const swing = 14 * Math.abs(Math.sin(way * (line.length - 1) * Math.PI));
    drawBucket(ctx, from + way * (to - from - 60), GROUND - HAND - swing);
  } else drawBucket(ctx, from + 26, GROUND - HAND);
}
