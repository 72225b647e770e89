/** Everything that is made when the player comes into a settlement, before the first picture of it. */
import { VILLAGE_PALETTE } from '../../data/towns/village-palette';
import { seasonName } from '../../rules/base/calendar';
import type { Village } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { layYards, shownProps, treesOutside } from '../../rules/towns/free-ground';
import { closedGardens } from '../../rules/towns/gardens';
import type { TownGround } from '../../rules/towns/ground';
import type { TownWalk } from '../../rules/towns/town-walk';
import { gatherTownsfolk } from '../../rules/towns/townsfolk';
import { isOutdoors, type StreetMoment } from '../../rules/towns/villagers';
import { sceneHeight, sceneWidth } from '../../rules/world/collision';
import { nodeOf } from '../../rules/world/places';
import { builtAs } from '../../rules/world/village';
import { createWalkPhaseTracker } from '../kit/character-motion';
import { feetPadding } from '../kit/character-sprites';
import { loadImage } from '../kit/image-cache';
import type { WarmStep } from '../kit/loading-cover';
import { playerLooks, playerPaths } from '../kit/player-figure';
import { followPoint, makeMapView } from '../kit/view';
import { softenWhereCheap } from '../kit/vignette';
import type { VillageSceneOptions } from '../shell/contract';
import type { TownStage } from './compose';
import { makeGroundLayer } from './ground-layer';
import { gullCentre, villageAnimals } from './paint/animals';
import { buildingPaths } from './paint/buildings';
import { figurePaths, isMarkedCarrier } from './paint/figures';
import { fortPaths, fortWalls } from './paint/forts';
import { GROUND_TILES } from './paint/ground';
import { lightTown } from './paint/light';
import { propPaths } from './paint/props';
import { lightHearths } from './paint/smoke';
import type { TownPicture } from './paint/town-picture';
import { fillAir } from './paint/weather';
import { yardPaths } from './paint/yards';
import { townSwitches, townTiltProjection } from './settings';
import { standingThings } from './things';

/** Painting ground may take this long in a frame, and longer while something in sight is missing. */
const PAINT_MS = 1.5;
const CATCH_UP_MS = 6;
/** The work behind the loading cover is cut into this many pieces. */
const WARM_STEPS = 32;
/** The tiles of the ground are painted with one pixel to one of the world. */
const GROUND_SCALE = 1;
/** What stands just outside of the view still shows: roofs and trees reach far up, shadows a little aside. */
const SIGHT_MARGIN = 64;
/** How far gates and gatehouses rise over the northern edge of the map, in its pixels. */
const GATE_TOPS = 24;
const GATEHOUSE_TOPS = 90;

export const colourOfLord = ({ factions }: Pick<GameState, 'factions'>, { lordId }: Pick<Village, 'lordId'>): string =>
  factions.find(({ id }) => id === lordId)?.color ?? VILLAGE_PALETTE.sash;

export function openPicture(
  ctx: CanvasRenderingContext2D,
  state: GameState,
  village: Village,
  options: VillageSceneOptions,
): TownPicture {
  const node = options.map ? undefined : nodeOf(state, village.id);
  const stature = node ? builtAs(node) : 'town';
  const yards = options.yards ?? (options.map ? [] : layYards(village, stature));
  return {
    ctx,
    sight: { x: 0, y: 0, w: 0, h: 0 },
    view: makeMapView(townTiltProjection()),
    village,
    // The player's own land is laid out by hand.
    props: options.map ? [...village.props, ...treesOutside(village)] : shownProps(village, stature, yards),
    yards,
    width: sceneWidth(village),
    height: sceneHeight(village),
    stature: options.fortified && stature === 'town' ? 'castle-seat' : stature,
    lordColour: colourOfLord(state, village),
    fields: options.fields,
    switches: townSwitches(),
    isCinematic: options.cinematic === true,
    season: seasonName(state.day),
    day: 0.5,
    night: 0,
    time: 0,
    wind: 1,
  };
}

/** Walls and gardens stop whoever walks here but are no part of the settlement that is saved. */
export function raiseWalls(village: Village, town: TownPicture): void {
  const fort = fortWalls(town);
  const walls = [...fort, ...closedGardens(village, town.yards, fort)];
  Object.defineProperty(village, 'walls', {
    value: walls.length > 0 ? walls : undefined,
    enumerable: false,
    writable: true,
    configurable: true,
  });
}

/** The settlement with all who are about in it, ready to be drawn. */
export function openStreets(
  town: TownPicture,
  ground: TownGround,
  moment: StreetMoment,
  walk: TownWalk,
  state: GameState,
): TownStage {
  return {
    town,
    ground: makeGroundLayer(town, GROUND_SCALE),
    things: standingThings(town),
    folk: gatherTownsfolk(ground, moment),
    animals: villageAnimals(town),
    gulls: gullCentre(town),
    smoke: lightHearths(town),
    air: fillAir(town),
    light: lightTown(town),
    soften: town.view.tilt.enabled ? softenWhereCheap() : null,
    steps: createWalkPhaseTracker(),
    player: { pos: state.pos, walk, looks: playerLooks(state), isMounted: state.mount !== null },
    isCarrier: ({ npc }) => isMarkedCarrier(state, npc),
  };
}

export function lookFromPlayer({ view, sight, width, height, stature }: TownPicture, state: GameState): void {
  followPoint(view, state.pos, width, height, stature === 'town' ? GATE_TOPS : GATEHOUSE_TOPS);
  const { x, y, w, h } = view.ground;
  sight.x = x - SIGHT_MARGIN;
  sight.y = y - SIGHT_MARGIN;
  sight.w = w + 2 * SIGHT_MARGIN;
  sight.h = h + 2 * SIGHT_MARGIN;
}

/** The pictures of the land in its season. */
export const landPaths = (town: TownPicture): string[] => [
  ...new Set([...GROUND_TILES, ...buildingPaths(town), ...propPaths(town), ...yardPaths(town), ...fortPaths(town)]),
];

/** The pictures of the player and of everybody who can be met in the street right away. */
export function peoplePaths({ folk, player }: TownStage): string[] {
  const about = folk.all.filter(isOutdoors).map(({ npc }) => npc);
  return [...new Set([...playerPaths(player.looks, player.isMounted), ...figurePaths(about)])];
}

function lookAround({ town, ground }: TownStage): void {
  const { x, y, w, h } = town.view.ground;
  ground.lookAt(x, y, w, h);
}

export function paintAhead(stage: TownStage): void {
  lookAround(stage);
  const { ground } = stage;
  ground.work(performance.now() + (ground.isMissingInSight() ? CATCH_UP_MS : PAINT_MS));
}

/** What is done behind the loading cover, so that the first steps do not falter. */
export function warmSteps(stage: TownStage, people: readonly string[]): WarmStep[] {
  const { ground } = stage;
  let total = 0;
  const paint = Array.from({ length: WARM_STEPS }, (_, step) => ({
    note: 'Sweeping the streets…',
    run: () => {
      if (step === 0) {
        lookAround(stage);
        total = ground.missing();
      }
      const left = total * (1 - (step + 1) / WARM_STEPS);
      while (ground.missing() > left && ground.work(0));
    },
  }));
  // Where somebody's feet are has to be read from the picture, which takes a moment when it is first done.
  const measure = people.map((path) => ({
    note: 'Calling the people…',
    run: () => {
      const picture = loadImage(path);
      if (picture) feetPadding(picture);
    },
  }));
  return [...measure, ...paint];
}
