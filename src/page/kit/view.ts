/** Where the player looks: the camera, the slant and the part of the world that fills the screen. */
import type { Point, Rect } from '../../rules/records/world';
import {
  type Anchor,
  isAnchorScale,
  projectAnchor,
  type TiltProjection,
  tiltCameraOrigin,
} from '../../rules/view/tilt';
import { cameraOrigin } from '../../rules/view/viewport';

export interface MapView {
  w: number;
  h: number;
  tilt: TiltProjection;
  cam: Point;
  /** The world rectangle around everything on the ground that is seen. */
  ground: Rect;
}

export function makeMapView(tilt: TiltProjection): MapView {
  return { w: 960, h: 640, tilt, cam: { x: 0, y: 0 }, ground: { x: 0, y: 0, w: 0, h: 0 } };
}

/** `above`: so many pixels beyond the northern edge are seen too, for what rises over it. */
export function followPoint(view: MapView, point: Point, worldW: number, worldH: number, above = 0): void {
  const { tilt, w, h, ground } = view;
  if (!tilt.enabled) {
    view.cam = cameraOrigin(point, worldW, worldH, w, h);
    ground.x = view.cam.x;
    ground.y = view.cam.y;
    ground.w = w;
    ground.h = h;
    return;
  }
  view.cam = tiltCameraOrigin(tilt, { x: point.x, y: point.y + above + tilt.camBias(h) }, worldW, worldH + above, w, h);
  view.cam.y -= above;
  tilt.update(view.cam, w, h);
  const farLeft = tilt.invert(0, 0);
  const farRight = tilt.invert(w, 0);
  ground.x = farLeft.x;
  ground.y = farLeft.y;
  ground.w = farRight.x - farLeft.x;
  ground.h = view.cam.y + h - farLeft.y;
}

export const scaleAt = (view: MapView, y: number): number => view.tilt.s(y);

export const screenX = (view: MapView, x: number, y: number): number =>
  view.tilt.enabled ? view.tilt.SX(x, y) : x - view.cam.x;

export const screenY = (view: MapView, y: number): number => (view.tilt.enabled ? view.tilt.SY(y) : y - view.cam.y);

/** The ground under a point of the screen. */
export const worldAt = (view: MapView, sx: number, sy: number): Point =>
  view.tilt.enabled ? view.tilt.invert(sx, sy) : { x: sx + view.cam.x, y: sy + view.cam.y };

export const anchorAt = (view: MapView, x: number, y: number, out: Anchor): Anchor =>
  projectAnchor(view.tilt, view.cam, x, y, out);

/**
 * Runs `draw` in world coordinates for something standing on row y: the whole thing has the scale of the row under
 * its feet. What stands behind the eye is left out.
 */
export function drawAtAnchor(ctx: CanvasRenderingContext2D, view: MapView, y: number, draw: () => void): void {
  const scale = scaleAt(view, y);
  if (!isAnchorScale(scale)) return;
  ctx.save();
  ctx.translate(screenX(view, 0, y), screenY(view, y) - y * scale);
  ctx.scale(scale, scale);
  draw();
  ctx.restore();
}
