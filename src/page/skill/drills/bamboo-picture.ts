/** The cutting drill: six stalks in a still grove, the one who cuts them, and what falls. */
import { type BambooStalk, COUNTDOWN_S, CUTTER_X, type Grove, type LeafParticle } from '../../../rules/hands/grove';
import { drawHaloText, drawLabelPlate, drawParchmentPanel, fitTextEllipsis } from '../../kit/canvas-hud';
import { taleFont, textFont } from '../../kit/lettering';
import { reducedPicture } from '../../kit/reduced-picture';
import { placeDuelSprite } from '../../kit/sprite-placement';
import type { Picture } from '../../kit/surface-tint';
import {
  drawProceduralSwordsman,
  GUARD_POSES,
  lerpPose,
  STRIKE_POSES,
  SWORDSMAN_HEIGHT,
  WINDUP_POSES,
} from '../../kit/swordsman';
import { layBackdrop } from '../../stage/backdrop';
import { drawShafts } from '../../stage/light';
import { drawGroundShadow } from '../../stage/people';
import { STAGE, type StageFit, wordScaleIn } from '../../stage/size';
import { paintGrove } from './plain-places';

type Ctx = CanvasRenderingContext2D;

const BAMBOO_PALETTE = {
  ink: '#14110f',
  washi: '#e8e0d0',
  washiDim: 'rgba(232,224,208,0.7)',
  stalk: '#7f9f45',
  stalkLit: '#9cbb5e',
  stalkShad: '#5f7d33',
  node: '#4e6a2b',
  leaf: '#557f36',
  leafLit: '#7aa64d',
  cut: '#f4ecd6',
  gold: '#c9a227',
  vermillion: '#c1362f',
} as const;

/**
 * Drawing only reads this view. `at` and `from` are places across the stage in its own pixels, and
 * the gap between them decides whether the swordsman leaves ghosts behind.
 */
interface BambooView {
  title: string;
  grove: Grove;
  /** Where the swordsman is, and where he was a moment ago. */
  at: number;
  from: number;
  /** Seconds since the scene began. */
  clock: number;
}

/**
 * Each name is also the last part of a picture's file name under `duel/`, so a pose renamed here
 * no longer finds its picture.
 */
export type CuttingPose = 'guard-mid' | 'windup-high' | 'swing-high' | 'idle';

/**
 * Any picture may be undefined, as before it has loaded; whatever draws it then paints plain
 * shapes instead, so the drill can be shown at once.
 */
export interface GrovePictures {
  grove: Picture | undefined;
  stalk: Picture | undefined;
  crown: Picture | undefined;
  cut: Picture | undefined;
  /** The swordsman in a pose, with the key by which his frame is known. */
  pose: (pose: CuttingPose) => { key: string; picture: HTMLImageElement } | undefined;
}

/**
 * `y` is the ground under his feet. It goes with the 550 in `drawBamboo` that parts the stalks
 * behind him from those in front.
 */
const MAN = { y: 552, height: 150 } as const;
/** Pixels in a moment. */
const SEEN_TWICE = 24;
/** Rise of the cut over its run, the same on stump, falling half and stroke. */
const SLANT = -24 / 52;
/** Rows of the stalk's picture that repeat, its axis, and its thickness there. */
const BAND = { top: 60, high: 34, axis: 31.5, thick: 14 } as const;

/**
 * Canvas y grows downward, so the share is taken off the foot: with baseY 550, h 300 and cutFrac
 * 0.4 the cut lies at 430.
 */
const cutHeight = ({ baseY, h, cutFrac }: BambooStalk): number => baseY - h * cutFrac;

/** The stalk from `from` to `to` above the ground, upright about x 0. */
function drawCane(ctx: Ctx, r: number, from: number, to: number, { stalk }: GrovePictures): void {
  if (!stalk) {
    // Widest first, each strip over the last. The middle one shares the left edge at -r, so shade
    // is left only along the right side.
    for (const [colour, width, dx] of [
      [BAMBOO_PALETTE.stalkShad, 2 * r, 0],
      [BAMBOO_PALETTE.stalk, 1.7 * r, -0.15 * r],
      [BAMBOO_PALETTE.stalkLit, 0.5 * r, -0.45 * r],
    ] as const) {
      ctx.fillStyle = colour;
      ctx.fillRect(dx - width / 2, -to, width, to - from);
    }
    ctx.fillStyle = BAMBOO_PALETTE.node;
    for (let n = 1; n < 7; n++) ctx.fillRect(-r - 1, -from - ((to - from) * n) / 7, 2 * r + 2, 3);
    return;
  }
  // Sizes the picture so that its cane is 2r thick: with r 14 the scale is 2 and each repeated
  // band is 68 pixels high.
  const scale = (2 * r) / BAND.thick;
  const high = Math.round(BAND.high * scale);
  const width = ('naturalWidth' in stalk ? stalk.naturalWidth : stalk.width) * scale;
  // Bands start at a whole multiple of their height, at or below `from`, and the last may pass
  // `to`. The overshoot is not trimmed here, so callers must clip first.
  for (let y = Math.floor(from / high) * high; y < to; y += high) {
    const w = width / scale;
    ctx.drawImage(stalk, 0, BAND.top, w, BAND.high, Math.round(-BAND.axis * scale), -y - high, Math.round(width), high);
  }
}

function drawCrown(ctx: Ctx, r: number, top: number, { crown }: GrovePictures): void {
  const wide = Math.round(5.2 * r);
  if (crown) {
    const [w, h] = 'naturalWidth' in crown ? [crown.naturalWidth, crown.naturalHeight] : [crown.width, crown.height];
    const high = Math.round((wide * h) / w);
    const smoothing = ctx.imageSmoothingEnabled;
    ctx.imageSmoothingEnabled = true;
    // The foot of the crown reaches 0.8r below the top of the cane, which hides the joint.
    ctx.drawImage(crown, -Math.round(wide / 2), Math.round(-top + 0.8 * r - high), wide, high);
    ctx.imageSmoothingEnabled = smoothing;
    return;
  }
  for (let n = 0; n < 5; n++) {
    ctx.fillStyle = n % 2 ? BAMBOO_PALETTE.leaf : BAMBOO_PALETTE.leafLit;
    ctx.save();
    ctx.translate(0, -top);
    // Five leaves fan out from the tip, from -2.7 to -0.42 radians, all pointing upward; each
    // ellipse is moved out by its own half length so that it starts at the tip.
    ctx.rotate(-2.7 + 0.57 * n);
    ctx.beginPath();
    ctx.ellipse(2.2 * r, 0, 2.2 * r, 0.45 * r, 0, 0, 2 * Math.PI);
    ctx.fill();
    ctx.restore();
  }
}

function drawStanding(ctx: Ctx, stalk: BambooStalk, clock: number, pictures: GrovePictures): void {
  const { x, baseY, h, r, rise, swayPhase, hitKick, hp, maxHp } = stalk;
  const tall = h * rise;
  // A slow breeze that grows with the stalk, plus a quick shiver of up to 5 pixels for each unit
  // of `hitKick`.
  const sway = 6 * rise * Math.sin(1.1 * clock + swayPhase) + 5 * hitKick * Math.sin(42 * clock);
  ctx.save();
  ctx.translate(Math.round(x), Math.round(baseY));
  // A shear rather than a turn: the root stays put and the top moves by the full sway. At 300 tall
  // and a sway of 6 the factor is -0.02, which shifts the top by 6 pixels. `tall` must not be
  // zero.
  ctx.transform(1, 0, -sway / tall, 1, 0, 0);
  ctx.save();
  ctx.beginPath();
  ctx.rect(-4 * r, -tall, 8 * r, tall);
  ctx.clip();
  drawCane(ctx, r, 0, tall, pictures);
  ctx.restore();
  if (rise > 0.6) drawCrown(ctx, r, tall, pictures);
  // One notch for every cut already taken, each higher than the last: with maxHp 3 and hp 1 they
  // sit at 0.42 and 0.54 of the height. The larger dark wedge goes first and leaves a rim around
  // the pale one.
  for (let taken = 0; taken < maxHp - hp; taken++) {
    const y = -tall * (0.42 + 0.12 * taken);
    ctx.fillStyle = BAMBOO_PALETTE.ink;
    notch(ctx, r + 1, y, 5);
    ctx.fillStyle = BAMBOO_PALETTE.cut;
    notch(ctx, r, y, 3);
  }
  ctx.restore();
}

function notch(ctx: Ctx, r: number, y: number, thick: number): void {
  ctx.beginPath();
  // A wedge with its point on the left and its open end on the right, along the slant of the
  // stroke; `fill` closes the path.
  ctx.moveTo(-r, y - SLANT * r);
  ctx.lineTo(r, y + SLANT * r - thick / 2);
  ctx.lineTo(r, y + SLANT * r + thick / 2);
  ctx.fill();
}

/** The stump keeps the slant of the stroke and shows its pale wood; the half above slides off it and is gone. */
function drawFelled(ctx: Ctx, stalk: BambooStalk, pictures: GrovePictures): void {
  const { x, baseY, h, r, cutFrac, fall } = stalk;
  const cut = h * cutFrac;
  const edge = r + 3;
  // Heights of the slanted edge at the left and right border. With r 10 the edge is 13, so the
  // left end lies 6 pixels lower and the right end 6 higher.
  const slant = (y: number) => [y - SLANT * edge, y + SLANT * edge] as const;
  ctx.save();
  ctx.translate(Math.round(x), Math.round(baseY));
  ctx.save();
  const [left, right] = slant(-cut);
  ctx.beginPath();
  ctx.moveTo(-edge, 0);
  ctx.lineTo(-edge, left);
  ctx.lineTo(edge, right);
  ctx.lineTo(edge, 0);
  ctx.clip();
  // Drawn past the cut by `edge`, since the right corner of the clip stands higher than the cut's
  // middle.
  drawCane(ctx, r, 0, cut + edge, pictures);
  ctx.restore();
  drawCutFace(ctx, -cut, r, pictures);
  ctx.restore();

  // The stump above is drawn for as long as the stalk is down; the upper half only while `fall` is
  // strictly between 0 and 1.
  if (fall <= 0 || fall >= 1) return;
  const side = x >= CUTTER_X ? 1 : -1;
  const long = h - cut;
  ctx.save();
  ctx.globalAlpha = 1 - fall;
  // It drops ever faster while drifting away from the middle of the stage's cutter. At `fall` 0.5
  // it is 30 pixels aside, 20 below the cut and half faded.
  ctx.translate(x + 60 * fall * side, baseY - cut - 10 + 120 * fall * fall);
  ctx.rotate(1.4 * fall * side);
  ctx.save();
  const [from, to] = slant(0);
  ctx.beginPath();
  ctx.moveTo(-edge, from);
  ctx.lineTo(-edge, -long);
  ctx.lineTo(edge, -long);
  ctx.lineTo(edge, to);
  ctx.clip();
  // The origin is now the cut itself, so the cane starts at -edge to fill the low left corner of
  // the slant.
  drawCane(ctx, r, -edge, long, pictures);
  ctx.restore();
  drawCrown(ctx, r, long, pictures);
  ctx.restore();
}

function drawCutFace(ctx: Ctx, y: number, r: number, { cut }: GrovePictures): void {
  const wide = 2.4 * r;
  ctx.save();
  ctx.translate(0, y);
  ctx.rotate(Math.atan(SLANT) + (cut ? 0.16 : 0));
  if (cut) ctx.drawImage(cut, -wide / 2, -0.28 * wide, wide, 0.56 * wide);
  else {
    ctx.fillStyle = BAMBOO_PALETTE.cut;
    ctx.beginPath();
    ctx.ellipse(0, 0, wide / 2, 0.22 * wide, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  ctx.restore();
}

function drawStalk(ctx: Ctx, stalk: BambooStalk, clock: number, pictures: GrovePictures): void {
  // Nothing has grown yet, and `drawStanding` would divide by a height of zero.
  if (stalk.standing && stalk.rise === 0) return;
  drawGroundShadow(ctx, stalk.x, stalk.baseY, 2.4 * stalk.r, Math.max(3, 0.7 * stalk.r), 0.3);
  if (stalk.standing) drawStanding(ctx, stalk, clock, pictures);
  else drawFelled(ctx, stalk, pictures);
}

function drawSwordsman(ctx: Ctx, view: BambooView, { pose }: GrovePictures, female: boolean): void {
  const { grove, at, from, clock } = view;
  const { swing, facing } = grove;
  // `swing` runs down to 0, so `passed` runs up to 1, and easing makes the start quick. At swing
  // 0.9 `eased` is 0.19 and he still winds up; at 0.8 it is 0.36 and the blade is already coming
  // down.
  const passed = 1 - swing;
  const eased = passed * (2 - passed);
  const wanted: CuttingPose = swing <= 0 ? 'guard-mid' : eased < 0.34 ? 'windup-high' : 'swing-high';
  // A missing pose falls back to the idle picture, and only without that is he drawn from lines.
  const shown = pose(wanted) ?? pose('idle');
  if (!shown) {
    const windup = lerpPose(WINDUP_POSES.high, STRIKE_POSES.high, eased);
    ctx.save();
    ctx.translate(at, MAN.y);
    ctx.scale(MAN.height / SWORDSMAN_HEIGHT, MAN.height / SWORDSMAN_HEIGHT);
    drawProceduralSwordsman(ctx, {
      x: 0,
      groundY: 0,
      dir: facing,
      pose: swing > 0 ? windup : GUARD_POSES.mid,
      animT: clock,
      idle: swing <= 0,
      walk: 1.2 * clock,
      look: { body: '#2f3f57', lit: '#3d5170', female, hat: 'none', bald: false, isPlayer: true },
      ...(swing > 0 && { swing: { line: 'high', arc: passed } }),
    });
    ctx.restore();
    return;
  }
  const { key, picture } = shown;
  const { x, y, w, h } = placeDuelSprite(key, picture.naturalWidth, picture.naturalHeight, MAN.height);
  drawGroundShadow(ctx, at, MAN.y, 26, 6, 0.4);
  const body = reducedPicture(picture, w, h, 1);
  const stand = (place: number, alpha: number): void => {
    ctx.save();
    ctx.globalAlpha = alpha;
    ctx.translate(Math.round(place), MAN.y);
    // Scaled after moving to his feet, so a facing of -1 mirrors him on the spot.
    ctx.scale(facing, 1);
    ctx.drawImage(body, Math.round(x), Math.round(y), Math.round(w), Math.round(h));
    ctx.restore();
  };
  // Whoever comes that fast is still seen where he was.
  if (Math.abs(at - from) > SEEN_TWICE) {
    // Ghosts go down before the man, the older one fainter: coming from 100 to 200 he leaves them
    // at 100 and 150.
    stand(from, 0.16);
    stand((at + from) / 2, 0.3);
  }
  stand(at, 1);
}

/** The grove is kept in shade, so that a white blade can be seen in it. */
function drawShade(ctx: Ctx): void {
  const shade = ctx.createRadialGradient(480, 430, 60, 480, 400, 620);
  shade.addColorStop(0, 'rgba(26,52,42,0.1)');
  shade.addColorStop(0.45, 'rgba(22,46,38,0.42)');
  shade.addColorStop(1, 'rgba(12,28,26,0.78)');
  ctx.fillStyle = shade;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
}

function drawLeaves(ctx: Ctx, leaves: readonly LeafParticle[]): void {
  for (const { x, y, rot, life } of leaves) {
    // Canvas ignores an alpha outside 0 to 1 and would keep the previous leaf's, hence the clamp.
    ctx.globalAlpha = Math.min(1, Math.max(0, life));
    ctx.fillStyle = BAMBOO_PALETTE.leafLit;
    ctx.beginPath();
    ctx.ellipse(x, y, 7, 2.5, rot, 0, 2 * Math.PI);
    ctx.fill();
  }
  ctx.globalAlpha = 1;
}

/** One white stroke, thickest where it meets the stalk. */
function drawSlash(ctx: Ctx, stalk: BambooStalk, slash: number): void {
  const y = cutHeight(stalk);
  ctx.save();
  ctx.translate(stalk.x, y - 2);
  ctx.rotate(Math.atan(SLANT));
  ctx.globalAlpha = Math.min(1, 1.3 * slash);
  ctx.fillStyle = '#fff';
  ctx.beginPath();
  // Two curves share their ends and bow apart, giving 6 pixels of thickness in the middle and none
  // at the tips.
  ctx.moveTo(-150, 5);
  ctx.quadraticCurveTo(0, -9, 150, 5);
  ctx.quadraticCurveTo(0, 3, -150, 5);
  ctx.fill();
  ctx.restore();
  ctx.globalAlpha = slash;
  ctx.strokeStyle = '#fff';
  ctx.lineWidth = 3;
  ctx.beginPath();
  // Rises 24 over a run of 52, the same as `SLANT`, so the short line lies along the long stroke.
  ctx.moveTo(stalk.x - 26, y + 10);
  ctx.lineTo(stalk.x + 26, y - 14);
  ctx.stroke();
  ctx.globalAlpha = 1;
}

function drawTally(ctx: Ctx, view: BambooView, fit: StageFit): void {
  const { title, grove } = view;
  const { seconds, phase, timeLeft, count, run } = grove;
  const k = wordScaleIn(fit, 1.45);
  ctx.save();
  // Scales about the middle of the panel's top edge, so larger words grow sideways and down but
  // never off the top: at k 1.5 the left edge goes from 300 to 210.
  ctx.translate(480, 14);
  ctx.scale(k, k);
  ctx.translate(-480, -14);
  drawParchmentPanel(ctx, 300, 14, 360, 118, { seal: true });
  ctx.textAlign = 'center';
  ctx.font = taleFont(22, 700);
  ctx.fillStyle = BAMBOO_PALETTE.washi;
  ctx.fillText(fitTextEllipsis(ctx, title, 336), 480, 40);
  ctx.fillStyle = 'rgba(0,0,0,0.45)';
  ctx.fillRect(320, 54, 320, 8);
  // With 3 of 15 seconds left the share is 0.2: a bar of 64 pixels, in vermillion because it is
  // under a quarter.
  const left = Math.max(0, timeLeft / seconds);
  ctx.fillStyle = left < 0.25 ? BAMBOO_PALETTE.vermillion : BAMBOO_PALETTE.gold;
  ctx.fillRect(320, 54, 320 * left, 8);
  ctx.font = taleFont(54, 700);
  ctx.fillStyle = BAMBOO_PALETTE.gold;
  ctx.fillText(`${count}`, 480, 108);
  ctx.font = textFont(14);
  ctx.fillStyle = BAMBOO_PALETTE.washiDim;
  ctx.fillText('cut', 480, 126);
  if (phase === 'go' && run >= 3) {
    drawLabelPlate(ctx, 480, 158, [
      { text: `${run} in a row!`, font: taleFont(20, 700), color: BAMBOO_PALETTE.vermillion },
    ]);
  }
  ctx.restore();
}

export function drawBamboo(ctx: Ctx, view: BambooView, pictures: GrovePictures, isWoman: boolean, fit: StageFit): void {
  const { clock, grove } = view;
  const { stalks, phase, countdown, slash, lastCut, leaves } = grove;
  const paintBehind = (pen: Ctx) => {
    if (pictures.grove) pen.drawImage(pictures.grove, 0, 0, STAGE.width, STAGE.height);
    else paintGrove(pen, clock);
    drawShade(pen);
    drawShafts(pen, [150, 300, 430, 590, 740, 900], 46, 560, 0.06);
  };
  if (pictures.grove) layBackdrop(ctx, 'grove', paintBehind);
  else paintBehind(ctx);

  // Sorted as a copy, because `lastCut` is an index into the grove's own order.
  const byDepth = [...stalks].sort((a, b) => a.baseY - b.baseY);
  // Farther stalks first, then the man, then those rooted below 550, so that near stalks cover
  // him.
  for (const stalk of byDepth) if (stalk.baseY <= 550) drawStalk(ctx, stalk, clock, pictures);
  drawSwordsman(ctx, view, pictures, isWoman);
  for (const stalk of byDepth) if (stalk.baseY > 550) drawStalk(ctx, stalk, clock, pictures);
  drawLeaves(ctx, leaves);
  // Compared with null, since index 0 is a stalk too.
  const cut = lastCut === null ? undefined : stalks[lastCut];
  if (cut && slash > 0) drawSlash(ctx, cut, slash);
  drawTally(ctx, view, fit);
  if (phase === 'countdown') {
    // `countdown` counts up, so what remains is rounded up: 1.2 seconds to go shows as 2.
    drawHaloText(ctx, 480, 340, `${Math.ceil(COUNTDOWN_S - countdown)}`, BAMBOO_PALETTE.gold, taleFont(80, 700));
  }
}
