/** The eye on a duel: it goes nearer when the fighters do, and nearest for the blow that decides. */
import { clampBetween } from '../../rules/base/rng';
import type { DuelPhase } from '../../rules/combat/duel-bout';
import { STAGE } from '../stage/size';

export interface DuelCamera {
  /** How far the stage is scrolled along the ground, 0..440. */
  x: number;
  /** The part of the stage that is seen: its middle, and how much larger it is shown. */
  middle: number;
  zoom: number;
  /** Of the stage, which may be taller than the land is painted: then the land is never seen whole. */
  height: number;
}

const LAST_SCROLL = 440;
/** Nearer to the edge of the stage than this, the land begins to scroll: until then feet stay where they are put. */
const SCROLL_MARGIN = 150;
/** Free ground behind both fighters, for blades drawn back. */
const ROOM = 190;

export const createCamera = (x: number): DuelCamera => ({ x, middle: STAGE.width / 2, zoom: 1, height: STAGE.height });

/** Scrolls as little as keeps both in sight. */
export function scrollAlong(camera: DuelCamera, left: number, right: number): void {
  if (left - camera.x < SCROLL_MARGIN) camera.x = left - SCROLL_MARGIN;
  if (right - camera.x > STAGE.width - SCROLL_MARGIN) camera.x = right - STAGE.width + SCROLL_MARGIN;
  camera.x = Math.round(clampBetween(camera.x, 0, LAST_SCROLL));
}

/** How near the eye may come, and how fast. */
const MOMENTS = {
  entry: { nearest: 1.18, pace: 1.6 },
  fight: { nearest: 1.5, pace: 2 },
  decision: { nearest: 1.75, pace: 5 },
} as const;

/** Nearer than this, heads are hidden by the names. */
const NEAREST = 2.2;

/** Towards both fighters, who stand at `left` and `right`. On a small stage it comes nearer still. */
export function follow(
  camera: DuelCamera,
  left: number,
  right: number,
  phase: DuelPhase,
  displayScale: number,
  dt: number,
): void {
  const { nearest, pace } = MOMENTS[phase === 'entry' || phase === 'fight' ? phase : 'decision'];
  const smallness = clampBetween((1 - displayScale) / 0.6, 0, 1);
  const room = ROOM - 60 * smallness;
  const wanted = clampBetween(
    STAGE.width / (right - left + 2 * room),
    1,
    Math.min(NEAREST, nearest * (1 + 0.45 * smallness)),
  );
  const share = 1 - Math.exp(-pace * dt);
  camera.zoom = Math.max(camera.height / STAGE.height, camera.zoom + (wanted - camera.zoom) * share);
  camera.middle += ((left + right) / 2 - camera.x - camera.middle) * share;
}

const leftEdge = ({ middle, zoom }: DuelCamera): number => {
  const half = STAGE.width / 2 / zoom;
  return clampBetween(middle, half, STAGE.width - half) - half;
};
const topEdge = ({ zoom, height }: DuelCamera): number => STAGE.height - height / zoom;

/** Everything drawn from now on lies on the stage as the eye sees it; the ground stays at the lower edge. */
export function lookThrough(
  ctx: CanvasRenderingContext2D,
  camera: DuelCamera,
  density: number,
  shakeX: number,
  shakeY: number,
): void {
  const { zoom } = camera;
  const scale = density * zoom;
  const [left, top] = [leftEdge(camera) * zoom, topEdge(camera) * zoom];
  ctx.setTransform(scale, 0, 0, scale, (shakeX - left) * density, (shakeY - top) * density);
}

/** Where somebody who stands on the ground is seen on the stage. */
export const seenAt = (camera: DuelCamera, x: number, y: number): readonly [x: number, y: number] => [
  (x - camera.x - leftEdge(camera)) * camera.zoom,
  (y - topEdge(camera)) * camera.zoom,
];
