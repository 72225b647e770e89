/** How people spend their time in the streets: errands, walks, and talk when they meet. */
import { ERRANDS, type ErrandWay, SWEEPING, YARD_ERRANDS } from '../../data/towns/errands';
import type { Point } from '../records/world';
import { isWalkable, moveWithCollision } from '../world/collision';
import type { Yard } from './free-ground';
import { isWithinReach, nextStep, type TownGround } from './ground';
import {
  type Errand,
  isOutdoors,
  openSpot,
  type StreetMoment,
  stand,
  type Townsfolk,
  type Villager,
} from './villagers';

/** World pixels a second. */
const WALK_SPEED = 42;
/** People keep out of each other's way from here on, and never step closer than their own space. */
const WIDE_BERTH = 24;
export const OWN_SPACE = 15;
/** How much the wish to keep clear of others turns a walk. */
const GIVING_WAY = 0.6;
const AT_GOAL = 2;
const TALKING_DISTANCE = 26;
const EARSHOT = 44;
const BESIDE_DOOR = 34;

/** Everything in the settlement that somebody may have to see to. */
export function findErrands(ground: TownGround): Errand[] {
  const errands: Errand[] = [];
  for (const prop of ground.village.props) {
    const way = ERRANDS[prop.kind];
    if (!way) continue;
    const point = { x: prop.x + prop.w / 2, y: prop.y + prop.h + way.before };
    if (isWalkable(point, ground.map)) errands.push({ way, point });
  }
  for (const { structure, point } of ground.doors) {
    const aside = { x: point.x + BESIDE_DOOR, y: point.y };
    if (structure && isWalkable(aside, ground.map)) errands.push({ way: SWEEPING, point: aside });
  }
  return errands;
}

/** Work that waits at the front of the yards. */
export function findYardWork(ground: TownGround, yards: readonly Yard[]): Errand[] {
  return yards.flatMap(({ use, x, y, w, h }) => {
    const way = YARD_ERRANDS[use];
    const point = { x: x + w / 2, y: y + h + (way?.before ?? 0) };
    return way && isWithinReach(point, ground) && isWalkable(point, ground.map) ? [{ way, point }] : [];
  });
}

export function stroll(folk: Townsfolk, villager: Villager, moment: StreetMoment, dt: number): void {
  if (villager.idle > 0) {
    villager.idle -= dt;
    if (villager.idle > 0 && !isInPlayersWay(villager, moment)) return;
    endTalk(villager);
    if (villager.idle > 0) stepAside(folk, villager, moment);
    else chooseGoal(folk, villager, moment);
    villager.idle = 0;
    return;
  }
  const left = Math.hypot(villager.goal.x - villager.pos.x, villager.goal.y - villager.pos.y);
  if (left < AT_GOAL) {
    arrive(folk, villager, moment);
    return;
  }
  if (walkToward(folk, villager, villager.goal, left, moment, dt, true)) return;
  villager.errand = null;
  chooseGoal(folk, villager, moment);
  villager.idle = 0.4 + 1.4 * moment.random();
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
  const step = Math.min(WALK_SPEED * villager.pace * dt, left);
  const to = moveWithCollision(pos, (dx / turned) * step, (dy / turned) * step, folk.ground.map);
  if (Math.hypot(to.x - pos.x, to.y - pos.y) < 0.3 * step) return false;
  if (keepsSpace && isTaken(folk, villager, to, moment.player)) return false;
  turnToward(villager, to.x - pos.x, to.y - pos.y);
  stand(pos, to);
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

const isNear = (a: Point, b: Point, range: number): boolean => Math.hypot(a.x - b.x, a.y - b.y) < range;

/** Whoever stands too close already may still walk away. */
function isTaken(folk: Townsfolk, villager: Villager, spot: Point, player: Point): boolean {
  const blocks = (other: Point) =>
    isNear(spot, other, OWN_SPACE) &&
    Math.hypot(spot.x - other.x, spot.y - other.y) < Math.hypot(villager.pos.x - other.x, villager.pos.y - other.y);
  return blocks(player) || folk.all.some((other) => other !== villager && isOutdoors(other) && blocks(other.pos));
}

export function turnToward(villager: Villager, dx: number, dy: number): void {
  villager.looksAway = dy < 0 && Math.abs(dy) >= Math.abs(dx);
  if (Math.abs(dx) > 0.2 * Math.abs(dy)) villager.looksRight = dx > 0;
}

const isInPlayersWay = (villager: Villager, { player, playerMoves }: StreetMoment): boolean =>
  playerMoves && isNear(villager.pos, player, OWN_SPACE + 5);

function stepAside(folk: Townsfolk, villager: Villager, { player }: StreetMoment): void {
  const dx = villager.pos.x - player.x;
  const dy = villager.pos.y - player.y;
  const length = Math.hypot(dx, dy) || 1;
  const ahead = { x: dx / length, y: dy / length };
  villager.errand = null;
  for (const side of [1, -1]) {
    const spot = {
      x: villager.pos.x + 20 * ahead.x - 30 * side * ahead.y,
      y: villager.pos.y + 20 * ahead.y + 30 * side * ahead.x,
    };
    if (!isWalkable(spot, folk.ground.map)) continue;
    stand(villager.goal, spot);
    return;
  }
}

/** Something to see to, somebody to talk to, or just a walk; rather where the player is than at the far end. */
export function chooseGoal(folk: Townsfolk, villager: Villager, moment: StreetMoment): void {
  const { random, player } = moment;
  const wish = random();
  villager.errand = null;
  if (wish < 0.25) {
    const friend = folk.all.find(
      (other) => other !== villager && other.mode === 'out' && other.idle > 2 && !other.partner && random() < 0.5,
    );
    if (friend) {
      const side = villager.pos.x < friend.pos.x ? -1 : 1;
      const spot = { x: friend.pos.x + side * TALKING_DISTANCE, y: friend.pos.y + 2 };
      if (isWalkable(spot, folk.ground.map)) {
        stand(villager.goal, spot);
        return;
      }
    }
  }
  if (wish < 0.8 && folk.errands.length > 0) {
    let best: Errand | null = null;
    let least = Infinity;
    for (let look = 0; look < 5; look++) {
      const errand = folk.errands[Math.floor(random() * folk.errands.length)]!;
      const { roles } = errand.way;
      if (roles && !roles.includes(villager.npc.role)) continue;
      if (isNear(errand.point, villager.pos, 60) || folk.all.some((other) => other.errand === errand)) continue;
      const distance = Math.hypot(errand.point.x - player.x, errand.point.y - player.y);
      if (distance >= least) continue;
      least = distance;
      best = errand;
    }
    if (best) {
      villager.errand = best;
      stand(villager.goal, best.point);
      return;
    }
  }
  stand(villager.goal, openSpot(folk, moment, villager.pos));
}

function arrive(folk: Townsfolk, villager: Villager, { random }: StreetMoment): void {
  const { errand } = villager;
  villager.idle = 3 + 5 * random();
  if (errand) {
    villager.idle = errand.way.seconds * (0.7 + 0.6 * random());
    villager.looksAway = !errand.way.sits;
    return;
  }
  const friend = folk.all.find(
    (other) =>
      other !== villager &&
      other.mode === 'out' &&
      other.idle > 0 &&
      !other.partner &&
      isNear(other.pos, villager.pos, EARSHOT),
  );
  if (friend) beginTalk(villager, friend, 8 + 10 * random());
}

function beginTalk(a: Villager, b: Villager, seconds: number): void {
  a.partner = b;
  b.partner = a;
  a.idle = b.idle = seconds;
  a.looksAway = b.looksAway = false;
  a.looksRight = b.pos.x > a.pos.x;
  b.looksRight = !a.looksRight;
}

export function endTalk(villager: Villager): void {
  const { partner } = villager;
  villager.partner = null;
  if (!partner) return;
  partner.partner = null;
  partner.idle = Math.min(partner.idle, 1);
}

/** What the villager is at, once they have got there. */
export const workOf = ({ idle, errand, moving }: Villager): ErrandWay | null =>
  idle > 0 && !moving && errand ? errand.way : null;
