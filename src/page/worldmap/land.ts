/** What the painters know of one world, worked out once and kept between visits to the map. */
import { TILE } from '../../rules/base/geometry';
import type { MapProp, Overworld, Point } from '../../rules/records/world';
import { listWildSites } from '../../rules/undertakings/site-list';
import { sceneHeight, sceneWidth } from '../../rules/world/collision';
import {
  type MountainRanges,
  mountainBlocks,
  obstaclesBesidePeaks,
  type Peak,
  raiseRanges,
} from '../../rules/world/massifs';
import { indexRects, overlapsAny, type RectIndex } from '../../rules/world/rect-index';
import type { ClearGround } from '../../rules/world/trees';
import { peakShapes } from './peak-pictures';
import { type Road, roadOf } from './road-lines';
import { keepsWorldCache } from './settings';

/** A point this near a road counts as on it. */
const ROADSIDE = 6;

/** Water of a map tile: none, water with land beside it, or water all around. */
const NO_WATER = 0;
const SHALLOWS = 1;
export const OPEN_WATER = 2;

export interface Land extends ClearGround {
  seed: number;
  overworld: Overworld;
  width: number;
  height: number;
  /** Everything but the paths, of which there are more than of all the rest together. */
  props: RectIndex<MapProp>;
  /** What stops a walker, but for mountains. */
  obstacles: RectIndex<MapProp>;
  paths: RectIndex<MapProp>;
  waters: RectIndex<MapProp>;
  mountains: RectIndex<MapProp>;
  forests: RectIndex<MapProp>;
  roads: readonly Road[];
  /** One of the three kinds of water for each tile, row by row. */
  waterTiles: Uint8Array;
  ranges: MountainRanges;
}

let kept: Land | undefined;

/** True when `landOf` answers at once. */
export function knowsLand(seed: number, overworld: Overworld): boolean {
  return kept?.seed === seed && kept.overworld.props.length === overworld.props.length && keepsWorldCache();
}

/** Call it when the peak pictures have arrived: the ranges are measured from them. */
export function landOf(seed: number, overworld: Overworld): Land {
  if (kept && knowsLand(seed, overworld)) {
    kept.overworld = overworld;
    return kept;
  }
  kept = surveyLand(seed, overworld);
  return kept;
}

/** Whoever builds in the woods has felled what stood before the house. */
export function withClearing(land: Land, estate: Point | undefined): Land {
  if (!estate) return land;
  const clearing = { x: estate.x - 64, y: estate.y - 40, w: 128, h: 104 };
  return { ...land, entrances: indexRects([...land.entrances.items, clearing]) };
}

function surveyLand(seed: number, overworld: Overworld): Land {
  const ofKind = (...kinds: string[]) => overworld.props.filter((prop) => kinds.includes(prop.kind));
  const paths = indexRects(ofKind('path'));
  const mountains = indexRects(ofKind('mountain'));
  const waters = indexRects(ofKind('water', 'pond'));
  const bridges = ofKind('bridge');
  const sites = listWildSites({ seed, overworld });
  const places = indexRects([
    ...overworld.nodes.map(({ pos }) => ({ x: pos.x - 90, y: pos.y - 110, w: 180, h: 150 })),
    ...sites.map(({ pos }) => ({ x: pos.x - 80, y: pos.y - 70, w: 160, h: 115 })),
  ]);
  /** A peak would hide the road, the settlement or the entrance behind it. */
  const leavesViewOpen = (peak: Peak) => {
    const x = peak.cx - 0.2 * peak.w;
    const y = peak.feetY - 0.55 * peak.h;
    return (
      !overlapsAny(paths, x, y, 0.4 * peak.w, 0.55 * peak.h) && !overlapsAny(places, x, y, 0.4 * peak.w, 0.55 * peak.h)
    );
  };
  return {
    seed,
    overworld,
    width: sceneWidth(overworld),
    height: sceneHeight(overworld),
    props: indexRects(overworld.props.filter((prop) => prop.kind !== 'path')),
    obstacles: indexRects(obstaclesBesidePeaks(overworld.props)),
    paths,
    waters,
    mountains,
    forests: indexRects(ofKind('forest')),
    fields: indexRects(ofKind('paddy')),
    entrances: indexRects(sites.map(({ pos }) => ({ x: pos.x - 58, y: pos.y - 24, w: 116, h: 84 }))),
    roads: overworld.routes.filter((route) => route.points.length > 1).map((route) => roadOf(route, bridges)),
    waterTiles: tilesOfWater(overworld),
    ranges: raiseRanges(mountains.items, peakShapes(), leavesViewOpen),
  };
}

function tilesOfWater(overworld: Overworld): Uint8Array {
  const { tilesX, tilesY } = overworld;
  const wet = new Uint8Array(tilesX * tilesY);
  for (const prop of overworld.props) {
    // Rivers have a current of their own and no waves.
    if (prop.kind !== 'water' || prop.flow !== undefined) continue;
    for (let row = Math.floor(prop.y / TILE); row < (prop.y + prop.h) / TILE; row++) {
      for (let column = Math.floor(prop.x / TILE); column < (prop.x + prop.w) / TILE; column++) {
        wet[row * tilesX + column] = SHALLOWS;
      }
    }
  }
  const isWet = (column: number, row: number) =>
    column < 0 || row < 0 || column >= tilesX || row >= tilesY || wet[row * tilesX + column] !== NO_WATER;
  return wet.map((kind, i) => {
    if (kind === NO_WATER) return NO_WATER;
    const column = i % tilesX;
    const row = Math.floor(i / tilesX);
    for (let dy = -1; dy <= 1; dy++) {
      for (let dx = -1; dx <= 1; dx++) if (!isWet(column + dx, row + dy)) return SHALLOWS;
    }
    return OPEN_WATER;
  });
}

export function isOnPath(land: Land, point: Point): boolean {
  return overlapsAny(land.paths, point.x, point.y, 0, 0, ROADSIDE);
}

/** Where nobody can walk for the mountains. */
export function isInMountain(land: Land, x: number, y: number): boolean {
  return mountainBlocks(land.ranges, (point) => isOnPath(land, point), x, y);
}

export function waterTileAt(land: Land, x: number, y: number): number {
  const column = Math.floor(x / TILE);
  const row = Math.floor(y / TILE);
  const { tilesX, tilesY } = land.overworld;
  return column < 0 || row < 0 || column >= tilesX || row >= tilesY
    ? OPEN_WATER
    : land.waterTiles[row * tilesX + column]!;
}

/** The surf is heard from this far. */
const EARSHOT = 240;

export const isBySea = (land: Land, { x, y }: Point): boolean =>
  [-EARSHOT, EARSHOT].some(
    (away) => waterTileAt(land, x + away, y) !== NO_WATER || waterTileAt(land, x, y + away) !== NO_WATER,
  );
