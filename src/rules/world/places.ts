/** The settlements on the map: where they lie, how far from each other, and which of them the head knows. */
import { distanceBetween, TILE } from '../base/geometry';
import type { Point, WorldNode } from '../records/world';
import type { GameState } from '../state';

/** What somebody on foot covers between dawn and dusk. */
const TILES_PER_DAY = 30;
const SLOWEST = 0.1;

export function nodeOf(state: Pick<GameState, 'overworld'>, villageId: string): WorldNode | undefined {
  return state.overworld.nodes.find((node) => node.villageId === villageId);
}

export function nodeNameOrId(state: Pick<GameState, 'overworld'>, villageId: string): string {
  return nodeOf(state, villageId)?.name ?? villageId;
}

export const tileDistance = (a: Point, b: Point): number => distanceBetween(a, b) / TILE;

/** Clockwise from the east, as the map's rows run down. */
const WINDS = ['east', 'south-east', 'south', 'south-west', 'west', 'north-west', 'north', 'north-east'] as const;

export function windTo(from: Point, to: Point): string {
  const eighths = Math.round((4 * Math.atan2(to.y - from.y, to.x - from.x)) / Math.PI);
  return WINDS[(eighths + WINDS.length) % WINDS.length]!;
}

/** "14 ri to the north-east" */
export const wayTo = (from: Point, to: Point): string =>
  `${Math.max(1, Math.round(tileDistance(from, to)))} ri to the ${windTo(from, to)}`;

/** `speed` is 1 on foot. */
export function travelDays(tiles: number, speed = 1): number {
  return Math.max(1, Math.ceil(tiles / (TILES_PER_DAY * Math.max(speed, SLOWEST))));
}

export function isKnownVillage(
  { overworld, currentVillageId, visitedIds }: Pick<GameState, 'overworld' | 'currentVillageId' | 'visitedIds'>,
  villageId: string,
): boolean {
  if (!nodeOf({ overworld }, villageId)) return false;
  return villageId === currentVillageId || visitedIds.includes(villageId);
}

/** On foot, from a settlement to another place of the map. */
export function travelDaysBetween(
  state: Pick<GameState, 'overworld'>,
  villageId: string,
  { pos }: Pick<WorldNode, 'pos'>,
): number {
  const from = nodeOf(state, villageId);
  return from ? travelDays(tileDistance(from.pos, pos)) : 1;
}

/** In its streets or in one of its buildings. */
export const isInVillage = (
  { scene, currentVillageId }: Pick<GameState, 'scene' | 'currentVillageId'>,
  villageId: string,
): boolean => scene === 'village' && currentVillageId === villageId;
