/** How each kind of settlement builds: which pictures its houses, shops and halls are chosen from. */
import { TILE } from '../../../rules/base/geometry';
import type { Structure, StructureId } from '../../../rules/records/world';
import { hashPair } from '../../kit/hashes';
import { seasonPath } from './season-pictures';
import { isOwnLand, type TownPicture } from './town-picture';

type BuildingStyle = 'farm' | 'shore' | 'market' | 'post' | 'temple' | 'castle' | 'court' | 'estate';

type Town = Pick<TownPicture, 'village' | 'stature'>;

function buildingStyle({ village, stature }: Town): BuildingStyle {
  if (stature === 'capital') return 'court';
  if (isOwnLand({ village })) return 'estate';
  switch (village.archetype) {
    case 'castle-town':
      return 'castle';
    case 'market-town':
      return 'market';
    case 'post-town':
      return 'post';
    case 'shrine-town':
      return 'temple';
    case 'fishing-village':
      return 'shore';
    default:
      return 'farm';
  }
}

/**
 * Every trade has ten houses, built alike from trade to trade: 0 two storeys, 1 a low attic, 2 a high middle, 3 a great
 * straw roof, 4 three storeys, 5 a gable to the street, 6 a bow-shaped gable, 7 with a tiled storehouse, 8 boards and
 * stone-weighted shingles, 9 leaning on an old straw hut.
 */
const TRADE_HOUSES: Readonly<Record<BuildingStyle, readonly number[]>> = {
  farm: [3, 9],
  shore: [8, 1],
  market: [0, 5, 7, 2],
  post: [1, 8, 3, 0],
  temple: [6, 2, 5],
  castle: [0, 4, 5, 7, 1],
  court: [6, 4, 2, 0],
  estate: [3, 7],
};
const ALL_TEN = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
const SHRINES: Readonly<Partial<Record<BuildingStyle, readonly number[]>>> = {
  farm: [3],
  shore: [1, 6],
  post: [0, 7, 8],
  market: [2, 4, 9],
};
const STABLES: Readonly<Partial<Record<BuildingStyle, readonly number[]>>> = { farm: [1, 3], estate: [1] };

/** Which of its ten pictures a building shows; fixed by the place where it stands. */
export function tradeHouse(town: Town, id: StructureId, x: number, y: number): number {
  const style = buildingStyle(town);
  const choice =
    id === 'manor'
      ? ALL_TEN
      : id === 'shrine'
        ? (SHRINES[style] ?? ALL_TEN)
        : id === 'stable'
          ? (STABLES[style] ?? ALL_TEN)
          : TRADE_HOUSES[style];
  return choice[hashPair(x, y) % choice.length]!;
}

/** The emperor's hall is greater than a lord's. */
export const tradeName = ({ stature }: Town, id: StructureId): string =>
  id === 'manor' && stature === 'capital' ? 'manor-grand' : id;

/** A building as it is seen from the street, for pages that show it by itself. */
export const buildingFront = (town: Town & Pick<TownPicture, 'season'>, { id, x, y }: Structure): string =>
  seasonPath(town, `buildings/${tradeName(town, id)}-${tradeHouse(town, id, x, y)}`);

/** How high the pictures show the ground floor above the street, in world pixels; 0 where it is level with it. */
const SHRINE_FLOORS = [11, 13, 8, 9, 12, 7, 12, 11, 17, 10];
const BOW_GABLED = 6;

export function raisedFloor(town: TownPicture, { id, x, y }: Structure): number {
  const variant = tradeHouse(town, id, x, y);
  if (id === 'shrine') return SHRINE_FLOORS[variant]!;
  return variant === BOW_GABLED && id !== 'stable' ? 6 : 0;
}

const SIZE_VARIANTS = 3;
const PLAIN_VARIANTS = 6;

function sizeClass(width: number): 'sm' | 'md' | 'lg' {
  const tiles = Math.round(width / TILE);
  return tiles <= 3 ? 'sm' : tiles >= 5 ? 'lg' : 'md';
}

/** The pictures of a dwelling, best first. */
export function dwellingPictures(town: TownPicture, x: number, y: number, width: number): readonly string[] {
  const hash = hashPair(x, y);
  const size = sizeClass(width);
  const style = buildingStyle(town);
  const own = style === 'estate' ? 0 : hash % SIZE_VARIANTS;
  return [
    `buildings/house-${style}-${size}-${own}`,
    `buildings/house-${size}-${hash % SIZE_VARIANTS}`,
    `buildings/house-${hash % PLAIN_VARIANTS}`,
  ];
}

const LANTERNS: Readonly<Record<BuildingStyle, string>> = {
  farm: 'props/lantern-farm',
  shore: 'props/lantern-shore',
  market: 'props/lantern-market',
  post: 'props/lantern-post',
  temple: 'props/lantern-temple',
  castle: 'props/lantern',
  court: 'props/lantern',
  estate: 'props/lantern',
};

/** The lamps along the streets. */
export const streetLantern = (town: TownPicture): string => LANTERNS[buildingStyle(town)];
