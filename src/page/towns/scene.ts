/** A settlement, or the player's estate, as a scene: the player walks its streets among the people who live there. */
import { VILLAGE_PALETTE } from '../../data/village-palette';
import type { Season } from '../../data/world-palette';
import { daySlotOfFraction, seasonName } from '../../rules/core/calendar';
import { genderSymbol, npcPrefixedName } from '../../rules/core/npc-stats';
import { createLocationBoard } from '../../rules/core/schedules';
import type { Npc } from '../../rules/records/people';
import type { Village } from '../../rules/records/world';
import { mountSpeed } from '../../rules/simulation/horses';
import type { GameState } from '../../rules/state';
import { doingIndoors, doingOutdoors } from '../../rules/towns/doings';
import { surveyTown } from '../../rules/towns/ground';
import { fillStreets, greetPasser, openPassage, type PasserBy, stepPassersBy } from '../../rules/towns/passers-by';
import { turnToward } from '../../rules/towns/strolling';
import {
  type Encounter,
  encounterInReach,
  headForDoor,
  PLAYER_WALK_SPEED,
  personInReach,
  setGoal,
  startTownWalk,
  townStep,
} from '../../rules/towns/town-walk';
import { gatherTownsfolk, type StreetMoment, stepTownsfolk } from '../../rules/towns/townsfolk';
import { rainAt } from '../../rules/towns/weather';
import { isWalkable, sceneHeight, sceneWidth } from '../../rules/world/collision';
import { releaseKeys } from '../../rules/world/travel';
import { viewportSize } from '../../rules/world/viewport';
import { statureOf } from '../../rules/world/village';
import { createWalkPhaseTracker } from '../kit/character-motion';
import { feetPadding } from '../kit/character-sprites';
import { allImagesSettled, loadImage, preloadImages } from '../kit/image-cache';
import { createRevealOverlay, type WarmStep } from '../kit/loading-cover';
import { nightFactor } from '../kit/night';
import { playerLooks, playerPaths } from '../kit/player-figure';
import { drawPrompt } from '../kit/prompt';
import { densityFor, FULL_DENSITY, fitSceneCanvas, sceneDensity } from '../kit/scene-density';
import { listenToPlayer } from '../kit/scene-input';
import { followPoint, makeMapView, worldAt } from '../kit/view';
import type { MountVillageScene, VillageSceneOptions } from '../shell/contract';
import { drawTown, type TownStage } from './compose';
import { makeGroundLayer } from './ground-layer';
import { makeTownMap, type TownMap } from './minimap';
import { gullCentre, villageAnimals } from './paint/animals';
import { buildingPaths } from './paint/buildings';
import { figurePaths, isMarkedCarrier } from './paint/figures';
import { fortPaths, fortWalls } from './paint/forts';
import { GROUND_TILES } from './paint/ground';
import { lightTown } from './paint/light';
import { drawBuildingNames } from './paint/names';
import { propPaths } from './paint/props';
import { lightHearths } from './paint/smoke';
import { treePathsOf } from './paint/sprites';
import type { TownPicture } from './paint/target';
import { fillAir } from './paint/weather';
import { buildingAt, personAt } from './pointing';
import { townSwitches, townTiltProjection } from './settings';
import { beginSpeech, type Speech, writeSpeech } from './speech';
import { standingThings } from './things';

const LONGEST_FRAME_S = 0.05;
/** Painting ground may take this long in a frame, and longer while something in sight is missing. */
const PAINT_MS = 2;
const CATCH_UP_MS = 7;
/** The work behind the loading cover is cut into this many pieces. */
const WARM_STEPS = 32;
const LOGGED_ERRORS = 3;
/** The tiles of the ground are painted with one pixel to one of the world. */
const GROUND_SCALE = 1;
/** What stands just outside of the view still shows: roofs and trees reach far up, shadows a little aside. */
const SIGHT_MARGIN = 64;

export const mountVillageScene: MountVillageScene = (canvas, state, options) => {
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('2D canvas context unavailable');
  const village = options.map ?? state.villages[state.currentVillageId];
  if (!village) throw new Error(`no settlement ${state.currentVillageId}`);

  const town = openPicture(ctx, state, village, options);
  const { view } = town;
  const walk = startTownWalk();
  const cover = createRevealOverlay();
  const locations = createLocationBoard();
  const npcs = () => (options.map ? village.npcs : state.npcs);

  let stopped = false;
  let lastFrame = 0;
  let errors = 0;
  /** A changed canvas is empty until something is drawn on it. */
  let isEmpty = true;

  const isLocked = () => options.isMovementLocked();
  const resize = () => {
    const size = viewportSize(canvas.clientWidth || 960, canvas.clientHeight || 640);
    view.w = size.w;
    view.h = size.h;
    fitSceneCanvas(ctx, view.w, view.h, densityFor(canvas, view.w));
    isEmpty = true;
  };

  const dayTime = () => Math.min(0.999, Math.max(0, options.getDayFraction()));
  resize();
  raiseWalls(village, town);
  if (!isWalkable(state.pos, village)) state.pos = { ...village.spawn };
  lookFromPlayer(town, state);

  const ground = surveyTown(village);
  const moment: StreetMoment = {
    npcs: npcs(),
    doorOf(npc) {
      const key = locations(npcs(), moment.slot, state.day, state.currentVillageId).get(npc.id);
      return (key && ground.doorByKey.get(key)) || null;
    },
    day: state.day,
    slot: daySlotOfFraction(dayTime()),
    time: 0,
    player: state.pos,
    playerMoves: false,
    isSeen: ({ x, y }) => {
      const { sight } = town;
      return x > sight.x && x < sight.x + sight.w && y > sight.y && y < sight.y + sight.h;
    },
    random: Math.random,
  };
  const folk = gatherTownsfolk(ground, moment);
  const stage: TownStage = {
    town,
    ground: makeGroundLayer(town, GROUND_SCALE),
    things: standingThings(town),
    folk,
    passage: openPassage(ground, town.stature === 'capital'),
    animals: villageAnimals(town),
    gulls: gullCentre(town),
    smoke: lightHearths(town),
    air: fillAir(town),
    light: lightTown(town),
    steps: createWalkPhaseTracker(),
    player: { pos: state.pos, walk, looks: playerLooks(state), isMounted: state.mount !== null },
    isCarrier: ({ npc }) => isMarkedCarrier(state, npc),
  };
  if (!options.map) fillStreets(stage.passage, folk, moment);
  let map: TownMap | undefined;
  /** What a stranger has just said. */
  let speech: Speech | undefined;

  /** Whoever is spoken to turns to the player; returns what they were doing. */
  const greet = (npc: Npc): string => {
    const villager = folk.byId.get(npc.id);
    if (!villager || villager.mode === 'in')
      return doingIndoors(npc, villager?.door?.key ?? '', state.day, moment.slot);
    const doing = doingOutdoors(villager, state.day, moment.slot);
    turnToward(villager, state.pos.x - villager.pos.x, state.pos.y - villager.pos.y);
    villager.looksAway = false;
    return doing;
  };

  const meet = (encounter: Encounter) => {
    setGoal(walk, null);
    switch (encounter.kind) {
      case 'leave':
        options.onLeaveVillage();
        break;
      case 'speak':
        options.onInteractNpc(encounter.npc, greet(encounter.npc));
        break;
      case 'enter': {
        const { key, structure } = encounter.door;
        if (structure) options.onInteract(structure);
        else options.onEnterHouse(key);
      }
    }
  };

  /** Nothing is begun under a dialog or before the town can be seen. */
  const isBusy = () => stopped || isLocked() || options.isPaused() || cover.opaque();
  const hail = (passer: PasserBy) => {
    speech = beginSpeech(ctx, passer, greetPasser(passer, state.pos, Math.random), town.time);
  };
  const act = () => {
    if (isBusy()) return;
    const encounter = encounterInReach(folk, state.pos);
    const passer = encounter ? null : personInReach(stage.passage.here, state.pos);
    if (encounter) meet(encounter);
    else if (passer) hail(passer);
  };
  const tap = (u: number, v: number) => {
    if (isBusy()) return;
    const sx = u * view.w;
    const sy = v * view.h;
    const villager = personAt(town, folk.all, sx, sy);
    if (villager) {
      setGoal(walk, { kind: 'person', id: villager.npc.id });
      return;
    }
    const passer = personAt(town, stage.passage.here, sx, sy);
    if (passer) {
      hail(passer);
      return;
    }
    const door = buildingAt(town, folk, sx, sy);
    const encounter = door && headForDoor(walk, state.pos, door);
    if (encounter) meet(encounter);
    else if (!door) setGoal(walk, { kind: 'spot', point: worldAt(view, sx, sy) });
  };
  const input = listenToPlayer(canvas, walk, { isLocked, act, tap });

  const frame = (now: number): void => {
    const dt = lastFrame === 0 ? 0 : Math.min((now - lastFrame) / 1000, LONGEST_FRAME_S);
    lastFrame = now;
    town.time += dt;
    if (dt > 0 && !cover.active()) {
      options.onFrame(dt);
      if (stopped) return;
    }
    if (isLocked()) {
      releaseKeys(walk);
      setGoal(walk, null);
      walk.moving = false;
      // The picture stays as it is under a dialog.
      if (!cover.active() && !isEmpty) return;
    }
    const isPaused = options.isPaused();
    tellTheHour();
    if (!cover.opaque() && !isLocked()) {
      const { x, y } = state.pos;
      const met = townStep(walk, state.pos, folk, PLAYER_WALK_SPEED * mountSpeed(state.mount), dt, true);
      if (state.pos.x !== x || state.pos.y !== y) options.onMoved();
      if (stopped) return;
      if (met && !isPaused) {
        meet(met);
        return;
      }
    }
    lookFromPlayer(town, state);
    if (dt > 0 && !isPaused) {
      stepTownsfolk(folk, moment, dt);
      if (!options.map) stepPassersBy(stage.passage, folk, moment, dt);
    }
    turnSeason();
    if (!cover.opaque()) paintAhead(stage);
    drawTown(stage, isPaused ? 0 : dt, rainAt(state.seed, state.day, town.day));
    if (!town.isCinematic) writeSigns();
    isEmpty = false;
    cover.cover(ctx, dt, view.w, view.h);
  };

  const tellTheHour = () => {
    town.day = dayTime();
    town.night = nightFactor(town.day);
    town.wind = 1 + 0.3 * Math.sin(0.21 * town.time) + 0.2 * Math.sin(0.53 * town.time + 1);
    moment.npcs = npcs();
    moment.day = state.day;
    moment.slot = daySlotOfFraction(town.day);
    moment.time = town.time;
    moment.player = state.pos;
    moment.playerMoves = walk.moving;
    stage.player.pos = state.pos;
    stage.player.isMounted = state.mount !== null;
  };

  /** The settlement changes its coat once the pictures of the new season are there. */
  const turnSeason = () => {
    const next = seasonName(state.day) as Season;
    if (next === town.season) return;
    const paths = treePathsOf(next);
    preloadImages(paths);
    if (!allImagesSettled(paths)) return;
    town.season = next;
    stage.ground.repaint();
  };

  const writeSigns = () => {
    drawBuildingNames(town, state.pos);
    map ??= makeTownMap(town, FULL_DENSITY);
    map(town, state.pos, folk, stage.isCarrier);
    const near = encounterInReach(folk, state.pos);
    let place = '';
    if (near?.kind === 'speak') {
      place = `${npcPrefixedName(near.npc, state)} ${genderSymbol(near.npc.gender)}`;
      drawPrompt(ctx, view, state.pos, `[E] Speak — ${place}`, state.mount !== null);
      input.nameAction('Speak', `Speak with ${place}`);
    } else if (near?.kind === 'enter') {
      place = near.door.structure?.name ?? 'House';
      drawPrompt(ctx, view, state.pos, `[E] Enter — ${place}`, state.mount !== null);
      input.nameAction('Enter', `Enter ${place}`);
    } else {
      const passer = personInReach(stage.passage.here, state.pos);
      if (passer) drawPrompt(ctx, view, state.pos, `[E] Greet — ${passer.kind.name}`, state.mount !== null);
      input.nameAction(
        passer ? 'Greet' : 'Use',
        passer ? `Greet ${passer.kind.name}` : 'Interact with nearby people or places',
      );
    }
    if (speech && !writeSpeech(town, speech)) speech = undefined;
  };

  const loop = (now: number) => {
    if (stopped) return;
    try {
      frame(now);
    } catch (error) {
      if (errors++ < LOGGED_ERRORS) {
        console.error('[village] frame error — skipping frame, loop continues', error);
      }
      ctx.reset();
      fitSceneCanvas(ctx, view.w, view.h, sceneDensity());
    }
    if (!stopped) request = requestAnimationFrame(loop);
  };

  const sizes = new ResizeObserver(resize);
  sizes.observe(canvas);
  const figures = figurePaths(npcs());
  const paths = [
    ...GROUND_TILES,
    ...treePathsOf(town.season),
    ...playerPaths(stage.player.looks, state.mount !== null),
    ...buildingPaths(town),
    ...propPaths(town),
    ...fortPaths(town),
    ...figures,
  ];
  cover.begin([...new Set(paths)], [...measureSteps(figures), ...warmSteps(stage)], 'Loading Village Map');
  let request = requestAnimationFrame(loop);

  return {
    goToNpc: (id) => setGoal(walk, { kind: 'person', id }),
    goToStructure(id) {
      const door = ground.doorByKey.get(id);
      if (!door) return;
      setGoal(walk, null);
      state.pos.x = door.point.x;
      state.pos.y = door.point.y;
      walk.facing = { x: 0, y: -1 };
      options.onMoved();
    },
    enterStructure(id) {
      const door = ground.doorByKey.get(id);
      const encounter = door && headForDoor(walk, state.pos, door);
      if (encounter) meet(encounter);
    },
    stop() {
      if (stopped) return;
      stopped = true;
      cancelAnimationFrame(request);
      sizes.disconnect();
      input.release();
      stage.ground.release();
    },
  };
};

function openPicture(
  ctx: CanvasRenderingContext2D,
  state: GameState,
  village: Village,
  options: VillageSceneOptions,
): TownPicture {
  const node = options.map ? undefined : state.overworld.nodes.find(({ villageId }) => villageId === village.id);
  const stature = node ? statureOf(node) : 'town';
  return {
    ctx,
    sight: { x: 0, y: 0, w: 0, h: 0 },
    view: makeMapView(townTiltProjection()),
    village,
    width: sceneWidth(village),
    height: sceneHeight(village),
    stature: options.fortified && stature === 'town' ? 'castle-seat' : stature,
    lordColour: state.factions.find(({ id }) => id === village.lordId)?.color ?? VILLAGE_PALETTE.sash,
    switches: townSwitches(),
    isCinematic: options.cinematic === true,
    season: seasonName(state.day),
    day: 0.5,
    night: 0,
    time: 0,
    wind: 1,
  };
}

/** Walls stop whoever walks here but are no part of the settlement that is saved. */
function raiseWalls(village: Village, town: TownPicture): void {
  const walls = fortWalls(town);
  Object.defineProperty(village, 'walls', {
    value: walls.length > 0 ? walls : undefined,
    enumerable: false,
    writable: true,
    configurable: true,
  });
}

function lookFromPlayer({ view, sight, width, height }: TownPicture, state: GameState): void {
  followPoint(view, state.pos, width, height);
  const { x, y, w, h } = view.ground;
  sight.x = x - SIGHT_MARGIN;
  sight.y = y - SIGHT_MARGIN;
  sight.w = w + 2 * SIGHT_MARGIN;
  sight.h = h + 2 * SIGHT_MARGIN;
}

function lookAround({ town, ground }: TownStage): void {
  const { x, y, w, h } = town.view.ground;
  ground.lookAt(x, y, w, h);
}

function paintAhead(stage: TownStage): void {
  lookAround(stage);
  const { ground } = stage;
  ground.work(performance.now() + (ground.isMissingInSight() ? CATCH_UP_MS : PAINT_MS));
}

/** Where somebody's feet are has to be read from the picture, which takes a moment when it is first done. */
function measureSteps(paths: readonly string[]): WarmStep[] {
  return paths.map((path) => ({
    note: 'Calling the people…',
    run: () => {
      const picture = loadImage(path);
      if (picture) feetPadding(picture);
    },
  }));
}

/** The ground around the player is painted before the cover lifts, a share of it in every step. */
function warmSteps(stage: TownStage): WarmStep[] {
  const { ground } = stage;
  let total = 0;
  return Array.from({ length: WARM_STEPS }, (_, step) => ({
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
}
