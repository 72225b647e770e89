/**
 * A wild site, walked: the player looks about, fights what lives there and asks for what lies in reach. The scene writes the
 * place, the fight and the wounds into the game; whatever is found, opened or won is settled by whoever is told of it.
 */
import { SITE_KIND_NAMES } from '../../data/undertakings/wild-sites';
import { duelPicture, FIELD_POSES, fieldUnitModel, fieldUnitSpritePaths } from '../../rules/looks/field-sprites';
import { heroSpriteKey, spriteKeysForNpc } from '../../rules/looks/sprite-keys';
import type { BattleUnit } from '../../rules/records/combat';
import type { SitePoint, WildSite } from '../../rules/records/sites';
import type { Point } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { enterSiteFight, stepSite } from '../../rules/undertakings/site-fight';
import { findSitePath } from '../../rules/undertakings/site-ways';
import type { HeldWays } from '../../rules/view/key-bindings';
import { releaseKeys } from '../../rules/world/travel';
import { createCombatSound } from '../audio/combat-sound';
import { showBlow } from '../battlefield/field-picture';
import { fitView } from '../battlefield/fitted-view';
import { followSteps } from '../battlefield/strides';
import { runFrames } from '../kit/frames';
import { createRevealOverlay } from '../kit/loading-cover';
import { nightFactor } from '../kit/night';
import { listenToPlayer } from '../kit/scene-input';
import type { SceneHandle, SceneOptions } from '../shell/contract';
import { drawOffer, drawSiteMap, drawSiteStatus, pointButton } from './hud';
import { sitePictures } from './looks';
import { drawSite, IN_REACH, isDone, lookAbout, moveCompanion, openSitePicture, paintSite } from './picture';
import { openSiteSounds } from './sounds';
import { drawSword } from './sword-hand';
import { pointPictures } from './things';

/**
 * What the scene tells its owner. These calls come from inside a frame or an input handler, and
 * each may call `stop`, so the frame looks at `stopped` again after them.
 */
interface SiteOptions extends Pick<SceneOptions, 'onFrame' | 'onMoved' | 'isPaused' | 'getDayFraction'> {
  /** The player asks to use something. */
  onPoint(point: SitePoint): void;
  /** The foe of that point lies where it says now. */
  onEnemyDown(foe: SitePoint): void;
  /** The last call of all. */
  onDefeat(): void;
}

/**
 * Seconds after which `onMoved` is called even if the player stands still and nothing happens.
 */
const SAVED_EVERY_S = 2;
/** Pixels around a thing or a foe in which a tap means it. */
const TAP = 28;
/**
 * A tap has no length of its own, so it counts as a strike held for this many seconds.
 */
const ONE_STROKE_S = 0.18;
/**
 * Pixels from a place on the path at which it counts as reached, unless one frame's walk is
 * longer.
 */
const ARRIVED = 4;
/** Whoever has not got on for so long is stopped by something. */
const GIVES_UP_S = 0.5;

/**
 * Sets up input, sound, picture and frames around one `visit`. Its `player`, `battle` and
 * `progress` are the same objects that the picture draws from, so a step of the fight shows
 * without being copied.
 */
export function runSiteExploration(
  canvas: HTMLCanvasElement,
  state: GameState,
  site: WildSite,
  options: SiteOptions,
): SceneHandle {
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('2D canvas context unavailable');
  const visit = enterSiteFight(state, site);
  const { map, battle, player, progress } = visit;
  const heroKey = heroSpriteKey(state.person, state.heroModel);
  const picture = openSitePicture(visit, heroKey);
  const sound = createCombatSound();
  const air = openSiteSounds(site.kind);
  const cover = createRevealOverlay();
  const isTouch = matchMedia('(pointer: coarse)').matches;

  const held: HeldWays = { up: false, down: false, left: false, right: false };
  let path: Point[] = [];
  let stuck = 0;
  let sinceSaved = 0;
  let stopped = false;
  // Asked by the input, the sword and the frame alike, so that a pause, the cover or the end stops
  // all of them at once.
  const isLocked = () => stopped || options.isPaused() || cover.active();

  // A changed canvas repaints the ground only if it was painted before; the first painting belongs
  // to the cover, further down.
  const view = fitView(ctx, picture.view, 'site', () => {
    if (picture.ground) paintSite(picture);
  });

  const act = () => {
    if (!isLocked() && picture.inReach) options.onPoint(picture.inReach);
  };

  // `u` and `v` are shares of the view: with the view at x 300 and 900 wide, a `u` of 0.5 means x
  // 750 of the site.
  const tap = (u: number, v: number) => {
    if (isLocked()) return;
    const place = { x: picture.view.x + u * picture.view.w, y: picture.view.y + v * picture.view.h };
    path = [];
    // Foes come before things, so a tap on a foe that stands over a chest strikes. For a foe at y
    // 400 that is no beast, taps between y 324 and 414 count.
    if (battle.units.some((unit) => unit.side === 'enemy' && unit.hp > 0 && isOnBody(unit, place))) {
      sword.strike(ONE_STROKE_S);
      return;
    }
    const point = map.points.find(
      (each) => each.kind !== 'enemy' && !isDone(visit, each) && isNear(each.pos, place, TAP),
    );
    // Something out of reach is walked to, not used on arrival; that takes another tap or the
    // action.
    if (point && isNear(point.pos, player, IN_REACH)) options.onPoint(point);
    else path = findSitePath(map, player, place);
  };
  const input = listenToPlayer(canvas, held, { isLocked, act, tap });
  const sword = drawSword(canvas, isLocked);

  /** Where the player wants to go, as a direction. */
  const way = (dt: number): Point => {
    // Opposite keys cancel each other out. Any direction left over drops the path, so the keys win
    // over an earlier tap.
    const x = Number(held.right) - Number(held.left);
    const y = Number(held.down) - Number(held.up);
    if (x !== 0 || y !== 0) {
      path = [];
      return { x, y };
    }
    // The range grows with the frame, or a fast player would step over the place and turn back for
    // it. A speed of 160 and a `dt` of 0.05 give 8 pixels instead of 4.
    while (path[0] && isNear(path[0], player, Math.max(ARRIVED, player.speed * dt))) path.shift();
    const next = path[0];
    return next ? { x: next.x - player.x, y: next.y - player.y } : { x: 0, y: 0 };
  };

  // One step of the game. The old position is kept first because `stepSite` moves the player in
  // place, and both the stuck timer and the saving need the distance.
  const live = (dt: number) => {
    const { x, y } = player;
    const to = way(dt);
    // `read` uses up the strike and the dodge that were asked for, so it is called once a step.
    const events = stepSite(visit, { ...to, ...sword.read() }, dt);
    air.listen(dt, nightFactor(options.getDayFraction()) > 0.5);
    const moved = Math.hypot(player.x - x, player.y - y);
    // Time adds up only while there is a path and the player moves less than 0.1 pixels in a step;
    // one real step sets it back to 0.
    stuck = path.length > 0 && moved < 0.1 ? stuck + dt : 0;
    if (stuck > GIVES_UP_S) path = [];
    if (to.x !== 0) picture.facing = to.x > 0 ? 1 : -1;

    followSteps(battle, picture.strides, dt);
    moveCompanion(picture, dt);
    lookAbout(picture);
    sinceSaved += dt;
    // Comes after `lookAbout`, so that points seen in this step are already in `progress` when the
    // owner hears of it.
    if (moved > 0.1 || events.length > 0 || sinceSaved > SAVED_EVERY_S) {
      sinceSaved = 0;
      options.onMoved();
    }
    for (const event of events) {
      const unit = battle.units.find(({ id }) => id === event.unitId);
      sound.event(event, unit, Math.hypot(event.x - player.x, event.y - player.y));
      showBlow(picture, event);
      // A foe's unit and its point share an id. The owner gets a copy of the point with the place
      // of the fall, and the map keeps the old one.
      const foe = event.kind === 'down' && event.side === 'enemy' && map.points.find(({ id }) => id === event.unitId);
      if (foe) options.onEnemyDown({ ...foe, pos: { x: event.x, y: event.y } });
    }
  };

  // A locked frame still draws, since the cover moves on in `draw`. Letting go of the keys there
  // keeps the player from walking on after a pause.
  const frame = (dt: number): void => {
    view.fit();
    if (isLocked()) {
      releaseKeys(held);
      sword.release();
    } else if (dt > 0) {
      live(dt);
      // Callbacks can end the scene at any point.
      if (stopped) return;
      if (battle.status === 'lost') {
        stop();
        options.onDefeat();
        return;
      }
      // Stands still while locked, and with it the fires and ripples that are drawn from it.
      picture.time += dt;
      options.onFrame(dt);
      if (stopped) return;
    }
    draw(dt);
  };

  const draw = (dt: number) => {
    drawSite(ctx, picture, dt, options.getDayFraction());
    const { w, h } = picture.view;
    const { scale } = view;
    const { inReach } = picture;
    ctx.save();
    // Takes the scale of the view back out, so sizes are multiplied by it instead: 900 wide at a
    // scale of 0.8 is laid out as 720. The cover comes last and lies over all the rest.
    ctx.scale(1 / scale, 1 / scale);
    drawSiteStatus(ctx, w * scale, site, { ...player, escort: progress.companion === true });
    drawSiteMap(ctx, w * scale, map, player);
    if (inReach) drawOffer(ctx, w * scale, h * scale, inReach, isTouch);
    cover.cover(ctx, dt, w * scale, h * scale);
    ctx.restore();
    const deed = pointButton(inReach);
    input.nameAction(deed, inReach ? `${deed}: ${inReach.name}` : 'Interact with nearby points of interest');
  };

  const endFrames = runFrames('exploration', frame, view.remeasure);
  // No step runs while the cover is up, so strides and reach are worked out once here for the
  // first pictures.
  followSteps(battle, picture.strides, 0);
  lookAbout(picture);
  // Needs a point with an `npc` on every map; without one this throws.
  const resident = map.points.find(({ npc }) => npc)!.npc!;
  cover.begin(
    [
      ...sitePictures(picture.look, pointPictures(site.kind, picture.look)),
      ...fieldUnitSpritePaths(battle.units, heroKey),
      ...FIELD_POSES.map((pose) => duelPicture(`${fieldUnitModel(player, heroKey)}-${pose}`)),
      ...spriteKeysForNpc(resident)
        .slice(0, 1)
        .flatMap((key) => [`characters/${key}.png`, `characters/${key}-walk.png`]),
    ],
    () => paintSite(picture),
    `Entering ${site.name}`,
  );
  canvas.setAttribute('aria-label', `${site.name}, ${SITE_KIND_NAMES[site.kind].toLowerCase()}`);

  // May be called twice, as by an owner that ends the scene from `onDefeat`; the second call does
  // nothing.
  function stop(): void {
    if (stopped) return;
    stopped = true;
    endFrames();
    view.stop();
    input.release();
    sword.stop();
    // The blow that drives the player out rings out on the road.
    if (battle.status !== 'lost') sound.stop();
    air.stop();
  }
  return { stop };
}

/**
 * The edge of the range counts as near.
 */
const isNear = (a: Point, b: Point, range: number): boolean => Math.hypot(a.x - b.x, a.y - b.y) <= range;

/** Between the feet and the head of somebody who stands. */
const isOnBody = ({ x, y, beast }: BattleUnit, place: Point): boolean =>
  Math.abs(place.x - x) < TAP && place.y < y + TAP / 2 && place.y > y - (beast ? 50 : 76);
