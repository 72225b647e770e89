/*
 * Runs the street scene of one settlement on a canvas, from mounting until `stop`. Mounting
 * prepares the picture, the ground and the walk, joins them in one `stage` that the deeds, the
 * signs and the drawing share, and starts the frames behind a loading cover. A full frame tells
 * the hour, moves the player, then the townsfolk, and draws last. Callbacks in `options` may stop
 * the scene in the middle of a frame, so `stopped` is checked again after them. `state.pos` is the
 * player's place throughout and is read anew in each full frame.
 */
import { daySlotAt } from '../../rules/base/calendar';
import { mountSpeed } from '../../rules/holdings/horses';
import { createLocationBoard } from '../../rules/people/schedules';
import { canWalkAwayFrom, surveyTown } from '../../rules/towns/ground';
import { PLAYER_WALK_SPEED, setGoal, startTownWalk, townStep } from '../../rules/towns/town-walk';
import { stepTownsfolk } from '../../rules/towns/townsfolk';
import type { StreetMoment } from '../../rules/towns/villagers';
import { viewportSize } from '../../rules/view/viewport';
import { releaseKeys } from '../../rules/world/travel';
import { openAirSounds } from '../audio/air-sounds';
import { runFrames } from '../kit/frames';
import { preloadImages } from '../kit/image-cache';
import { createRevealOverlay } from '../kit/loading-cover';
import { nightFactor } from '../kit/night';
import { densityFor, fitSceneCanvas, sceneDensity } from '../kit/scene-density';
import { listenToPlayer } from '../kit/scene-input';
import type { MountVillageScene } from '../shell/contract';
import { watchChanges } from './changes';
import { drawTown } from './compose';
import {
  landPaths,
  lookFromPlayer,
  openPicture,
  openStreets,
  paintAhead,
  peoplePaths,
  raiseWalls,
  warmSteps,
} from './open-town';
import { figurePaths } from './paint/figures';
import { streetDeeds } from './street-deeds';
import { makeStreetSigns } from './street-signs';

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
  const air = openAirSounds();
  const npcs = () => (options.map ? village.npcs : state.npcs);

  let stopped = false;
  /** A changed canvas is empty until something is drawn on it. */
  let isEmpty = true;

  const isLocked = () => options.isMovementLocked();
  const resize = () => {
    // A canvas that has not been laid out yet measures 0, and then 960 by 640 is assumed.
    const size = viewportSize(canvas.clientWidth || 960, canvas.clientHeight || 640);
    view.w = size.w;
    view.h = size.h;
    fitSceneCanvas(ctx, view.w, view.h, densityFor(canvas, view.w));
    isEmpty = true;
  };

  resize();
  raiseWalls(village, town);
  const ground = surveyTown(village);
  // A saved place may be one from which no step is possible. The spawn is copied, because
  // `state.pos` is changed in place later and the village's own point must not move with it.
  if (!canWalkAwayFrom(state.pos, ground)) state.pos = { ...village.spawn };
  lookFromPlayer(town, state);

  // One object lives as long as the scene; tellTheHour changes its fields, so whoever holds it
  // sees the current hour and player.
  const moment: StreetMoment = {
    npcs: npcs(),
    doorOf(npc) {
      const key = locations(npcs(), moment.slot, state.day, state.currentVillageId).get(npc.id);
      return (key && ground.doorByKey.get(key)) || null;
    },
    day: state.day,
    slot: daySlotAt(options.getDayFraction()),
    time: 0,
    player: state.pos,
    isSeen: ({ x, y }) => {
      // Read from the town at every call, so a replaced `sight` is noticed.
      const { sight } = town;
      return x > sight.x && x < sight.x + sight.w && y > sight.y && y < sight.y + sight.h;
    },
    random: Math.random,
  };
  const stage = openStreets(town, ground, moment, walk, state);
  const { folk } = stage;
  const writeSigns = makeStreetSigns(options.contacts ?? (() => []), options.onWater !== undefined);
  const keepUp = watchChanges(stage, state, options.fields);
  const deeds = streetDeeds(stage, state, options);

  /** Nothing is begun under a dialog or before the town can be seen. */
  const isBusy = () => stopped || isLocked() || options.isPaused() || cover.opaque();
  const whenFree =
    <Words extends unknown[]>(deed: (...words: Words) => void) =>
    (...words: Words): void => {
      // Tested when the key or tap arrives; a deed that comes at a busy time is dropped, not kept
      // for later.
      if (!isBusy()) deed(...words);
    };
  const input = listenToPlayer(canvas, walk, { isLocked, act: whenFree(deeds.act), tap: whenFree(deeds.tap) });

  const frame = (dt: number): void => {
    town.time += dt;
    // The scene's clock above runs on regardless, but `onFrame` hears of time only once the cover
    // has gone.
    if (dt > 0 && !cover.active()) {
      options.onFrame(dt);
      if (stopped) return;
    }
    if (isLocked()) {
      // Held keys and the goal are forgotten, otherwise the player would walk on by himself when
      // the dialog closes.
      releaseKeys(walk);
      setGoal(walk, null);
      walk.moving = false;
      // The picture stays as it is under a dialog.
      if (!cover.active() && !isEmpty) return;
    }
    const isPaused = options.isPaused();
    tellTheHour();
    if (!cover.opaque() && !isLocked()) {
      // The old numbers are copied out, since comparing `state.pos` with itself after a step in
      // place would show no movement.
      const { x, y } = state.pos;
      const met = townStep(walk, state.pos, folk, PLAYER_WALK_SPEED * mountSpeed(state.mount), dt, true);
      if (state.pos.x !== x || state.pos.y !== y) options.onMoved();
      if (stopped) return;
      if (met && !isPaused) {
        // The meeting ends the frame before anything is drawn, so the last picture stays on the
        // canvas.
        deeds.meet(met);
        return;
      }
    }
    lookFromPlayer(town, state);
    if (dt > 0 && !isPaused) stepTownsfolk(folk, moment, dt);
    keepUp();
    if (!cover.opaque()) {
      paintAhead(stage);
      // A step of 0 freezes what moves in the picture while it is still drawn.
      drawTown(stage, isPaused ? 0 : dt);
      if (!isPaused) air.listen(dt, town.season, town.night);
      if (!town.isCinematic) writeSigns(stage, state, input);
    }
    isEmpty = false;
    cover.cover(ctx, dt, view.w, view.h);
  };

  const tellTheHour = () => {
    town.day = options.getDayFraction();
    town.night = nightFactor(town.day);
    // Two slow waves of different length make gusts that do not plainly repeat; the wind stays
    // between 0.5 and 1.5.
    town.wind = 1 + 0.3 * Math.sin(0.21 * town.time) + 0.2 * Math.sin(0.53 * town.time + 1);
    moment.npcs = npcs();
    moment.day = state.day;
    moment.slot = daySlotAt(town.day);
    moment.time = town.time;
    // Taken over anew in case `state.pos` has been replaced by another object.
    moment.player = state.pos;
    stage.player.pos = state.pos;
    stage.player.isMounted = state.mount !== null;
  };

  const mend = () => {
    // Resetting the context also drops its transform, so the canvas has to be fitted again
    // straight after.
    ctx.reset();
    fitSceneCanvas(ctx, view.w, view.h, sceneDensity());
  };

  const sizes = new ResizeObserver(resize);
  sizes.observe(canvas);
  const people = peoplePaths(stage);
  cover.begin([...landPaths(town), ...people], warmSteps(stage, people), 'Loading Village Map', () =>
    stage.ground.isMissingInSight(),
  );
  preloadImages(figurePaths(npcs()));
  const endFrames = runFrames('village', frame, mend);

  return {
    goToNpc: (id) => setGoal(walk, { kind: 'person', id }),
    goToStructure(id) {
      // Unlike goToNpc, which sets a goal to walk to, this puts the player at the door at once. An
      // unknown id changes nothing.
      const door = ground.doorByKey.get(id);
      if (!door) return;
      // An old goal would lead the player away from the door again.
      setGoal(walk, null);
      state.pos.x = door.point.x;
      state.pos.y = door.point.y;
      walk.facing = { x: 0, y: -1 };
      options.onMoved();
    },
    stop() {
      if (stopped) return;
      // Set before anything is released, so that a frame or a deed still under way finds the scene
      // closed. The check above makes a second call harmless.
      stopped = true;
      endFrames();
      air.stop();
      sizes.disconnect();
      input.release();
      stage.ground.release();
    },
  };
};
