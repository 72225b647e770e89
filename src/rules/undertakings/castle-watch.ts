/** The eyes of a castle: where its guards walk, what they see, and how sure they are that somebody is there. */
import { clampBetween } from '../base/rng';
import type { OutcomeTier } from '../records/people';
import type { WatchGuard } from '../records/undertakings';
import type { Point } from '../records/world';
import { CASTLE, CASTLE_TILE, type CastleMap, castleTileAt, pathLength } from './castle-plan';

/** Pixels and radians. */
const WATCH_VISION_RANGE = 224;
/**
 * To each side of the facing, so the whole cone is 0.96 wide.
 */
const WATCH_CONE_HALF = 0.48;
/**
 * Within this distance the direction no longer matters, but a wall between still hides.
 */
export const WATCH_CLOSE_RANGE = 30;
/**
 * Radians a second: half a turn takes about 0.63 seconds.
 */
const WATCH_TURN_RATE = 5;

export interface WatchState {
  map: CastleMap;
  guards: WatchGuard[];
  /** 0..1 */
  suspicion: number;
  /**
   * The highest suspicion so far. It stays up when suspicion sinks, and the outcome is graded by
   * it.
   */
  peak: number;
  caught: boolean;
  visionRange: number;
  coneHalf: number;
}

/** Into -π..π. */
const turned = (angle: number): number => Math.atan2(Math.sin(angle), Math.cos(angle));

/**
 * Turns the short way round and lands exactly on the target when it is within one step. From 3 to
 * -3 the rest is about 0.28, not -6. The result may pass π; guardSees wraps the difference again.
 */
function turnToward(angle: number, target: number, maxStep: number): number {
  const rest = turned(target - angle);
  return Math.abs(rest) <= maxStep ? target : angle + Math.sign(rest) * maxStep;
}

/**
 * Turns the plan of each guard into a state that changes. Points are copied, since stepPatrol
 * writes into pos and would otherwise move the route and the map with it.
 */
export function createWatch(map: CastleMap, ward: number): WatchState {
  const guards = map.guards.map((spec): WatchGuard => {
    const { id, speed, pauseSec, sweep, facing, startDist } = spec;
    const route = spec.route.map((point) => ({ ...point }));
    const isSentry = route.length < 2;
    const guard: WatchGuard = {
      id,
      pos: { ...route[0]! },
      facing,
      route,
      speed,
      pauseSec,
      sweep,
      dist: isSentry ? 0 : startDist % (2 * pathLength(route)),
      pauseT: 0,
      baseFacing: facing,
      sweepT: isSentry ? startDist : 0,
      sees: false,
    };
    // A step of no time puts the guard at his starting distance along the round instead of at its
    // first point.
    if (!isSentry) stepPatrol(guard, 0);
    return guard;
  });
  // The range grows with the ward, from 190.4 pixels at 0 to 291.2 at 100.
  return {
    map,
    guards,
    suspicion: 0,
    peak: 0,
    caught: false,
    visionRange: WATCH_VISION_RANGE * (0.85 + (0.45 * clampBetween(ward, 0, 100)) / 100),
    coneHalf: WATCH_CONE_HALF,
  };
}

/**
 * One number holds the whole round: dist runs from 0 to twice the length, out in the first half
 * and back in the second. With a length of 300, dist 400 means 200 pixels from the start, on the
 * way back.
 */
export function stepPatrol(guard: WatchGuard, dt: number): void {
  const { route, speed } = guard;
  const length = pathLength(route);
  if (length === 0) return;
  guard.dist = (guard.dist + speed * dt) % (2 * length);
  const isOutbound = guard.dist <= length;
  let rest = isOutbound ? guard.dist : 2 * length - guard.dist;
  for (let i = 1; i < route.length; i++) {
    const [a, b] = [route[i - 1]!, route[i]!];
    const part = Math.hypot(b.x - a.x, b.y - a.y);
    // The last stretch takes whatever is left, so a rounding error cannot carry the guard past the
    // end of the loop without a place.
    if (rest > part && i < route.length - 1) {
      rest -= part;
      continue;
    }
    const share = part === 0 ? 0 : Math.min(1, rest / part);
    guard.pos.x = a.x + (b.x - a.x) * share;
    guard.pos.y = a.y + (b.y - a.y) * share;
    if (part === 0) return;
    const heading = isOutbound ? Math.atan2(b.y - a.y, b.x - a.x) : Math.atan2(a.y - b.y, a.x - b.x);
    guard.facing = turnToward(guard.facing, heading, WATCH_TURN_RATE * dt);
    return;
  }
}

const isWallAt = (map: CastleMap, x: number, y: number): boolean =>
  castleTileAt(map, Math.floor(x / CASTLE_TILE), Math.floor(y / CASTLE_TILE)) === CASTLE.wall;

export function hasLineOfSight(map: CastleMap, a: Point, b: Point): boolean {
  // Samples lie at most 8 pixels apart, a quarter of a tile, both ends included: 100 pixels make
  // 13 steps. The minimum of 1 avoids dividing by zero when both points are the same.
  const n = Math.max(1, Math.ceil(Math.hypot(b.x - a.x, b.y - a.y) / 8));
  for (let i = 0; i <= n; i++) {
    if (isWallAt(map, a.x + ((b.x - a.x) * i) / n, a.y + ((b.y - a.y) * i) / n)) return false;
  }
  return true;
}

/** How far one looks from a point before a wall or the end of sight. */
export function sightAlong(map: CastleMap, { x, y }: Point, angle: number, range: number): number {
  const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
  // Strides of 8 find the wall, single pixels then lead back out of it. Looking east at a wall 50
  // pixels away, it goes to 56 and returns to 49.
  let reach = 8;
  while (reach < range && !isWallAt(map, x + dx * reach, y + dy * reach)) reach += 8;
  if (reach >= range) return range;
  // The last step went into the wall.
  for (let back = 0; back < 8 && isWallAt(map, x + dx * reach, y + dy * reach); back++) reach--;
  return reach;
}

/**
 * Range and walls come first and hold for close range too. The angle is wrapped before comparing:
 * 3.1 and -3.1 are about 0.08 apart, not 6.2.
 */
export function guardSees({ map, visionRange, coneHalf }: WatchState, { pos, facing }: WatchGuard, p: Point): boolean {
  const away = Math.hypot(p.x - pos.x, p.y - pos.y);
  if (away > visionRange || !hasLineOfSight(map, pos, p)) return false;
  return away <= WATCH_CLOSE_RANGE || Math.abs(turned(Math.atan2(p.y - pos.y, p.x - pos.x) - facing)) <= coneHalf;
}

/**
 * Moves every guard by one step, then changes suspicion once for all of them together. Callers
 * move the player first, as his new place is what gets looked at. After a capture nothing moves
 * any more.
 */
export function updateWatch(watch: WatchState, dt: number, player: Point, moving: boolean): void {
  if (watch.caught) return;
  let eyes = 0;
  let nearest = Number.POSITIVE_INFINITY;
  for (const guard of watch.guards) {
    guard.sees = guardSees(watch, guard, player);
    if (guard.sees) {
      eyes++;
      const [dx, dy] = [player.x - guard.pos.x, player.y - guard.pos.y];
      nearest = Math.min(nearest, Math.hypot(dx, dy));
      guard.facing = turnToward(guard.facing, Math.atan2(dy, dx), WATCH_TURN_RATE * dt);
      // A standing guard who loses sight goes on sweeping around this direction. While he sees
      // somebody he does not walk, and his dist stays where it was.
      guard.baseFacing = guard.facing;
    } else if (guard.route.length < 2) {
      guard.sweepT += dt;
      guard.facing = guard.baseFacing + Math.sin(0.8 * guard.sweepT) * guard.sweep;
    } else if (guard.pauseT > 0) {
      guard.pauseT -= dt;
      guard.sweepT += dt;
      guard.facing = guard.baseFacing + Math.sin(1.1 * guard.sweepT) * guard.sweep;
    } else walkOn(guard, dt);
  }

  if (eyes > 0) {
    // The nearest guard sets the pace and each further one adds half. One guard at half his range
    // gives 0.5 * 1.1 * 1.5 = 0.825 a second for a moving player, about 1.2 seconds to capture,
    // and 0.385 for one who stands still. Unseen, full suspicion would need about 4.5 seconds to
    // fade.
    const closeness = 1.6 - Math.min(1, nearest / Math.max(1, watch.visionRange));
    const crowd = 1 + 0.5 * (eyes - 1);
    watch.suspicion = Math.min(1, watch.suspicion + dt * 0.5 * closeness * (moving ? 1.5 : 0.7) * crowd);
  } else watch.suspicion = Math.max(0, watch.suspicion - 0.22 * dt);
  watch.peak = Math.max(watch.peak, watch.suspicion);
  watch.caught = watch.suspicion >= 1;
}

/** Both ends of the round are good places for a pause. */
function walkOn(guard: WatchGuard, dt: number): void {
  const length = pathLength(guard.route);
  const before = guard.dist;
  stepPatrol(guard, dt);
  // Passing the length is the far end; a dist that got smaller has wrapped round at the start.
  // With a length of 300, 299 to 300.2 is the first case and 599.5 to 0.7 the second.
  const isAtEnd = (before < length && guard.dist >= length) || guard.dist < before;
  if (!isAtEnd || guard.pauseSec <= 0) return;
  guard.pauseT = guard.pauseSec;
  // The sine starts from zero again, so the sweep begins in the direction he faces now.
  guard.sweepT = 0;
  guard.baseFacing = guard.facing;
}

/** Of the player's body, around his point. */
const BODY = { w: 20, h: 24 };

/**
 * Checks every tile under the body. The 1 taken off keeps a body that merely touches a wall from
 * counting as inside it: at x = 22 it covers 12 to 31, all of it in column 0.
 */
export function castleBoxFits(map: CastleMap, { x, y }: Point): boolean {
  const tile = (at: number) => Math.floor(at / CASTLE_TILE);
  for (let ty = tile(y - BODY.h / 2); ty <= tile(y + BODY.h / 2 - 1); ty++) {
    for (let tx = tile(x - BODY.w / 2); tx <= tile(x + BODY.w / 2 - 1); tx++) {
      if (castleTileAt(map, tx, ty) === CASTLE.wall) return false;
    }
  }
  return true;
}

/** One axis after the other, so that a body slides along walls. */
export function moveInCastle({ x, y }: Point, dx: number, dy: number, map: CastleMap): Point {
  const [w, h] = [map.tilesX * CASTLE_TILE, map.tilesY * CASTLE_TILE];
  const aside = { x: clampBetween(x + dx, BODY.w / 2, w - BODY.w / 2), y };
  // A blocked move across is dropped whole, and the move along is then tried from the old x.
  const at = castleBoxFits(map, aside) ? aside : { x, y };
  const along = { x: at.x, y: clampBetween(y + dy, BODY.h / 2, h - BODY.h / 2) };
  return castleBoxFits(map, along) ? along : at;
}

/**
 * Capture outweighs everything. The limits belong to the worse grade: a peak of exactly 0.2 is a
 * plain success, one of 0.6 is mixed.
 */
export function infiltrationTier({ caught, peak }: Pick<WatchState, 'caught' | 'peak'>): OutcomeTier {
  if (caught) return 'failure';
  return peak < 0.2 ? 'critical-success' : peak < 0.6 ? 'success' : 'mixed';
}
