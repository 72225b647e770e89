/** People on the stage of a scene: their shadow, their picture at the scene's height, and the light they stand in. */
import { drawCharacterStill, drawCharacterWalk, feetPadding } from '../kit/character-sprites';
import { arrivedImage, isImageSettled, loadImage } from '../kit/image-cache';
import { drawFigure, type FigureStyle } from '../kit/procedural-figure';
import { stageDensity } from './size';

type Ctx = CanvasRenderingContext2D;

export interface StageLight {
  /** What the hour leaves of white. */
  air: string;
  /** A fire or a lantern, and what it leaves of white beside it. */
  lamp?: { x: number; y: number; reach: number; colour: string };
}

export interface StagePerson {
  /** Sprite keys, the best first. */
  keys: readonly string[];
  /** Worn by the figure drawn by hand, while or where there is no picture. */
  style: FigureStyle;
  /** Children are this much of a grown person's height. */
  tall?: number;
}

export interface StageFigure extends StagePerson {
  x: number;
  /** The ground under the feet. */
  y: number;
  height: number;
  /** Pictures look left; a turned one looks right. */
  turned?: boolean;
  alpha?: number;
  /** None by plain daylight. */
  light?: StageLight | undefined;
  /** Walking, so many pictures of the step along; there are eight to two steps. */
  step?: number | undefined;
  /** A moment of `TALK`, in place of the plain picture. */
  talk?: number | undefined;
  /** Seconds that run on for whoever stands and breathes. */
  breath?: number | undefined;
  /** How far that figure is lifted by its breath, before scaling. */
  bob?: number;
  /** Half the width of the shadow. */
  shadow?: number;
}

const PAINTED_HEIGHT = 192;
/** Height of the figure drawn by hand, from which its scale follows. */
const HAND_DRAWN = 24 * 1.55;
/** From its middle, where it is placed, to its feet. */
const HAND_DRAWN_FEET = 12;

export function drawGroundShadow(ctx: Ctx, x: number, y: number, rx: number, ry: number, alpha = 0.34): void {
  ctx.fillStyle = `rgba(10,8,7,${alpha})`;
  ctx.beginPath();
  ctx.ellipse(Math.round(x), Math.round(y), rx, ry, 0, 0, 2 * Math.PI);
  ctx.fill();
}

/** `density` is that of the canvas: a picture made ahead has the stage's own pixels. */
function drawBody(ctx: Ctx, figure: StageFigure, density = stageDensity()): void {
  const { keys, x, y, height, turned = false, style, step, talk, bob = 0 } = figure;
  if (talk !== undefined && drawDeed(ctx, figure, 'talk', talk, x, y, height, turned)) return;
  // Figures smaller than they were painted lose outlines when their pixels are merely dropped.
  const crisp = !ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = height * density < PAINTED_HEIGHT;
  ctx.imageSmoothingQuality = 'high';
  const [left, foot] = [Math.round(x), Math.round(y)];
  const painted =
    step === undefined
      ? drawCharacterStill(ctx, keys, left, foot, turned, height)
      : drawCharacterWalk(ctx, keys, left, foot, turned, true, step, height);
  ctx.imageSmoothingEnabled = !crisp;
  if (painted) return;
  const scale = height / HAND_DRAWN;
  ctx.save();
  ctx.translate(Math.round(x), Math.round(y));
  ctx.scale(turned ? -scale : scale, scale);
  drawFigure(ctx, 0, -HAND_DRAWN_FEET, -2 * HAND_DRAWN_FEET + bob, style);
  ctx.restore();
}

/** Somebody without a shadow, in the light in which they were painted. */
export function drawStagePerson(
  ctx: Ctx,
  person: StagePerson,
  x: number,
  y: number,
  height: number,
  turned = false,
): void {
  drawBody(ctx, { ...person, x, y, height, turned });
}

/** Whose strips there are, and of how many moments. */
const DEEDS = {
  heave: { who: /^hero/, moments: 3 },
  drink: { who: /^(hero|(peasant|samurai|merchant|monk|blacksmith)-m$)/, moments: 3 },
  talk: { who: /^(?!child|bandit)/, moments: 5 },
} as const;

/** Where the strip of somebody's deed lies; null for those who never do it. */
export function deedPath({ keys: [key] }: StagePerson, deed: keyof typeof DEEDS): string | null {
  return key && DEEDS[deed].who.test(key) ? `characters/${key}-${deed}.png` : null;
}

/** Somebody in the midst of a deed, from its first moment to its last; false while or where there is no picture. */
export function drawDeed(
  ctx: Ctx,
  person: StagePerson,
  deed: keyof typeof DEEDS,
  moment: number,
  x: number,
  feet: number,
  height: number,
  facesRight: boolean,
): boolean {
  const path = deedPath(person, deed);
  const strip = path === null ? undefined : loadImage(path);
  if (!strip) return false;
  const [wide, high] = [strip.naturalWidth / DEEDS[deed].moments, strip.naturalHeight];
  const scale = height / high;
  ctx.save();
  ctx.imageSmoothingEnabled = scale !== 1;
  ctx.imageSmoothingQuality = 'high';
  ctx.translate(Math.round(x), Math.round(feet + feetPadding(strip) * scale));
  if (facesRight) ctx.scale(-1, 1);
  ctx.drawImage(strip, moment * wide, 0, wide, high, -(wide * scale) / 2, -height, wide * scale, height);
  ctx.restore();
  return true;
}

const lit = new Map<string, HTMLCanvasElement>();
const STEPS = 8;

/** How much of the lamp reaches a place, in whole steps so that few pictures are needed. */
function lampStep({ lamp }: StageLight, x: number, y: number): number {
  if (!lamp) return 0;
  return Math.round(STEPS * Math.max(0, 1 - Math.hypot(lamp.x - x, lamp.y - y) / lamp.reach));
}

/**
 * A picture of `w` by `h` as it looks at a place of the stage. It is painted once for each name and strength of
 * light; what `paint` draws must be opaque.
 */
export function inLight(
  name: string,
  light: StageLight,
  [x, y]: readonly [number, number],
  [w, h]: readonly [number, number],
  paint: (ctx: Ctx) => void,
): HTMLCanvasElement | undefined {
  const step = lampStep(light, x, y);
  const key = `${name} ${light.air} ${step}`;
  const known = lit.get(key);
  if (known) return known;
  const [picture, tint] = [0, 1].map(() => Object.assign(document.createElement('canvas'), { width: w, height: h }));
  const [ctx, veil] = [picture!.getContext('2d'), tint!.getContext('2d')];
  if (!ctx || !veil) return undefined;
  ctx.imageSmoothingEnabled = false;
  paint(ctx);
  // The colour of the light in the shape of the figure, laid over it.
  veil.drawImage(picture!, 0, 0);
  veil.globalCompositeOperation = 'source-in';
  veil.fillStyle = light.air;
  veil.fillRect(0, 0, w, h);
  if (light.lamp) {
    veil.globalCompositeOperation = 'source-atop';
    veil.globalAlpha = step / STEPS;
    veil.fillStyle = light.lamp.colour;
    veil.fillRect(0, 0, w, h);
  }
  ctx.globalCompositeOperation = 'multiply';
  ctx.drawImage(tint!, 0, 0);
  lit.set(key, picture!);
  return picture;
}

/** Whether it is known how they will look: in the best picture there is, or drawn by hand. */
function isSettled(figure: StageFigure): boolean {
  const strip = figure.talk === undefined ? null : deedPath(figure, 'talk');
  if (strip !== null && !isImageSettled(strip)) return false;
  for (const key of figure.keys) {
    const path = `characters/${key}.png`;
    if (!isImageSettled(path)) return false;
    if (arrivedImage(path)) return true;
  }
  return true;
}

/** Above this part of the picture the body rises with each breath. */
const WAIST = 0.6;

/** Chest and head stand one pixel higher while the breath is held. */
function drawBreathing(ctx: Ctx, picture: HTMLCanvasElement, left: number, top: number, clock: number): void {
  const { width, height } = picture;
  const waist = Math.round(WAIST * height);
  const lift = Math.sin(1.7 * clock) > 0.25 ? 1 : 0;
  ctx.drawImage(picture, 0, waist, width, height - waist, left, top + waist, width, height - waist);
  ctx.drawImage(picture, 0, 0, width, waist, left, top - lift, width, waist + lift);
}

export function drawStageFigure(ctx: Ctx, figure: StageFigure): void {
  const { keys, x, y, height, turned = false, alpha = 1, shadow = 0.15 * height, light, step, talk, breath } = figure;
  ctx.globalAlpha = alpha;
  drawGroundShadow(ctx, x, y - 1, shadow, 0.22 * shadow);
  const side = Math.round(1.2 * height);
  const foot = Math.round(1.1 * height);
  const picture =
    light && isSettled(figure)
      ? inLight(
          `${keys[0]} ${height} ${turned} ${step === undefined ? '' : Math.floor(step) % 8} ${talk ?? ''}`,
          light,
          [x, y],
          [side, side],
          (lit) => drawBody(lit, { ...figure, x: side / 2, y: foot }, 1),
        )
      : undefined;
  const [left, top] = [Math.round(x - side / 2), Math.round(y) - foot];
  if (!picture) drawBody(ctx, figure);
  else if (breath === undefined || step !== undefined) ctx.drawImage(picture, left, top);
  else drawBreathing(ctx, picture, left, top, breath + 0.013 * x);
  ctx.globalAlpha = 1;
}

/** The figure once more, head down and faint in a strip below its feet, as on a polished floor. */
export function drawReflection(ctx: Ctx, figure: StageFigure, width: number, depth: number, alpha: number): void {
  const { x, y } = figure;
  ctx.save();
  ctx.beginPath();
  ctx.rect(x - width / 2, y, width, depth);
  ctx.clip();
  ctx.globalAlpha = alpha;
  ctx.translate(0, 2 * y);
  ctx.scale(1, -1);
  drawBody(ctx, figure);
  ctx.restore();
}
