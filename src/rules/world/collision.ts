/** One way of walking for every map: a small box that slides along whatever blocks it. */
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import { rectsOverlap, TILE } from '../base/geometry';
import { clampBetween } from '../base/rng';
import type { MapProp, Point, Rect, WalkableMap } from '../records/world';

const HALF_WALKER_WIDTH = 10;
const HALF_WALKER_HEIGHT = 12;
/** An arm's length: what lies within it can be used or spoken to. */
export const REACH = 16;

const BRIDGE_HALF_LENGTH = 96;
const BRIDGE_HALF_WIDTH = 15;

/** The parts of a map that a walker can run into. */
export type CollisionMap = Pick<WalkableMap, 'tilesX' | 'tilesY' | 'structures' | 'props' | 'walls'> & {
  /** Where water stops nobody: between the end of a bridge and the bank, and where it washes over a road. */
  isRoad?(point: Point): boolean;
};
type MapSize = Pick<WalkableMap, 'tilesX' | 'tilesY'>;

export const sceneWidth = (map: MapSize): number => map.tilesX * TILE;
export const sceneHeight = (map: MapSize): number => map.tilesY * TILE;

export function playerBox(point: Point): Rect {
  return {
    x: point.x - HALF_WALKER_WIDTH,
    y: point.y - HALF_WALKER_HEIGHT,
    w: 2 * HALF_WALKER_WIDTH,
    h: 2 * HALF_WALKER_HEIGHT,
  };
}

/** The planks of a bridge prop, lying across its centre. */
export function bridgeDeck(bridge: MapProp): Rect {
  const halfWidth = bridge.variant ? BRIDGE_HALF_WIDTH : BRIDGE_HALF_LENGTH;
  const halfHeight = bridge.variant ? BRIDGE_HALF_LENGTH : BRIDGE_HALF_WIDTH;
  return {
    x: bridge.x + bridge.w / 2 - halfWidth,
    y: bridge.y + bridge.h / 2 - halfHeight,
    w: 2 * halfWidth,
    h: 2 * halfHeight,
  };
}

function isOnBridge(point: Point, props: readonly MapProp[]): boolean {
  return props.some((prop) => {
    if (prop.kind !== 'bridge') return false;
    const deck = bridgeDeck(prop);
    return point.x >= deck.x && point.x <= deck.x + deck.w && point.y >= deck.y && point.y <= deck.y + deck.h;
  });
}

export function collidesAt(point: Point, map: CollisionMap): boolean {
  const box = playerBox(point);
  for (const structure of map.structures) if (rectsOverlap(box, structure)) return true;
  if (map.walls) for (const wall of map.walls) if (rectsOverlap(box, wall)) return true;
  let staysDry: boolean | undefined;
  for (const prop of map.props) {
    if (!rectsOverlap(box, prop) || !PROP_BLOCKS.has(prop.kind)) continue;
    if (prop.kind !== 'water' && prop.kind !== 'pond') return true;
    staysDry ??= isOnBridge(point, map.props) || (map.isRoad?.(point) ?? false);
    if (!staysDry) return true;
  }
  return false;
}

export const isWalkable = (point: Point, map: CollisionMap): boolean => !collidesAt(point, map);

export function clampToMap(point: Point, map: MapSize): Point {
  return {
    x: clampBetween(point.x, HALF_WALKER_WIDTH, sceneWidth(map) - HALF_WALKER_WIDTH),
    y: clampBetween(point.y, HALF_WALKER_HEIGHT, sceneHeight(map) - HALF_WALKER_HEIGHT),
  };
}

/** First sideways, then up or down; a blocked part of the step is dropped, so walkers slide along walls. */
export function moveWithCollision(pos: Point, dx: number, dy: number, map: CollisionMap): Point {
  const sideways = clampToMap({ x: pos.x + dx, y: pos.y }, map);
  const between = collidesAt(sideways, map) ? pos : sideways;
  const upright = clampToMap({ x: between.x, y: between.y + dy }, map);
  return collidesAt(upright, map) ? { x: between.x, y: between.y } : upright;
}

/** The gap in pixels between a walker's box and a rectangle; 0 when they overlap. */
export function reachTo(point: Point, target: Rect): number {
  const besides = Math.abs(point.x - (target.x + target.w / 2)) - target.w / 2 - HALF_WALKER_WIDTH;
  const aboveOrBelow = Math.abs(point.y - (target.y + target.h / 2)) - target.h / 2 - HALF_WALKER_HEIGHT;
  return Math.hypot(Math.max(0, besides), Math.max(0, aboveOrBelow));
}
