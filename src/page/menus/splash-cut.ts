/** The cut that the studio's splash plays: a kneeling monk, a raised sword, and what follows. */
import { BEHEAD_CUTS } from '../../data/combat/duel-sprites';
import type { Point, Rect } from '../../rules/records/world';
import { loadImage } from '../kit/image-cache';
import { drawSeveredHead, placeDuelSprite } from '../kit/sprite-placement';

/**
 * Size of the stage in its own units. All positions here use them; the splash scales the canvas to
 * the screen's density.
 */
export const WIDTH = 460;
export const HEIGHT = 340;
const GROUND = 306;
/** Seconds from the first frame. */
const WINDUP_AT = 0.7;
/**
 * The moment of the blow: it changes the hero's pose, creates the `Cut`, and is the zero from
 * which the spurts and the running ribbons are timed.
 */
const CUT_AT = 1.55;
const REST_AT = 2.45;
export const END_AT = 3.7;

const HERO = { x: 184, height: 186 };
/**
 * Works out at x 264.5 and a height of 137.64, against the hero's 186.
 */
const MONK = { x: WIDTH * 0.575, height: 186 * 0.74 };
const pathOf = (key: string): string => `duel/${key}.png`;
export const CUT_PICTURES = ['hero-idle', 'hero-windup-high', 'hero-swing-high', 'monk-idle', 'monk-kneel'].map(pathOf);

const COLOURS = {
  fleshDark: '#3a0b08',
  muscle: '#7d1913',
  vermillion: '#c1362f',
  well: '#4a0f0b',
  ribbon: '#5a1712',
  spine: '#c9b79a',
  canal: '#240705',
  pool: 'rgba(40,8,6,0.85)',
};

/**
 * Speeds are in stage units per second, and `life` is the seconds left before the drop is removed.
 * A stuck drop lies on the ground: it no longer moves and ages more slowly.
 */
interface Drop extends Point {
  vx: number;
  vy: number;
  life: number;
  size: number;
  colour: string;
  stuck: boolean;
}

/**
 * Everything that changes after the blow. `beginCut` makes it once, `advance` alters it in place
 * on each frame, and `drawCut` only reads it.
 */
export interface Cut {
  neck: Point;
  head: { x: number; y: number; vx: number; vy: number; turn: number; spin: number };
  drops: Drop[];
  poolRadius: number;
  spurts: number;
  nextSpurt: number;
  shake: number;
  flash: number;
}

/**
 * Gives the picture and its rectangle on the stage, with the sprite's own offsets added to `x` and
 * the ground line. It is null while the picture is not available, and callers must cope with that.
 */
function standing(key: string, x: number, height: number): { picture: HTMLImageElement; at: Rect } | null {
  const picture = loadImage(pathOf(key));
  if (!picture) return null;
  const at = placeDuelSprite(key, picture.naturalWidth, picture.naturalHeight, height);
  return { picture, at: { x: x + at.x, y: GROUND + at.y, w: at.w, h: at.h } };
}

/** The line of the cut at one place across the monk's picture. */
function cutLine(at: Rect): (x: number) => number {
  const { cut, cx, ang } = BEHEAD_CUTS.monk!;
  const fall = Math.tan((ang * Math.PI) / 180);
  // `cut` and `cx` are shares of the picture's height and width. The line passes through that
  // point and drops by `fall` for each unit to the right; at 45 degrees, ten units right would be
  // ten units lower.
  return (x) => at.y + cut * at.h + fall * (x - at.x - cx * at.w);
}

const between = (lo: number, hi: number): number => lo + Math.random() * (hi - lo);

function spray({ drops, neck }: Pick<Cut, 'drops' | 'neck'>, count: number, upwards: boolean, lower = 0): void {
  for (let n = 0; n < count; n++) {
    // Y grows downwards, so minus a quarter turn points up, and the fan opens 0.55 radians to
    // either side. Otherwise the drops fly in all directions.
    const angle = upwards ? -Math.PI / 2 + between(-0.55, 0.55) : between(0, 2 * Math.PI);
    const speed = upwards ? between(60, 270) : between(20, 110);
    drops.push({
      x: neck.x,
      y: neck.y + lower,
      vx: Math.cos(angle) * speed + 20,
      vy: Math.sin(angle) * speed - (upwards ? 40 : 0),
      life: between(0.6, 1.5),
      size: between(1, 3.4),
      colour: Math.random() < 0.5 ? COLOURS.vermillion : COLOURS.muscle,
      stuck: false,
    });
  }
}

function beginCut(): Cut {
  const monk = standing('monk-kneel', MONK.x, MONK.height);
  const { cut, cx, hcx } = BEHEAD_CUTS.monk!;
  // Without the picture an 80-wide box around the monk's place stands in, so the neck still gets a
  // position and the motion can run. It reaches from y 168.36 down to the ground at 306.
  const at = monk?.at ?? { x: MONK.x - 40, y: GROUND - MONK.height, w: 80, h: MONK.height };
  const neck = { x: at.x + cx * at.w, y: at.y + cut * at.h };
  const begun: Cut = {
    neck,
    head: {
      x: at.x + hcx * at.w,
      y: at.y + (cut * at.h) / 2,
      vx: 66 + between(-0.5, 0.5) * 34,
      vy: -205 - 55 * Math.random(),
      turn: 0,
      spin: between(-0.5, 0.5) * 15,
    },
    drops: [],
    poolRadius: 6,
    spurts: 0,
    nextSpurt: CUT_AT + 0.16,
    shake: 6,
    flash: 0.22,
  };
  spray(begun, 46, false, 4);
  spray(begun, 26, true);
  return begun;
}

/** The cut of this moment; none before the sword falls. */
export function playCut(cut: Cut | null, dt: number, time: number): Cut | null {
  // The caller hands back what it got on the last frame. An existing cut is kept, so `beginCut`
  // runs once, on the first frame at or after `CUT_AT`, and that same frame already advances it.
  const fallen = cut ?? (time >= CUT_AT ? beginCut() : null);
  if (fallen) advance(fallen, dt, time);
  return fallen;
}

function advance(cut: Cut, dt: number, time: number): void {
  const { head } = cut;
  // Speed is changed before position, and both are scaled by `dt`, so the flight takes about the
  // same time at any frame rate.
  head.vy += 620 * dt;
  head.x += head.vx * dt;
  head.y += head.vy * dt;
  head.turn += head.spin * dt;
  // The head is set back onto the floor before it bounces, or it would sink. A fall at 100 returns
  // at 32 upwards; below 24 it stops. Gravity presses it down again on the next frame, so the
  // sideways speed and the spin are damped repeatedly and the roll soon dies out.
  if (head.y > 290) {
    head.y = 290;
    head.vy = head.vy < 24 ? 0 : head.vy * -0.32;
    head.vx *= 0.6;
    head.spin *= 0.4;
  }
  for (const drop of cut.drops) {
    // A drop that lands with one second left stays for five more, as it then ages at a fifth of
    // the pace.
    drop.life -= drop.stuck ? dt / 5 : dt;
    if (drop.stuck) continue;
    drop.vy += 520 * dt;
    drop.x += drop.vx * dt;
    drop.y += drop.vy * dt;
    if (drop.y >= 305) Object.assign(drop, { y: 305, stuck: true, colour: COLOURS.well });
  }
  cut.drops = cut.drops.filter((drop) => drop.life > 0);
  // Grows from 6 to its limit of 46 in about a second and a half.
  cut.poolRadius = Math.min(46, cut.poolRadius + 26 * dt);
  // A loop and not a single test, so a long frame cannot swallow a spurt. The five come at 1.71,
  // 2.03, 2.35, 2.67 and 2.99 seconds, with 16, 14, 12, 10 and 8 drops.
  while (cut.spurts < 5 && time >= cut.nextSpurt) {
    cut.spurts += 1;
    cut.nextSpurt += 0.32;
    spray(cut, 18 - 2 * cut.spurts, true);
  }
  // From 6 at 60 a second, the shake is over in a tenth of a second; the flash, 0.22 at 2.2, lasts
  // just as long.
  cut.shake = Math.max(0, cut.shake - 60 * dt);
  cut.flash = Math.max(0, cut.flash - 2.2 * dt);
}

export function drawCut(ctx: CanvasRenderingContext2D, time: number, cut: Cut | null): void {
  // Painted before the shake moves the origin, so the black covers the whole stage and no strip of
  // the last frame is left at an edge.
  ctx.fillStyle = '#000';
  ctx.fillRect(0, 0, WIDTH, HEIGHT);
  ctx.save();
  if (cut && cut.shake > 0.3) ctx.translate(between(-0.5, 0.5) * cut.shake, between(-0.5, 0.5) * cut.shake);
  const monk = standing('monk-kneel', MONK.x, MONK.height);
  // Painting order is depth: the pool lies under the monk, the hero stands over both, and the
  // drops come last.
  if (cut) {
    ctx.fillStyle = COLOURS.pool;
    ctx.beginPath();
    ctx.ellipse(cut.neck.x, 305, cut.poolRadius, cut.poolRadius * 0.32, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  if (monk) drawMonk(ctx, monk, cut, time);

  const pose = time < WINDUP_AT ? 'idle' : time < CUT_AT ? 'windup-high' : time < REST_AT ? 'swing-high' : 'idle';
  const hero = standing(`hero-${pose}`, HERO.x, HERO.height);
  if (hero) ctx.drawImage(hero.picture, hero.at.x, hero.at.y, hero.at.w, hero.at.h);

  for (const { x, y, size, colour, life } of cut?.drops ?? []) {
    // Full strength until half a second of life is left, then fading: 0.25 seconds gives an alpha
    // of 0.5.
    ctx.globalAlpha = Math.min(1, life * 2);
    ctx.fillStyle = colour;
    ctx.fillRect(Math.round(x), Math.round(y), size, size);
  }
  ctx.globalAlpha = 1;
  ctx.restore();
  // Drawn after `restore`, so the tint fills the stage without shaking. Its strongest possible
  // alpha is 0.11.
  if (cut && cut.flash > 0.01) {
    ctx.fillStyle = `rgba(200,60,50,${cut.flash / 2})`;
    ctx.fillRect(0, 0, WIDTH, HEIGHT);
  }
}

function drawMonk(
  ctx: CanvasRenderingContext2D,
  { picture, at }: { picture: HTMLImageElement; at: Rect },
  cut: Cut | null,
  time: number,
): void {
  if (!cut) {
    ctx.drawImage(picture, at.x, at.y, at.w, at.h);
    return;
  }
  // Only the part below the line is let through, down to ten units under the ground. The head is
  // left out here because it is drawn by itself further down.
  const line = cutLine(at);
  ctx.save();
  ctx.beginPath();
  ctx.moveTo(at.x, line(at.x));
  ctx.lineTo(at.x + at.w, line(at.x + at.w));
  ctx.lineTo(at.x + at.w, GROUND + 10);
  ctx.lineTo(at.x, GROUND + 10);
  ctx.clip();
  ctx.drawImage(picture, at.x, at.y, at.w, at.h);
  // Lifts the clip; the wound and the flying head would otherwise be cut off at the same line.
  ctx.restore();
  drawWound(ctx, cut, at, time - CUT_AT);

  ctx.save();
  // The origin moves to the head first, so that it turns about its own place and not about the
  // corner of the stage.
  ctx.translate(Math.round(cut.head.x), Math.round(cut.head.y));
  ctx.rotate(cut.head.turn);
  drawSeveredHead(ctx, picture, BEHEAD_CUTS.monk!, at.h);
  ctx.restore();
}

/** Layers of the neck, and two ribbons that run down the robe. */
function drawWound(ctx: CanvasRenderingContext2D, { neck }: Cut, at: Rect, since: number): void {
  const { w, ang } = BEHEAD_CUTS.monk!;
  const half = Math.max(3, (w * at.w) / 2);
  ctx.fillStyle = COLOURS.ribbon;
  // Share of the ribbons' full length, reached 1.2 seconds after the blow. At 0.6 seconds they are
  // 17 and 11 units long.
  const reach = Math.min(1, since / 1.2);
  ctx.fillRect(Math.round(neck.x - half * 0.7), Math.round(neck.y), 3, 34 * reach);
  ctx.fillRect(Math.round(neck.x + half * 0.3), Math.round(neck.y + 1), 2, 22 * reach);
  ctx.save();
  ctx.translate(neck.x, neck.y);
  ctx.rotate((ang * Math.PI) / 180);
  // From the widest to the narrowest: each is painted over the one before and leaves a ring of it
  // visible.
  const layers: [string, number][] = [
    [COLOURS.fleshDark, 1.15],
    [COLOURS.muscle, 0.9],
    [COLOURS.vermillion, 0.6],
    [COLOURS.spine, 0.26],
    [COLOURS.canal, 0.12],
  ];
  for (const [colour, share] of layers) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    // The flat radius is kept at one or more. With a `half` of 10 the innermost layer would
    // otherwise be only 0.48 high.
    ctx.ellipse(0, 0, half * share, Math.max(1, half * share * 0.4), 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  ctx.restore();
}
