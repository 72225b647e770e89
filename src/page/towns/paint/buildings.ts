/** Shops, halls and shrines, with the signs of their trade. */
import type { Point, Structure } from '../../../rules/records/world';
import { loadImage } from '../../kit/image-cache';
import type { Picture } from '../../kit/surface-tint';
import { tradeHouse } from './building-styles';
import { DRESSING_PATHS, drawShopDressing, lanternPlaces } from './dressing';
import { housePaths } from './houses';
import { drawSprite, spriteBox } from './sprites';
import type { TownPicture } from './target';
import { drawTradeHouse } from './trade-houses';

export { houseSprite } from './houses';

/** These also exist with a garden before them and lamps behind the paper, for the close look of the slanted view. */
const RICH: ReadonlySet<string> = new Set(['manor', 'manor-grand', 'inn', 'tavern', 'dojo']);

const pictures = new WeakMap<Structure, readonly string[]>();

/** The pictures of a building, best first. */
function structurePaths(town: TownPicture, structure: Structure): readonly string[] {
  let paths = pictures.get(structure);
  if (!paths) {
    const { id, x, y } = structure;
    const key = id === 'manor' && town.stature === 'capital' ? 'manor-grand' : id;
    const variant = tradeHouse(town, id, x, y);
    const rich = town.view.tilt.enabled && RICH.has(key) ? [`buildings/${key}-hd-${variant}.png`] : [];
    paths = [...rich, `buildings/${key}-${variant}.png`, `buildings/${key}.png`];
    pictures.set(structure, paths);
  }
  return paths;
}

export function buildingSprite(town: TownPicture, structure: Structure): Picture | undefined {
  for (const path of structurePaths(town, structure)) {
    const image = loadImage(path);
    if (image) return image;
  }
  return undefined;
}

export function drawBuilding(town: TownPicture, structure: Structure): void {
  const sprite = buildingSprite(town, structure);
  if (!sprite) {
    drawTradeHouse(town, structure);
    return;
  }
  const top = drawSprite(town, sprite, structure);
  drawShopDressing(town, structure, top);
}

/** Where a building hangs its two paper lanterns, which also shine at night; empty without any. Overwritten by the next answer. */
export function chochinAnchors(town: TownPicture, structure: Structure): readonly Point[] {
  const sprite = buildingSprite(town, structure);
  const top = sprite ? spriteBox(sprite, structure).y : structure.y - 0.4 * structure.h;
  return lanternPlaces(town, structure, top);
}

/** Pictures of every structure and house, for the loading cover. */
export const buildingPaths = (town: TownPicture): string[] => [
  ...town.village.structures.map((structure) => structurePaths(town, structure)[0]!),
  ...town.village.props.filter(({ kind }) => kind === 'house').map((house) => housePaths(town, house)[0]!),
  ...(town.switches.life ? DRESSING_PATHS : []),
];
