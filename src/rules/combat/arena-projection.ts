/** From the flat ground on which the rules move fighters to the painted arena. */
import type { ArenaLayout, ArenaSurface } from '../../data/combat/duel-arenas';
import { clampBetween } from '../base/rng';

const REFLECTIVE: ReadonlySet<ArenaSurface> = new Set<ArenaSurface>(['water', 'wetsand', 'wetstone', 'polished']);

export const isReflectiveSurface = (surface: ArenaSurface): boolean => REFLECTIVE.has(surface);

/** 1 on the middle row of the ground; never quite nothing. */
export const arenaDepthScale = ({ horizonY, groundY }: ArenaLayout, y: number): number =>
  Math.max(0.05, (y - horizonY) / (groundY - horizonY));

/** A larger `z` lies farther back. */
export const arenaRowY = ({ groundY, dRow, backY, frontY }: ArenaLayout, z: number): number =>
  clampBetween(groundY - z * dRow, backY, frontY);

/** The place on the ground that is drawn at `screenX`. */
export function unprojectArenaX(
  { vpX }: ArenaLayout,
  screenX: number,
  cameraX: number,
  shift: number,
  scale: number,
): number {
  const away = cameraX + vpX + shift;
  return away + (screenX + cameraX - away) / scale;
}

/** The backdrop is wider than the stage and follows the fighters at a quarter of their pace. */
export const BACKDROP_PACE = -0.25;

/** Where somebody's feet are drawn. */
export interface Footing {
  x: number;
  y: number;
  scale: number;
}
