/** Where the buildings of a settlement are entered. */
import type { MapProp, Point, Rect, Structure, Village } from '../records/world';

/** Pixels from a building's front to where people stand before its door. */
export const DOORSTEP = 22;
const HOUSE_DOORSTEP = 14;
const THRESHOLD_WIDTH = 32;
const THRESHOLD_HEIGHT = 14;

export interface TownDoor {
  /** A structure id, or "house-" and an index. */
  key: string;
  /** Absent for a house. */
  structure?: Structure;
  building: Rect;
  /** Where people stand before the door. */
  point: Point;
  /** Whoever walks up into it goes in. */
  threshold: Rect;
}

function doorOf(key: string, building: Rect, doorstep: number, structure?: Structure): TownDoor {
  const middle = building.x + building.w / 2;
  const front = building.y + building.h;
  return {
    key,
    structure,
    building,
    point: { x: middle, y: front + doorstep },
    threshold: { x: middle - THRESHOLD_WIDTH / 2, y: front - 2, w: THRESHOLD_WIDTH, h: THRESHOLD_HEIGHT },
  };
}

export const housesOf = ({ props }: Pick<Village, 'props'>): MapProp[] => props.filter(({ kind }) => kind === 'house');

/** The structures first, then the houses. Where there is nothing to do, there is no door. */
export function doorsOf(village: Pick<Village, 'structures' | 'props'>): TownDoor[] {
  return [
    ...village.structures
      .filter(({ verb }) => verb !== '')
      .map((structure) => doorOf(structure.id, structure, DOORSTEP, structure)),
    ...housesOf(village).map((house, index) => doorOf(`house-${index}`, house, HOUSE_DOORSTEP)),
  ];
}
