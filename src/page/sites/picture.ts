/** A wild site as it is seen: the ground, all that stands on it from the back to the front, and the light. */
import { seasonName } from '../../rules/base/calendar';
import { clampBetween } from '../../rules/base/rng';
import { spriteKeysForNpc } from '../../rules/looks/sprite-keys';
import type { BattleUnit } from '../../rules/records/combat';
import type { SitePoint } from '../../rules/records/sites';
import type { Point, Rect } from '../../rules/records/world';
import type { SiteVisit } from '../../rules/undertakings/site-fight';
import { isCaveLike } from '../../rules/undertakings/site-map';
import { drawSparks, type FieldPicture } from '../battlefield/field-picture';
import { drawFieldUnitSprite } from '../battlefield/fighters';
import { isWalking, type Strides } from '../battlefield/strides';
import { createWalkPhaseTracker, type WalkPhaseTracker } from '../kit/character-motion';
import { drawCharacterStill, drawCharacterWalk } from '../kit/character-sprites';
import { sceneDensity } from '../kit/scene-density';
import { hearthBeside, NORTH, paintSiteGround, siteLandHeight } from './ground';
import { type SiteLook, siteLook } from './looks';
import {
  drawFire,
  drawPointName,
  drawRipples,
  drawSitePoint,
  drawWallThing,
  isFlat,
  ripplePlaces,
  wallThings,
} from './things';
import { makeTorchlight, type SiteLight, type Torchlight } from './torchlight';

type Ctx = CanvasRenderingContext2D;

/** Pixels. */
const COMES_INTO_SIGHT = 230;
const SEEN_IN_THE_DARK = 260;
export const IN_REACH = 78;
const NAMED_WITHIN = 150;
/** Finer ground than this costs more room than it shows. */
const FINEST_GROUND = 2;
const LOOKS_UP = 30;
const OUT_OF_SIGHT = 130;

const RESIDENT_HEIGHT = 68;
const COMPANION_HEIGHT = 65;
const COMPANION_KEEPS = 42;
/** Pixels a second: a little faster than the player. */
const COMPANION_PACE = 185;
/** Pixels between the places of the trail. */
const STEP = 8;

/** Something that hides what is behind it. */
interface Standing {
  at: Point;
  draw(ctx: Ctx): void;
}

interface SitePicture extends Pick<FieldPicture, 'sparks'> {
  readonly visit: SiteVisit;
  /** The player's body as the streets know it. */
  readonly heroKey: string;
  readonly look: SiteLook;
  /** What of the site is seen, in its own pixels. */
  readonly view: Rect;
  time: number;
  ground: HTMLCanvasElement | null;
  readonly strides: Strides;
  readonly standing: Standing[];
  readonly companion: Point;
  /** Where the player has been since the companion was there. */
  readonly trail: Point[];
  readonly steps: WalkPhaseTracker;
  /** 1 looks right. */
  facing: 1 | -1;
  /** The point that the action would use. */
  inReach: SitePoint | null;
  readonly light: Torchlight;
  readonly lights: readonly SiteLight[];
  readonly ripples: readonly Point[];
}

export const isDone = ({ progress }: SiteVisit, { id }: SitePoint): boolean =>
  id !== 'exit' && progress.done.includes(id);

export function openSitePicture(visit: SiteVisit, heroKey: string): SitePicture {
  const { site, map, battle, player, progress } = visit;
  const look = siteLook(site, seasonName(visit.state.day));
  const picture: SitePicture = {
    visit,
    heroKey,
    look,
    view: { x: 0, y: 0, w: 900, h: 600 },
    time: 0,
    ground: null,
    strides: new Map(),
    sparks: [],
    standing: [],
    companion: { x: player.x, y: player.y },
    trail: [],
    steps: createWalkPhaseTracker(),
    facing: 1,
    inReach: null,
    light: makeTorchlight(),
    lights: lightsOf(visit),
    ripples: look.edge === 'water' ? ripplePlaces(map) : [],
  };
  const { standing, steps } = picture;
  for (const thing of wallThings(site, map, look))
    standing.push({ at: thing, draw: (ctx) => drawWallThing(ctx, thing) });
  for (const unit of battle.units) standing.push({ at: unit, draw: (ctx) => drawFighter(ctx, picture, unit) });
  for (const point of map.points) {
    if (!isFlat(point)) standing.push({ at: footOf(point), draw: (ctx) => drawPoint(ctx, picture, point) });
  }
  for (const { id, pos } of map.points) {
    const hearth = site.kind === 'camp' && hearthBeside(id, pos);
    if (hearth) standing.push({ at: hearth, draw: (ctx) => drawFire(ctx, hearth, picture.time) });
  }
  const resident = map.points.find(({ kind }) => kind === 'person')!;
  const keys = spriteKeysForNpc(resident.npc!);
  standing.push({
    at: resident.pos,
    draw(ctx) {
      const { x, y } = resident.pos;
      if (isDone(visit, resident) || !isShown(visit, resident)) return;
      drawCharacterStill(ctx, keys, x, y, player.x > x, RESIDENT_HEIGHT);
    },
  });
  const { companion } = picture;
  standing.push({
    at: companion,
    draw(ctx) {
      if (!progress.companion) return;
      const { x, y } = companion;
      const moving = distanceTo(visit, companion) > COMPANION_KEEPS;
      const phase = steps.sample('companion', companion, moving, picture.time);
      drawCharacterWalk(ctx, keys, Math.round(x), Math.round(y), picture.facing > 0, moving, phase, COMPANION_HEIGHT);
    },
  });
  return picture;
}

const distanceTo = ({ player }: SiteVisit, { x, y }: Point): number => Math.hypot(x - player.x, y - player.y);

/** Things lie a little before the middle of their place. */
const footOf = ({ pos }: SitePoint): Point => ({ x: pos.x, y: pos.y + 10 });

function drawPoint(ctx: Ctx, { visit, look, inReach, time }: SitePicture, point: SitePoint): void {
  if (!isShown(visit, point)) return;
  drawSitePoint(ctx, point, visit.site.kind, look, { done: isDone(visit, point), inReach: point === inReach, time });
}

/** In the dark only what is near, or was once. */
const isShown = (visit: SiteVisit, { id, pos }: SitePoint): boolean =>
  !isCaveLike(visit.site.kind) || distanceTo(visit, pos) < SEEN_IN_THE_DARK || visit.progress.seen.includes(id);

/** Once the pictures are there, and again whenever the canvas has become finer or coarser. */
export function paintSite(picture: SitePicture): void {
  const { site, map } = picture.visit;
  picture.ground = paintSiteGround(site, map, picture.look, Math.min(FINEST_GROUND, sceneDensity()));
}

/** What the player has come near to, and what the action would use now. */
export function lookAbout(picture: SitePicture): void {
  const { visit } = picture;
  const { map, progress } = visit;
  let least = IN_REACH;
  picture.inReach = null;
  for (const point of map.points) {
    const distance = distanceTo(visit, point.pos);
    if (distance < COMES_INTO_SIGHT && !progress.seen.includes(point.id)) progress.seen.push(point.id);
    if (distance >= least || point.kind === 'enemy' || isDone(visit, point)) continue;
    least = distance;
    picture.inReach = point;
  }
}

/** Whoever was freed walks where the player has walked, round every corner. */
export function moveCompanion({ companion, trail, visit }: SitePicture, dt: number): void {
  const { player, progress, map } = visit;
  if (!progress.companion) {
    const { pos } = map.points.find(({ kind }) => kind === 'person')!;
    Object.assign(companion, pos);
    trail.length = 0;
    return;
  }
  const last = trail.at(-1);
  if (!last || Math.hypot(player.x - last.x, player.y - last.y) > STEP) trail.push({ x: player.x, y: player.y });
  let far = COMPANION_PACE * dt;
  while (far > 0 && trail[0] && distanceTo(visit, companion) > COMPANION_KEEPS) {
    const { x, y } = trail[0];
    const left = Math.hypot(x - companion.x, y - companion.y);
    const share = left > far ? far / left : 1;
    companion.x += (x - companion.x) * share;
    companion.y += (y - companion.y) * share;
    far -= left;
    if (share === 1) trail.shift();
  }
}

function lookAtPlayer({ view, visit }: SitePicture): void {
  const { player, battle, map } = visit;
  const density = sceneDensity();
  const place = (wanted: number, least: number, most: number): number =>
    Math.round(clampBetween(wanted, least, Math.max(0, most)) * density) / density;
  view.x = place(player.x - view.w / 2, 0, battle.w - view.w);
  view.y = place(player.y - view.h / 2 - LOOKS_UP, -NORTH, siteLandHeight(map) - view.h);
}

function drawGround(ctx: Ctx, { ground, view, visit, look }: SitePicture): void {
  const { battle, map } = visit;
  ctx.fillStyle = look.back;
  ctx.fillRect(view.x, view.y, view.w, view.h);
  if (!ground) return;
  const fine = ground.width / battle.w;
  const w = Math.min(view.w, battle.w - view.x);
  const h = Math.min(view.h, siteLandHeight(map) - view.y);
  ctx.drawImage(ground, view.x * fine, (view.y + NORTH) * fine, w * fine, h * fine, view.x, view.y, w, h);
}

function drawFighter(ctx: Ctx, { strides, heroKey, time }: SitePicture, unit: BattleUnit): void {
  const stride = strides.get(unit);
  drawFieldUnitSprite(ctx, unit, heroKey, stride !== undefined && isWalking(stride), time + (stride?.phase ?? 0));
}

const isSeen = ({ x, y, w, h }: Rect, at: Point): boolean =>
  at.x > x - OUT_OF_SIGHT && at.x < x + w + OUT_OF_SIGHT && at.y > y - 10 && at.y < y + h + OUT_OF_SIGHT;

/** In the pixels of the site; what is written over it comes afterwards. */
export function drawSite(ctx: Ctx, picture: SitePicture, dt: number, day: number): void {
  const { visit, view, standing, time, light } = picture;
  const { map, site, player } = visit;
  lookAtPlayer(picture);
  ctx.save();
  ctx.translate(-view.x, -view.y);
  drawGround(ctx, picture);
  drawRipples(ctx, picture.ripples, time);
  for (const point of map.points) {
    if (isFlat(point) && isSeen(view, point.pos)) drawPoint(ctx, picture, point);
  }
  standing.sort((a, b) => a.at.y - b.at.y);
  for (const each of standing) if (isSeen(view, each.at)) each.draw(ctx);
  drawSparks(ctx, picture, dt);
  ctx.restore();
  light(ctx, { cam: view, w: view.w, h: view.h }, player, picture.lights, time, {
    day,
    isBelowGround: isCaveLike(site.kind),
  });
  ctx.save();
  ctx.translate(-view.x, -view.y);
  nameWhatIsNear(ctx, picture);
  ctx.restore();
}

/** The one in reach is named by the offer; nobody's head hides the others. In a fight they would hide the blows. */
function nameWhatIsNear(ctx: Ctx, { visit, inReach }: SitePicture): void {
  if (visit.battle.units.some((unit) => unit.side === 'enemy' && unit.hp > 0 && distanceTo(visit, unit) < NAMED_WITHIN))
    return;
  for (const point of visit.map.points) {
    const { kind, name, pos } = point;
    if (kind === 'enemy' || point === inReach || isDone(visit, point) || distanceTo(visit, pos) >= NAMED_WITHIN)
      continue;
    drawPointName(ctx, name, pos.x, pos.y + 30);
  }
}

/** Below ground the way out and the shaft over the spring; in the open the hearths of a camp. */
function lightsOf({ map, site }: SiteVisit): SiteLight[] {
  const isDark = isCaveLike(site.kind);
  return map.points.flatMap(({ id, pos }): SiteLight[] => {
    if (isDark && id === 'exit') {
      return [
        { ...pos, radius: 150, kind: 'day' },
        { x: pos.x, y: pos.y + 260, radius: 300, kind: 'day' },
      ];
    }
    if (isDark && id === 'survey') return [{ x: pos.x, y: pos.y - 8, radius: 84, kind: 'day' }];
    const hearth = site.kind === 'camp' && hearthBeside(id, pos);
    return hearth ? [{ ...hearth, radius: 150, kind: 'flame' }] : [];
  });
}
