/** The people in a building while the player is there: they come in by the door, walk to their places, and leave. */
import type { InteriorLayout } from '../../records/interior';
import type { Npc } from '../../records/people';
import type { Point } from '../../records/world';
import { placeInteriorOccupants } from './occupants';
import { routeThroughDoors } from './plans';
import { withSeenPlaces } from './seen-places';
import { type InteriorFloor, stepOnFloor, wayTo } from './ways';

/** World pixels a second. */
const WALK_SPEED = 55;
const ARRIVED = 3;
/** Seconds without getting on after which somebody is simply there. */
const PATIENCE = 1.5;

export interface InteriorOccupant {
  npc: Npc;
  pos: Point;
  /** The points still to walk to. */
  path: Point[];
  leaving: boolean;
  moving: boolean;
  stuck: number;
}

/** By person, in the order in which they came. */
export type PeopleInside = Map<string, InteriorOccupant>;

/** Guests who are company for the eye and do not talk. */
export const isAmbient = (npc: Pick<Npc, 'id'>): boolean => npc.id.startsWith('ambient-');

/** Everybody who is inside when the player enters stands in place already; later ones come through the door. */
export function syncOccupants(
  inside: PeopleInside,
  floor: InteriorFloor,
  people: readonly Npc[],
  isArrival: boolean,
): void {
  const layout = floor.solid;
  const { exit } = layout.paths;
  const places = placeInteriorOccupants(withSeenPlaces(layout), people);
  for (const npc of people) {
    const place = places.get(npc.id)!;
    const known = inside.get(npc.id);
    if (!known) {
      const pos = isArrival ? place : { ...exit };
      const path = isArrival ? [] : walkThroughRooms(floor, layout, exit, place);
      inside.set(npc.id, { npc, pos, path, leaving: false, moving: false, stuck: 0 });
      continue;
    }
    known.npc = npc;
    const goal = known.path.at(-1) ?? known.pos;
    if (!known.leaving && goal.x === place.x && goal.y === place.y) continue;
    known.leaving = false;
    known.path = walkThroughRooms(floor, layout, known.pos, place);
  }
  const staying = new Set(people.map(({ id }) => id));
  for (const [id, occupant] of inside) {
    if (staying.has(id) || occupant.leaving) continue;
    occupant.leaving = true;
    occupant.path = walkThroughRooms(floor, layout, occupant.pos, exit);
  }
}

/** Through the middle of every doorway, and between them around the furniture. */
function walkThroughRooms(floor: InteriorFloor, layout: InteriorLayout, from: Point, to: Point): Point[] {
  let here = from;
  return routeThroughDoors(layout, from, to).flatMap((next) => {
    const way = wayTo(floor, here, { ...next, w: 0, h: 0 }, 0);
    here = next;
    return [...way, next];
  });
}

/** Whoever has died in the meantime is gone at once. */
export function stepOccupants(inside: PeopleInside, floor: InteriorFloor, dt: number): void {
  for (const [id, occupant] of inside) {
    if (!occupant.npc.alive) {
      inside.delete(id);
      continue;
    }
    const next = occupant.path[0];
    if (!next) {
      occupant.moving = false;
      continue;
    }
    const dx = next.x - occupant.pos.x;
    const dy = next.y - occupant.pos.y;
    const distance = Math.hypot(dx, dy);
    if (distance < ARRIVED) {
      arrive(inside, occupant);
      continue;
    }
    const step = Math.min(WALK_SPEED * dt, distance);
    const to = stepOnFloor(floor, occupant.pos, (dx / distance) * step, (dy / distance) * step);
    occupant.moving = Math.hypot(to.x - occupant.pos.x, to.y - occupant.pos.y) >= 0.3 * step;
    // Whoever brushes a corner slides past it little by little.
    occupant.pos = to;
    if (occupant.moving) {
      occupant.stuck = 0;
    } else {
      occupant.stuck += dt;
      if (occupant.stuck > PATIENCE) arrive(inside, occupant);
    }
  }
}

function arrive(inside: PeopleInside, occupant: InteriorOccupant): void {
  occupant.pos = occupant.path.shift()!;
  occupant.stuck = 0;
  if (occupant.path.length > 0) return;
  occupant.moving = false;
  if (occupant.leaving) inside.delete(occupant.npc.id);
}
