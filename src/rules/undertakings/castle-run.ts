/** One night in a castle: the way in, what is wanted there, and the way out again. */
import { distanceBetween } from '../base/geometry';
import { makeSeededRng } from '../base/rng';
import type { OutcomeTier } from '../records/people';
import type { NightStanding } from '../records/undertakings';
import type { Point } from '../records/world';
import { isLike } from '../saves/likeness';
import type { HeldWays } from '../view/key-bindings';
import { type CastleMap, generateCastle } from './castle-plan';
import {
  castleBoxFits,
  createWatch,
  infiltrationTier,
  moveInCastle,
  updateWatch,
  type WatchState,
} from './castle-watch';

/** What somebody has come for. Without one it is the lord himself. */
export type InfiltrationObjective = 'documents' | 'sabotage' | 'rescue' | 'escape';

/** Pixels a second; also of whoever is led out. */
const INFILTRATION_SPEED = 132;
const GOAL_REACH = 40;
const EXIT_REACH = 30;
const COURIER_REACH = 70;
const TRAIL_STEP = 12;
const TRAIL_REACHED = 5;
const DIAGONAL = Math.SQRT1_2;

export interface CastleRun {
  map: CastleMap;
  watch: WatchState;
  objective: InfiltrationObjective | undefined;
  you: Point;
  /** It is done, or in hand: now for the gate. */
  isReturning: boolean;
  /** Where whoever is to be freed stands, and the way of the player that they still have to walk. */
  courier: Point;
  trail: Point[];
  isMoving: boolean;
  end: 'reached' | 'caught' | null;
}

/** `standing` is what a closed page has left of the same night. */
export function beginCastleRun(
  seed: number,
  ward: number,
  objective?: InfiltrationObjective,
  standing?: NightStanding,
): CastleRun {
  const map = generateCastle(makeSeededRng(seed), ward);
  const watch = createWatch(map, ward);
  const isEscape = objective === 'escape';
  const run: CastleRun = {
    map,
    watch,
    objective,
    you: { ...(isEscape ? map.lordPos : map.spawn) },
    isReturning: isEscape,
    courier: { ...map.lordPos },
    trail: [],
    isMoving: false,
    end: null,
  };
  if (standing && isOfThisNight(standing, run)) {
    const { guards, suspicion, peak, ...way } = standing;
    Object.assign(run, way);
    Object.assign(watch, { guards, suspicion, peak });
  }
  return run;
}

export const standingOfRun = ({ you, isReturning, courier, trail, watch }: CastleRun): NightStanding => {
  const { guards, suspicion, peak } = watch;
  return { you, isReturning, courier, trail, guards, suspicion, peak };
};

/** A damaged one, or one from a castle that is built otherwise now, is not gone on with. */
function isOfThisNight(standing: NightStanding, run: CastleRun): boolean {
  const { guards } = run.watch;
  return (
    isLike(standing, standingOfRun(run)) &&
    standing.guards.length === guards.length &&
    standing.guards.every((guard, i) => isLike(guard, guards[i])) &&
    castleBoxFits(run.map, standing.you)
  );
}

/** Where the way leads now. */
export const goalOf = ({ isReturning, map }: CastleRun): Point => (isReturning ? map.spawn : map.lordPos);

export function stepCastleRun(run: CastleRun, held: HeldWays, dt: number): void {
  if (run.end) return;
  const { map, watch, objective } = run;
  const across = Number(held.right) - Number(held.left);
  const along = Number(held.down) - Number(held.up);
  const pace = INFILTRATION_SPEED * dt * (across && along ? DIAGONAL : 1);
  const before = run.you;
  if (across || along) run.you = moveInCastle(before, across * pace, along * pace, map);
  run.isMoving = run.you.x !== before.x || run.you.y !== before.y;
  updateWatch(watch, dt, run.you, run.isMoving);

  if (watch.caught) run.end = 'caught';
  else if (!run.isReturning) {
    if (distanceBetween(run.you, map.lordPos) > GOAL_REACH) return;
    if (objective) run.isReturning = true;
    else run.end = 'reached';
  } else {
    const isTogether = objective !== 'rescue' || distanceBetween(run.courier, map.spawn) <= COURIER_REACH;
    if (isTogether && distanceBetween(run.you, map.spawn) <= EXIT_REACH) run.end = 'reached';
  }
  if (run.isReturning && objective === 'rescue') followYou(run, dt);
}

/** Step by step along the very way that the player took: where one fits, the other does, and no corner holds them. */
function followYou({ trail, you, courier }: CastleRun, dt: number): void {
  if (distanceBetween(you, trail.at(-1) ?? courier) > TRAIL_STEP) trail.push({ ...you });
  // Without losing a step at each of them: else they would fall far behind.
  while (trail[0] && distanceBetween(courier, trail[0]) <= TRAIL_REACHED) trail.shift();
  const next = trail[0];
  if (!next) return;
  const away = distanceBetween(courier, next);
  const share = Math.min(away, INFILTRATION_SPEED * dt) / away;
  courier.x += (next.x - courier.x) * share;
  courier.y += (next.y - courier.y) * share;
}

export const runTier = ({ watch }: CastleRun): OutcomeTier => infiltrationTier(watch);
