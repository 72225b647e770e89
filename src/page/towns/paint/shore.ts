/** The coast of a fishing village: ground that is painted once, and the sea that moves on it. */
import type { TownPicture } from './target';

/** Ground painter: sea, surf and sand, with the piers. */
export function paintShore(_town: TownPicture): void {}

/** In every frame over the ground, through `drawOnRow`: glints, swell and the breathing surf. */
export function drawSeaMotion(_town: TownPicture): void {}
