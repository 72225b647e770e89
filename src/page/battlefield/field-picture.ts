/** The battle as it is seen: the land, the banners, everybody on it, and the sparks of their blades. */
import { clampBetween } from '../../rules/base/rng';
import type { BattleUnit, FieldBattle, FieldEvent } from '../../rules/records/combat';
import type { Point, Rect } from '../../rules/records/world';
import { sceneDensity } from '../kit/scene-density';
import { type Dust, drawDust, raiseDust } from './dust';
import { drawFieldBody, drawFieldUnitSprite } from './fighters';
import { type Battleground, BEYOND, battlefieldTexture } from './ground';
import { drawCall, drawFieldBanner, drawSpark, drawThreat, partNames } from './marks';
import { drawNight } from './night';
import { drawReserves, drawStandard } from './standards';
import { isWalking, type Strides } from './strides';

type Ctx = CanvasRenderingContext2D;

const UNPAINTED = '#55693a';
/** Finer ground than this costs more room than it shows. */
const FINEST_GROUND = 2;
/** The camera looks a little above the feet, and so far beyond the upper edge of the field, in pixels. */
const LOOKS_UP = 44;
const SKY = BEYOND - 4;
/** How far from the player the eye may go, as a share of the picture, and how quickly. */
const GAZE = 0.3;
const GAZE_PACE = 2.2;
const NEAR_BY = 90 ** 2;
/** Beyond the edges of the view there may still be somebody's head, blade or name. */
const OUT_OF_SIGHT = { side: 120, above: 30, below: 120 };
const BANNERS = 95;
/** So many people on the screen hide one of them. */
const CROWD = 8;

const SPARK_LASTS = 0.2;
const SPARK_HEIGHT = 30;
/** Whoever has lain for so many seconds has become a part of the ground. */
const LIES_STILL = 0.6;

interface Spark {
  x: number;
  y: number;
  life: number;
  blocked: boolean;
}

export interface FieldPicture {
  readonly battle: FieldBattle;
  readonly player: BattleUnit;
  readonly place: Battleground;
  /** The player's body as the streets know it. */
  readonly heroKey: string;
  /** Of the player's house. */
  readonly crest: string;
  /** What of the field is seen, in its own pixels. */
  readonly view: Rect;
  /** How far the eye has gone from the player towards the fight; null before the first look. */
  gaze: Point | null;
  /** So much of its lower edge lies under the player's thumbs. */
  thumbs: number;
  /** Seconds. */
  time: number;
  /** When an order was last given. */
  called: number;
  ground: HTMLCanvasElement | null;
  readonly strides: Strides;
  /** How much higher than usual each name is written. */
  readonly names: Map<BattleUnit, number>;
  sparks: Spark[];
  dust: Dust;
}

export function openFieldPicture(
  battle: FieldBattle,
  player: BattleUnit,
  place: Battleground,
  heroKey: string,
  crest: string,
): FieldPicture {
  const view = { x: 0, y: 0, w: 900, h: 600 };
  const seen = { view, gaze: null, thumbs: 0, time: 0, called: Number.NEGATIVE_INFINITY, ground: null };
  return { battle, player, place, heroKey, crest, ...seen, strides: new Map(), names: new Map(), sparks: [], dust: [] };
}

/** Once the pictures are there, and again whenever the canvas has become finer or coarser. */
export function paintField(picture: FieldPicture): void {
  const { w, h, units } = picture.battle;
  picture.ground = battlefieldTexture(w, h, picture.place, Math.min(FINEST_GROUND, sceneDensity()));
  for (const unit of units) if (unit.hp <= 0) layToRest(picture, unit);
}

function layToRest({ ground, battle, heroKey, strides }: FieldPicture, unit: BattleUnit): void {
  const ctx = ground?.getContext('2d');
  if (!ground || !ctx) return;
  ctx.save();
  const fine = ground.width / battle.w;
  ctx.setTransform(fine, 0, 0, fine, 0, BEYOND * fine);
  drawFieldBody(ctx, unit, heroKey, false, 0);
  ctx.restore();
  strides.delete(unit);
}

export function showBlow(
  { sparks, dust }: Pick<FieldPicture, 'sparks'> & Partial<Pick<FieldPicture, 'dust'>>,
  { kind, x, y }: FieldEvent,
): void {
  if (kind === 'hit' || kind === 'block') {
    sparks.push({ x, y: y - SPARK_HEIGHT, life: SPARK_LASTS, blocked: kind === 'block' });
  }
  if (dust && kind !== 'swing') raiseDust(dust, x, y, kind === 'down' ? 46 : 26);
}

/** Towards whoever is near the player: the nearer, the more they count. */
function towardsFight({ battle, player, view }: FieldPicture): Point {
  let [x, y, weight] = [0, 0, 0];
  for (const unit of battle.units) {
    if (unit.side === 'ally' || unit.hp <= 0) continue;
    const [dx, dy] = [unit.x - player.x, unit.y - player.y];
    const counts = 1 / (dx * dx + dy * dy + NEAR_BY);
    x += dx * counts;
    y += dy * counts;
    weight += counts;
  }
  if (weight === 0) return { x: 0, y: 0 };
  const far = (way: number, side: number) => clampBetween((0.5 * way) / weight, -GAZE * side, GAZE * side);
  return { x: far(x, view.w), y: far(y, view.h) };
}

/** The head keeps his place in the picture, but it shows whom he fights. */
function lookAtPlayer(picture: FieldPicture, dt: number): void {
  const { view, battle, player } = picture;
  const wanted = towardsFight(picture);
  const gaze = picture.gaze ?? wanted;
  const share = 1 - Math.exp(-GAZE_PACE * dt);
  picture.gaze = { x: gaze.x + (wanted.x - gaze.x) * share, y: gaze.y + (wanted.y - gaze.y) * share };
  const density = sceneDensity();
  const place = (middle: number, least: number, most: number): number =>
    Math.round(clampBetween(middle, least, Math.max(least, most)) * density) / density;
  view.x = place(player.x + picture.gaze.x - view.w / 2, 0, battle.w - view.w);
  view.y = place(player.y + picture.gaze.y - (view.h - picture.thumbs) / 2 - LOOKS_UP, -SKY, battle.h - view.h);
}

function drawGround(ctx: Ctx, { ground, battle, view }: FieldPicture): void {
  ctx.fillStyle = UNPAINTED;
  ctx.fillRect(view.x, view.y, view.w, view.h);
  if (!ground) return;
  const fine = ground.width / battle.w;
  const w = Math.min(view.w, battle.w - view.x);
  const h = Math.min(view.h, battle.h - view.y);
  ctx.drawImage(ground, view.x * fine, (view.y + BEYOND) * fine, w * fine, h * fine, view.x, view.y, w, h);
}

const isSeen = ({ x, y, w, h }: Rect, unit: BattleUnit): boolean =>
  unit.x > x - OUT_OF_SIGHT.side &&
  unit.x < x + w + OUT_OF_SIGHT.side &&
  unit.y > y - OUT_OF_SIGHT.above &&
  unit.y < y + h + OUT_OF_SIGHT.below;

/** In the pixels of the screen; what is written over it comes afterwards. */
export function drawField(ctx: Ctx, picture: FieldPicture, dt: number, encounter: boolean): void {
  const { battle, view, strides, heroKey, time, player, place, crest, called } = picture;
  lookAtPlayer(picture, dt);
  ctx.save();
  ctx.translate(-view.x, -view.y);
  drawGround(ctx, picture);
  if (!encounter) {
    drawReserves(ctx, battle);
    drawFieldBanner(ctx, BANNERS, 'ally');
    drawFieldBanner(ctx, battle.w - BANNERS, 'enemy');
  }
  picture.dust = drawDust(ctx, picture.dust, dt, place.season === 'Winter');
  const seen: BattleUnit[] = [];
  for (const [unit, stride] of strides) {
    if (stride.fallen > LIES_STILL) layToRest(picture, unit);
    else if (isSeen(view, unit)) seen.push(unit);
  }
  seen.sort((a, b) => a.y - b.y);
  const { names } = picture;
  partNames(
    seen.filter((unit) => unit.hp > 0 && isNamed(unit, player, encounter)),
    names,
  );
  for (const unit of seen) {
    const stride = strides.get(unit)!;
    const isComing = !encounter && stride.age < RUNS_IN;
    const shown = isComing ? runningIn(unit, stride.age) : unit;
    const moving = isComing || isWalking(stride);
    if (moving && Math.random() < PUFFS_PER_SECOND * dt) raiseDust(picture.dust, shown.x, shown.y, 17);
    if (!encounter) drawStandard(ctx, shown, crest, time + stride.phase);
    drawFieldUnitSprite(ctx, shown, heroKey, moving, time + stride.phase, names.get(unit), 1 - place.night);
  }
  if (seen.length > CROWD && player.hp > 0) {
    // The head is seen through whoever stands before him.
    ctx.globalAlpha = 0.5;
    const stride = strides.get(player);
    drawFieldBody(ctx, player, heroKey, stride !== undefined && isWalking(stride), time + (stride?.phase ?? 0));
    ctx.globalAlpha = 1;
  }
  drawNight(ctx, place, view, battle, time);
  for (const unit of seen) {
    if (unit.windup > 0 && unit.target === player.id && battle.status === 'fighting') drawThreat(ctx, unit);
    else if (unit.side === 'ally' && unit !== player && unit.hp > 0) drawCall(ctx, unit, battle.order, time - called);
  }
  drawSparks(ctx, picture, dt);
  ctx.restore();
}

const PUFFS_PER_SECOND = 6;

/** Fresh soldiers leave the ranks that wait at the edge; seconds and pixels. */
const RUNS_IN = 0.7;
const RANKS_AWAY = 110;

function runningIn(unit: BattleUnit, age: number): BattleUnit {
  const away = RANKS_AWAY * (1 - age / RUNS_IN);
  return { ...unit, x: unit.side === 'ally' ? unit.x - away : unit.x + away };
}

const NAMED_WITHIN = 150;

const isNamed = (unit: BattleUnit, player: BattleUnit, encounter: boolean): boolean =>
  (unit.kind === 'lord' || unit.kind === 'retainer') &&
  (encounter || Math.hypot(unit.x - player.x, unit.y - player.y) < NAMED_WITHIN);

export function drawSparks(ctx: Ctx, picture: Pick<FieldPicture, 'sparks'>, dt: number): void {
  for (const spark of picture.sparks) {
    spark.life -= dt;
    if (spark.life > 0) drawSpark(ctx, spark.x, spark.y, SPARK_LASTS - spark.life, spark.blocked);
  }
  picture.sparks = picture.sparks.filter(({ life }) => life > 0);
}

/** How much of the land one wants to see, in its pixels; on small screens people are not drawn smaller than `least`. */
const OUTLOOKS = {
  battle: { w: 1360, h: 900, least: 0.72 },
  encounter: { w: 780, h: 500, least: 1 },
  site: { w: 1280, h: 860, least: 0.9 },
} as const;

/** Pixels of the page for one of the field: a battle is overlooked, an encounter is seen from near by. */
export function fieldScale(width: number, height: number, outlook: keyof typeof OUTLOOKS): number {
  const { w, h, least } = OUTLOOKS[outlook];
  // A phone held sideways would show a few heads.
  const smallest = outlook === 'site' ? least : least * Math.min(1, height / 420);
  return Math.max(width / w, height / h, smallest);
}
