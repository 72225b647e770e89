/** The streets of a settlement as the ground painters see them, and the square at their crossing. */
import { rectsOverlap } from '../../../rules/base/geometry';
import type { Rect, Village } from '../../../rules/records/world';
import { sceneHeight, sceneWidth } from '../../../rules/world/collision';
import type { TownPicture } from './town-picture';

/** The land beyond the map's edges that can be seen, and how far the streets run on into it. */
export const OUTSKIRTS = 512;

/** Sides of the square at the crossing, in pixels. */
const PLAZA_SIDES = { capital: 256, 'castle-seat': 192, town: 128 } as const;

/** A yard is this wide before the door, and runs this deep along the whole front. */
const YARD = 64;
const APRON = 22;
/** A yard this near to a street belongs to it. */
const AT_THE_STREET = 4;

/** The trodden ground before a building. */
export interface Forecourt {
  /** Along the whole front. */
  strip: Rect;
  /** Before the door. */
  square: Rect;
}

function forecourtOf({ x, y, w, h }: Rect): Forecourt {
  return {
    strip: { x, y: y + h, w, h: APRON },
    square: { x: x + w / 2 - YARD / 2, y: y + h, w: YARD, h: YARD },
  };
}

interface Streets {
  /** In the order in which they are painted: the two main streets first. */
  roads: Rect[];
  plaza: Rect | null;
  /** Of every building that faces a street. */
  forecourts: Forecourt[];
  /** The way to a great shrine. */
  approach: Rect | null;
}

const known = new WeakMap<Village, Streets>();

function streetsOf({ village, stature }: TownPicture): Streets {
  let streets = known.get(village);
  if (!streets) {
    const width = sceneWidth(village);
    const height = sceneHeight(village);
    const roads = village.roads.map(({ x, y, w, h }) => {
      const left = x <= 0 ? -OUTSKIRTS : x;
      const top = y <= 0 ? -OUTSKIRTS : y;
      const right = x + w >= width ? width + OUTSKIRTS : x + w;
      const bottom = y + h >= height ? height + OUTSKIRTS : y + h;
      return { x: left, y: top, w: right - left, h: bottom - top };
    });
    const [main, cross] = village.roads;
    const side = PLAZA_SIDES[stature];
    const plaza =
      main && cross
        ? {
            x: Math.round(cross.x + cross.w / 2 - side / 2),
            y: Math.round(main.y + main.h / 2 - side / 2),
            w: side,
            h: side,
          }
        : null;
    const forecourts = [...village.structures, ...village.props.filter(({ kind }) => kind === 'house')]
      .map(forecourtOf)
      .filter(({ square }) => roads.some((road) => rectsOverlap(square, road, AT_THE_STREET)));
    const shrine = village.archetype === 'shrine-town' && village.structures.find(({ id }) => id === 'shrine');
    const court = shrine && forecourtOf(shrine).square;
    const approach = (court && roads.find((road) => road.h > road.w && rectsOverlap(court, road))) || null;
    streets = { roads, plaza, forecourts, approach };
    known.set(village, streets);
  }
  return streets;
}

export const roadsOf = (town: TownPicture): readonly Rect[] => streetsOf(town).roads;

export const forecourtsOf = (town: TownPicture): readonly Forecourt[] => streetsOf(town).forecourts;

export const approachOf = (town: TownPicture): Rect | null => streetsOf(town).approach;

export const plazaRect = (town: TownPicture): Rect | null => streetsOf(town).plaza;

export const holds = (rect: Rect, x: number, y: number): boolean =>
  x >= rect.x && x < rect.x + rect.w && y >= rect.y && y < rect.y + rect.h;

/** True on a street or on the square. */
export function isTrodden(town: TownPicture, x: number, y: number): boolean {
  const { roads, plaza } = streetsOf(town);
  for (const road of roads) if (holds(road, x, y)) return true;
  return plaza !== null && holds(plaza, x, y);
}
