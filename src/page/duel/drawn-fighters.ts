/** Fighters of whom no picture has come, drawn by hand: people by the swordsman of the drills, beasts from here. */
import type { DuelFighter } from '../../rules/combat/duel-bout';
import type { NpcRole } from '../../rules/records/people';
import { pixelBox } from '../kit/brush';
import {
  drawLimb,
  drawLyingSwordsman,
  drawProceduralSwordsman,
  GUARD_POSES,
  lerpPose,
  STRIKE_POSES,
  SWORDSMAN_HEIGHT,
  type SwordPose,
  type SwordsmanLook,
  swordPose,
  WINDUP_POSES,
} from '../kit/swordsman';
import type { Body } from './body';
import { DUEL_PALETTE as P } from './looks';

/**
 * Turns a fighter's state into a figure of plain shapes. A person becomes a look (colours, hat,
 * build) and a pose, which go to the shared swordsman drawing; a beast is put together here from
 * boxes and limbs measured by a table of shapes. In both, the act chooses the pose and `swingArc`
 * carries a swing from its start to its end. Everything is drawn around the feet at the origin,
 * with up being negative, so the context must be moved and turned beforehand. Nothing is
 * remembered between frames.
 */
type Ctx = CanvasRenderingContext2D;

const HERO_COLOURS = ['#2f3f57', '#3d5170'] as const;
const TALVO_COLOURS = ['#3a4a63', '#4d6284'] as const;
/**
 * Roles that are missing here fall back to `TALVO_COLOURS`, so a new role needs no entry to be
 * drawn.
 */
const DUEL_ROLE_COLOURS: Readonly<Partial<Record<NpcRole, readonly [body: string, lit: string]>>> = {
  officer: ['#2f4a38', '#3f6249'],
  samurai: ['#2f3550', '#3f486e'],
  lord: ['#4a3f22', '#6a5a30'],
  emperor: ['#5c4a14', '#8a6f1e'],
  peasant: ['#5a4632', '#725a40'],
  merchant: ['#2f5a57', '#3f746f'],
  monk: ['#7a5a2a', '#9a7538'],
  blacksmith: ['#3a3a40', '#4d4d55'],
  physician: ['#2f5040', '#3f6a54'],
  lady: ['#6a3a63', '#8a4d80'],
  courtesan: ['#7a3a50', '#9a4d68'],
};
const EBOSHI: ReadonlySet<NpcRole> = new Set<NpcRole>(['lord', 'emperor', 'officer', 'physician']);

/**
 * Being the player outranks the role: it decides colours, hat and shaven head. Gender and reach
 * are still taken from `spec`.
 */
function lookOf({ isPlayer, spec }: DuelFighter): SwordsmanLook {
  const { role, gender, reachBonus = 0 } = spec;
  const [body, lit] = isPlayer ? HERO_COLOURS : (DUEL_ROLE_COLOURS[role] ?? TALVO_COLOURS);
  const hat = isPlayer ? 'none' : EBOSHI.has(role) ? 'eboshi' : role === 'peasant' ? 'kasa' : 'none';
  return { body, lit, female: gender === 'female', hat, bald: role === 'monk' && !isPlayer, isPlayer, reachBonus };
}

const IDLE = swordPose(10, -42, -0.28, 0, 0, 0);
/**
 * An act with a pose here hides a held guard. Acts without one show the guard, or `IDLE` when
 * there is none; windup and swing are settled before this table is asked.
 */
const ACT_POSES: Readonly<Partial<Record<DuelFighter['act'], SwordPose>>> = {
  recover: swordPose(16, -34, 0.5, 7, 8, 3),
  parried: swordPose(-4, -60, -1.9, -9, -6, 1),
  hitstun: swordPose(2, -38, 0.9, -8, -4, 3),
  step: swordPose(6, -46, -0.2, -14, -10, 6),
  grievous: swordPose(12, -20, 1.35, 4, 2, 14),
  yield: swordPose(8, -18, 1.5, 2, 0, 16),
  bow: swordPose(4, -34, 0.2, 6, 0, 2),
};

function figurePose({ act, line, guard, swingArc }: DuelFighter): SwordPose {
  // The swing sets out from the very pose the windup held, so the blade does not jump when one act
  // turns into the other. Without a line, both fall back to 'mid'.
  const from = WINDUP_POSES[line ?? 'mid'];
  if (act === 'windup') return from;
  if (act === 'swing') return lerpPose(from, STRIKE_POSES[line ?? 'mid'], swingArc);
  return ACT_POSES[act] ?? (guard ? GUARD_POSES[guard] : IDLE);
}

/** Around the feet, facing right, as tall as the pictures of the others. */
export function drawFigureByHand(ctx: Ctx, { fighter, wardrobe }: Body, clock: number, isHeadless: boolean): void {
  const { act, spec, walk, line, swingArc, isPlayer } = fighter;
  ctx.save();
  if (spec.beast) {
    // The beast shapes have their own measure: at a `baseH` of 88 one unit is one pixel, at 132 it
    // is 1.5. People are scaled by their own height instead.
    ctx.scale((2 * wardrobe.baseH) / 176, (2 * wardrobe.baseH) / 176);
    drawBeastByHand(ctx, fighter, clock);
    ctx.restore();
    return;
  }
  const scale = wardrobe.baseH / SWORDSMAN_HEIGHT;
  ctx.scale(scale, scale);
  const look = lookOf(fighter);
  // The lying figure needs no pose. Only an opponent can be shown without a head; for the player
  // the flag is ignored.
  if (act === 'dead') drawLyingSwordsman(ctx, look, isHeadless && !isPlayer);
  else {
    // These acts add `kneels`, and a swing adds `swing`; spreading `false` adds nothing, so
    // otherwise the keys are absent rather than undefined.
    const isDown = act === 'grievous' || act === 'yield';
    drawProceduralSwordsman(ctx, {
      x: 0,
      groundY: 0,
      dir: 1,
      pose: figurePose(fighter),
      animT: clock,
      idle: act === 'idle',
      walk,
      look,
      unshaded: true,
      ...(act === 'swing' && { swing: { line: line ?? 'mid', arc: swingArc } }),
      ...(isDown && { kneels: act === 'grievous' ? 'wounded' : 'unhurt' }),
    });
  }
  ctx.restore();
}

interface BeastShape {
  body: string;
  lit: string;
  shade: string;
  belly: string;
  bodyLen: number;
  bodyH: number;
  /**
   * Together with `bodyH` this sets the height of the back: 34 for the wolf, 46 for the bear, 30
   * for the boar, before the pose changes it.
   */
  legLen: number;
  headLen: number;
  headH: number;
  /**
   * Raises the shoulders by half of this but the head by all of it; more than 6 also gives
   * bristles along the back.
   */
  hump: number;
  ear: 'point' | 'round' | 'flat';
  tusk: boolean;
  tail: 'bush' | 'stub';
}

const BEAST_SHAPES: Readonly<Record<'wolf' | 'bear' | 'boar', BeastShape>> = {
  wolf: {
    body: '#6b675e',
    lit: '#847f74',
    shade: '#48453e',
    belly: '#9a9488',
    bodyLen: 46,
    bodyH: 14,
    legLen: 20,
    headLen: 15,
    headH: 10,
    hump: 0,
    ear: 'point',
    tusk: false,
    tail: 'bush',
  },
  bear: {
    body: '#5a3f2b',
    lit: '#71533a',
    shade: '#3a281a',
    belly: '#6d4e37',
    bodyLen: 54,
    bodyH: 24,
    legLen: 22,
    headLen: 16,
    headH: 15,
    hump: 10,
    ear: 'round',
    tusk: false,
    tail: 'stub',
  },
  boar: {
    body: '#3f342c',
    lit: '#544537',
    shade: '#261e18',
    belly: '#4a3c30',
    bodyLen: 46,
    bodyH: 18,
    legLen: 12,
    headLen: 18,
    headH: 13,
    hump: 8,
    ear: 'flat',
    tusk: true,
    tail: 'stub',
  },
};

interface BeastPose {
  /**
   * Moves only the front end, so the body stretches or shortens.
   */
  lunge: number;
  crouch: number;
  /**
   * Pushes both ends backwards by the same amount, so the length stays.
   */
  recoil: number;
  /** 0..1 */
  mouth: number;
  /**
   * In radians; above zero the nose turns down and the whole head sinks with it.
   */
  headTilt: number;
}

const beastPose = (lunge: number, crouch: number, recoil: number, mouth: number, headTilt: number): BeastPose => ({
  lunge,
  crouch,
  recoil,
  mouth,
  headTilt,
});

/**
 * Acts that are missing here, such as a step or a yield, use `BEAST_AT_REST`.
 */
const BEAST_POSES: Readonly<Partial<Record<DuelFighter['act'], BeastPose>>> = {
  windup: beastPose(-6, 6, 4, 0.4, 0.1),
  recover: beastPose(8, 2, 0, 0.25, 0.05),
  parried: beastPose(-10, 3, 10, 0.15, -0.05),
  hitstun: beastPose(-12, 5, 12, 0.55, -0.3),
  grievous: beastPose(2, 14, 0, 0.3, 0.2),
};
const BEAST_AT_REST = beastPose(0, 0, 0, 0.12, 0);

function poseOfBeast({ act, swingArc: a }: DuelFighter): BeastPose {
  // At 0 this equals the windup pose number for number, so change both together. From 0 to 1 the
  // wolf's rear goes from -27 to -21 and its front from 13 to 49: the body grows from 40 to 70
  // units as it leaps.
  if (act === 'swing') return beastPose(30 * a - 6, 6 - 4 * a, 4 - 6 * a, 0.4 + 0.6 * a, 0.1 - 0.25 * a);
  return BEAST_POSES[act] ?? BEAST_AT_REST;
}

function drawBeastByHand(ctx: Ctx, fighter: DuelFighter, clock: number): void {
  // Needs `spec.beast` to be set; `drawFigureByHand` has checked that before it comes here.
  const shape = BEAST_SHAPES[fighter.spec.beast!];
  if (fighter.act === 'dead') drawFelledBeast(ctx, shape);
  else drawStandingBeast(ctx, shape, fighter, clock);
}

function drawFelledBeast(ctx: Ctx, { body, shade, belly, bodyLen, bodyH, headLen, headH }: BeastShape): void {
  // Lying down, the body keeps six tenths of its height: 14 of the bear's 24. The pool is painted
  // first so that legs and body cover its middle.
  const high = Math.round(0.6 * bodyH);
  ctx.fillStyle = '#5a1712';
  ctx.beginPath();
  ctx.ellipse(0, 0, 0.6 * bodyLen, 6, 0, 0, 2 * Math.PI);
  ctx.fill();
  drawLimb(ctx, -0.3 * bodyLen, -4, -0.3 * bodyLen - 12, -1, 5, shade);
  drawLimb(ctx, 0.2 * bodyLen, -4, 0.2 * bodyLen + 10, -1, 5, shade);
  pixelBox(ctx, P.outline, -bodyLen / 2 - 1, -high - 1, bodyLen + 2, high + 2);
  pixelBox(ctx, body, -bodyLen / 2, -high, bodyLen, high);
  pixelBox(ctx, belly, -bodyLen / 2 + 4, -4, bodyLen - 8, 3);
  pixelBox(ctx, body, bodyLen / 2 - 2, -headH + 2, headLen, headH - 3);
  pixelBox(ctx, P.vermillion, bodyLen / 2 + headLen - 4, -3, 7, 3);
}

function drawStandingBeast(ctx: Ctx, shape: BeastShape, fighter: DuelFighter, clock: number): void {
  const { body, lit, shade, belly, bodyLen, bodyH, legLen, hump, tusk, tail } = shape;
  const { lunge, crouch, recoil, mouth, headTilt } = poseOfBeast(fighter);
  const rests = fighter.act === 'idle' || fighter.act === 'bow';
  // Rounded to whole units, so the body moves by -1, 0 or 1 and its flat edges stay sharp.
  const bob = rests ? Math.round(Math.sin(3 * clock + 1.3)) : 0;
  // While walking, the legs follow the fighter's `walk`; standing still, they sway with the clock.
  // In acts other than idle and bow they are planted.
  const stride = rests ? Math.sin(fighter.walk === 0 ? 2.2 * clock : fighter.walk) : 0;
  const legTop = -legLen - crouch - bob;
  const back = legTop - bodyH;
  const rear = -bodyLen / 2 - recoil;
  const front = bodyLen / 2 + lunge - recoil;
  // The upper end stays at the body while `swing` carries the foot and its paw.
  const leg = (x: number, swing: number, colour: string) => {
    drawLimb(ctx, x, legTop + 2, x + swing, -2, 5, colour);
    pixelBox(ctx, P.ink, x + swing - 3, -3, 7, 3);
  };
  // Far legs come before the body and near ones after it, which gives depth. The signs pair each
  // leg with the one diagonally across.
  leg(rear + 8, 5 * stride, shade);
  leg(front - 8, -5 * stride, shade);
  if (tail === 'bush') drawLimb(ctx, rear + 2, back + 4, rear - 14, back + 12, 6, shade);
  else pixelBox(ctx, shade, rear - 4, back + 4, 5, 4);
  const long = front - rear;
  pixelBox(ctx, P.outline, rear - 1, back - 1, long + 2, bodyH + 2);
  pixelBox(ctx, body, rear, back, long, bodyH);
  if (hump > 0) pixelBox(ctx, body, front - 24, back - hump / 2, 20, hump / 2 + 1);
  pixelBox(ctx, lit, rear, back, long, 3);
  pixelBox(ctx, belly, rear + 4, back + bodyH - 3, long - 8, 3);
  // Bristles stand every 6 units, so a body stretched by a lunge shows more of them.
  if (tusk || hump > 6) for (let x = rear + 4; x < front - 4; x += 6) pixelBox(ctx, shade, x, back - 3, 2, 4);
  // The head overlaps the body by about 2 units to leave no gap at the neck.
  drawBeastHead(ctx, shape, front - 2, back - hump + 10 + Math.round(20 * headTilt), mouth, headTilt, fighter.hitFlash);
  leg(rear + 12, -5 * stride, lit);
  leg(front - 4, 5 * stride, lit);
  if (fighter.hitFlash <= 0) return;
  // A flash of 0.1 gives 0.4, and from 0.15 upwards it stays at 0.6, so the body remains visible
  // beneath. The head answers with its eye instead.
  ctx.globalAlpha = Math.min(0.6, 4 * fighter.hitFlash);
  pixelBox(ctx, P.washi, rear, back, long, bodyH);
  ctx.globalAlpha = 1;
}

function drawBeastHead(
  ctx: Ctx,
  { body, lit, shade, headLen, headH, ear, tusk }: BeastShape,
  x: number,
  y: number,
  mouth: number,
  tilt: number,
  hitFlash: number,
): void {
  // Measured from the middle of the head, because that is the point it tilts around; `x` is its
  // rear edge.
  const [left, top] = [-headLen / 2, -headH / 2];
  // At rest each of the three beasts gets 1, which is too little for teeth to show. Wide open, the
  // wolf gets 8 and the bear 11.
  const open = Math.round(mouth * (0.5 * headH + 3));
  ctx.save();
  ctx.translate(x + headLen / 2, y);
  ctx.rotate(tilt);
  pixelBox(ctx, P.outline, left - 1, top - 1, headLen + 2, headH + 2);
  pixelBox(ctx, body, left, top, headLen, headH);
  pixelBox(ctx, lit, left, top, headLen, 2);
  if (ear === 'point') pixelBox(ctx, shade, left + 1, top - 5, 3, 6);
  else if (ear === 'round') pixelBox(ctx, shade, left, top - 3, 5, 4);
  else pixelBox(ctx, shade, left - 2, top, 5, 3);
  pixelBox(ctx, hitFlash > 0 ? P.vermillionBright : '#0c0a08', left + 0.55 * headLen, top + 3, 2, 2);
  pixelBox(ctx, '#5a1712', left + 0.5 * headLen, top + headH - 3, headLen / 2, open);
  if (open > 1) pixelBox(ctx, P.washi, left + 0.6 * headLen, top + headH - 3, 4, 1);
  if (tusk) pixelBox(ctx, P.washi, left + headLen - 4, top + headH - 6, 2, 5);
  // The tilt must be undone here, since the near legs are still to be drawn.
  ctx.restore();
}
