/**
 * A castle by night, over the whole screen: `openInfiltrationScene(night)` plays one way past the watch and tells in
 * `onDone` how it went.
 */
import { html } from 'lit-html';
import {
  CHAMBER_TEXTS,
  ERRAND_TEXTS,
  ESCAPE_TEXTS,
  NIGHT_HEADINGS,
  type NightEnd,
} from '../../../data/undertakings/infiltration-texts';
import { wordsOf } from '../../../rules/lords/ruler-words';
import type { OutcomeTier } from '../../../rules/records/people';
import type { SceneFigure } from '../../../rules/records/scenes';
import type { NightStanding } from '../../../rules/records/undertakings';
import { CASTLE_TILE } from '../../../rules/undertakings/castle-plan';
import {
  beginCastleRun,
  goalOf,
  type InfiltrationObjective,
  runTier,
  standingOfRun,
  stepCastleRun,
} from '../../../rules/undertakings/castle-run';
import { actionForKey, type HeldWays } from '../../../rules/view/key-bindings';
import { cameraOrigin, viewportSize } from '../../../rules/view/viewport';
import { releaseKeys } from '../../../rules/world/travel';
import { restBeneath } from '../../kit/frames';
import { arrivedImage } from '../../kit/image-cache';
import { densityFor, fitSceneCanvas, lendDensity, sceneDensity } from '../../kit/scene-density';
import { listenToPad } from '../../kit/touch-pad';
import type { SceneHandle } from '../../shell/contract';
import { openStage } from '../../stage/frame';
import { drawInfiltrationHud, roomForWords } from './castle-hud';
import { castCastle, castPictures, drawCast, ERRAND_PICTURES, moveCast } from './castle-people';
import { CASTLE_PICTURES, paintCastle } from './castle-picture';
import { listenToNight } from './night-sounds';
import { type CastleView, drawGoalArrow, drawSight, drawWayOut, makeCastleNight } from './night-watch';

/**
 * Plays one night as a stage scene around a `run` that the castle rules change in place; the scene
 * itself keeps little more than clocks, held keys and the painted picture. The stage calls `draw`
 * for each frame, which first lets `play` spend the time and then renders what the run has become.
 * Keyboard, touch pad and the release handlers meet in the shared `held` object, which the next
 * step reads. The outcome is told twice: to `onEnd` in the step that decides it, and to `onDone`
 * after the player has answered the result.
 */
export interface Infiltration {
  title: string;
  subtitle?: string;
  objective?: InfiltrationObjective | undefined;
  /** 0..100 */
  ward: number;
  seed: number;
  figure: SceneFigure;
  /** Whoever sleeps at the end of the way when there is no other objective, by the name that is told of them. */
  mark?: SceneFigure | undefined;
  /** Whoever is caught is turned back at once, also on the way to a lord: there is no fight. */
  turnsBack?: boolean;
  /** Of a night that a reload has broken off. */
  standing?: NightStanding | undefined;
  /** Told after every step, for whoever keeps the night in the game. */
  onStand?(standing: NightStanding): void;
  /** Once, at the moment in which it is decided. */
  onEnd?(tier: OutcomeTier): void;
  /** Once, after the player's word to go on. */
  onDone(tier: OutcomeTier): void;
}

const COUNTDOWN_S = 1.4;
/**
 * The caught clock of the HUD stops rising here; the result waits 0.25 s longer, until 1.05 s.
 */
const CAUGHT_S = 0.8;
/** From the end of play until it is read. */
const REST_S = { reached: 0.35, caught: CAUGHT_S + 0.25 };
const LONGEST_FRAME_S = 0.05;
const VOID = '#0b0a0e';
const UNKNOWN_LORD: SceneFigure = { name: 'the lord', role: 'lord', gender: 'male', id: 'castle-lord' };

/**
 * The first word of each row is a field of `held` and goes into both data attributes of its
 * button.
 */
const PAD = [
  ['up', 'Up', '▲'],
  ['left', 'Left', '◀'],
  ['down', 'Down', '▼'],
  ['right', 'Right', '▶'],
] as const;

export function openInfiltrationScene(night: Infiltration): SceneHandle {
  const { title, subtitle, objective, ward, seed } = night;
  const run = beginCastleRun(seed, ward, objective, night.standing);
  // Taken out once for the whole night, so the steps must go on changing this same `watch`; a new
  // object in `run` would leave the drawing with the old guards.
  const { map, watch } = run;
  const mark = night.mark ?? UNKNOWN_LORD;
  // Only the first "the lord" or "the lady" gives way to the name, and only in lower case. With
  // `UNKNOWN_LORD` the name is itself "the lord", so "Reach the lord unseen." stays as it is.
  const ofMark = (words: string): string => wordsOf(mark.gender, words).replace(/the (lord|lady)\b/, mark.name);
  const cast = castCastle(night.figure, run, mark);
  const darken = makeCastleNight();
  const sounds = listenToNight();
  const held: HeldWays = { up: false, down: false, left: false, right: false };
  // One abort in `onLeave` ends every listener that was given this signal.
  const leaving = new AbortController();
  const { signal } = leaving;
  const mapW = map.tilesX * CASTLE_TILE;
  const mapH = map.tilesY * CASTLE_TILE;
  const view: CastleView = { cam: { x: 0, y: 0 }, w: 960, h: 640, time: 0 };
  let shownScale = 1;
  /** What the arrows of a touch screen cover at the left: nobody is to stand behind them. */
  let roomForThumb = 0;
  let countdown = COUNTDOWN_S;
  let sinceEnd = 0;
  let isTold = false;
  let picture: HTMLCanvasElement | null = null;
  // No count of pictures is -1, so the first `paint` goes through even when none has arrived.
  let paintedOf = -1;
  let paintedAt = 0;

  /** Anew when pictures have come late, or the screen has become finer. */
  const paint = (): void => {
    const arrived = CASTLE_PICTURES.filter(arrivedImage).length;
    if (arrived === paintedOf && paintedAt === sceneDensity()) return;
    paintedOf = arrived;
    paintedAt = sceneDensity();
    picture = paintCastle(map, paintedAt);
  };

  // Each frame spends its whole time on one of three stretches: countdown, run, or rest after the
  // end. What is left over when the countdown runs out is dropped, so the first step comes a frame
  // later.
  const play = (played: number): void => {
    if (countdown > 0) {
      countdown -= played;
      // The hint carries the state of the countdown in `data-night`, which changes only when it is
      // rendered again.
      if (countdown <= 0) arrange();
      return;
    }
    if (run.end) {
      sinceEnd += played;
      // Frames may keep coming behind the result; `isTold` keeps them from opening it again.
      if (sinceEnd >= REST_S[run.end] && !isTold) tell();
      return;
    }
    // Taken before the step, because the turn homeward shows only by comparison with the run
    // afterwards, and `moveCast` wants the earlier `you` beside the changed run.
    const { you, isReturning } = run;
    stepCastleRun(run, held, played);
    moveCast(cast, run, you, played);
    // Also reached in the step that ends the run. Later frames return above, so the sounds of a
    // capture are not repeated.
    sounds.hear(run, played);
    if (run.isReturning !== isReturning) arrange();
    if (run.end) night.onEnd?.(runTier(run));
    else night.onStand?.(standingOfRun(run));
  };

  // An errand takes its words from done or caught, the way to a lord from the tier. Caught on an
  // escape gives the caught line and "Withdraw"; a mixed night without objective gives the chamber
  // line and "Draw steel". Being turned back borrows the errand's caught line, even without an
  // objective.
  const tell = (): void => {
    isTold = true;
    const tier = runTier(run) as NightEnd;
    const isCaught = tier === 'failure';
    const isTurnedBack = isCaught && night.turnsBack;
    const isEscape = objective === 'escape';
    const errand = (isEscape ? ESCAPE_TEXTS : ERRAND_TEXTS)[isCaught ? 'caught' : 'done'];
    const line = objective || isTurnedBack ? errand : ofMark(CHAMBER_TEXTS[tier]);
    const steel = isCaught || tier === 'mixed' ? 'Draw steel' : 'Strike';
    const onward = isEscape ? 'Slip away' : objective ? 'Return to the network' : steel;
    const button = isTurnedBack || (isEscape && isCaught) ? 'Withdraw' : onward;
    frame.showResult({ scene: 'inf', seal: '忍', heading: NIGHT_HEADINGS[tier], title, lines: [line], button }, () =>
      night.onDone(tier),
    );
  };

  const draw = (ctx: CanvasRenderingContext2D): void => {
    const { w, h, cam } = view;
    const above = roomForWords(shownScale);
    // The castle is given a blank margin at the left and above for as long as the camera is
    // computed, and the margin is taken off again below. With 120 for the thumb and the player at
    // x 50, an origin of 0 becomes a camera at -120, and the player shows at 170, clear of the
    // arrows.
    const stand = { x: run.you.x + roomForThumb, y: run.you.y + above };
    const { x, y } = cameraOrigin(stand, mapW + roomForThumb, mapH + above, w, h);
    Object.assign(cam, { x: x - roomForThumb, y: y - above });
    ctx.fillStyle = VOID;
    ctx.fillRect(0, 0, w, h);
    if (picture) ctx.drawImage(picture, -cam.x, -cam.y, mapW, mapH);
    // Takes the camera off by itself, so it must come before the translation. Sight, people and
    // arrow are drawn later and are not dimmed by it.
    darken(ctx, view, map, run.you);
    ctx.save();
    ctx.translate(-cam.x, -cam.y);
    if (objective) drawWayOut(ctx, map.spawn);
    const range = watch.visionRange;
    for (const guard of watch.guards) {
      const { x, y } = guard.pos;
      // Widened by the range of sight, since a guard outside the screen can still look into it.
      const isNear = x > cam.x - range && x < cam.x + w + range && y > cam.y - range && y < cam.y + h + range;
      if (isNear) drawSight(ctx, watch, guard);
    }
    drawCast(ctx, cast, run, view);
    if (countdown <= 0 && !run.end) drawGoalArrow(ctx, run.you, goalOf(run));
    ctx.restore();
    // In the frame of the capture `sinceEnd` is still 0, which would read as not caught; hence the
    // least value of 0.01 for `caughtFor`.
    drawInfiltrationHud(ctx, w, h, shownScale, {
      title,
      subtitle: countdown > 0 ? subtitle : undefined,
      suspicion: watch.suspicion,
      countdown: Math.max(0, countdown),
      objective: !objective || run.end ? 'none' : run.isReturning ? 'taken' : 'ahead',
      seen: !run.end && watch.guards.some(({ sees }) => sees),
      moving: run.isMoving,
      caughtFor: run.end === 'caught' ? Math.min(CAUGHT_S, Math.max(0.01, sinceEnd)) : 0,
    });
  };

  const hint = (): string => {
    if (objective && objective !== 'escape' && run.isReturning) {
      return 'Objective secured. Return to the entry gate without being caught.';
    }
    const way = !objective
      ? ofMark('Reach the lord unseen.')
      : objective === 'escape'
        ? 'Return to the entrance.'
        : 'Reach the objective, then return to the entrance.';
    return `${way} Walls block the watch’s gaze.`;
  };

  // Uses `frame`, so it can run only after the stage has been opened.
  const arrange = (): void =>
    frame.below(html`<div class="infil-pad" role="group" aria-label="Movement">
        ${PAD.map(
          ([way, label, arrow]) =>
            html`<button class="infil-pad-btn" data-inf-dir=${way} data-pad=${way} aria-label=${label}>${arrow}&#xFE0E;</button>`,
        )}
      </div>
      <p class="infil-hint" role="status" data-night=${countdown > 0 ? 'waiting' : 'begun'}>${hint()}</p>`);

  // This and the lent density are undone in `onLeave`, in reverse order.
  const wakeBeneath = restBeneath();
  const returnDensity = lendDensity();
  const frame = openStage({
    kind: 'infil',
    title,
    loading: 'Loading the Castle',
    pictures: [
      ...CASTLE_PICTURES,
      ...castPictures(cast, run),
      ...(objective === 'documents' || objective === 'sabotage' ? [ERRAND_PICTURES[objective]] : []),
    ],
    prepare: [{ run: paint, note: 'the castle' }],
    longestFrame: LONGEST_FRAME_S,
    resized(ctx) {
      const { canvas } = ctx;
      Object.assign(view, viewportSize(canvas.clientWidth || 960, canvas.clientHeight || 640, true));
      fitSceneCanvas(ctx, view.w, view.h, densityFor(canvas, view.w));
      // Screen pixels for one unit of the scene. At 0.5, a pad whose right edge lies at 100 pixels
      // covers 200 units.
      shownScale = (canvas.clientWidth || view.w) / view.w;
      // Held upright, a phone shows them below the castle.
      const pad = canvas.closest('.infil-frame')?.querySelector<HTMLElement>('.infil-pad');
      const isOver = pad && pad.offsetTop < canvas.clientHeight;
      roomForThumb = isOver ? Math.round((pad.offsetLeft + pad.offsetWidth) / shownScale) : 0;
    },
    draw(ctx, dt, played) {
      view.time += dt;
      play(played);
      // The first painting belongs to `prepare`; from then on this only looks for late pictures or
      // a new density.
      if (picture) paint();
      draw(ctx);
    },
    onKey({ key }) {
      const way = actionForKey(key);
      if (way) held[way] = true;
      return way !== undefined;
    },
    onLeave() {
      leaving.abort();
      sounds.stop();
      returnDensity();
      wakeBeneath();
    },
  });
  // Renders the pad that `listenToPad` looks up below; without it the query would find nothing.
  arrange();
  window.addEventListener(
    'keyup',
    ({ key }) => {
      const way = actionForKey(key);
      if (way) held[way] = false;
    },
    { signal },
  );
  // A key let go in another window sends no `keyup` here, and the player would walk on.
  window.addEventListener('blur', () => releaseKeys(held), { signal });
  document.addEventListener('visibilitychange', () => releaseKeys(held), { signal });
  listenToPad(
    held,
    () => !frame.isPlaying(),
    signal,
    frame.canvas.closest('.infil-frame')!.querySelector<HTMLElement>('.infil-pad')!,
  );
  return frame;
}
