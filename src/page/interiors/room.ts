/** A building as its painters see it: its walls by where they stand, and its furniture. */
import { type InteriorLook, WALL_LOOKS } from '../../data/towns/interior-looks';
import { TILE } from '../../rules/base/geometry';
import type { InteriorLayout } from '../../rules/records/interior';
import type { MapProp, Rect } from '../../rules/records/world';
import { sceneHeight, sceneWidth } from '../../rules/world/collision';
import { loadImage } from '../kit/image-cache';
import { type DioramaProjection, makeDioramaProjection } from './projection';

export interface Room {
  readonly layout: InteriorLayout;
  readonly look: InteriorLook;
  readonly view: DioramaProjection;
  /** World pixels. */
  readonly width: number;
  readonly height: number;
  /** The row on which the front walls and the door stand. */
  readonly front: number;
  readonly backWalls: readonly Rect[];
  readonly sideWalls: readonly Rect[];
  /** Walls between rooms, from left to right and from back to front. */
  readonly innerWalls: readonly Rect[];
  readonly partitions: readonly Rect[];
  /** Everything but walls. */
  readonly furniture: readonly MapProp[];
  readonly hasWindows: boolean;
}

const WINDOWED = new Set(['house', 'inn', 'tavern', 'dojo']);
const WINDOWED_TILES = 10;
/** Where the two windows are, as shares of the room's width. */
export const WINDOWS = [0.28, 0.72] as const;

export const isUpright = (wall: Rect): boolean => wall.h >= wall.w;

export function openRoom(layout: InteriorLayout, isDiorama: boolean): Room {
  const width = sceneWidth(layout);
  const height = sceneHeight(layout);
  const front = height - TILE;
  const walls = layout.props.filter(({ kind }) => kind === 'wall');
  const atSide = ({ x, w }: Rect) => x <= 0 || x + w >= width;
  const upright = walls.filter(isUpright);
  const level = walls.filter((wall) => !isUpright(wall));
  return {
    layout,
    look: layout.opulence === 2 ? 'palace' : layout.kind,
    view: makeDioramaProjection(width, height, isDiorama),
    width,
    height,
    front,
    backWalls: level.filter(({ y }) => y < TILE),
    sideWalls: upright.filter(atSide),
    innerWalls: level.filter(({ y }) => y >= TILE && y < front),
    partitions: upright.filter((wall) => !atSide(wall)),
    furniture: [...layout.props.filter(({ kind }) => kind !== 'wall'), ...throneOf(layout)],
    hasWindows: WINDOWED.has(layout.kind) && layout.tilesX >= WINDOWED_TILES,
  };
}

const THRONE = { w: 72, h: 64 };

/** The emperor's seat stands around him and blocks nobody, so it is no part of the plan. */
function throneOf(layout: InteriorLayout): MapProp[] {
  const keeper = layout.anchors.find(({ role }) => role === 'keeper');
  if (layout.opulence !== 2 || !keeper) return [];
  const foot = keeper.pos.y + 14;
  return [{ kind: 'takamikura', x: keeper.pos.x - THRONE.w / 2, y: foot - THRONE.h, ...THRONE }];
}

export const wallPicture = ({ look }: Room) => loadImage(`interior/${WALL_LOOKS[look].picture}.png`);
