/** Who walks a castle by night: the guards, whoever is wanted there, and the player. */
import { distanceBetween } from '../../../rules/base/geometry';
import type { SceneFigure } from '../../../rules/records/scenes';
import type { Point } from '../../../rules/records/world';
import type { CastleRun } from '../../../rules/undertakings/castle-run';
import { drawCharacterStill, drawCharacterWalk, FEET } from '../../kit/character-sprites';
import { drawFigure } from '../../kit/procedural-figure';
import { drawFitted } from '../../sites/things';
import { stagePerson } from '../../stage/cast';
import type { StagePerson } from '../../stage/people';
import { type CastleView, drawAlarm, drawOwnMark } from './night-watch';

type Ctx = CanvasRenderingContext2D;

const STEPS_PER_SECOND = 10;
const ALARM_ABOVE = 44;
/** Whoever is led out comes so close that nobody would see them: they are shown so many pixels behind. */
const BEHIND = 26;

interface Body {
  front: StagePerson;
  back: StagePerson;
  /**
   * Grows by STEPS_PER_SECOND for each second of walking and stands still otherwise, so a walk
   * goes on from the step where it stopped.
   */
  phase: number;
  /** To the right. */
  turned: boolean;
  /**
   * Chooses the picture seen from behind.
   */
  isAway: boolean;
}

interface CastleCast {
  you: Body;
  /**
   * In the order of the guards of the watch; moveCast and drawCast find the body by the index of
   * the guard.
   */
  guards: Body[];
  lord: StagePerson;
  courier: Body;
  /**
   * Where the courier is shown, which trails behind the place that the run keeps.
   */
  courierAt: Point;
}

const bodyOf = (figure: SceneFigure): Body => ({
  front: stagePerson(figure),
  back: stagePerson(figure, '-back'),
  phase: 0,
  turned: false,
  isAway: false,
});

const extra = (role: SceneFigure['role'], gender: SceneFigure['gender'], id: string): SceneFigure => ({
  name: '',
  role,
  gender,
  id,
});

/**
 * Made once from a run and then moved along with it. The place of the courier is copied, because
 * moveCast changes it and must not move the courier of the run itself.
 */
export const castCastle = (you: SceneFigure, { watch, courier }: CastleRun, mark: SceneFigure): CastleCast => ({
  you: bodyOf(you),
  guards: watch.guards.map(({ id }) => bodyOf(extra('samurai', 'male', `castle-guard-${id}`))),
  lord: stagePerson(mark),
  courier: bodyOf(extra('peasant', 'female', 'rescued-courier')),
  courierAt: { ...courier },
});

export const ERRAND_PICTURES = { documents: 'interior/chest-3q.png', sabotage: 'props/crates.png' } as const;

/**
 * Lists the pictures this run can need: the courier when there is somebody to rescue, the lord
 * when there is no objective. Since the lord is drawn standing, no walking picture is asked for
 * his key.
 */
export function castPictures({ you, guards, lord, courier }: CastleCast, { objective }: CastleRun): string[] {
  const walking = [you, ...guards, ...(objective === 'rescue' ? [courier] : [])];
  const keys = walking.flatMap(({ front, back }) => [front.keys[0]!, back.keys[0]!]);
  if (!objective) keys.push(lord.keys[0]!);
  // People may share a picture; the set keeps a key from being listed twice.
  return [...new Set(keys)].flatMap((key) => [
    `characters/${key}.png`,
    ...(key === lord.keys[0] ? [] : [`characters/${key}-walk.png`]),
  ]);
}

function turnTo(body: Body, dx: number, dy: number): void {
  // A move straight up or down says nothing about left and right, so the last side is kept.
  if (dx !== 0) body.turned = dx > 0;
  // Only a move that goes more up than sideways shows the back: with dx = 3 and dy = -4 it does,
  // with dx = 4 and dy = -3 it does not.
  body.isAway = dy < 0 && Math.abs(dy) > Math.abs(dx);
}

/** Steps and turns of everybody, by how they have moved since the last frame. */
export function moveCast(cast: CastleCast, run: CastleRun, from: Point, played: number): void {
  // `from` is where the player stood before this move, and the difference gives the direction.
  // Call it after the run has moved on, or the figures turn by old places.
  const { you, courier } = run;
  const step = STEPS_PER_SECOND * played;
  if (run.isMoving) {
    cast.you.phase += step;
    turnTo(cast.you, you.x - from.x, you.y - from.y);
  }
  const away = distanceBetween(courier, cast.courierAt);
  // The courier is drawn along as if on a cord of 26 pixels. At a distance of 30 the place moves
  // by 4/30 of the gap, 4 pixels, and 26 remain; nearer than that nothing moves. The test also
  // keeps `away` from being zero where it divides.
  if (away > BEHIND) {
    const [dx, dy] = [courier.x - cast.courierAt.x, courier.y - cast.courierAt.y];
    cast.courierAt.x += dx * (1 - BEHIND / away);
    cast.courierAt.y += dy * (1 - BEHIND / away);
    cast.courier.phase += step;
    turnTo(cast.courier, dx, dy);
  }
  run.watch.guards.forEach((guard, i) => {
    const body = cast.guards[i]!;
    // A guard who stands takes no steps but still turns to where he is facing.
    if (isOnRound(run, i)) body.phase += step;
    turnTo(body, Math.cos(guard.facing), Math.sin(guard.facing));
  });
}

/**
 * Says whether a guard is walking. He stands when the run is over, when his route has a single
 * point, during a pause, and while he sees the player.
 */
export function isOnRound({ watch, end }: CastleRun, index: number): boolean {
  const { route, pauseT, sees } = watch.guards[index]!;
  return !end && route.length > 1 && pauseT <= 0 && !sees;
}

function drawBody(ctx: Ctx, { front, back, phase, turned, isAway }: Body, { x, y }: Point, walks: boolean): void {
  // Rounded to half pixels: x = 10.3 becomes 10.5.
  const [left, foot] = [Math.round(2 * x) / 2, Math.round(2 * y) / 2 + FEET];
  drawShadow(ctx, left, foot);
  // When the walking picture cannot be drawn, the painted figure below stands in for it, with the
  // same step.
  if (drawCharacterWalk(ctx, isAway ? back.keys : front.keys, left, foot, turned, walks, phase)) return;
  drawFigure(ctx, left, foot - 12, foot - 24, { ...front.style, moving: walks, phase });
}

function drawShadow(ctx: Ctx, x: number, foot: number): void {
  ctx.fillStyle = 'rgba(0, 0, 0, 0.45)';
  ctx.beginPath();
  ctx.ellipse(x, foot, 11, 4, 0, 0, 2 * Math.PI);
  ctx.fill();
}

/** Whoever stands further down the picture stands before the others. */
export function drawCast(ctx: Ctx, cast: CastleCast, run: CastleRun, { cam, w, h }: CastleView): void {
  const { you, watch, map, objective, isReturning } = run;
  const shown: { y: number; draw(): void }[] = [];
  const add = (at: Point, draw: () => void): void => {
    // Leaves out whoever is more than 60 pixels outside the view. Below it is 70, because figures
    // rise upwards from their feet and can still reach into the picture.
    if (at.x < cam.x - 60 || at.x > cam.x + w + 60 || at.y < cam.y - 60 || at.y > cam.y + h + 70) return;
    // Nothing is painted yet: the drawing is kept with its height in the picture until everybody
    // has been gathered.
    shown.push({ y: at.y, draw });
  };
  for (const [i, guard] of watch.guards.entries()) {
    add(guard.pos, () => {
      drawBody(ctx, cast.guards[i]!, guard.pos, isOnRound(run, i));
      if (guard.sees) drawAlarm(ctx, Math.round(guard.pos.x), Math.round(guard.pos.y - ALARM_ABOVE));
    });
  }
  // One spot serves several errands: the lord stands there when there is no objective, and the
  // chest or the crates until the player turns back. A rescue shows the courier instead, an escape
  // nothing.
  const { x, y } = map.lordPos;
  if (!objective) {
    add(map.lordPos, () => {
      drawShadow(ctx, x, y + FEET);
      drawCharacterStill(ctx, cast.lord.keys, x, y + FEET, false);
    });
  } else if (objective === 'rescue') {
    // Before the way back the courier stands; after that her legs follow the movement of the
    // player.
    add(cast.courierAt, () => drawBody(ctx, cast.courier, cast.courierAt, isReturning && run.isMoving));
  } else if (objective !== 'escape' && !isReturning) {
    add(map.lordPos, () => {
      drawShadow(ctx, x, y + FEET);
      drawFitted(ctx, ERRAND_PICTURES[objective], x, y + 14, [44, 44]);
    });
  }
  add(you, () => {
    drawOwnMark(ctx, you);
    drawBody(ctx, cast.you, you, run.isMoving && !run.end);
  });
  // Sorting keeps the order of equals, so the player, added last, is painted over anybody standing
  // at the same height.
  for (const { draw } of shown.sort((a, b) => a.y - b.y)) draw();
}
