/** Shops, halls and shrines, with the signs of their trade. */
import type { Point, Structure } from '../../../rules/records/world';
import type { Picture } from '../../kit/surface-tint';
import { raisedFloor, tradeHouse, tradeName } from './building-styles';
import { DRESSING_PATHS, drawShopDressing, lanternPlaces } from './dressing';
import { housePictures } from './houses';
import { seasonPath, seasonPicture } from './season-pictures';
import { drawSprite } from './sprites';
import type { TownPicture } from './town-picture';
import { drawTradeHouse } from './trade-houses';

export { houseSprite } from './houses';

/** These also exist with a garden before them and lamps behind the paper, for the close look of the slanted view. */
const RICH: ReadonlySet<string> = new Set(['manor', 'manor-grand', 'inn', 'tavern', 'dojo']);

const pictures = new WeakMap<Structure, readonly string[]>();

/** The pictures of a building, best first. */
function structurePictures(town: TownPicture, structure: Structure): readonly string[] {
  let names = pictures.get(structure);
  if (!names) {
    const { id, x, y } = structure;
    const key = tradeName(town, id);
    const variant = tradeHouse(town, id, x, y);
    const rich = town.view.tilt.enabled && RICH.has(key) ? [`buildings/${key}-hd-${variant}`] : [];
    names = [...rich, `buildings/${key}-${variant}`, `buildings/${key}`];
    pictures.set(structure, names);
  }
  return names;
}

export function buildingSprite(town: TownPicture, structure: Structure): Picture | undefined {
  for (const name of structurePictures(town, structure)) {
    const image = seasonPicture(town, name);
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
  drawSprite(town, sprite, structure);
  drawShopDressing(town, structure, raisedFloor(town, structure));
}

/** Where a building hangs its two paper lanterns, which also shine at night; empty without any. */
export const chochinAnchors = (town: TownPicture, structure: Structure): readonly Point[] =>
  lanternPlaces(town, structure, raisedFloor(town, structure));

/** Pictures of every structure and house, for the loading cover. */
export const buildingPaths = (town: TownPicture): string[] => [
  ...town.village.structures.map((structure) => seasonPath(town, structurePictures(town, structure)[0]!)),
  ...town.village.props
    .filter(({ kind }) => kind === 'house')
    .map((house) => seasonPath(town, housePictures(town, house)[0]!)),
  ...(town.switches.life ? DRESSING_PATHS : []),
];
