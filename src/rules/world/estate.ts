/** The player's own land: where it lies on the world map, and how it looks for what has been built on it. */
import { distanceBetween, rectsOverlap } from '../base/geometry';
import type { EstateImprovementId } from '../records/province';
import type { MapProp, Point, Rect, Structure, Village } from '../records/world';
import type { GameState } from '../state';
import { listWildSites } from '../undertakings/site-list';
import { isWalkable } from './collision';
import { nodeOf } from './places';

/** Pixels from the village, nearest first. */
const SITE_DISTANCES = [280, 360, 440, 560, 720];
const SITE_DIRECTIONS = 16;
/** No estate lies closer than this to any settlement. */
const SITE_CLEARANCE = 180;
/** Whoever stands before a camp or a cave does not stand before his own house. */
const WILDS_CLEARANCE = 140;
const PATH_STEP = 24;
/** The house as it stands on the map: not on a road, nor in somebody's rice. */
const HOUSE = { w: 84, h: 56 };
const TAKEN_BY: ReadonlySet<string> = new Set(['path', 'paddy']);

/** A free spot that can be reached in a straight line from the estate's village; nothing when the land leaves none. */
export function findEstateSite(state: Pick<GameState, 'homestead' | 'overworld' | 'seed'>): Point | undefined {
  const { homestead, overworld } = state;
  const node = homestead && nodeOf({ overworld }, homestead.villageId);
  if (!node) return undefined;
  const { x, y } = node.pos;

  const reach = SITE_DISTANCES.at(-1)! + 150;
  const surroundings = { x: x - reach, y: y - reach, w: 2 * reach, h: 2 * reach };
  const land = { ...overworld, props: overworld.props.filter((prop) => rectsOverlap(prop, surroundings)) };
  const wilds = listWildSites(state);

  /** Used when the land leaves none that is better. */
  let inTheWay: Point | undefined;
  for (const distance of SITE_DISTANCES) {
    for (let k = 0; k < SITE_DIRECTIONS; k++) {
      const angle = Math.PI / 2 + (k * Math.PI) / 8;
      const site = { x: x + Math.cos(angle) * distance, y: y + Math.sin(angle) * distance };
      if (overworld.nodes.some((other) => distanceBetween(other.pos, site) < SITE_CLEARANCE)) continue;
      const corners = [
        site,
        { x: site.x - 16, y: site.y },
        { x: site.x + 16, y: site.y },
        { x: site.x, y: site.y + 20 },
      ];
      if (!corners.every((corner) => isWalkable(corner, land))) continue;
      const steps = Math.ceil(distance / PATH_STEP);
      const way = Array.from({ length: steps }, (_, i) => {
        const share = (i + 1) / steps;
        return { x: x + (site.x - x) * share, y: y + (site.y - y) * share };
      });
      if (!way.every((point) => isWalkable(point, land))) continue;
      const house = { x: site.x - HOUSE.w / 2, y: site.y - HOUSE.h, ...HOUSE };
      const isTaken =
        land.props.some((prop) => TAKEN_BY.has(prop.kind) && rectsOverlap(prop, house)) ||
        wilds.some(({ pos }) => distanceBetween(pos, site) < WILDS_CLEARANCE);
      if (!isTaken) return site;
      inTheWay ??= site;
    }
  }
  return inTheWay;
}

const TILES_X = 32;
const TILES_Y = 27;
const MIDDLE = 512;

const ESTATE_STRUCTURES: readonly Structure[] = [
  { id: 'stable', name: 'Fields and barn', verb: 'Tend the fields', x: 160, y: 556, w: 128, h: 80 },
  { id: 'store', name: 'Estate steward', verb: 'Review the estate', x: 160, y: 336, w: 128, h: 112 },
  { id: 'dojo', name: 'Drill yard', verb: 'Inspect the troops', x: 736, y: 320, w: 144, h: 128 },
];

const GROUNDS: readonly MapProp[] = [
  { kind: 'well', x: 370, y: 545, w: 40, h: 40 },
  { kind: 'lantern', x: 445, y: 607, w: 20, h: 48 },
  { kind: 'lantern', x: 561, y: 607, w: 20, h: 48 },
  { kind: 'rice', x: 176, y: 680, w: 160, h: 112 },
  { kind: 'noticeboard', x: 310, y: 682, w: 32, h: 40 },
  { kind: 'tree', x: 664, y: 510, w: 96, h: 128 },
  { kind: 'rock', x: 760, y: 590, w: 54, h: 44 },
  { kind: 'tree', x: 96, y: 126, w: 112, h: 150 },
  { kind: 'tree', x: 814, y: 100, w: 112, h: 150 },
  { kind: 'tree', x: 272, y: 115, w: 90, h: 120 },
];

const GRAND_ESTATE: readonly MapProp[] = [
  { kind: 'guardpost', x: 408, y: 728, w: 40, h: 56 },
  { kind: 'guardpost', x: 576, y: 728, w: 40, h: 56 },
  { kind: 'shed', x: 160, y: 192, w: 120, h: 88 },
  { kind: 'shed', x: 742, y: 180, w: 120, h: 88 },
];

/** Where fish are caught and herbs are gathered at home, once they are laid out. */
export const ESTATE_POND: Rect = { x: 670, y: 655, w: 210, h: 112 };
export const ESTATE_GARDEN: Rect = { x: 328, y: 370, w: 96, h: 70 };

/** What a household improvement adds, in building order. */
const IMPROVEMENTS: readonly (readonly [id: EstateImprovementId, prop: MapProp])[] = [
  ['pond', { kind: 'pond', ...ESTATE_POND }],
  ['garden', { kind: 'vegpatch', ...ESTATE_GARDEN }],
  ['smokehouse', { kind: 'fishrack', x: 56, y: 540, w: 72, h: 82 }],
  ['guesthouse', { kind: 'house', x: 48, y: 220, w: 96, h: 96 }],
  ['workshop', { kind: 'firewood', x: 60, y: 440, w: 68, h: 54 }],
];

/** Where the house stands, or the board that announces it. */
function residence(tier: number): MapProp {
  if (tier === 0) return { kind: 'noticeboard', x: 490, y: 302, w: 44, h: 40 };
  const side = tier >= 2 ? 192 : 128;
  return { kind: 'house', x: MIDDLE - side / 2, y: 340 - side, w: side, h: side };
}

/** Made afresh on every visit and never stored. */
export function buildEstateMap(state: Pick<GameState, 'homestead' | 'life'>): Village | undefined {
  const { homestead, life } = state;
  if (!homestead) return undefined;
  const levels: Partial<Record<string, number>> = life?.levels ?? {};
  const props = [
    residence(homestead.tier),
    ...GROUNDS,
    ...(homestead.tier === 3 ? GRAND_ESTATE : []),
    ...IMPROVEMENTS.filter(([id]) => levels[id]).map(([, prop]) => prop),
  ];
  return {
    id: `estate-${homestead.villageId}`,
    name: homestead.name,
    archetype: 'farming-hamlet',
    tilesX: TILES_X,
    tilesY: TILES_Y,
    structures: ESTATE_STRUCTURES.map((structure) => ({ ...structure })),
    props: props.map((prop) => ({ ...prop })),
    roads: [
      { x: 0, y: 468, w: 1024, h: 64 },
      { x: 472, y: 80, w: 80, h: 784 },
    ],
    spawn: { x: MIDDLE, y: 690 },
    lordId: homestead.factionId,
    npcs: [],
  };
}
