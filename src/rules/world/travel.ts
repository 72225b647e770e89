/** How the player walks the world map: by keys, to a tapped place, or to a settlement. */
import type { Point, WorldNode } from '../records/world';
import type { HeldWays } from '../view/key-bindings';
import { distanceToNode } from './node-sizes';

/** A settlement is reached this near to its ground. */
const NODE_REACH = 16;
const ARRIVED = 5;
/** Seconds of pushing against an obstacle before a walk is given up. */
const PATIENCE = 0.5;
/** Of a step: whoever slides along something by less than this pushes against it. */
const LEAST_HEADWAY = 0.1;
/** Steps of the walk cycle in a second, for figures drawn by hand. */
const STEPS_PER_SECOND = 12;

export interface WorldTravel extends HeldWays {
  target: Point | null;
  targetVillageId: string | null;
  enterOnArrival: boolean;
  /** Turning points before the target, the next one first. */
  way: readonly Point[];
  stalled: number;
  /** Off until the player has left the settlement just come out of. */
  mayWalkIn: boolean;
  facing: Point;
  phase: number;
  moving: boolean;
}

export const startTravel = (): WorldTravel => ({
  up: false,
  down: false,
  left: false,
  right: false,
  target: null,
  targetVillageId: null,
  enterOnArrival: false,
  way: [],
  stalled: 0,
  mayWalkIn: false,
  facing: { x: -1, y: 0 },
  phase: 0,
  moving: false,
});

export function releaseKeys(held: HeldWays): void {
  held.up = held.down = held.left = held.right = false;
}

function forgetTargets(travel: WorldTravel): void {
  travel.target = null;
  travel.targetVillageId = null;
  travel.enterOnArrival = false;
  travel.way = [];
  travel.stalled = 0;
}

export function headForPoint(travel: WorldTravel, point: Point, way: readonly Point[] = []): void {
  forgetTargets(travel);
  travel.way = way;
  travel.target = { x: point.x, y: point.y };
}

export function headForNode(
  travel: WorldTravel,
  villageId: string,
  enterOnArrival: boolean,
  way: readonly Point[] = [],
): void {
  forgetTargets(travel);
  travel.way = way;
  travel.targetVillageId = villageId;
  travel.enterOnArrival = enterOnArrival;
}

/** What the walk needs to know of the land. */
export interface Terrain {
  nodes: readonly WorldNode[];
  /** The place reached by a step, which may be shorter than asked for. */
  move(from: Point, dx: number, dy: number): Point;
  /** True inside a mountain. */
  isMountain(x: number, y: number): boolean;
}

export function nodeInReach(nodes: readonly WorldNode[], point: Point): WorldNode | undefined {
  let nearest: WorldNode | undefined;
  let least = NODE_REACH;
  for (const node of nodes) {
    const distance = distanceToNode(node, point);
    if (distance < least) {
      nearest = node;
      least = distance;
    }
  }
  return nearest;
}

/**
 * Moves the player for one frame; `speed` in pixels a second. Returns the settlement that is entered by it, if any:
 * nothing more happens in that frame.
 */
export function travelStep(
  travel: WorldTravel,
  position: Point,
  terrain: Terrain,
  speed: number,
  dt: number,
): WorldNode | undefined {
  let dx = Number(travel.right) - Number(travel.left);
  let dy = Number(travel.down) - Number(travel.up);
  const byKeys = dx !== 0 || dy !== 0;
  if (byKeys) forgetTargets(travel);

  const goal = byKeys ? undefined : currentGoal(travel, position, terrain.nodes);
  if (goal?.entered) return goal.entered;
  if (goal?.toward) {
    dx = goal.toward.x - position.x;
    dy = goal.toward.y - position.y;
  }

  const length = Math.hypot(dx, dy);
  travel.moving = length > 0;
  let moved = false;
  if (travel.moving) {
    travel.facing.x = dx / length;
    travel.facing.y = dy / length;
    travel.phase += STEPS_PER_SECOND * dt;
    const reach = byKeys ? speed * dt : Math.min(speed * dt, length);
    const least = byKeys ? 0 : LEAST_HEADWAY * reach;
    moved = stepAlong(position, terrain, travel.facing.x * reach, travel.facing.y * reach) > least;
  }
  if (goal?.toward && !moved) {
    travel.stalled += dt;
    if (travel.stalled > PATIENCE) forgetTargets(travel);
  } else travel.stalled = 0;
  if (!moved && !byKeys) travel.moving = false;

  const near = nodeInReach(terrain.nodes, position);
  if (!near) {
    travel.mayWalkIn = true;
    return undefined;
  }
  const walksIn = byKeys && travel.mayWalkIn;
  travel.mayWalkIn = false;
  return walksIn ? near : undefined;
}

/** Where the player is headed; a goal that has been reached is dropped. */
function currentGoal(
  travel: WorldTravel,
  position: Point,
  nodes: readonly WorldNode[],
): { toward?: Point; entered?: WorldNode } | undefined {
  const next = travel.way[0];
  if (next && Math.hypot(next.x - position.x, next.y - position.y) < ARRIVED) travel.way = travel.way.slice(1);
  if (travel.targetVillageId) {
    const node = nodes.find((each) => each.villageId === travel.targetVillageId);
    if (node && distanceToNode(node, position) >= NODE_REACH) {
      return { toward: travel.way[0] ?? node.pos };
    }
    const enters = travel.enterOnArrival;
    forgetTargets(travel);
    return enters ? { entered: node } : undefined;
  }
  if (!travel.target) return undefined;
  if (Math.hypot(travel.target.x - position.x, travel.target.y - position.y) >= ARRIVED) {
    return { toward: travel.way[0] ?? travel.target };
  }
  forgetTargets(travel);
  return undefined;
}

/** Sideways first, then up or down, so that the player slides along what is in the way. Returns how far that was. */
function stepAlong(position: Point, terrain: Terrain, dx: number, dy: number): number {
  const { x, y } = position;
  // Whoever stands inside a mountain, put there by a save or a site, may always walk out.
  const isFree = !terrain.isMountain(x, y);
  const aside = terrain.move(position, dx, 0);
  if (!isFree || !terrain.isMountain(aside.x, aside.y)) {
    position.x = aside.x;
    position.y = aside.y;
  }
  const along = terrain.move(position, 0, dy);
  if (!isFree || !terrain.isMountain(along.x, along.y)) {
    position.x = along.x;
    position.y = along.y;
  }
  return Math.hypot(position.x - x, position.y - y);
}
