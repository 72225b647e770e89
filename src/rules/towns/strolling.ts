/** How people walk through the streets: out of each other's way, from one place to the next. */
import type { Point } from '../records/world';
import { isWalkable, moveWithCollision } from '../world/collision';
import { isWithinReach, nextStep } from './ground';
import { isOutdoors, type StreetMoment, type Townsfolk, type Villager } from './villagers';

/** World pixels a second. */
const WALK_SPEED = 42;
/** People keep out of each other's way from here on, and never step closer than their own space. */
const WIDE_BERTH = 24;
export const OWN_SPACE = 15;
/** How much the wish to keep clear of others turns a walk. */
const GIVING_WAY = 0.6;
const AT_GOAL = 2;
/** The next place is at least this far away, as a share of the settlement's shorter side. */
const FAR_ENOUGH = 0.28;
const OPEN_MARGIN = 64;

/** Somewhere in the open, `away` from a point when one is given. */
export function openSpot({ ground }: Townsfolk, { random }: StreetMoment, away?: Point): Point {
  const { width, height, map, village } = ground;
  const least = FAR_ENOUGH * Math.min(width, height);
  for (let attempt = 0; attempt < 24; attempt++) {
    const spot = {
      x: OPEN_MARGIN + random() * (width - 2 * OPEN_MARGIN),
      y: OPEN_MARGIN + random() * (height - 2 * OPEN_MARGIN),
    };
    if (away && Math.hypot(spot.x - away.x, spot.y - away.y) < least) continue;
    if (isWithinReach(spot, ground) && isWalkable(spot, map)) return spot;
  }
  return { ...village.spawn };
}

export function stroll(folk: Townsfolk, villager: Villager, moment: StreetMoment, dt: number): void {
  if (villager.idle > 0) {
    villager.idle -= dt;
    return;
  }
  const { pos, goal } = villager;
  const left = Math.hypot(goal.x - pos.x, goal.y - pos.y);
  const hasArrived = left < AT_GOAL;
  if (!hasArrived && walkToward(folk, villager, goal, left, moment, dt, true)) return;
  villager.goal = openSpot(folk, moment, pos);
  villager.idle = hasArrived ? 3 + 5 * moment.random() : 0.4 + 1.4 * moment.random();
}

/** True when the villager got on. Strollers never step into somebody's own space. */
export function walkToward(
  folk: Townsfolk,
  villager: Villager,
  goal: Point,
  left: number,
  moment: StreetMoment,
  dt: number,
  keepsSpace: boolean,
): boolean {
  const { pos, npc, route } = villager;
  const next = nextStep(route, folk.ground, pos, goal, 0.3 + 0.03 * (npc.id.charCodeAt(0) % 7));
  let dx = next.x - pos.x;
  let dy = next.y - pos.y;
  const length = Math.hypot(dx, dy) || 1;
  dx /= length;
  dy /= length;
  keepClear(folk, villager, moment.player);
  dx += GIVING_WAY * push.x;
  dy += GIVING_WAY * push.y;
  const turned = Math.hypot(dx, dy) || 1;
  const step = Math.min(WALK_SPEED * dt, left);
  const to = moveWithCollision(pos, (dx / turned) * step, (dy / turned) * step, folk.ground.map);
  if (Math.hypot(to.x - pos.x, to.y - pos.y) < 0.3 * step) return false;
  if (keepsSpace && isTaken(folk, villager, to, moment.player)) return false;
  turnToward(villager, to.x - pos.x, to.y - pos.y);
  pos.x = to.x;
  pos.y = to.y;
  villager.moving = true;
  return true;
}

const push: Point = { x: 0, y: 0 };

/** Adds up in `push` how everybody near turns the villager aside. */
function keepClear(folk: Townsfolk, villager: Villager, player: Point): void {
  push.x = 0;
  push.y = 0;
  pushFrom(villager.pos, player);
  for (const other of folk.all) if (other !== villager && isOutdoors(other)) pushFrom(villager.pos, other.pos);
}

function pushFrom(pos: Point, other: Point): void {
  const dx = pos.x - other.x;
  const dy = pos.y - other.y;
  const distance = Math.hypot(dx, dy);
  if (distance <= 0.001 || distance >= WIDE_BERTH) return;
  const strength = (WIDE_BERTH - distance) / WIDE_BERTH / distance;
  push.x += dx * strength;
  push.y += dy * strength;
}

/** Whoever stands too close already may still walk away. */
function isTaken(folk: Townsfolk, { pos }: Villager, spot: Point, player: Point): boolean {
  const blocks = (other: Point): boolean => {
    const after = Math.hypot(spot.x - other.x, spot.y - other.y);
    return after < OWN_SPACE && after < Math.hypot(pos.x - other.x, pos.y - other.y);
  };
  return blocks(player) || folk.all.some((other) => other.pos !== pos && isOutdoors(other) && blocks(other.pos));
}

export function turnToward(villager: Villager, dx: number, dy: number): void {
  villager.looksAway = dy < 0 && Math.abs(dy) >= Math.abs(dx);
  if (Math.abs(dx) > 0.2 * Math.abs(dy)) villager.looksRight = dx > 0;
}
