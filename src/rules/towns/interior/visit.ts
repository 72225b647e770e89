/** How the player walks about in a building: by keys, or to somebody, something or some place that was tapped. */
import type { InteriorLayout, InteriorStation } from '../../records/interior';
import type { Npc } from '../../records/people';
import type { Point, Rect } from '../../records/world';
import type { HeldWays } from '../../view/key-bindings';
import { moveWithCollision, playerBox, REACH, reachTo } from '../../world/collision';
import { PLAYER_WALK_SPEED } from '../town-walk';
import { isAmbient, type PeopleInside } from './people-inside';
import { personBox } from './reach';
import { type InteriorFloor, wayTo } from './ways';

const ARRIVED = 5;
/** People keep others this far off. */
const OWN_SPACE = 15;
/** Whoever stands this near to the keeper's place serves there. */
const KEEPING = 32;
/** Seconds of pushing against an obstacle before a walk is given up. */
const PATIENCE = 0.5;
/** Seconds after which people make room for whoever wants to pass. */
const POLITENESS = 0.2;
const NOBODY: PeopleInside = new Map();
/** Somebody who has moved this far is looked for anew. */
const MOVED_ON = 12;

export type InteriorGoal =
  | { kind: 'person'; id: string }
  | { kind: 'fixture' }
  | { kind: 'station'; station: InteriorStation }
  | { kind: 'spot'; point: Point };

export interface InteriorVisit extends HeldWays {
  goal: InteriorGoal | null;
  /** The corners still to pass, and the place to which they lead. */
  way: Point[];
  leadsTo: Point;
  stalled: number;
  /** The last direction walked, of length 1. */
  facing: Point;
  /** Turned to the right; walking up or down changes nothing. */
  isTurned: boolean;
  moving: boolean;
}

export const startVisit = (): InteriorVisit => ({
  up: false,
  down: false,
  left: false,
  right: false,
  goal: null,
  way: [],
  leadsTo: { x: -1, y: -1 },
  stalled: 0,
  facing: { x: 0, y: -1 },
  isTurned: false,
  moving: false,
});

/** What the action button, a tap or the last step leads to. */
export type InteriorEncounter =
  | { kind: 'speak'; npc: Npc }
  | { kind: 'station'; station: InteriorStation }
  | { kind: 'fixture'; keeper: Npc | null }
  | { kind: 'leave' };

export function setGoal(visit: InteriorVisit, goal: InteriorGoal | null): void {
  visit.goal = goal;
  visit.stalled = 0;
  visit.way.length = 0;
  visit.leadsTo.x = -1;
}

interface Near<Thing> {
  thing: Thing;
  gap: number;
}

function personInReach(inside: PeopleInside, from: Point): Near<Npc> | null {
  let nearest: Near<Npc> | null = null;
  for (const occupant of inside.values()) {
    if (isAmbient(occupant.npc)) continue;
    const gap = reachTo(from, personBox(occupant.pos));
    if (gap <= REACH && gap < (nearest?.gap ?? Infinity)) nearest = { thing: occupant.npc, gap };
  }
  return nearest;
}

function stationInReach({ stations }: InteriorLayout, from: Point): Near<InteriorStation> | null {
  let nearest: Near<InteriorStation> | null = null;
  for (const station of stations) {
    const gap = reachTo(from, station);
    if (gap <= (nearest?.gap ?? REACH)) nearest = { thing: station, gap };
  }
  return nearest;
}

function keeperAtCounter(layout: InteriorLayout, inside: PeopleInside): Npc | null {
  const place = layout.anchors.find(({ role }) => role === 'keeper')?.pos;
  let keeper: Npc | null = null;
  let least = KEEPING;
  if (!place) return null;
  for (const { npc, pos } of inside.values()) {
    const distance = Math.hypot(pos.x - place.x, pos.y - place.y);
    if (distance >= least || isAmbient(npc)) continue;
    keeper = npc;
    least = distance;
  }
  return keeper;
}

/** People before things, unless they only sit at them; and things to do here before the building's own service. */
export function encounterInReach(layout: InteriorLayout, inside: PeopleInside, from: Point): InteriorEncounter | null {
  const person = personInReach(inside, from);
  const station = stationInReach(layout, from);
  if (person && !(station && station.gap < person.gap)) return { kind: 'speak', npc: person.thing };
  if (station) return { kind: 'station', station: station.thing };
  if (layout.fixture && reachTo(from, layout.fixture) <= REACH) {
    return { kind: 'fixture', keeper: keeperAtCounter(layout, inside) };
  }
  return null;
}

/** Moves the player for one frame. */
export function visitStep(
  visit: InteriorVisit,
  pos: Point,
  floor: InteriorFloor,
  inside: PeopleInside,
  dt: number,
): InteriorEncounter | null {
  visit.moving = false;
  let dx = Number(visit.right) - Number(visit.left);
  let dy = Number(visit.down) - Number(visit.up);
  let left = Infinity;
  if (dx !== 0 || dy !== 0) setGoal(visit, null);
  else {
    const toward = followGoal(visit, pos, floor, inside);
    if (!toward) return null;
    if ('kind' in toward) {
      setGoal(visit, null);
      return toward;
    }
    dx = toward.x - pos.x;
    dy = toward.y - pos.y;
    left = Math.hypot(dx, dy);
  }
  const length = Math.hypot(dx, dy);
  if (length > 0) {
    visit.facing.x = dx / length;
    visit.facing.y = dy / length;
    if (Math.abs(visit.facing.x) > 0.1) visit.isTurned = dx > 0;
    const step = Math.min(PLAYER_WALK_SPEED * dt, left);
    const from = { ...pos };
    const squeezes = visit.stalled > POLITENESS;
    visit.moving = stepAroundPeople(
      pos,
      floor,
      squeezes ? NOBODY : inside,
      visit.facing.x * step,
      visit.facing.y * step,
    );
    if (!visit.moving && !visit.goal) {
      visit.moving = stepPastSomebody(pos, floor, inside, visit.facing.x * step, visit.facing.y * step);
    }
    if (visit.moving && !(squeezes && isCrowded(inside, from, pos))) visit.stalled = 0;
  }
  if (isAtDoor(floor.solid, pos)) return { kind: 'leave' };
  if (visit.goal) {
    if (!visit.moving) visit.stalled += dt;
    if (visit.stalled > PATIENCE) setGoal(visit, null);
  }
  return null;
}

function isAtDoor({ door }: InteriorLayout, pos: Point): boolean {
  const box = playerBox(pos);
  return box.x < door.x + door.w && box.x + box.w > door.x && box.y + box.h > door.y;
}

/** Where to go next, or what the goal leads to; null without one. */
function followGoal(
  visit: InteriorVisit,
  pos: Point,
  floor: InteriorFloor,
  inside: PeopleInside,
): Point | InteriorEncounter | null {
  const { goal } = visit;
  const layout = floor.solid;
  switch (goal?.kind) {
    case 'person': {
      const occupant = inside.get(goal.id);
      if (!occupant) break;
      const isAtCounter = layout.fixture && keeperAtCounter(layout, inside) === occupant.npc;
      // One speaks to a keeper over the counter, and does not walk behind it.
      const box = isAtCounter ? layout.fixture! : personBox(occupant.pos);
      if (reachTo(pos, box) <= REACH) return { kind: 'speak', npc: occupant.npc };
      return nextCorner(visit, pos, floor, box, isAtCounter ? box : occupant.pos, REACH / 2);
    }
    case 'station': {
      const { station } = goal;
      if (reachTo(pos, station) <= REACH) return { kind: 'station', station };
      return nextCorner(visit, pos, floor, station, station, REACH / 2);
    }
    case 'fixture': {
      const { fixture } = layout;
      if (!fixture) break;
      if (reachTo(pos, fixture) <= REACH) return { kind: 'fixture', keeper: keeperAtCounter(layout, inside) };
      return nextCorner(visit, pos, floor, fixture, fixture, REACH / 2);
    }
    case 'spot': {
      const { point } = goal;
      if (Math.hypot(point.x - pos.x, point.y - pos.y) < ARRIVED) break;
      return nextCorner(visit, pos, floor, { ...point, w: 0, h: 0 }, point, 0);
    }
  }
  if (goal) setGoal(visit, null);
  return null;
}

/** The next point of the way to something; it is looked for anew when the thing has moved on. */
function nextCorner(
  visit: InteriorVisit,
  pos: Point,
  floor: InteriorFloor,
  target: Rect,
  place: Point,
  range: number,
): Point {
  if (visit.leadsTo.x < 0 || Math.hypot(visit.leadsTo.x - place.x, visit.leadsTo.y - place.y) > MOVED_ON) {
    visit.way = wayTo(floor, pos, target, range);
    visit.leadsTo.x = place.x;
    visit.leadsTo.y = place.y;
  }
  while (visit.way[0] && Math.hypot(visit.way[0].x - pos.x, visit.way[0].y - pos.y) < 1) {
    // Ways lead close along the furniture: a hair beside the corner, the next stretch is blocked.
    Object.assign(pos, visit.way.shift());
  }
  return visit.way[0] ?? { x: target.x + target.w / 2, y: target.y + target.h / 2 };
}

/**
 * Whoever stands in the way is passed on the free side; walking away from somebody too near always works. Where hardly
 * anything is left to go sideways, one stands before them.
 */
function stepAroundPeople(pos: Point, floor: InteriorFloor, inside: PeopleInside, dx: number, dy: number): boolean {
  const least = Math.hypot(dx, dy) / 2;
  for (const [sx, sy] of [
    [dx, dy],
    [dx, 0],
    [0, dy],
  ] as const) {
    if (Math.hypot(sx, sy) < least) continue;
    const to = moveWithCollision(pos, sx, sy, floor.solid);
    if ((to.x === pos.x && to.y === pos.y) || isCrowded(inside, pos, to)) continue;
    pos.x = to.x;
    pos.y = to.y;
    return true;
  }
  return false;
}

/** Whoever walks by keys straight into a guest with nothing to say is led past them, on the nearer side. */
function stepPastSomebody(pos: Point, floor: InteriorFloor, inside: PeopleInside, dx: number, dy: number): boolean {
  for (const { npc, pos: person } of inside.values()) {
    if (!isAmbient(npc)) continue;
    const away = { x: pos.x - person.x, y: pos.y - person.y };
    const isAhead = away.x * dx + away.y * dy < 0 && Math.hypot(away.x + dx, away.y + dy) < OWN_SPACE;
    if (!isAhead) continue;
    const side = away.y * dx - away.x * dy < 0 ? -1 : 1;
    return stepAroundPeople(pos, floor, inside, -dy * side, dx * side);
  }
  return false;
}

function isCrowded(inside: PeopleInside, from: Point, to: Point): boolean {
  for (const { pos } of inside.values()) {
    const after = Math.hypot(to.x - pos.x, to.y - pos.y);
    if (after < OWN_SPACE && after < Math.hypot(from.x - pos.x, from.y - pos.y)) return true;
  }
  return false;
}
