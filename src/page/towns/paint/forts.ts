/** Gates, walls, towers and the stone lanterns of the capital. */
import type { Rect } from '../../../rules/records/world';
import type { TownPicture } from './target';

/** Something to be drawn with everything else that stands, by the row of its foot. */
export interface FortPiece {
  row: number;
  /** All that the piece may paint, to leave it out when nothing of it is seen. */
  box: Rect;
  /** In world pixels at the scale of its row, unless it projects itself. */
  draw(town: TownPicture): void;
  projectsItself?: boolean;
}

/** Everything that encloses the settlement; asked once when the scene begins. */
export const fortPieces = (_town: TownPicture): FortPiece[] => [];

/** What walkers cannot pass: it matches the walls that are drawn and leaves the streets open. */
export const fortWalls = (_town: TownPicture): Rect[] => [];

/** Pictures for the loading cover. */
export const fortPaths = (_town: TownPicture): string[] => [];

/** Ground painter. */
export function paintWallFootings(_town: TownPicture): void {}

/** The flat view has these in place of the standing pieces. */
export function paintFlatWalls(_town: TownPicture): void {}
