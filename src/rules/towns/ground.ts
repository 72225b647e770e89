/** The streets of a settlement as walkers know them. */
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import type { Point, Village } from '../records/world';
import { type CollisionMap, sceneHeight, sceneWidth } from '../world/collision';
import { doorsOf, type TownDoor } from './doors';
import { findPath, makeWalkGrid, type WalkGrid } from './paths';

export interface TownGround {
  village: Village;
  /** Only what stops a walker. */
  map: CollisionMap;
  grid: WalkGrid;
  width: number;
  height: number;
  doors: readonly TownDoor[];
  doorByKey: ReadonlyMap<string, TownDoor>;
}

export function surveyTown(village: Village): TownGround {
  const map: CollisionMap = {
    tilesX: village.tilesX,
    tilesY: village.tilesY,
    structures: village.structures,
    props: village.props.filter(({ kind }) => PROP_BLOCKS.has(kind) || kind === 'bridge'),
    walls: village.walls,
  };
  const doors = doorsOf(village);
  return {
    village,
    map,
    grid: makeWalkGrid(map),
    width: sceneWidth(village),
    height: sceneHeight(village),
    doors,
    doorByKey: new Map(doors.map((door) => [door.key, door])),
  };
}

/** A goal that moves less than this is still the same goal. */
const SAME_GOAL = 32;
const AT_WAYPOINT = 6;

/** The way that somebody has found and follows. */
export interface Route {
  goal: Point | null;
  steps: Point[];
  /** Seconds until another way may be looked for. */
  rest: number;
}

export const startRoute = (): Route => ({ goal: null, steps: [], rest: 0 });

export function forgetRoute(route: Route): void {
  route.goal = null;
  route.steps.length = 0;
  route.rest = 0;
}

/** The next point to walk to on the way to a goal; `pause` seconds go by between two searches. */
export function nextStep(route: Route, ground: TownGround, from: Point, goal: Point, pause: number): Point {
  const isNew = !route.goal || Math.hypot(goal.x - route.goal.x, goal.y - route.goal.y) >= SAME_GOAL;
  if (isNew && route.rest <= 0) {
    route.steps = findPath(ground.map, from, goal, ground.grid) ?? [];
    route.goal = { x: goal.x, y: goal.y };
    route.rest = pause;
  }
  const [first] = route.steps;
  if (first && Math.hypot(first.x - from.x, first.y - from.y) < AT_WAYPOINT) route.steps.shift();
  return route.steps[0] ?? goal;
}
