/** A settlement, or the player's estate, as a scene: the player walks its streets among the people who live there. */
import type { Season } from '../../data/world/world-palette';
import { daySlotAt, seasonName } from '../../rules/base/calendar';
import { findFishingSpot } from '../../rules/holdings/fishing';
import { mountSpeed } from '../../rules/holdings/horses';
import { createLocationBoard } from '../../rules/people/schedules';
import type { Npc } from '../../rules/records/people';
import { doingIndoors, doingOutdoors } from '../../rules/towns/doings';
import { wordsOfFame } from '../../rules/towns/fame';
import { canWalkAwayFrom, surveyTown } from '../../rules/towns/ground';
import { hear, isUnheard } from '../../rules/towns/heard';
import { greetPasser, type PasserBy, stepPassersBy } from '../../rules/towns/passers-by';
import { turnToward } from '../../rules/towns/strolling';
import {
  type Encounter,
  encounterInReach,
  headForDoor,
  isUnderway,
  PLAYER_WALK_SPEED,
  personInReach,
  personNear,
  setGoal,
  startTownWalk,
  townStep,
} from '../../rules/towns/town-walk';
import { stepTownsfolk } from '../../rules/towns/townsfolk';
import type { StreetMoment } from '../../rules/towns/villagers';
import { rainAt } from '../../rules/towns/weather';
import { whoWelcomes } from '../../rules/towns/welcome';
import { viewportSize } from '../../rules/view/viewport';
import { releaseKeys } from '../../rules/world/travel';
import { openAirSounds } from '../audio/air-sounds';
import { runFrames } from '../kit/frames';
import { allImagesSettled, preloadImages } from '../kit/image-cache';
import { createRevealOverlay } from '../kit/loading-cover';
import { nightFactor } from '../kit/night';
import { densityFor, fitSceneCanvas, sceneDensity } from '../kit/scene-density';
import { listenToPlayer } from '../kit/scene-input';
import { worldAt } from '../kit/view';
import type { MountVillageScene } from '../shell/contract';
import { drawTown } from './compose';
import { spotOnTownMap } from './minimap';
import {
  landPaths,
  lookFromPlayer,
  openPicture,
  openStage,
  paintAhead,
  peoplePaths,
  raiseWalls,
  warmSteps,
} from './open-town';
import { figurePaths } from './paint/figures';
import { buildingAt, personAt } from './pointing';
import { beginSpeech, endSpeech, type Speech, writeSpeech } from './speech';
import { makeStreetSigns } from './street-signs';

const BETWEEN_SPEAKERS_S = 2;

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
    const size = viewportSize(canvas.clientWidth || 960, canvas.clientHeight || 640);
    view.w = size.w;
    view.h = size.h;
    fitSceneCanvas(ctx, view.w, view.h, densityFor(canvas, view.w));
    isEmpty = true;
  };

  resize();
  raiseWalls(village, town);
  const ground = surveyTown(village);
  if (!canWalkAwayFrom(state.pos, ground)) state.pos = { ...village.spawn };
  lookFromPlayer(town, state);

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
    playerMoves: false,
    isSeen: ({ x, y }) => {
      const { sight } = town;
      return x > sight.x && x < sight.x + sight.w && y > sight.y && y < sight.y + sight.h;
    },
    random: Math.random,
  };
  const stage = openStage(town, ground, moment, walk, state);
  const { folk, passage } = stage;
  const writeSigns = makeStreetSigns(options.contacts ?? (() => []), options.onWater !== undefined);
  let newCoat: { season: Season; paths: readonly string[] } | undefined;
  /** What a stranger has just said. */
  let speech: Speech | undefined;
  /** What the player is still to hear on arriving. */
  let welcome: readonly string[] = [];
  /** Nobody speaks up before. */
  let quietUntil = 0;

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
    const words = greetPasser(passage, passer, moment, {
      isRaining: town.rain > 0,
      fame: wordsOfFame(state),
      isNew: (one) => isUnheard(state, one),
    });
    hear(state, words);
    speech = beginSpeech(ctx, passer, words, town.time);
  };
  const hearWelcome = () => {
    const speaker = whoWelcomes(folk, passage, state.pos);
    if (!speaker) return;
    speech = beginSpeech(ctx, speaker, welcome[0]!, town.time);
    quietUntil = speech.until + BETWEEN_SPEAKERS_S;
    welcome = welcome.slice(1);
  };
  const act = () => {
    if (isBusy()) return;
    const encounter = encounterInReach(folk, state.pos);
    const passer = encounter ? null : personInReach(passage.here, state.pos);
    if (encounter) meet(encounter);
    else if (passer) hail(passer);
    else if (findFishingSpot(state)) options.onWater?.();
  };
  const tap = (u: number, v: number) => {
    if (isBusy()) return;
    const sx = u * view.w;
    const sy = v * view.h;
    const spot = town.isCinematic ? null : spotOnTownMap(town, sx, sy);
    if (spot) {
      setGoal(walk, { kind: 'spot', point: spot });
      return;
    }
    const villager = personAt(town, folk.all, sx, sy);
    const door = villager ? null : buildingAt(town, folk, sx, sy);
    if (door) {
      const encounter = headForDoor(walk, state.pos, door);
      if (encounter) meet(encounter);
      return;
    }
    const place = worldAt(view, sx, sy);
    const passer = villager ? null : personAt(town, passage.here, sx, sy);
    // A crowd holds nobody up: strangers are greeted on the way.
    if (passer) hail(passer);
    const meant = villager ?? (passer ? null : personNear(folk.all, place));
    setGoal(walk, meant ? { kind: 'person', id: meant.npc.id } : { kind: 'spot', point: place });
  };
  const input = listenToPlayer(canvas, walk, { isLocked, act, tap });

  const frame = (dt: number): void => {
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
      stepPassersBy(passage, folk, moment, dt);
    }
    turnSeason();
    turnFields();
    if (!cover.opaque()) {
      paintAhead(stage);
      drawTown(stage, isPaused ? 0 : dt);
      if (!isPaused) air.listen(dt, town.season, town.night, town.rain);
      const near = town.isCinematic ? null : writeSigns(stage, state, input);
      if (speech && near && near !== speech.npc) endSpeech(speech, town.time);
      if (speech && !writeSpeech(town, speech, state.pos)) speech = undefined;
      town.speaker = speech?.npc ?? null;
      if (welcome.length > 0 && town.time > quietUntil && !speech && !isPaused && !cover.active()) hearWelcome();
    }
    isEmpty = false;
    cover.cover(ctx, dt, view.w, view.h);
  };

  const tellTheHour = () => {
    town.day = options.getDayFraction();
    town.night = nightFactor(town.day);
    town.rain = rainAt(state.seed, state.day, town.day);
    town.wind = 1 + 0.3 * Math.sin(0.21 * town.time) + 0.2 * Math.sin(0.53 * town.time + 1);
    moment.npcs = npcs();
    moment.day = state.day;
    moment.slot = daySlotAt(town.day);
    moment.time = town.time;
    moment.player = state.pos;
    moment.playerMoves = isUnderway(walk);
    stage.player.pos = state.pos;
    stage.player.isMounted = state.mount !== null;
  };

  /** The settlement changes its coat once the pictures of the new season are there. */
  const turnSeason = () => {
    const next = seasonName(state.day);
    if (next === town.season) return;
    if (newCoat?.season !== next) {
      newCoat = { season: next, paths: landPaths({ ...town, season: next }) };
      preloadImages(newCoat.paths);
    }
    if (!allImagesSettled(newCoat.paths)) return;
    town.season = next;
    stage.ground.repaint();
  };

  let sown = options.fields?.look();
  /** What was sown or reaped in a dialog, or has grown overnight. */
  const turnFields = () => {
    const look = options.fields?.look();
    if (look === sown) return;
    sown = look;
    for (const prop of village.props) if (prop.kind === 'rice') stage.ground.repaint(prop);
  };

  const mend = () => {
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
      const door = ground.doorByKey.get(id);
      if (!door) return;
      setGoal(walk, null);
      state.pos.x = door.point.x;
      state.pos.y = door.point.y;
      walk.facing = { x: 0, y: -1 };
      options.onMoved();
    },
    welcome(words) {
      welcome = words;
    },
    stop() {
      if (stopped) return;
      stopped = true;
      endFrames();
      air.stop();
      sizes.disconnect();
      input.release();
      stage.ground.release();
    },
  };
};
