/*
 * Runs the walkable world map on a canvas, from the loading cover to the release of all it took.
 * Setup measures the canvas, raises the cover and starts the frames, while the map itself is
 * opened later during the warm-up, so whatever needs it first asks whether it is there. A frame
 * moves the player, then the others on the road, then season and hour, and paints the map, the
 * drift of the season and the signs, with the cover on top. The player's position is changed in
 * place in the caller's state; events go out through the options.
 */
import { mountSpeed } from '../../rules/holdings/horses';
import { overworldSpeedMult } from '../../rules/people/techniques';
import type { WorldNode } from '../../rules/records/world';
import { viewportSize } from '../../rules/view/viewport';
import { findEstateSite } from '../../rules/world/estate';
import { nodeOf } from '../../rules/world/places';
import { consumeActor, roadTick } from '../../rules/world/road-life';
import { releaseKeys, startTravel, travelStep } from '../../rules/world/travel';
import { openAirSounds } from '../audio/air-sounds';
import { BANNER_PATHS } from '../kit/banner-cloth';
import { createWalkPhaseTracker } from '../kit/character-motion';
import { cleanCanvas } from '../kit/clean-canvas';
import { runFrames } from '../kit/frames';
import { preloadImages } from '../kit/image-cache';
import { createRevealOverlay } from '../kit/loading-cover';
import { nightFactor } from '../kit/night';
import { playerLooks, playerPaths } from '../kit/player-figure';
import { densityFor, fitSceneCanvas, isTooDense } from '../kit/scene-density';
import { listenToPlayer } from '../kit/scene-input';
import { followPoint, makeMapView } from '../kit/view';
import type { RunWorldMapScene, WorldMapSceneHandle } from '../shell/contract';
import { moodOnArrival, turnSeasonAndHour } from './changes';
import { drawMap, ESTATE_PATH } from './compose';
import { CROSSING_PATHS } from './crossings';
import { deedHere, wordsOfDeed } from './deeds';
import { entrancePaths } from './entrances';
import { noteFrame, noteFramePart, timed } from './frame-profile';
import { takeGraphicsCard } from './graphics-card';
import { isBySea, knowsLand } from './land';
import { type OpenMap, openMap, paintAhead, warmSteps } from './open-map';
import { PEAK_PATHS, prepareCoats } from './peak-pictures';
import { rideTo, rideToSite } from './riding';
import { actOnRoad, tapOnMap } from './road-deeds';
import { FIGURE_PATHS, forgetTravellers, travellerKeys } from './road-figures';
import { keepsWorldCache, WORLD_WALK_SPEED, worldTiltProjection } from './settings';
import { factionColours, settlementPaths } from './settlements';
import { writeSigns } from './signs';
import { makeSeasonDrift } from './sky';
import { treePaths } from './standing-land';

const TERRAIN_PATHS = ['tiles/sand.png', 'tiles/dirt-v2.png', 'tiles/grass-0.png', 'tiles/snow-0.png'];

/**
 * Returns its handle at once, before the map exists. Without a 2D context it throws before
 * anything is opened that would need releasing.
 */
export const runWorldMapScene: RunWorldMapScene = (canvas, state, options) => {
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('2D canvas context unavailable');
  const view = makeMapView(worldTiltProjection());
  const travel = startTravel();
  const steps = createWalkPhaseTracker();
  const looks = playerLooks(state);
  const cover = createRevealOverlay();
  const drift = makeSeasonDrift(view);
  const air = openAirSounds();
  const colours = factionColours(state.factions);
  const sites = options.sites?.(state) ?? [];
  const openedAt = performance.now();
  // Asked before the map is opened, so that the log at the reveal tells what was known at the
  // start.
  const wasKnown = knowsLand(state.seed, state.overworld);

  const mood = moodOnArrival(state, options.getDayFraction());
  const card = takeGraphicsCard(view);
  let density = 1;
  let cardHeight = 0;
  let stopped = false;
  let time = 0;
  let revealed = false;
  /** A changed canvas is empty until something is drawn on it. */
  let isEmpty = true;
  /** There once the pictures have arrived and the land has been surveyed. */
  let map: OpenMap | undefined;
  // A ride asked for before the map is there. There is room for one, so a later request replaces
  // an earlier one.
  let setOut: ((map: OpenMap) => void) | undefined;

  const isLocked = () => options.isMovementLocked();
  // Falls back to 960 by 640 while the canvas has no size. Layers already at the new density keep
  // their painting; the others are repainted.
  const resize = () => {
    const size = viewportSize(canvas.clientWidth || 960, canvas.clientHeight || 640, true);
    view.w = size.w;
    view.h = size.h;
    density = densityFor(canvas, view.w);
    fitSceneCanvas(ctx, view.w, view.h, density);
    isEmpty = true;
    for (const { layer, repaint } of map?.layers ?? []) {
      if (layer.scale === density) continue;
      layer.scale = density;
      repaint();
    }
  };

  const open = () => {
    prepareCoats(mood.season);
    map = openMap({ ctx, view, state, travel, looks, steps, colours, mood, card }, density, options);
    // The land that is painted behind the cover is the land that will be seen.
    followPoint(view, state.worldPos, map.land.width, map.land.height);
    // Comes after map is set and the view has followed the player, as the ride needs the surveyed
    // land.
    setOut?.(map);
  };
  /** The way can only be chosen once the land is known. */
  const ride = (begin: (map: OpenMap) => void) => {
    if (map) begin(map);
    else setOut = begin;
  };

  const input = listenToPlayer(canvas, travel, {
    isLocked,
    act() {
      // Held back under a dialog and while the cover hides the map, so that a key cannot act on
      // what the player does not see.
      if (!stopped && map && !isLocked() && !cover.opaque()) actOnRoad(map, sites, options);
    },
    tap(u, v) {
      if (map && !isLocked() && !cover.opaque()) tapOnMap(map, sites, options, u, v);
    },
  });

  /** Callbacks can end the scene at any point. */
  const frame = (dt: number, passed: number, now: number): void => {
    const began = performance.now();
    noteFramePart('lat', began - now);
    time += dt;
    // Game time is passed on only once the cover is gone, though the scene's own clock above runs
    // from the first frame.
    if (dt > 0 && !cover.active()) {
      options.onFrame(dt);
      if (stopped) return;
      if (isTooDense(passed)) resize();
    }
    // A canvas emptied by a resize under a dialog still gets one full picture: isEmpty lets the
    // frame through, and once it is drawn the next frames return here again.
    if (isLocked()) {
      // Whoever is on the way to a place goes on when the dialog is closed.
      releaseKeys(travel);
      // The picture stays as it is under a dialog.
      if (!cover.active() && !isEmpty) return;
    }
    if (map) {
      // Nobody walks and nobody is met while the player cannot see.
      if (!cover.opaque() && !isLocked()) {
        const entered = walk(map, dt);
        if (stopped) return;
        if (entered) {
          // The frame ends here without painting, as the player has left the map for the village.
          options.onEnterVillage(entered.villageId);
          return;
        }
      }
      followPoint(view, state.worldPos, map.land.width, map.land.height);
      map.picture.day = options.getDayFraction();
      // A pause holds the others on the road, while the player's own walk is held by the lock
      // alone.
      if (!cover.opaque() && !isLocked() && !options.isPaused()) {
        const foe = roadTick(map.picture.roads, map.roadScene(time), dt);
        if (foe) {
          if (foe.kind === 'bandit') options.onBanditEncounter?.(foe);
          else options.onBeastEncounter?.(foe, false);
          if (stopped) return;
        }
      }
      if (!cover.opaque()) turnSeasonAndHour(map.picture);
      if (!cover.opaque()) {
        timed('bake', () => paintAhead(map!));
        draw(map, dt, passed);
      }
      isEmpty = false;
    }
    // Painted last, over the finished map; until the map is open it is all there is to see.
    cover.cover(ctx, dt, view.w, view.h);
    if (!cover.active() && !revealed) {
      revealed = true;
      const cache = wasKnown ? 'hit' : keepsWorldCache() ? 'miss' : 'off';
      console.debug(`[worldmap] warmup ${Math.round(performance.now() - openedAt)}ms (world cache: ${cache})`);
    }
    noteFrame(performance.now() - began, view.h, cover.active(), cardHeight);
  };

  // Gives back the settlement entered in this step, if there is one. travelStep moves worldPos
  // itself, so the old coordinates are copied first; comparing them keeps onMoved silent while the
  // player stands still.
  const walk = (open: OpenMap, dt: number): WorldNode | undefined => {
    const { x, y } = state.worldPos;
    const speed = WORLD_WALK_SPEED * mountSpeed(state.mount) * overworldSpeedMult(state.person);
    const entered = travelStep(travel, state.worldPos, open.terrain, speed, dt);
    if (state.worldPos.x !== x || state.worldPos.y !== y) options.onMoved();
    return entered;
  };

  // The time is set before drawMap so that everything in the picture moves by the same clock. A
  // height above 0 from drawMap is reported as a frame drawn by the graphics card.
  const draw = (open: OpenMap, dt: number, passed: number) => {
    const { picture } = open;
    picture.time = time;
    const start = performance.now();
    cardHeight = drawMap(picture);
    if (!cover.active()) card.noteFrame(cardHeight > 0, performance.now() - start, passed);
    const isPaused = options.isPaused();
    drift(ctx, view, mood.season, dt, !isPaused);
    if (!isPaused && !cover.active()) {
      air.listen(dt, mood.season, nightFactor(picture.day), isBySea(picture.land, state.worldPos));
    }
    // The same deedHere decides in actOnRoad, so the sign and button name what the key will do.
    const { sign, button, told } = wordsOfDeed(deedHere(picture, sites));
    input.nameAction(button, told, sign === '');
    writeSigns(open, sites, sign);
  };

  // Restores the canvas at the present size and density, without choosing a new density as resize
  // would.
  const mend = () => {
    cleanCanvas(ctx);
    fitSceneCanvas(ctx, view.w, view.h, density);
  };

  // Needed before the cover and the warm-up, which rely on the view having its size and density.
  resize();
  const sizes = new ResizeObserver(resize);
  sizes.observe(canvas);
  // The map does not exist yet at this call, so warmSteps gets a function to ask for it. The last
  // argument stays true while the map is not open or a layer still has a gap in sight.
  cover.begin(
    [
      ...TERRAIN_PATHS,
      ...PEAK_PATHS,
      ...settlementPaths(mood.season),
      ...CROSSING_PATHS,
      ...BANNER_PATHS,
      ...FIGURE_PATHS,
      ...treePaths(mood.season),
      ...playerPaths(looks, state.mount !== null),
      ...(sites.length > 0 ? entrancePaths(mood.season) : []),
      ...(findEstateSite(state) ? [ESTATE_PATH] : []),
    ],
    warmSteps(open, () => map),
    'Loading World Map',
    () => !map || map.layers.some((layer) => layer.isMissingInSight()),
  );
  // Kept out of the cover's list; a walker whose sprite cannot be drawn yet is painted from his
  // style.
  preloadImages(travellerKeys().flatMap((key) => [`characters/${key}.png`, `characters/${key}-walk.png`]));
  const endFrames = runFrames('worldmap', frame, mend);

  const handle: WorldMapSceneHandle = {
    // An unknown village is ignored; before the map is open the ride waits in setOut.
    travelTo(villageId, enterOnArrival = true) {
      const node = nodeOf(state, villageId);
      if (node) ride((open) => rideTo(open, node, enterOnArrival));
    },
    travelToSite(siteId) {
      const site = sites.find(({ id }) => id === siteId);
      if (site) ride((open) => rideToSite(open, site));
    },
    consumeActor(id) {
      // The name here means the imported rule, not this method, so it does not call itself.
      if (map) consumeActor(map.picture.roads, state, id);
    },
    stop() {
      if (stopped) return;
      // Set before anything is released: a callback may stop the scene from within a frame, which
      // then sees the flag and returns. A second stop does nothing.
      stopped = true;
      endFrames();
      sizes.disconnect();
      input.release();
      card.release();
      air.stop();
      if (map) for (const layer of map.layers) layer.release();
      forgetTravellers();
    },
  };
  return handle;
};
