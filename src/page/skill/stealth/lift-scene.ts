/**
 * A hand in somebody's purse at dusk: `openPickpocketScene(options)` plays one lift. A marker runs along a
 * bar and is stopped four times; the caller resolves each touch in `act`, and settles the whole in `onEnd`.
 */
import { html } from 'lit-html';
import {
  type LiftGrade,
  PICKPOCKET_BEATS,
  PICKPOCKET_MARKER_SPEEDS,
  PICKPOCKET_QUALITY_LABELS,
  PICKPOCKET_STAGES,
} from '../../../data/crime/pickpocket';
import { NEAREST_BLOW } from '../../../rules/audio/combat-hearing';
import { seasonName } from '../../../rules/base/calendar';
import { capital } from '../../../rules/base/words';
import { type PickpocketStageResult, type PickpocketState, pickpocketWindows } from '../../../rules/crime/pickpocket';
import type { SceneFigure, SceneResultText } from '../../../rules/records/scenes';
import { pingPongPhase } from '../../../rules/world/actor-motion';
import { COUNTER_SOUNDS } from '../../audio/counter-sounds';
import { openSounding } from '../../audio/effects';
import { HAND_SOUNDS } from '../../audio/hand-sounds';
import type { SceneHandle } from '../../shell/contract';
import { stagePerson } from '../../stage/cast';
import * as effects from '../../stage/effects';
import { openStage } from '../../stage/frame';
import { type BoardNews, type Meter, stageBoard } from '../../stage/panels';
import { drawStageFigure } from '../../stage/people';
import { wordScale, wordsOnPaper } from '../../stage/size';
import { hintHere } from '../../stage/thumb-hint';
import { drawOpeningBand } from '../../stage/words';
import { ABOUT_TO_TURN, ALARM, drawLiftGrade, drawLiftHud } from './purse-hud';
import { drawLiftPlace, drawPurse, type LiftPlace, liftPicture, MARK } from './purse-street';
import { drawTimingBar, GRADE_COLOURS, isShownSmall } from './purse-timing';

/**
 * Plays a lift as a round of phases: an opening, then a stage in which the marker swings until it
 * is stopped, then a beat that tells the grade, and so on until the lift is no longer ongoing and
 * the result is shown. `touch` ends a stage and `play` ends the timed phases; both go through
 * `enter`, which restarts the clock of the phase and renders the board. The scene never writes to
 * `lift`: it reads stage, suspicion and status from it afresh, and counts on `act` to change that
 * same object.
 */
interface PickpocketScene {
  title: string;
  subtitle?: string;
  /** The game's day: petals, leaves or snow. */
  day: number;
  /** In town, when absent. */
  place?: LiftPlace;
  mark: SceneFigure;
  lift: PickpocketState;
  /** Resolves the next moment on the lift, with the marker from 0 to 1 where it was stopped. */
  act(position: number): PickpocketStageResult;
  /** Once, when the lift is settled. */
  onEnd(lift: PickpocketState): SceneResultText;
  /** After the player's Continue. */
  onClose(): void;
}

/** In seconds; the others last until something is done. */
const LENGTHS: Readonly<Partial<Record<string, number>>> = { opening: 1.5, beat: 0.85 };
/** The band of the opening is on its way out when the marker starts. */
const BAND_LEAVES_EARLY = 0.2;
/**
 * The purse is drawn for the stage indices 0 to 2 and is gone after that.
 */
const STAGES_WITH_PURSE = 3;
const LOUDNESS = 0.5 * NEAREST_BLOW;

export function openPickpocketScene(scene: PickpocketScene): SceneHandle {
  const {
    title,
    subtitle = 'Time the lift, and keep them from ever feeling your hand.',
    place = 'street',
    mark,
    lift,
    act,
  } = scene;
  const person = stagePerson(mark, '-back');
  const drift = effects.createDrift(seasonName(scene.day), false, 0);
  const sounding = openSounding();

  let phase: 'opening' | 'stage' | 'beat' | 'over' = 'opening';
  let inPhase = 0;
  let clock = 0;
  let sparks: effects.Spark[] = [];
  // Red and gold are the seconds that a flash still has to live; shake is a strength that fades in
  // `move`.
  let [red, gold, shake] = [0, 0, 0];
  let stoppedAt = 0;
  let grade: LiftGrade | null = null;
  let told = '';
  // Starts at the lift's own value, so the bar does not climb from zero when the scene opens.
  // Suspicion counts to 100, the share to 1.
  let shownSuspicion = lift.suspicion / 100;

  // Held at the last stage, because the index may have run past the end once the lift is over
  // while the board and the figure still ask for a stage.
  const stageOf = (index: number) => PICKPOCKET_STAGES[Math.min(index, PICKPOCKET_STAGES.length - 1)]!;
  /** Begins at the left end. */
  const marker = (): number => pingPongPhase(inPhase * PICKPOCKET_MARKER_SPEEDS[lift.stageIndex]!);

  // The phase must be set before `arrange`, which reads it for the words and for the button.
  // Setting the clock to zero also puts the marker back at the left end.
  const enter = (next: typeof phase): void => {
    phase = next;
    inPhase = 0;
    arrange();
  };

  const touch = (): void => {
    // Button and keys both come here, so a second tap during the beat is dropped instead of being
    // spent on the next stage.
    if (phase !== 'stage' || !frame.isPlaying() || lift.status !== 'ongoing') return;
    // Stage and position are read before `act`, which may move the lift to its next stage and with
    // it change the speed that `marker` reckons with.
    const { id } = stageOf(lift.stageIndex);
    stoppedAt = marker();
    grade = act(stoppedAt).quality;
    const beats = PICKPOCKET_BEATS[id][grade];
    // One of two tellings by chance; only the first `{mark}` in it becomes the name.
    told = beats[Math.random() < 0.5 ? 0 : 1].replace('{mark}', mark.name);
    if (grade === 'miss') {
      [red, shake] = [0.24, 7];
      sounding.play(HAND_SOUNDS.gasp, LOUDNESS);
    } else if (grade === 'clean') gold = 0.16;
    // A graze throws no sparks and no flash, but it is heard like a clean touch.
    if (grade !== 'graze')
      sparks.push(...effects.burstSparks(480, 380, grade === 'miss' ? 12 : 10, GRADE_COLOURS[grade]));
    if (grade !== 'miss') sounding.play(id === 'lift-purse' ? COUNTER_SOUNDS.coins : HAND_SOUNDS.cloth, LOUDNESS);
    enter('beat');
  };

  const end = (): void => {
    // The phase changes first: "over" has no length, so `play` does not come here a second time.
    enter('over');
    const { heading, lines } = scene.onEnd(lift);
    frame.showResult({ scene: 'cutpurse', seal: '盗', heading, title, lines }, scene.onClose);
  };

  const play = (played: number): void => {
    inPhase += played;
    // Stage and over have no entry in `LENGTHS` and count as endless, so only opening and beat run
    // out here. A beat ends at 0.85 s and leads to the next stage, or to `end` when the lift has
    // been settled.
    if (inPhase < (LENGTHS[phase] ?? Number.POSITIVE_INFINITY)) return;
    if (lift.status === 'ongoing') enter('stage');
    else end();
  };

  // Runs on `dt`, while the phases run on `played`.
  const move = (dt: number): void => {
    clock += dt;
    sparks = effects.moveSparks(sparks, dt);
    effects.moveDrift(drift, dt);
    red = Math.max(0, red - dt);
    gold = Math.max(0, gold - dt);
    // The 7 of a miss is used up after about 0.32 s.
    shake = Math.max(0, shake - 22 * dt);
    shownSuspicion += (lift.suspicion / 100 - shownSuspicion) * effects.nearing(dt, 0.15);
  };

  /** Whoever felt something starts; a clean touch passes like a breath. */
  const drawMark = (ctx: CanvasRenderingContext2D): void => {
    // Outside a beat, 1 makes both movements vanish. Within it they last half a second: a clean
    // touch lifts the figure by 3 at 0.25 s, and a miss shakes it by up to 3, ever less.
    const t = phase === 'beat' ? inPhase : 1;
    const start = grade === 'miss' ? Math.round(3 * Math.sin(40 * t) * Math.max(0, 1 - t / 0.5)) : 0;
    const rise = grade === 'clean' ? Math.round(3 * Math.sin(Math.PI * Math.min(1, t / 0.5))) : 0;
    drawStageFigure(ctx, { ...person, x: MARK.x + start, y: MARK.foot - rise, height: MARK.height, step: 8 * clock });
    const { id } = stageOf(lift.stageIndex);
    const isWanted = phase !== 'opening' && (id === 'cut-cord' || id === 'lift-purse');
    if (lift.stageIndex < STAGES_WITH_PURSE) drawPurse(ctx, clock, isWanted);
  };

  /** What an upright phone shows below the picture. */
  const news = (): BoardNews => {
    const { glyph, label, prompt } = stageOf(lift.stageIndex);
    const isWary = lift.suspicion / 100 > ALARM;
    const meters: Meter[] = [{ name: 'Suspicion', share: lift.suspicion / 100, tone: isWary ? 'danger' : 'cool' }];
    if (phase === 'opening') return { glyph, heading: title, line: subtitle, meters, told: '' };
    // The grade outlives its beat, so the phase has to be asked too, or the next stage would still
    // show the last touch.
    if (phase !== 'stage' && grade) {
      return {
        glyph,
        heading: PICKPOCKET_QUALITY_LABELS[grade],
        line: told,
        isRed: grade === 'miss',
        meters,
        told: '',
      };
    }
    const number = `${lift.stageIndex + 1}/${PICKPOCKET_STAGES.length}`;
    return { glyph, heading: `${label} — ${number}`, line: prompt, meters, told: isWary ? ABOUT_TO_TURN : '' };
  };
  // Rendered on a change of phase and not in each frame, so the meter on the board stands still in
  // between.
  const arrange = (): void =>
    frame.below(html`${stageBoard(news())}
      <button class="cutpurse-tap-btn" data-cutpurse-tap ?disabled=${phase !== 'stage'} @click=${touch}>
        <span class="cutpurse-tap-glyph" aria-hidden="true">刃</span><span class="cutpurse-tap-label">TAP</span>
      </button>
      <p class="hint cutpurse-hint">
        ${hintHere('Tap (or Space) to stop the marker in the bright zone — steady hands widen it.')}
      </p>`);

  const frame = openStage({
    kind: 'cutpurse',
    shows: 'street',
    title,
    loading: place === 'road' ? 'Loading the Road' : 'Loading the Street',
    pictures: [liftPicture(place), `characters/${person.keys[0]}.png`, `characters/${person.keys[0]}-walk.png`],
    longestFrame: 0.033,
    draw(ctx, dt, played, fit) {
      // The phase is brought up to date before anything is drawn, so picture and bar show the same
      // moment.
      play(played);
      move(dt);
      ctx.translate(effects.jolt(shake), 0);
      drawLiftPlace(ctx, place, clock);
      drawMark(ctx);
      effects.drawSparks(ctx, sparks);
      effects.drawDrift(ctx, drift);
      // After the touch that settles the lift the bar is gone at once, already during the last
      // beat.
      if (lift.status === 'ongoing') {
        const { edge, stageIndex } = lift;
        const isStopped = phase === 'beat';
        const view = {
          stageIndex,
          windows: pickpocketWindows(edge, stageIndex),
          position: isStopped ? stoppedAt : phase === 'stage' ? marker() : 0,
          grade: isStopped ? grade : null,
        };
        drawTimingBar(ctx, view, fit);
      }
      effects.drawFrameEdges(ctx);
      effects.drawFlashes(ctx, red, gold);
      // Otherwise the board below carries these words, and they would appear twice.
      if (!wordsOnPaper()) {
        const isSmall = isShownSmall(fit.scale);
        drawLiftHud(ctx, capital(mark.name), shownSuspicion, lift.status === 'ongoing', clock, isSmall ? 2 : 1);
        if (grade) drawLiftGrade(ctx, grade, told, isSmall ? 1.7 : 1);
        if (phase === 'opening') {
          // The band is given a clock 0.2 s ahead: when the opening ends at 1.5 s, it already
          // stands at 1.7.
          drawOpeningBand(ctx, title, [subtitle], inPhase + BAND_LEAVES_EARLY, wordScale(fit.scale));
        }
      }
    },
    onKey({ key, repeat }) {
      if (key !== ' ' && key !== 'Enter') return false;
      // A key held down counts as one touch, but its repeats are still claimed as handled.
      if (!repeat) touch();
      return true;
    },
    onLeave: () => sounding.stop(),
  });
  // The opening is never entered through `enter`, so its board is rendered here.
  arrange();
  return frame;
}
