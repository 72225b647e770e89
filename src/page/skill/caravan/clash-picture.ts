/** An attack on the train as it is seen: they run in, blades meet, and some run off again. */
import type { CaravanCover, CaravanRole } from '../../../data/undertakings/caravan';
import { CARAVAN_POSTS, type CaravanSide } from '../../../data/undertakings/caravan-road';
import type { DuelPose } from '../../../rules/looks/duel-sprites';
import type { CaravanSortieResult, CaravanStrikeResult } from '../../../rules/undertakings/caravan';
import { drawStageFigure, type StageFigure, type StageLight, type StagePerson } from '../../stage/people';
import { STAGE } from '../../stage/size';
import { drawArmedFigure } from './blades';
import { COMMANDER, drawCarriedBale, guardPost, HEIGHTS, postedGuards, type RoadCast } from './train-picture';

/**
 * Draws the fights of an escort: the strike on the train, the attackers whom scouts have seen, and
 * the raid on a camp. Nothing is remembered between frames; every pose and place is worked out
 * from the time passed in and from a result that the rules have already settled. `striking` gives
 * the common course of guard, windup and swing, and the others shift its clock or its index so
 * that the fighters do not move as one. Whoever runs is drawn in the ordinary walking body,
 * whoever stands and fights with a drawn blade.
 */
type Ctx = CanvasRenderingContext2D;

/** Seconds after the order: they are here, the blades fall, it is decided, they part. */
export const CLASH = { met: 0.4, blow: 0.62, decided: 0.85, parted: 1.05 } as const;
/**
 * Distance a second for all who run off: half a second after turning, a man is 190 further on.
 */
const FLIGHT_SPEED = 380;
const RUNNING = 16;

/**
 * `dx` is measured towards the opponent, whichever side he is on: 12 is a lunge, -10 a step back.
 * The callers turn it into left or right.
 */
interface Moment {
  pose: DuelPose;
  dx?: number;
}

/** Two cuts side by side must not look like one. */
const LINES = ['high', 'mid', 'low'] as const;

function striking(t: number, i: number): Moment {
  const line = LINES[i % 3]!;
  if (t < CLASH.met) return { pose: `guard-${line}` };
  // Those with an odd index hold the windup 0.05 longer: at 0.64 seconds the first is already
  // cutting while the second still has his blade raised.
  if (t < CLASH.blow + 0.05 * (i % 2)) return { pose: `windup-${line}` };
  return t < CLASH.decided ? { pose: `swing-${line}`, dx: 12 } : { pose: `guard-${line}` };
}

/** How those who stood there fare. */
function defending(outcome: CaravanStrikeResult['band'], t: number, i: number): Moment {
  // A little ahead of the attacker and one line further on: the first defender cuts "mid" from
  // 0.61 seconds, the first attacker "high" from 0.62.
  if (t < CLASH.decided) return striking(t + 0.06, i + 1);
  if (outcome === 'overrun') return { pose: i === 0 ? 'kneel' : 'guard-high', dx: -10 };
  // A scrap gets a second exchange: the clock is set back by 0.45, so the windup returns at 0.85
  // and the next cut falls at about 1.07. The lunge is left out this time.
  if (outcome === 'scrap' && t < 1.35) return { pose: striking(t - 0.45, i).pose };
  return { pose: 'guard-mid' };
}

function drawRunner(ctx: Ctx, figure: StageFigure, t: number, carries: boolean): void {
  drawStageFigure(ctx, { ...figure, step: t * RUNNING });
  if (carries) drawCarriedBale(ctx, figure.x, figure.y - 0.78 * figure.height);
}

const comesFromRight = (side: CaravanSide): boolean => side !== 'rear';

/** Where they meet the post, the first nearest to it. */
function metAt(side: CaravanSide, i: number): readonly [x: number, y: number] {
  const [x, y] = CARAVAN_POSTS[side];
  const row = 12 * (i % 2);
  // Every second one stands 12 lower, so that a row does not hide itself. At the rear, the second
  // waits 74 to the left of the post and 20 below it.
  if (side === 'rear') return [x - 34 - 40 * i, y + 8 + row];
  return side === 'van' ? [x + 24 + 40 * i, y + 6 + row] : [x + 76 + 46 * i, y + row];
}

function drawStrikers(ctx: Ctx, { bandits }: RoadCast, strike: CaravanStrikeResult, t: number, light?: StageLight) {
  const { dir, strength, band } = strike;
  const fromRight = comesFromRight(dir);
  const way = fromRight ? 1 : -1;
  const edge = fromRight ? STAGE.width + 60 : -60;
  // From the last to the first, so that the one nearest to the post is painted over those behind
  // him.
  for (let i = strength - 1; i >= 0; i--) {
    const [x, y] = metAt(dir, i);
    const figure = { ...bandits[i % bandits.length]!, y, height: HEIGHTS.bandit, light, turned: !fromRight };
    if (t < CLASH.met) {
      // On the flank each starts 260 to the right of his own place; at van and rear they come from
      // beyond the edge of the stage, each 40 further out than the one before.
      const from = dir === 'flank' ? x + 260 : edge + way * 40 * i;
      drawRunner(ctx, { ...figure, x: from + (x - from) * (t / CLASH.met) }, t, false);
      continue;
    }
    const falls = band === 'clean' && i === 0;
    if (falls && t > CLASH.decided) {
      drawArmedFigure(ctx, { ...figure, x: x + 18 * way }, t < CLASH.parted ? 'kneel' : 'dead');
    } else if (t < CLASH.parted + 0.06 * i) {
      const { pose, dx = 0 } = striking(t, i);
      drawArmedFigure(ctx, { ...figure, x: x - way * dx }, pose);
    } else {
      // Counted from each one's own moment of leaving, 0.06 apart, so he starts to run exactly
      // where he stood.
      const away = FLIGHT_SPEED * (t - CLASH.parted - 0.06 * i);
      // After an overrun each of them carries a bale; after a scrap those with an even index, so
      // two out of three.
      const robs = band === 'overrun' || (band === 'scrap' && i % 2 === 0);
      drawRunner(ctx, { ...figure, x: x + way * away, turned: fromRight }, t, robs);
    }
  }
}

interface Fighter {
  person: StagePerson;
  x: number;
  y: number;
  height: number;
  /** Stands where they come. */
  meets: boolean;
}

/** A guard who ranges the column runs to the side that calls. */
function fighters({ you, guards }: RoadCast, role: CaravanRole, cover: CaravanCover, strike: CaravanStrikeResult) {
  const { dir, coverHeld } = strike;
  // The defender stands on the train's side of the post and the attackers on the other: at the
  // rear he is at +34 and the first of them at -34.
  const beside = dir === 'rear' ? 34 : -34;
  if (role === 'guard') {
    const side = coverHeld > 0 ? dir : guardPost(cover);
    const [x, y] = CARAVAN_POSTS[side];
    return [{ person: you, x: x + (coverHeld > 0 ? beside : 0), y, height: HEIGHTS.player, meets: coverHeld > 0 }];
  }
  const men: Fighter[] = postedGuards(cover).map(({ side, x, y, index }) => ({
    person: guards[index % guards.length]!,
    x: side === dir ? x + beside : x,
    y,
    height: HEIGHTS.guard,
    meets: side === dir,
  }));
  return [...men, { person: you, ...COMMANDER, height: HEIGHTS.player, meets: false }];
}

export function drawClash(
  ctx: Ctx,
  cast: RoadCast,
  role: CaravanRole,
  cover: CaravanCover,
  strike: CaravanStrikeResult,
  t: number,
  light?: StageLight,
): void {
  const fromRight = comesFromRight(strike.dir);
  let index = 0;
  for (const { person, x, y, height, meets } of fighters(cast, role, cover, strike)) {
    // `index` counts only those who meet the attack, so in an overrun the one who kneels is the
    // first at the threatened side, not the first in the list.
    const { pose, dx = 0 } = meets ? defending(strike.band, t, index++) : { pose: 'guard-mid' as const };
    const figure = { ...person, x: x + (fromRight ? dx : -dx), y, height, light, turned: fromRight };
    drawArmedFigure(ctx, figure, pose);
  }
  drawStrikers(ctx, cast, strike, t, light);
}

const GHOSTS_FROM: Readonly<Record<CaravanSide, number>> = { van: 900, flank: 700, rear: 52 };

/** Where the scouts saw them. */
export function drawScoutedStrike(
  ctx: Ctx,
  { bandits }: RoadCast,
  side: CaravanSide,
  strength: number,
  clock: number,
  light?: StageLight,
): void {
  const toTrain = side === 'rear' ? 44 : -44;
  // At most three are shown, however strong the band is, each 44 closer to the train than the one
  // before; they fade in and out between 0.55 and 0.8.
  for (let i = 0; i < Math.min(3, strength); i++) {
    drawStageFigure(ctx, {
      ...bandits[i % bandits.length]!,
      light,
      x: GHOSTS_FROM[side] + toTrain * i,
      y: CARAVAN_POSTS[side][1] + 8 + 8 * (i % 2),
      height: HEIGHTS.ghost,
      turned: side === 'rear',
      alpha: 0.675 + 0.125 * Math.sin(4 * clock),
    });
  }
}

/** The raid on their camp: out of the dark, one cut, and then they run or you do. */
const RAID = { there: 0.6, blow: 0.85, decided: 1.1 } as const;
/**
 * The raid takes one bandit for each of these places without wrapping round, so the cast must have
 * at least three.
 */
const RAIDED = [
  { x: 690, y: 578 },
  { x: 770, y: 594 },
  { x: 838, y: 580 },
] as const;

export function drawRaid(
  ctx: Ctx,
  { you, guards, bandits }: RoadCast,
  { result }: CaravanSortieResult,
  t: number,
  light?: StageLight,
): void {
  const flees = t > RAID.decided;
  const since = Math.max(0, t - RAID.decided);
  for (const [i, { x, y }] of RAIDED.entries()) {
    const figure = { ...bandits[i]!, x, y, height: HEIGHTS.bandit, light };
    // A raid that is thrown back found them awake: they wait in guard and then strike, on a clock
    // 0.15 behind.
    if (result === 'repulsed') drawArmedFigure(ctx, figure, t < RAID.there ? 'guard-mid' : striking(t - 0.15, i).pose);
    else if (flees && i === 0 && result === 'bloodied') drawArmedFigure(ctx, figure, since < 0.25 ? 'kneel' : 'dead');
    else if (flees) drawRunner(ctx, { ...figure, x: x + FLIGHT_SPEED * since, turned: true }, t, false);
    // They were not looking.
    else drawStageFigure(ctx, { ...figure, turned: i !== 1 && t < RAID.there });
  }
  const raiders = [
    { person: you, from: 180, to: 560, y: 604, height: HEIGHTS.player },
    { person: guards[0]!, from: 90, to: 440, y: 586, height: HEIGHTS.guard },
  ];
  for (const [i, { person, from, to, y, height }] of raiders.entries()) {
    // Held at 1, so that after 0.6 seconds the raiders stay at `to`. At 0.3 seconds you are
    // halfway, at 370.
    const run = Math.min(1, t / RAID.there);
    const figure = { ...person, x: from + (to - from) * run, y, height, light, turned: true };
    if (t < RAID.there) drawRunner(ctx, figure, t, false);
    else if (flees && result === 'repulsed') {
      drawRunner(ctx, { ...figure, x: figure.x - FLIGHT_SPEED * since, turned: false }, t, false);
    } else if (t < RAID.blow) drawArmedFigure(ctx, figure, i === 0 ? 'windup-high' : 'windup-mid');
    else drawArmedFigure(ctx, figure, flees ? 'guard-mid' : i === 0 ? 'swing-high' : 'swing-mid');
  }
}

/** All moments in which somebody stands with a drawn blade. */
export const CLASH_POSES = [
  ...(['guard', 'windup', 'swing'] as const).flatMap((act) => LINES.map((line) => `${act}-${line}` as const)),
  'kneel',
  'dead',
] as const satisfies readonly DuelPose[];
