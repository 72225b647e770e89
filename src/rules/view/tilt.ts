/**
 * The land seen at a slant: rows far up the screen are drawn smaller than those at its lower edge. World
 * points are pixels of the map, screen points pixels of the scene's view.
 */
import { clampBetween } from '../base/rng';
import type { Point } from '../records/world';
import { cameraOrigin } from './viewport';

/** The scale of the top row against that of the bottom row. */
export const TILT_FAR_SCALE = 0.55;
const TILT_NEUTRAL_FRACTION = 0.5;
export const TILT_ZOOM = 1.3;
export const WORLD_TILT_FAR_SCALE = 0.62;
export const WORLD_TILT_ZOOM = 1;

/** What stands on a row drawn larger than this lies behind the viewer's eye. */
const LARGEST_ANCHOR_SCALE = 8;

interface TiltParams {
  S: number;
  K: number;
  yNear: number;
  camCx: number;
}

export interface TiltProjection {
  enabled: boolean;
  update(cam: Point, vw: number, vh: number): void;
  /** The scale of a world row. */
  s(y: number): number;
  SX(x: number, y: number): number;
  SY(y: number): number;
  invert(sx: number, sy: number): Point;
  params(): TiltParams | null;
  /** World width seen along the bottom row of a view w wide. */
  vwEff(w: number): number;
  /** World height seen in a view h high. */
  vhEff(h: number): number;
  /** Added to a followed point's y, this brings the point to the middle of the screen. */
  camBias(h: number): number;
}

const FLAT: TiltProjection = {
  enabled: false,
  update: () => undefined,
  s: () => 1,
  SX: (x) => x,
  SY: (y) => y,
  invert: (x, y) => ({ x, y }),
  params: () => null,
  vwEff: (w) => w,
  vhEff: (h) => h,
  camBias: () => 0,
};

export function makeTiltProjection(enabled: boolean, farScale = TILT_FAR_SCALE, zoom = 1): TiltProjection {
  if (!enabled) return FLAT;
  const far = clampBetween(farScale, 0.5, 0.9);
  const nearOverMiddle = far ** (TILT_NEUTRAL_FRACTION - 1);
  const S = nearOverMiddle * clampBetween(zoom, 0.5, 2.5);
  const depth = Math.log(1 / far);
  let vw = 0;
  let vh = 0;
  let K = 0;
  let yNear = 0;
  let camCx = 0;
  const s = (y: number) => S / (1 + K * (yNear - y));
  return {
    enabled: true,
    update(cam, viewWidth, viewHeight) {
      vw = viewWidth;
      vh = viewHeight;
      K = (S * depth) / vh;
      yNear = cam.y + vh;
      camCx = cam.x + Math.round(vw / S) / 2;
    },
    s,
    SX: (x, y) => vw / 2 + (x - camCx) * s(y),
    SY: (y) => vh - (S / K) * Math.log(1 + K * (yNear - y)),
    invert(sx, sy) {
      const y = yNear - (Math.exp(((vh - sy) * K) / S) - 1) / K;
      return { x: camCx + (sx - vw / 2) / s(y), y };
    },
    params: () => ({ S, K, yNear, camCx }),
    vwEff: (w) => Math.round(w / S),
    vhEff: (h) => Math.floor(((1 / far - 1) * h) / (S * depth)),
    camBias: (h) => ((nearOverMiddle - 1) * h) / (S * depth) - h / 2,
  };
}

/** Where the camera stands so that it follows a point and never looks past the edge of the map. */
export function tiltCameraOrigin(
  projection: TiltProjection,
  point: Point,
  worldW: number,
  worldH: number,
  viewW: number,
  viewH: number,
): Point {
  // The tilted view can see more rows of the world than the screen has pixels.
  const hidden = viewH - projection.vhEff(viewH);
  const seen = cameraOrigin(
    { x: point.x, y: point.y + hidden / 2 },
    worldW,
    worldH,
    projection.vwEff(viewW),
    viewH - hidden,
  );
  return { x: seen.x, y: seen.y - hidden };
}

/** A place on the screen and the scale of things standing there; scale 0 is out of sight. */
export interface Anchor {
  sx: number;
  sy: number;
  sc: number;
}

export const isAnchorScale = (scale: number): boolean => scale > 0 && scale <= LARGEST_ANCHOR_SCALE;

/** Written into `out`, so that a frame full of figures makes no garbage. */
export function projectAnchor(projection: TiltProjection, cam: Point, x: number, y: number, out: Anchor): Anchor {
  const scale = projection.s(y);
  if (!isAnchorScale(scale)) {
    out.sx = out.sy = -1e9;
    out.sc = 0;
  } else if (projection.enabled) {
    out.sx = projection.SX(x, y);
    out.sy = projection.SY(y);
    out.sc = scale;
  } else {
    out.sx = x - cam.x;
    out.sy = y - cam.y;
    out.sc = 1;
  }
  return out;
}
