/** The streets of a settlement as the ground painters see them, and the square at their crossing. */
import type { Rect, Village } from '../../../rules/records/world';
import { sceneHeight, sceneWidth } from '../../../rules/world/collision';
import type { TownPicture } from './target';

/** The land beyond the map's edges that can be seen, and how far the streets run on into it. */
export const OUTSKIRTS = 512;

/** Sides of the square at the crossing, in pixels. */
const PLAZA_SIDES = { capital: 256, 'castle-seat': 192, town: 128 } as const;

interface Streets {
  /** In the order in which they are painted: the two main streets first. */
  roads: Rect[];
  plaza: Rect | null;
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
    streets = { roads, plaza };
    known.set(village, streets);
  }
  return streets;
}

export const roadsOf = (town: TownPicture): readonly Rect[] => streetsOf(town).roads;

export const plazaRect = (town: TownPicture): Rect | null => streetsOf(town).plaza;

const holds = (rect: Rect, x: number, y: number): boolean =>
  x >= rect.x && x < rect.x + rect.w && y >= rect.y && y < rect.y + rect.h;

/** True on a street or on the square. */
export function isTrodden(town: TownPicture, x: number, y: number): boolean {
  const { roads, plaza } = streetsOf(town);
  for (const road of roads) if (holds(road, x, y)) return true;
  return plaza !== null && holds(plaza, x, y);
}
