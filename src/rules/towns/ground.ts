/** The streets of a settlement as walkers know them. */
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import type { Point, Village } from '../records/world';
import { type CollisionMap, clampToMap, isWalkable, sceneHeight, sceneWidth } from '../world/collision';
import { doorsOf, type TownDoor } from './doors';
import { cellAt, findPath, makeWalkGrid, reachedFrom, type WalkGrid } from './paths';

export interface TownGround {
  village: Village;
  /** Only what stops a walker. */
  map: CollisionMap;
  /** Open where people get from the square; corners that are closed in on all sides are not. */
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
    grid: withinReach(makeWalkGrid(map), village.spawn),
    width: sceneWidth(village),
    height: sceneHeight(village),
    doors,
    doorByKey: new Map(doors.map((door) => [door.key, door])),
  };
}

function withinReach(grid: WalkGrid, from: Point): WalkGrid {
  const { columns, rows } = grid;
  const reached = reachedFrom(from, grid);
  return {
    columns,
    rows,
    isOpen: (cx, cy) => cx >= 0 && cy >= 0 && cx < columns && cy < rows && reached[cy * columns + cx] === 1,
  };
}

export function isWithinReach(point: Point, { grid }: TownGround): boolean {
  const { cx, cy } = cellAt(point, grid);
  return grid.isOpen(cx, cy);
}

/** A narrow place is felt out in steps of this many pixels. */
const FEELING = 8;

/** False for a place that is closed in on all sides, as between beds that were laid out since somebody stood there. */
export function canWalkAwayFrom(place: Point, ground: TownGround): boolean {
  const felt = new Set<string>();
  const next: Point[] = [place];
  for (let at = next.pop(); at; at = next.pop()) {
    const { x, y } = clampToMap(at, ground.map);
    const key = `${x},${y}`;
    if (felt.has(key) || !isWalkable({ x, y }, ground.map)) continue;
    if (isWithinReach({ x, y }, ground)) return true;
    felt.add(key);
    next.push({ x: x - FEELING, y }, { x: x + FEELING, y }, { x, y: y - FEELING }, { x, y: y + FEELING });
  }
  return false;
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
