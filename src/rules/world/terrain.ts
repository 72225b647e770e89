/** The land of the province, made anew from the world's seed whenever a game begins or is loaded. */
import { makeSeededRng } from '../base/rng';
import type { MapProp, Overworld, Point, WorldNode, WorldRoute } from '../records/world';
import { chooseRoutePairs, placeRiverBridges } from './bridges';
import { buildCoastline, coastWaterProps, pullCoastFromNodes, scatterSeaRocks } from './coast';
import { placeMountainRanges, traceRivers } from './relief';
import { bridgeRiversToNodes, repairConnectivity } from './repair';
import { layRoads } from './roads';
import { dressLowland, plantForestGrid } from './vegetation';

export const WORLD_TILES_X = 480;
export const WORLD_TILES_Y = 340;

/** Each is combined with the world's seed, so that coast and terrain have chances of their own. */
export const COAST_SEED_MIX = 748297699;
const TERRAIN_SEED_MIX = 1911827333;

/** The world map of settlements already founded; the first node is the home seat. */
export function makeOverworld(seed: number, nodes: WorldNode[]): Overworld {
  const overworld: Overworld = {
    tilesX: WORLD_TILES_X,
    tilesY: WORLD_TILES_Y,
    structures: [],
    roads: [],
    props: [],
    nodes,
    spawn: { ...nodes[0]!.pos },
    routes: [],
  };
  restoreTerrain(seed, overworld);
  return overworld;
}

/** Puts back the land and the roads, which saves leave out. */
export function restoreTerrain(seed: number, overworld: Overworld): void {
  Object.assign(overworld, { tilesX: WORLD_TILES_X, tilesY: WORLD_TILES_Y, structures: [], roads: [] });
  overworld.routes = [];
  overworld.props = generateTerrain(seed, overworld.nodes, overworld.spawn, overworld.routes);
}

/**
 * Returns the things on the land and adds the roads between settlements to `routes`. Saves keep neither: the order
 * of the passes, and of the draws in them, must stay as it is for the land to stay the same under a saved game.
 */
function generateTerrain(seed: number, nodes: readonly WorldNode[], spawn: Point, routes: WorldRoute[]): MapProp[] {
  const tilesX = WORLD_TILES_X;
  const tilesY = WORLD_TILES_Y;
  const positions = nodes.map((node) => node.pos);
  const squaresAround = (half: number) =>
    positions.map(({ x, y }) => ({ x: x - half, y: y - half, w: 2 * half, h: 2 * half }));

  const coast = buildCoastline(makeSeededRng((seed ^ COAST_SEED_MIX) >>> 0), tilesX, tilesY);
  pullCoastFromNodes(coast, positions);
  const rng = makeSeededRng((seed ^ TERRAIN_SEED_MIX) >>> 0);
  const props = coastWaterProps(coast);
  scatterSeaRocks(rng, coast, props);

  const ridges = placeMountainRanges(rng, coast, squaresAround(288), props);
  const mountains = ridges.flat();
  const rivers = traceRivers(rng, coast, ridges, positions);
  const pairs = chooseRoutePairs(
    positions,
    // Not the seats of today: the roads stay where they are when a castle falls.
    nodes.map(({ archetype }) => archetype === 'castle-town'),
  );
  const bridges = placeRiverBridges(positions, pairs, rivers.courses, props);
  props.push(...rivers.waters, ...bridges);

  const features = [...mountains, ...rivers.waters, ...bridges];
  plantForestGrid(rng, coast, features, squaresAround(96), props);
  dressLowland(rng, coast, features, rivers.waters, positions, props);

  repairConnectivity(props, positions, spawn, tilesX, tilesY);
  bridgeRiversToNodes(props, positions, spawn, rivers.courses, tilesX, tilesY);
  layRoads(props, positions, pairs, tilesX, tilesY, rivers.courses, routes);
  return props;
}
