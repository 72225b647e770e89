/** The inside of a building as a scene: the player walks about, speaks to people, uses what stands there, and leaves. */
import { daySlotAt } from '../../rules/base/calendar';
import type { Npc } from '../../rules/records/people';
import type { Rect } from '../../rules/records/world';
import { withGuests } from '../../rules/stories/rooms';
import { listInteriorOccupants } from '../../rules/towns/interior/occupants';
import { isAmbient, type PeopleInside, stepOccupants, syncOccupants } from '../../rules/towns/interior/people-inside';
import {
  encounterInReach,
  type InteriorEncounter,
  type InteriorGoal,
  setGoal,
  startVisit,
  visitStep,
} from '../../rules/towns/interior/visit';
import { surveyFloor } from '../../rules/towns/interior/ways';
import { viewportSize } from '../../rules/view/viewport';
import { releaseKeys } from '../../rules/world/travel';
import { openRoomSounds } from '../audio/room-sounds';
import { createWalkPhaseTracker } from '../kit/character-motion';
import { FEET } from '../kit/character-sprites';
import { cleanCanvas } from '../kit/clean-canvas';
import { runFrames } from '../kit/frames';
import { loadImage, preloadImages } from '../kit/image-cache';
import { createRevealOverlay } from '../kit/loading-cover';
import { nightFactor } from '../kit/night';
import { playerLooks } from '../kit/player-figure';
import { densityFor, fitSceneCanvas, isTooDense } from '../kit/scene-density';
import { listenToPlayer, NO_DEED } from '../kit/scene-input';
import type { RunInteriorScene } from '../shell/contract';
import { interiorAssetList, roomPaths } from './assets';
import { deedOf, makeCaptions } from './captions';
import { bakePicture, drawRoom, fitView, followPlayer, type Moment, openPicture } from './compose';
import { bodyPaths, FIGURE_HEIGHT } from './paint/people';
import { openRoom } from './room';
import { dioramaEnabled } from './settings';

/** Rooms are seen from farther off than other maps, so their pictures need more pixels. */
const FINENESS = 2;
/** Pixels around things within which a tap means them. */
const TAP_MARGIN = 6;
/** The part of a standing person that can be tapped. */
const PERSON: Rect = { x: -13, y: -FIGURE_HEIGHT, w: 26, h: FIGURE_HEIGHT + 4 };

export const runInteriorScene: RunInteriorScene = (canvas, state, layout, options) => {
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('2D canvas context unavailable');
  // Read once for each visit: a changed setting shows when a room is next entered.
  const room = openRoom(layout, dioramaEnabled());
  const { view } = room;
  const floor = surveyFloor(layout);
  // The moment, the asset list and the visit all hold this same map, so it is changed in place and
  // never replaced.
  const inside: PeopleInside = new Map();
  const visit = startVisit();
  const cover = createRevealOverlay();
  const picture = openPicture(ctx, room, playerLooks(state), createWalkPhaseTracker());
  const art = roomPaths(room, picture.pieces);
  const air = openRoomSounds(layout.kind);
  const captions = makeCaptions(picture, state, options.contacts ?? (() => []));

  /** Of the view, in the pixels in which signs are written. */
  let size = { w: 960, h: 640 };
  let density = 1;
  // Callbacks in the middle of a frame can end the scene, so the frame looks at this after each of
  // them that may.
  let stopped = false;
  /** A changed canvas is empty until something is drawn on it. */
  let isEmpty = true;
  /** Pictures that came after the room had been painted. */
  let bakedWith = -1;
  /** Whoever is here at that hour stays for as long as the player does, or until another day. */
  let slot = daySlotAt(options.getDayFraction());
  let hereSince = state.day;
  // No day yet, so that the next sync goes through. A pause sets it back to this.
  let syncedFor = -1;

  const peopleHere = (): Npc[] => {
    const residents = listInteriorOccupants(state.npcs, layout.key, slot, state.day, state.currentVillageId);
    // Whoever rules the player's own seat is the player.
    const others = options.isPlayerResidence
      ? residents.filter(({ role }) => role !== 'lord' && role !== 'emperor')
      : residents;
    // Guests are added after the filter, so a lord who comes as a guest is not taken out with the
    // residents.
    return withGuests(state, others, options.extraOccupants());
  };

  const syncPeople = (isArrival: boolean) => {
    if (state.day === syncedFor) return;
    // After a pause on the same day the people are listed again for the old slot; only a new day
    // takes a new one.
    if (state.day !== hereSince) slot = daySlotAt(options.getDayFraction());
    syncedFor = hereSince = state.day;
    const people = peopleHere();
    syncOccupants(inside, floor, people, isArrival);
    // On arrival the cover's asset list is given these people instead.
    if (!isArrival) preloadImages(people.flatMap(bodyPaths));
  };

  const resize = () => {
    // A canvas without a layout measures 0 and counts as 960 by 640.
    const width = canvas.clientWidth || 960;
    size = viewportSize(width, canvas.clientHeight || 640, true);
    density = densityFor(canvas, size.w / FINENESS);
    fitSceneCanvas(ctx, size.w, size.h, density);
    fitView(picture, size.w, size.h, width);
    // Needs the zoom, so it follows fitView. A density of 1.5 at a zoom of 0.5 gives 0.75, which
    // is coarse.
    picture.isCoarse = density * picture.zoom < 1;
    followPlayer(picture, state.pos);
    isEmpty = true;
  };

  const bake = () => {
    bakePicture(picture);
    // Remembers how many pictures had arrived, so that draw can tell when a later one calls for
    // new painting.
    bakedWith = arrivedArt();
  };
  const arrivedArt = () => art.reduce((count, path) => count + (loadImage(path) ? 1 : 0), 0);

  /** Without a service of the building, its counter is a place from which to call the keeper. */
  const offer = (met: InteriorEncounter | null): InteriorEncounter | null => {
    if (met?.kind !== 'fixture' || options.onFixture) return met;
    // Without a keeper this is null, and then neither a deed is offered nor anything done.
    return met.keeper && { kind: 'speak', npc: met.keeper };
  };

  const meet = (met: InteriorEncounter | null) => {
    const now = offer(met);
    switch (now?.kind) {
      case 'speak':
        options.onInteractNpc(now.npc);
        break;
      case 'station':
        options.onStation(now.station.id);
        break;
      case 'fixture':
        options.onFixture?.(now.keeper);
        break;
      case 'leave':
        // Frames, input and sounds have ended before the caller takes over.
        stop();
        options.onLeave();
    }
  };

  const isLocked = () => options.isMovementLocked();

  const act = () => {
    if (stopped || isLocked() || options.isPaused() || cover.opaque()) return;
    // The same search as in draw, so the key does what the caption offers.
    meet(encounterInReach(layout, inside, state.pos));
  };

  const tap = (u: number, v: number) => {
    if (isLocked() || cover.opaque()) return;
    // u and v are shares of the view: with picture.w at 800 and cam.x at 100, a u of 0.5 means
    // column 500 of the room's picture.
    setGoal(visit, goalAt(u * picture.w + picture.cam.x, v * picture.h + picture.cam.y));
  };

  /** What lies under a point of the room's picture: upright things cover the floor behind them. */
  const goalAt = (sx: number, sy: number): InteriorGoal => {
    const isOn = (x: number, foot: number, { x: dx, y: dy, w, h }: Rect) => {
      // Brings the tap into world pixels around the thing's foot, at the scale of that row. At a
      // scale of 2, a tap 20 pixels to the right is 10 away, which is still on a person.
      const scale = view.s(foot);
      const px = (sx - view.X(x, foot)) / scale;
      const py = (sy - view.Y(foot)) / scale;
      return px >= dx && px <= dx + w && py >= dy && py <= dy + h;
    };
    const isOnThing = ({ x, y, w, h }: Rect) =>
      isOn(x, y + h, { x: -TAP_MARGIN, y: -h - TAP_MARGIN, w: w + 2 * TAP_MARGIN, h: h + 2 * TAP_MARGIN });
    // Of several people under the tap, the one furthest to the front wins, as he hides the others.
    // People come before stations, stations before the fixture, and the floor is what remains.
    const person = [...inside.values()]
      .filter(({ npc, pos }) => !isAmbient(npc) && isOn(pos.x, pos.y + FEET, PERSON))
      .sort((a, b) => b.pos.y - a.pos.y)[0];
    if (person) return { kind: 'person', id: person.npc.id };
    const station = layout.stations.find(isOnThing);
    if (station) return { kind: 'station', station };
    if (layout.fixture && isOnThing(layout.fixture)) return { kind: 'fixture' };
    return { kind: 'spot', point: view.invert(sx, sy) };
  };

  const input = listenToPlayer(canvas, visit, { isLocked, act, tap });

  // One object for all frames; draw fills in the changing fields before the room is painted.
  const moment: Moment = { pos: state.pos, visit, inside, seat: null, day: 0.5, dt: 0, isPaused: false };

  const frame = (dt: number, passed: number): void => {
    picture.time += dt;
    if (dt > 0 && !cover.active()) {
      options.onFrame(dt);
      // onFrame may have led to stop.
      if (stopped) return;
    }
    if (!cover.active() && isTooDense(passed)) resize();
    // Asked after onFrame, so a dialog opened there already counts in this frame.
    const isPaused = options.isPaused();
    // In a dialog somebody may have been sent away, or taken into the house.
    if (isPaused) syncedFor = -1;
    else {
      syncPeople(false);
      stepOccupants(inside, floor, dt);
      if (!cover.active()) air.listen(dt, nightFactor(options.getDayFraction()) > 0.5);
    }
    if (isLocked()) {
      // Keys and goal are dropped, so that the player does not walk on by himself once the lock is
      // lifted.
      releaseKeys(visit);
      setGoal(visit, null);
      visit.moving = false;
      // The picture stays as it is under a dialog.
      if (!cover.active() && !isEmpty) return;
    } else if (!cover.opaque() && dt > 0) {
      // Copied as numbers, because the step may change the position object itself.
      const { x, y } = state.pos;
      const met = visitStep(visit, state.pos, floor, inside, dt);
      if (state.pos.x !== x || state.pos.y !== y) options.onMoved();
      if (stopped) return;
      if (met) {
        meet(met);
        if (stopped) return;
      }
    }
    if (!cover.opaque()) draw(dt, isPaused);
    // Laid over the finished picture, so it comes last.
    cover.cover(ctx, dt, size.w, size.h);
  };

  const draw = (dt: number, isPaused: boolean) => {
    // With 12 paths and 9 pictures at the last painting, the tenth to arrive brings a new one.
    // Once all 12 are in, nothing is counted any more.
    if (bakedWith < art.length && arrivedArt() !== bakedWith) bake();
    // Taken anew each time, in case the state has been given another position object.
    moment.pos = state.pos;
    moment.seat = options.playerSeat();
    moment.day = options.getDayFraction();
    moment.dt = dt;
    moment.isPaused = isPaused;
    followPlayer(picture, state.pos);
    drawRoom(picture, moment);
    const met = offer(encounterInReach(layout, inside, state.pos));
    const deed = deedOf(met, layout, state);
    input.nameAction(deed?.button ?? NO_DEED, deed?.text ?? 'Interact with nearby people or things');
    captions(size, isPaused ? null : deed);
    isEmpty = false;
  };

  const mend = () => {
    cleanCanvas(ctx);
    fitSceneCanvas(ctx, size.w, size.h, density);
  };

  const stop = () => {
    // Both leaving and the caller can end the scene, so a second call does nothing. It relies on
    // endFrames and sizes, which exist only once the setup below is done.
    if (stopped) return;
    stopped = true;
    endFrames();
    sizes.disconnect();
    input.release();
    air.stop();
  };

  // The people must be inside before the cover lists their pictures, and the view measured before
  // the first frame.
  syncPeople(true);
  resize();
  const sizes = new ResizeObserver(resize);
  sizes.observe(canvas);
  cover.begin(interiorAssetList(room, picture.pieces, picture.looks, inside), bake, 'Loading Interior');
  const endFrames = runFrames('interior', frame, mend);

  return {
    // Somebody on the way out no longer counts as here.
    isHere: (isMeant) => [...inside.values()].some(({ npc, leaving }) => !leaving && isMeant(npc)),
    goToNpc(isMeant) {
      const met = [...inside.values()].find(({ npc }) => isMeant(npc));
      // Only sets the goal; the following frames do the walking. If nobody matches, the old goal
      // stays.
      if (met) setGoal(visit, { kind: 'person', id: met.npc.id });
    },
    stop,
  };
};
