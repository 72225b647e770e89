/** The breath under the falls: when it is held at the right moment, the water seems to stand still. */
import {
  BREATH_WORTH,
  type BreathGrade,
  cleanBreaths,
  gradeBreath,
  isBreathLost,
  meanBreath,
  ringAt,
} from '../../../rules/hands/falls';
import type { SceneFigure } from '../../../rules/records/scenes';
import { openSounding } from '../../audio/effects';
import { HAND_SOUNDS } from '../../audio/hand-sounds';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { playedOn } from '../../shell/sittings';
import { picturesOf, stagePerson, withoutArms } from '../../stage/cast';
import { openStage } from '../../stage/frame';
import { type OneKey, tapButton, tapKey } from './one-key';
import { drawWaterfall, type FallsPictures, prepareColumn, prepareFoam } from './waterfall-picture';

interface WaterfallScene {
  title: string;
  /** Breaths. */
  rounds: number;
  figure: SceneFigure;
  /** Once, at the end of play, with the mean worth of the breaths; returns more lines for the result. */
  onEnd(mean: number): readonly string[];
  /** After the player's Continue. */
  onClose(): void;
}

const PICTURES = {
  gorge: 'scene-bg/waterfall-gorge.png',
  column: 'scene-props/waterfall-column.png',
  foam: 'scene-props/waterfall-foam.png',
  lantern: 'props/lantern.png',
  torii: 'props/torii.png',
} as const;

/**
 * Length in seconds of the beat between one graded breath and the next, or the result.
 */
const PAUSE_S = 0.7;
/** How much of the water's pace a breath can hold back. */
const STILLNESS = 0.92;
const LOUDNESS = 0.14;
/** Between two moments of the water's voice. */
const RUSH_S = 0.75;

/**
 * Ordered from highest to lowest, because goOn takes the first row whose number the mean reaches:
 * 0.7 passes over 0.85 and stops at 'Steady lungs'. The closing 0 catches every lower mean, and
 * the non-null assertion in goOn leans on it.
 */
const HEADINGS = [
  [0.85, 'Breath like still water'],
  [0.6, 'Steady lungs'],
  [0.35, 'Ragged, but drilled'],
  [0, 'Winded'],
] as const;

export function openWaterfallScene({ title, rounds, figure, onEnd, onClose }: WaterfallScene): SceneHandle {
  const person = withoutArms(stagePerson(figure, '-sit'));
  const grades = playedOn((): BreathGrade[] => []);
  const sounding = openSounding();
  const pictures: FallsPictures = {
    gorge: undefined,
    column: undefined,
    foam: undefined,
    lantern: undefined,
    torii: undefined,
  };
  // The list may already hold enough grades when the scene opens. It then starts in the beat, and
  // goOn leads to the result after the usual pause without asking for another breath.
  let phase: 'breathe' | 'beat' | 'result' = grades.length < rounds ? 'breathe' : 'beat';
  let [breath, pause, clock, flash, still, rush] = [0, 0, 0, 0, 0, 0];

  // Both ways a breath can end come through here: a tap, and a ring left too long in draw. The
  // phase must change before showKey, which builds the button from it.
  const settle = (grade: BreathGrade): void => {
    grades.push(grade);
    phase = 'beat';
    pause = 0;
    flash = 1;
    still = BREATH_WORTH[grade];
    // A list of one goes through the same rule that counts clean breaths for the result, so sound
    // and tally agree.
    const isClean = cleanBreaths([grade]) > 0;
    if (grade === 'perfect') sounding.play(HAND_SOUNDS.bell, LOUDNESS);
    sounding.play(HAND_SOUNDS[isClean ? 'breath' : 'gasp'], LOUDNESS);
    showKey();
  };
  const key: OneKey = {
    name: 'hb',
    glyph: '息',
    label: 'HOLD',
    hint: 'Tap (or Space) the instant the closing ring sits over the gold circle. Dead-on is a full breath.',
    tap() {
      // Taps outside 'breathe' do nothing, so one breath can't be graded twice.
      if (stage.isPlaying() && phase === 'breathe') settle(gradeBreath(ringAt(breath)));
    },
  };
  const showKey = (): void => stage.below(tapButton(key, phase === 'breathe'));
  const goOn = (): void => {
    // With three rounds, the third grade makes the length 3 and play ends. Nothing leaves 'result'
    // again, so onEnd is called once.
    if (grades.length < rounds) {
      phase = 'breathe';
      breath = 0;
      showKey();
      return;
    }
    phase = 'result';
    const mean = meanBreath(grades);
    const heading = HEADINGS.find(([least]) => mean >= least)![1];
    const lines = [`You held ${cleanBreaths(grades)} of ${rounds} breaths clean.`, ...onEnd(mean)];
    stage.showResult({ seal: key.glyph, heading, title, lines, scene: 'hb' }, onClose);
  };
  const soundWater = (dt: number): void => {
    // Stillness stretches the gap between sounds: at 0 they come every 0.75 seconds, at 1 the
    // countdown stands.
    rush -= dt * (1 - still);
    if (rush > 0 || phase === 'result') return;
    rush = RUSH_S;
    sounding.play(HAND_SOUNDS.falls, LOUDNESS);
  };

  const stage = openStage({
    kind: 'cutpurse',
    shows: 'breath',
    title,
    loading: 'Loading the Falls',
    pictures: [...Object.values(PICTURES), ...picturesOf([person])],
    prepare: [
      () => {
        const [column, foam] = [loadImage(PICTURES.column), loadImage(PICTURES.foam)];
        pictures.column = column && prepareColumn(column);
        pictures.foam = foam && prepareFoam(foam);
      },
    ],
    longestFrame: 0.05,
    draw(ctx, dt, played, fit) {
      // The world holds its breath with whoever sits there.
      clock += dt * (1 - STILLNESS * still);
      flash = Math.max(0, flash - 2 * dt);
      // Full stillness falls to 0.16 by the end of the 0.7 second beat, so the water is nearly
      // back to its pace when the next breath begins.
      still = Math.max(0, still - 1.2 * dt);
      if (played > 0) soundWater(dt);
      if (phase === 'breathe') {
        breath += played;
        if (isBreathLost(breath)) settle('miss');
      } else if (phase === 'beat') {
        pause += dt;
        if (pause >= PAUSE_S) goOn();
      }
      // Column and foam are left out on purpose: they were prepared once before play, and loading
      // them here would put the raw images back.
      for (const name of ['gorge', 'lantern', 'torii'] as const) pictures[name] = loadImage(PICTURES[name]);
      const grade = grades.at(-1) ?? null;
      // During the beat the newest grade is already in the list but not yet counted as finished:
      // after the second breath this is 1, then 2 once the third begins.
      const finished = phase === 'beat' ? grades.length - 1 : grades.length;
      const view = { title, rounds, finished, phase, breath, ring: ringAt(breath), clock, grade, flash, still };
      drawWaterfall(ctx, view, pictures, person, fit);
    },
    onKey: tapKey(key.tap),
    onLeave: sounding.stop,
  });
  stage.canvas.addEventListener('pointerdown', key.tap);
  // Must follow openStage, since showKey reads stage.
  showKey();
  return stage;
}
