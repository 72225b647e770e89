/** How the player walks through a settlement: by keys, or to a person, a door or a spot that was tapped. */
import { rectsOverlap } from '../base/geometry';
import { clampBetween } from '../base/rng';
import type { Npc } from '../records/people';
import type { Point, Rect } from '../records/world';
import type { HeldWays } from '../view/key-bindings';
import { moveWithCollision, playerBox, REACH, reachTo } from '../world/collision';
import type { TownDoor } from './doors';
import { forgetRoute, nextStep, type Route, startRoute, type TownGround } from './ground';
import { OWN_SPACE } from './strolling';
import { isOutdoors, type Townsfolk, type Villager } from './villagers';

/** World pixels a second on foot. */
export const PLAYER_WALK_SPEED = 150;
/** Tapping this near to somebody means them. */
const TAP_ON_PERSON = 22;
const ARRIVED = 5;
const LOOK_AGAIN_S = 0.2;
/** Whoever is held up for so long looks for another way, and then gives up. */
const PATIENCE_S = 0.3;
/** Pixels from the edge of the map at which the settlement ends. */
const EDGE_X = 11;
const EDGE_Y = 13;
const PERSON_WIDTH = 18;
const PERSON_HEIGHT = 22;

type WalkGoal = { kind: 'person'; id: string } | { kind: 'door'; door: TownDoor } | { kind: 'spot'; point: Point };

export interface TownWalk extends HeldWays {
  goal: WalkGoal | null;
  route: Route;
  /** Seconds without getting on. */
  stalled: number;
  hasLookedAgain: boolean;
  /** The side on which somebody in the way is passed: 1 or -1, twice that after a wall on the other, 0 while nobody is. */
  side: number;
  facing: Point;
  moving: boolean;
}

export const startTownWalk = (): TownWalk => ({
  up: false,
  down: false,
  left: false,
  right: false,
  goal: null,
  route: startRoute(),
  stalled: 0,
  hasLookedAgain: false,
  side: 0,
  facing: { x: 0, y: 1 },
  moving: false,
});

/** What a step or the action button leads to; the scene does nothing else in that frame. */
export type Encounter = { kind: 'speak'; npc: Npc } | { kind: 'enter'; door: TownDoor } | { kind: 'leave' };

export function setGoal(walk: TownWalk, goal: WalkGoal | null): void {
  walk.goal = goal;
  walk.stalled = 0;
  walk.hasLookedAgain = false;
  forgetRoute(walk.route);
}

const personRect: Rect = { x: 0, y: 0, w: PERSON_WIDTH, h: PERSON_HEIGHT };

function gapToPerson(from: Point, { pos }: Villager): number {
  personRect.x = pos.x - PERSON_WIDTH / 2;
  personRect.y = pos.y - PERSON_HEIGHT / 2;
  return reachTo(from, personRect);
}

function personInReach(people: readonly Villager[], from: Point): Villager | null {
  let nearest: Villager | null = null;
  let least = REACH;
  for (const villager of people) {
    if (!isOutdoors(villager)) continue;
    const gap = gapToPerson(from, villager);
    if (gap >= least) continue;
    nearest = villager;
    least = gap;
  }
  return nearest;
}

/** Of all buildings within an arm's length the nearest; structures go before houses. */
function buildingInReach({ doors }: TownGround, from: Point): TownDoor | null {
  let nearest: TownDoor | null = null;
  let least = Infinity;
  for (const door of doors) {
    if (nearest?.structure && !door.structure) break;
    const gap = reachTo(from, door.building);
    if (gap > REACH || gap >= least) continue;
    nearest = door;
    least = gap;
  }
  return nearest;
}

/** What the action button does here. */
export function encounterInReach(folk: Townsfolk, from: Point): Encounter | null {
  const villager = personInReach(folk.all, from);
  if (villager) return { kind: 'speak', npc: villager.npc };
  const door = buildingInReach(folk.ground, from);
  return door && { kind: 'enter', door };
}

export function personNear(people: readonly Villager[], place: Point): Villager | null {
  let nearest: Villager | null = null;
  let least = TAP_ON_PERSON;
  for (const villager of people) {
    if (!isOutdoors(villager)) continue;
    const distance = Math.hypot(villager.pos.x - place.x, villager.pos.y - place.y);
    if (distance >= least) continue;
    nearest = villager;
    least = distance;
  }
  return nearest;
}

export const doorAt = ({ doors }: TownGround, place: Point): TownDoor | null =>
  doors.find(({ building }) => contains(building, place)) ?? null;

/** Sets out for a building. One within an arm's length is entered at once. */
export function headForDoor(walk: TownWalk, from: Point, door: TownDoor): Encounter | null {
  const isHere = reachTo(from, door.building) <= REACH;
  setGoal(walk, isHere ? null : { kind: 'door', door });
  return isHere ? { kind: 'enter', door } : null;
}

const contains = ({ x, y, w, h }: Rect, point: Point): boolean =>
  point.x >= x && point.x <= x + w && point.y >= y && point.y <= y + h;

/** Moves the player for one frame; `speed` in pixels a second. */
export function townStep(
  walk: TownWalk,
  pos: Point,
  folk: Townsfolk,
  speed: number,
  dt: number,
  mayLeave: boolean,
): Encounter | null {
  walk.moving = false;
  walk.route.rest -= dt;
  let dx = Number(walk.right) - Number(walk.left);
  let dy = Number(walk.down) - Number(walk.up);
  const byKeys = dx !== 0 || dy !== 0;
  let left = Infinity;
  if (byKeys) setGoal(walk, null);
  else {
    const toward = followGoal(walk, pos, folk);
    if (!toward) return null;
    if ('kind' in toward) return toward;
    const next = nextStep(walk.route, folk.ground, pos, toward, LOOK_AGAIN_S);
    dx = next.x - pos.x;
    dy = next.y - pos.y;
    left = Math.hypot(dx, dy);
  }
  const length = Math.hypot(dx, dy);
  if (length > 0) {
    walk.facing.x = dx / length;
    walk.facing.y = dy / length;
    walk.moving = stepThroughPeople(walk, pos, folk, speed * dt, left);
  }
  // Whoever steps aside for somebody on the way to a door has not left.
  const mayMeanEdge = byKeys || walk.goal?.kind === 'spot';
  if (mayLeave && mayMeanEdge && isAtEdge(pos, folk.ground)) return { kind: 'leave' };
  if (byKeys && walk.facing.y < -0.3) {
    const box = playerBox(pos);
    const door = folk.ground.doors.find(({ threshold }) => rectsOverlap(box, threshold));
    if (door) return { kind: 'enter', door };
  }
  if (walk.goal) lookAgain(walk, dt);
  return null;
}

const isAtEdge = ({ x, y }: Point, { width, height }: TownGround): boolean =>
  x <= EDGE_X || x >= width - EDGE_X || y <= EDGE_Y || y >= height - EDGE_Y;

function lookAgain(walk: TownWalk, dt: number): void {
  walk.stalled = walk.moving ? 0 : walk.stalled + dt;
  if (walk.stalled <= PATIENCE_S) return;
  if (walk.hasLookedAgain) {
    setGoal(walk, null);
    return;
  }
  walk.hasLookedAgain = true;
  walk.stalled = 0;
  forgetRoute(walk.route);
}

/** Where the goal is now, or what reaching it leads to; null without one. */
function followGoal(walk: TownWalk, pos: Point, folk: Townsfolk): Point | Encounter | null {
  const { goal } = walk;
  if (!goal) return null;
  if (goal.kind === 'person') {
    const villager = folk.byId.get(goal.id);
    if (villager?.npc.alive) {
      if (gapToPerson(pos, villager) > REACH) return villager.pos;
      setGoal(walk, null);
      return { kind: 'speak', npc: villager.npc };
    }
  } else if (goal.kind === 'door') {
    const { door } = goal;
    // At a building's wall anybody may call; a house has to be entered by its door.
    if (reachTo(pos, door.structure ? door.building : door.threshold) > REACH) return door.point;
    setGoal(walk, null);
    return { kind: 'enter', door };
  } else if (Math.hypot(goal.point.x - pos.x, goal.point.y - pos.y) >= ARRIVED) return goal.point;
  setGoal(walk, null);
  return null;
}

/**
 * Whoever stands in the way is passed on the free side. At a corner that is only just in the way hardly any
 * sideways step is left to take: somebody on the way to a goal goes around it at full pace.
 */
function stepThroughPeople(walk: TownWalk, pos: Point, folk: Townsfolk, pace: number, left: number): boolean {
  const { facing: way, route } = walk;
  const byKeys = left === Infinity;
  const step = Math.min(pace, left);
  const dx = way.x * step;
  const dy = way.y * step;
  const least = byKeys ? 0 : step / 2;
  const tryStep = (sx: number, sy: number, atLeast = least): boolean => {
    const to = moveWithCollision(pos, sx, sy, folk.ground.map);
    if (Math.hypot(to.x - pos.x, to.y - pos.y) <= atLeast || personBetween(folk, pos, to)) return false;
    pos.x = to.x;
    pos.y = to.y;
    return true;
  };
  const person = personBetween(folk, pos, { x: pos.x + dx, y: pos.y + dy });
  if (byKeys || !person) {
    walk.side = 0;
    return (
      tryStep(dx, dy) ||
      tryStep(byKeys ? dx : clampBetween(way.x * left, -step, step), 0, 0) ||
      tryStep(0, byKeys ? dy : clampBetween(way.y * left, -step, step), 0)
    );
  }
  const { x, y } = person.pos;
  // A corner on which somebody stands is passed by passing them.
  const [corner] = route.steps;
  if (corner && Math.hypot(corner.x - x, corner.y - y) < 2 * OWN_SPACE) route.steps.shift();
  const [ax, ay] = [pos.x - x, pos.y - y];
  const along = step / Math.hypot(ax, ay);
  walk.side ||= way.y * ax < way.x * ay ? -1 : 1;
  const goAround = (): boolean => tryStep(-ay * along * Math.sign(walk.side), ax * along * Math.sign(walk.side));
  if (goAround()) return true;
  if (Math.abs(walk.side) > 1) return false;
  walk.side *= -2;
  return goAround();
}

/** Nobody is held fast by somebody who came too close: walking away always works. */
function personBetween(folk: Townsfolk, from: Point, to: Point): Villager | undefined {
  return folk.all.find((villager) => {
    if (!isOutdoors(villager)) return false;
    const { x, y } = villager.pos;
    const after = Math.hypot(to.x - x, to.y - y);
    return after < OWN_SPACE && after < Math.hypot(from.x - x, from.y - y);
  });
}
