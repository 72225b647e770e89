/** Shops, halls and shrines, with the signs of their trade. */
import type { MapProp, Point, Structure } from '../../../rules/records/world';
import { loadImage } from '../../kit/image-cache';
import type { Picture } from '../../kit/surface-tint';
import { drawSprite } from './sprites';
import type { TownPicture } from './target';

export function buildingSprite(_town: TownPicture, structure: Structure): Picture | undefined {
  return loadImage(`buildings/${structure.id}.png`);
}

export function houseSprite(_town: TownPicture, _house: MapProp): Picture | undefined {
  return undefined;
}

export function drawBuilding(town: TownPicture, structure: Structure): void {
  const sprite = buildingSprite(town, structure);
  if (sprite) drawSprite(town, sprite, structure);
}

/** Where a building hangs its two paper lanterns, which also shine at night; empty without any. */
export const chochinAnchors = (_town: TownPicture, _structure: Structure): readonly Point[] => [];

/** Pictures of every structure and house, for the loading cover. */
export const buildingPaths = (_town: TownPicture): string[] => [];
