/** How the floor of a room lies on the screen. World pixels go in, pixels of the whole picture of the room come out. */
import { clampBetween } from '../../rules/base/rng';
import type { Point } from '../../rules/records/world';

/** The front of a room is drawn this many times as large as its plan. */
const DIORAMA_SCALE = 2.78;
/** The foot of the back wall, in comparison with the front. */
const DIORAMA_RATIO = 0.74;
/** The back wall's foot on the plan. */
export const BACK_FOOT = 32;
/** The height of the outer walls. */
export const WALL_HEIGHT = 96;
/** The height of those between rooms that face the viewer. */
export const INNER_WALL_HEIGHT = 64;
const MARGIN = 8;
/** Of the ground before the house. */
const FORECOURT = 24;

export interface DioramaProjection {
  /** False for the plain view from above, in which every point stays where it is. */
  readonly enabled: boolean;
  /** Screen pixels for one of the world on row y. */
  s(y: number): number;
  X(x: number, y: number): number;
  Y(y: number): number;
  /** The floor under a point of the picture. */
  invert(sx: number, sy: number): Point;
  /** The size of the whole picture. */
  readonly Wd: number;
  readonly Hd: number;
}

export function makeDioramaProjection(width: number, height: number, on: boolean): DioramaProjection {
  if (!on) {
    return {
      enabled: false,
      s: () => 1,
      X: (x) => x,
      Y: (y) => y,
      invert: (x, y) => ({ x, y }),
      Wd: width,
      Hd: height,
    };
  }
  // Rows shrink with their distance from the front; their places are the sum of the rows before them.
  const k = (1 / DIORAMA_RATIO - 1) / (height - BACK_FOOT);
  const s = (y: number) => DIORAMA_SCALE / (1 + k * (height - y));
  const fromFront = (y: number) => (DIORAMA_SCALE / k) * Math.log(1 + k * (height - y));
  const front = MARGIN + WALL_HEIGHT * s(BACK_FOOT) + fromFront(BACK_FOOT);
  const Wd = Math.ceil(DIORAMA_SCALE * width);
  const Y = (y: number) => front - fromFront(y);
  return {
    enabled: true,
    s,
    X: (x, y) => Wd / 2 + (x - width / 2) * s(y),
    Y,
    invert(sx, sy) {
      const row = height - (Math.exp(((front - sy) * k) / DIORAMA_SCALE) - 1) / k;
      const y = clampBetween(row, BACK_FOOT, height);
      return { x: width / 2 + (sx - Wd / 2) / s(y), y };
    },
    Wd,
    Hd: Math.ceil(Y(height) + FORECOURT * DIORAMA_SCALE + MARGIN),
  };
}
