/** The things in the streets and yards, each drawn by its kind. */
import type { MapProp } from '../../../rules/records/world';
import { drawPropSprite } from './sprites';
import type { TownPicture } from './target';

/** Every kind but rice, water, ponds and piers, which belong to the ground. */
export function drawVillageProp(town: TownPicture, prop: MapProp): void {
  drawPropSprite(town, prop);
}

/** Pictures for the loading cover. */
export const propPaths = (_town: TownPicture): string[] => [];
