/** Rice fields and the estate's koi pond. */
import type { TownPicture } from './target';

/** Ground painter. */
export function paintFieldsAndPonds(_town: TownPicture): void {}

/** In every frame over the ground, through `drawOnRow`. */
export function drawPondGlints(_town: TownPicture): void {}
