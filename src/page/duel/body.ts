/** One fighter as the eye follows him: weight in every step, and the picture that fits the moment. */
import type { CutLine } from '../../data/combat/cut-lines';
import type { ArenaLayout } from '../../data/combat/duel-arenas';
import { arenaDepthScale, arenaRowY, type Footing } from '../../rules/combat/arena-projection';
import type { DuelAct, DuelFighter } from '../../rules/combat/duel-bout';
import { type DuelPose, duelPoseKey, GUARDS } from '../../rules/looks/duel-sprites';
import { actLeanShear } from '../kit/character-motion';
import { type BeastPose, type Garb, garbFor, shapeOf, type Wardrobe } from './wardrobe';

type Ctx = CanvasRenderingContext2D;

export interface Body {
  readonly fighter: DuelFighter;
  readonly wardrobe: Wardrobe;
  readonly feet: Footing;
  /** The place on the flat ground that is shown; it follows the true one as flesh follows a blow. */
  x: number;
  z: number;
  act: DuelAct;
  /** Time of the fight since the act began. */
  since: number;
  garb: Garb | undefined;
  /** How far he stands upright, as a share of his height: blows meet him there. */
  upright: number;
  /** What was worn when he fell. */
  falling: Garb | undefined;
  /** Left of a leap through the air. */
  leapT: number;
  /** True seconds since a blade struck or stopped this one. */
  struckFor: number;
  /** The guard on which a blade was just caught, and how long it is still shown, in time of the fight. */
  caughtOn: CutLine | null;
  caughtT: number;
  /** Running from the field. */
  isAway: boolean;
  /** Where he was a moment ago, the latest first, while he moves faster than the eye. */
  readonly trail: { x: number; y: number }[];
  trailT: number;
}

export const createBody = (wardrobe: Wardrobe): Body => {
  const { fighter } = wardrobe;
  return {
    fighter,
    wardrobe,
    feet: { x: fighter.x, y: 0, scale: 1 },
    x: fighter.x,
    z: fighter.z,
    act: fighter.act,
    since: 0,
    garb: undefined,
    upright: 1,
    falling: undefined,
    leapT: 0,
    struckFor: STRUCK_S,
    caughtOn: null,
    caughtT: 0,
    isAway: false,
    trail: Array.from({ length: TRAIL }, () => ({ x: 0, y: 0 })),
    trailT: TRAIL_FADES_S,
  };
};

/** Shares of the way that are caught up in a second. */
const PACE = { along: 30, around: 13, leap: 9 } as const;
export const LEAP_S = 0.3;
const LEAP_HEIGHT = 120;
/** From the stance to the ground. */
const FALL_S = 0.42;

/** Whoever is struck turns pale for a blink, and trembles as long as time stands still. */
const STRUCK_S = 0.3;
const PALE_S = 0.034;

/** Who lunges takes more room than he is given on the flat ground: both make some. */
const ROOM = { standing: 78, lunging: 116, bound: 152, beast: 40 } as const;

export const lunges = ({ act, actT, actDuration }: DuelFighter): boolean =>
  act === 'swing' || act === 'parried' || (act === 'recover' && actT > 0.45 * actDuration);

/** How far each of the two is drawn away from the other; with `isBound` one blade has stopped the other between them. */
export function spread(a: DuelFighter, b: DuelFighter, isBound: boolean): number {
  const room = isBound ? ROOM.bound : lunges(a) || lunges(b) ? ROOM.lunging : ROOM.standing;
  const wanted = room + (b.spec.beast ? ROOM.beast : 0);
  return Math.max(0, wanted - Math.abs(a.x - b.x)) / 2;
}

const FLIGHT_SPEED = 430;
/** Seconds on one foot. */
const STRIDE_S = 0.13;

const TRAIL = 3;
const TRAIL_EVERY_S = 0.035;
const TRAIL_FADES_S = 0.3;

const isSwift = ({ act }: DuelFighter, leapT: number): boolean => act === 'step' || leapT > 0;

function leaveTrail(body: Body, step: number): void {
  const { trail, feet, fighter, leapT } = body;
  const isFresh = isSwift(fighter, leapT);
  body.trailT += step;
  if (!isFresh || body.trailT < TRAIL_EVERY_S) return;
  const isFirst = body.trailT >= TRAIL_FADES_S;
  const last = trail.pop()!;
  trail.unshift(last);
  last.x = feet.x;
  last.y = feet.y - heightInLeap(body);
  if (isFirst) for (const place of trail) Object.assign(place, last);
  body.trailT = 0;
}

/** Pale shapes behind somebody who was just there. */
export function drawAfterimages(ctx: Ctx, { garb, trail, trailT, feet, fighter, leapT }: Body): void {
  if (!garb || trailT >= TRAIL_FADES_S || !isSwift(fighter, leapT)) return;
  const shape = shapeOf(garb, '#e8e0d0');
  for (let n = TRAIL - 1; n >= 0; n--) {
    const { x, y } = trail[n]!;
    ctx.save();
    ctx.translate(x, y);
    ctx.scale(fighter.dir * feet.scale, feet.scale);
    ctx.globalAlpha = 0.34 - 0.1 * n;
    ctx.drawImage(shape, garb.x, garb.y, garb.w, garb.h);
    ctx.restore();
  }
}

/** Time of the fight in which somebody is still looking where the other one was. */
const TURNS_BACK_S = 0.3;

export function facing({ fighter, isAway }: Body): 1 | -1 {
  const { dir, act, exposedT } = fighter;
  const isTurned = isAway || (exposedT > TURNS_BACK_S && act === 'idle');
  return isTurned ? (-dir as 1 | -1) : dir;
}

/** `step` is the time of the fight, `dt` the true one. */
export function moveBody(body: Body, apart: number, step: number, dt: number): void {
  const { fighter } = body;
  body.struckFor += dt;
  if (fighter.act !== body.act) {
    if (fighter.act === 'dead') body.falling = body.garb;
    body.act = fighter.act;
    body.since = 0;
  }
  body.since += step;
  body.caughtT -= step;
  body.leapT = Math.max(0, body.leapT - step);
  leaveTrail(body, step);
  if (body.isAway) {
    body.x -= FLIGHT_SPEED * fighter.dir * dt;
    return;
  }
  const pace = body.leapT > 0 ? PACE.leap : PACE.along;
  body.x += (fighter.x - apart * fighter.dir - body.x) * (1 - Math.exp(-pace * step));
  body.z += (fighter.z - body.z) * (1 - Math.exp(-PACE.around * step));
}

/** Where rows lie wide apart, the two still fight on one strip of ground. */
const DEEPEST_ROW = 15;

/** A share of the true one: two grown people who fight are of one height. */
const PERSPECTIVE = 0.4;

/** Depth moves nobody sideways here: what looks like a sword's length must be one. */
export function standOn({ feet, x, z }: Body, layout: ArenaLayout): void {
  feet.x = x;
  const { groundY, dRow } = layout;
  feet.y = groundY + (arenaRowY(layout, z) - groundY) * Math.min(1, DEEPEST_ROW / dRow);
  feet.scale = 1 + PERSPECTIVE * (arenaDepthScale(layout, feet.y) - 1);
}

function beastPose({ act, moving, walk }: DuelFighter): BeastPose {
  switch (act) {
    case 'dead':
    case 'grievous':
    case 'yield':
      return 'felled';
    case 'windup':
      return 'windup';
    case 'swing':
      return 'attack';
    case 'parried':
    case 'hitstun':
      return 'hit';
    default:
      if (!moving) return 'idle';
      return Math.sin(walk) > 0 ? 'run-a' : 'run-b';
  }
}

const BENT: Readonly<Partial<Record<DuelPose | BeastPose, number>>> = {
  'swing-low': 0.72,
  'windup-low': 0.84,
  'guard-low': 0.9,
  'swing-mid': 0.86,
  'windup-mid': 0.92,
  kneel: 0.6,
};

function poseOf({ fighter, isAway, x, caughtOn, caughtT }: Body): DuelPose | BeastPose {
  if (isAway) return Math.floor(Math.abs(x) / (FLIGHT_SPEED * STRIDE_S)) % 2 ? 'walk-a' : 'walk-b';
  if (fighter.spec.beast) return beastPose(fighter);
  const isStill = fighter.act === 'idle' || fighter.act === 'hitstun';
  return caughtOn && caughtT > 0 && isStill ? GUARDS[caughtOn] : duelPoseKey(fighter);
}

/** Chosen once in a frame, before anything is drawn. */
export function dress(body: Body): void {
  const pose = poseOf(body);
  const { wardrobe } = body;
  body.garb = garbFor(wardrobe, pose);
  // Whoever is hit keeps his picture.
  if (pose !== 'hit') body.upright = BENT[pose] ?? 1;
}

const LEAN = 2.2;
const THROWN_BACK = 4;

/** How the whole body is bent and stretched by what it does. */
function bend(ctx: Ctx, { fighter, since, isAway }: Body, clock: number): void {
  const { act, actT, actDuration, isPlayer, exhausted, heavy } = fighter;
  const progress = actDuration > 0 ? 1 - actT / actDuration : 0;
  let lean = (act === 'parried' ? THROWN_BACK : LEAN) * actLeanShear(act, progress);
  let tall = 1;
  if (isAway) lean -= 0.17;
  if (act === 'idle' && fighter.moving) {
    // The weight goes from foot to foot.
    tall += 0.014 * Math.abs(Math.cos(fighter.walk));
    lean -= 0.03;
  } else if (act === 'idle') {
    const breath = Math.sin((exhausted ? 6.5 : 2.4) * clock + (isPlayer ? 0 : 1.7));
    tall += (exhausted ? 0.014 : 0.006) * breath;
    if (exhausted) lean -= 0.05;
  } else if (act === 'windup') {
    tall -= 0.025 * progress;
    // A heavy blade trembles before it comes.
    if (heavy) lean += 0.008 * Math.sin(70 * clock) * progress;
  } else if (act === 'swing') {
    tall -= 0.02;
  } else if (act === 'bow') {
    lean -= 0.16 * Math.max(0, Math.sin(Math.PI * Math.min(1, Math.max(0, (since - 0.5) / 0.9))));
  } else if (act === 'grievous' || act === 'yield') {
    // The knees give way.
    const drop = Math.max(0, 1 - since / 0.16);
    tall += 0.3 * drop * drop;
    tall += 0.008 * Math.sin(5 * clock);
  }
  ctx.transform(1, 0, lean, tall, 0, 0);
}

/** How far the body lies behind its feet when it has fallen. */
const LYING = -62;

/** Lets `paint` draw around the feet, facing right, at the size of depth scale 1. */
export function atFeet(ctx: Ctx, { x, y, scale }: Footing, dir: 1 | -1, height: number, paint: () => void): void {
  ctx.save();
  ctx.translate(x, y - height);
  ctx.scale(dir * scale, scale);
  paint();
  ctx.restore();
}

export const heightInLeap = ({ leapT }: Body): number =>
  leapT > 0 ? LEAP_HEIGHT * Math.sin((Math.PI * leapT) / LEAP_S) : 0;

/** Aside from where somebody stands, while a blow goes through him. */
const tremor = ({ struckFor }: Body): number =>
  struckFor < STRUCK_S ? 5 * (1 - struckFor / STRUCK_S) ** 2 * Math.sin(110 * struckFor) : 0;

export const isPale = ({ struckFor }: Body): boolean => struckFor < PALE_S;

/** Around the feet. False where there is no picture. */
export function drawBodyPicture(ctx: Ctx, body: Body, clock: number, colour?: string): boolean {
  const { garb, falling, fighter, since } = body;
  if (!garb) return false;
  ctx.save();
  ctx.translate(tremor(body), 0);
  if (fighter.act !== 'dead' || fighter.spec.beast) {
    bend(ctx, body, clock);
    drawShape(ctx, garb, colour);
  } else if (falling && since < FALL_S) {
    ctx.rotate(-1.45 * (since / FALL_S) ** 2.2);
    drawShape(ctx, falling, colour);
  } else {
    ctx.translate(LYING, 0);
    drawShape(ctx, garb, colour);
  }
  ctx.restore();
  return true;
}

function drawShape(ctx: Ctx, garb: Garb, colour: string | undefined): void {
  ctx.drawImage(colour ? shapeOf(garb, colour) : garb.picture, garb.x, garb.y, garb.w, garb.h);
}
