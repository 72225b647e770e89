/** The picture of a duel under its words: arena, shadows, fighters, the finishing cut, and what flies about. */
import type { ArenaLayout } from '../../data/combat/duel-arenas';
import type { BeheadCut } from '../../data/combat/duel-sprites';
import { BACKDROP_PACE, type Footing, isReflectiveSurface } from '../../rules/combat/arena-projection';
import type { Rect } from '../../rules/records/world';
import { actLeanShear } from '../kit/character-motion';
import { type Fading, softSpot } from '../kit/soft-spot';
import type { Picture } from '../kit/surface-tint';
import { STAGE } from '../stage/size';
import { crispFigure } from './crisp-figure';
import { DUEL_PALETTE } from './looks';

type Ctx = CanvasRenderingContext2D;

const BACKDROP_WIDTH = 1080;

/** A wash over the picture where its light would swallow the fighters. */
const TINTS: Readonly<Record<string, readonly [rgb: string, alpha: number]>> = {
  night: ['150,170,205', 0.2],
  forest: ['170,190,150', 0.17],
};

export function drawArenaPicture(ctx: Ctx, arena: string, picture: CanvasImageSource, cameraX: number): void {
  ctx.drawImage(picture, Math.round(BACKDROP_PACE * cameraX), 0, BACKDROP_WIDTH, STAGE.height);
  const tint = TINTS[arena];
  if (!tint) return;
  const [rgb, alpha] = tint;
  const wash = ctx.createLinearGradient(0, 200, 0, STAGE.height);
  wash.addColorStop(0, `rgba(${rgb},${alpha})`);
  wash.addColorStop(1, `rgba(${rgb},${0.35 * alpha})`);
  ctx.fillStyle = wash;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
}

const SHADOW_ON_EARTH: Fading = [
  [0, '#000'],
  [0.56, 'rgba(0,0,0,0.74)'],
  [1, 'rgba(0,0,0,0)'],
];
const SHADOW_ON_GLOSS: Fading = [
  [0, '#000'],
  [0.34, 'rgba(0,0,0,0.45)'],
  [1, 'rgba(0,0,0,0)'],
];

/** One shadow leans with the light, a smaller and darker one holds the feet to the ground. */
export function drawFighterShadow(ctx: Ctx, layout: ArenaLayout, { x, y, scale }: Footing, radius: number): void {
  const { surface, shadowA, shadowDX } = layout;
  const gloss = isReflectiveSurface(surface);
  const spot = softSpot(gloss ? SHADOW_ON_GLOSS : SHADOW_ON_EARTH);
  const r = radius * scale;
  const ry = 0.3 * r;
  const [cx, cy] = [Math.round(x), Math.round(y)];
  const blob = (bx: number, by: number, rx: number, ry: number, alpha: number) => {
    ctx.globalAlpha = Math.min(1, alpha);
    ctx.drawImage(spot, bx - rx, by - ry, 2 * rx, 2 * ry);
  };
  blob(cx + shadowDX * r * 1.35, cy + scale, r * (1 + 0.45 * Math.abs(shadowDX)), ry, 1.15 * shadowA);
  blob(cx, cy, 0.58 * r, 0.74 * ry, shadowA * (gloss ? 1 : 1.65));
  ctx.globalAlpha = 1;
}

/** Lets `paint` draw around the point between the feet, facing right, at the size of depth scale 1. */
export function atFooting(ctx: Ctx, { x, y, scale }: Footing, dir: 1 | -1, paint: () => void): void {
  ctx.save();
  ctx.translate(Math.round(x), Math.round(y));
  ctx.scale(dir * scale, scale);
  paint();
  ctx.restore();
}

export function drawFighterPicture(
  ctx: Ctx,
  picture: Picture,
  { x, y, w, h }: Rect,
  act: string,
  progress: number,
): void {
  const size = Math.abs(ctx.getTransform().d);
  const figure = crispFigure(picture, w * size, h * size);
  ctx.transform(1, 0, actLeanShear(act, progress), 1, 0, 0);
  if (figure === picture) {
    ctx.drawImage(picture, Math.round(x), Math.round(y), Math.round(w), Math.round(h));
    return;
  }
  // Reduced to the pixels of the stage already.
  ctx.scale(1 / size, 1 / size);
  ctx.drawImage(figure, Math.round(x * size), Math.round(y * size));
}

function ellipse(ctx: Ctx, x: number, y: number, rx: number, ry: number, colour: string): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
  ctx.fill();
}

/** The kneeling body without its head, `since` seconds after the cut. `box` is where the whole picture would be. */
export function drawBeheaded(
  ctx: Ctx,
  picture: CanvasImageSource,
  { w, h }: Rect,
  cut: BeheadCut,
  dir: 1 | -1,
  since: number,
): void {
  const slump = Math.min(7, Math.max(0, (since - 0.5) * 9));
  const fall = Math.tan((cut.ang * Math.PI) / 180);
  const pivot = (cut.cx - 0.5) * w;
  const neck = -h * (1 - cut.cut) + slump;
  const lineAt = (x: number) => neck + fall * (x - pivot);
  const [left, right] = [(cut.hcx - 0.5 - cut.hw) * w, (cut.hcx - 0.5 + cut.hw) * w];

  ctx.save();
  ctx.beginPath();
  ctx.rect(-w - 4, -h - 30, 2 * w + 8, h + 42);
  ctx.moveTo(left, lineAt(left));
  ctx.lineTo(right, lineAt(right));
  ctx.lineTo(right, -h - 30);
  ctx.lineTo(left, -h - 30);
  ctx.clip('evenodd');
  ctx.drawImage(picture, Math.round(-w / 2), Math.round(-h + slump), Math.round(w), h);
  ctx.restore();

  const m = cut.w * w;
  const g = Math.max(4, 0.44 * m);
  ctx.save();
  ctx.translate(pivot, neck);
  ctx.rotate(Math.atan(fall));
  ellipse(ctx, 0, 0, m / 2, g / 2, '#3a0b08');
  ellipse(ctx, 0, 0, 0.4 * m, 0.4 * g, '#7d1913');
  ellipse(ctx, 0, 0.06 * g, 0.3 * m, 0.3 * g, DUEL_PALETTE.vermillion);
  ellipse(ctx, 0, 0.24 * g, 0.3 * m, 0.16 * g, '#4a0f0b');
  ctx.fillStyle = '#c9b79a';
  ctx.fillRect(Math.round(-0.1 * m) - 1, -1, 3, 2);
  ctx.fillStyle = '#240705';
  ctx.fillRect(Math.round(-0.1 * m), 0, 1, 1);
  ctx.fillStyle = 'rgba(240,140,110,0.7)';
  ctx.fillRect(Math.round(0.12 * m), Math.round(-0.2 * g), 2, 1);
  ctx.restore();

  const side = pivot + dir * 0.34 * m;
  ctx.fillStyle = '#5a1712';
  ctx.fillRect(side, lineAt(side), 2, Math.round(6 + Math.min(10, 14 * since)));
  ctx.fillStyle = '#7d1913';
  ctx.fillRect(pivot, lineAt(pivot) + 1, 2, Math.round(4 + Math.min(8, 10 * since)));
}

export function drawBloodPool(ctx: Ctx, { x, y, scale }: Footing, radius: number): void {
  const [cx, cy, r] = [Math.round(x), y + 3 * scale, radius * scale];
  ellipse(ctx, cx, cy, r, 0.3 * r, 'rgba(88,12,10,0.55)');
  ellipse(ctx, cx, cy, 0.58 * r, 0.18 * r, 'rgba(46,6,6,0.6)');
}

/** Blades that met: a ring that lives for 0.35 s. */
export function drawClashRing(ctx: Ctx, x: number, y: number, age: number, scale: number): void {
  const e = age / 0.35;
  ctx.strokeStyle = `rgba(242,245,250,${(1 - e).toFixed(2)})`;
  ctx.lineWidth = 2;
  ctx.beginPath();
  ctx.arc(x, y, (4 + 34 * e) * scale, 0, 2 * Math.PI);
  ctx.stroke();
}

export interface Fleck {
  x: number;
  y: number;
  size: number;
  color: string;
}

export function drawFlecks(ctx: Ctx, flecks: readonly Fleck[]): void {
  for (const { x, y, size, color } of flecks) {
    ctx.fillStyle = color;
    ctx.fillRect(Math.round(x), Math.round(y), size, size);
  }
}

export function drawFlash(ctx: Ctx, strength: number): void {
  if (strength <= 0) return;
  ctx.fillStyle = `rgba(242,245,250,${Math.min(0.55, 3 * strength).toFixed(2)})`;
  ctx.fillRect(0, 0, STAGE.width, STAGE.height);
}

export function drawLetterbox(ctx: Ctx): void {
  ctx.fillStyle = 'rgba(10,8,7,0.28)';
  ctx.fillRect(0, 0, STAGE.width, 150);
  ctx.fillRect(0, STAGE.height - 150, STAGE.width, 150);
}
