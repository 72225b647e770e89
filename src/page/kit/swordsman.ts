/** A swordsman drawn by hand, blade in hand, for whoever has no pictures of his stances: in duels and drills. */
import type { CutLine } from '../../data/combat/cut-lines';
import { box } from './brush';

type Ctx = CanvasRenderingContext2D;

/** Offsets from the middle of the feet; y grows downwards. */
export interface SwordPose {
  handX: number;
  handY: number;
  /** Radians from straight ahead, growing clockwise. */
  bladeAngle: number;
  /**
   * Pixels, not an angle: hips, torso, head and hand all shift forward by it while the feet stay.
   */
  lean: number;
  /**
   * Spreads the feet, the back one by only 0.4 of it: 14 puts them at 26 and -18.
   */
  lunge: number;
  /**
   * Lowers hips, shoulders, head and hand together; the feet stay on the ground.
   */
  crouch: number;
}

type Poses = Readonly<Record<CutLine, SwordPose>>;

export const swordPose = (
  handX: number,
  handY: number,
  bladeAngle: number,
  lean: number,
  lunge: number,
  crouch: number,
): SwordPose => ({ handX, handY, bladeAngle, lean, lunge, crouch });

/**
 * Blade angles are blended as plain numbers, so their signs decide which way round the blade goes:
 * `high` passes over the head from -2.2 to 0.55, `low` passes straight down from 2.4 to -0.5.
 * Adding a full turn to one of them would change the sweep.
 */
export const WINDUP_POSES: Poses = {
  high: swordPose(-10, -70, -2.2, -5, -4, 0),
  mid: swordPose(-12, -46, Math.PI * 0.92, -6, -4, 2),
  low: swordPose(-10, -32, 2.4, -5, -4, 4),
};

export const STRIKE_POSES: Poses = {
  high: swordPose(16, -58, 0.55, 9, 14, 2),
  mid: swordPose(18, -42, 0.06, 10, 14, 2),
  low: swordPose(16, -26, -0.5, 9, 14, 6),
};

export const GUARD_POSES: Poses = {
  high: swordPose(4, -66, -0.35, -2, 0, 0),
  mid: swordPose(12, -44, -0.12, 0, 0, 1),
  low: swordPose(10, -30, 0.55, 1, 0, 3),
};

export const SWORDSMAN_PALETTE = {
  ink: '#14110f',
  washi: '#e8e0d0',
  vermillion: '#c1362f',
  blade: '#c8ccd4',
  bladeGlint: '#f2f5fa',
  skin: '#d9b48f',
  skinShade: '#b8946f',
  hair: '#14110f',
  hakama: '#2b2b33',
  collar: '#d8cdb8',
  outline: 'rgba(10,8,7,0.85)',
  shadow: 'rgba(0,0,0,0.4)',
  kasa: '#c9a35c',
  eboshi: '#17120e',
} as const;

const SHORT_SCABBARD = '#3d2f22';
const PLAIN_SASH = '#4a3d2a';
const HILT = '#2a2118';
const PLEAT = 'rgba(232,224,208,0.16)';

export interface SwordsmanLook {
  body: string;
  lit: string;
  female: boolean;
  hat: 'none' | 'eboshi' | 'kasa';
  bald: boolean;
  isPlayer: boolean;
  /**
   * Lengthens the blade by 0.4 pixels for each unit, at most by 14: a bonus of 25 makes 40 pixels
   * into 50.
   */
  reachBonus?: number;
}

interface SwordsmanDraw {
  x: number;
  groundY: number;
  dir: 1 | -1;
  pose: SwordPose;
  /** Seconds, for the breathing of one who waits. */
  animT: number;
  idle: boolean;
  /**
   * Phase of the steps in radians, which slide the feet up to 3 pixels apart or together. It
   * counts only while `idle` is set.
   */
  walk?: number;
  look: SwordsmanLook;
  /**
   * `arc` is the share of the way from wind-up to strike, 0 to 1. It places the trail only; the
   * blade itself follows `pose`.
   */
  swing?: { line: CutLine; arc: number };
  /** Beaten: on the knees with an open wound, or only on the knees. */
  kneels?: 'wounded' | 'unhurt';
  /** The caller has drawn the shadow. */
  unshaded?: boolean;
}

/**
 * `f` is not clamped: 0 gives `from`, 1 gives `to`, and anything outside that range overshoots.
 */
export function lerpPose(from: SwordPose, to: SwordPose, f: number): SwordPose {
  const between = (part: keyof SwordPose) => from[part] + (to[part] - from[part]) * f;
  return {
    handX: between('handX'),
    handY: between('handY'),
    bladeAngle: between('bladeAngle'),
    lean: between('lean'),
    lunge: between('lunge'),
    crouch: between('crouch'),
  };
}

export function drawLimb(
  ctx: Ctx,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  thickness: number,
  colour: string,
): void {
  ctx.save();
  ctx.translate(x1, y1);
  // With the x axis turned along the limb, one upright rectangle serves every direction, its
  // thickness split evenly on both sides of the line.
  ctx.rotate(Math.atan2(y2 - y1, x2 - x1));
  ctx.fillStyle = colour;
  ctx.fillRect(0, -thickness / 2, Math.hypot(x2 - x1, y2 - y1), thickness);
  ctx.restore();
}

const P = SWORDSMAN_PALETTE;

function drawLegs(ctx: Ctx, lean: number, hip: number, front: number, back: number): void {
  drawLimb(ctx, 2 + lean, hip, front, -6, 9, P.hakama);
  drawLimb(ctx, front, -6, front + 2, 0, 7, P.hakama);
  drawLimb(ctx, -2 + lean, hip, back, -4, 9, P.hakama);
  drawLimb(ctx, back, -4, back - 3, 0, 7, P.hakama);
  box(ctx, P.ink, front - 3, -2, 11, 3);
  box(ctx, P.ink, back - 8, -2, 11, 3);
}

/**
 * The knees and feet have fixed places, so lunge and steps do not show here; only lean and the
 * height of the hips do.
 */
function drawKneelingLegs(ctx: Ctx, lean: number, hip: number): void {
  drawLimb(ctx, 2 + lean, hip, 12, -8, 9, P.hakama);
  drawLimb(ctx, 12, -8, 4, 0, 8, P.hakama);
  drawLimb(ctx, -2 + lean, hip, -12, 0, 9, P.hakama);
  box(ctx, P.ink, 0, -2, 10, 3);
  box(ctx, P.ink, -16, -2, 9, 3);
}

function drawHips(ctx: Ctx, lean: number, hip: number): void {
  // The outline is a box one pixel larger on each side, so it has to be painted before the cloth
  // that covers its middle.
  box(ctx, P.outline, -12 + lean, hip - 4, 24, 12);
  box(ctx, P.hakama, -11 + lean, hip - 3, 22, 10);
  box(ctx, PLEAT, -3 + lean, hip - 3, 1, 10);
  box(ctx, PLEAT, 4 + lean, hip - 3, 1, 10);
}

function drawTorso(ctx: Ctx, look: SwordsmanLook, lean: number, hip: number, shoulder: number): void {
  const width = look.female ? 14 : 17;
  const left = -width / 2 + lean;
  box(ctx, P.outline, left - 1, shoulder - 2, width + 2, hip - shoulder + 4);
  box(ctx, look.body, left, shoulder - 1, width, hip - shoulder + 2);
  box(ctx, look.lit, left, shoulder - 1, width, 3);
  box(ctx, P.collar, lean + 1, shoulder, 3, 8);
  box(ctx, look.isPlayer ? P.vermillion : PLAIN_SASH, left, hip - 6, width, 3);
}

function drawHead(ctx: Ctx, look: SwordsmanLook, x: number, top: number): void {
  box(ctx, P.outline, x - 6, top - 1, 14, 14);
  box(ctx, P.skin, x - 5, top, 12, 12);
  box(ctx, P.skinShade, x - 5, top + 10, 12, 2);
  box(ctx, look.bald ? P.skin : P.hair, x - 6, top - 2, 13, 4);
  if (look.female) {
    box(ctx, P.hair, x - 7, top, 3, 16);
    box(ctx, P.hair, x - 6, top + 14, 8, 3);
  } else if (!look.bald) box(ctx, P.hair, x - 2, top - 5, 6, 4);
  // A dark dot ahead of the middle shows which way the face looks.
  box(ctx, P.hair, x + 4, top + 4, 2, 2);
  if (look.hat === 'eboshi') {
    box(ctx, P.eboshi, x - 3, top - 8, 8, 7);
    box(ctx, P.eboshi, x - 1, top - 12, 5, 5);
  } else if (look.hat === 'kasa') {
    box(ctx, P.kasa, x - 10, top - 4, 22, 3);
    box(ctx, P.kasa, x - 3, top - 7, 8, 3);
  }
}

function drawBlade(ctx: Ctx, x: number, y: number, angle: number, length: number): void {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const along = (d: number) => [x + cos * d, y + sin * d] as const;
  // The hilt takes the first 7 pixels, so `length` is measured from the hand and not from the
  // guard.
  drawLimb(ctx, x, y, ...along(7), 4, HILT);
  drawLimb(ctx, ...along(7), ...along(length), 3, P.blade);
  const [gx, gy] = along(0.6 * length);
  box(ctx, P.bladeGlint, gx - 1, gy - 1, 2, 2);
}

function drawTrail(
  ctx: Ctx,
  { line, arc }: { line: CutLine; arc: number },
  x: number,
  y: number,
  length: number,
): void {
  const from = WINDUP_POSES[line].bladeAngle;
  const to = STRIKE_POSES[line].bladeAngle;
  const opacity = ctx.globalAlpha;
  for (let i = 1; i <= 3; i++) {
    // Each ghost lags another 0.16 of the swing behind and waits at the wind-up angle until the
    // arc has passed its lag. At arc 1 they stand at 0.84, 0.68 and 0.52 of the way.
    const angle = from + (to - from) * Math.max(0, arc - 0.16 * i);
    // The ghosts fade to 0.22, 0.14 and 0.06 of the opacity the caller had set, so a figure that
    // is itself fading keeps a matching trail.
    ctx.globalAlpha = opacity * (0.3 - 0.08 * i);
    drawLimb(ctx, x, y, x + Math.cos(angle) * length, y + Math.sin(angle) * length, 3, P.washi);
  }
  // The blade is drawn next with the same context and must not inherit the faintest ghost's
  // opacity.
  ctx.globalAlpha = opacity;
}

/** Pixels from sole to crown. */
export const SWORDSMAN_HEIGHT = 70;

/**
 * Turns the pose into heights and offsets around the feet, then paints from back to front: legs,
 * hips, scabbards, torso, head, arms, trail and blade. Later parts cover earlier ones, so their
 * order matters. `kneels` changes only the legs and the wound; to sink the body, the caller must
 * pass a pose with enough crouch.
 */
export function drawProceduralSwordsman(
  ctx: Ctx,
  { x, groundY, dir, pose: stance, animT, idle, walk = 0, look, swing, kneels, unshaded }: SwordsmanDraw,
): void {
  const middle = Math.round(x);
  const { lean } = stance;
  // Breathing moves the body by one pixel up or down, and the shift of 1.7 radians keeps the
  // player and an opponent out of step.
  const bob = idle ? Math.round(Math.sin(2.4 * animT + (look.isPlayer ? 0 : 1.7))) : 0;
  const shuffle = idle ? Math.round(3 * Math.sin(walk)) : 0;
  const low = stance.crouch + bob;
  // Upright, the hips are 34 and the shoulders 56 pixels above the ground. The head begins 14
  // higher, which makes the 70 of `SWORDSMAN_HEIGHT`.
  const [hip, shoulder] = [low - 34, low - 56];
  const front = 12 + stance.lunge + shuffle;
  const back = -12 - Math.round(0.4 * stance.lunge) - shuffle;
  const [handX, handY] = [stance.handX + lean, stance.handY + low];
  const length = 40 + Math.min(14, Math.round(0.4 * (look.reachBonus ?? 0)));

  ctx.save();
  if (!unshaded) {
    ctx.fillStyle = P.shadow;
    ctx.beginPath();
    ctx.ellipse(middle, groundY + 4, 18, 6, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  ctx.translate(middle, groundY);
  // Poses are written for facing right. Mirroring after the move to the feet turns the figure on
  // the spot.
  if (dir === -1) ctx.scale(-1, 1);
  if (kneels) drawKneelingLegs(ctx, lean, hip);
  else drawLegs(ctx, lean, hip, front, back);
  drawHips(ctx, lean, hip);
  drawLimb(ctx, -6 + lean, hip + 2, -26 + lean, hip + 10, 3, P.ink);
  if (!look.female) drawLimb(ctx, -4 + lean, hip + 4, -18 + lean, hip + 10, 2, SHORT_SCABBARD);
  drawTorso(ctx, look, lean, hip, shoulder);
  drawHead(ctx, look, lean + Math.round(0.3 * lean), shoulder - 14);
  drawLimb(ctx, lean - 4, shoulder + 3, handX - 2, handY + 1, 5, look.body);
  // Both arms end at the hand, the nearer one in the lighter cloth and painted over the other.
  drawLimb(ctx, lean + 4, shoulder + 2, handX + 1, handY, 5, look.lit);
  box(ctx, P.skin, handX - 2.5, handY - 2.5, 5, 5);
  if (swing) drawTrail(ctx, swing, handX, handY, length);
  drawBlade(ctx, handX, handY, stance.bladeAngle, length);
  if (kneels === 'wounded') {
    box(ctx, P.vermillion, lean - 2, hip - 12, 7, 6);
    box(ctx, P.skin, lean - 1, hip - 11, 4, 4);
  }
  ctx.restore();
}

/** On the back around the origin, the sword dropped. */
export function drawLyingSwordsman(ctx: Ctx, look: SwordsmanLook, isHeadless: boolean): void {
  box(ctx, P.outline, -26, -12, 52, 12);
  box(ctx, look.body, -24, -10, 48, 9);
  if (isHeadless) {
    box(ctx, '#6e150f', 22, -10, 7, 8);
    box(ctx, P.vermillion, 18, -3, 26, 3);
  } else {
    box(ctx, P.skin, 24, -11, 10, 9);
    box(ctx, look.bald ? P.skin : P.hair, 30, -12, 6, 10);
  }
  drawLimb(ctx, -6, -2, -46, -6, 3, P.blade);
  box(ctx, P.vermillion, -8, -3, 18, 3);
}
