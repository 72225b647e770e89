/** The eye on a duel: it goes nearer when the fighters do, and nearest for the blow that decides. */
import type { ArenaLayout } from '../../data/combat/duel-arenas';
import { clampBetween } from '../../rules/base/rng';
import { type Footing, projectArenaX } from '../../rules/combat/arena-projection';
import { STAGE } from '../stage/size';

export interface DuelCamera {
  /** How far the stage is scrolled along the ground, 0..440. */
  x: number;
  /** The part of the stage that is seen: its middle, and how much larger it is shown. */
  middle: number;
  zoom: number;
}

const LAST_SCROLL = 440;
/** Nearer to the edge of the stage than this, the land begins to scroll: until then feet stay where they are put. */
const SCROLL_MARGIN = 150;
/** Free ground behind both fighters, for blades drawn back. */
const ROOM = 190;

export const createCamera = (x: number): DuelCamera => ({ x, middle: STAGE.width / 2, zoom: 1 });

/** Scrolls as little as keeps both in sight. */
export function scrollAlong(camera: DuelCamera, left: number, right: number): void {
  if (left - camera.x < SCROLL_MARGIN) camera.x = left - SCROLL_MARGIN;
  if (right - camera.x > STAGE.width - SCROLL_MARGIN) camera.x = right - STAGE.width + SCROLL_MARGIN;
  camera.x = Math.round(clampBetween(camera.x, 0, LAST_SCROLL));
}

/** `nearest` is the largest zoom that the moment allows. */
export function approach(
  camera: DuelCamera,
  left: number,
  right: number,
  nearest: number,
  dt: number,
  pace: number,
): void {
  const wanted = clampBetween(STAGE.width / (right - left + 2 * ROOM), 1, nearest);
  const share = 1 - Math.exp(-pace * dt);
  camera.zoom += (wanted - camera.zoom) * share;
  camera.middle += ((left + right) / 2 - camera.x - camera.middle) * share;
}

/** Everything drawn from now on lies on the stage as the eye sees it; the ground stays at the lower edge. */
export function lookThrough(
  ctx: CanvasRenderingContext2D,
  { middle, zoom }: DuelCamera,
  density: number,
  shakeX: number,
  shakeY: number,
): void {
  const half = STAGE.width / 2 / zoom;
  const left = clampBetween(middle, half, STAGE.width - half) - half;
  const top = STAGE.height - STAGE.height / zoom;
  const scale = density * zoom;
  ctx.setTransform(scale, 0, 0, scale, (shakeX - left * zoom) * density, (shakeY - top * zoom) * density);
}

/** Where somebody's feet are drawn; `into` is filled anew. */
export function placeFeet(
  layout: ArenaLayout,
  x: number,
  y: number,
  scale: number,
  cameraX: number,
  into: Footing,
): void {
  into.x = projectArenaX(layout, x, cameraX, -0.25 * cameraX, scale);
  into.y = y;
  into.scale = scale;
}
