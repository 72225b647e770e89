/** Bales lifted to a beat: one heave for each crossing, and the pile tells how it goes. */
import {
  gradeHeave,
  HEAVE_WORTH,
  type HeaveGrade,
  heavedLoad,
  heaveTask,
  strikerAt,
} from '../../../rules/hands/heaving';
import type { SceneFigure, SceneResultText } from '../../../rules/records/scenes';
import { openSounding } from '../../audio/effects';
import { HAND_SOUNDS } from '../../audio/hand-sounds';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { playedOn } from '../../shell/sittings';
import { picturesOf, stagePerson, withoutArms } from '../../stage/cast';
import { openStage } from '../../stage/frame';
import { drawHeaving, LANDED_S } from './heave-picture';
import { type OneKey, tapButton, tapKey } from './one-key';

interface HeaveScene {
  title: string;
  subtitle?: string | undefined;
  /** How often something is lifted. */
  reps: number;
  /** 0 to 100. */
  difficulty: number;
  /** On the button, and on the seal of the result. */
  glyph?: string;
  figure: SceneFigure;
  /** Once, at the end of play, with the mean worth of the heaves. */
  onEnd(mean: number): SceneResultText;
  /** After the player's Continue. */
  onClose(): void;
}

/**
 * Loaded with the stage and looked up again in each frame; `drawHeaving` paints a plain yard as
 * long as it gets nothing.
 */
const YARD = 'scene-bg/yard-dusk.png';
/** Nobody holds back for longer. */
const PATIENCE_S = 3.2;
/**
 * Longer than `LANDED_S`, so a thrown bale lies on the pile before the next heave can begin.
 */
const PAUSE_S = 0.55;
const LOUDNESS = 0.14;

/**
 * Play goes round between `work`, which waits for a tap or for patience to run out, and `beat`,
 * the short pause after it. `settle` leads from the first to the second and `goOn` back again, or
 * on to `result` once there are `reps` grades. The frame callback drives the clocks; the taps come
 * in between frames.
 */
export function openHeaveScene(scene: HeaveScene): SceneHandle {
  const { title, subtitle, reps, glyph = '力', figure, onEnd, onClose } = scene;
  const task = heaveTask(scene.difficulty);
  const person = withoutArms(stagePerson(figure));
  const grades = playedOn((): HeaveGrade[] => []);
  const sounding = openSounding();
  // The list may already be full when the scene opens; then it starts in the pause, which leads
  // straight to the result and asks for no further heave.
  let phase: 'work' | 'beat' | 'result' = grades.length < reps ? 'work' : 'beat';
  let inPhase = 0;
  // An infinite `since` stands for no heave yet, so nothing that depends on a recent one is drawn
  // or sounded.
  let [clock, flash, since] = [0, 0, Number.POSITIVE_INFINITY];
  let isThrown = false;

  // The button is drawn anew at each change, because it is enabled in `work` alone.
  const enter = (next: typeof phase): void => {
    phase = next;
    inPhase = 0;
    stage.below(tapButton(key, phase === 'work'));
  };
  const settle = (grade: HeaveGrade): void => {
    // Has to be read before the push. The heave throws a bale when the load passes a whole number:
    // from 1.5 to 2 it does, from 2 to 2.5 it does not.
    const before = Math.floor(heavedLoad(grades));
    grades.push(grade);
    isThrown = Math.floor(heavedLoad(grades)) > before;
    flash = 1;
    since = 0;
    sounding.play(HAND_SOUNDS[grade === 'miss' ? 'footfall' : 'cloth'], LOUDNESS);
    enter('beat');
  };
  const key: OneKey = {
    name: 'task',
    glyph,
    label: 'HEAVE',
    hint: 'Tap (or Space) as the striker crosses the gold sweet spot. Clean strikes build the load; mistimed effort is wasted.',
    tap() {
      // Button, key and canvas all end up here, so a second tap during the pause is dropped. The
      // grade goes by the clock of the last frame, which is the striker the player saw.
      if (stage.isPlaying() && phase === 'work') settle(gradeHeave(task, strikerAt(task, clock)));
    },
  };
  const goOn = (): void => {
    if (grades.length < reps) {
      enter('work');
      return;
    }
    // Nothing in `draw` leads out of `result`, so `onEnd` is called once.
    enter('result');
    const { heading, lines } = onEnd(heavedLoad(grades) / grades.length);
    const clean = grades.filter((grade) => HEAVE_WORTH[grade] > 0).length;
    const told = [`${clean} of ${reps} heaves landed clean.`, ...lines];
    stage.showResult({ seal: glyph, heading, title, lines: told, scene: 'task' }, onClose);
  };

  const stage = openStage({
    kind: 'cutpurse',
    shows: 'yard',
    title,
    loading: 'Loading the Yard',
    pictures: [YARD, ...picturesOf([person]), `characters/${person.keys[0]}-heave.png`],
    longestFrame: 0.05,
    draw(ctx, dt, played, fit) {
      clock += dt;
      // From 1 to 0 in 0.625 seconds.
      flash = Math.max(0, flash - 1.6 * dt);
      // Compared before `since` moves on, so the thud falls in the one frame that crosses the
      // landing.
      if (isThrown && since < LANDED_S && since + dt >= LANDED_S) sounding.play(HAND_SOUNDS.bale, LOUDNESS);
      since += dt;
      // Patience is counted in `played`, the pause in plain frame time.
      inPhase += phase === 'work' ? played : dt;
      if (phase === 'work' && inPhase >= PATIENCE_S) settle('miss');
      else if (phase === 'beat' && inPhase >= PAUSE_S) goOn();
      const { goodHalf, perfectHalf } = task;
      const striker = strikerAt(task, clock);
      const load = heavedLoad(grades);
      const view = { title, subtitle, reps, grades, load, goodHalf, perfectHalf, striker, flash, since, isThrown };
      drawHeaving(ctx, view, loadImage(YARD), person, fit);
    },
    onKey: tapKey(key.tap),
    onLeave: sounding.stop,
  });
  // `tap` uses no `this` and no argument, so it can be handed over bare as a listener.
  stage.canvas.addEventListener('pointerdown', key.tap);
  stage.below(tapButton(key, phase === 'work'));
  return stage;
}
