/** What flies and flashes over the stage of a scene of talk or travel. */
import type { SeasonName } from '../../rules/base/calendar';
import { prefersReducedMotion } from '../shell/page-mode';
import { STAGE } from './size';

type Ctx = CanvasRenderingContext2D;

export interface Spark {
  x: number;
  y: number;
  vx: number;
  vy: number;
  /** Seconds left, of `span`. */
  life: number;
  span: number;
  size: number;
  colour: string;
}

export function burstSparks(x: number, y: number, count: number, colour: string): Spark[] {
  return Array.from({ length: count }, () => {
    const angle = 2 * Math.PI * Math.random();
    const speed = 30 + 90 * Math.random();
    const span = 0.4 + 0.35 * Math.random();
    const size = Math.random() < 0.4 ? 2 : 1;
    return { x, y, vx: Math.cos(angle) * speed, vy: Math.sin(angle) * speed - 40, life: span, span, size, colour };
  });
}

/** Those that still glow after `dt` seconds. */
export function moveSparks(sparks: readonly Spark[], dt: number): Spark[] {
  for (const spark of sparks) {
    spark.x += spark.vx * dt;
    spark.y += spark.vy * dt;
    spark.vy += 160 * dt;
    spark.life -= dt;
  }
  return sparks.filter(({ life }) => life > 0);
}

export function drawSparks(ctx: Ctx, sparks: readonly Spark[]): void {
  for (const { x, y, life, span, size, colour } of sparks) {
    ctx.globalAlpha = life / span;
    ctx.fillStyle = colour;
    ctx.fillRect(Math.round(x), Math.round(y), size, size);
  }
  ctx.globalAlpha = 1;
}

export interface Mote {
  x: number;
  y: number;
  speed: number;
  sway: number;
  size: number;
  colour: string;
}

const FALLING: Partial<Record<SeasonName, readonly [string, string]>> = {
  Spring: ['#f7d0e2', '#e59ab8'],
  Winter: ['#e8eef2', '#c9d3da'],
  Autumn: ['#e0a63e', '#b5732a'],
};

/** Petals, flakes or leaves; `dust` is how many motes hang in the air instead, indoors and in summer. */
export function createDrift(season: SeasonName, indoors: boolean, dust: number): Mote[] {
  const colours = indoors ? undefined : FALLING[season];
  return Array.from({ length: colours ? 18 : dust }, () => ({
    x: STAGE.width * Math.random(),
    y: STAGE.height * Math.random(),
    speed: colours ? 10 + 18 * Math.random() : 3 + 5 * Math.random(),
    sway: 2 * Math.PI * Math.random(),
    size: colours || Math.random() < 0.3 ? 2 : 1,
    colour: colours ? colours[Math.random() < 0.5 ? 0 : 1] : 'rgba(232,224,208,0.22)',
  }));
}

export function moveDrift(motes: readonly Mote[], dt: number): void {
  for (const mote of motes) {
    mote.sway += 2 * dt;
    mote.y += mote.speed * dt;
    mote.x += 9 * Math.sin(mote.sway) * dt;
    if (mote.y <= STAGE.height + 4) continue;
    mote.y = -4;
    mote.x = STAGE.width * Math.random();
  }
}

export function drawDrift(ctx: Ctx, motes: readonly Mote[]): void {
  for (const { x, y, size, colour } of motes) {
    ctx.fillStyle = colour;
    ctx.fillRect(Math.round(x), Math.round(y), size, size);
  }
}

/** How far the whole picture is thrown aside now. It stands still for players who asked for less motion. */
export const jolt = (shake: number): number =>
  shake > 0 && !prefersReducedMotion() ? Math.round((Math.random() - 0.5) * shake) : 0;

/** The part of its way that a shown value goes in `dt` seconds, on every screen: `share` in a sixtieth of a second. */
export const nearing = (dt: number, share = 0.12): number => 1 - (1 - share) ** (60 * dt);

const EDGE_SHADES = Array.from({ length: 10 }, (_, step) => `rgba(10,8,7,${(0.32 * (1 - step / 10)).toFixed(3)})`);

/** The picture darkens towards its frame, two pixels at a time. */
export function drawFrameEdges(ctx: Ctx): void {
  ctx.lineWidth = 2;
  for (const [step, shade] of EDGE_SHADES.entries()) {
    const inset = 2 * step + 1;
    ctx.strokeStyle = shade;
    ctx.strokeRect(inset, inset, STAGE.width - 2 * inset, STAGE.height - 2 * inset);
  }
}

/** Seconds left of the flash for a blow taken and of the one for a blow well met. */
export function drawFlashes(ctx: Ctx, red: number, gold: number): void {
  const wash = (rgb: string, alpha: number) => {
    if (alpha <= 0) return;
    ctx.fillStyle = `rgba(${rgb},${alpha})`;
    ctx.fillRect(0, 0, STAGE.width, STAGE.height);
  };
  wash('193,54,47', Math.min(0.3, 1.6 * red));
  wash('224,169,74', Math.min(0.18, gold));
}
