/** The map once its pictures have arrived: the land, its painted layers, and what walkers need to know of it. */
import { isFeatureOn } from '../../rules/base/flags';
import { carrierLine } from '../../rules/people/rare-blood';
import type { WildSite } from '../../rules/records/sites';
import type { MapProp, Point, WorldNode } from '../../rules/records/world';
import { isAwaitedAtHome } from '../../rules/stories/ways';
import { placesAwaiting, sitesAwaiting } from '../../rules/undertakings/contacts';
import { activeFoeQuest } from '../../rules/undertakings/quests';
import { type CollisionMap, isWalkable, moveWithCollision, playerBox } from '../../rules/world/collision';
import { findEstateSite } from '../../rules/world/estate';
import { isNearRect, overlapsAny, rectsIn } from '../../rules/world/rect-index';
import { openRoadLife, type RoadScene } from '../../rules/world/road-life';
import type { Terrain } from '../../rules/world/travel';
import type { ChunkCache } from '../kit/chunk-cache';
import { getGfxSettings } from '../kit/gfx-settings';
import type { WarmStep } from '../kit/loading-cover';
import { FULL_DENSITY } from '../kit/scene-density';
import { softenWhereCheap } from '../kit/vignette';
import type { RoadOptions } from '../shell/contract';
import { type MapPicture, placesOf } from './compose';
import { lampOfSettlement, type MapLamp, makeNightLayer } from './daylight';
import { makeGroundLayer } from './ground';
import { type PlaceName, placeNames } from './labels';
import { isInMountain, isOnPath, type Land, landOf, withClearing } from './land';
import { TALLEST, WIDEST } from './lay-rows';
import { type Minimap, makeMinimap } from './minimap';
import { bannerColour } from './settlements';
import { makeStandingLayer } from './standing-land';

/** Painting fresh country may take this long in a frame, and longer while something in sight is missing. */
const PAINT_MS = 2.5;
const CATCH_UP_MS = 5;
/** The work behind the loading cover is cut into this many pieces for each layer. */
const WARM_STEPS = 48;

export interface OpenMap {
  land: Land;
  picture: MapPicture;
  layers: readonly ChunkCache<unknown>[];
  terrain: Terrain;
  /** Whether somebody can stand on a spot. */
  isFree(spot: Point): boolean;
  names: PlaceName[];
  minimap: Minimap;
  /** Where something is still to be done for others. */
  awaitedSites: readonly WildSite[];
  /** Where the player's own house stands, while somebody waits in it. */
  awaitedHome: Point | undefined;
  /** The moment as the people on the roads see it. */
  roadScene(time: number): RoadScene;
}

/** What the scene has ready before the land is surveyed. */
type Beginnings = Pick<
  MapPicture,
  'ctx' | 'view' | 'state' | 'travel' | 'looks' | 'steps' | 'colours' | 'mood' | 'card'
>;

export function openMap(
  beginnings: Beginnings,
  density: number,
  { sites, onActorInteract, onBeastEncounter, onBanditEncounter, onQuestBandit, onPan }: RoadOptions,
): OpenMap {
  const { view, state, colours, mood } = beginnings;
  const estate = findEstateSite(state);
  const land = withClearing(landOf(state.seed, state.overworld), estate);
  const entrances = sites?.(state) ?? [];
  const goals = sitesAwaiting(state);
  const awaitedSites = entrances.filter(({ id }) => goals.includes(id));
  const awaitedHome = isAwaitedAtHome(state) ? estate : undefined;
  const { forestDensity } = getGfxSettings();
  const ground = makeGroundLayer(land, mood, forestDensity, density);
  const standing = makeStandingLayer(land, mood, forestDensity, density);
  const roads = openRoadLife(state, {
    talk: onActorInteract !== undefined,
    fight: onBeastEncounter !== undefined && onBanditEncounter !== undefined && onQuestBandit !== undefined,
    pan: onPan !== undefined,
  });
  const picture: MapPicture = {
    ...beginnings,
    land,
    roads,
    day: 0.5,
    time: 0,
    estate,
    places: placesOf(land, estate, entrances),
    lamps: lampsOf(land, estate, entrances),
    ground,
    standing,
    night: makeNightLayer(),
    soften: softenWhereCheap(),
  };

  const near: MapProp[] = [];
  const surroundings: CollisionMap = {
    ...state.overworld,
    structures: [],
    props: near,
    isRoad: (point) => isOnPath(land, point),
  };
  const around = (point: Point): CollisionMap => {
    rectsIn(land.obstacles, point.x - 40, point.y - 40, 80, 80, near);
    return surroundings;
  };
  const isMountain = (x: number, y: number) => isInMountain(land, x, y);
  /** Beasts and bandits keep out of the ranges altogether: between the peaks nobody would see them. */
  const isOpenGround = (point: Point): boolean => {
    const { x, y, w, h } = playerBox(point);
    return !overlapsAny(land.mountains, x, y, w, h) && isWalkable(point, around(point));
  };
  const showsRareBlood = isFeatureOn('talvo.rareblood');
  const hasCarrier = (node: WorldNode) =>
    showsRareBlood &&
    (state.villages[node.villageId]?.npcs.some((npc) => npc.alive && carrierLine(state, npc.id) !== null) ?? false);

  const awaiting = new Set(placesAwaiting(state));
  const isAwaitedIn = ({ villageId }: WorldNode) => awaiting.has(villageId);

  const roadScene: RoadScene = {
    state,
    paths: land.paths,
    now: state.day,
    time: 0,
    sight: view.ground,
    isWalkable: isOpenGround,
    isMountain,
    isNearWater: (point, range) => isNearRect(land.waters, point.x, point.y, range),
    isOnPath: (point) => isOnPath(land, point),
    questFoe: () => {
      const quest = activeFoeQuest(state);
      return (
        quest && { questId: quest.id, villageId: quest.targetVillageId, name: quest.foeName ?? 'the bandit chief' }
      );
    },
  };

  return {
    land,
    picture,
    layers: [ground, standing],
    terrain: {
      nodes: state.overworld.nodes,
      move: (from, dx, dy) => moveWithCollision(from, dx, dy, around(from)),
      isMountain,
    },
    isFree: (spot) => !isMountain(spot.x, spot.y) && isWalkable(spot, around(spot)),
    names: placeNames(state.overworld.nodes, (node) => bannerColour(node, colours), hasCarrier, isAwaitedIn),
    minimap: makeMinimap(land, colours, FULL_DENSITY, [
      ...state.overworld.nodes.filter(isAwaitedIn),
      ...awaitedSites,
      ...(awaitedHome ? [{ pos: awaitedHome }] : []),
    ]),
    awaitedSites,
    awaitedHome,
    roadScene(time) {
      roadScene.now = state.day + picture.day;
      roadScene.time = time;
      return roadScene;
    },
  };
}

/** Hearths, the fires of camps in the wilds, and a lamp at the player's own gate. */
function lampsOf({ overworld }: Land, estate: Point | undefined, sites: readonly WildSite[]): MapLamp[] {
  const lamps = overworld.nodes.map(lampOfSettlement);
  for (const { kind, pos } of sites) {
    if (kind === 'camp') lamps.push({ x: pos.x + 4, row: pos.y, rise: 8, reach: 74, flame: 'campfire' });
  }
  if (estate) lamps.push({ x: estate.x, row: estate.y, rise: 12, reach: 60, flame: 'hearth' });
  return lamps;
}

/** Tells every layer what is in sight, and paints what is missing there until the time is up. */
export function paintAhead({ picture, layers }: OpenMap): void {
  lookAround(picture);
  const start = performance.now();
  const isBehind = layers.some((layer) => layer.isMissingInSight());
  const deadline = start + (isBehind ? CATCH_UP_MS : PAINT_MS);
  for (const layer of layers) if (performance.now() < deadline) layer.work(deadline);
}

function lookAround({ view, ground, standing }: MapPicture): void {
  const { x, y, w, h } = view.ground;
  ground.lookAt(x, y, w, h);
  standing.lookAt(x - WIDEST, y, w + 2 * WIDEST, h + TALLEST);
}

/** The land around the player is painted before the cover lifts, a share of it in every step. */
export function warmSteps(open: () => void, map: () => OpenMap | undefined): WarmStep[] {
  const notes = ['Shaping the coastline…', 'Growing the forests…'];
  const steps: WarmStep[] = [{ note: 'Raising the mountains…', run: open }];
  for (const [index, note] of notes.entries()) {
    let total = 0;
    for (let step = 1; step <= WARM_STEPS; step++) {
      steps.push({
        note,
        run: () => {
          const opened = map();
          if (!opened) return;
          if (step === 1) lookAround(opened.picture);
          const layer = opened.layers[index]!;
          if (step === 1) total = layer.missing();
          const left = total * (1 - step / WARM_STEPS);
          while (layer.missing() > left && layer.work(0));
        },
      });
    }
  }
  return steps;
}
